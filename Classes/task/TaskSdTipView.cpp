/*
 * Builds a small panel in the constructor: banner, one sentence, up to two price rows and a
 * button. A price of zero or less gets no row. A tap on the button informs the delegate and then
 * removes the panel.
 */
#include "task/TaskSdTipView.h"

#include "ui/ui.h"

static void addPrice(Node* panel, const std::string& text, const char* icon, float y) {
  Label* price = place(panel, makeText(text, 20, yellow), {165, y}, {0, 0.5f});
  // The icon follows the text: one 100 wide ends at 265, so its icon stands at 273.
  place(panel, makePicture(icon), {173 + price->getContentSize().width, y}, {0, 0.5f});
}

TaskSdTipView::TaskSdTipView(bool isCopy, int stamina, int gold) {
  addBackdrop(this, 128);
  Sprite* panel = place(this, makePicture("SH_UI_aban_04c.png"), {240, 400});
  const Size size = panel->getContentSize();
  Sprite* banner = place(panel, makePicture("SH_UI_aban_04a.png"), {size.width / 2, size.height - 10});
  placeInMiddle(banner, makePicture(isCopy ? "task/B_UI_WEN_14a.png" : "task/B_UI_WEN_14.png"));
  place(panel, makeText(isCopy ? "副本扫荡可轻松获得奖励" : "天下扫荡可轻松获得奖励", 20), {size.width / 2, 190});
  if (stamina > 0) addPrice(panel, "消耗:" + std::to_string(stamina) + "点", "SH_UI_obj_03.png", 150);
  // Below a stamina row gold stands at 115; alone it moves up to 145.
  if (gold > 0) addPrice(panel, "花费:" + std::to_string(gold), "SH_UI_obj_02.png", stamina > 0 ? 115 : 145);
  place(panel, Buttons::create(ButtonKind::crimson, Caption::ok, {this, &TaskSdTipView::MiddleButtonClick}, -130),
        {size.width / 2, 35}, {0.5f, 0});
}

void TaskSdTipView::MiddleButtonClick() {
  if (Delegate) Delegate->sdTipMiddleClick();
  removeFromParent();
}
