#include "ui/CommonList.h"

#include "ui/Layout.h"

CommonList::CommonList() { SetListBoxClip({0, 0}, {VarnelScreenWidth - 30.f, 626}); }

CommonList* CommonList::scrolling(Node* content, Size window) {
  auto* list = make<CommonList>();
  list->SetListBoxClip({0, 0}, {window.width, window.height});
  list->setPlayCartoon(false);
  list->setCellNode(content);
  list->UpdataInf();
  return list;
}

void CommonList::UpdataInf() {
  filled_ = false;
  ToShowShopList();
}

void CommonList::UpdataMoreInf() {
  const Vec2 position = GetmLayerPosition();
  UpdataInf();
  SetItemsBegin(position);
}

void CommonList::ToShowShopList() {
  if (std::exchange(filled_, true)) return setVisible(true);
  if (CellNode)
    SetListBoxInf(vertical, 1, CellNode->getContentSize().height);
  else if (Delegate)
    SetListBoxInf(vertical, Delegate->getCellCount(this), Delegate->getCellSize(this).height);
  else
    ReleaseListBoxClass();
}

void CommonList::ShowItems(int index, Layer* item) {
  if (CellNode) {
    CellNode->removeFromParent(false);  // it may still be in the item of an earlier filling
    place(item, CellNode.get(), {0, 0}, {0, 0});
  } else if (Delegate) {
    Delegate->addCell(index, item, this);
  }
}

void CommonList::ItemsClickBack(int index, Layer* item) {
  LastIdx = std::exchange(SelectIdx, index);
  if (Delegate && Delegate->clickCell(index, item, this)) return;
  if (SelectUpdata && LastIdx != SelectIdx) UpdataMoreInf();
}

void CommonList::ChangePosInfoCallBack(int position) {
  if (Delegate) Delegate->ChangePosInfoCallBack(position);
}
