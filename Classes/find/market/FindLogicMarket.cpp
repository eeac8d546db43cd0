// The black market's books. The server only says yes to a purchase; what it takes and gives is worked out here.
#include "app/Split.h"
#include "data/Numbers.h"
#include "data/Player.h"
#include "data/tables/ConfigTable.h"
#include "engine/Log.h"
#include "find/FindLogic.h"
#include "protos/pattern.pb.h"
#include "shop/ShopLogic.h"

namespace {

// Ties each reward type that is plain money to its getter and its adder in Player. getOwnedCount,
// isCanBuy and add go through this table, so a type added here is shown, checked and booked alike.
constexpr struct Purse {
  int type;
  int (Player::*get)() const;
  void (Player::*add)(int);
} purses[] = {{rewardSilver, &Player::getCoinCount, &Player::addCoin},
              {rewardGold, &Player::getGoldCount, &Player::addGold},
              {rewardSalary, &Player::getSalaryValue, &Player::addSalary},
              {rewardRefine, &Player::getRefineCount, &Player::addRefine},
              {rewardKnowledge, &Player::getKnowledgeCount, &Player::addKnowledge}};

const Purse* purseOf(int type) {
  const auto* purse = std::ranges::find(purses, type, &Purse::type);
  return purse == std::end(purses) ? nullptr : purse;
}

// "type-id-count-level-star"; its end may be missing.
BLACKMARKET_STRUCT parsePrice(const std::string& text) {
  BLACKMARKET_STRUCT thing;
  // The order is that of the text: "3-501-2" sets type 3, id 501 and count 2 and leaves level and
  // star as they were. Numbers after the fifth are ignored.
  int* const fields[] = {&thing.type, &thing.id, &thing.count, &thing.cardLevel, &thing.cardStar};
  const auto numbers = split(text, '-');
  for (size_t i = 0; i < std::min(numbers.size(), std::size(fields)); ++i) *fields[i] = GetContentInt(numbers[i]);
  return thing;
}

MarketRow createGoodCell(const MarketBuyLog& offer) {
  MarketRow row{.marketId = offer.marketid(),
                .good = {offer.cardtype(), offer.cardid(), offer.cardamount(), offer.cardlevel(), offer.cardstar()},
                .isInLimit = offer.isinlimit() == 1,
                .cellType = offer.celltype(),
                .minLv = offer.minlv(),
                .buyDesc = offer.changedesc()};
  for (const std::string& item : split(offer.consumeids(), '|')) row.price.push_back(parsePrice(item));
  return row;
}

// Also with nothing: then the good of a trade is a plain card again.
void give(MarketRow& row, BLACKMARKET_STRUCT& element, const PickedCard& card) {
  element.chosen = card;
  if (!row.isTrade()) return;
  row.good.cardLevel = card.level();
  row.good.cardStar = card.star();
}

void takeBack(MarketRow& row, const PickedCard& card) {
  for (BLACKMARKET_STRUCT& element : row.price)
    if (element.chosen.isSameAs(card)) give(row, element, {});
}

}  // namespace

// --- From the server

void FindLogic::initChips(const PatternResponse& reply) {
  chips.clear();
  // Should an id come twice, emplace keeps the first amount.
  for (const Chip& chip : reply.chips()) chips.emplace(chip.chipid(), chip.amount());
}

void FindLogic::initGoodsAndTitles(const ShopResponse& reply, int tab) {
  marketTitles.assign(reply.markettypelist().begin(), reply.markettypelist().end());
  initGoods(reply, tab);
}

void FindLogic::initGoods(const ShopResponse& reply, int tab) {
  MarketTabIndex = tab;
  // The chosen cards go with the old rows, and pointers from getGoodsRow or findGood no longer
  // hold.
  goodsRows.clear();
  for (const MarketBuyLog& offer : reply.mbloglist()) {
    MarketRow row = createGoodCell(offer);
    // An offer with too many prices for a row, or with a negative count, is left out and logged.
    // `row` is moved just in the first branch, so the log can still read it.
    if (row.price.size() <= MarketRow::mostPrices && row.good.count >= 0)
      goodsRows.push_back(std::move(row));
    else
      engine::log("offer %d of the black market cannot be shown", row.marketId);
  }
}

