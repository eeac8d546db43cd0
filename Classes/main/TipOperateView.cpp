/*
 * Places a picture whose one button removes the view, and hides the bottom bar for it.
 */
#include "main/TipOperateView.h"

#include "ui/BottomBar.h"
#include "ui/ui.h"

TipOperateView::TipOperateView() {
  Sprite* panel = place(this, makePicture("MainLayer/Z_UI_ban_01.png"), {240, 400});
  place(panel, Buttons::create("SH_UI_obj_17.png", "", {this, [this] { removeFromParent(); }}), {425, 608});
  hideBottomBar(this);
}
