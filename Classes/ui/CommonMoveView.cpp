/*
 * Runs a side panel from its first slide to its removal. initUi reads the direction and the title,
 * so both must be set before it; it makes the panel first, because the tab hangs on it, and slides
 * it in last. The tab and a fitting swipe both end in the same slide out, whose last action
 * removes the view.
 */
#include "ui/CommonMoveView.h"

#include "ui/Layout.h"
#include "ui/NetSprite.h"
#include "ui/OwnCCMenu.h"

namespace {

constexpr float panelWidth = 456, panelY = 84, fromRightX = 24;
constexpr float tabMargin = 22, titleMargin = 58, tabY = 470;
constexpr float slideTime = 0.2f;
constexpr float swipeLength = 77.5f, swipeDrift = 60;

}  // namespace

void CommonMoveView::initUi() {
  init();
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  const bool fromLeft = Direction != 0;
  hidden_ = {fromLeft ? -panelWidth : VarnelScreenWidth, panelY};
  shown_ = {fromLeft ? 0 : fromRightX, panelY};
  panel_ = place(this, NetSprite::create("Team/ZR_ui_ban_01.png"), shown_, {0, 0});
  panel_->setFlipX(fromLeft);
  initTitle(TitlePath);
  updataView();
  playOpenAimi();
}

void CommonMoveView::initTitle(const std::string& picture) {
  // The old tab goes before the new picture is looked up, so a missing picture leaves no tab.
  if (tab_) tab_->removeFromParent();
  Sprite* title = NetSprite::create(picture);
  if (!title) return;
  Sprite* tab = NetSprite::create("Team/ZR_ui_txt_c01.png");
  tab->setFlipX(Direction != 0);
  const auto button = [this](Sprite* face, float margin) {
    auto* item = make<MenuItemSprite>(face, nullptr, nullptr, Callback<MenuItem*>{this, &CommonMoveView::closeClick});
    const bool fromLeft = Direction != 0;
    item->setAnchorPoint(fromLeft ? 1 : 0, 0.5f);
    item->setPosition(fromLeft ? panel_->getContentSize().width - margin : margin, tabY);
    return item;
  };
  tab_ = place(panel_, OwnCCMenu::menuWithItems({button(tab, tabMargin), button(title, titleMargin)}), {0, 0});
}

void CommonMoveView::slideTo(Vec2 position, Callback<> then) {
  // A close during the opening slide must end that move first, or two moves would pull the panel
  // at once.
  panel_->stopAllActions();
  panel_->run(act::sequence(act::easeOut(act::moveTo(slideTime, position), 2), act::call(std::move(then))));
}

void CommonMoveView::playOpenAimi() {
  panel_->setPosition(hidden_);
  slideTo(shown_, {});
}

void CommonMoveView::playCloseAimi() {
  slideTo(hidden_, {this, [this] { removeFromParent(); }});
}

void CommonMoveView::closeClick() { playCloseAimi(); }

bool CommonMoveView::touchBegan(const Touch& touch) {
  const Rect band{0, panel_->getPosition().y, static_cast<float>(VarnelScreenWidth), panel_->getContentSize().height};
  return band.contains(touch.in(*this));
}

void CommonMoveView::touchEnded(const Touch& touch) {
  const Vec2 way = touch.in(*this) - toLocal(touch.start);
  // Moving 100 to the right gives wrongWay 2: a setting of 2 refuses the swipe, 1 and 0 accept it.
  const int wrongWay = way.x > 0 ? 2 : 1;
  if (!IsCommonMoveViewTouchRemove || std::abs(way.x) < swipeLength || std::abs(way.y) > swipeDrift ||
      TouchRemoveCommonMoveViewDirection == wrongWay)
    return;
  // Cleared so that another swipe during the slide does not start it again.
  IsCommonMoveViewTouchRemove = false;
  playCloseAimi();
}
