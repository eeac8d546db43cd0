// The launcher's screens against the sample server. The downloads are real, the clock is turned by hand.
#include <chrono>
#include <thread>

#include "data/tables/ReadSTRConfig.h"
#include "login/CheckUpdateRes.h"
#include "login/HostQuery.h"
#include "login/SelectServersCtr.h"
#include "login/SelectServersLayer.h"
#include "net/NetManager.h"
#include "server/Launcher.h"
#include "support/GameStage.h"

using Texts = std::vector<std::string>;

namespace {

// The server runs inside the test and its answers are steered by text commands, so a test can hold
// a download back for as long as it needs.
class LauncherTest : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    server.recordRequests();
    // Packages are unpacked below this folder. With it on the search path, names such as
    // "update/picture1.png" find the installed files.
    files::addSearchPath(files::writablePath() + "Resources/");
    // The hosts are read from the settings, so they must point to the sample server before a test
    // launches anything.
    for (const auto& [name, address] : server::hostsOf(server)) engine::settings::setText(name, address);
    Director::get().runScene(scene = make<Scene>());
  }
  // The layer belongs to the running scene, so a test can end the launcher by emptying or
  // replacing that scene.
  void launch() { scene->addChild(SelectServersCtr::getInstance()->getLayer()); }

  // Frames until it is so, with time for the network.
  bool until(const std::function<bool()>& condition) {
    // The limit is in real time, since the network does not follow the game's clock. At least one
    // frame runs before the condition is first asked, and the short sleep lets the server work
    // between frames.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    for (step(); !condition(); step()) {
      if (std::chrono::steady_clock::now() > end) return false;
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
  }
  bool shows(const std::string& what) {
    return until([&] { return driver->find(what); });
  }
  // Static, so that lambdas without a capture can call it.
  static std::string record() { return settings::getText("RES_LOCAL_DATA"); }

  server::Server server;
};

TEST_F(LauncherTest, InstalledPackagesAreUsed) {
  ASSERT_FALSE(files::exists("update/picture2.png"));
  server.command("http always slow 0.5");  // else a package may come between two frames
  // Each word after "update" stands for one package of the offer, here two that the player has to
  // wait for.
  server.command("update must must");
  launch();
  ASSERT_TRUE(shows("2/2"));
  // Package 1 is recorded as soon as it is installed, with the version still empty. A launch that
  // broke off here would go on with package 2.
  EXPECT_EQ(record(), "{\"downResUrl\":[{\"id\":1}],\"version\":\"\"}\n");  // should it be broken off now
  ASSERT_TRUE(shows("桃园结义"));
  EXPECT_EQ(record(), "{\"downResUrl\":[{\"id\":1},{\"id\":2}],\"version\":\"2\"}\n");
  EXPECT_TRUE(Sprite::fromFile("update/picture1.png"));
  EXPECT_TRUE(Sprite::fromFile("update/picture2.png"));
  // The table is read again, because its new text came with package 2.
  ReadSTRConfig::getInstance()->createSTRConfig();
  EXPECT_STREQ(ReadSTRConfig::getInstance()->getHelpTxtByKey("HELP_TXT"), "更新2的帮助");

  // The next launch has nothing to install, and says what it has.
  const size_t asked = server.http().requests().size();
  SelectServersCtr::getInstance()->gotoUpdateRes();
  ASSERT_TRUE(shows("桃园结义"));
  // The first request after the restart reports version 2. That it is also the last one proves
  // that no package was fetched.
  EXPECT_NE(server.http().requests().at(asked).find("&ResVer=2&"), std::string::npos);
  EXPECT_EQ(server.http().requests().size(), asked + 1);

  // What has been cut or deleted since comes again.
  const std::string table = files::writablePath() + "Resources/ConfigFile/100.csv", whole = *files::read(table);
  const std::string picture = files::writablePath() + "Resources/update/picture2.png";
  // A cut table, a cut picture, a missing picture and finally the whole folder gone. Each damage
  // meets files that the round before has restored.
  const std::function<void()> damages[] = {
      [&] { files::write(table, "1\n1"); }, [&] { files::write(picture, files::read(picture)->substr(0, 1000)); },
      [] { files::remove("Resources/update/picture1.png"); }, [] { files::remove("Resources"); }};
  for (const auto& damage : damages) {
    damage();
    SelectServersCtr::getInstance()->gotoUpdateRes();
    // This wait comes first for a reason: the server's name could still be on the screen from
    // before and end the next wait with nothing repaired.
    ASSERT_TRUE(shows("2/2"));
    ASSERT_TRUE(shows("桃园结义"));
    EXPECT_EQ(files::read(table), whole);
    EXPECT_TRUE(files::exists("update/picture1.png"));
  }
}

