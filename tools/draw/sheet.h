// Sprite sheets: frames side by side in one picture, and the property list that names them.
#pragma once

#include "recipe.h"

struct Placed {
  Recipe recipe;
  int x = 0, y = 0;
};
struct SheetPlan {
  int width = 0, height = 0;
  std::vector<Placed> frames;
};
SheetPlan planSheet(const std::vector<Recipe>& recipes);  // throws when they don't fit into 2048 × 2048
void drawSheet(const SheetPlan& plan, const std::string& path);
std::string sheetList(const SheetPlan& plan, const std::string& pictureName);  // XML
