// Counts the number in a label from one value to another.
//
//   levelLabel->run(CCLabelNumbTo::create(2.5f, 17, 20));
//   bonusLabel->run(CCLabelNumbTo::create(2, 5, 8)->setLableNumbFormat("+%d%"));
#pragma once

#include "engine/Actions.h"

class CCLabelNumbTo : public engine::IntervalAction {
 public:
  static CCLabelNumbTo* create(float duration, int from, int to);
  CCLabelNumbTo(float duration, int from, int to) : IntervalAction(duration), from(from), to(to) {}
  CCLabelNumbTo* setLableNumbFormat(const std::string& text);  // its "%d" becomes the number

  void update(float progress) override;  // does nothing to a node that is no Label
  engine::Action* copy() const override;

 private:
  int from, to;
  std::string format = "%d";
};
