// The explore hub: which games are open today. Each game has a file of its own.
//   daily 6 4   only these, in this order; without any, none
#include "protos/Archery.pb.h"
#include "server/Server.h"

namespace server {
namespace {

std::vector<int> today{0, 1, 2, 3, 4, 5, 6};

const Word daily("daily", [](Server&, std::istream& rest) {
  today.clear();
  for (int game; rest >> game;) today.push_back(game);
});

const Answer games(cmd::dailyGames, [](Player&, const ArcheryRequest&, ArcheryResponse& answer) {
  for (const int game : today) answer.add_dailyids(game);
});

}  // namespace
}  // namespace server
