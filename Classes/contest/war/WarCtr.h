// The war between players: the player beats the opponents of three chests to open them, takes revenge on those who have
// attacked him, and earns fame, which brings a grade and a daily salary. This opens the screens, checks whether he may
// fight, and leads him through the fight to its result. Data are WarLogic's.
#pragma once

#include "app/Singleton.h"
#include "contest/war/WarDelegates.h"
#include "fight/GrabDialogs.h"
#include "protos/War.pb.h"
#include "ui/OpenScreen.h"

class WarHelpView;
class WarLogic;
class WarView;

class WarCtr : public Object, public Singleton<WarCtr>, public ProtocalWarLogic, public ProtocalWarView {
 public:
  void gotoWarView();  // opens the war when the opponents have come

  // Of the screen
  void gotoHelp() override;
  void gotoRefresh() override;
  void gotoWarRecList() override;
  void gotoWarRankList() override;
  void gotoLookTeam(int userId, const std::string& name) override;

  // Of the models
  void warListUpdate() override;
  void warListRefresh() override;
  void warRecListUpdate() override;
  void warRankListUpdate() override { warRecListUpdate(); }
  void getSalaryFinish(int salary) override { initGetSalaryView(salary); }
  void getRewardFinish() override { initRewardView(); }
  void errorUpdata(WarError error) override;

  // Fights (WarCtrFight.cpp)
  void gotoWar(const Enemy& opponent, int slot) override;
  void gotoWarBack(const Enemy& record) override;

 private:
  WarLogic* initWarLogic();
  void initGetSalaryView(int salary);
  void initTipUseRefreshProps();
  void payForRefresh();
  void needRefreshWarInfo();
  void warInfoUpdate();

  // Whom the player fights.
  struct Target {
    Enemy enemy;
    std::optional<int> slot;  // where he stands on the field; none: it is a revenge
  };
  void gotoDoWar(const Target& target);
  bool canAffordFight();
  void gotoPrepareWar(const Target& target);
  void requestDoWar(const Target& target);
  void responseDoWar(const Target& target, const WarResponse& reply);
  void doWarError(int status);
  void initFightSuccView(const Target& target, const WarResult& result);
  void initFightFailView(const Target& target, const WarResult& result);
  void initRewardView();

  OpenScreen<WarView> warView;
  OpenScreen<WarHelpView> warHelpView;
  OpenScreen<CommonTipBox> tipRefreshView;
};
