// The way into explore, the hub, and what its games share.
#include "find/FindCtr.h"

#include "contest/ReadPatternConfig.h"
#include "find/FindLayer.h"
#include "find/FindLogic.h"
#include "find/ReadFindConfig.h"
#include "net/Request.h"
#include "protos/Archery.pb.h"
#include "shop/ShopInfoView.h"
#include "task/TaskResultView.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

// Both ways in need the configurations, so these are created first. The market then goes its own
// way, while the hub opens only when the list of the day's games has arrived.
void FindCtr::initFindLogic(int tab, int entryType) {
  ReadPatternConfig::getInstance()->createPatternConfig();
  ReadFindConfig::getInstance()->createFindConfig();
  if (entryType == marketEntry) return findRequest(tab);
  request(cmd::dailyGames, {}, this, [this, tab](const ArcheryResponse& reply) { dailyResponse(reply, tab); });
}

// --- The hub

void FindCtr::dailyResponse(const ArcheryResponse& reply, int tab) {
  // A list that the model refuses leaves the present screen as it is. The model must have the
  // games and the tab before the hub is made, because its constructor reads both; the request
  // comes last, so that its reply finds the hub open.
  auto* logic = FindLogic::getInstance();
  if (!logic->initDailyVector(reply)) return;
  logic->setTabIndex(tab);
  logic->setOutdated(dailyWorship, true);
  removeCurrentScreen();
  selectBottomButton(-1);
  hub = place(g_gameMidBg, make<FindLayer>(this), {0, 0});
  requestFindDataByIdx(tab);
}

// The hub shows at once what is known of the game, and is refreshed again when the reply to the
// request has come.
void FindCtr::titleClikCallback(int position) {
  FindLogic::getInstance()->setTabIndex(position);
  if (hub) hub->resetDataAndFresh();
  requestFindDataByIdx(position);
}

void FindCtr::requestFindDataByIdx(int position) {
  const int game = FindLogic::getInstance()->getDailyIdByIdx(position);
  // A negative number means that no game is at this position, and must not index the table.
  if (game < 0) return;
  if (const auto requestState = dailyGames[game].requestState) (this->*requestState)();
}

// A caller that gets true should give up its action. The game must have a request: this calls it
// without a check, so dailyRetiring, whose entry is null, may not be passed.
bool FindCtr::refreshIfNeed(DailyId game) {
  if (!FindLogic::getInstance()->isOutdated(game)) return false;
  showTipBox("正在刷新数据，请稍等");
  (this->*dailyGames[game].requestState)();
  return true;
}

void FindCtr::refreshHub(DailyId game) {
  if (hub) hub->initSubLayer(game);
}

FindPanel* FindCtr::panelOf(DailyId game) const { return hub ? hub->getPanel(game) : nullptr; }

// --- Rewards and tips

void FindCtr::reveal(const TASK_RESULT_SHOW_INFO& reward) {
  auto* view = TaskResultView::create();
  view->setDelegate(this);
  view->setInfo(reward);
  view->setAlreadyInit(true);
  view->setBlankAnimi(true);
  view->initUi();
  hideBottomBar(view);
  place(g_gameMidBg, view, {0, 0});
}

// Returns the view so that gotoCardList can hide the bottom bar for it.
Node* FindCtr::showDetails(const TASK_RESULT_SHOW_INFO& reward) {
  return place(g_gameMidBg, ShopInfoView::createForReward(reward), {0, 0});
}

void FindCtr::gotoCardList(Object*, const TASK_RESULT_SHOW_INFO& reward) { hideBottomBar(showDetails(reward)); }

void FindCtr::showTipBox(const std::string& text, Color color) {
  Label* tip = place(g_gameMidBg, makeText(text, 24, color), {240, 400});
  tip->setOutline({40, 16, 4}, 2);  // it crosses bright skies
  // Both run together, so the tip is fully visible after 0.2 seconds and arrives after 0.3. With
  // the wait of 1 and the fade of 0.2 it lasts 1.5 seconds, then removes itself.
  Action* rise = act::spawn(act::easeSineIn(act::moveTo(0.3f, {240, 610})), act::easeSineIn(act::fadeIn(0.2f)));
  tip->run(act::sequence(rise, act::delay(1), act::fadeOut(0.2f), act::removeSelf()));
}

void FindCtr::tellRefusalWithin(const std::string& why) {
  // An empty reason, which is also the default argument, is replaced by a general text.
  CommonTipBox::showCommonTipBox(why.empty() ? noReasonGiven : why);
}

void FindCtr::showTimedTip(const std::string& text, int ticks) {
  auto* box = make<CommonTipBox>();
  box->setTip(text);
  box->setOpenAnimi(true);
  box->setAutoCloseTick(ticks);
  box->initUI();
  g_gameMidBg->addChild(box);
}
