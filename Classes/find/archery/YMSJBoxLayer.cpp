/*
 * Shows the rewards of a box as cells in two rows of four, with a marker on the selected one. Both
 * public constructors go through the private one, which builds the panel, adds the cells and
 * selects the first. A tap on a cell moves the selection, and the button hands the selected
 * reward's bcid to the callback and closes the layer.
 */
#include "find/archery/YMSJBoxLayer.h"

#include "shop/ShopLogic.h"
#include "ui/AnimationLayer.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"
#include "ui/RewardTile.h"
#include "ui/UnaskedPopUp.h"

// Two rows of four.
static Vec2 cornerOf(int index) { return {12 + 104.f * (index % 4), index < 4 ? 153.f : 12.f}; }

YMSJBoxLayer::YMSJBoxLayer(const ArcheryDrop& box)
    : YMSJBoxLayer(box, {}, Caption::close, "抽中后框内的物品可供自由选择") {}

YMSJBoxLayer::YMSJBoxLayer(const ArcheryDrop& box, Callback<int> chosen)
    : YMSJBoxLayer(box, std::move(chosen), Caption::chooseBox, "请选择一件自己想要的装备") {
  holdPopUps(this);
}

// Keeps a copy of the box, as the stored state it came from may be replaced while this is open.
YMSJBoxLayer::YMSJBoxLayer(const ArcheryDrop& box, Callback<int> chosen, Caption button, const char* tip)
    : drop(box), chosen(std::move(chosen)) {
  addBackdrop(this, 128);
  Node* panel = place(this, makePicture("find/X_UI_BG_06_ban04.png"), {240, 207}, {0.5f, 0});
  place(panel, Buttons::create(ButtonKind::crimson, button, {this, &YMSJBoxLayer::ymsjSelectClickClick}), {238, 48});
  place(panel, makeText(tip, 18, {255, 0, 0}), {238, 93});
  Node* board = place(panel, makePicture("find/X_UI_BG_06_ban05.png"), {234, 262});
  // Must come before setAnimLayerPos(), which reads the hasCell entries that are filled here.
  addChoices(board);

  std::vector<std::string> shine;
  for (const char frame : std::string("abcdef")) shine.push_back(std::string("find/X_UI_BG_06_ban08") + frame + ".png");
  marker = place(board, makePicture("find/X_UI_BG_06_ban07.png"), {0, 0}, {0, 0});
  selectionFrame = place(board, AnimationLayer::create(shine, 0.1f), {0, 0});
  setAnimLayerPos(0);
}

void YMSJBoxLayer::addChoices(Node* board) {
  Node* menu = place(board, OwnCCMenu::menuWithItems({}), {0, 0});
  for (int i = 0; i < std::min<int>(drop.dropboxinfo_size(), hasCell.size()); ++i) {
    GIFTS_ITEM_INFO item;
    // A reward that can't be shown leaves a gap, and the others keep their places: entry 3 stands
    // at {324, 153} even if entry 2 is missing. So the cell's index is also the index in the box.
    if (!ShopLogic::genGiftsItemInfo(drop.dropboxinfo(i).awardlist(), 0, &item)) continue;
    Sprite* icon = makeRewardIcon(item);
    if (!icon) continue;
    auto* cell = place(menu, make<MenuItemSprite>(makeRewardSlot(icon, item.name)), cornerOf(i), {0, 0});
    cell->onTap({this, [this, i] { setAnimLayerPos(i); }});
    hasCell[i] = true;
  }
}

void YMSJBoxLayer::setAnimLayerPos(int index) {
  selectIdx = index;
  marker->setVisible(hasCell[index]);
  marker->setPosition(cornerOf(index));
  // For index 5 the corner is {116, 12}, which puts the frame at {164, 79}.
  selectionFrame->setPosition(cornerOf(index) + Vec2{48, 67});
}

void YMSJBoxLayer::ymsjSelectClickClick() {
  // In an empty box selectIdx is still 0 and points at nothing, so the layer just closes.
  if (selectIdx < drop.dropboxinfo_size()) chosen(drop.dropboxinfo(selectIdx).bcid());
  removeFromParent();
}
