// Feeding and promoting generals: the rules, and what the screens ask for.
#include "card/CardCtr.h"
#include "card/CardListLogic.h"
#include "data/tables/ReadCardConfig.h"
#include "protos/Item.pb.h"
#include "shop/ShopLogic.h"
#include "strengthen/Strengthen.h"
#include "strengthen/StrengthenCtr.h"
#include "support/Lineup.h"

namespace {

// The items a step consumes: talismans at the lower stages, a soul at stage 3, where the step
// leads to the next star.
constexpr int talisman = StrengthenCtr::talisman, soul = 1074;

class PromotionTest : public Lineup {
 protected:
  // Hides the common helper of the same name, which the tests reach with a leading "::". The level
  // is set from the table to the highest for star and stage, less below, so 0 means ready for
  // promotion.
  static CardGeneral makeGeneral(int star, int stage, int below = 0) {
    CardGeneral card = ::makeGeneral(11, 1005, star);
    card.set_curclass(stage);
    card.set_cardlevel(ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(star, stage) - below);
    return card;
  }
  // Sets the stock instead of adding to it: going from 99 to 13 adds -86.
  static void own(int item, int count, int silver) {
    ShopLogic::getInstance()->addToBag(item, count - ShopLogic::getInstance()->getBagItemCountById(item));
    Player::getInstance()->setCoinCount(silver);
  }
  static CardResponse generals(std::initializer_list<CardGeneral> cards) {
    CardResponse page;
    for (const CardGeneral& card : cards) *page.add_generallist() = card;
    return page;
  }
  // Shared single instances, fetched in SetUp once the common setup is done; the fixture doesn't
  // own them.
  Strengthen* rules = nullptr;
  StrengthenCtr* controller = nullptr;
  void SetUp() override {
    Lineup::SetUp();
    rules = Strengthen::getInstance();
    controller = StrengthenCtr::getInstance();
  }
};

TEST_F(PromotionTest, WhatAStepNeeds) {
  // Ordered as the rules are checked: star, level, items, silver, and the generals to give last.
  // The limits are met exactly: 13 items fail and 14 pass, 4499 silver fails and 4500 passes. The
  // last row has all its materials and lacks only the chosen general.
  const struct {
    int star, stage, below, items, silver;
    const char* reason;  // null: it can be taken
  } cases[] = {{2, 0, 0, 99, 99999, "只有三星以上的满级将领能进阶。"},
               {10, 0, 0, 99, 99999, "已升到最高星级。"},
               {3, 0, 1, 99, 99999, "满级将领才能进阶。"},
               {3, 0, 0, 13, 99999, "道具不足。"},
               {3, 0, 0, 14, 4499, "进阶材料不足。"},
               {3, 0, 0, 14, 4500, nullptr},
               {3, 3, 0, 1, 18000, "未选择升星消耗的武将卡。"}};
  for (const auto& [star, stage, below, items, silver, reason] : cases) {
    SCOPED_TRACE(std::to_string(star) + " stars, stage " + std::to_string(stage));
    own(stage == 3 ? soul : talisman, items, silver);
    rules->changeCurGeneral(makeGeneral(star, stage, below));
    // Compares the text and not the pointer, and accepts null on both sides where the step is
    // allowed.
    EXPECT_STREQ(rules->canNotStrengthenReason(), reason);
  }
}

TEST_F(PromotionTest, NamesakesSaveTalismans) {
  rules->changeCurGeneral(makeGeneral(3, 1));  // two of them may be given; each saves two of either item's
  EXPECT_EQ(rules->calculateRemainItem()[0].count, 18);
  rules->changeCurConsumeGeneral(1, makeGeneral(3, 0));
  // Places count from 0, so with two of them 2 lies outside; the call must neither fail nor lower
  // the 14 any further.
  rules->changeCurConsumeGeneral(2, makeGeneral(3, 0));  // there is no such place
  EXPECT_EQ(rules->calculateRemainItem()[0].count, 14);
  // The first entry is the item, the second the silver.
  EXPECT_EQ(rules->calculateRemainItem()[1].count, 9000);
}

// The same card put into both places counts once, so one is still missing. Souls and silver are
// plentiful, which leaves the generals as the only possible reason.
TEST_F(PromotionTest, OneGeneralFillsOneSlot) {
  own(soul, 9, 99999);
  rules->changeCurGeneral(makeGeneral(6, 3));
  for (const int slot : {0, 1}) rules->changeCurConsumeGeneral(slot, ::makeGeneral(12, 1006, 6, 60));
  EXPECT_STREQ(rules->canNotStrengthenReason(), "未选择升星消耗的武将卡。");
  rules->changeCurConsumeGeneral(1, ::makeGeneral(13, 1006, 6, 60));
  EXPECT_STREQ(rules->canNotStrengthenReason(), nullptr);
}

TEST_F(PromotionTest, OddCellsOfTheClassTable) {
  GeneralClassConfig* row = ReadCardConfig::getInstance()->getGeneralClassConfigByKey("3_3");
  // Four numbers make one material: one soul, then 18000 silver. What follows the first bar must
  // not be demanded.
  row->setStarConsumeItem("6-1074-1-0-8-0-18000-0|13-0|5-0");  // army pay is no material
  // Zeros stand for no general, so at this star the step needs none although it is stage 3.
  row->setStarConsumeCard("0-0-0-0");
  rules->changeCurGeneral(makeGeneral(3, 3));
  // One silver short, which proves that the amount was read from the cell.
  own(soul, 1, 17999);
  EXPECT_STREQ(rules->canNotStrengthenReason(), "进阶材料不足。");
  own(soul, 1, 18000);
  EXPECT_STREQ(rules->canNotStrengthenReason(), nullptr);
}

TEST_F(PromotionTest, AStepInWords) {
  using Lines = std::vector<std::string>;
  rules->changeCurGeneral(makeGeneral(3, 0));
  EXPECT_EQ(rules->genRemindStringBefore(), (Lines{"消耗同星级同名卡或升阶符", "消耗银币"}));
  rules->changeCurGeneral(makeGeneral(3, 3));
  // At stage 3 the text names star and level of the general to give, and souls take the place of
  // talismans.
  EXPECT_EQ(rules->genRemindStringBefore(), (Lines{"消耗3星30级武将卡", "消耗将魂和银币"}));
  EXPECT_EQ(Strengthen::getStringOfStar(rewardGeneral, 1005, 5), "普将");
  EXPECT_EQ(Strengthen::getStringOfStar(rewardGeneral, 1005, 6), "金将");
  // For a star without a word the result is empty, not the word of the star below.
  EXPECT_EQ(Strengthen::getStringOfStar(rewardGeneral, 1005, 7), "");
}

TEST_F(PromotionTest, AnAbsurdStockOfTalismans) {
  controller->initStrengthenLogicGeneral(makeGeneral(3, 0));
  controller->quickBuyCallback();
  ItemResponse offer;
  // He already owns the largest int, so adding what he buys would overflow; the count has to stay
  // where it is.
  offer.mutable_iteminfo()->set_amount(INT_MAX);
  requests.answer(offer);
  pass(0.5f);
  tap(376, 390);
  tap(134, 270);
  requests.take(cmd::buyItem);
  requests.answer(ItemResponse());
  EXPECT_TRUE(find("拥有数量：2147483647"));
}

// A whole step with its detours: a general who can't be given, a refusal by the server, and then
// the success. Everything he pays is checked at the end, to show that the refusal has cost
// nothing.
TEST_F(PromotionTest, AStarConsumesAGeneral) {
  own(soul, 3, 20000);
  Player::getInstance()->setCardCount(30);
  controller->initStrengthenLogicGeneral(makeGeneral(3, 3));
  step(2);
  // The empty place asks the server for suitable generals, by star and level.
  tap(83, 294);
  const CardRequest wanted = requests.take(cmd::listStarMaterial);
  EXPECT_EQ(wanted.curstar(), 3);
  EXPECT_EQ(wanted.curlv(), 30);
  CardGeneral busy = ::makeGeneral(12, 1006, 3, 30), spare = ::makeGeneral(13, 1004, 3, 30);
  // Marks him as a member of the team; he comes first in the list and is therefore the one chosen
  // when it opens.
  busy.set_state(2);
  requests.answer(generals({busy, spare}));
  pass(0.7f);
  tap("确定");
  EXPECT_TRUE(find("已上阵将领不能用作升阶与升星的材料。"));
  pass(3);
  tap("马超");
  tap("确定");
  step(2);

  tap(240, 148);
  EXPECT_EQ(requests.take(cmd::raiseGeneralStar).generallist(0).cardid(), 13);
  // An error with a text of its own, which is shown as it is.
  requests.answer(0, "时机未到");
  EXPECT_TRUE(find("时机未到"));
  EXPECT_EQ(rules->getCurGeneral().curstar(), 3);
  pass(3);
  // The chosen general is still in his place, so the same button can be tapped again without a new
  // choice.
  tap(240, 148);
  CardResponse promoted;
  // The reply brings just the level. Star, stage and costs are worked out here: stage 3 of star 3
  // becomes stage 0 of star 4, 3 - 1 = 2 souls, 20000 - 18000 = 2000 silver and 30 - 1 = 29 cards.
  promoted.set_cardlv(36);
  requests.answer(promoted);
  step();
  EXPECT_EQ(rules->getCurGeneral().curstar(), 4);
  EXPECT_EQ(rules->getCurGeneral().curclass(), 0);
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(soul), 2);
  EXPECT_EQ(Player::getInstance()->getCoinCount(), 2000);
  EXPECT_EQ(Player::getInstance()->getCardCount(), 29);
  tap(240, 400);
  step();
  EXPECT_FALSE(find("武将升星"));
}

