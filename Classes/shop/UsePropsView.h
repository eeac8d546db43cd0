// Where the player uses props outside the bag. Each dialog tells what he has chosen and leaves the rest to its owner.
#pragma once

#include <vector>

#include "ui/BaseLayer.h"
#include "ui/CommonTipBox.h"
#include "ui/ShopList.h"

class ItemConfig;

bool hasOpened(const std::string& feature);  // the player's level, by the feature's key in the tables

// What the player is short of.
struct Shortage {
  std::string title, tip;
  bool showWays = false;  // to features that don't need it
  bool showFind = false;  // explore is one of them; the game doesn't offer that
};

// He has props that help: a list, each with a button. It stays open, and shows what is left.
class UsePropsView : public CommonTipBox, public ProtocolShopListLayer {
 public:
  UsePropsView(const Shortage& shortage, std::vector<ItemConfig*> props, Callback<int> use);  // gets the prop's id

  Size getCellSize(ShopList*) override { return {400, 176}; }
  int getCellCount(ShopList*) override { return static_cast<int>(props.size()); }
  void addCell(int index, Layer* cell, ShopList* list) override;

 private:
  const std::vector<ItemConfig*> props;
  const Callback<int> use;
  ShopList* list;
};

// He has none: one button buys a prop and uses it at once. That closes the dialog.
class UseGoldPropsView : public CommonTipBox {
 public:
  UseGoldPropsView(const Shortage& shortage, Callback<> use);
};

// Props that give a general experience; as UsePropsView.
class UsePropsExpView : public CommonTouchLayer, public ProtocolShopListLayer, public ProtocalMBasicLayer {
 public:
  explicit UsePropsExpView(Callback<int> use);

  void exitMbasicLayer() override { removeFromParent(); }
  Size getCellSize(ShopList*) override { return {434, 157}; }
  int getCellCount(ShopList*) override;
  void addCell(int index, Layer* cell, ShopList* list) override;

 private:
  const Callback<int> use;
  ShopList* list;
};

// The kind of equipment on which a prop is to be used: 2 weapon, 3 armour, 4 horse. Closes with the choice.
class SelectWpsView : public CommonTouchLayer, public ProtocalMBasicLayer {
 public:
  explicit SelectWpsView(Callback<int> chosen);
  void exitMbasicLayer() override { removeFromParent(); }
};
