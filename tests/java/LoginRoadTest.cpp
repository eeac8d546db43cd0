// The road from the title page into the game with the channel, the launcher and the sample server; and back onto it
// from every point.
#include "app/flow/GameApp.h"
#include "app/flow/StateManager.h"
#include "app/SceneGlobals.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "java/Java.h"
#include "login/LoginController.h"
#include "net/NetManager.h"
#include "net/Request.h"
#include "server/Launcher.h"

namespace {

class LoginRoadTest : public JavaTest {
 protected:
  void SetUp() override {
    JavaTest::SetUp();
    server.recordRequests();
    // The game's addresses are pointed at the sample server before the surface is created, for
    // that starts the game.
    for (const auto& [name, address] : server::hostsOf(server)) engine::settings::setText(name, address);
    stateManager::getInstance();
    g_settingSwitch = 0;  // no cartoon
    java.call("com/kelm/rondel/GameRenderer", "onSurfaceCreated", "(II)V", 480, 800);
  }

  // Frames, and what a player does in them, until it is so. Where no answer comes, the time passes quickly.
  bool play(const std::function<bool()>& until) {
    // The count grows while something is pending and falls to 0 as soon as nothing is. For the
    // first 100 such frames the real threads get half a millisecond each, about 50 ms together;
    // after that the game's clock is moved on by 1 per frame, so that a time limit is reached
    // without a real wait.
    constexpr int longWait = 100;
    for (int frame = 0, waiting = 0; frame < 4000 && !until(); ++frame) {
      // At most one tap succeeds per frame. The confirming button comes first, so a message is
      // closed before a server is chosen.
      for (const char* button : {"确定", "桃园结义"})
        if (driver->find(button) && driver->tap(button)) break;
      step();
      waiting = clock::busy() ? waiting + 1 : 0;
      if (waiting > 0) std::this_thread::sleep_for(std::chrono::microseconds(500));
      if (waiting > longWait) clock::advance(1);
    }
    return until();
  }
  static bool isInGame() {
    // The state changes before the fade is over, so the state alone would be too early.
    return stateManager::getInstance()->getCurrentState() == inGame && !Director::get().isFading();
  }
  void choosePlayer(const std::string& id) {
    java.call("com/taldrune/pay/tqPay", "switchAccount", "(Ljava/lang/String;)V", java.text(id));
  }
  int lastLoginType() const {
    // Each login overwrites the one before, so the last remains. This needs the recording that
    // SetUp() turns on.
    UserRequest message;
    for (const ProtocolPacket& request : server.requests()) {
      if (request.command() != cmd::login) continue;
      EXPECT_TRUE(parseMessage(request.data(), message));
    }
    return message.logintype();
  }

