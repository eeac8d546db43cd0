/*
 * Scrolls a row or column of equally long items and builds each one through ShowItems when it
 * first comes near the window. SetListBoxInf starts a filling; from then on the Scroller's moves
 * call load, which makes, shows and hides items. One finger at a time holds the list, and its
 * touch goes to the item's menu, to the item or to the scrolling. Because handlers may refill the
 * list in the middle of a method, fills_ is compared before and after such calls, and the method
 * stops if it has changed.
 */
#include "ui/ListBoxClass.h"

#include <cmath>

namespace {

constexpr int tapLimit = 10;  // points that a finger may wander before its tap becomes a drag
constexpr float swipeLength = 77.5f, swipeDrift = 60;

}  // namespace

ListBoxClass::ListBoxClass() {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  setVisible(false);
  SetListBoxClip({0, 0}, {static_cast<float>(VarnelScreenWidth), static_cast<float>(VarnelScreenHeight)});
  addChild(contents_, 3);
  contents_->onMove({this, &ListBoxClass::load});
  contents_->onRest({this, &ListBoxClass::tellPosition});
}

void ListBoxClass::SetListBoxClip(Vec2 low, Vec2 high) {
  clip_ = {low, {high.x - low.x, high.y - low.y}};
  setContentSize({high.x, high.y});
}

// --- Filling

void ListBoxClass::SetListBoxInf(int direction, int count, float step) {
  ReleaseListBoxClass();
  direction_ = direction;
  setVisible(count > 0 && step > 0);
  if (!isVisible()) return;

  step_ = step;
  window_ = direction == vertical ? clip_.top() : clip_.right();
  contents_->setDirection(direction);
  contents_->setEnds(0, step * count - window_);
  items_.resize(count);
  // ShowItems may itself call SetListBoxInf; the inner call has then finished the work, and going
  // on would do it again for a filling that is gone.
  const unsigned fill = fills_;
  load();
  if (fill != fills_) return;
  if (direction == vertical && std::exchange(playCartoon_, false)) flyIn();
  tellPosition();
}

void ListBoxClass::ReleaseListBoxClass() {
  ++fills_;
  if (finger_.menu) finger_.menu->touchCancelled({});
  // The id goes back to -1, so later moves of a finger still down are ignored.
  finger_ = {};
  items_.clear();
  first_ = -1;
  contents_->stop();
  contents_->setPosition(0, 0);
  contents_->setEnds(0, 0);
  contents_->removeAllChildren();
}

void ListBoxClass::load() {
  if (items_.empty()) return;
  const int first = std::max(0, static_cast<int>(contents_->scrolled() / step_));
  // Called as the contents move, but there is work only when another item reaches the edge.
  // ReleaseListBoxClass sets first_ to -1 to force it.
  if (first == first_) return;
  first_ = first;
  const int ahead = 1 + static_cast<int>(Scroller::fastest / step_);  // what the next frame may bring into view
  // With items of 120 scrolled by 250 in a window of 600, items 2 to 7 show: first is 2 and to,
  // which is excluded, is 2 + 5 + 1 = 8, before ahead widens both sides.
  const int from = first - ahead, to = first + static_cast<int>(window_ / step_) + 1 + ahead;
  const unsigned fill = fills_;
  for (int i = 0; i < static_cast<int>(items_.size()); ++i) {
    const bool near = i >= from && i < to;
    if (near && !items_[i].layer) {
      const Ref<Layer> layer = items_[i].layer = make<Layer>();
      // A column hangs from the top of the window: at 600, item 0 lies at 480 and item 1 at 360.
      layer->setPosition(direction_ == vertical ? Vec2{0, window_ - (i + 1) * step_} : Vec2{i * step_, 0});
      contents_->addChild(layer);
      ShowItems(i, layer);
      if (fill != fills_) return;
    }
    // Items out of range are hidden, not destroyed, so ShowItems runs at most once an item in each
    // filling.
    if (items_[i].layer) items_[i].layer->setVisible(near);
  }
}

void ListBoxClass::flyIn() {
  for (size_t i = 0; i < items_.size(); ++i) {
    Layer* layer = items_[i].layer;
    if (!layer) continue;
    const Vec2 home = layer->getPosition();
    // With the clip's right side at 440, item 0 starts 440 aside and item 3 starts 660, and they
    // take 0.12 s and 0.3 s.
    layer->setPosition(home.x + clip_.right() * (1 + i / 6.f), home.y);
    layer->run(act::moveTo(0.12f + 0.06f * i, home));
  }
}

void ListBoxClass::addMenuChild(Menu* menu, int index, int z, int tag) {
  if (!menu || index < 0 || index >= getItemCount()) return;
  Item& item = items_[index];
  if (item.menu && item.menu != menu) item.menu->removeFromParent();
  item.menu = menu;
  // The list passes touches on by hand; a menu that also listened itself would get them twice.
  menu->setTouchEnabled(false);
  if (item.layer) item.layer->addChild(menu, z, tag);
}

Layer* ListBoxClass::GetItemLayer(int index) const {
  return index >= 0 && index < getItemCount() ? items_[index].layer.get() : nullptr;
}

// --- Scrolling

int ListBoxClass::GetPositionInfo() const {
  const float at = contents_->scrolled();
  return at <= 0 ? atStart : at >= contents_->end() ? atEnd : between;
}

void ListBoxClass::SetItemsBegin(int where) {
  const bool toEnd = where == (direction_ == vertical ? 1 : 3);
  contents_->scrollTo(toEnd ? contents_->end() : 0);
  tellPosition();
}

