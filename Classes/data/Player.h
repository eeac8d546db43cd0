// What the player owns and may do. The server's word holds; between two answers the client books rewards, costs and
// recovery by itself. Whoever shows one of the numbers follows its event in the EventHub.
//
// A copy remembers how things stood, in the war too: it publishes nothing, reports nothing and regenerates nothing.
#pragma once

#include "app/Property.h"
#include "app/Singleton.h"
#include "engine/Node.h"

class PlayerValue;
class PlayerWarInfo;
class SimplePlayerValue;
class WarInfo;

// A number whose setter publishes an event with the new value.
#define PUBLISHED(Name, event)           \
 public:                                 \
  int get##Name() const { return Name; } \
  void set##Name(int value) {            \
    Name = value;                        \
    publish(event, value);               \
  }                                      \
                                         \
 private:                                \
  int Name = 0;                          \
                                         \
 public:

class Player : public engine::Node, public Singleton<Player> {
 public:
  Player(const Player&) = default;

  // From the server
  void setPlayerInfo(const PlayerValue& everything);        // absent fields count as 0 and ""
  void setSmpPlayerInfo(const SimplePlayerValue& changes);  // PlayerLogic::modifyPlayerInfo is the usual way in
  void setWarInfo(const WarInfo& info);

  // Rewards and costs. A cost that coin, gold, force or salary doesn't cover is ignored; the others stop at 0, energy
  // and courage also at their maximum.
  void addCoin(int n);
  void addGold(int n);
  void addForce(int n);
  void addSalary(int n);
  void addRefine(int n);
  void addKnowledge(int n);
  void addCurrentEnergy(int n);
  void addCurrentCourage(int n);
  void addCurrentExp(int n);  // below the level's maximum only; what completes a level comes from the server
  void addCardCount(int n);
  void addCardMax(int slots);  // an extension of the barracks
  void addTeamNumb() { TeamNum = std::min(TeamNum, 3) + 1; }
  void addCourageValue(int n);
  void addRemainWarTime(int n);

  // The level. Its table row brings capacities and the pace of regeneration; a level without a row is refused.
  int getLevel() const { return Level; }
  void setLevel(int level);
  void levelUp();  // ahead of the server's snapshot
  bool getIsFullLevel() const { return IsFullLevel; }
  int getPlayerNewOpenFunc() const;  // the feature that opens at this very level, as gotoById names it; 0: none

  bool getCardIsFull() const { return CardCount >= int64_t{CardMax} + ExtPackageCount; }
  bool getCardIsFullLimit() const { return ExtPackageCount >= ExtPackageLimit; }

  // Seconds until the next point of energy or courage; a full interval when there is nothing to regain.
  int getTimeEnergy() const { return energyRecovery.secondsLeft(); }
  int getTimeCourage() const { return courageRecovery.secondsLeft(); }
  int getRevertEnergyInterval() const { return energyRecovery.interval; }
  int getRevertInterval() const { return courageRecovery.interval; }

  // From now on "TMP_VIP_START" and "TMP_VIP_END" are published, again and again until the player has answered; then
  // never more in this program run.
  void startCheckTmpVip();
  void tmpVipAnswered();

  PlayerWarInfo* getWarInfo() const;

  void update(float dt) override;

  PUBLISHED(CoinCount, "PLAYER_COIN_COUNT")  // silver
  PUBLISHED(GoldCount, "PLAYER_GOLD_COUNT")
  PUBLISHED(SalaryValue, "PLAYER_SALARY_COUNT")
  PUBLISHED(RefineCount, "PLAYER_REFINE_COUNT")
  PUBLISHED(KnowledgeCount, "PLAYER_KNOWLEDGE_COUNT")
  PUBLISHED(ArmyFeeValue, "PLAYER_ARMYFEE_COUNT")  // army pay
  PUBLISHED(EnergyCur, "PLAYER_ENERGY_CURR")
  PUBLISHED(EnergyMax, "PLAYER_ENERGY_MAX")
  PUBLISHED(CourageCur, "PLAYER_COURAGE_CURR")
  PUBLISHED(CourageMax, "PLAYER_COURAGE_MAX")
  PUBLISHED(Exp, "PLAYER_EXP_CHANGE")  // within the level
  PUBLISHED(ExpMax, "PLAYER_EXP_MAX")  // what completes the level
  PUBLISHED(Force, "PLAYER_FORCE")
  PUBLISHED(RankServer, "PLAYER_RANKSERVER")
  PUBLISHED(RankWorld, "PLAYER_RANKWORLD")
  PUBLISHED(CurTeam, "PLAYER_TEAM")

  PROPERTY(int, Identity)      // the player's id on the server
  PROPERTY(std::string, Name)  // of the account
  PROPERTY(std::string, Nickname)
  PROPERTY(std::string, Image)     // portrait
  PROPERTY(std::string, SafeMail)  // bound for the recovery of the password
  PROPERTY(int, Zdl)               // the level's combat power
  PROPERTY(int, CardCount)
  PROPERTY(int, CardMax)          // the level's capacity, without extensions
  PROPERTY(int, ExtPackageCount)  // slots added by extensions
  PROPERTY(int, ExtPackageLimit)
  PROPERTY(int, TeamNum)  // teams opened
  PROPERTY(int, VipLevel)
  PROPERTY(int, ChargeFee)     // paid so far
  PROPERTY(int, DoLoginAward)  // not 0: collected today
  PROPERTY(int, DoSign)        // not 0: signed in today
  PROPERTY(int, DoActivity)    // the activity button: 1 show, 2 blink, else hide
  PROPERTY(int, DoubleExp)     // not 0: events double the gain
  PROPERTY(int, DoubleCourageValue)
  PROPERTY(int, ReputionValue)  // reputation
  PROPERTY(int, ArmyLv)         // the guild's level
  PROPERTY(int, SelectGeneral)  // 1: the first general has been chosen
  PROPERTY(int, MyQuestId)      // tutorial step
  PROPERTY(std::string, MyQuestFinished)
  PROPERTY(int, TmpVipStataus)  // 2 starts, 3 runs
  PROPERTY(int, TmpVipLevel)
  PROPERTY(int, TmpVipActiveTime)   // hours
  PROPERTY(int64_t, TmpVipEndTime)  // server time

 private:
  friend class Singleton<Player>;
  Player();

  // One point comes back every `interval` seconds of the server's clock.
  struct Recovery {
    int interval = 0;
    int64_t since = 0;  // when the running interval began; 0: none runs
    void start(int64_t serverStamp);
    int duePoints(bool full);
    int secondsLeft() const;
  };

  // The war's numbers are PlayerWarInfo's; a copy of the player keeps a copy of them.
  struct War {
    War() = default;
    War(const War& other);
    std::shared_ptr<PlayerWarInfo> kept;
  };

  void publish(const char* event, int value);
  void spend(int have, int n, void (Player::*set)(int));
  void updateForTmpVip(float);

  int Level = 0;
  int ExpPreLevel = 0;  // total experience at which the level began
  bool IsFullLevel = false;
  Recovery energyRecovery, courageRecovery;
  War war;
};

#undef PUBLISHED
