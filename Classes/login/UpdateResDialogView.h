// The update screen's question: a panel with a text and up to three buttons above a darkened screen. Each button tells
// the delegate and closes the dialog.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"

struct ProtocalUpdateResDialogView {
  virtual ~ProtocalUpdateResDialogView() = default;
  virtual void LeftClick(int tag) {}
  virtual void RightClick(int tag) {}
  virtual void MiddleClick(int tag) {}
};

class UpdateResDialogView : public ColorLayer {
 public:
  struct Look {
    std::string normal, pressed;  // pictures; without them there is no such button
  };
  UpdateResDialogView();
  void initUI(const std::string& background, const Look& left, const Look& right, const Look& middle,
              const std::string& text);
  PROPERTY(Weak<ProtocalUpdateResDialogView>, Delegate)
  PROPERTY(int, UserTag)  // the caller's own

  bool touchBegan(const Touch&) override { return true; }

 private:
  using Click = void (ProtocalUpdateResDialogView::*)(int tag);
  void addButton(Node* panel, const Look& look, const char* caption, Vec2 position, Vec2 anchor, Click click);
};
