/*
 * Opens the war screen and turns the answers of WarLogic into updates and message boxes. Requests
 * go out through initWarLogic, and the model reports back through the delegate methods. An answer
 * can arrive when the war screen is no longer open, so those that touch the screen test warView
 * first.
 */
#include "contest/war/WarCtr.h"

#include "contest/war/WarHelpView.h"
#include "contest/war/WarLogic.h"
#include "contest/war/WarView.h"
#include "data/PlayerLogic.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "guide/GuideQuests.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "team/LineupViewer.h"
#include "ui/Layout.h"

namespace {

// What pays for other opponents; without one, its price in gold does.
const ItemConfig* refreshProp() {
  const auto* table = ReadShopConfig::getInstance();
  return table->getItemConfigById(table->getWAR_REFRESH_PROP_ID());
}

int ownedOf(const ItemConfig& prop) { return ShopLogic::getInstance()->getBagItemCountById(prop.getId()); }

// Call it last, when title, text and buttons are set, because initUI builds the box from them.
CommonTipBox* show(CommonTipBox* box) {
  box->initUI();
  return place(g_gameMidBg, box, {0, 0});
}

}  // namespace

// Makes this the delegate each time before handing out the model, so the answer to a request made
// through it comes here.
WarLogic* WarCtr::initWarLogic() {
  WarLogic::getInstance()->setDelegate(this);
  return WarLogic::getInstance();
}

// --- The screen

void WarCtr::gotoWarView() {
  const int openLevel = ReadPlayerConfig::getInstance()->getOpenLevelByKey("WAR");
  if (Player::getInstance()->getLevel() < openLevel)
    return void(CommonTipBox::showCommonTipBox("王者之争众将功成，达到" + std::to_string(openLevel) + "级激情开启！"));
  initWarLogic()->setNeedUpdataRecList(true);
  // No screen is opened here. That is left to warListUpdate, so a failed request leaves the player
  // where he was.
  initWarLogic()->requestWarList(this);
}

void WarCtr::warListUpdate() {
  // An open screen is only refreshed. Otherwise the current one has to go before the war takes its
  // place.
  if (warView) {
    warView->updateView();
  } else {
    removeCurrentScreen();
    warView = place(g_gameMidBg, make<WarView>(this), {0, 0});
  }
  if (!guide::isFinished(guide::war)) guide::start(guide::war);
}

void WarCtr::initGetSalaryView(int salary) {
  auto* box = make<CommonTipBox>();
  box->setTitle("军阶奖励");
  box->setTip("您当前的军阶是【" + PlayerWarInfo::getInstance()->getPinName() + "】,获得奖励 " +
              std::to_string(salary) +
              " 俸禄。\n提高军阶，可以大幅提高每天的俸禄获得量。\n"
              "在【军团】界面，可以用 俸禄 招募到【高级稀有】的将领和装备哦！");
  box->setTipAnchorPos({0, 0});
  box->setFirstLineTab(true);
  box->setAutoTab(true);
  box->setMidBtn(ButtonKind::red, Caption::boxOk);
  // During the guide's quest the box closes by itself, so it can't hold up the lesson.
  if (guide::currentQuest() == guide::war) box->setAutoCloseTick(10);
  show(box);
}

void WarCtr::gotoHelp() {
  if (!warHelpView) warHelpView = place(g_gameMidBg, make<WarHelpView>(), {0, 0});
}

void WarCtr::errorUpdata(WarError error) {
  if (!warView) return;
  auto* box = make<CommonTipBox>();
  if (error == WarError::alreadyBeaten) {
    box->setTip("主公已经把对手打跪下，请手下留情");
    box->setMidBtn(ButtonKind::green, Caption::boxOk);
    box->setOpenAnimi(true);
    box->setAutoCloseTick(1);
  } else if (error == WarError::updating) {
    // This box has no button.
    box->setTip("正在更新信息，请稍候");
    box->setOpenAnimi(true);
  } else {
    // The remaining errors show their enum value: emptyRanking is 5, so noRefreshProp, which
    // follows it, reads as code 6, and noFight as 8.
    box->setTip("网络数据出错，请稍后重试 code = " + std::to_string(static_cast<int>(error)));
    box->setMidBtn(ButtonKind::green, Caption::goOn);
  }
  show(box);
}

// --- Records and ranking

void WarCtr::gotoWarRecList() { initWarLogic()->requestRecList(); }

void WarCtr::gotoWarRankList() { initWarLogic()->requestRankList(); }

void WarCtr::warRecListUpdate() {
  if (warView) warView->updateListView();
}

void WarCtr::gotoLookTeam(int userId, const std::string& name) {
  LineupViewer::getInstance()->gotoLookTeam(userId, name);
}

// --- Other opponents

void WarCtr::gotoRefresh() { ShopLogic::getInstance()->requestBagList({this, &WarCtr::initTipUseRefreshProps}); }

// Runs when the bag has been fetched, so the number of props in the question is current. An
// earlier question is closed first; asking twice leaves only one open.
void WarCtr::initTipUseRefreshProps() {
  if (!warView) return;
  tipRefreshView.close();
  const ItemConfig* prop = refreshProp();
  if (!prop) return errorUpdata(WarError::noRefreshProp);
  tipRefreshView = askPlayer("是否消耗1个" + prop->getName() + "(剩余" + std::to_string(ownedOf(*prop)) + "个)或" +
                                 std::to_string(prop->getCoinValue()) + "元宝刷新对手",
                             {Caption::propUse, {this, &WarCtr::payForRefresh}});
}

// Looks at the bag again when the player agrees. A prop is used if he has one, and gold is not
// touched; with none left, the prop's own coin value is the price, and the request goes out only
// if the shop's check finds enough gold.
void WarCtr::payForRefresh() {
  const ItemConfig* prop = refreshProp();
  if (!prop) return;
  if (ownedOf(*prop) > 0) return initWarLogic()->requestRefreshWarList({.propId = prop->getId()});
  if (ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, prop->getCoinValue()) > 0)
    initWarLogic()->requestRefreshWarList({.gold = prop->getCoinValue()});
}

// The new opponents are shown at once, while the player's standing is asked for separately and
// reaches the box later through warInfoUpdate.
void WarCtr::warListRefresh() {
  if (warView) warView->updateView();
  needRefreshWarInfo();
}

// --- The player's standing

void WarCtr::needRefreshWarInfo() { PlayerLogic::getInstance()->requesetWarInfo({this, &WarCtr::warInfoUpdate}); }

void WarCtr::warInfoUpdate() {
  // The flag falls only when the answer is here. Until then gotoDoWar keeps turning fights away
  // with the updating notice.
  initWarLogic()->setNeedUpdataWarInfo(false);
  if (warView) warView->updateBox();
}
