/*
 * Holds the one list of cards that the card screens share: its conditions, the pages received so
 * far and the player's choice. changeRequestCondition() begins a list, cardListRequest() asks for
 * the page numbered Page, and cardListResponse() appends it and moves Page on. Generals and
 * equipment lie in separate vectors, and isOfGenerals() decides which one the other methods use. A
 * single choice is an index, a choice of several a list of ids with their total in silver.
 * Delegate is the screen to redraw, DelegateCtr the one who receives the pages.
 */
#include "card/CardListLogic.h"

#include <algorithm>

#include "card/CardLogic.h"
#include "data/Numbers.h"
#include "data/Player.h"
#include "data/Records.h"
#include "data/tables/ConfigTable.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "guide/GuideQuests.h"
#include "net/Request.h"
#include "team/CardOrder.h"
#include "team/TeamLogic.h"
#include "ui/CommonTipBox.h"

namespace {

// How the server sorts, by the player's choice.
constexpr struct {
  int by, type;  // by -1: as before
} sortings[] = {{-1, 0}, {1, 1}, {0, 1}, {1, 2}, {0, 2}, {1, 3}, {1, 4}, {1, 5}};
// The player's choice is used as an index here, so there must be a row for each order.
static_assert(std::size(sortings) == CardOrder::orders);

constexpr CardCommand none{0};
// Indexed by CardEntry, so the rows must keep the order of those numbers. Where an entry has no
// list for a kind of card, none keeps the request from being sent.
constexpr struct {
  CardCommand generals, equipment;
} lists[] = {{none, none},
             {cmd::listGenerals, cmd::listEquipment},
             {cmd::listSpareGenerals, cmd::listSpareEquipment},
             {cmd::listStageMaterial, none},
             {cmd::listTeamGenerals, cmd::listTeamEquipment},
             {cmd::listStageMaterial, cmd::listEquipmentMaterial},
             {cmd::listMarketGenerals, cmd::listEquipmentMaterial},
             {cmd::listGenerals, cmd::listEquipment},
             {cmd::listSpareGenerals, none},
             {cmd::listSouls, none},
             {cmd::listSoulMaterial, none},
             {none, cmd::listExchangeSources}};

// Some guide quests offer cards of their own.
CardCommand duringQuest(CardCommand command) {
  const int quest = guide::currentQuest();
  if (command == cmd::listTeamGenerals && quest == guide::lineUp) return cmd::listTeamGeneralsQuest3;
  if (command == cmd::listTeamGenerals && quest == guide::bond) return cmd::listTeamGeneralsQuest12;
  if (command == cmd::listSpareGenerals && quest == guide::feedingAgain) return cmd::listSpareGeneralsQuest10;
  return command;
}

// Gives null outside the list, as for -1 or an index left from a longer one. The pointer is valid
// only until the vector grows or is cleared, so it mustn't be kept across a request.
template <class Card>
const Card* at(const std::vector<Card>& cards, int index) {
  return index >= 0 && index < std::ssize(cards) ? &cards[index] : nullptr;
}

constexpr int mostSelected = 15;
constexpr const char* noGenerals =
    "报告主公，现在没有武将可用，您可以：\\n1、到天下和副本跑跑任务\\n2、到招贤里试试运气";
constexpr const char* noEquipment = "报告主公，现在没有装备可用";

}  // namespace

void CardListLogic::tellNoGenerals(Caption button) {
  CommonTipBox::showCommonTipBox(noGenerals, ButtonKind::green, button, {0, 0});
}

void ProtocolCardListCtr::generalCardListEmpty(int) { CardListLogic::tellNoGenerals(Caption::back); }
void ProtocolCardListCtr::equipmentCardListEmpty(int) {
  CommonTipBox::showCommonTipBox(noEquipment, ButtonKind::green, Caption::back, {0.5f, 0});
}

// --- Asking

