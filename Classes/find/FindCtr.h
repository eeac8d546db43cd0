// Explore: the hub with the day's games, and the black market.
//
//   FindCtr::getInstance()->initFindLogic(0, FindCtr::hubEntry);
//
// Each game has a folder with its screens and its share of this controller; DailyGames.cpp lists them. A reply always
// reaches the player and the model (FindLogic), a screen only while that is open.
#pragma once

#include <functional>

#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "find/DailyGames.h"
#include "find/FindDelegates.h"
#include "task/DropDelegate.h"
#include "ui/OpenScreen.h"

class ActivityResponse;
class ArcheryResponse;
class BlackMarketLayer;
class CommonTipBox;
class DrinkResponse;
class FindLayer;
class GuessResponse;
class ShopResponse;
class SkyLanternResponse;
struct MarketRow;

class FindCtr : public Object,
                public Singleton<FindCtr>,
                public ProtocolFindLayer,
                public ProtocolBlackMarketLayer,
                public ProtocolWarmwineLayer,
                public ProtocolKMDLayer,
                public ProtocolYMSJLayer,
                public ProtocolXNRQLayer,
                public ProtocolBBxyLayer,
                public ProtocolSmithyLayer,
                public ProtocolXJGTLayer,
                public ProtocalXJGTTipView,
                public ProtocalTaskResultView {
 public:
  // The way in (FindCtr.cpp): to a position in the day's list of games, or to a tab of the market.
  enum EntryType { hubEntry = 0, marketEntry = 1 };
  void initFindLogic(int tab, int entryType);
  void titleClikCallback(int position) override;

  // The black market (market/)
  void MarketTitleClikCallback(int tab) override;
  void selectClikCallback(const MarketRow& row, int element) override;
  void detailClikCallback(const MarketRow& row) override;
  void buyClikCallback(const MarketRow& row) override;

  // Warm wine (wine/)
  void requestWarmwineInfo();
  void requestWarmwine(int cups, int cupId) override;

  // Sky lanterns (lantern/)
  void requestGetSkyLanternInfo();
  void kmdFlyCallback() override;
  void kmdMoreCallback() override;
  void kmdVipCallback() override;
  void kmdHighFlyCallback() override;
  void kmdFallCallback() override;
  void kmdTipInfo(const std::string& text) override;

  // Archery (archery/)
  void requestYmsjInfo();
  void ymsjDoArrowClick(int kind) override;
  void ymsjBoxSelectCallback(int kind, int bcid) override;

  // The invasion (invasion/)
  void requestXNRQInfo();
  void xnrqClikCallback() override;
  void BuyExtraRequest() override;
  void xnrqEnemyLayerFight() override;
  void xnrqEnemyLayerAutoFight() override;
  void xnrqEnemyLayerOver() override;
  void UseAutofightToolsRequest(int itemId) override;
  void BuyAutofightToolsRequest(int itemId, int amount) override;

  // Worship and retiring a general (worship/)
  void requestBBInfo();
  void bbClikCallback() override;
  void alreadybbClikCallback() override;
  void xjgtClikCallback() override;
  void xjgtSure(int cardId) override;

  // The smithy (smithy/)
  void requestSmithyInfo() override;
  void requestSmithy(int choice, const GuessConf& tier) override;
  void gotoStrengthenEqu() override;

  // The revealed reward (FindCtr.cpp)
  void gotoCardList(Object*, const TASK_RESULT_SHOW_INFO& reward) override;

 private:
  // The hub
  void dailyResponse(const ArcheryResponse& reply, int tab);
  void requestFindDataByIdx(int position);
  bool refreshIfNeed(DailyId game);  // true: he has pressed too early, and its state is asked for
  void refreshHub(DailyId game);     // the game's state has come or changed: see FindLayer::initSubLayer
  FindPanel* panelOf(DailyId game) const;
  template <class Panel>
  Panel* panel() const {  // shown or not; null without the hub, and before it is made
    return static_cast<Panel*>(panelOf(Panel::game));
  }
  OpenScreen<FindLayer> hub;

  // What the games share
  void reveal(const TASK_RESULT_SHOW_INFO& reward);  // on a card that turns over
  static Node* showDetails(const TASK_RESULT_SHOW_INFO& reward);
  static void showTipBox(const std::string& text, Color color = {255, 245, 83});  // rises and fades
  static void showTimedTip(const std::string& text, int ticks);                   // a box that closes by itself
  static void tellRefusalWithin(const std::string& why = "");                     // of a reply that has come

  // The black market
  void findRequest(int tab);
  void marketListRequest(int tab, Callback<const ShopResponse&> arrived);
  void refreshMarket();
  void marketBuyRequest(const MarketRow& row);
  void marketBuyResponse(const MarketRow& bought, const ShopResponse& reply);
  OpenScreen<BlackMarketLayer> market;
  OpenScreen<CommonTipBox> tipBuyView;

  // Warm wine
  void responseWarmwine(const DrinkResponse& reply, int cups, int cupId);

  // Sky lanterns
  void responseGetSkyLanternInfo(const SkyLanternResponse& reply);
  void responseUpSkyLantern(const SkyLanternResponse& reply);
  void responseHighFlySkyLantern(const SkyLanternResponse& reply);
  void responseCollectSkyLantern(const SkyLanternResponse& reply);

  // Archery
  bool processYmsjOperateRst(const ArcheryResponse& reply);  // true: it says no, and the player has been told
  void responseYmsjInfo(const ArcheryResponse& reply);
  void responseDoArrow(const ArcheryResponse& reply, int kind);
  void responseSelectArrow(const ArcheryResponse& reply);

  // The invasion
  void responseXNRQInfo(const ActivityResponse& reply, bool isAsked);
  void requestXNRQState(bool isAsked);  // by the player; else it follows of itself, and fails in silence
  void requestXNRQEnemyInfo(bool isAsked);
  void responseXNRQEnemyInfo(const ActivityResponse& reply);
  void responseXNRQFight(const ActivityResponse& reply);
  void initFightSuccView(const std::string& rewards);
  void initFightFailView();
  void responseXNRQAutoFight(const ActivityResponse& reply);
  void responseXNRQGetAward(const ActivityResponse& reply);
  bool endCampaignIfNeed(const ActivityResponse& reply);  // whether the server has ended it by itself
  void leaveCampaign();
  OpenScreen<CommonTipBox> tipSbljView;

  // Worship
  void responseBB(const ActivityResponse& reply);

  // The smithy
  void requestSmithyState(bool isAsked);
  void responseSmithy(const GuessResponse& reply, int choice, const GuessConf& tier);
};
