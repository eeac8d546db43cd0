// The player's screens that are still to come. Until then each one ends at once, so that nobody waits for it.
#include "data/CCDataCenter.h"
#include "engine/engine.h"
#include "main/LoginAwardView.h"
#include "main/LvUpView.h"
#include "main/NewGeneralSelect.h"
#include "main/SignBigAwardView.h"
#include "main/SignView.h"
#include "main/StoryLayer.h"
#include "main/TaskRewardLayer.h"
#include "main/UserDetailInfoView.h"
#include "message/NoticeBar.h"
#include "message/PbNoticeView.h"

using namespace engine;

namespace {

// Waits 0.1 seconds instead of ending inside the constructor: by then the creator has had time to
// add the screen and set its Delegate. The screen leaves its parent first, then the follow-up
// runs.
void endAtOnce(Node* screen, const char* name, std::function<void()> then = [] {}) {
  log("not built yet: %s", name);
  screen->scheduleOnce("end", [screen, then] {
    screen->removeFromParent();
    then();
  }, 0.1f);
}

}  // namespace

StoryLayer::StoryLayer(int) {
  // The delegate is checked when the time is up, not now, because it can't be set before the
  // constructor returns.
  endAtOnce(this, "StoryLayer", [this] {
    if (Delegate) Delegate->CloseStoryLayer();
  });
}
void StoryLayer::SwitchToNextStep() {}
void StoryLayer::playCGFinish() {}

NewGeneralSelect::NewGeneralSelect() {
  endAtOnce(this, "NewGeneralSelect", [this] {
    if (Delegate) Delegate->setNickNameLayerDismiss();
    // No name is asked for or sent; the screen acts as if it had been accepted and goes on to the
    // city.
    setNameSuccess();
  });
}
void NewGeneralSelect::showReInputName(bool, int) {}
void NewGeneralSelect::setNameSuccess() {
  auto* hub = CCDataCenter::getInstance();
  // The city comes first, then the notice bar and the login award.
  hub->goToMainLayer();
  hub->initNoticeBar();
  hub->initLoginAwardView();
}

LoginAwardView::LoginAwardView() {
  endAtOnce(this, "LoginAwardView", [this] {
    if (Delegate) Delegate->loginAwardViewDismiss(this);
  });
}

SignView::SignView() {
  endAtOnce(this, "SignView", [this] {
    // One check covers both calls, the request to close and the report that the view is gone.
    if (!Delegate) return;
    Delegate->closeSignView(this);
    Delegate->signViewDismiss(this);
  });
}
void SignView::getSignAwardFinish() {}
void SignView::afterSignFinish() {}

// Has no follow-up: the view goes away and tells nobody.
SignBigAwardView::SignBigAwardView(const SignBigAwardTip&) { endAtOnce(this, "SignBigAwardView"); }

LvUpView::LvUpView(int, const Player&, const Player&) {
  endAtOnce(this, "LvUpView", [this] {
    if (Delegate) Delegate->lvUpViewDismiss();
  });
}

UserDetailInfoView::UserDetailInfoView() { endAtOnce(this, "UserDetailInfoView"); }

TaskRewardLayer::TaskRewardLayer() {
  endAtOnce(this, "TaskRewardLayer", [this] {
    if (Delegate) Delegate->TaskRewardLayerDismiss();
  });
}

// Unlike the screens, the bar isn't removed; it stays and shows nothing.
NoticeBar::NoticeBar() { log("not built yet: NoticeBar"); }

PbNoticeView::PbNoticeView() {
  endAtOnce(this, "PbNoticeView", [this] {
    if (!Delegate) return;
    Delegate->closePbNoticeView();
    Delegate->pbNoticeViewDismiss();
  });
}
