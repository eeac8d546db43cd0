// What a new player goes through, his level, his details, his name, his achievements.
#include <gmock/gmock.h>

#include "app/GlobalTime.h"
#include "data/EventHub.h"
#include "data/Player.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadPlayerConfig.h"
#include "main/ChangeNameLayer.h"
#include "main/LvUpView.h"
#include "main/NewGeneralSelect.h"
#include "main/StoryLayer.h"
#include "main/TaskRewardLayer.h"
#include "main/UserDetailInfoView.h"
#include "protos/User.pb.h"
#include "support/GameStage.h"
#include "support/Requests.h"
#include "ui/BottomBar.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Drives the screens a new player meets, with the fixture itself as the delegate of those that
// take one. Its callbacks write a word each into `heard`, and `news()` hands that list out and
// empties it, so an expectation covers only what happened since the one before. A test puts a
// screen on the stage with `show`, lets time go by with `pass`, taps by text, picture or position,
// and answers what was sent through `requests`. The waits matter, for several screens react only
// when an animation is over.
class PlayerScreensTest : public GameStage,
                          public Object,
                          public ProtocolStoryLayer,
                          public ProtocolSetNameLayer,
                          public ProtocalLvUpView,
                          public ProtocalChangeNameLayer {
 protected:
  // The base sets up the stage first. The player table and the clock are ready before any screen
  // is made, since screens may read both while they are built. One test deletes the table again to
  // see how the view does without it.
  void SetUp() override {
    GameStage::SetUp();
    ReadPlayerConfig::getInstance()->createPlayerConfig();
    GlobalTime::getInstance()->checkTime(1700000000);
    hideBottomBar(g_gameLayer);
  }
  template <class Screen>
  Screen* show(Screen* screen) {
    // The check lets one helper serve screens with and without a delegate. It is set before the
    // screen joins the stage, so a callback made while entering is heard as well.
    if constexpr (requires { screen->setDelegate(this); }) screen->setDelegate(this);
    g_gameMidBg->addChild(screen);
    return screen;
  }
  std::vector<std::string> news() { return std::exchange(heard, {}); }

  void playStoryCg(const std::string& video) override { heard.push_back(video); }
  void createStoryFightLayer() override { heard.push_back("battle"); }
  void CloseStoryLayer() override { heard.push_back("end"); }
  // Name and general go into one word: 赵子龙 with general 1003 is heard as "赵子龙 1003".
  void setNickNameRequest(const std::string& name, int general) override {
    heard.push_back(name + " " + std::to_string(general));
  }
  void closeLvUpView() override { heard.push_back("closes"); }
  void lvUpViewDismiss() override { heard.push_back("gone"); }
  void ChangeNickNameRequest(const std::string& name) override { heard.push_back(name); }
  void ChangeNickNameLayerDismiss() override { heard.push_back("gone"); }

  std::vector<std::string> heard;
  Requests requests;
};

// --- New players

TEST_F(PlayerScreensTest, StoryGoesOnWhenToldOfTheEnd) {
  auto* story = show(make<StoryLayer>(-1));
  EXPECT_THAT(news(), IsEmpty());
  // The first video doesn't start while the layer is being added, only when time goes on.
  pass(0.1f);
  EXPECT_THAT(news(), ElementsAre("cg/cg1.mp4"));
  EXPECT_EQ(requests.count(), 0u);
  // The story can't know by itself when a video or battle is over. It stands still until
  // `playCGFinish` or `SwitchToNextStep` is called, and each call leads to exactly one next word.
  story->playCGFinish();
  EXPECT_THAT(news(), ElementsAre("battle"));
  EXPECT_EQ(requests.take(cmd::reportPlayStep).recordtype(), 201);
  story->SwitchToNextStep();
  EXPECT_THAT(news(), ElementsAre("cg/cg2.mp4"));
  story->playCGFinish();
  EXPECT_THAT(news(), ElementsAre("end"));
  EXPECT_FALSE(story->isRunning());
}

