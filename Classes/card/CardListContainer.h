// The card picker: shows the list that CardListLogic holds, page by page, with the chosen card above it. Its owner asks
// for the list, opens the picker when the first page has come, and reads the choice from the model.
//
//   void TeamCtr::receiveCardListResponse(const CardResponse&, int) {
//     if (picker) return picker->refreshCardList();
//     picker = CardListContainer::open(this);  // closeCardList and confirmCardList: remove it
//   }
//
// Whether one card or several can be chosen, and whether they are meant for sale, depends on how the list was asked
// for.
#pragma once

#include "app/Property.h"
#include "card/CardDelegates.h"
#include "card/CardGrid.h"
#include "team/CardPage.h"
#include "team/OrderLayers.h"
#include "ui/Buttons.h"

class CardListLogic;
class CardResponse;
class HeroShowView;

class CardListContainer : public CardPage, public CardListSource, public ProtocolOrderLayer {
 public:
  static CardListContainer* open(Weak<ProtocolCardListContainer> delegate);

  // The same step by step
  PROPERTY(Weak<ProtocolCardListContainer>, Delegate)
  PROPERTY(bool, ShowForging)  // with the attributes of equipment
  void initUi();

  void refreshCardList() override;                // a page has come
  void selectedGeneralsHasChanged(bool refresh);  // the chosen card has changed; with the list, too
  void disableConfirmBtn();
  HeroShowView* getHeroShowView() const;  // the chosen general; null when there is none

  void onExit() override;

  // The grid
  void cardTapped(int index) override;

  // No button leads to these.
  void initOrderMethodLayer();          // filters, too
  void headImgClikCallback(int index);  // the card's page
  void reorderClikCallback() override;

 private:
  void addList();
  void addChoice();  // the chosen card
  void showTeamValue();
  void addCoinStrip();
  void showCoins();
  void close();
  void activate();
  void activated(const CardResponse& reply);

  CardListLogic* model = nullptr;
  Node* previewLayer = nullptr;
  CardGrid* grid = nullptr;
  Buttons* confirmButton = nullptr;  // null in lists that only show, or sell
  Label* tabelCoin = nullptr;        // null unless several can be chosen
};
