// The heads of the current team in a row; a tap opens the team screen there. It stays current by itself.
//
//   place(parent, make<CurTeamHeroView>(), {240, 400}, {0.5f, 0.5f});
#pragma once

#include "app/Property.h"
#include "ui/MultiButtons.h"

class CurTeamHeroView : public Layer, public MultiButtonsDelegate {
 public:
  CurTeamHeroView();
  PROPERTY(bool, IsCanTouch, true)
  void resetHeadsInfo();

  Sprite* getMultiButtonsSprites(int position, MultiButtons*) override;
  void multiButtonsAction(int position, MultiButtons*) override;

 private:
  MultiButtons* HeadView;
};