TEST_F(LauncherTest, RestComesWhileThePlayerPlays) {
  // The slow answers keep the first package under way while the player walks through the dialog.
  server.command("http always slow 3");
  server.command("update wait count");
  launch();
  ASSERT_TRUE(shows("1/2"));
  // The first tap only opens the question. "继续更新" closes it and the update goes on, so the
  // question has to be opened once more below.
  tap("直接进入");
  ASSERT_TRUE(shows("主公，所有资源"));
  tap("继续更新");
  EXPECT_TRUE(until([&] { return !driver->find("主公，所有资源加载完之后能获得更流畅的体验哦。"); }));
  tap("直接进入");
  tap("直接进入");  // in the dialog
  // Package 2 is in the record as soon as the player enters, while the first download is still
  // held back.
  EXPECT_EQ(record(), "{\"downResUrl\":[{\"id\":2}],\"version\":\"\"}\n");
  server.command("http ok");
  // The ids 1 and 2 are added behind that first entry once the downloads can run, so 2 stands
  // there twice.
  ASSERT_TRUE(until([] { return record().find("[{\"id\":2},{\"id\":1},{\"id\":2}]") != std::string::npos; }));
  EXPECT_TRUE(files::exists("update/picture2.png"));
}

TEST_F(LauncherTest, OneUpdateAtATime) {
  // The download has to be still running when the second login starts, hence the delay until the
  // player has entered.
  server.command("http always slow 3");
  server.command("update count");
  launch();
  ASSERT_TRUE(shows("1/1"));
  tap("直接进入");
  tap("直接进入");
  // The single package and its version are recorded on entering, although its file is not there
  // yet. The new login has to put this right.
  EXPECT_EQ(record(), "{\"downResUrl\":[{\"id\":1}],\"version\":\"1\"}\n");
  server.command("http ok");
  server.command("update");
  SelectServersCtr::getInstance()->gotoUpdateRes();  // a new login
  ASSERT_TRUE(shows("桃园结义"));
  ASSERT_TRUE(until([] { return !clock::busy(); }));  // no download is under way
  // The server now answers at full speed, so a download that had survived the new login would have
  // left this file.
  EXPECT_FALSE(files::exists("update/picture1.png"));

  // What was stopped is not taken for installed.
  EXPECT_EQ(record(), "{\"version\":\"\"}\n");
  // The same offer once more: had the record kept id 1, the package would count as installed and
  // the file would never come.
  server.command("update count");
  SelectServersCtr::getInstance()->gotoUpdateRes();
  EXPECT_TRUE(until([] { return files::exists("update/picture1.png"); }));
}

TEST_F(LauncherTest, LeavingEndsTheUpdate) {
  server.command("update must");
  launch();
  // An answer that arrives now finds no screen. The second of waiting gives it time to do so, and
  // the next launch has to work from the start.
  scene->removeAllChildren();  // before the hosts have answered
  pass(1);
  launch();
  ASSERT_TRUE(shows("1/1"));
  Director::get().runScene(scene = make<Scene>());  // while it installs
  pass(10);
  // The record is missing altogether, not merely without packages, which would read
  // {"version":""}. The empty forum address shows that no server list was taken in after the scene
  // had gone.
  EXPECT_EQ(record(), "");
  EXPECT_TRUE(SelectServersCtr::getInstance()->getForumUrl().empty());

  server.command("update");
  // Two starts without a frame between them: the second has to replace the first and still reach
  // the server list.
  SelectServersCtr::getInstance()->start();
  SelectServersCtr::getInstance()->start();  // in place of the first
  EXPECT_TRUE(shows("桃园结义"));
}

