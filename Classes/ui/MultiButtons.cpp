/*
 * Builds a strip of pictures supplied by the delegate and turns touches on them into selections.
 * Creation only stores the settings; reload asks for the pictures and records their rectangles,
 * from which both touch handling and the highlight work. A touch goes through buttonAt to find its
 * button, setSelecedIdx to mark it and tell to report it, at the press or at the release depending
 * on onRelease_.
 */
#include "ui/MultiButtons.h"

#include "ui/Layout.h"

MultiButtons* MultiButtons::createMultiButtons(int count, int align, int actionType, int keepSelect, Vec2 gap,
                                               MultiButtonsDelegate* delegate) {
  auto* buttons = make<MultiButtons>();
  buttons->setCount(count);
  buttons->setAlign(align);
  buttons->setActionTp(actionType);
  buttons->setKeepSelectStatus(keepSelect);
  buttons->setTab(gap);
  buttons->setDelegate(delegate);
  return buttons;
}

MultiButtons::MultiButtons() {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  setAnchorIgnored(false);
}

// --- Building

void MultiButtons::reload() {
  removeAllChildren();
  rects_.clear();
  if (!delegate_) return;
  highlight_ = place(this, delegate_->getMultiButtonsHiSprite(this), {0, 0}, 1);
  if (highlight_) highlight_->setVisible(false);

  // The first button of a column is its uppermost one, so it is built from its end.
  rects_.resize(std::max(0, count_));
  Vec2 corner{column_ ? std::trunc(gap_.x) : 0, column_ ? 0 : std::trunc(gap_.y)};
  Size last;
  // With three buttons 40 high and a vertical gap of 10, a column puts index 2 at y 0, index 1 at
  // 50 and index 0 at 100; corner.y ends at 150, and taking off the last gap gives a height of
  // 140.
  for (int n = 0; n < count_; ++n) {
    const int i = column_ ? count_ - 1 - n : n;
    Sprite* button = delegate_->getMultiButtonsSprites(i, this);
    if (!place(this, button, corner, {0, 0})) return;
    last = {std::trunc(button->getContentSize().width), std::trunc(button->getContentSize().height)};
    rects_[i] = {corner, last};
    if (column_)
      corner.y = std::trunc(corner.y + last.height + gap_.y);
    else
      corner.x = std::trunc(corner.x + last.width + gap_.x);
  }
  setContentSize(column_ ? Size{last.width + 2 * gap_.x, corner.y - gap_.y}
                         : Size{corner.x - gap_.x, last.height + 2 * gap_.y});
  setSelecedIdx(selected_);
}

Rect MultiButtons::getItemRect(int index) const {
  return index >= 0 && index < static_cast<int>(rects_.size()) ? rects_[index] : Rect();
}

// --- Selecting

// The highlight also follows the finger onto a button that can't be selected, as long as it is held.
void MultiButtons::setSelecedIdx(int index) {
  const bool exists = index >= 0 && index < count_;
  // An index outside the strip is stored without asking the delegate, which is how -1 clears the
  // selection; its empty rectangle then hides the highlight.
  if (!exists || (delegate_ && delegate_->getMultiButtonsCanSelect(index, this))) selected_ = index;
  if (!highlight_) return;
  const Rect button = getItemRect(index);
  highlight_->setVisible(button.width > 0);
  highlight_->setAnchorPoint(0.5f, 0.5f);
  highlight_->setPosition(button.center());
}

int MultiButtons::buttonAt(const Touch& touch) const {
  const Vec2 point = touch.in(*this);
  // Slots after a missing picture keep zero width and are passed over.
  const auto button = std::ranges::find_if(rects_, [&](const Rect& r) { return r.width > 0 && r.contains(point); });
  return button == rects_.end() ? -1 : static_cast<int>(button - rects_.begin());
}

void MultiButtons::tell(int index) {
  // Compared with before_, since setSelecedIdx may already have changed selected_.
  if (!delegate_ || (index == before_ && !delegate_->getMultiButtonsCanReSelect(index, this))) return;
  if (delegate_->getMultiButtonsCanSelect(index, this))
    delegate_->multiButtonsAction(index, this);
  else
    delegate_->multiButtonsActionByCantSelect(index, this);
}

// --- Touches

bool MultiButtons::touchBegan(const Touch& touch) {
  const int button = isShown() ? buttonAt(touch) : -1;
  if (button < 0) return false;
  before_ = selected_;
  setSelecedIdx(button);
  if (!onRelease_) tell(button);
  return true;
}

void MultiButtons::touchMoved(const Touch& touch) {
  const int button = buttonAt(touch);
  if (onRelease_ && button >= 0) setSelecedIdx(button);
}

void MultiButtons::touchEnded(const Touch& touch) {
  const int button = onRelease_ ? buttonAt(touch) : -1;
  if (button < 0) return touchCancelled(touch);
  setSelecedIdx(button);
  setSelecedIdx(keeps_ ? selected_ : -1);  // from one that can't be selected back to the one that is
  tell(button);
}

// In release mode a drag may have changed selected_, so before_ brings the old choice back; in
// press mode the choice was made at once, and only the highlight may have to return to it.
void MultiButtons::touchCancelled(const Touch&) { setSelecedIdx(!keeps_ ? -1 : onRelease_ ? before_ : selected_); }
