// The settings menu and what it opens, with the answers of the server and of the device given by the test.
#include "app/flow/StateManager.h"
#include "app/MusicManager.h"
#include "app/Session.h"
#include "data/Player.h"
#include "data/tables/ReadSTRConfig.h"
#include "login/findPwdLayer.h"
#include "login/GameSettingController.h"
#include "login/HelpView.h"
#include "protos/ActivityGift.pb.h"
#include "protos/Msg.pb.h"
#include "protos/User.pb.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

class SettingsTest : public GameStage {
 protected:
  // Both values are global and decide which entries the menu shows, so they must not reach the
  // next test.
  void TearDown() override {
    g_settingSwitch = g_serversType = 0;
    GameStage::TearDown();
  }
  // Fetched anew on each call, because a test deletes the instance and a kept reference would then
  // dangle.
  static GameSettingController& menu() { return *GameSettingController::getInstance(); }
  // A non-zero optag marks the refusal, and the text beside it is what the player should see.
  static UserResponse refusal(const char* why) {
    UserResponse reply;
    reply.set_optag(1);
    reply.set_errmsg(why);
    return reply;
  }
  void enter(const char* field, const char* text) {
    tap(field);
    type(std::string(text) + "\n");
    pass(0.5f);
  }
  void closeBox() {
    tap("MainLayer/ZHU_UI_txt_b02.png");  // its "确定", not that of the window behind it
    step();
  }

  Requests requests;
};

TEST_F(SettingsTest, SoundSwitchesCountAtOnceAndAreKept) {
  EXPECT_TRUE(menu().getBgMusicIsOpen() && menu().getEffectMusicIsOpen());
  // Something has to be playing, or the switch would have nothing to stop.
  MusicManager::getInstance()->play(musicLogin, 0);
  menu().setBgMusicReverse();
  EXPECT_FALSE(audio::isMusicPlaying());
  menu().setEffectMusicReverse();
  settings::reload();  // as after a restart
  // The settings and the controller both hold values in memory. With both renewed, the switches
  // can only come from the disk.
  GameSettingController::deleteInstance();
  EXPECT_FALSE(menu().getBgMusicIsOpen() || menu().getEffectMusicIsOpen());
  menu().setBgMusicReverse();
  // Switching the music on again makes it audible at once and at full volume, without another call
  // to play.
  EXPECT_TRUE(audio::isMusicPlaying());
  EXPECT_EQ(audio::musicVolume(), 1);
  EXPECT_TRUE(settings::getBool("BOOL_OPEN_MUSIC"));
}

TEST_F(SettingsTest, ChannelAndServerChooseTheEntries) {
  constexpr const char* entries[] = {"退出登录", "账号管理", "玩家社区", "玩家论坛",
                                     "问题反馈", "兑换礼包", "贴吧讨论", "新手教学"};
  struct Case {
    int channel, serverType;
    // One digit for each entry, by its index: "47" means 问题反馈 and 新手教学 and none of the others.
    std::string shown;  // by their place above
    float pitch;
  };
  for (const auto& [channel, serverType, shown, pitch] :
       {Case{0, 1, "47", 111}, {0x04, 1, "047", 111}, {0x12, 0, "13457", 101}, {0xff, 0, "01234567", 59}}) {
    SCOPED_TRACE(channel);
    g_settingSwitch = channel;
    g_serversType = serverType;
    // The menu of the case before would otherwise stay, as a menu that is open is not built again.
    g_gameMidBg->removeAllChildren();
    menu().initOtherView();
    menu().initOtherView();  // it is open already
    EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
    float last = 0;
    for (int i = 0; i < 8; ++i) {
      Node* entry = find(entries[i]);
      EXPECT_EQ(entry != nullptr, shown.find('0' + i) != std::string::npos) << entries[i];
      if (!entry) continue;
      // The entries are listed in the order of growing y, and neighbours must lie one pitch apart,
      // give or take 1. In the third case entry 3 follows entry 1 directly, so an entry left out
      // leaves no gap. The pitch shrinks from 111 for two or three entries to 59 for all eight.
      const float y = entry->toWorld({0, 0}).y;
      EXPECT_TRUE(last == 0 || std::abs(y - last - pitch) <= 1) << y - last;
      last = y;
    }
  }
}

