// Asks whether the player wants to pay for a further team. Either answer closes it.
#pragma once

#include "app/Property.h"
#include "team/TeamDelegates.h"
#include "ui/BaseLayer.h"

class TipOpenTeamView : public CommonTouchLayer {
 public:
  static TipOpenTeamView* create(int coinType, int amount) { return make<TipOpenTeamView>(coinType, amount); }
  TipOpenTeamView(int coinType, int amount);
  PROPERTY(Weak<ProtocalTipOpenTeamView>, Delegate)

 private:
  void open();
};
