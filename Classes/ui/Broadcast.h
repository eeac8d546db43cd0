// News that everybody should see.
#pragma once

#include "app/SceneGlobals.h"
#include "ui/MBasicLayer.h"

// One line on a small panel.
class Broadcast : public Node {
 public:
  Broadcast();
  void setBroadInfo(const std::string& text) { text_->setString(text); }

 private:
  Label* text_;
};

// A panel that slides down over the top of the screen. Derived ones put their contents on it.
class NotifTopLayer : public Layer {
 public:
  bool init() override;
  virtual void initContains() {}
  MBasicLayer* getContainer() const { return panel_; }
  void btnOkHasBeenClicked() { slideUp(); }  // for a button that closes it
  void slideUp();
  void onEnter() override;
  bool touchBegan(const Touch& touch) override;  // takes those at the top of the screen

 private:
  void slideDown();
  MBasicLayer* panel_ = nullptr;
};
