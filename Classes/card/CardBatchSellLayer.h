// The batch sale: up to 15 cards of one tab of the collection are ticked and sold together. Shows what CardListLogic
// holds.
#pragma once

#include "app/Property.h"
#include "card/CardDelegates.h"
#include "card/CardGrid.h"
#include "card/CardScreen.h"

class CardBatchSellLayer : public CardScreen, public CardListSource {
 public:
  explicit CardBatchSellLayer(int tab);
  PROPERTY(Weak<ProtocolCardBatchSellLayer>, Delegate)
  void updateView();  // a page has come
  void onExit() override;

  void cardTapped(int index) override;
  void moreTapped() override;

 private:
  void updateSellInfoView();
  void tell(void (ProtocolCardBatchSellLayer::*what)());
  void sorted() { tell(&ProtocolCardBatchSellLayer::reorderBatchClikCallback); }
  void sell() { tell(&ProtocolCardBatchSellLayer::sellSelectedClikCallback); }
  void leave() { tell(&ProtocolCardBatchSellLayer::exitBachSellClikCallback); }

  const int tab;
  CardGrid* cardList;
  Node* sellInfoBg;
};
