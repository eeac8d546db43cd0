// Timed activities: their list, and over it the screen of the one that the player has picked. Each screen keeps what
// the server has said about it; the controller asks, hands out rewards, and passes the replies on.
#pragma once

#include "activity/ActivityDelegates.h"
#include "app/Singleton.h"
#include "ui/OpenScreen.h"

class ActivityListLayer;
class ActivityScreen;
class ActivitySystemResponse;

class ActivityCtr : public engine::Object, public Singleton<ActivityCtr>, public ProtocolActivityLayer {
 public:
  void initLogic();  // fetches the list and opens it

  void gotoActivity(const ActivityInfo& activity) override;
  void requestGetAwdInfo(int acid, int aacid) override;
  void requestStepAward(const ActivityInfo& activity, const ActivityDetail& step) override;
  void showGiftList(const ActivityDetail& step) override;
  void richmanMoneyCallback() override;
  void richmanGetLogCallback() override;

 private:
  void responseActivityListInfo(const ActivitySystemResponse& reply);
  void gotoActiviSys();
  void gotoStepActivity(int64_t id, ActivityType type);
  void gotoRichMan();
  void refreshRichMan();
  template <class Screen, class... Args>
  void open(const Args&... args);  // while the list is there, and nothing over it
  template <class Screen>
  engine::Weak<Screen> openScreen() const;  // null when another or none is open

  OpenScreen<ActivityListLayer> activityListLayer;
  OpenScreen<ActivityScreen> screen;
};
