// The rewards of the player's achievements: those that he can reach next, and those that he has collected. No button
// opens it.
#pragma once

#include <vector>

#include "protos/Activity.pb.h"
#include "ui/BaseLayer.h"
#include "ui/ShopList.h"
#include "ui/TabButton.h"

class TaskRewardConfig;

class TaskRewardLayer : public Layer, public TabButtonDelegate, public ProtocolShopListLayer {
 public:
  TaskRewardLayer();

  Node* getTabButtonTitle(int index, TabButton*) override;
  Node* getTabButtonHiliTitle(int index, TabButton*) override;
  Sprite* getTabButtonHiliItem(TabButton*) override;
  Sprite* getTabButtonNormalItem(TabButton*) override;
  void tabButtonAction(int, TabButton*) override { list_->UpdataInf(); }

  Size getCellSize(ShopList*) override { return {430, 125}; }
  int getCellCount(ShopList*) override;
  void addCell(int index, Layer* cell, ShopList* list) override;

  void onEnter() override;

 private:
  using Rewards = std::vector<const TaskRewardConfig*>;
  void requestList();
  void selectResponse(const ActivityResponse& reply);
  void collect(const TaskRewardConfig& reward);
  void getResponse(const TaskRewardConfig& reward);
  bool isCollected(const TaskRewardConfig& reward) const;
  bool isReached(const TaskRewardConfig& reward) const;
  int progressOf(int type) const;
  std::string progressText(const TaskRewardConfig& reward) const;
  Rewards nextRewards() const;
  Rewards collectedRewards() const;

  TabButton* tabs_;
  ShopList* list_;
  UserAchieve achieve_;  // what the player has reached and collected
  bool isDataLoaded_ = false;
  Rewards shown_;
};
