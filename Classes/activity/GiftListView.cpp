/*
 * Lays the awards of one step over a backdrop: a bar with the package's name, and below it a grid
 * of tiles. The awards come as one string, which ShopLogic counts and takes apart entry by entry.
 */
#include "activity/GiftListView.h"

#include "activity/ActivityScreen.h"
#include "protos/ActivitySystem.pb.h"
#include "shop/ShopLogic.h"
#include "ui/CCListView.h"
#include "ui/Layout.h"
#include "ui/RewardTile.h"

GiftListView::GiftListView(const ActivityDetail& step) {
  addBackdrop(this, 128);
  addTitle(step);
  addGrid(step.awards());
}

void GiftListView::addTitle(const ActivityDetail& step) {
  Sprite* bar = place(this, makePicture("ActivitySystem/HDN_BG_ban_03c.png"), {240, 555}, {0.5f, 0});
  const Vec2 middle = Rect({0, 0}, bar->getContentSize()).center();
  place(bar, makePicture("SH_UI_11c.png"), middle - Vec2{100, 0});
  place(bar, makePicture("SH_UI_11c.png"), middle + Vec2{100, 0})->setFlipX(true);
  place(bar, makeActivityLine(step.awardsname(), 130, 20, white), middle);
  // Without an icon the bar stands alone.
  if (!step.awardicon().empty()) place(this, NetSprite::create(step.awardicon(), "props"), {25, 533}, {0, 0});
}

void GiftListView::addGrid(const std::string& rewards) {
  constexpr int columns = 3, rows = 2;
  CCListView::Pages cells;
  for (int i = 0, count = ShopLogic::genGiftCountByStr(rewards); i < count; ++i) {
    GIFTS_ITEM_INFO item;
    ShopLogic::genGiftsItemInfo(rewards, i, &item);
    cells.push_back(make<CCListViewItemLayer>());
    place(cells.back(), makeRewardSlot(makeCountedRewardTile(item), item.name), {0, 0});
  }
  Sprite* ground = place(this, makePicture("find/X_UI_BG_06_ban05.png"), {240, 215}, {0.5f, 0});
  auto* grid = CCListView::CCListViewWithNodes(cells, CCListView::vertical, {425, 296}, {columns, rows});
  // Up to six tiles fit the three columns and two rows, so the grid then takes no touches and they
  // reach touchBegan, which closes the view. From the seventh on it needs them to scroll.
  grid->setTouchEnabled(cells.size() > columns * rows);
  place(ground, grid, {2, 2});
}

bool GiftListView::touchBegan(const Touch&) {
  removeFromParent();
  return true;
}