TEST_F(SettingsTest, PlayerWithoutAPasswordCannotLeave) {
  g_settingSwitch = 0x04;
  settings::setInt("REGISTERTYPE", 1);
  menu().initOtherView();
  // Tapped by its place, so that the check does not depend on finding the entry by its caption.
  tap(240, 201);
  EXPECT_FALSE(find("注销提醒"));
  settings::setInt("REGISTERTYPE", 2);
  // The menu is built again, since the one on the screen was made for the other account type.
  g_gameMidBg->removeAllChildren();
  menu().initOtherView();
  tap("退出登录");
  EXPECT_TRUE(find("注销提醒"));
}

TEST_F(SettingsTest, LogoutAsksFirst) {
  stateManager::getInstance()->switchToNextScene(inGame);
  pass(1);
  menu().gotoLogOff();
  pass(0.5f);
  tap("关闭");
  pass(0.5f);
  // Closing the question changes nothing; only the confirmation below leads back to the login.
  EXPECT_EQ(stateManager::getInstance()->getCurrentState(), inGame);
  menu().gotoLogOff();
  pass(0.5f);
  tap("确定");
  // The change of scene takes effect with the frames that follow the tap, not within it.
  step(2);
  EXPECT_EQ(stateManager::getInstance()->getCurrentState(), atLogin);
}

TEST_F(SettingsTest, RemindersAreSwitchedOneByOne) {
  g_settingSwitch = 0x01;
  settings::setInt("WARMPUSHTIPSTYPE", 5);  // nothing that it knows: off
  menu().gotoSetting();
  pass(0.5f);
  // Draws a frame first, so that the marks on the screen match the settings.
  const auto count = [this](const char* mark) {
    step();
    return driver->findAll(mark).size();
  };
  // The boxes share one column, and each name stands for the height of its row.
  constexpr float box = 321, warmWine = 390, allTimes = 342, noonAndSix = 302, threeDays = 228;
  struct Tap {
    float y;
    int warmWine, threeDays;
    size_t ticks, dots;  // ticks with those of music and effects
  };
  // Music and effects are on, and so is the three-day reminder, which counts as on without a
  // stored value. The wine reminder is off and shows no dot for its times.
  EXPECT_EQ(count("SH_UI_obj_16.png"), 3u);
  EXPECT_EQ(count("SH_UI_obj_16c.png"), 0u);
  // The rows build on each other. Choosing noon and six moves the dot and turns 1 into 2, with the
  // ticks unchanged. After the wine reminder is switched off, a tap on one of its times switches
  // it on again: ticks go from 2 to 3 and the dot returns.
  for (const auto& [y, warm, three, ticks, dots] : {Tap{warmWine, 1, 1, 4, 1},
                                                    {noonAndSix, 2, 1, 4, 1},
                                                    {threeDays, 2, 0, 3, 1},
                                                    {warmWine, 0, 0, 2, 0},
                                                    {allTimes, 1, 0, 3, 1}}) {
    SCOPED_TRACE(y);
    tap(box, y);
    EXPECT_EQ(settings::getInt("WARMPUSHTIPSTYPE"), warm);
    EXPECT_EQ(settings::getInt("DAYLOGINPUSHTIPSTYPE", 1), three);
    EXPECT_EQ(count("SH_UI_obj_16.png"), ticks);
    EXPECT_EQ(count("SH_UI_obj_16c.png"), dots);
  }
}

