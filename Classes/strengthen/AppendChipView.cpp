/*
 * Lays out the chips for sale two to a row and hands the id of a pressed one to the delegate. The
 * list calls back for the size, the number and the contents of its rows, which come from
 * AppendLogic, so the chips have to be there before this view is made.
 */
#include "strengthen/AppendChipView.h"

#include "data/Records.h"
#include "strengthen/AppendLogic.h"
#include "strengthen/Materials.h"

static constexpr int perRow = 2;
static const std::vector<Possessed>& chips() { return AppendLogic::getInstance()->chips; }

AppendChipView::AppendChipView() {
  placeInMiddle(place(this, makePicture("append/ZHUN_ui_ban_07.png"), {240, 440}, {0.5f, 0}),
                makePicture("append/ZHUN_ui_ban_bg01.png"));
  list = make<ShopList>();
  list->SetListBoxClip({0, 0}, {460, 350});
  list->setDelegate(this);
  list->UpdataInf();
  // The window is exactly one row high, so up to two chips fit and there is nothing to scroll to.
  list->setIsCanMove(getCellCount(list) > 1);
  place(this, list, {10, 88});
}

Size AppendChipView::getCellSize(ShopList*) { return {460, 350}; }
// Rounds up, so that an odd last chip gets a row: 3 chips give (3 + 1) / 2 = 2 rows, none give 0.
int AppendChipView::getCellCount(ShopList*) { return (static_cast<int>(chips().size()) + perRow - 1) / perRow; }

void AppendChipView::addCell(int row, Layer* cell, ShopList*) {
  auto* menu = OwnCCMenu::menuWithItems({});
  // The last row may be half full: with 3 chips, row 1 runs from 2 to min(4, 3) = 3, one card.
  const int first = row * perRow, end = std::min<int>(first + perRow, static_cast<int>(chips().size()));
  for (int index = first; index < end; ++index) {
    const Possessed& chip = chips()[index];
    const float x = 109 + 242.f * static_cast<float>(index - first);
    auto* card = place(cell, makePicture("append/ZHUN_ui_ban_07a.png"), {x, 112}, {0.5f, 0});
    placeInMiddle(card, NetSprite::create(chip.itempic()));
    if (const auto goods = materialsIn(chip.getawardlist()); !goods.empty() && !nameOf(goods[0]).empty())
      place(card, makeText(nameOf(goods[0]) + "*" + std::to_string(goods[0].count), 18, {81, 43, 17}, bold), {103, 44});
    // The id is copied into the callback, since the vector behind chip can be assigned anew while
    // the button is still there.
    auto* button = make<MenuItemSprite>(makePicture("SH_UI_29.png"), makePicture("SH_UI_29a.png"), nullptr,
                                        Callback<MenuItem*>{this, [this, id = chip.confid()] {
                                                              if (Delegate) Delegate->appendChipBuyClick(id);
                                                            }});
    placeInMiddle(button, NetSprite::create(chip.buttonpic()), 1);
    place(menu, button, {x, 78});
    place(cell, CommonSprite::genCoinSpByType(convertCommonTypeToCoinType(chip.pricetype())), {x - 4, 40}, {1, 0.5f});
    place(cell, makeText(std::to_string(chip.pricevalue()), 18, {255, 255, 255}, bold), {x + 4, 40}, {0, 0.5f});
    if (chip.viplv() > 0)
      place(cell, makeText("VIP" + std::to_string(chip.viplv()) + "可使用", 18, yellow, bold), {x, 16});
  }
  list->addMenuChild(menu, row);
}
