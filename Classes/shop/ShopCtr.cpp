/*
 * Leads the player through market, payment and recruiting, and tells him what went wrong. The
 * views report taps through their delegates; conditions and money are checked here, ShopLogic
 * sends the request, and the reply comes back to a finish method that shows either what was won or
 * a message. commonBuyCheckEnough is the gate for prices and opens the charge or exchange dialog
 * itself, so callers just stop when it returns 0. Screens and dialogs that must not be stacked are
 * kept in members, which are tested or closed before another is opened.
 */
#include "shop/ShopCtr.h"

#include "bridge/JavaBridge.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadChargeConfig.h"
#include "data/tables/ReadGradeConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "guide/GuideQuests.h"
#include "net/Request.h"
#include "shop/ChargeView.h"
#include "shop/FirstChargeView.h"
#include "shop/ShopInfoView.h"
#include "shop/ShopLogic.h"
#include "shop/ShopView.h"
#include "shop/UsePropsView.h"
#include "shop/VipInfoView.h"
#include "shop/ZXView.h"
#include "task/DropCtr.h"
#include "team/HeroCardView.h"
#include "ui/BottomBar.h"
#include "ui/ui.h"

static ShopLogic* shop() { return ShopLogic::getInstance(); }

// --- The market

void ShopCtr::gotoShopView() {
  // Has to come before gotoShowShop, which asks for the purchase log only if it is marked as
  // needed.
  shop()->setNeedUpdateBuyLog(1);
  openMarket();
  gotoShowShop(saleTab);
}

void ShopCtr::gotoShopViewByIdx(int tab) {
  constexpr int tabs[] = {saleTab, normalTab, vipTab};
  shop()->setNeedUpdateBag(1);
  shop()->setNeedUpdateBuyLog(1);
  shopView.close();  // other pages may lie over it
  openMarket();
  // Index 1 leads to normalTab. Outside 0 to 2 the market is still opened, but no tab is chosen
  // and gotoShowShop requests nothing.
  if (tab >= 0 && tab < static_cast<int>(std::size(tabs))) gotoShowShop(tabs[tab]);
}

void ShopCtr::openMarket() {
  constexpr int bottomButton = 4;
  selectBottomButton(bottomButton);
  // A market that is already open is used again; the current screen is removed only when a new one
  // has to be built.
  if (!shopView) {
    removeCurrentScreen();
    shopView = place(g_gameMidBg, make<ShopView>(), {0, 0});
    shopView->setDelegate(this);
  }
}

void ShopCtr::gotoShowShop(int tab) {
  if (!shopView) return;
  // The purchase log is asked for only when no request for the list went out. The tab is shown
  // right away in both cases, without waiting for a reply.
  if (!shop()->requestShopListIfEmpty()) shop()->requestBuyLogIfNeed();
  shopView->showShopList(tab);
}

// An offer of several things shows them all, one of a single thing its details.
void ShopCtr::gotoShopInfo(const ShopItemInfo& offer) {
  const std::string& gifts = offer.baseinfo().showaward();
  if (ShopLogic::genGiftCountByStr(gifts) > 1) {
    showRewardList(gifts, {.title = offer.baseinfo().name()});
    return;
  }
  GIFTS_ITEM gift;
  ShopLogic::genGiftItemByStr(gifts, 0, &gift);
  ShopInfoView* details;
  // This is a range test, so it depends on the order of the reward kinds: any value between the
  // two bounds gets the reward's own page, and the rest get the page of a priced offer.
  if (gift.type >= rewardGeneral && gift.type <= rewardTreasure) {
    details = ShopInfoView::createForReward(
        {.id = gift.id, .type = gift.type, .level = gift.level, .count = gift.count, .star = gift.star});
  } else {
    details = ShopInfoView::create();
    details->setType(ShopInfoView::pricedOffer);
    details->setShopinfo(ShopLogic::getShopBaseInfoByCfg(offer));
    details->initUi();
  }
  place(g_gameMidBg, details, {0, 0});
}

bool ShopCtr::mayBuy(const ShopItemInfo& offer) {
  const ShopPrice price = ShopLogic::getShopPriceByCfg(offer);
  // The conditions come first and end the check when unmet, so the player sees one dialog and not
  // a second one about money on top of it.
  return !showShopLimitIfNeed(offer) && commonBuyCheckEnough(price.type, price.value) != 0;
}

