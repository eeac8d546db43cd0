// What a new player sees first: the opening video, the scripted battle, the second video. A dark screen that asks its
// owner for each and waits to be told of the end; then it goes.
#pragma once

#include "app/Property.h"
#include "main/MainDelegates.h"
#include "ui/BaseLayer.h"

class StoryLayer : public CommonTouchLayer {
 public:
  explicit StoryLayer(int step);               // -1: from the beginning; the first step starts when it is on the stage
  void SwitchToNextStep();                     // the battle is over
  void playCGFinish() { SwitchToNextStep(); }  // the video is over
  PROPERTY(Weak<ProtocolStoryLayer>, Delegate)

 private:
  int curStep_;
};
