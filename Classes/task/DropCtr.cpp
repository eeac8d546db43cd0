/*
 * Turns a drop message or a bare reward string into a list, a single card, a details page or a
 * choice of boxes. The entry points keep the caller's look in `show` and place the view, which
 * asks back here for its rows and title. Opening a box goes to the server first, and the awards in
 * its answer take the same list or card. When the player closes what he sees, the handlers end in
 * processDropOver(), which runs the caller's `then`.
 */
#include "task/DropCtr.h"

#include "data/PlayerLogic.h"
#include "guide/GuideQuests.h"
#include "main/PopUps.h"
#include "net/Request.h"
#include "protos/Msg.pb.h"
#include "shop/GiftsInfoView.h"
#include "shop/ShopCtr.h"
#include "shop/ShopInfoView.h"
#include "shop/ShopLogic.h"
#include "task/BoxView.h"
#include "task/TaskResultView.h"
#include "ui/BottomBar.h"
#include "ui/Layout.h"

// Reads only the reward at index 0. Its callers have ruled out an empty string before.
static TASK_RESULT_SHOW_INFO firstOf(const std::string& rewards) {
  GIFTS_ITEM item;
  ShopLogic::genGiftItemByStr(rewards, 0, &item);
  return {.id = item.id, .type = item.type, .level = item.level, .count = item.count, .star = item.star};
}

// ---- The shows

Node* showDrop(const DropBoxInfo& drop, DropLook look) {
  auto* ctr = DropCtr::getInstance();
  ctr->beginShow(drop, std::move(look));
  return ctr->getView();
}

void DropCtr::beginShow(const DropBoxInfo& drop, DropLook look) {
  show = std::move(look);
  // The drop is copied, as the views and the purchase of a box still read it after the caller's
  // reply may be gone.
  DropInfo = drop;
  selectedBox = 0;
  boughtAwards.clear();
  const std::string& rewards = DropInfo->awardlist();
  // Rewards go before boxes: a drop that has both shows only its rewards.
  if (rewards.empty()) return showBoxes();
  const TASK_RESULT_SHOW_INFO first = firstOf(rewards);
  const bool isMoney = first.type >= rewardSilver && first.type <= rewardArmyPay;
  // Two or more rewards make a list. A single one does so only if it is money from a purchase, so
  // one entry of silver is a list with opensDetails and a card without it.
  const bool isList = ShopLogic::genGiftCountByStr(rewards) > 1 || (show.opensDetails && isMoney);
  uiType = isList ? rewardList : singleReward;
  if (isList)
    showList(dropList);
  else if (show.opensDetails)
    showDetails(first);
  else
    showReward(rewards);
}

bool showRewardList(const std::string& rewards, DropLook look) {
  return DropCtr::getInstance()->beginList(rewards, std::move(look));
}

// DropInfo stays as it is, so a drop's own list that lies beneath can still read its rows.
bool DropCtr::beginList(const std::string& rewards, DropLook look) {
  show = std::move(look);
  GiftsListStr = rewards;
  if (rewards.empty()) return false;
  uiType = stringList;
  showList(bareList);
  return true;
}

Node* DropCtr::getView() const {
  if (uiType == singleReward) return rewardView.get();
  if (uiType == boxChoice) return boxView.get();
  return giftsViews[uiType == stringList ? bareList : dropList].get();
}

// `show` is emptied and the box choice closed before `then` runs. If `then` begins another show,
// doing either afterwards would wipe out the new look or close the new boxes.
void DropCtr::processDropOver() {
  const auto then = std::exchange(show, {}).then;  // it may begin the next one
  boxView.close();
  then();
  guide::cue(guide::firstEquipment, 0, "SONGZHUANGBEI:1");
}

// ---- Reward lists

void DropCtr::showList(List list) {
  if (giftsViews[list]) return;
  GiftsInfoView* view = GiftsInfoView::create();
  // rewardsOf() knows a view only by its slot, so the slot is filled before the view gets its
  // delegate and can ask for rows.
  giftsViews[list] = place(g_gameMidBg, view, {0, 0});
  view->setDelegate(this);
  view->setInfo();
}

const std::string& DropCtr::rewardsOf(const Object* view) const {
  static const std::string none;
  // An empty slot gives null as well, so without this check a null view would match one.
  if (!view) return none;
  if (view == giftsViews[dropList].get()) return DropInfo ? DropInfo->awardlist() : none;
  if (view == giftsViews[boughtList].get()) return boughtAwards;
  return view == giftsViews[bareList].get() ? GiftsListStr : none;
}

int DropCtr::getGiftsCount(Object* view) { return ShopLogic::genGiftCountByStr(rewardsOf(view)); }

