/*
 * Shows the day's games as a row of titles above one visible panel. Titles go by position in the
 * day's list, panels by the game's number, and FindLogic translates between them. A tap on a title
 * goes to the delegate, which sets the tab in the model and calls back to refresh, so the model
 * decides what is shown. Panels that depend on server data are added later, through initSubLayer.
 */
#include "find/FindLayer.h"

#include "find/FindLogic.h"
#include "find/FindTitleList.h"
#include "ui/BaseLayer.h"
#include "ui/Layout.h"
#include "ui/Notices.h"

constexpr const char* isFirstVisit = "ISFIRSTINFIND";

FindLayer::FindLayer(Weak<ProtocolFindLayer> delegate) {
  showNotices(this);
  const auto* logic = FindLogic::getInstance();
  const auto makeIcon = [logic](int position) {
    return makePicture(dailyGames[logic->getDailyIdByIdx(position)].icon);
  };
  // The delegate is held weakly and may be gone by the time a title is tapped.
  const auto tell = [delegate](int position) {
    if (delegate) delegate->titleClikCallback(position);
  };
  titleList = place(this, make<FindTitleList>("SH_UI_24.png", logic->getDailyCount(), makeIcon, tell), {240, 690});
  titleList->scrollTo(logic->getTabIndex());

  for (int game = 0; game < dailyCount; ++game)
    if (!dailyGames[game].waitsForState) addPanel(game);
  resetDataAndFresh();

  // The default of true covers a player for whom nothing is stored yet.
  if (!settings::getBool(isFirstVisit, true)) return;
  playStudyCartoon();
  settings::setBool(isFirstVisit, false);
  settings::flush();
}

void FindLayer::addPanel(int game) {
  // The order of -1 puts it behind the titles. It starts hidden, and resetDataAndFresh decides
  // whether it is seen.
  panels[game] = place(this, dailyGames[game].makePanel(), {0, 114}, -1);
  panels[game]->setVisible(false);
}

void FindLayer::resetDataAndFresh() {
  const auto* logic = FindLogic::getInstance();
  titleList->select(logic->getTabIndex());
  for (int game = 0; game < dailyCount; ++game) {
    // Its state has not come yet, so there is nothing to show or hide.
    if (!panels[game]) continue;
    const bool isChosen = game == logic->getDailyCurId();
    panels[game]->setVisible(isChosen);
    if (isChosen) panels[game]->resetDataAndFresh();
  }
}

void FindLayer::initSubLayer(DailyId game) {
  if (!panels[game]) addPanel(game);
  // For a game that is not chosen the panel is only made; it takes in its data when its title is
  // chosen.
  if (game == FindLogic::getInstance()->getDailyCurId()) resetDataAndFresh();
}

// Nothing can be touched until the finger has swiped to both sides.
void FindLayer::playStudyCartoon() {
  Layer* blocker = place(this, CommonTouchLayer::create(), {0, 0}, 100);
  blocker->setTouchPriority(-999);
  constexpr Vec2 onTitles{240, 700};
  const auto swipe = [&](float direction) {
    // The inner function runs long after this method has returned, so it copies the direction
    // instead of referring to it. The hand goes 150 to one side, to x 90 or 390, and back.
    return act::sequence(act::delay(1), act::call({this, [this, direction] { titleList->push(10 * direction); }}),
                         act::moveTo(0.5f, onTitles + Vec2{150 * direction, 0}), act::moveTo(0.5f, onTitles));
  };
  // Lasts 1 + 0.5 + 2 + 2 + 1 = 6.5 seconds. Removing the blocker at the end takes the hand, its
  // child, with it and gives touch back to the player.
  place(blocker, makePicture("MainLayer/Z_UI_jian_02.png"), {240, 400}, {0, 1})
      ->run(act::sequence(act::delay(1), act::moveTo(0.5f, onTitles), swipe(-1), swipe(1), act::delay(1),
                          act::call({blocker, [blocker] { blocker->removeFromParent(); }})));
}
