/*
 * Starts, pauses and ends the program, and links the network core to the screens. The constructor
 * opens the view, fits the design area to the surface, starts the network and then asks for the
 * login scene; the destructor releases the game before it deletes the network manager and the
 * lasting singletons. In between, the network core reports through one static delegate, which
 * passes each event on to the facade, the login or the state manager.
 */
#include "app/flow/GameApp.h"

#include "app/flow/NetworkFacade.h"
#include "app/flow/StateManager.h"
#include "app/SceneGlobals.h"
#include "app/Session.h"
#include "login/LoginController.h"
#include "net/NetManager.h"
#include "net/Request.h"

namespace {

// What the network core wants of the program.
class NetworkEvents : public NetManagerDelegate {
  void display(int dialog) override { NetworkFacade::getInstance()->display(dialog); }
  void ShowError(int state, const std::string& text) override { NetworkFacade::getInstance()->ShowError(state, text); }
  void ResetNetworkNotice() override { NetworkFacade::getInstance()->ResetNetworkNotice(); }
  void showTip(const std::string& text) override { NetworkFacade::getInstance()->showTip(text); }
  void tbTimeOutAutoLogin() override { LoginController::getInstance()->tbTimeOutAutoLogin(); }
  void sessionGoesOn() override { askForNumbers(); }
  void exitGame(bool loginAgain) override {
    auto* manager = stateManager::getInstance();
    loginAgain ? manager->exitGameAutoLogin() : manager->exitGame();
  }
} networkEvents;

}  // namespace

GameApp::GameApp(Size surface) {
  Director::get().openView(surface);
  Director::get().setFrameInterval(1.0 / 60);
  files::addSearchPath(files::writablePath() + "Resources/");
  fitScreen(surface);
  havePlayMusicInAnim = false;  // the process may have seen an earlier start
  // Set before the start, so that the first events already have a receiver.
  NetManager::getInstance()->setDelegate(&networkEvents);
  NetManager::getInstance()->start();
  stateManager::getInstance()->switchToNextScene(atLogin);
}

GameApp::~GameApp() {
  stateManager::getInstance()->releaseGame();
  NetManager::deleteInstance();
  deleteLastingSingletons();
  // releaseGameScene() leaves these two set after a logout, so the end of the program has to clear
  // them.
  g_gameLayer = nullptr;
  g_gameScene = nullptr;
  settings::sync();
}

void GameApp::enterBackground() {
  Director::get().pause();
  audio::pauseMusic();
  settings::sync();  // from now on the device may kill the program
}

void GameApp::enterForeground() {
  Director::get().resume();
  audio::resumeMusic();
}

bool screenShot(const std::string& file, int x, int y, int width, int height) {
  const Size window = Director::get().winSize();
  // One direction: where it begins and how much there is, inside the window.
  const auto fit = [](int& begin, int& length, float all) {
    // In a window 720 wide, begin 100 with length 0 becomes 0 and 720, and so does begin -5 with
    // length 900.
    const int most = static_cast<int>(all);
    begin = std::clamp(begin, 0, most);
    if (length <= 0) begin = 0;
    if (length <= 0 || length > most) length = most;
  };
  fit(x, width, window.width);
  fit(y, height, window.height);
  // The running scene is drawn once more into a texture of the wanted size, and the origin chooses
  // which part of it lands there.
  auto* picture = make<RenderTexture>(width, height);
  picture->setOrigin({static_cast<float>(x), static_cast<float>(y)});
  picture->begin();
  picture->visit(Director::get().runningScene());
  picture->end();
  return picture->saveJpeg(file);
}
