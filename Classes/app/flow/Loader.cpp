// The in-game loader: what happens between the arrival of the player's data and the first picture of the game.
#include "app/flow/GameScene.h"
#include "app/flow/StateManager.h"
#include "app/GlobalTime.h"
#include "app/Hosts.h"
#include "app/MusicManager.h"
#include "app/SceneGlobals.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "login/LoginController.h"
#include "message/NoticeLogic.h"

// A step without work only shows its texts, and one without either just lets a frame pass.
struct stateManager::LoaderStep {
  std::vector<const char*> texts;  // for the loading screen, in this order
  void (stateManager::*work)() = nullptr;
};

// One a frame, also those that do nothing.
const stateManager::LoaderStep stateManager::loaderSteps[] = {
    {{"Global Time", "Initialize Data Center"}, &stateManager::loadData},
    {{"Prepare In-Game scene"}, &stateManager::buildScene},
    {{"Houses Config Res", "map Config Res"}},
    {},
    {},
    {{"Load In game texture"}},
    {},
    {{"Init Game Map My self"}, &stateManager::showFirstScreen},
    {{"Create Main Uis"}},
    {{"Init Quest System"}},
    {{}, &stateManager::enterGame},
};

// Runs one step per call. The first call comes from outside and schedules the following ones, one
// a frame; the last step, enterGame(), ends the schedule. With the 11 steps above, the scene is
// built in the second call and the first screen shown in the eighth. Once the index has reached 11
// nothing happens any more, so another run needs loaderStep back at 0.
void stateManager::initializeGame(float) {
  if (loaderStep >= std::size(loaderSteps)) return;
  if (loaderStep == 0) schedule(&stateManager::initializeGame);
  const auto& [texts, work] = loaderSteps[loaderStep++];
  for (const char* text : texts) LoginController::getInstance()->changeLoadingState(text);
  if (work) (this->*work)();
}

// Both login replies must have arrived, as they are read without a check. The data hub is filled
// here because the later steps build their screens from it.
void stateManager::loadData() {
  loadFightAnimiUI();
  GlobalTime::getInstance()->checkTime(g_pUserResponse->servertime());
  // Read with atof, so "5.5" keeps its fraction; without an entry the zone stays as it is.
  if (const std::string hours = hostAddress("SERVER_TIME_ZONE"); !hours.empty())
    GlobalTime::getInstance()->setZone(std::atof(hours.c_str()));
  auto* hub = CCDataCenter::getInstance();
  hub->initializeAllData(*g_pLoadDataResponse);
  hub->initPlayerStates(*g_pUserResponse);
}

void stateManager::buildScene() {
  buildGameScene();
  MusicManager::getInstance()->play(musicCity, 0);
}

// Chooses between story and city. A player whose selectgeneral isn't 1 sees the story from its
// start (-1); one who has that but no nickname joins it at 3; with both he gets the main screen.
void stateManager::showFirstScreen() {
  auto* hub = CCDataCenter::getInstance();
  const auto showNotices = [] { NoticeLogic::getInstance()->setBNoticeInfo(*g_pLoadDataResponse); };
  const PlayerValue& player = g_pLoadDataResponse->playervalue();
  if (player.selectgeneral() != 1 || player.nickname().empty()) {
    constexpr int fromTheBeginning = -1, atTheNaming = 3;
    showNotices();
    hub->initStoryLayer(player.selectgeneral() != 1 ? fromTheBeginning : atTheNaming);
    return;
  }
  hub->initCurrentMainLayer();
  // The bar comes before the notices are handed over, so that it is there when they arrive.
  hub->initNoticeBar();
  showNotices();
  hub->initLoginAwardView();
}

// Stops the loader, lets the login finish, and then tells the Java part who plays on which server.
// The setters come first, so that the details are in place when the last call reports the entry.
void stateManager::enterGame() {
  unschedule(&stateManager::initializeGame);
  LoginController::getInstance()->finishIntialize();

  const Player& player = *Player::getInstance();
  const LoginSeversInfo& server = g_loginSeversInfo;
  tqSetRolerId(std::to_string(player.getIdentity()));
  tqSetRolerName(player.getNickname());
  tqSetServerId(server.id);
  tqSetServerName(server.name);
  tqSetServerUrl(server.ip + ":" + std::to_string(server.port));
  tqSetPayRequestUrl(server.payRequestUrl);
  tqSetPayNofifyUrl(server.payNotifyUrl);
  constexpr int enteredTheGame = 0x1001;
  tqExtraEntry(enteredTheGame, 0, 0);
}
