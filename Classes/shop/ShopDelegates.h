// What the boxes of the shop tell their owner, and the reward list asks of it. Every operation may be left out.
#pragma once

#include <string>

#include "engine/Object.h"

class ShopItemInfo;
struct GIFTS_ITEM_INFO;

struct ProtocalFreeVipView {
  virtual ~ProtocalFreeVipView() = default;
  virtual void getFreeVip() {}
  virtual void closeFreeVipView() {}
  virtual void gotoPayView() {}
};

struct ProtocalTipVipView {
  virtual ~ProtocalTipVipView() = default;
  virtual void gotoBuyVipView() {}
  virtual void closeTipVipView() {}
  virtual void gotoVipView() {}
};

struct ProtocalTipFirstGiftView {
  virtual ~ProtocalTipFirstGiftView() = default;
  virtual void gotoGetFirstGiftsView() {}
  virtual void closeTipFirstGiftView() {}
};

// The data source of the reward list box. Every operation gets the box, so that one owner can serve several.
struct ProtocalGiftsInfoView {
  virtual ~ProtocalGiftsInfoView() = default;
  virtual bool getGiftsTitleName(engine::Object* view, std::string* title) {
    *title = "礼包内容";
    return true;
  }
  virtual int getGiftsCount(engine::Object* view) { return 0; }
  virtual bool getGiftsInfoByIdx(engine::Object* view, int index, GIFTS_ITEM_INFO* info) { return false; }
  virtual void giftsInfoViewClose(engine::Object* view) {}
  virtual bool getGiftsTitleSpName(engine::Object* view, std::string* picture) { return false; }
};

// The dialog with the details of one thing.
struct ProtocalShopInfoView {
  virtual ~ProtocalShopInfoView() = default;
  virtual void closeShopInfoView() {}  // the player closes it
};

struct ProtocalShopView {
  virtual ~ProtocalShopView() = default;
  virtual void gotoShowShop(int tab) {}  // a ShopTab
  virtual void gotoShopInfo(const ShopItemInfo& offer) {}
  virtual void gotoBuyShop(const ShopItemInfo& offer) {}
  virtual void gotoChargeView() {}
  virtual void gotoVipView() {}
};

struct ProtocalBagView {
  virtual ~ProtocalBagView() = default;
  virtual void gotoUseShop(int prop) {}
};

struct ProtocalZXView {
  virtual ~ProtocalZXView() = default;
  virtual void gotoZx(int kind) {}  // 0 to 3
};

struct ProtocalZXResultView {
  virtual ~ProtocalZXResultView() = default;
  virtual void gotoCardList() {}  // the player wants to see the general's page
};
