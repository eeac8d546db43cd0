// Framed panels and plain grounds.
#include "Gallery.h"

namespace {

const Page frames("panels", [](Layer* page) {
  for (int type = 0; type < 14; ++type) {
    // Three to a row, by whole-number division: type 4 is in column 1 of row 1, at (240, 580). The
    // last type, 13, comes to (240, 130).
    const Vec2 middle{80.f + type % 3 * 160, 730.f - type / 3 * 150};
    auto* panel = place(page, MBasicLayer::create(FrameStyle{type}, 145, 130), middle, {0.5f, 0.5f});
    place(panel, makeText(std::to_string(type), 20, {60, 30, 10}), {72, 65});
  }
  // A number outside the 14 types, in the place that a type 14 would take: column 2 of row 4.
  place(page, MBasicLayer::create(FrameStyle{99}, 145, 130), {400, 130}, {0.5f, 0.5f});
  note(page, "no such type", {355, 130});
});

// Sizes from broad to very narrow or low, and an odd width of 121, to see how borders and corners
// fit together.
const Page sizes("panel sizes", [](Layer* page) {
  place(page, MBasicLayer::create(FrameStyle::parchment, 440, 200), {240, 680}, {0.5f, 0.5f});
  place(page, MBasicLayer::create(FrameStyle::parchment, 200, 40), {120, 540}, {0.5f, 0.5f});
  place(page, MBasicLayer::create(FrameStyle::parchment, 40, 100), {300, 540}, {0.5f, 0.5f});
  place(page, MBasicLayer::create(FrameStyle::plated, 440, 120), {240, 400}, {0.5f, 0.5f});
  place(page, MBasicLayer::create(FrameStyle::plated, 121, 120), {100, 250}, {0.5f, 0.5f});
  place(page, MBasicLayer::create(FrameStyle::window, 230, 120), {320, 250}, {0.5f, 0.5f});
  // Built by its constructor with a colour and sized only after it has been placed, unlike the
  // others.
  place(page, make<MBasicLayer>(FrameStyle::bronze, Color4{120, 40, 30, 255}), {240, 100})->SetSize(100, 60);
});

const Page popUp("panel with exit", [](Layer* page) {
  auto* panel = make<MBasicLayer>(FrameStyle::window);
  // Both options are set before SetSize gives the panel its size.
  panel->setHasExitBtn(true);
  panel->setHasTransparentBG(true);
  panel->SetSize(436, 334);
  place(page, panel, {240, 400}, {0.5f, 0.5f});
  auto* title = place(panel, makeText("修改名号", 26, {120, 30, 20}), {218, 285});
  CommonSprite::addCloudTitle(title, 120, 0);
  place(panel, Buttons::create(ButtonKind::blue, Caption::treasureOk, {page, [] { say("confirmed"); }}), {30, 36},
        {0, 0});
  // Anchored at its right edge: 406 is 436 − 30, the same margin that the other button has on the
  // left.
  place(panel, Buttons::create(ButtonKind::crimson, Caption::treasureCancel, {page, [] { say("cancelled"); }}),
        {406, 36}, {1, 0});
});

const Page grounds("grounds", [](Layer* page) {
  place(page, SjView::create(), {14, 340});
  // Each is 100 wide and starts 115 after the one before, at 20, 135, 250 and 365, so 15 stay free
  // between them.
  for (int kind = 1; kind <= 4; ++kind)
    place(page, make<MBasicYellowFrameLayer>(kind, 100, 60), {20.f + (kind - 1) * 115, 250});
  place(page, make<WireframeBox>(200, 120), {130, 120});
});
const Page grounds2("account ground", [](Layer* page) { place(page, SjView2::create(), {14, 300}); });

}  // namespace
