// What is seen when a general has been promoted: his card, and his numbers before and after. Any touch ends it.
#pragma once

#include "app/Property.h"
#include "ui/BaseLayer.h"

class CardGeneral;

struct ProtocolRebornLayer {
  virtual ~ProtocolRebornLayer() = default;
  virtual void rebornLayerDismiss() {}  // it is gone
};

class RebornLayer : public CommonTouchLayer {
 public:
  RebornLayer(const CardGeneral& before, const CardGeneral& after);
  PROPERTY(Weak<ProtocolRebornLayer>, Delegate)

  void onExit() override;
  bool touchBegan(const Touch&) override { return true; }
  void touchEnded(const Touch&) override;
};
