// What the lists of cards ask the server for, and what becomes of their pages.
#include <gmock/gmock.h>

#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "support/Lineup.h"
#include "team/CardOrder.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The fixture is itself the receiver that the list reports to. What it is told ends up as text in
// heard, so a test can check both the calls and their order.
class CardListLogicTest : public Lineup, public Object, public ProtocolCardListCtr {
 protected:
  void SetUp() override {
    // The base is set up first. Only then does the fixture register itself with the list.
    Lineup::SetUp();
    list().setDelegateCtr(this);
  }
  void receiveCardListResponse(const CardResponse& reply, int page) override {
    // The list passes the number of the page to ask for next, so one is subtracted to name the
    // page that has come. The count is that of the reply, before cards are left out.
    heard.push_back(std::to_string(reply.generallist_size() + reply.equipmentlist_size()) + " of page " +
                    std::to_string(page - 1));
  }
  // The list asks this before it reports an empty reply. With true the reply comes as an ordinary
  // page without cards, with false as one of the two calls below.
  bool ignorCardListEmpty(int) override { return ignoresEmpty; }
  void generalCardListEmpty(int) override { heard.push_back("no generals"); }
  void equipmentCardListEmpty(int) override { heard.push_back("no equipment"); }

  static CardListLogic& list() { return *CardListLogic::getInstance(); }
  static CardResponse page(std::initializer_list<int> generalIds, bool hasMore = false) {
    CardResponse reply;
    for (const int id : generalIds) *reply.add_generallist() = makeGeneral(id, 1003);
    reply.set_hasmore(hasMore);
    return reply;
  }
  std::vector<int> ids() {
    std::vector<int> ids;
    for (const CardGeneral& card : list().getGeneralList()) ids.push_back(card.cardid());
    return ids;
  }

  bool ignoresEmpty = false;
  std::vector<std::string> heard;
};

TEST_F(CardListLogicTest, SortingKeepsWhatTheListIsFor) {
  // The position 2 counts from zero, and the request names it as 3.
  list().changeRequestCondition(CardListLogic::single, PickerEntry::soulsOfPosition, rewardGeneral, 2);
  // Card 7 is to be left out. Sorting must keep this exclusion as well as the position, so of 7
  // and 8 only 8 remains.
  list().addExpectIdList({7});
  list().reorderCardListRequest();
  EXPECT_EQ(requests.take(cmd::listSouls).cardindex(), 3);
  requests.answer(page({7, 8}));
  EXPECT_EQ(ids(), std::vector{8});
}

TEST_F(CardListLogicTest, NoPriceIsTooHighToBeRefused) {
  list().changeRequestCondition(CardListLogic::multiple, PickerEntry::feeding, rewardGeneral);
  list().setCardStar(2147483647);
  list().cardListRequest();
  requests.answer(page({11, 12}));
  // The player has as much silver as an int can hold, which pays for the first card. If the sum
  // for both goes beyond that, in 32 bits it would turn negative and seem affordable, so the
  // second must be refused.
  Player::getInstance()->setCoinCount(2147483647);
  EXPECT_TRUE(list().toggleForSilver(0));
  EXPECT_FALSE(list().toggleForSilver(1));
}

TEST_F(CardListLogicTest, StoredChoicesThatNoDialogOffers) {
  // The keys are made of the three values that describe the list, here 0, 1 and 2. They are
  // written before the condition is set, so that the list finds them.
  engine::settings::setInt("order_0_1_2_order", 6);
  engine::settings::setText("order_0_1_2_class", "3");
  list().changeRequestCondition(CardListLogic::browse, PickerEntry::collection, rewardWeapon);
  list().cardListRequest();
  const CardRequest asked = requests.take(cmd::listEquipment);
  // The stored order 6 is sent as type 4, and the stored class 3 replaces the usual 2|3|4.
  EXPECT_EQ(asked.ordertype(), 4);
  EXPECT_EQ(asked.etcondition(), "3");
}

