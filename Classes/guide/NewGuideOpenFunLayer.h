// Tells, in the tutorial's look, that a new level has opened a feature, and offers the way there.
#pragma once

#include "guide/GuideDelegates.h"
#include "ui/BaseLayer.h"

class NewGuideOpenFunLayer : public CommonTouchLayer {
 public:
  NewGuideOpenFunLayer(Weak<ProtocolNewGuideOpenFunLayer> delegate, const std::string& text);
  void ForHunjiang();  // for the war souls: the player has to go and see

 private:
  void seeOpenFun();
  void skipOpenFun();
  Weak<ProtocolNewGuideOpenFunLayer> delegate_;
  Node *seeButton_, *skipButton_;
};