TEST_F(LauncherTest, AsksSixHostsInTurn) {
  const auto url = [&](const char* path) { return server.http().url(path); };
  // An address ends at the line break: the request below is "/last1?a=1", without the "rest".
  // "lastHosts2" is left out on purpose.
  settings::setText("lastHosts1", url("/last1") + "\r\nrest");
  settings::setText("lastHosts3", url("/last3"));
  for (const char* number : {"1", "2", "3"}) settings::setText(std::string("HOSTS") + number, url("/known") + number);
  int failures = 0;
  // No page equals "none", so the whole first round has to fail, even at the hosts that answer.
  std::string wanted = "none";
  HostQuery query(scene, "lastHosts", "HOSTS",
                  {[&](const std::string& page) { return page == wanted; }, [&] { ++failures; }});
  // Two hosts answer in the first round too, with "other" and "page". An answer that is not
  // accepted counts as a failure and the next host is asked.
  server.http().serve("/last3", [](const auto&) { return server::WebReply{"other"}; });
  server.http().serve("/known1", [](const auto&) { return server::WebReply{"page"}; });
  query.start("a=1");
  EXPECT_TRUE(until([&] { return failures == 1; }));
  // The remembered hosts come first, then the known ones. The empty second place is filled by the
  // known host of the same number, which is why "/known2" is asked twice.
  EXPECT_EQ(server.http().requests(),
            (Texts{"/last1?a=1", "/known2?a=1", "/last3?a=1", "/known1?a=1", "/known2?a=1", "/known3?a=1"}));
  wanted = "page";
  query.start("a=2");
  pass(0.1f);
  // The second round stops at the fourth host, "/known1", whose page is now wanted: 6 requests
  // from before and 4 new ones make 10. The second that follows would bring an eleventh if the
  // query went on.
  EXPECT_TRUE(until([&] { return server.http().requests().size() == 10; }));
  pass(1);
  EXPECT_EQ(server.http().requests().back(), "/known1?a=2");
  EXPECT_EQ(failures, 1);

  // The file address is passed over and takes up no place, so this list fills two places and the
  // third keeps its old host. The next list has four usable addresses: new2 and new3 move up to
  // places 2 and 3.
  query.remember({url("/new1"), "file:///etc/passwd", url("/new2")});
  EXPECT_EQ(settings::getText("lastHosts3"), url("/last3"));
  query.remember({url("/new1"), "file:///etc/passwd", url("/new2"), url("/new3"), url("/new4")});
  EXPECT_EQ(settings::getText("lastHosts2"), url("/new2"));
  EXPECT_EQ(settings::getText("lastHosts3"), url("/new3"));
}

TEST_F(LauncherTest, TestersChooseOtherServers) {
  const std::string file = files::writablePath() + "ip.txt";
  settings::setText("TEST_SERVERS_FILE", file);
  settings::setText("UPDATE_TEST_BASE_URL", server.http().url("/test"));
  // The setting names a file that does not exist yet, which means no test servers.
  EXPECT_EQ(testServers(), "");
  // Only "abc" reaches the request below: the leading blanks and the second line are dropped.
  files::write(file, "  abc\nd");
  launch();
  ASSERT_TRUE(shows("更新失败。"));
  const Texts updates = server.http().requests();
  // Nothing is served under "/test", so all six tries fail. They still go to the test address,
  // which therefore replaces the remembered and the known hosts alike.
  EXPECT_EQ(updates.size(), 6u);
  for (const auto& target : updates) EXPECT_TRUE(target.starts_with("/test?")) << target;
  SelectServersCtr::getInstance()->gotoSelectSer();
  ASSERT_TRUE(until([&] { return server.http().requests().size() == 7; }));
  EXPECT_NE(server.http().requests().back().find("&scc=abc&"), std::string::npos);
}

