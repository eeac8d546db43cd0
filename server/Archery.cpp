// Archery. Shots hit the prizes in a fixed order, the second one the rare box.
//   archery box      the next shot hits the box
//   archery closed   the game is over for today
#include <algorithm>
#include <stdexcept>

#include "protos/Archery.pb.h"
#include "server/Rewards.h"

namespace server {
namespace {

// Runs a shooting game with three kinds of targets, each with its own number of shots, price and
// ten prizes. A shot is paid, counted and led to a prize by a fixed list. Hitting the box gives
// nothing yet: its kind is kept in Range, and further shots are refused until choose has handed
// out one of its contents. All three commands are wrapped by answering, which sends either an
// error or the whole state of the game.
enum { refused = 1, gameClosed = 100 };  // result codes
enum { silver = 8, gold = 9, chest = 101 };
// At boxIndex each list of prizes has an empty text; what the box holds stands in choices.
constexpr int boxIndex = 4, choiceCount = 8;
// Each index from 0 to 9 occurs once, so ten shots in a row meet every prize.
constexpr int hits[] = {0, boxIndex, 7, 2, 9, 5, 1, 8, 3, 6};

// By kind: gold, silver, copper
constexpr struct {
  // Entries are reached by kind - 1. Coin and price together make the text of the payment, as in
  // 9-0-50.
  int shots, coin, price;
  const char* prizes[10];
  int choices[choiceCount];  // equipment
} targets[] = {
    {1,
     gold,
     50,
     {"6-1015-1", "6-1006-1", "6-1009-2", "1-1004-1", "", "6-1027-1", "6-1017-3", "9-0-100", "6-1071-5", "6-1074-5"},
     {203, 204, 307, 308, 406, 407, 503, 504}},
    {2,
     gold,
     10,
     {"6-1014-2", "8-0-8000", "6-1009-1", "1-1007-1", "", "6-1026-1", "6-1017-1", "6-1002-1", "6-1071-2", "11-0-200"},
     {207, 209, 304, 305, 403, 405, 506, 510}},
    {3,
     silver,
     1000,
     {"6-1013-2", "8-0-2000", "6-1003-1", "1-2011-1", "", "6-1025-1", "6-1016-1", "6-1001-1", "6-1072-1", "11-0-50"},
     {202, 210, 302, 303, 306, 404, 410, 502}}};

struct Range {
  int shot[3] = {};  // today, by kind
  int turn = 0;      // among the hits
  int boxKind = 0;   // whose box waits for a choice; 0: none does
  bool isClosed = false;
};

const Word word("archery", [](Server& server, std::istream& rest) {
  std::string what;
  rest >> what;
  if (what != "box" && what != "closed") throw std::invalid_argument("archery");
  for (Player& player : server.players()) {
    // Index 1 of hits is the box, whatever the turn was before.
    if (what == "box") player.state<Range>().turn = 1;
    if (what == "closed") player.state<Range>().isClosed = true;
  }
});

// Kind counts from 1, index from 0. A plain prize has one entry; the box has one for each choice,
// with the id by which the player picks it.
ArcheryDrop dropOf(int kind, int index) {
  ArcheryDrop drop;
  drop.set_awardtype(index == boxIndex ? 2 : 1);
  if (index != boxIndex) {
    drop.add_dropboxinfo()->set_awardlist(targets[kind - 1].prizes[index]);
    return drop;
  }
  drop.set_imagetype(chest);
  for (const int id : targets[kind - 1].choices) {
    ArcheryBoxInfo& choice = *drop.add_dropboxinfo();
    choice.set_bcid(id);
    choice.set_awardlist(std::to_string(id / 100) + "-" + std::to_string(id) + "-1-1");  // hundreds: its class
  }
  return drop;
}

void tell(const Range& range, ArcheryResponse& answer) {
  int kind = 0;
  for (Archery* arrows :
       {answer.mutable_goldarchery(), answer.mutable_silverarchery(), answer.mutable_copperarchery()}) {
    const auto& target = targets[kind];
    arrows->set_archerynums(target.shots - range.shot[kind]);
    arrows->set_archerytotal(target.shots);
    arrows->set_cointype(target.coin);
    arrows->set_coinvalue(target.price);
    // Raised in the middle of the round: before this line kind is an index, after it the number
    // from 1 that dropOf expects.
    arrows->set_archeryid(++kind);
    for (int i = 0; i < 10; ++i) *arrows->add_drops() = dropOf(kind, i);
  }
  // Lets a client that has started anew find the box still waiting.
  if (range.boxKind) *answer.mutable_lastdrop() = dropOf(range.boxKind, boxIndex);
}

void award(Player& player, const std::string& rewards, ArcheryResponse& answer) {
  answer.set_awardlist(rewards);
  grant(belongingsOf(player), rewards, *answer.mutable_simpleplayvalue());
}

// These two say why not, if he can't.
const char* shoot(Player& player, const ArcheryRequest& asked, ArcheryResponse& answer) {
  Range& range = player.state<Range>();
  const int kind = asked.archeryid();
  // The range is checked first, because kind comes from the request and is used as an index right
  // after.
  if (kind < 1 || kind > 3 || range.shot[kind - 1] == targets[kind - 1].shots) return "今日射箭次数已用完";
  if (range.boxKind) return "请先领取宝箱中的奖励";
  const auto& target = targets[kind - 1];
  Belongings& belongings = belongingsOf(player);
  payAll(belongings, std::to_string(target.coin) + "-0-" + std::to_string(target.price));
  answer.mutable_simpleplayvalue()->set_coin(belongings.value.coin());
  answer.mutable_simpleplayvalue()->set_gold(belongings.value.gold());
  ++range.shot[kind - 1];
  // All kinds share one turn, and the remainder wraps it: the eleventh shot hits index 0 again.
  answer.set_dropsindex(hits[range.turn++ % std::size(hits)]);
  // The shot is used up either way; for the box the award waits for choose.
  if (answer.dropsindex() == boxIndex)
    range.boxKind = kind;
  else
    award(player, target.prizes[answer.dropsindex()], answer);
  return nullptr;
}

// After a new start the client names no kind.
const char* choose(Player& player, const ArcheryRequest& asked, ArcheryResponse& answer) {
  Range& range = player.state<Range>();
  // An archeryid that was not sent reads as 0 and is accepted; one that was sent must match the
  // waiting box.
  if (!range.boxKind || (asked.archeryid() && asked.archeryid() != range.boxKind)) return "没有可以领取的宝箱";
  // Kept in a variable because choice points into it until the award is made.
  const ArcheryDrop waiting = dropOf(range.boxKind, boxIndex);
  const auto choice = std::ranges::find(waiting.dropboxinfo(), asked.selectrareboxid(), &ArcheryBoxInfo::bcid);
  if (choice == waiting.dropboxinfo().end()) return "宝箱中没有这件物品";
  range.boxKind = 0;
  award(player, choice->awardlist(), answer);
  return nullptr;
}

// Wraps shoot and choose, which share a signature; null only shows the state.
auto answering(decltype(shoot)* act) {
  return [act](Player& player, const ArcheryRequest& asked, ArcheryResponse& answer) {
    // A reference, so tell sees what act has changed.
    const Range& range = player.state<Range>();
    const char* refusal = range.isClosed ? "辕门射戟今日已结束" : act ? act(player, asked, answer) : nullptr;
    if (!refusal) return tell(range, answer);
    answer.set_operateresultcode(range.isClosed ? gameClosed : refused);
    answer.set_errorstr(refusal);
  };
}

const Answer state(cmd::archery, answering(nullptr));
const Answer shot(cmd::shootArrow, answering(shoot));
const Answer choice(cmd::chooseArcheryPrize, answering(choose));

}  // namespace
}  // namespace server