TEST_F(CardListLogicTest, EachFeatureAsksForItsOwnCards) {
  // A row holds the three values that describe a list, then the command and the conditions they
  // must give. Multiple choice of equipment asks for all three classes whatever class was passed,
  // single choice for the passed one, except entry 11. Entries 3, 8 and 10 list the stars upwards
  // from 3 or 4, the others downwards from 10.
  const struct {
    int selectType, entry, cardClass;
    CardCommand command;
    const char *classes, *stars;
    int by, type;
  } cases[] = {
      {0, 1, 1, cmd::listGenerals, "1", "10|9|8|7|6|5|4|3|2|1", 1, 1},
      {0, 1, 2, cmd::listEquipment, "2|3|4", "10|9|8|7|6|5|4|3|2|1", 1, 1},
      {0, 1, 5, cmd::listEquipment, "5", "10|9|8|7|6|5|4|3|2|1", 1, 1},
      {2, 2, 1, cmd::listSpareGenerals, "1", "10|9|8|7|6|5|4|3|2|1", 0, 1},
      {2, 2, 3, cmd::listSpareEquipment, "2|3|4", "10|9|8|7|6|5|4|3|2|1", 0, 1},
      {1, 2, 3, cmd::listEquipment, "3", "10|9|8|7|6|5|4|3|2|1", 1, 1},
      {1, 3, 1, cmd::listStageMaterial, "1", "3|4|5|6|7|8|9|10", 1, 1},
      {1, 4, 1, cmd::listTeamGenerals, "1", "10|9|8|7|6|5|4|3|2|1", 1, 1},
      {1, 4, 4, cmd::listTeamEquipment, "4", "10|9|8|7|6|5|4|3|2|1", 1, 1},
      {1, 6, 2, cmd::listEquipmentMaterial, "2", "10|9|8|7|6|5|4|3|2|1", 1, 1},
      {1, 8, 1, cmd::listSpareGenerals, "1", "4|5|6|7|8|9|10", 1, 1},
      {1, 10, 1, cmd::listSoulMaterial, "1", "3|4|5|6|7|8|9|10", 1, 1},
      {1, 11, 2, cmd::listExchangeSources, "2|3|4", "10|9|8|7|6|5|4|3|2|1", 1, 1},
  };
  for (const auto& [selectType, entry, cardClass, command, classes, stars, by, type] : cases) {
    SCOPED_TRACE(std::to_string(selectType) + " " + std::to_string(entry) + " " + std::to_string(cardClass));
    list().changeRequestCondition(selectType, entry, cardClass);
    list().cardListRequest();
    const CardRequest asked = requests.take(command);
    EXPECT_EQ(asked.etcondition(), classes);
    EXPECT_EQ(asked.starcondition(), stars);
    EXPECT_EQ(asked.orderby(), by);
    EXPECT_EQ(asked.ordertype(), type);
    EXPECT_EQ(asked.page(), 1);
    // On the first page, without a card or a position, these fields must be missing and not just
    // be 0.
    EXPECT_FALSE(asked.has_cardid() || asked.has_start() || asked.has_cardindex());
    // The comparison gives 1 for entry 4 and 0 for the rest, and that is the team number expected.
    EXPECT_EQ(asked.teamno(), entry == 4);
    // This ends the request without a page, so that the next row starts with nothing open.
    requests.answer(0, "");
  }
  // These combinations have no command, so nothing may be sent for them.
  for (const auto& [entry, cardClass] : {std::pair{9, 2}, {12, 1}, {-1, 1}}) {
    list().changeRequestCondition(1, entry, cardClass);
    list().cardListRequest();
  }
  EXPECT_EQ(requests.count(), 0);
}

TEST_F(CardListLogicTest, ConditionsOfMaterialSoulsAndExchange) {
  list().changeRequestCondition(CardListLogic::single, 3, 1);
  // Entry 3 asked for stage material in the table above. With raisesStar it asks for star material
  // instead and adds the star, the stage and the level of the card.
  list().setMaterial({.star = 4, .stage = 2, .level = 30, .raisesStar = true});
  list().cardListRequest(7);
  const CardRequest material = requests.take(cmd::listStarMaterial);
  EXPECT_EQ(material.cardid(), 7);
  EXPECT_EQ(material.curstar(), 4);
  EXPECT_EQ(material.curclass(), 2);
  EXPECT_EQ(material.curlv(), 30);
  requests.answer(0, "");

  list().changeRequestCondition(CardListLogic::single, 9, 1, 3);
  list().cardListRequest();
  // As with the sorted list, position 3 is sent as 4.
  EXPECT_EQ(requests.take(cmd::listSouls).cardindex(), 4);
  requests.answer(0, "");

  // Once an exchange has been chosen and its source is known, entry 11 no longer asks for sources
  // but for targets, and names the source's id, 50.
  CardLogic::getInstance()->setEquipmentExchangeId(1);
  CardLogic::getInstance()->EquipmentSrc = makeEquipment(50, 207, 2);
  list().changeRequestCondition(CardListLogic::single, 11, 2);
  list().cardListRequest();
  EXPECT_EQ(requests.take(cmd::listExchangeTargets).equipmentid(), 50);
}

