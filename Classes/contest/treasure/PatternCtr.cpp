/*
 * Answers the buttons of the treasure screens: a press is checked against PatternLogic and sent as
 * a request, and the reply changes the model before the cells are drawn again. Handlers that wait
 * for a dialog carry a treasure's id and look it up anew, because firstInitData rebuilds the list
 * and pointers into it do not last. Composing goes from toSelect to composeRequest, directly or by
 * way of toQuick, and composeResponse deals with the outcome. Screens are tested before use, since
 * a reply can come after they have gone.
 */
#include "contest/treasure/PatternCtr.h"

#include <climits>

#include "card/CardPicker.h"
#include "contest/treasure/ComposeDialogs.h"
#include "contest/treasure/PatternLogic.h"
#include "contest/treasure/PatternResultLayer.h"
#include "contest/treasure/TreasureQuest.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "ui/BottomBar.h"

namespace {

using Stamp = PatternResultLayer::Stamp;

PatternLogic& model() { return *PatternLogic::getInstance(); }

void initResultLayer(const PatternConfig& treasure, Stamp stamp) {
  g_gameMidBg->addChild(make<PatternResultLayer>(resultOf(treasure), stamp));
}

}  // namespace

// --- The screen

void PatternCtr::initPatternLogic(Entry entry) {
  entryType = entry;
  request(cmd::treasures, {}, this, &PatternCtr::patternResponse);
}

void PatternCtr::patternResponse(const PatternResponse& reply) {
  removeCurrentScreen();
  model().firstInitData(reply);
  model().setOffers(reply);
  // Must come before the layer is made, whose constructor locks the list if this quest is the
  // current one.
  if (!guide::isFinished(guide::treasure)) guide::start(guide::treasure);
  patternLayer = place(g_gameMidBg, make<PatternLayer>(this), {0, 0});
}

// Unlike patternResponse, this keeps the open screen and leaves out setOffers, so the prices, the
// composing time and the truce cards stay as the model has them.
void PatternCtr::fetchAnew() {
  const auto fetched = [this](const PatternResponse& reply) {
    model().firstInitData(reply);
    refreshPatternList();
  };
  request(cmd::treasures, {}, this, fetched, noTip);
}

void PatternCtr::closePatternLayer() {
  auto* hub = CCDataCenter::getInstance();
  entryType == fromTheCity ? hub->goToMainLayer() : hub->goToCard();
}

void PatternCtr::resultClikCallback(int treasureId) {
  if (const Treasure* treasure = model().getPatternById(treasureId))
    initResultLayer(*treasure->row, treasure->status == Treasure::unavailable ? Stamp::unavailable : Stamp::none);
}

void PatternCtr::chipsClikCallback(int treasureId, int position) {
  const Treasure* treasure = model().getPatternById(treasureId);
  const ChipConfig* chip = treasure ? treasure->chipAt(position) : nullptr;
  if (!chip) return;
  if (chip->getChipType() == rewardChip) return initChipDialogLayer(*chip);
  if (!isCard(*chip)) return;
  const auto choose = [this, treasureId, position](const PickedCard& card) {
    // Shadows the outer pointer on purpose of safety in time: the list may have been rebuilt while
    // the player was picking.
    if (Treasure* treasure = model().getPatternById(treasureId)) treasure->choose(card.id(), position);
    refreshPatternList();
  };
  pickCard({.entry = PickerEntry::composing,
            .cardClass = chip->getChipType(),
            .screen = patternLayer.get(),
            .chosen = {this, choose}});
}

void PatternCtr::refreshPatternList() {
  if (patternLayer) patternLayer->refreshPatternList();
}

// --- Composing

void PatternCtr::composeClikCallback(int treasureId) {
  const Treasure* treasure = model().getPatternById(treasureId);
  if (!treasure) return;
  if (treasure->status == Treasure::idle) return toSelect(*treasure);
  if (treasure->status == Treasure::composing) return toQuick(treasureId);
  // A finished treasure is collected this way. An unavailable one comes here too, but
  // composeRequest sends nothing for it.
  composeRequest(treasureId, false);
}

void PatternCtr::toSelect(const Treasure& treasure) {
  guide::cue(guide::treasure, 5, "JINRUHECHENG:7");
  const auto normal = [this, id = treasure.id()] { composeRequest(id, false); };
  const auto quick = [this, id = treasure.id()] {
    guide::cue(guide::treasure, 7, "JINRUHECHENG:8");
    toQuick(id);
  };
  g_gameMidBg->addChild(make<SelectAvoidLayer>(resultOf(*treasure.row), model().getComposeNeedTime(),
                                               model().getQuickCost(), Callback<>{this, normal},
                                               Callback<>{this, quick}));
}

void PatternCtr::toQuick(int treasureId) {
  const Callback<> confirmed{this, [this, treasureId] { composeRequest(treasureId, true); }};
  g_gameMidBg->addChild(make<QukAvoidLayer>(model().getQuickCost(), confirmed));
}

