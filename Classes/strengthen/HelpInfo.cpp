/*
 * Shows a help text in a window over a darkened screen. The type picks a row of the table, which
 * gives the title, the text, the panel's size and the corner where the window starts. The
 * constructor unfolds it, exitMbasicLayer folds it back and then removes the layer, and leaving
 * the scene tells the delegate.
 */
#include "strengthen/HelpInfo.h"

#include "ui/HelpBox.h"
#include "ui/ui.h"

namespace {

// Indexed by HelpInfo::Type, so the rows must keep the order of that enum.
constexpr struct {
  Vec2 corner;
  const char *title, *text;
  int height;  // of the text's panel
  float y;
} kinds[] = {{{440, 670}, "forging/ZB_ui_txt_14.png", "RISESSTAR_TXT", 214, 68},
             {{440, 770}, "forging/ZB_ui_txt_15.png", "RECAST_TXT", 214, 68},
             {{440, 770}, "wuji/WJ_UI_txt_c02.png", "WUJI_TXT", 270, 28}};
constexpr float seconds = 0.5f;

}  // namespace

HelpInfo::HelpInfo(Type type)
    : ColorLayer(Color4{0, 0, 0, 128}, Size(VarnelScreenWidth, VarnelScreenHeight)), corner(kinds[type].corner) {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  const auto& kind = kinds[type];
  helpLayer = make<MBasicLayer>(FrameStyle::window);
  helpLayer->setHasExitBtn(true);
  helpLayer->setDelegate(this);
  helpLayer->SetSize(420, 358);
  static constexpr Picture ornaments[] = {{"SH_UI_11c.png", {90, 302}, {0, 0}},
                                          {"SH_UI_11c.png", {330, 302}, {1, 0}, 1, true}};
  placeAll(helpLayer, ornaments);
  place(helpLayer, makePicture(kind.title), {210, 302}, {0.5f, 0});
  auto* panel = place(helpLayer, MBasicLayer::create(FrameStyle::copper, 372, kind.height), {210, kind.y}, {0.5f, 0});
  auto* text = CCLabelSTF::labelWithString(helpText(kind.text), {334, 4}, {0, 0}, bold, 18);
  text->setColor({82, 37, 10});
  place(panel, text, {20, static_cast<float>(kind.height) / 2}, {0, 0.5f});

  // Starts at scale 0 in the corner, then moves to the centre while it grows.
  place(this, helpLayer, corner, {0.5f, 0.5f})->setScale(0);
  helpLayer->run(act::spawn(act::moveTo(seconds, Rect({0, 0}, getContentSize()).center()), act::scaleTo(seconds, 1)));
}

void HelpInfo::exitMbasicLayer() {
  helpLayer->run(act::spawn(act::moveTo(seconds, corner), act::scaleTo(seconds, 0)));
  // The layer waits as long as the folding takes; removed sooner, it would cut the movement short.
  run(act::sequence(act::delay(seconds), act::removeSelf()));
}

void HelpInfo::onExit() {
  ColorLayer::onExit();
  if (Delegate) Delegate->helpInfoDismiss(this);
}
