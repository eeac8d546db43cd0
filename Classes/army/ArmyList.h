// The guild's lists, and what their rows are made of.
//
//   list_ = place(page, make<ArmyList>(Size{450, 396}, 62, [this](int index, Layer* cell) { … }), {5, 6});
//   list_->show(members.size());
#pragma once

#include <functional>

#include "army/ArmyDelegates.h"
#include "ui/Buttons.h"
#include "ui/ShopList.h"

class MemberInfo;

class ArmyList : public ShopList, public ProtocolShopListLayer {
 public:
  using AddRow = std::function<void(int index, Layer* cell)>;
  ArmyList(Size window, float rowHeight, AddRow addRow);
  void show(size_t rows);         // anew, from the top
  void showInPlace(size_t rows);  // the same where the player has scrolled to

  Size getCellSize(ShopList*) override { return {0, rowHeight_}; }
  int getCellCount(ShopList*) override { return rows_; }
  void addCell(int index, Layer* cell, ShopList*) override { addRow_(index, cell); }

 private:
  float rowHeight_;
  int rows_ = 0;
  AddRow addRow_;
};

// A picture that can be tapped, for the menu of a row; without a pressed picture it stays as it is.
MenuItemSprite* makeRowButton(const std::string& normal, const std::string& pressed, Vec2 position,
                              Callback<MenuItem*> tapped);
MenuItemSprite* makeTeamButton(const Weak<ProtocolArmyScreen>& owner, int64_t player, const std::string& name,
                               Vec2 position);
// The small standard button, with a caption.
MenuItemSprite* makeActionButton(const std::string& caption, Vec2 position, Callback<MenuItem*> tapped);

// The texts of a row, all at one height; each shrinks to the width of its column.
struct RowText {
  enum Align { left, centred };
  std::string text;
  float x;
  Align align;
  float width;
  Color color;
  float size = 18;
};
void addColumns(Node* row, float y, std::initializer_list<RowText> columns, const std::string& font = "Arial");

constexpr Color postRed{246, 0, 41}, namePurple{217, 0, 231}, hallBrown{77, 46, 9};
