// What the team's screens and the bottom bar tell their listeners, and what the team screen asks.
// Every operation may be left out.
//
// Positions (0..4), equipment slots (0 weapon, 1 armour, 2 horse, 3 treasure) and deputy slots (0..6) are those of
// TeamLogic. Pages and screens name themselves first, so that one listener can serve several.
#pragma once

#include "engine/Object.h"

class CardEquipment;
class CardGeneral;
struct HeroDataForView;
struct TEAM_STRUCT;
struct WpsDataForView;

struct BtmButtonsAction {
  virtual ~BtmButtonsAction() = default;
  virtual void btmAction(int index, engine::Object* sender) {}
  virtual void btmDismiss(engine::Object* sender) {}
};

// The team screen: what it shows …
struct DataSourceTeamView {
  virtual ~DataSourceTeamView() = default;
  virtual TEAM_STRUCT* getTeamData(engine::Object* screen) { return nullptr; }
  virtual int getTeamNo(engine::Object* screen) { return 1; }  // 1..4
  virtual HeroDataForView* getTeamHeroDataForView(engine::Object* screen, int position) { return nullptr; }
  virtual WpsDataForView* getTeamWpsDataForView(engine::Object* screen, int position, int slot) { return nullptr; }
  virtual int getTeamHeroIsLock(engine::Object* screen, int position) { return 0; }  // the level that opens it
};

// … and what the player wants of it.
struct ProtocalTeamView {
  virtual ~ProtocalTeamView() = default;
  virtual void gotoChangeTeam() {}
  virtual void gotoSelectHero(int position) {}  // nobody stands there yet
  virtual void gotoShowHeroCard(engine::Object* screen, int position) {}
  virtual void gotoStrengthHero(engine::Object* screen, int position) {}
  virtual void gotoChangeHeroCard(engine::Object* screen, int position) {}
  virtual void gotoShowGhost(engine::Object* screen, int position) {}  // his war soul
  virtual void gotoSelectFuJiang(engine::Object* screen, int position, int deputySlot) {}
  virtual void gotoShowFuJiang(engine::Object* screen, int position, int deputySlot) {}
  virtual void gotoShowWps(engine::Object* screen, int position, int slot) {}
  virtual void gotoSelectWps(engine::Object* screen, int position, int slot) {}
  virtual void gotoGetOffWps(engine::Object* screen, int position, int slot) {}
};

// The panel with the details of a position.
struct ProtocalTeamItemView {
  virtual ~ProtocalTeamItemView() = default;
  virtual void teamItemUpFj(engine::Object* panel, int deputySlot) {}
  virtual void teamItemShowFj(engine::Object* panel, int deputySlot) {}
  virtual void teamItemShowWpDetail(engine::Object* panel, int slot) {}
  virtual void teamItemUpWp(engine::Object* panel, int slot) {}
  virtual void teamItemGetOffWp(engine::Object* panel, int slot) {}
};

// The page of a general. `general` is null when the page knows only his table id.
struct ProtocalHeroCardView {
  virtual ~ProtocalHeroCardView() = default;
  virtual void gotoStrengthenHero(engine::Object* page, const CardGeneral* general) {}  // the page goes after it
  virtual void gotoChangeHero(engine::Object* page, const CardGeneral* general) {}
  virtual void gotoDownHero(engine::Object* page, const CardGeneral* general) {}
  virtual void gotoSelectHero(engine::Object* page, const CardGeneral* general) {}
  virtual void gotoCancelAppend(engine::Object* page) {}   // the page goes after it
  virtual void closeHeroCardView(engine::Object* page) {}  // the player closes it
};

// The page of a piece of equipment.
struct ProtocalWpCardView {
  virtual ~ProtocalWpCardView() = default;
  virtual void gotoSelectWp(const CardEquipment* equipment) {}
  virtual void gotoStrengthenWp(const CardEquipment* equipment) {}             // the page goes after this and the next
  virtual void gotoForgingWp(const CardEquipment* equipment, bool forStar) {}  // otherwise to recast its attributes
  virtual void gotoUnUseWp(int cardId) {}
  virtual void wpCardActiationRequest() {}  // the player wants its next attribute
  virtual void closeWpCardView() {}
};

// The team switcher.
struct ProtocalChangeTeamView {
  virtual ~ProtocalChangeTeamView() = default;
  virtual void selectTeam(int teamIndex) {}
  virtual void gotoTipOpenTeam(int teamIndex) {}  // it isn't open yet
  virtual void closeChangeTeamView() {}
  virtual void changeTeamViewDismiss() {}
};

// The question whether to pay for a further team.
struct ProtocalTipOpenTeamView {
  virtual ~ProtocalTipOpenTeamView() = default;
  virtual void openTeam() {}
};

// The strip of the current team's heads.
struct ProtocalCurTeamHeroView {
  virtual ~ProtocalCurTeamHeroView() = default;
  virtual void selectTeamHero(engine::Object* strip, int position) {}
};
