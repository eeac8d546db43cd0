// An activity that ranks players by a score: a main page that leads to the feature in which it is earned, and to four
// others: the story, the rules, the ranking, and the awards to be claimed.
#pragma once

#include "activity/ActivityScreen.h"
#include "protos/ActivitySystem.pb.h"
#include "ui/ShopList.h"

class ActivityLayer : public ActivityScreen, public ProtocolShopListLayer {
 public:
  explicit ActivityLayer(const ActivitySystemList& activity);
  void resetData(const ActivitySystemList& activity);  // after a claim; he stays on his page

  // The rows of ranking and awards (ActivityLayerLists.cpp)
  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int index, Layer* cell, ShopList* list) override;

 private:
  enum class Page { main, story, rule, rank, award };
  void showPage(Page which);  // anew, in place of the one before
  void addMainPage();
  void addStoryPage();
  void addRulePage();
  void addListPage(const char* title);
  Node* addFrames(const char* title);  // returns the inner one
  Sprite* makeBanner() const;
  void doActivityBtnClick();

  Menu* createScoreItemLayer(const AcScoreRank& rank, Layer* cell);  // return the row's button
  Menu* createAwardItemLayer(const AcAwardInfo& award, Layer* cell);

  ActivitySystemList info;
  Page curPage = Page::main;
  Node* page = nullptr;
};
