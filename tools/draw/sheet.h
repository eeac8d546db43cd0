// Sprite sheets: frames side by side in one picture, and the property list that names them.
#pragma once

#include <memory>

#include "recipe.h"

struct Placed {
  Recipe recipe;
  std::shared_ptr<Canvas> ink;  // the picture without its empty margins
  int left = 0, top = 0;        // of the ink in the picture
  int x = 0, y = 0;             // of the ink in the sheet
};
struct SheetPlan {
  int width = 0, height = 0;
  std::vector<Placed> frames;
};
SheetPlan planSheet(const std::vector<Recipe>& recipes);  // draws them; throws when they exceed 2048 × 2048
void drawSheet(const SheetPlan& plan, const std::string& path);
std::string sheetList(const SheetPlan& plan, const std::string& pictureName);  // XML