void ShopCtr::gotoBuyShop(const ShopItemInfo& offer) {
  if (!mayBuy(offer) || tipBuyView) return;
  // Tab and id are copied because the dialog may be answered long after this call, when the
  // reference to the offer need not be valid any more.
  const auto buy = [this, tab = offer.baseinfo().type(), id = offer.baseinfo().id()] {
    shop()->requestBuyShop(tab, id, 1, {this, &ShopCtr::buyShopFinish});
  };
  tipBuyView = askPlayer("您确定购买此物吗？", {Caption::ok, {this, buy}}, {Caption::back}, {.darkens = false});
}

// Returns true when something is unmet, and has then already shown the dialog. All unmet
// conditions are gathered first, one to a line, so he learns of them together.
bool ShopCtr::showShopLimitIfNeed(const ShopItemInfo& offer) {
  const Player* player = Player::getInstance();
  const ShopBaseInfo& info = offer.baseinfo();
  std::string unmet;
  // With a limit of 3 and a value of 1 the condition is listed; with 3 and 3 it is met. A limit of
  // 0 is met by any value that isn't negative.
  const auto check = [&](int limit, int value, const std::string& condition) {
    if (value < limit) unmet += (unmet.empty() ? "" : "\n") + condition;
  };
  const std::string grade = ReadGradeConfig::getInstance()->getGradePinNameByGrade(info.gradelimit());
  check(info.viplimit(), player->getVipLevel(), "VIP等级≥" + std::to_string(info.viplimit()));
  check(info.lvlimit(), player->getLevel(), "玩家等级≥" + std::to_string(info.lvlimit()));
  check(info.gradelimit(), player->getWarInfo()->getGrade(), "军阶" + grade);
  check(info.armylvlimit(), player->getArmyLv(), "军团等级≥" + std::to_string(info.armylvlimit()));
  check(info.reputationlimit(), player->getReputionValue(), "声望≥" + std::to_string(info.reputationlimit()));
  if (unmet.empty()) return false;

  auto* conditions = CCLabelSTF::labelWithString(unmet, {380, 5}, {0.5f, 0}, "Arial", 20);
  conditions->setColor(yellow);
  // The ground grows with the number of conditions: text 60 high gives 96, which leaves room for
  // the heading above it and a margin of 8 below.
  Node* content = makeGround({304, std::trunc(conditions->getContentSize().height + 36)});
  place(content, makeText("购买该物品需满足以下条件", 20, white), {152, content->getContentSize().height}, {0.5f, 1});
  place(content, conditions, {152, 8}, {0.5f, 0});
  auto* box = make<CommonTipBox>();
  box->setTitle("购买条件");
  box->setMidLayer(content);
  box->setMidBtn(ButtonKind::red, Caption::ok);
  box->initUI();
  g_gameMidBg->addChild(box);
  return true;
}

void ShopCtr::buyShopFinish(const ShopResponse& reply) {
  // There are two kinds of failure: a refusal, with the server's words or a stock text when it
  // sent none, and a reached limit, which comes with error code 0. The drop may be shown only
  // after both are ruled out.
  if (reply.errocode() != 0) return tellRefusal(reply.errorstring().empty() ? noReasonGiven : reply.errorstring());
  if (reply.isinlimit() == 0) return showErrorTip(buyLimit);
  showDrop(reply.dropboxinfo(), {.title = "购买所得", .opensDetails = true});
}

// --- Prices

int ShopCtr::commonBuyCheckEnough(int coinType, int price) {
  const Player* player = Player::getInstance();
  // Callers compare the result with 0, so no coin type may have that value. An unknown type also
  // gives 0, but without a message.
  switch (coinType) {
    case coinGold:
      if (shop()->getIsGoleEnouch(price)) return coinType;
      initTipChargeView();
      return 0;
    case coinSilver:
      // Missing silver may be covered by gold: if there is enough of it, an exchange is offered,
      // else a charge. The result is 0 either way, and the purchase isn't resumed after the
      // exchange; the player has to start it again.
      if (!shop()->getIsNeedDui(price)) return coinType;
      if (shop()->getIsDuiEnouch(price)) {
        const int gold = shop()->getNeedGoldForCorn(price);
        initTipDuiView(gold, shop()->getCornByGolden(gold));
      } else {
        initTipChargeView();
      }
      return 0;
    case coinSalary:
      if (player->getSalaryValue() >= price) return coinType;
      CommonTipBox::showCommonTipBox("俸禄不足");
      return 0;
    case coinArmyPay:
      if (player->getArmyFeeValue() >= price) return coinType;
      CommonTipBox::showCommonTipBox("军饷不足");
      return 0;
  }
  return 0;
}

