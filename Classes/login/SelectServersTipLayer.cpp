/*
 * Builds the whole notice in its constructor: the shade, a gold panel with title and scrolling
 * text, and one red button that takes the layer off again.
 */
#include "login/SelectServersTipLayer.h"

#include "ui/Buttons.h"
#include "ui/Layout.h"
#include "ui/MBasicLayer.h"
#include "ui/TextView.h"

SelectServersTipLayer::SelectServersTipLayer(const std::string& title, const std::string& text)
    : ColorLayer({0, 0, 0, 128}, Size(VarnelScreenWidth, VarnelScreenHeight)) {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  place(this, makePicture("notice/GG_BAN_01.png"), {240, 400});
  auto* panel = place(this, MBasicLayer::create(FrameStyle::gold, 410, 580), {240, 405}, {0.5f, 0.5f});
  place(panel, makeText(title, 24, {0, 0, 0}, bold), {205, 525}, {0.5f, 0}, 10);
  auto* view = place(panel, make<TextView>(Size{350, 400}), {30, 105});
  view->setText(text, 8, bold, 20, {81, 43, 17});
  // The button is the way out: touchBegan in the header takes the other touches and does nothing
  // with them.
  place(panel, Buttons::create(ButtonKind::red, Caption::boxOk, {this, [this] { removeFromParent(); }}), {205, 30},
        {0.5f, 0});
}
