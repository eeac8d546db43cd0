/*
 * Lets a screen have the player choose one card from the shared list. pickCard stores the wishes
 * and asks for a page, the reply opens the picker over the hidden screen, and confirming hands
 * back a copy of the card.
 */
#include "card/CardPicker.h"

#include "card/CardListContainer.h"
#include "ui/BottomBar.h"

static CardListLogic* list() { return CardListLogic::getInstance(); }

void pickCard(CardPicking picking) {
  list()->setDelegateCtr(CardPicker::getInstance());
  list()->changeRequestCondition(CardListLogic::single, picking.entry, picking.cardClass, picking.position);
  list()->setMaterial(picking.material);
  list()->addExpectIdList(picking.without);
  const int cardId = picking.cardId;
  CardPicker::getInstance()->picking = std::move(picking);
  list()->cardListRequest(cardId);
}

void CardPicker::receiveCardListResponse(const CardResponse&, int page) {
  // A reply that comes after the asking screen has gone is dropped.
  if (!picking.screen || !picking.screen->isRunning()) return;
  if (picker) picker->refreshCardList();
  if (list()->getCardCount() == 0) {
    if (picking.tellEmpty) return picking.tellEmpty();
    return list()->isOfGenerals() ? generalCardListEmpty(page) : equipmentCardListEmpty(page);
  }
  // Further pages only refresh the picker that is already open.
  if (picker) return;
  picker = CardListContainer::open(this);
  hideBottomBar(picker);
  picking.screen->setVisible(false);
}

void CardPicker::confirmCardList() {
  PickedCard card;
  if (const CardGeneral* general = list()->getRadioGeneral()) card.general = *general;
  if (const CardEquipment* equipment = list()->getRadioEquipment()) card.equipment = *equipment;
  // A refused card leaves the picker open for another choice.
  if (card && picking.accepts && !picking.accepts(card)) return;
  // Closing empties the list, which is why the card was copied first. With nothing chosen, the
  // picker just closes.
  closeCardList();
  if (card) picking.chosen(card);
}

void CardPicker::closeCardList() {
  picker.close();
  list()->clearGeneralList();
  list()->clearEquipmentList();
}

void CardPicker::cardListDismiss(Object*) {
  if (picking.screen) picking.screen->setVisible(true);
}
