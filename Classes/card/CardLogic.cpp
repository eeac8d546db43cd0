#include "card/CardLogic.h"

#include <algorithm>

#include "app/Split.h"
#include "data/Numbers.h"
#include "data/Player.h"
#include "data/ReadCardConfig.h"
#include "data/ReadShopConfig.h"
#include "data/ReadStrenglenConfig.h"
#include "shop/ShopLogic.h"

static int levelCap(int star, int stage = 0) {
  return ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(star, stage);
}

// What the chosen cards are worth by a column of the table of levels. Cards without a row count nothing.
static int worthOf(const CardLogic::Chosen& cards, const int& (StrengthenConfig::*value)() const) {
  int64_t sum = 0;
  for (const auto& [cardId, key] : cards)
    if (const StrengthenConfig* row = ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(key))
      sum += (row->*value)();
  return clampToInt(sum);
}

// --- The collection and the compendium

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

int CardLogic::getNeedExp() const {
  if (!CurGeneral || CurGeneral->cardlevel() >= levelCap(CurGeneral->curstar(), CurGeneral->curclass())) return 0;
  const auto* next = ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(
      configKey(CurGeneral->cardlevel() + 1, CurGeneral->curstar()));
  return next ? next->getUpExp() - CurGeneral->cardexp() : 0;
}

void CardLogic::changeConsumeCardInfo(const Chosen& cards) {
  ConsumeCardNum = static_cast<int>(cards.size());
  ConsumeExp = worthOf(cards, &StrengthenConfig::getDieExp);
  ConsumeCoin = CurGeneral ? clampToInt(int64_t{ConsumeExp} * 2 * (CurGeneral->curstar() + 1)) : 0;
}

void CardLogic::strengthenLevelUp(int level, int exp) {
  const auto apply = [=](CardGeneral& general) {
    general.set_cardlevel(level);
    general.set_cardexp(exp);
  };
  if (CurGeneral) apply(*CurGeneral);
  if (CardGeneral* listed = generals.current()) apply(*listed);
}

void CardLogic::strengthenSuccess(int level, int exp) {
  Player* player = Player::getInstance();
  player->addCoin(-ConsumeCoin);
  player->addCardCount(-ConsumeCardNum);
  strengthenLevelUp(level, exp);
  ConsumeCardIds.clear();
  ConsumeCardNum = ConsumeExp = ConsumeCoin = 0;
}

void CardLogic::genExpCardList() {
  expCardList.clear();
  for (const ItemConfig* prop : ReadShopConfig::getInstance()->GeneralExpProps)
    expCardList.insert(expCardList.end(), std::max(0, ShopLogic::getInstance()->getBagItemCountById(prop->getId())),
                       prop);
}

bool CardLogic::isCurExpCardSelected(int place) const {
  return std::ranges::find(selectedExpCards, place) != selectedExpCards.end();
}

void CardLogic::expCardsStrengthenSuccess(int level, int exp) {
  for (const std::string& entry : split(ExtSelectedCardIds, '|'))
    if (const auto pair = split(entry, '-'); pair.size() == 2 && GetContentInt(pair[0]) != 0)
      ShopLogic::getInstance()->addToBag(GetContentInt(pair[0]), -GetContentInt(pair[1]));
  strengthenLevelUp(level, exp);
  ExtSelectedCardIds.clear();
  selectedExpCards.clear();
  ConsumeExp = 0;
}

// --- Selling

void CardLogic::changeBatchSellCardInfo(const Chosen& cards, int valueKind) {
  BatchSellCardNum = static_cast<int>(cards.size());
  BatchSellValue = worthOf(cards, valueKind == silver     ? &StrengthenConfig::getCardPrice
                                  : valueKind == refining ? &StrengthenConfig::getSellRefine
                                                          : &StrengthenConfig::getSellKnowledge);
}

// --- Exchange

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
  for (int cap = levelCap(star); cap != 0 && level >= cap; cap = levelCap(star)) ++star;
  EquipmentDstPreview = EquipmentDst;
  EquipmentDstPreview->set_curstar(std::min(star, EquipmentSrc->curstar()));
  EquipmentDstPreview->set_cardlevel(level);
}
