// The collection with its batch sale, and the compendium: what they ask the server for, and that nothing is left of a
// screen that goes in its own button or before its reply.
#include <gmock/gmock.h>

#include "card/CardCtr.h"
#include "card/CardListContainer.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "data/tables/ReadHandBookConfig.h"
#include "protos/Item.pb.h"
#include "shop/ShopLogic.h"
#include "strengthen/StrengthenNewLayer.h"
#include "support/Lineup.h"
#include "ui/Layout.h"

namespace {

// Drives the card screens through CardCtr and plays the server by hand. A controller call or a tap
// queues a request, take() looks at what it asks for, and answer() sends a reply that the screens
// and the shared CardLogic and CardListLogic have to take in. Replies go to the waiting requests
// in the order these were made, so a request left unanswered would receive the reply meant for a
// later one. Checks then read the texts on the screen, the models, or the number of requests still
// waiting.
class CardScreensTest : public Lineup {
 protected:
  static CardResponse generals(std::initializer_list<CardGeneral> cards, bool hasMore = false) {
    CardResponse page;
    for (const CardGeneral& card : cards) *page.add_generallist() = card;
    page.set_hasmore(hasMore);
    return page;
  }
  // Serves the second and the third tab alike, since both ask by listEquipment and differ in the
  // condition they send.
  static CardResponse equipment(std::initializer_list<CardEquipment> cards) {
    CardResponse page;
    for (const CardEquipment& card : cards) *page.add_equipmentlist() = card;
    return page;
  }
  // The reply goes to the request that initCardLogic has just made, so no older request may be
  // waiting when this is called.
  void open(const CardResponse& page, int tab = 0) {
    controller->initCardLogic(tab);
    requests.answer(page);
    settle();
  }
  void settle() { pass(0.7f); }  // until what flies in has arrived
  // Tabs lie 133 apart on one line: tab 0 is touched at x = 65, tab 1 at 198 and tab 2 at 331.
  void tapTab(int tab) {
    tap(65 + 133 * tab, 576);
    settle();
  }
  void leave() {
    removeCurrentScreen();
    step();
  }

  // Zhao Yun, Huang Zhong and Ma Chao of 3, 4 and 5 stars
  const CardGeneral plain = makeGeneral(11, 1005, 3), precious = makeGeneral(12, 1006, 4), best = makeGeneral(13, 1004);
  // The third argument agrees with the conditions the tabs ask by: 2 is among "2|3|4" of the
  // second tab, and 5 is that of the third.
  const CardEquipment sword = makeEquipment(21, 207, 2, 3), fan = makeEquipment(31, 501, 5);
  CardCtr* controller = nullptr;