TEST_F(CardListLogicTest, PagesFollowEachOther) {
  list().changeRequestCondition(CardListLogic::browse, 1, 1);
  // Card 12 is left out of the list, while the report still counts three cards, as the reply had
  // them.
  list().addExpectIdList({12});
  list().cardListRequest();
  list().cardListRequest();  // an impatient player's
  requests.answer(page({11, 12, 13}, true));
  // The first page comes a second time. It must neither double the cards nor be reported again.
  requests.answer(page({11, 12, 13}, true));
  EXPECT_THAT(ids(), ElementsAre(11, 13));
  EXPECT_TRUE(list().getHasMore());

  list().cardListRequest(-1, 2);
  const CardRequest asked = requests.take(cmd::listGenerals);
  EXPECT_EQ(asked.page(), 2);
  EXPECT_EQ(asked.start(), 2);
  requests.answer(0, "");  // refused: the same page can be asked for again
  // The refusal leaves the page at 2. Had it moved on to 3, the cards of page 2 would never be
  // loaded.
  EXPECT_EQ(list().getPage(), 2);
  list().cardListRequest(-1, 2);
  requests.answer(page({14}));
  EXPECT_THAT(ids(), ElementsAre(11, 13, 14));
  EXPECT_FALSE(list().getHasMore());
  EXPECT_THAT(heard, ElementsAre("3 of page 1", "1 of page 2"));

  list().setRadioIdxByID(14);
  // No card has the id 99, so the earlier choice of 14 stays.
  list().setRadioIdxByID(99);
  EXPECT_EQ(list().getRadioGeneral()->cardid(), 14);
  // Clearing the list also drops the choice, which would otherwise point to a card that is gone.
  list().clearGeneralList();
  EXPECT_FALSE(list().getRadioGeneral());
}

TEST_F(CardListLogicTest, RepliesToAnEarlierListAreDropped) {
  list().changeRequestCondition(CardListLogic::single, 4, 1);
  list().cardListRequest();
  // The list changes while its first request is open. The generals that arrive for it must not be
  // shown as equipment, so that reply is dropped without a report and the second one counts.
  list().changeRequestCondition(CardListLogic::single, 4, 2);
  list().cardListRequest();
  requests.answer(page({11}));
  EXPECT_THAT(heard, IsEmpty());
  CardResponse weapons;
  *weapons.add_equipmentlist() = makeEquipment(50, 207, 2);
  requests.answer(weapons);
  EXPECT_THAT(heard, ElementsAre("1 of page 1"));
}

TEST_F(CardListLogicTest, EmptyListsAreToldApart) {
  for (const int cardClass : {1, 2}) {
    list().changeRequestCondition(CardListLogic::single, 4, cardClass);
    list().cardListRequest();
    requests.answer(page({}));
  }
  // From here on the receiver accepts empty lists, so the third reply is reported as page 1 with 0
  // cards, where the first two gave a call for each kind.
  ignoresEmpty = true;
  list().changeRequestCondition(CardListLogic::single, 4, 1);
  list().cardListRequest();
  requests.answer(page({}));
  EXPECT_THAT(heard, ElementsAre("no generals", "no equipment", "0 of page 1"));
}

TEST_F(CardListLogicTest, SortingBeginsAnew) {
  list().changeRequestCondition(CardListLogic::single, 4, 1);
  list().cardListRequest(7);
  requests.answer(page({11}, true));
  // The order is stored under the same three values as the list's condition. With others the list
  // would not find it when it sorts again.
  CardOrder order(CardListLogic::single, 4, 1);
  order.order = 4;
  order.stars = {3, 4};
  order.store();
  list().reorderCardListRequest();
  const CardRequest asked = requests.take(cmd::listTeamGenerals);
  // Another order makes the loaded pages useless, so it starts at 1 although there was more to
  // load. The card id 7 of the first request is sent along again.
  EXPECT_EQ(asked.page(), 1);
  EXPECT_EQ(asked.cardid(), 7);
  // Order 4 is sent as direction 0 and type 2, where the default in the table above gives 1 and 1.
  EXPECT_EQ(asked.orderby(), 0);
  EXPECT_EQ(asked.ordertype(), 2);
  EXPECT_EQ(asked.starcondition(), "3|4");
}

