// What one step of an activity gives: its package, and a grid of what is inside. A touch closes it, except one on a
// grid that has more to scroll to.
#pragma once

#include "ui/BaseLayer.h"

class ActivityDetail;

class GiftListView : public CommonTouchLayer {
 public:
  explicit GiftListView(const ActivityDetail& step);
  bool touchBegan(const Touch& touch) override;

 private:
  void addTitle(const ActivityDetail& step);
  void addGrid(const std::string& rewards);
};
