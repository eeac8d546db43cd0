// The donations to choose from, two to a row: what each brings the guild and the donor, and a button with its price.
#pragma once

#include <vector>

#include "army/ArmyScreen.h"
#include "protos/ArmyGroup.pb.h"
#include "ui/ShopList.h"

inline bool isPaidInGold(const ArmyGroupDonate& donation) { return donation.donatetype() == 2; }  // else in silver

class DonateListDialog : public ArmyDialog, public ProtocolShopListLayer {
 public:
  // Choosing one closes the dialog.
  DonateListDialog(std::vector<ArmyGroupDonate> donations, int limitPerDay, Callback<const ArmyGroupDonate&> chosen);

  Size getCellSize(ShopList*) override { return {390, 254}; }
  int getCellCount(ShopList*) override { return static_cast<int>((donations_.size() + 1) / 2); }
  void addCell(int row, Layer* cell, ShopList* list) override;

 private:
  std::vector<ArmyGroupDonate> donations_;
  Callback<const ArmyGroupDonate&> chosen_;
};
