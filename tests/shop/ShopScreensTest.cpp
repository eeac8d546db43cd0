// The shop's screens and dialogs with their controller: what they show, what they ask of the server, and what keeps the
// player from a purchase.
#include <gmock/gmock.h>

#include "app/GlobalTime.h"
#include "data/PlayerWarInfo.h"
#include "protos/Mission.pb.h"
#include "protos/User.pb.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "shop/ZXResultView.h"
#include "support/Lineup.h"
#include "ui/Layout.h"

using testing::ElementsAre;

namespace {

// Item ids as the bag's replies and the use requests carry them; unscoped, so they pass as plain
// int in fillBag and the comparisons.
enum Prop { pill = 1001, wine = 1003, warrant = 1007, letter = 1009, book = 1014, renaming = 1022 };

// The tests play the server themselves: a screen's request is taken from the queue by its command,
// checked, and then answered with a hand-made reply. A request has to be there before its answer,
// so the order of take, answer and step follows the order in which the screens ask.
class ShopScreensTest : public Lineup {
 protected:
  // The clock is set on top of the common setup, so that free draws and hourly offers are reckoned
  // from a known second.
  void SetUp() override {
    Lineup::SetUp();
    GlobalTime::getInstance()->checkTime(now);
  }
  // Lies 800 seconds after a full hour, so a test can move to the next hour without meeting it by
  // chance.
  static constexpr int64_t now = 1700000000;
  static ShopCtr* ctr() { return ShopCtr::getInstance(); }
  static ShopLogic* shop() { return ShopLogic::getInstance(); }
  static Player* player() { return Player::getInstance(); }

  // Waits half a second before the tap, so that a box still on its way in has arrived, and runs
  // one step after it so that the effect can be looked for at once.
  void tapWhenStill(const char* what) {
    pass(0.5f);
    tap(what);
    step();
  }
  // True only if the box was there and the button took it away. A box that never opened gives
  // false without any tap, which lets a test expect false where no box may appear.
  bool closes(const char* box, const char* button) {
    if (!find(box)) return false;
    tapWhenStill(button);
    return !find(box);
  }

