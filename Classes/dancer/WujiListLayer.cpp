/*
 * Puts one page per dancer into a pager and keeps them in step with WujiLogic, which has to be
 * filled before, as the pages are made only in the constructor. A reply enters through showResult,
 * which hands out the new records and lets the current dancer's page play the result. While the
 * page in view dances, swiping is locked; the lock is set again after building, after a reply and
 * after a turn of the page. The back button first steps back within the page and then asks the
 * delegate to close.
 */
#include "dancer/WujiListLayer.h"

#include "dancer/WujiLayer.h"
#include "ui/BottomBar.h"
#include "ui/Buttons.h"
#include "ui/HelpBox.h"
#include "ui/Layout.h"
#include "ui/Notices.h"

namespace {

constexpr Size stage{480, 671};
// Used twice: behind the pages, and once more as topBanner above them.
constexpr const char* banner = "wuji/WJ_UI_ban_01.png";
constexpr Picture pictures[] = {{"wuji/WJ_bg01.png", {0, 0}, {0, 0}}, {banner, {0, 0}, {0, 0}}};

}  // namespace

WujiListLayer::WujiListLayer(Weak<ProtocolWujiLayer> delegate) : delegate(delegate) {
  hideNotices(this);
  hideBottomBar(this);
  placeAll(this, pictures);
  place(this, Buttons::create(ButtonKind::red, Caption::largeBack, {this, &WujiListLayer::closeLayer}), {65, 780},
        {0.5f, 1});
  place(this, Buttons::create("war/ZB_UI_ban_03.png", "war/ZB_UI_ban_03a.png", {this, &WujiListLayer::showHelpInfo}),
        {420, 760}, {0, 1}, 5);

  for (const Dancer& dancer : WujiLogic::getInstance()->getDancers())
    pages.push_back(make<WujiLayer>(dancer, delegate));
  pager = CCListView::CCListViewWithNodes({pages.begin(), pages.end()}, CCListView::horizontal, stage);
  pager->SetScrollMode(CCListView::paging);
  pager->setTouchPriority(Menu::defaultPriority +
                          1);  // after the pages' buttons, also when it comes back after a dance
  pager->setDelegate(this);
  // The pager counts by index, so the page's place in the vector is needed. With no current dancer
  // the pager keeps its own start.
  if (WujiLayer* page = currentPage()) pager->setBeginShowIndex(std::ranges::find(pages, page) - pages.begin());
  place(this, pager, {0, 0});
  lockDuringDance();

  // Added after the pager, so that it lies above the pages.
  topBanner = place(this, makePicture(banner), {0, 0}, {0, 0});
  topBanner->setVisible(false);
}

void WujiListLayer::onExit() {
  Layer::onExit();
  // Told however the layer leaves the stage, not only after closeLayer.
  if (delegate) delegate->WujiListLayerDismiss();
}

// --- The pages

WujiLayer* WujiListLayer::currentPage() const {
  const Dancer* current = WujiLogic::getInstance()->getCurrentDancer();
  // Null also when the current dancer has no page here.
  const auto page = current ? std::ranges::find(pages, current->info.dancerid(), &WujiLayer::getDancerId) : pages.end();
  return page == pages.end() ? nullptr : *page;
}

WujiLayer* WujiListLayer::pageInView() const { return pages.empty() ? nullptr : pages[pager->getShowIndex()]; }

void WujiListLayer::showResult(void (WujiLayer::*result)()) {
  WujiLayer* current = currentPage();
  for (WujiLayer* page : pages) {
    // The record comes before the result, because the result draws from it. A dancer who is no
    // longer in the list keeps her last record.
    if (const Dancer* dancer = WujiLogic::getInstance()->getDancer(page->getDancerId())) page->setDancerInfo(*dancer);
    page == current ? (page->*result)() : page->backYQLayer();
  }
  // Last, since the result may have begun or ended a dance.
  lockDuringDance();
}

// Without pages there is nothing to swipe, so touch is off then too.
void WujiListLayer::lockDuringDance() { pager->setTouchEnabled(pageInView() && !pageInView()->isDancing()); }

void WujiListLayer::touchMoving(Moving how) {
  // A hide that still waits from the last drag would otherwise strike in the middle of this one.
  topBanner->stopAllActions();
  if (how == Moving::noFurtherPage)
    topBanner->run(act::sequence(act::delay(0.1f), act::hide()));
  else
    topBanner->setVisible(how == Moving::dragged);
}

void WujiListLayer::showIndex(int) {
  topBanner->setVisible(false);  // also after a drag that was broken off
  lockDuringDance();
}

// --- Buttons

void WujiListLayer::closeLayer() {
  // True means that the page has gone back a panel, and the screen stays open.
  if (pageInView() && pageInView()->stepBack()) return;
  if (delegate) delegate->closeWujiLayer();
}

void WujiListLayer::showHelpInfo() { showHelpBox("wuji/WJ_UI_txt_c02.png", "WUJI_TXT"); }
