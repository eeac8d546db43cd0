/*
 * Lays out pages in a strip, a darkened row or a ring, scrolls them, and passes taps on to them.
 * pages_ holds each layer with its slot, which layOut refreshes before every drawing; contents_
 * carries the layers and does the moving. A touch belongs first to the page under it, until it
 * wanders too far and becomes a swipe of the list. Turns and swipes end in rested, which tells the
 * delegate the shown page. The page class below hands its touches to its own menus and can unfold
 * a second part.
 */
#include "ui/CCListView.h"

#include <cmath>

#include "ui/Layout.h"
#include "ui/OwnCCMenu.h"

namespace {

using Moving = ProtocolCCListView::Moving;

constexpr float tapLimit = 10;  // points that a finger may wander before its tap becomes a swipe
constexpr float tolerance = 1;  // points beside a whole page that don't count
constexpr float snapTime = 0.5f;

// A place on the ring: its size and light fall with the way to the back.
struct Stand {
  float x, rise;  // from the middle of the view
  float scale;
  int light;
};

// `turn`: 0 in front, 0.5 and -0.5 at the back.
Stand standAt(float turn, Size view) {
  // The side way grows to 0.36 of the width at 0.75 and shrinks to nothing at 2, while the height
  // keeps rising. At the back this gives height 0.6, scale 0.532 and, in a view high enough, light
  // 109; in front scale 1 and light 255.
  const float way = 4 * std::abs(turn);  // 0..2
  const float side =
      way <= 0.75f ? 0.36f * view.width * std::sqrt(way / 0.75f) : 0.35f * view.width * std::sqrt((2 - way) / 1.25f);
  const float height = way <= 0.8f ? 0.25f * std::sqrt(way / 0.8f) : 0.25f + 0.35f * std::sqrt((way - 0.8f) / 1.2f);
  const float near = 1 - height;
  return {std::copysign(side, turn), height * view.height, 0.5f + 0.5f * std::pow(near, height <= 0.4f ? 2.f : 3.f),
          height * view.height < 20 ? 255 : 100 + static_cast<int>(155 * near * near * near)};
}

// A downloaded picture is a child below its placeholder.
void shade(const Layer& page, int light) {
  Node* picture = page.getChildByTag(CCListViewItemLayer::pictureTag);
  if (!picture) return;
  // The light must lie within 0 to 255 to fit a colour channel.
  const auto level = static_cast<uint8_t>(light);
  picture->setColor({level, level, level});
  for (Node* child : picture->getChildren())
    if (child->getZOrder() < 0) child->setColor({level, level, level});
}

void stack(Layer& page, int z) {
  // Called for each page in each frame, so an unchanged order is left alone.
  if (page.getZOrder() != z) page.setZOrder(z);
}

}  // namespace

// --- Filling

CCListView* CCListView::CCListViewWithNodes(const Pages& pages, int direction, Size view, Vec2 grid, bool resize) {
  auto* list = make<CCListView>();
  list->initWithNodes(pages, direction, view, grid, resize);
  return list;
}

CCListView::CCListView() {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  addChild(contents_, 3);
  contents_->onRest({this, &CCListView::rested});
}

void CCListView::initWithNodes(const Pages& pages, int direction, Size view, Vec2 grid, bool resize) {
  // A pressed page hears of the end of its touch while it is still in the list.
  letGo({});
  pages_.clear();
  contents_->removeAllChildren();
  contents_->setDirection(direction);
  contents_->stop();
  contents_->setPosition(0, 0);
  direction_ = direction;
  view_ = view;
  // Pages are filled across the scrolling direction: a grid of 3 by 4 puts three in a row when
  // vertical and four in a column when horizontal.
  linesAcross_ = std::max(1, static_cast<int>(direction == vertical ? grid.x : grid.y));
  // A view of 480 by 800 with that grid gives shares of 160 by 200. At least one point each,
  // because pageLength is a divisor later.
  share_ = {std::max(1.f, view.width / std::max(1.f, grid.x)), std::max(1.f, view.height / std::max(1.f, grid.y))};
  setContentSize(view);
  addLayer(pages, resize);
}

void CCListView::addLayer(const Pages& pages, bool resize) {
  for (Layer* page : pages) {
    if (resize) page->setContentSize(share_);
    contents_->addChild(page);
    pages_.push_back({page});
  }
  // An empty list is hidden and comes back with its first page.
  setVisible(!pages_.empty());
  layOut();
}

