// Improving cards: levels, stars, stages, attributes of equipment, and its exchange.
//   forge fails   so does the next star of equipment
#include <algorithm>
#include <stdexcept>

#include "app/Split.h"
#include "protos/Item.pb.h"
#include "server/Cards.h"
#include "server/Rewards.h"
#include "server/Tables.h"

namespace server {
namespace {

constexpr int levelTable = 30, equipmentTable = 31, forgingTable = 33, recastTable = 35, itemTable = 40,
              classTable = 102;
constexpr int treasure = 5;

// The row whose cells have these two values; the empty one when there is none.
const Cells& rowWith(int table, int firstColumn, int first, int secondColumn, int second) {
  // Static, so that the reference stays valid after the return. On this row number gives 0 and
  // text gives "".
  static const Cells none;
  // Rows come in the order of their ids, so of several matches the one with the lowest id counts.
  for (const auto& [id, row] : rowsOf(table))
    if (number(row, firstColumn) == first && number(row, secondColumn) == second) return row;
  return none;
}
const Cells& levelRow(int level, int star) { return rowWith(levelTable, 2, level, 3, star); }
std::string text(const Cells& row, int column) { return row.contains(column) ? row.at(column) : ""; }

// A template because the answers about cards and those about items both carry this message. It
// tells whole balances, not differences, so it has to come after the payments.
template <class Reply>
void tellMoney(const Belongings& belongings, Reply& answer) {
  SimplePlayerValue& money = *answer.mutable_simpleplayervalue();
  money.set_coin(belongings.value.coin());
  money.set_gold(belongings.value.gold());
  money.set_refinevalue(belongings.value.refinevalue());
  money.set_knowledgevalue(belongings.value.knowledgevalue());
}

// --- Equipment

// Changes a card as asked, and answers with it and the player's money.
using Change = void (*)(Belongings&, CardEquipment&, const CardRequest& asked, CardResponse&);
// The frame shared by the changes of a single piece of equipment. The change itself checks and
// pays; when it throws a Refusal, nothing after it is done. The pointer is captured by value,
// because the handler outlives this call.
Answer improve(CardCommand command, Change change) {
  return Answer(command, [change](Player& player, const CardRequest& asked, CardResponse& answer) {
    Belongings& belongings = belongingsOf(player);
    CardEquipment& card = equipmentOf(belongings, asked.cardid());
    change(belongings, card, asked, answer);
    // A position in a team holds its own copy of the card, so the change has to be passed on once
    // it is complete.
    showInTeams(belongings, card);
    *answer.mutable_equipment() = card;
    tellMoney(belongings, answer);
  });
}

const Answer strengthen = improve(
    cmd::strengthenEquipment, [](Belongings& belongings, CardEquipment& card, const CardRequest&, CardResponse&) {
      // Equipment has no stages, hence the 0. At the cap itself the card is already refused, and
      // before anything is paid.
      if (card.cardlevel() >= levelCap(card.curstar(), 0)) throw Refusal{"已强化到最高等级", 3};
      // The price is that of the level the card has now, so the row is read before the level goes
      // up.
      const Cells& row = levelRow(card.cardlevel(), card.curstar());
      payAll(belongings, card.cardclass() == treasure ? "12-0-" + text(row, 10) : "11-0-" + text(row, 8));
      card.set_cardlevel(card.cardlevel() + 1);
    });

bool forgingFails = false;
const Word forge("forge", [](Server&, std::istream& words) {
  std::string what;
  // Any other word throws before the flag is touched.
  if (!(words >> what) || what != "fails") throw std::invalid_argument("forge");
  forgingFails = true;
});

const Answer star = improve(cmd::forgeEquipment, [](Belongings& belongings, CardEquipment& card,
                                                    const CardRequest& asked, CardResponse& answer) {
  constexpr int luck = 1021;
  // Star and class before the attempt decide the cost, which is due whether or not the attempt
  // succeeds, as are the luck items after it.
  payAll(belongings, text(rowWith(forgingTable, 2, card.curstar(), 3, card.cardclass()), 4));
  payItems(belongings, luck, asked.itemamount());
  // Reading the flag also clears it, so one word makes one attempt fail.
  const bool succeeds = !std::exchange(forgingFails, false);
  // From 2000, a failure leads to 2500 and a success after it to 1500.
  card.set_cardsucrate(card.cardsucrate() + (succeeds ? -1000 : 500));
  if (succeeds) card.set_curstar(card.curstar() + 1);
  answer.set_issuccessforupstar(succeeds);
});

// Every line that isn't locked gets a little better.
const Answer recast = improve(
    cmd::recastAttributes, [](Belongings& belongings, CardEquipment& card, const CardRequest& asked, CardResponse&) {
      const auto locked = split(asked.indexno(), '|');
      const auto& rows = rowsOf(recastTable);
      // The requirements depend on the star alone, which is in column 2.
      const auto row = std::ranges::find_if(rows, [&](auto& row) { return number(row.second, 2) == card.curstar(); });
      // Checked before anything is paid. At most two lines can be locked, since the amounts needed
      // are in columns 4, 5 and 6 for none, one and two locked lines.
      if (row == rows.end() || locked.size() > 2) throw Refusal{"不能重铸", 3};
      const int id = number(row->second, 3), needed = number(row->second, 4 + static_cast<int>(locked.size()));
      const auto item = std::ranges::find(belongings.bag, id, &Item::icid);
      // What the bag lacks is paid for at the item's price: with 5 needed and 3 owned, 3 items go
      // and 2 are charged. With 8 owned the minimum is 5, and the charge is 0.
      const int owned = item == belongings.bag.end() ? 0 : std::min(item->amount(), needed);
      payAll(belongings, "9-0-" + std::to_string((needed - owned) * number(rowsOf(itemTable).at(id), 9)));
      payItems(belongings, id, owned);

      constexpr const char* better[] = {"+20", "+120", "+5%"};
      // Results that were neither kept nor discarded give way, so that the new list again has one
      // line for each attribute, in the same order; keep relies on that.
      card.clear_euipmenttempattributelist();
      for (int line = 0; line < card.euipmentattributelist_size(); ++line) {
        const auto& own = card.euipmentattributelist(line);
        auto* rolled = card.add_euipmenttempattributelist();
        // Locked lines are counted from 1 and compared as text: "1" locks the line with index 0.
        const bool isLocked = std::ranges::find(locked, std::to_string(line + 1)) != locked.end();
        rolled->set_attributetempname(own.attributename());
        rolled->set_attributetempvalue(isLocked ? own.attributevalue() : better[line]);
        rolled->set_attributetemplimitvalue(own.attributelimitvalue());
        rolled->set_attributetempcollour(isLocked ? own.attributecollour() : 0x60ff60);
      }
    });

const Answer keep = improve(cmd::keepRecast, [](Belongings&, CardEquipment& card, const CardRequest&, CardResponse&) {
  // Goes by index, since recast adds one rolled line for each attribute. Name and limit were only
  // copied there, so value and colour are enough. Without rolled lines nothing changes.
  for (int line = 0; line < card.euipmenttempattributelist_size(); ++line) {
    const auto& rolled = card.euipmenttempattributelist(line);
    card.mutable_euipmentattributelist(line)->set_attributevalue(rolled.attributetempvalue());
    card.mutable_euipmentattributelist(line)->set_attributecollour(rolled.attributetempcollour());
  }
  // Without this the same results would still be on offer, and could be kept once more.
  card.clear_euipmenttempattributelist();
});

// recast writes to the temporary lines only, so dropping them leaves the attributes as they were.
const Answer discard = improve(cmd::discardRecast, [](Belongings&, CardEquipment& card, const CardRequest&,
                                                      CardResponse&) { card.clear_euipmenttempattributelist(); });

// The target takes the source's level, and the lowest star that reaches beyond it; the source begins anew,
// with the stars of its kind.
const Answer exchange(cmd::exchangeEquipment, [](Player& player, const CardRequest& asked, CardResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  CardEquipment &source = equipmentOf(belongings, asked.equipmentid()),
                &target = equipmentOf(belongings, asked.cardid());
  // Exchanged with itself, a card would lose its level at the end; this and the class are checked
  // before the payment.
  if (source.cardid() == target.cardid() || source.cardclass() != target.cardclass()) throw Refusal{"不能置换", 3};
  payAll(belongings, "9-0-100");
  // The level comes first because the loop below compares it with the caps.
  target.set_cardlevel(source.cardlevel());
  // Stops at the source's star at the latest. If the caps of stars 2, 3 and 4 were 20, 30 and 40,
  // level 30 would lift a target from star 2 to star 4, for a cap equal to the level is not beyond
  // it.
  while (target.curstar() < source.curstar() && levelCap(target.curstar(), 0) <= target.cardlevel())
    target.set_curstar(target.curstar() + 1);
  // Only now, after the target has taken over the level and has been measured against the source's
  // star.
  source.set_cardlevel(1);
  source.set_curstar(number(rowsOf(equipmentTable).at(source.cardtypeid()), 4));
  showInTeams(belongings, source);
  showInTeams(belongings, target);
  tellMoney(belongings, answer);
});

// --- Generals

// As far as his star and stage allow.
void addExp(CardGeneral& card, int exp) {
  constexpr int total = 4;
  const int cap = levelCap(card.curstar(), card.curclass());
  // A card can have a level without the experience for it, so it is first lifted to the total at
  // which its level begins: with 0 at a level that begins at 500, 30 more make 530.
  card.set_cardexp(std::max(card.cardexp(), number(levelRow(card.cardlevel(), card.curstar()), total)) + exp);
  // The level stops at the cap but the experience doesn't. What is left over stays on the card and
  // counts once a promotion has raised the cap.
  while (card.cardlevel() < cap && card.cardexp() >= number(levelRow(card.cardlevel() + 1, card.curstar()), total))
    card.set_cardlevel(card.cardlevel() + 1);
}

const Answer feed(cmd::feedGeneral, [](Player& player, const CardRequest& asked, CardResponse& answer) {
  constexpr int worth = 5;
  Belongings& belongings = belongingsOf(player);
  // Kept as a number, and the card is looked up again below, because cards are consumed in between
  // and a reference might not outlast that.
  const int star = generalOf(belongings, asked.cardid()).curstar();
  int exp = 0;
  for (const std::string& id : split(asked.consumecardids(), '|')) {
    const CardGeneral& eaten = generalOf(belongings, std::stoi(id));
    // Has to be read before the card is consumed.
    exp += number(levelRow(eaten.cardlevel(), eaten.curstar()), worth);
    consumeCard(belongings, eaten.cardid());
  }
  // 100 experience for a general of star 3 costs 100 * 2 * 4 = 800.
  payAll(belongings, "8-0-" + std::to_string(exp * 2 * (star + 1)));
  CardGeneral& card = generalOf(belongings, asked.cardid());
  addExp(card, exp);
  showInTeams(belongings, card);
  answer.set_cardlv(card.cardlevel());
  answer.set_cardexp(card.cardexp());
});

const Answer feedWithItems(cmd::feedItems, [](Player& player, const ItemRequest& asked, ItemResponse& answer) {
  constexpr int worth = 4;
  Belongings& belongings = belongingsOf(player);
  CardGeneral& card = generalOf(belongings, asked.ugid());
  // Entries look like "id-amount", joined by bars. at() throws when the amount is missing. Each
  // entry is paid for and counted before the next, so the levels rise step by step up to the cap.
  for (const std::string& entry : split(asked.itemidlist(), '|')) {
    const auto fields = split(entry, '-');
    const int id = std::stoi(fields.at(0)), amount = std::stoi(fields.at(1));
    payItems(belongings, id, amount);
    addExp(card, amount * number(rowsOf(itemTable).at(id), worth));
  }
  showInTeams(belongings, card);
  *answer.mutable_general() = card;
});

// Stage and star differ only in the column of their cost and in what is raised, so one function
// makes both handlers.
Answer promote(CardCommand command, bool toStar) {
  return Answer(command, [toStar](Player& player, const CardRequest& asked, CardResponse& answer) {
    constexpr int stageItems = 7, starItems = 8;
    Belongings& belongings = belongingsOf(player);
    // A copy, because the cost and the new values follow from the state before, and cards are
    // consumed in between.
    const CardGeneral before = generalOf(belongings, asked.cardid());
    payAll(belongings,
           text(rowWith(classTable, 2, before.curstar(), 3, before.curclass()), toStar ? starItems : stageItems));
    for (const CardGeneral& material : asked.generallist()) consumeCard(belongings, material.cardid());
    CardGeneral& card = generalOf(belongings, asked.cardid());
    // toStar counts as 1 or 0. A new star starts again at stage 0, while a new stage leaves the
    // star alone.
    card.set_curstar(before.curstar() + toStar);
    card.set_curclass(toStar ? 0 : before.curclass() + 1);
    addExp(card, 0);  // what he has eaten beyond his cap counts now
    showInTeams(belongings, card);
    answer.set_cardlv(card.cardlevel());
    answer.set_cardexp(card.cardexp());
  });
}
const Answer stageUp = promote(cmd::raiseGeneralStage, false), starUp = promote(cmd::raiseGeneralStar, true);

// --- What a promotion lacks can be bought at once

const Answer offer(cmd::itemOffer, [](Player& player, const ItemRequest& asked, ItemResponse& answer) {
  const Belongings& belongings = belongingsOf(player);
  const auto item = std::ranges::find(belongings.bag, asked.itemid(), &Item::icid);
  const Cells& row = rowsOf(itemTable).at(asked.itemid());
  // An item that isn't in the bag is told as 0. Price and kind of cost come from the columns that
  // buy charges by, so both have to change together.
  answer.mutable_iteminfo()->set_amount(item == belongings.bag.end() ? 0 : item->amount());
  answer.mutable_iteminfo()->set_costtype(number(row, 8));
  answer.mutable_iteminfo()->set_costvalue(number(row, 9));
});

const Answer buy(cmd::buyItem, [](Player& player, const ItemRequest& asked, ItemResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  const Cells& row = rowsOf(itemTable).at(asked.itemid());
  // Column 8 supplies the kind of cost and column 9 the price of one: 3 pieces at 20 make an entry
  // that ends in 60.
  payAll(belongings, text(row, 8) + "-0-" + std::to_string(asked.amount() * number(row, 9)));
  auto item = std::ranges::find(belongings.bag, asked.itemid(), &Item::icid);
  if (item == belongings.bag.end()) {
    // insert returns the iterator to the new entry, and the old one must not be used any more. A
    // new Item has amount 0, so the addition below suits both cases.
    item = belongings.bag.insert(item, Item());
    item->set_icid(asked.itemid());
  }
  item->set_amount(item->amount() + asked.amount());
  tellMoney(belongings, answer);
});

}  // namespace
}  // namespace server
