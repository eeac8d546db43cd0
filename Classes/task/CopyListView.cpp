/*
 * Shows the copies as tabs of pages that are swiped sideways, and keeps each button in step with
 * the state of its copy. The constructor builds the pages of all tabs at once; createListItem()
 * notes the button and countdown of each in the tab's cells. From then on refresh() goes through
 * the cells of the open tab, once a second and whenever the tab or page changes. The open tab is
 * kept outside the class and so outlives the view. Tabs count from 0 here but types from 1 in
 * TaskLogic, hence each tab + 1.
 */
#include "task/CopyListView.h"

#include "app/GlobalTime.h"
#include "app/NumberTexts.h"
#include "data/tables/ReadShopConfig.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

int lastCopyTab = 0;  // the list opens where the player was last
// Set by beginAtNewCopy() and used up by the next constructor, so it steers one list only.
bool isNewCopyDue = false;

constexpr float dotsRow = 110, dotsPitch = 35;
constexpr int iconTag = 1;
constexpr Color brown{82, 37, 10}, red{255, 0, 0};

// Tab 0 with "task/NPB_Nui_ban0" and "a.png" gives "task/NPB_Nui_ban01a.png".
std::string picture(const char* name, int tab, const char* end) { return name + std::to_string(tab + 1) + end; }

Buttons* makeButton(const char* caption, Callback<Buttons*> pressed) {
  auto* button = Buttons::create(ButtonKind::crimson, Caption::none, std::move(pressed));
  button->addCaption(caption);
  return button;
}

}  // namespace

CopyListView::CopyListView() {
  init();
  showNotices(this);
  place(this, makePicture("task/NPB_NBG_01.png"), {240, 800}, {0.5f, 1});
  place(this, makePicture("task/NPB_Nui_ban00.png"), {240, 588}, {0.5f, 0});
  for (int tab = 0; tab < tabCount; ++tab) addTab(tab);
  // Needs the cells that addTab() has filled, and must come before the tab button is made, because
  // it may change lastCopyTab.
  if (std::exchange(isNewCopyDue, false)) openNewCopy();
  pageDot = place(this, makePicture("MainLayer/XJ_bdian_01.png"), {240, dotsRow}, 10);
  nameBanner = place(this, makePicture("SH_UI_aban_04a.png"), {240, 555}, 10);
  nameLabel = placeInMiddle(nameBanner, makeText("", 24, yellow, bold));
  noneLabel = place(this, makeText("副本暂未开启！", 24, {255, 255, 255}, bold), {240, 400});

  auto* tabButton = place(this, TabButton::createTab(tabCount, lastCopyTab, {440, 64}, this), {26, 593});
  tabButton->reload();
  // Hides the lists of the other tabs and does the first refresh(). The dot, the banner and both
  // labels must exist by now, as refresh() uses them all.
  tabButtonAction(lastCopyTab, tabButton);
  schedule(
      "refresh", [this](float) { refresh(); }, 1);
}

// --- The tabs

Node* CopyListView::getTabButtonTitle(int index, TabButton*) {
  return makePicture(picture("task/NPB_Nui_ban0", index, "a.png"));
}

Node* CopyListView::getTabButtonHiliTitle(int index, TabButton*) {
  return makePicture(picture("task/NPB_Nui_ban0", index, "b.png"));
}

Sprite* CopyListView::getTabButtonHiliItem(TabButton*) {  // the titles are whole tabs
  Sprite* room = makePicture("task/NPB_Nui_ban02a.png");
  // Hidden by its opacity, the sprite still has its size.
  room->setOpacity(0);
  return room;
}

void CopyListView::addTab(int tab) {
  const int count = TaskLogic::getInstance()->getCopyListCountByType(tab + 1);
  CCListView::Pages pages;
  for (int i = 0; i < count; ++i) pages.push_back(createListItem(tab, i));
  const float width = tab == 0 ? 360 : 300;
  auto* list = CCListView::CCListViewWithNodes(pages, CCListView::horizontal, {width, 435});
  list->SetScrollMode(CCListView::paging);
  list->SetListMode(CCListView::darkened);
  list->setScrollShowNum(1);
  list->setDelegate(this);
  // Centred on x 240: the list 360 wide begins at 60, those 300 wide at 90.
  tabs[tab].list = place(this, list, {240 - width / 2, 125});

  // The row of dots is centred as well: four dots span 3 * 35 = 105 points, from 187.5 to 292.5.
  tabs[tab].dots = place(this, make<Node>(), {240 - (count - 1) * dotsPitch / 2, dotsRow});
  for (int i = 0; i < count; ++i) place(tabs[tab].dots, makePicture("MainLayer/XJ_bdian_02.png"), {i * dotsPitch, 0});
}

void CopyListView::tabButtonAction(int index, TabButton*) {
  lastCopyTab = index;
  for (int tab = 0; tab < tabCount; ++tab) {
    tabs[tab].list->setVisible(tab == index);
    tabs[tab].dots->setVisible(tab == index);
  }
  refresh();
}

void CopyListView::beginAtNewCopy() { isNewCopyDue = true; }

// Looks for copies that open at exactly the player's level. The search doesn't stop at a hit, so
// with matches in tabs 0 and 2 it is tab 2 that opens; with none, lastCopyTab stays as it was.
void CopyListView::openNewCopy() {
  for (int tab = 0; tab < tabCount; ++tab)
    for (const Cell& cell : tabs[tab].cells) {
      const CopyConfig* row = TaskLogic::getInstance()->getCopyCaseConfig(cell.copy);
      if (!row || row->getNeedLevel() != Player::getInstance()->getLevel()) continue;
      lastCopyTab = tab;
      tabs[tab].list->setBeginShowIndex(cell.index);
    }
}