void CCListView::RemoveItemLayer(int index) {
  if (!GetItemLayer(index)) return;
  contents_->removeChild(pages_[index].layer);
  pages_.erase(pages_.begin() + index);
  layOut();
}

void CCListView::RemoveItemLayer2(int index) {
  RemoveItemLayer(index);
  // Tags follow the places again: without the second of 0, 1, 2 the rest are 0 and 1. This happens
  // even when the index was out of range.
  for (int i = 0; i < getListNum(); ++i) pages_[i].layer->setTag(i);
}

Layer* CCListView::GetItemLayer(int index) const {
  return index >= 0 && index < getListNum() ? pages_[index].layer.get() : nullptr;
}

void CCListView::CloseAllOpenLayer() {
  for (const Page& page : pages_)
    if (auto* item = dynamic_cast<CCListViewItemLayer*>(page.layer.get())) item->CloseAllLayer();
}

// --- Places. Pages may change their size at any time, so this runs each frame.

void CCListView::layOut() {
  // Vertical, 800 high, two across, pages of 240 by 100: the first two stand at 0 and 240 on
  // height 700, the third at 0 on 600. Horizontal lists fill a column downwards and then begin the
  // next one to its right.
  Vec2 corner{0, view_.height};  // lower left of the next slot
  float length = 0;
  for (int i = 0; i < getListNum(); ++i) {
    Layer& page = *pages_[i].layer;
    const Size size = page.getContentSize();
    const bool isNewLine = i % linesAcross_ == 0;
    if (direction_ == vertical) {
      if (isNewLine) corner = {0, corner.y - size.height};
    } else {
      corner = {isNewLine ? length : corner.x, (isNewLine ? view_.height : corner.y) - size.height};
    }
    // The first page of a line decides how much the line adds to the length.
    if (isNewLine) length += direction_ == vertical ? size.height : size.width;
    pages_[i].slot = {corner + offset_, size};
    const Vec2 anchor = page.getAnchorPoint();
    // The slot is counted from its lower left corner, so the page's anchor is added to its
    // position.
    page.setPosition(pages_[i].slot.x + size.width * anchor.x, pages_[i].slot.y + size.height * anchor.y);
    if (direction_ == vertical) corner.x += size.width;
  }
  const float window = direction_ == vertical ? view_.height : view_.width;
  constexpr float endless = std::numeric_limits<float>::infinity();
  if (listMode_ == ring)
    contents_->setEnds(-endless, endless);
  else
    contents_->setEnds(0, length - window);

  if (direction_ == vertical || listMode_ == strip) return;
  // The middle of the view, seen from the moving contents.
  const float middle = view_.width / 2 + contents_->scrolled();
  for (const Page& page : pages_) {
    const float away = page.slot.center().x - middle;
    if (listMode_ == ring)
      stand(page, std::remainder(away / std::max(1.f, length), 1.f), middle);
    else
      darken(page, std::abs(away) / share_.width);
  }
}

void CCListView::stand(const Page& page, float turn, float middle) {
  const Stand stand = standAt(turn, view_);
  page.layer->setScale(stand.scale);
  page.layer->setPosition(middle + stand.x - page.slot.width * (1 - stand.scale) / 2, view_.height / 2 + stand.rise);
  // The further back a page stands, the lower its order, so nearer ones cover it.
  stack(*page.layer, -static_cast<int>(stand.rise));
  shade(*page.layer, stand.light);
}

void CCListView::darken(const Page& page, float pagesAway) {
  // With shownPages_ at 2, a page one away gets light 127 and one two away is black.
  const float dark = 1.5f * pagesAway / (1 + shownPages_);
  shade(*page.layer, static_cast<int>(255 * std::max(0.f, 1 - dark)));
  stack(*page.layer, -static_cast<int>(10 * pagesAway));
}

void CCListView::visit(Renderer& renderer) {
  if (!isVisible()) return;
  // Done before the clip and the drawing, so a cell that has just unfolded already pushes the
  // others aside.
  layOut();
  const Rect game{VarnelScreenGamePosX, VarnelScreenGamePosY, VarnelScreenWidth * VarnelScreenScaleX,
                  VarnelScreenHeight * VarnelScreenScaleY};
  // Outside strip mode pages may stand beyond the list's own box, so the whole game area is the
  // limit.
  renderer.pushClip(listMode_ == strip ? worldBox() : game,
                    {.x = direction_ == horizontal, .y = direction_ == vertical});
  Layer::visit(renderer);
  renderer.popClip();
}

