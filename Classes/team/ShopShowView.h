// A window that shows one thing the player can get: a prop, a chip, or an amount of money. It is modal until its button
// closes it.
//
//   auto* view = ShopShowView::create();
//   view->setInfo(propId, 3);                        // with its price: setInfo(propId, 1, rewardGold, 50)
//   g_gameMidBg->addChild(view);
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "ui/ButtonNames.h"

struct ProtocalShopShowView {
  virtual ~ProtocalShopShowView() = default;
  virtual void midBtnClick(Object* sender) {}  // the button was pressed and the window has closed
};

class ShopShowView : public Layer {
 public:
  static ShopShowView* create() { return make<ShopShowView>(); }
  ShopShowView();
  PROPERTY(Weak<ProtocalShopShowView>, Delegate)
  virtual void setInfo(int propId, int count, int priceType = 0, int price = 0);  // the type of price is a RewardType

  void setMiddle(Vec2 point) { bg->setPosition(point); }  // else that of the screen

  // Or part by part; each takes the place of the one before
  void setShow(Sprite* picture);
  void setName(const std::string& name);
  void setTip(const std::string& text);
  void setPrice(int type, int value);
  void setBtn(ButtonKind kind, Caption caption);

  bool touchBegan(const Touch&) override { return isShown(); }

 protected:
  void show(const struct Thing& thing, int priceType, int price);

 private:
  void replace(int part, Node* node, Vec2 position, Vec2 anchor = {0.5f, 0.5f});
  void closeBtnClick();
  Sprite* bg;
  float middle;
};

class PieShowView : public ShopShowView {
 public:
  static PieShowView* create() { return make<PieShowView>(); }
  void setInfo(int chipId, int count, int priceType = 0, int price = 0) override;
};

class CoinShowView : public ShopShowView {
 public:
  static CoinShowView* create() { return make<CoinShowView>(); }
  void setInfo(int rewardType, int amount, int priceType = 0, int price = 0) override;  // silver … army pay, or a box
};
