/*
 * Keeps the treasures, chips and equipment that the server last reported, and applies the effects
 * of composing locally. firstInitData must run first, as it loads the tables and builds the list;
 * setOffers adds the prices and times. A treasure goes from idle to composing in startComposing,
 * to finished in finishWhatIsDue, and back to idle in finishComposing, which hands out the result
 * and takes the chips. Chosen cards are only noted in Treasure::cards until useUpCards clears
 * them.
 */
#include "contest/treasure/PatternLogic.h"

#include <algorithm>
#include <climits>

#include "app/GlobalTime.h"
#include "contest/treasure/TreasureResult.h"
#include "data/Player.h"
#include "data/Records.h"
#include "shop/ShopLogic.h"

namespace {

constexpr int usualComposeTime = 3000;

int64_t now() { return GlobalTime::getInstance()->getNowTime(); }

int amountOf(const std::map<int, int>& amounts, int id) {
  const auto found = amounts.find(id);
  return found == amounts.end() ? 0 : found->second;
}

// Adds in 64 bits and then clamps, so an amount stays between 0 and INT_MAX: 0 changed by -1 stays
// 0.
void change(int& amount, int by) { amount = static_cast<int>(std::clamp<int64_t>(int64_t{amount} + by, 0, INT_MAX)); }

// Joins the chosen ids of one sort, generals or other cards, in order of position. Empty positions
// are left out, so 12, 0 and 40 in three general positions give 12|40.
std::string chosenCards(const Treasure& treasure, bool generals) {
  std::string ids;
  for (int position = 0; position < treasure.chipCount(); ++position) {
    const ChipConfig* chip = treasure.chipAt(position);
    if (!chip || !isCard(*chip) || (chip->getChipType() == rewardGeneral) != generals) continue;
    if (const int card = treasure.cards[position]; card > 0) ids += (ids.empty() ? "" : "|") + std::to_string(card);
  }
  return ids;
}

}  // namespace

// --- One treasure

int Treasure::chipCount() const { return std::clamp(row->getNeedChipNum(), 0, positions); }

// May be null when the table has no such chip, so callers test it.
const ChipConfig* Treasure::chipAt(int position) const {
  return ReadPatternConfig::getInstance()->getChipConfigById(row->getChipIdBuyIndex(position));
}

// Goes below zero once the time has passed; a negative completeTime counts as 0.
int64_t Treasure::secondsLeft() const { return std::max<int64_t>(completeTime, 0) - now(); }

void Treasure::choose(int cardId, int position) {
  // Clears the card from its old position first, so that it fills only one: {5, 0} with 5 chosen
  // for position 1 becomes {0, 5}. The other way round, the new choice would be wiped too.
  std::ranges::replace(cards, cardId, 0);
  cards[position] = cardId;
}

std::string Treasure::ugids() const { return chosenCards(*this, true); }
std::string Treasure::ueids() const { return chosenCards(*this, false); }

bool isCard(const ChipConfig& chip) {
  // Relies on the card kinds lying side by side in the enum.
  return chip.getChipType() >= rewardGeneral && chip.getChipType() <= rewardTreasure;
}

// --- All of them

void PatternLogic::firstInitData(const PatternResponse& reply) {
  auto* tables = ReadPatternConfig::getInstance();
  tables->createPatternConfig();
  patterns.clear();
  for (const Pattern& pattern : reply.patterns()) {
    const PatternConfig* row = tables->getPatternConfigById(pattern.patternid());
    // Skips ids that the table lacks and repeats of one already taken, so row is not null and ids
    // in the list are unique.
    if (!row || getPatternById(pattern.patternid())) continue;
    Treasure& treasure = patterns.emplace_back(Treasure{row, pattern.status(), pattern.completetime()});
    if (treasure.status == Treasure::composing && treasure.secondsLeft() <= 0) treasure.status = Treasure::finished;
  }
  chips.clear();
  // If a chip id comes twice, emplace keeps the first amount.
  for (const Chip& chip : reply.chips()) chips.emplace(chip.chipid(), chip.amount());
  equipments.clear();
  for (const EquipmentAmount& owned : reply.equipments()) equipments.emplace(owned.equipid(), owned.amount());
  if (reply.has_voidwartime()) VoidWarTime = reply.voidwartime();
}