void CardListLogic::changeRequestCondition(int selectType, int entry, int cardClass, int position) {
  CardSelectType = selectType;
  CardEntry = entry;
  CardClass = cardClass;
  CardId = -1;
  // Counted from 0 to 4 here and from 1 to 5 in the request; -1 leaves it out.
  SrcGeneralIndex = entry == PickerEntry::soulsOfPosition && position >= 0 && position < 5 ? position : -1;
  // What is needed of these must be set after this call, and before the request.
  material = {};
  expectIdList.clear();
  // A selection of several survives new conditions; whoever wants to begin without one has to
  // clear it.
  if (selectType != multiple) clearSelection();
  readOrder();
}

// Begins the list as the player wants it sorted and filtered.
void CardListLogic::readOrder() {
  CardOrder order = CardOrder::load(CardSelectType, CardEntry, CardClass);
  if (CardEntry == PickerEntry::retiring) {
    // The stars of a fresh order replace the saved ones and are stored, so the player's earlier
    // filter for this entry is gone for good.
    order.stars = CardOrder(CardSelectType, CardEntry, CardClass).stars;
    order.store();
  }
  EtCondition = CardEntry == PickerEntry::exchange ? "2|3|4" : CardOrder::join(order.classes);
  // These two entries pass over the player's filter of stars.
  StarCondition = CardEntry == PickerEntry::promotion || CardEntry == PickerEntry::soulMaterial
                      ? "3|4|5|6|7|8|9|10"
                      : CardOrder::join(order.stars);
  const auto& sorting = sortings[order.order];
  // After order 1 has set OrderBy to 1, order 0 leaves it at 1 and changes only OrderType, to 0.
  if (sorting.by >= 0) OrderBy = sorting.by;
  OrderType = sorting.type;
  Page = 1;
  CardRadioIndex = 0;
  HasMore = false;
  // Makes replies to requests for the previous list recognisable, so that they are dropped.
  ++listNumber;
}

void CardListLogic::cardListRequest(int cardId, int start, bool isFollowUp) {
  CardRequest message;
  // Without a positive id none is sent, even if CardId still holds one from before.
  if (cardId > 0) {
    message.set_cardid(cardId);
    CardId = cardId;
  }
  if (SrcGeneralIndex >= 0) message.set_cardindex(SrcGeneralIndex + 1);
  message.set_page(Page);
  message.set_orderby(OrderBy);
  message.set_ordertype(OrderType);
  message.set_starcondition(StarCondition);
  message.set_etcondition(EtCondition);
  if (material.stage > 0) message.set_curclass(material.stage);
  message.set_curlv(material.level);
  if (material.star > 0) message.set_curstar(material.star);

  CardCommand command = none;
  // The classes decide the column: exactly "1" means generals, anything else equipment. The lines
  // below may still replace the command for particular entries, so they have to follow this one.
  if (CardEntry >= 0 && CardEntry < static_cast<int>(std::size(lists)))
    command = duringQuest(EtCondition == "1" ? lists[CardEntry].generals : lists[CardEntry].equipment);
  if (CardEntry == PickerEntry::collection && Page > 1 && start != 0) message.set_start(start);
  if (CardEntry == PickerEntry::feeding && CardSelectType == single && command == cmd::listSpareEquipment)
    command = cmd::listEquipment;
  if (CardEntry == PickerEntry::promotion && material.raisesStar) command = cmd::listStarMaterial;
  if (CardEntry == PickerEntry::teamPosition) message.set_teamno(TeamLogic::getInstance()->getCurTeam());
  if (CardEntry == PickerEntry::selling) message.set_searchtype(1);
  if (const auto* cards = CardLogic::getInstance();
      CardEntry == PickerEntry::exchange && cards->getEquipmentExchangeId() != 0) {
    command = cmd::listExchangeTargets;
    if (cards->EquipmentSrc) message.set_equipmentid(cards->EquipmentSrc->cardid());
  }
  // Leaves before anything is cleared, so the cards of the previous list stay.
  if (command == none) return engine::log("no list of cards for entry %d, classes %s", CardEntry, EtCondition.c_str());

  // For a first page the old cards go at once, and the screen is empty while it waits. For a
  // further page they stay, and the reply is added to them.
  if (!isLoaded()) {
    generals.clear();
    equipments.clear();
    HasMore = false;
    refreshScreen();
  }
  // Remembers which list and page were asked for. If page 2 is asked for twice, the first reply
  // moves Page to 3 and the second is dropped, so no card appears twice. After a new sorting the
  // list number differs, and late replies to the old one are dropped too.
  const auto isAwaited = [this, list = listNumber, page = Page] { return list == listNumber && page == Page; };
  const auto received = [this, isAwaited](const CardResponse& reply) {
    if (isAwaited()) cardListResponse(reply);
  };
  const auto failed = [this, isAwaited] {
    if (!isAwaited() || isLoaded()) return;
    // Brings up the row that asks for more, by which the player can try again. When a further page
    // fails, HasMore still stands from the page before.
    HasMore = true;
    refreshScreen();
  };
  request(command, message, this, received, onFailure(failed), isFollowUp ? noTip : asUsual);
}

