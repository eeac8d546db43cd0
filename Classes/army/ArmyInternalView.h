// The guild's internal affairs: its level and what the next one needs, the buttons to donate and to upgrade, and the
// affairs that members can do, three to a row. It shows what ArmyLogic holds.
#pragma once

#include "army/ArmyScreen.h"
#include "ui/ShopList.h"

class ArmyGroupInternal;
class HeroBlood;

struct ProtocalArmyInternalView {
  virtual ~ProtocalArmyInternalView() = default;
  virtual void donateClick() = 0;
  virtual void upgradeArmyClick() = 0;
  virtual void doInternalClick(int index) = 0;
};

class ArmyInternalView : public ArmyScreen, public ProtocolShopListLayer {
 public:
  explicit ArmyInternalView(Weak<ProtocalArmyInternalView> delegate);
  void changeArmyGroupInfo();  // the guild's figures have changed
  void updateView();           // the affairs have; stays where the player has scrolled to

  Size getCellSize(ShopList*) override { return {446, 112}; }
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList* list) override;

 private:
  void addInformation(Node* panel);
  MenuItem* makeAffair(int index);

  Weak<ProtocalArmyInternalView> delegate_;
  Label* level_ = nullptr;  // these are null without a guild
  HeroBlood* expBuild_ = nullptr;
  Buttons *donateBtn_ = nullptr, *upgradeBtn_ = nullptr;
  Node* outlook_ = nullptr;  // the lines about the next level
  ShopList* internalList_ = nullptr;
};
