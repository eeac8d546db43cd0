/*
 * Drives the tutorial with taps and hand-made server answers, and checks what it shows, reports
 * and stores. A test sets the stored lesson and opens the layer with resumeAt(); a tap then sends
 * a report, which reported() takes for inspection and store() answers with the lesson that the
 * server names. The player's stored lesson is the state they share. The notices about what a new
 * level opens come from the same controller through reachLevel().
 */
#include <regex>

#include "guide/NewGuideCtr.h"
#include "guide/NewGuideLayer.h"
#include "guide/ReadNewGuideConfig.h"
#include "protos/User.pb.h"
#include "support/Lineup.h"
#include "team/BtmButtons.h"

namespace {

class TutorialTest : public Lineup {
 protected:
  void SetUp() override {
    Lineup::SetUp();
    ReadNewGuideConfig::getInstance()->createNewGuideConfig();
  }
  static NewGuideCtr& guide() { return *NewGuideCtr::getInstance(); }
  static int stored() { return Player::getInstance()->getMyQuestId(); }
  void resumeAt(int lesson) {
    Player::getInstance()->setMyQuestId(lesson);
    guide().initNewGuideLayer(NewGuideCtr::resume);
    pass(2.5f);
  }
  int reported() { return requests.take(cmd::tutorialStep).newplayerstep(); }
  // The server has the last word: the number in its answer becomes the stored lesson, whatever was
  // reported.
  void store(int lesson) {
    UserResponse reply;
    reply.mutable_playervalue()->set_newplayerstep(lesson);
    requests.answer(reply);
    pass(2.5f);
  }
  void reachLevel(int level) {
    Player::getInstance()->setLevel(level);
    guide().initNewGuideOpenFunLayer();
    step();
  }
};

TEST_F(TutorialTest, IsDueInItsFirstNineSteps) {
  // The bounds on both sides: 1 and 9 are still due, 0 and 10 are not, and neither is a negative
  // number.
  for (const auto& [lesson, isDue] : {std::pair(0, false), {1, true}, {9, true}, {10, false}, {-1, false}}) {
    Player::getInstance()->setMyQuestId(lesson);
    EXPECT_EQ(NewGuideCtr::isTutorialDue(), isDue) << lesson;
  }
}

TEST_F(TutorialTest, ShowsTheStepThatTheServerNames) {
  resumeAt(3);
  EXPECT_FALSE(g_btmButton->isVisible());
  tap(240, 300);
  EXPECT_EQ(reported(), 4);
  EXPECT_TRUE(find("这里是您的主城"));
  // The game has reported 4 and already shows it, but the answer names 7, so the tutorial jumps
  // there.
  store(7);
  EXPECT_TRUE(find("强化的材料"));
  EXPECT_EQ(stored(), 7);

  tap(240, 300);
  requests.answer(UserResponse());  // names none
  // An answer without a number confirms the lesson that was reported, here the one after 7.
  EXPECT_EQ(stored(), 8);
  tap(240, 300);
  // A lost answer stores nothing but does not hold the player up: 8 stays stored, yet the next tap
  // reports 10.
  requests.lose();
  EXPECT_TRUE(find("newguide/xsyd_8_01.png"));
  EXPECT_EQ(stored(), 8);

  tap(240, 300);
  EXPECT_EQ(reported(), 10);
  // A number far past the last lesson ends the tutorial and brings the bottom buttons back.
  store(std::numeric_limits<int>::max());
  EXPECT_FALSE(guide().getNewGuideLayer());
  EXPECT_TRUE(g_btmButton->isVisible());
}

TEST_F(TutorialTest, NamesButtonsByTheirWords) {
  const std::string captions = files::read("captions.csv").value(), open = "“", close = "”";
  int names = 0;
  for (int lesson = 1; lesson <= NewGuideLayer::lastStep; ++lesson) {
    const std::string text = ReadNewGuideConfig::getInstance()->getNewGuideConfigById(lesson)->getGuideNotifText();
    for (size_t at = 0; (at = text.find(open, at)) != std::string::npos; ++names) {
      // Steps over the whole opening quote, which has several bytes in UTF-8, so that the name
      // starts cleanly and the next search finds the next quote.
      at += open.size();
      const std::string name = text.substr(at, text.find(close, at) - at);
      // The name has to fill a whole field after a comma; a part of a longer caption does not
      // count.
      EXPECT_TRUE(std::regex_search(captions, std::regex("," + name + "[,\n]"))) << lesson << ' ' << name;
    }
  }
  // Without this the test would pass if no quoted name were found at all.
  EXPECT_GT(names, 0);
}

TEST_F(TutorialTest, ReportsHowItEnded) {
  const struct {
    int lesson;
    const char* button;
    int report;
  } endings[] = {{1, "SH_UI_obj_17.png", -1000}, {5, "跳过", -1}, {16, "完成", 17}};
  for (const auto& [lesson, button, report] : endings) {
    resumeAt(lesson);
    tap(button);
    EXPECT_FALSE(guide().getNewGuideLayer());
    EXPECT_EQ(reported(), report);
    store(1000);
    EXPECT_EQ(stored(), 1000);
  }
}

TEST_F(TutorialTest, AReplayReportsNothingAndIgnoresLateAnswers) {
  resumeAt(5);
  tap("跳过");
  guide().initNewGuideLayer(NewGuideCtr::replay);
  // This answers the skip from before the replay began. The first check in the loop shows that it
  // did not close the new layer.
  store(1000);
  tap("激活");
  pass(0.5f);
  for (int lesson = 2; lesson <= 16; ++lesson) {
    ASSERT_TRUE(guide().getNewGuideLayer()) << lesson;
    tap(240, 300);
  }
  EXPECT_FALSE(guide().getNewGuideLayer());
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(TutorialTest, TheMaidCanFadeAway) {
  resumeAt(2);
  const Weak<Node> maid = find("newguide/xsyd_1_01.png"), mask = find("newguide/xsyd_2_02.png");
  ASSERT_TRUE(maid && mask);
  guide().getNewGuideLayer()->removeBeautyAnimation();
  pass(0.5f);
  // Both pictures are still there, merely transparent, while the skip button is gone.
  EXPECT_EQ(maid->getOpacity(), 0);
  EXPECT_EQ(mask->getOpacity(), 0);
  EXPECT_FALSE(find("跳过"));
}

TEST_F(TutorialTest, ANewLevelNamesWhatItOpens) {
  reachLevel(15);
  EXPECT_FALSE(find("去看看"));
  reachLevel(14);
  EXPECT_TRUE(find("山贼窝点"));
  EXPECT_FALSE(g_btmButton->isVisible());
  tap("知道了");
  EXPECT_TRUE(g_btmButton->isVisible());
  // Closing the notice sends nothing, whereas going to look, below, asks for the copies.
  EXPECT_EQ(requests.count(), 0u);

  reachLevel(30);
  EXPECT_FALSE(find("知道了"));
  reachLevel(16);
  EXPECT_FALSE(find("战魂附体"));
  tap("去看看");
  EXPECT_FALSE(find("演武场"));
  EXPECT_TRUE(requests.isNext(cmd::listCopies));
}

}  // namespace
