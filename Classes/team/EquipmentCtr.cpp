/*
 * Carries a piece of equipment through strengthening, forging and recasting. Opening one of the
 * two screens copies the card into cardEquipment and gives the screen a pointer to that copy. The
 * screen's wishes come back as delegate calls and go out through askAboutEquipment; the reply
 * reaches a handler that updates the copy, reports it through equipmentChanged and only then
 * refreshes the screen. Activation from the card's own page works on a local copy instead.
 */
#include "team/EquipmentCtr.h"

#include "data/PlayerLogic.h"
#include "net/Request.h"
#include "strengthen/EqumentStrengthenLayer.h"
#include "strengthen/ForgingLayer.h"
#include "team/AttributePanel.h"
#include "team/WpCardView.h"
#include "ui/Layout.h"

static constexpr int treasure = 5;

// --- The page's own attributes

void EquipmentCtr::wpCardActiationRequest() {
  // The card is copied before asking, since the page may be closed when the reply arrives. The
  // owner hears of the change even then; only the refresh needs the page.
  if (!wpCardView || !wpCardView->getWpsCard()) return;
  const CardEquipment card = *wpCardView->getWpsCard();
  request(
      cmd::activateAttribute, requestFor(card), this,
      [this, card](const CardResponse& reply) {
        PlayerLogic::getInstance()->modifyPlayerInfo(reply);
        if (!reply.has_equipment()) return;
        CardEquipment activated = card;
        takeAttributes(&activated, reply.equipment());
        equipmentChanged(activated);
        if (wpCardView) wpCardView->refreshRecatInfo(activated);
      },
      beginAnew());
}

// The player's new numbers count in any case, the rest only while the screens still work on the same card.
void EquipmentCtr::askAboutEquipment(CardCommand command, const CardRequest& message,
                                     void (EquipmentCtr::*done)(const CardResponse&)) {
  // The id is captured by value because cardEquipment may hold another card by the time of the
  // reply. The handlers rely on the test made here and use cardEquipment without checking it
  // again.
  request(
      command, message, this,
      [this, cardId = message.cardid(), done](const CardResponse& reply) {
        PlayerLogic::getInstance()->modifyPlayerInfo(reply);
        if (cardEquipment && cardEquipment->cardid() == cardId) (this->*done)(reply);
      },
      beginAnew());
}

// Only the list tells what has become of it, and what the next step costs: he opens its page again.
OrAsk<Callback<>> EquipmentCtr::beginAnew() {
  const auto list = equipmentList();
  return {list.state, [this, list] {
            wpCardView.close();
            equmentStrengthenLayer.close();
            forgingLayer.close();
            list.ask();
          }};
}

// --- Strengthening

void EquipmentCtr::gotoStrengthenWp(const CardEquipment* equipment) {
  // An open strengthening screen works on cardEquipment through a pointer, so a second call must
  // not put another card there.
  if (!equipment || equmentStrengthenLayer) return;
  cardEquipment = *equipment;
  auto* screen = make<EqumentStrengthenLayer>();
  const bool isTreasure = equipment->cardclass() == treasure;
  // A refusal has to come before the screen behind is hidden, because it is the dismissal of a
  // placed screen that shows it again.
  if (!screen->init(&*cardEquipment,
                    isTreasure ? EqumentStrengthenLayer::byKnowledge : EqumentStrengthenLayer::byRefining))
    return;
  showScreenBehind(false);
  screen->setDelegate(this);
  equmentStrengthenLayer = place(g_gameMidBg, screen, {0, 0});
}

void EquipmentCtr::equmentStrengthen() {
  if (!cardEquipment) return;
  CardRequest message;
  message.set_cardid(cardEquipment->cardid());
  askAboutEquipment(cmd::strengthenEquipment, message, &EquipmentCtr::strengthened);
}

void EquipmentCtr::strengthened(const CardResponse&) {
  // The reply is not read for the level: a strengthening counts as exactly one, so 11 becomes 12.
  // The copy has to be raised before the screen redraws from it.
  cardEquipment->set_cardlevel(cardEquipment->cardlevel() + 1);
  equipmentChanged(*cardEquipment);
  if (equmentStrengthenLayer) equmentStrengthenLayer->reflushView();
}