  void SetUp() override {
    Lineup::SetUp();
    // Fetched anew for every test, because RepliesAfterClosing deletes the instance.
    controller = CardCtr::getInstance();
  }
};

TEST_F(CardScreensTest, TabsAreLoadedOnce) {
  open(generals({plain, precious}));
  EXPECT_TRUE(find("赵云"));
  tapTab(1);
  EXPECT_EQ(requests.take(cmd::listEquipment).etcondition(), "2|3|4");
  EXPECT_TRUE(find("赵云"));  // until it has come
  requests.answer(equipment({sword}));
  settle();
  EXPECT_FALSE(find("赵云"));
  EXPECT_TRUE(find("重铸"));
  tapTab(0);
  EXPECT_TRUE(find("赵云"));
  // Going back to the first tab has shown its cards from memory, without a request.
  EXPECT_EQ(requests.count(), 0);

  tapTab(2);
  // A failed load keeps the old tab on the screen and must not mark the new one as loaded, or the
  // second tap below would ask for nothing.
  requests.answer(0, "");
  EXPECT_TRUE(find("赵云"));
  pass(2.2);  // the tip goes
  tapTab(2);  // again
  EXPECT_EQ(requests.take(cmd::listEquipment).etcondition(), "5");
}

TEST_F(CardScreensTest, PagesGoToTheTabThatAskedForThem) {
  open(generals({plain}));
  // The controller is called directly, with no time between, so that both requests wait at once.
  controller->tabButtonAction(1);
  controller->tabButtonAction(2);
  requests.answer(equipment({sword}));  // too late
  requests.answer(equipment({fan}));
  // The sword's page belongs to a tab that has been left. It is dropped there, and it must not
  // land among the treasures either, where it would come before the fan.
  EXPECT_TRUE(CardLogic::getInstance()->equipments.cards.empty());
  EXPECT_EQ(CardLogic::getInstance()->treasures.cards[0].cardid(), 31);
}

TEST_F(CardScreensTest, MoreCardsFollow) {
  open(generals({plain, precious}, true));
  tap("CardStrenglen/SH_UI_22.png");
  const CardRequest asked = requests.take(cmd::listGenerals);
  EXPECT_EQ(asked.page(), 2);
  // The start is the number of cards already held, two here.
  EXPECT_EQ(asked.start(), 2);
  requests.answer(generals({precious, best}));  // the one has grown, and moved on in the server's order
  settle();
  // Two cards were held and two came, but card 12 is in both pages and counts once: 2 + 2 - 1 = 3.
  EXPECT_EQ(CardLogic::getInstance()->generals.cards.size(), 3);
  EXPECT_TRUE(find("赵云"));
  EXPECT_TRUE(find("马超"));
  // The second page came without hasmore, which takes the button away.
  EXPECT_FALSE(find("CardStrenglen/SH_UI_22.png"));
}

TEST_F(CardScreensTest, SellingDependsOnTheCard) {
  // Copies, so that a state set for one case doesn't leak into the others. States 2 and 4 both
  // forbid the sale, each with a text of its own.
  CardGeneral placed = plain, famous = best;
  placed.set_state(2);
  famous.set_state(4);
  // The axe has four stars against the sword's three, which is what makes the question appear.
  CardEquipment worn = sword, axe = makeEquipment(22, 204, 2, 4);
  worn.set_state(2);
  const struct {
    int tab;
    CardResponse page;
    const char *button, *says;  // null: sold at once
  } cases[] = {{0, generals({plain}), "出售", nullptr},
               {0, generals({precious}), "出售", "您确定要出售吗"},
               {0, generals({placed}), "出售", "已上阵武将不能卖出"},
               {0, generals({famous}), "出售", "已上阵武将不能卸甲归田"},
               {1, equipment({sword}), "回收", nullptr},
               {1, equipment({axe}), "回收", "你确定要回收这件装备吗"},
               {1, equipment({worn}), "回收", "已上阵装备不能回收"},
               {2, equipment({fan}), "转化", nullptr}};
  // Every case opens its own screen and leaves it with no request waiting, so the next open()
  // answers the right one.
  for (const auto& [tab, page, button, says] : cases) {
    SCOPED_TRACE(std::string(button) + " " + (says ? says : ""));
    open(page, tab);
    tap(button);
    if (says)
      EXPECT_TRUE(find(says));
    else
      EXPECT_FALSE(requests.take(tab == 0 ? cmd::sellGenerals : cmd::sellEquipment).consumecardids().empty());
    if (!says) requests.answer(CardResponse());
    // A refusal or a question must have sent nothing; a sale at once has had its single request
    // answered above.
    EXPECT_EQ(requests.count(), 0);
    leave();
  }
}

TEST_F(CardScreensTest, SoldCardsLeaveAndPay) {
  Player* player = Player::getInstance();
  player->setCardCount(30);
  const int silver = player->getCoinCount();
  // The expected price is read from the same table as the game's, by the card's level and its
  // three stars, so a change of the table doesn't break the test.
  const int price =
      ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(configKey(plain.cardlevel(), 3))->getCardPrice();
  // The general to be sold stands second, so he has to be tapped first; the one before him is left
  // over for the second sale.
  open(generals({best, plain}));
  tap("赵云");
  tap("出售");
  EXPECT_EQ(requests.take(cmd::sellGenerals).consumecardids(), "11");
  tap("马超");  // meanwhile
  // The reply is empty. Silver and card count are therefore worked out on this side, and for card
  // 11 that was sent, not for card 13 that has been selected since.
  requests.answer(CardResponse());
  EXPECT_EQ(player->getCoinCount(), silver + price);
  EXPECT_EQ(player->getCardCount(), 29);
  EXPECT_TRUE(find("卖出获得银币" + std::to_string(price)));
  EXPECT_FALSE(find("赵云"));
  EXPECT_EQ(CardLogic::getInstance()->generals.current()->cardid(), 13);

  // The last one
  pass(3);
  tap("出售");
  // A general of five stars is sold only after a question, unlike the one of three stars before.
  tap("确定");
  requests.answer(CardResponse());
  EXPECT_FALSE(find("详情"));
  EXPECT_TRUE(find("空空如也"));
  // With no card left there is no current one. The buttons are gone, so the callbacks are called
  // directly: they must bear the empty selection and send nothing.
  controller->sellClikCallback();
  controller->goToStrengthenClikCallback();
  controller->goToStarUpClikCallback();
  controller->detailClikCallback();
  EXPECT_EQ(requests.count(), 0);
}

TEST_F(CardScreensTest, RepliesAfterClosing) {
  open(generals({plain}));
  tap("出售");
  // Read after the tap but before the reply, so the rise below can come from the reply alone.
  const int silver = Player::getInstance()->getCoinCount();
  leave();
  requests.answer(CardResponse());
  // The sale is booked although its screen has gone; the model doesn't depend on the screen.
  EXPECT_GT(Player::getInstance()->getCoinCount(), silver);

  open(generals({plain}));
  tap("批量出售");
  leave();
  // This page would have opened the batch sale. Its requester has left, so nothing may appear.
  requests.answer(generals({plain}));
  EXPECT_FALSE(find("总售价"));
  leave();

  controller->mainHandBookRequest();
  // The controller goes while its request still waits, and the reply must then open nothing. The
  // fixture's pointer is dead from here on and may not be used again in this test.
  CardCtr::deleteInstance();
  requests.answer(CardResponse());
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0u);
}

