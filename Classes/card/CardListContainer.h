// The card picker: shows the list that CardListLogic holds, page by page, with the chosen card above it. Its owner asks
// for the list, opens the picker when the first page has come, and reads the choice from the model.
//
//   void TeamCtr::receiveCardListResponse(const CardResponse&, int) {
//     if (picker) return picker->refreshCardList();
//     auto* view = make<CardListContainer>();
//     view->setShowForging(true);      // with the attributes of equipment
//     view->initUi();
//     view->setDelegate(this);         // closeCardList and confirmCardList: remove it
//     picker = place(g_gameMidBg, view, {0, 0});
//   }
//
// Whether one card or several can be chosen, and whether they are meant for sale, depends on how the list was asked
// for.
#pragma once

#include "app/Property.h"
#include "card/CardDelegates.h"
#include "team/CardPage.h"
#include "team/OrderLayers.h"
#include "ui/Buttons.h"
#include "ui/ShopList.h"

class AnimationLayer;
class CardListLogic;
class CardResponse;
class HeroShowView;

class CardListContainer : public CardPage, public ProtocolShopListLayer, public ProtocolOrderLittleLayer {
 public:
  PROPERTY(Weak<ProtocolCardListContainer>, Delegate)
  PROPERTY(bool, ShowForging)
  void initUi();
  void refreshCardList();                         // a page has come
  void selectedGeneralsHasChanged(bool refresh);  // the chosen card has changed; with the list, too
  void disableConfirmBtn();
  HeroShowView* getHeroShowView() const;  // the chosen general; null when there is none

  void onExit() override;

  // The grid
  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList* list) override;
  void ChangePosInfoCallBack(int position) override;

  // The sort chooser
  void littleReorderClikCallback() override;

 private:
  void addList();
  void addChoice();  // the chosen card
  void addCoinStrip();
  void showCoins();
  void showSortCaption();
  void showMarks();
  void showArrows(bool shown);

  void select(int index);
  void toggle(int index);
  int priceOf(int index) const;
  void close();
  void more();
  void openSorting();
  void activate();
  void activated(const CardResponse& reply);

  CardListLogic* model = nullptr;
  Node* previewLayer = nullptr;
  ShopList* gridList = nullptr;
  Node* remindText = nullptr;
  std::vector<AnimationLayer*> arrows;
  Buttons* reorderMenu = nullptr;
  Buttons* confirmButton = nullptr;  // null in lists that only show, or sell
  Label* tabelCoin = nullptr;        // null unless several can be chosen
  Weak<OrderLittleLayer> orderLittleLayer;
  bool recordLayerPos = false;  // the next refresh stays where the player has scrolled to
};
