/*
 * Loads the campaign's tables, files the copies by type and sorts them for the day; a count whose
 * row is missing is 0.
 */
#include "task/ReadTaskConfig.h"

#include <algorithm>

#include "app/GlobalTime.h"

void ReadTaskConfig::createTaskConfig() {
  cities.load();
  cases.load();
  lines.load();
  if (!copies.load()) return;
  // The lists hold pointers to rows that `copies` owns.
  for (CopyConfig& copy : copies)
    if (copy.getType() >= 1 && copy.getType() < static_cast<int>(copiesByType.size()))
      copiesByType[copy.getType()].push_back(&copy);
}

int ReadTaskConfig::getTaskItemCount(int city) const {
  const TaskConfig* row = getTaskConfigByNo(city);
  return row ? row->getItemNumb() : 0;
}

int ReadTaskConfig::getPlotItemCount(int city, int no) const {
  const TaskItemConfig* row = getTaskItemConfigByNo(city, no);
  return row ? row->getPlotNumb() : 0;
}

const ReadTaskConfig::CopyList& ReadTaskConfig::copiesOf(int type) const {
  return copiesByType[type >= 0 && type < static_cast<int>(copiesByType.size()) ? type : 0];
}

// Positions within a type change here, so an index taken before may name another copy afterwards.
void ReadTaskConfig::sortCopyList() {
  const int today = GlobalTime::getInstance()->serverDate().tm_wday;
  const auto order = [today](const CopyConfig* copy) {
    // False sorts before true, so the negation puts open copies first.
    return std::pair(!copy->isOpenOn(today), copy->getNeedLevel());
  };
  for (CopyList& list : copiesByType) std::ranges::stable_sort(list, {}, order);
}
