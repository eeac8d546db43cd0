// Shows what an action has brought: rewards as a list, a single one on a card that turns over, or treasure boxes, one
// of which the player opens. Every feature hands its replies' drops over here:
//
//   auto* drop = DropCtr::getInstance();
//   drop->setDropInfo(reply.dropboxinfo());
//   drop->setDelegate(this);                // dropShowFinish() when the player has seen it
//   drop->gotoShowDropInfo();
//
// One show runs at a time. What is set before it (delegate, title, animation) holds for it alone, however it ends. A
// drop without rewards and boxes shows nothing, and its owner is not told.
#pragma once

#include <array>
#include <optional>

#include "app/Property.h"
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

class DropCtr : public engine::Object,
                public Singleton<DropCtr>,
                public ProtocalShopInfoView,
                public ProtocalBoxView,
                public ProtocalGiftsInfoView,
                public ProtocalTaskResultView {
 public:
  void setDropInfo(const DropBoxInfo& info);
  const DropBoxInfo* getDropInfo() const { return DropInfo ? &*DropInfo : nullptr; }
  void resetDropInfo() { DropInfo.reset(); }
  PROPERTY(engine::Weak<ProtocalDropCtr>, Delegate)
  PROPERTY(std::string, GiftsTitleStr)     // of the list
  PROPERTY(std::string, GiftsTitleSpPath)  // or a picture of it
  PROPERTY(bool, IsShowBlankAnimi)         // a single reward's card is seen to turn over

  // `asList`: also a single reward.
  void gotoShowDropInfo(bool asList = false);
  void gotoShowShopInfo(bool asList = false);              // of a purchase: a single thing opens its details
  bool gotoShowDropGiftsList(const std::string& rewards);  // a bare reward string; false when it is empty
  engine::Node* getView() const;                           // of the drop that is shown now; else null

  // What was shown last. Owners read it in dropShowFinish().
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
  void beginShow();
  void showDrop(bool asList);
  void showList(List list);
  void showReward(const std::string& rewards);
  bool showDetails(const TASK_RESULT_SHOW_INFO& reward);  // false: it has no page
  void showBoxes();
  void gotoOpenBox(int id);
  void resquestBuyBox(int id);
  void responseBuyBox(const MsgResponse& reply);
  void processDropOver();

  struct Show {
    engine::Weak<ProtocalDropCtr> owner;
    std::string title, titlePicture;
    bool turnsCard = false;
  } show;  // the one that runs
  std::optional<DropBoxInfo> DropInfo;
  std::string boughtAwards, GiftsListStr;
  int uiType = nothing, selectedBox = 0;
  std::array<OpenScreen<GiftsInfoView>, lists> giftsViews;
  OpenScreen<TaskResultView> rewardView;
  OpenScreen<BoxView> boxView;
};
