// The Java part with the game's library in it, in a machine of the test program's own.
#pragma once

#include <filesystem>

#include "runner/Jvm.h"
#include "support/Stage.h"

class JavaTest : public Stage {
 protected:
  void SetUp() override {
    Stage::SetUp();
    java.call("com/kelm/rondel/taldrune", "launch", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V",
              java.text(here / "libgame.so"), java.text(engine::files::packagePath()),
              java.text(engine::files::writablePath()));
  }
  void TearDown() override {
    java.call("com/kelm/rondel/taldrune", "exit", "()V");
    Stage::TearDown();
  }

  // Frames until something that comes from a Java thread is there.
  bool waitFor(const std::function<bool()>& condition) {
    for (int i = 0; i < 20000 && !condition(); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      step();
    }
    return condition();
  }

  const std::filesystem::path here = std::filesystem::read_symlink("/proc/self/exe").parent_path();
  Jvm& java = Jvm::start(here / "java");
};
