// The guild's internal affairs and its shop: what the play scripts' server never sends.
#include "army/GuildStage.h"
#include "army/war/ArmyResultView.h"
#include "shop/ShopLogic.h"

namespace {

// The fixture opens the affairs by the way a player takes: enterAffairs goes through the guild's
// city, opens the building and hands over a reply that affairs has built. The tests then tap on
// the screen or call the controller directly, and look at the requests that leave.
class AffairsTest : public GuildTest {
 protected:
  // The list may be empty, which leaves just the upgrade part. The pairs become open affairs with
  // a limit of 1, in the given order, so a test can address them by index.
  static ArmyGroupResponse affairs(std::initializer_list<std::pair<int64_t, const char*>> list, int needed = 100) {
    ArmyGroupResponse reply;
    reply.mutable_armygroupupgrade()->set_level(4);
    reply.mutable_armygroupupgrade()->set_upgradebuildvalue(needed);
    for (const auto& [id, name] : list) {
      ArmyGroupInternal& affair = *reply.add_armygroupinternals();
      affair.set_id(id);
      affair.set_name(name);
      affair.set_isopen(true);
      affair.set_limitcount(1);
      affair.set_iconname("Army/NWG_ui_icon_01.png");
    }
    return reply;
  }
  void enterAffairs(const ArmyGroupResponse& reply) {
    ArmyGroupResponse own = ownGuild();
    // 100 equals the default of needed in affairs, so with the default the guild has exactly
    // enough and with 101 it lacks one point.
    own.mutable_armygroup()->mutable_armygroupproperty()->set_armybuildvalue(100);
    own.mutable_armygroup()->mutable_armygroupproperty()->set_maxlevel(5);
    enter(own);
    // This must come after enter, because the interior is opened from the guild's screen. The
    // answer below goes to the request that this call sends.
    guild()->EnterOneInterior(ArmyBuilding::affairs);
    answer(reply);
  }
};

TEST_F(AffairsTest, AnUpgradeIsOfferedFromTheBuildValueThatItNeeds) {
  // 101 are needed and 100 are there, so the message has to name the difference, 1. It has no
  // cancel button, and confirming it sends nothing.
  enterAffairs(affairs({}, 101));
  tap("升级");
  EXPECT_TRUE(find("还需建设度1"));
  EXPECT_FALSE(find("取消"));
  tap("确定");
  EXPECT_EQ(requests.count(), 0);

  // Having exactly the needed value is enough: 100 against 100 sends the upgrade.
  enterAffairs(affairs({}, 100));
  tap("升级");
  tap("确定");
  EXPECT_EQ(requests.take(cmd::upgradeGuild).armygroupid(), ownId);
  // The upgrade gets no reply. Dropping it here keeps the replies of the next visit from being
  // given to it.
  requests.lose();

  // The empty reply has no upgrade part, so there is no price that a dialog could name.
  enterAffairs({});  // nothing is known of the next level
  tap("升级");
  EXPECT_FALSE(find("花费"));
}

TEST_F(AffairsTest, TheResultNamesTheAffairThatWasDone) {
  // In both reloads 练兵 stands at index 0, where 屯田 stood when it was clicked. A result that looked
  // up its name by index after the reload would name the wrong affair, and one that looked it up
  // by id would find nothing in the second case.
  const std::pair<ArmyGroupResponse, const char*> reloads[] = {
      {affairs({{2, "练兵"}, {memberId, "屯田"}}), "reordered"}, {affairs({{2, "练兵"}}), "gone"}};
  for (const auto& [reload, what] : reloads) {
    // memberId serves here as the id of an affair because it does not fit into 32 bits. A click
    // that cut the id short would fail the check on internalid.
    enterAffairs(affairs({{memberId, "屯田"}, {2, "练兵"}}));
    guild()->doInternalClick(logic()->internalList[0]);
    EXPECT_EQ(requests.take(cmd::doAffair).internalid(), memberId);
    answer(reload);
    EXPECT_TRUE(find("您进行了屯田")) << what;
  }
}

TEST_F(AffairsTest, AReplyChangesOnlyWhatItCarries) {
  enterAffairs(affairs({{1, "屯田"}}));
  guild()->doInternalClick(logic()->internalList[0]);
  // The reply carries the guild's id and the player's pay, but neither a level nor a list of
  // affairs. What it leaves out must stay: level 3 from ownGuild and the one affair. Replacing the
  // guild as a whole would reset the level to 0.
  ArmyGroupResponse reply;
  reply.mutable_armygroup()->set_id(ownId);
  reply.mutable_personalproperty()->set_personalpayvalue(70);
  answer(reply);
  EXPECT_EQ(logic()->getMyArmyLv(), 3);
  EXPECT_EQ(logic()->internalList.size(), 1);
  EXPECT_EQ(Player::getInstance()->getArmyFeeValue(), 70);
}

TEST_F(AffairsTest, AnyCoolDownKeepsAnAffairFromTheServer) {
  ArmyGroupResponse reply = affairs({{1, "屯田"}});
  // 2^40 is a multiple of 2^32, so cut down to 32 bits it would be 0 and look like an affair
  // without a cool-down.
  reply.mutable_armygroupinternals(0)->set_freezetime(int64_t{1} << 40);
  enterAffairs(reply);
  guild()->doInternalClick(logic()->internalList[0]);
  EXPECT_EQ(requests.count(), 0);
  EXPECT_TRUE(find("该项内务冷却中"));

  // The request for doing the affairs automatically names the guild and no single affair, so the
  // cool-down does not hold it back.
  guild()->autoDoInternalRequest();
  EXPECT_EQ(requests.take(cmd::autoAffairs).armygroupid(), ownId);
}

TEST_F(AffairsTest, NoDialogOutlivesTheScreen) {
  enterAffairs(affairs({{1, "屯田"}}));
  tap("捐献");
  // The player goes back before the reply to the donation's request arrives. The reply must then
  // not open the dialog above the city, which is what is shown again.
  tap("返回");
  answer({});
  EXPECT_FALSE(find("每人每天"));
  EXPECT_TRUE(find("聚义厅"));
}

// --- The shop

class ArmyShopTest : public GuildTest {
 protected:
  // Opens the shop with one offer per id, at 50 each and with a limit of one purchase. The player
  // has 60, enough for one of them but not for two.
  void openShop(std::initializer_list<int> ids = {21}) {
    ShopResponse offers;
    for (const int id : ids) {
      ShopBaseInfo& offer = *offers.add_shopinfo()->mutable_baseinfo();
      offer.set_id(id);
      offer.set_type(armyTab);
      // 21 has a name of its own, so a test can tell by the text whether that offer is still
      // shown.
      offer.set_name(id == 21 ? "将魂" : "精铁");
      offer.set_timeslimit(1);
      offer.set_salepricetype(rewardArmyPay);
      offer.set_salepricevalue(50);
    }
    Player::getInstance()->setArmyFeeValue(60);
    guild()->gotoArmyShopView();
    // These replies are of the shop's type, which the fixture's answer does not accept, so the
    // request is answered by hand and given its second to show.
    requests.take(cmd::shopOffers);
    requests.answer(offers);
    pass(1);
  }
};

TEST_F(ArmyShopTest, ARefusedPurchaseStillTellsThePlayersValues) {
  openShop();
  tap("购买");
  const ShopRequest asked = requests.take(cmd::buyGuildShopItem);
  // 21 is the id of the single offer and is expected in two fields, type and marketid.
  EXPECT_EQ(std::tuple(asked.type(), asked.marketid(), asked.shoptype()), std::tuple(21, 21, 3));
  ShopResponse reply;
  // The purchase is refused, yet the values that come with the refusal count: the pay goes from 60
  // to 10 although nothing was bought.
  reply.set_errocode(1);
  reply.set_errorstring("卖完了");
  reply.mutable_simpleplayervalue()->set_armyfeevalue(10);
  requests.answer(reply);
  pass(0.5f);
  EXPECT_TRUE(find("卖完了"));
  EXPECT_EQ(Player::getInstance()->getArmyFeeValue(), 10);
}

TEST_F(ArmyShopTest, WhatIsSoldOutLeavesAlsoWhenTheReplyIsLost) {
  openShop({21, 22});
  // Two offers mean two buttons with the same text, so the tap goes by position. This is the first
  // offer's button.
  tap(382, 538);
  EXPECT_EQ(requests.take(cmd::buyGuildShopItem).marketid(), 21);
  // Without a reply it is unknown whether the purchase went through. The shop therefore asks again
  // for the player's values, his bag and then his purchases, and the test answers in that order.
  requests.lose();
  requests.answer(1, "");  // his numbers
  requests.answer(1, "");  // his bag
  requests.take(cmd::shopPurchases);
  ShopResponse log;
  ShopBuyInfo& bought = *log.add_shopinfo()->mutable_buyinfo();
  bought.set_type(armyTab);
  bought.set_id(21);
  // One purchase reaches the offer's limit of 1, so the log alone is enough to remove it.
  bought.set_totalbuytimes(1);
  requests.answer(log);
  pass(0.5f);
  EXPECT_FALSE(find("将魂"));
  // The remaining offer has moved up, so the same spot now buys 22.
  tap(382, 538);
  EXPECT_EQ(requests.take(cmd::buyGuildShopItem).marketid(), 22);
}

TEST_F(ArmyShopTest, LateRepliesDontBringItBack) {
  openShop();
  tap("购买");
  // The purchase is still unanswered when the screen goes. Its successful reply must not build the
  // shop again.
  removeCurrentScreen();
  requests.answer(ShopResponse());
  step();
  EXPECT_FALSE(find("将魂"));
}

TEST_F(ArmyShopTest, RecruitingOffersBeyondTheMarketsAreTheGuilds) {
  ShopResponse reply;
  // The comma makes both additions the body of the loop, so the two lists get the same ids. 1 and
  // 4 have to be filtered out and 5 and 8 kept, in both lists.
  for (const int id : {1, 4, 5, 8}) reply.add_enlistconflist()->set_id(id), reply.add_uelist()->set_id(id);
  logic()->requestArmyList();
  requests.take(cmd::recruitList);
  requests.answer(reply);
  // An ASSERT, because the next line reads the first element and must not run on an empty list.
  ASSERT_EQ(logic()->armyInfoList.size(), 2);
  EXPECT_EQ(logic()->armyInfoList[0].id(), 5);
  EXPECT_EQ(logic()->armyEnList.size(), 2);

  g_gameMidBg->addChild(ArmyLogic::genArmyPic(""));
  EXPECT_TRUE(find("props/JT_UI_ling03_jin.png"));
}

TEST_F(ArmyShopTest, ACardIsRevealedAndLeadsToItsPage) {
  // A card holds either a general or a piece of equipment. Its index tells which, and so gives the
  // two screenshots different names.
  for (const ArmyResultView::Card& card :
       {ArmyResultView::Card(makeGeneral(7, 1002)), ArmyResultView::Card(makeEquipment(8, 207, 2))}) {
    g_gameMidBg->addChild(make<ArmyResultView>(card));
    // The button is missing at first and can be tapped after a second, once the card has been
    // revealed.
    EXPECT_FALSE(find("查看"));
    pass(1);
    shot("army_result_" + std::to_string(card.index()));
    tap("查看");
    pass(0.5f);
    EXPECT_FALSE(find("继续"));
    EXPECT_TRUE(find("关闭"));
    removeCurrentScreen();
  }
}

}  // namespace
