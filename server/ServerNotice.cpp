// Notices that do more than "push 0x9990 TEXT":
//   announce gift REWARDS TEXT   with money for everybody, as a reward string
//   announce login TEXT          its button logs the player in again
#include <stdexcept>

#include "server/Rewards.h"

namespace server {
namespace {

const Word announce("announce", [](Server& server, std::istream& rest) {
  constexpr int logInAgain = 1, onlyClose = 2;
  std::string kind, rewards, text;
  rest >> kind;
  if (kind == "gift") rest >> rewards;
  if (!(rest >> text) || (kind != "gift" && kind != "login")) throw std::invalid_argument("announce");
  for (Player& player : server.players()) {
    ServerNoticeResponse notice;
    notice.set_remindtext(text);
    notice.set_pushtype(kind == "login" ? logInAgain : onlyClose);
    if (!rewards.empty()) grant(belongingsOf(player), rewards, *notice.mutable_simpleplayervalue());
    player.push(push::notice, notice);
  }
});

}  // namespace
}  // namespace server
