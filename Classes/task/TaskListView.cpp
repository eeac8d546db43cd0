/*
 * Builds the column of a city's cases and passes a press on a case's button to the delegate. The
 * constructor reads the current city from TaskLogic and makes one cell for each case, so the city
 * has to be chosen before the view is made. Nothing here rebuilds a cell later: progress and locks
 * show as they stood at that moment. The delegate is used only on presses and can therefore be set
 * after construction. A cell's index counts from 0 and goes unchanged from createListItem through
 * enterTask to the delegate.
 */
#include "task/TaskListView.h"

#include "data/hub/CCDataCenter.h"
#include "guide/GuideQuests.h"
#include "shop/ShopLogic.h"
#include "ui/HelpBox.h"
#include "ui/Notices.h"
#include "ui/NumberInfoBar.h"
#include "ui/ui.h"

namespace {

constexpr Size listSize{464, 520};
constexpr Vec2 cellsInView{1, 3};
constexpr int shownDrops = 4;
constexpr Color brown{82, 37, 10}, red{219, 42, 10};

// The text picture "挑战" tells the case where the player goes on from those that he has done.
Buttons* makeEnterButton(bool isCurrent, Callback<> pressed) {
  // The button gets no caption of its own, because the text picture is laid on it below.
  auto* button = Buttons::create(isCurrent ? ButtonKind::green : ButtonKind::orange, Caption::none,
                                 {pressed.owner(), [pressed] { pressed(); }});
  button->addCaption(isCurrent ? "MainLayer/ZHU_UI_txt_b06.png" : "MainLayer/ZHU_UI_txt_a09.png");
  return button;
}

void addStaminaCost(Sprite* frame, int cost) {
  Sprite* plate = place(frame, makePicture("task/B_ZUI_Cban_04.png"), {143, 74}, {0, 0});
  const float middle = plate->getContentSize().height / 2;
  Sprite* icon = place(plate, makePicture("SH_UI_obj_03.png"), {20, middle}, {0, 0.5f});
  // The number follows the icon at a distance of 4: the icon starts at 20, so one 30 wide puts the
  // text at 24 + 30 = 54.
  place(plate, makeText("- " + std::to_string(cost), 22), {24 + icon->getContentSize().width, middle}, {0, 0.5f});
}

Sprite* makeDrops(const std::string& rewards) {
  Sprite* panel = makePicture("task/B_ZUI_Cban_03.png");
  place(panel, makeText("概率掉落:", 18, red), {40, 165}, {0, 0});
  float x = 40;
  GIFTS_ITEM_INFO item;
  // Ends after 4 drops or at the first index that yields none, so a short list simply leaves the
  // panel emptier.
  for (int i = 0; i < shownDrops && ShopLogic::genGiftsItemInfo(rewards, i, &item); ++i) {
    Sprite* picture = place(panel, ShopLogic::getBoxHeadImg(item.type, item.imageName, item.star), {x, 60}, {0, 0});
    // A drop without a picture takes no room, as x stays where it was for the next one.
    if (!picture) continue;
    const float width = picture->getContentSize().width;
    fitWidth(place(picture, makeText(item.name, 18, brown), {width / 2, -25}, {0.5f, 0}), width + 8);
    // With x at 40 and a picture 70.5 wide the next starts at 110 + 8 = 118. The fraction is cut
    // off to keep positions whole.
    x = std::trunc(x + width) + 8;
  }
  return panel;
}

}  // namespace

TaskListView::TaskListView() {
  init();
  showNotices(this);
  const TaskLogic* logic = TaskLogic::getInstance();
  const TaskConfig* city = logic->getCurTaskCfg();
  place(this, makePicture("task/B_ZUI_Zde_bg01.png"), {0, 0}, {0, 0});
  Sprite* header = place(this, makePicture("task/B_ZUI_BG01.png"), {240, 800}, {0.5f, 1});
  place(header, makeText(city ? city->getName() : "BJ", 20, yellow), {240, 70});
  place(this, Buttons::create(ButtonKind::red, Caption::largeBack, {this, &TaskListView::goBack}), {10, 700}, {0, 0});

  std::vector<Layer*> cells;
  for (int i = 0; i < logic->getCurCityListCount(); ++i) cells.push_back(createListItem(i));
  // The list takes finished cells, so all of them are made first, in the order of their indices.
  list =
      place(this, CCListView::CCListViewWithNodes(cells, CCListView::vertical, listSize, cellsInView, false), {8, 110});
}

