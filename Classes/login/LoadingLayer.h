// What the player sees from the login's request until the game is there: a bar that follows the arriving tables, and a
// new tip every two seconds.
#pragma once

#include "ui/BaseLayer.h"

class CCLabelSTF;
class CCSpriteClip;

class LoadingLayer : public BaseLayer {
 public:
  LoadingLayer();

 private:
  void showTipChange(float = 0);
  void showProcess(float);
  CCLabelSTF* tip_;
  CCSpriteClip* bar_;
};
