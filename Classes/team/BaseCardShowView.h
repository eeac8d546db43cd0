// A tile of 299 × 347 for one reward of a reward string: a general, equipment, a prop, a chip, money or a box.
//
//   if (auto* tile = BaseCardShowView::createByBaseInfo("6-1001-3", 2))
//     place(cell, tile, {0, 0}, {0, 0})->setScale(0.6f);
#pragma once

#include "team/CardTile.h"

class BaseCardShowView : public CardTile {
 public:
  // Of the first reward; null when there is none, or it has no tile. `scale`, in whole numbers, is that of the picture
  // of a prop, a chip or money.
  static BaseCardShowView* createByBaseInfo(const std::string& rewards, float scale);
  BaseCardShowView();
  void setInfo(const HeroDataForView* hero);  // again: another card; null: nothing changes
  void setInfo(const WpsDataForView* equipment);

 private:
  void showThing(const struct Thing& thing, float scale);
  void showCard(Sprite* picture, Sprite* flag, const std::string& name, int star, int level);
  void addName(Node* plate, const std::string& name);
  void addStage(int stage);
  Label* addAttribute(Sprite* icon, const std::string& value, float x);
};
