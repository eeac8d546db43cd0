/*
 * Lays out the market screen once and then refreshes its parts from FindLogic. The constructor
 * reads the titles and the rows at once, so the reply has to be in FindLogic before the layer is
 * made. On a change of tab the controller fills FindLogic first, then calls refreshTabInfo for the
 * introduction and the countdown, and RefreshGoodList for the rows. The number of tabs is fixed in
 * the constructor, and taps on them go out through the delegate.
 */
#include "find/market/BlackMarketLayer.h"

#include "app/GlobalTime.h"
#include "app/TextTools.h"
#include "find/FindLogic.h"
#include "find/FindTitleList.h"
#include "find/market/GoodList.h"
#include "ui/CCLabelSTF.h"
#include "ui/CurrencyBars.h"
#include "ui/Layout.h"
#include "ui/Notices.h"

namespace {

constexpr Picture pictures[] = {{"Team/ZR_BG_02.png", {240, 800}, {0.5f, 1}},
                                {"Team/ZR_BG_03.png", {240, 704}, {0.5f, 0}},
                                {"find/HS_ui_logo_01.png", {240, 728}, {0.5f, 0}},
                                {"rank/PMN_UI_ban_01.png", {0, -50}, {0, 0}}};

Node* makeTab(int index) {
  Sprite* tab = makePicture("find/HS_ui_icon_01.png");
  const std::string& title = FindLogic::getInstance()->getMarketTitles()[index].title();
  Label* name = makeText(beginningOf(oneLine(title), 30), 16, white, bold);
  fitWidth(place(tab, name, {tab->getContentSize().width / 2, 10}, {0.5f, 0}), 64);
  return tab;
}

std::string timeLeftText(int64_t end) {
  const int64_t now = GlobalTime::getInstance()->getNowTime();
  // Past the end this stays at 0. A negative clock counts as 0, so the subtraction can't overflow.
  // 93784 seconds read as 1 day, 2 hours, 3 minutes and 4 seconds.
  const long long left = end > now ? end - std::max<int64_t>(now, 0) : 0;
  char text[128];
  std::snprintf(text, sizeof text, "黑市活动结束时间：%lld天%2lld时%2lld分%2lld秒", left / 86400, left / 3600 % 24,
                left / 60 % 60, left % 60);
  return text;
}

}  // namespace

BlackMarketLayer::BlackMarketLayer(Weak<ProtocolBlackMarketLayer> delegate) {
  showNotices(this);
  place(this, NetSprite::create("BG_01.png"), {0, 0}, {0, 0});
  placeAll(this, pictures);
  place(this, CoinGoldInfoBar::create(), {240, 686}, {0.5f, 0});

  const auto* logic = FindLogic::getInstance();
  const auto tell = [delegate](int tab) {
    if (delegate) delegate->MarketTitleClikCallback(tab);
  };
  const int tabs = static_cast<int>(logic->getMarketTitles().size());
  titleList = place(this, make<FindTitleList>("find/HS_ui_jian_01.png", tabs, makeTab, tell), {240, 625});
  goodList = place(this, make<GoodList>(delegate), {24, 85});

  Sprite* plate = place(this, makePicture("find/HS_ui_nban_02a.png"), {240, 486}, {0.5f, 0});
  countdown = placeInMiddle(plate, makeText("", 16, white, bold));
  schedule(
      "countdown", [this](float) { showTimeLeft(); }, 1);
  refreshTabInfo();
}

void BlackMarketLayer::refreshTabInfo() {
  const auto* logic = FindLogic::getInstance();
  titleList->select(logic->getMarketTabIndex());
  // Null at the first call, from the constructor; later the old label has to go, or the texts
  // would overlap.
  if (introduction) introduction->removeFromParent();
  const MarketTabInfo* tab = logic->getMarketTab();
  // No tab is found when the index lies outside the titles; then text and countdown stay empty.
  const std::string text = tab ? beginningOf(tab->introduce(), 300) : "";
  introduction = place(this, CCLabelSTF::labelWithString(text, {364, 4}, {0, 0}, bold, 16), {240, 544}, {0.5f, 0.5f});
  showTimeLeft();
}

void BlackMarketLayer::showTimeLeft() {
  const MarketTabInfo* tab = FindLogic::getInstance()->getMarketTab();
  countdown->setString(tab ? timeLeftText(tab->curendtime()) : "");
}

void BlackMarketLayer::RefreshGoodList(bool keepPosition) { goodList->RefreshGoodList(keepPosition); }
