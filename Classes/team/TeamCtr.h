// The team screens.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class TeamCtr : public engine::Object, public Singleton<TeamCtr> {
 public:
  void initTeamLogic();              // has the teams loaded, or renewed when they have changed
  void initTeamView(int position);   // the team screen
  void initSendHeroCardView();       // the general that goes with the team's first one
};
