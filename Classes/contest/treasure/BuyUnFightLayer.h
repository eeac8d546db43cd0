// The truce cards. While a truce runs nobody plunders the player, nor does he plunder. One box lists the two kinds, to
// buy or to use, with the time that is left; a second takes its place to ask how many he buys.
#pragma once

#include "contest/treasure/TreasureWidgets.h"

class QuantityPicker;

struct BuyUnFightDialogLayer {
  virtual ~BuyUnFightDialogLayer() = default;
  virtual void BuyUnfightToolsRequest(int cardId, int count) = 0;
  virtual void UseUnfightToolsRequest(int cardId) = 0;
  virtual void CancelUnfightToolsRequest() = 0;
};

class BuyUnFightLayer : public Layer {
 public:
  explicit BuyUnFightLayer(Weak<BuyUnFightDialogLayer> delegate);
  void reflush();  // the cards have changed
  void update(float dt) override;

 private:
  static constexpr int nothing = -1;

  Node* createItem(int index);
  void showPurchase();
  void choose(int index);  // the card to buy, or nothing: the list
  void buy();

  const Weak<BuyUnFightDialogLayer> delegate;
  TreasureBox *listBox = nullptr, *buyBox = nullptr;
  Node *entries = nullptr, *purchase = nullptr;  // what changes in them
  Node* truceLine = nullptr;
  Label* timeLabel = nullptr;
  QuantityPicker* buyCount = nullptr;
  int buying = nothing;
};
