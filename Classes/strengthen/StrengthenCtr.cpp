/*
 * Leads a promotion from the opening of its screen to the server's reply. The general is loaded
 * into the shared Strengthen, the screen reports taps back here, and the request carries him and
 * the generals chosen for his slots. The reply updates Strengthen and opens a view of him before
 * and after, whose dismissal also closes the promotion screen. Talismans are bought in a box of
 * their own, and the screen shows them once that box is dismissed.
 */
#include "strengthen/StrengthenCtr.h"

#include "app/MusicManager.h"
#include "card/CardCtr.h"
#include "card/CardPicker.h"
#include "data/Numbers.h"
#include "data/PlayerLogic.h"
#include "data/Records.h"
#include "net/Request.h"
#include "protos/Item.pb.h"
#include "shop/ShopLogic.h"
#include "strengthen/Strengthen.h"
#include "team/TeamCtr.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/HelpBox.h"
#include "ui/Layout.h"

static Strengthen* rules() { return Strengthen::getInstance(); }

// --- The screen

void StrengthenCtr::initStrengthenLogicNull() { CardCtr::getInstance()->initCardLogic(0); }

void StrengthenCtr::initStrengthenLogicGeneral(const CardGeneral& general) {
  // While a screen is open the call is ignored, so the rules do not change to another general
  // beneath it.
  if (strengthenLayer) return;
  // The constructor of StrengthenLayer already reads the general and the kind of step, so they
  // must be set before it is made.
  rules()->changeCurGeneral(general);
  strengthenLayer = place(g_gameMidBg, make<StrengthenLayer>(), {0, 0});
  strengthenLayer->setDelegate(this);
  rules()->setDelegate(strengthenLayer.get());
}

void StrengthenCtr::returnClikCallback() {
  strengthenLayer.close();
  TeamCtr::getInstance()->setTeamViewFromStrengh(true);
}

void StrengthenCtr::strengthenLayerDismiss() { CardCtr::getInstance()->starUpSeccessReturn(); }

// --- The promotion

void StrengthenCtr::strengthenClikCallback() {
  if (const char* reason = rules()->canNotStrengthenReason()) {
    CommonTipBox::showCommonTipBox(reason);
    return;
  }
  CardRequest message;
  message.set_cardid(rules()->getCurGeneral().cardid());
  // Empty slots are left out; for a stage the list may be empty altogether.
  for (const CONSUME_CARD_STRUCT& slot : rules()->getConsumeCards())
    if (slot.general) *message.add_generallist() = *slot.general;
  const auto beginAnew = [this] {
    TeamLogic::getInstance()->memberHasChanged();
    returnClikCallback();
  };
  request(rules()->raisesStar() ? cmd::raiseGeneralStar : cmd::raiseGeneralStage, message, this,
          &StrengthenCtr::strengthenResponse, orAsk(cmd::playerInfo, beginAnew));
}

void StrengthenCtr::strengthenResponse(const CardResponse& reply) {
  // A copy, because strengthenSuccess overwrites the general that the reference points to, and the
  // view needs both states.
  const CardGeneral before = rules()->getCurGeneral();
  if (before.state() != CardState::unused) TeamLogic::getInstance()->memberHasChanged();
  rules()->strengthenSuccess(reply.cardlv(), reply.cardexp());
  MusicManager::getInstance()->play(soundStarUp, 1);
  // The rules and the team have been updated by now, so a player who has left the screen misses
  // only the view.
  if (rebornLayer || !strengthenLayer) return;
  rebornLayer = place(g_gameMidBg, make<RebornLayer>(RebornLayer::promotion, before, rules()->getCurGeneral()), {0, 0});
  rebornLayer->setDelegate(this);
  hideBottomBar(rebornLayer);
}

// The promotion screen built its lines for the step just taken, so it is closed too and not shown
// again.
void StrengthenCtr::rebornLayerDismiss() { returnClikCallback(); }

// --- Choosing a general to consume

void StrengthenCtr::selectClikCallback(int slot) {
  const auto& slots = rules()->getConsumeCards();
  if (slot < 0 || slot >= std::ssize(slots)) return;
  const CONSUME_CARD_STRUCT& needed = slots[slot];
  // The generals in the other slots are withheld from the picker; the one in this slot is not.
  std::vector<int> used;
  for (const CONSUME_CARD_STRUCT& other : slots)
    if (&other != &needed && other.general) used.push_back(other.general->cardid());
  const auto isSpare = [](const PickedCard& card) {
    if (card.general->state() == CardState::unused) return true;
    CommonTipBox::showCommonTipBox("已上阵将领不能用作升阶与升星的材料。");
    return false;
  };
  // The callback keeps the index and not the reference to the slot, which would dangle once
  // changeCurGeneral rebuilt the list.
  pickCard(
      {.entry = PickerEntry::promotion,
       .cardClass = rewardGeneral,
       .cardId = rules()->getCurGeneral().cardid(),
       .material = {needed.needStar, needed.needStage, needed.needLevel, rules()->raisesStar()},
       .without = used,
       .screen = strengthenLayer.get(),
       .tellEmpty = [] { CommonTipBox::showCommonTipBox(helpText("SHENGXING_TXT"), ButtonKind::green, Caption::ok); },
       .accepts = isSpare,
       .chosen = [slot](const PickedCard& card) { rules()->changeCurConsumeGeneral(slot, *card.general); }});
}

// --- Buying talismans

void StrengthenCtr::quickBuyCallback() {
  ItemRequest message;
  message.set_itemid(talisman);
  request(cmd::itemOffer, message, this, &StrengthenCtr::quickBuyItemInfoResponse);
}

void StrengthenCtr::quickBuyItemInfoResponse(const ItemResponse& reply) {
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  const ItemInfo& offer = reply.iteminfo();
  ShopLogic* shop = ShopLogic::getInstance();
  // Adding the difference brings the bag to the server's count: with 5 in the bag and 7 reported,
  // 2 are added; with 3 reported, 2 are taken away. A negative report counts as 0.
  shop->addToBag(talisman, std::max(offer.amount(), 0) - shop->getBagItemCountById(talisman));
  if (multBuyItemLayer) return multBuyItemLayer->setHaveNum(offer.amount());
  // The player may have left the screen before the offer arrived.
  if (!strengthenLayer) return;
  multBuyItemLayer = place(
      g_gameMidBg, make<commonMultBuyView>(talisman, offer.amount(), offer.costtype(), offer.costvalue()), {0, 0});
  multBuyItemLayer->setDelegate(this);
}

void StrengthenCtr::exchangeBtnClick(commonMultBuyView* sender) {
  const int amount = sender->getExchangeNum();
  if (amount < 1) return;
  ItemRequest message;
  message.set_itemid(talisman);
  message.set_amount(amount);
  const auto done = [this, amount](const ItemResponse& reply) {
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    ShopLogic::getInstance()->addToBag(talisman, amount);
    // The sum is made in 64 bits and then clamped, so a large purchase cannot overflow int. The
    // box may have been closed before the reply.
    if (multBuyItemLayer) multBuyItemLayer->setHaveNum(clampToInt(int64_t{multBuyItemLayer->getHaveNum()} + amount));
    CommonTipBox::showCommonTipBox("兑换升阶符成功。");
  };
  request(cmd::buyItem, message, this, done);
}

void StrengthenCtr::commonMultBuyViewDismiss(commonMultBuyView*) {
  if (strengthenLayer) strengthenLayer->consumeInfoHasChanged();
}
