// Shows what an action has brought: rewards as a list, a single one on a card that turns over, or treasure boxes, one
// of which the player opens. Every feature hands its replies' drops over here:
//
//   showDrop(reply.dropboxinfo());
//   showDrop(reply.dropboxinfo(), {.title = "购买所得", .then = {this, &ShopCtr::showNext}});
//   showRewardList(offer.showaward(), {.title = offer.name()});  // a bare reward string, also a single one as a list
//
// One show runs at a time. A drop without rewards and boxes shows nothing, and nobody is told.
#pragma once

#include <array>
#include <optional>

#include "app/Singleton.h"
#include "engine/engine.h"
#include "protos/Mission.pb.h"
#include "shop/ShopDelegates.h"
#include "task/DropDelegate.h"
#include "ui/OpenScreen.h"

class BoxView;
class GiftsInfoView;
class MsgResponse;
class TaskResultView;

struct DropLook {
  std::string title = {}, titlePicture = {};  // of the list: a text, or a picture of one
  bool turnsCard = false;                     // a single reward's card is seen to turn over
  bool opensDetails = false;                  // of a purchase: a single thing shows its details at once
  engine::Callback<> then = {};               // the player has seen it
};
engine::Node* showDrop(const DropBoxInfo& drop, DropLook look = {});  // returns what it shows
bool showRewardList(const std::string& rewards, DropLook look = {});  // false when there are none

class DropCtr : public engine::Object,
                public Singleton<DropCtr>,
                public ProtocalShopInfoView,
                public ProtocalBoxView,
                public ProtocalGiftsInfoView,
                public ProtocalTaskResultView {
 public:
  // What was shown last. `then` may read it.
  enum UiType { nothing, singleReward, rewardList, boxChoice, stringList };
  int getUiType() const { return uiType; }

  // Of the reward lists
  int getGiftsCount(engine::Object* view) override;
  bool getGiftsInfoByIdx(engine::Object* view, int index, GIFTS_ITEM_INFO* info) override;
  bool getGiftsTitleName(engine::Object* view, std::string* title) override;
  bool getGiftsTitleSpName(engine::Object* view, std::string* picture) override;
  void giftsInfoViewClose(engine::Object* view) override;

  // Of the single reward and its details
  void gotoCardList(engine::Object* panel, const TASK_RESULT_SHOW_INFO& reward) override;
  void closeTaskResultView(engine::Object* panel) override;
  void closeShopInfoView() override { processDropOver(); }

  // Of the boxes
  void boxViewSelectedId(engine::Object*, int box) override { gotoOpenBox(box); }

 private:
  // The reward lists can lie above each other: the drop's own, that of a bought box, that of a bare string.
  enum List { dropList, boughtList, bareList, lists };
  const std::string& rewardsOf(const engine::Object* view) const;
  friend engine::Node* showDrop(const DropBoxInfo& drop, DropLook look);
  friend bool showRewardList(const std::string& rewards, DropLook look);
  void beginShow(const DropBoxInfo& drop, DropLook look);
  bool beginList(const std::string& rewards, DropLook look);
  engine::Node* getView() const;  // of the drop that is shown now; else null
  void showList(List list);
  void showReward(const std::string& rewards);
  bool showDetails(const TASK_RESULT_SHOW_INFO& reward);  // false: it has no page
  void showBoxes();
  void gotoOpenBox(int id);
  void resquestBuyBox(int id);
  void responseBuyBox(const MsgResponse& reply);
  void processDropOver();

  DropLook show;  // the one that runs
  std::optional<DropBoxInfo> DropInfo;
  std::string boughtAwards, GiftsListStr;
  int uiType = nothing, selectedBox = 0;
  std::array<OpenScreen<GiftsInfoView>, lists> giftsViews;
  OpenScreen<TaskResultView> rewardView;
  OpenScreen<BoxView> boxView;
};
