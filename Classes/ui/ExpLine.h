// The experience bar of cards and players, with "current/needed" on it.
//
//   auto* line = place(panel, ExpLine::create(30, 100), {106, 10}, {0, 0});
//   line->updateVirtualSp(0.8f);                                    // what a feed would add, behind the fill
//   line->setPercent(ExpLine::levelUp(5, 0.3f, 7, 0.45f), 2.5f);    // fills twice, then to 45 %, in 2.5 s
//   line->setNumb(45, 100);
#pragma once

#include "app/SceneGlobals.h"

// One pass of the bar, from fraction to fraction.
struct EXP_ANI_DATA {
  float start, end;
};

class ExpLine : public Layer {
 public:
  // Its size is that of the background. A picture left out is the usual one.
  static ExpLine* create(int cur, int max, Sprite* background = nullptr, Sprite* fill = nullptr,
                         Sprite* preview = nullptr, Color textColor = {255, 255, 255});
  ExpLine(int cur, int max, Sprite* background, Sprite* fill, Sprite* preview, Color textColor);

  void setNumb(int cur, int max);     // only the numbers
  void setPercent(int cur, int max);  // only the fill; full where there is no maximum
  void setPercent(float fraction);
  void setPercent(std::vector<EXP_ANI_DATA> passes, float seconds);  // at an even pace, with a flash at its end
  static std::vector<EXP_ANI_DATA> levelUp(int fromLevel, float fromFraction, int toLevel, float toFraction);
  void updateVirtualSp(float fraction);  // the preview; gone once the fill reaches it

  float getPer() const { return per_; }
  void update(float dt) override;

 private:
  void fillTo(float fraction);
  void stopAnimation();
  float fullWidth() const;
  Sprite *fill_, *preview_;
  Label* label_;
  float per_ = 0;
  std::vector<EXP_ANI_DATA> passes_;
  size_t pass_ = 0;
  float speed_ = 0;  // bar lengths a second
  float way_ = 0;    // along the current pass
  Weak<Node> flash_;
};
