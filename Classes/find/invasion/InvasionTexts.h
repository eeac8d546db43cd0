// What the screens of the invasion write alike.
#pragma once

#include "find/FindLogic.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

inline Label* makeInvasionText(const std::string& text, Color color = white, float size = 20) {
  return makeText(text, size, color, bold);
}

inline Label* makeAttemptsLine(const XNRQ_STRUCT& day, Color color) {
  return makeInvasionText("每天可出征" + std::to_string(day.maxbattletimes()) + "次，今天已出征" +
                              std::to_string(day.curbattletimes()) + "次",
                          color);
}

// From `left` on, with the middle of the number and the start of the last words at the given x.
inline void addRecordLine(Node* parent, const XNRQ_STRUCT& day, Color color, Vec2 left, float number, float rest) {
  place(parent, makeInvasionText("您的最高记录为击败", color), left, {0, 0.5f});
  place(parent, CommonSprite::genShopNumbSprite(day.maxwintimes()), {number, left.y});
  place(parent, makeInvasionText("波敌人", color), {rest, left.y}, {0, 0.5f});
}
