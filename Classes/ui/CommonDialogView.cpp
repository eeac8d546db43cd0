/*
 * Builds a message box from its properties and closes it by button, timer or touch. initUI reads
 * texts, frame and buttons, so these are set before it; the delegate and the two flags against
 * closing are looked up only when something happens. Each way of closing here ends in
 * removeFromParent, and onExit then reports the dismissal.
 */
#include "ui/CommonDialogView.h"

#include <algorithm>

#include "ui/Buttons.h"
#include "ui/Layout.h"
#include "ui/TextView.h"

namespace {

constexpr struct Look {
  const char* frame;
  float stripHeight;
  Size text;
} small{"SH_UI_aban_04c.png", 213, {326, 104}}, large{"SH_UI_aban_04b.png", 350, {326, 242}};

constexpr float buttonRow = 36, buttonInset = 72, textRow = 100;
constexpr float patience = 0.8f, patienceOpening = 1.4f;  // seconds that one without buttons stays

}  // namespace

commonDialogView::commonDialogView() { setTouchPriority(Menu::defaultPriority); }

void commonDialogView::initUI() {
  init();
  // Lets a second call build anew from the present properties instead of stacking another frame on
  // the first.
  removeAllChildren();
  setTouchEnabled(true);
  addShade(this);
  const Look& look = Type == 2 ? small : large;
  bg = place(this, makePicture(look.frame), Pos, AnchorPos);
  const float width = bg->getContentSize().width;

  auto* strip = place(bg, makePicture("SH_UI_aban_04a.png"), {width / 2, look.stripHeight}, {0.5f, 0});
  const Vec2 middle = strip->getTextureRect().center();
  if (!TitleSpName.empty())
    place(strip, NetSprite::create(TitleSpName), middle);
  else if (!Title.empty())
    place(strip, makeText(Title, 24, yellow, bold), middle);

  if (!Tip.empty()) {
    auto* text = make<TextView>(look.text);
    text->setText(Tip, 8, bold, 16, {255, 255, 255});
    place(bg, text, {(width - look.text.width) / 2, textRow});
  }

  // In a frame 400 wide the left button begins at 72 and the right one ends at 328.
  const Vec2 spots[] = {{buttonInset, buttonRow}, {width - buttonInset, buttonRow}, {width / 2, buttonRow}};
  constexpr Vec2 anchors[] = {{0, 0}, {1, 0}, {0.5f, 0}};
  for (int side = 0; side < 3; ++side) {
    const auto [kind, text] = buttons[side];
    if (kind == ButtonKind::none) continue;
    place(bg, Buttons::create(kind, text, {this, [this, side] { press(side); }}), spots[side], anchors[side]);
  }

  if (OpenAnimi) springOpen(bg);
  const bool hasButtons =
      std::ranges::any_of(buttons, [](const Button& button) { return button.kind != ButtonKind::none; });
  // AutoCloseTick 3 with OpenAnimi closes after 4.4 seconds, buttons or not; 0 with buttons sets
  // no timer.
  if (AutoCloseTick > 0)
    scheduleOnce(&commonDialogView::autoClosed, AutoCloseTick + (OpenAnimi ? patienceOpening : 0));
  else if (!hasButtons)
    scheduleOnce(&commonDialogView::autoClosed, OpenAnimi ? patienceOpening : patience);
}

void commonDialogView::press(int side) {
  if (Delegate) {
    if (side == 0)
      Delegate->commonDialogViewLeftHandler(this);
    else if (side == 1)
      Delegate->commonDialogViewRightHandler(this);
    else
      Delegate->commonDialogViewMidHandler(this);
  }
  // Comes after the handler, which is given this box as sender; the delegate thus hears of the
  // button before the dismissal.
  removeFromParent();
}

void commonDialogView::autoClosed() {
  // Checked when the timer fires, so the flag still counts if set while the box is shown.
  if (!NotAutoClosed) removeFromParent();
}

void commonDialogView::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->commonDialogViewDismiss(this);
}

bool commonDialogView::touchBegan(const Touch& touch) {
  if (!isShown()) return false;
  const bool hasButtons =
      std::ranges::any_of(buttons, [](const Button& button) { return button.kind != ButtonKind::none; });
  if (!hasButtons && !NotCloseByTouch && bg && !bg->contains(touch.position)) removeFromParent();
  return true;
}
