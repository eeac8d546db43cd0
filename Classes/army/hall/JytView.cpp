/*
 * Keeps the hall's strip of tabs and the pages behind it. A tap gives an index into the strip,
 * ArmyLogic turns it into a tab id, and the page for that id is built if need be, made the one
 * visible page and refilled. Built pages stay in a map, so what a page holds survives a change of
 * tab. Later refreshes and typed text go through the same map and pass over pages that don't exist
 * yet.
 */
#include "army/hall/JytView.h"

#include "army/ArmyCommonView.h"
#include "army/ArmyLogic.h"
#include "army/hall/JytPages.h"
#include "army/hall/ntsView.h"
#include "army/hall/zwView.h"
#include "ui/CommonPtLayer.h"
#include "ui/TitleBars.h"

namespace {

// Relies on the ids from membersTab to quitTab being consecutive.
bool isKnown(int tab) { return tab >= membersTab && tab <= quitTab; }

Node* makeTabTitle(int index, const char* ending) {
  const int tab = ArmyLogic::getInstance()->getJytTabId(index);
  // The tab id is itself the picture's number, so id 2 with "a.png" gives
  // "Army/JYT_ui_txta_02a.png"; an unknown id gets no title.
  return isKnown(tab) ? makePicture("Army/JYT_ui_txta_0" + std::to_string(tab) + ending) : nullptr;
}

}  // namespace

JytBaseView::JytBaseView(ProtocalJytView* owner) : delegate_(owner) {
  place(this, PlayerInfoBar::create(1), {0, 665}, {0, 0});
  panel_ = place(this, CommonPtLayer::create(472, 610, "find/SH_UI_08.png", 0.6f), {4, 4}, {0, 0});
  place(panel_, make<ArmyCommonView>(), {6, 4}, {0, 0}, 2);
  // exitJytClick is virtual, so in a derived window this button runs the override.
  place(this, Buttons::create(ButtonKind::red, Caption::back, {this, &JytBaseView::exitJytClick}), {6, 612}, {0, 0});
}

JytView::JytView(ProtocalJytView* owner) : JytBaseView(owner) {
  auto* tabs = TabButton::createTab(std::ssize(ArmyLogic::getInstance()->hallTabList), 0, {428, 64}, this);
  tabs->reload();
  place(panel_, tabs, {6, 540}, 2);
  // The first page is shown directly and not through tabButtonAction, so the owner isn't told of
  // it.
  showTabViewByIdx(0);
}

// --- Tabs

Node* JytView::getTabButtonTitle(int index, TabButton*) { return makeTabTitle(index, "a.png"); }
Node* JytView::getTabButtonHiliTitle(int index, TabButton*) { return makeTabTitle(index, ".png"); }
Sprite* JytView::getTabButtonNormalItem(TabButton*) { return makePicture("Army/JYT_UI_ban_01a.png"); }
Sprite* JytView::getTabButtonHiliItem(TabButton*) { return makePicture("Army/JYT_UI_ban_01.png"); }

void JytView::tabButtonAction(int index, TabButton*) {
  showTabViewByIdx(index);
  if (delegate_) delegate_->toShowJytTabByIdx(index);
}

// --- Pages

void JytView::showTabViewByIdx(int index) {
  const int tab = ArmyLogic::getInstance()->getJytTabId(index);
  // An unknown id changes nothing: the former page stays visible and shownTab_ keeps its value.
  if (!isKnown(tab)) return;
  shownTab_ = tab;
  // makePage may return null, and null isn't stored, so the next visit to that tab tries again.
  if (!pageOf(tab))
    if (tabBaseView* page = makePage(tab)) pages_[tab] = place(panel_, page, {6, 100});
  for (const auto& [id, page] : pages_) page->setVisible(id == tab);
  updataView();
}

tabBaseView* JytView::makePage(int tab) const {
  switch (tab) {
    case membersTab:
      return make<MembView>(delegate_);
    case textsTab:
      return make<ntsView>(delegate_);
    case postsTab:
      // Without any tabs of its own the posts page isn't built, and the hall shows no page there.
      return ArmyLogic::getInstance()->zwTabIds.empty() ? nullptr : make<zwView>(delegate_);
    default:
      return make<QuitView>(delegate_, static_cast<HallTab>(tab));
  }
}

tabBaseView* JytView::pageOf(int tab) const { return pages_.contains(tab) ? pages_.at(tab) : nullptr; }

void JytView::updataView() {
  if (tabBaseView* page = pageOf(shownTab_)) page->updataView();
}

void JytView::showTyped(ArmyInput which, const std::string& text) {
  // The cast holds because makePage puts nothing but an ntsView under textsTab.
  if (auto* page = static_cast<ntsView*>(pageOf(textsTab))) page->showTyped(which, text);
}

int JytView::getZwViewTabIdx() const {
  const auto* page = static_cast<zwView*>(pageOf(postsTab));
  // Before the posts page is built the answer is 0, which is also the index a new zwView starts
  // with.
  return page ? page->getTabIdx() : 0;
}