// --- The owned cards

TEST_F(CardListLogicTest, ChosenCardsAddUp) {
  auto& cards = *CardLogic::getInstance();
  // The chosen cards are pairs of a card's id and its key in the table. 900_3 stands for a key
  // without a row: it counts among the three cards but adds neither experience nor price.
  const CardLogic::Chosen chosen{{11, "1_3"}, {12, "5_3"}, {13, "900_3"}};
  const auto row = [](const char* key) { return ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(key); };
  const int exp = row("1_3")->getDieExp() + row("5_3")->getDieExp();
  cards.changeConsumeCardInfo(chosen);
  // There is no general to strengthen yet, so nothing can be charged, whatever is chosen.
  EXPECT_EQ(cards.getConsumeCoin(), 0);
  cards.CurGeneral = makeGeneral(1, 1001, 3);
  cards.changeConsumeCardInfo(chosen);
  EXPECT_EQ(cards.getConsumeCardNum(), 3);
  EXPECT_EQ(cards.getConsumeExp(), exp);
  // For this general a point of experience costs 8 silver. The price is that of the two cards with
  // a row.
  EXPECT_EQ(cards.getConsumeCoin(), exp * 8);
  cards.changeBatchSellCardInfo(chosen, CardLogic::silver);
  EXPECT_EQ(cards.getBatchSellValue(), row("1_3")->getCardPrice() + row("5_3")->getCardPrice());

  cards.receivePage(0, page({1, 4}), 2);
  Player::getInstance()->setCoinCount(1000000);
  // This needs the choice from above, since the price to be paid comes from it. The general exists
  // twice, as the current one and in the list under id 1, and both must get the new values.
  // Afterwards the choice is used up and its price is 0.
  cards.strengthenSuccess(9, 777);
  EXPECT_EQ(cards.CurGeneral->cardlevel(), 9);
  EXPECT_EQ(cards.generals.cards[0].cardexp(), 777);
  EXPECT_EQ(Player::getInstance()->getCoinCount(), 1000000 - exp * 8);
  EXPECT_EQ(cards.getConsumeCoin(), 0);
  // Card 7 is not in the list, so nothing may happen. Removing card 1, the first, then makes 4 the
  // current one.
  cards.generals.remove(7);
  cards.generals.remove(1);
  EXPECT_EQ(cards.generals.current()->cardid(), 4);
}

TEST_F(CardListLogicTest, ExchangeHandsLevelAndStarOn) {
  auto& cards = *CardLogic::getInstance();
  // The highest level that a card of star 3 at stage 0 can have. It is read from the table so that
  // the cases below stay at the limit if the table changes.
  const int cap = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(3, 0);
  // One level below the cap still fits star 3, so the target keeps it. A level at the cap lifts
  // the target to 4, not to the source's 5. A source with star 2 brings the target down from 3 to
  // 2.
  const struct {
    int sourceStar, sourceLevel, targetStar, star;
  } cases[] = {{5, cap - 1, 3, 3}, {5, cap, 3, 4}, {2, 5, 3, 2}};
  for (const auto& [sourceStar, sourceLevel, targetStar, star] : cases) {
    cards.EquipmentSrc = makeEquipment(1, 207, 2, sourceStar, sourceLevel);
    cards.EquipmentDst = makeEquipment(2, 204, 2, targetStar, 1);
    cards.genEquipmentExchangePreview();
    EXPECT_EQ(cards.EquipmentSrcPreview->curstar(), 4);  // as the table has it
    // The level is handed over, not copied: the source falls back to 1 and the target takes the
    // source's level.
    EXPECT_EQ(cards.EquipmentSrcPreview->cardlevel(), 1);
    EXPECT_EQ(cards.EquipmentDstPreview->curstar(), star);
    EXPECT_EQ(cards.EquipmentDstPreview->cardlevel(), sourceLevel);
  }
}

}  // namespace
