// The notice board's banner: pictures that turn by themselves, by a swipe, and tell when they are tapped.
#pragma once

#include <vector>

#include "app/Property.h"
#include "ui/CCListView.h"

struct ProtocolNoticePicLayer {
  virtual ~ProtocolNoticePicLayer() = default;
  virtual void clickItem(int picture) {}
};

class NoticePic : public Layer {
 public:
  explicit NoticePic(const std::vector<Sprite*>& pictures);  // as large as the largest
  PROPERTY(Weak<ProtocolNoticePicLayer>, Delegate)

  void visit(Renderer& renderer) override;
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override { pager_->touchMoved(touch); }
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  float dotX(int page) const;
  void turn(float);
  CCListView* pager_;
  Sprite* selectedDot_;
  bool touching_ = false;
};
