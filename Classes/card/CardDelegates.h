// What the card picker and its model tell their owners. Every operation may be left out.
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

// The picker's owner. He reads the player's choice from CardListLogic.
struct ProtocolCardListContainer {
  virtual ~ProtocolCardListContainer() = default;
  virtual void closeCardList() {}
  virtual void confirmCardList() {}
  virtual void sellCardList() {}
  virtual void cardListDismiss(engine::Object* picker) {}  // it is gone, in whatever way
};
