// A raid on another player's chip or silver, from the treasures or in answer to his own: whether he may still be
// attacked today, line-up, courage and truces, battle, and the result with its second try.
//
//   raid = make<Raid>(RaidPlan{.screen = screen, .opponent = holder, .chipId = 1011, .settled = {this, &X::book}});
//   raid->start();
//
// It goes on as long as its owner keeps it.
#pragma once

#include <optional>

#include "fight/GrabDialogs.h"
#include "protos/pattern.pb.h"

struct RaidPlan {
  Weak<Node> screen;  // the feature's, to which the battle returns
  Weak<Node> list;    // of opponents: while it is open in place of that screen, the formation stands on it
  ChipPlayer opponent;
  int chipId = 0;               // 0: for silver
  std::optional<int> attackId;  // the attack that it answers

  Callback<const PatternResponse&> settled;  // by the server; the battle is shown next
  Callback<> victoryClosed;
};

class Raid : public Object {
 public:
  enum Result { won = 1, lost = 2 };  // a reply's rettype; only `won` brings the loot

  explicit Raid(RaidPlan plan) : plan(std::move(plan)), loot{this->plan.chipId} {}
  void start();
  void showVictory();  // by itself only in the tutorial, whose raid has no fight

 private:
  void prepareFight();
  void chipFightRequest();
  void receiveChipFightResponse(const PatternResponse& reply);
  void showResult(bool isFightWon);

  const RaidPlan plan;
  Loot loot;
};
