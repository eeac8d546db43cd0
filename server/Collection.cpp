// Selling cards, the compendium, the price of an exchange.
#include <algorithm>

#include "server/Cards.h"
#include "server/Tables.h"

namespace server {
namespace {

// Turns cards into silver, refine or knowledge points, and answers two plain questions about the
// collection and a price. A sale checks the whole list of ids before it changes anything, then
// pays for each card through a function of the caller's, and removes the cards last.
constexpr int levelTable = 30;
enum { cardPrice = 6, refinePrice = 9, knowledgePrice = 11 };  // columns of levelTable
constexpr int treasure = 5;

template <class Card>
int priceOf(const Card& card, int column) {
  // The first row with the card's level and star decides; a card without such a row brings 0.
  for (const auto& [id, row] : rowsOf(levelTable))
    if (number(row, 2) == card.cardlevel() && number(row, 3) == card.curstar()) return number(row, column);
  return 0;
}

// Takes them out of the list, or none of them. `pay` gets each.
template <class Card, class Pay>
void sell(PlayerValue& value, std::vector<Card>& cards, const std::string& ids, Pay pay) {
  const auto isSold = [&](const Card& card) {
    // The bars around both sides make only whole ids match: 12 isn't found in 112|3.
    return ("|" + ids + "|").find("|" + std::to_string(card.cardid()) + "|") != std::string::npos;
  };
  // 4|7|9 has two bars and three ids. An id given twice is counted twice but found once, so the
  // sale is refused, as is an empty list.
  const auto wanted = std::ranges::count(ids, '|') + 1;
  if (std::ranges::count_if(cards, isSold) != wanted) throw Refusal{"没有这张卡牌", 3};
  for (const Card& card : cards)
    if (isSold(card) && card.state() != unused) throw Refusal{"已上阵，不能出售", 3};
  // Only after both checks, and before the cards are erased, since the price is read from them.
  for (const Card& card : cards)
    if (isSold(card)) pay(card);
  std::erase_if(cards, isSold);
  value.set_allcardcount(value.allcardcount() - static_cast<int>(wanted));
}

const Answer generals(cmd::sellGenerals, [](Player& player, const CardRequest& asked, CardResponse&) {
  PlayerValue& value = belongingsOf(player).value;
  sell(value, belongingsOf(player).generals, asked.consumecardids(),
       [&](const CardGeneral& card) { value.set_coin(value.coin() + priceOf(card, cardPrice)); });
});

const Answer equipment(cmd::sellEquipment, [](Player& player, const CardRequest& asked, CardResponse&) {
  PlayerValue& value = belongingsOf(player).value;
  sell(value, belongingsOf(player).equipments, asked.consumecardids(), [&](const CardEquipment& card) {
    if (card.cardclass() == treasure)
      value.set_knowledgevalue(value.knowledgevalue() + priceOf(card, knowledgePrice));
    else
      value.set_refinevalue(value.refinevalue() + priceOf(card, refinePrice));
  });
});

// What he has now, for simplicity.
template <class Cards>
std::string typesOf(const Cards& cards) {
  std::string types;
  // The bar goes before each type but the first; a type he owns twice appears twice.
  for (const auto& card : cards) types += (types.empty() ? "" : "|") + std::to_string(card.cardtypeid());
  return types;
}

const Answer compendium(cmd::compendium, [](Player& player, const CardRequest&, CardResponse& answer) {
  const Belongings& belongings = belongingsOf(player);
  answer.set_generalhandbook(typesOf(belongings.generals));
  answer.set_equipmenthandbook(typesOf(belongings.equipments));
  answer.set_getcardnum(belongings.value.allcardcount());
});

const Answer exchange(cmd::exchangePrice, [](Player&, const CardRequest&, CardResponse& answer) {
  answer.set_euipmentinheritcosttype(9);  // gold
  answer.set_euipmentinheritcostvalue(100);
});

}  // namespace
}  // namespace server
