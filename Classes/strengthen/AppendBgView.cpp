/*
 * Builds the fixed frame of the screen and passes what happens on it to the delegate. The tab bar
 * is made with this object as its delegate, so it comes back here for its pictures and for
 * presses. The contents of a tab are not made here; the owner puts them on top.
 */
#include "strengthen/AppendBgView.h"

#include "strengthen/AppendLogic.h"
#include "ui/HelpBox.h"
#include "ui/Notices.h"
#include "ui/ui.h"

AppendBgView::AppendBgView() {
  showNotices(this);
  place(this, NetSprite::create("BG_01.png"), {0, 0}, {0, 0});
  auto* header = place(this, makePicture("Team/ZR_BG_03.png"), {240, 704}, {0.5f, 0});
  place(header, makePicture("append/ZHUN_ui_txt_01.png"), {header->getContentSize().width / 2, 24}, {0.5f, 0});
  auto* strip = place(this, makePicture("append/ZHUN_ui_ban_01.png"), {240, 662}, {0.5f, 0});
  // The remembered index decides which tab is lit at the start.
  auto* tabs = TabButton::createTab(3, AppendLogic::getInstance()->getTabIndex(), {375, 65}, this);
  tabs->reload();
  place(strip, tabs, {1, 4});
  const auto help = [] { CommonTipBox::showCommonTipBox(helpText("APPEND_HELP_TXT"), "战魂帮助说明", {0, 0.5f}); };
  place(this, Buttons::create(ButtonKind::help, Caption::none, help), {455, 728});
}

void AppendBgView::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->appendBgViewDismiss();
}

// The pictures are numbered from 2, so tab 0 takes ban_02b and tab 2 takes ban_04b; the lit ones
// end in a.
Node* AppendBgView::getTabButtonTitle(int index, TabButton*) {
  return makePicture("append/ZHUN_ui_ban_0" + std::to_string(index + 2) + "b.png");
}

Node* AppendBgView::getTabButtonHiliTitle(int index, TabButton*) {
  return makePicture("append/ZHUN_ui_ban_0" + std::to_string(index + 2) + "a.png");
}

Sprite* AppendBgView::getTabButtonHiliItem(TabButton*) { return makePicture("append/ZHUN_ui_ban_04c.png"); }
Sprite* AppendBgView::getTabButtonNormalItem(TabButton*) { return makePicture("append/ZHUN_ui_ban_04d.png"); }

void AppendBgView::tabButtonAction(int index, TabButton*) {
  if (Delegate) Delegate->tabButtonAction(index);
}
