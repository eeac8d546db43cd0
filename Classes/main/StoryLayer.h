// What a new player sees first: the opening video, the scripted battle, the second video. It asks its owner for each
// and waits to be told of the end; then it goes.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "main/MainDelegates.h"

class StoryLayer : public engine::Layer {
 public:
  explicit StoryLayer(int step);  // -1: from the beginning; the first step starts when it is on the stage
  void SwitchToNextStep();        // the battle is over
  void playCGFinish();            // the video is over
  PROPERTY(engine::Weak<ProtocolStoryLayer>, Delegate)
};
