// The collection: the player's generals, equipment and treasures in three tabs, and below them the chosen card with
// what can be done with it. Shows what CardLogic holds; its owner loads that.
//
//   auto* screen = make<CardLayer>();
//   screen->setDelegate(this);
//   place(g_gameMidBg, screen, {0, 0});
//   screen->updateView();               // cards have come, gone or changed
#pragma once

#include "app/Property.h"
#include "card/CardGrid.h"
#include "card/CardPanel.h"
#include "card/CardScreen.h"
#include "ui/TabButton.h"

class OrderButton;

class CardLayer : public CardScreen, public CardGridSource, public ProtocolCardListLogic, public TabButtonDelegate {
 public:
  CardLayer();
  PROPERTY(Weak<ProtocolCardLayer>, Delegate)
  void updateView(bool stay = false);  // stay: where the player has scrolled to
  void updateTab();                    // CardLogic has changed its tab
  void refreshCardList() override { updateView(true); }
  void onExit() override;

  // The cards
  int getCardCount() const override;
  bool hasMoreCards() const override;
  bool isKnownEmpty() const override;
  MenuItem* makeCard(int index, Callback<MenuItem*> tapped) const override;
  bool isCardChosen(int index) const override;
  Node* makeMark() const override;
  void cardTapped(int index) override;
  void moreTapped() override { tell(&ProtocolCardLayer::moreBtnClikCallback); }

  // The tabs
  Node* getTabButtonTitle(int index, TabButton*) override;
  Node* getTabButtonHiliTitle(int index, TabButton*) override;
  Sprite* getTabButtonHiliItem(TabButton*) override;
  Sprite* getTabButtonNormalItem(TabButton*) override;
  void tabButtonAction(int index, TabButton*) override;

 private:
  void updateSelectInfoView();
  void tell(CardWish wish);
  void sorted() { tell(&ProtocolCardLayer::reorderClikCallback); }
  void batchSell() { tell(&ProtocolCardLayer::batchSellClikCallback); }

  OrderButton* reorderMenu;
  TabButton* tabs;
  CardGrid* collectionList;
  Node* selectInfoBg;
};
