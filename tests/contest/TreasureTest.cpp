// Treasures: when one is ready, which command composes it and what that changes, the truce cards, the raid.
#include "app/GlobalTime.h"
#include "contest/treasure/PatternCtr.h"
#include "contest/treasure/PatternLogic.h"
#include "contest/treasure/TreasureResult.h"
#include "data/Player.h"
#include "shop/ShopLogic.h"
#include "support/Fights.h"
#include "support/Lineup.h"

namespace {

// Sets the clock and the gold, feeds PatternCtr a state with a single treasure, and presses the
// buttons by their places. Replies are mostly empty, so chips, cards and results are booked on
// this side, in PatternLogic, Player and ShopLogic. The tests therefore compare those models
// before and after a reply, and also when it fails or comes after the screen has gone.
class TreasureTest : public Lineup {
 protected:
  static constexpr int64_t now = 1700000000;
  static constexpr int halberd = 101, horse = 102, armour = 105, letter = 106, lady = 108;
  void SetUp() override {
    Lineup::SetUp();
    // A fixed time, so that the completion times built from it lie a known number of seconds
    // ahead.
    GlobalTime::getInstance()->checkTime(now);
    player().setGoldCount(100);
  }
  static Player& player() { return *Player::getInstance(); }
  static PatternLogic& model() { return *PatternLogic::getInstance(); }
  // The first treasure of the state; at() throws when the state left none, as with an unknown id.
  static Treasure& treasure() { return *model().getPatternById(model().getPatterns().at(0).id()); }
  static int chips(int id) { return model().getChipCount(*ReadPatternConfig::getInstance()->getChipConfigById(id)); }

  // One treasure, and one each of some chips.
  static PatternResponse state(int id, int status, std::initializer_list<int> owned, int secondsLeft = 100) {
    PatternResponse reply;
    Pattern& pattern = *reply.add_patterns();
    pattern.set_patternid(id);
    pattern.set_status(status);
    // Zero seconds left means that the time is already up when the state arrives.
    pattern.set_completetime(now + secondsLeft);
    for (const int chipId : owned) {
      Chip& chip = *reply.add_chips();
      chip.set_chipid(chipId);
      chip.set_amount(1);
    }
    // The quick way costs 50 gold, which the 100 from SetUp cover once with some to spare.
    reply.set_fastcompose(50);
    return reply;
  }
  void open(const PatternResponse& reply) {
    PatternCtr::getInstance()->initPatternLogic(PatternCtr::fromTheCity);
    requests.take(cmd::treasures);
    requests.answer(reply);
    pass(1);
  }
  void pressCompose() { tap(103, 322); }
  void chooseNormal() { tap(366, 494); }
  void chooseQuick() { tap(366, 288); }
};

TEST_F(TreasureTest, WhenATreasureIsReady) {
  const auto isReady = [](const PatternResponse& reply) {
    model().firstInitData(reply);
    return model().isCurPatternReady(treasure());
  };
  EXPECT_TRUE(isReady(state(halberd, Treasure::idle, {1011, 1012, 1013, 1014})));
  EXPECT_FALSE(isReady(state(halberd, Treasure::idle, {1011, 1012, 1013})));
  EXPECT_TRUE(isReady(state(horse, Treasure::idle, {1021, 1022, 1023})));  // without its prop
  // All four chips are there, but position 4 still wants a card, which the next line puts in.
  EXPECT_FALSE(isReady(state(armour, Treasure::idle, {1051, 1052, 1053, 1054})));
  treasure().cards[4] = 601;
  EXPECT_TRUE(model().isCurPatternReady(treasure()));

  model().firstInitData(state(halberd, Treasure::composing, {}, 0));
  // The server still says composing; the elapsed time makes it finished.
  EXPECT_EQ(treasure().status, Treasure::finished);
  model().firstInitData(state(999, Treasure::idle, {}));
  // A treasure that the tables don't know is left out instead of being kept without a row.
  EXPECT_TRUE(model().getPatterns().empty());
}

TEST_F(TreasureTest, TheNormalWayUsesUpTheChosenCardAndEndsByTheClock) {
  open(state(armour, Treasure::idle, {1051, 1052, 1053, 1054}));
  treasure().cards[4] = 601;
  player().setCardCount(5);
  static_cast<ProtocolPatternLayer*>(PatternCtr::getInstance())->composeClikCallback(armour);
  chooseNormal();
  const PatternRequest asked = requests.take(cmd::composeTreasure);
  EXPECT_EQ(asked.ueids(), "601");
  // The list of generals is sent although it is empty, unlike in the quick way below, where the
  // field is missing.
  EXPECT_TRUE(asked.has_ugids() && asked.ugids().empty());
  requests.answer(PatternResponse());
  // The reply names no time. The 50 minutes, 3000 seconds, start at the confirmation.
  EXPECT_TRUE(find("00:50:00"));
  EXPECT_EQ(treasure().cards[4], 0);
  EXPECT_EQ(player().getCardCount(), 4);
  tap("确定");

  // 3100 seconds are past the 3000 needed, so the button changes to collecting.
  GlobalTime::getInstance()->checkTime(now + 3100);
  step(2);
  tap("领取");
  EXPECT_EQ(requests.take(cmd::collectTreasure).cccid(), armour);
  requests.answer(PatternResponse());
  EXPECT_TRUE(find("合成成功"));
  EXPECT_EQ(chips(1051), 0);
  EXPECT_EQ(model().getResultCount(*treasure().row), 1);
  // The chosen card took the count from 5 to 4, and the finished armour brings it back to 5.
  EXPECT_EQ(player().getCardCount(), 5);
}

TEST_F(TreasureTest, TheQuickWayChangesNothingUnlessItSucceeds) {
  open(state(lady, Treasure::idle, {1081, 1082, 1083}));
  const auto askQuick = [&] {
    pressCompose();
    chooseQuick();
    tap("确定");
  };
  askQuick();
  EXPECT_FALSE(requests.take(cmd::finishTreasure).has_ugids());
  requests.answer(0, "");
  pass(3);
  // Neither the state nor the chips may change before the server has agreed.
  EXPECT_EQ(treasure().status, Treasure::idle);
  EXPECT_EQ(chips(1081), 1);

  askQuick();
  requests.answer(PatternResponse());
  EXPECT_EQ(chips(1081), 0);
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(6002), 0);  // a general is no prop
  // The result is a general: he raises the number of cards and stays out of the bag.
  EXPECT_EQ(player().getCardCount(), 1);
}

