// What the screens and dialogs of the treasures have in common.
#pragma once

#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

class ChipConfig;

// A message box that stays until a button among its contents closes it.
class TreasureBox : public CommonTipBox {
 public:
  enum Kind { fitting, small, medium, large };  // a large one stands above the bottom bar, the others in the middle
  TreasureBox(Kind kind, float height, const std::string& titlePicture = "", const std::string& title = "");
  void close() { removeFromParent(); }

  Node* const content;  // 400 wide
};

constexpr Color warningRed{255, 112, 96};  // times, legible on the dark boxes

Label* makeBoldText(const std::string& text, float size, Color color = white);
Sprite* makeChipPicture(const ChipConfig& chip);      // null without one
Sprite* makeEntryPlate();                             // on which a box shows one thing or one choice
Sprite* makeTitledPanel(const char* title, int gap);  // a screen's ground; the gap is that between its clouds

// The orange button of cells and entries: as an item of a menu, and in a menu of its own.
MenuItem* makeOrangeItem(const char* caption, Callback<MenuItem*> pressed);
void addEntryButton(Node* plate, const char* caption, Callback<MenuItem*> pressed);

// A line of an entry with the icon of a CoinType after it.
Label* addPriceLine(Node* ground, const std::string& text, int coinType, Vec2 left);
