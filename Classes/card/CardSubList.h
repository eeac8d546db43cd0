// Another way to show CardLogic's current tab: one panel a card, with all that can be done with it. No screen uses it.
#pragma once

#include "app/Property.h"
#include "card/CardPanel.h"
#include "ui/ListBoxClass.h"

class CardSubList : public ListBoxClass {
 public:
  CardSubList();
  PROPERTY(Weak<ProtocolCardLayer>, Delegate)  // the card that he is asked about becomes the chosen one
  void UpdataInf(bool stay = false);           // the cards have changed; stay: where the player has scrolled to
  void ShowItems(int index, Layer* cell) override;
};

// Puts generals in another order: 1 star rising, 2 falling, 3 level rising, 4 falling, 5 force, 6 intelligence, 7
// command, from the highest. Others stay as they are. Equal ones keep their order.
void sortGenerals(std::vector<CardGeneral>& generals, int order);
