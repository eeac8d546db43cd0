// Selling cards, one or several at once. Who sells something precious is asked first.
#include "card/CardBatchSellLayer.h"
#include "card/CardCtr.h"
#include "card/CardLayer.h"
#include "card/CardListContainer.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "card/CardSale.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "data/Records.h"
#include "net/Request.h"
#include "protos/Activity.pb.h"
#include "shop/ShopLogic.h"
#include "team/CardOrder.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {

enum { generalsTab, equipmentTab, treasuresTab };
// Selling more stars than this asks first: 3 goes through, 4 asks.
constexpr int mostPlainStars = 3;
constexpr const char* aboutGenerals =
    "出售将领中包含4星以上将领，4星以上将领出售只能获得银币，【卸甲归田】可获得其他收益。您确定要出售吗？";

CardLogic* logic() { return CardLogic::getInstance(); }
CardListLogic* list() { return CardListLogic::getInstance(); }

}  // namespace

void CardCtr::sell(int tab, const std::vector<int>& cardIds, int value) {
  CardRequest message;
  message.set_consumecardids(CardOrder::join(cardIds));
  // Treasures are sold by the same command as equipment. The tab and ids are copied into the
  // reply's handler, so it still works on the right list if the player has changed tabs by then.
  request(tab == generalsTab ? cmd::sellGenerals : cmd::sellEquipment, message, this, [=, this](const CardResponse&) {
    // The tab decides what is paid: `pay` points to the member of Player that takes the value, and
    // `gained` is the text for it.
    const CardSale& sale = saleOf(tab);
    Player* player = Player::getInstance();
    // Three cards sold change the count by -3.
    player->addCardCount(-static_cast<int>(cardIds.size()));
    (player->*sale.pay)(value);
    logic()->withTab(tab, [&](auto& cards) {
      for (const int id : cardIds) cards.remove(id);
    });
    if (cardLayer) cardLayer->updateView(true);
    // An open list still shows the sold cards, so it is requested again.
    if (cardBatchSellLayer || cardListContainer) list()->reorderCardListRequest();
    CommonTipBox::showCommonTipBox(sale.gained + std::to_string(value));
  });
}

// --- One card

void CardCtr::sellClikCallback() {
  const auto refuse = [](const char* reason) { CommonTipBox::showCommonTipBox(reason); };
  const int tab = logic()->getCardTabIndex();
  const auto sellOrAsk = [&](const auto& card, const char* question) {
    // The id and price are taken now, because the card itself may have left its list by the time
    // the player answers.
    const Callback<> sale{this,
                          [this, tab, id = card.cardid(), value = priceOf(card, tab)] { sell(tab, {id}, value); }};
    // Without a question the card is sold at once, whatever its stars; treasures go this way.
    if (question && card.curstar() > mostPlainStars)
      askPlayer(question, {Caption::boxOk, sale}, {Caption::boxBack});
    else
      sale();
  };
  if (const CardEquipment* card = currentEquipment()) {
    // Equipment is refused when it is in the team, a general in any state but unused, which
    // includes deputies and souls.
    if (card->state() == CardState::inTeam)
      return refuse(tab == equipmentTab ? "已上阵装备不能回收。" : "已上阵宝物不能转化。");
    sellOrAsk(*card, tab == equipmentTab ? "你确定要回收这件装备吗?" : nullptr);
  } else if (const CardGeneral* card = currentGeneral()) {
    if (card->state() != CardState::unused)
      return refuse(card->curstar() > mostPlainStars ? "已上阵武将不能卸甲归田。" : "已上阵武将不能卖出。");
    sellOrAsk(*card, aboutGenerals);
  }
}

// --- Several

void CardCtr::batchSellClikCallback() {
  list()->clearSelection();
  // The list is for the class of the tab on display, which also decides later how the sale is
  // paid.
  beginList(batchSale, CardListLogic::multiple, PickerEntry::selling,
            CardLogic::classOfTab(logic()->getCardTabIndex()));
  list()->cardListRequest();
}

void CardCtr::initBatchSellLayer() {
  // After a sale the list comes again while the screen is open, and is then just refreshed.
  if (cardBatchSellLayer) return cardBatchSellLayer->refreshCardList();
  if (!cardLayer) return;  // the player has gone elsewhere meanwhile
  showScreenBehind(false);
  cardBatchSellLayer = place(g_gameMidBg, make<CardBatchSellLayer>(logic()->getCardTabIndex()), {0, 0});
  cardBatchSellLayer->setDelegate(this);
}

void CardCtr::sellSelectedClikCallback() {
  // The choice is copied and priced before any question, so what is sold is what the player was
  // asked about, even if the selection changes meanwhile.
  const std::vector<int> chosen = list()->selectedIdList;
  const int tab = logic()->getCardTabIndex();
  // The value read on the next lines is worked out by this call, so the order matters.
  logic()->changeBatchSellCardInfo(list()->getSelectedKeys(), tab);
  const int value = logic()->getBatchSellValue();
  if (chosen.empty())
    CommonTipBox::showCommonTipBox("请选择出售物品。");
  else if (tab == treasuresTab || list()->getHighestSelectedStar() <= mostPlainStars)
    sell(tab, chosen, value);
  else
    askPlayer(tab == generalsTab ? aboutGenerals : "出售装备中包含4星以上装备，您确定要出售吗？",
              {Caption::boxOk, {this, [=, this] { sell(tab, chosen, value); }}}, {Caption::boxBack});
}

void CardCtr::sellCardList() {
  if (list()->getCardSelectType() != CardListLogic::multiple || list()->selectedIdList.empty()) return;
  // This list isn't tied to the collection, so the tab comes from the list itself: generals first,
  // then the treasure class, and equipment for the rest.
  const int tab = list()->isOfGenerals()                     ? generalsTab
                  : list()->getCardClass() == rewardTreasure ? treasuresTab
                                                             : equipmentTab;
  logic()->changeBatchSellCardInfo(list()->getSelectedKeys(), tab);
  sell(tab, list()->selectedIdList, logic()->getBatchSellValue());
}

void CardCtr::exitBachSellClikCallback() { cardBatchSellLayer.close(); }

void CardCtr::cardBatchSellLayerDismiss() {
  cardBatchSellLayer = nullptr;
  list()->clearSelection();
  // Without the collection there is nothing to return to here, and returnToCaller would bring up
  // the team screen instead.
  if (cardLayer) returnToCaller();
}

// --- Retiring

void CardCtr::xjgtSure(int cardId) {
  ActivityRequest message;
  message.set_ugid(cardId);
  // Nothing changes until the reply has come. Then the count falls by one, the gifts are credited
  // and the general leaves the list, and the award is shown last, over a collection that is
  // already up to date.
  const auto retired = [this, cardId](const ActivityResponse& reply) {
    Player::getInstance()->addCardCount(-1);
    ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(reply.awardlist(), true);
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    logic()->generals.remove(cardId);
    if (cardLayer) cardLayer->updateView(true);
    CCDataCenter::getInstance()->showAward(reply.awardlist(), "卸甲所得");
  };
  request(cmd::retireGeneral, message, this, retired, orAsk(cmd::playerInfo));
}
