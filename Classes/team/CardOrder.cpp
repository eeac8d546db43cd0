/*
 * Builds the default filter and sorting of one list of cards and lays the player's stored choice
 * over it. The list's three numbers form the settings keys, so each list keeps its own choice.
 * load() starts from the defaults and passes them as the fallback of each setting; store() writes
 * under the same keys.
 */
#include "team/CardOrder.h"

#include "app/Split.h"
#include "data/Records.h"
#include "data/tables/ConfigTable.h"
#include "engine/Settings.h"

using namespace engine;

namespace {

constexpr int severalAtOnce = 2;  // select type

std::vector<int> parse(const std::string& text) {
  std::vector<int> ids;
  for (const std::string& piece : split(text, '|')) ids.push_back(GetContentInt(piece));
  return ids;
}

}  // namespace

CardOrder::CardOrder(int cardSelectType, int cardEntry, int cardClass)
    : cardSelectType(cardSelectType),
      cardEntry(cardEntry),
      cardClass(cardClass),
      order(cardSelectType == severalAtOnce ? 2 : 1) {
  if (mixesClasses())
    classes = {2, 3, 4};
  else
    classes = {cardClass};
  // Retiring starts from the lowest grades and leaves out 1 to 3 by default.
  if (cardEntry == PickerEntry::retiring)
    stars = {4, 5, 6, 7, 8, 9, 10};
  else
    stars = {10, 9, 8, 7, 6, 5, 4, 3, 2, 1};
}

CardOrder CardOrder::load(int cardSelectType, int cardEntry, int cardClass) {
  CardOrder kept(cardSelectType, cardEntry, cardClass);
  // A list of a single class keeps the class it was asked for, whatever the settings hold.
  if (kept.mixesClasses()) kept.classes = parse(settings::getText(kept.key("class"), join(kept.classes)));
  kept.stars = parse(settings::getText(kept.key("star"), join(kept.stars)));
  const int order = settings::getInt(kept.key("order"), kept.order);
  // A stored number outside 0..7 is ignored and the default stays.
  if (order >= 0 && order < orders) kept.order = order;
  return kept;
}

void CardOrder::store() const {
  if (canChooseClasses()) settings::setText(key("class"), join(classes));
  settings::setText(key("star"), join(stars));
  settings::setInt(key("order"), order);
}

// The collection mixes the three classes too, but offers no choice of them, so store() writes no
// classes for it.
bool CardOrder::mixesClasses() const {
  const bool isCollection = cardSelectType == 0 && cardEntry == PickerEntry::collection;
  return canChooseClasses() || (isCollection && cardClass >= 2 && cardClass <= 4);
}

std::string CardOrder::join(const std::vector<int>& ids) {
  std::string text;
  for (const int id : ids) text += (text.empty() ? "" : "|") + std::to_string(id);
  return text;
}

std::string CardOrder::key(const char* what) const {
  // Select type 2, entry 1 and class 3 give "order_2_1_3_star" for the stars.
  return "order_" + std::to_string(cardSelectType) + "_" + std::to_string(cardEntry) + "_" + std::to_string(cardClass) +
         "_" + what;
}
