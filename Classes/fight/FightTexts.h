// The bold lines of the screens before and after a battle.
#pragma once

#include "ui/Layout.h"

namespace fightTexts {

inline Label* write(Node* parent, const std::string& text, float size, Vec2 position, Vec2 anchor = {0.5f, 0.5f},
                    Color color = white) {
  return place(parent, makeText(text, size, color, bold), position, anchor);
}

}  // namespace fightTexts
