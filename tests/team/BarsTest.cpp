// Gauges at their limits, and numbers that count up.
#include "data/EventHub.h"
#include "data/Player.h"
#include "support/Stage.h"
#include "ui/CCLabelNumbTo.h"
#include "ui/CurrencyBars.h"
#include "ui/ExpLine.h"
#include "ui/HeroBlood.h"
#include "ui/NumberInfoBar.h"
#include "ui/ScheduleLine.h"

namespace {

// The sheet is loaded before a bar is made, and show() keeps one bar at a time on the scene, so
// looking up a picture by name cannot find that of an earlier bar.
class BarsTest : public Stage {
 protected:
  void SetUp() override {
    Stage::SetUp();
    textures::loadSheet("shareUI.plist");
  }
  // How wide a picture is drawn, by its file's name.
  float width(const std::string& picture) {
    // A picture that is not there counts as 0 wide, so an empty gauge may either shrink its fill
    // or leave it out.
    const Node* node = find(picture);
    return node ? node->worldBox().width : 0;
  }
  template <class T>
  T* show(T* node) {
    // The fixed place matters to ScheduleLine's test, which subtracts the 20 and samples pixels
    // near 400.
    scene->removeAllChildren();
    node->setPosition(20, 400);
    scene->addChild(node);
    return node;
  }
};

constexpr int most = std::numeric_limits<int>::max();

TEST_F(BarsTest, FillsStayWithinTheirPictures) {
  const char *green = "MainLayer/SH_UI_tiao_01a.png", *ground = "MainLayer/SH_UI_tiao_01.png";  // 142 wide
  // Values beyond the maximum fill the bar but keep their text, and negative ones empty it. A
  // maximum of 0 means full, except for HeroBlood, which is empty then. The texts are parts of
  // labels: "47/214" lies across the slash of 2147483647/2147483647. The last row would overflow
  // an int if multiplied by 100.
  const struct {
    int cur, max;
    float fraction;
    const char* text;
  } values[] = {{0, 100, 0, "0/100"},      {50, 100, 0.5f, "50/100"},   {100, 100, 1, "100/100"},
                {500, 100, 1, "500/100"},  {-5, 100, 0, "/100"},        {5, 0, 1, "5"},
                {most, most, 1, "47/214"}, {most / 2, most, 0.5f, "/2"}};
  for (const auto& [cur, max, fraction, text] : values) {
    SCOPED_TRACE(testing::Message() << cur << " of " << max);
    show(ExpLine::create(cur, max));
    EXPECT_NEAR(width("Card/SH_UI_tiao_01a.png"), 186 * fraction, 1);
    EXPECT_TRUE(find(text));
    show(NumberInfoBar::create(cur, max, green, ground));
    EXPECT_NEAR(width(green), 142 * fraction, 1);
    EXPECT_TRUE(find(text));
    EXPECT_FALSE(find("5/0")) << "there is no next level";
    show(HeroBlood::createWithNumb(2, 120, cur, max));
    EXPECT_NEAR(width("MainLayer/SH_UI_obj_06c.png"), max ? 100 * fraction : 0, 1.1f);
  }
}

TEST_F(BarsTest, AnAbsurdLevelMakesFewPasses) {
  // The distance between these levels does not fit an int. The passes are capped at 101, while the
  // first start and the last end are kept. Falling levels give no passes.
  const auto passes = ExpLine::levelUp(INT_MIN, 0.5f, INT_MAX, 0.25f);
  ASSERT_EQ(passes.size(), 101u);
  EXPECT_EQ(passes.front().start, 0.5f);
  EXPECT_EQ(passes.back().end, 0.25f);
  EXPECT_TRUE(ExpLine::levelUp(INT_MAX, 0, INT_MIN, 0).empty());
}

TEST_F(BarsTest, ExperienceRunsThroughItsLevels) {
  auto* line = show(ExpLine::create(50, 100));
  line->updateVirtualSp(0.9f);
  // The passes run from 0.5 to 1, 0 to 1 and 0 to 0.25, which is 1.75 bars in 2 seconds. After 0.6
  // seconds 0.525 has been added, so the second bar stands at 0.025.
  line->setPercent(ExpLine::levelUp(3, 0.5f, 5, 0.25f), 2);  // 0.875 bars a second
  const struct {
    float seconds, per;
  } steps[] = {{0.2f, 0.675f}, {0.4f, 0.025f}, {1, 0.9f}, {0.2f, 0.075f}, {0.5f, 0.25f}};
  for (const auto& [seconds, per] : steps) {
    pass(seconds);
    EXPECT_NEAR(line->getPer(), per, 0.06f);
  }
  EXPECT_FALSE(find("q_ani_19.png") || find("q_ani_20.png") || find("Card/SH_UI_tiao_01b.png"));

  line->setPercent({{0.5f, 0.2f}}, 1);  // backwards: nothing
  line->setPercent(std::vector<EXP_ANI_DATA>(), 1);
  pass(0.1f);
  EXPECT_FLOAT_EQ(line->getPer(), 0.25f);
  // With no time to run, the bar jumps to the end of its pass.
  line->setPercent({{0.5f, 0.8f}}, 0);
  EXPECT_FLOAT_EQ(line->getPer(), 0.8f);
  line->setPercent({{0, 1}}, 5);
  pass(0.1f);
  line->setPercent(0.3f);  // ends what runs
  pass(0.1f);
  EXPECT_FLOAT_EQ(line->getPer(), 0.3f);
}

TEST_F(BarsTest, GaugesGrowSmoothlyAndShrinkAtOnce) {
  const char* fill = "MainLayer/SH_UI_tiao_01a.png";
  auto* bar = show(NumberInfoBar::create(0, 100, fill, "MainLayer/SH_UI_tiao_01.png"));
  bar->setPercent(100);
  pass(0.3f);
  // Growth is measured in width: 0.3 seconds at 200 a second make 60, and the full 142 take about
  // 0.7 seconds.
  EXPECT_NEAR(width(fill), 60, 8);  // 200 points a second
  pass(1);
  EXPECT_NEAR(width(fill), 142, 0.1f);
  bar->setPercent(10);
  EXPECT_NEAR(width(fill), 14, 0.1f);
  // A maximum of 0 fills the bar again, at once.
  bar->setNumb(5, 0);
  EXPECT_NEAR(width(fill), 142, 0.1f);

  const char* red = "MainLayer/SH_UI_obj_06a.png";
  auto* blood = show(HeroBlood::create(120, 0, 0));
  // Halfway through the 0.3 seconds the fill should be near its half, even with the largest
  // numbers.
  blood->setPercent(most, most, 0.3f);
  pass(0.15f);
  EXPECT_NEAR(width(red), 55, 12);
  blood->setPercent(-5, 100, 0);
  pass(0.5f);
  EXPECT_EQ(width(red), 0);
}

TEST_F(BarsTest, LifeBarsHaveAnyLength) {
  const char *cap = "fight/SH_UI_obj_21.png", *middle = "fight/SH_UI_obj_21a.png";
  // The drawn length may differ a little from the one asked for: 112 gives 113 and 8 gives 12. A
  // shown value of 0 means the line hides itself, as it does for 147, for negative lengths and for
  // the largest int.
  const struct {
    int length;
    float shown;
  } lengths[] = {{112, 113}, {40, 41}, {8, 12}, {147, 0}, {-3, 0}, {most, 0}};
  for (const auto& [length, shown] : lengths) {
    SCOPED_TRACE(length);
    auto* line = show(make<ScheduleLine>());
    Sprite* mirrored = Sprite::fromFile(cap);
    mirrored->setFlipX(true);
    line->initWithSprites(Sprite::fromFile(cap), Sprite::fromFile(middle), mirrored, 1);
    line->SetScheduleLen(length);
    line->SetPercent(0.5f, {0, 255, 0, 255});
    // Had this been taken, the line would be red. At length 112 the green half ends 56 from the
    // left, so the pixel 40 in is green and the one 80 in is not.
    line->SetPercent(1.5f, {255, 0, 0, 255});  // too much: ignored
    EXPECT_EQ(line->isVisible(), shown > 0);
    if (shown > 0) {
      // The mirrored cap is the right end, so its edge less the line's position is the length
      // drawn.
      EXPECT_NEAR(mirrored->worldBox().right() - 20, shown, 1.1f);
    }
    if (length == 112) {
      EXPECT_EQ(pixel(60, 406), (Color4{0, 255, 0, 255}));
      EXPECT_NE(pixel(100, 406), (Color4{0, 255, 0, 255}));
    }
  }
}

TEST_F(BarsTest, NumbersCountTowardsZero) {
  // Halves are cut towards zero: -2.5 becomes -2 and 2.5 becomes 2. A lone percent sign at the end
  // of the format is printed as it stands. From -most to most the difference exceeds an int, yet
  // the middle must be 0.
  const struct {
    int from, to;
    const char *format, *half, *end;
  } counts[] = {{10, 20, "%d", "15", "20"},   {20, 10, "%d", "15", "10"}, {-5, 0, "%d", "-2", "0"},
                {0, 5, "+%d%", "+2%", "+5%"}, {7, 7, "%d", "7", "7"},     {-most, most, "%d", "0", "2147483647"}};
  auto* label = make<Label>("?", "Arial", 20);
  for (const auto& [from, to, format, half, end] : counts) {
    // The copy is what runs, so it must carry the range and the format along.
    auto* action = CCLabelNumbTo::create(1, from, to)->setLableNumbFormat(format)->copy();
    action->start(label);
    static_cast<CCLabelNumbTo*>(action)->update(0.5f);
    EXPECT_EQ(label->getString(), half);
    static_cast<CCLabelNumbTo*>(action)->update(1);
    EXPECT_EQ(label->getString(), end);
  }
  // A node without a number to show must get through the action unharmed; there is nothing else to
  // check.
  auto* plain = make<Node>();
  plain->run(CCLabelNumbTo::create(0.1f, 1, 2));
  scene->addChild(plain);
  pass(0.2f);
}

TEST_F(BarsTest, StripsFollowThePlayerAsLongAsTheyLive) {
  Player* player = Player::getInstance();
  player->setCoinCount(123456);
  show(StrengthenInfoBar::create());
  EXPECT_TRUE(find("123456"));
  player->setCoinCount(123457);
  // 123457 is a little over 12 times ten thousand, written 12w.
  EXPECT_TRUE(find("12w"));
  show(CoinGoldInfoBar::create());
  step(2);
  player->setCoinCount(50);
  EXPECT_TRUE(find("50"));
  // The strip is still on the scene when the player and the hub go, so its own end must not depend
  // on them.
  Player::deleteInstance();
  EventHub::deleteInstance();
}

}  // namespace
