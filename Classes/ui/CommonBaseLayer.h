// The base of full-screen features such as market and bag: background, header with title, and the game's bottom bar out
// of the way while it is open.
//
//   void ShopView::initUi() {
//     setBgPath("BG_01.png");
//     setTitlePath("Shop/JSN_UI_alogo_01a.png");
//     CommonBaseLayer::initUi();
//     …
//   }
//   void ShopView::onEnter() { CommonBaseLayer::onEnter(); setBtmStatus(false); }
//   void ShopView::onExit() { CommonBaseLayer::onExit(); resetBtmStatus(); }
#pragma once

#include <optional>

#include "app/Property.h"
#include "ui/BaseLayer.h"

class CommonBaseLayer : public CommonTouchLayer {
 public:
  PROPERTY(std::string, BgPath)
  PROPERTY(std::string, TitlePath)
  virtual void initUi();
  Sprite* getBg() const { return background_; }

  void setBtmStatus(bool visible);
  void resetBtmStatus();  // as it was before; does nothing without the other

 private:
  Sprite* background_ = nullptr;
  std::optional<bool> bottomBar_;  // whether it was visible
};
