// The duel at the smithy: both fists swing, open to the hands that were played, and a panel tells what that has
// brought. It takes every touch, and goes by itself after four seconds.
#pragma once

#include "ui/BaseLayer.h"

class SmithyTipLayer : public CommonTouchLayer {
 public:
  struct Bout {
    int tier;
    int playerHand, smithHand;  // 1 rock, 2 scissors, 3 paper
    std::string result;         // "-1" lost, "0" drawn, else won
    int prize;
    int guessNum;  // bouts today, with this one
  };
  explicit SmithyTipLayer(const Bout& bout);

 private:
  void close();

  bool wasLastForSilver;
};
