// The three extra attributes of a weapon or an armour, beside its picture: those that it has, the next one, which a tap
// activates for gold, and those still locked. Only cards above two stars have them.
//
//   if (AttributePanel::isFor(card))        // its boxes open over `this`; activate: the player has confirmed it
//     place(ground, make<AttributePanel>(card, this, Callback<>{this, &Page::activate}), {380, 375}, {0, 0});
//   void Page::activate() {
//     request(cmd::activateAttribute, requestFor(card), this, [this](const CardResponse& reply) {
//       …                                        // draw the card anew
//       AttributePanel::congratulate(this);
//     });
//   }
#pragma once

#include "app/SceneGlobals.h"
#include "protos/Card.pb.h"

class AttributePanel : public Node {
 public:
  static bool isFor(const CardEquipment& card);
  // Without a call for it, the next attribute can't be activated.
  AttributePanel(const CardEquipment& card, Node* page, Callback<> activate, Color valueColor = {81, 43, 17});
  static void congratulate(Node* page);

 private:
  void addSlot(int slot);
  void ask();
  const CardEquipment card_;
  Weak<Node> page_;
  const Color valueColor_;
  const Callback<> activate_;
};

// About this card; what activation, recasting, keeping and discarding ask with.
CardRequest requestFor(const CardEquipment& card);

// What their replies say about the card's attributes, and about the price of the next one.
enum class EmptyLists { keep, take };  // what a list that has nothing in it means
void takeAttributes(CardEquipment* card, const CardEquipment& reply, EmptyLists empty = EmptyLists::keep);
