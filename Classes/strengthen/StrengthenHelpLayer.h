// A help text with a warning below it. No screen opens it.
#pragma once

#include "ui/BaseLayer.h"
#include "ui/MBasicLayer.h"

class StrengthenHelpLayer : public CommonTouchLayer, public ProtocalMBasicLayer {
 public:
  StrengthenHelpLayer(const std::string& titlePicture, const std::string& text, const std::string& note);
  void exitMbasicLayer() override { removeFromParent(); }
};
