// Treasures: composing them, plundering their chips, and the truce. How a raid goes is said by `plunder`
// (PlunderLog.cpp). For players who are logged in:
//   treasures none        he has none
//   treasures first 105   this one heads the list
//   treasures brief       composing takes five seconds
//   treasures stolen      the first treasure's first chip has been taken from him
//   treasures alone       the next list of holders is empty
//   treasures escape      the next opponent gets away with his chip
//   treasures weary       he has no courage left
#include <algorithm>
#include <stdexcept>

#include "app/Split.h"
#include "server/Cards.h"
#include "server/PlunderLog.h"
#include "server/Rewards.h"
#include "server/Rivals.h"
#include "server/Tables.h"

namespace server {
namespace {

// Keeps each player's treasures in memory and answers the requests to list, compose and collect
// them, to plunder chips and to hold a truce. Composing runs from idle to composing and back to
// idle: cards are spent at the start, chips at the handover, so chips lost in between stop it. The
// composing requests therefore go through `withItsChips` first, and those that complete a treasure
// end in `handOver`. Treasures and the end of the truce live in `Treasures`, while chips, cards
// and courage live in the belongings that other features share. `treasuresOf` fills the list on
// first use, so the state should be reached through it.
constexpr int itemTable = 40, treasureTable = 41, chipTable = 42;
// Unnumbered entries go on from the one before: chipCount is column 5 here, and itemPrice below is
// column 9.
enum { resultId = 2, resultType = 4, chipCount, firstChip = 7 };  // columns of a treasure
enum { chipType = 2, itemCoin = 8, itemPrice };                   // of a chip, of an item
enum { unavailable, idle, composing, finished };
constexpr int quickCost = 50, ownChip = 7, silver = 8, holdersAtOnce = 5;
const std::map<int, int> truceMinutes{{1023, 240}, {1024, 1440}};  // by card

// composeTime is in seconds, so 3000 is fifty minutes. truceEnd is a moment on the clock of
// `now()`, and 0 means no truce. isAlone and escapes each serve for one event and are then
// lowered.
struct Treasures {
  std::vector<Pattern> list;
  int composeTime = 3000, holdersSeen = 0;
  int64_t truceEnd = 0;
  bool isStocked = false, isAlone = false, escapes = false;
};

// Those that the player must own; the other positions want cards and props.
std::vector<int> chipsOf(int treasure) {
  // `at` throws for a treasure or chip that is not in the tables. A treasure without chips of this
  // type gives an empty list, which `withItsChips` takes as complete.
  const Cells& row = rowsOf(treasureTable).at(treasure);
  std::vector<int> chips;
  for (int position = 0; position < number(row, chipCount); ++position)
    if (const int chip = number(row, firstChip + position); number(rowsOf(chipTable).at(chip), chipType) == ownChip)
      chips.push_back(chip);
  return chips;
}

// He starts with a treasure in every state; a new player with the one that the guide quest composes.
Treasures& treasuresOf(Player& player) {
  struct Start {
    int id, status;
    bool hasChips;
  };
  // hasChips decides whether `withItsChips` lets the treasure through: 102 can be composed at
  // once, while 101 and 107 are idle but lack chips.
  static const std::vector<Start> ofNewPlayer{{1001, idle, true}},
      start{{101, idle, false}, {102, idle, true},     {103, composing, true}, {1001, unavailable, false},
            {105, idle, true},  {106, finished, true}, {107, idle, false},     {108, idle, true}};
  auto& treasures = player.state<Treasures>();
  // The flag, not an empty list, marks the first use. So a list emptied by `treasures none` stays
  // empty instead of being filled again.
  if (std::exchange(treasures.isStocked, true)) return treasures;
  for (const auto& [id, status, hasChips] : player.isNew ? ofNewPlayer : start) {
    Pattern& treasure = treasures.list.emplace_back();
    treasure.set_patternid(id);
    treasure.set_status(status);
    // The time runs from the player's first use of his treasures. 106 is finished and gets no
    // time, so its 0 lies in the past and `collect` accepts it immediately.
    if (status == composing) treasure.set_completetime(now() + treasures.composeTime);
    if (hasChips)
      for (const int chip : chipsOf(id)) belongingsOf(player).chips.emplace(chip, 1);
  }
  return treasures;
}

// Applies to the players logged in at that moment. `treasuresOf` comes first, so that the list is
// stocked before the word changes it. The id is needed by `first` alone and stays 0 when left out.
// `brief` affects compositions started later, because a running one already has its completion
// time. `stolen` erases the whole entry, whatever its amount, since ownership is tested by the
// presence of the key.
const Word word("treasures", [](Server& server, std::istream& rest) {
  std::string what;
  int id = 0;
  rest >> what >> id;
  for (Player& player : server.players()) {
    Treasures& treasures = treasuresOf(player);
    auto& list = treasures.list;
    if (what == "none")
      list.clear();
    else if (what == "first")
      std::ranges::stable_partition(list, [id](const Pattern& treasure) { return treasure.patternid() == id; });
    else if (what == "brief")
      treasures.composeTime = 5;
    else if (what == "stolen" && !list.empty())
      belongingsOf(player).chips.erase(chipsOf(list[0].patternid()).at(0));
    else if (what == "alone")
      treasures.isAlone = true;
    else if (what == "escape")
      treasures.escapes = true;
    else if (what == "weary")
      belongingsOf(player).value.set_courage(0);
    else
      throw std::invalid_argument(what);
  }
});

// Lists both cards even when he has none, with amount 0, because the answer also carries the price
// at which they can be bought. The item's coin type decides whether that price goes into the
// silver or the gold field.
void tellTruce(Player& player, PatternResponse& answer) {
  const auto& bag = belongingsOf(player).bag;
  answer.set_voidwartime(treasuresOf(player).truceEnd);
  for (const auto& [id, minutes] : truceMinutes) {
    const Cells& row = rowsOf(itemTable).at(id);
    const auto owned = std::ranges::find(bag, id, &Item::icid);
    VoidWarCard& card = *answer.add_voidwarcards();
    card.set_id(id);
    card.set_amount(owned == bag.end() ? 0 : owned->amount());
    card.set_continuetime(minutes);
    number(row, itemCoin) == silver ? card.set_needsiver(number(row, itemPrice))
                                    : card.set_needgold(number(row, itemPrice));
  }
}

// The full picture, used both for the list request and by `withItsChips` when chips are missing.
// That is why it takes a request that it doesn't read.
void tellAll(Player& player, const PatternRequest&, PatternResponse& answer) {
  const Treasures& treasures = treasuresOf(player);
  for (const Pattern& treasure : treasures.list) {
    *answer.add_patterns() = treasure;
    const int result = number(rowsOf(treasureTable).at(treasure.patternid()), resultId);
    // Counts the pieces he owns of what this treasure turns into. Results he has none of are left
    // out of the answer.
    const int owned = std::ranges::count(belongingsOf(player).equipments, result, &CardEquipment::cardtypeid);
    if (!owned) continue;
    EquipmentAmount& equipment = *answer.add_equipments();
    equipment.set_equipid(result);
    equipment.set_amount(owned);
  }
  for (const auto& [id, amount] : belongingsOf(player).chips) {
    Chip& chip = *answer.add_chips();
    chip.set_chipid(id);
    chip.set_amount(amount);
  }
  answer.set_fastcompose(quickCost);
  answer.set_composeneedtime(treasures.composeTime);
  tellTruce(player, answer);
}

const Answer all(cmd::treasures, tellAll);

// --- Composing

// Null when chips are missing: then the answer says how things stand.
Pattern* withItsChips(Player& player, const PatternRequest& asked, PatternResponse& answer) {
  // The pointer returned leads into this vector, so it holds only as long as nothing is added to
  // or removed from the list.
  auto& list = treasuresOf(player).list;
  const auto treasure = std::ranges::find(list, asked.cccid(), &Pattern::patternid);
  if (treasure == list.end() || treasure->status() == unavailable) throw Refusal{"这件宝物还不能合成"};
  const auto isOwned = [&](int chip) { return belongingsOf(player).chips.contains(chip); };
  if (std::ranges::all_of(chipsOf(asked.cccid()), isOwned)) return &*treasure;
  // A composition under way is given up when a chip has gone, and must be started anew. Status 1
  // and the full list let the client redraw everything; the callers then return without doing
  // more.
  treasure->set_status(idle);
  answer.set_status(1);
  tellAll(player, asked, answer);
  return nullptr;
}

// Spends one of each required chip and grants a single piece of the result, written as a reward of
// type, id and amount. The treasure becomes idle again, so it can be composed once more when he
// has the chips. Callers must have checked the chips through `withItsChips`.
void handOver(Player& player, Pattern& treasure, PatternResponse& answer) {
  for (const int chip : chipsOf(treasure.patternid())) payChips(belongingsOf(player), chip, 1);
  treasure.set_status(idle);
  const Cells& row = rowsOf(treasureTable).at(treasure.patternid());
  grant(belongingsOf(player), row.at(resultType) + "-" + row.at(resultId) + "-1", *answer.mutable_simpleplayervalue());
}

const Answer compose(cmd::composeTreasure, [](Player& player, const PatternRequest& asked, PatternResponse& answer) {
  Pattern* treasure = withItsChips(player, asked, answer);
  if (!treasure) return;
  // Tested before any card is consumed, so a refused request costs nothing. The chips stay in his
  // belongings until `handOver`.
  if (treasure->status() != idle) throw Refusal{"宝物正在合成"};
  for (const std::string& cards : {asked.ugids(), asked.ueids()})
    for (const std::string& id : split(cards, '|')) consumeCard(belongingsOf(player), std::stoi(id));
  treasure->set_status(composing);
  treasure->set_completetime(now() + treasuresOf(player).composeTime);
});

const Answer collect(cmd::collectTreasure, [](Player& player, const PatternRequest& asked, PatternResponse& answer) {
  Pattern* treasure = withItsChips(player, asked, answer);
  if (!treasure) return;
  // Nothing here turns composing into finished when the time is up; the completion time decides
  // instead. The idle test is needed as well, because an earlier composition leaves its old time
  // behind, which would otherwise pass as complete.
  if (treasure->status() == idle || treasure->completetime() > now()) throw Refusal{"宝物还没有合成"};
  handOver(player, *treasure, answer);
});

const Answer finish(cmd::finishTreasure, [](Player& player, const PatternRequest& asked, PatternResponse& answer) {
  Pattern* treasure = withItsChips(player, asked, answer);
  if (!treasure) return;
  // Payment comes before the handover, so with too little gold the chips and the composition stay
  // as they were.
  if (!pay(belongingsOf(player), quickCost, *answer.mutable_simpleplayervalue())) throw Refusal{"元宝不足"};
  treasure->clear_completetime();
  handOver(player, *treasure, answer);
});

const Answer finishFree(cmd::finishTreasureQuest14, [](Player& player, const auto& asked, auto& answer) {
  if (Pattern* treasure = withItsChips(player, asked, answer)) handOver(player, *treasure, answer);
});

// --- Plundering

const Answer holders(cmd::chipHolders, [](Player& player, const PatternRequest&, PatternResponse& answer) {
  Treasures& treasures = treasuresOf(player);
  // Serves one request, and returns before holdersSeen moves on, so the next request continues
  // where the last list ended.
  if (std::exchange(treasures.isAlone, false)) return;
  for (int i = 0; i < holdersAtOnce; ++i) {  // the weakest first
    // Walks the rivals from the back and starts over after the first. With 40 rivals, holdersSeen
    // 0 to 4 gives indices 39 to 35, the next request begins at 34, and 40 gives 39 again.
    const Rival& rival = rivals()[rivals().size() - 1 - treasures.holdersSeen++ % rivals().size()];
    ChipPlayer& holder = *answer.add_players();
    holder.set_userid(rival.id);
    holder.set_playername(rival.name);
    holder.set_level(rival.level);
    holder.set_generalid(rival.leader.cardtypeid());
    holder.set_avglevel(rival.leader.cardlevel());
  }
});

const Answer grab(cmd::grabChip, [](Player& player, const PatternRequest& asked, PatternResponse& answer) {
  constexpr int ownTruce = 1;
  Treasures& treasures = treasuresOf(player);
  const Rival& rival = rivalOf(asked.userid());
  // His own truce keeps him from attacking too. This stands before `raid`, so no fight takes place
  // and the answer carries just the status.
  if (treasures.truceEnd > now()) return answer.set_voidwarstatus(ownTruce);
  raid(player, answer, [&](bool wins) { return duel(player, rival, wins); });
  if (answer.rettype() != raidWon) return;
  // The flag is looked at after a victory only, so a lost raid doesn't use it up. The raid itself
  // stays won, but the result is changed to failed and no chip is added.
  if (std::exchange(treasures.escapes, false)) return answer.set_rettype(raidFailed);
  // Creates the entry with 1 if he had none of this chip.
  ++belongingsOf(player).chips[asked.chipid()];
});

// --- The truce; its cards are bought like any item

const Answer truce(cmd::useTruceCard, [](Player& player, const PatternRequest& asked, PatternResponse& answer) {
  // The item is looked up first, so that another kind of prop is not taken from the bag and `at`
  // below finds its minutes.
  if (!truceMinutes.contains(asked.itemid()) || !takeProp(belongingsOf(player), asked.itemid(), 1))
    throw Refusal{"免战牌不足"};
  int64_t& end = treasuresOf(player).truceEnd;
  // A running truce is extended, an expired one starts from now. At time 1000 with no truce, card
  // 1023 gives 1000 + 60 * 240 = 15400; a second one at 2000 gives 29800.
  end = std::max(end, now()) + 60 * truceMinutes.at(asked.itemid());
  tellTruce(player, answer);
});

// Drops whatever time is left, including that of several cards added up.
const Answer endTruce(cmd::endTruce, [](Player& player, const PatternRequest&, PatternResponse& answer) {
  treasuresOf(player).truceEnd = 0;
  answer.set_voidwartime(0);
});

}  // namespace
}  // namespace server
