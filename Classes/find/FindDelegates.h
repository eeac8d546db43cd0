// What the screens of explore tell their controller. Every operation may be left out.
#pragma once

#include <string>

class GuessConf;
struct MarketRow;

// The hub
struct ProtocolFindLayer {
  virtual ~ProtocolFindLayer() = default;
  virtual void titleClikCallback(int position) {}  // in the day's list; also that of the chosen title
};

// The black market. Its rows hand over the offer as they show it.
struct ProtocolBlackMarketLayer {
  virtual ~ProtocolBlackMarketLayer() = default;
  virtual void MarketTitleClikCallback(int tab) {}
  virtual void selectClikCallback(const MarketRow& row, int element) {}  // a card of the price: which of his own is it?
  virtual void detailClikCallback(const MarketRow& row) {}
  virtual void buyClikCallback(const MarketRow& row) {}
};

// Warm wine
struct ProtocolWarmwineLayer {
  virtual ~ProtocolWarmwineLayer() = default;
  virtual void requestWarmwine(int cups, int cupId) {}  // he drinks, from so many of that prop or from none
};

// Sky lanterns
struct ProtocolKMDLayer {
  virtual ~ProtocolKMDLayer() = default;
  virtual void kmdFlyCallback() {}
  virtual void kmdMoreCallback() {}  // none is left: how does he get more?
  virtual void kmdVipCallback() {}   // his new VIP level may bring more
  virtual void kmdHighFlyCallback() {}
  virtual void kmdFallCallback() {}  // he collects
  virtual void kmdTipInfo(const std::string& text) {}
};

// Archery. A kind is an ArrowKind.
struct ProtocolYMSJLayer {
  virtual ~ProtocolYMSJLayer() = default;
  virtual void ymsjDoArrowClick(int kind) {}
  virtual void ymsjBoxSelectCallback(int kind, int bcid) {}  // he has chosen from a rare box
};

// The invasion
struct ProtocolXNRQLayer {
  virtual ~ProtocolXNRQLayer() = default;
  virtual void xnrqClikCallback() {}  // he sets out
  virtual void BuyExtraRequest() {}   // he can pay for it

  // From the screen of a wave
  virtual void xnrqEnemyLayerFight() {}
  virtual void xnrqEnemyLayerAutoFight() {}  // without a tally; no button offers it
  virtual void xnrqEnemyLayerOver() {}       // he wants to end the campaign
  virtual void UseAutofightToolsRequest(int itemId) {}
  virtual void BuyAutofightToolsRequest(int itemId, int amount) {}  // he can pay for them
};

// Worship
struct ProtocolBBxyLayer {
  virtual ~ProtocolBBxyLayer() = default;
  virtual void bbClikCallback() {}
  virtual void alreadybbClikCallback() {}  // the grey button
};

// The smithy
struct ProtocolSmithyLayer {
  static constexpr int sureWin = 4;  // a choice beside the hands 1 to 3
  virtual ~ProtocolSmithyLayer() = default;
  virtual void requestSmithyInfo() {}                               // he wants to play, but its state is missing
  virtual void requestSmithy(int choice, const GuessConf& tier) {}  // he can pay for it
  virtual void gotoStrengthenEqu() {}
};

// Retiring a general
struct ProtocolXJGTLayer {
  virtual ~ProtocolXJGTLayer() = default;
  virtual void xjgtClikCallback() {}
};

struct ProtocalXJGTTipView {
  virtual ~ProtocalXJGTTipView() = default;
  virtual void xjgtSure(int cardId) {}
};