// --- Turning pages

float CCListView::pageLength() const { return direction_ == vertical ? share_.height : share_.width; }

int CCListView::getShowIndex() const {
  if (pages_.empty()) return 0;
  const int nearest = static_cast<int>(std::lround(contents_->scrolled() / pageLength()));
  // Turned backwards the number may be negative: -1 of six pages becomes 5.
  if (listMode_ == ring) return (nearest % getListNum() + getListNum()) % getListNum();
  if (scrollMode_ == paging) return std::clamp(nearest, 0, getListNum() - 1);
  const Vec2 at = contents_->getPosition();
  // The window in the space of the contents, one point smaller on each side, so a page that barely
  // reaches in isn't taken for the first.
  const Rect window{tolerance - at.x, tolerance - at.y, view_.width - 2 * tolerance, view_.height - 2 * tolerance};
  for (int i = 0; i < getListNum(); ++i)
    if (pages_[i].slot.intersects(window)) return i;
  return 0;
}

void CCListView::setBeginShowIndex(int index) {
  if (!GetItemLayer(index)) return contents_->scrollTo(0);
  const Rect slot = pages_[index].slot;
  // How far the upper left corner of the slot lies from that of the first one, along the scrolling
  // direction. It uses the slots of the last layOut.
  const float start = contents_->along(offset_ - Vec2{slot.x, slot.top() - view_.height});
  // Not past the end, so the last pages don't pull empty space into the view.
  contents_->scrollTo(std::min(start, contents_->end()));
}

void CCListView::setShowIndex(int index) { contents_->setPosition(index * share_.width, contents_->getPosition().y); }

void CCListView::SetItemsBegin(int where) {
  // The end is asked for with 1 in a vertical list and 3 in a horizontal one; other values mean
  // the beginning.
  const bool toEnd = where == (direction_ == vertical ? 1 : 3);
  contents_->scrollTo(toEnd ? contents_->end() : 0);
}

bool CCListView::MoveLeft(int pages, bool notify) { return turn(pages, notify); }
bool CCListView::MoveRight(int pages, bool notify) { return turn(-pages, notify); }

void CCListView::turnTo(int index) {
  if (!GetItemLayer(index)) return;
  // Counted from where the pages are: between two of them, the first step only completes that turn.
  float away = index - contents_->scrolled() / pageLength();
  // On a ring of six the way from 0 to 5 is one page back instead of five ahead.
  if (listMode_ == ring) away = std::remainder(away, getListNum());
  // From 1.4 to page 3 are 1.6 pages, rounded up to two turns: to 2 and then to 3. The tolerance
  // keeps a tiny remainder from costing a turn.
  const int pages = static_cast<int>(std::ceil(std::abs(away) - tolerance / pageLength()));
  if (turn(away > 0 ? pages : -pages, true) || !contents_->isMoving()) return;
  contents_->stop();  // it was about to leave that very page
  rested();
}

bool CCListView::turn(int pages, bool notify) {
  if (pages_.empty() || pages == 0) return false;
  const float step = pageLength(), at = contents_->scrolled(), little = tolerance / step;
  // With pages of 100 at 140, ahead leads to page 2 and back to page 1. At 199.5 the tolerance
  // counts page 2 as reached, so ahead leads to 3.
  const float next = pages > 0 ? std::floor(at / step + little) + 1 : std::ceil(at / step - little) - 1;
  // A refused turn changes nothing, which lets callers try and go on with something else.
  if (listMode_ != ring && (next < 0 || next * step > contents_->end() + tolerance)) return false;
  // One page is turned at a time; turned takes up the rest when this one has arrived.
  toTurn_ = pages > 0 ? pages - 1 : pages + 1;
  leaveRest();
  // The page that was left is known after leaveRest. The following steps of a longer turn don't
  // notify again.
  if (notify && Delegate) Delegate->movestart(leaving_);
  contents_->scrollTo(next * step, MoveSpeed, {this, &CCListView::turned});
  return true;
}

void CCListView::leaveRest() {
  // Just the first departure from rest records the page; further drags before the next rest keep
  // it.
  if (std::exchange(atRest_, false)) leaving_ = getShowIndex();
}

void CCListView::tell(Moving how) {
  if (Delegate) Delegate->touchMoving(how);
}

void CCListView::turned() {
  // False when no page is left to turn or the end is reached; both finish the movement.
  if (turn(toTurn_, false)) return;
  tell(Moving::turned);
  rested();
}

