// The treasure screen: a cell for each treasure with its result, its chips and its button, and the player's truce above
// them. It shows PatternLogic, keeps the countdowns running, and decides nothing.
#pragma once

#include <map>

#include "ui/BaseLayer.h"
#include "ui/Buttons.h"
#include "ui/ShopList.h"

class ChipConfig;
struct Treasure;

struct ProtocolPatternLayer {
  virtual ~ProtocolPatternLayer() = default;
  virtual void closePatternLayer() = 0;
  virtual void toAvoidWar() = 0;
  virtual void resultClikCallback(int treasureId) = 0;
  virtual void composeClikCallback(int treasureId) = 0;
  virtual void chipsClikCallback(int treasureId, int position) = 0;
};

class PatternLayer : public CommonTouchLayer, public ProtocolShopListLayer {
 public:
  explicit PatternLayer(Weak<ProtocolPatternLayer> delegate);
  void refreshPatternList();  // stays where the player has scrolled to
  void lockList() { patternList->setIsCanMove(false); }
  void update(float dt) override;

 private:
  int getCellCount(ShopList*) override;
  Size getCellSize(ShopList*) override { return {428, 260}; }
  void addCell(int index, Layer* cell, ShopList*) override;
  MenuItem* makeComposeButton(const Treasure& treasure);
  MenuItem* makeResultButton(const Treasure& treasure);
  MenuItem* makeChipButton(const Treasure& treasure, int position);
  void showTruce();

  // A button's handler, which tells the delegate.
  template <class... Values>
  auto report(void (ProtocolPatternLayer::*what)(Values...), Values... values) {
    return [owner = delegate, what, values...] {
      if (owner) (owner.get()->*what)(values...);
    };
  }

  const Weak<ProtocolPatternLayer> delegate;
  ShopList* patternList = nullptr;
  std::map<int, Weak<Label>> countdownLabels;  // by treasure
  Buttons *avoidWarButton = nullptr, *avoidWarActiveButton = nullptr;
  Label* avoidWarTimeLabel = nullptr;
};
