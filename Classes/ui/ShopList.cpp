/*
 * Fills a scrolling list from either one fixed node or a delegate. The flag filled_ decides what
 * showing means: if it is clear, the cells are counted and measured anew; if it is set, the list
 * is just made visible and rewound. UpdataInf clears it to force a refill.
 */
#include "ui/ShopList.h"

#include "ui/Layout.h"

ShopList::ShopList() { SetListBoxClip({0, 0}, {VarnelScreenWidth - 30.f, 626}); }

void ShopList::UpdataInf() {
  filled_ = false;
  ToShowShopList();
}

void ShopList::UpdataMoreInf() {
  // Read before the refill, which would lose it.
  const Vec2 position = GetmLayerPosition();
  UpdataInf();
  SetItemsBegin(position);
}

void ShopList::ToShowShopList() {
  if (std::exchange(filled_, true)) {
    setVisible(getItemCount() > 0);
    return SetItemsBegin(0);
  }
  Size cell;
  int count = 0;
  if (CellNode) {
    cell = CellNode->getContentSize();
    count = 1;
  } else if (Delegate) {
    count = Delegate->getCellCount(this);
    cell = Delegate->getCellSize(this);
  }
  SetListBoxInf(ScrollDirection, count, ScrollDirection == horizontal ? cell.width : cell.height);
  if (getItemCount() == 0) SetItemsBegin(0);  // the data source hears that there is nothing to scroll to
}

void ShopList::ShowItems(int index, Layer* cell) {
  if (CellNode) {
    CellNode->removeFromParent(false);  // it may still be in the cell of an earlier filling
    place(cell, CellNode.get(), {0, 0}, {0, 0});
  } else if (Delegate) {
    Delegate->addCell(index, cell, this);
  }
}

void ShopList::ItemsClickBack(int index, Layer* cell) {
  // Both indexes change before the delegate hears of the tap, so clickCell can already compare
  // them.
  LastIdx = std::exchange(SelectIdx, index);
  if (Delegate && Delegate->clickCell(index, cell, this)) return;
  if (SelectUpdata && LastIdx != SelectIdx) UpdataMoreInf();
}

void ShopList::ChangePosInfoCallBack(int position) {
  if (Delegate) Delegate->ChangePosInfoCallBack(position);
}
