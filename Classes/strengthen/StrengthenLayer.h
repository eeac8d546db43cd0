// The screen on which a general is promoted: what he is and will be, and what that consumes. Shows Strengthen.
#pragma once

#include "app/Property.h"
#include "strengthen/Strengthen.h"
#include "strengthen/StrengthenPage.h"

struct ProtocolStrengthenLayer {
  virtual ~ProtocolStrengthenLayer() = default;
  virtual void strengthenClikCallback() {}
  virtual void quickBuyCallback() {}  // the props that a stage consumes
  virtual void returnClikCallback() {}
  virtual void selectClikCallback(int slot) {}  // of Strengthen::getConsumeCards
  virtual void strengthenLayerDismiss() {}      // it is gone, in whatever way
};

class StrengthenLayer : public StrengthenPage, public ProtocolStrengthenLogic {
 public:
  StrengthenLayer();
  PROPERTY(Weak<ProtocolStrengthenLayer>, Delegate)
  void consumeInfoHasChanged();
  void resetDataAndFresh() override { consumeInfoHasChanged(); }
  void onExit() override;

 private:
  void addSlot(size_t index, Vec2 position);
  Callback<> report(void (ProtocolStrengthenLayer::*what)());
  Node* consumeBg;
};
