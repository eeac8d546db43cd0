// Notices that do more than "push 0x9990 TEXT":
//   announce gift GOLD TEXT   with so much gold for everybody
//   announce login TEXT       its button logs the player in again
#include <stdexcept>

#include "server/Rewards.h"

namespace server {
namespace {

const Word announce("announce", [](Server& server, std::istream& rest) {
  constexpr int logInAgain = 1, onlyClose = 2;
  std::string kind, text;
  int gold = 0;
  rest >> kind;
  if (kind == "gift") rest >> gold;
  if (!(rest >> text) || (kind != "gift" && kind != "login")) throw std::invalid_argument("announce");
  for (Player& player : server.players()) {
    ServerNoticeResponse notice;
    notice.set_remindtext(text);
    notice.set_pushtype(kind == "login" ? logInAgain : onlyClose);
    if (gold) grant(belongingsOf(player), "9-0-" + std::to_string(gold), *notice.mutable_simpleplayervalue());
    player.push(push::notice, notice);
  }
});

}  // namespace
}  // namespace server
