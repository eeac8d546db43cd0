// The screen on which a general gains levels: it feeds other generals or props to him. Shows CardLogic::CurGeneral; the
// generals to choose from and the choice are those of CardListLogic, the props and their choice those of CardLogic.
#pragma once

#include "app/Property.h"
#include "strengthen/StrengthenDelegates.h"
#include "ui/BaseLayer.h"

class CardGeneral;

class StrengthenNewLayer : public CommonTouchLayer {
 public:
  PROPERTY(Weak<ProtocolStrengthenNewLayer>, Delegate)
  bool init();                                             // false: there is nothing to show
  void updateView(bool restorePosition);                   // other generals or props to choose from
  void selectedGeneralsHasChanged(bool keepListPosition);  // the choice or the general has changed
  void strengthenSuccessExpLineAnim(const CardGeneral& before, const CardGeneral& after);
};
