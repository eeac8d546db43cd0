// In which the player gives himself another name, for the prop that he uses up. It stays open until its owner has the
// server's consent and removes it, or the player gives up.
#pragma once

#include "app/Property.h"
#include "main/MainDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/InputSprite.h"

class ChangeNameLayer : public CommonTouchLayer {
 public:
  ChangeNameLayer();
  PROPERTY(Weak<ProtocalChangeNameLayer>, Delegate)

  bool touchBegan(const Touch& touch) override;
  void onExit() override;

 private:
  void addInput(Node* panel);
  void drawName();
  void change();
  InputSprite* input_ = nullptr;
};
