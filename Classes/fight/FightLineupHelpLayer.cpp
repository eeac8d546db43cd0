/*
 * Builds a shaded window with a title, the rules from the help texts and one line of advice; its
 * exit button removes the whole layer through exitMbasicLayer().
 */
#include "fight/FightLineupHelpLayer.h"

#include "ui/HelpBox.h"
#include "ui/ui.h"

std::string FightLineupHelpLayer::rules() { return helpText("BUZHEN_TXT"); }

FightLineupHelpLayer::FightLineupHelpLayer() {
  constexpr Color brown{82, 37, 10};
  addShade(this);
  auto* panel = make<MBasicLayer>(FrameStyle::window);
  panel->setHasExitBtn(true);
  // Without the delegate the exit button would have nobody to tell, and the window would stay.
  panel->setDelegate(this);
  panel->SetSize(420, 358);
  place(this, panel, {VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f}, {0.5f, 0.5f});
  // The ornaments lie evenly about 210, the middle of the 420 wide panel.
  static constexpr Picture title[] = {{"SH_UI_11c.png", {90, 302}, {0, 0}},
                                      {"SH_UI_11c.png", {330, 302}, {1, 0}, 1, true},
                                      {"fight/B_UI_WEN_13.png", {210, 302}, {0.5f, 0}}};
  placeAll(panel, title);
  auto* page = place(panel, MBasicLayer::create(FrameStyle::copper, 372, 174), {210, 108}, {0.5f, 0});
  place(page, CCLabelSTF::labelWithString(rules(), {344, 2}, {0, 0}, bold, 18), {15, 87}, {0, 0.5f})->setColor(brown);
  fitWidth(place(panel, makeText(advice, 18, brown, bold), {210, 24}, {0.5f, 0}), 380);
}
