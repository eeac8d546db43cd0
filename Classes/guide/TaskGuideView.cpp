/*
 * Shows the journal: tabs for type and status, and either the list of tasks or the card of one.
 * The choice of tabs and the tasks live in TaskGuideLogic; a tap on a tab sets an index there, and
 * updateView then rebuilds tabs and list from it. The list control asks back through getCellCount
 * and addCell, which read the model anew at each call. What is decided on a card goes straight to
 * the delegate, which reports the outcome through taskChanged.
 */
#include "guide/TaskGuideView.h"

#include "data/tables/ConfigTable.h"
#include "guide/TaskGuideDetailView.h"
#include "guide/TaskGuideLogic.h"
#include "guide/TaskGuideParts.h"
#include "ui/Layout.h"
#include "ui/Notices.h"
#include "ui/OwnCCMenu.h"
#include "ui/TitleBars.h"

namespace {

// The place in the array is the TaskTypeIdx that a tap sets, so the order must match the types in
// the logic.
constexpr struct {
  Vec2 position;
  const char *caption, *captionWhenCurrent;
} typeTabs[] = {{{125, 628}, "taskGuide/RWN_ui_banA_txt_01a.png", "taskGuide/RWN_ui_banA_txt_01.png"},
                {{242, 628}, "taskGuide/RWN_ui_banA_txt_02a.png", "taskGuide/RWN_ui_banA_txt_02.png"},
                {{360, 628}, "taskGuide/RWN_ui_banA_txt_03a.png", "taskGuide/RWN_ui_banA_txt_03.png"}};

// In the order of StatusTab: all, accepted, open.
constexpr struct {
  Vec2 position;
  const char* caption;
} statusTabs[] = {{{48, 536}, "taskGuide/RWN_ui_banB_txt_03.png"},
                  {{48, 430}, "taskGuide/RWN_ui_banB_txt_01.png"},
                  {{48, 324}, "taskGuide/RWN_ui_banB_txt_02.png"}};

constexpr Size rowSize{298, 68};

TaskGuideLogic& logic() { return *TaskGuideLogic::getInstance(); }

}  // namespace

TaskGuideView::TaskGuideView(Weak<ProtocalTaskGuideDetailView> delegate) : delegate_(std::move(delegate)) {
  showNotices(this);
  place(this, makePicture("taskGuide/RWN_bg_01.png"), {240, 400});
  place(this, PlayerInfoBar::create(), {0, 675}, {0, 0});
  place(this, makePicture("MainLayer/ZHU_UI_ban_01.png"), {240, 628});
  Sprite* frame = place(this, makePicture("taskGuide/RWN_bg_02.png"), {240, 360});
  tabs_ = place(this, OwnCCMenu::menuWithItems({}), {0, 0});

  taskList_ = place(frame, make<ShopList>(), {48, 20});
  taskList_->SetListBoxClip({0, 0}, {rowSize.width, 400});
  // Needed before updateView, which makes the list ask for its rows.
  taskList_->setDelegate(this);
  updateView();
}

void TaskGuideView::updateView() {
  closeDetail();
  updateTabBtns();
  taskList_->UpdataInf();
}

void TaskGuideView::taskChanged(int64_t id) {
  const TaskGuideDetailView* card = detail_;
  updateView();
  if (card && card->getTask().taskid() != id) showDetail(card->getTask());
}

// ---- The tabs

void TaskGuideView::updateTabBtns() {
  // Captions and the disabled state depend on the choice, so the tabs are made anew each time.
  tabs_->removeAllChildren();
  for (int i = 0; i < std::ssize(typeTabs); ++i) {
    const auto& [position, caption, captionWhenCurrent] = typeTabs[i];
    const bool isCurrent = i == logic().getTaskTypeIdx();
    auto* tab =
        make<MenuItemSprite>(makePicture("SH_UI_30.png"), makePicture("SH_UI_30a.png"), makePicture("SH_UI_29.png"));
    addTab(position, tab, isCurrent ? captionWhenCurrent : caption, isCurrent, [i] { logic().setTaskTypeIdx(i); });
  }
  for (int i = 0; i < std::ssize(statusTabs); ++i) {
    const auto& [position, caption] = statusTabs[i];
    auto* tab = make<MenuItemSprite>(makePicture("taskGuide/RWN_ui_banB_01.png"), nullptr,
                                     makePicture("taskGuide/RWN_ui_banB_01a.png"));
    addTab(position, tab, caption, i == logic().getTaskStatusIdx(), [i] { logic().setTaskStatusIdx(i); });
  }
}

void TaskGuideView::addTab(Vec2 position, MenuItemSprite* tab, const std::string& caption, bool isCurrent,
                           Callback<> choose) {
  placeInMiddle(place(tabs_, tab, position), makePicture(caption), 1);
  tab->setEnabled(!isCurrent);
  tab->onTap({this, [this, choose] {
                // Before updateView, which draws from the index and removes the very tab whose
                // callback is running.
                choose();
                updateView();
              }});
}

// ---- The list

int TaskGuideView::getCellCount(ShopList*) { return static_cast<int>(logic().getCurTaskGuideList().size()); }

void TaskGuideView::addCell(int row, Layer* cell, ShopList* list) {
  const Task* task = rowAt(logic().getCurTaskGuideList(), row);
  if (!task) return;
  addTaskHeading(place(cell, makeTaskPanel(rowSize.width, rowSize.height), {0, 0}, {0, 0}), *task);
  auto* button = make<MenuItemSprite>(makeGround(rowSize));
  // Keeps a copy, as a pointer into the model might not outlive the next change there.
  button->onTap({this, [this, task = *task] { showDetail(task); }});
  button->setPosition(rowSize.width / 2, rowSize.height / 2);
  list->addMenuChild(OwnCCMenu::menuWithItems({button}), row);
}

// ---- The card

void TaskGuideView::showDetail(const Task& task) {
  // So that there is one card at most.
  detail_.close();
  taskList_->setVisible(false);
  detail_ = place(this, make<TaskGuideDetailView>(delegate_, task), {96, 225});
}

// Must work without an open card, as updateView calls it on every refresh.
void TaskGuideView::closeDetail() {
  detail_.close();
  taskList_->setVisible(true);
}
