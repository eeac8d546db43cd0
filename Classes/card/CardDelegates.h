// What the card screens and the model of their lists tell their owners. Every operation may be left out.
#pragma once

#include "engine/Object.h"

class CardResponse;

// Whoever asked for a list of cards gets its pages. `page` is the one that will be asked for next.
struct ProtocolCardListCtr {
  virtual ~ProtocolCardListCtr() = default;
  virtual void receiveCardListResponse(const CardResponse& reply, int page) {}
  // An owner that doesn't ignore empty lists hears of them here, in place of the page. Both tell the player.
  virtual bool ignorCardListEmpty(int page) { return true; }
  virtual void generalCardListEmpty(int page);
  virtual void equipmentCardListEmpty(int page);
};

// The screen that shows the list is told when its cards change without a page for the owner: they have been dropped for
// a new first page, or that page hasn't come.
struct ProtocolCardListLogic {
  virtual ~ProtocolCardListLogic() = default;
  virtual void refreshCardList() = 0;
};

// The picker's owner. He reads the player's choice from CardListLogic.
struct ProtocolCardListContainer {
  virtual ~ProtocolCardListContainer() = default;
  virtual void closeCardList() {}
  virtual void confirmCardList() {}
  virtual void sellCardList() {}
  virtual void cardListDismiss(engine::Object* picker) {}  // it is gone, in whatever way
};

// What the player wants on the collection screen. A card is always the chosen one of the current tab; see CardLogic.
struct ProtocolCardLayer {
  virtual ~ProtocolCardLayer() = default;
  virtual void tabButtonAction(int tab) {}
  virtual void reorderClikCallback() {}  // he has sorted the tab anew
  virtual void moreBtnClikCallback() {}
  virtual void batchSellClikCallback() {}
  virtual void detailClikCallback() {}
  virtual void goToStrengthenClikCallback() {}
  virtual void goToStarUpClikCallback() {}  // generals
  virtual void forgingClikCallback() {}     // equipment: another star …
  virtual void recastClikCallback() {}      // … or other attributes
  virtual void sellClikCallback() {}
  virtual void cardLayerDismiss() {}  // the screen is gone
};

// What he wants on the screen of the batch sale. The chosen cards are those of CardListLogic.
struct ProtocolCardBatchSellLayer {
  virtual ~ProtocolCardBatchSellLayer() = default;
  virtual void reorderBatchClikCallback() {}  // he has sorted them anew
  virtual void sellSelectedClikCallback() {}
  virtual void exitBachSellClikCallback() {}
  virtual void cardBatchSellLayerDismiss() {}  // the screen is gone
};

// What he wants to see of the compendium, by table ids.
struct ProtocalHandBookView {
  virtual ~ProtocalHandBookView() = default;
  virtual void gotoShowHeroCard(int cardTypeId) {}
  virtual void gotoShowWpCard(int cardTypeId) {}
  virtual void gotoShowSkill(int skillId) {}
  virtual void gotoShowBSkill(int skillId) {}  // a passive one
};
