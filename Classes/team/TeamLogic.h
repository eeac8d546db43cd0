// The player's teams: up to four of five positions, each with a general, four pieces of equipment and seven deputies.
// Filled at login and by every team reply. Each change publishes "TEAM_VALUE_CHANGE", which whoever shows a team
// follows.
//
// Team numbers are 1..4, as the server counts; team indexes, positions (0..4), equipment slots (0 weapon, 1 armour,
// 2 horse, 3 treasure) and deputy slots (0..6) start at 0. Out of range, or before any team is known, a question gets
// null or 0.
#pragma once

#include <array>
#include <functional>

#include "app/Property.h"
#include "app/Singleton.h"
#include "protos/commands.h"
#include "protos/Team.pb.h"
#include "team/ViewData.h"

// One position. A card with id 0 is no card.
struct TEAM_ITEM_STRUCT {
  CardGeneral general;
  std::array<CardEquipment, 4> equipments;
  std::array<CardGeneral, 7> fjGenerals;          // deputies
  std::array<int, 6> us{-1, -1, -1, -1, -1, -1};  // the general's bonds; above 0: active
  int force = 0, intelligence = 0, command = 0;   // ten times what is shown
  int normalAttackValue = 0, skillAttackValue = 0, normalDefenseValue = 0, skillDefenseValue = 0;
  int unlockSkillAmount = 0;  // bonds newly opened
  int possessedGcid = -1;     // war soul: a general's table id
};

struct TEAM_STRUCT {
  int speed = 0;
  std::array<TEAM_ITEM_STRUCT, 5> items;

  const TEAM_ITEM_STRUCT* getItem(int position) const;    // null without a general
  const TEAM_ITEM_STRUCT* findGeneral(int cardId) const;  // the position where he stands
  const CardGeneral* getCurFjByIdx(int position, int deputySlot) const;
  int getHeroFjNumb(int position) const;  // how many deputies he has
};

class TeamLogic : public engine::Object, public Singleton<TeamLogic> {
 public:
  TeamLogic();

  using Then = engine::Callback<>;

  // The current team
  int getCurTeam() const { return CurTeam; }  // its number
  bool isTeamValid() const;                   // whether there is one
  TEAM_STRUCT* getCurTeamData();
  const CardGeneral* getGeneralCardInCurTeam(int position);  // these two are null where there is no card
  const CardEquipment* getEquipmentCardInCurTeam(int position, int slot);
  int getNewOpenUsCountByIdx(int position);     // bonds that the last change opened there …
  int getNewOpenUsCountOutOfIdx(int position);  // … and at the other positions

  // Where a card stands: in the current team, or else in the first one that has it.
  struct CardPlace {
    int teamIndex = -1, position = -1, slot = -1;  // -1: nowhere; a general has no slot
    bool operator==(const CardPlace&) const = default;
  };
  CardPlace getGeneralCardPosInTeam(int cardId, bool onlyCurrent) const;
  CardPlace getEquipmentCardPosInTeam(int cardId, bool onlyCurrent) const;

  // What screens show: of a place of the current team, of a card, or of a table id. A general who stands in the current
  // team, or in the one that is named, has what that adds to him. (TeamLogicViews.cpp)
  HeroDataForView* genHeroDataForViewInCurTeam(int position);
  WpsDataForView* genWpsDataForViewInCurTeam(int position, int slot);
  static HeroDataForView* getHeroDataForView(const CardGeneral& card);
  static HeroDataForView* getHeroDataForView(const CardGeneral& card, const TEAM_STRUCT* team);
  static HeroDataForView* getHeroDataForView(int typeId, int level, int star, int stage);  // star 0: the table's
  static WpsDataForView* getWpsDataForView(const CardEquipment& card);
  static WpsDataForView* getWpsDataForView(int typeId, int level, int star);

  // What is open. Where a level is the answer, it is the one that opens the place, 0 once the player has it.
  bool getTeamIsLock(int teamIndex) const;  // true: the team is open
  int getTeamHeroIsLock(int position) const;
  int getUpHeroByLevel(int playerLevel) const;  // how many positions are open at a level
  static int getFjOpenLv(int deputySlot);       // whatever the player's level
  int getFjLockLv(int deputySlot) const;
  struct DeputyBonus {
    int attributes = 0;  // as digits: 13 raises force and command
    int percent = 0;
  };
  static DeputyBonus getFjAddInfo(int deputySlot);
  void calculatOpenTeamCoin(int teamIndex);  // sets OpenTeamCornType and OpenTeamCornValue
  bool getOpenTeamEnoughCoin() const;

  // Changes. The server decides; `then` follows when the team has changed, before the event.
  void updateTeamIfNeed();  // after NeedUpdateCurTeam, or while no team is known
  void memberHasChanged();  // general or equipment, outside the team requests: asks what the team is worth now
  void curTeamRequest();
  void allTeamRequest(Then over = {});  // called also when they don't come
  void changeTeamRequest(int teamIndex, Then then = {});
  void activeTeamRequest();  // opens the next one
  void upHeroRequest(int position, const CardGeneral& card, Then then = {});
  void changeHeroRequest(int position, const CardGeneral& card, Then then = {});
  void useWpsRequest(int position, int slot, const CardEquipment& card);
  void unUseWpsRequest(int position, int slot, int cardId, Then then = {});
  void upFjRequest(int position, int deputySlot, const CardGeneral& card);
  void changeFjRequest(int position, int deputySlot, const CardGeneral& card);
  void downFjRequest(int position, int deputySlot, int cardId, Then then = {});

  // From the server
  void setAllTeam(const AllTeam& load);             // at login
  void curTeamResponse(const TeamResponse& reply);  // a feature's reply that holds the current team
  static void genTeamData(const TeamResponse& reply, TEAM_STRUCT* team);  // another player's team

  PROPERTY(int, NeedUpdateCurTeam)  // 1: what the current team is worth has changed since it came

  PROPERTY(int, OpenTeamCornType)  // price of the next team: a CoinType, 0 none
  PROPERTY(int, OpenTeamCornValue)

 private:
  template <class Reply>
  void fillAll(const Reply& reply);
  void updataTeam(const TeamResponse& reply);
  std::vector<int> teamsToSearch(bool onlyCurrent) const;
  TeamRequest aboutCurrentTeam() const;
  TeamRequest place(int position, int cardId) const;
  void change(TeamCommand command, const TeamRequest& message, std::function<void(TEAM_ITEM_STRUCT&)> apply,
              Then then = {});
  void putHero(TeamCommand command, int position, const CardGeneral& card, Then then);
  void putFj(TeamCommand command, int position, int deputySlot, const CardGeneral& card);

  std::array<TEAM_STRUCT, 4> teams;
  int TeamCount = 0, CurTeam = 0;
};
