// The team screen: the heads of the five positions, and what stands at the chosen one. It shows what its data source
// has and tells its listener what the player wants; it knows neither requests nor the team model.
//
//   auto* screen = make<TeamView>();
//   screen->setDelegate(this);
//   screen->setDataSoruce(this);
//   screen->setHeroIdx(position);   // a locked or empty one is offered to the player, and the first one shown
//   screen->initUi();               // builds it; again: anew
//   place(g_gameMidBg, screen, {0, 0});
//
// With setOnlyShow(true) it shows the team of another player, and a button that closes it.
#pragma once

#include <string>

#include "app/Property.h"
#include "team/TeamDelegates.h"
#include "team/ViewData.h"
#include "ui/BaseLayer.h"
#include "ui/MultiButtons.h"

class TeamItemView;

class TeamView : public CommonTouchLayer, public MultiButtonsDelegate, public ProtocalTeamItemView {
 public:
  PROPERTY(Weak<ProtocalTeamView>, Delegate)
  PROPERTY(Weak<DataSourceTeamView>, DataSoruce)
  PROPERTY(int, HeroIdx)  // the position shown
  PROPERTY(bool, OnlyShow)
  PROPERTY(std::string, TeamName)  // whose team it is, when only shown
  void initUi();

  void updataTeamView(int position = -1);        // the team has changed; -1: shows the same position
  void showNewUsOpenedTip(int own, int others);  // bonds that a new general has lit
  void quickGotoTabByIdx(int tab) {}             // the screen has no tabs

  void onEnter() override;
  void onExit() override;

  // The strip of heads
  Sprite* getMultiButtonsSprites(int position, MultiButtons*) override;
  Sprite* getMultiButtonsHiSprite(MultiButtons*) override;
  bool getMultiButtonsCanSelect(int position, MultiButtons*) override;
  bool getMultiButtonsCanReSelect(int position, MultiButtons*) override;
  void multiButtonsAction(int position, MultiButtons*) override;
  void multiButtonsActionByCantSelect(int position, MultiButtons*) override;

  // The panel with the details of a position
  void teamItemUpFj(Object*, int deputySlot) override;
  void teamItemShowFj(Object*, int deputySlot) override;
  void teamItemShowWpDetail(Object*, int slot) override;
  void teamItemUpWp(Object*, int slot) override;
  void teamItemGetOffWp(Object*, int slot) override;

 private:
  void updateUi();
  void addName(const HeroDataForView& hero);
  void addPicture(const HeroDataForView& hero);
  void addNumbers(const HeroDataForView& hero);
  void addButtons();
  Ref<HeroDataForView> heroAt(int position);  // null when nobody stands there
  int lockLevel(int position);
  int firstLocked();
  void showTeamItemView(int direction, int itemType);
  void showLockTip(int level);
  void dataClick();

  Node* ContentBg = nullptr;  // hidden while nobody stands at the shown position
  Node* Hero = nullptr;       // on it: what he looks like; made anew with each change
  Weak<Node> Title;
  Label* Speed = nullptr;
  MultiButtons* HeadView = nullptr;
  Weak<TeamItemView> ItemView;  // on ContentBg, too
};