TEST_F(PlayerScreensTest, StoryEndsAtOnceForWhoLacksOnlyAName) {
  show(make<StoryLayer>(3));
  pass(0.1f);
  EXPECT_THAT(news(), ElementsAre("end"));
}

TEST_F(PlayerScreensTest, FirstGeneralGoesWithTheName) {
  auto* choice = show(make<NewGeneralSelect>());
  pass(0.7f);
  // Stands for what the text field reports. An empty name must not reach the delegate, only bring
  // the prompt.
  choice->notifyInputRst(0, "");
  tap("确定");
  EXPECT_THAT(news(), IsEmpty());
  EXPECT_EQ(driver->findAll("请输入你的大名").size(), 2u);  // in the field, and told
  // A line break in the name becomes a space, so what is sent fits on one line.
  choice->notifyInputRst(0, "赵\n子龙");
  tap("确定");
  EXPECT_THAT(news(), ElementsAre("赵 子龙 1003"));
  choice->notifyInputRst(0, "赵子龙");
  tap("确定");
  EXPECT_THAT(news(), ElementsAre("赵子龙 1003"));
  // Until another general is tapped, 1003 is the choice; afterwards the same name goes out with
  // 3012.
  tap("generalSelect/XJN_ren_01a.png");
  pass(2);
  EXPECT_TRUE(find("generalSelect/XJN_ren_01C.png"));
  EXPECT_TRUE(find("generalSelect/XJN_ren_01.png"));
  tap("确定");
  EXPECT_THAT(news(), ElementsAre("赵子龙 3012"));
}

// --- The level

TEST_F(PlayerScreensTest, LevelUpClosesAfterItsLights) {
  Player* player = Player::getInstance();
  player->setLevel(12);
  // The view compares two states, so the old one is copied before the level of the shared player
  // goes up.
  const Player before = *player;
  player->setLevel(13);
  show(make<LvUpView>(0, before, *player));
  pass(1);
  // One second is too early: the tap does nothing and the rewards aren't there yet. At 1.6 seconds
  // they are, and the same tap closes the view.
  tap(240, 60);
  EXPECT_THAT(news(), IsEmpty());
  EXPECT_FALSE(find("升级奖励"));
  pass(0.6f);
  for (const char* text : {"12", "13", "升级奖励", "战力系数"}) EXPECT_TRUE(find(text)) << text;
  EXPECT_FALSE(find("本级新开启"));
  tap(240, 60);
  EXPECT_THAT(news(), ElementsAre("closes", "gone"));
}

TEST_F(PlayerScreensTest, LevelUpWithoutATableRowShowsWhatThePlayerHas) {
  // With no row to read, the view has to fall back on the player's own numbers.
  ReadPlayerConfig::deleteInstance();
  Player now = *Player::getInstance();
  now.setCoinCount(100000);
  now.setGoldCount(99999);
  now.setEnergyCur(150000);
  show(make<LvUpView>(104, now, now));
  pass(1.5f);
  // Coins are shortened from 100000 on, which gives 10万, while 99999 stays as it is. Energy is
  // written out even at 150000.
  for (const char* text : {"10万", "99999", "150000", "新开启第4阵位"}) EXPECT_TRUE(find(text)) << text;
  tap("知道了");
  EXPECT_THAT(news(), ElementsAre("closes", "gone"));
}

// --- His details

