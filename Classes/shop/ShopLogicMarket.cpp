// The market: offers, purchases, and silver for gold.
#include "app/GlobalTime.h"
#include "data/EventHub.h"
#include "data/PlayerLogic.h"
#include "net/Request.h"
#include "protos/Mission.pb.h"
#include "shop/ShopLogic.h"

// ---- Offers

bool ShopLogic::requestShopListIfEmpty(Then then) {
  // When offers are there already, the callback is dropped without a call; the caller has to go on
  // by himself on false. A list that came back empty is asked for again next time.
  if (!offers.empty()) return false;
  requestShopList(then);
  return true;
}

void ShopLogic::requestShopList(Then then) {
  ShopRequest message;
  message.set_shoptype(0);  // every tab
  request(cmd::shopOffers, message, this, [this, then](const ShopResponse& reply) {
    responseShopList(reply);
    then();
  });
}

// The server tells prices by reward types.
static void convertOwnPrice(ShopItemInfo* offer) {
  if (offer->buyinfo().has_pricetype())
    offer->mutable_buyinfo()->set_pricetype(convertCommonTypeToCoinType(offer->buyinfo().pricetype()));
}

void ShopLogic::responseShopList(const ShopResponse& reply) {
  // This replaces the offers that the pointers in tabs refer to. They are stale until
  // genShopVector fills the tabs anew, so nothing may read a tab in between.
  offers.assign(reply.shopinfo().begin(), reply.shopinfo().end());
  for (ShopItemInfo& offer : offers) {
    ShopBaseInfo* info = offer.mutable_baseinfo();
    // Prices are converted once, on arrival; a second pass would take a coin type for a reward
    // type. From here on the stored offers hold coin types.
    info->set_initpricetype(convertCommonTypeToCoinType(info->initpricetype()));
    info->set_salepricetype(convertCommonTypeToCoinType(info->salepricetype()));
    convertOwnPrice(&offer);
  }
  genShopVector();
}

void ShopLogic::genShopVector() {
  for (auto& tab : tabs) tab.clear();
  for (ShopItemInfo& offer : offers) {
    const ShopBaseInfo& info = offer.baseinfo();
    // A limit of 0 means no limit. With a limit of 3, an offer bought 2 times stays listed and one
    // bought 3 times is left out.
    const bool soldOut =
        info.timeslimit() != 0 && offer.has_buyinfo() && offer.buyinfo().totalbuytimes() >= info.timeslimit();
    // The range check also guards the array index, because the type comes from the server. Slot 0
    // of tabs stays empty.
    if (!soldOut && info.type() >= saleTab && info.type() <= vipTab) tabs[info.type()].push_back(&offer);
  }
  EventHub::getInstance()->pushEvent("OFFERS_CHANGE");
}

int ShopLogic::getShopCount(int tab) const {
  return tab >= saleTab && tab <= vipTab ? static_cast<int>(tabs[tab].size()) : 0;
}

// The pointer leads into offers and holds until the next list from the server replaces them.
ShopItemInfo* ShopLogic::getShopItemByIdx(int tab, int index) const {
  return index >= 0 && index < getShopCount(tab) ? tabs[tab][index] : nullptr;
}

ShopPrice ShopLogic::getShopPriceByCfg(const ShopItemInfo& offer) {
  const ShopBuyInfo& own = offer.buyinfo();  // a price for this player alone
  // The player's own price counts when it names its offer and both coin type and value are above
  // 0; otherwise the sale price applies.
  if (own.has_type() && own.has_id() && own.pricetype() > 0 && own.pricevalue() > 0)
    return {own.pricetype(), own.pricevalue()};
  return {offer.baseinfo().salepricetype(), offer.baseinfo().salepricevalue()};
}

SHOP_BASE_INFO ShopLogic::getShopBaseInfoByCfg(const ShopItemInfo& offer) {
  const ShopBaseInfo& info = offer.baseinfo();
  const ShopPrice price = getShopPriceByCfg(offer);
  return {.id = info.id(),
          .type = info.type(),
          .isHot = info.ishot(),
          .isNew = info.isnew(),
          .name = info.name(),
          .imgName = info.imgname(),
          .imgType = info.imgtype(),
          .description = info.description(),
          .showAward = info.showaward(),
          .initPriceType = info.initpricetype(),
          .initPriceValue = info.initpricevalue(),
          .priceType = price.type,
          .priceValue = price.value};
}

// ---- Purchases

void ShopLogic::requestBuyLogIfNeed() {
  if (NeedUpdateBuyLog || !GlobalTime::isSameHour(GlobalTime::getInstance()->getNowTime(), LastBuyLogTime))
    requestBuyLog(0);
}

void ShopLogic::requestBuyLog(int shopType, Then then) {
  // The time of asking is kept, not that of the answer: a log asked for just before the hour turns
  // doesn't pass for one of the new hour.
  const int64_t asked = GlobalTime::getInstance()->getNowTime();
  ShopRequest message;
  message.set_shoptype(shopType);
  request(cmd::shopPurchases, message, this, [this, asked, then](const ShopResponse& reply) {
    LastBuyLogTime = asked;
    NeedUpdateBuyLog = 0;
    updataBuyLog(reply);
    then();
  });
}

void ShopLogic::updataBuyLog(const ShopResponse& reply) {
  for (const ShopItemInfo& bought : reply.shopinfo())
    for (ShopItemInfo& offer : offers)
      if (offer.baseinfo().type() == bought.buyinfo().type() && offer.baseinfo().id() == bought.buyinfo().id()) {
        *offer.mutable_buyinfo() = bought.buyinfo();
        // The whole purchase record has just been replaced by the server's, whose price is again a
        // reward type, so it needs its own conversion.
        convertOwnPrice(&offer);
        break;
      }
  // The new counts can use up a limit, so the tabs are built again and sold-out offers leave them.
  genShopVector();
}

void ShopLogic::requestBuyShop(int tab, int id, int amount, ShopReply then) {
  ShopRequest message;
  message.set_shoptype(tab);
  message.set_marketid(id);
  message.set_amount(amount);
  const auto done = [this, then](const ShopResponse& reply) {
    const bool isAccepted = reply.errocode() == 0;
    if (isAccepted) updataBuyLog(reply);
    if (isAccepted && reply.isinlimit() != 0) {
      NeedUpdateBag = 1;
      // Items alone are booked here, because modifyPlayerInfo below takes over the player's values
      // from the same reply. Booking the currencies too would count them twice.
      updatePlayerInfoByDropBoxInfo(reply.dropboxinfo(), true);
    }
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    then(reply);
    // This comes after the callback, which therefore sees the rewards as booked locally. If
    // NeedUpdateBag was set above, the server's list follows and replaces the bag.
    if (isAccepted) requestBagListIfNeedEmpty();
  };
  request(cmd::buyShopItem, message, this, done, orAsk(cmd::shopPurchases, [this] { requestBuyLog(0); }));
}

// The silver isn't worked out here; the player's new values come with the reply.
void ShopLogic::requestBuyCoin(int gold) {
  ShopRequest message;
  message.set_amount(gold);
  request(cmd::exchangeGold, message, this,
          [](const ShopResponse& reply) { PlayerLogic::getInstance()->modifyPlayerInfo(reply); });
}