TEST_F(SettingsTest, GiftCodeGoesOutAsTyped) {
  menu().gotoGetGiftView();
  menu().notifyInputRst(0, "PEACH 7");
  // Input of another box must not overwrite the code, so "PEACH 7" is still what goes out, with
  // its blank and capitals.
  menu().notifyInputRst(1, "of another box");
  tap("兑换");
  EXPECT_EQ(requests.take(cmd::giftCode).activitygiftcode(), "PEACH 7");
  // A reply without a result code counts as success and closes the window.
  requests.answer(ActivityGiftResponse());
  EXPECT_TRUE(find("卡号输入成功"));
  EXPECT_FALSE(find("礼包卡号："));

  struct Case {
    int state;
    const char *payload, *shown;
  };
  ActivityGiftResponse used;
  used.set_operateresultcode(7);
  used.set_errorstr("已经使用过了");
  // The case keeps just a pointer, so the bytes need an owner that outlives the loop.
  const std::string usedBytes = used.SerializeAsString();
  for (const auto& [state, payload, shown] :
       {Case{1, usedBytes.c_str(), "已经使用过了"}, {0, "服务器正忙", "服务器正忙"}, {0, "", "网络不给力"}}) {
    g_gameMidBg->removeAllChildren();
    menu().gotoGetGiftView();
    tap("兑换");
    EXPECT_EQ(requests.take(cmd::giftCode).activitygiftcode(), "");  // never the placeholder
    requests.answer(state, payload);
    // The window gives way to the message, so one child remains and not two.
    EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
    EXPECT_TRUE(find(shown));
  }
}

TEST_F(SettingsTest, BugReportIsAnswered) {
  for (const auto& [state, shown] : {std::pair{1, "提交成功,感谢您的参与"}, {-1, "网络不给力,请重试"}}) {
    menu().bugInfoNotify("关羽的胡子太短");
    EXPECT_EQ(requests.take(cmd::reportBug).bugdesc(), "关羽的胡子太短");
    requests.answer(state, "");
    EXPECT_TRUE(find(shown));
    // The box is closed each time, or the next round could find this one instead of its own.
    tap("关闭");
  }
}

TEST_F(SettingsTest, HelpOfTheTableOrOfTheProgram) {
  g_gameMidBg->addChild(make<HelpView>());
  EXPECT_TRUE(find("客服"));
  g_gameMidBg->removeAllChildren();
  // The reader has its table already and must be deleted before the new file counts.
  ReadSTRConfig::deleteInstance();
  // A table with headings but no rows, which makes the view fall back on the text built into the
  // program.
  files::write(files::writablePath() + "Resources/ConfigFile/100.csv", "0\n100001,100002,100003,100004,100005\n");
  g_gameMidBg->addChild(make<HelpView>());
  EXPECT_TRUE(find("欢迎主公"));
}

// --- Accounts

