// A picture with a title and a button that closes it, over the darkened screen.
//
//   g_gameMidBg->addChild(CommonInfoView::create(nullptr, "副本奖励"));
#pragma once

#include "app/SceneGlobals.h"

class CommonInfoView : public ColorLayer {
 public:
  static CommonInfoView* create(Sprite* picture, const std::string& title);  // without one: an empty frame
  CommonInfoView(Sprite* picture, const std::string& title);
  void closeClick() { removeFromParent(); }
  bool touchBegan(const Touch&) override { return isVisible(); }
};
