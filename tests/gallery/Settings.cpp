// The settings menu's screens and the account windows, which nothing opens yet.
#include "app/Session.h"
#include "data/Player.h"
#include "Gallery.h"
#include "login/GameSettingController.h"

namespace {

GameSettingController* controller() { return GameSettingController::getInstance(); }

void openMenu(int entries, int serverType) {
  g_settingSwitch = entries;
  g_serversType = serverType;
  controller()->initOtherView();
}
const Page menu("settings", [](Layer*) { openMenu(0x5e, 0); });
const Page fewEntries("settings of a plain channel", [](Layer*) { openMenu(0, 1); });
const Page someEntries("settings with five entries", [](Layer*) { openMenu(0x06, 0); });

const Page sound("sound settings", [](Layer*) {
  g_settingSwitch = 0;
  controller()->gotoSetting();
});
const Page reminders("sound and reminders", [](Layer*) {
  g_settingSwitch = 1;
  controller()->gotoSetting();
});

const Page accounts("account windows", [](Layer*) {
  auto* player = Player::getInstance();
  player->setName("zhaozilong");
  player->setSafeMail("");
  controller()->gotoAccViewById(1);
});
const Page boundMail("bound mail address", [](Layer*) {
  Player::getInstance()->setSafeMail("zhao.zilong@example.com");
  controller()->gotoAccViewById(3);
});

}  // namespace
