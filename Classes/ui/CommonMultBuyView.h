// Asks how many of an item the player wants to buy. It stays open after an exchange and swallows all touches.
//
//   auto* view = make<commonMultBuyView>(itemId, owned, rewardGold, 50);
//   view->setDelegate(this);          // exchangeBtnClick: buy view->getExchangeNum() of view->getItemId()
//   place(g_gameMidBg, view, {0, 0});
//   …
//   view->setHaveNum(owned + 3);      // after the purchase
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"

class commonMultBuyView;
class ItemConfig;

struct ProtocalCommonMultBuyView {
  virtual ~ProtocalCommonMultBuyView() = default;
  virtual void exchangeBtnClick(commonMultBuyView* sender) {}
  virtual void commonMultBuyViewDismiss(commonMultBuyView* sender) {}  // it is gone
};

class commonMultBuyView : public Layer {
 public:
  commonMultBuyView(int itemId, int haveNum, int valueType, int value);  // the unit price, its type a RewardType
  PROPERTY(Weak<ProtocalCommonMultBuyView>, Delegate)
  PROPERTY(bool, OpenAnimi)  // pops open
  int getItemId() const { return itemId; }
  int getExchangeNum() const { return exchangeNum; }  // how many he has chosen
  int getHaveNum() const { return haveNum; }
  void setHaveNum(int number);

  void onEnter() override;
  void onExit() override;
  bool touchBegan(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override { touchEnded(touch); }
  void update(float dt) override;

 private:
  void addContents(const ItemConfig& item, int valueType, int value);
  void changeBy(int step);
  void exchangeBtnClick();
  int itemId, haveNum, exchangeNum = 0;
  Sprite* bg = nullptr;
  Label *haveNumStr = nullptr, *exchangeStr = nullptr;
  int held = 0;                          // -1 on minus, 1 on plus
  float touchCount = 0, touchSpace = 0;  // since the last step, until the next one
};
