// The smithy: rock, scissors, paper against one of three smiths, for refining points. Its first page offers the smiths,
// its second the hands. It sees to it that the player can pay; the server decides the bout.
#pragma once

#include <vector>

#include "app/Property.h"
#include "find/FindPanel.h"
#include "protos/Guess.pb.h"

inline constexpr const char* FIND_SMITHY_NETNULLTIPS = "网络异常，请重试！";
inline constexpr int silverBoutsADay = 20;  // further ones cost gold

class SmithyLayer : public FindPanel {
 public:
  static constexpr DailyId game = dailySmithy;
  explicit SmithyLayer(Weak<ProtocolSmithyLayer> delegate);

  // From the server; shown by the next refresh
  PROPERTY(std::vector<GuessConf>, GuessConfs)  // a row a tier
  PROPERTY(int, GuessNum)                       // bouts today
  PROPERTY(bool, NetInit)                       // they hold, and he may play
  void resetDataAndFresh() override;

 private:
  Node* makeTierPage();
  Node* makeGuessPage();
  void showTiers();
  void showPrices(const GuessConf& tier);

  const GuessConf* rowOf(int tier) const;  // null when the server has sent none
  int getVipNeeded() const;                // for the third tier
  void chooseTier(int tier);
  void turnTo(int tier);
  void play(int choice);
  void tellNotReady();

  Weak<ProtocolSmithyLayer> delegate;
  int listSltType = 0;  // the tier whose hands are shown, 1 to 3; 0: the first page
  Node *tierPage, *guessPage;
  Node* numbers;  // of the page that is shown
  std::vector<Label*> vipMarks;
};
