// What the main city and a new player's first steps ask for.
#include "protos/Msg.pb.h"
#include "server/Belongings.h"
#include "server/Team.h"

namespace server {
namespace {

// A new player's first general leads his first team.
void startPlaying(Player& player, const std::string& nickname, int generalId) {
  Belongings& belongings = belongingsOf(player);
  belongings.value.set_nickname(nickname);
  belongings.value.set_selectgeneral(1);
  belongings.value.set_image("f" + std::to_string(generalId) + ".png");
  startTeam(belongings, generalId);
}

const Answer name(cmd::chooseNickname, [](Player& player, const UserRequest& asked, UserResponse& answer) {
  enum { accepted = 1, taken, forbidden };
  refuseBlank(asked.nickname());
  const bool isTaken = asked.nickname() == "刘备", isForbidden = asked.nickname().find("傻") != std::string::npos;
  answer.set_result(isTaken ? taken : isForbidden ? forbidden : accepted);
  const bool isNamed = belongingsOf(player).value.selectgeneral();  // he asks again, as he hasn't heard of it
  if (answer.result() == accepted && !isNamed) startPlaying(player, asked.nickname(), asked.generalid());
});

const Answer numbers(cmd::playerInfo, [](Player& player, const UserRequest&, UserResponse& answer) {
  *answer.mutable_playervalue() = belongingsOf(player).value;
});

// "freevip offered", "freevip over": what the player's next numbers say of VIP 3 for a day.
const Word freeVipIs("freevip", [](Server& server, std::istream& words) {
  std::string state;
  words >> state;
  if (state != "offered" && state != "over") throw std::invalid_argument(state);
  for (Player& player : server.players()) {
    PlayerValue& value = belongingsOf(player).value;
    value.set_tmpvipstatus(state == "offered" ? 2 : 3);
    value.set_tmpviplv(3);
    value.set_tmpvipactivetime(24);
    value.set_tmpvipendtime(state == "offered" ? now() + 24 * 3600 : 1);
  }
});

const Answer freeVip(cmd::temporaryVipOn, [](Player& player, const UserRequest&, UserResponse& answer) {
  PlayerValue& value = belongingsOf(player).value;
  value.set_tmpvipstatus(3);
  value.set_viplv(value.tmpviplv());
  *answer.mutable_playervalue() = value;
});

const Answer freeVipEnds(cmd::temporaryVipOff, [](Player& player, const UserRequest&, UserResponse& answer) {
  PlayerValue& value = belongingsOf(player).value;
  value.set_tmpvipstatus(0);
  value.set_viplv(1);
  *answer.mutable_playervalue() = value;
});

// Reports, of which only the arrival counts.
const Answer action(cmd::reportAction, [](Player&, const UserRequest&, UserResponse&) {});
const Answer playStep(cmd::reportPlayStep, [](Player&, const UserRequest&, UserResponse&) {});

}  // namespace
}  // namespace server
