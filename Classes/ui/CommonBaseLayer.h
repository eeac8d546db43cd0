// The base of full-screen features such as market and bag: background, and header with title.
//
//   void ShopView::initUi() {
//     setBgPath("BG_01.png");
//     setTitlePath("Shop/JSN_UI_alogo_01a.png");
//     CommonBaseLayer::initUi();
//     …
//   }
#pragma once

#include "app/Property.h"
#include "ui/BaseLayer.h"

class CommonBaseLayer : public CommonTouchLayer {
 public:
  PROPERTY(std::string, BgPath)
  PROPERTY(std::string, TitlePath)
  virtual void initUi();
  Sprite* getBg() const { return background_; }

 private:
  Sprite* background_ = nullptr;
};
