// Copies: what guards the way into them, what they may bring; and the sweeping of what was passed before.
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "shop/ShopInfoView.h"
#include "shop/ShopLogic.h"
#include "task/CopyListView.h"
#include "task/DoCopyView.h"
#include "task/TaskCtr.h"
#include "task/TaskSdTipView.h"
#include "ui/ui.h"

namespace {

// Only the OK button carries the handler. Declining runs nothing, so whatever the caller set
// before asking, such as the chosen copy, stays set.
void ask(const std::string& question, CommonTipBox::Handler yes) {
  askPlayer(question, {Caption::boxOk, std::move(yes)}, {Caption::boxClose}, {.popsOpen = true});
}

// "2个小还丹"
std::string amountOf(const std::optional<MISSION_ITEM>& step, Item MISSION_ITEM::*which) {
  // With no step known the text names no item, and the question still reads as a sentence.
  if (!step) return "1个";
  ReadShopConfig::getInstance()->createShopConfig();
  const Item& item = (*step).*which;
  const ItemConfig* row = ReadShopConfig::getInstance()->getItemConfigById(item.icid());
  // An item id without a row in the shop table still gives a text: an amount of 2 becomes "2个道具".
  return std::to_string(item.amount()) + "个" + (row ? row->getName() : "道具");
}

// The member pointer lets one test serve both the entry item and the cooling item. A missing step
// counts as not having it, so callers fall through to their refusal. Owning exactly the amount is
// enough: 2 needed and 2 in the bag passes.
bool hasInBag(const std::optional<MISSION_ITEM>& step, Item MISSION_ITEM::*which) {
  if (!step) return false;
  const Item& item = (*step).*which;
  return ShopLogic::getInstance()->getBagItemCountById(item.icid()) >= item.amount();
}

}  // namespace

// ---- The list

bool TaskCtr::gotoCopyListView() {
  // The result tells whether the level suffices, not whether the list is on screen: on success
  // this only asks for the progress. A level equal to the required one is enough.
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByKey("COPY");
  const bool isOpen = Player::getInstance()->getLevel() >= level;
  isOpen ? logic()->requestCopyStep() : tellLevelLock(level);
  return isOpen;
}

// The entry type is set even when the list is already open, because doSdInfoResult compares
// replies with it. An open list is neither rebuilt nor scrolled, and a negative index leaves a new
// one where it starts.
void TaskCtr::initCopyListView(int index) {
  logic()->setCurEntryType(TaskLogic::inCopy);
  if (copyListView) return;
  removeCurrentScreen();
  copyListView = place(g_gameMidBg, make<CopyListView>(), {0, 0});
  copyListView->setDelegate(this);
  if (index >= 0) copyListView->skipToCase(index);
}

void TaskCtr::coolCopyFinish() {
  if (copyListView) copyListView->refresh();
}

// The choice is kept in the model because the handlers behind the questions take no arguments:
// gotoDoEnter and gotoDoCoolTime read the copy and its step back from there. So this has to run
// before either question is put.
void TaskCtr::chooseCopy(int copy, int index) {
  logic()->setCurEntryType(TaskLogic::inCopy);
  logic()->setCurCopyById(copy);
  logic()->setCurCopyIdx(index);
}

// ---- The ways in

void TaskCtr::gotoDoCopyView(int copy, int index) {
  chooseCopy(copy, index);
  initDoCopyView();
}

void TaskCtr::initDoCopyView() {
  if (doCopyView) return;
  // Sweeping needs both the switch and an earlier pass of this copy. The walk is told once, when
  // it is made.
  const bool canSweep = logic()->getSdCopySwitch() && logic()->getIsCopyPassed(logic()->getCurCopyNo());
  removeCurrentScreen();
  doCopyView = place(g_gameMidBg, make<DoCopyView>(canSweep), {0, 0});
  doCopyView->setDelegate(this);
  // Clears what an earlier result had left to show, so that processTaskResult finds no old part to
  // run over the new walk.
  endResult();
  refreshPlayer();
}

void TaskCtr::gotoDoEnterView(int copy, int index) {
  chooseCopy(copy, index);
  ask("进入该副本需要消耗" + amountOf(logic()->getCurStep(), &MISSION_ITEM::enterobjname),
      {this, &TaskCtr::gotoDoEnter});
}

// The bag is looked into when the player agrees, not when the question opens, so the count is that
// of the moment of the request. A lack of the item leads to the market, whereas gotoDoCoolTime
// only reports it.
void TaskCtr::gotoDoEnter() {
  if (hasInBag(logic()->getCurStep(), &MISSION_ITEM::enterobjname))
    return logic()->requestEnterCopy(logic()->getCurCopyNo());
  const auto gotoMarket = [] { ShopCtr::getInstance()->gotoShopViewByIdx(1); };
  tell("很遗憾，您没有该道具，可以到集市购买！", {this, gotoMarket}, Caption::goAndBuy);
}

