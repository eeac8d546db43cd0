// How generals are best arranged, in a window.
#pragma once

#include "ui/BaseLayer.h"
#include "ui/MBasicLayer.h"

class FightLineupHelpLayer : public CommonTouchLayer, public ProtocalMBasicLayer {
 public:
  static std::string rules();
  static constexpr const char* advice = "根据将领的特点和技能进行布阵能达到最好的效果";

  FightLineupHelpLayer();
  void exitMbasicLayer() override { removeFromParent(); }
};