void CCListView::rested() {
  const float step = pageLength(), at = contents_->scrolled(), whole = std::round(at / step) * step;
  // Comes back here after the snap, then close enough to a whole page to go on.
  if ((autoMove_ || scrollMode_ == paging) && std::abs(at - whole) > tolerance)
    return contents_->scrollTo(whole, snapTime, {this, &CCListView::rested});
  if (listMode_ == ring) contents_->scrollTo(getShowIndex() * step);  // once round is where it began
  // The flag is set before the delegate hears of it, and a second rest without a movement between
  // is not reported.
  if (!std::exchange(atRest_, true) && Delegate) Delegate->showIndex(getShowIndex());
}

// --- Touches. Whatever a page does with its tap may refill the list or take it off the stage.

bool CCListView::touchBegan(const Touch& touch) {
  const Vec2 point = touch.in(*this);
  // While one finger is down, a second one is refused.
  const bool isOther = finger_.id >= 0 && finger_.id != touch.id;
  if (isOther || !isShown() || !Rect({0, 0}, view_).contains(point)) return false;
  letGo(touch);  // an owner who hands touches over may keep the end of a tap to himself
  contents_->stop();
  toTurn_ = 0;
  // The touch is registered before the page hears of it, and the page is added just if it accepts.
  finger_ = {touch.id, point, point};
  const Ref<Layer> page = pageAt(touch);
  if (page && page->touchBegan(touch)) finger_.page = page;
  return true;
}

Layer* CCListView::pageAt(const Touch& touch) const {
  // Pages of a ring stand away from their slots, so a tap goes to the one in front.
  if (listMode_ == ring) return GetItemLayer(getShowIndex());
  const Vec2 point = touch.in(*contents_);
  const auto page = std::ranges::find_if(pages_, [&](const Page& page) { return page.slot.contains(point); });
  return page == pages_.end() ? nullptr : page->layer.get();
}

void CCListView::touchMoved(const Touch& touch) {
  if (touch.id != finger_.id) return;
  const Vec2 point = touch.in(*this);
  // A finger 6 across and 9 up has gone 10.8 points: the page gets a cancelled touch and the tap
  // is over.
  if ((point - finger_.begin).length() > tapLimit) letGoOfPage(touch);
  // The step is taken even outside the view, so coming back in doesn't make the contents jump.
  finger_.step = point - std::exchange(finger_.last, point);
  if (!scrolls_ || !Rect({0, 0}, view_).contains(point)) return;
  if (contents_->along(finger_.step) != 0) {
    leaveRest();
    tell(Moving::dragged);
  }
  contents_->follow(finger_.step);
}

void CCListView::touchEnded(const Touch& touch) {
  if (touch.id != finger_.id) return;
  // Emptied before the page acts: its handler may refill the list, and letGo would then cancel the
  // same touch again.
  const Finger finger = std::exchange(finger_, {});
  // A page still held means that the finger hardly moved, so this is a tap and not a swipe. The
  // reference keeps the page alive if its handler removes it.
  if (const Ref<Layer> page = finger.page.get()) {
    page->touchEnded(touch);
    return settle();
  }
  if (!scrolls_) return settle();
  const Vec2 way = touch.in(*this) - finger.begin;
  // Dragging down or to the right leads to the page before.
  const bool isBack = direction_ == vertical ? way.y < 0 : way.x > 0;
  if (scrollMode_ == paging) {
    if (turn(isBack ? -1 : 1, true)) return;
    // At an end the delegate is told, and the contents then get the last step of the finger as in
    // free scrolling.
    tell(Moving::noFurtherPage);
  }
  contents_->letGo(finger.step);
}

void CCListView::touchCancelled(const Touch& touch) {
  if (touch.id != finger_.id) return;
  letGo(touch);
  settle();
}

void CCListView::letGo(const Touch& touch) {
  letGoOfPage(touch);
  finger_ = {};
}

void CCListView::letGoOfPage(const Touch& touch) {
  // The page is taken out first, so it is cancelled at most once even if its handler leads back
  // here.
  if (const Ref<Layer> page = std::exchange(finger_.page, nullptr).get()) page->touchCancelled(touch);
}

void CCListView::settle() {
  // Off the stage nothing is moved; onEnter calls this again.
  if (!isRunning() || contents_->isMoving()) return;
  layOut();  // a cell may have folded
  contents_->settle();
}

void CCListView::onEnter() {
  Layer::onEnter();
  settle();  // it may have left while a page was turning
}

