// What is seen when a card has been improved: its picture, and its numbers before and after. Any touch ends it. The
// game shows it for promotions only.
#pragma once

#include "app/Property.h"
#include "team/CardShowView.h"
#include "team/ShopShowView.h"
#include "ui/BaseLayer.h"

struct ProtocolRebornLayer {
  virtual ~ProtocolRebornLayer() = default;
  virtual void rebornLayerDismiss() {}  // it is gone
};

class RebornLayer : public CommonTouchLayer, public ProtocalShopShowView {
 public:
  enum Mode { levelling, promotion };
  RebornLayer(Mode mode, const CardGeneral& before, const CardGeneral& after, int critPercent = 0);
  RebornLayer(const CardEquipment& before, const CardEquipment& after);  // it has gained levels, or a star
  explicit RebornLayer(int propId);
  PROPERTY(Weak<ProtocolRebornLayer>, Delegate)

  float calaGeneralAnimiTime() const { return countingTime; }  // how long his numbers count up
  void LevelUpStepAction();                                    // they swell, one after the other
  void CloseRebornLayer();

  void onExit() override;
  bool touchBegan(const Touch&) override { return true; }
  void touchEnded(const Touch&) override { CloseRebornLayer(); }
  void midBtnClick(Object*) override { CloseRebornLayer(); }

 private:
  RebornLayer();
  void addCard(CardShowView* tile, const char* title);
  void addGain(int exp, int critPercent);
  Label* addRow(const std::string& title, const std::string& before, const std::string& after);  // returns the latter
  Label* addRow(const std::string& title, int before, int after);
  void addCountingRow(const std::string& title, int before, int after);

  Node* ground;
  float rowY = 220;  // of the next one
  float countingTime = 0.5f;
  std::vector<Label*> counting;  // the level, then the attributes
};
