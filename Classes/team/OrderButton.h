// The button that says how a list of cards is sorted. A tap opens the chooser below it, another one closes that.
//
//   sorting = place(ground, make<OrderButton>(0, 1, 1, Callback<>{this, &CardLayer::sorted}), {319, 620});
#pragma once

#include "team/OrderLayers.h"
#include "ui/OpenScreen.h"

class Buttons;

class OrderButton : public Node, public ProtocolOrderLittleLayer {
 public:
  OrderButton(int cardSelectType, int cardEntry, int cardClass, Callback<> chosen);
  void setCardClass(int cardClass);  // the screen shows another of its lists
  void closeChooser() { chooser_.close(); }

  void littleReorderClikCallback() override;

 private:
  void tapped();
  void showOrder();
  const int cardSelectType_, cardEntry_;
  int cardClass_;
  const Callback<> chosen_;
  Buttons* button_;
  OpenScreen<OrderLittleLayer> chooser_;
};
