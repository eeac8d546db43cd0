// The new player chooses his first general and his name. The owner sends both; the server's answer comes back here.
#pragma once

#include <array>

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "bridge/BridgeDelegates.h"
#include "main/MainDelegates.h"
#include "ui/Buttons.h"
#include "ui/CCListView.h"

class NewGeneralSelect : public Layer, public ProtocolCCListView, public ProrocalInputInfoNotify {
 public:
  NewGeneralSelect();
  enum NameRefusal { nameTaken, nameForbidden, nameMissing };
  void showReInputName(bool show, int refusal);
  void setNameSuccess();  // leaves for the main city
  PROPERTY(Weak<ProtocolSetNameLayer>, Delegate)

  // Of the pages with the generals: they begin to move, and have come to rest.
  void movestart(int) override;
  void showIndex(int general) override;

  void notifyInputRst(int, const std::string& text) override;  // of the device's input box
  bool touchBegan(const Touch& touch) override;                // on the name: opens that box
  void onExit() override;

 private:
  void addPages();
  void addControls();
  void addHeads();
  void addInfoPanel();
  void select(int general);
  void setNickName(const std::string& name);
  void buttonRandNameClick();
  void buttonSetNameClick();

  Node* background_;
  CCListView* pages_ = nullptr;
  std::array<Sprite*, 4> covers_{};  // over the heads of those who aren't selected
  Node* sparks_ = nullptr;           // around the head of the one who is
  Sprite *title_ = nullptr, *infoPanel_ = nullptr, *portrait_ = nullptr, *ring_ = nullptr, *ringFace_ = nullptr;
  std::array<Sprite*, 3> countries_{};
  Sprite* nameBar_ = nullptr;
  Label* nameLabel_ = nullptr;
  Sprite* refusal_ = nullptr;
  std::array<Buttons*, 2> buttons_{};

  int selected_ = 0;
  std::string nickName_;
};
