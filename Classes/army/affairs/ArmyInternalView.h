// The guild's internal affairs: its level and what the next one needs, the buttons to donate and to upgrade, and the
// affairs that members can do, three to a row. It shows what ArmyLogic holds.
#pragma once

#include "army/ArmyDelegates.h"
#include "army/ArmyScreen.h"

class ArmyList;
class HeroBlood;

class ArmyInternalView : public ArmyScreen {
 public:
  explicit ArmyInternalView(Weak<ProtocalArmyInternalView> delegate);
  void changeArmyGroupInfo();  // the guild's figures have changed
  void updateView();           // the affairs have; stays where the player has scrolled to
  void endDonating();          // he has used up today's donations

 private:
  void addInformation(Node* panel);
  void addRow(int row);
  MenuItem* makeAffair(int index);

  Weak<ProtocalArmyInternalView> delegate_;
  Label* level_ = nullptr;  // these are null without a guild
  HeroBlood* expBuild_ = nullptr;
  Buttons *donateBtn_ = nullptr, *upgradeBtn_ = nullptr;
  Node* outlook_ = nullptr;  // the lines about the next level
  ArmyList* internalList_ = nullptr;
};
