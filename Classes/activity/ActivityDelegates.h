// The types of activities, and what their screens ask of their controller.
#pragma once

#include <cstdint>

class ActivityDetail;
class ActivityInfo;

enum class ActivityType { gatherWealth = 1, totalRecharge = 2, consumption = 3, scoreRank = 4, singleRecharge = 5 };

struct ProtocolActivityLayer {
  virtual ~ProtocolActivityLayer() = default;
  virtual void gotoActivity(const ActivityInfo& activity) {}  // of the list
  virtual void requestGetAwdInfo(int acid, int aacid) {}      // claims an award of the ranking by score
  virtual void requestStepAward(const ActivityInfo& activity, const ActivityDetail& step) {}
  virtual void showGiftList(const ActivityDetail& step) {}
  virtual void richmanMoneyCallback() {}  // spends gold to gather wealth
  virtual void richmanGetLogCallback() {}
};
