/*
 * Shows the rewards as a list under two tabs and lets the player collect those he has reached.
 * Entering the stage asks the server for his achievements; the reply lands in achieve_, and the
 * list is rebuilt from that and the reward table. getCellCount picks the rewards for the selected
 * tab into shown_, which addCell then reads by index, so the count has to be asked before the
 * cells. Collecting sends the reward's id, notes it in achieve_ and asks the server for the state
 * again.
 */
#include "main/TaskRewardLayer.h"

#include "data/PlayerLogic.h"
#include "data/tables/ReadTaskRewardConfig.h"
#include "main/PopUps.h"
#include "net/Request.h"
#include "shop/ShopLogic.h"
#include "task/DropCtr.h"
#include "ui/TitleBars.h"
#include "ui/ui.h"

namespace {

enum RewardType { forLevel = 1, forCharge, forCities, forLogins };
// Indexed by RewardType, so the entry at 0 is a filler. Two charge rewards are shown at once, one
// of each other type.
constexpr int nextOfType[] = {0, 1, 2, 1, 1};  // how many of each are shown
constexpr int collectedTab = 1;
constexpr Color lemon{255, 250, 4}, brown{69, 35, 1}, green{0, 225, 0}, red{221, 0, 42};

// Returns the label, not the banner; a caller that wants to add more to the banner takes the
// label's parent.
Label* addBanner(Node* row, const char* picture, Vec2 position, const std::string& text, Color color) {
  Sprite* banner = place(row, makePicture(picture), position, {0, 0.5f});
  return place(banner, makeText(text, 16, color), {8, banner->getContentSize().height / 2}, {0, 0.5f});
}

}  // namespace

TaskRewardLayer::TaskRewardLayer() {
  // The table must be there before the list looks up its first reward.
  ReadTaskRewardConfig::getInstance()->createReadTaskRewardConfig();
  place(this, PlayerInfoBar::create(), {2, 670}, {0, 0});
  auto* panel = place(this, MBasicLayer::create(FrameStyle::bronze, 460, 500), {240, 155}, {0.5f, 0});
  auto* ground = place(panel, MBasicLayer::create(FrameStyle::cream, 450, 400), {230, 5}, {0.5f, 0});
  auto* header = place(panel, MBasicLayer::create(FrameStyle::tan, 450, 85), {230, 495}, {0.5f, 1});
  tabs_ = place(header, TabButton::createTab(2, 0, {440, 60}, this), {5, 10}, {0, 0});
  tabs_->reload();

  list_ = place(ground, make<ShopList>(), {10, 5}, 20);
  list_->SetListBoxClip({0, 0}, {440, 390});
  list_->setDelegate(this);
}

void TaskRewardLayer::onEnter() {
  Layer::onEnter();
  requestList();
}

Node* TaskRewardLayer::getTabButtonTitle(int index, TabButton*) {
  return makePicture(index == 0 ? "TaskReward/RW_UI_txt_01a.png" : "TaskReward/RW_UI_txt_02a.png");
}
Node* TaskRewardLayer::getTabButtonHiliTitle(int index, TabButton*) {
  return makePicture(index == 0 ? "TaskReward/RW_UI_txt_01.png" : "TaskReward/RW_UI_txt_02.png");
}
Sprite* TaskRewardLayer::getTabButtonHiliItem(TabButton*) { return makePicture("SH_UI_28.png"); }
Sprite* TaskRewardLayer::getTabButtonNormalItem(TabButton*) { return makePicture("SH_UI_28a.png"); }

// --- The server

void TaskRewardLayer::requestList() { request(cmd::achievements, {}, this, &TaskRewardLayer::selectResponse); }

void TaskRewardLayer::selectResponse(const ActivityResponse& reply) {
  achieve_ = reply.userachieve();
  // Set before the update, since getCellCount leaves shown_ empty until then.
  isDataLoaded_ = true;
  list_->UpdataInf();
  PlayerLogic::getInstance()->refreshNumbers();
}

void TaskRewardLayer::collect(const TaskRewardConfig& reward) {
  ActivityRequest message;
  message.set_acid(reward.getId());
  // The reply handler keeps a reference to the table's entry, not to the row or to shown_. The
  // list may be rebuilt while the request is under way, but the table must keep its entries.
  request(cmd::collectAchievement, message, this, [this, &reward](const ActivityResponse&) { getResponse(reward); });
}

void TaskRewardLayer::getResponse(const TaskRewardConfig& reward) {
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(reward.getAwardList(), true);
  showRewardList(reward.getAwardList(), {.title = "恭喜你成功领取"});

  // Marked as collected here at once, so that the row moves to the other tab without waiting and
  // its button can't be pressed again. The reply to requestList then replaces achieve_ with the
  // server's state.
  achieve_.add_acidlist(reward.getId());
  list_->UpdataInf();
  requestList();
}

// --- What the player has reached

int TaskRewardLayer::progressOf(int type) const {
  // In the order of RewardType, with a filler at 0. Both lists hold types 1 to 4 alone, which
  // keeps the index inside the array; a new type needs an entry here and in nextOfType.
  const int progress[] = {0, achieve_.lv(), achieve_.totalfee(), achieve_.donepackagenum(), achieve_.logindays()};
  return progress[type];
}