void CardListLogic::refreshScreen() {
  if (Delegate) Delegate->refreshCardList();
}

void CardListLogic::reorderCardListRequest() {
  // The selection goes first, as its cards may not be in the new list. readOrder() then sets Page
  // back to 1, which the request needs in order to begin anew.
  clearSelection();
  readOrder();
  cardListRequest(CardId);
}

void CardListLogic::cardListResponse(const CardResponse& reply) {
  HasMore = reply.hasmore();
  // Moved on before anyone is told, so the receiver gets the number of the next page and may ask
  // for it straight away.
  ++Page;
  if (isOfGenerals()) {
    // Generals named in expectIdList are left out here, so a page may add fewer cards than the
    // reply holds, or none.
    for (const CardGeneral& card : reply.generallist())
      if (std::ranges::find(expectIdList, card.cardid()) == expectIdList.end()) generals.push_back(card);
  } else {
    equipments.insert(equipments.end(), reply.equipmentlist().begin(), reply.equipmentlist().end());
  }
  // The cards are stored even when nobody is there to receive them.
  const engine::Weak<ProtocolCardListCtr> receiver = DelegateCtr;
  if (!receiver) return;
  // Judged by the whole list: an empty further page after earlier cards is still passed on as a
  // page.
  if (getCardCount() > 0 || receiver->ignorCardListEmpty(Page)) return receiver->receiveCardListResponse(reply, Page);
  refreshScreen();
  if (isOfGenerals())
    receiver->generalCardListEmpty(Page);
  else
    receiver->equipmentCardListEmpty(Page);
}

// --- The cards

const CardGeneral* CardListLogic::getGeneralById(int cardId) const {
  const auto card = std::ranges::find(generals, cardId, &CardGeneral::cardid);
  return card == generals.end() ? nullptr : &*card;
}

// Can be written to, so that a caller may change the card in the list itself. Null if it isn't
// among the pages received so far.
CardEquipment* CardListLogic::getEquipmentById(int cardId) {
  const auto card = std::ranges::find(equipments, cardId, &CardEquipment::cardid);
  return card == equipments.end() ? nullptr : &*card;
}

void CardListLogic::setGrowth(int cardId, int level, int exp) {
  const auto grow = [=](auto& cards) {
    for (auto& card : cards) {
      if (card.cardid() != cardId) continue;
      card.set_cardlevel(level);
      card.set_cardexp(exp);
    }
  };
  isOfGenerals() ? grow(generals) : grow(equipments);
}

void CardListLogic::clearGeneralList() { generals.clear(); }
void CardListLogic::clearEquipmentList() { equipments.clear(); }

// --- The choice

