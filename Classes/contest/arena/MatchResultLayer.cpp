/*
 * Shows the results page with its two tabs, replays and rankings. A press on a tab only asks the
 * delegate; the list changes when the delegate answers with resetDataAndFresh().
 */
#include "contest/arena/MatchResultLayer.h"

#include "contest/arena/MatchResultList.h"
#include "ui/MBasicLayer.h"

MatchResultLayer::MatchResultLayer(Node* arenaScreen, Weak<ProtocolMatchResultLayer> delegate)
    : Page(arenaScreen), delegate(delegate) {
  Node* panel = place(this, MBasicLayer::create(FrameStyle::bronze, 462, 674), {9, 12}, {0, 0}, -1);
  place(panel, MBasicLayer::create(FrameStyle::tan, 446, 658), {8, 8}, {0, 0});
  tabs = TabButton::createTab(2, 0, {280, 66}, this);
  tabs->reload();
  place(panel, tabs, {20, 600});
  place(panel, MBasicLayer::create(FrameStyle::bronze, 462, 596), {0, 8}, {0, 0});
  bgLayerJustVideo = place(panel, MBasicLayer::create(FrameStyle::cream, 446, 588), {8, 8}, {0, 0});
  list = place(panel, make<MatchResultList>(delegate), {14, 16});
  resetDataAndFresh(ResultTab::replays);
}

// The backdrop belongs to the replays alone. The list must switch first, because restoreTab()
// reads the tab from it.
void MatchResultLayer::resetDataAndFresh(ResultTab tab) {
  bgLayerJustVideo->setVisible(tab == ResultTab::replays);
  list->show(tab);
  restoreTab();
}

// The list alone remembers which tab is shown, so after a failed request this sets the buttons
// back to what is still on the screen.
void MatchResultLayer::restoreTab() { tabs->setSelecedIdx(static_cast<int>(list->getTab())); }

Node* MatchResultLayer::getTabButtonTitle(int index, TabButton*) {
  return makePicture(index == 0 ? "match/BW_ui_txt_07a.png" : "match/BW_ui_txt_08a.png");
}

Node* MatchResultLayer::getTabButtonHiliTitle(int index, TabButton*) {
  return makePicture(index == 0 ? "match/BW_ui_txt_07.png" : "match/BW_ui_txt_08.png");
}

void MatchResultLayer::tabButtonAction(int index, TabButton*) {
  // The index is cast directly, so the buttons must stand in the order of ResultTab.
  if (delegate) delegate->tabButtonAction(static_cast<ResultTab>(index));
}
