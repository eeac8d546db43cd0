// The screen of war souls: three tabs, whose contents its owner puts on it.
#pragma once

#include "app/Property.h"
#include "strengthen/AppendDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/TabButton.h"

class AppendBgView : public CommonTouchLayer, public TabButtonDelegate {
 public:
  AppendBgView();
  PROPERTY(Weak<ProtocolAppendBgView>, Delegate)

  Node* getTabButtonTitle(int index, TabButton*) override;
  Node* getTabButtonHiliTitle(int index, TabButton*) override;
  Sprite* getTabButtonHiliItem(TabButton*) override;
  Sprite* getTabButtonNormalItem(TabButton*) override;
  void tabButtonAction(int index, TabButton*) override;
  void onExit() override;
};
