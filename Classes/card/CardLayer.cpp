/*
 * Shows the current tab of CardLogic as a grid, with a panel for its chosen card below. Cards are
 * read through withTab(), which hands over the current tab whatever type of card it holds, so the
 * screen has no copy to keep in step. Choosing a card is settled here by writing the tab's CurIdx;
 * other wishes go to Delegate. After the cards have changed updateView() must be called, and after
 * a change of tab updateTab().
 */
#include "card/CardLayer.h"

#include "card/CardCell.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "data/Records.h"
#include "team/OrderButton.h"
#include "ui/AnimationLayer.h"
#include "ui/ui.h"

static CardLogic* logic() { return CardLogic::getInstance(); }

CardLayer::CardLayer() {
  reorderMenu =
      place(ground,
            make<OrderButton>(CardListLogic::browse, PickerEntry::collection,
                              CardLogic::classOfTab(logic()->getCardTabIndex()), Callback<>{this, &CardLayer::sorted}),
            {311, 634});
  place(ground, Buttons::create("Card/NJY_ui_obj_04.png", "", {this, &CardLayer::batchSell}), {390, 560}, {0, 0});
  tabs = TabButton::createTab(3, logic()->getCardTabIndex(), {395, 65}, this);
  tabs->reload();
  place(ground, tabs, {-5, 544});
  collectionList = place(ground, make<CardGrid>(Size{446, 306}, this), {17, 232});
  selectInfoBg = place(ground, makePicture("Card/NJY_ui_ban_01.png"), {0, 0}, {0, 0});
  updateView();
}

void CardLayer::onExit() {
  CardScreen::onExit();
  if (Delegate) Delegate->cardLayerDismiss();
}

void CardLayer::tell(CardWish wish) {
  // The chooser is closed even when there is no owner to tell.
  reorderMenu->closeChooser();
  if (Delegate) (Delegate.get()->*wish)();
}

// --- The cards

void CardLayer::updateView(bool stay) {
  collectionList->refresh(stay);
  updateSelectInfoView();
}

// The highlighted tab, the class that is sorted and the cards shown all follow from CardLogic's
// index, so they change together.
void CardLayer::updateTab() {
  tabs->setSelecedIdx(logic()->getCardTabIndex());
  reorderMenu->setCardClass(CardLogic::classOfTab(logic()->getCardTabIndex()));
  updateView();
}

int CardLayer::getCardCount() const {
  return logic()->withTab([](auto& tab) { return static_cast<int>(tab.cards.size()); });
}

bool CardLayer::hasMoreCards() const {
  // Until IsRquest is set, the answer comes from the list model. That one sets its flag when a
  // first page fails, which gives the player a row to ask again with.
  return logic()->withTab(
      [](auto& tab) { return tab.IsRquest ? tab.HasMore : CardListLogic::getInstance()->getHasMore(); });
}

bool CardLayer::isKnownEmpty() const {
  return logic()->withTab([](auto& tab) { return tab.IsRquest && tab.cards.empty(); });
}

MenuItem* CardLayer::makeCard(int index, Callback<MenuItem*> tapped) const {
  return logic()->withTab([&](auto& tab) { return makeCardCell(tab.cards[index], tapped); });
}

bool CardLayer::isCardChosen(int index) const {
  return logic()->withTab([=](auto& tab) { return tab.CurIdx == index; });
}

Node* CardLayer::makeMark() const {
  auto* shine = AnimationLayer::create(AnimationLayer::numbered("Card/NJY_ui_ani_%02d.png", 1, 8), 0.08f);
  shine->setScale(0.8f);
  return shine;
}

void CardLayer::cardTapped(int index) {
  // The choice is kept in the tab, not on the screen, so it is still there when the view is
  // rebuilt.
  logic()->withTab([=](auto& tab) { tab.CurIdx = index; });
  collectionList->showMarks();
  updateSelectInfoView();
}

// --- The tabs

Node* CardLayer::getTabButtonTitle(int index, TabButton*) {
  constexpr const char* titles[] = {"Card/NJY_ui_txt_01a.png", "Card/NJY_ui_txt_02a.png", "Card/NJY_ui_txt_03a.png"};
  return makePicture(titles[index]);
}

Node* CardLayer::getTabButtonHiliTitle(int index, TabButton*) {
  constexpr const char* titles[] = {"Card/NJY_ui_txt_01.png", "Card/NJY_ui_txt_02.png", "Card/NJY_ui_txt_03.png"};
  return makePicture(titles[index]);
}

Sprite* CardLayer::getTabButtonHiliItem(TabButton*) { return makePicture("ActivitySystem/HDN_UI_obj01a.png"); }
Sprite* CardLayer::getTabButtonNormalItem(TabButton*) { return makePicture("ActivitySystem/HDN_UI_obj01c.png"); }

void CardLayer::tabButtonAction(int index, TabButton*) {
  reorderMenu->closeChooser();
  // The owner comes first because he may change CardLogic's tab during this call. If he hasn't
  // yet, the highlight below returns to the old tab, and updateTab() moves it later.
  if (Delegate) Delegate->tabButtonAction(index);
  tabs->setSelecedIdx(logic()->getCardTabIndex());  // the other one may have to be loaded first
}

// --- The chosen card

void CardLayer::updateSelectInfoView() {
  selectInfoBg->removeAllChildren();
  const int index = logic()->getCardTabIndex();
  Node* panel = logic()->withTab([=, this](auto& tab) -> Node* {
    const Callback<CardWish> tapped{this, &CardLayer::tell};
    return tab.current() ? make<CardPanel>(*tab.current(), index, tapped) : nullptr;
  });
  place(selectInfoBg, panel, {0, 104});
  // Without a chosen card the background disappears along with the panel.
  selectInfoBg->setVisible(panel);
}
