// What the screens that improve equipment want of their owner, who sends the requests. Every operation may be left out.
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
