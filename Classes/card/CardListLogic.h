// The pages of owned cards that pickers and the collection show. Which cards, and in which order, is up to the server;
// here is what it has sent so far. All features share the one list:
//
//   auto* list = CardListLogic::getInstance();
//   list->setDelegateCtr(this);                          // gets the pages
//   list->clearGeneralList();
//   list->changeRequestCondition(CardListLogic::single, PickerEntry::teamPosition, rewardGeneral);
//   list->cardListRequest();                             // page 1; again: the next one, while getHasMore()
//
// CardListContainer shows the list and lets the player choose.
//
// Asking for a first page drops the cards, and the screen that shows them follows at once. If that page doesn't come,
// the list stays empty with more to ask for, so that the player can try again.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "card/CardDelegates.h"
#include "data/Records.h"
#include "protos/Card.pb.h"

struct CardOrder;

enum class Caption;

class CardListLogic : public engine::Object, public Singleton<CardListLogic> {
 public:
  enum SelectType { browse = 0, single = 1, multiple = 2 };

  void setDelegateCtr(engine::Weak<ProtocolCardListCtr> receiver) { DelegateCtr = receiver; }
  void setDelegate(engine::Weak<ProtocolCardListLogic> screen) { Delegate = screen; }

  // Begins a list for a PickerEntry.
  // Classes: 1 general, 2 weapon, 3 armour, 4 horse, 5 treasure. War souls also need the position (0..4). How the
  // player wants such a list filtered and sorted is remembered (CardOrder).
  void changeRequestCondition(int selectType, int entry, int cardClass, int position = -1);
  // What cards must be like to serve as material, for a promotion or a war soul; counts for the current list. 0:
  // doesn't matter.
  struct Material {
    int star = 0, stage = 0, level = 0;
    bool raisesStar = false;  // a promotion: for a star, otherwise for a stage
  };
  void setMaterial(const Material& needed) { material = needed; }

  // Asks for the next page. `cardId` is the card that the list is for; `start`, for the collection, how many cards
  // its screen holds already.
  void cardListRequest(int cardId = -1, int start = 0, bool isFollowUp = false);  // that one fails without a tip
  void reorderCardListRequest();  // anew, after the player has sorted or filtered it

  int getCardSelectType() const { return CardSelectType; }
  int getCardEntry() const { return CardEntry; }
  int getCardClass() const { return CardClass; }
  bool isOfGenerals() const { return CardClass == 1; }
  int getCardId() const { return CardId; }
  bool getHasMore() const { return HasMore; }
  bool isLoaded() const { return Page > 1; }       // its first page has come
  PROPERTY(int, Page, 1)                           // the next to ask for
  bool isFurtherPage() const { return Page > 2; }  // the last that came was not the first

  // What has come, in the server's order
  const std::vector<CardGeneral>& getGeneralList() const { return generals; }
  const std::vector<CardEquipment>& getEquipmentList() const { return equipments; }
  int getCardCount() const { return static_cast<int>(isOfGenerals() ? generals.size() : equipments.size()); }
  static void tellNoGenerals(Caption button);  // and where to get some
  const CardGeneral* getGeneralById(int cardId) const;
  CardEquipment* getEquipmentById(int cardId);
  void setGrowth(int cardId, int level, int exp);  // a prop has been used on it
  void clearGeneralList();
  void clearEquipmentList();
  void addExpectIdList(const std::vector<int>& cardIds) { expectIdList = cardIds; }  // generals to leave out of it

  // The player's choice: one card, by its place in the list …
  PROPERTY(int, CardRadioIndex)
  void setRadioIdxByID(int cardId);            // no change when it isn't there
  const CardGeneral* getRadioGeneral() const;  // null when there is none
  const CardEquipment* getRadioEquipment() const;
  // … or several, by their ids, with the silver that they cost or bring together
  std::vector<int> selectedIdList;
  bool isCurIdSelected(int index) const;
  void clearSelection();
  bool toggleSelected(int index);                      // false: no more can be chosen; the player is told
  bool toggleForSilver(int index);                     // the same with its silver, as long as the player has that
  std::map<int, std::string> getSelectedKeys() const;  // their rows in the table of levels, by id
  int getHighestSelectedStar() const;                  // 0 without any
  PROPERTY(int, TotalCoinNum)
  PROPERTY(int, CardStar)  // of the card that they are fed to

 private:
  void readOrder();
  void refreshScreen();
  int silverOf(int index) const;
  void cardListResponse(const CardResponse& reply);
  int cardIdAt(int index) const;  // 0: none
  bool isSelected(int cardId) const;
  template <class Do>
  void withSelected(Do what) const {
    for (const CardGeneral& card : generals)
      if (isOfGenerals() && isSelected(card.cardid())) what(card);
    for (const CardEquipment& card : equipments)
      if (!isOfGenerals() && isSelected(card.cardid())) what(card);
  }

  engine::Weak<ProtocolCardListCtr> DelegateCtr;
  engine::Weak<ProtocolCardListLogic> Delegate;
  int CardSelectType = browse, CardEntry = 0, CardClass = 0, CardId = -1;
  int SrcGeneralIndex = -1;  // team position
  Material material;
  int OrderBy = 0, OrderType = 0;
  std::string StarCondition, EtCondition;  // star grades and classes to list: "3|2|1"
  bool HasMore = false;
  int listNumber = 0;  // counts lists, so that late replies to an earlier one are noticed

  std::vector<CardGeneral> generals;
  std::vector<CardEquipment> equipments;
  std::vector<int> expectIdList;
};
