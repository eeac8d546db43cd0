// The screen on which a general gains levels: it feeds other generals or props to him. Shows CardLogic::CurGeneral; the
// generals to choose from and the choice are those of CardListLogic, the props and their choice those of CardLogic.
#pragma once

#include "app/Property.h"
#include "card/CardGrid.h"
#include "strengthen/StrengthenDelegates.h"
#include "strengthen/StrengthenPage.h"

class CardGeneral;
class ExpLine;
class GeneralPanel;

class StrengthenNewLayer : public StrengthenPage, public CardListSource {
 public:
  PROPERTY(Weak<ProtocolStrengthenNewLayer>, Delegate)
  bool init() override;                   // false: there is nothing to show
  void updateView(bool restorePosition);  // other generals or props to choose from
  void selectedGeneralsHasChanged();      // the choice or the general has changed
  void strengthenSuccessExpLineAnim(const CardGeneral& before, const CardGeneral& after);

  void cardTapped(int index) override;
  void refreshCardList() override;
  void starOrderClikCallback();  // most stars first, or last; no button leads here
  void onExit() override;

 private:
  void addPanel();
  void addChoice();
  void showRefining();  // in place of the choice, once he can't gain levels any more
  void propsChosen();
  void tabButtonAction(int tab);
  void closeStrengthenNewLayer();
  void tell(void (ProtocolStrengthenNewLayer::*what)());

  GeneralPanel* panel = nullptr;
  ExpLine* expLine = nullptr;
  Label *costLabel = nullptr, *countLabel = nullptr;
  Node* choice = nullptr;  // all that goes when he can't gain levels any more
  CardGrid *generals = nullptr, *props = nullptr;
  Ref<Object> propSource;
};
