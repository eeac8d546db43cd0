/*
 * Works out what one promotion costs, whether the general may take it and what he becomes.
 * changeCurGeneral has to come first: it decides between star and stage and reads the slots, the
 * items and the saving from his row of the class table. Filling slots then changes the price that
 * calculateRemainItem gives, and both the check before the step and the spending after it use that
 * price. After strengthenSuccess the price and the kind of step are still the old ones until
 * changeCurGeneral is called again.
 */
#include "strengthen/Strengthen.h"

#include <algorithm>
#include <functional>

#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "strengthen/Materials.h"

static constexpr int mostStars = 10;
static constexpr size_t fields = 4;  // of an entry of the class table

void Strengthen::changeCurGeneral(const CardGeneral& general) {
  curGeneral = CardGeneral(general);
  isForStar = general.curclass() >= ReadStrenglenConfig::getInstance()->getCardMaxStageByStar(general.curstar());
  // Emptied before the row is looked up, so a general without a row has nothing to consume, not
  // the slots of the one before him.
  slots.clear();
  items.clear();
  replaced = {};
  const GeneralClassConfig* row =
      ReadCardConfig::getInstance()->getGeneralClassConfigByKey(configKey(general.curstar(), general.curclass()));
  if (!row) return;
  // "star-stage-…-level|…"
  for (const auto& [star, stage, unused, level, none] :
       materialsIn(isForStar ? row->getStarConsumeCard() : row->getSameNameCard(), fields))
    if (star > 0 || !isForStar) slots.push_back({star, stage, level, {}});
  items = materialsIn(isForStar ? row->getStarConsumeItem() : row->getStageConsumeItem(), fields);
  const std::vector<GIFTS_ITEM> savings = materialsIn(row->getSameCardReplace(), fields);
  // Only a stage can be paid with namesakes in place of props; for a star the generals come on top
  // of the items.
  if (!isForStar && !savings.empty()) replaced = savings[0];
}

CardGeneral Strengthen::nextGeneral() const {
  CardGeneral next = curGeneral;
  // The flag adds 1 for a star and 0 for a stage. A general of star 4, stage 2, becomes star 4,
  // stage 3, or, when his stages are done, star 5, stage 0.
  next.set_curstar(std::min(mostStars, curGeneral.curstar() + isForStar));
  next.set_curclass(isForStar ? 0 : curGeneral.curclass() + 1);
  return next;
}

void Strengthen::changeCurConsumeGeneral(int slot, const CardGeneral& general) {
  // The slot to be filled is checked too, so choosing the same general again changes nothing and
  // redraws nothing.
  for (const CONSUME_CARD_STRUCT& filled : slots)
    if (filled.general && filled.general->cardid() == general.cardid()) return;
  if (slot >= 0 && slot < std::ssize(slots)) slots[slot].general = general;
  if (delegate) delegate->resetDataAndFresh();
}

std::vector<GIFTS_ITEM> Strengthen::calculateRemainItem() const {
  const auto filled =
      std::ranges::count_if(slots, [](const CONSUME_CARD_STRUCT& slot) { return slot.general.has_value(); });
  std::vector<GIFTS_ITEM> needed = items;
  // Entries that isMaterial rejects go, but items.size() below still counts them.
  std::erase_if(needed, std::not_fn(isMaterial));
  // With 20 needed, a saving of 3, two entries in items and two filled slots, 3 * (2 * 2) = 12 are
  // saved and 8 remain. More namesakes than necessary give 0, not a negative price.
  for (GIFTS_ITEM& item : needed)
    if (item.type == replaced.type && item.id == replaced.id)
      item.count = std::max(0, item.count - replaced.count * static_cast<int>(filled * items.size()));
  return needed;
}

Strengthen::StrengthenType Strengthen::genStrengthenType() const {
  const int cap =
      ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(curGeneral.curstar(), curGeneral.curclass());
  return curGeneral.cardlevel() < cap ? notYet : isForStar ? byStar : byStage;
}

// The first reason that holds is returned: his star, his level, the items, and last the chosen
// generals. Empty slots stop only a star, since for a stage they merely leave the price higher.
const char* Strengthen::canNotStrengthenReason() const {
  const int star = curGeneral.curstar();
  if (star <= 2) return "只有三星以上的满级将领能进阶。";
  if (star >= mostStars) return "已升到最高星级。";
  if (genStrengthenType() == notYet) return "满级将领才能进阶。";
  for (const GIFTS_ITEM& item : calculateRemainItem())
    if (ownedOf(item) < item.count) return item.type == rewardProp ? "道具不足。" : "进阶材料不足。";
  const bool isFilled =
      std::ranges::all_of(slots, [](const CONSUME_CARD_STRUCT& slot) { return slot.general.has_value(); });
  return isForStar && !isFilled ? "未选择升星消耗的武将卡。" : nullptr;
}

void Strengthen::strengthenSuccess(int level, int exp) {
  // Must come before the slots are emptied, because the filled ones lower the price.
  for (const GIFTS_ITEM& item : calculateRemainItem()) spend(item);
  for (CONSUME_CARD_STRUCT& slot : slots) {
    if (slot.general) Player::getInstance()->addCardCount(-1);
    slot.general.reset();
  }
  curGeneral = nextGeneral();
  curGeneral.set_cardlevel(level);
  curGeneral.set_cardexp(exp);
}

// --- In words

std::vector<std::string> Strengthen::genRemindStringBefore() const {
  std::vector<std::string> lines, names;
  if (!slots.empty())
    lines.push_back(isForStar ? "消耗" + std::to_string(slots[0].needStar) + "星" + std::to_string(slots[0].needLevel) +
                                    "级武将卡"
                              : "消耗同星级同名卡或升阶符");
  for (const GIFTS_ITEM& item : items)
    if (isMaterial(item) && (item.type != replaced.type || item.id != replaced.id) && !nameOf(item).empty())
      names.push_back(nameOf(item));
  if (names.empty()) return lines;
  lines.push_back("消耗" + names[0]);
  // Three names A, B and C become "消耗A、B和C"; a single name skips the loop.
  for (size_t i = 1; i < names.size(); ++i) lines.back() += (i + 1 == names.size() ? "和" : "、") + names[i];
  return lines;
}

std::string Strengthen::getStringOfStar(int rewardType, int cardTypeId, int star) {
  const auto* cards = ReadCardConfig::getInstance();
  const auto starOf = [](const auto* row) { return row ? row->getCardStar() : 0; };
  const int base = rewardType == rewardGeneral ? starOf(cards->getGeneralConfigById(cardTypeId))
                                               : starOf(cards->getEquipmentConfigById(cardTypeId));
  // Comes before the fixed names, so a card that starts at star 6 is "普将" there, not "金将". With
  // base 3, star 4 gives "铜将"; with base 5 it gives an empty string.
  if (star == base) return "普将";
  if (star == 6) return "金将";
  return star < base ? "" : star == 5 ? "银将" : star == 4 ? "铜将" : "";
}