TEST_F(CardScreensTest, BatchSale) {
  open(generals({plain, precious, best}));
  tap("批量出售");
  const CardRequest asked = requests.take(cmd::listGenerals);
  // The batch sale asks with search type 1, the collection with 0, as the end of this test shows.
  EXPECT_EQ(asked.searchtype(), 1);
  requests.answer(generals({plain, makeGeneral(14, 1008, 2), precious}, true));
  settle();
  // Nothing is chosen yet, so a tip comes instead of a request.
  tap("出售");
  EXPECT_TRUE(find("请选择出售物品"));
  pass(3);
  tap("赵云");
  tap("黄忠");
  tap("CardStrenglen/SH_UI_22.png");
  requests.answer(generals({best}));
  settle();
  // Both choices were made before the second page came, and they outlast it.
  EXPECT_TRUE(find("数量：2"));
  tap("出售");
  // One card of four stars among the chosen is enough for the question.
  EXPECT_TRUE(find("您确定要出售吗"));
  // This closes the question alone; the picker and its two choices stay.
  tap("返回");
  tap("黄忠");
  EXPECT_TRUE(find("数量：1"));
  tap("出售");
  // With the four-star card taken out again, the sale goes through without a question.
  EXPECT_EQ(requests.take(cmd::sellGenerals).consumecardids(), "11");
  requests.answer(CardResponse());
  // After a sale the list is loaded again from its first page, and the choice starts from zero.
  EXPECT_EQ(requests.take(cmd::listGenerals).page(), 1);
  requests.answer(generals({precious}));
  settle();
  EXPECT_TRUE(find("数量：0"));
  pass(3);
  tap("返回");
  EXPECT_FALSE(find("总售价"));
  // Closing the picker makes the collection load again, since cards it shows may have been sold.
  EXPECT_EQ(requests.take(cmd::listGenerals).searchtype(), 0);
}

