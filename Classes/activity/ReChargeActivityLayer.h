// An activity that rewards in steps: for what the player has recharged in all, in one payment, or has spent. The server
// says of each step whether it is reached or claimed.
#pragma once

#include "activity/ActivityScreen.h"
#include "protos/ActivitySystem.pb.h"
#include "ui/ShopList.h"

class ReChargeActivityLayer : public ActivityScreen, public ProtocolShopListLayer {
 public:
  ReChargeActivityLayer(ActivityType type, const ActivityInfo& activity);  // one of those three types
  void reFresh(const ActivityInfo& activity);                              // after a claim or a payment

  Size getCellSize(ShopList*) override { return {445, 107}; }
  int getCellCount(ShopList*) override { return progress().activitydetails_size(); }
  void addCell(int index, Layer* cell, ShopList* list) override;

 private:
  struct Kind;
  static const Kind& kindOf(ActivityType type);
  const ActivityItemInfo& progress() const;  // an empty one where the activity has none
  void addProgressBar();
  void helpClick();

  const Kind& kind;
  ActivityInfo info;
  int chargeFee = 0;  // the player's when it was asked for
  Sprite *descBanner, *panel;
  ActivityCountdown* countdown;
};
