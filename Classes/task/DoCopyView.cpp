/*
 * Draws the walk through a copy and keeps the enemy on screen matched to the player's step. The
 * constructor builds the scene and ends with updataTaskInfo(), which can be called again after
 * each change. It reads the step from TaskLogic, passes it to the progress and entry displays, and
 * lets setNPCBody() exchange the enemy. hasBegun and shownStep carry over from one call to the
 * next; the buttons only report to the delegate.
 */
#include "task/DoCopyView.h"

#include "app/Split.h"
#include "fight/FightLayer.h"
#include "main/PopUps.h"
#include "ui/ui.h"

namespace {

constexpr Vec2 placeSpot{240, 323}, enemySpot{240, 345};
constexpr float farAway = 500;
constexpr const char* anyPlace = "NPB_Nui_bei_b01.png";
constexpr const char* anyEnemy = "h1003.png";

}  // namespace

DoCopyView::DoCopyView(bool canSweep)
    : WalkScreen({.back = 555, .progress = 245, .costs = 185, .buttons = 120}, canSweep) {
  addPlace();
  entriesLeft = placeInMiddle(place(this, makePicture("task/NPB_Nui_ban06.png"), {12, 240}, {0, 0}),
                              makeText("剩余:0次", 14, yellow));
  place(this, makePalingButton("task/SH_UI_obj_01.png", {this, &DoCopyView::showReward}), {388, 338}, {0, 0});
  resetButton = place(this, Buttons::create(ButtonKind::blue, Caption::reset, {this, &DoCopyView::resetCopy}),
                      {360, 230}, {0, 0});
  resetButton->setVisible(false);
  const CopyConfig* copy = TaskLogic::getInstance()->getCurCopyCfg();
  copy ? showCase(copy->getName(), copy->getSubTl(), copy->getAddExp(), 0) : showCase();
  // Comes last, because it uses entriesLeft and resetButton.
  updataTaskInfo();
}

void DoCopyView::addPlace() {
  const CopyConfig* copy = TaskLogic::getInstance()->getCurCopyCfg();
  Sprite* picture = place(ground, makePicture("task/" + (copy ? copy->getBgImg() : anyPlace)), placeSpot, {0.5f, 0});
  // The lower strip hangs below the picture and the upper one stands on it: a picture 200 high
  // puts the upper one at 523.
  const float top = placeSpot.y + picture->getContentSize().height;
  place(this, makePicture("SH_UI_aban_05.png"), placeSpot, {0.5f, 1});
  place(this, makePicture("SH_UI_aban_05.png"), {placeSpot.x, top}, {0.5f, 0});
}

void DoCopyView::showEntriesLeft(int used) {
  const CopyConfig* copy = TaskLogic::getInstance()->getCurCopyCfg();
  // Never below zero: a limit of 5 with 7 used shows 0.
  entriesLeft->setString("剩余:" + std::to_string(copy ? std::max(0, copy->getLimtTimes() - used) : 0) + "次");
}

void DoCopyView::updataTaskInfo() {
  auto step = TaskLogic::getInstance()->getCurStep();
  if (!step) return;
  if (!step->isOver() || step->counterstatus == MISSION_ITEM::running) hasBegun = true;
  // A run that ended at step 5 before this view saw one begin is shown as step 0: first enemy, no
  // reset button. Once hasBegun is set it stays set, so the end of this run does show.
  if (!hasBegun) step->step = 0;
  showEntriesLeft(step->amount);
  showProgress(step);
  resetButton->setVisible(step->step > 0);
  setNPCBody(*step);
}

// --- The enemies

void DoCopyView::setNPCBody(const MISSION_ITEM& step) {
  const CopyConfig* copy = TaskLogic::getInstance()->getCurCopyCfg();
  // shownStep starts at -1, so step 0 counts as a change and brings the first enemy. Repeated
  // calls at the same step leave him alone.
  if (!copy || std::exchange(shownStep, step.step) == step.step) return;
  if (npcBody) {
    // npcBody lets go of him first, since he removes himself when his actions are done.
    defeat(std::exchange(npcBody, nullptr));
    if (step.isOver()) return;  // he was the last
  }
  const std::vector<std::string> enemies = split(copy->getNpcBodyImg(), '|');
  // Of three listed enemies, step 2 takes the last; step 3 falls back on anyEnemy.
  const bool isListed = step.step >= 0 && step.step < static_cast<int>(enemies.size());
  npcBody =
      CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(isListed ? enemies[step.step] : anyEnemy, "generals");
  if (!place(ground, npcBody, enemySpot + Vec2{farAway, 0}, {0.5f, 0})) return;
  // The one before needs 1.22 seconds to fall, so he is gone when this one sets out at 1.5.
  npcBody->run(act::sequence(act::delay(1.5f), act::moveTo(0.5f, enemySpot)));
}

// He is struck, shakes and fades.
void DoCopyView::defeat(Sprite* enemy) {
  constexpr float begin = 0.5f;
  // He may still be walking in, and that movement would mix with the shaking.
  enemy->stopAllActions();
  enemy->run(act::sequence(act::delay(begin), act::moveBy(0.05f, {-5, 1}), act::moveBy(0.05f, {9, 1}),
                           act::moveBy(0.06f, {-12, 0}), act::moveBy(0.08f, {14, 0}), act::moveBy(0.08f, {-14, 0}),
                           act::fadeOut(0.4f), act::removeSelf()));
  // It hangs on the view and not on the enemy, so it doesn't fade or go with him.
  auto* blow = place(this, make<FightTimeline>(), {240, 500});
  FightLayer::AddBeQiangXiFrameByLayer(*blow, begin, {0, 0});
  blow->start();
  blow->run(act::sequence(act::delay(3), act::removeSelf()));
}

// --- The buttons

void DoCopyView::goAhead() {
  if (Delegate) Delegate->doCopyStart();
}

void DoCopyView::goSd() {
  if (Delegate) Delegate->doCopySdStart();
}

void DoCopyView::goBack() {
  if (Delegate) Delegate->gotoBackFromCopyWalk();
}

void DoCopyView::resetCopy() {
  if (Delegate) Delegate->doResetCopyStep();
}

void DoCopyView::showReward() {
  const CopyConfig* copy = TaskLogic::getInstance()->getCurCopyCfg();
  if (Delegate) Delegate->showCopyReward(copy ? copy->getDrInfo() : "");
}
