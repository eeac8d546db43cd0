// Warm wine, in the windows of its table.
//   wine 2 3   for everybody the second window is the current one (0: none), and it is 1 missed, 2 received or 3 open
#include <algorithm>
#include <ctime>
#include <optional>
#include <stdexcept>

#include "protos/Drink.pb.h"
#include "server/Belongings.h"
#include "server/Tables.h"

namespace server {
namespace {

// Gives out energy once per window of the day, doubled when cups are used. `windowOf` derives the
// current window from the local hour and the table, or takes the one set by the word, and `drink`
// records the receipt so that the window then counts as received. The request handler fills in the
// state after drinking, so its answer shows the new totals.
constexpr int cup = 1028, energy = 20;
enum Status { missed = 1, received, open };

struct Window {
  int id = 0, status = missed, day = 0;
};
// While said is set it overrides clock and table and doesn't run out. The day is part of
// lastReceived so that the same window opens again on the next one.
struct Cellar {
  std::optional<Window> said;          // by the word
  std::pair<int, int> lastReceived{};  // the day and its window
};

// The last that has begun today.
Window windowOf(Player& player) {
  constexpr int table = 93, startHour = 4, endHour = 5;
  const Cellar& cellar = player.state<Cellar>();
  if (cellar.said) return *cellar.said;
  const std::time_t time = now();
  const std::tm date = *std::localtime(&time);
  Window window;
  // Later rows overwrite earlier ones, so they must be in order of their start. With windows 11 to
  // 13 and 17 to 19, 14 o'clock gives the first as missed and 18 o'clock the second as open.
  // Before the first start the id stays 0.
  for (const auto& [id, row] : rowsOf(table))
    if (date.tm_hour >= number(row, startHour))
      window = {id, date.tm_hour < number(row, endHour) ? open : missed, date.tm_yday};
  // The id is tested because day 0 with window 0 would equal the initial lastReceived on the first
  // of January.
  if (window.id && cellar.lastReceived == std::pair(window.day, window.id)) window.status = received;
  return window;
}

const Word wine("wine", [](Server& server, std::istream& rest) {
  Window window;
  if (!(rest >> window.id >> window.status)) throw std::invalid_argument("wine");
  for (Player& player : server.players()) player.state<Cellar>().said = window;
});

// Why not, if he can't.
const char* drink(Player& player, int cups, DrinkResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  Cellar& cellar = player.state<Cellar>();
  const Window window = windowOf(player);
  if (window.status != open) return "这壶酒已经凉了";
  // Comes after the window check, so cups aren't taken for wine that can't be had.
  if (cups > 0 && !takeProp(belongings, cup, cups)) return "温酒盏不足";
  cellar.lastReceived = {window.day, window.id};
  // `windowOf` returns said without looking at lastReceived, so the receipt must be noted here
  // too.
  if (cellar.said) cellar.said->status = received;
  answer.set_gotnum(cups > 0 ? 2 * energy : energy);
  belongings.value.set_energy(belongings.value.energy() + answer.gotnum());
  return nullptr;
}

const Answer warm(cmd::warmWine, [](Player& player, const DrinkRequest& asked, DrinkResponse& answer) {
  // Action 0 merely asks for the state. A refusal goes into the answer instead of being thrown, so
  // that the state below is still sent with it.
  const char* refusal = asked.reqaction() == 0 ? nullptr : drink(player, asked.reqitemnum(), answer);
  answer.set_reqaction(asked.reqaction());
  answer.set_errorcode(refusal ? "1" : "0");
  if (refusal) answer.set_errormsg(refusal);

  const Belongings& belongings = belongingsOf(player);
  const auto cups = std::ranges::find(belongings.bag, cup, &Item::icid);
  answer.set_haveitems(cups == belongings.bag.end() ? 0 : cups->amount());
  answer.set_curnum(belongings.value.energy());
  answer.set_curconfid(windowOf(player).id);
  answer.set_curstatus(windowOf(player).status);
});

}  // namespace
}  // namespace server
