// The player's teams: up to four of five positions, each with a general, four pieces of equipment and seven deputies.
// Filled at login and by every team reply.
//
// Team numbers are 1..4, as the server counts; team indexes, positions (0..4), equipment slots (0 weapon, 1 armour,
// 2 horse, 3 treasure) and deputy slots (0..6) start at 0. Out of range, or before any team is known, a question gets
// null or 0.
#pragma once

#include <array>

#include "app/Property.h"
#include "app/Singleton.h"
#include "protos/Team.pb.h"
#include "team/TeamDelegates.h"
#include "team/ViewData.h"

// One position. Card id 0 means that the place is empty.
struct TEAM_ITEM_STRUCT {
  CardGeneral general;
  std::array<CardEquipment, 4> equipments;
  std::array<CardGeneral, 7> fjGenerals;          // deputies
  std::array<int, 6> us{-1, -1, -1, -1, -1, -1};  // the general's bonds; above 0: active
  int force = 0, intelligence = 0, command = 0;   // ten times what is shown
  int normalAttackValue = 0, skillAttackValue = 0, normalDefenseValue = 0, skillDefenseValue = 0;
  int unlockSkillAmount = 0;  // bonds newly opened
  int possessedGcid = -1;     // war soul
};

struct TEAM_STRUCT {
  int teamNo = 0;
  int unlockCardAmount = 0;
  int speed = 0;
  std::array<TEAM_ITEM_STRUCT, 5> items;

  const TEAM_ITEM_STRUCT* getItem(int position) const;    // null without a general
  const TEAM_ITEM_STRUCT* findGeneral(int cardId) const;  // the position where he stands
  const CardGeneral* getCurFjByIdx(int position, int deputySlot) const;
};

class TeamLogic : public engine::Object, public Singleton<TeamLogic> {
 public:
  TeamLogic();

  // Whoever shows team data listens; the last one to say so is told.
  void setDelegate(engine::Weak<ProtocolTeamLocig> listener) { delegate = listener; }
  ProtocolTeamLocig* getDelegate() const { return delegate; }

  // From the server
  void setAllTeam(const AllTeam& teams);                                  // at login
  static bool genTeamData(const TeamResponse& reply, TEAM_STRUCT* team);  // another player's team

  // The current team
  bool isTeamValid() const;  // whether there is one
  TEAM_STRUCT* getCurTeamData();
  CardGeneral* getGeneralCardInCurTeam(int position);
  CardEquipment* getEquipmentCardInCurTeam(int position, int slot);
  int getEquipmentCardIdInCurTeam(int position, int slot);
  const CardGeneral* getCurFjByIdx(int deputySlot);  // at the operated position
  int getNewOpenUsCountByIdx(int position);
  int getNewOpenUsCountOutOfIdx(int position);  // of the other positions
  HeroDataForView* genHeroDataForViewInCurTeam(int position);
  WpsDataForView* genWpsDataForViewInCurTeam(int position, int slot);

  // What is open
  bool getTeamIsLock(int teamIndex) const { return teamIndex < UnLockTeamNumb; }  // true: the team is open
  int getTeamHeroIsLock(int position) const;    // the level that opens the position; 0: open
  int getUpHeroByLevel(int playerLevel) const;  // how many positions are open at a level
  int getFjOpenLv(int deputySlot) const;
  int getFjLockLv(int deputySlot) const;                                    // the same while it is closed; 0: open
  static void getFjAddInfo(int deputySlot, int* attributes, int* percent);  // 13: raises force and command
  void calculatOpenTeamCoin(int teamIndex);  // sets OpenTeamCornType and OpenTeamCornValue
  bool getOpenTeamEnoughCoin() const;

  // Requests. Set what is operated on first: the replies are applied there.
  void updateTeamIfNeed();  // after NeedUpdateCurTeam, or while nothing is known
  void curTeamRequest();
  void allTeamRequest();
  void changeTeamRequest(int teamIndex);
  void activeTeamRequest();
  void upHeroRequest(int position, int cardId);
  void changeHeroRequest(int position, int cardId);
  void useWpsRequest(int position, int slot, int cardId);
  void unUseWpsRequest(int position, int slot, int cardId);
  void upFjRequest(int position, int deputySlot, int cardId);
  void changeFjRequest(int position, int deputySlot, int cardId);
  void downFjRequest(int position, int deputySlot, int cardId);
  void curTeamResponse(const TeamResponse& reply);

  PROPERTY(int, CurTeam)            // number; 0: none
  PROPERTY(int, NeedUpdateCurTeam)  // 1: a card has changed outside the team requests
  PROPERTY(int, OperateTeamIdx)
  PROPERTY(int, OperateHeroIdx)              // position
  PROPERTY(int, OperateWpsIdx)               // equipment slot
  PROPERTY(int, OperateFjIdx)                // deputy slot
  PROPERTY(CardGeneral, OperateCardGeneral)  // chosen for it
  PROPERTY(CardEquipment, OperateCardEquipment)
  PROPERTY(int, OpenTeamCornType)  // price of the next team: a CoinType, 0 none
  PROPERTY(int, OpenTeamCornValue)

  // View records (TeamLogicViews.cpp), of a card or of a table id. `team` is where the card stands, if anywhere.
  static HeroDataForView* getHeroDataForView(const CardGeneral& card, const TEAM_STRUCT* team = nullptr);
  static HeroDataForView* getHeroDataForView(int typeId, int level, int star, int stage);  // star 0: the table's
  static WpsDataForView* getWpsDataForView(const CardEquipment& card);
  static WpsDataForView* getWpsDataForView(int typeId, int level, int star);

 private:
  void updataTeam(const TeamResponse& reply);
  void calculatCardStatus();

  std::array<TEAM_STRUCT, 4> teams;
  int TeamCount = 0, UnLockTeamNumb = 0;
  std::array<int, 5> heroOpenLevel{};
  engine::Weak<ProtocolTeamLocig> delegate;
};