TEST_F(LauncherTest, FindsTheServersAddress) {
  using Server = SelectServersLayer::Server;
  using Address = SelectServersLayer::Address;
  // The address is worked out from the server's entry alone, so no screen is needed. Left-out
  // arguments give a server without an address of its own kind.
  const auto at = [](const char* ip, int urlType = 0, const char* url = "", const char* port = "") {
    Server server;
    server.regionIp = ip, server.regionUrlType = urlType, server.regionUrl = url, server.regionPort = port;
    return SelectServersLayer::addressOf(server);
  };
  EXPECT_EQ(at("10.0.0.1:7000"), (Address{"10.0.0.1", 7000}));
  // A port that is missing, zero, negative, too large or no number gives way to 7371, while the
  // host is kept.
  for (const char* ip : {"10.0.0.1", "10.0.0.1:", "10.0.0.1:0", "10.0.0.1:x", "10.0.0.1:-5", "10.0.0.1:99999999999"})
    EXPECT_EQ(at(ip), (Address{"10.0.0.1", 7371})) << ip;
  EXPECT_EQ(at("localhost:7100"), (Address{"127.0.0.1", 7100}));
  // With type 1 the separate address and port win over the IP entry. If the address is empty or
  // cannot be resolved, the IP entry is used after all, as the lines below show.
  EXPECT_EQ(at("10.0.0.1:7000", 1, "localhost", "80"), (Address{"127.0.0.1", 80}));
  // The default port belongs to the IP entry: a separate address without a port gives 0, not 7371.
  EXPECT_EQ(at("10.0.0.1:7000", 1, "localhost", ""), (Address{"127.0.0.1", 0}));
  EXPECT_EQ(at("10.0.0.1:7000", 1, "", "80"), (Address{"10.0.0.1", 7000}));
  EXPECT_EQ(at("10.0.0.1:7000", 0, "localhost", "80"), (Address{"10.0.0.1", 7000}));
  EXPECT_EQ(at("10.0.0.1:7000", 1, "no such host", "80"), (Address{"10.0.0.1", 7000}));
}

TEST_F(LauncherTest, TheGameGoesOnWhileANameIsLookedUp) {
  SelectServersLayer::Server named;
  named.regionIp = "localhost:7100";
  const auto hasServer = [] { return NetManager::getInstance()->hasServer(); };
  const auto choose = [&] {
    auto* screen = make<SelectServersLayer>();
    scene->addChild(screen);
    screen->loginGame(named);
    // Right after the choice there is no server yet, because the look-up has not come back. From
    // the second call on this also shows that the server of an earlier choice is forgotten.
    EXPECT_FALSE(hasServer());
    return screen;
  };
  choose();
  EXPECT_TRUE(until(hasServer));

  // The player has left the servers meanwhile, or an update hides them.
  const std::function<void(Node*)> ends[] = {[](Node* screen) { screen->removeFromParent(); },
                                             [](Node* screen) { screen->setVisible(false); }};
  // A new screen for each ending, since the one before has been removed or hidden.
  for (const auto& end : ends) {
    end(choose());
    // The look-up must be over and its result handed on before the check. Otherwise "no server"
    // would hold simply because it was too early.
    EXPECT_TRUE(until([] { return !clock::busy(); }));
    pass(0.1f);
    EXPECT_FALSE(hasServer());
  }
}

TEST_F(LauncherTest, ChoosesAServer) {
  launch();
  ASSERT_TRUE(shows("官渡之战"));
  EXPECT_EQ(SelectServersCtr::getInstance()->getForumUrl(), server.http().url("/forum"));
  tap("全部服务器");
  ASSERT_TRUE(shows("长坂坡"));
  pass(1);  // the rows have flown in
  // Scrolls the list by 90 points. The wait after it lets the rows come to rest, so that the taps
  // hit the names where they are found.
  drag({240, 300}, {240, 390});
  pass(2);
  // A tap on this server chooses nothing, while the next one connects.
  tap("五丈原");
  EXPECT_FALSE(NetManager::getInstance()->hasServer());
  tap("长坂坡");
  EXPECT_TRUE(NetManager::getInstance()->hasServer());
  EXPECT_EQ(g_loginSeversInfo.name, "长坂坡");
  EXPECT_EQ(g_loginSeversInfo.port, server.port());
  EXPECT_FALSE(find("长坂坡"));

  // At the next login it stands below the recommended ones.
  Director::get().runScene(scene = make<Scene>());
  launch();
  ASSERT_TRUE(shows("官渡之战"));
  // The choice from the last login is no longer in force; the name is shown, but the player has to
  // tap it again.
  EXPECT_FALSE(NetManager::getInstance()->hasServer());
  EXPECT_TRUE(find("长坂坡"));
}

}  // namespace
