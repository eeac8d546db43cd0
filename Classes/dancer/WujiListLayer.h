// The dancers' screen: a page for each to swipe through, opened on the one who is with the player.
#pragma once

#include "dancer/WujiDelegates.h"
#include "ui/CCListView.h"

class WujiLayer;

class WujiListLayer : public Layer, public ProtocolCCListView {
 public:
  explicit WujiListLayer(Weak<ProtocolWujiLayer> delegate);

  // After a reply: the current dancer's page shows what has happened, the others are behind their curtains.
  void showResult(void (WujiLayer::*result)());

  void touchMoving(Moving how) override;
  void showIndex(int index) override;
  void onExit() override;

 private:
  WujiLayer* currentPage() const;  // of the current dancer, or null
  WujiLayer* pageInView() const;
  void lockDuringDance();
  void closeLayer();
  void showHelpInfo();

  Weak<ProtocolWujiLayer> delegate;
  std::vector<WujiLayer*> pages;
  CCListView* pager;
  Sprite* topBanner;  // covers the pages' buttons while they move
};
