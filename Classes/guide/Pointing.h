// How every arrow of the guidance moves.
#pragma once

#include "engine/engine.h"

// Stands at a point, goes out by `way` and comes back, for ever.
inline void bob(engine::Node* arrow, engine::Vec2 rest, engine::Vec2 way) {
  namespace act = engine::act;
  arrow->stopAllActions();
  arrow->setPosition(rest);
  arrow->run(act::repeatForever(act::sequence(act::moveTo(0.3f, rest + way), act::moveTo(0.3f, rest))));
}
