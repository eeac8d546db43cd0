/*
 * Builds a sideways list on a banner and keeps its light and its two arrows in step with it. The
 * list asks back through the delegate methods for the count, the size and the content of its
 * cells. A tap only hands the index to the owner's callback, and the light moves when the owner
 * calls select().
 */
#include "find/FindTitleList.h"

#include "ui/Layout.h"
#include "ui/OwnCCMenu.h"

constexpr int lightTag = 100, titlesInView = 4;
constexpr Vec2 titleSpot{49, 48};  // in its cell, which so has room for the light around it

FindTitleList::FindTitleList(const std::string& leftArrow, int count, MakeTitle makeTitle, Callback<int> tapped)
    : count(count), makeTitle(std::move(makeTitle)), tapped(std::move(tapped)) {
  Sprite* banner = place(this, makePicture("find/X_UI_ban_01.png"), {0, 0});
  left = place(this, makePicture(leftArrow), {-215, 10}, 10);
  right = place(this, makePicture(leftArrow), {215, 10}, 10);
  right->setFlipX(true);
  // Sets the arrows for the start, and so needs both of them made.
  ChangePosInfoCallBack(ListBoxClass::atStart);

  list = place(banner, make<ShopList>(), {44, 8});
  list->SetListBoxClip({0, 0}, {392, 100});
  list->setScrollDirection(ListBoxClass::horizontal);
  list->setDelegate(this);
  list->UpdataInf();
}

void FindTitleList::addCell(int index, Layer* cell, ShopList*) {
  auto* title = make<MenuItemSprite>(makeTitle(index));
  title->onTap({this, [this, index] { tapped(index); }});
  title->setPosition(titleSpot);
  list->addMenuChild(OwnCCMenu::menuWithItems({title}), index);
  // light() passes over an index that has no cell, so a cell made later takes its light from
  // `selected`.
  place(cell, makePicture("find/X_UI_icon_HL.png"), titleSpot + Vec2{0, 1}, 1, lightTag)->setVisible(index == selected);
}

void FindTitleList::select(int index) {
  // The old light goes out first, so choosing the same index again leaves it lit.
  light(std::exchange(selected, index), false);
  light(index, true);
}

void FindTitleList::light(int index, bool isLit) {
  if (const Layer* cell = list->GetItemLayer(index)) cell->getChildByTag(lightTag)->setVisible(isLit);
}

void FindTitleList::ChangePosInfoCallBack(int position) {
  left->setVisible(position != ListBoxClass::atStart);
  // Four cells of 98 fill the clip of 392, so up to four titles need no arrow.
  right->setVisible(position != ListBoxClass::atEnd && count > titlesInView);
}
