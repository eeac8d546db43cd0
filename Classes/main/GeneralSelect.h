// An older way to choose the first general: a ring of the four with what they can do, and their heads below. No button
// opens it; NewGeneralSelect has taken its place.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "main/MainDelegates.h"
#include "ui/CCListView.h"

class Buttons;

class GeneralSelect : public Layer, public ProtocolCCListView {
 public:
  GeneralSelect();
  PROPERTY(Weak<ProtocolGeneralSelect>, Delegate)
  void movestart(int) override;
  void showIndex(int general) override;

 private:
  void addHeads();
  void waited();  // long enough without a choice
  void SetBtnVisible();
  void enter();
  CCListView* pages_;
  Sprite* curSign_ = nullptr;  // on the head of the general shown
  Buttons* enterBtn_;
  Label* remind_;
};
