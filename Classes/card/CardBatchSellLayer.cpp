/*
 * Draws the batch sale and leaves its state and decisions to others. A tap changes the selection
 * in CardListLogic, after which the marks and the bar with number and price are brought up to
 * date. CardLogic works out that sum from the selected keys. Sorting, selling and leaving go
 * through tell() to the delegate, which has to act on them.
 */
#include "card/CardBatchSellLayer.h"

#include "card/CardCell.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "card/CardSale.h"
#include "team/OrderButton.h"
#include "ui/ui.h"

namespace {

CardListLogic* list() { return CardListLogic::getInstance(); }

}  // namespace

CardBatchSellLayer::CardBatchSellLayer(int tab) : tab(tab) {
  place(ground, Buttons::create(ButtonKind::crimson, Caption::cardsBack, {this, &CardBatchSellLayer::leave}),
        {65, 724});
  place(ground,
        make<OrderButton>(list()->getCardSelectType(), list()->getCardEntry(), list()->getCardClass(),
                          Callback<>{this, &CardBatchSellLayer::sorted}),
        {311, 634});
  constexpr const char* titles[] = {"Card/NJY_ui_txt_01.png", "Card/NJY_ui_txt_02.png", "Card/NJY_ui_txt_03.png"};
  // The tab is the index into the titles, so it must be 0, 1 or 2.
  placeInMiddle(place(ground, makePicture("ActivitySystem/HDN_UI_obj01a.png"), {0, 544}, {0, 0}),
                makePicture(titles[tab]));
  cardList = place(ground, make<CardGrid>(Size{446, 366}, this), {17, 183});
  sellInfoBg = place(ground, makePicture("Card/NJY_ui_ban_01.png"), {0, -50}, {0, 0});
  list()->setDelegate(this);
  // Comes last, since it fills both cardList and sellInfoBg, which must exist by then.
  refreshCardList();
}

void CardBatchSellLayer::onExit() {
  CardScreen::onExit();
  // Sent whenever the layer leaves the scene, not only after the back button.
  tell(&ProtocolCardBatchSellLayer::cardBatchSellLayerDismiss);
}

void CardBatchSellLayer::tell(void (ProtocolCardBatchSellLayer::*what)()) {
  // The delegate is held weakly; once it is gone, or if none was set, the message is dropped.
  if (Delegate) (Delegate.get()->*what)();
}

void CardBatchSellLayer::refreshCardList() {
  cardList->refresh(list()->isFurtherPage());
  updateSellInfoView();
}

// A war soul wears no badge here.
MenuItem* CardBatchSellLayer::makeCard(int index, Callback<MenuItem*> tapped) const {
  if (!list()->isOfGenerals()) return CardListSource::makeCard(index, std::move(tapped));
  CardGeneral card = list()->getGeneralList()[index];
  // Changes a copy, so the card in the list stays a soul and only its cell looks unused.
  if (card.state() == CardState::asSoul) card.set_state(CardState::unused);
  return makeCardCell(card, std::move(tapped));
}

void CardBatchSellLayer::cardTapped(int index) {
  // If the list refuses the tap, marks and sum stay as they are and nothing is redrawn.
  if (!list()->toggleSelected(index)) return;
  cardList->showMarks();
  updateSellInfoView();
}

void CardBatchSellLayer::updateSellInfoView() {
  CardLogic* cards = CardLogic::getInstance();
  // Has to come before the number and value are read below, as both are taken from the selection
  // handed over here.
  cards->changeBatchSellCardInfo(list()->getSelectedKeys(), tab);
  // The bar is built anew at each change, sell button included; only its background stays.
  sellInfoBg->removeAllChildren();
  auto* plate = place(sellInfoBg, makePicture("Card/NJY_ui_ban_02.png"), {15, 173}, {0, 0});
  const float y = plate->getContentSize().height / 2;
  const auto addText = [&](const std::string& text, float x) {
    place(plate, makeText(text, 16, white, bold), {x, y}, {0, 0.5f});
  };
  addText("数量：" + std::to_string(cards->getBatchSellCardNum()), 15);
  addText("总售价：", 120);
  place(plate, makePicture(saleOf(tab).icon), {184, y}, {0, 0.5f})->setScale(0.67f);
  addText(std::to_string(cards->getBatchSellValue()), 209);
  auto* button = Buttons::create("SH_UI_03.png", "SH_UI_03a.png", {this, &CardBatchSellLayer::sell});
  button->addCaption("Card/JY_UI_TXT_09.png");
  button->setScale(0.8f);
  place(sellInfoBg, button, {370, 170}, {0, 0});
}