// The screen is left while the step is still unanswered. The late reply must not open the result
// or bring the screen back.
TEST_F(PromotionTest, LeavingForGoodClosesEverything) {
  controller->initStrengthenLogicGeneral(makeGeneral(3, 0));
  own(talisman, 99, 99999);
  step(2);
  tap(240, 148);
  removeCurrentScreen();
  step();
  requests.answer(CardResponse());
  step(2);
  EXPECT_FALSE(find("品级"));
}

TEST_F(PromotionTest, FeedingStopsAtTheSilver) {
  const CardGeneral hero = makeGeneral(3, 0, 5), first = ::makeGeneral(21, 1004, 1, 5),
                    second = ::makeGeneral(22, 1006, 1, 5);
  // What one of these costs, a general of level 5 and one star: his experience from the table,
  // times 2, times the hero's star plus one.
  const int price = ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey("5_1")->getDieExp() * 2 * (3 + 1);
  // Enough for one general and a single silver short of two.
  Player::getInstance()->setCoinCount(2 * price - 1);
  CardCtr::getInstance()->consumeGeneralsRequestFromTeam(hero);
  requests.answer(generals({first, second}));
  pass(0.7f);
  tap("马超");
  EXPECT_TRUE(find("已选将领：1/15"));
  tap("黄忠");
  EXPECT_TRUE(find("银币不足。"));
  // The refused one must not be counted, and the one chosen before has to stay.
  EXPECT_TRUE(find("已选将领：1/15"));
  pass(3);
  tap(240, 37);
  // Ids go out as text; with one general there is no separator.
  EXPECT_EQ(requests.take(cmd::feedGeneral).consumecardids(), "21");

  // At his highest level he is sent on to his promotion.
  CardResponse fed;
  fed.set_cardlv(30);
  fed.set_cardexp(99999);
  requests.answer(fed);
  step();
  // 2 * price - 1 less one price: the costs are taken off when the reply comes.
  EXPECT_EQ(Player::getInstance()->getCoinCount(), price - 1);
  EXPECT_FALSE(find("已选将领：0/15"));
  requests.answer(generals({second}));
  pass(7);
  tap(240, 150);
  step();
  EXPECT_TRUE(find("30/32"));
}

}  // namespace
