/*
 * Keeps what the card screens share and works out locally what follows from the server's answers,
 * such as merged pages, the yield and cost of chosen cards, and the look of a swap. Feeding
 * depends on the order of calls: a change of choice sets the sums or the text of props, the
 * success methods take exactly these from the player or the bag, and resetFeeding clears them
 * last. An exchange needs its source before its target, and the preview comes from both.
 */
#include "card/CardLogic.h"

#include <algorithm>

#include "app/Split.h"
#include "card/CardSale.h"
#include "data/Numbers.h"
#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "shop/ShopLogic.h"

static int levelCap(int star, int stage = 0) {
  return ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(star, stage);
}

// What the chosen cards are worth by a column of the table of levels. Cards without a row count nothing.
static int worthOf(const CardLogic::Chosen& cards, const int& (StrengthenConfig::*value)() const) {
  // Added up in 64 bits, so that a large choice can't overflow before the clamp.
  int64_t sum = 0;
  for (const auto& [cardId, key] : cards)
    if (const StrengthenConfig* row = ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(key))
      sum += (row->*value)();
  return clampToInt(sum);
}

// --- The collection and the compendium

int CardLogic::classOfTab(int tab) {
  constexpr int classes[] = {1, 2, 5};
  return classes[std::clamp(tab, 0, 2)];
}

// The second parameter is there for its type alone: it picks the list of the reply that fits the
// tab's kind of card.
static const auto& pageOf(const CardResponse& reply, CardLogic::Tab<CardGeneral>&) { return reply.generallist(); }
static const auto& pageOf(const CardResponse& reply, CardLogic::Tab<CardEquipment>&) { return reply.equipmentlist(); }

// nextPage is the one to ask for after this reply, so 2 means that the first has just come.
// Emptying the tab then also puts the choice back to the first card. With cards 5 and 8 held, a
// further page of 8 and 9 adds just 9, and 8 keeps its earlier values.
void CardLogic::receivePage(int tab, const CardResponse& reply, int nextPage) {
  constexpr int second = 2;
  withTab(tab, [&](auto& cards) {
    if (nextPage == second) cards = {};
    std::set<int> known;
    for (const auto& card : cards.cards) known.insert(card.cardid());
    for (const auto& card : pageOf(reply, cards))  // one that has changed may have moved on to this page
      if (known.insert(card.cardid()).second) cards.cards.push_back(card);
    cards.IsRquest = true;
    cards.HasMore = reply.hasmore();
    cards.Page = nextPage;
  });
}

void CardLogic::deleteAllData() {
  generals = {};
  equipments = treasures = {};
}

void CardLogic::firstInitData(const CardResponse& reply) {
  Player::getInstance()->setCardCount(reply.getcardnum());
  for (const std::string& id : split(reply.generalhandbook(), '|')) generalHandBookIds.insert(GetContentInt(id));
  for (const std::string& id : split(reply.equipmenthandbook(), '|')) equipmentHandBookIds.insert(GetContentInt(id));
}

// --- Feeding

void CardLogic::changeConsumeCardInfo(const Chosen& cards) {
  ConsumeCardNum = static_cast<int>(cards.size());
  ConsumeExp = worthOf(cards, &StrengthenConfig::getDieExp);
  // 500 experience for a general of 3 stars cost 500 * 2 * 4 = 4000. With nobody to feed the cost
  // is 0.
  ConsumeCoin = CurGeneral ? clampToInt(int64_t{ConsumeExp} * 2 * (int64_t{CurGeneral->curstar()} + 1)) : 0;
}

// CurGeneral is a copy, so the same general in the collection has to be changed as well. If his
// page hasn't been loaded, the copy alone changes.
void CardLogic::strengthenLevelUp(int level, int exp) {
  const auto apply = [=](CardGeneral& general) {
    general.set_cardlevel(level);
    general.set_cardexp(exp);
  };
  if (!CurGeneral) return;
  apply(*CurGeneral);
  if (CardGeneral* listed = generals.find(CurGeneral->cardid())) apply(*listed);
}

void CardLogic::strengthenSuccess(int level, int exp) {
  Player* player = Player::getInstance();
  player->addCoin(-ConsumeCoin);
  player->addCardCount(-ConsumeCardNum);
  strengthenLevelUp(level, exp);
  resetFeeding();
}

