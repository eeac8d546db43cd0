// Everything that the player buys, uses or pays for: market, bag, recruiting, charge and VIP screens, and the dialogs
// in which other features ask for money or for what has run out:
//
//   if (ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, 50) > 0) …   // else he is told what he can do
//   ShopCtr::getInstance()->gotoAddEnergy();
//
// Data and requests are ShopLogic's.
#pragma once

#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "bridge/BridgeDelegates.h"
#include "card/CardDelegates.h"
#include "main/MainDelegates.h"
#include "protos/Card.pb.h"
#include "shop/ShopDelegates.h"
#include "ui/OpenScreen.h"

class BagView;
class CardListContainer;
class ChangeNameLayer;
class ChargeView;
class CommonTipBox;
class ItemConfig;
class ItemResponse;
class ShopItemInfo;
class ShopResponse;
class ShopView;
class UseGoldPropsView;
class UsePropsExpView;
class UsePropsView;
class VipInfoView;
class ZXView;

class ShopCtr : public Object,
                public Singleton<ShopCtr>,
                public ProtocalShopView,
                public ProtocalBagView,
                public ProtocalZXView,
                public ProtocalZXResultView,
                public ProrocalPayResultNotify,
                public ProtocalChangeNameLayer,
                public ProtocolCardListCtr,
                public ProtocolCardListContainer {
 public:
  // The market (ShopCtr.cpp)
  void gotoShopView();
  void gotoShopViewByIdx(int tab);  // 0 limited sale, 1 ordinary goods, 2 for VIP players
  void gotoShowShop(int tab) override;
  void gotoShopInfo(const ShopItemInfo& offer) override;
  void gotoBuyShop(const ShopItemInfo& offer) override;
  bool mayBuy(const ShopItemInfo& offer);  // he meets its conditions and can pay; else he is told

  // Whether the player can pay: the coin type, or 0, and he is told what he can do.
  int commonBuyCheckEnough(int coinType, int price);
  void initTipChargeView();                   // gold is short
  void initTipDuiView(int gold, int silver);  // offers that silver for gold

  // Payments and VIP levels
  void gotoChargeView() override;
  void gotoVipView() override;
  void gotoFirstChargeView();
  void gotoChargeRmb();                       // hands over to the channel; what comes of it is pushed by the server
  void payResultNotify(int result) override;  // the channel's own word; the game doesn't listen for it

  // Recruiting
  void gotoZxView();
  void gotoZx(int kind) override;
  void gotoCardList() override;  // the page of the general drawn last

  // What has run out (ShopCtrProps.cpp): the props that restore it, or one for gold
  void gotoAddEnergy();
  void gotoAddCourage();
  void gotoAddWarTime();

  // The bag and its props
  void gotoBagView();
  void gotoUseShop(int prop) override;
  int getExpPropsTotalCount() const;
  void initUsePropsExpView(const CardGeneral& general);  // gives him experience
  void ChangeNickNameRequest(const std::string& nickname) override;

  // The card that a prop is used on
  void receiveCardListResponse(const CardResponse& reply, int page) override;
  bool ignorCardListEmpty(int) override { return false; }
  void closeCardList() override;
  void confirmCardList() override;

  enum ErrorCode { useLimit = 1, buyLimit, generalAtCap, equipmentAtCap, payFailed = 4000, paid = 9000 };
  void showErrorTip(int code, int itemId = 0);

 private:
  void openMarket();
  void buyShopFinish(const ShopResponse& reply);
  bool showShopLimitIfNeed(const ShopItemInfo& offer);

  void zxFinish();

  void restoreWithProps(bool isEnergy);
  void initUseWarTimeView();
  void gotoUsePropsById(int id);
  void gotoUseGold(int id);
  Callback<const ItemResponse&> tellUse(int id);  // what has come of it
  void showUsePropsTip(const std::string& text);
  void gotoSelectCard(int cardClass);
  void useExpProp(const CardGeneral& general);
  void requestExp(int general, int equipment);
  void useExpCardFinish(int id, const ItemResponse& reply);
  void showExpCardAnimin();
  void showExpCardExpAnimi(const CardGeneral& before, const CardGeneral& after);
  void initChangeNickNameLayer();

  OpenScreen<ShopView> shopView;
  OpenScreen<BagView> bagView;
  OpenScreen<ZXView> zxView;
  OpenScreen<ChargeView> chargeView;
  OpenScreen<VipInfoView> vipView;
  OpenScreen<CommonTipBox> tipBuyView, tipChargeView, tipDuiView, warTimeView, usePropsTip;
  OpenScreen<UsePropsView> usePropsView;
  OpenScreen<UseGoldPropsView> useGoldPropsView;
  OpenScreen<UsePropsExpView> usePropsExpView;
  OpenScreen<ChangeNameLayer> changeNickNameLayer;
  OpenScreen<CardListContainer> cardListContainer;
  int chosenProp = 0;      // waits for the card, or the name, that it is meant for
  CardGeneral expGeneral;  // whom the player gives experience
};
