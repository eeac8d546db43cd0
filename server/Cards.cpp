//   grown, grown 3   those who log in from now on find their cards at the highest level, generals of that stage
#include "server/Cards.h"

#include <algorithm>

#include "server/Tables.h"

namespace server {
namespace {

// Creates, finds, lists and removes a player's cards, generals as well as equipment. Both kinds
// draw their ids from one series, so an id alone names a card. The teams hold copies of the cards
// in them, which is why a changed card has to go through showInTeams(). Adding and consuming also
// keep the player's total of cards in step with the two lists. The list commands are all built
// from two functions, which differ by a Choice and filter, sort and page in the same way.
constexpr int generalTable = 21, levelTable = 30, equipmentTable = 31;
constexpr int pageSize = 20;

bool areGrown = false;
int grownStage = 0;
const Word grown("grown", [](Server&, std::istream& words) {
  areGrown = true;
  // At the end of the line >> leaves the old number as it is, so a plain "grown" after "grown 3"
  // needs this to get back to 0.
  if (!(words >> grownStage)) grownStage = 0;
});

// One above the highest id of both lists, so the first card gets 1. An id of 0 is thus free to
// mean no card.
int nextId(const Belongings& belongings) {
  int last = 0;
  for (const auto& card : belongings.generals) last = std::max(last, card.cardid());
  for (const auto& card : belongings.equipments) last = std::max(last, card.cardid());
  return last + 1;
}

// Gives a reference into the vector: adding or erasing cards makes it invalid.
template <class Cards>
auto& cardOf(Cards& cards, int id) {
  const auto card = std::ranges::find(cards, id, &Cards::value_type::cardid);
  if (card == cards.end()) throw Refusal{"没有这张卡牌", 3};
  return *card;
}

// --- Lists

bool isListed(const std::string& list, int value) {  // "3|2|1"
  // The bars around both keep 1 from being found in "10|21". An empty list holds no value at all.
  return ("|" + list + "|").find("|" + std::to_string(value) + "|") != std::string::npos;
}

template <class Card>
void sort(std::vector<Card>& cards, const CardRequest& asked) {
  const auto valueOf = [&](const Card& card) {
    // With another order type all values are 0, and the stable sort leaves the cards in the order
    // he got them.
    return asked.ordertype() == 1 ? card.curstar() : asked.ordertype() == 2 ? card.cardlevel() : 0;
  };
  std::ranges::stable_sort(cards, [&](const Card& a, const Card& b) {
    return asked.orderby() ? valueOf(a) > valueOf(b) : valueOf(a) < valueOf(b);
  });
}

// One page of what is wanted. Cards to sell are those that nobody needs.
template <class Card, class List, class Filter>
bool addPage(std::vector<Card> cards, const CardRequest& asked, List* list, Filter isWanted) {
  // The cards came by value, so erasing and sorting here don't touch what the player owns.
  std::erase_if(cards, [&](const Card& card) {
    const bool isForSale = asked.searchtype() == 0 || card.state() == unused;
    return !isListed(asked.starcondition(), card.curstar()) || !isWanted(card) || !isForSale;
  });
  sort(cards, asked);
  // A given start goes before the page. Pages count from 1, and page 0 is read as 1: page 3 begins
  // at index 40.
  const size_t first =
      asked.has_start() ? asked.start() : static_cast<size_t>(std::max(1, asked.page()) - 1) * pageSize;
  for (size_t i = first; i < std::min(first + pageSize, cards.size()); ++i) *list->Add() = cards[i];
  // Of 45 cards, page 2 says that there are more (45 > 40), page 3 doesn't.
  return cards.size() > first + pageSize;
}

// Whether the star and level of the source may go to it. Without a source there is nothing to ask.
bool canTakeOver(const Belongings& belongings, const CardEquipment& card, int sourceId) {
  const auto source = std::ranges::find(belongings.equipments, sourceId, &CardEquipment::cardid);
  return source == belongings.equipments.end() ||
         (card.cardid() != sourceId && card.cardclass() == source->cardclass() && card.curstar() <= source->curstar());
}

// `spare` leaves out cards in use, `spareOfKind` also those of another type than the request
// names.
enum Choice { all, spare, spareOfKind };
Answer generals(CardCommand command, Choice choice) {
  return Answer(command, [choice](Player& player, const CardRequest& asked, CardResponse& answer) {
    answer.set_hasmore(
        addPage(belongingsOf(player).generals, asked, answer.mutable_generallist(), [&](const auto& card) {
          const bool isMaterial = !asked.has_curstar() || card.curstar() == asked.curstar();
          // The same field has two meanings: for spareOfKind it is the wanted type, otherwise the
          // card for which others are sought and which mustn't be offered itself. Unset it is 0,
          // which excludes nobody.
          const bool isAskedFor =
              choice == spareOfKind ? card.cardtypeid() == asked.cardid() : card.cardid() != asked.cardid();
          return isAskedFor && (choice == all || card.state() == unused) && isMaterial &&
                 card.cardlevel() >= asked.curlv();
        }));
  });
}
Answer equipment(CardCommand command, Choice choice) {
  return Answer(command, [choice](Player& player, const CardRequest& asked, CardResponse& answer) {
    answer.set_hasmore(
        addPage(belongingsOf(player).equipments, asked, answer.mutable_equipmentlist(), [&](const auto& card) {
          // Here, unlike with generals, the type is compared only if the request has one.
          if (choice == spareOfKind && asked.has_cardid() && card.cardtypeid() != asked.cardid()) return false;
          return isListed(asked.etcondition(), card.cardclass()) && (choice == all || card.state() == unused) &&
                 canTakeOver(belongingsOf(player), card, asked.equipmentid());
        }));
  });
}

const Answer lists[] = {generals(cmd::listGenerals, all),
                        generals(cmd::listSpareGenerals, spare),
                        generals(cmd::listSpareGeneralsQuest10, spare),
                        generals(cmd::listStageMaterial, spare),
                        generals(cmd::listTeamGenerals, spare),
                        generals(cmd::listTeamGeneralsQuest3, spare),
                        generals(cmd::listStarMaterial, spare),
                        generals(cmd::listMarketGenerals, spareOfKind),
                        generals(cmd::listSouls, spare),
                        generals(cmd::listSoulMaterial, spareOfKind),
                        equipment(cmd::listEquipment, all),
                        equipment(cmd::listSpareEquipment, spare),
                        equipment(cmd::listEquipmentMaterial, spareOfKind),
                        equipment(cmd::listTeamEquipment, spare),
                        equipment(cmd::listExchangeSources, all),
                        equipment(cmd::listExchangeTargets, all)};

// --- Attributes of equipment

// What the next attribute costs, by the number of those there are.
constexpr int prices[] = {0, 50, 120, 0};

const Answer activate(cmd::activateAttribute, [](Player& player, const CardRequest& asked, CardResponse& answer) {
  constexpr struct {
    const char *name, *value, *limit;
  } attributes[] = {{"武力", "+12", "上限60"}, {"斗攻", "+85", "上限300"}, {"暴击", "+3%", "上限15%"}};
  Belongings& belongings = belongingsOf(player);
  CardEquipment& card = equipmentOf(belongings, asked.cardid());
  const int active = card.euipmentattributelist_size();
  // Also keeps the index into the prices below in range.
  if (active >= static_cast<int>(std::size(attributes))) throw Refusal{"属性已全部激活", 3};
  if (belongings.value.gold() < prices[active]) throw Refusal{"元宝不足", 3};
  belongings.value.set_gold(belongings.value.gold() - prices[active]);
  auto* attribute = card.add_euipmentattributelist();
  attribute->set_attributename(attributes[active].name);
  attribute->set_attributevalue(attributes[active].value);
  attribute->set_attributelimitvalue(attributes[active].limit);
  attribute->set_attributecollour(0xffe060);
  // After the third attribute this reads the fourth price; the 0 at the end of the list is there
  // for it.
  card.set_openneedgold(prices[active + 1]);
  answer.mutable_simpleplayervalue()->set_gold(belongings.value.gold());
  *answer.mutable_equipment() = card;
  // Last, so that the copy in the team has the new attribute and the new price.
  showInTeams(belongings, card);
});

}  // namespace

// The highest level (column 2) among the rows for this star and stage, or 0 if the table has none.
int levelCap(int star, int stage) {
  int cap = 0;
  for (const auto& [id, row] : rowsOf(levelTable))
    if (number(row, 3) == star && number(row, 12) == stage) cap = std::max(cap, number(row, 2));
  return cap;
}

void showInTeams(Belongings& belongings, const CardGeneral& card) {
  for (Team& entry : *belongings.teams.mutable_teams()) {
    // An empty place reads as id 0, which no card has, so nothing is put there.
    if (entry.general().cardid() == card.cardid()) *entry.mutable_general() = card;
    for (Assistant& deputy : *entry.mutable_assilist())
      if (deputy.general().cardid() == card.cardid()) *deputy.mutable_general() = card;
  }
}

void showInTeams(Belongings& belongings, const CardEquipment& card) {
  for (Team& entry : *belongings.teams.mutable_teams())
    for (CardEquipment* worn :
         {entry.mutable_weapon(), entry.mutable_armor(), entry.mutable_horse(), entry.mutable_treasure()})
      if (worn->cardid() == card.cardid()) *worn = card;
}

CardGeneral& generalOf(Belongings& belongings, int cardId) { return cardOf(belongings.generals, cardId); }
CardEquipment& equipmentOf(Belongings& belongings, int cardId) { return cardOf(belongings.equipments, cardId); }

void consumeCard(Belongings& belongings, int cardId) {
  const auto take = [&](auto& cards) {
    return std::erase_if(cards, [&](const auto& card) {
      // Ids are unique, so this throws before erase_if has moved any card, and the list stays
      // whole.
      if (card.cardid() == cardId && card.state() != unused) throw Refusal{"该卡牌已上阵", 3};
      return card.cardid() == cardId;
    });
  };
  // Equipment is searched only if no general had the id.
  if (!take(belongings.generals) && !take(belongings.equipments)) throw Refusal{"没有这张卡牌", 3};
  belongings.value.set_allcardcount(belongings.value.allcardcount() - 1);
}

CardGeneral& addGeneral(Belongings& belongings, int typeId, int star, int level) {
  CardGeneral card;
  card.set_cardid(nextId(belongings));
  card.set_cardtypeid(typeId);
  card.set_curstar(star);
  // Before the level, because levelCap() reads the stage. Generals below three stars stay at stage
  // 0.
  if (areGrown && star >= 3) card.set_curclass(grownStage);
  card.set_cardlevel(areGrown ? levelCap(star, card.curclass()) : level);
  card.set_state(unused);
  belongings.value.set_allcardcount(belongings.value.allcardcount() + 1);
  // The reference holds until the next general is added or removed.
  return belongings.generals.emplace_back(card);
}

CardEquipment& addEquipment(Belongings& belongings, int typeId, int level) {
  // Class and star come from the table, and a type that it doesn't know throws here, before
  // anything is changed.
  const auto& row = rowsOf(equipmentTable).at(typeId);
  CardEquipment card;
  card.set_cardid(nextId(belongings));
  card.set_cardtypeid(typeId);
  card.set_cardclass(number(row, 3));
  card.set_cardsucrate(6000);  // 60 %
  card.set_curstar(number(row, 4));
  card.set_cardlevel(areGrown ? levelCap(card.curstar(), 0) : level);
  card.set_state(unused);
  belongings.value.set_allcardcount(belongings.value.allcardcount() + 1);
  return belongings.equipments.emplace_back(card);
}

// One of each kind that the tables know, up to five stars.
void addCards(Belongings& belongings) {
  constexpr int mostStars = 5;
  int level = 0;
  // Spreads the levels over 1 to 20: 8, 15, 2, 9 and so on. As 7 and 20 have no common divisor,
  // all twenty come up before one repeats. Equipment goes on where the generals stopped.
  const auto nextLevel = [&] { return 1 + (level = (level + 7) % 20); };
  for (const auto& [id, row] : rowsOf(generalTable))
    if (const int star = number(row, 7); star <= mostStars) addGeneral(belongings, id, star, nextLevel());
  for (const auto& [id, row] : rowsOf(equipmentTable))
    if (number(row, 4) <= mostStars) addEquipment(belongings, id, nextLevel());
}

}  // namespace server
