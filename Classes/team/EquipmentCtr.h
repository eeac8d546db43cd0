// What controllers have in common whose screens lead to the player's equipment: its page, and the screens on which it
// is strengthened, forged and recast. Those work on this class's copy of the card; its owner hears what becomes of it.
#pragma once

#include <optional>

#include "net/Request.h"
#include "protos/Card.pb.h"
#include "strengthen/StrengthenDelegates.h"
#include "team/TeamDelegates.h"
#include "ui/OpenScreen.h"

class EqumentStrengthenLayer;
class ForgingLayer;
class WpCardView;
enum class EmptyLists;

class EquipmentCtr : public engine::Object,
                     public ProtocalWpCardView,
                     public ProtocolEqumentStrengthenLayer,
                     public ProtocolForgingLayer {
 public:
  // Of its page
  void gotoStrengthenWp(const CardEquipment* equipment) override;
  void gotoForgingWp(const CardEquipment* equipment, bool forStar) override;
  void wpCardActiationRequest() override;

  // Of the screens that improve it
  void equmentStrengthen() override;
  void equipToforgingClikCallback() override;
  void closeEqumentStrengthenLayer(int) override;
  void equmentStrengthenDismiss() override;
  void forging(int luckItems) override;
  void forgingActiationRequest() override;
  void forgingRecatingRequest(const std::string& lockedLines) override;
  void forgingSaveRecatRequest() override;
  void forgingCancelRecatRequest() override;
  void closeForgingLayer() override;
  void forgingLayerDismiss() override;

 protected:
  virtual void showScreenBehind(bool visible) = 0;  // the owner's own, from which all this has been opened
  virtual void equipmentChanged(const CardEquipment& equipment) = 0;
  virtual OrAsk<engine::Callback<>> equipmentList() = 0;  // what tells how it is when nobody knows

  OpenScreen<WpCardView> wpCardView;
  OpenScreen<EqumentStrengthenLayer> equmentStrengthenLayer;
  OpenScreen<ForgingLayer> forgingLayer;

 private:
  OrAsk<engine::Callback<>> beginAnew();
  void askAboutEquipment(CardCommand command, const CardRequest& message,
                         void (EquipmentCtr::*done)(const CardResponse&));
  void strengthened(const CardResponse&);
  void forged(const CardResponse& reply);
  template <EmptyLists empty, void (ForgingLayer::*done)()>
  void attributesChanged(const CardResponse& reply);

  std::optional<CardEquipment> cardEquipment;  // that the two screens work on
};