// A treasure that has finished while the player made up his mind is collected, and costs nothing.
void PatternCtr::composeRequest(int treasureId, bool isQuick) {
  const Treasure* treasure = model().getPatternById(treasureId);
  if (!treasure) return;
  PatternRequest message;
  message.set_cccid(treasureId);
  // Capturing by reference works because send is called before this function returns. The reply's
  // handler runs later, so it takes copies of the row pointer and of isStart.
  const auto send = [&](const PatternCommand& command) {
    // Only composeTreasure starts the clock; collecting and both commands for finishing lead to
    // the result.
    const bool isStart = command.number == cmd::composeTreasure.number;
    request(command, message, this, [this, row = treasure->row, isStart](const PatternResponse& reply) {
      composeResponse(*row, isStart, reply);
    });
  };
  if (treasure->status == Treasure::finished) return send(cmd::collectTreasure);
  if (isQuick) {
    // At step 8 of the guide the quest's own command goes out without a look at the gold.
    // Otherwise commonBuyCheckEnough has to agree to the cost first.
    if (guide::at(guide::treasure, 8)) return send(cmd::finishTreasureQuest14);
    if (ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, model().getQuickCost())) send(cmd::finishTreasure);
  } else if (treasure->status == Treasure::idle) {
    // The generals go in one string and the other cards in the second, each as ids joined by a
    // bar, such as 12|40.
    message.set_ugids(treasure->ugids());
    message.set_ueids(treasure->ueids());
    send(cmd::composeTreasure);
  }
}

void PatternCtr::composeResponse(const PatternConfig& row, bool isStart, const PatternResponse& reply) {
  if (reply.status()) {
    // The refusing reply has to carry the lists as well: firstInitData clears treasures, chips and
    // equipment before it reads them.
    model().firstInitData(reply);
    CommonTipBox::showCommonTipBox("碎片不足，可能已被他人抢夺。");
  } else if (isStart) {
    // Has to come first, as it sets the completeTime that the dialog counts down to.
    model().startComposing(row.getPatternId());
    if (const Treasure* treasure = model().getPatternById(row.getPatternId()); treasure && patternLayer)
      patternLayer->addChild(make<AvoidDialogLayer>(treasure->completeTime, row.getResultName()));
  } else {
    // Done even if the screen has gone, since the player owns the result either way; only showing
    // it depends on the screen.
    model().finishComposing(row);
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    if (patternLayer) initResultLayer(row, Stamp::composed);
    if (guide::at(guide::treasure, 8)) guide::letGo();  // the step ends with the result
  }
  refreshPatternList();
}

// --- The truce

void PatternCtr::toAvoidWar() {
  // A second press while the layer is open does nothing.
  if (!buyUnFightLayer) buyUnFightLayer = place(g_gameMidBg, make<BuyUnFightLayer>(this), {0, 0});
}

void PatternCtr::BuyUnfightToolsRequest(int cardId, int count) {
  if (count < 1) return;
  ItemRequest message;
  message.set_itemid(cardId);
  message.set_amount(count);
  const auto done = [this, cardId, count](const ItemResponse& reply) {
    if (reply.status()) return void(CommonTipBox::showCommonTipBox(noReasonGiven));
    // The amount is cut to INT_MAX - count before count is added, so the sum cannot overflow: with
    // INT_MAX held, buying 5 leaves INT_MAX. The check for count < 1 above keeps the subtraction
    // itself in range.
    for (VoidWarCard& card : model().voidWarCards)
      if (card.id() == cardId) card.set_amount(std::min(card.amount(), INT_MAX - count) + count);
    truceCardsChanged("购买免战牌成功");
    PlayerLogic::getInstance()->refreshNumbers();
  };
  request(cmd::buyItem, message, this, done);
}

void PatternCtr::UseUnfightToolsRequest(int cardId) {
  PatternRequest message;
  message.set_itemid(cardId);
  request(cmd::useTruceCard, message, this, [this](const PatternResponse& reply) {
    // This reply brings the whole set of truce cards, so it replaces the list, whereas a purchase
    // only raises one amount.
    model().voidWarCards.assign(reply.voidwarcards().begin(), reply.voidwarcards().end());
    if (reply.has_voidwartime()) model().setVoidWarTime(reply.voidwartime());
    truceCardsChanged("使用免战牌成功");
  });
}

void PatternCtr::CancelUnfightToolsRequest() {
  request(cmd::endTruce, {}, this, [](const PatternResponse& reply) {
    if (reply.has_voidwartime()) model().setVoidWarTime(0);
  });
}

void PatternCtr::truceCardsChanged(const char* tip) {
  ShopLogic::getInstance()->setNeedUpdateBag(1);  // they are props
  if (buyUnFightLayer) buyUnFightLayer->reflush();
  CommonTipBox::showCommonTipBox(tip);
}