TEST_F(CardScreensTest, NoMoreThanFifteen) {
  open(generals({plain}));
  tap("批量出售");
  CardResponse page;
  // Ids 100 to 115 make sixteen cards, one more than may be chosen.
  for (int id = 100; id < 116; ++id) *page.add_generallist() = makeGeneral(id, 1004, 2);
  requests.answer(page);
  auto* list = CardListLogic::getInstance();
  // Indexes 0 to 14 are taken and the sixteenth, index 15, is refused with the tip.
  for (int index = 0; index < 16; ++index) list->toggleSelected(index);
  EXPECT_EQ(list->selectedIdList.size(), 15u);
  EXPECT_TRUE(find("一次最多选15个"));
  Player::getInstance()->setCoinCount(0);
  // The limit is checked before the silver: a player told of missing silver would buy some in
  // vain.
  list->toggleForSilver(15);
  EXPECT_FALSE(find("银币不足")) << "silver wouldn't help";
  // At the limit a choice can still be undone, which leaves 15 - 1 = 14.
  EXPECT_TRUE(list->toggleSelected(3));
  EXPECT_EQ(list->selectedIdList.size(), 14u);
}

TEST_F(CardScreensTest, ANewOrderDropsTheOldOne) {
  open(generals({plain, precious}, true));
  tap("星级降序");
  step();
  tap("等级升序");
  EXPECT_EQ(requests.take(cmd::listGenerals).ordertype(), 2);
  // While the new order is awaited, neither the old cards nor the notice of an empty collection
  // may show.
  EXPECT_FALSE(find("黄忠") || find("详情") || find("空空如也"));
  requests.answer(0, "");
  pass(2.2);
  tap("重新加载");
  // The old list had a second page to come, but the new order starts at the first, also after a
  // failed try.
  EXPECT_EQ(requests.take(cmd::listGenerals).page(), 1);
  requests.answer(generals({best}));
  settle();
  EXPECT_FALSE(find("黄忠"));
  EXPECT_EQ(CardLogic::getInstance()->generals.current()->cardid(), 13);
}

TEST_F(CardScreensTest, WhoHasSoldAllThatWereLoadedSeesTheNext) {
  // The flag says that the server has more, so a list sold empty here is not an empty collection.
  open(generals({plain}, true));
  tap("出售");
  requests.answer(CardResponse());
  pass(2.2);
  EXPECT_FALSE(find("空空如也"));
  tap("重新加载");
  // The first page is asked for again, not the second, because nothing of the list is left on this
  // side.
  EXPECT_EQ(requests.take(cmd::listGenerals).page(), 1);
  requests.answer(generals({precious}));
  settle();
  EXPECT_TRUE(find("详情"));
}

TEST_F(CardScreensTest, UnknownCards) {
  // The card without a known configuration comes first and is thus the current one; it shows its
  // number in place of a name and offers no details.
  open(generals({makeGeneral(15, 424242), plain}));
  EXPECT_TRUE(find("424242"));
  EXPECT_FALSE(find("详情"));
  tap("赵云");
  EXPECT_TRUE(find("详情"));
}

TEST_F(CardScreensTest, RecyclingPaysRefining) {
  const int owned = Player::getInstance()->getRefineCount();
  // Equipment pays in refining instead of silver, read from another column of the same table.
  const int price =
      ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(configKey(sword.cardlevel(), 3))->getSellRefine();
  open(equipment({sword}), 1);
  tap("回收");
  requests.answer(CardResponse());
  EXPECT_EQ(Player::getInstance()->getRefineCount(), owned + price);
  EXPECT_TRUE(find("回收获得精炼" + std::to_string(price)));
}

// --- The picker of several cards

