// How many does the player want? A number on a plate, which is the node's position, between buttons that take 1 or 10
// off and add as many. It begins at 1 and stops at 0.
#pragma once

#include "app/SceneGlobals.h"

class QuantityPicker : public Node {
 public:
  explicit QuantityPicker(Callback<> changed);  // by one of its buttons
  int getQuantity() const { return quantity; }
  void setQuantity(int wanted);

 private:
  int quantity = 0;
  Label* number;
};
