// A running scene and a clock that the test turns. Needs no window.
#pragma once

#include <gmock/gmock.h>

#include "engine/engine.h"

class SceneTest : public testing::Test {
 protected:
  SceneTest() {
    // Set before the scene runs, so that time passes only through frame().
    engine::clock::setMode(engine::clock::Mode::manual);
    director.runScene(scene = engine::make<engine::Scene>());
  }
  // Nodes that die here may still write notes: the members outlive the body of the destructor.
  ~SceneTest() override { director.shutdown(); }

  void frame(float dt = 1.f / 60) { director.frame(dt); }
  void note(const std::string& what) { notes.push_back(what); }
  std::vector<std::string> takeNotes() { return std::exchange(notes, {}); }

  engine::Director& director = engine::Director::get();
  engine::Scene* scene;
  std::vector<std::string> notes;
};

template <class... Text>
auto Notes(Text... text) {
  // Makes strings of the literals, so that text is compared and not pointers.
  return testing::ElementsAre(std::string(text)...);
}