TEST_F(CardScreensTest, ThePickerSellsByItsOwnClass) {
  // Ample silver, so that a lack of it can't hinder the choice.
  Player::getInstance()->setCoinCount(999999);
  // No collection has been opened here. The class given with the call, 2, has to decide that
  // equipment is sold.
  controller->gotoCardListSellRequest(2);
  requests.answer(equipment({sword}));
  settle();
  tap(60, 285);
  controller->sellCardList();
  EXPECT_EQ(requests.take(cmd::sellEquipment).consumecardids(), "21");
  requests.answer(CardResponse());
  EXPECT_TRUE(find("回收获得精炼"));
  EXPECT_EQ(requests.take(cmd::listEquipment).page(), 1);
}

TEST_F(CardScreensTest, ThePickerFollowsItsList) {
  auto* list = CardListLogic::getInstance();
  list->changeRequestCondition(CardListLogic::single, PickerEntry::teamPosition, rewardGeneral);
  list->cardListRequest();
  requests.answer(generals({plain}));
  auto* picker = CardListContainer::open(controller);
  picker->headImgClikCallback(0);
  step();
  tap("返回");
  // The order dialog is opened on the picker itself; confirming it asks for the list again.
  picker->initOrderMethodLayer();
  settle();
  tap("确定");
  requests.take(cmd::listTeamGenerals);
  requests.answer(0, "");
  // The failed reply leaves the picker without the old list, so what it shows never differs from
  // what the model holds.
  EXPECT_FALSE(find("赵云"));
  EXPECT_TRUE(find("重新加载"));
}

// --- Feeding and exchanging: what the screens ask of the controller

TEST_F(CardScreensTest, TheDialogOfPropsNeedsOne) {
  controller->consumeGeneralsRequestFromTeam(best);
  // No candidates are needed, as this test is about props alone.
  requests.answer(generals({}));
  controller->usePropExpClikCallback();
  EXPECT_TRUE(find("特训不足请到市场购买。"));
  ShopLogic::getInstance()->addToBag(1013, 1);
  controller->usePropExpClikCallback();
  EXPECT_TRUE(find("使用特训能更快速升级"));
}

TEST_F(CardScreensTest, FeedingWithGenerals) {
  const auto* cards = CardLogic::getInstance();
  auto* list = CardListLogic::getInstance();
  controller->strengthenClikCallback();  // nobody to feed
  EXPECT_EQ(requests.count(), 0);
  controller->consumeGeneralsRequestFromTeam(best);
  EXPECT_EQ(requests.take(cmd::listSpareGenerals).cardid(), 13);
  requests.answer(generals({plain, precious}));
  controller->strengthenClikCallback();  // nothing chosen
  // The order matters here: toggling chooses the card, multipleClikCallback takes the choice over
  // and adds up its experience, and strengthenClikCallback sends it.
  list->toggleSelected(0);
  controller->multipleClikCallback();
  EXPECT_GT(cards->getConsumeExp(), 0);
  controller->strengthenClikCallback();
  EXPECT_EQ(requests.take(cmd::feedGeneral).consumecardids(), "11");
  // A failure must not cost the player his choice.
  requests.answer(0, "");
  EXPECT_TRUE(list->isCurIdSelected(0));  // as it was

  list->toggleSelected(1);
  controller->multipleClikCallback();
  controller->strengthenClikCallback();
  tap("确定");  // one of four stars would be gone
  // The ids are joined by a bar, with card 11 still chosen from before the failure.
  EXPECT_EQ(requests.take(cmd::feedGeneral).consumecardids(), "11|12");
  CardResponse grown;
  grown.set_cardlv(9);
  grown.set_cardexp(400);
  requests.answer(grown);
  EXPECT_EQ(cards->CurGeneral->cardlevel(), 9);
  // The eaten cards are gone, so their selection must go too before the new candidates arrive.
  EXPECT_TRUE(list->selectedIdList.empty());
  EXPECT_EQ(requests.take(cmd::listSpareGenerals).page(), 1);

  std::string told;
  // The handler is global and the new one holds a reference to the local text, so the usual one
  // has to be put back before this test ends.
  const auto usual = std::exchange(tellRefusal, [&](const std::string& why) { told += why; });
  requests.answer(0, "");
  EXPECT_EQ(told, "") << "he has grown, whether the next candidates come or not";
  tellRefusal = usual;
}

