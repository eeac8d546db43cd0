// Of those who log in from now on and have played before:
//   level 35       their level
//   give 1021 3    what they have besides: an item,
//   give refine 5000 / silver / gold / knowledge / armypay    or money
//   give exp 260   or experience
#include "server/Belongings.h"

#include <algorithm>
#include <stdexcept>

#include "server/Cards.h"
#include "server/Notices.h"
#include "server/Rewards.h"
#include "server/Shop.h"
#include "server/Team.h"

namespace server {
namespace {

// Rows of the table of items.
constexpr struct { int item, amount; } provisions[] = {{1001, 5}, {1002, 2}, {1003, 3}};

// Read when belongingsOf first sets up a player who is not new, so a later give does not reach
// those already set up.
std::vector<std::pair<std::string, int>> gifts;
const Word give("give", [](Server&, std::istream& words) {
  auto& [what, amount] = gifts.emplace_back();
  if (!(words >> what >> amount)) throw std::invalid_argument("give");
});

// Whatever is not one of the money words or exp is taken as an item's number, and std::stoi throws
// if it is none.
void addGifts(Belongings& belongings) {
  for (const auto& [what, amount] : gifts) {
    PlayerValue& value = belongings.value;
    if (what == "silver") {
      value.set_coin(value.coin() + amount);
    } else if (what == "gold") {
      value.set_gold(value.gold() + amount);
    } else if (what == "exp") {
      value.set_exp(value.exp() + amount);
    } else if (what == "refine") {
      value.set_refinevalue(value.refinevalue() + amount);
    } else if (what == "knowledge") {
      value.set_knowledgevalue(value.knowledgevalue() + amount);
    } else if (what == "armypay") {
      value.set_armyfeevalue(value.armyfeevalue() + amount);
    } else {
      Item& item = belongings.bag.emplace_back();
      item.set_icid(std::stoi(what));
      item.set_amount(amount);
    }
  }
}

// Has to be above 0, because belongingsOf takes a level of 0 to mean that nothing has been set up.
int regularLevel = 12;
const Word level("level", [](Server&, std::istream& words) {
  if (!(words >> regularLevel)) throw std::invalid_argument("level");
});

PlayerValue beginner() {
  PlayerValue value;
  // Comes first, since energy, courage and war times are filled below from maxima that nothing
  // else here sets.
  setLevel(value, 1);
  value.set_maxlevel(80);
  value.set_coin(5000);
  value.set_gold(100);
  value.set_energy(value.energymax());
  value.set_courage(value.couragemax());
  value.set_revertinterval(900);
  value.set_curteam(1);
  value.set_teamnum(1);
  value.set_extpackagelimit(20);
  value.mutable_warinfo()->set_remainwartime(value.warinfo().maxwartimes());
  value.set_newplayerstep(1);
  return value;
}

// Starts from the beginner's values and overwrites what differs; what is not named here, such as
// maxlevel 80 and revertinterval 900, stays.
PlayerValue regular() {
  PlayerValue value = beginner();
  value.set_selectgeneral(1);
  value.set_nickname("刘玄德");
  value.set_image("f1001.png");
  setLevel(value, regularLevel);
  // Read after setLevel, so the 145 come on top of the experience which that call leaves.
  value.set_exp(value.exp() + 145);
  value.set_coin(128600);
  value.set_gold(880);
  value.set_energy(86);
  value.set_courage(14);
  value.set_nextenergytime(now());
  value.set_nextcouragetime(now());
  value.set_force(4320);
  value.set_salaryvalue(350);
  value.set_refinevalue(260);
  value.set_knowledgevalue(140);
  value.mutable_warinfo()->set_couragevalue(460);
  value.mutable_warinfo()->set_grade(3);
  value.mutable_warinfo()->set_gradename("什长");
  value.mutable_warinfo()->set_warorderno(128);
  value.set_viplv(1);
  value.set_extpackagecount(50);
  value.set_extpackagelimit(100);
  value.set_activitystatus(2);
  value.set_newplayerstep(1000);  // behind the tutorial
  return value;
}

// He can pay for everything, and has some of all that features consume.
const ForVeterans riches([](Player& player) {
  // This first call sets the player up if need be; the level set next then replaces regularLevel.
  Belongings& belongings = belongingsOf(player);
  setLevel(belongings.value, 45);
  belongings.value.set_viplv(8);
  SimplePlayerValue unheard;
  // Entries are joined by "|", each with its amount last. The loop below builds the same form,
  // such as "6-1007-30", for 30 of each prop.
  grant(belongings, "8-0-2000000|9-0-20000|10-0-5000|11-0-5000|12-0-2000", unheard);
  for (int item :
       {1007, 1008, 1009, 1013, 1016, 1021, 1022, 1023, 1025, 1028, 1030, 1031, 1033, 1034, 1071, 1072, 1073, 1074})
    grant(belongings, "6-" + std::to_string(item) + "-30", unheard);
});

const Answer loadData(cmd::loadData, [](Player& player, const LoadDataRequest&, LoadDataResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  // Before the teams are copied, so that the reply carries the values worked out here.
  valueTeams(belongings);
  *answer.mutable_playervalue() = belongings.value;
  *answer.mutable_teams() = belongings.teams;
  for (const Item& item : belongings.bag) *answer.add_item() = item;
  answer.set_invitebaseurl("");
  answer.set_getnoticeinterval(300);
  addNoticeBoard(answer);
  addRecruiting(player, answer);
});

}  // namespace

// The way to a player's belongings for the handlers: it sets them up on the first call and lets
// them recover on later ones. It returns a reference to the stored state, so what a caller changes
// stays changed.
Belongings& belongingsOf(Player& player) {
  auto& belongings = player.state<Belongings>();
  // The level doubles as the mark that this has been done; without it each call would start the
  // player afresh.
  if (belongings.value.level() > 0) {
    recover(belongings.value);
    return belongings;
  }
  belongings.value = player.isNew ? beginner() : regular();
  // A new player keeps just the beginner's values: no cards, teams, provisions or gifts.
  if (player.isNew) return belongings;
  addCards(belongings);
  addTeams(belongings);
  for (const auto& [id, amount] : provisions) {
    Item& item = belongings.bag.emplace_back();
    item.set_icid(id);
    item.set_amount(amount);
  }
  // Has to follow the assignment of value above, which would wipe out gifts of money. With "give
  // silver 1000", coin goes from 128600 to 129600.
  addGifts(belongings);
  return belongings;
}

// An empty name is refused too, as the search finds nothing in it. Only the plain space counts as
// blank.
void refuseBlank(const std::string& nickname) {
  if (nickname.find_first_not_of(' ') == std::string::npos) throw Refusal{"名号不能为空"};
}

// Takes the whole amount or nothing: with 3 in the bag, asking for 5 returns false and leaves the
// 3. Amount must be above 0.
bool takeProp(Belongings& belongings, int id, int amount) {
  const auto item = std::ranges::find(belongings.bag, id, &Item::icid);
  if (item == belongings.bag.end() || item->amount() < amount) return false;
  item->set_amount(item->amount() - amount);
  // An item used up leaves the bag, so no entry is left at 0 by this. Erasing moves the items
  // behind it, so pointers into the bag must not be kept across a call.
  if (item->amount() == 0) belongings.bag.erase(item);
  return true;
}

}  // namespace server
