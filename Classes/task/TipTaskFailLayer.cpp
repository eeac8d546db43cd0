/*
 * Puts one picture over a backdrop; the first touch while it is visible is taken and removes it.
 */
#include "task/TipTaskFailLayer.h"

#include "ui/BottomBar.h"
#include "ui/Layout.h"

TipTaskFailLayer::TipTaskFailLayer() {
  addBackdrop(this, 12);
  place(this, makePicture("MainLayer/Z_UI_ban_04.png"), {240, 400});
  hideBottomBar(this);
}

bool TipTaskFailLayer::touchBegan(const Touch&) {
  if (!isVisible()) return false;
  removeFromParent();
  return true;
}
