/*
 * Opens the screens of the settings menu and carries their wishes to the device, the server or
 * other controllers. The screens hang on g_gameMidBg and are held here by weak pointers, so a
 * closed one needs no clearing. Text from the device's input windows comes back through
 * notifications: the one for bug reports is registered once in the constructor, the one for gift
 * codes whenever that dialog is asked for. A gift code travels from the dialog to the device's
 * input, back into the dialog, and goes to the server when the player confirms.
 */
#include "login/GameSettingController.h"

#include "app/flow/StateManager.h"
#include "app/MusicManager.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "guide/NewGuideCtr.h"
#include "login/GetGiftDialog.h"
#include "login/HelpView.h"
#include "login/MusicSettingView.h"
#include "login/OtherView.h"
#include "login/SelectServersCtr.h"
#include "net/Request.h"
#include "protos/ActivityGift.pb.h"

namespace {

constexpr const char* webSiteKey = "WEB_SITE_URL";
constexpr const char* webSite = "https://www.example.com/";
enum { community = 8, forum = 16 };  // the channel's own entries

// What has left the stage lives on until the end of the frame.
bool isOpen(const Node* screen) { return screen && screen->isRunning(); }

}  // namespace

GameSettingController::GameSettingController() { regBugInfoResultNotify(this); }

void GameSettingController::initOtherView() {
  if (isOpen(otherView_)) return;
  auto* view = make<OtherView>(this);
  otherView_ = view;
  // The menu clears the stage for itself, while the sound settings, the help and the gift dialog
  // are laid over what is there.
  g_gameMidBg->removeAllChildren();
  g_gameMidBg->addChild(view);
}

// --- Sound

void GameSettingController::gotoSetting() {
  if (isOpen(musicSettingView_)) return;
  auto* view = make<MusicSettingView>(this);
  musicSettingView_ = view;
  g_gameMidBg->addChild(view);
}

void GameSettingController::setBgMusicSwitch(bool on) {
  musicSwitch.set(on);
  auto* music = MusicManager::getInstance();
  // Off just silences the volume. On restores it first and then starts the city's music.
  music->setBackGroundVolumn(on ? 1 : 0);
  if (on) music->play(musicCity, 0);
}

void GameSettingController::setEffectMusicSwitch(bool on) { effectsSwitch.set(on); }

// --- Logout

void GameSettingController::gotoLogOff() {
  askPlayer("真的要退出当前账号吗？", {Caption::boxOk, {this, &GameSettingController::logOff}}, {Caption::boxClose},
            {.title = "注销提醒", .popsOpen = true});
}

void GameSettingController::logOff() {
  startLogOff(0);
  // Marked before exitGame, so that what runs on the way out can already see that the player
  // himself logged out.
  game_logoff_by_hand = 1;
  stateManager::getInstance()->exitGame();
}

// --- Help, tutorial, links

void GameSettingController::gotoHelp() { g_gameMidBg->addChild(make<HelpView>()); }
void GameSettingController::gotoGuide() { NewGuideCtr::getInstance()->initNewGuideLayer(NewGuideCtr::replay); }
void GameSettingController::gotoPbnotice() { CCDataCenter::getInstance()->initPublicNoticeViewFromSetting(); }
void GameSettingController::gotoFightMsg() { CCDataCenter::getInstance()->goToMessage(); }
void GameSettingController::gotoAccount() { startShowAccount(); }
void GameSettingController::gotoShequ() { tqExtraEntry(community, 0, 0); }
void GameSettingController::gotoLuntan() { tqExtraEntry(forum, 0, 0); }

void GameSettingController::gotoTieBa() {
  const std::string& url = SelectServersCtr::getInstance()->getForumUrl();
  // The address from the server choice is used if it is a web address. Otherwise, as when it is
  // empty, the stored setting decides, and without one the constant above.
  tqJumpUrl(http::isWebUrl(url) ? url : settings::getText(webSiteKey, webSite));
}

// --- Bug report

void GameSettingController::gotoSubmitView() { startShowBug(); }

void GameSettingController::bugInfoNotify(const std::string& text) {
  // Captures nothing, so the answer can be shown whatever screens have closed since.
  PlayerLogic::getInstance()->requesetSubmitBug(text, [](bool isAccepted) {
    CommonTipBox::showCommonTipBox(isAccepted ? "提交成功,感谢您的参与" : "网络不给力,请重试", ButtonKind::green,
                                   Caption::boxClose);
  });
}

// --- Gift code

void GameSettingController::gotoGetGiftView() {
  // Comes before the check, so the registration is renewed even if the dialog is already open.
  regInputNotify(this);
  if (isOpen(getGiftDialog_)) return;
  auto* dialog = make<GetGiftDialog>(this);
  getGiftDialog_ = dialog;
  g_gameMidBg->addChild(dialog);
}

void GameSettingController::inputGiftNumClick(const std::string& code) { startShowInput(0, 0, 0, 0, 1, code); }

void GameSettingController::notifyInputRst(int kind, const std::string& code) {
  // The player may have closed the dialog while the input box was up; the text is then dropped.
  if (kind == 0 && getGiftDialog_) getGiftDialog_->updataInputNameContent(code);
}

void GameSettingController::GetGiftConfirmClick(const std::string& code) {
  ActivityGiftRequest message;
  message.set_activitygiftcode(code);
  request(cmd::giftCode, message, this, &GameSettingController::getGiftResponse);
}

void GameSettingController::getGiftResponse(const ActivityGiftResponse& reply) {
  // The reason counts only for a result code other than 0. If the server gives none, the general
  // words stand in, so the box is never blank.
  const std::string why = reply.errorstr().empty() ? noReasonGiven : reply.errorstr();
  CommonTipBox::showCommonTipBox(reply.operateresultcode() == 0 ? "卡号输入成功，\n请在系统邮件里领取礼包。" : why);
}
