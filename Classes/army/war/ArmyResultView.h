// Reveals a card: its back turns and gives way to the card in a wheel of light. One button leads to its page, the other
// closes. The army shop itself shows purchases through DropCtr.
#pragma once

#include <variant>

#include "protos/Card.pb.h"
#include "ui/BaseLayer.h"

class ArmyResultView : public CommonTouchLayer {
 public:
  using Card = std::variant<std::monostate, CardGeneral, CardEquipment>;
  explicit ArmyResultView(Card card);

 private:
  Node* makeTile() const;
  void gotoClick();

  Card card_;
};
