#include "task/TipTaskFailLayer.h"

#include "ui/Layout.h"

TipTaskFailLayer::TipTaskFailLayer() {
  addBackdrop(this, 12);
  place(this, makePicture("MainLayer/Z_UI_ban_04.png"), {240, 400});
}

void TipTaskFailLayer::onEnter() {
  CommonTouchLayer::onEnter();
  showBottomBar(false);
}

void TipTaskFailLayer::onExit() {
  CommonTouchLayer::onExit();
  showBottomBar(true);
}

bool TipTaskFailLayer::touchBegan(const Touch&) {
  if (!isVisible()) return false;
  removeFromParent();
  return true;
}