void ShopCtr::initTipChargeView() {
  if (tipChargeView) return;
  tipChargeView = askPlayer("您的元宝不够了", {Caption::charge, {this, &ShopCtr::gotoChargeView}}, {Caption::back});
}

void ShopCtr::initTipDuiView(int gold, int silver) {
  if (tipDuiView) return;
  // Only the amount of gold is sent; the silver serves for the text of the question.
  const auto exchange = [gold] { shop()->requestBuyCoin(gold); };
  tipDuiView =
      askPlayer("您的银币不够了，是否花费" + std::to_string(gold) + "元宝，兑换" + std::to_string(silver) + "银币？",
                {Caption::ok, {this, exchange}}, {Caption::back}, {.darkens = false});
}

// --- Payments and VIP levels

void ShopCtr::gotoChargeView() {
  if (!chargeView) chargeView = place(g_gameMidBg, make<ChargeView>(), {0, 0});
}

void ShopCtr::gotoVipView() {
  vipView.close();  // two would look alike, and the way back seem dead
  vipView = place(g_gameMidBg, make<VipInfoView>(), {0, 0});
}

void ShopCtr::gotoFirstChargeView() { place(g_gameMidBg, make<FirstChargeView>(), {0, 0}); }

// The player chooses the amount in the channel's own dialog.
void ShopCtr::gotoChargeRmb() {
  constexpr int anyFee = 0, anyGold = 0;
  const Player* player = Player::getInstance();
  const LoginSeversInfo& server = g_loginSeversInfo;
  // Player and server must be handed over before startRequestPay, which itself is given no more
  // than the player's id and the two zeros.
  tqSetRolerId(std::to_string(player->getIdentity()));
  tqSetRolerName(player->getNickname());
  tqSetRolerLevel(player->getLevel());
  tqSetServerId(server.id);
  tqSetServerName(server.name);
  tqSetServerUrl(server.ip + ":" + std::to_string(server.port));
  tqSetPayRequestUrl(server.payRequestUrl);
  tqSetPayNofifyUrl(server.payNotifyUrl);
  startRequestPay(player->getIdentity(), anyFee, anyGold);
}

void ShopCtr::payResultNotify(int result) {
  // Any result but paid is shown as payFailed, whatever its number.
  const auto show = [this, result] { showErrorTip(result == paid ? paid : payFailed); };
  g_gameMidBg->run(act::sequence(act::delay(0.3f), act::call({this, show})));
}

// --- Recruiting

void ShopCtr::gotoZxView() {
  // Unlike the market, this screen is built anew each time, even when it is already open.
  removeCurrentScreen();
  zxView = place(g_gameMidBg, make<ZXView>(), {0, 0});
  zxView->setDelegate(this);
  shop()->requestZxListIfNeed();
  shop()->requestBagListIfNeed();  // for the letters
}

namespace {

constexpr int letterKind = 3;  // can be paid with letters of recommendation

// All three members take part in the comparison, so a change in any of them keeps gotoZx from
// going on by itself after a refresh.
struct DrawCost {
  bool isFree;
  int letters;  // that he pays with
  ShopPrice price;
  bool operator==(const DrawCost&) const = default;
};

// Letters are taken only for letterKind and only if they cover the whole draw. If it needs 10 and
// the bag holds 12, the result is free with letters = 10. With 9 in the bag letters is 0, and the
// price counts unless the draw is free for another reason.
DrawCost costOf(int kind) {
  const int letters = shop()->getJxlPropos();
  const bool hasLetters = kind == letterKind && shop()->getJxlProposCountInBag() >= letters;
  const ShopPrice price = shop()->getZxNeedCorn(kind);
  return {hasLetters || shop()->getZxIsFree(kind) || price.value == 0, hasLetters ? letters : 0, price};
}

}  // namespace

