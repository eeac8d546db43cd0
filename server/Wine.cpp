// Warm wine. Its windows follow no clock here.
//   wine 2 3   for everybody the second window is the current one (0: none), and it is 1 missed, 2 received or 3 open
#include <algorithm>
#include <stdexcept>

#include "protos/Drink.pb.h"
#include "server/Belongings.h"

namespace server {
namespace {

constexpr int cup = 1028, energy = 20;
enum Status { received = 2, open = 3 };

struct Window {
  int id = 2, status = open;
};

const Word wine("wine", [](Server& server, std::istream& rest) {
  Window window;
  if (!(rest >> window.id >> window.status)) throw std::invalid_argument("wine");
  for (Player& player : server.players()) player.state<Window>() = window;
});

// Why not, if he can't.
const char* drink(Player& player, int cups, DrinkResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  Window& window = player.state<Window>();
  if (window.status != open) return "这壶酒已经凉了";
  if (cups > 0 && !takeProp(belongings, cup, cups)) return "温酒盏不足";
  window.status = received;
  answer.set_gotnum(cups > 0 ? 2 * energy : energy);
  belongings.value.set_energy(belongings.value.energy() + answer.gotnum());
  return nullptr;
}

const Answer warm(cmd::warmWine, [](Player& player, const DrinkRequest& asked, DrinkResponse& answer) {
  const char* refusal = asked.reqaction() == 0 ? nullptr : drink(player, asked.reqitemnum(), answer);
  answer.set_reqaction(asked.reqaction());
  answer.set_errorcode(refusal ? "1" : "0");
  if (refusal) answer.set_errormsg(refusal);

  const Belongings& belongings = belongingsOf(player);
  const auto cups = std::ranges::find(belongings.bag, cup, &Item::icid);
  answer.set_haveitems(cups == belongings.bag.end() ? 0 : cups->amount());
  answer.set_curnum(belongings.value.energy());
  answer.set_curconfid(player.state<Window>().id);
  answer.set_curstatus(player.state<Window>().status);
});

}  // namespace
}  // namespace server
