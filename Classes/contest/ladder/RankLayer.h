// The ranking ladder: the places that the player may challenge, his own, and the day's reward. The server decides
// everything. The screen is its own controller: the hub opens it with the ladder's state, and it asks anew after each
// battle.
#pragma once

#include "protos/Rank.pb.h"
#include "ui/BaseLayer.h"
#include "ui/Buttons.h"
#include "ui/ShopList.h"

class RankLayer : public BaseLayer, public ProtocolShopListLayer {
 public:
  explicit RankLayer(const RankResponse& state);
  void onExit() override;

 private:
  // What it shows (RankLayerViews.cpp)
  void build();
  void reFlush();
  Node* createSelfItemLayer();
  int getCellCount(ShopList*) override { return ladder.ranklist_size(); }
  Size getCellSize(ShopList*) override;
  void addCell(int index, Layer* cell, ShopList*) override;
  Menu* createRowButtons(const RankInfo& entry);

  // What the player does
  void challenge(int rank);
  void fightRequest(int rank);
  void fightResponse(bool isUpward, const RankResponse& reply);
  void getRewardBtnClick();
  void getResponse(const RankResponse& reply);
  void selectRequest();
  void selectResponse(const RankResponse& reply);

  RankResponse ladder;
  Sprite* listPanel = nullptr;
  ShopList* list = nullptr;
  Node* ownPanel = nullptr;
  Buttons* rewardButton = nullptr;
  Label *rankLabel = nullptr, *remainingLabel = nullptr, *progressLabel = nullptr;
};
