/*
 * Lays out the frame that the walking screens share and leaves the meaning of its three buttons to
 * the subclass. The constructor only binds them to the virtual methods, which run on a tap. A
 * subclass passes the heights of its rows, puts its own scenery on the ground layer, and calls
 * showCase() and showProgress() to fill in the rest.
 */
#include "task/WalkScreen.h"

#include "main/PopUps.h"
#include "ui/Notices.h"
#include "ui/NumberInfoBar.h"
#include "ui/TitleBars.h"
#include "ui/ui.h"

WalkScreen::WalkScreen(const Rows& rows, bool canSweep) : rows(rows) {
  init();
  showNotices(this);
  // Added before the bars and buttons, so whatever is put on it later is still drawn below them.
  ground = place(this, make<Layer>(), {0, 0});
  place(this, PlayerInfoBar::create(), {0, 650}, {0, 0});
  place(this, makePalingButton("task/B_ZUI_DTXT_01.png", {this, &WalkScreen::goBack}), {12, rows.back}, {0, 0});
  progress = place(this, NumberInfoBar::create(0, 0, "task/NPB_Nui_tiao_01b.png", "task/NPB_Nui_tiao_01a.png"),
                   {126, rows.progress}, {0, 0});
  progress->setLabelVisible(false);
  goButton = place(this, Buttons::create(ButtonKind::red, Caption::advance, {this, &WalkScreen::goAhead}),
                   {79, rows.buttons}, {0, 0});
  sweepButton = place(this, Buttons::create(ButtonKind::green, Caption::sweep, {this, &WalkScreen::goSd}),
                      {295, rows.buttons}, {0, 0});
  sweepButton->setEnabled(canSweep);
}

void WalkScreen::showCase(const std::string& name, int stamina, int exp, int silver) {
  placeInMiddle(place(this, makePicture("ActivitySystem/HDN_BG_ban_03c.png"), {240, 615}, {0.5f, 0}),
                makeText(name, 24, yellow));

  Sprite* strip = place(this, makePicture("task/B_ZUI_Cban_06.png"), {240, rows.costs}, {0.5f, 0});
  const float middle = strip->getContentSize().height / 2;
  const auto add = [=](float x, auto* node) {
    // Returns the right edge of the node, from which the next is placed: a text 100 wide at 18
    // ends at 118, and its icon stands at 126.
    return x + place(strip, node, {x, middle}, {0, 0.5f})->getContentSize().width;
  };
  add(add(18, makeText("消耗:" + std::to_string(stamina) + "点", 16, yellow)) + 8, makePicture("SH_UI_obj_03.png"));
  add(175, makeText("奖励:Exp " + std::to_string(exp), 16, yellow));
  add(add(325, makePicture("SH_UI_obj_01.png")) + 4, makeText(std::to_string(silver), 16, yellow));
}

void WalkScreen::showProgress(const std::optional<MISSION_ITEM>& step) {
  if (step) progress->setPercent(step->percent());
}
