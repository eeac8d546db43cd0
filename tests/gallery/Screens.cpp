// What screens and panels begin with.
#include "Gallery.h"

namespace {

// The button goes onto the screen after initUi(), so that it lies over whatever initUi() has built
// there. It is a child of the screen, while its callback is tied to the page.
const Page feature("feature", [](Layer* page) {
  auto* screen = make<CommonBaseLayer>();
  screen->setBgPath("BG_01.png");
  screen->setTitlePath("Team/ZR_ui_txt_c02a.png");
  screen->initUi();
  place(page, screen, {0, 0});
  place(screen, Buttons::create(ButtonKind::green, Caption::ok, {page, [] { say("in front"); }}), {240, 300});
});

class Slide : public CommonMoveView {
 public:
  // Needs the background to exist already. The text becomes its child, so {228, 250} counts from
  // the background and moves along with it.
  void updataView() override { place(getBg(), makeText("战报", 24, {90, 40, 10}), {228, 250}); }
};
const Page slides("slides", [](Layer* page) {
  // One number picks both ways: 0 sets direction 0 with removal direction 1, and 1 sets direction
  // 1 with removal direction 2. The view is fully set up before it joins the page.
  const auto open = [page](int direction) {
    auto* view = make<Slide>();
    view->setDirection(direction);
    view->setTitlePath("Team/ZR_ui_txt_c02c.png");
    view->setIsCommonMoveViewTouchRemove(true);
    view->setTouchRemoveCommonMoveViewDirection(direction ? 2 : 1);
    view->initUi();
    page->addChild(view);
  };
  place(page, Buttons::create(ButtonKind::green, Caption::ok, {page, [open] { open(0); }}), {380, 700});
  place(page, Buttons::create(ButtonKind::green, Caption::back, {page, [open] { open(1); }}), {100, 700});
});

const Page stretched("stretched panels", [](Layer* page) {
  const char* corner = "chat/ZJ_UI_k_01a.png";
  place(page, CommonPtLayer::create(440, 200, corner), {20, 580}, {0, 0});
  place(page, CommonPtLayer::create(200, 60, corner), {20, 500}, {0, 0});
  place(page, CommonPtLayer::create(200, 160, corner, 0.5f), {240, 400}, {0, 0});
  place(page, CommonPtLayer::create(30, 30, corner), {20, 400}, {0, 0});
});

const Page info("info", [](Layer* page) {
  place(page,
        Buttons::create(ButtonKind::green, Caption::ok,
                        {page, [page] { page->addChild(CommonInfoView::create(nullptr, "副本奖励")); }}),
        {240, 100});
});

}  // namespace