// From its middle
Layer* TaskListView::createListItem(int index) {
  // An index without an item becomes a locked cell with an empty name, which keeps the column
  // complete and can't be entered.
  const TASK_LIST_ITEM item =
      TaskLogic::getInstance()->getCurCityListItem(index).value_or(TASK_LIST_ITEM{.subTl = 98, .locked = true});
  auto* cell = make<CCListViewItemLayer>();
  Sprite* frame = place(cell, makePicture("task/B_ZUI_Cban_02.png"), {0, 0});
  const Size size = frame->getContentSize();
  // The cell is 10 higher than its frame, which leaves a gap to its neighbour: a frame of 180
  // takes up 190.
  cell->setContentSize({size.width, size.height + 10});

  Sprite* title = place(frame, makePicture("task/B_ZUI_Cban_01.png"), {size.width / 2, size.height - 20});
  placeInMiddle(title, makeText(item.name, 22, yellow));
  Sprite* head = place(frame, makePicture("SH_UI_05b.png"), {35, 28}, {0, 0});
  placeInMiddle(head, CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(item.bossImg, "generals"));
  addStaminaCost(frame, item.subTl);

  // A locked case shows a lock in place of its progress and button. As that button is the one way
  // to enterTask, this branch alone keeps locked cases shut.
  if (item.locked) {
    place(frame, makePicture("task/B_UI_suo_01.png"), {360, 80})->setScale(0.8f);
  } else {
    place(frame,
          NumberInfoBar::create(item.progress, item.segNumb, "MainLayer/SH_UI_tiao_01a.png",
                                "MainLayer/SH_UI_tiao_01.png"),
          {150, 42}, {0, 0});
    place(cell, makeEnterButton(item.isCurrent, {this, [this, index] { enterTask(index); }}), {136, -8}, {0.5f, 0.5f});
  }

  // The whole cell is the button that unfolds the drops.
  Sprite* const ground[] = {makePicture("task/B_ZUI_Cban_02.png"), makePicture("task/B_ZUI_Cban_02.png")};
  // The two copies of the frame serve as the button's pictures. They are invisible because the
  // real frame is already drawn beneath them, and they only give the tap its area.
  for (Sprite* picture : ground) picture->setOpacity(0);
  cell->addOtherLayer(makeDrops(item.drInfo), {0, -190}, ground[0], ground[1], {0, 0});
  return cell;
}

// For 3 the view begins at index 2, which puts the cell with index 3 second. The lower bound makes
// 0 and negative numbers begin at the top.
void TaskListView::skipToCase(int no) { list->setBeginShowIndex(std::max(no, 1) - 1); }

void TaskListView::enterTask(int index) {
  if (!Delegate) return;
  Delegate->gotoDoTaskView(index);
  // Only the first case has cues of the guide. From here on no member is read, since the delegate
  // may have replaced this screen during the call.
  if (index != 0) return;
  guide::cueFirst({{guide::firstFights, 5, "JINRUTIANXIA:3"}, {guide::feeding, 8, "QIANGHUAJIANGLING:7"}});
}

void TaskListView::helpBtnClick() { CommonTipBox::showCommonTipBox(helpText("TASKLIST_TXT"), "天下帮助"); }

void TaskListView::goBack() {
  // The delegate is copied first, because removeFromParent may destroy this view and its members
  // with it. The owner is told last, when the list has already left the screen.
  const auto owner = Delegate;
  removeFromParent();
  if (owner) owner->gotoBack();
}
