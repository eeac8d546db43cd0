// The ranking ladder.
#pragma once

#include "engine/engine.h"

// A layer made from a ranking reply, which is only forward-declared here.
class RankResponse;

class RankLayer : public engine::Layer {
 public:
  explicit RankLayer(const RankResponse& ranking);
};
