// The black market. The client does its own sums, so exactly what an offer lists is taken and given.
#include <algorithm>

#include "app/Split.h"
#include "protos/Shop.pb.h"
#include "server/Cards.h"
#include "server/Rewards.h"
#include "server/Tables.h"

namespace server {
namespace {

// Shows the black market by tab and sells from it, both out of the table of offers below. Prices
// and goods are strings of items joined by '|', whose first field is a number of Kind, so a price,
// a ware and the content of a box go through the same functions. A purchase is worked out on a
// copy of the player's belongings and written back at the end, so that a refusal halfway takes
// nothing. The count of purchases belongs to the player and is shared by the list and the sale.
enum Kind { general = 1, weapon = 2, armour = 3, prop = 6, chip = 7, silver = 8, box = 50 };
// A coming offer is listed, but buy() refuses it.
enum Issue { current = 1, coming = 2 };

// Nothing but the order tells the client which tab is which; the tab numbers of the offers count
// from 1 along this list.
constexpr struct {
  const char *title, *introduction;
  int hours;  // until it ends
} tabs[] = {{"杂货", "丹药符箓，应有尽有，过时不候。", 50},
            {"名将", "以将易将，未上阵的将领方可交换。", 26},
            {"神兵", "旧甲换新装，残片亦可成器。", 170},
            {"宝箱", "箱中何物，点开便知。", 3},
            {"奇珍", "货郎尚在途中，请改日再来。", 0}};

constexpr struct Offer {
  int id, tab;
  Kind kind;
  int good, amount;
  const char* price;
  int star = 0, limit = 0, minLevel = 0;
  // Text for the client and a switch in one: if it isn't empty, the ware inherits level and star
  // of the general given for it.
  const char* trade = "";
  Issue issue = current;
} offers[] = {
    {101, 1, prop, 1001, 10, "8-0-5000"},
    {.id = 102, .tab = 1, .kind = prop, .good = 1074, .amount = 1, .price = "6-1003-2|7-1013-2|9-0-10", .limit = 1},
    {.id = 103, .tab = 1, .kind = prop, .good = 1009, .amount = 1, .price = "9-0-50", .minLevel = 30},
    {104, 1, prop, 1022, 1, "9-0-9999|6-1002-9"},
    {.id = 105, .tab = 1, .kind = silver, .good = 0, .amount = 50000, .price = "9-0-300", .issue = coming},
    {.id = 106,
     .tab = 1,
     .kind = general,
     .good = 1026,
     .amount = 1,
     .price = "1-1008-1-1-5",
     .star = 6,
     .issue = coming},
    {201, 2, general, 2006, 1, "1-1007-1-1-4|8-0-2000", 1, 0, 0, "继承所换武将的等级与星级"},
    {202, 2, general, 2009, 1, "1-2001-1-1-6|9-0-200", 6},
    {301, 3, weapon, 206, 1, "2-209-1-1-4|3-303-1-1-3|8-0-20000", 5},
    {302, 3, chip, 1012, 3, "7-1021-2"},
    {401, 4, box, 501, 1, "8-0-3000"},
    {402, 4, box, 505, 1, "9-0-80"},
};

struct Purchases {
  std::map<int, int> byOffer;
  // A limit of 0 means no limit. With a limit of 1 the first purchase passes at count 0 and the
  // second is refused at 1.
  bool allow(const Offer& offer) { return offer.limit == 0 || byOffer[offer.id] < offer.limit; }
};

const Answer list(cmd::marketGoods, [](Player& player, const ShopRequest& asked, ShopResponse& answer) {
  for (const auto& tab : tabs) {
    MarketTabInfo& info = *answer.add_markettypelist();
    info.set_title(tab.title);
    info.set_introduce(tab.introduction);
    // In seconds: 3 hours give now() + 10800.
    info.set_curendtime(now() + tab.hours * 3600);
  }
  Purchases& purchases = player.state<Purchases>();
  for (const Offer& offer : offers) {
    if (offer.tab != asked.markettypeid()) continue;
    MarketBuyLog& row = *answer.add_mbloglist();
    row.set_marketid(offer.id);
    row.set_cardtype(offer.kind);
    row.set_cardid(offer.good);
    row.set_cardamount(offer.amount);
    row.set_cardlevel(1);
    row.set_cardstar(offer.star);
    row.set_consumeids(offer.price);
    row.set_limittimes(offer.limit);
    row.set_amount(purchases.byOffer[offer.id]);
    row.set_isinlimit(purchases.allow(offer));
    row.set_celltype(offer.issue);
    row.set_minlv(offer.minLevel);
    row.set_changedesc(offer.trade);
  }
});

// One of the cards that he has sent, of this row of the tables.
template <class Card, class Sent>
Card takeCard(Belongings& belongings, const std::vector<Card>& cards, const Sent& sent, int typeId) {
  // The type must fit the price, the card must be free, and its id must be among those sent; of
  // several the first is taken.
  const auto card = std::ranges::find_if(cards, [&](const Card& own) {
    return own.cardtypeid() == typeId && own.state() == unused &&
           std::ranges::find(sent, own.cardid(), &Card::cardid) != sent.end();
  });
  if (card == cards.end()) throw Refusal{"没有这张卡牌"};
  // Copied first, because consumeCard() erases the card from the very list that `card` points
  // into.
  const Card taken = *card;
  consumeCard(belongings, taken.cardid());
  return taken;
}

const Answer buy(cmd::buyMarketGoods, [](Player& player, const ShopRequest& asked, ShopResponse& answer) {
  const Offer* offer = std::ranges::find(offers, asked.marketid(), &Offer::id);
  Purchases& purchases = player.state<Purchases>();
  // The check for the end must come first, as the others read the offer.
  if (offer == std::end(offers) || offer->issue != current || !purchases.allow(*offer)) throw Refusal{"此物已经下架"};

  Belongings belongings = belongingsOf(player);  // a copy, until all is paid
  int level = 1, star = offer->star;
  payAll(belongings, offer->price);
  for (const std::string& item : split(offer->price, '|')) {
    const auto fields = split(item, '-');
    const int kind = std::stoi(fields[0]), id = std::stoi(fields[1]);
    if (kind == general) {
      const CardGeneral given = takeCard(belongings, belongings.generals, asked.generallist(), id);
      // For offer 201, a general of level 12 with 4 stars makes the goods "1-2006-1-12-4".
      if (*offer->trade) level = given.cardlevel(), star = given.curstar();
    } else if (kind < prop) {
      takeCard(belongings, belongings.equipments, asked.equipmentlist(), id);
    }
  }

  std::string goods;
  // The braces turn the enum into an int, since a list in a loop needs one type throughout.
  for (const int field : {int{offer->kind}, offer->good, offer->amount, level, star})
    goods += (goods.empty() ? "" : "-") + std::to_string(field);
  // The box itself isn't granted: the content from its row replaces the goods.
  if (offer->kind == box) {
    constexpr int boxTable = 57, contents = 13;
    goods = rowsOf(boxTable).at(offer->good).at(contents);
    answer.mutable_dropboxinfo()->set_awardlist(goods);
  }
  grant(belongings, goods, *answer.mutable_simpleplayervalue());

  // Nothing may throw between this and the count, or goods and count would differ.
  belongingsOf(player) = belongings;
  ++purchases.byOffer[offer->id];
  // Asked after counting, so it tells whether one more can be bought.
  answer.set_isinlimit(purchases.allow(*offer));
});

}  // namespace
}  // namespace server
