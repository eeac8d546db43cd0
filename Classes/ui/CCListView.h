// Pages that the player swipes through: the main city's ring of generals, a strip of cards, a banner; also a column of
// cells that unfold.
//
//   std::vector<Layer*> pages;
//   for (const Activity& activity : activities) {
//     auto* page = make<CCListViewItemLayer>();
//     place(page, makePicture(activity.icon), {0, 0}, 0, CCListViewItemLayer::pictureTag);
//     place(page, Buttons::create(ButtonKind::green, Caption::ok, {this, &ActivityListLayer::open}), {0, -180});
//     page->setDelegate(this);                                       // told of taps beside the buttons
//     pages.push_back(page);
//   }
//   auto* list = CCListView::CCListViewWithNodes(pages, CCListView::horizontal, {300, 435});
//   list->SetScrollMode(CCListView::paging);
//   list->SetListMode(CCListView::darkened);
//   list->setDelegate(this);                                         // told of the page that is shown
//   place(this, list, {90, 222});
//
// A page's own (0, 0) lies in its middle; that of a page that counts its anchor, in its lower left corner.
#pragma once

#include <vector>

#include "app/Property.h"
#include "ui/Scroller.h"

class CCListViewItemLayer;

struct ProtocolCCListView {
  enum class Moving { dragged, turned, noFurtherPage };  // by a finger's step; a turn has ended; a swipe met an end
  virtual ~ProtocolCCListView() = default;
  virtual void movestart(int index) {}  // this page begins to go
  virtual void showIndex(int index) {}  // this one has come to rest
  virtual void touchMoving(Moving how) {}
};

class CCListView : public Layer {
 public:
  enum Direction { horizontal = Scroller::horizontal, vertical = Scroller::vertical };
  enum ScrollMode { paging = 0, sliding = 1 };          // each swipe turns one page; or as a list box moves
  enum ListMode { strip = 0, ring = 1, darkened = 2 };  // ring: endless; darkened: the neighbours, which show
  using Pages = std::vector<Layer*>;

  // `grid`: pages across and down in the view. Resized pages fill their share of it, others keep their size.
  static CCListView* CCListViewWithNodes(const Pages& pages, int direction, Size view, Vec2 grid = {1, 1},
                                         bool resize = true);
  CCListView();
  void initWithNodes(const Pages& pages, int direction, Size view, Vec2 grid = {1, 1}, bool resize = true);  // anew
  void addLayer(const Pages& pages, bool resize);  // after those that are there
  void RemoveItemLayer(int index);
  void RemoveItemLayer2(int index);  // and tags the others with their new indexes
  void SetScrollMode(int mode) { scrollMode_ = mode; }
  void SetListMode(int mode) { listMode_ = mode; }
  void setScrollShowNum(int pages) { shownPages_ = pages; }  // darkened: the more, the lighter are the neighbours
  void SetAutoMove(bool snaps) { autoMove_ = snaps; }        // sliding: ends on a whole page
  void SetScrollEnable(bool on) { scrolls_ = on; }           // off: the pages don't follow the finger
  void SetListBoxOff(Vec2 offset) { offset_ = offset; }      // moves all pages
  PROPERTY(Weak<ProtocolCCListView>, Delegate)
  PROPERTY(float, MoveSpeed, 0.3f)  // seconds to turn a page

  // Turning pages. An owner may also switch touch off and hand touches to the list himself.
  bool MoveLeft(int pages = 1, bool notify = true);   // to the next; false on the last, except in a ring
  bool MoveRight(int pages = 1, bool notify = true);  // to the one before
  void turnTo(int index);                             // page by page, also when another turn is under way
  void setBeginShowIndex(int index);                  // at once
  void setShowIndex(int index);                       // the same with the sign turned: -2 shows the third page
  void SetItemsBegin(int where);                      // 0 the start, 1 the end of a column, 3 the end of a row
  int getShowIndex() const;                           // the page that is shown; of a column the first in view
  int getListNum() const { return static_cast<int>(pages_.size()); }
  Layer* GetItemLayer(int index) const;  // null where there is none
  void CloseAllOpenLayer();

  void visit(Renderer& renderer) override;
  void onEnter() override;
  void onExit() override;
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  struct Page {
    Ref<Layer> layer;
    Rect slot;  // in the contents
  };
  struct Finger {
    int id = -1;
    Vec2 begin, last, step;  // in the list's space
    Weak<Layer> page;        // pressed
  };
  void layOut();
  void stand(const Page& page, float turn, float middle);  // on the ring
  void darken(const Page& page, float pagesAway);
  float pageLength() const;
  bool turn(int pages, bool notify);  // to the left when positive
  void leaveRest();
  void tell(ProtocolCCListView::Moving how);
  void turned();
  void rested();
  void settle();
  Layer* pageAt(const Touch& touch) const;
  void letGo(const Touch& touch);
  void letGoOfPage(const Touch& touch);

  std::vector<Page> pages_;
  Ref<Scroller> contents_ = make<Scroller>();
  int direction_ = horizontal, scrollMode_ = sliding, listMode_ = strip, shownPages_ = 0;
  int linesAcross_ = 1;  // pages beside each other, across the direction
  Size view_, share_;    // share: of one page
  Vec2 offset_;
  bool scrolls_ = true, autoMove_ = false, atRest_ = true;
  int leaving_ = 0;  // the page that was shown before it moved
  int toTurn_ = 0;   // pages that follow the one under way
  Finger finger_;
};

struct ProtocolCCListItemViewLayer {
  virtual ~ProtocolCCListItemViewLayer() = default;
  virtual void itemClick(CCListViewItemLayer* page) {}  // tapped beside its buttons
};

// A page or cell. Menus that are added to it get their touches from the list, so that a swipe may begin on a button.
class CCListViewItemLayer : public Layer {
 public:
  static constexpr int pictureTag = 100011;  // of the picture that ring and darkened strip shade
  PROPERTY(Weak<ProtocolCCListItemViewLayer>, Delegate)
  int index = 0, value = 0;  // the owner's own

  // A part that unfolds below the cell by a button, in one cell at a time. `position` is where the middle of its lower
  // edge then lies.
  void addOtherLayer(Sprite* second, Vec2 position, Sprite* normal, Sprite* selected, Vec2 buttonPosition);
  void addOtherLayer(Sprite* normal, Sprite* selected, bool withEnter);  // a further button, which may unfold it too
  void enterClick();                                                     // what the button does
  void CloseAllLayer() { fold(false); }

  using Node::addChild;
  void addChild(Node* child, int z, int tag) override;
  bool touchBegan(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  void fold(bool open);
  void showFold();
  Weak<Sprite> second_;
  Weak<Menu> foldMenu_;
  MenuItemSprite* foldButton_ = nullptr;
  bool open_ = false;
  Weak<Menu> pressed_;
};
