/*
 * Builds the pieces of a task that several views share, and looks up the box with its rewards. The
 * makers return nodes that the caller still has to place; only addTaskHeading puts its labels on a
 * panel itself. Texts are fitted to the room given: names and goals by fitWidth, descriptions by
 * new line breaks at a smaller scale. The reward row may be null, so callers must allow for that.
 */
#include "guide/TaskGuideParts.h"

#include "data/tables/ReadShopConfig.h"
#include "guide/TaskGuideLogic.h"
#include "shop/ShopLogic.h"
#include "ui/CCLabelSTF.h"
#include "ui/CommonPtLayer.h"
#include "ui/CommonSprite.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"
#include "ui/RewardTile.h"

static const BoxConfig* boxOf(const Task& task) {
  ReadShopConfig::getInstance()->createShopConfig();
  const int64_t id = task.completeddrop_id();
  // Cut down to 32 bits, an id of 4294967297 would become 1 and name another box.
  return std::in_range<int>(id) ? ReadShopConfig::getInstance()->getBoxItemConfigById(id) : nullptr;
}

Node* makeTaskPanel(int width, int height, float alpha) {
  return CommonPtLayer::create(width, height, "taskGuide/RWN_ui_obj_01.png", alpha);
}

std::string taskTypeName(const Task& task) {
  return task.tasktype() == mainTask ? "（主线）" : task.tasktype() == branchTask ? "（支线）" : "（史诗）";
}

void addTaskHeading(Node* panel, const Task& task) {
  constexpr float margin = 12, y = 34;
  const bool isAccepted = task.status() == taskAccepted || task.status() == taskDone;
  const Label* type = place(panel, makeText(taskTypeName(task), 18, yellow, taskFont), {margin, y}, {0, 0.5f});
  const float x = margin + type->getContentSize().width;
  Label* name = makeText(task.taskname() + (isAccepted ? "【进行中】" : "【可接】"), 18, white, taskFont);
  // With a type 72 wide, x is 84, and on a panel of 298 the name gets 298 - 12 - 84 = 202.
  fitWidth(place(panel, name, {x, y}, {0, 0.5f}), panel->getContentSize().width - margin - x);
}

Node* makeTaskDescription(const std::string& text, Size room) {
  auto* label = CCLabelSTF::labelWithString(text, {room.width, 6}, {0, 0}, taskFont, 16);
  // A long one is set smaller and in longer lines.
  for (float scale = 0.9f; scale > 0.45f && label->getContentSize().height * label->getScale() > room.height;
       scale -= 0.1f) {
    // At 0.5, the last step, a room of 260 gets lines of 520, which scale back to 260; a text that
    // is still too high stays so.
    label->InitLabel(text, {room.width / scale, 6}, {0, 0}, taskFont, 16);
    label->setScale(scale);
  }
  return label;
}

Node* makeTaskGoal(const Task& task, float width) {
  Label* goal = makeText("任务目标：" + task.tasktarget(), 16, yellow, taskFont);
  fitWidth(goal, width);
  return goal;
}

Node* createTaskRewardRow(const Task& task) {
  constexpr int most = 2;
  constexpr float step = 100;
  const BoxConfig* box = boxOf(task);
  if (!box) return nullptr;

  const std::string rewards = box->getBoxAwardList().empty() ? "50-0-0" : box->getBoxAwardList();
  auto* row = make<Node>();
  for (int i = 0; i < most; ++i) {
    GIFTS_ITEM_INFO item;
    if (!ShopLogic::genGiftsItemInfo(rewards, i, &item)) continue;
    // Counted before the tile is added: 40, then 140, with no gap for an entry that was skipped.
    Sprite* tile = place(row, makeRewardTile(item), {40 + step * row->getChildrenCount(), 20}, {0.5f, 0});
    tile->setScale(0.7f);
    const Size size = tile->getContentSize();
    place(tile, CommonSprite::genShopNumbSprite(item.count), {size.width, size.height})->setScale(1.2f);
    // In the tile's own units: 120 shrinks to 84 with it, within the step of 100.
    fitWidth(place(tile, makeText(item.name, 24, {255, 250, 255}), {40, -2}, {0.5f, 1}), 120);
  }
  return row;
}

void boxDetailClick(const Task& task) {
  const BoxConfig* box = boxOf(task);
  if (box && !box->getBoxDesc().empty()) CommonTipBox::showCommonTipBox(box->getBoxDesc());
}
