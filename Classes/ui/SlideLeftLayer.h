// Two grounds for plain panels over everything else. They take every touch.
#pragma once

#include "app/Property.h"
#include "ui/BaseLayer.h"

// A panel that slides in from the right when it is shown, with room for contents and a column of menu items. Derived
// ones call init() and fill both.
class SlideLeftLayer : public CommonTouchLayer {
 public:
  PROPERTY(int, Width, 570)
  bool init() override;
  virtual void initTheContainer() {}
  virtual void initTheCategory() {}
  Layer* getContainer() const { return container_; }
  Menu* getCategoryContainer() const { return categories_; }

  void btnBackHasClicked() { slideOff(); }  // for a button that closes it
  void slideOff();
  void onEnter() override;

 private:
  void slideOn();
  Layer* container_ = nullptr;
  Menu* categories_ = nullptr;
};

// A light rectangle that holds a notice; a tap beside it closes it in the way that its owner has set.
class NoticeLayer : public CommonTouchLayer {
 public:
  NoticeLayer() = default;
  NoticeLayer(float width, float height) { SetNoticeSize(width, height); }
  void SetNoticeSize(float width, float height);  // at least 100 wide, at most 450 high
  void SetCallBack(Callback<> closed) { closed_ = std::move(closed); }
  void animShow();  // pops open
  void touchEnded(const Touch& touch) override;

 private:
  Ref<ColorLayer> ground_;
  Callback<> closed_;
};
