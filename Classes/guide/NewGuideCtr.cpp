/*
 * Connects the two screens with the player's data and the server. The tutorial asks for each step
 * through newGuideStepRequest() and gets the one to show back through newGuideStepResult(). The
 * notice is chosen by level, and its row id stays in noticeId after it closes, because the way to
 * the feature is looked up by it.
 */
#include "guide/NewGuideCtr.h"

#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "guide/NewGuideLayer.h"
#include "guide/NewGuideOpenFunLayer.h"
#include "guide/ReadNewGuideConfig.h"
#include "net/Request.h"
#include "protos/User.pb.h"
#include "task/CopyListView.h"
#include "ui/Layout.h"

namespace {

constexpr int zOrder = 500;
constexpr int lastResumedStep = 9;

// Where the notices lead, by their rows.
constexpr int firstCopyNotice = 6, warSoulsNotice = 17;
// The ranges don't overlap, so a row opens one feature at most; a row beyond them, such as 18,
// opens none.
constexpr struct {
  int firstId, lastId;
  void (CCDataCenter::*open)();
} features[] = {{1, 1, &CCDataCenter::goToPattern},
                {2, 2, &CCDataCenter::goToWar},
                {3, 3, &CCDataCenter::goToRank},
                {4, 4, &CCDataCenter::goToWuji},
                {5, 5, &CCDataCenter::goToUnions},
                {firstCopyNotice, warSoulsNotice - 1, &CCDataCenter::goToCopy},
                {warSoulsNotice, warSoulsNotice, &CCDataCenter::goToAppend}};

}  // namespace

// ---- The tutorial

bool NewGuideCtr::isTutorialDue() {
  // Steps 1 to 9 are resumed; 0, or 10 and more, are not.
  const int step = Player::getInstance()->getMyQuestId();
  return step >= 1 && step <= lastResumedStep;
}

void NewGuideCtr::initNewGuideLayer(Mode mode) {
  // A tutorial that is already open goes on undisturbed, even if the other mode is asked for.
  if (tutorial || !g_gameLayer) return;
  tutorial = place(g_gameLayer, make<NewGuideLayer>(this, mode == replay), {0, 0}, zOrder);
  tutorial->beginStep(mode == replay ? 1 : Player::getInstance()->getMyQuestId());
  selectBottomButton(-1);
}

NewGuideLayer* NewGuideCtr::getNewGuideLayer() const { return tutorial; }

// The server's step holds. Without its word the lesson comes all the same, and the stored step stays.
void NewGuideCtr::newGuideStepRequest(int step) {
  // Remembers the layer that asks, as it may be gone when the reply comes. After an ending the
  // tutorial has been closed already, so the ending is stored but not shown.
  const auto show = [asker = tutorial](int shown) {
    if (asker) asker->newGuideStepResult(shown);
  };
  UserRequest message;
  message.set_newplayerstep(step);
  request(
      cmd::tutorialStep, message, this,
      [show, step](const UserResponse& reply) {
        PlayerLogic::getInstance()->modifyPlayerInfo(reply);
        // If 5 was sent and the reply says 7, then 7 is stored and shown; if the reply carries no
        // step, 5 is.
        const int stored = reply.playervalue().has_newplayerstep() ? reply.playervalue().newplayerstep() : step;
        Player::getInstance()->setMyQuestId(stored);
        show(stored);
      },
      onFailure([show, step] { show(step); }), noTip);
}

void NewGuideCtr::closeNewGuideLayer() { tutorial.close(); }

// ---- The notice

void NewGuideCtr::initNewGuideOpenFunLayer() {
  const auto* row = ReadNewGuideConfig::getInstance()->getNewGuideTipConfigByLevel(Player::getInstance()->getLevel());
  if (!row || !g_gameLayer) return;
  noticeId = row->getGuideTipId();
  // At most one notice is open: a new one replaces the old. A level without a row leaves an open
  // notice alone.
  notice.close();
  notice = place(g_gameLayer, make<NewGuideOpenFunLayer>(this, row->getGuideTipNotifText()), {0, 0}, zOrder);
  if (noticeId == warSoulsNotice) notice->ForHunjiang();
  selectBottomButton(-1);
}

void NewGuideCtr::newGuideseeOpenFun() {
  closeNewGuideOpenFunLayer();
  // Has to come before the loop opens the copies: row 9 first sets where the list begins, then
  // goes to it.
  if (noticeId >= firstCopyNotice && noticeId < warSoulsNotice) CopyListView::beginAtNewCopy();
  for (const auto& [firstId, lastId, open] : features)
    if (noticeId >= firstId && noticeId <= lastId) (CCDataCenter::getInstance()->*open)();
}

void NewGuideCtr::closeNewGuideOpenFunLayer() { notice.close(); }
