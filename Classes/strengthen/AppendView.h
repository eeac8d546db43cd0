// The tab on which the generals of the team get war souls: the chosen one, and a strip of all with their souls.
#pragma once

#include "app/Property.h"
#include "strengthen/AppendDelegates.h"
#include "ui/ui.h"

class AppendView : public Layer {
 public:
  AppendView();
  PROPERTY(Weak<ProtocalAppendView>, Delegate)
  void upCurGeneralView();     // another one has been chosen, or he has changed
  void upAppendGeneralView();  // the souls have
  void playAppendAnimation();  // the chosen one has got a soul; shows both when it is through

 private:
  void addPosition(int position);
  MenuItem* addItem(Node* looks, Vec2 spot, Callback<> tapped);
  void appendLightUpdate(float dt);
  void initAppendGeneralAnimation();
  Node *general, *positionStrip, *mark;  // the latter on the chosen position
  Sprite* light = nullptr;
  float lightTime = 0;
};
