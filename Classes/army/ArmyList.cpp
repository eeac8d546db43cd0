/*
 * Lets a page fill a scrolling list through a callback. The list is its own delegate: it answers
 * ShopList from rows_ and rowHeight_ and hands the cells to addRow_, so the count is stored before
 * a rebuild is asked for. The free functions make the buttons and texts for such rows.
 */
#include "army/ArmyList.h"

#include "army/ArmyScreen.h"

ArmyList::ArmyList(Size window, float rowHeight, AddRow addRow) : rowHeight_(rowHeight), addRow_(std::move(addRow)) {
  SetListBoxClip({0, 0}, {window.width, window.height});
  setDelegate(this);
}

void ArmyList::show(size_t rows) {
  rows_ = static_cast<int>(rows);
  UpdataInf();
}

void ArmyList::showInPlace(size_t rows) {
  // An empty list has no scroll position to keep, so it is built from the top.
  if (rows_ == 0) return show(rows);
  rows_ = static_cast<int>(rows);
  UpdataMoreInf();
}

MenuItemSprite* makeRowButton(const std::string& normal, const std::string& pressed, Vec2 position,
                              Callback<MenuItem*> tapped) {
  auto* button =
      make<MenuItemSprite>(makePicture(normal), pressed.empty() ? nullptr : makePicture(pressed), nullptr, tapped);
  button->setPosition(position);
  return button;
}

MenuItemSprite* makeTeamButton(const Weak<ProtocolArmyScreen>& owner, int64_t player, const std::string& name,
                               Vec2 position) {
  return makeRowButton("Army/CJ_ui_ban_03.png", "Army/CJ_ui_ban_03a.png", position,
                       tell(owner, &ProtocolArmyScreen::memberTeamClick, player, name));
}

MenuItemSprite* makeActionButton(const std::string& caption, Vec2 position, Callback<MenuItem*> tapped) {
  MenuItemSprite* button = makeRowButton("SH_UI_03.png", "SH_UI_03a.png", position, std::move(tapped));
  placeInMiddle(button, makePicture(caption), 1);
  return button;
}

void addColumns(Node* row, float y, std::initializer_list<RowText> columns, const std::string& font) {
  for (const RowText& column : columns) {
    // The text is cut by shownName() before it is shrunk. x is the left edge of a left-aligned
    // column and the middle of a centred one.
    Label* text = makeText(shownName(column.text), column.size, column.color, font);
    fitWidth(place(row, text, {column.x, y}, {column.align == RowText::left ? 0 : 0.5f, 0.5f}), column.width);
  }
}