// --- Questions

const MarketTabInfo* FindLogic::getMarketTab() const {
  return MarketTabIndex >= 0 && MarketTabIndex < std::ssize(marketTitles) ? &marketTitles[MarketTabIndex] : nullptr;
}

const MarketRow* FindLogic::getGoodsRow(int index) const {
  return index >= 0 && index < std::ssize(goodsRows) ? &goodsRows[index] : nullptr;
}

MarketRow* FindLogic::findGood(int marketId) {
  const auto row = std::ranges::find(goodsRows, marketId, &MarketRow::marketId);
  return row == goodsRows.end() ? nullptr : &*row;
}

// GoodList shows this many rows from the top while folded, so it counts on the current issue
// standing first in the list.
int FindLogic::getCurIssueNum() const {
  return static_cast<int>(std::ranges::count(goodsRows, int{MarketRow::currentIssue}, &MarketRow::cellType));
}

// Cards, boxes and unknown types give 0; whether a card can be paid depends on the choice, not on
// this number.
int FindLogic::getOwnedCount(const BLACKMARKET_STRUCT& thing) const {
  if (thing.type == rewardProp) return ShopLogic::getInstance()->getBagItemCountById(thing.id);
  if (thing.type == rewardChip) return chips.contains(thing.id) ? chips.at(thing.id) : 0;
  const Purse* purse = purseOf(thing.type);
  return purse ? (Player::getInstance()->*purse->get)() : 0;
}

bool FindLogic::isCanBuy(const MarketRow& row) const {
  // Counted things need enough in stock, the rest a chosen card. A row without a price passes.
  return std::ranges::all_of(row.price, [this](const BLACKMARKET_STRUCT& thing) {
    const bool isCounted = thing.type == rewardProp || thing.type == rewardChip || purseOf(thing.type);
    return isCounted ? getOwnedCount(thing) >= thing.count : static_cast<bool>(thing.chosen);
  });
}

// --- Buying

void FindLogic::chooseCard(int marketId, int element, const PickedCard& card) {
  MarketRow* row = findGood(marketId);
  if (!row || element < 0 || element >= std::ssize(row->price)) return;
  // Has to come before give, or it would find the card just given and take it away again. Other
  // rows may hold the same card until a purchase uses it up.
  takeBack(*row, card);  // it can be given only once
  give(*row, row->price[element], card);
}

void FindLogic::marketBuySuccess(const MarketRow& bought, const ShopResponse& reply) {
  for (const BLACKMARKET_STRUCT& paid : bought.price) {
    add(paid, -paid.count);
    // Changes the list's rows while `bought` stays as it was: it has to be a copy, or taking the
    // card back would alter the price being read.
    for (MarketRow& row : goodsRows) takeBack(row, paid.chosen);
  }
  add(bought.good, bought.good.count);
  if (MarketRow* row = findGood(bought.marketId)) row->isInLimit = reply.isinlimit() == 1;
}

// What a box holds comes with the reply.
void FindLogic::add(const BLACKMARKET_STRUCT& thing, int count) {
  // A box or an unknown type matches no branch and changes nothing. Chips are added in 64 bits and
  // kept at 0 or above: 2 owned and 5 spent leave 0.
  if (thing.isCard())
    Player::getInstance()->addCardCount(count);
  else if (thing.type == rewardProp)
    ShopLogic::getInstance()->addToBag(thing.id, count);
  else if (thing.type == rewardChip)
    chips[thing.id] = std::max(0, clampToInt(int64_t{getOwnedCount(thing)} + count));
  else if (const Purse* purse = purseOf(thing.type))
    (Player::getInstance()->*purse->add)(count);
}
