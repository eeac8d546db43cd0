// The heads of the current team in a row; a tap opens the team screen there. It stays current by itself, as long as no
// other screen listens to the team model.
//
//   place(parent, make<CurTeamHeroView>(), {240, 400}, {0.5f, 0.5f});
#pragma once

#include "app/Property.h"
#include "team/TeamDelegates.h"
#include "ui/MultiButtons.h"

class CurTeamHeroView : public Layer, public MultiButtonsDelegate, public ProtocolTeamLocig {
 public:
  CurTeamHeroView();
  ~CurTeamHeroView() override;
  PROPERTY(bool, IsCanTouch, true)
  void resetHeadsInfo();

  void curTeamChanged(int) override { resetHeadsInfo(); }
  void curTeamUpdate(int) override { resetHeadsInfo(); }
  Sprite* getMultiButtonsSprites(int position, MultiButtons*) override;
  void multiButtonsAction(int position, MultiButtons*) override;

 private:
  MultiButtons* HeadView;
};
