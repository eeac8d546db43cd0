// Promotion of generals: opens its screen, lets the player choose the generals that a star consumes, and asks the
// server. Back it goes to where it was opened, the collection or the team screen.
#pragma once

#include "app/Singleton.h"
#include "strengthen/RebornLayer.h"
#include "strengthen/StrengthenLayer.h"
#include "ui/CommonMultBuyView.h"
#include "ui/OpenScreen.h"

class ItemResponse;

class StrengthenCtr : public engine::Object,
                      public Singleton<StrengthenCtr>,
                      public ProtocolStrengthenLayer,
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

  // Buying talismans
  void exchangeBtnClick(commonMultBuyView* sender) override;
  void commonMultBuyViewDismiss(commonMultBuyView*) override;

 private:
  void strengthenResponse(const CardResponse& reply);
  void quickBuyItemInfoResponse(const ItemResponse& reply);

  OpenScreen<StrengthenLayer> strengthenLayer;
  OpenScreen<RebornLayer> rebornLayer;
  OpenScreen<commonMultBuyView> multBuyItemLayer;
};
