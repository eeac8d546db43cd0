// The model of explore: the day's games and how they stand, and the black market. It outlives the screens, so that a
// reply counts also after he has left. FindCtr books the replies here, and the screens only look.
#pragma once

#include <bitset>
#include <map>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "find/DailyGames.h"
#include "find/market/MarketRow.h"
#include "protos/Activity.pb.h"
#include "protos/Archery.pb.h"
#include "protos/Shop.pb.h"
#include "protos/SkyLantern.pb.h"

class PatternResponse;

enum ArrowKind { goldArrow = 1, silverArrow, copperArrow };
using XNRQ_STRUCT = Tower;  // of which only the day's numbers and the tallies count

class FindLogic : public Singleton<FindLogic> {
 public:
  // The day's games. A position counts in their list and is no DailyId.
  bool initDailyVector(const ArcheryResponse& reply);  // false, and no change: it lists no game that this client knows
  int getDailyCount() const { return static_cast<int>(dailyIds.size()); }
  int getDailyIdByIdx(int position) const;  // -1 outside the list
  int getDailyCurId() const { return getDailyIdByIdx(TabIndex); }
  PROPERTY(int, TabIndex)  // the chosen position
  // How a game stands isn't known: its last news are old, or didn't come. See FindCtr::refreshIfNeed().
  bool isOutdated(DailyId game) const { return outdated[game]; }
  void setOutdated(DailyId game, bool isOutdated) { outdated[game] = isOutdated; }

  // The black market (market/FindLogicMarket.cpp)
  void initChips(const PatternResponse& reply);
  void initGoodsAndTitles(const ShopResponse& reply, int tab);
  void initGoods(const ShopResponse& reply, int tab);  // of another tab
  const std::vector<MarketTabInfo>& getMarketTitles() const { return marketTitles; }
  int getMarketTabIndex() const { return MarketTabIndex; }
  const MarketTabInfo* getMarketTab() const;  // whose goods these are; null when it isn't among the titles
  const std::vector<MarketRow>& getGoodsRows() const { return goodsRows; }
  const MarketRow* getGoodsRow(int index) const;  // null outside
  int getCurIssueNum() const;                     // so many of the first rows are on sale, the others come later
  int getOwnedCount(const BLACKMARKET_STRUCT& thing) const;  // of what is no card
  bool isCanBuy(const MarketRow& row) const;                 // he has all that it costs, and has chosen its cards
  void chooseCard(int marketId, int element, const PickedCard& card);
  void marketBuySuccess(const MarketRow& bought, const ShopResponse& reply);  // takes the price and gives the good

  // Sky lanterns (lantern/FindLogicLantern.cpp)
  void updataKmdInfo(const SkyLanternResponse& reply);  // also the player's numbers; what it leaves out stays
  const SkyLanternResponse& getKmdInfo() const { return kmdInfo; }
  bool isLanternUp() const { return kmdInfo.skylanternstatus() == 1; }

  // Archery (archery/FindLogicArchery.cpp)
  void setYmsjInfo(const ArcheryResponse& reply) { ymsjInfo = reply; }
  void updataYmsjInfo(const ArcheryResponse& reply);  // after a shot or a choice: prices and prizes stay
  const ArcheryResponse& getYmsjInfo() const { return ymsjInfo; }
  const Archery& getArchery(int kind) const;  // an empty one for what is no ArrowKind

  // The invasion (invasion/FindLogicInvasion.cpp): the day, and the wave that the running campaign has come to
  void setXnrqInfo(const ActivityResponse& reply);
  void setXnrqState(int isBattle) { XnInfo.set_isbattle(isBattle); }
  void resetXnrqInfo();    // until the server tells it anew
  void addXnrqCampaign();  // one of those for sale is his
  void addXnrqTools(int itemId, int amount);
  const XNRQ_STRUCT& getXnInfo() const { return XnInfo; }
  void setXnrqEnemyInfo(const ActivityResponse& reply);
  void resetXnrqEnemyInfo() { xnrqEnemy.Clear(); }
  const Tower& getXnrqEnemy() const { return xnrqEnemy; }
  bool getXnrqEnemyIsBoss() const { return xnrqEnemy.npctype() == 2; }
  void addXnrqDefeat();
  bool getXnrqFailIsExceed() const { return xnrqEnemy.losetimes() >= XnInfo.maxlosetimes(); }
  void modifyXnrqInfoByFail();  // ends the campaign, if the above holds

  // Worship
  void setWorship(const ActivityResponse& reply);
  PROPERTY(int, BBTimes)  // days in a row, of so many
  PROPERTY(int, BBAllTimes, 5)
  PROPERTY(bool, BBTodayOver)

 private:
  std::vector<int> dailyIds;
  std::bitset<dailyCount> outdated;

  // The black market
  MarketRow* findGood(int marketId);
  void add(const BLACKMARKET_STRUCT& thing, int count);
  std::vector<MarketTabInfo> marketTitles;
  int MarketTabIndex = 0;
  std::vector<MarketRow> goodsRows;
  std::map<int, int> chips;  // amounts by id

  SkyLanternResponse kmdInfo;
  ArcheryResponse ymsjInfo;
  XNRQ_STRUCT XnInfo;
  Tower xnrqEnemy;
};
