// The fixture for screens of the game: a Stage with the game scene on it. Screens go to g_gameMidBg, as in the game;
// all that belongs to a session is gone after the test.
#pragma once

#include "app/SceneGlobals.h"
#include "support/Stage.h"

class GameStage : public Stage {
 protected:
  void SetUp() override;
  void TearDown() override;
};