bool DropCtr::getGiftsInfoByIdx(Object* view, int index, GIFTS_ITEM_INFO* info) {
  return ShopLogic::genGiftsItemInfo(rewardsOf(view), index, info);
}

bool DropCtr::getGiftsTitleName(Object*, std::string* title) {
  *title = show.title.empty() ? "宝箱内容" : show.title;
  return true;
}

bool DropCtr::getGiftsTitleSpName(Object*, std::string* picture) {
  *picture = show.titlePicture;
  return !picture->empty();
}

// The list is still there, but the next show may want one of its kind.
void DropCtr::giftsInfoViewClose(Object* view) {
  for (auto& known : giftsViews)
    if (known.get() == view) known = nullptr;
  // After the list of a bought box this also closes the box choice beneath it.
  processDropOver();
}

// ---- A single reward

void DropCtr::showReward(const std::string& rewards) {
  if (rewardView) return;
  TaskResultView* panel = TaskResultView::create();
  panel->setDelegate(this);
  TASK_RESULT_SHOW_INFO reward = firstOf(rewards);
  // The card goes without stars, while a details page that beginShow() opens at once keeps them.
  reward.star = 0;
  panel->setInfo(reward);
  panel->setAlreadyInit(true);
  panel->setBlankAnimi(show.turnsCard);
  // DropInfo outlasts the first display, so the card of a bought box carries the extras of the
  // drop that offered it.
  if (DropInfo) {
    panel->setExtraSp(makeRewardPicture(DropInfo->extrawardlist()));
    panel->setExtralStr(DropInfo->extrawarddesc());
  }
  panel->initUi();
  rewardView = place(g_gameMidBg, panel, {0, 0});
}

void DropCtr::closeTaskResultView(Object*) {
  // The slot is emptied first, or showReward() would turn away a single reward that `then` begins.
  rewardView = nullptr;
  processDropOver();
}

// If a details page opens, the show goes on until closeShopInfoView(). Without a page this counts
// as closing the card.
void DropCtr::gotoCardList(Object* panel, const TASK_RESULT_SHOW_INFO& reward) {
  if (!showDetails(reward)) closeTaskResultView(panel);
}

bool DropCtr::showDetails(const TASK_RESULT_SHOW_INFO& reward) {
  if (reward.type == rewardBox) return false;
  ShopInfoView* details = ShopInfoView::createForReward(reward);
  if (!details) return false;
  details->setDelegate(this);
  return place(g_gameMidBg, details, {0, 0});
}

// ---- Boxes

void DropCtr::showBoxes() {
  if (DropInfo->boxlist().empty()) return;
  uiType = boxChoice;
  boxView = place(g_gameMidBg, make<BoxView>(*DropInfo), {0, 0});
  boxView->setDelegate(this);
}

void DropCtr::gotoOpenBox(int id) {
  // Kept for tryAgain, which opens the same box again.
  selectedBox = id;
  if (!DropInfo) return;
  const auto& boxes = DropInfo->boxlist();
  const auto box = std::ranges::find(boxes, id, &BoxInfo::id);
  if (box == boxes.end()) return;
  const ShopPrice price = getBoxPrice(*box);
  // A free box, or one with price type 0, skips the check of his means. If the check fails nothing
  // is sent and the choice stays open.
  if (box->isfree() || price.type == 0 || ShopCtr::getInstance()->commonBuyCheckEnough(price.type, price.value) > 0)
    resquestBuyBox(id);
}

// gotoOpenBox(), the only caller, has made sure that DropInfo is there.
void DropCtr::resquestBuyBox(int id) {
  MsgRequest message;
  message.set_bcid(id);
  message.set_bctype(DropInfo->bctype());
  message.set_bcvalues(DropInfo->bcvalues());
  // Without an answer the choice stays open.
  const auto letHimLeave = [this] { showBottomBar(boxView); };
  request(cmd::buyDropBox, message, this, &DropCtr::responseBuyBox, onFailure(letHimLeave), orAsk(cmd::playerInfo));
}

void DropCtr::responseBuyBox(const MsgResponse& reply) {
  // The order matters, as the reply's status is compared by number: 0, 1, 2. Another value changes
  // nothing on the screen.
  enum { bought, goldMissing, tryAgain };
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  switch (reply.getboxstatus()) {
    case bought:
      boughtAwards = reply.awardlist();
      ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(boughtAwards, true);
      // With no awards there is no view whose closing could end the show, so it ends here.
      if (boughtAwards.empty()) return processDropOver();
      // Neither call changes uiType, so `then` still reads boxChoice.
      return ShopLogic::genGiftCountByStr(boughtAwards) > 1 ? showList(boughtList) : showReward(boughtAwards);
    case goldMissing:
      return ShopCtr::getInstance()->initTipChargeView();
    case tryAgain:
      return gotoOpenBox(selectedBox);
  }
}
