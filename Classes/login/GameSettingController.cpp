#include "login/GameSettingController.h"

#include "app/NotBuiltYet.h"
#include "engine/Settings.h"

GameSettingController::GameSettingController()
    : bgMusicIsOpen(engine::settings::getBool("BOOL_OPEN_MUSIC", true)),
      effectMusicIsOpen(engine::settings::getBool("BOOL_OPEN_EFFECT_MUSIC", true)) {}

void GameSettingController::initOtherView() { notBuiltYet("GameSettingController::initOtherView"); }
