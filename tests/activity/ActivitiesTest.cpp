// The activities' screens with their controller, on replies that the sample server never gives.
#include "activity/ActivityCtr.h"
#include "activity/ActivityScreen.h"
#include "activity/ActivityTitleList.h"
#include "activity/Reels.h"
#include "protos/Activity.pb.h"
#include "protos/ActivitySystem.pb.h"
#include "support/Lineup.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

namespace {

// The id doesn't fit in 32 bits, so a screen or request that cuts it to an int sends back another
// number and the comparisons below fail.
constexpr int64_t wideId = 5'000'000'003;

class ActivitiesTest : public Lineup {
 protected:
  // Fills the list with a single entry, so it stands at a known point that pick() can tap. The
  // caller chooses its type; its id is always wideId.
  void openList(int type) {
    ActivityCtr::getInstance()->initLogic();
    ActivitySystemResponse list;
    list.add_activityinfos()->set_activitytype(type);
    list.mutable_activityinfos(0)->set_activityid(wideId);
    answer(cmd::listEvents, list);
  }
  void pick(ActivityType type) {
    openList(static_cast<int>(type));
    tap(240, 450);
  }
  // Fails the test unless the command has been asked for. It hands back that request, so a test
  // can check what was sent, and lets a second pass for the screen to take in the reply.
  template <class Command>
  typename Command::Request answer(const Command& command, const typename Command::Response& reply) {
    const auto asked = requests.take(command);
    requests.answer(reply);
    pass(1);
    return asked;
  }

  // The steps get consecutive ids, wideId for the first, wideId + 1 for the second, so a claim
  // tells by its detail id which button was hit.
  static ActivitySystemResponse claimableSteps(int count) {
    ActivitySystemResponse reply;
    reply.mutable_activityinfo()->set_activityid(wideId);
    reply.mutable_activityinfo()->set_activitytype(3);
    ActivityItemInfo& progress = *reply.mutable_activityinfo()->add_activityiteminfos();
    for (int i = 0; i < count; ++i) progress.add_activitydetails()->set_detailid(wideId + i);
    return reply;
  }
  // The wcid depends on the spends left, so a later request shows which reply it was built from: 2
  // left gives 9, 0 left gives 7.
  static ActivityResponse wealth(int gain, int spendsLeft, std::initializer_list<const char*> winners = {}) {
    ActivityResponse reply;
    Richman& richman = *reply.mutable_richman();
    richman.set_getgold(gain);
    richman.set_amountremain(spendsLeft);
    richman.set_needgold(100);
    richman.set_wcid(7 + spendsLeft);
    for (const char* name : winners) richman.add_userlog()->set_name(name);
    return reply;
  }
};

// The banner is shown, but a tap where pick() would open a page sends no request.
TEST_F(ActivitiesTest, APageOfAnUnknownTypeOpensNothing) {
  openList(6);
  EXPECT_TRUE(find("ActivitySystem/HDN_BG_ban_00.png"));
  tap(240, 450);
  EXPECT_EQ(requests.count(), 0u);
}

// Two taps before the first answer leave two requests waiting, and the second reply must not add
// another screen. In the second half the list is removed before the reply comes, so the reply has
// nothing to open over.
TEST_F(ActivitiesTest, AScreenOpensOnlyOverTheListAndOnlyOnce) {
  pick(ActivityType::gatherWealth);
  tap(240, 450);
  answer(cmd::gatherWealth, wealth(0, 1));
  answer(cmd::gatherWealth, wealth(0, 1));
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 2);

