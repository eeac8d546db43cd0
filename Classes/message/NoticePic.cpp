/*
 * Shows pictures as pages of a list view, with a row of dots beneath. This layer takes the touches
 * itself and hands them on to the pager, which lets it tell a tap from a swipe. A timer turns the
 * pages except while a finger is down.
 */
#include "message/NoticePic.h"

#include "ui/Layout.h"

namespace {

constexpr float turnSeconds = 3, tapLimit = 10;
constexpr int dotStep = 20;
constexpr float dotsY = 20;

}  // namespace

NoticePic::NoticePic(const std::vector<Sprite*>& pictures) {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);

  Size size;
  CCListView::Pages pages;
  for (Sprite* picture : pictures) {
    size = {std::max(size.width, picture->getContentSize().width),
            std::max(size.height, picture->getContentSize().height)};
    auto* page = make<CCListViewItemLayer>();
    place(page, picture, {0, 0});
    pages.push_back(page);
  }
  setContentSize(size);
  pager_ = place(this, CCListView::CCListViewWithNodes(pages, CCListView::horizontal, size), {0, 0});
  pager_->SetScrollMode(CCListView::paging);
  pager_->setTouchEnabled(false);

  for (int i = 0; i < pager_->getListNum(); ++i) placePicture(this, {"MainLayer/GG_UI_OBJ_01A.png", {dotX(i), dotsY}});
  selectedDot_ = place(this, makePicture("MainLayer/GG_UI_OBJ_01.png"), {dotX(0), dotsY});
  schedule(&NoticePic::turn, turnSeconds);
}

float NoticePic::dotX(int page) const {
  // Needs the content size and the pager set beforehand. At width 400 with four pages the dots
  // stand at 170, 190, 210 and 230.
  return getContentSize().width / 2 + dotStep * (page - (pager_->getListNum() / 2 - 1)) - dotStep / 2;
}

void NoticePic::visit(Renderer& renderer) {
  selectedDot_->setPosition(dotX(pager_->getShowIndex()), dotsY);
  Layer::visit(renderer);
}

void NoticePic::turn(float) {
  // When MoveLeft can't go further, the first page comes up again.
  if (!touching_ && !pager_->MoveLeft()) pager_->setBeginShowIndex(0);
}

bool NoticePic::touchBegan(const Touch& touch) {
  if (!isShown() || !contains(touch.position)) return false;
  touching_ = true;
  pager_->touchBegan(touch);
  return true;
}

void NoticePic::touchEnded(const Touch& touch) {
  touching_ = false;
  // Measured from start to end within this layer: a move by 6 and 8 has length 10 and is still a
  // tap.
  const bool isTap = (touch.in(*this) - toLocal(touch.start)).length() <= tapLimit;
  if (!isTap) return pager_->touchEnded(touch);
  // The pager has seen the touch begin, so it must be told to drop it before the tap is reported.
  pager_->touchCancelled(touch);
  if (Delegate) Delegate->clickItem(pager_->getShowIndex());
}

void NoticePic::touchCancelled(const Touch& touch) {
  touching_ = false;
  pager_->touchCancelled(touch);
}
