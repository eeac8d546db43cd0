// The settings menu, and the two sound switches of the whole game.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class GameSettingController : public engine::Object, public Singleton<GameSettingController> {
 public:
  GameSettingController();
  bool getBgMusicIsOpen() const { return bgMusicIsOpen; }
  bool getEffectMusicIsOpen() const { return effectMusicIsOpen; }

  void initOtherView();  // opens the menu

 private:
  bool bgMusicIsOpen, effectMusicIsOpen;
};
