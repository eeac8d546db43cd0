/*
 * Builds a scrolling row of tabs with one highlight that moves to the selected tab. The pictures
 * come from the delegate, with plain ones as a fallback, and reload must run before the tabs can
 * be picked, because it measures their width. Touches either select a tab or drag the row; both
 * picking and skipping go through setSelecedIdx, but only picking tells the delegate.
 */
#include "ui/TabButton.h"

#include "ui/Layout.h"

namespace {

constexpr float margin = 5, gap = 2;
constexpr float tapLimit = 15;
constexpr int highlightTag = 1000, highlightedTitleTag = 201;  // the latter + the tab's index

}  // namespace

TabButton* TabButton::createTab(int count, int selected, Size view, TabButtonDelegate* delegate) {
  return make<TabButton>(count, selected, view, delegate);
}

TabButton::TabButton(int count, int selected, Size view, TabButtonDelegate* delegate)
    : count_(count), selected_(selected >= 0 && selected < count ? selected : 0), delegate_(delegate) {
  initWithParam(view, 1);
}

// --- Building

float TabButton::tabX(int index) const { return margin + index * (tab_.width + gap); }

void TabButton::reload() {
  Node* row = getContainer();
  row->removeAllChildren();
  Sprite* highlight = delegate_ ? delegate_->getTabButtonHiliItem(this) : nullptr;
  if (!highlight) highlight = makePicture("SH_UI_14.png");
  // Must be known before the tabs are added, as tabX works with it.
  tab_ = highlight->getContentSize();
  place(row, highlight, {0, 0}, {0, 0}, 2, highlightTag);
  for (int i = 0; i < count_; ++i) addTab(i);
  // At least as wide as the view: three tabs of 140 need 5 + 3 * 142 = 431, so a view of 440 keeps
  // 440.
  setContentSize(static_cast<int>(std::max(tabX(count_), getViewSize().width)), static_cast<int>(getViewSize().height));
  // Needed even for an unchanged selection: the new highlight stands at 0 and the highlighted
  // titles are hidden. A selection beyond a smaller count falls back to the first tab.
  setSelecedIdx(selected_ < count_ ? selected_ : 0);
}

void TabButton::addTab(int index) {
  Node* row = getContainer();
  Sprite* ground = delegate_ ? delegate_->getTabButtonNormalItem(this) : nullptr;
  if (!ground) ground = makePicture("SH_UI_13.png");
  place(row, ground, {tabX(index), 0}, {0, 0});
  Node* title = delegate_ ? delegate_->getTabButtonTitle(index, this) : nullptr;
  if (!title) return;
  const Size size = title->getContentSize(), around = ground->getContentSize();
  const Vec2 position{tabX(index) + std::trunc((around.width - size.width) / 2),
                      std::trunc((around.height - size.height) / 2)};
  place(row, title, position, {0, 0}, 2);
  // No test for a delegate here: without one there was no title.
  Node* highlighted = delegate_->getTabButtonHiliTitle(index, this);
  if (!highlighted) return;
  // Its own position is read as an offset before place moves it.
  place(row, highlighted, position + highlighted->getPosition(), {0, 0}, 2, highlightedTitleTag + index);
  highlighted->setVisible(false);
}

// --- Selecting

void TabButton::setSelecedIdx(int index) {
  if (index < 0 || index >= count_) return;
  // Hidden before selected_ changes, since the title is found by that index.
  showHighlightedTitle(false);
  selected_ = index;
  showHighlightedTitle(true);
  if (Node* highlight = getContainer()->getChildByTag(highlightTag)) highlight->setPosition(tabX(index), 0);
}

void TabButton::showHighlightedTitle(bool shown) {
  if (Node* title = getContainer()->getChildByTag(highlightedTitleTag + selected_)) title->setVisible(shown);
}

bool TabButton::skipTo(int index) {
  if (index < 0 || index >= count_) return false;
  setSelecedIdx(index);
  const Vec2 offset = getContentOffset();
  // Scrolls no further than needed. In a view of 440 at offset 0, a tab of 140 at 431 sticks out
  // by 131, so the offset becomes -131; a tab at -60 moves the row right by 60.
  const float left = offset.x + tabX(index), beyond = left + tab_.width - getViewSize().width;
  setContentOffset({offset.x - (beyond > 0 ? beyond : std::min(left, 0.f)), offset.y});
  return true;
}

bool TabButton::pick(const Touch& touch) {
  const float x = touch.in(*getContainer()).x - margin;
  // With tabs of 140, a touch at 300 gives 295 / 142, so index 2. A gap belongs to the tab on its
  // left, and touches outside the row count for the nearest end.
  const int index = std::clamp(static_cast<int>(x / (tab_.width + gap)), 0, std::max(0, count_ - 1));
  if (index == selected_) return false;
  setSelecedIdx(index);
  if (delegate_) delegate_->tabButtonAction(index, this);
  return true;
}

// --- Touches

bool TabButton::touchBegan(const Touch& touch) {
  if (!CCLayerScroll::touchBegan(touch)) return false;
  // When tabs are picked on press, a touch that picks one doesn't drag; one on the selected tab
  // does.
  drags_ = onRelease_ || !pick(touch);
  return true;
}

void TabButton::touchMoved(const Touch& touch) {
  if (drags_) CCLayerScroll::touchMoved(touch);
}

void TabButton::touchEnded(const Touch& touch) {
  CCLayerScroll::touchEnded(touch);
  // Measured against this view, not the row, which moves along with the finger.
  if (onRelease_ && isShown() && std::abs(touch.in(*this).x - toLocal(touch.start).x) <= tapLimit) pick(touch);
}
