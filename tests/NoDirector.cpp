// Stands in for the director where a test program runs the frames itself and does without the rest of the engine.
#include "engine/Director.h"

namespace engine {

struct Director::Impl {};
Director::Director() = default;
Director::~Director() = default;

Director& Director::get() {
  static Director director;
  return director;
}

void Director::addFrameCallback(FrameCallback*) {}
void Director::removeFrameCallback(FrameCallback*) {}

}  // namespace engine
