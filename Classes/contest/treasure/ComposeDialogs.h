// The dialogs on the way from chips to a treasure. Each closes itself when the player has chosen.
#pragma once

#include "contest/treasure/TreasureResult.h"
#include "contest/treasure/TreasureWidgets.h"

// The normal way, which takes time, or the quick one, which takes gold?
class SelectAvoidLayer : public TreasureBox {
 public:
  SelectAvoidLayer(const TreasureResult& result, int needTime, int quickCost, Callback<> normal, Callback<> quick);

 private:
  Node* addEntry(const TreasureResult& result, float y, const std::string& time, const char* caption,
                 Callback<> chosen);
};

// Is the quick way worth its gold?
class QukAvoidLayer : public TreasureBox {
 public:
  QukAvoidLayer(int cost, Callback<> confirmed);
};

// The normal way has begun: how long it takes, and that the chips can be plundered meanwhile.
class AvoidDialogLayer : public TreasureBox {
 public:
  AvoidDialogLayer(int64_t completeTime, const std::string& resultName);
  void update(float dt) override;

 private:
  const int64_t completeTime;
  Label* lableTime = nullptr;
};
