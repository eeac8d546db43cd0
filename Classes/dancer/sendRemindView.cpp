/*
 * Builds a box with a notice and two buttons. One runs the stored callback and closes, the other
 * only closes; the box itself sends nothing.
 */
#include "dancer/sendRemindView.h"

#include "dancer/WujiTexts.h"

using namespace wuji;

sendRemindView::sendRemindView(Callback<> confirmed) : confirmed(std::move(confirmed)) {
  Node* contents = makeGround({400, 268});
  Sprite* frame = place(contents, makePicture("SH_UI_aban_04d.png"), {200, 94}, byFoot);
  // The lines are children of the frame, so they are centred by its width and not by that of the
  // contents.
  const float middle = frame->getContentSize().width / 2;
  place(frame, text("您当前的鲜花不足", 18, cream), {middle, 120}, byFoot);
  place(frame, text("赠送时会额外花费元宝。", 18, cream), {middle, 86}, byFoot);
  place(frame, text("匈奴入侵会掉落鲜花", 16, {255, 72, 0}), {middle, 24}, byFoot);
  place(contents, Buttons::create(ButtonKind::amber, Caption::boxOk, {this, &sendRemindView::confirmClick}), {80, 0},
        byFoot);
  place(contents, Buttons::create(ButtonKind::red, Caption::close, {this, &sendRemindView::closeClick}), {320, 0},
        byFoot);
  setType(2);
  stayOpen();
  setMidLayer(contents);
  initUI();
}

void sendRemindView::confirmClick() {
  // Called before the removal, which may destroy the box and the callback with it.
  confirmed();
  removeFromParent();
}
