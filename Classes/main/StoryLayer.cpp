/*
 * Walks through the story by a step counter. SwitchToNextStep raises it and asks the owner for
 * what belongs to the new step; the owner calls it again at the end of each, and after the last
 * one the layer removes itself.
 */
#include "main/StoryLayer.h"

#include "data/hub/CCDataCenter.h"
#include "ui/Layout.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr int firstVideo = 0, battle = 1, secondVideo = 2;
constexpr int battleRecord = 201;  // for the statistics of how far new players get

}  // namespace

StoryLayer::StoryLayer(int step) : curStep_(step) {
  holdPopUps(this);
  place(this, make<ColorLayer>(Color4{23, 2, 2, 255}, Size(VarnelScreenWidth, VarnelScreenHeight)), {0, 0});
  // Delayed, so that the owner can set Delegate after construction.
  scheduleOnce(&StoryLayer::SwitchToNextStep, 0.01f);
}

void StoryLayer::SwitchToNextStep() {
  // Without an owner the counter stays as it is, because the check comes before the increment.
  if (!Delegate || ++curStep_ < firstVideo) return;
  if (curStep_ == firstVideo) return Delegate->playStoryCg("cg/cg1.mp4");
  if (curStep_ == secondVideo) return Delegate->playStoryCg("cg/cg2.mp4");
  if (curStep_ == battle) {
    CCDataCenter::getInstance()->recordUserGameStepRequest(battleRecord, "");
    return Delegate->createStoryFightLayer();
  }
  removeFromParent();
  Delegate->CloseStoryLayer();
}