void PatternLogic::setOffers(const PatternResponse& reply) {
  voidWarCards.assign(reply.voidwarcards().begin(), reply.voidwarcards().end());
  QuickCost = reply.fastcompose();
  ComposeNeedTime = reply.has_composeneedtime() ? reply.composeneedtime() : usualComposeTime;
}

// The pointer leads into the list and holds only until firstInitData rebuilds it.
Treasure* PatternLogic::getPatternById(int id) {
  const auto found = std::ranges::find(patterns, id, &Treasure::id);
  return found == patterns.end() ? nullptr : &*found;
}

int PatternLogic::getChipCount(const ChipConfig& chip) const {
  if (chip.getChipType() == rewardProp) return ShopLogic::getInstance()->getBagItemCountById(chip.getChipId());
  return isCard(chip) ? 0 : amountOf(chips, chip.getChipId());
}

int PatternLogic::getResultCount(const PatternConfig& treasure) const {
  const TreasureResult result = resultOf(treasure);
  if (result.kind == TreasureResult::prop) return ShopLogic::getInstance()->getBagItemCountById(result.id);
  return result.kind == TreasureResult::equipment ? amountOf(equipments, result.id) : 0;
}

bool PatternLogic::hasPart(const Treasure& treasure, int position) const {
  const ChipConfig* chip = treasure.chipAt(position);
  if (!chip) return false;
  if (chip->getChipType() == rewardProp) return true;  // never stands in the way
  // A card position is filled once a card has been chosen for it; other chips need at least one in
  // stock.
  return isCard(*chip) ? treasure.cards[position] : getChipCount(*chip) > 0;
}

bool PatternLogic::isCurPatternReady(const Treasure& treasure) const {
  for (int position = 0; position < treasure.chipCount(); ++position)
    if (!hasPart(treasure, position)) return false;
  return true;
}

void PatternLogic::addChip(int chipId) { change(chips[chipId], 1); }

void PatternLogic::startComposing(int id) {
  Treasure* treasure = getPatternById(id);
  if (!treasure) return;
  treasure->status = Treasure::composing;
  treasure->completeTime = now() + ComposeNeedTime;
  // Counted before useUpCards, which sets these positions to 0.
  const auto used = std::ranges::count_if(treasure->cards, [](int card) { return card > 0; });
  Player::getInstance()->addCardCount(-static_cast<int>(used));
  useUpCards(*treasure);
}

void PatternLogic::finishComposing(const PatternConfig& row) {
  const TreasureResult result = resultOf(row);
  if (result.kind == TreasureResult::equipment) change(equipments[result.id], 1);
  // The else belongs to this test alone, so equipment is counted above and also adds to the card
  // count here.
  if (result.kind == TreasureResult::prop)
    ShopLogic::getInstance()->addToBag(result.id, 1);
  else
    Player::getInstance()->addCardCount(1);
  // The result has been given by now, even if the treasure is no longer in the list.
  Treasure* treasure = getPatternById(row.getPatternId());
  if (!treasure) return;
  treasure->status = Treasure::idle;
  for (int position = 0; position < treasure->chipCount(); ++position)
    change(chips[row.getChipIdBuyIndex(position)], -1);
  // Needed for a treasure finished the quick way from idle, whose cards startComposing has not
  // cleared.
  useUpCards(*treasure);
}

// The same card may have been set aside for another treasure, too.
void PatternLogic::useUpCards(const Treasure& treasure) {
  // Loops over a copy, because the treasure is itself in patterns and its own cards turn to 0 on
  // the way.
  for (const auto used = treasure.cards; const int card : used)
    for (Treasure& other : patterns) std::ranges::replace(other.cards, card, 0);
}

bool PatternLogic::finishWhatIsDue() {
  bool any = false;
  for (Treasure& treasure : patterns) {
    if (treasure.status != Treasure::composing || treasure.secondsLeft() >= 0) continue;
    treasure.status = Treasure::finished;
    any = true;
  }
  return any;
}

int64_t PatternLogic::getTruceLeft() const { return secondsUntil(VoidWarTime); }
