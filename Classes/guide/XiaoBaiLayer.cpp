/*
 * Picks one of three pictures by number and reports its own end to a delegate, which may be gone
 * by then.
 */
#include "guide/XiaoBaiLayer.h"

#include "ui/Layout.h"

XiaoBaiLayer::XiaoBaiLayer(int dialogType) {
  setTouchPriority(Menu::defaultPriority - 1);
  addBackdrop(this, 64);
  const char* picture = dialogType == 1   ? "MainLayer/Z_UI_ban_03.png"
                        : dialogType == 2 ? "MainLayer/Z_UI_ban_02.png"
                                          : "MainLayer/Z_UI_ban_01.png";
  place(this, makePicture(picture), {11, 100}, {0, 0});
}

void XiaoBaiLayer::touchEnded(const Touch&) {
  if (delegate_) delegate_->closeXiaoBaiLayer(this);
  removeFromParent();
}

// Follows a removal by other hands too, while closeXiaoBaiLayer comes from a touch alone.
void XiaoBaiLayer::onExit() {
  BaseLayer::onExit();
  if (delegate_) delegate_->XiaoBaiLayerDismiss(this);
}
