// A bar of any length up to 146, of two caps and a middle that stretches: the life bars of the battle.
//
//   auto* life = make<ScheduleLine>();
//   life->initWithSprites(cap, middle, mirroredCap, 1);
//   life->SetScheduleLen(112);
//   life->SetPercent(0.6f, {0, 255, 0, 255});
#pragma once

#include "app/SceneGlobals.h"

class ScheduleLine : public Layer {
 public:
  bool initWithSprites(Sprite* leftCap, Sprite* middle, Sprite* rightCap,
                       int inset = 0);            // inset: of the fill, in height
  void SetScheduleLen(int length);                // hides the bar when there is nothing to show or it would be too long
  void SetPercent(float fraction, Color4 color);  // above 1 nothing changes

 private:
  Ref<Sprite> left_, middle_, right_;
  Rect leftCap_, rightCap_;  // of their pictures
  int inset_ = 0;
  ColorLayer *fill_ = nullptr, *shade_ = nullptr, *light_ = nullptr;  // the last two make it look round
};
