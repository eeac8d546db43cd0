/*
 * Shows at most one network dialog on the current scene. Calls from the network only note in
 * wanted what should be seen; update() compares it with shown at each frame and rebuilds the
 * dialog when they differ or the scene has changed. Several calls within one frame thus lead to
 * one dialog. Tip boxes and the offline overlay don't wait for update() but go straight onto the
 * scene.
 */
#include "app/flow/NetworkFacade.h"

#include "app/flow/NetworkDialogs.h"
#include "app/flow/StateManager.h"
#include "app/SceneGlobals.h"
#include "net/NetManager.h"
#include "net/Request.h"
#include "ui/CommonTipBox.h"

namespace {

void backToLogin() { NetManager::getInstance()->NetworkErrorHandle(); }
void restartLogin() {
  NetManager::getInstance()->setRestarted();
  backToLogin();
}
void backWithoutLogin() { NetManager::getInstance()->NetworLoginHandle(); }
void close() { NetworkFacade::getInstance()->ResetNetworkNotice(); }

struct Dialog {
  const char* text;
  float width;
  void (*tapped)();
};

// By code, from the retry dialog on.
constexpr Dialog dialogs[] = {
    {"网络无法链接哦！请再重试一次。", 360, restartLogin},
    {"主公，您的网速不给力哦！请多休息会再试试。", 300, close},
    {"现在的网络不稳定哦！请刷新游戏同步上传。", 360, backToLogin},
    {"网络连接不上哦！请重试一次吧。", 360, backToLogin},
    {"", 0, nullptr},
};
// Outside the table because an error state selects it, not a dialog code.
constexpr Dialog otherLogin{"检测到你的账号已在异地登录！", 360, backWithoutLogin};
constexpr float errorWidth = 300;

}  // namespace

NetworkFacade::NetworkFacade() {
  onEnter();  // it is in no scene, but looks at each frame
  scheduleUpdate();
}

NetworkFacade::~NetworkFacade() { ResetNetworkNotice(); }

// A code above cancel takes a dialog back, but only the one it names: cancel + spinner leaves a
// retry dialog alone. A spinner never replaces another dialog, and while an error is noted all
// codes are ignored.
void NetworkFacade::display(int code) {
  if (wanted.error) return;
  if (code > cancel) {
    if (wanted.code == code - cancel) wanted.code = none;
  } else if (code != spinner || wanted.code == none) {
    wanted.code = code;
  }
}

// A login elsewhere outranks the other errors and stays until the reset; any other error gives way
// to the next. Setting the code to none drops a spinner that was still wanted.
void NetworkFacade::ShowError(int state, const std::string& text) {
  if (wanted.error == loggedInElsewhere) return;
  wanted = {none, state};
  description = text.empty() ? dialogs[0].text : text;
}

void NetworkFacade::showTip(const std::string& text) {
  Layer* scene = stateManager::getInstance()->getCurrentScene();
  if (!scene) return;
  auto* box =
      CommonTipBox::createCommonTipBox("", text.empty() ? noReasonGiven : text, ButtonKind::red, Caption::networkOk);
  scene->addChild(box, networkDialogZ - 1);
}

void NetworkFacade::ShowOffline(bool offline) {
  // Nothing to do when the overlay already matches. If there is no scene, the pointer stays null
  // and the next call with true tries again.
  if (offline == (offlineOverlay != nullptr)) return;
  if (offlineOverlay) offlineOverlay->removeFromParent();
  offlineOverlay = nullptr;
  Layer* scene = stateManager::getInstance()->getCurrentScene();
  if (!offline || !scene) return;
  offlineOverlay = make<Layer>();
  scene->addChild(offlineOverlay, networkDialogZ);
}

void NetworkFacade::ResetNetworkNotice() {
  // Both are cleared, so the next update() finds them equal and builds nothing.
  wanted = shown = {};
  if (dialog) dialog->removeFromParent();
  dialog = nullptr;
  ShowOffline(false);
}

// Without a scene the wish is kept until there is one. At the login screens an error turns into
// the retry dialog, whose button starts the login anew.
void NetworkFacade::update(float) {
  const auto* manager = stateManager::getInstance();
  Layer* scene = manager->getCurrentScene();
  if (!scene) return;
  // An error at the login screens leaves nothing but to begin again.
  if (wanted.error && manager->getCurrentState() == atLogin) wanted = {retry, 0};
  const bool isThere = !dialog || dialog->getParent() == scene;  // it may have gone with another scene
  if (wanted == shown && isThere) return;
  shown = wanted;
  if (dialog) dialog->removeFromParent();
  dialog = build(shown);
  if (dialog) scene->addChild(dialog, networkDialogZ);
}

Layer* NetworkFacade::build(const Notice& notice) const {
  if (notice == Notice{}) return nullptr;
  if (notice.code == spinner) return make<LoadingClass>();
  const bool isText = notice.code == error || (notice.error && notice.error != loggedInElsewhere);
  if (isText) return make<NetworkNoticeBase>(description, errorWidth, backToLogin);
  // A code below retry wraps round to a huge index and fails the range check like one past the
  // end. With an error noted the index isn't used.
  const size_t index = notice.code - retry;
  if (!notice.error && index >= std::size(dialogs)) return nullptr;
  const Dialog& kind = notice.error ? otherLogin : dialogs[index];
  // For an entry with an empty text the dialog has no button, so its null tapped is never called.
  return make<NetworkNoticeBase>(kind.text, kind.width, kind.tapped);
}
