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
  void refreshCardList() override;
  void onExit() override;

  void cardTapped(int index) override;
  MenuItem* makeCard(int index, Callback<MenuItem*> tapped) const override;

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
