// Sky lanterns: what the buttons send, and what the sky shows.
#include "Explore.h"

namespace {

constexpr int cyan = 0x00FFFF, magenta = 0xFF00FF;
constexpr const char *fly = "find/X_UI_txt_33a.png", *collect = "find/X_UI_txt_33b.png",
                     *higher = "find/X_UI_txt_33c.png";

class LanternTest : public Explore {
 protected:
  static SkyLanternResponse up(int colour, const std::string& rewards = "8-0-100") {
    SkyLanternResponse reply;
    reply.set_skylanternstatus(1);
    reply.set_canup(1);
    reply.set_collour(colour);
    reply.set_awardinfo(rewards);
    return reply;
  }
  static SkyLanternResponse down(int left) {
    SkyLanternResponse reply;
    reply.set_skylanternstatus(0);
    reply.set_amount(left);
    return reply;
  }
  void open(const SkyLanternResponse& state) {
    openHub({dailyLantern});
    requests.take(cmd::lantern);
    requests.answer(state);
  }
  // The reply is taken by value, so marking it as a success or failure leaves the caller's copy
  // unchanged.
  void flyHigher(SkyLanternResponse reply, bool succeeds) {
    tap(higher);
    requests.take(cmd::raiseLantern);
    reply.set_sucorfail(succeeds);
    requests.answer(reply);
  }
  // A lantern changes between three pictures, so each is tried. The letters show which kinds are
  // up: "a" is one lantern of that kind, and "ab" would mean that an old one was left behind.
  std::string kindsInSky() {
    std::string kinds;
    for (const char kind : {'a', 'b', 'c'})
      for (const char* frame : {"_01.png", "_02.png", "_03.png"})
        if (find(std::string("find/kmd_") + kind + frame)) kinds += kind;
    return kinds;
  }
};

TEST_F(LanternTest, WithoutLanternsOnlyAWholeOfferIsShown) {
  SkyLanternResponse state = down(0);
  // The amount alone makes no offer, so the button stays hidden. The second state has the level
  // but no amount and does show it.
  state.set_getmoreamountvalue(5);
  open(state);
  EXPECT_FALSE(find("再放一盏"));
  ctr()->kmdFlyCallback();
  EXPECT_TRUE(find("今日孔明灯已放完"));
  EXPECT_EQ(requests.count(), 0u);

  SkyLanternResponse rest;
  rest.set_getmoreamountviplv(3);
  open(rest);
  EXPECT_TRUE(find("再放一盏"));
  EXPECT_FALSE(find(fly));
}

TEST_F(LanternTest, ALanternThatStaysDownIsNotLit) {
  open(down(2));
  tap(fly);
  // The request succeeded, but the status still says down. The status decides, so no lantern may
  // be lit.
  requests.answer(down(2));
  pass(0.5f);
  EXPECT_EQ(kindsInSky(), "");
  EXPECT_TRUE(find(noReasonGiven));
}

TEST_F(LanternTest, FlyingHigherNeedsLeaveAndGold) {
  SkyLanternResponse state = up(cyan);
  // One more than the 100 gold he has, so nothing is sent.
  state.set_needgold(101);
  open(state);
  tap(higher);
  EXPECT_EQ(requests.count(), 0u);

  state.set_needgold(1);
  // The price is now within reach, but the lantern has leave no longer. The text names its order,
  // 3.
  state.set_canup(2);
  state.set_ordernum(3);
  open(state);
  tap(higher);
  EXPECT_TRUE(find("孔明灯已达3阶"));
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(LanternTest, OneLanternIsInTheSkyWhenItsColourChanges) {
  open(up(cyan));
  EXPECT_EQ(kindsInSky(), "a");
  flyHigher(up(magenta), true);
  EXPECT_EQ(kindsInSky(), "b");
  // He collects while the flight is still going on. The 3 seconds are longer than the flight, so
  // its message would appear here if it had not been cancelled.
  tap(collect);
  requests.answer(down(1));
  pass(3);
  EXPECT_EQ(kindsInSky(), "");
  EXPECT_FALSE(find("顺利升到"));
}

TEST_F(LanternTest, TheEndOfAFlightIsToldOnlyWhereItIsSeen) {
  for (const bool isCovered : {false, true}) {
    open(up(cyan));
    flyHigher(up(cyan), true);
    if (isCovered) ctr()->kmdMoreCallback();
    pass(2.7f);
    // Exactly one of the two is true: the message is there when nothing covers the sky, and
    // missing when another window does.
    EXPECT_NE(find("顺利升到") != nullptr, isCovered);
  }
}

TEST_F(LanternTest, BadgesAreForTwiceAndFourTimesAsMuch) {
  // The amounts are compared kind by kind. 100 to 250 and 100 to 300 both count as twice. From 0
  // to 2 there is no ratio, and the 11 has no earlier amount, so only 100 to 400 counts, as four
  // times.
  const struct {
    const char *before, *after;
    bool twice, fourTimes;
  } cases[] = {{"8-0-100|9-0-100", "8-0-250|9-0-300", true, false},
               {"8-0-0|9-0-100", "8-0-2|9-0-400|11-0-2", false, true},
               {"8-0-100", "", false, false}};
  for (const auto& [before, after, twice, fourTimes] : cases) {
    open(up(cyan, before));
    flyHigher(up(cyan, after), true);
    pass(1);
    EXPECT_EQ(find("find/kmd_tx_2_01.png") != nullptr, twice) << after;
    EXPECT_EQ(find("find/kmd_tx_2_02.png") != nullptr, fourTimes) << after;
  }
}

TEST_F(LanternTest, AFailureDuringTheLightingEndsIt) {
  open(down(2));
  // The second round shows that nothing of the first failure is left over to disturb a new
  // lantern.
  for (int lantern = 0; lantern < 2; ++lantern) {
    tap(fly);
    requests.answer(up(0));
    // The failure arrives while the lantern is still being lit. Its own effect has to be visible
    // at once, nearly opaque, and not be faded by the lighting.
    flyHigher(up(0), false);
    step();
    ASSERT_TRUE(find("find/kmd_tx_5_01.png"));
    EXPECT_GT(find("find/kmd_tx_5_01.png")->getOpacity(), 200);
    // The message comes between 1.6 and 2 seconds after the failure, and about 4 seconds later the
    // sky is empty.
    pass(1.6f);
    EXPECT_FALSE(find("很遗憾"));
    pass(0.4f);
    EXPECT_TRUE(find("很遗憾"));
    pass(4.1f);
    EXPECT_EQ(kindsInSky(), "");
    tap(collect);
    requests.answer(down(1));
  }
}

TEST_F(LanternTest, OnlyALanternThatComesDownIsCredited) {
  open(up(cyan, "6-1013-2"));
  tap(collect);
  // The reply lists rewards, but the lantern is still up. Crediting them now would allow the same
  // lantern to be collected twice.
  requests.answer(up(cyan, "6-1013-2"));
  EXPECT_EQ(bag()->getBagItemCountById(1013), 0);
  EXPECT_EQ(kindsInSky(), "a");
  EXPECT_TRUE(find(noReasonGiven));
  closeTip();

  tap(collect);
  // This time it does come down, so the two items are credited although the screen is gone, and no
  // window opens.
  removeCurrentScreen();
  SkyLanternResponse reply = down(0);
  reply.set_awardinfo("6-1013-2");
  requests.answer(reply);
  EXPECT_EQ(bag()->getBagItemCountById(1013), 2);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

}  // namespace