int CardListLogic::cardIdAt(int index) const {
  // Gives 0 outside the list, which stands for no card.
  if (isOfGenerals()) {
    const CardGeneral* card = at(generals, index);
    return card ? card->cardid() : 0;
  }
  const CardEquipment* card = at(equipments, index);
  return card ? card->cardid() : 0;
}

// If the card isn't among the pages received so far, the choice stays as it was.
void CardListLogic::setRadioIdxByID(int cardId) {
  for (int index = 0; index < getCardCount(); ++index)
    if (cardIdAt(index) == cardId) return setCardRadioIndex(index);
}

const CardGeneral* CardListLogic::getRadioGeneral() const {
  return isOfGenerals() ? at(generals, CardRadioIndex) : nullptr;
}

const CardEquipment* CardListLogic::getRadioEquipment() const {
  return isOfGenerals() ? nullptr : at(equipments, CardRadioIndex);
}

bool CardListLogic::isCurIdSelected(int index) const { return isSelected(cardIdAt(index)); }

// Ids stay right when pages are added, which a search by position couldn't promise after a new
// sorting.
bool CardListLogic::isSelected(int cardId) const {
  return std::ranges::find(selectedIdList, cardId) != selectedIdList.end();
}

void CardListLogic::clearSelection() {
  selectedIdList.clear();
  TotalCoinNum = 0;
}

bool CardListLogic::toggleSelected(int index) {
  // Removing comes before the limit is checked, so a full selection can still be reduced. True
  // means that the selection has changed, in either direction.
  if (std::erase(selectedIdList, cardIdAt(index)) > 0) return true;
  if (std::ssize(selectedIdList) >= mostSelected) {
    CommonTipBox::showCommonTipBox("一次最多选" + std::to_string(mostSelected) + "个。");
    return false;
  }
  selectedIdList.push_back(cardIdAt(index));
  return true;
}

// What it costs to feed it, or what it is sold for.
int CardListLogic::silverOf(int index) const {
  const auto rowOf = [](const auto& card) {
    return ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(configKey(card.cardlevel(), card.curstar()));
  };
  const auto* row = isOfGenerals() ? rowOf(generals[index]) : rowOf(equipments[index]);
  // A card without a row in the table counts for nothing, but can still be chosen.
  if (!row) return 0;
  if (CardEntry == PickerEntry::selling) return row->getCardPrice();
  // Uses the model's CardStar, not the star of the card at this index. With a DieExp of 100 and a
  // CardStar of 3 it is 100 * 2 * 4 = 800. The product is formed in 64 bits and only then brought
  // into the range of an int.
  return clampToInt(int64_t{row->getDieExp()} * 2 * (int64_t{CardStar} + 1));
}

bool CardListLogic::toggleForSilver(int index) {
  // The index must lie within the list, as silverOf() doesn't check it.
  const int silver = silverOf(index);
  // Both are read before toggling, which changes them; the sign of the sum below depends on the
  // earlier state.
  const bool isChosen = isCurIdSelected(index), isFull = std::ssize(selectedIdList) >= mostSelected;
  // With 1000 coins and 900 already counted, a card of 150 is refused, as 1050 would be needed. A
  // full selection skips this, so that toggleSelected() can give its own message.
  if (!isChosen && !isFull && Player::getInstance()->getCoinCount() < int64_t{TotalCoinNum} + silver) {
    CommonTipBox::showCommonTipBox("银币不足。");
    return false;
  }
  if (!toggleSelected(index)) return false;
  TotalCoinNum += isChosen ? -silver : silver;
  return true;
}

std::map<int, std::string> CardListLogic::getSelectedKeys() const {
  std::map<int, std::string> keys;
  withSelected([&](const auto& card) { keys[card.cardid()] = configKey(card.cardlevel(), card.curstar()); });
  return keys;
}

int CardListLogic::getHighestSelectedStar() const {
  // Stays 0 when nothing is selected.
  int star = 0;
  withSelected([&](const auto& card) { star = std::max(star, card.curstar()); });
  return star;
}