void CCListView::onExit() {
  // No touch is carried over to the next time on the stage.
  letGo({});
  Layer::onExit();
}

// --- The page

void CCListViewItemLayer::addChild(Node* child, int z, int tag) {
  // The page passes touches to its menus itself; listening on their own as well, they would react
  // before the list knows a tap from a swipe.
  if (auto* menu = dynamic_cast<Menu*>(child)) menu->setTouchEnabled(false);
  Layer::addChild(child, z, tag);
}

bool CCListViewItemLayer::touchBegan(const Touch& touch) {
  pressed_ = nullptr;
  // The button that unfolds may cover the whole cell: it comes last.
  const auto& children = getChildren();
  // From the last child to the first, so among overlapping menus the one added later or drawn
  // higher wins.
  for (auto child = children.rbegin(); child != children.rend() && !pressed_; ++child)
    if (auto* menu = dynamic_cast<Menu*>(*child); menu && menu != foldMenu_ && menu->touchBegan(touch)) pressed_ = menu;
  if (!pressed_ && foldMenu_ && foldMenu_->touchBegan(touch)) pressed_ = foldMenu_;
  // Taken even when no menu wants it, so that a tap beside the buttons arrives as itemClick.
  return true;
}

void CCListViewItemLayer::touchEnded(const Touch& touch) {
  if (const Ref<Menu> menu = std::exchange(pressed_, nullptr).get())
    menu->touchEnded(touch);
  else if (Delegate)
    Delegate->itemClick(this);
  // Ending the touch may release the look of the fold button, so it is set again from open_.
  showFold();
}

void CCListViewItemLayer::touchCancelled(const Touch& touch) {
  if (const Ref<Menu> menu = std::exchange(pressed_, nullptr).get()) menu->touchCancelled(touch);
  showFold();
}

void CCListViewItemLayer::addOtherLayer(Sprite* second, Vec2 position, Sprite* normal, Sprite* selected,
                                        Vec2 buttonPosition) {
  // Unless all three are there, the cell stays one that can't unfold.
  if (!second || !normal || !selected) return;
  auto* button =
      make<MenuItemSprite>(normal, selected, nullptr, Callback<MenuItem*>{this, &CCListViewItemLayer::enterClick});
  foldMenu_ = place(this, OwnCCMenu::menuWithItems({button}), buttonPosition, 3);
  foldButton_ = button;
  // Anchored at its lower edge, so fold leaves it in place while the others move up, and ordered
  // below the rest of the cell.
  second_ = place(this, second, position, {0.5f, 0}, -1);
  second->setVisible(false);
}

void CCListViewItemLayer::addOtherLayer(Sprite* normal, Sprite* selected, bool withEnter) {
  if (!normal || !selected) return;
  Callback<MenuItem*> tapped;
  // This form sets no second part, so a tap closes the open cells and unfolds nothing here.
  if (withEnter) tapped = {this, &CCListViewItemLayer::enterClick};
  place(this, OwnCCMenu::menuWithItems({make<MenuItemSprite>(normal, selected, nullptr, tapped)}), {0, 0});
}

void CCListViewItemLayer::enterClick() {
  // Read before the lists close their cells, because this one is closed among them; otherwise a
  // second tap would open it again.
  const bool open = !open_;
  // Goes up to the root, so lists that contain this list close their cells too.
  for (Node* node = getParent(); node; node = node->getParent())
    if (auto* list = dynamic_cast<CCListView*>(node)) list->CloseAllOpenLayer();
  fold(open);
}

// What stands in the upper part of the cell goes up to make room, the more the higher its anchor.
void CCListViewItemLayer::fold(bool open) {
  // Without a change of state nothing moves, which keeps the height from being added or taken
  // twice.
  if (!second_ || open == open_) return;
  open_ = open;
  // For a second part of 80, opening lifts a child with anchor height 1 by 80 and one with 0.5 by
  // 40, and the cell grows by 80. Closing takes the same amounts back.
  const float height = second_->getContentSize().height * (open ? 1 : -1);
  for (Node* child : getChildren())
    child->setPosition(child->getPosition() + Vec2{0, height * child->getAnchorPoint().y});
  setContentSize({getContentSize().width, getContentSize().height + height});
  second_->setVisible(open);
  showFold();
}

// The button stays pressed while the cell is open.
void CCListViewItemLayer::showFold() {
  if (!foldButton_) return;
  if (open_)
    foldButton_->selected();
  else
    foldButton_->unselected();
}