// CurGeneral stays, and so does expCardList, which still holds used props until genExpCardList is
// called again.
void CardLogic::resetFeeding() {
  ConsumeCardNum = ConsumeExp = ConsumeCoin = 0;
  ExtSelectedCardIds.clear();
  selectedExpCards.clear();
}

void CardLogic::genExpCardList() {
  constexpr int mostOfAKind = 200;  // each gets a cell; the rest follows when these are used up
  expCardList.clear();
  for (const ItemConfig* prop : ReadShopConfig::getInstance()->GeneralExpProps)
    expCardList.insert(expCardList.end(),
                       std::clamp(ShopLogic::getInstance()->getBagItemCountById(prop->getId()), 0, mostOfAKind), prop);
}

bool CardLogic::isCurExpCardSelected(int place) const {
  return std::ranges::find(selectedExpCards, place) != selectedExpCards.end();
}

void CardLogic::changeConsumePropInfo() {
  std::map<int, int> counts;
  int64_t exp = 0;
  // Places 0, 1 and 4 holding props 7, 7 and 9 give the text "7-2|9-1", sorted by id through the
  // map. Places outside the list are skipped.
  for (const int place : selectedExpCards) {
    if (place < 0 || place >= std::ssize(expCardList)) continue;
    ++counts[expCardList[place]->getId()];
    exp += expCardList[place]->getAffectValue();
  }
  ConsumeExp = clampToInt(exp);
  ExtSelectedCardIds.clear();
  for (const auto& [id, count] : counts)
    ExtSelectedCardIds += (ExtSelectedCardIds.empty() ? "" : "|") + std::to_string(id) + "-" + std::to_string(count);
}

void CardLogic::expCardsStrengthenSuccess(int level, int exp) {
  // From "7-2|9-1" two of prop 7 and one of prop 9 leave the bag. Entries without exactly two
  // parts are passed over.
  for (const std::string& entry : split(ExtSelectedCardIds, '|'))
    if (const auto pair = split(entry, '-'); pair.size() == 2 && GetContentInt(pair[0]) != 0)
      ShopLogic::getInstance()->addToBag(GetContentInt(pair[0]), -GetContentInt(pair[1]));
  strengthenLevelUp(level, exp);
  resetFeeding();
}

// --- Selling

void CardLogic::changeBatchSellCardInfo(const Chosen& cards, int valueKind) {
  BatchSellCardNum = static_cast<int>(cards.size());
  BatchSellValue = worthOf(cards, saleOf(valueKind).price);
}

// --- Exchange

// Targets are offered to suit the source: another source needs another target.
void CardLogic::chooseForExchange(const CardEquipment& card) {
  // The source can't become its own target, and tapping it again keeps a target that is already
  // chosen.
  const bool isTheSource = EquipmentSrc && EquipmentSrc->cardid() == card.cardid();
  if (isTheSource) return;
  if (EquipmentExchangeId == 0) {
    resetExchange();
    EquipmentSrc = card;
  } else {
    EquipmentDst = card;
  }
  genEquipmentExchangePreview();
}

// The source falls back to where its kind begins. The target takes its level, and the lowest star that reaches beyond
// that level, from its own one up, but never more than the source's.
void CardLogic::genEquipmentExchangePreview() {
  if (!EquipmentSrc || !EquipmentDst) return;
  EquipmentSrcPreview = EquipmentSrc;
  if (const auto* row = ReadCardConfig::getInstance()->getEquipmentConfigById(EquipmentSrc->cardtypeid()))
    EquipmentSrcPreview->set_curstar(row->getCardStar());
  EquipmentSrcPreview->set_cardlevel(1);

  const int level = EquipmentSrc->cardlevel();
  int star = EquipmentDst->curstar();
  // A level equal to the cap already calls for the next star. If stars 2, 3 and 4 had caps of 30,
  // 40 and 50, level 40 would lift a target of 2 stars to 4, and a source of 3 stars would then
  // hold it at 3. A cap of 0 ends the climb.
  for (int cap = levelCap(star); cap != 0 && level >= cap; cap = levelCap(star)) ++star;
  EquipmentDstPreview = EquipmentDst;
  EquipmentDstPreview->set_curstar(std::min(star, EquipmentSrc->curstar()));
  EquipmentDstPreview->set_cardlevel(level);
}

void CardLogic::resetExchange() {
  EquipmentExchangeId = 0;
  EquipmentSrc = EquipmentDst = EquipmentSrcPreview = EquipmentDstPreview = std::nullopt;
}