TEST_F(PlayerScreensTest, DetailsCountDown) {
  Player* player = Player::getInstance();
  player->setLevel(5);  // a point of energy in 300 s
  // Two points of energy are missing and none of courage. So the first point comes after `next`,
  // the last one an interval later, and the time for courage stands at zero.
  player->setEnergyMax(12);
  player->setEnergyCur(10);
  player->setCourageMax(20);
  player->setCourageCur(20);
  pass(1);  // the interval begins
  const int next = player->getTimeEnergy(), interval = player->getRevertEnergyInterval();
  // The hours are fixed at 00, which suffices for times below an hour: 599 seconds give 00:09:59.
  const auto time = [](int seconds) {
    char text[32];
    std::snprintf(text, sizeof text, "00:%02d:%02d", seconds / 60, seconds % 60);
    return std::string(text);
  };
  show(make<UserDetailInfoView>());
  EXPECT_TRUE(find(time(next)));
  EXPECT_TRUE(find(time(next + interval)));
  EXPECT_TRUE(find("00:00:00"));
  pass(5);
  EXPECT_FALSE(find(time(next)));
  // Reads the time from the player again instead of subtracting five, so the view is held to the
  // same source.
  EXPECT_TRUE(find(time(player->getTimeEnergy())));

  player->setNickname("关云长");
  EventHub::getInstance()->pushEvent("PLAYER_INFO_UPDATA");
  EXPECT_TRUE(find("关云长"));
  tap("MainLayer/ZHU_BG02a.png");
  EXPECT_FALSE(find("关云长"));
}

TEST_F(PlayerScreensTest, DetailsBearAbsurdNumbers) {
  Player* player = Player::getInstance();
  player->setLevel(5);
  // INT_MAX less INT_MIN is 4294967295, which no int holds, and the seconds for so many points are
  // more still. The view must get through this, and the hours it shows are 99.
  player->setEnergyMax(INT_MAX);
  player->setEnergyCur(INT_MIN);
  show(make<UserDetailInfoView>());
  EXPECT_TRUE(find("99:"));
}

// --- His name

TEST_F(PlayerScreensTest, RenamingTakesSevenCharacters) {
  auto* dialog = show(make<ChangeNameLayer>());
  tap("Login/Z_zUI_net_03.png");
  // More deletions than a name may have characters, so the field is surely empty and some of them
  // find nothing to delete.
  for (int i = 0; i < 10; ++i) keyboard::deleteBack();
  tap("确定");
  EXPECT_THAT(news(), IsEmpty());
  for (const char* character : {"一", "二", "三", "四", "五", "六", "七"}) type(character);
  // The eighth character is refused and the seven before it stay, as the name sent below shows.
  type("八");
  EXPECT_TRUE(find("超过最大长度7"));
  pass(4);
  tap("确定");
  EXPECT_THAT(news(), ElementsAre("一二三四五六七"));
  // Sending the name doesn't close the dialog; here only the cancel button does.
  EXPECT_TRUE(dialog->isRunning());
  tap("取消");
  EXPECT_THAT(news(), ElementsAre("gone"));
}

// --- His achievements

TEST_F(PlayerScreensTest, AchievementsAreCollected) {
  show(make<TaskRewardLayer>());
  requests.take(cmd::achievements);
  EXPECT_FALSE(find("5级成长礼"));
  ActivityResponse reply;
  UserAchieve& achieve = *reply.mutable_userachieve();
  achieve.set_lv(6);
  // Shown as 19 below: hundredths, with the rest cut off.
  achieve.set_totalfee(1999);
  achieve.set_logindays(7);
  for (const int id : {7, 15}) achieve.add_acidlist(id);
  requests.answer(reply);
  requests.take(cmd::playerInfo);
  // The player's data is refused here, and the list must come up all the same.
  requests.answer(0, "");
  pass(1);  // the rows fly in

  // First what can be collected.
  const auto height = [&](const char* text) { return find(text) ? find(text)->toWorld({}).y : -1; };
  EXPECT_GT(height("5级成长礼"), height("登录7天礼"));
  EXPECT_GT(height("登录7天礼"), height("累计充值98元礼"));
  EXPECT_TRUE(find("19"));
  EXPECT_FALSE(find("登录2天礼"));

  // By position, since the rows that can be collected look alike in their button.
  tap(399, 515);  // the first row's button
  EXPECT_EQ(requests.take(cmd::collectAchievement).acid(), 1);
  // An empty reply is enough for success: the row goes at once, and the list is then asked for
  // anew.
  requests.answer(ActivityResponse());
  EXPECT_TRUE(find("恭喜你成功领取"));
  EXPECT_FALSE(find("5级成长礼"));
  requests.take(cmd::achievements);
}

}  // namespace