TEST_F(CardScreensTest, AHoardOfPropsGetsALimitedNumberOfCells) {
  const ItemConfig* prop = ReadShopConfig::getInstance()->GeneralExpProps.at(0);
  ShopLogic::getInstance()->addToBag(prop->getId(), 1'000'000);
  auto* cards = CardLogic::getInstance();
  cards->genExpCardList();
  // A prop takes one cell per piece, so a million pieces would mean a million cells; the list
  // stops at 200.
  EXPECT_EQ(std::ranges::count(cards->expCardList, prop), 200);
}

TEST_F(CardScreensTest, FeedingWithProps) {
  auto* cards = CardLogic::getInstance();
  const auto& props = ReadShopConfig::getInstance()->GeneralExpProps;
  // An assertion that ends the test, because both entries are read by index below.
  ASSERT_GE(props.size(), 2u);
  const std::string low = std::to_string(props[0]->getId()), high = std::to_string(props[1]->getId());
  controller->consumeGeneralsRequestFromTeam(best);
  requests.answer(generals({}));
  controller->snlTabButtonAction(1);
  controller->strengthenClikCallback();
  EXPECT_TRUE(find("请选择特训卡"));
  cards->expCardList = {props[0], props[0], props[1]};
  // These are indexes into the list above: 2 is the second prop, 0 and 1 are the first one twice.
  // Index 7 lies beyond the three cells and must be passed over.
  cards->selectedExpCards = {2, 0, 1, 7};
  controller->cardExpMultipleClikCallback();
  EXPECT_EQ(cards->getConsumeExp(), 2 * props[0]->getAffectValue() + props[1]->getAffectValue());
  controller->strengthenClikCallback();
  const ItemRequest asked = requests.take(cmd::feedItems);
  EXPECT_EQ(asked.ugid(), 13);
  // Equal props are gathered as id-count, here the first prop twice and the second once.
  EXPECT_EQ(asked.itemidlist(), low + "-2|" + high + "-1");
  ItemResponse reply;
  reply.mutable_general()->set_cardlevel(8);
  requests.answer(reply);
  EXPECT_EQ(cards->CurGeneral->cardlevel(), 8);
  const auto [exp, needed] = ReadStrenglenConfig::getInstance()->calExpNumData(&*cards->CurGeneral);
  // The experience is shown as zero where the calculation falls below it.
  EXPECT_TRUE(find(fraction(std::max(exp, 0), needed)));  // without waiting for the sparks
  EXPECT_TRUE(cards->selectedExpCards.empty());
  // Closing the screen also forgets the general being fed.
  controller->StrengthenNewLayerDismiss();
  EXPECT_FALSE(cards->CurGeneral);
}

TEST_F(CardScreensTest, EquipmentIsExchanged) {
  auto* cards = CardLogic::getInstance();
  // The source has to be chosen first, because the request for targets names it.
  controller->dstEquipmentSelectedClikCallback();
  EXPECT_TRUE(find("您需要先放入传承位装备"));
  controller->srcEquipmentSelectedClikCallback();
  requests.take(cmd::listExchangeSources);
  requests.answer(equipment({makeEquipment(41, 207, 2, 6, 30)}));
  // The source has been listed but not confirmed, so there is nothing to exchange yet.
  controller->exchangeClikCallback();
  EXPECT_EQ(requests.count(), 0);
  controller->confirmCardList();
  controller->dstEquipmentSelectedClikCallback();
  EXPECT_EQ(requests.take(cmd::listExchangeTargets).equipmentid(), 41);
  requests.answer(equipment({sword}));
  controller->confirmCardList();
  // The preview is the sword with the level of the source, 30.
  EXPECT_EQ(cards->EquipmentDstPreview->cardlevel(), 30);
  controller->dstEquipmentPreviewClikCallback();
  EXPECT_TRUE(find("装备详情"));
  controller->exchangeClikCallback();
  const CardRequest asked = requests.take(cmd::exchangeEquipment);
  // The source goes as equipmentid and the target as cardid; swapped, the exchange would run the
  // wrong way.
  EXPECT_EQ(asked.equipmentid(), 41);
  EXPECT_EQ(asked.cardid(), 21);
  requests.answer(CardResponse());
  EXPECT_FALSE(cards->EquipmentSrc || cards->EquipmentDstPreview);
  controller->confirmCardList();  // of a picker that has gone
  EXPECT_FALSE(cards->EquipmentSrc);
}

