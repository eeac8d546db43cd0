/*
 * Announces a task on a scroll that unrolls over a backdrop. The base class lays out the scroll,
 * with picture, title and ribbon; the two pop-ups add their texts and buttons and start the
 * unrolling, during which the scroll with everything on it stays hidden. Taps go to a weakly held
 * delegate, and the pop-up never closes itself. The one for an open task can live on after it is
 * accepted: the controller calls taskPushUpdateNextBtn, and further taps walk through the dialogue
 * until the delegate hears that it is over.
 */
#include "guide/TaskGuidePushViews.h"

#include "guide/TaskGuideParts.h"
#include "ui/AnimationLayer.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

namespace {

constexpr float frameSeconds = 0.1f;
constexpr float unrollSeconds = 3 * frameSeconds;  // its last frame is the scroll itself
constexpr Vec2 scrollPosition{240, 444};
constexpr float middleX = 237;  // of the scroll
constexpr Vec2 textCorner{145, 146};

// Plays pictures once, after a delay.
void createTaskGuideAnimation(Node* popUp, float delay, std::vector<std::string> pictures, Vec2 position,
                              Vec2 anchor = {0.5f, 0.5f}, int z = 0) {
  // Captures by value, since it may run after this function has returned.
  const auto play = [=] {
    place(popUp, AnimationLayer::create(pictures, frameSeconds, position, anchor), {0, 0}, z)->setIsCircle(false);
  };
  popUp->run(act::sequence(act::delay(delay), act::call(play)));
}

}  // namespace

TaskGuidePushView::TaskGuidePushView(const Task& task, const char* ribbonWords, float pictureY) : task_(task) {
  addBackdrop(this, 128);
  pushBg_ = place(this, makePicture("taskGuide/RWN_bg_03d.png"), scrollPosition, 1);
  panel_ = place(pushBg_, makeTaskPanel(386, 172, 0.6f), {44, 120}, {0, 0});
  if (Sprite* picture = place(panel_, NetSprite::create(task.taskimg()), {42, pictureY})) picture->setScale(0.8f);

  const std::string title = "任务：" + (task.taskname().empty() ? "" : task.taskname() + taskTypeName(task));
  fitWidth(place(pushBg_, makeText(title, 20, {51, 0, 0}), {middleX, 335}, {0.5f, 0}), 386);
  Sprite* ribbon = place(pushBg_, makePicture("taskGuide/RWN_bg_04.png"), {middleX, 362}, {0.5f, 0});
  place(ribbon, makePicture(ribbonWords), {208, 20}, {0.5f, 0});
}

Node* TaskGuidePushView::addButton(Node* button, float x, float anchorX) {
  return place(pushBg_, button, {x, 44}, {anchorX, 0});
}

void TaskGuidePushView::unroll(float delay) {
  createTaskGuideAnimation(
      this, delay,
      {"taskGuide/RWN_bg_03a.png", "taskGuide/RWN_bg_03b.png", "taskGuide/RWN_bg_03c.png", "taskGuide/RWN_bg_03d.png"},
      scrollPosition);
  // The fourth picture is the scroll's own and lasts from 0.3 to 0.4 s, so the real one replaces
  // it at 0.3 s without a gap.
  pushBg_->setVisible(false);
  pushBg_->run(act::sequence(act::delay(delay + unrollSeconds), act::show()));
}

// ---- A task is open

TaskGuideActivePushView::TaskGuideActivePushView(Weak<ProtocalTaskGuideActivePushView> delegate, const Task& task)
    : TaskGuidePushView(task, "taskGuide/ribbon_open.png", 131), delegate_(std::move(delegate)) {
  // A node of their own, so that the dialogue can clear the texts and leave the picture.
  texts_ = place(panel_, make<Node>(), {0, 0});
  place(texts_, makeTaskDescription(task.taskdesc(), {210, 86}), textCorner, {0, 1});
  place(texts_, makeTaskGoal(task, 230), {textCorner.x, 36}, {0, 0});

  auto* accept =
      Buttons::create(ButtonKind::red, Caption::pushAccept, {this, &TaskGuideActivePushView::taskPushAcceptClick});
  // A task with a dialogue gets just the one button, which the next button can replace in the same
  // place.
  if (task.dialogues().empty()) {
    addButton(
        Buttons::create(ButtonKind::amber, Caption::taskDetails, {this, &TaskGuideActivePushView::taskPushDetailClick}),
        40, 0);
    acceptButton_ = addButton(accept, 434, 1);
  } else {
    acceptButton_ = addButton(accept, middleX, 0.5f);
  }
  unroll(0);
}

void TaskGuideActivePushView::taskPushAcceptClick() {
  if (delegate_) delegate_->taskPushAcceptClick(task_);
}

void TaskGuideActivePushView::taskPushDetailClick() {
  if (delegate_) delegate_->taskPushDetailClick(task_);
}

void TaskGuideActivePushView::taskPushUpdateNextBtn() {
  // Once the dialogue runs, the accept button is already gone and must not be removed again.
  if (dialogStep_ > 0) return;
  acceptButton_->removeFromParent();
  addButton(Buttons::create(ButtonKind::red, Caption::nextLine, {this, &TaskGuideActivePushView::taskPushNextClick}),
            middleX, 0.5f);
  taskPushNextClick();
}

void TaskGuideActivePushView::taskPushNextClick() {
  // With three lines, accepting shows the first, two taps the others, and the next tap finds
  // dialogStep_ at 3 and ends it.
  if (dialogStep_ < task_.dialogues_size()) {
    texts_->removeAllChildren();
    place(texts_, makeTaskDescription(task_.dialogues(dialogStep_++), {230, 134}), textCorner, {0, 1});
  } else if (delegate_) {
    // Leads to the closing of this pop-up, so nothing may follow here.
    delegate_->taskPushDialogueOver(task_);
  }
}

// ---- A task is done

TaskGuideFinishPushView::TaskGuideFinishPushView(Weak<ProtocalTaskGuideFinishPushView> delegate, const Task& task)
    : TaskGuidePushView(task, "taskGuide/ribbon_done.png", 101), delegate_(std::move(delegate)) {
  place(panel_, makeText("任务奖励", 16, yellow, taskFont), {217, 138}, {0.5f, 0});
  place(panel_, createTaskRewardRow(task), {176, 30});
  addButton(Buttons::create(ButtonKind::red, Caption::taskDone, {this, &TaskGuideFinishPushView::taskPushFinishClick}),
            middleX, 0.5f);

  // The scroll flies in, unrolls, and fireworks go up.
  const auto flight = AnimationLayer::numbered("taskGuide/RWN_ui_zani_a%02d.png", 1, 14);
  // Fourteen pictures take 1.4 s; the scroll then stands at 1.7 s, when the fireworks begin.
  const float landed = flight.size() * frameSeconds;
  createTaskGuideAnimation(this, 0, flight, {240, 544});
  unroll(landed);
  createTaskGuideAnimation(this, landed + unrollSeconds,
                           AnimationLayer::numbered("taskGuide/RWN_ui_zani_b%02d.png", 1, 11), {240, 573}, {0.5f, 0},
                           2);
}

void TaskGuideFinishPushView::taskPushFinishClick() {
  if (delegate_) delegate_->taskPushFinishClick(task_);
}
