// Promotion of generals: opens its screen, lets the player choose the generals that a star consumes, and asks the
// server. Back it goes to where it was opened, the collection or the team screen.
#pragma once

#include "app/Singleton.h"
#include "card/CardDelegates.h"
#include "strengthen/RebornLayer.h"
#include "strengthen/StrengthenLayer.h"
#include "ui/CommonMultBuyView.h"
#include "ui/OpenScreen.h"

class CardListContainer;
class ItemResponse;

class StrengthenCtr : public engine::Object,
                      public Singleton<StrengthenCtr>,
                      public ProtocolStrengthenLayer,
                      public ProtocolCardListContainer,
                      public ProtocolCardListCtr,
                      public ProtocolRebornLayer,
                      public ProtocalCommonMultBuyView {
 public:
  static constexpr int talisman = 1071;  // the item that a stage consumes

  void initStrengthenLogicNull();  // the player is still to choose somebody
  void initStrengthenLogicGeneral(const CardGeneral& general);

  // The screen
  void strengthenClikCallback() override;
  void quickBuyCallback() override;
  void returnClikCallback() override;
  void selectClikCallback(int slot) override;
  void strengthenLayerDismiss() override;
  void rebornLayerDismiss() override;

  // Choosing a general to consume
  void receiveCardListResponse(const CardResponse&, int) override;
  bool ignorCardListEmpty(int) override { return false; }
  void generalCardListEmpty(int) override;
  void closeCardList() override;
  void confirmCardList() override;

  // Buying talismans
  void exchangeBtnClick(commonMultBuyView* sender) override;
  void commonMultBuyViewDismiss(commonMultBuyView*) override;

 private:
  void strengthenResponse(const CardResponse& reply);
  void quickBuyItemInfoResponse(const ItemResponse& reply);

  OpenScreen<StrengthenLayer> strengthenLayer;
  OpenScreen<CardListContainer> cardListContainer;
  OpenScreen<RebornLayer> rebornLayer;
  OpenScreen<commonMultBuyView> multBuyItemLayer;
  int curConsumeIdx = 0;  // the slot that is being filled
};
