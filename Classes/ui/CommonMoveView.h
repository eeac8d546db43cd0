// A panel that slides in over the screen from one side, with a tab that closes it.
//
//   class WarListView : public CommonMoveView {
//     void updataView() override { … }      // builds the contents on getBg(); again whenever they change
//   };
//   auto* view = make<WarListView>();
//   view->setDirection(1);
//   view->setTitlePath("war/ZBN_bg_logo02.png");
//   view->initUi();
//   g_gameMidBg->addChild(view);
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"

class CommonMoveView : public Layer {
 public:
  PROPERTY(int, Direction)  // 0 from the right, otherwise from the left
  PROPERTY(std::string, TitlePath)
  virtual void initUi();
  virtual void updataView() {}
  void initTitle(const std::string& picture);  // another title; none and no tab when empty
  Sprite* getBg() const { return panel_; }

  void closeClick();  // slides out and goes

  // A sideways swipe closes it too. Direction 1: only to the right, 2: only to the left.
  PROPERTY(bool, IsCommonMoveViewTouchRemove)
  PROPERTY(int, TouchRemoveCommonMoveViewDirection)

  bool touchBegan(const Touch& touch) override;  // takes what is as high as the panel
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch&) override {}  // it was no swipe

 private:
  void playOpenAimi();
  void playCloseAimi();
  void slideTo(Vec2 position, Callback<> then);
  Sprite* panel_ = nullptr;
  Weak<Menu> tab_;
  Vec2 hidden_, shown_;  // where the panel stands
};
