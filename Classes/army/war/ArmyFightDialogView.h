// The guild war's dialogs: a title, a few lines, and either a question or a single button that closes it.
//
//   addChild(ArmyFightDialogView::askToGiveUp(cityName, {this, &ArmyFightView::giveUp}));
#pragma once

#include <vector>

#include "army/ArmyScreen.h"
#include "army/war/ArmyFightModel.h"

class ArmyFightDialogView : public ArmyDialog {
 public:
  // Questions; `agreed` is the left button's.
  static ArmyFightDialogView* askToSignUp(const std::string& city, Callback<> agreed);
  static ArmyFightDialogView* askToBuyToken(int price, Callback<> agreed);
  static ArmyFightDialogView* askToInspire(Inspiration kind, const ArmyFight_InspireInfo& terms, bool tellsFreeUses,
                                           Callback<> agreed);
  static ArmyFightDialogView* askToGiveUp(const std::string& city, Callback<> agreed);

  // News
  static ArmyFightDialogView* warStarts();
  static ArmyFightDialogView* battleOver(bool isWon, int reputation, int pay);
  static ArmyFightDialogView* cityCaptured(const std::string& guild, const std::string& city);
  static ArmyFightDialogView* timeOver();

  struct Line {
    std::string text;
    Color color = yellow;
    float size = 16, width = 380;
    bool isPrice = false;  // gold follows
  };
  ArmyFightDialogView(const std::string& title, const std::vector<Line>& lines, Callback<> agreed = {});

 private:
  void addLines(const std::vector<Line>& lines);
};
