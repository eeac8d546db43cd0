// What the war's model and its screen tell the controller.
#pragma once

#include <string>

class Enemy;

// The box type of an opponent.
enum Chest { goldChest = 1, silverChest, woodChest };
constexpr Chest chests[] = {goldChest, silverChest, woodChest};

// The player gets to see the numbers of those that have no text of their own.
enum class WarError { emptyRanking = 5, noRefreshProp, noFight = 8, alreadyBeaten = 100, updating = 200 };

struct ProtocalWarLogic {
  virtual ~ProtocalWarLogic() = default;
  virtual void warListUpdate() {}   // the opponents have come
  virtual void warListRefresh() {}  // others, that he has paid for
  virtual void warRecListUpdate() {}
  virtual void warRankListUpdate() {}
  virtual void getSalaryFinish(int salary) {}
  virtual void getRewardFinish() {}  // a chest's drops wait to be taken
  virtual void errorUpdata(WarError error) {}
};

struct ProtocalWarView {
  virtual ~ProtocalWarView() = default;
  virtual void gotoHelp() = 0;
  virtual void gotoRefresh() = 0;
  virtual void gotoWar(const Enemy& opponent, int slot) = 0;  // who stands there
  virtual void gotoWarRecList() = 0;
  virtual void gotoWarBack(const Enemy& record) = 0;
  virtual void gotoWarRankList() = 0;
  virtual void gotoLookTeam(int userId, const std::string& name) = 0;
};