void TaskCtr::gotoCoolTimeView(int copy, int index) {
  chooseCopy(copy, index);
  ask("消除冷却时间需要消耗" + amountOf(logic()->getCurStep(), &MISSION_ITEM::coolobjname),
      {this, &TaskCtr::gotoDoCoolTime});
}

void TaskCtr::gotoDoCoolTime() {
  if (hasInBag(logic()->getCurStep(), &MISSION_ITEM::coolobjname))
    return logic()->requestCoolCopy(logic()->getCurCopyNo());
  tell("您还没有该道具，请先努力获取", {}, Caption::boxOk);
}

// The copy's number is read when the player confirms, not when the question appears.
void TaskCtr::doResetCopyStep() {
  ask("主公，重置将结束本次副本，是否确定？",
      {this, [this] { logic()->requestResetCopyStep(logic()->getCurCopyNo()); }});
}

// Does nothing once the player is in a case, so the reply can't pull him out of it. Otherwise the
// list opens at the copy chosen last.
void TaskCtr::doResetCopyFinish() {
  if (!isInCase()) initCopyListView(logic()->getCurCopyIdx());
}

// ---- What a copy may bring

static Node* makeRewardButton(TaskCtr* owner, const GIFTS_ITEM_INFO& item) {
  // Without a picture there is no button. showCopyReward then leaves its x alone, and the next
  // reward takes the place without a gap.
  Sprite* picture = ShopLogic::getBoxHeadImg(item.type, item.imageName, item.star);
  if (!picture) return nullptr;
  // The reward is copied into the closure, since the caller's item is filled anew on each turn of
  // its loop and is gone by the time of a tap.
  const auto showDetails = [reward = TASK_RESULT_SHOW_INFO{.id = item.id, .type = item.type, .count = 1}] {
    if (ShopInfoView* details = ShopInfoView::createForReward(reward)) place(g_gameMidBg, details, {0, 0});
  };
  auto* button = make<MenuItemSprite>(picture, nullptr, nullptr, Callback<MenuItem*>{owner, showDetails});
  const float width = picture->getContentSize().width;
  fitWidth(place(picture, makeText(item.name, 14, {255, 255, 255}, bold), {width / 2, -25}, {0.5f, 0}), width + 10);
  button->setAnchorPoint(0, 0);
  return OwnCCMenu::menuWithItems({button});
}

void TaskCtr::showCopyReward(const std::string& rewards) {
  constexpr int shown = 4;
  constexpr float gap = 12;
  Sprite* panel = makePicture("SH_UI_aban_04b.png");
  place(panel, makeText("本副本有概率掉落:", 20, {255, 255, 255}, bold), {50, 265}, {0, 0});
  float x = 40;
  GIFTS_ITEM_INFO item;
  // Stops after 4 rewards or at the first index that yields none. With x at 40 and a picture 80.5
  // wide, the next one starts at 120 + 12 = 132; cutting off the fraction keeps the positions
  // whole.
  for (int i = 0; i < shown && ShopLogic::genGiftsItemInfo(rewards, i, &item); ++i)
    if (Node* button = place(panel, makeRewardButton(this, item), {x, 163}))
      x = std::trunc(x + button->getChildren().front()->getContentSize().width) + gap;
  g_gameMidBg->addChild(CommonInfoView::create(panel, "概率掉落:"));
}

// ---- Sweeps

void TaskCtr::doTaskSdStart() { logic()->requestSdTaskInfo(logic()->getCurTaskNo(), logic()->getCurCaseNo()); }
void TaskCtr::doCopySdStart() { logic()->requestSdCopyInfo(logic()->getCurCopyNo()); }

void TaskCtr::doSdInfoResult(int entryType) {
  // The price may arrive after the player has changed between case and copy; an offer for the
  // other kind is dropped.
  if (entryType != logic()->getCurEntryType()) return;
  auto* offer = make<TaskSdTipView>(entryType == TaskLogic::inCopy, logic()->getSdNeedTl(), logic()->getSdNeedYb());
  offer->setDelegate(this);
  place(g_gameMidBg, offer, {0, 0});
}

// The checks run in the order stamina, gold, room for cards. The first that fails ends the call,
// so no sweep is requested. Stamina equal to the price passes.
void TaskCtr::sdTipMiddleClick() {
  const Player* player = Player::getInstance();
  if (player->getEnergyCur() < logic()->getSdNeedTl()) return ShopCtr::getInstance()->gotoAddEnergy();
  if (ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, logic()->getSdNeedYb()) == 0) return;
  if (player->getCardIsFull()) return CCDataCenter::getInstance()->initTipArmyFull();
  isInCase() ? logic()->requestSdTask(logic()->getCurTaskNo(), logic()->getCurCaseNo())
             : logic()->requestSdCopy(logic()->getCurCopyNo());
}

// Any code but 0 counts as failed and is reported. A text of nothing but spaces and line breaks is
// replaced by noReasonGiven, so that the player never gets an empty box.
bool TaskCtr::errorShow(int code, const std::string& text) {
  const bool isBlank = text.find_first_not_of(" \n") == std::string::npos;
  if (code) tell(isBlank ? noReasonGiven : text);
  return code;
}
