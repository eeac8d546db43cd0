// The small dialogs of the internal affairs: what an upgrade of the guild needs and has brought, what an affair has.
#pragma once

#include <vector>

#include "army/ArmyScreen.h"

class ArmyGroupInternal;
class ArmyGroupUpgrade;
class ArmyLogic;

class ArmyUpgradeDialog : public ArmyDialog {
 public:
  static ArmyUpgradeDialog* notYet(const ArmyGroupUpgrade& next, int buildValue);
  static ArmyUpgradeDialog* askToUpgrade(const ArmyGroupUpgrade& next, Callback<> agreed);
  static ArmyUpgradeDialog* upgraded(const ArmyLogic& before);  // with what saveOldInfo() kept, and the old affairs
  static ArmyUpgradeDialog* affairDone(const ArmyGroupInternal& affair);

  static std::string missingBuildValue(const ArmyGroupUpgrade& next, int buildValue);  // as a sentence

  struct Line {
    float y;
    Color color;
    std::string text;
  };
  ArmyUpgradeDialog(const std::string& title, const std::vector<Line>& lines, Callback<> agreed);
};