  server::Server server;
};

// The command is the current one and something is still pending; the command alone could be left
// from a request that is already done.
bool isAsking(int command) { return NetManager::getInstance()->getCurPkgProcess().cmd == command && clock::busy(); }

TEST_F(LoginRoadTest, LeadsOnFromEveryPointWhereItWasLeft) {
  // In the order in which the road passes them, since play() only moves forward until the point is
  // reached.
  const struct {
    const char* name;
    std::function<bool()> reached;
  } points[] = {
      {"title page", [] { return true; }},
      {"fade to the title page", [] { return Director::get().isFading(); }},
      {"channel", [] { return !tqPayGetOpenId().empty(); }},
      {"launcher", [&] { return driver->find("正在检查更新") != nullptr; }},
      {"servers", [&] { return driver->find("桃园结义") != nullptr; }},
      {"login", [] { return isAsking(cmd::login); }},
      {"tables", [] { return isAsking(cmd::loadTables); }},
      {"player's data", [] { return isAsking(cmd::loadData); }},
      {"loader", [] { return g_gameMidBg != nullptr; }},
      {"fade to the game", [] { return stateManager::getInstance()->getCurrentState() == inGame; }},
      {"game", isInGame},
  };
  const struct {
    const char* name;
    std::function<void()> happens;
  } events[] = {
      {"logout", [] { stateManager::getInstance()->exitGame(); }},
      {"return after an error", [] { NetManager::getInstance()->NetworkErrorHandle(); }},
      {"another player at the channel", [&] { choosePlayer(tqPayGetOpenId() + "'"); }},
  };
  // Points that last no longer than a request would otherwise be over between two looks at them.
  server.command("always slow 0.1");  // each request takes some frames
  // Three events at each of eleven points, 33 interruptions in one run, and each round starts from
  // whatever the last one left behind.
  for (const auto& [event, happens] : events) {
    NetManager::getInstance()->NetworkResetIpAndPort();  // the player chooses his server anew
    for (const auto& [point, reached] : points) {
      SCOPED_TRACE(std::string(event) + ", " + point);
      ASSERT_TRUE(play(reached)) << recentLog();
      // A weak reference, so it turns empty when this login controller is destroyed, which is the
      // sign that the old login was really left.
      const Weak<LoginController> left = LoginController::peekInstance();
      // Asked before the event, which may itself log the player out. If he was not logged in yet,
      // there is nothing to leave and the old controller may stay.
      const bool isLoggedIn = !tqPayGetOpenId().empty();
      happens();
      ASSERT_TRUE(play([&] { return !isLoggedIn || !left; }));
    }
  }
  ASSERT_TRUE(play(isInGame)) << recentLog();
  EXPECT_EQ(g_pUserResponse->openid(), tqPayGetOpenId());

  // Logging in again as the same player must not throw him out of the running game.
  startShowLogin(0, 0, 0);  // from the channel's own menu
  ASSERT_TRUE(waitFor([&] { return !java.ask("com/taldrune/channel/Channel", "isBusy"); }));
  pass(0.5f);
  EXPECT_TRUE(isInGame());
  EXPECT_EQ(Director::get().runningScene(), g_gameScene);
}

TEST_F(LoginRoadTest, LeadsOnAfterEveryFailure) {
  for (const char* command : {"0x2", "0x6", "0x5"}) {
    for (const char* fault : {"refuse", "tip", "damaged", "error", "half", "silent"}) {
      SCOPED_TRACE(std::string(fault) + " " + command);
      server.command(std::string(fault) + " " + command + " -5");
      // Whatever goes wrong, the player gets into the game by confirming messages and choosing his
      // server again, which play() does for him.
      ASSERT_TRUE(play(isInGame)) << recentLog();
      stateManager::getInstance()->exitGame();
      // Without this wait the next round could find the old game still running and pass at once.
      ASSERT_TRUE(play([] { return !g_pUserResponse; }));
    }
  }
}

TEST_F(LoginRoadTest, LogoutAndEndForgetWhatIsUnderWay) {
  // It outlives both requests, so an answer that stays away was dropped by the logout or the end
  // and not because its receiver had died.
  Object asker;
  const auto askAndType = [&] {
    server.command("http slow 30");
    http::send({server.http().url(), {}, {}, {&asker, [] { ADD_FAILURE() << "an answer from before"; }}});
    startShowInput(0, 0, 0, 0, 0, "");
    EXPECT_TRUE(java.ask("com/taldrune/channel/InputBox", "isOpen"));
  };
  ASSERT_TRUE(play(isInGame));
  askAndType();
  choosePlayer("another");
  EXPECT_FALSE(java.ask("com/taldrune/channel/InputBox", "isOpen"));
  ASSERT_TRUE(play([] { return !g_pUserResponse; }));
  ASSERT_TRUE(play(isInGame));  // the server list has come through the same line

  askAndType();
  EXPECT_TRUE(clock::busy());
  java.call("com/kelm/rondel/taldrune", "exit", "()V");
  // Nothing may be pending after the end, neither the slow request nor a timer.
  EXPECT_FALSE(clock::busy());
}

TEST_F(LoginRoadTest, ALostConnectionIsSilentlyRegained) {
  ASSERT_TRUE(play(isInGame));
  Object asker;
  // Counts answers and refusals alike, so 0 means that the game has heard neither.
  int replies = 0;
  const auto ask = [&] {
    request(
        cmd::playerInfo, {}, &asker, [&] { ++replies; }, onRefusal([&] { ++replies; }));
  };
  const std::string session = g_pUserResponse->sessionid();
  server.command("half 0x7");
  ask();
  // A new session id shows that the game has logged in again by itself. That login has type 2,
  // while one from the title page has type 0.
  ASSERT_TRUE(play([&] { return g_pUserResponse->sessionid() != session; }));
  EXPECT_EQ(lastLoginType(), 2);
  // The question that was lost is neither repeated nor refused; the next one is answered as usual.
  EXPECT_EQ(replies, 0);
  ask();
  ASSERT_TRUE(play([&] { return replies == 1; }));
  EXPECT_TRUE(isInGame());

  // He leaves before it is regained: the title page knows nothing of that.
  server.command("down");
  ask();
  // Moves the clock on far enough for the loss to be noticed, so that he leaves while the game is
  // trying to regain the connection.
  clock::advance(26);
  step(2);
  stateManager::getInstance()->exitGame();
  server.command("up");
  ASSERT_TRUE(play([] { return !g_pUserResponse; }));
  ASSERT_TRUE(play(isInGame));
  EXPECT_EQ(lastLoginType(), 0);
  // Still 1: the question asked while the server was down has been forgotten with the old session.
  EXPECT_EQ(replies, 1);
}

}  // namespace
