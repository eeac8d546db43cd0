// A panel of any size from the picture of one of its corners, which is mirrored and stretched.
//
//   place(this, CommonPtLayer::create(440, 120, "task/RW_UI_ban_01.png"), {20, 300}, {0, 0});
#pragma once

#include "app/SceneGlobals.h"

class CommonPtLayer : public Layer {
 public:
  static CommonPtLayer* create(int width, int height, const std::string& corner, float alpha = 1);
  static CommonPtLayer* create(int width, int height, const std::string& upperCorner, const std::string& lowerCorner,
                               float alpha = 1);
};
