// The controller of the teams: opens the team screen, the pages of its cards, the picker and the switcher, and turns
// what the player wants there into requests of the team model.
//
// Other features open the team screen or the switcher here. Screens that strengthen or promote a general and were
// opened from the team screen hand it back with setTeamViewFromStrengh(true).
#pragma once

#include <optional>

#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "card/CardDelegates.h"
#include "protos/Card.pb.h"
#include "protos/commands.h"
#include "strengthen/StrengthenDelegates.h"
#include "team/TeamDelegates.h"
#include "ui/OpenScreen.h"

class CardListContainer;
class ChangeTeamView;
class EqumentStrengthenLayer;
class ForgingLayer;
class HeroCardView;
class TeamView;
class TipOpenTeamView;
class WpCardView;
enum class EmptyLists;

class TeamCtr : public Object,
                public Singleton<TeamCtr>,
                public ProtocolTeamLocig,
                public DataSourceTeamView,
                public ProtocalTeamView,
                public ProtocalHeroCardView,
                public ProtocalWpCardView,
                public ProtocalChangeTeamView,
                public ProtocalTipOpenTeamView,
                public ProtocalCurTeamHeroView,
                public ProtocolCardListCtr,
                public ProtocolCardListContainer,
                public ProtocolEqumentStrengthenLayer,
                public ProtocolForgingLayer {
 public:
  TeamCtr();

  void initTeamLogic();                           // has the teams loaded, or renewed when they have changed
  void initTeamView(int position);                // the team screen, in place of all others
  void initSendHeroCardView();                    // the page of the general that goes with the team's first one
  void initChangeTeamView(bool type);             // the switcher; see ChangeTeamView::setType
  ChangeTeamView* openChangeTeamView(bool type);  // the same, for the caller to place; null below its level
  void setTeamViewFromStrengh(bool show);         // shows the team screen, if it is open, or hides it
  static int GetRelativeGeneralBySelected(int cardTypeId);  // a general's companion

  // Of the team model: shows what has changed
  void curTeamUpdate(int) override { refreshTeamView(); }
  void curTeamChanged(int) override;
  void newTeamOpened(int) override;
  void useHero(int position) override { changeHero(position); }
  void changeHero(int position) override;
  void downHero(int) override;
  void useWps(int, int) override { refreshTeamView(); }
  void unuseWps(int, int) override;
  void useFj(int, int) override { refreshTeamView(); }
  void changeFj(int, int) override { refreshTeamView(); }

  // What the team screen shows
  TEAM_STRUCT* getTeamData(Object*) override;
  int getTeamNo(Object*) override;
  HeroDataForView* getTeamHeroDataForView(Object*, int position) override;
  WpsDataForView* getTeamWpsDataForView(Object*, int position, int slot) override;
  int getTeamHeroIsLock(Object*, int position) override;
  void setOpereateHeroIdx(Object*, int position) override;

  // Of the team screen
  void teamViewOnEnter(Object*) override { showBottomBar(true); }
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
  void closeHeroCardView(Object*) override { showBottomBar(true); }
  void gotoStrengthenWp(const CardEquipment* equipment) override;
  void gotoForgingWp(const CardEquipment* equipment, bool forStar) override;
  void gotoUnUseWp(int cardId) override;
  void wpCardActiationRequest() override;
  void closeWpCardView() override;
  void wpCardViewDismiss() override;

  // Of the switcher and of the question whether to open a team
  void selectTeam(int teamIndex) override;
  void gotoTipOpenTeam(int teamIndex) override;
  void openTeam() override;
  void closeTipOpenTeamView() override { showBottomBar(true); }
  void selectTeamHero(Object*, int) override { initTeamView(0); }

  // Of the picker
  void receiveCardListResponse(const CardResponse& reply, int page) override;
  bool ignorCardListEmpty(int) override { return false; }
  void equipmentCardListEmpty(int) override;
  void closeCardList() override;
  void confirmCardList() override;

  // Of the screens that improve equipment (TeamCtrEquipment.cpp)
  void equmentStrengthen() override;
  void equipToforgingClikCallback() override;
  void closeEqumentStrengthenLayer(int) override;
  void equmentStrengthenDismiss() override;
  void forging(int luckItems) override;
  void forgingActiationRequest() override;
  void forgingRecatingRequest(const std::string& lockedLines) override;
  void forgingSaveRecatRequest() override;
  void forgingCancelRecatRequest() override;
  void closeForgingLayer() override;
  void forgingLayerDismiss() override;

 private:
  // What the player chooses a card for.
  enum CardListType { replacement, newHero, newDeputy, otherDeputy, equipment };
  void openPicker(CardListType type, int cardClass);
  bool canChangeMainHero();
  void refreshTeamView(int position = -1);
  template <class Page>
  void showPage(Page* page, OpenScreen<Page>* slot);
  static void fill(ChangeTeamView* switcher);

  void askAboutEquipment(CardCommand command, const CardRequest& message, void (TeamCtr::*done)(const CardResponse&));
  void strengthened(const CardResponse&);
  void forged(const CardResponse& reply);
  template <EmptyLists empty, void (ForgingLayer::*done)()>
  void attributesChanged(const CardResponse& reply);

  OpenScreen<TeamView> teamView;
  OpenScreen<HeroCardView> heroCardView, fjCardView;  // of a general, of a deputy
  OpenScreen<WpCardView> wpCardView;
  OpenScreen<ChangeTeamView> changeTeamView;
  OpenScreen<TipOpenTeamView> tipOpenTeamView;
  OpenScreen<CardListContainer> cardListContainer;
  CardListType cardListType = replacement;

  OpenScreen<EqumentStrengthenLayer> equmentStrengthenLayer;
  OpenScreen<ForgingLayer> forgingLayer;
  std::optional<CardEquipment> cardEquipment;  // that these two screens work on
};