void EquipmentCtr::closeEqumentStrengthenLayer(int) { equmentStrengthenLayer.close(); }

void EquipmentCtr::equmentStrengthenDismiss() {
  // Once forging has taken over, its own dismissal brings back the screen behind.
  if (!forgingLayer) showScreenBehind(true);
}

void EquipmentCtr::equipToforgingClikCallback() {
  if (!cardEquipment) return;
  // Forging opens first and strengthening closes after it, so that the dismissal finds
  // forgingLayer set and leaves the screen behind hidden. If forging turns the card down, the
  // strengthening screen simply stays.
  gotoForgingWp(&*cardEquipment, true);
  if (forgingLayer) closeEqumentStrengthenLayer(0);
}

// --- Forging and recasting

void EquipmentCtr::gotoForgingWp(const CardEquipment* equipment, bool forStar) {
  if (!equipment || forgingLayer) return;
  cardEquipment = CardEquipment(*equipment);  // it may be this very one
  auto* screen = make<ForgingLayer>();
  if (!screen->init(&*cardEquipment, forStar)) return;
  showScreenBehind(false);
  screen->setDelegate(this);
  forgingLayer = place(g_gameMidBg, screen, {0, 0});
}

void EquipmentCtr::closeForgingLayer() { forgingLayer.close(); }

void EquipmentCtr::forgingLayerDismiss() { showScreenBehind(true); }

void EquipmentCtr::forging(int luckItems) {
  if (!cardEquipment) return;
  CardRequest message;
  message.set_cardid(cardEquipment->cardid());
  message.set_itemamount(luckItems);
  askAboutEquipment(cmd::forgeEquipment, message, &EquipmentCtr::forged);
}

void EquipmentCtr::forged(const CardResponse& reply) {
  if (forgingLayer) forgingLayer->addBag();
  const bool success = reply.issuccessforupstar() != 0;
  // The rate is taken over after a failure as well, while star and attributes change only on
  // success: a card with 2 stars stays at 2 or goes to 3.
  if (reply.has_equipment()) cardEquipment->set_cardsucrate(reply.equipment().cardsucrate());
  if (success) {
    cardEquipment->set_curstar(cardEquipment->curstar() + 1);
    takeAttributes(&*cardEquipment, reply.equipment());
  }
  equipmentChanged(*cardEquipment);
  if (forgingLayer) forgingLayer->forgingResult(success);
}

// Replies about its attributes differ in what an empty list means, and in what the screen makes of them.
template <EmptyLists empty, void (ForgingLayer::*done)()>
void EquipmentCtr::attributesChanged(const CardResponse& reply) {
  // A reply without equipment changes neither the copy nor the screen.
  if (!reply.has_equipment()) return;
  takeAttributes(&*cardEquipment, reply.equipment(), empty);
  equipmentChanged(*cardEquipment);
  if (forgingLayer) (forgingLayer.get()->*done)();
}

void EquipmentCtr::forgingActiationRequest() {
  // The template arguments settle both differences at compile time, so each instance is a plain
  // handler of the type askAboutEquipment takes.
  if (cardEquipment)
    askAboutEquipment(cmd::activateAttribute, requestFor(*cardEquipment),
                      &EquipmentCtr::attributesChanged<EmptyLists::keep, &ForgingLayer::activationResult>);
}

void EquipmentCtr::forgingRecatingRequest(const std::string& lockedLines) {
  if (!cardEquipment) return;
  CardRequest message = requestFor(*cardEquipment);
  message.set_indexno(lockedLines);
  askAboutEquipment(cmd::recastAttributes, message,
                    &EquipmentCtr::attributesChanged<EmptyLists::keep, &ForgingLayer::recatingResult>);
}

void EquipmentCtr::forgingSaveRecatRequest() {
  if (cardEquipment)
    askAboutEquipment(cmd::keepRecast, requestFor(*cardEquipment),
                      &EquipmentCtr::attributesChanged<EmptyLists::take, &ForgingLayer::saveRecatResult>);
}

void EquipmentCtr::forgingCancelRecatRequest() {
  if (cardEquipment)
    askAboutEquipment(cmd::discardRecast, requestFor(*cardEquipment),
                      &EquipmentCtr::attributesChanged<EmptyLists::take, &ForgingLayer::cancelRecatResult>);
}
