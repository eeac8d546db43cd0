#include "server/Belongings.h"

#include "engine/Clock.h"
#include "server/Notices.h"

namespace server {
namespace {

// In the teams of those who have played. Rows of the tables of generals and items.
constexpr int positions = 5;
constexpr struct {
  int general, star, level, normalAttack, normalDefense, skillAttack, skillDefense;
} leaders[] = {{1001, 5, 12, 820, 760, 640, 700}, {1002, 6, 12, 990, 830, 520, 610}, {1003, 4, 10, 870, 700, 380, 420}};
constexpr struct { int item, amount; } provisions[] = {{1001, 5}, {1002, 2}, {1003, 3}};

PlayerValue beginner() {
  PlayerValue value;
  value.set_level(1);
  value.set_maxlevel(80);
  value.set_coin(5000);
  value.set_gold(100);
  value.set_energy(101);
  value.set_energymax(101);
  value.set_courage(20);
  value.set_couragemax(20);
  value.set_revertinterval(900);
  value.set_expmax(55);
  value.set_curteam(1);
  value.set_teamnum(1);
  value.set_extpackagelimit(20);
  return value;
}

PlayerValue veteran() {
  PlayerValue value = beginner();
  value.set_selectgeneral(1);
  value.set_nickname("刘玄德");
  value.set_image("f1001.png");
  value.set_level(12);
  value.set_expmaxprelevel(2255);
  value.set_exp(2400);
  value.set_expmax(2640);
  value.set_coin(128600);
  value.set_gold(880);
  value.set_energy(86);
  value.set_energymax(112);
  value.set_courage(14);
  value.set_couragemax(22);
  const auto now = static_cast<int64_t>(engine::clock::wallTime());
  value.set_nextenergytime(now);
  value.set_nextcouragetime(now);
  value.set_force(4320);
  value.set_teamnum(2);
  value.set_salaryvalue(350);
  value.set_refinevalue(260);
  value.set_knowledgevalue(140);
  value.set_allcardcount(static_cast<int>(std::size(leaders)));
  value.set_viplv(1);
  value.set_activitystatus(2);
  value.set_newplayerstep(1000);  // behind the tutorial
  return value;
}

void addTeam(AllTeam& all) {
  all.set_curteam(1);
  all.set_teamcount(1);
  all.set_speed(150);
  for (int i = 0; i < positions; ++i) {
    Team& place = *all.add_teams();
    place.set_teamno(1);
    place.set_cardindex(i + 1);
    if (i >= static_cast<int>(std::size(leaders))) continue;
    const auto& leader = leaders[i];
    CardGeneral& general = *place.mutable_general();
    general.set_cardid(i + 1);
    general.set_cardtypeid(leader.general);
    general.set_curstar(leader.star);
    general.set_cardlevel(leader.level);
    general.set_state(2);
    place.set_x(i % 2 + 1);
    place.set_y(i + 1);
    place.set_normalattackvalue(leader.normalAttack);
    place.set_normaldefensevalue(leader.normalDefense);
    place.set_skillattackvalue(leader.skillAttack);
    place.set_skilldefensevalue(leader.skillDefense);
  }
}

const Answer loadData(cmd::loadData, [](Player& player, const LoadDataRequest&, LoadDataResponse& answer) {
  const Belongings& belongings = belongingsOf(player);
  *answer.mutable_playervalue() = belongings.value;
  *answer.mutable_teams() = belongings.teams;
  for (const Item& item : belongings.bag) *answer.add_item() = item;
  answer.set_invitebaseurl("");
  answer.set_getnoticeinterval(300);
  addNoticeBoard(answer);
});

}  // namespace

Belongings& belongingsOf(Player& player) {
  auto& belongings = player.state<Belongings>();
  if (belongings.value.level() > 0) return belongings;
  belongings.value = player.isNew ? beginner() : veteran();
  if (player.isNew) return belongings;
  addTeam(belongings.teams);
  for (const auto& [id, amount] : provisions) {
    Item& item = belongings.bag.emplace_back();
    item.set_icid(id);
    item.set_amount(amount);
  }
  return belongings;
}

}  // namespace server
