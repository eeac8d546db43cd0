// Shows another player's team, for every screen that lists players: the team screen and the pages of its cards, where
// nothing can be changed. It opens over the current screen when the team has come.
//
//   LineupViewer::getInstance()->gotoLookTeam(member.id(), member.name());
#pragma once

#include <memory>
#include <string>

#include "app/Singleton.h"
#include "team/TeamDelegates.h"
#include "ui/OpenScreen.h"

class HeroCardView;
class TeamResponse;
class TeamView;
class WpCardView;

class LineupViewer : public engine::Object,
                     public Singleton<LineupViewer>,
                     public DataSourceTeamView,
                     public ProtocalTeamView,
                     public ProtocalHeroCardView,
                     public ProtocalWpCardView {
 public:
  void gotoLookTeam(int userId, const std::string& name = "");  // without a name it is "his" team

  // What the team screen shows
  TEAM_STRUCT* getTeamData(Object*) override { return team.get(); }
  HeroDataForView* getTeamHeroDataForView(Object*, int position) override;
  WpsDataForView* getTeamWpsDataForView(Object*, int position, int slot) override;

  // The pages of its cards
  void gotoShowHeroCard(Object*, int position) override;
  void gotoShowFuJiang(Object*, int position, int deputySlot) override;
  void gotoShowWps(Object*, int position, int slot) override;

 private:
  void initETeamView(const TeamResponse& reply, const std::string& name);
  void showGeneral(const CardGeneral* card);
  const CardGeneral* generalAt(int position) const;  // these two are null where there is no card
  const CardEquipment* equipmentAt(int position, int slot) const;

  std::shared_ptr<TEAM_STRUCT> team;  // null before the first
  OpenScreen<TeamView> teamView;
  OpenScreen<HeroCardView> generalPage;
  OpenScreen<WpCardView> equipmentPage;
};
