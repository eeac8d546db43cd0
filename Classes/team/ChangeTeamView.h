// The pop-up in which the player changes to another of his teams, or asks for one that isn't open yet.
//
//   auto* switcher = ChangeTeamView::create();
//   switcher->setDelegate(this);
//   switcher->setInfo({true, true, false, false});   // which teams are open; builds it, and again after a change
//   place(g_gameMidBg, switcher, {0, 0});
//
// A touch beside its panel closes it; a choice leaves that to the owner.
#pragma once

#include <array>

#include "app/Property.h"
#include "team/TeamDelegates.h"
#include "ui/BaseLayer.h"

class ChangeTeamView : public CommonTouchLayer {
 public:
  static constexpr int teams = 4;
  static ChangeTeamView* create() { return make<ChangeTeamView>(); }
  PROPERTY(Weak<ProtocalChangeTeamView>, Delegate)
  PROPERTY(bool, Type, true)  // false: the third and fourth team show only when they are open
  void setInfo(const std::array<bool, teams>& open);

  bool touchBegan(const Touch& touch) override;
  void onExit() override;

 private:
  void changeClick(int team, bool isOpen);
  Node* panel = nullptr;
};
