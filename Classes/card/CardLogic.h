// What the card screens remember between them: tabs and pages of the collection and the compendium, who is being fed,
// and which cards are to be eaten, sold or swapped. CardCtr asks the server and stores the answers here.
#pragma once

#include <algorithm>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "engine/Object.h"
#include "protos/Card.pb.h"

class ItemConfig;

class CardLogic : public engine::Object, public Singleton<CardLogic> {
 public:
  // A tab of the collection screen, with the pages that have come.
  template <class Card>
  struct Tab {
    std::vector<Card> cards;  // in the server's order
    int CurIdx = 0;           // the chosen one
    bool IsRquest = false;    // its first page has come since the screen opened
    bool HasMore = false;
    int Page = 1;  // the next to ask for

    Card* current() { return CurIdx >= 0 && CurIdx < std::ssize(cards) ? &cards[CurIdx] : nullptr; }
    Card* find(int cardId) {
      const auto card = std::ranges::find(cards, cardId, &Card::cardid);
      return card == cards.end() ? nullptr : &*card;
    }
    void remove(int cardId) {  // the chosen one stays, or its neighbour
      const int index = static_cast<int>(std::ranges::find(cards, cardId, &Card::cardid) - cards.begin());
      if (index == std::ssize(cards)) return;
      cards.erase(cards.begin() + index);
      if (index < CurIdx || CurIdx == std::ssize(cards)) --CurIdx;
    }
  };
  Tab<CardGeneral> generals;
  Tab<CardEquipment> equipments, treasures;
  PROPERTY(int, CardTabIndex)                                          // 0 generals, 1 equipment, 2 treasures
  static int classOfTab(int tab);                                      // for lists and their order: 1, 2 or 5
  void receivePage(int tab, const CardResponse& reply, int nextPage);  // a first page takes the place of all there are
  void deleteAllData();                                                // the screen closes

  // Does something with a tab, whichever cards it has: withTab([](auto& tab) { return tab.HasMore; })
  template <class Do>
  auto withTab(Do what) {
    return withTab(CardTabIndex, what);
  }
  template <class Do>
  auto withTab(int index, Do what) {
    return index == 0 ? what(generals) : what(index == 1 ? equipments : treasures);
  }

  // The compendium: every kind of card that the player has ever had.
  void firstInitData(const CardResponse& reply);
  bool isGeneralInHandBook(int typeId) const { return generalHandBookIds.contains(typeId); }
  bool isEquipmentInHandBook(int typeId) const { return equipmentHandBookIds.contains(typeId); }

  // Chosen cards, each with the key of its row in the table of levels ("level_star").
  using Chosen = std::map<int, std::string>;

  // Feeding a general: with other generals …
  std::optional<CardGeneral> CurGeneral;
  void changeConsumeCardInfo(const Chosen& cards);  // sets the sums
  PROPERTY(int, ConsumeCardNum)
  PROPERTY(int, ConsumeExp)   // what they give, or the props below
  PROPERTY(int, ConsumeCoin)  // what that costs
  void strengthenSuccess(int level, int exp);

  // … or with props, of which each single one has its place in a list.
  PROPERTY(int, CardConsumeTabIndex)  // 1: with props
  std::vector<const ItemConfig*> expCardList;
  std::vector<int> selectedExpCards;         // places in it
  PROPERTY(std::string, ExtSelectedCardIds)  // the same as "item-count|item-count"
  void genExpCardList();                     // from the bag
  void changeConsumePropInfo();              // the choice has changed: sets that text, and ConsumeExp
  bool isCurExpCardSelected(int place) const;
  void expCardsStrengthenSuccess(int level, int exp);

  void resetFeeding();                         // nothing is chosen
  void strengthenLevelUp(int level, int exp);  // his new level, however he has come to it

  // Selling several at once
  enum ValueKind { silver = 0, refining = 1, knowledge = 2 };        // what they bring, as the tabs
  void changeBatchSellCardInfo(const Chosen& cards, int valueKind);  // sets the sums
  PROPERTY(int, BatchSellCardNum)
  PROPERTY(int, BatchSellValue)

  // The exchange of equipment: the source hands its star and level on to the target.
  PROPERTY(int, EquipCostType)
  PROPERTY(int, EquipCostValue)
  PROPERTY(int, EquipmentExchangeId)  // which of the two is being chosen; 0 the source
  std::optional<CardEquipment> EquipmentSrc, EquipmentDst;
  std::optional<CardEquipment> EquipmentSrcPreview, EquipmentDstPreview;  // as they will be
  void chooseForExchange(const CardEquipment& card);
  void genEquipmentExchangePreview();
  void resetExchange();

 private:
  std::set<int> generalHandBookIds, equipmentHandBookIds;
};
