// The activities that are running: a page for each to swipe through and tap, and the period of the one in view. The
// bottom bar leads away from it.
#pragma once

#include "activity/ActivityDelegates.h"
#include "protos/ActivitySystem.pb.h"
#include "ui/CCListView.h"

class ActivityListLayer : public Layer, public ProtocolCCListView, public ProtocolCCListItemViewLayer {
 public:
  explicit ActivityListLayer(std::vector<ActivityInfo> activities);  // at least one
  PROPERTY(Weak<ProtocolActivityLayer>, Delegate)

  void showIndex(int index) override;
  void itemClick(CCListViewItemLayer* page) override;

 private:
  Layer* createListItem(int index);
  Vec2 dotAt(int index) const;

  const std::vector<ActivityInfo> activities;
  Sprite *marker, *periodPanel;
};
