// War souls: what is asked of the server, and that replies find their way after the player has moved on.
#include "card/CardListLogic.h"
#include "shop/ShopLogic.h"
#include "strengthen/AppendCtr.h"
#include "strengthen/AppendLogic.h"
#include "support/Lineup.h"

namespace {

// Level 30 is the lowest at which the feature is open, so a test that wants it closed lowers the
// level before open().
class WarSoulsTest : public Lineup {
 protected:
  void SetUp() override {
    Lineup::SetUp();
    Player::getInstance()->setLevel(30);
  }
  // The tab is set first, because the view opens on the one that the logic holds.
  void open(int tab) {
    AppendLogic::getInstance()->setTabIndex(tab);
    AppendCtr::getInstance()->initAppendBgView();
    step(2);
  }
  // A reply with a single offer. Its lists are groups of five numbers, kind-id-amount-level-star:
  // "1-1005-1-10-5" is one general 1005 of at least level 10 with five stars.
  static PossessedResponse offers(const std::string& consumed, const std::string& award, int isOpen = 1) {
    PossessedResponse reply;
    Possessed& offer = *reply.add_possessedlist();
    offer.set_confid(7);
    offer.set_isinlimit(isOpen);
    offer.set_consumelist(consumed);
    offer.set_getawardlist(award);
    return reply;
  }
  static CardResponse generals(const CardGeneral& card) {
    CardResponse page;
    *page.add_generallist() = card;
    return page;
  }
};

TEST_F(WarSoulsTest, OpensAtItsLevel) {
  Player::getInstance()->setLevel(29);
  open(0);
  EXPECT_TRUE(find("战魂附体需30级后才可参与"));
  EXPECT_FALSE(find("五星武将可被附体，不换缘义替换属性"));
}

TEST_F(WarSoulsTest, OpensOnAGeneral) {
  // A place kept from an earlier visit; the view has to fall back to a general who is there.
  AppendLogic::getInstance()->setSrcGeneralIdx(3);  // where nobody stands any more
  open(0);
  EXPECT_TRUE(find("Lv.5"));
}

TEST_F(WarSoulsTest, AGeneralGetsASoul) {
  open(0);
  tap(146, 141);  // the second one
  // The server counts places from 1, while getItem() below counts from 0: 2 and 1 are the same
  // general.
  EXPECT_EQ(requests.take(cmd::listSouls).cardindex(), 2);
  requests.answer(generals(makeGeneral(30, 1005)));
  pass(0.7f);
  tap("确定");
  const TeamRequest asked = requests.take(cmd::attachSoul);
  EXPECT_EQ(asked.cardindex(), 2);
  EXPECT_EQ(asked.cardid(), 30);
  // The screen goes before the reply comes; the soul has to reach the team's data all the same.
  removeCurrentScreen();
  step();
  TeamResponse reply;
  reply.set_curteam(1);
  reply.set_teamcount(1);
  Team& entry = *reply.add_teams();
  entry.set_teamno(1);
  entry.set_cardindex(2);
  *entry.mutable_general() = makeGeneral(2, 1002);
  entry.set_possessedgcid(1005);
  requests.answer(reply);
  EXPECT_EQ(TeamLogic::getInstance()->getCurTeamData()->getItem(1)->possessedGcid, 1005);
}

TEST_F(WarSoulsTest, AnEvolutionNeedsItsGeneral) {
  // Exactly the price, so that zero is left at the end.
  Player::getInstance()->setCoinCount(500);
  open(1);
  requests.answer(offers("1-1005-1-10-5|8-0-500-0-0", "1-1005-1-0-0"));
  pass(0.7f);
  // The evolve button without a chosen general: nothing may be sent.
  tap(216, 410);
  EXPECT_EQ(requests.count(), 0);
  tap(84, 498);
  const CardRequest wanted = requests.take(cmd::listSoulMaterial);
  EXPECT_EQ(wanted.cardid(), 1005);
  EXPECT_EQ(wanted.curstar(), 5);
  EXPECT_EQ(wanted.curlv(), 10);
  // Level 12 satisfies the required 10.
  requests.answer(generals(makeGeneral(30, 1005, 5, 12)));
  pass(0.7f);
  tap("确定");
  pass(0.7f);
  tap("进化");
  EXPECT_EQ(requests.take(cmd::obtainSoul).generallist(0).cardid(), 30);
  auto& listed = AppendLogic::getInstance()->offers;
  // Makes a second offer that holds the same general. Once he is consumed he must vanish from this
  // one too, or he could be given again.
  listed.push_back(listed[0]);  // he is chosen for another one, too
  PossessedResponse done;
  // With 0 the offer is closed; the screen takes this over into isOpen.
  done.set_isinlimit(0);
  requests.answer(done);
  step();
  EXPECT_EQ(Player::getInstance()->getCoinCount(), 0);
  EXPECT_FALSE(listed[0].isOpen);
  for (const auto& offer : listed) EXPECT_FALSE(offer.consumed[0].general);
}

// A closed offer ignores both the place of the general to give and the award, so neither a list
// nor the details open.
TEST_F(WarSoulsTest, WhatIsLockedTakesNoTap) {
  open(1);
  requests.answer(offers("1-1005-1-10-5", "1-1005-1-0-0", 0));
  pass(0.7f);
  tap(84, 498);
  tap(396, 498);
  EXPECT_EQ(requests.count(), 0);
  EXPECT_FALSE(find("武将详情"));
}

TEST_F(WarSoulsTest, OneGeneralIsConsumedOnce) {
  open(1);
  // Two groups in a row make two places, at 84 and 186, which both want general 1005.
  requests.answer(offers("1-1005-1-10-5-1-1005-1-10-5", "1-1005-1-60-6"));
  for (const float x : {84, 186}) {
    pass(0.7f);
    tap(x, 498);
    requests.answer(generals(makeGeneral(30, 1005, 5, 12)));
    pass(0.7f);
    // The server names the same card for both places. He fills the first, so the second list has
    // to come up empty.
    EXPECT_EQ(find("主公您没有这个武将") != nullptr, x > 84);
    tap("确定");
  }
}

TEST_F(WarSoulsTest, ABoxIsOpenedAsADrop) {
  open(1);
  // Kind 50 is a box. What it contains is known only from the reply, and that, not the box, goes
  // into the bag.
  requests.answer(offers("", "50-1-1-0-0"));
  pass(0.7f);
  tap("兑换");
  PossessedResponse done;
  done.mutable_dropboxinfo()->set_awardlist("6-1071-3");
  requests.answer(done);
  pass(2);
  EXPECT_TRUE(find("升阶符"));
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1071), 3);
}

TEST_F(WarSoulsTest, RepliesOfAnotherTabAreKeptQuiet) {
  open(1);
  // Leaves the tab while its offers are still on their way; the reply then belongs to a screen
  // that is no longer shown.
  AppendCtr::getInstance()->tabButtonAction(0);
  requests.answer(offers("", "6-1071-1-0-0"));
  step();
  EXPECT_FALSE(find("升阶符"));
  EXPECT_TRUE(find("五星武将可被附体，不换缘义替换属性"));
}

}  // namespace
