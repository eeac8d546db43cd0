// Every call between the library and the Java part, in both directions.
#include <gmock/gmock.h>

#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "bridge/Jni.h"
#include "java/Java.h"

using namespace engine;

namespace {

constexpr const char* pay = "com/taldrune/pay/tqPay";
// Java holds the characters of 4 bytes as pairs, and JNI's modified UTF-8 writes them differently
// from plain UTF-8. A text handed over without conversion would come out changed.
const std::string rare = "刘备 𠮷 \U0001F409";  // characters of 3 and of 4 bytes

// Writes down all that is reported, and where.
struct Listener : Object,
                  ProrocalLoginResultNotify,
                  ProrocalLoginOutNotify,
                  ProrocalPayResultNotify,
                  ProrocalInputInfoNotify,
                  ProrocalBufInfoResultNotify {
  // Nothing takes the registrations back when a listener dies; a result delivered after that has
  // to reach nobody.
  Listener() {
    regLoginResultNotify(this);
    regLoginOutNotify(this);
    regPayResultNotify(this);
    regInputNotify(this);
    regBugInfoResultNotify(this);
  }
  void add(const std::string& line) {
    news += line + "\n";
    // Java may report from a thread of its own, but the game's objects are to be called on the
    // thread that made them.
    EXPECT_TRUE(std::this_thread::get_id() == home);
  }
  void loginResultNotify(int result, const std::string& a, const std::string& b, const std::string& c) override {
    add("login " + std::to_string(result) + " " + a + "," + b + "," + c);
  }
  void loginOutNotify(int result) override { add("logout " + std::to_string(result)); }
  void payResultNotify(int result) override { add("paid " + std::to_string(result)); }
  void notifyInputRst(int code, const std::string& text) override { add("input " + std::to_string(code) + " " + text); }
  void bugInfoNotify(const std::string& text) override { add("bug " + text); }

  std::string news;
  const std::thread::id home = std::this_thread::get_id();
};

class BridgeTest : public JavaTest {};

TEST_F(BridgeTest, EveryCallArrives) {
  // Each call is paired with words that the Java side prints when it arrives. They show that the
  // arguments came through in order and unharmed: 0x1001 is printed as 4097, and the %s in the
  // link must not be taken for a format.
  const std::pair<std::function<void()>, const char*> calls[] = {
      {[] { startShowAccount(); }, "account of"},
      {[] { tqSetPushData(3, 4); }, "reminders 3, 4"},
      {[] { setDeviceLight(); }, "stays on"},
      {[] { setDeviecUnLight(); }, "may go off"},
      {[] { tqExtraEntry(0x1001, 1, 2); }, "event 4097 1 2"},
      {[] { tqEntryGameModeNotify(1001); }, "game mode 1001 begins"},
      {[] { tqExitGameModeNotify(1); }, "game mode 1 ends"},
      {[] { tqJumpUrl("https://example.com/?a=%s"); }, "link https://example.com/?a=%s"},
      {[] { startShowBug(); }, "请描述您遇到的问题"},
      {[] { startShowInput(0, 0, 0, 0, 1, rare); }, rare.c_str()},
      {[] {
         // The setters' values are looked for in the line that the payment prints, so they have to
         // come before it.
         tqSetRolerId("17");
         tqSetRolerName(rare);
         tqSetRolerLevel(9);
         tqSetServerId("s1");
         tqSetServerName("赤壁");
         tqSetServerUrl("127.0.0.1:80");
         tqSetPayRequestUrl("http://a");
         tqSetPayNofifyUrl("http://b");
         startRequestPay(17, 6, 60);
       },
       "player 17 pays 6 for 60 gold, role 17 刘备 𠮷 \U0001F409 level 9 on server s1 赤壁 127.0.0.1:80, request "
       "http://a, "
       "notice http://b"},
  };
  for (const auto& [call, shown] : calls) {
    // The capture works on the process's standard output itself, so it also catches what Java
    // writes.
    testing::internal::CaptureStdout();
    call();
    EXPECT_THAT(testing::internal::GetCapturedStdout(), testing::HasSubstr(shown));
  }
  EXPECT_EQ(tqGetSettingSwitch(), 0xff);
  EXPECT_EQ(tqGetParamsById(0), 0xffffff);
  EXPECT_EQ(tqGetNetInfoType(), 1);
  EXPECT_EQ(tqGetVersionName(), "3.2.2");  // asks the library in turn
  EXPECT_NE(tqGetDeviceNumb(), "");
  EXPECT_NE(tqGetOsVer(), "");
}

TEST_F(BridgeTest, ThePlayerHasAnIdWhileHeIsLoggedIn) {
  // The three texts joined are empty only if each of them is.
  const auto identity = [] { return tqPayGetOpenId() + tqPayGetChanelId() + tqPayGetSubChanelId(); };
  Listener listener;
  EXPECT_EQ(identity(), "");
  startShowLogin(0, 0, 0);
  // An answer to what another test asked may still come before it.
  ASSERT_TRUE(waitFor([&] { return listener.news.find("login") != std::string::npos; }));
  // Built from the getters after the result has come, so the notice and the getters have to agree.
  // Only the end of the news is compared, since earlier lines may stand before it.
  const std::string result =
      "login 0 " + tqPayGetOpenId() + "," + tqPayGetChanelId() + "," + tqPayGetSubChanelId() + "\n";
  EXPECT_TRUE(listener.news.ends_with(result)) << listener.news;
  EXPECT_NE(tqPayGetOpenId(), "");
  startLogOff(0);
  // The ids are gone as soon as the call returns; the notice of the logout comes with a later
  // frame.
  EXPECT_EQ(identity(), "");
  EXPECT_TRUE(waitFor([&] { return listener.news.ends_with("logout 0\n"); }));
}

TEST_F(BridgeTest, BoxesAndPaymentsAnswer) {
  Listener listener;
  const auto answer = [&](const std::string& text) {
    java.call("com/taldrune/channel/InputBox", "answer", "(Ljava/lang/String;)V", java.text(text));
  };
  startShowInput(4, 0, 0, 6, 1, "");
  // The limit of 6 counts characters. The sample text has exactly 6 with its two spaces, though it
  // takes 8 units in Java and 16 bytes in UTF-8, so a count of either would cut it short. The 4
  // comes back as the code of the notice.
  answer(rare + "beyond its six characters");
  EXPECT_TRUE(waitFor([&] { return listener.news == "input 4 " + rare + "\n"; })) << listener.news;
  // An answer given while no box is open is kept for the next one, here the box for the bug.
  answer("frozen");  // before the question
  startShowBug();
  startRequestPay(1, 2, 3);
  EXPECT_TRUE(waitFor([&] { return listener.news.ends_with("bug frozen\npaid 0\n"); })) << listener.news;
}

TEST_F(BridgeTest, ResultsReachWhoeverListensAtTheirDelivery) {
  const auto report = [&](const char* text) {
    // Reports as the channel would, from the Java side. The null in place of the first text
    // arrives as an empty one.
    java.call(pay, "notifyLoginResult", "(ILjava/lang/String;Ljava/lang/String;Ljava/lang/String;)V", 5, nullptr,
              java.text(text), java.text(""));
  };
  auto first = std::make_unique<Listener>();
  report(rare.c_str());
  EXPECT_EQ(first->news, "");  // not on the reporting thread
  step();
  EXPECT_EQ(first->news, "login 5 ," + rare + ",\n");
  report("late");
  // The listener dies between report and delivery: the result is dropped, and the next listener
  // does not get it later.
  first.reset();
  step();
  report("late");
  // Here the report is older than the listener, but the delivery is not, so it arrives.
  Listener second;
  step();
  EXPECT_EQ(second.news, "login 5 ,late,\n");
  report("nobody");
  // Taking back the registration also holds for a result that is already on its way.
  resetLoginResultNotify();
  step();
  EXPECT_EQ(second.news, "login 5 ,late,\n");
}

TEST_F(BridgeTest, AVideoEndsOnceWhateverBecomesOfIt) {
  struct Delegate : Object, ProtocolplayVideoManager {
    void playVideoOver() override { ++ends; }
    int ends = 0;
  };
  Delegate delegate;
  auto* videos = playVideoManager::getInstance();
  videos->setDelegate(&delegate);
  videos->playVideo("story.mp4");
  EXPECT_TRUE(waitFor([&] { return delegate.ends == 1; }));
  // A video that cannot be played still has to report its end, or whoever waits for it would never
  // go on.
  videos->playVideo("../../secret");
  EXPECT_TRUE(waitFor([&] { return delegate.ends == 2; }));
  for (int i = 0; i < 20; ++i) waitFor([] { return true; });
  // More frames, in which a second notice for the same video would show up.
  step(10);
  EXPECT_EQ(delegate.ends, 2);
}

TEST_F(BridgeTest, WhatIsMissingOrFailsGivesNothing) {
  EXPECT_EQ(jni::call<int>(pay, "noSuchMethod"), 0);
  EXPECT_EQ(jni::call<std::string>(pay, "getOpenId", 1), "");  // another signature
  EXPECT_FALSE(jni::call("com/taldrune/pay/NoSuchClass", "startPay"));
  // JNI allows hardly any calls while an exception is pending, so the next line works only if this
  // one has cleared it.
  EXPECT_EQ(jni::call<int>("java/lang/Integer", "parseInt", "seven"), 0);             // throws
  EXPECT_EQ(jni::call<int>("java/lang/Integer", "parseInt", "7"), 7);                 // and leaves nothing behind
  EXPECT_EQ(jni::call<std::string>("java/lang/System", "getProperty", "unset"), "");  // null
}

TEST_F(BridgeTest, TextsCrossUnharmed) {
  // The text with a zero byte is built with its length, since a plain literal would end at that
  // byte. Each byte that is no valid UTF-8 becomes one replacement character: three for the
  // cut-off character of 3 bytes, one for FF, three for the half pair. The last literal is split
  // because b would otherwise be read as a further hex digit.
  const std::pair<std::string, std::string> texts[] = {
      {rare, rare},
      {std::string("a\0b", 3), std::string("a\0b", 3)},
      {"\xF0\x9F\x90", "\uFFFD\uFFFD\uFFFD"},  // cut off
      {"a\xFF"
       "b\xED\xA0\x80",
       "a\uFFFDb\uFFFD\uFFFD\uFFFD"},  // no such bytes; half a pair
  };
  for (const auto& [given, back] : texts) {
    // Java's own property table serves as the mirror: the text goes there in one call and comes
    // back in another, so both directions are tested.
    jni::call<std::string>("java/lang/System", "setProperty", "text", given);
    EXPECT_EQ(jni::call<std::string>("java/lang/System", "getProperty", "text"), back);
  }
}

}  // namespace
