// The controller of the teams: opens the team screen, the pages of its cards, the picker and the switcher, and turns
// what the player wants there into requests of the team model.
//
// Other features open the team screen or the switcher here. Screens that strengthen or promote a general and were
// opened from the team screen hand it back with setTeamViewFromStrengh(true).
#pragma once

#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "card/CardDelegates.h"
#include "protos/Card.pb.h"
#include "team/EquipmentCtr.h"

class CardListContainer;
class ChangeTeamView;
class HeroCardView;
class TeamView;
class TipOpenTeamView;

class TeamCtr : public EquipmentCtr,
                public Singleton<TeamCtr>,
                public DataSourceTeamView,
                public ProtocalTeamView,
                public ProtocalHeroCardView,
                public ProtocalChangeTeamView,
                public ProtocalTipOpenTeamView,
                public ProtocalCurTeamHeroView,
                public ProtocolCardListCtr,
                public ProtocolCardListContainer {
 public:
  void initTeamLogic();             // has the teams loaded at first, later renewed when they have changed
  void initTeamView(int position);  // the team screen, in place of all others
  void initSendHeroCardView();      // the page of the general that goes with the team's first one
  void initWpCardView(const CardEquipment& card);  // the page of any piece of equipment, to be looked at
  void initCurTeamHeroView();                      // the strip of heads, in place of all screens
  void initChangeTeamView(bool type);              // the switcher; see ChangeTeamView::setType
  ChangeTeamView* openChangeTeamView(bool type);   // the same, for the caller to place; null below its level
  void setTeamViewFromStrengh(bool show);          // hides the team screen, if it is open, or shows and renews it
  static int GetRelativeGeneralBySelected(int cardTypeId);  // a general's companion

  // For the guide quests
  std::pair<std::string, std::string> getRelativeGeneralName() const;  // of the first general and his companion
  void scheduleFlushLabel();                                           // on the general's page; see HeroCardView
  void closeQuestHeroCardView();

  // What the team screen shows
  TEAM_STRUCT* getTeamData(Object*) override;
  int getTeamNo(Object*) override;
  HeroDataForView* getTeamHeroDataForView(Object*, int position) override;
  WpsDataForView* getTeamWpsDataForView(Object*, int position, int slot) override;
  int getTeamHeroIsLock(Object*, int position) override;

  // Of the team screen
  void gotoChangeTeam() override { initChangeTeamView(true); }
  void gotoSelectHero(int position) override;
  void gotoShowHeroCard(Object*, int position) override;
  void gotoStrengthHero(Object*, int position) override;
  void gotoChangeHeroCard(Object*, int position) override;
  void gotoShowGhost(Object*, int position) override;
  void gotoSelectFuJiang(Object*, int position, int deputySlot) override;
  void gotoShowFuJiang(Object*, int position, int deputySlot) override;
  void gotoShowWps(Object*, int position, int slot) override;
  void gotoSelectWps(Object*, int position, int slot) override;
  void gotoGetOffWps(Object*, int position, int slot) override;

  // Of the pages of generals, deputies and equipment
  void gotoStrengthenHero(Object* page, const CardGeneral* general) override;
  void gotoChangeHero(Object* page, const CardGeneral* general) override;
  void gotoDownHero(Object* page, const CardGeneral* general) override;
  void gotoUnUseWp(int cardId) override;
  void closeWpCardView() override;

  // Of the switcher and of the question whether to open a team
  void selectTeam(int teamIndex) override;
  void gotoTipOpenTeam(int teamIndex) override;
  void openTeam() override;
  void selectTeamHero(Object*, int) override { initTeamView(0); }

  // Of the picker
  void receiveCardListResponse(const CardResponse& reply, int page) override;
  bool ignorCardListEmpty(int) override { return false; }
  void generalCardListEmpty(int) override;
  void equipmentCardListEmpty(int) override;
  void closeCardList() override;
  void confirmCardList() override;

 private:
  // What the player chooses a card for.
  enum CardListType { replacement, newHero, newDeputy, otherDeputy, equipment };
  struct Place {
    int position = 0, slot = 0;  // of equipment or of a deputy
  };
  void openPicker(CardListType type, Place place);
  static bool canChangeHero(int position);
  void showPosition(int position);
  void useHero(int position);
  void changeHero(int position);
  static void fill(ChangeTeamView* switcher);

  void showScreenBehind(bool visible) override { setTeamViewFromStrengh(visible); }
  void equipmentChanged(const CardEquipment&) override;
  OrAsk<Callback<>> equipmentList() override;

  OpenScreen<TeamView> teamView;
  OpenScreen<HeroCardView> heroCardView, fjCardView;  // of a general, of a deputy
  OpenScreen<ChangeTeamView> changeTeamView;
  OpenScreen<TipOpenTeamView> tipOpenTeamView;
  OpenScreen<CardListContainer> cardListContainer;

  // What was asked for. The team screen may show another position by the time the player has decided.
  CardListType cardListType = replacement;
  Place pickedFor, pageOf;  // by the picker; the card whose page is open
  int teamToOpen = 0;
  bool hasAskedForTeams = false;
};
