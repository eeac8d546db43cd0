// Strengthening, forging and recasting of equipment that the team wears. The screens work on the controller's copy of
// it; the team itself is renewed when its screen comes back.
#include "data/PlayerLogic.h"
#include "net/Request.h"
#include "strengthen/EqumentStrengthenLayer.h"
#include "strengthen/ForgingLayer.h"
#include "team/AttributePanel.h"
#include "team/TeamCtr.h"
#include "team/TeamLogic.h"
#include "team/WpCardView.h"
#include "ui/Layout.h"

static constexpr int unused = 1;  // state of a card that is in no team
static constexpr int treasure = 5;

// --- The page's own attributes

void TeamCtr::wpCardActiationRequest() {
  // The page can be open without a card of the player's own, and then there is nothing to
  // activate.
  if (!wpCardView || !wpCardView->getWpsCard()) return;
  request(cmd::activateAttribute, requestFor(*wpCardView->getWpsCard()), this, [this](const CardResponse& reply) {
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    if (!reply.has_equipment()) return;
    // The mark makes TeamLogic::updateTeamIfNeed ask for the current team's figures again.
    TeamLogic::getInstance()->setNeedUpdateCurTeam(1);
    // Asked once more because the player may have closed the page while the request was under way.
    if (wpCardView) wpCardView->refreshRecatInfo(reply.equipment());
  });
}

// The player's new numbers count in any case, the rest only while the screens still work on the same card.
void TeamCtr::askAboutEquipment(CardCommand command, const CardRequest& message,
                                void (TeamCtr::*done)(const CardResponse&)) {
  // The id is copied into the callback because cardEquipment may hold another card when the reply
  // comes. Handlers passed as `done` rely on this check and use cardEquipment without testing it.
  request(command, message, this, [this, cardId = message.cardid(), done](const CardResponse& reply) {
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    if (cardEquipment && cardEquipment->cardid() == cardId) (this->*done)(reply);
  });
}

// --- Strengthening

void TeamCtr::gotoStrengthenWp(const CardEquipment* equipment) {
  // A second call while the screen is open is dropped, since it would exchange the card under that
  // screen.
  if (!equipment || equmentStrengthenLayer) return;
  // Copied before init, as the screen gets the address of this copy and sees later changes through
  // it.
  cardEquipment = *equipment;
  auto* screen = make<EqumentStrengthenLayer>();
  const bool isTreasure = equipment->cardclass() == treasure;
  // When init fails the team view hasn't been hidden yet, so there is nothing to bring back.
  if (!screen->init(&*cardEquipment,
                    isTreasure ? EqumentStrengthenLayer::byKnowledge : EqumentStrengthenLayer::byRefining))
    return;
  setTeamViewFromStrengh(false);
  screen->setDelegate(this);
  equmentStrengthenLayer = place(g_gameMidBg, screen, {0, 0});
  showBottomBar(false);
}

void TeamCtr::equmentStrengthen() {
  if (!cardEquipment) return;
  CardRequest message;
  message.set_cardid(cardEquipment->cardid());
  askAboutEquipment(cmd::strengthenEquipment, message, &TeamCtr::strengthened);
}

// The reply isn't read: the level is counted up here, say from 12 to 13, and the screen is then
// refreshed from the same copy.
void TeamCtr::strengthened(const CardResponse&) {
  cardEquipment->set_cardlevel(cardEquipment->cardlevel() + 1);
  // A card that nobody wears doesn't alter the team's figures.
  if (cardEquipment->state() != unused) TeamLogic::getInstance()->setNeedUpdateCurTeam(1);
  if (equmentStrengthenLayer) equmentStrengthenLayer->reflushView();
}

void TeamCtr::closeEqumentStrengthenLayer(int) { equmentStrengthenLayer.close(); }

// When forging has taken over, the team view stays hidden until forgingLayerDismiss shows it.
void TeamCtr::equmentStrengthenDismiss() {
  if (!forgingLayer) setTeamViewFromStrengh(true);
}

// Forging opens before strengthening closes, so that equmentStrengthenDismiss finds forgingLayer
// set. In the opposite order the team view would come back behind the new screen. If forging
// doesn't open, the strengthening screen stays.
void TeamCtr::equipToforgingClikCallback() {
  if (!cardEquipment) return;
  gotoForgingWp(&*cardEquipment, true);
  if (forgingLayer) closeEqumentStrengthenLayer(0);
}