void CopyListView::skipToCase(int index) {
  tabs[lastCopyTab].list->setBeginShowIndex(std::max(index, 0));
  refresh();
}

void CopyListView::refresh() {
  const bool isEmpty = tabs[lastCopyTab].cells.empty();
  const int page = isEmpty ? 0 : tabs[lastCopyTab].list->getShowIndex();
  // The bright dot is laid over the row of dark ones: on page 2 it stands 70 points right of the
  // first.
  pageDot->setPosition(tabs[lastCopyTab].dots->getPosition() + Vec2{page * dotsPitch, 0});
  const auto copy = TaskLogic::getInstance()->getCopyListItemByType(lastCopyTab + 1, page);
  nameLabel->setString(copy ? copy->name : "");
  pageDot->setVisible(!isEmpty);
  nameBanner->setVisible(!isEmpty);
  noneLabel->setVisible(isEmpty);
  // The pages that are out of sight are brought up to date too, so a swipe finds their buttons
  // right.
  for (Cell& cell : tabs[lastCopyTab].cells) showWay(cell);
}

// --- A copy

// Its card stands on the page's middle, with the buttons on it.
Layer* CopyListView::createListItem(int tab, int index) {
  const TaskLogic* logic = TaskLogic::getInstance();
  // A copy the model doesn't know still gets a page and a cell, made from a blank item with
  // levelLock set.
  const COPY_LIST_ITEM item = logic->getCopyListItemByType(tab + 1, index).value_or(COPY_LIST_ITEM{.levelLock = true});
  auto* page = make<CCListViewItemLayer>();
  Sprite* card = place(page, makePicture("task/NPB_Nui_ban05.png"), {0, 0}, 0, CCListViewItemLayer::pictureTag);
  page->setContentSize(card->getContentSize());
  place(card, makePicture("task/" + (item.listImg.empty() ? "NPB_Nui_bei_a01.png" : item.listImg)), {170, 225},
        {0.5f, 0});
  place(card, makeText("开启等级: " + std::to_string(item.needLevel), 14, brown, bold), {170, 170}, {0.5f, 0});
  place(card, makeText("剩余次数:", 18, brown, bold), {120, 133}, {0, 0});
  place(card, makeText(std::to_string(item.limtTimes - item.usedTimes), 18, red, bold), {205, 133}, {0, 0});
  Label* countdown = place(card, makeText("", 16, {235, 3, 52}, bold), {150, 195}, {0, 0});
  // As a child of the countdown, this caption appears and vanishes with it in showWay().
  place(countdown, makeText("冷却时间：", 16, brown, bold), {-80, 0}, {0, 0});

  auto* button =
      place(page, makeButton("task/NPB_Nui_txt_01.png", {this, [this, id = item.id, index] { press(id, index); }}),
            {-120, -181}, {0, 0});
  button->setEnabled(item.canEnter());
  place(page,
        makeButton("task/NPB_Nui_txt_02.png", {this,
                                               [this, rewards = item.drInfo] {
                                                 if (Delegate) Delegate->showCopyReward(rewards);
                                               }}),
        {25, -181}, {0, 0});
  // wayInto() doesn't return unknown, so the first showWay() is sure to see a change and set the
  // button up.
  tabs[tab].cells.push_back({item.id, index, button, countdown, unknown});
  return page;
}

CopyListView::Way CopyListView::wayInto(const std::optional<MISSION_ITEM>& step) {
  // A cool-down comes before an entry item. With cooltime 1060 it holds at 1059 and is over at
  // 1060; after that the item counts, if its amount is above 0. A copy without a step is simply
  // entered.
  if (step && step->cooltime > GlobalTime::getInstance()->getNowTime()) return coolDown;
  return step && step->enterobjname.amount() > 0 ? payItem : enter;
}

// The button carries the item that it takes.
void CopyListView::showWay(Cell& cell) {
  const auto step = TaskLogic::getInstance()->getCopyCaseStep(cell.copy);
  const Way way = wayInto(step);
  // Stands before the early return below, so the clock runs on while the way stays the same. The
  // step is there whenever the way is coolDown or payItem, which makes using it here and further
  // down valid.
  if (way == coolDown) cell.countdown->setString(clockText(step->cooltime - GlobalTime::getInstance()->getNowTime()));
  // Stores the new way and compares the old one, so the icon is rebuilt on a change and not every
  // second.
  if (std::exchange(cell.way, way) == way) return;

  cell.countdown->setVisible(way == coolDown);
  // Goes first, because a change from coolDown to payItem would otherwise leave two icons on the
  // button.
  cell.button->removeChildByTag(iconTag);
  if (way == enter) return;
  ReadShopConfig::getInstance()->createShopConfig();
  const int id = (way == coolDown ? step->coolobjname : step->enterobjname).icid();
  const ItemConfig* item = ReadShopConfig::getInstance()->getItemConfigById(id);
  if (!item) return;
  const Size size = cell.button->getContentSize();
  fitWidth(
      place(cell.button, makePicture("props/" + item->getHeadImg()), {size.width - 4, size.height - 4}, 2, iconTag),
      35);
}

void CopyListView::press(int copy, int index) {
  if (!Delegate) return;
  // Works the way out anew instead of reading the cell's, which may be up to a second old: a
  // cool-down can have ended since the last refresh().
  switch (wayInto(TaskLogic::getInstance()->getCopyCaseStep(copy))) {
    case coolDown:
      return Delegate->gotoCoolTimeView(copy, index);
    case payItem:
      return Delegate->gotoDoEnterView(copy, index);
    default:
      return Delegate->gotoDoCopyView(copy, index);
  }
}