TEST_F(TreasureTest, WithoutGoldOnlyAFinishedTreasureIsHad) {
  // One gold less than the quick way costs.
  player().setGoldCount(49);
  open(state(letter, Treasure::composing, {}));
  pressCompose();
  pass(0.5f);
  tap("确定");
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_TRUE(find("充值"));

  open(state(letter, Treasure::composing, {}, 5));
  pressCompose();
  // Five seconds were left when the dialog opened. They run out while it stands, so confirming it
  // collects the treasure without gold.
  pass(7);
  tap("确定");
  requests.take(cmd::collectTreasure);
  removeCurrentScreen();  // he leaves before the reply
  requests.answer(PatternResponse());
  EXPECT_FALSE(find("合成成功"));
  // The treasure is booked although its screen has gone; only the message is left out.
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1009), 1);
  // He had no chips in this state, and using them up must not take the count below zero.
  EXPECT_EQ(chips(1061), 0);
}

TEST_F(TreasureTest, BuyingTruceCards) {
  PatternResponse reply = state(halberd, Treasure::idle, {});
  VoidWarCard& card = *reply.add_voidwarcards();  // the second is missing
  card.set_id(1023);
  card.set_needsiver(1 << 30);
  // The most an int holds, 2^31 - 1: enough for one card at 2^30, but not for two.
  player().setCoinCount(INT_MAX);
  open(reply);
  tap("免战");
  const auto buy = [&](const char* stepButton, int times) {
    tap("购买");
    for (int i = 0; i < times; ++i) tap(stepButton);
    tap("购买");
  };
  // One step down from the initial amount of one leaves zero, and buying none sends nothing.
  buy("Pattern/X_UI_txt_28a.png", 1);  // none
  EXPECT_EQ(requests.count(), 0u);

  // Status 1 is a refusal inside a proper reply, so nothing is added; status 0 adds the card.
  for (const int status : {1, 0}) {
    buy("", 0);
    EXPECT_EQ(requests.take(cmd::buyItem).amount(), 1);
    ItemResponse bought;
    bought.set_status(status);
    requests.answer(bought);
    EXPECT_EQ(find("购买免战牌成功") != nullptr, status == 0);
    EXPECT_EQ(model().voidWarCards[0].amount(), status == 0);
    pass(3);
  }
  EXPECT_TRUE(requests.isNext(cmd::playerInfo));
  requests.lose();

  open(reply);
  tap("免战");
  buy("Pattern/X_UI_txt_28d.png", 3);  // in 32 bits four would cost nothing
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(TreasureTest, AChipsDialogOffersTheWaysOfItsRow) {
  constexpr struct {
    int chip;
    bool campaign, shop;
  } cases[] = {{1011, true, false}, {1012, false, true}, {1014, true, false}};
  // The dialog is put up without the controller, so the table of chips has to be loaded here.
  ReadPatternConfig::getInstance()->createPatternConfig();
  for (const auto& [id, campaign, shop] : cases)
    for (const auto look : {ChipDialogLayer::withChip, ChipDialogLayer::buttonsOnly}) {
      removeCurrentScreen();
      const ChipConfig& chip = *ReadPatternConfig::getInstance()->getChipConfigById(id);
      g_gameMidBg->addChild(make<ChipDialogLayer>(chip, Callback<>(), look));
      EXPECT_TRUE(find("抢夺")) << id;
      EXPECT_EQ(find("MainLayer/ZHU_UI_txt_b15a.png") != nullptr, campaign) << id;
      EXPECT_EQ(find("购买") != nullptr, shop) << id;
      EXPECT_EQ(find("现拥有：0") != nullptr, look == ChipDialogLayer::withChip) << id;
    }
}

TEST_F(TreasureTest, AChipThatHeNeverHadIsPlunderedAndCounted) {
  player().setCourageMax(20);
  player().setCourageCur(0);
  const auto grab = [&] {
    // The state lists no chips at all, so the raid has to count one that has no entry yet.
    open(state(halberd, Treasure::idle, {}));
    tap("chips/c1012.png");
    tap("抢夺");
  };
  grab();
  // Without courage the raid ends before opponents are asked for. Other requests may wait and are
  // dropped next.
  EXPECT_FALSE(requests.isNext(cmd::chipHolders));
  while (requests.count()) requests.lose();

  player().setCourageCur(3);
  grab();
  EXPECT_EQ(requests.take(cmd::chipHolders).chipid(), 1012);
  PatternResponse holders;
  // Seven opponents are sent, but five are shown.
  for (int id = 1; id <= 7; ++id) {
    holders.add_players()->set_userid(id);
    holders.mutable_players(id - 1)->set_playername("对手" + std::to_string(id));
  }
  requests.answer(holders);
  EXPECT_TRUE(find("对手5"));
  EXPECT_FALSE(find("对手6"));
  // The rows are 94 apart: 562 is the first, 468 the second and 374 the third, which is opponent
  // 3.
  tap(392, 374);
  EXPECT_EQ(requests.take(cmd::canGrab).userid(), 3);
  PatternResponse reply;
  reply.set_isinlimit(1);
  requests.answer(reply);
  // After the permission comes the team, then its saving, and only then the raid itself.
  requests.answer(TeamResponse());
  pass(0.2f);
  tap("出战");
  requests.answer(TeamResponse());
  const PatternRequest asked = requests.take(cmd::grabChip);
  EXPECT_EQ(asked.userid(), 3);
  EXPECT_EQ(asked.chipid(), 1012);
  reply.set_rettype(Raid::won);
  *reply.mutable_fight() = makeFight(1);
  requests.answer(reply);
  pass(0.5f);
  tap("跳过");
  pass(0.5f);
  EXPECT_TRUE(find("成功从对手3"));
  EXPECT_TRUE(find("宝物合成"));
  EXPECT_EQ(chips(1012), 1);
  // A raid that was fought costs one courage, 3 - 1 = 2.
  EXPECT_EQ(player().getCourageCur(), 2);
}

TEST_F(TreasureTest, ARaidWithoutABattleSaysSoAndCostsNothing) {
  player().setCourageMax(20);
  player().setCourageCur(3);
  open(state(halberd, Treasure::idle, {}));
  tap("chips/c1012.png");
  tap("抢夺");
  PatternResponse reply;
  reply.add_players()->set_userid(5);
  reply.set_isinlimit(1);
  requests.answer(reply);
  tap(392, 562);
  requests.answer(reply);
  requests.answer(TeamResponse());
  pass(0.2f);
  tap("出战");
  requests.answer(TeamResponse());
  requests.take(cmd::grabChip);
  // The reply claims a win but holds no fight, so it is treated as a raid that did not take place.
  reply.set_rettype(Raid::won);
  requests.answer(reply);
  EXPECT_TRUE(find("网络不给力"));
  EXPECT_TRUE(find("宝物合成"));
  EXPECT_FALSE(find("出战"));
  EXPECT_EQ(player().getCourageCur(), 3);
  EXPECT_EQ(chips(1012), 0);  // until the server says what he has
  requests.take(cmd::treasures);
  requests.answer(state(halberd, Treasure::idle, {1012}));
  EXPECT_EQ(chips(1012), 1);
}

TEST_F(TreasureTest, ACardFillsOnePosition) {
  Treasure treasure;
  treasure.choose(601, 1);
  // Choosing 601 again moves it: position 1 falls back to 0, which means empty.
  treasure.choose(601, 4);
  treasure.choose(602, 2);
  EXPECT_EQ(treasure.cards, (std::array{0, 0, 602, 0, 601, 0}));
}

TEST_F(TreasureTest, AResultWithoutARowHasNoPicture) {
  // An id without a row gives no picture, and the check after it shows that the attempt caused no
  // fault in the driver.
  EXPECT_FALSE((TreasureResult{TreasureResult::equipment, 99999}.makeThumbnail()));
  EXPECT_EQ(driver->faults(), std::vector<std::string>());
}

}  // namespace
