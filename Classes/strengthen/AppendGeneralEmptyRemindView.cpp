/*
 * Shows the text in a panel over a darkened screen and removes itself after 1.4 seconds, without
 * telling anyone.
 */
#include "strengthen/AppendGeneralEmptyRemindView.h"

#include "ui/Layout.h"

AppendGeneralEmptyRemindView::AppendGeneralEmptyRemindView(const std::string& text) {
  addBackdrop(this, 128);
  Sprite* panel = place(this, makePicture("generalSelect/XJ_ui_fban_05.png"), {240, 400});
  fitWidth(placeInMiddle(panel, makeText(text, 18, yellow, bold)), 380);
  run(act::sequence(act::delay(1.4f), act::removeSelf()));
}