  pick(ActivityType::consumption);
  removeCurrentScreen();
  answer(cmd::spendingEvent, claimableSteps(1));
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(ActivitiesTest, AClaimCarriesWholeIdsAndHiddenButtonsTakeNoTap) {
  pick(ActivityType::consumption);
  EXPECT_EQ(answer(cmd::spendingEvent, claimableSteps(8)).activityid(), wideId);
  tap(395, 245);
  const auto asked = answer(cmd::collectSpendingAward, {});
  EXPECT_EQ(asked.activityid(), wideId);
  EXPECT_EQ(asked.detailid(), wideId + 1);
  EXPECT_EQ(asked.activitytype(), 3);

  // After the drag the taps go up the column where the claim button was hit, at 415 to 445 and
  // again at 525 to 695. The range between them is left out. A button scrolled out of view that
  // still took taps would leave a request behind.
  drag({120, 60}, {120, 390});
  pass(2);
  for (float y = 415; y < 455; y += 10) tap(395, y);
  for (float y = 525; y < 700; y += 10) tap(395, y);
  EXPECT_EQ(requests.count(), 0u);
}

// The success comes first so that there are earlier rewards to show by mistake. Then follow a
// reply with neither awards nor an error, and one with an error and its text.
TEST_F(ActivitiesTest, AClaimThatFailsNeverShowsEarlierRewards) {
  ActivitySystemResponse ranking, success, failure;
  ranking.add_activitysystemlist()->add_acawardinfo()->set_awardstatus(1);
  success.set_awardlist("6-1001-2");
  failure.set_errorcode(2);
  failure.set_errormsg("来晚了");
  pick(ActivityType::scoreRank);
  answer(cmd::scoreEvents, ranking);
  tap("活动奖励");
  pass(1);
  tap("领取");
  answer(cmd::collectScoreAward, success);
  EXPECT_TRUE(find("小还丹"));
  tap("确定");
  for (const ActivitySystemResponse& reply : {ActivitySystemResponse(), failure}) {
    pass(1);
    tap("领取");
    answer(cmd::collectScoreAward, reply);
    EXPECT_FALSE(find("小还丹"));
  }
  EXPECT_TRUE(find("来晚了"));
}

// The 48 characters need about 768 units in one line at size 16, more than four times the width,
// and five such lines are higher than 46. The lower bound of 120 catches a text that was shrunk
// more than it had to be.
TEST_F(ActivitiesTest, ALongTextKeepsToItsRoomAndFillsIt) {
  std::string text;
  for (int i = 0; i < 12; ++i) text += "元宝五十、";
  const Rect box = place(scene, makeActivityText(text, {190, 46}, 16, white), {0, 0}, {0, 0})->boundingBox();
  EXPECT_LE(box.height, 46.5f);
  EXPECT_LE(box.width, 190.5f);
  EXPECT_GT(box.width, 120);
}

// The number is the last child. If the badge has other parts, it must start right of the first
// one's left edge, otherwise right of 0; INT_MAX tries the longest text.
TEST_F(ActivitiesTest, ACountStandsOnItsBadge) {
  for (const int count : {7, 100, 20000, INT_MAX}) {
    const Sprite* badge = CommonSprite::genShopNumbSprite(count);
    const auto& parts = badge->getChildren();
    const Rect number = parts.back()->boundingBox();
    EXPECT_GT(number.x, parts.size() > 1 ? parts.front()->boundingBox().x : 0) << count;
    EXPECT_LT(number.right(), badge->getContentSize().width) << count;
    EXPECT_LT(number.width, 70) << count;
  }
}

// The list gets both arrows from outside and switches their visibility itself. At the start there
// is more only to the right, after the drag to the end only to the left.
TEST_F(ActivitiesTest, TheStripOfTabsShowsAnArrowWhereThereAreMore) {
  Node *left = place(scene, make<Node>(), {0, 0}), *right = place(scene, make<Node>(), {0, 0});
  place(scene, make<ActivityTitleList>(left, right), {46, 400});
  EXPECT_FALSE(left->isVisible());
  EXPECT_TRUE(right->isVisible());
  drag({420, 450}, {60, 450});
  pass(2);
  EXPECT_TRUE(left->isVisible());
  EXPECT_FALSE(right->isVisible());
}

TEST_F(ActivitiesTest, ReelsShowTheLastFiveDigits) {
  const struct {
    int amount;
    // Longer amounts lose their leading digits, 123456 becoming 23456, shorter ones are filled
    // with zeros, and a negative one shows as zero.
    const char* digits;
  } cases[] = {{123456, "23456"}, {7, "00007"}, {99999, "99999"}, {-5, "00000"}, {INT_MAX, "83647"}};
  int rests = 0;
  auto* reels = make<Reels>(Callback<>([&] { ++rests; }));
  scene->addChild(reels);
  for (const auto& [amount, digits] : cases) {
    reels->stopOn(amount);
    pass(1.5f);
    EXPECT_EQ(reels->describe(), "") << "the last one has yet to go once round";
    pass(2);
    EXPECT_EQ(reels->describe(), digits);
  }
  // The callback has to come exactly once for each stop, not once for each reel.
  EXPECT_EQ(rests, std::ssize(cases));
}

TEST_F(ActivitiesTest, ReelsRestAfterALostSpendAndShowOneThatOutlastsThem) {
  pick(ActivityType::gatherWealth);
  answer(cmd::gatherWealth, wealth(0, 2));
  // This spend gets lost. The screen then asks for the player's numbers, his bag and the page
  // again, and these have to be answered in that order.
  tap("聚财");
  requests.lose();
  requests.answer(1, "");  // his numbers
  requests.answer(1, "");  // his bag
  answer(cmd::gatherWealth, wealth(0, 2));
  pass(1);
  EXPECT_FALSE(find("00000"));
  tap("聚财");  // while they slow down
  // The reels come to rest on zeros for the lost spend while the second one is still unanswered,
  // so its answer has to set them going again.
  pass(3);
  EXPECT_TRUE(find("00000"));
  // The 9 is 7 + 2, from the page that was loaded again after the loss.
  EXPECT_EQ(answer(cmd::spendForWealth, wealth(168, 0)).wcid(), 9);
  pass(3);
  EXPECT_TRUE(find("00168"));
  tap(239, 50);  // none is left
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(ActivitiesTest, APaymentIsShownAlsoWhenItComesAsTheGoldRolls) {
  Player::getInstance()->setGoldCount(500);
  pick(ActivityType::gatherWealth);
  answer(cmd::gatherWealth, wealth(0, 2));
  tap("聚财");
  answer(cmd::spendForWealth, wealth(168, 1));
  // Goes frame by frame to the moment the reels show their result, so that the new gold count
  // arrives while the old change is still rolling. The limit of 300 frames ends the loop if that
  // result never comes.
  for (int frames = 0; frames < 300 && !find("00168"); ++frames) step();
  Player::getInstance()->setGoldCount(900);
  pass(1.5f);
  EXPECT_TRUE(find("900"));
}

// The fifth name isn't among the lines shown first; it appears within five seconds and is gone a
// second and a half later. A log without names must not wipe the lines that are already running.
TEST_F(ActivitiesTest, TheTickerGoesThroughItsLinesAndTakesTheLatest) {
  pick(ActivityType::gatherWealth);
  answer(cmd::gatherWealth, wealth(0, 1, {"甲", "乙", "丙", "丁", "戊"}));
  EXPECT_FALSE(find("戊"));
  pass(5);
  EXPECT_TRUE(find("戊"));
  pass(1.5f);
  EXPECT_FALSE(find("戊"));
  pass(9);
  answer(cmd::gatherWealthLog, wealth(0, 1, {"己"}));
  pass(5);
  EXPECT_TRUE(find("己"));
  pass(10);
  answer(cmd::gatherWealthLog, wealth(0, 1));
  pass(6);
  EXPECT_TRUE(find("己"));
}

}  // namespace