bool TaskRewardLayer::isReached(const TaskRewardConfig& reward) const {
  return progressOf(reward.getType()) >= reward.getValue();
}

std::string TaskRewardLayer::progressText(const TaskRewardConfig& reward) const {
  // Capped at the goal: a progress of 12 towards 10 counts as 10.
  const int goal = reward.getValue(), progress = std::min(progressOf(reward.getType()), goal);
  if (reward.getType() == forCities) return isReached(reward) ? "达成" : "未达成";
  // A whole number without the goal, the remainder dropped: 1250 gives "12".
  if (reward.getType() == forCharge) return std::to_string(progress / 100);
  return fraction(progress, goal);
}

bool TaskRewardLayer::isCollected(const TaskRewardConfig& reward) const {
  const auto& ids = achieve_.acidlist();
  return std::find(ids.begin(), ids.end(), reward.getId()) != ids.end();
}

// The next ones of each type, first those that can be collected.
TaskRewardLayer::Rewards TaskRewardLayer::nextRewards() const {
  Rewards rewards;
  auto* table = ReadTaskRewardConfig::getInstance();
  for (int type = forLevel; type <= forLogins; ++type)
    for (int i = 0, left = nextOfType[type]; i < table->getMaxTask() && left > 0; ++i) {
      // With 1 as the second argument the table is read by position, from 0 to getMaxTask() - 1;
      // collectedRewards passes 0 and looks up by id.
      const TaskRewardConfig* reward = table->getReadTaskRewardConfigByIdx(i, 1);
      // Skipped rewards don't use up the quota. If the first two charge rewards are collected, the
      // third and fourth are shown.
      if (reward->getType() != type || isCollected(*reward)) continue;
      rewards.push_back(reward);
      --left;
    }
  // Stable, so both groups keep the order of types and of the table. Level not reached, charge
  // reached, cities reached becomes charge, cities, level.
  std::ranges::stable_partition(rewards, [this](const auto* reward) { return isReached(*reward); });
  return rewards;
}

// Of cities and logins only the highest.
TaskRewardLayer::Rewards TaskRewardLayer::collectedRewards() const {
  Rewards rewards;
  // Indexed by type; the slots for cities and logins are used, and null means none collected yet.
  const TaskRewardConfig* highest[forLogins + 1] = {};
  for (const int id : achieve_.acidlist()) {
    const TaskRewardConfig* reward = ReadTaskRewardConfig::getInstance()->getReadTaskRewardConfigByIdx(id, 0);
    // The server may name an id that the table doesn't have.
    if (!reward) continue;
    const int type = reward->getType();
    if (type == forLevel || type == forCharge) rewards.push_back(reward);
    // Highest means the greatest id, whatever the order of the list: 7, 9, 8 leaves 9. These
    // rewards are added after the loop and so stand behind those for level and charge.
    if ((type == forCities || type == forLogins) && (!highest[type] || highest[type]->getId() < id))
      highest[type] = reward;
  }
  for (const int type : {forCities, forLogins})
    if (highest[type]) rewards.push_back(highest[type]);
  return rewards;
}

// --- The list

int TaskRewardLayer::getCellCount(ShopList*) {
  // Chosen anew whenever the list asks, so a change of tab needs nothing more than UpdataInf.
  if (isDataLoaded_) shown_ = tabs_->getSelecedIdx() == collectedTab ? collectedRewards() : nextRewards();
  return static_cast<int>(shown_.size());
}

void TaskRewardLayer::addCell(int index, Layer* cell, ShopList* list) {
  const TaskRewardConfig& reward = *shown_[index];
  auto* row = place(cell, MBasicLayer::create(FrameStyle::copper, 430, 120), {0, 0}, {0, 0});
  place(row, makeRewardPicture(reward.getAwardList()), {15, 60}, {0, 0.5f});
  addBanner(row, "TaskReward/RW_UI_ban_01.png", {110, 85}, reward.getAwardExplain(), lemon);
  addBanner(row, "TaskReward/RW_UI_ban_02.png", {110, 30}, reward.getAwardCondition(), brown);
  // The label's parent is the banner, to which the progress is added behind the caption.
  Node* progress = addBanner(row, "TaskReward/RW_UI_ban_03.png", {300, 30}, "进度：", brown)->getParent();
  place(progress, makeText(progressText(reward), 16, isReached(reward) ? green : red),
        {53, progress->getContentSize().height / 2}, {0, 0.5f});

  constexpr Vec2 control{362, 85};
  // The same spot holds one of three things: a mark on the collected tab, another mark while the
  // goal isn't reached, or the button to collect. Both marks end the method early, so the button
  // exists for reached, uncollected rewards alone.
  if (tabs_->getSelecedIdx() == collectedTab) return placePicture(row, {"TaskReward/RW_UI_obj_01.png", control});
  if (!isReached(reward)) return placePicture(row, {"TaskReward/RW_UI_obj_02.png", control});
  auto* button = Buttons::create("SH_UI_03.png", "SH_UI_03a.png", {this, [this, &reward] { collect(reward); }});
  addCaption(button, "TaskReward/RW_UI_txt_03.png");
  button->setPosition(control);
  list->addMenuChild(button, index, 1);
}
