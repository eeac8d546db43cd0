// The list of a screen that is its data source. The screen says how many cells there are and builds each when it comes
// into view; the list does the rest.
//
//   class BagView : public CommonBaseLayer, public ProtocolShopListLayer {
//     int getCellCount(ShopList*) override { return goods.size(); }
//     Size getCellSize(ShopList*) override { return {440, 120}; }
//     void addCell(int i, Layer* cell, ShopList* list) override {   // from the cell's lower left corner
//       place(cell, makeText(goods[i].name, 20), {20, 60}, {0, 0.5f});
//       list->addMenuChild(Buttons::create(ButtonKind::green, Caption::ok, {this, &BagView::use}), i);
//     }
//   };
//
//   list_ = make<ShopList>();
//   list_->SetListBoxClip({0, 0}, {440, 600});
//   list_->setDelegate(this);
//   list_->UpdataInf();
//   place(this, list_, {20, 60});
#pragma once

#include "ui/ListBoxClass.h"

class ShopList;

struct ProtocolShopListLayer {
  virtual ~ProtocolShopListLayer() = default;
  virtual Size getCellSize(ShopList* list) { return {}; }
  virtual int getCellCount(ShopList* list) { return 0; }
  virtual void addCell(int index, Layer* cell, ShopList* list) {}
  virtual bool clickCell(int index, Layer* cell, ShopList* list) { return false; }  // true: the list does nothing more
  virtual void ChangePosInfoCallBack(int position) {}                               // see ListBoxClass::Position
};

class ShopList : public ListBoxClass {
 public:
  ShopList();
  PROPERTY(Weak<ProtocolShopListLayer>, Delegate)
  PROPERTY(Ref<Node>, CellNode)  // scrolls this one thing instead of the delegate's cells
  PROPERTY(int, ScrollDirection, vertical)

  void UpdataInf();       // after the data has changed: builds all cells anew and goes to the start
  void UpdataMoreInf();   // the same, staying where the player has scrolled to
  void ToShowShopList();  // shows it again, at the start
  void UnShowShopList() { setVisible(false); }
  void SkipToItem(int index) { SetItemsBeginByIdx(index); }
  int getCellNumb() const { return getItemCount(); }

  PROPERTY(int, SelectIdx, -1)  // the cell tapped last, and the one before it
  PROPERTY(int, LastIdx, -1)
  PROPERTY(int, SelectUpdata)  // not 0: tapping another cell builds all anew, to show the selection

  void ShowItems(int index, Layer* cell) override;
  void ItemsClickBack(int index, Layer* cell) override;
  void ChangePosInfoCallBack(int position) override;

 private:
  bool filled_ = false;
};