TEST_F(SettingsTest, AccountWindowsOpenOnceAndCloseTogether) {
  // Numbers outside 1 to 5 open nothing.
  for (int window : {0, 6, -1}) menu().gotoAccViewById(window);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
  menu().gotoAccViewById(1);
  for (int window = 2; window <= 5; ++window) {
    menu().gotoAccViewById(window);
    // The second call must not stack another copy: the list and one window make 2.
    menu().gotoAccViewById(window);
    EXPECT_EQ(g_gameMidBg->getChildrenCount(), 2);
    // Going back removes just the upper window, whereas the close button below takes the list with
    // it.
    tap(64, 577);  // back
    EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
  }
  menu().gotoAccViewById(3);
  tap(413, 577);  // close
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(SettingsTest, PasswordIsChangedWhenItIsRepeatedRightly) {
  const auto fill = [this](const char* repeated) {
    menu().gotoAccViewById(2);
    enter("请输入旧密码", "plum");
    enter("请输入新密码", "peach");
    // Pressed before the password is repeated. This too must send nothing, as the count of 0 after
    // the first fill shows.
    tap("确定");
    enter("请再次输入新密码", repeated);
    tap("确定");
  };
  fill("peack");
  EXPECT_TRUE(find("两次输入密码不同"));
  EXPECT_EQ(requests.count(), 0u);
  fill("peach");

  struct Case {
    int state;
    std::string payload;
    const char* shown;
  };
  // A request is already waiting when each round begins: the first comes from fill, the others
  // from the last tap of the round before. After four rounds a fifth is left, which the successful
  // reply answers.
  for (const auto& [state, payload, shown] : {Case{1, refusal("旧密码错误").SerializeAsString(), "旧密码错误"},
                                              {5, refusal("太简单了").SerializeAsString(), "太简单了"},
                                              {5, "", "网络不给力"},
                                              {0, "请稍后再试", "请稍后再试"}}) {
    const UserRequest message = requests.take(cmd::changePassword);
    EXPECT_EQ(message.password() + " " + message.newpwd(), "plum peach");
    requests.answer(state, payload);
    EXPECT_TRUE(find(shown));
    pass(0.5f);
    closeBox();
    // After a failure the form is still open behind the box and keeps its texts, so one tap sends
    // the same passwords again.
    EXPECT_TRUE(find("旧密码"));
    tap("确定");
  }
  UserResponse changed;
  // The zero has to be set explicitly: an empty reply in the same state 5 counted as a failure
  // above.
  changed.set_optag(0);
  requests.answer(5, changed.SerializeAsString());
  EXPECT_TRUE(find("密码修改成功"));
  EXPECT_FALSE(find("旧密码"));
}

TEST_F(SettingsTest, MailAddressIsBoundOnce) {
  menu().gotoAccViewById(3);
  pass(0.5f);
  tap("确定");
  // An empty address is held back and never reaches the server.
  EXPECT_EQ(requests.count(), 0u);
  enter("请输入邮箱地址", "a.general.with.a.long.name@changshan.example.com");
  tap("确定");
  // The address is longer than the box may show, but it must go out uncut.
  EXPECT_EQ(requests.take(cmd::bindMail).email(), "a.general.with.a.long.name@changshan.example.com");
  requests.answer(UserResponse());
  EXPECT_TRUE(find("密保邮箱设置成功"));
  EXPECT_FALSE(find("绑定邮箱"));

  Player::getInstance()->setSafeMail("zhao@example.com");
  menu().gotoAccViewById(3);
  EXPECT_TRUE(find("zhao@example.com"));
  // With an address already bound, the window shows it and no longer offers the form to enter one.
  EXPECT_FALSE(find("确定") && find("请输入邮箱地址"));
}

TEST_F(SettingsTest, RecoveryFormHandsOverWhatWasTyped) {
  struct Listener : Layer, ProtocolfindPwdLayer {
    void mailCheck(Object*, const std::string& mail) override { news += mail; }
    void goBackFromFindPwdLayer(Object*) override { news += " back"; }
    std::string news;
  };
  auto* listener = make<Listener>();
  scene->addChild(listener);
  auto* form = make<findPwdLayer>();
  form->setDelegate(listener);
  g_gameMidBg->addChild(form);
  // With no address typed, the tap must not call the listener.
  tap("Login/ZHIOS_ui_txt_c04.png");
  EXPECT_EQ(listener->news, "");
  enter("请输入邮箱地址", "zhao@example.com");
  // This hides the mail form, and "确定" brings it back. The address typed before has to survive the
  // detour, as the listener receives it in the end.
  tap("其他方式");
  EXPECT_TRUE(find("客服QQ"));
  EXPECT_FALSE(find("zhao@example.com"));
  tap("确定");
  tap("Login/ZHIOS_ui_txt_c04.png");
  tap("Login/ZHIOS_ui_obj_04.png");
  // One text for both calls also proves their order and that neither came twice.
  EXPECT_EQ(listener->news, "zhao@example.com back");
}

}  // namespace
