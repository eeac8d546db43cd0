// The arena's awards and rules, as MatchLogic has them when the page opens.
#pragma once

#include "contest/arena/ArenaLook.h"

class MatchIntroduceLayer : public arena::Page {
 public:
  explicit MatchIntroduceLayer(Node* arenaScreen);
};
