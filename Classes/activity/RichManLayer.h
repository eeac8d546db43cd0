// Gathering wealth: a few times the player may spend gold, and reels show what the server pays him for it. His numbers
// follow when the reels have come to rest.
#pragma once

#include "activity/ActivityScreen.h"
#include "net/Payment.h"
#include "protos/Activity.pb.h"

class Buttons;
class LogLayer;
class Reels;

class RichManLayer : public ActivityScreen {
 public:
  explicit RichManLayer(const Richman& richman);
  const Richman& getRichman() const { return richman; }  // the latest

  void showMoneyAnimi();                  // a spend is under way
  void stopAnimi(const Richman& result);  // on its gain
  void stopAnimi();                       // it has failed: on 0
  void refresh(const Richman& latest);
  void setLogs(const Richman& latest);

 private:
  void addNumbers();
  void followGold();  // but not while the reels turn
  void updateView();
  void rollGold();
  void moneyClick();
  void askForLogs(float);

  Richman richman;
  int lastGold = 0;  // the player's before the spend
  Paying paying;     // while the reels turn for a gain
  Reels* reels;
  LogLayer* ticker;
  ActivityCountdown* countdown;
  Label *needGoldLabel, *curGoldLabel, *timesLabel;
  Buttons* moneyBtn;
};
