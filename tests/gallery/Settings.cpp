// The settings menu's screens and the account windows, which nothing opens yet.
#include "app/Session.h"
#include "data/Player.h"
#include "Gallery.h"
#include "login/GameSettingController.h"
#include "login/VarnelGameSettingLayer.h"
#include "net/NetManager.h"
#include "net/Request.h"
#include "protos/User.pb.h"
#include "server/Server.h"

namespace {

GameSettingController* controller() { return GameSettingController::getInstance(); }

// initOtherView() takes no arguments, so both globals have to be set before the call. They keep
// their values after a page is left, which is why every menu page passes both instead of relying
// on what the page before it used.
void openMenu(int entries, int serverType) {
  g_settingSwitch = entries;
  g_serversType = serverType;
  controller()->initOtherView();
}
const Page menu("settings", [](Layer*) { openMenu(0x5e, 0); });
const Page fewEntries("settings of a plain channel", [](Layer*) { openMenu(0, 1); });
const Page someEntries("settings with five entries", [](Layer*) { openMenu(0x06, 0); });

// Differs from the next page only in the switch, 0 here and 1 there. Both set it, since a menu
// page opened earlier may have left another value such as 0x5e.
const Page sound("sound settings", [](Layer*) {
  g_settingSwitch = 0;
  controller()->gotoSetting();
});
const Page reminders("sound and reminders", [](Layer*) {
  g_settingSwitch = 1;
  controller()->gotoSetting();
});

// With the sample server behind it, where the player is logged in.
const Page accounts("account windows", [](Layer*) {
  // Static, so that the server is built when the page is first opened and outlives this function,
  // whose replies come later. Opening the page again meets the same server on the same port.
  static server::Server server;
  auto* network = NetManager::getInstance();
  network->start();
  network->login("127.0.0.1", server.port());
  UserRequest message;
  message.set_openid("zhaozilong");
  // The window is opened from the reply, after the session id and the player's data are stored, so
  // that it finds them in place.
  request(cmd::login, message, controller(), [network](const UserResponse& reply) {
    network->setSessionId(reply.sessionid());
    auto* player = Player::getInstance();
    player->setName(reply.openid());
    player->setSafeMail("");
    controller()->gotoAccViewById(1);
  });
});

const Page boundMail("bound mail address", [](Layer*) {
  Player::getInstance()->setSafeMail("zhao.zilong@example.com");
  controller()->gotoAccViewById(3);
});

// --- The side panel

class Listener : public Layer, public protocolVarnelGameSettingLayer {
  void exitWanted(VarnelGameSettingLayer* panel) override { show(make<ExitGameLayer>(), panel); }
  void serviceInfoWanted(VarnelGameSettingLayer* panel) override { show(make<ServiceInfoLayer>(), panel); }
  void gameTeamWanted(VarnelGameSettingLayer* panel) override {
    // Twice as wide as one 480 screen. The texts stand at 240 and 720, the middles of the two
    // halves, so each half has something to show when the layer is moved.
    auto* wide = make<Node>();
    wide->setContentSize({960, 800});
    place(wide, makeText("刘备 关羽 张飞", 40), {240, 400});
    place(wide, makeText("诸葛亮 赵云", 40), {720, 400});
    show(make<TeamLayer>(wide), panel);
  }
  // The screen is added before the panel is removed, because the parent is reached through the
  // panel. After removeFromParent() neither the parent nor the panel itself could be relied on.
  static void show(Node* screen, VarnelGameSettingLayer* panel) {
    panel->getParent()->addChild(screen);
    panel->removeFromParent();
  }
};
const Page sidePanel("side settings", [](Layer* page) {
  // place() returns the listener, which is thus on the page before the panel is made with it. The
  // panel is added to the page and not to the listener, so the screens that show() opens land on
  // the page too.
  auto* panel = make<VarnelGameSettingLayer>(true, false, place(page, make<Listener>(), {0, 0}));
  page->addChild(panel);
});

}  // namespace