TEST_F(CardScreensTest, AHastyExchangeHidesThePreviews) {
  controller->EnterEquipmengExchangeRequest();
  requests.answer(CardResponse());
  controller->srcEquipmentSelectedClikCallback();
  requests.answer(equipment({makeEquipment(41, 207, 2, 6, 30)}));
  controller->confirmCardList();
  controller->dstEquipmentSelectedClikCallback();
  requests.answer(equipment({sword}));
  controller->confirmCardList();
  // No time has passed since the choice, so the exchange meets previews that have only just been
  // put in.
  controller->exchangeClikCallback();
  requests.answer(CardResponse());
  pass(2);
  EXPECT_FALSE(find("置换后"));
  controller->exchangeClikCallback();  // while it still plays
  EXPECT_FALSE(find("您需要同时放入"));
  // Together with the two seconds above 3.5 seconds have gone; the effect is over and the empty
  // places are reported again.
  pass(1.5f);
  controller->exchangeClikCallback();
  EXPECT_TRUE(find("您需要同时放入"));
}

TEST_F(CardScreensTest, CandidatesCanBeTurnedRound) {
  controller->consumeGeneralsRequestFromTeam(best);
  const int before = requests.take(cmd::listSpareGenerals).orderby();
  requests.answer(generals({plain}));
  // The order button belongs to the screen, not to the controller, so the screen is looked up by
  // its type.
  for (Node* screen : g_gameMidBg->getChildren())
    if (auto* feeding = dynamic_cast<StrengthenNewLayer*>(screen)) feeding->starOrderClikCallback();
  EXPECT_NE(requests.take(cmd::listSpareGenerals).orderby(), before);
}

// --- The compendium

TEST_F(CardScreensTest, TheCompendiumsDataCanPrecedeTheCollection) {
  // This request leads on to the collection, whereas mainHandBookRequest opens the compendium.
  controller->handBookRequest();
  CardResponse known;
  known.set_generalhandbook("1002");
  requests.answer(known);
  EXPECT_TRUE(CardLogic::getInstance()->isGeneralInHandBook(1002));
  requests.take(cmd::listGenerals);
  // The details open although the request for the collection is still unanswered.
  controller->gotoShowHeroCard(1002, 7);
  EXPECT_TRUE(find("武将详情"));
}

TEST_F(CardScreensTest, CompendiumOpensPages) {
  ReadHandBookConfig::getInstance()->createHandBookConfig();
  controller->mainHandBookRequest();
  CardResponse known;
  // The known ids come as one text, separated by bars.
  known.set_generalhandbook("1002|1001");
  requests.answer(known);
  settle();
  EXPECT_TRUE(find("关羽"));
  tap("关羽");
  EXPECT_TRUE(find("武将详情"));
  tap("关闭");
  tap("技能");
  settle();
  tap("斩将");
  EXPECT_TRUE(find("斗攻击=武力X1.5"));
  tap("关闭");
  EXPECT_FALSE(find("斗攻击=武力X1.5"));
  tap("被动");
  settle();
  // Changing the tab has to remove the cells of the one before.
  EXPECT_FALSE(find("斩将"));
}

}  // namespace