void ShopCtr::gotoZx(int kind) {
  // When this returns true the tap ends here, and the callback starts gotoZx from the beginning.
  if (guide::reportsFirst(guide::recruiting, 2, {this, [this, kind] { gotoZx(kind); }})) return;
  // What is out of date is asked for first. If the draw costs something else now, he sees that and taps again.
  const DrawCost cost = costOf(kind);
  // Compares the cost from before the request with the one after it, so the player never pays a
  // price he hasn't seen. Going on means a new run of gotoZx: if both the recruiting list and the
  // bag are out of date, the first run asks for one, the second for the other, and the third
  // draws.
  const auto goOn = [this, kind, cost] {
    if (costOf(kind) == cost) gotoZx(kind);
  };
  if (shop()->requestZxListIfNeed({zxView.get(), goOn})) return;
  // The bag matters only here, because its letters decide whether this kind is free.
  if (kind == letterKind && shop()->requestBagListIfNeed({zxView.get(), goOn})) return;

  // A free draw must skip this check, or a player without money would be sent to charge although
  // he owes nothing.
  if (!cost.isFree && commonBuyCheckEnough(cost.price.type, cost.price.value) == 0) return;
  shop()->requestZx(kind, cost.letters, {this, &ShopCtr::zxFinish});
  if (kind == 0 && guide::at(guide::recruiting, 2)) guide::removeHole();
}

void ShopCtr::zxFinish() {
  // The callback carries no reply, so the result is fetched from ShopLogic. Without a drop in it
  // nothing is shown.
  const ShopResponse* drawn = shop()->getZxData();
  if (drawn && drawn->has_dropboxinfo()) hideBottomBar(showDrop(drawn->dropboxinfo(), {.turnsCard = true}));
}

void ShopCtr::gotoCardList() {
  auto* page = HeroCardView::create();
  // Without data for the general the page is never placed, and the tap has no effect.
  if (!page->initData(shop()->getZxCardGeneral())) return;
  page->setTeamFlag(HeroCardView::viewing);
  page->initUi();
  place(g_gameMidBg, page, {0, 0});
}

// --- What went wrong

// A player who has reached the day's limit of stamina can go where none is needed.
static bool showEnergyLimit(ShopCtr* owner, int itemId) {
  const ItemConfig* prop = ReadShopConfig::getInstance()->getItemConfigById(itemId);
  // False hands the case back to showErrorTip for its plain text. That happens for an unknown
  // item, for one that has nothing to do with stamina, and below when the VIP level has no
  // positive limit.
  if (!prop || (prop->getType() != "ENERGY" && prop->getType() != "BUY_ENERGY")) return false;
  auto* vip = ReadChargeConfig::getInstance();
  vip->createChargeConfig();
  const int limit = vip->getVipAddTlLimit(Player::getInstance()->getVipLevel());
  if (limit <= 0) return false;
  auto* box = make<CommonTipBox>();
  box->setTitle("使用次数超出限制");
  box->setTip("今天补充的体力已达到上限（" + std::to_string(limit) +
              "点），药丸吃多了也伤身啊，主公还是明天再继续瞌药吧。\n（提高VIP等级能提高每天能补充的体力上限。）");
  box->setTipAnchorPos({0, 0});
  box->setFirstLineTab(true);
  if (hasOpened("PATTERN"))
    box->setLeftBtn(ButtonKind::treasures, Caption::none, {owner, [] { CCDataCenter::getInstance()->goToPattern(); }});
  if (hasOpened("WAR"))
    box->setRightBtn(ButtonKind::war, Caption::none, {owner, [] { CCDataCenter::getInstance()->goToWar(); }});
  // Both other buttons depend on what the player has opened. With neither of them this is the one
  // button left to close the box.
  box->setHasExitBtn(true);
  box->initUI();
  g_gameMidBg->addChild(box);
  return true;
}

// The texts stand in the order of ErrorCode, which starts at 1: generalAtCap is 3 and takes
// texts[2]. A code added between useLimit and equipmentAtCap needs its text at the same place.
// Unknown codes are shown as numbers, such as "Shop Error code = 12".
static std::string errorText(int code) {
  constexpr const char* texts[] = {"使用次数超出限制", "购买次数超出限制", "将领已达满级", "装备已达满级"};
  if (code >= ShopCtr::useLimit && code <= ShopCtr::equipmentAtCap) return texts[code - 1];
  if ((code >= 5 && code <= 9) || code == ShopCtr::paid) return "Pay SUccess Please Wait or tel kf";
  return code == ShopCtr::payFailed ? "Pay Failed" : "Shop Error code = " + std::to_string(code);
}

void ShopCtr::showErrorTip(int code, int itemId) {
  // itemId matters only for these two codes. If showEnergyLimit has shown its own box, the plain
  // one must not follow.
  if ((code == useLimit || code == buyLimit) && showEnergyLimit(this, itemId)) return;
  CommonTipBox::showCommonTipBox(errorText(code), ButtonKind::green, Caption::boxClose);
}
