// The exchange of equipment: the player chooses a source and a target, sees what becomes of them, and pays.
#include "card/CardCtr.h"
#include "card/CardListContainer.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "data/Records.h"
#include "net/Request.h"
#include "strengthen/EquipmentExchangStarLayer.h"
#include "team/TeamCtr.h"
#include "team/TeamLogic.h"
#include "team/WpCardView.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"

enum { sourceSlot, targetSlot };

static CardLogic* logic() { return CardLogic::getInstance(); }
static CardListLogic* list() { return CardListLogic::getInstance(); }

void CardCtr::EnterEquipmengExchangeRequest() {
  request(cmd::exchangePrice, {}, this, [this](const CardResponse& reply) {
    // The price is stored before the screen is made, so it is there from the screen's first
    // drawing on.
    logic()->setEquipCostType(reply.euipmentinheritcosttype());
    logic()->setEquipCostValue(reply.euipmentinheritcostvalue());
    removeCurrentScreen();
    auto* screen = make<EquipmentExchangStarLayer>();
    if (!screen->init()) return;
    screen->setDelegate(this);
    equipmentExchangeStarLayer = place(g_gameMidBg, screen, {0, 0});
    hideBottomBar(screen);
  });
}

void CardCtr::exitEquipmentExchangClikCallback() { CCDataCenter::getInstance()->goToMainLayer(); }

void CardCtr::EquipmentExchangStarLayerDismiss() {
  equipmentExchangeStarLayer = nullptr;
  // The chosen pair doesn't outlive the screen; the next visit starts with both slots empty.
  logic()->resetExchange();
}

// --- Choosing

void CardCtr::srcEquipmentSelectedClikCallback() { requestExchangeList(sourceSlot); }

void CardCtr::dstEquipmentSelectedClikCallback() {
  // A source must be chosen first; without one the target's list isn't even requested.
  if (logic()->EquipmentSrc)
    requestExchangeList(targetSlot);
  else
    CommonTipBox::showCommonTipBox("您需要先放入传承位装备。");
}

void CardCtr::requestExchangeList(int slot) {
  constexpr int equipment = 2;
  // The slot is noted before the list opens, because confirmCardList hands over just the chosen
  // piece and not where it belongs.
  logic()->setEquipmentExchangeId(slot);
  beginList(picker, CardListLogic::single, PickerEntry::exchange, equipment);
  list()->cardListRequest();
}

void CardCtr::initCardListContainer() {
  // A reply that finds the list already open, as after a sale from it, refreshes it instead of
  // stacking a second one.
  if (cardListContainer) return cardListContainer->refreshCardList();
  cardListContainer = CardListContainer::open(this);
}

void CardCtr::confirmCardList() {
  // The same container also serves the lists for feeding and selling, so a choice counts here when
  // the list was opened for the exchange. The container closes in either case.
  if (const CardEquipment* chosen = list()->getRadioEquipment();
      chosen && list()->getCardEntry() == PickerEntry::exchange) {
    logic()->chooseForExchange(*chosen);
    if (equipmentExchangeStarLayer) equipmentExchangeStarLayer->updateEquipmentInfo();
  }
  closeCardList();
}

void CardCtr::closeCardList() {
  cardListContainer.close();
  // The lists are emptied once the container that shows them has been closed.
  list()->clearGeneralList();
  list()->clearEquipmentList();
}

void CardCtr::srcEquipmentPreviewClikCallback() { showPreview(logic()->EquipmentSrcPreview); }
void CardCtr::dstEquipmentPreviewClikCallback() { showPreview(logic()->EquipmentDstPreview); }

void CardCtr::showPreview(const std::optional<CardEquipment>& equipment) {
  auto* page = WpCardView::create();
  // The preview is empty until there is something to foresee; then no page opens.
  if (!equipment || !page->initData(&*equipment)) return;
  page->setTeamFlag(WpCardView::viewing);
  openPage(page, this, &wpCardView);
}

// --- The exchange

void CardCtr::exchangeClikCallback() {
  if (isPaying(cmd::exchangeEquipment)) return;  // or it is still shown
  if (!logic()->EquipmentSrc || !logic()->EquipmentDst) {
    CommonTipBox::showCommonTipBox("您需要同时放入传承位装备和目标位装备。");
    return;
  }
  CardRequest message;
  // The source travels as the equipment id and the target as the card id; swapping them would
  // reverse the exchange.
  message.set_equipmentid(logic()->EquipmentSrc->cardid());
  message.set_cardid(logic()->EquipmentDst->cardid());
  // This is settled before sending: if the screen closes before the reply comes, both choices are
  // gone. One piece in use is enough to make the team's data stale.
  const bool isInTeam =
      logic()->EquipmentSrc->state() != CardState::unused || logic()->EquipmentDst->state() != CardState::unused;
  const auto done = [this, isInTeam](const CardResponse& reply) {
    if (isInTeam) TeamLogic::getInstance()->memberHasChanged();
    logic()->resetExchange();
    if (equipmentExchangeStarLayer) equipmentExchangeStarLayer->playExchangeAnimation();
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  };
  // The way back fetches the price and opens a new screen. It marks the team as changed whether or
  // not a chosen piece was in use.
  const auto beginAnew = [this] {
    TeamLogic::getInstance()->memberHasChanged();
    EnterEquipmengExchangeRequest();
  };
  request(cmd::exchangeEquipment, message, this, done, orAsk(cmd::exchangePrice, beginAnew));
}
