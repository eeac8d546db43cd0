// The donations to choose from, two to a row: what each brings the guild and the donor, and a button with its price.
#pragma once

#include <vector>

#include "army/ArmyScreen.h"
#include "protos/ArmyGroup.pb.h"

class ArmyList;

inline bool isPaidInGold(const ArmyGroupDonate& donation) { return donation.donatetype() == 2; }  // else in silver

class DonateListDialog : public ArmyDialog {
 public:
  // Choosing one closes the dialog.
  DonateListDialog(std::vector<ArmyGroupDonate> donations, int limitPerDay, Callback<const ArmyGroupDonate&> chosen);

 private:
  void addRow(int row, Layer* cell);

  ArmyList* list_;
  std::vector<ArmyGroupDonate> donations_;
  Callback<const ArmyGroupDonate&> chosen_;
};
