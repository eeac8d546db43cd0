// The battle to be shown, and the line-up that is exchanged with the server before it. Features leave both to
// FightRoad; the campaign goes its own way:
//
//   auto* logic = FightLogic::getInstance();
//   logic->setDelegateCtr(this);
//   logic->teamRequest();          // then, in receiveTeamInfoResponse(): the formation screen, FightAssignLayer
//   logic->saveTeamInfoRequest();  // then, in saveTeamInfoResponse(): the feature's own request for the fight
//   logic->InitDataByTask(reply.fight());
//   auto* battle = make<FightLayer>(background);
#pragma once

#include <memory>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "fight/FightDelegates.h"
#include "fight/FightGrid.h"
#include "protos/Fight.pb.h"
#include "protos/Team.pb.h"

class PatternResponse;

class FightLogic : public engine::Object, public Singleton<FightLogic> {
 public:
  enum { won = 1, withoutBanner = 3 };  // Fight.iswin; all else is a defeat

  // The battle. Features use the operation that is named after them.
  void InitData(const PatternResponse& reply);
  void InitDataByWar(const Fight& fight) { setFight(fight); }
  void InitDataByTask(const Fight& fight) { setFight(fight); }
  void InitDataByRace(Fight fight);  // ends without a banner
  void InitStoryFightData();         // the scripted one of the opening story
  const std::shared_ptr<const Fight>& getFightInfo() const { return fightInfo; }  // null before the first
  int getRetType() const { return retType; }                                      // the result of a fight for a chip

  // The line-up of the current team
  PROPERTY(engine::Weak<ProtocolFightLogicCtr>, DelegateCtr)
  void teamRequest();
  void saveTeamInfoRequest();
  const CardGeneral* getGeneral(int index) const;  // who stands there; null for nobody
  void swapGenerals(int from, int to);             // known to the server once saved
  const DancerInfo* getDancerInfo() const { return dancerInfo ? dancerInfo.get() : nullptr; }

  PROPERTY(bool, IsHaveFightLayer)  // a battle is on the stage

 private:
  void setFight(Fight fight, int result = 0);
  void teamResponse(const TeamResponse& reply);
  Team* at(int index);

  std::shared_ptr<const Fight> fightInfo;
  int retType = 0;
  std::vector<Team> lineup;
  std::unique_ptr<DancerInfo> dancerInfo;
};
