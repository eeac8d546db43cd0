// The item service: rewards, prices, the bag, the market, the props and recruiting. Every feature asks it.
//
// Who asks the server hears the answer by the callback that he gives. What screens show they follow by themselves
// (ui/PlayerNumbers.h): "BAG_CHANGE", "OFFERS_CHANGE" and "RECRUITING_CHANGE".
#pragma once

#include <array>
#include <deque>
#include <optional>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "data/Records.h"
#include "engine/Callback.h"
#include "protos/Item.pb.h"
#include "protos/Shop.pb.h"

class ItemConfig;
class LoadDataResponse;

// The market's tabs. Those of the black market are others.
enum ShopTab { saleTab = 1, normalTab = 2, armyTab = 3, vipTab = 4 };

struct ShopPrice {
  int type = 0;  // a CoinType
  int value = 0;
  bool operator==(const ShopPrice&) const = default;
};

class ShopLogic : public engine::Object, public Singleton<ShopLogic> {
 public:
  using Then = engine::Callback<>;
  using ItemReply = engine::Callback<const ItemResponse&>;  // what it has changed is booked already
  using ShopReply = engine::Callback<const ShopResponse&>;

  ShopLogic();

  // Reward strings (ShopLogic.cpp): "type-id-count-level-star|…" with the types of RewardType. 6-1001-3|8-0-5000 are
  // three props 1001 and 5000 silver. What is missing at the end of an item is 0.
  static int genGiftCountByStr(const std::string& rewards);
  static bool genGiftItemByStr(const std::string& rewards, int index, GIFTS_ITEM* item);
  static bool genGiftsItemInfo(const std::string& rewards, int index, GIFTS_ITEM_INFO* info);  // name and picture
  static GIFTS_ITEM_INFO getGiftsInfoForCharge(const GIFTS_ITEM& item);
  static std::string getCurrencyName(int type);  // by RewardType; empty for what is no currency or box
  // Gives the rewards to the local player. With itemsOnly the currencies are left out: the reply's player values hold
  // them already.
  void updatePlayerInfoByChargeGiftInfo(const std::string& rewards, bool itemsOnly);
  void updatePlayerInfoByDropBoxInfo(const DropBoxInfo& box, bool itemsOnly);
  void addToPlayer(const GIFTS_ITEM& item);  // a count below 0 takes from him

  // Pictures of rewards and offers; autoreleased.
  static engine::Sprite* getBoxHeadImg(int type, const std::string& image, int star);  // null for an unknown type
  static engine::Sprite* genShopPic(int type, const std::string& image);
  static engine::Sprite* genPropsPic(const std::string& image);

  // Silver that is missing can be bought with gold.
  bool getIsNeedDui(int silverPrice) const;       // the player's silver doesn't cover it
  int getNeedGoldForCorn(int silverPrice) const;  // the gold that does
  bool getIsDuiEnouch(int silverPrice) const;     // he has that gold
  bool getIsGoleEnouch(int goldPrice) const;
  int getCornByGolden(int gold) const;  // the silver it buys

  // The bag (ShopLogic.cpp)
  int getBagItemCountById(int id) const;
  int getBagShopCount() const { return static_cast<int>(bag.size()); }
  ItemConfig* getBagItemByIdx(int index) const;
  int getBagItemCountByIdx(int index) const;
  void addToBag(int id, int delta);
  void setBagList(const LoadDataResponse& load);
  void requestBagList(Then then = {});
  bool requestBagListIfNeed(Then then = {});  // whether it had to ask
  void requestBagListIfNeedEmpty();           // after a purchase; the player doesn't hear of a failure

  // The market (ShopLogicMarket.cpp). An offer's gifts are the reward string baseinfo().showaward(); offers that are
  // sold out for the player are not listed.
  bool requestShopListIfEmpty(Then then = {});  // whether it had to ask
  void requestShopList(Then then = {});
  void requestBuyLogIfNeed();  // what the player has bought of each offer; at most once an hour
  void requestBuyLog(int shopType, Then then = {});
  void updataBuyLog(const ShopResponse& reply);
  int getShopCount(int tab) const;
  ShopItemInfo* getShopItemByIdx(int tab, int index) const;
  static ShopPrice getShopPriceByCfg(const ShopItemInfo& offer);
  static SHOP_BASE_INFO getShopBaseInfoByCfg(const ShopItemInfo& offer);
  void requestBuyShop(int tab, int id, int amount, ShopReply then);
  void requestBuyCoin(int gold);  // silver for that

  // Props (ShopLogicProps.cpp). UsePropsTip says what a use did, or why it is not possible.
  enum PropUse { propRefused, propApplies, propForGeneral, propForEquipment, propOther, propRenames };
  PropUse canEffectProps(const ItemConfig* prop);
  void requestUseShop(int id, int amount, ItemReply then);
  void requestBuyUseShop(int id, int amount, ItemReply then);  // buys it and uses it at once
  void requestUseExpCard(int id, int amount, int generalId, int equipmentId, ItemReply then);  // the other card is 0
  void responseUseShop(int id, int amount, int status);                                        // 0: they have been used
  int getPropsCount(const std::vector<ItemConfig*>& props) const;          // how many of them the bag holds
  void sortProps(std::vector<ItemConfig*>& props, bool ownedFirst) const;  // the weakest first

  // Recruiting (ShopLogicRecruit.cpp); kinds are 0..3
  struct FreeRecruit {
    int64_t lastTime = 0;  // server time
    int used = 0;
    int type = 0;  // 1 `allowed` a day, each after `interval`; 2 whenever `interval` has passed
    int allowed = 0;
    int interval = 0;  // minutes
  };
  void setZxDataFormLoadData(const LoadDataResponse& load);
  bool requestZxListIfNeed(Then then = {});  // whether it had to ask; at most once an hour
  void requestZxList(Then then = {});
  void requestZx(int kind, int letters, Then then);  // paid with that many letters of recommendation
  FreeRecruit getZxFreeInfo(int kind) const;
  bool getZxIsFree(int kind) const;
  int getZxFreeLvLimit(int kind) const;  // the level that opens free draws; 0: open
  bool getZxFirstMustResultIsDone(int kind) const;
  ShopPrice getZxNeedCorn(int kind) const;
  int getJxlTimes() const;   // generals in one draw of kind 3
  int getJxlPropos() const;  // its price in recommendation letters
  int getJxlProposCountInBag() const;
  const ShopResponse* getZxData() const { return ZxData ? &*ZxData : nullptr; }  // the last draw
  const CardGeneral* getZxCardGeneral() const;

  PROPERTY(int, NeedUpdateBag, 1)
  PROPERTY(int, NeedUpdateBuyLog, 1)
  PROPERTY(std::string, UsePropsTip)

 private:
  struct SHOP_ITEM_S {
    int id, amount;
  };
  void setBag(const google::protobuf::RepeatedPtrField<Item>& items);
  void responseShopList(const ShopResponse& reply);
  void genShopVector();
  void effectProps(int id, int count);
  template <class Reply>
  void setRecruiting(const Reply& reply, int64_t asked);

  std::vector<SHOP_ITEM_S> bag;
  std::deque<ShopItemInfo> offers;                 // as the server sent them
  std::array<std::vector<ShopItemInfo*>, 5> tabs;  // by ShopTab
  int64_t LastBuyLogTime = 0, LastZxListTime = 0;
  std::array<UserEnlist, 4> recruitStates;
  std::array<EnlistConf, 4> recruitOffers;
  std::optional<ShopResponse> ZxData;
};
