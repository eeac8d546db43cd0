// What the screens that improve cards want of their owner, who sends the requests. Every operation may be left out.
#pragma once

#include <string>

#include "engine/Object.h"

struct ProtocolEqumentStrengthenLayer {
  virtual ~ProtocolEqumentStrengthenLayer() = default;
  virtual void equmentStrengthen() {}           // one level more
  virtual void equipToforgingClikCallback() {}  // at the level cap: on to forging
  virtual void closeEqumentStrengthenLayer(int strengthenType) {}
  virtual void equmentStrengthenDismiss() {}  // it is gone, in whatever way
};

struct ProtocolForgingLayer {
  virtual ~ProtocolForgingLayer() = default;
  virtual void forging(int luckItems) {}                                  // one star more
  virtual void forgingActiationRequest() {}                               // the next attribute
  virtual void forgingRecatingRequest(const std::string& lockedLines) {}  // "1|3"
  virtual void forgingSaveRecatRequest() {}
  virtual void forgingCancelRecatRequest() {}
  virtual void closeForgingLayer() {}
  virtual void forgingLayerDismiss() {}
};

// The same for the screen that feeds a general.
struct ProtocolStrengthenNewLayer {
  virtual ~ProtocolStrengthenNewLayer() = default;
  virtual void snlTabButtonAction(int tab) {}    // 0 feeds generals, 1 props
  virtual void multipleClikCallback() {}         // the player has chosen other generals …
  virtual void cardExpMultipleClikCallback() {}  // … or other props
  virtual void strengthenClikCallback() {}
  virtual void refineClikCallback() {}  // at the level cap: on to his promotion
  virtual void closeStrengthenNewLayer() {}
  virtual void StrengthenNewLayerDismiss() {}
};

// And for the exchange of equipment. The source hands its star and level on to the target.
struct ProtocolEquipmentExchangStarLayer {
  virtual ~ProtocolEquipmentExchangStarLayer() = default;
  virtual void srcEquipmentSelectedClikCallback() {}  // the player wants to choose it
  virtual void dstEquipmentSelectedClikCallback() {}
  virtual void srcEquipmentPreviewClikCallback() {}  // … or to see what becomes of it
  virtual void dstEquipmentPreviewClikCallback() {}
  virtual void exchangeClikCallback() {}
  virtual void exitEquipmentExchangClikCallback() {}
  virtual void EquipmentExchangStarLayerDismiss() {}
};