// --- Forging and recasting

void TeamCtr::gotoForgingWp(const CardEquipment* equipment, bool forStar) {
  if (!equipment || forgingLayer) return;
  cardEquipment = CardEquipment(*equipment);  // it may be this very one
  auto* screen = make<ForgingLayer>();
  if (!screen->init(&*cardEquipment, forStar)) return;
  setTeamViewFromStrengh(false);
  screen->setDelegate(this);
  forgingLayer = place(g_gameMidBg, screen, {0, 0});
  showBottomBar(false);
}

void TeamCtr::closeForgingLayer() { forgingLayer.close(); }

void TeamCtr::forgingLayerDismiss() { setTeamViewFromStrengh(true); }

void TeamCtr::forging(int luckItems) {
  if (!cardEquipment) return;
  CardRequest message;
  message.set_cardid(cardEquipment->cardid());
  message.set_itemamount(luckItems);
  askAboutEquipment(cmd::forgeEquipment, message, &TeamCtr::forged);
}

void TeamCtr::forged(const CardResponse& reply) {
  // Done whether the attempt succeeded or not.
  if (forgingLayer) forgingLayer->addBag();
  const bool success = reply.issuccessforupstar() != 0;
  // Counted up here, for example from 3 stars to 4, as only success and the new rate are read from
  // the reply.
  if (success) cardEquipment->set_curstar(cardEquipment->curstar() + 1);
  if (success || cardEquipment->state() != unused) TeamLogic::getInstance()->setNeedUpdateCurTeam(1);
  // Taken after a failure too, and before forgingResult, because the screen works on this copy.
  if (reply.has_equipment()) cardEquipment->set_cardsucrate(reply.equipment().cardsucrate());
  if (forgingLayer) forgingLayer->forgingResult(success);
}

// Replies about its attributes differ in what an empty list means, and in what the screen makes of them.
template <EmptyLists empty, void (ForgingLayer::*done)()>
void TeamCtr::attributesChanged(const CardResponse& reply) {
  // A reply without equipment changes nothing, and the screen isn't told of a result.
  if (!reply.has_equipment()) return;
  TeamLogic::getInstance()->setNeedUpdateCurTeam(1);
  // Overwritten only if the reply names it; otherwise the former value would be replaced by a
  // default.
  if (reply.equipment().has_openneedgold()) cardEquipment->set_openneedgold(reply.equipment().openneedgold());
  takeAttributes(&*cardEquipment, reply.equipment(), empty);
  // The screen's method is a template argument, so each request gets a handler of its own with the
  // plain signature that askAboutEquipment takes.
  if (forgingLayer) (forgingLayer.get()->*done)();
}

void TeamCtr::forgingActiationRequest() {
  if (cardEquipment)
    askAboutEquipment(cmd::activateAttribute, requestFor(*cardEquipment),
                      &TeamCtr::attributesChanged<EmptyLists::keep, &ForgingLayer::activationResult>);
}

void TeamCtr::forgingRecatingRequest(const std::string& lockedLines) {
  if (!cardEquipment) return;
  CardRequest message = requestFor(*cardEquipment);
  message.set_indexno(lockedLines);
  askAboutEquipment(cmd::recastAttributes, message,
                    &TeamCtr::attributesChanged<EmptyLists::keep, &ForgingLayer::recatingResult>);
}

// Here and on cancelling, takeAttributes is told to take an empty list as it comes, whereas
// activating and recasting pass EmptyLists::keep.
void TeamCtr::forgingSaveRecatRequest() {
  if (cardEquipment)
    askAboutEquipment(cmd::keepRecast, requestFor(*cardEquipment),
                      &TeamCtr::attributesChanged<EmptyLists::take, &ForgingLayer::saveRecatResult>);
}

void TeamCtr::forgingCancelRecatRequest() {
  if (cardEquipment)
    askAboutEquipment(cmd::discardRecast, requestFor(*cardEquipment),
                      &TeamCtr::attributesChanged<EmptyLists::take, &ForgingLayer::cancelRecatResult>);
}
