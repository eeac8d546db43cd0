// A screen of the game for widgets to stand on: the shared sheet is loaded, boxes appear in `g_gameMidBg`.
#pragma once

#include <gmock/gmock.h>

#include "support/Stage.h"
#include "ui/ui.h"

class Widgets : public Stage {
 protected:
  void SetUp() override {
    Stage::SetUp();
    files::addSearchPath(files::writablePath() + "Resources/");
    fitScreen({480, 800});
    textures::loadSheet("shareUI.plist");
    freshScreen();
  }
  void freshScreen() {
    Director::get().runScene(scene = make<Scene>());
    screen = g_gameMidBg = place(scene, make<Layer>(), {0, 0});
    step();
  }
  void TearDown() override {
    g_gameMidBg = nullptr;
    Stage::TearDown();
  }

  Layer* screen = nullptr;
};
