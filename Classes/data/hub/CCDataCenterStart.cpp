// What a player sees first: the opening story and his name, or the notices and the daily award over the main city.
#include <cstdlib>

#include "app/MusicManager.h"
#include "bridge/JavaBridge.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "fight/FightLayer.h"
#include "fight/FightLogic.h"
#include "guide/NewGuideCtr.h"
#include "main/LoginAwardView.h"
#include "main/NewGeneralSelect.h"
#include "main/StoryLayer.h"
#include "message/NoticeBar.h"
#include "message/NoticeLogic.h"
#include "message/PbNoticeView.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"
#include "ui/UnaskedPopUp.h"

// ---- The opening story

void CCDataCenter::initStoryLayer(int step) {
  removeCurrentScreen();
  auto* story = make<StoryLayer>(step);
  story->setDelegate(this);
  // This pointer tells the other methods that a story is on. Videos, fights and the choice of a
  // general move the story on through it, until CloseStoryLayer clears it.
  Story = place(g_gameMidBg, story, {0, 0});
  hideBottomBar(story);
}

void CCDataCenter::playStoryCg(const std::string& video) {
  if (!Story) return;
  // The delegate is set before the video starts, so that its end is reported to playVideoOver.
  playVideoManager::getInstance()->setDelegate(this);
  playVideoManager::getInstance()->playVideo(video);
}

void CCDataCenter::playVideoOver() {
  // The story may have closed while the video played, hence the second test.
  if (Story) Story->playCGFinish();
}

void CCDataCenter::createStoryFightLayer() {
  // The fight's data are set up before the layer is made. They are set up again even when a layer
  // exists, but no second layer is added.
  FightLogic::getInstance()->InitStoryFightData();
  if (StoryFight) return;
  // An odd random number picks the first track, an even one the second.
  MusicManager::getInstance()->play(std::rand() % 2 ? musicFight1 : musicFight2, 0);
  auto* fight = make<FightLayer>();
  fight->setDelegate(this);
  StoryFight = place(g_gameMidBg, fight, {0, 0});
}

void CCDataCenter::fightLayerDismiss(Object*) {
  // Taking the pointer and clearing it in one step means that a repeated dismissal does nothing.
  // Otherwise the story could skip a step.
  if (!std::exchange(StoryFight, nullptr)) return;
  if (Story && Story->isRunning()) Story->SwitchToNextStep();  // not at a logout
}

void CCDataCenter::CloseStoryLayer() {
  // The pointer is cleared first, so that late replies and the end of a video find no story to
  // move on.
  Story = nullptr;
  initSetNickNameLayer();
}

// ---- First general and name

void CCDataCenter::initSetNickNameLayer() {
  // A second call while the choice is open would remove the current screen and build another view.
  if (GeneralSelectView) return;
  removeCurrentScreen();
  auto* choice = make<NewGeneralSelect>();
  choice->setDelegate(this);
  GeneralSelectView = place(g_gameMidBg, choice, {0, 0});
  hideBottomBar(choice);
}

// After this setNickNameResponse still books an accepted name but leaves the view alone.
void CCDataCenter::setNickNameLayerDismiss() { GeneralSelectView = nullptr; }

// ---- The notice bar

void CCDataCenter::initNoticeBar() {
  // One bar is kept until noticeBarDismiss clears the pointer. NoticeLogic gets it as its
  // delegate, so the bar has to be made before that call.
  if (g_noticeBar) return;
  g_noticeBar = make<NoticeBar>();
  g_noticeBar->setDelegate(this);
  NoticeLogic::getInstance()->setDelegate(g_noticeBar);
  place(g_gameLayer, g_noticeBar, {0, VarnelScreenHeight + 1.f}, {0, 1}, -99, 102);
}

void CCDataCenter::noticeBarDismiss(Object*) { g_noticeBar = nullptr; }

// ---- The daily login award

void CCDataCenter::initLoginAwardView() {
  // While the tutorial is due the award is only put off. The flag remembers this for
  // initLoginAwardViewIfBlockByQuest.
  IsBlockLoginAward = NewGuideCtr::isTutorialDue();
  if (!IsBlockLoginAward) initLoginAwardViewEx();
}

void CCDataCenter::initLoginAwardViewIfBlockByQuest() {
  // The flag is cleared as it is read, so a postponed award is shown once, and nothing happens
  // when none was postponed.
  if (std::exchange(IsBlockLoginAward, false)) initLoginAwardViewEx();
}

void CCDataCenter::initLoginAwardViewEx() {
  // Whoever has had today's award goes straight on to the notices. The others get there from
  // gotoGetLoginAward.
  if (Player::getInstance()->getDoLoginAward()) return initPublicNoticeViewIfEmptySkip();
  auto* award = make<LoginAwardView>();
  award->setDelegate(this);
  LoginAward = place(g_gameLayer, award, {0, 0}, 30001);
  hideBottomBar(award);
  holdPopUps(award);
}

void CCDataCenter::gotoGetLoginAward(Object*) {
  requesetLoginAward();
  // The request goes out first, then the award view is removed if it is still there, and the
  // notices follow without waiting for the reply.
  if (LoginAward) LoginAward->removeFromParent();
  initPublicNoticeViewIfEmptySkip();
}

void CCDataCenter::loginAwardViewDismiss(Object*) {
  LoginAward = nullptr;
  if (g_noticeBar) g_noticeBar->setVisible(true);
}

// ---- The notice board

void CCDataCenter::initPublicNoticeView() {
  // This is the way for a player who asks for the board, so an empty one is answered with a tip.
  // The method below stays silent, since it also runs unasked after the award.
  if (NoticeLogic::getInstance()->getBNoticeCount() == 0)
    CommonTipBox::showCommonTipBox("no message!");
  else
    initPublicNoticeViewIfEmptySkip();
}

void CCDataCenter::initPublicNoticeViewIfEmptySkip() {
  // A board that is already open is kept; a second one would overwrite the pointer to it.
  if (NoticeLogic::getInstance()->getBNoticeCount() == 0 || PublicNoticeView) return;
  auto* board = make<PbNoticeView>();
  board->setDelegate(this);
  PublicNoticeView = place(g_gameMidBg, board, {0, 0});
  hideBottomBar(board);
}

void CCDataCenter::gotoLookFromPbNotice(int feature) { gotoById(feature); }

// Without this the test for an open board would block later ones.
void CCDataCenter::pbNoticeViewDismiss() { PublicNoticeView = nullptr; }
