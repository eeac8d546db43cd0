// A card of the player's with its values, and a button for all that can be done with it.
//
//   place(this, make<CardPanel>(card, tab, Callback<CardWish>{this, &CardLayer::tell}), {0, 104});
#pragma once

#include "app/SceneGlobals.h"
#include "card/CardDelegates.h"
#include "protos/Card.pb.h"

using CardWish = void (ProtocolCardLayer::*)();  // what a button asks for

class CardPanel : public Node {
 public:
  CardPanel(const CardGeneral& card, int tab, Callback<CardWish> tapped);
  CardPanel(const CardEquipment& card, int tab, Callback<CardWish> tapped);
  Menu* getMenu() const { return menu_; }  // its buttons

 private:
  void addUnknown(int typeId);  // no table knows the card
  void addHead(Sprite* head, const std::string& name, int price);
  void addLine(float y, std::initializer_list<std::string> texts);
  void addButton(float x, const char* caption, CardWish wish);
  const int tab_;
  const Callback<CardWish> tapped_;
  Menu* menu_;
};
