#include "strengthen/Strengthen.h"

#include <algorithm>

#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "strengthen/Materials.h"

static constexpr int mostStars = 10;

void Strengthen::changeCurGeneral(const CardGeneral& general) {
  curGeneral = CardGeneral(general);
  isForStar = general.curclass() >= ReadStrenglenConfig::getInstance()->getCardMaxStageByStar(general.curstar());
  slots.clear();
  items.clear();
  replaced = {};
  const GeneralClassConfig* row =
      ReadCardConfig::getInstance()->getGeneralClassConfigByKey(configKey(general.curstar(), general.curclass()));
  if (!row) return;
  // "star-stage-…-level|…"
  for (const GIFTS_ITEM& slot : materialsIn(isForStar ? row->getStarConsumeCard() : row->getSameNameCard()))
    slots.push_back({slot.type, slot.id, slot.level, {}});
  items = materialsIn(isForStar ? row->getStarConsumeItem() : row->getStageConsumeItem());
  const std::vector<GIFTS_ITEM> savings = materialsIn(row->getSameCardReplace());
  if (!isForStar && !savings.empty()) replaced = savings[0];
}

CardGeneral Strengthen::nextGeneral() const {
  CardGeneral next = curGeneral;
  next.set_curstar(std::min(mostStars, curGeneral.curstar() + isForStar));
  next.set_curclass(isForStar ? 0 : curGeneral.curclass() + 1);
  return next;
}

void Strengthen::changeCurConsumeGeneral(int slot, const CardGeneral& general) {
  if (slot >= 0 && slot < std::ssize(slots)) slots[slot].general = general;
  if (delegate) delegate->resetDataAndFresh();
}

std::vector<GIFTS_ITEM> Strengthen::calculateRemainItem() const {
  const auto filled = std::ranges::count_if(slots, [](const Slot& slot) { return slot.general.has_value(); });
  std::vector<GIFTS_ITEM> needed = items;
  for (GIFTS_ITEM& item : needed)
    if (item.type == replaced.type && item.id == replaced.id)
      item.count = std::max(0, item.count - replaced.count * static_cast<int>(filled * items.size()));
  return needed;
}

const char* Strengthen::canNotStrengthenReason() const {
  const int star = curGeneral.curstar();
  if (star <= 2) return "只有三星以上的满级将领能进阶。";
  if (star >= mostStars) return "已升到最高星级。";
  if (curGeneral.cardlevel() <
      ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(star, curGeneral.curclass()))
    return "满级将领才能进阶。";
  for (const GIFTS_ITEM& item : calculateRemainItem())
    if (ownedOf(item) < item.count) return item.type == rewardProp ? "道具不足。" : "进阶材料不足。";
  const bool isFilled = std::ranges::all_of(slots, [](const Slot& slot) { return slot.general.has_value(); });
  return isForStar && !isFilled ? "未选择升星消耗的武将卡。" : nullptr;
}

void Strengthen::strengthenSuccess(int level, int exp) {
  for (const GIFTS_ITEM& item : calculateRemainItem()) spend(item);
  for (Slot& slot : slots) {
    if (slot.general) Player::getInstance()->addCardCount(-1);
    slot.general.reset();
  }
  curGeneral = nextGeneral();
  curGeneral.set_cardlevel(level);
  curGeneral.set_cardexp(exp);
}
