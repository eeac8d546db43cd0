// The black market: its lists, the cards that the player gives, the purchase.
#include "card/CardPicker.h"
#include "data/PlayerLogic.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "find/FindCtr.h"
#include "find/FindLogic.h"
#include "find/market/BlackMarketLayer.h"
#include "net/Request.h"
#include "protos/pattern.pb.h"
#include "shop/ShopLogic.h"
#include "task/DropCtr.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {

constexpr const char* FIND_BUY_REMIND = "确定兑换吗？";
constexpr const char* FIND_BLACKMARKET_EMPTY_HEROLIST =
    "报告主公，现在没有武将可用，可能是：\\n1、没有对应的将领\\n2、已上阵将领无法兑换";
constexpr const char* FIND_BLACKMARKET_EMPTY_EQUIPLIST =
    "报告主公，现在没有装备可用，可能是：\\n1、没有对应的装备\\n2、已上阵装备无法兑换";

FindLogic* logic() { return FindLogic::getInstance(); }

// Chips and money only change a number, and a card that no table knows has no picture.
bool isWorthRevealing(const BLACKMARKET_STRUCT& good) {
  // Generals and equipment come from separate tables, so the type has to be settled before the id
  // is looked up. A box gets as far as the last line and isn't revealed.
  if (good.type == rewardGeneral) return ReadCardConfig::getInstance()->getGeneralConfigById(good.id);
  if (good.isCard()) return ReadCardConfig::getInstance()->getEquipmentConfigById(good.id);
  return good.type == rewardProp;
}

}  // namespace

// --- The lists

// The player's chips come first: prices may ask for them.
void FindCtr::findRequest(int tab) {
  request(cmd::chips, {}, this, [this, tab](const PatternResponse& chips) {
    logic()->initChips(chips);
    marketListRequest(tab, [this, tab](const ShopResponse& reply) {
      // The old screen goes only now that both replies are in, so a request that fails leaves it
      // standing. FindLogic has to be filled before the layer is made, because its constructor
      // reads it.
      removeCurrentScreen();
      selectBottomButton(-1);
      logic()->initGoodsAndTitles(reply, tab);
      market = place(g_gameMidBg, make<BlackMarketLayer>(this), {0, 0});
    });
  });
}

void FindCtr::MarketTitleClikCallback(int tab) {
  marketListRequest(tab, [this, tab](const ShopResponse& reply) {
    // The player may have left while the request was out.
    if (!market) return;
    logic()->initGoods(reply, tab);
    market->refreshTabInfo();
    market->RefreshGoodList(false);
  });
}

// Asking for the tab again rebuilds its rows, so chosen cards are dropped and the list folds up
// and returns to its start.
void FindCtr::refreshMarket() {
  request(cmd::chips, {}, this, [this](const PatternResponse& chips) {
    logic()->initChips(chips);
    MarketTitleClikCallback(logic()->getMarketTabIndex());
  });
}

void FindCtr::marketListRequest(int tab, Callback<const ShopResponse&> arrived) {
  ShopRequest message;
  // Tabs count from 0 here and from 1 in the message: tab 0 asks for type 1.
  message.set_markettypeid(tab + 1);
  request(cmd::marketGoods, message, this, arrived);
}

// --- The things of a row

void FindCtr::selectClikCallback(const MarketRow& row, int element) {
  const BLACKMARKET_STRUCT& wanted = row.price.at(element);
  const auto tellEmpty = [isGeneral = wanted.type == rewardGeneral] {
    if (isGeneral)
      CommonTipBox::showCommonTipBox(FIND_BLACKMARKET_EMPTY_HEROLIST, ButtonKind::green, Caption::ok, {0, 0});
    else
      CommonTipBox::showCommonTipBox(FIND_BLACKMARKET_EMPTY_EQUIPLIST, ButtonKind::green, Caption::ok);
  };
  // The rows may be rebuilt while the player picks, so the row's id and the place in its price are
  // kept, not a reference. chooseCard ignores an id that is no longer listed.
  const auto chosen = [this, marketId = row.marketId, element](const PickedCard& card) {
    logic()->chooseCard(marketId, element, card);
    if (market) market->RefreshGoodList(true);
  };
  pickCard({.entry = PickerEntry::blackMarket,
            .cardClass = wanted.type,
            .cardId = wanted.id,
            .screen = market.get(),
            .tellEmpty = tellEmpty,
            .chosen = {this, chosen}});
}

