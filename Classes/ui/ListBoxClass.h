// A list that scrolls under the finger: a row or a column of items of one size, made when they come into view.
//
//   class HeroList : public ListBoxClass {
//    public:
//     HeroList() {
//       SetListBoxClip({0, 0}, {440, 600});               // the window, from the list's own corner
//       SetListBoxInf(vertical, heroes.size(), 120);      // fills it; again: empties it first
//     }
//     void ShowItems(int i, Layer* item) override {       // builds one item from its lower left corner
//       place(item, makeText(heroes[i].name, 20), {20, 60}, {0, 0.5f});
//       auto* button = Buttons::create(ButtonKind::green, Caption::ok, {this, &HeroList::buy});
//       button->setPosition(370, 60);
//       addMenuChild(button, i);                          // so that it scrolls along, and is cut with the list
//     }
//     void ItemsClickBack(int i, Layer* item) override {  // a tap beside the item's button
//   };
//
// Handlers may refill the list, remove it, or close the screen.
#pragma once

#include <vector>

#include "app/Property.h"
#include "ui/Scroller.h"

struct ProtocolListBoxClass {
  virtual ~ProtocolListBoxClass() = default;
  virtual void ListBoxClassClose() {}  // the player has swiped the list aside
};

class ListBoxClass : public Layer {
 public:
  enum Direction { horizontal = 0, vertical = 1 };
  enum Position { between = 0, atStart = 1, atEnd = 2 };

  ListBoxClass();
  void SetListBoxClip(Vec2 low, Vec2 high);
  void setPlayCartoon(bool play) { playCartoon_ = play; }    // items fly in when a column is first filled; on at first
  void SetListBoxInf(int direction, int count, float step);  // no items: the list hides
  void ReleaseListBoxClass();                                // empties it

  // For the list of a screen to fill in
  virtual void ShowItems(int index, Layer* item) {}
  virtual void ItemsClickBack(int index, Layer* item) {}
  virtual void ChangePosInfoCallBack(int position) {}  // a Position: show or hide the arrows for "more"
  // A finger went down on an item that has a button, left it again, or turned out to scroll.
  virtual void ItemsTouchBegan(const Touch& touch, int index, Layer* item) {}
  virtual void ItemsTouchEnd(const Touch& touch, int index, Layer* item) {}
  virtual void ItemsTouchCancel(const Touch& touch, int index, Layer* item) {}

  // From ShowItems: the item's buttons. There is one menu an item; several buttons go into one OwnCCMenu.
  void addMenuChild(Menu* menu, int index, int z = 0, int tag = -1);

  // Scrolling
  void SetItemsBegin(int where = 0);     // 0 the start, 1 the end of a column, 3 the end of a row
  void SetItemsBegin(Vec2 position);     // as GetmLayerPosition gave it; the end, if the list is shorter now
  void SetItemsBeginAdjust(Vec2 point);  // this point of the contents: at the top of a column, the right of a row
  void SetItemsBeginByIdx(int index);    // the same for an item
  void MoveByAcceleration(Vec2 push);
  Vec2 GetmLayerPosition() const { return contents_->getPosition(); }
  int GetPositionInfo() const;
  int getItemCount() const { return static_cast<int>(items_.size()); }
  Layer* GetItemLayer(int index) const;  // null until it has come near the window

  PROPERTY(bool, IsCanMove, true)
  // A sideways swipe over a column tells the delegate, once, to close it. Direction 1: only to the right, 2: left.
  PROPERTY(bool, IsTouchRemove)
  PROPERTY(int, TouchRemoveDirection)
  PROPERTY(Weak<ProtocolListBoxClass>, ListBoxClassDelegate)

  void visit(Renderer& renderer) override;
  void onExit() override;
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  struct Item {
    Ref<Layer> layer;  // null until it has come near the window
    Weak<Menu> menu;   // its buttons: the list hands them their touches
  };
  // The finger that has hold of the list, and what it would press.
  struct Finger {
    int id = -1;
    Vec2 begin, last;  // in the list's space
    Vec2 step;         // its last move
    Weak<Menu> menu;
    int touched = -1;  // the item that was told ItemsTouchBegan
    int clicked = -1;  // the item that a tap would mean
  };

  void load();  // makes what is near the window, hides the rest
  void flyIn();
  void pressItem(const Touch& touch);
  void letGo(const Touch& touch);  // it scrolls, or ends without a tap
  void checkSwipe(Vec2 end);
  void tellPosition() { ChangePosInfoCallBack(GetPositionInfo()); }

  std::vector<Item> items_;
  unsigned fills_ = 0;  // counts fillings, so that a handler's refill is noticed
  int direction_ = vertical;
  Rect clip_;
  float step_ = 0, window_ = 0;  // lengths of an item and of the window
  int first_ = -1;               // item at the edge when items were last made
  bool playCartoon_ = true;
  Ref<Scroller> contents_ = make<Scroller>();
  Finger finger_;
};