void ListBoxClass::SetItemsBegin(Vec2 position) {
  contents_->scrollTo(std::max(0.f, std::min(contents_->along(position), contents_->end())));
  tellPosition();
}

void ListBoxClass::SetItemsBeginAdjust(Vec2 point) {
  const float distance = direction_ == vertical ? point.y : point.x - window_;
  contents_->scrollTo(std::trunc(std::clamp(distance, 0.f, contents_->end())));
  tellPosition();
}

void ListBoxClass::SetItemsBeginByIdx(int index) { SetItemsBeginAdjust({step_ * (index + 1), step_ * index}); }

void ListBoxClass::MoveByAcceleration(Vec2 push) {
  contents_->scrollTo(contents_->scrolled() + contents_->along(push));
  contents_->letGo(push * 0.5f);
}

// --- Touches

bool ListBoxClass::touchBegan(const Touch& touch) {
  const Vec2 point = touch.in(*this);
  const bool inside = point.x > clip_.x && point.x < clip_.right() && point.y > clip_.y && point.y < clip_.top();
  if (finger_.id >= 0 || items_.empty() || !isShown() || !inside) return false;
  contents_->stop();
  finger_ = {touch.id, point, point};
  pressItem(touch);
  return true;
}

void ListBoxClass::pressItem(const Touch& touch) {
  const Vec2 point = touch.in(*contents_);
  const float distance = direction_ == vertical ? window_ - point.y : point.x;
  // Rounds down also below zero, so a point before the first item gives -1, not 0.
  const int index = static_cast<int>(std::floor(distance / step_));
  if (index < 0 || index >= getItemCount()) return;
  finger_.clicked = index;
  const Ref<Menu> menu = items_[index].menu.get();
  if (!menu) return;
  finger_.touched = index;
  const unsigned fill = fills_;
  ItemsTouchBegan(touch, index, items_[index].layer);
  if (fill != fills_ || !menu->touchBegan(touch)) return;
  finger_.menu = menu;
  // The button has the touch, so lifting the finger must not count as a tap on the item too.
  finger_.clicked = -1;
}

void ListBoxClass::letGo(const Touch& touch) {
  finger_.clicked = -1;
  // Each is cleared before it is told, so calling this again during a drag tells nobody twice.
  if (const Ref<Menu> menu = std::exchange(finger_.menu, nullptr).get()) menu->touchCancelled(touch);
  const int index = std::exchange(finger_.touched, -1);
  if (const Ref<Layer> layer = GetItemLayer(index)) ItemsTouchCancel(touch, index, layer);
}

void ListBoxClass::touchMoved(const Touch& touch) {
  if (touch.id != finger_.id || !IsCanMove) return;
  const Vec2 point = touch.in(*this), way = point - finger_.begin;
  if (std::max(std::abs(static_cast<int>(way.x)), std::abs(static_cast<int>(way.y))) > tapLimit) letGo(touch);
  if (touch.id != finger_.id) return;  // the item has refilled the list
  // Measured also outside the window, so the contents don't jump when the finger comes back.
  finger_.step = point - std::exchange(finger_.last, point);
  if (!clip_.contains(point)) return;
  contents_->follow(finger_.step);
  tellPosition();
}

// Whatever is told here may refill the list or take it off the stage.
void ListBoxClass::touchEnded(const Touch& touch) {
  if (touch.id != finger_.id) return;
  // Cleared before the handlers run, since they may refill the list; the copy still says whom to
  // tell.
  const Finger finger = std::exchange(finger_, {});
  const unsigned fill = fills_;
  const auto isSame = [&] { return fill == fills_ && isRunning(); };

  checkSwipe(touch.in(*this) - finger.begin);
  if (!isSame()) return;
  if (const Ref<Menu> menu = finger.menu.get()) menu->touchEnded(touch);
  if (!isSame()) return;
  if (const Ref<Layer> layer = GetItemLayer(finger.touched)) ItemsTouchEnd(touch, finger.touched, layer);
  if (!isSame()) return;
  if (const Ref<Layer> layer = GetItemLayer(finger.clicked)) ItemsClickBack(finger.clicked, layer);
  if (!isSame()) return;

  contents_->letGo(finger.step);
}

void ListBoxClass::checkSwipe(Vec2 way) {
  // 80 to the side and 50 up is a swipe; 80 and 70 is not.
  const bool aside = std::abs(way.x) >= swipeLength && std::abs(way.y) <= swipeDrift;
  const bool wrongWay = (TouchRemoveDirection == 1 && way.x < 0) || (TouchRemoveDirection == 2 && way.x > 0);
  if (!IsTouchRemove || direction_ != vertical || !aside || wrongWay || !ListBoxClassDelegate) return;
  IsTouchRemove = false;
  ListBoxClassDelegate->ListBoxClassClose();
}

void ListBoxClass::touchCancelled(const Touch& touch) {
  if (touch.id != finger_.id) return;
  letGo(touch);
  finger_ = {};
  contents_->settle();
}

void ListBoxClass::onExit() {
  if (finger_.id >= 0) letGo({});
  finger_ = {};
  Layer::onExit();
}

void ListBoxClass::visit(Renderer& renderer) {
  if (!isVisible()) return;
  renderer.pushClip(worldTransform().bounds(clip_), {.x = direction_ == horizontal, .y = direction_ == vertical});
  Layer::visit(renderer);
  renderer.popClip();
}