void FindCtr::detailClikCallback(const MarketRow& row) {
  const BLACKMARKET_STRUCT& good = row.good;
  const BoxConfig* box =
      good.type == rewardBox ? ReadShopConfig::getInstance()->getBoxItemConfigById(good.id) : nullptr;
  // A box that the table doesn't know, or that holds fewer than two awards, is shown like a single
  // thing.
  if (!box || ShopLogic::genGiftCountByStr(box->getBoxAwardList()) < 2)
    return void(
        showDetails({.id = good.id, .type = good.type, .level = good.cardLevel, .count = 1, .star = good.cardStar}));
  showRewardList(box->getBoxAwardList(), {.title = box->getName()});
}

// --- Buying

void FindCtr::buyClikCallback(const MarketRow& row) {
  // Keeps a second tap from asking twice while the question is open.
  if (tipBuyView) return;
  if (row.minLv > Player::getInstance()->getLevel()) {
    CommonTipBox::showCommonTipBox("您的等级不足" + std::to_string(row.minLv) + "级无法兑换。");
    return;
  }
  // The row is copied, so the player buys what was asked about even if the list is rebuilt
  // meanwhile.
  tipBuyView = askPlayer(FIND_BUY_REMIND, {Caption::boxOk, {this, [this, row] { marketBuyRequest(row); }}});
}

void FindCtr::marketBuyRequest(const MarketRow& row) {
  ShopRequest message;
  message.set_marketid(row.marketId);
  for (const BLACKMARKET_STRUCT& thing : row.price) {
    // Just the chosen cards are sent; the amounts of chips, props and money aren't.
    if (thing.chosen.general) *message.add_generallist() = *thing.chosen.general;
    if (thing.chosen.equipment) *message.add_equipmentlist() = *thing.chosen.equipment;
  }
  const auto bought = [this, row](const ShopResponse& reply) { marketBuyResponse(row, reply); };
  request(cmd::buyMarketGoods, message, this, bought, orAsk(cmd::marketGoods, &FindCtr::refreshMarket));
}

void FindCtr::marketBuyResponse(const MarketRow& bought, const ShopResponse& reply) {
  if (reply.errocode() != 0) return tellRefusalWithin(reply.errorstring());
  const BLACKMARKET_STRUCT& good = bought.good;
  const bool hasDrop = good.type == rewardBox && reply.has_dropboxinfo();
  // The purchase is booked before the check for the screen, so it counts even when the player has
  // left the market. The refresh then reads the new stock.
  logic()->marketBuySuccess(bought, reply);
  if (good.type == rewardBox) PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (hasDrop) ShopLogic::getInstance()->updatePlayerInfoByDropBoxInfo(reply.dropboxinfo(), true);

  if (!market) return;
  market->RefreshGoodList(true);
  if (hasDrop) {
    hideBottomBar(showDrop(reply.dropboxinfo()));
  } else if (isWorthRevealing(good)) {
    // From star 2 on the card keeps its level and star; a card of star 1 is shown at level 1 and
    // star 0.
    const bool isRaised = good.isCard() && good.cardStar >= 2;
    reveal({.id = good.id,
            .type = good.type,
            .level = isRaised ? good.cardLevel : 1,
            .count = good.isCard() ? 1 : good.count,
            .star = isRaised ? good.cardStar : 0});
  }
}