  // The market with these offers, all for 50 gold
  void openMarket(const std::vector<ShopBaseInfo>& offers) {
    // Opening the market sends the request for the offers; the rows exist once it has been
    // answered and a second has passed.
    ctr()->gotoShopView();
    requests.take(cmd::shopOffers);
    ShopResponse list;
    for (const ShopBaseInfo& offer : offers) *list.add_shopinfo()->mutable_baseinfo() = offer;
    requests.answer(list);
    pass(1);
  }
  // An award reads kind-id-amount, so "6-1001-2" is two of item 1001. The type must be the tab on
  // which the offer is to be listed.
  static ShopBaseInfo offer(int id, const char* name) {
    ShopBaseInfo info;
    info.set_id(id);
    info.set_type(saleTab);
    info.set_name(name);
    info.set_showaward("6-1001-2");
    info.set_salepricetype(rewardGold);
    info.set_salepricevalue(50);
    return info;
  }
  // Rows count from 0 at the top and lie 142 apart: row 1 is tapped at 552 - 142 = 410.
  void tapBuy(int row) {
    tap(382, 552 - 142 * row);
    step();
  }
  // Answers the bag request that the screen just opened has sent, so it comes after the call that
  // opens the screen. An empty list stands for an empty bag.
  void fillBag(std::initializer_list<std::pair<int, int>> props) {
    ItemResponse bag;
    for (const auto& [id, amount] : props) {
      Item* item = bag.add_item();
      item->set_icid(id);
      item->set_amount(amount);
    }
    requests.take(cmd::bag);
    requests.answer(bag);
    step();
  }
};

// --- Prices

TEST_F(ShopScreensTest, WhoCantPayIsToldWhatHeCanDo) {
  player()->setCoinCount(1000);
  player()->setGoldCount(10);
  player()->setSalaryValue(5);
  player()->setArmyFeeValue(5);
  // A result of 0 means that he can't pay now. Missing silver is offered at 100 for one gold: 1100
  // against his 1000 lacks 100, which is 1 gold, while 9000 lacks 8000, which is 80 gold and more
  // than his 10. A kind of coin like 5 is turned down without a word.
  const struct {
    int coin, price, result;
    const char* told;
  } cases[] = {{coinGold, 10, coinGold, nullptr},       {coinGold, 11, 0, "您的元宝不够了"},
               {coinSilver, 1000, coinSilver, nullptr}, {coinSilver, 1100, 0, "是否花费1元宝"},
               {coinSilver, 9000, 0, "您的元宝不够了"}, {coinSalary, 5, coinSalary, nullptr},
               {coinSalary, 6, 0, "俸禄不足"},          {coinArmyPay, 5, coinArmyPay, nullptr},
               {coinArmyPay, 6, 0, "军饷不足"},         {5, 1, 0, nullptr}};
  for (const auto& [coin, price, result, told] : cases) {
    SCOPED_TRACE(std::to_string(price) + " of " + std::to_string(coin));
    EXPECT_EQ(ctr()->commonBuyCheckEnough(coin, price), result);
    ctr()->commonBuyCheckEnough(coin, price);  // asks only once
    step();
    // Compares both ways: a case without a text must leave the layer empty. As one screen is
    // removed per case, a second box from the repeated call would still be counted in a later case
    // that expects none.
    EXPECT_EQ(g_gameMidBg->getChildrenCount() > 0, told != nullptr);
    EXPECT_TRUE(!told || find(told));
    removeCurrentScreen();
    step();
  }
}

TEST_F(ShopScreensTest, MissingSilverIsBoughtWithGold) {
  player()->setCoinCount(0);
  // 250 silver at 100 for one gold are rounded up to 3 gold. The 900 of the next call would make
  // it 9, so the text shows which call the box belongs to.
  ctr()->commonBuyCheckEnough(coinSilver, 250);
  ctr()->commonBuyCheckEnough(coinSilver, 900);  // doesn't change what the open question says
  EXPECT_TRUE(closes("是否花费3元宝", "返回"));
  // Going back must not send the exchange.
  EXPECT_EQ(requests.count(), 0u);
  ctr()->commonBuyCheckEnough(coinSilver, 250);
  EXPECT_TRUE(closes("是否花费3元宝", "确定"));
  EXPECT_EQ(requests.take(cmd::exchangeGold).amount(), 3);
  ShopResponse bought;
  bought.mutable_simpleplayervalue()->set_coin(300);
  requests.answer(bought);
  // The reply's silver has reached the player, so the same price is now covered without a
  // question.
  EXPECT_EQ(ctr()->commonBuyCheckEnough(coinSilver, 250), coinSilver);
}

// --- The market

TEST_F(ShopScreensTest, APurchaseIsConfirmedAndShown) {
  openMarket({offer(7, "小还丹"), offer(8, "大还丹")});
  // The second row is tapped, so that a request which always named the first offer would be
  // noticed.
  tapBuy(1);
  EXPECT_TRUE(closes("您确定购买此物吗？", "确定"));
  const ShopRequest asked = requests.take(cmd::buyShopItem);
  EXPECT_EQ(asked.marketid(), 8);
  EXPECT_EQ(asked.shoptype(), saleTab);
  ShopResponse bought;
  bought.set_isinlimit(1);
  // Parts are separated by a bar; "8-0-500" has no item id and is shown as the name of the silver
  // with its amount.
  bought.mutable_dropboxinfo()->set_awardlist("6-1001-2|8-0-500");
  requests.answer(bought);
  step();
  EXPECT_TRUE(find("购买所得"));
  EXPECT_TRUE(find("银币500"));
}

// Two kinds of obstacle: conditions of the player, of which just the unmet ones are listed, and
// the number of purchases, where the reply's flag decides and not the count.
TEST_F(ShopScreensTest, ConditionsAndLimitsPreventAPurchase) {
  ShopBaseInfo exclusive = offer(7, "银箱"), rare = offer(8, "推荐书");
  exclusive.set_viplimit(5);
  exclusive.set_lvlimit(7);  // which he has
  exclusive.set_reputationlimit(30);
  rare.set_timesperday(2);
  openMarket({exclusive, rare});
  tapBuy(0);
  EXPECT_TRUE(find("VIP等级≥5"));
  EXPECT_TRUE(find("声望≥30"));
  EXPECT_FALSE(find("玩家等级≥7"));
  EXPECT_TRUE(closes("购买条件", "确定"));

  ShopResponse log;
  // A reference into the log, so that the loop below can change the flag and send the same log
  // again.
  ShopBuyInfo& today = *log.add_shopinfo()->mutable_buyinfo();
  today.set_type(saleTab);
  today.set_id(8);
  // Two bought of two allowed per day. In the first round the flag is still false, and the
  // confirmation has to open in spite of the count.
  today.set_todaybuytimes(2);
  for (const bool closed : {false, true}) {  // the server says when the limit holds
    today.set_cannotbuy(closed);
    // Marks the log of purchases as outdated; without this the second round would have no request
    // to answer.
    shop()->setNeedUpdateBuyLog(1);
    ctr()->gotoShowShop(saleTab);
    requests.take(cmd::shopPurchases);
    requests.answer(log);
    pass(1);
    tapBuy(1);
    // With the flag set no confirmation opens, so closes() gives false and taps nothing.
    EXPECT_EQ(closes("您确定购买此物吗？", "返回"), !closed);
  }
}

// Two replies to a purchase that gave him nothing: one with an error code, and one without a code
// whose log shows that the limit of 1 is reached. The first goes to tellRefusal, the second to a
// box, and it also takes the row away.
TEST_F(ShopScreensTest, ARefusedPurchaseSaysWhyAndRowsStayTrue) {
  ShopBaseInfo once = offer(7, "小还丹");
  once.set_timeslimit(1);
  openMarket({once, offer(8, "银箱")});
  // Buys whatever stands in the first row and returns its id, so the same call later shows that
  // the next offer has moved up.
  const auto buyFirst = [this] {
    tapBuy(0);
    EXPECT_TRUE(closes("您确定购买此物吗？", "确定"));
    return requests.take(cmd::buyShopItem).marketid();
  };
  ShopResponse refused;
  refused.set_errocode(3);
  EXPECT_EQ(buyFirst(), 7);
  std::string told;
  // The replacement holds a reference to the local told, so the usual function has to be put back
  // before the test ends.
  const auto usual = std::exchange(tellRefusal, [&](const std::string& why) { told = why; });
  requests.answer(refused);
  // Reading also empties told, so the later check sees new calls and not this one.
  EXPECT_EQ(std::exchange(told, ""), noReasonGiven);

  // He has reached the limit elsewhere, as on another device.
  refused.clear_errocode();
  // Points into refused, which is sent a second time with this entry and without the code.
  ShopBuyInfo& bought = *refused.add_shopinfo()->mutable_buyinfo();
  bought.set_type(saleTab);
  bought.set_id(7);
  bought.set_totalbuytimes(1);
  EXPECT_EQ(buyFirst(), 7);
  requests.answer(refused);
  // The bag is fetched as a consequence of the purchase. Its failure must not reach tellRefusal,
  // which is still the replacement here.
  requests.take(cmd::bag);
  requests.answer(0, "");  // he didn't ask for it
  EXPECT_EQ(told, "");
  tellRefusal = usual;
  step();
  EXPECT_TRUE(closes("购买次数超出限制", "关闭"));
  EXPECT_FALSE(find("小还丹"));
  // Offer 7 has used up its limit and left the list, so the first row now sells offer 8.
  EXPECT_EQ(buyFirst(), 8);
}

// --- Recruiting

TEST_F(ShopScreensTest, ADrawIsPaidInTheCheapestWay) {
  LoadDataResponse load;
  for (int id = 1; id <= 4; ++id) {
    EnlistConf& kind = *load.add_enlistconflist();
    // Kind 1 costs 2000 silver but has free draws, kind 2 costs 80 gold, kind 3 costs 500 gold,
    // and kind 4 has no price at all.
    kind.set_id(id);
    kind.set_silver(id == 1 ? 2000 : 0);
    kind.set_gold(id == 2 ? 80 : id == 3 ? 500 : 0);
    kind.set_freetype(id == 1 ? 1 : 0);
    kind.set_freetimes(3);
    kind.set_freeinterval(10);
    UserEnlist& state = *load.add_uelist();
    state.set_id(id);
    // Counts the free draws already used: 3 less 1 gives the "2/3" looked for below.
    state.set_freetimes(1);
    // The interval of 10 is in minutes. 600 seconds ago is exactly its end, so the draw is free
    // again from this very second.
    state.set_lastdonefreetime(now - 600);
  }
  shop()->setZxDataFormLoadData(load);
  // The bag counts as up to date, so the view takes the letter added here and sends no bag request
  // that would upset the counts in the loop.
  shop()->setNeedUpdateBag(0);
  shop()->addToBag(letter, 1);
  ctr()->gotoZxView();
  step();
  EXPECT_TRUE(find("今日2/3次免费机会"));
  EXPECT_TRUE(find("(当前1封)"));
  // The kind counts from 0 here and from 1 in the request, so kind 0 is asked for as type 1.
  const struct {
    int kind, sent;
    const char* told;
  } draws[] = {{0, 1, nullptr}, {1, 1, nullptr}, {2, 0, "您的元宝不够了"}, {3, 1, nullptr}};
  for (const auto& [kind, sent, told] : draws) {
    SCOPED_TRACE(kind);
    ctr()->gotoZx(kind);
    step();
    // Ends the test on a mismatch, because the take below relies on the request being there.
    ASSERT_EQ(requests.count(), sent);
    EXPECT_TRUE(!told || closes(told, "返回"));
    if (!sent) continue;
    EXPECT_EQ(requests.take(cmd::recruit).type(), kind + 1);
    ShopResponse drawn;
    // The free draw's reply brings back its state with the time of this draw. The number used
    // stays at 1, so it is the wait that ends the free draws, not the count.
    if (kind == 0) {
      *drawn.mutable_userenlist() = load.uelist(0);
      drawn.mutable_userenlist()->set_lastdonefreetime(now);
    }
    requests.answer(drawn);
  }
  EXPECT_EQ(shop()->getJxlProposCountInBag(), 0) << "the letter is spent";
  step();
  EXPECT_TRUE(find("00:10:00 后免费"));
  // After the wait has begun again, kind 0 costs its 2000 silver, which he hasn't got.
  ctr()->gotoZx(0);
  EXPECT_TRUE(find("您的银币不够了")) << "no longer free";
}

// Offers hold for one hour of the clock. A draw in a later hour first fetches the list again and
// goes through only if the price is still the one that was on the screen.
TEST_F(ShopScreensTest, RecruitingKeepsUpWithTheClock) {
  // The next full hour: now is 800 seconds past one, so strike is now + 2800.
  constexpr int64_t strike = now - now % 3600 + 3600;
  ShopResponse offers;
  offers.add_enlistconflist()->set_id(1);
  offers.mutable_enlistconflist(0)->set_gold(40);
  // One second before the hour, so that the list loaded here is outdated after the smallest step
  // of the clock.
  GlobalTime::getInstance()->checkTime(strike - 1);
  ctr()->gotoZxView();
  requests.take(cmd::recruitList);
  requests.answer(offers);
  fillBag({{letter, 2}});
  EXPECT_TRUE(find("(当前2封)"));

  GlobalTime::getInstance()->checkTime(strike);
  ctr()->gotoZx(0);  // before the screen has noticed
  requests.take(cmd::recruitList);
  requests.answer(offers);
  // The draw was held back until the new list had come. Its price is still 40, so it is sent
  // without another tap.
  requests.take(cmd::recruit);
  requests.answer(ShopResponse());

  GlobalTime::getInstance()->checkTime(strike + 3600);
  // Long enough for the screen to notice the new hour and ask for the list by itself; the draw
  // then asks once more, which makes the two requests answered below.
  pass(1.1f);
  // Changed before either list is answered, so both bring 60 while he agreed to 40.
  offers.mutable_enlistconflist(0)->set_gold(60);
  ctr()->gotoZx(0);
  for (int asked = 0; asked < 2; ++asked) {
    requests.take(cmd::recruitList);
    requests.answer(offers);
  }
  EXPECT_EQ(requests.count(), 0u) << "he hasn't seen this price";
}

// --- What has run out

TEST_F(ShopScreensTest, StaminaIsRestoredByPropsOrGold) {
  player()->setLevel(12);
  player()->setEnergyMax(100);
  // From zero, so that the sum after two refills can be checked exactly.
  player()->setEnergyCur(0);
  ctr()->gotoAddEnergy();
  // Wine is in the bag, but it doesn't count as a pill.
  fillBag({{wine, 1}});
  EXPECT_TRUE(find("您目前没有一个体力丹"));
  EXPECT_TRUE(find("您还可以去"));
  tapWhenStill("使用");
  // Without a pill the same button buys one and uses it in a single request.
  requests.take(cmd::buyAndUseItem);
  requests.answer(ItemResponse());
  step();
  EXPECT_TRUE(find("体力增加50"));
  EXPECT_FALSE(find("您目前没有一个体力丹"));

  ctr()->gotoAddEnergy();
  fillBag({{pill, 2}});
  pass(0.5f);
  tap(358, 496);
  EXPECT_EQ(requests.take(cmd::useItem).itemid(), pill);
  requests.answer(ItemResponse());
  step();
  // The replies carried no amounts: the screens added 50 for the purchase and 20 for the pill
  // themselves.
  EXPECT_EQ(player()->getEnergyCur(), 70);
  EXPECT_TRUE(find("体力不足")) << "stays open for the next one";
}

// Other ways to stamina depend on the level: none at 9, one at 10, two at 12. The refill box and
// the tip for a reached limit have to agree, whether he owns a pill or not.
TEST_F(ShopScreensTest, OnlyOpenFeaturesStandInForStamina) {
  // Each way is recognised by the picture of its title, as it has no text to look for.
  const auto countWays = [this] {
    return (find("MainLayer/ZHU_UI_ban_txt05f.png") != nullptr) + (find("MainLayer/ZHU_UI_ban_txt05b.png") != nullptr);
  };
  for (const auto& [level, ways] : {std::pair(9, 0), std::pair(10, 1), std::pair(12, 2)})
    for (const bool ownsPill : {true, false}) {
      SCOPED_TRACE(testing::Message() << level << ownsPill);
      player()->setLevel(level);
      ctr()->gotoAddEnergy();
      ownsPill ? fillBag({{pill, 1}}) : fillBag({});
      EXPECT_EQ(countWays(), ways);
      // The sentence that leads to the other ways must vanish together with the last of them.
      EXPECT_EQ(find("您还可以去") != nullptr, ways > 0);
      removeCurrentScreen();
      ctr()->showErrorTip(1, pill);
      EXPECT_EQ(countWays(), ways);
      removeCurrentScreen();
    }
}

// While he owns the prop it is used; with none left the same button buys and uses one for 30 gold.
TEST_F(ShopScreensTest, WarAttemptsCostAPropOrGold) {
  for (const int owned : {2, 0}) {
    SCOPED_TRACE(owned);
    player()->getWarInfo()->setMaxWarTimes(15);
    ctr()->gotoAddWarTime();
    fillBag({{warrant, owned}});
    EXPECT_TRUE(find("余" + std::to_string(owned) + "个)或30元宝增加1次"));
    tapWhenStill("使用");
    if (owned)
      EXPECT_EQ(requests.take(cmd::useItem).itemid(), warrant);
    else
      requests.take(cmd::buyAndUseItem);
    requests.answer(0, "");
  }
}

// The same code 1 gives two boxes: for the pill one that names the day's limit, for the wine the
// plain one with a button to close.
TEST_F(ShopScreensTest, TheDaysLimitOfStaminaOffersOtherWays) {
  player()->setVipLevel(3);
  ctr()->showErrorTip(1, pill);
  EXPECT_TRUE(find("今天补充的体力已达到上限"));
  removeCurrentScreen();
  ctr()->showErrorTip(1, wine);
  EXPECT_TRUE(closes("使用次数超出限制", "关闭"));
}

// --- The bag

class BagTest : public ShopScreensTest {
 protected:
  void open(std::initializer_list<std::pair<int, int>> props) {
    ctr()->gotoBagView();
    fillBag(props);
    pass(1);
  }
  // Hits the button of the first row, so the prop under test has to be the first one given to
  // open().
  void useFirst() {
    tap(382, 580);
    step();
  }
};

// The refused round comes first: name and prop must stay as they were, and the dialog must remain
// usable for the second attempt.
TEST_F(BagTest, ANewNameCountsWhenTheServerAgrees) {
  player()->setNickname("刘备");
  open({{renaming, 1}});
  useFirst();
  for (const bool agrees : {false, true}) {
    SCOPED_TRACE(agrees);
    tapWhenStill("确定");
    // The test types nothing; the dialog brings a name of its own, and the request tells which.
    const std::string wanted = requests.take(cmd::useItem).nickname();
    ItemResponse reply;
    reply.set_status(agrees ? 0 : 1);
    requests.answer(reply);
    step();
    EXPECT_EQ(player()->getNickname() == wanted, agrees);
    EXPECT_EQ(shop()->getBagItemCountById(renaming), agrees ? 0 : 1);
    // After a refusal its box lies over the dialog and has to be closed before the next round can
    // tap there.
    EXPECT_TRUE(agrees || closes("使用次数超出限制", "关闭"));
  }
  EXPECT_TRUE(find("改名成功。"));
}

TEST_F(BagTest, ExperienceGoesToTheChosenGeneral) {
  open({{book, 2}});
  useFirst();
  requests.take(cmd::listGenerals);
  CardResponse cards;
  *cards.add_generallist() = makeGeneral(11, 1001, 5, 99);  // can't grow
  *cards.add_generallist() = makeGeneral(12, 1002, 5, 5);
  requests.answer(cards);
  // Nobody has been tapped yet, so this confirms the first general of the list, who is already
  // chosen when it opens.
  tapWhenStill("确定");
  EXPECT_TRUE(closes("将领已达满级", "关闭"));
  tap("关羽");
  tapWhenStill("确定");
  EXPECT_EQ(requests.take(cmd::useItem).ugid(), 12);
  ItemResponse grown;
  *grown.mutable_general() = makeGeneral(12, 1002, 5, 7);
  requests.answer(grown);
  step();
  EXPECT_TRUE(find("Lv.7"));
  pass(4.5f);
  // The dialog has closed by itself, without a tap after the reply.
  EXPECT_FALSE(find("确定"));
  EXPECT_EQ(shop()->getBagItemCountById(book), 1);
}

TEST_F(ShopScreensTest, TheChannelsWordIsShownAfterAMoment) {
  for (const auto& [code, text] : {std::pair{9000, "Pay SUccess"}, {6001, "Pay Failed"}}) {
    ctr()->payResultNotify(code);
    // Two waits of 0.2 seconds enclose the moment: nothing after the first, the text after the
    // second.
    pass(0.2f);
    EXPECT_FALSE(find(text));
    pass(0.2f);
    EXPECT_TRUE(closes(text, "关闭"));
  }
}

TEST_F(ShopScreensTest, TheDrawnGeneralIsRevealed) {
  // The draw is answered before the view exists, because the view shows the result that the logic
  // has kept.
  shop()->requestZx(0, 0, {});
  ShopResponse drawn;
  drawn.mutable_general()->set_cardtypeid(1005);
  drawn.mutable_general()->set_curstar(5);
  drawn.mutable_general()->set_cardlevel(1);
  requests.answer(drawn);
  place(g_gameMidBg, make<ZXResultView>(), {0, 0})->setDelegate(ctr());
  pass(0.5f);
  // The buttons are missing at half a second and there at a full one, so the reveal can't be
  // skipped by an early tap.
  EXPECT_FALSE(find("查看"));
  pass(0.5f);
  shot("drawn");
  EXPECT_TRUE(closes("继续", "查看"));
  EXPECT_TRUE(find("武将详情"));
}

TEST_F(ShopScreensTest, DetailsOfOffers) {
  ShopBaseInfo several = offer(1, "礼包"), card = offer(2, "名将");
  // Several awards open a list of their contents, while a single general, as in the next line,
  // leads straight to his details.
  several.set_showaward("6-1071-2|8-0-500");
  card.set_showaward("1-1005-1-1-0");
  openMarket({several, card});
  ctr()->gotoShopInfo(*shop()->getShopItemByIdx(saleTab, 0));
  pass(1);
  EXPECT_TRUE(find("升阶符"));
  ctr()->gotoShopInfo(*shop()->getShopItemByIdx(saleTab, 1));
  EXPECT_TRUE(find("武将详情"));
}

}  // namespace
