// A list box for all purposes. Mostly it scrolls one thing that is too high for its window:
//
//   place(this, CommonList::scrolling(text, {360, 200}), {60, 300}, {0, 0});
//
// Otherwise its delegate supplies the items, after UpdataInf().
#pragma once

#include "ui/ListBoxClass.h"

class CommonList;

struct ProtocolCommonListLayer {
  virtual ~ProtocolCommonListLayer() = default;
  virtual Size getCellSize(CommonList* list) { return {}; }
  virtual int getCellCount(CommonList* list) { return 0; }
  virtual void addCell(int index, Layer* item, CommonList* list) {}
  virtual bool clickCell(int index, Layer* item, CommonList* list) {
    return false;
  }                                                    // true: the list does nothing more
  virtual void ChangePosInfoCallBack(int position) {}  // see ListBoxClass::Position
};

class CommonList : public ListBoxClass {
 public:
  static CommonList* scrolling(Node* content, Size window);
  CommonList();
  PROPERTY(Ref<Node>, CellNode)  // the one thing; goes before the delegate's items
  PROPERTY(Weak<ProtocolCommonListLayer>, Delegate)

  void UpdataInf();      // fills it anew, from the start
  void UpdataMoreInf();  // the same, staying where the player has scrolled to
  void ToShowShopList();
  void UnShowShopList() { setVisible(false); }
  void SkipToItem(int index) { SetItemsBeginByIdx(index); }

  PROPERTY(int, SelectIdx, -1)  // the item tapped last, and the one before it
  PROPERTY(int, LastIdx, -1)
  PROPERTY(int, SelectUpdata)  // not 0: tapping another item fills the list anew

  void ShowItems(int index, Layer* item) override;
  void ItemsClickBack(int index, Layer* item) override;
  void ChangePosInfoCallBack(int position) override;

 private:
  bool filled_ = false;
};
