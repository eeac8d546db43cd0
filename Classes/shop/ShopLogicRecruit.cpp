// Recruiting: four kinds of draws, each with the server's offer and the player's state.
#include "app/GlobalTime.h"
#include "app/MusicManager.h"
#include "data/EventHub.h"
#include "data/PlayerLogic.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "net/Request.h"
#include "protos/Mission.pb.h"
#include "protos/User.pb.h"
#include "shop/ShopLogic.h"

// Kinds count from 0 here. The functions below index the arrays of offers and states only after
// this test, or with the fixed index 3.
static bool isKind(int kind) { return kind >= 0 && kind < 4; }

// The server numbers the kinds from 1. Higher numbers are the guild's.
static void store(const auto& records, auto& byKind) {
  // The record with id 1 goes to index 0 and the one with id 4 to index 3; id 5 is skipped, so the
  // index stays within 0 to 3. A kind that has no record in the reply keeps its earlier one.
  for (const auto& record : records)
    if (record.id() >= 1 && record.id() <= 4) byKind[record.id() - 1] = record;
}

static void recruitingHasChanged() { EventHub::getInstance()->pushEvent("RECRUITING_CHANGE"); }

template <class Reply>
void ShopLogic::setRecruiting(const Reply& reply, int64_t asked) {
  // Counts the time of asking, not of the answer. A list asked for at 9:59 that arrives at 10:00
  // is still the list of hour 9, so requestZxListIfNeed() fetches again.
  LastZxListTime = asked;
  store(reply.enlistconflist(), recruitOffers);
  store(reply.uelist(), recruitStates);
  // Comes after both lists are stored, so that observers read offers and states from the same
  // reply.
  recruitingHasChanged();
}

void ShopLogic::setZxDataFormLoadData(const LoadDataResponse& load) {
  setRecruiting(load, GlobalTime::getInstance()->getNowTime());
}

bool ShopLogic::requestZxListIfNeed(Then then) {
  // With false nothing is sent and then() is not called, so the caller has to go on by itself.
  if (GlobalTime::isSameHour(GlobalTime::getInstance()->getNowTime(), LastZxListTime)) return false;
  requestZxList(then);
  return true;
}

void ShopLogic::requestZxList(Then then) {
  const int64_t asked = GlobalTime::getInstance()->getNowTime();
  request(cmd::recruitList, {}, this, [this, asked, then](const ShopResponse& reply) {
    setRecruiting(reply, asked);
    then();
  });
}

void ShopLogic::requestZx(int kind, int letters, Then then) {
  ShopRequest message;
  message.set_type(kind + 1);
  const auto done = [this, letters, then](const ShopResponse& reply) {
    // The letters are taken off the local bag only once the draw has succeeded. With letters at 0
    // the bag isn't touched.
    if (letters > 0) addToBag(ReadShopConfig::getInstance()->getJXL_PROP_ID(), -letters);
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    // Must be set before then(), so that whatever it opens gets this draw's general from
    // getZxCardGeneral().
    ZxData = reply;
    updatePlayerInfoByDropBoxInfo(reply.dropboxinfo(), true);
    // The reply has a single state, not a list; the array around it lets store() find its place by
    // id. The other kinds stay as they are.
    if (reply.has_userenlist()) store(std::array{reply.userenlist()}, recruitStates);
    recruitingHasChanged();
    then();
    MusicManager::getInstance()->play(soundRecruit, 1);
  };
  // Fetches the states and the bag anew, but doesn't repeat the draw.
  const auto refresh = [this] {
    requestZxList();
    requestBagList();  // for the letters
  };
  request(cmd::recruit, message, this, done, orAsk(cmd::recruitList, refresh));
}

// The pointer leads into ZxData, so don't keep it beyond the next draw. Null before the first one,
// or if the reply brought no general.
const CardGeneral* ShopLogic::getZxCardGeneral() const {
  return ZxData && ZxData->has_general() ? &ZxData->general() : nullptr;
}

// ---- Free draws

ShopLogic::FreeRecruit ShopLogic::getZxFreeInfo(int kind) const {
  if (!isKind(kind)) return {};
  const UserEnlist& state = recruitStates[kind];
  const EnlistConf& offer = recruitOffers[kind];
  return {state.lastdonefreetime(), state.freetimes(), offer.freetype(), offer.freetimes(), offer.freeinterval()};
}

// Gives the level still to be reached, or 0 if there is no obstacle. If the table says 20, a
// player of level 15 gets 20 and one of level 20 gets 0.
int ShopLogic::getZxFreeLvLimit(int kind) const {
  if (!isKind(kind)) return 0;
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByKey("FREE_ZHAOXIAN_" + std::to_string(kind + 1));
  return Player::getInstance()->getLevel() < level ? level : 0;
}

bool ShopLogic::getZxIsFree(int kind) const {
  if (getZxFreeLvLimit(kind) > 0) return false;
  const FreeRecruit free = getZxFreeInfo(kind);
  const int64_t now = GlobalTime::getInstance()->getNowTime();
  // The interval is in minutes: with 10 and a last draw at 1000, the next is free from 1600 on. A
  // last time in the future counts as waited. The 64-bit factor keeps the product from overflowing
  // an int.
  const bool waited = free.lastTime > now || now - free.lastTime >= int64_t{60} * free.interval;
  // Type 2 depends on the wait alone, type 1 also on the number used so far; other types are never
  // free.
  return waited && (free.type == 2 || (free.type == 1 && free.used < free.allowed));
}

bool ShopLogic::getZxFirstMustResultIsDone(int kind) const {
  return !isKind(kind) || recruitStates[kind].donefirstmustcard() != 0;
}

// ---- Prices

ShopPrice ShopLogic::getZxNeedCorn(int kind) const {
  if (!isKind(kind)) return {};
  // Kind 3 ignores the server's offer: its price comes from the table, by the current multiple,
  // and is in gold.
  if (kind == 3) {
    const JXLConfig* draw = ReadShopConfig::getInstance()->getShopItemConfigByTimes(getJxlTimes());
    return {coinGold, draw ? draw->getGold() : 0};
  }
  const EnlistConf& offer = recruitOffers[kind];
  // Gold wins if an offer has both prices.
  if (offer.gold() > 0) return {coinGold, offer.gold()};
  if (offer.silver() > 0) return {coinSilver, offer.silver()};
  return {};
}

// A state without a ratio counts as 1, so the table is never asked for 0 times.
int ShopLogic::getJxlTimes() const { return std::max(1, recruitStates[3].enlistratio()); }

int ShopLogic::getJxlPropos() const {
  const JXLConfig* draw = ReadShopConfig::getInstance()->getShopItemConfigByTimes(getJxlTimes());
  return draw ? draw->getProps() : 1;
}

int ShopLogic::getJxlProposCountInBag() const {
  return getBagItemCountById(ReadShopConfig::getInstance()->getJXL_PROP_ID());
}
