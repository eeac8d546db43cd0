// The team model: what the server's teams look like to the screens, and the requests that change them.
#include <gmock/gmock.h>

#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadFJConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "support/Models.h"
#include "support/Requests.h"
#include "tables/Tables.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Feeds the team model with messages in the server's form and reads it back through the getters
// that the screens use. The fixture is also the model's delegate: each callback becomes one line
// of text in heard, and news() hands over the lines gathered since it was last called, so tests
// compare what was told and in which order. Messages count teams, positions and deputy slots from
// 1, while positions and slots in the model's calls count from 0. Tables are given as short texts,
// one row to a line, with the column numbers listed in front.
class TeamLogicTest : public Models, public engine::Object, public ProtocolTeamLocig {
 protected:
  void SetUp() override {
    Models::SetUp();
    rows(10, {1}, "1\n12\n20\n");
    // Positions 3, 4 and 5 open at levels 10, 20 and 30. PlacesOpenWithTheLevel builds on these
    // numbers.
    rows(83, {2, 3}, "TEAM_POS_3,10\nTEAM_POS_4,20\nTEAM_POS_5,30\n");
    ReadPlayerConfig::getInstance()->createPlayerConfig();
    team().setDelegate(this);
  }

  void hear(const char* what, int a) { heard.push_back(what + (' ' + std::to_string(a))); }
  // The shorter form pushes the entry and this one extends it, so a callback with two numbers
  // stays one entry, such as "useWps 1 2".
  void hear(const char* what, int a, int b) { hear(what, a), heard.back() += ' ' + std::to_string(b); }

  void curTeamUpdate(int number) override { hear("update", number); }
  void curTeamChanged(int index) override { hear("changed", index); }
  void newTeamOpened(int index) override { hear("opened", index); }
  void useHero(int position) override { hear("useHero", position); }
  void changeHero(int position) override { hear("changeHero", position); }
  void downHero(int position) override { hear("downHero", position); }
  void useWps(int position, int slot) override { hear("useWps", position, slot); }
  void unuseWps(int position, int slot) override { hear("unuseWps", position, slot); }
  void useFj(int position, int slot) override { hear("useFj", position, slot); }
  void changeFj(int position, int slot) override { hear("changeFj", position, slot); }
};

CardGeneral general(int id, int typeId = 0) {
  CardGeneral card;
  card.set_cardid(id);
  card.set_cardtypeid(typeId);
  return card;
}

CardEquipment equipment(int id, int typeId = 0) {
  CardEquipment card;
  card.set_cardid(id);
  card.set_cardtypeid(typeId);
  return card;
}

// Takes AllTeam as well as TeamResponse, since both have add_teams. Nothing is checked here, which
// lets tests write places that can't exist.
Team* add(auto* reply, int teamNumber, int position) {
  Team* entry = reply->add_teams();
  entry->set_teamno(teamNumber);
  entry->set_cardindex(position);
  return entry;
}

// Two teams; in the first, a general with a weapon and two deputies.
AllTeam twoTeams() {
  AllTeam all;
  all.set_teamcount(2);
  all.set_curteam(1);
  all.set_speed(1800);
  Team* first = add(&all, 1, 1);
  *first->mutable_general() = general(100, 1);
  *first->mutable_weapon() = equipment(500, 31);
  first->set_us1(1);
  // Slots 2 and 7 become the model's 1 and 6, with cards 102 and 107. Slots 8 and 0 lie past
  // either end and must be dropped, which leaves two deputies.
  for (const int slot : {2, 7, 8, 0}) {
    Assistant* deputy = first->add_assilist();
    deputy->set_cardindex2(slot);
    *deputy->mutable_general() = general(100 + slot);
  }
  *add(&all, 2, 1)->mutable_general() = general(200, 2);
  return all;
}

}  // namespace

TEST_F(TeamLogicTest, KnowsNothingBeforeTheLogin) {
  EXPECT_FALSE(team().isTeamValid());
  EXPECT_EQ(team().getCurTeamData(), nullptr);
  EXPECT_EQ(team().getGeneralCardInCurTeam(0), nullptr);
  EXPECT_EQ(team().getNewOpenUsCountOutOfIdx(0), 0);
  // Each pair spoils one thing or both: a count of 5, a current team 3 out of 2, a current team 0,
  // and negative numbers. The entries themselves stay good, so the refusal comes from these two
  // fields alone.
  for (const auto& [count, current] : {std::pair(5, 1), std::pair(2, 3), std::pair(2, 0), std::pair(-1, -1)}) {
    AllTeam all = twoTeams();
    all.set_teamcount(count);
    all.set_curteam(current);
    team().setAllTeam(all);
    EXPECT_FALSE(team().isTeamValid()) << count << ' ' << current;
  }
  team().updateTeamIfNeed();
  team().curTeamRequest();
  // With no valid team there is no number to ask for, so both calls above request all teams. The
  // refusals given here must be harmless too.
  for (int i = 0; i < 2; ++i) {
    requests.take(cmd::allTeams);
    requests.answer(0, "");
  }
}

TEST_F(TeamLogicTest, RepliesChangeWhatTheyName) {
  AllTeam all = twoTeams();
  // Team 0, team 5 and position 6 are just outside the range. INT_MIN is there because turning it
  // into an index by subtracting 1 would overflow. None of these entries may displace general 100
  // or end up elsewhere.
  for (const auto& [number, position] :
       {std::pair(0, 1), std::pair(5, 1), std::pair(1, 6), std::pair(INT_MIN, INT_MIN)})
    *add(&all, number, position)->mutable_general() = general(999);
  team().setAllTeam(all);
  EXPECT_THAT(news(), ElementsAre("update 1"));
  EXPECT_EQ(team().getCurTeamData()->speed, 1800);
  EXPECT_EQ(team().getGeneralCardInCurTeam(0)->cardid(), 100);
  EXPECT_EQ(team().getEquipmentCardInCurTeam(0, 0)->cardid(), 500);
  EXPECT_EQ(team().getEquipmentCardInCurTeam(0, 1), nullptr);
  // Both numbers are one too high: positions end at 4 and equipment slots at 3.
  EXPECT_EQ(team().getEquipmentCardInCurTeam(5, 4), nullptr);
  EXPECT_EQ(team().getCurTeamData()->getCurFjByIdx(0, 1)->cardid(), 102);
  EXPECT_EQ(team().getCurTeamData()->getCurFjByIdx(0, 6)->cardid(), 107);
  EXPECT_EQ(team().getCurTeamData()->getCurFjByIdx(0, 7), nullptr);
  EXPECT_EQ(team().getCurTeamData()->getHeroFjNumb(0), 2);

  // A card has changed elsewhere. The general is named without equipment and deputies, another place newly.
  team().setNeedUpdateCurTeam(1);
  team().updateTeamIfNeed();
  EXPECT_EQ(requests.take(cmd::team).teamno(), 1);
  TeamResponse reply;
  reply.set_speed(1900);
  *add(&reply, 1, 1)->mutable_general() = general(101);
  Team* second = add(&reply, 1, 2);
  *second->mutable_general() = general(102);
  second->set_unlockskillamount(2);
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("update 1"));
  EXPECT_EQ(team().getGeneralCardInCurTeam(0)->cardid(), 101);
  // What an entry leaves out is treated in two ways: the weapon and the bonds stay as they were,
  // but a missing list of deputies means that there are none any more.
  EXPECT_EQ(team().getEquipmentCardInCurTeam(0, 0)->cardid(), 500);
  EXPECT_EQ(team().getCurTeamData()->getCurFjByIdx(0, 1), nullptr);
  // Counts the newly lit bonds at all positions but the given one. Here they are the 2 reported
  // for the second place.
  EXPECT_EQ(team().getNewOpenUsCountOutOfIdx(0), 2);
  EXPECT_EQ(team().getCurTeamData()->items[0].us[0], 1) << "bonds that aren't named stay";

  reply.Clear();
  // An entry that names a place but no general empties it, unlike a place that isn't mentioned at
  // all.
  add(&reply, 1, 1);
  team().curTeamResponse(reply);
  EXPECT_EQ(team().getGeneralCardInCurTeam(0), nullptr);
  team().updateTeamIfNeed();
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(TeamLogicTest, ChangesTakeEffectWithTheReply) {
  team().setAllTeam(twoTeams());
  news();
  // The rows form a chain on position 1 and can't be reordered freely: 111 replaces the 110 placed
  // before it, and taking off 501 or 113 proves something only because an earlier row put it
  // there. In the request, position 1 is 2, deputy slot 6 is 7, and equipment slot 2 is kind 4, as
  // the kinds begin at 2 for slot 0.
  const struct {
    TeamCommand command;
    std::function<void()> ask;
    std::array<int, 4> fields;  // position, card, kind of equipment, deputy slot; as the server counts
    // In the order in which they are told. Removing a deputy gives two: the change of the slot,
    // then downHero.
    std::vector<std::string> news;
    // Reads the model after the good reply, usually the id of the card. After a deputy is replaced
    // it reads the state instead, which has to be 4 although the card that was sent had none.
    std::function<int()> card;
    int after;
  } changes[] = {
      {cmd::placeGeneral,
       [] { team().upHeroRequest(1, general(110)); },
       {2, 110, 0, 0},
       {"useHero 1"},
       [] { return team().getGeneralCardInCurTeam(1)->cardid(); },
       110},
      {cmd::replaceGeneral,
       [] { team().changeHeroRequest(1, general(111)); },
       {2, 111, 0, 0},
       {"changeHero 1"},
       [] { return team().getGeneralCardInCurTeam(1)->cardid(); },
       111},
      {cmd::equip,
       [] { team().useWpsRequest(1, 2, equipment(501)); },
       {2, 501, 4, 0},
       {"useWps 1 2"},
       [] { return team().getEquipmentCardInCurTeam(1, 2)->cardid(); },
       501},
      {cmd::unequip,
       [] { team().unUseWpsRequest(1, 2, 501); },
       {2, 501, 4, 0},
       {"unuseWps 1 2"},
       [] { return team().getEquipmentCardInCurTeam(1, 2) ? 1 : 0; },
       0},
      {cmd::placeDeputy,
       [] { team().upFjRequest(1, 6, general(112)); },
       {2, 112, 0, 7},
       {"useFj 1 6"},
       [] { return team().getCurTeamData()->getCurFjByIdx(1, 6)->cardid(); },
       112},
      {cmd::replaceDeputy,
       [] { team().changeFjRequest(1, 6, general(113)); },
       {2, 113, 0, 7},
       {"changeFj 1 6"},
       [] { return team().getCurTeamData()->getCurFjByIdx(1, 6)->state(); },
       4},
      {cmd::removeDeputy,
       [] { team().downFjRequest(1, 6, 113); },
       {2, 113, 0, 7},
       {"useFj 1 6", "downHero 0"},
       [] { return team().getCurTeamData()->getCurFjByIdx(1, 6) ? 1 : 0; },
       0},
  };
  for (const auto& change : changes) {
    SCOPED_TRACE(change.news[0]);
    change.ask();
    const TeamRequest asked = requests.take(change.command);
    const std::array<int, 4> fields{asked.cardindex(), asked.cardid(), asked.equipmenttype(), asked.cardindex2()};
    EXPECT_EQ(fields, change.fields);
    EXPECT_EQ(asked.teamno(), 1);
    requests.answer(0, "refused");
    EXPECT_THAT(news(), IsEmpty());
    // Neither a refusal nor a damaged reply may leave anything behind, so the same request is
    // simply made again after each.
    change.ask();
    requests.answer(1, "\x08");  // damaged
    EXPECT_THAT(news(), IsEmpty());
    change.ask();
    // The reply names no place, so the model has to make the change from what it remembers of its
    // own request.
    requests.answer(TeamResponse());
    EXPECT_EQ(news(), change.news);
    EXPECT_EQ(change.card(), change.after);
  }
}

TEST_F(TeamLogicTest, SwitchesAndOpensTeams) {
  team().setAllTeam(twoTeams());
  news();
  team().changeTeamRequest(1);
  EXPECT_EQ(requests.take(cmd::changeTeam).teamno(), 2);
  TeamResponse reply;
  reply.set_speed(1500);
  // The reply brings only the speed. General 200 was already known from the first message, so a
  // switch needs no second request for the team.
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("changed 1"));
  EXPECT_EQ(team().getCurTeam(), 2);
  EXPECT_EQ(team().getGeneralCardInCurTeam(0)->cardid(), 200);
  EXPECT_EQ(team().getCurTeamData()->speed, 1500);

  // Index 2 stands for TEAM3 and index 3 for TEAM4. The first costs 500 gold, one more than the
  // 499 at hand; the second costs 1000 coins, which is exactly what there is. A mix-up of the two
  // currencies would turn both answers round.
  rows(40, {1, 3, 8, 9}, "1011,TEAM3,9,500\n1012,TEAM4,8,1000\n");
  ReadShopConfig::getInstance()->createShopConfig();
  Player* player = Player::getInstance();
  player->setGoldCount(499);
  player->setCoinCount(1000);
  // Before any price has been worked out the answer is no.
  EXPECT_FALSE(team().getOpenTeamEnoughCoin());
  team().calculatOpenTeamCoin(2);
  EXPECT_FALSE(team().getOpenTeamEnoughCoin());
  team().calculatOpenTeamCoin(3);
  EXPECT_TRUE(team().getOpenTeamEnoughCoin());

  player->setTeamNum(3);
  reply.set_speed(450);  // of the new team
  reply.mutable_simpleplayervalue()->set_coin(5);
  // The same opening is answered three times. Adding a team for each reply would make 2 + 3 = 5, a
  // count with which the model is no longer valid.
  for (int i = 0; i < 3; ++i) {
    team().activeTeamRequest(3);
    requests.take(cmd::openTeam);
    requests.answer(reply);
  }
  EXPECT_THAT(news(), ElementsAre("opened 3", "opened 3", "opened 3"));
  EXPECT_TRUE(team().isTeamValid());
  EXPECT_TRUE(team().getTeamIsLock(3));
  EXPECT_EQ(player->getCoinCount(), 5);
  // The current team is still the second, so the 450 must not replace its speed.
  EXPECT_EQ(team().getCurTeamData()->speed, 1500);
}

TEST_F(TeamLogicTest, FindsCardsInTheCurrentTeamFirst) {
  AllTeam all = twoTeams();
  all.set_curteam(2);
  *add(&all, 2, 4)->mutable_general() = general(100);
  *add(&all, 1, 3)->mutable_general() = general(101);
  team().setAllTeam(all);
  using Place = TeamLogic::CardPlace;
  // The current team, index 1, is searched before index 0, so the place in the second team wins.
  // With true as the second argument the search ends there, and 101 and equipment 500 aren't
  // found.
  EXPECT_EQ(team().getGeneralCardPosInTeam(100, false), (Place{1, 3}));
  EXPECT_EQ(team().getGeneralCardPosInTeam(101, false), (Place{0, 2}));
  EXPECT_EQ(team().getGeneralCardPosInTeam(101, true), Place{});
  EXPECT_EQ(team().getEquipmentCardPosInTeam(500, false), (Place{0, 0, 0}));
  EXPECT_EQ(team().getEquipmentCardPosInTeam(500, true), Place{});
  // An empty slot has id 0 as well, so without a check of its own a search for 0 would stop at the
  // first gap.
  EXPECT_EQ(team().getEquipmentCardPosInTeam(0, false), Place{});
}

// Level 0 gives one place and level 1 two; from there each row for a position adds one as its
// level is reached. At 9 there are still two, at 10 three, at 30 all five.
TEST_F(TeamLogicTest, PlacesOpenWithTheLevel) {
  for (const auto& [level, open] :
       {std::pair(0, 1), std::pair(1, 2), std::pair(9, 2), std::pair(10, 3), std::pair(30, 5)})
    EXPECT_EQ(team().getUpHeroByLevel(level), open) << level;
  Player::getInstance()->setLevel(12);
  // The result is the level that is still to be reached, or 0. At level 12 position 2 is open, as
  // it needs 10, and position 3 answers 20. The impossible -1 and 5 give 0 as well, so 0 alone
  // doesn't prove that a position exists.
  const int locked[] = {team().getTeamHeroIsLock(-1), team().getTeamHeroIsLock(2), team().getTeamHeroIsLock(3),
                        team().getTeamHeroIsLock(5)};
  EXPECT_THAT(locked, ElementsAre(0, 0, 20, 0));

  rows(32, {1, 3, 4, 5, 6, 7}, "5,12,10,0,8,0\n6,23,40,0,0,0\n");
  const auto bonus = [](int slot) {
    const TeamLogic::DeputyBonus bonus = TeamLogic::getFjAddInfo(slot);
    return std::to_string(bonus.attributes) + ":" + std::to_string(bonus.percent);
  };
  // Slot 4 reads the row numbered 5 and gets attributes 12 with 8 percent. The row for slot 5 has
  // no percent, so its 7 comes from the model, as do both values of slot 0, which has no row. Past
  // the last slot both are 0.
  EXPECT_EQ(bonus(0) + " " + bonus(4) + " " + bonus(5) + " " + bonus(7), "1:10 12:8 23:7 0:0");
  // Slot 4 needs level 10 and is open at 12; slot 5 answers the 40 of its row. Slots 0 and 6 have
  // no row and fall back on 16 and 64.
  const int deputies[] = {team().getFjLockLv(0), team().getFjLockLv(4), team().getFjLockLv(5), team().getFjLockLv(6)};
  EXPECT_THAT(deputies, ElementsAre(16, 0, 40, 64));
}

TEST_F(TeamLogicTest, DescribesGenerals) {
  // Id, name, star, skills 1 and 2, passive, two bonds, force and intelligence at level 1
  rows(21, {1, 2, 7, 8, 14, 15, 16, 17, 18, 23, 24},
       "1,关羽,3,guan,11,12,0,1,2,1000,500\n2,刘备,5,liu,11,0,0,0,0,900,0\n3,张飞,6,zhang,12,11,0,0,0,800,0\n");
  // The third field tells generals (1) from equipment (0), the fourth lists the members, and the
  // last two are the attribute, 1 for force or 2 for intelligence, and the percentage.
  rows(22, {1, 2, 3, 4, 5, 6}, "1,桃园,1,1|2|3,1,10\n2,神兵,0,31,2,20\n");
  rows(23, {1, 2, 4}, "11,斩,砍人\n12,刺,刺人\n");
  rows(31, {1, 2, 3, 4, 9}, "31,青龙刀,2,4,1\n");
  rows(33, {2, 3, 7, 8, 9, 10}, "4,2,2,30,5,10\n");
  rows(102, {1, 2, 3, 4}, "1,3,0,100\n2,4,0,100\n3,6,0,100\n");
  ReadCardConfig::getInstance()->createCardConfig();
  ReadSkillConfig::getInstance()->createSkillConfig();

  // The prefix and the mark appear when a general has risen above the star he began with: 关羽
  // begins at 3 and has them from 4 on, while 张飞 begins at 6 and has none there. The second skill
  // needs six stars and level 60, so 59 still gives 0; -1 means that he has no second skill. An
  // unknown type gives a view with an empty name, but type 0 gives no view at all.
  const struct {
    int type, star, level;
    const char* name;
    int mark, skill2;
  } cases[] = {{1, 0, 1, "关羽", 0, 0},     {1, 4, 1, "铜.关羽", 3, 0},  {1, 5, 1, "银.关羽", 2, 0},
               {1, 6, 59, "金.关羽", 1, 0}, {1, 6, 60, "金.关羽", 1, 1}, {2, 5, 1, "刘备", 0, -1},
               {3, 6, 60, "张飞", 0, 1},    {9, 4, 1, "", 0, 0}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.type * 10 + c.star);
    const HeroDataForView* view = TeamLogic::getHeroDataForView(c.type, c.level, c.star, 0);
    EXPECT_EQ(view->showName, c.name);
    EXPECT_EQ(view->starMark, c.mark);
    EXPECT_EQ(view->skill2State, c.skill2);
  }
  EXPECT_EQ(TeamLogic::getHeroDataForView(0, 1, 1, 0), nullptr);

  // In a team: what stands there adds to him, and a war soul lends its skills.
  AllTeam all = twoTeams();
  Team* place = all.mutable_teams(0);
  place->set_us2(1);
  place->set_force(1234);
  place->mutable_general()->set_curstar(3);
  // Level 11 is ten levels up, which is worth one step of the table: 30 + 5 = 35 percent.
  place->mutable_weapon()->set_cardlevel(11);
  team().setAllTeam(all);
  const HeroDataForView* view = team().genHeroDataForViewInCurTeam(0);
  EXPECT_EQ(view->us[0].detail, "与刘备.张飞齐上阵武力增加10%");
  EXPECT_EQ(view->us[1].detail, "装备青龙刀智力增加20%");
  // He has two bonds, so the third entry is marked as not there.
  EXPECT_EQ(view->us[2].state, -1);
  EXPECT_EQ(view->force, 1000);
  EXPECT_EQ(view->addForce, 350 + 100) << "35 percent by the weapon, 10 by the first bond";
  // The second bond adds 20 percent to an intelligence of 500.
  EXPECT_EQ(view->addIntelligence, 100);
  EXPECT_EQ(view->teamForce, 1234);
  EXPECT_EQ(view->skill1.name + view->skill2.name, "斩刺");
  // The number is the type of the soul, here 张飞. He has the same two skills in reverse order, so
  // the names change places, and the picture becomes his.
  place->set_possessedgcid(3);
  team().setAllTeam(all);
  view = team().genHeroDataForViewInCurTeam(0);
  EXPECT_EQ(view->skill1.name + view->skill2.name, "刺斩");
  EXPECT_EQ(view->bodyImg, "zhang");
  EXPECT_EQ(team().genHeroDataForViewInCurTeam(1), nullptr);

  const WpsDataForView* weapon = team().genWpsDataForViewInCurTeam(0, 0);
  EXPECT_EQ(weapon->name, "青龙刀");
  EXPECT_EQ(weapon->cardClass, 2);
  EXPECT_EQ(team().genWpsDataForViewInCurTeam(0, 1), nullptr);
}

TEST_F(TeamLogicTest, ExperienceFillsTheBar) {
  // The third field is the total experience at which a level begins, here for four stars: 0, 100
  // and 2000000000.
  rows(30, {2, 3, 4, 12}, "1,4,0,0\n2,4,100,0\n3,4,2000000000,0\n");
  ReadStrenglenConfig::getInstance()->createStrenglenConfig();
  // The bar shows the way from the start of this level to the next: at level 2, 1000000000 out of
  // 1999999900 is 50 percent, and multiplying that by 100 would overflow an int. Level 3 has no
  // next row and counts as full. Experience far beyond the next level is held at 100.
  for (const auto& [level, exp, percent] : {std::tuple(1, 0, 0), std::tuple(1, 40, 40), std::tuple(2, 1000000100, 50),
                                            std::tuple(3, 2000000000, 100), std::tuple(1, 2147483647, 100)}) {
    SCOPED_TRACE(level);
    CardGeneral hero;
    hero.set_curstar(4);
    hero.set_cardlevel(level);
    hero.set_cardexp(exp);
    EXPECT_EQ(TeamLogic::getHeroDataForView(hero)->expPercent, percent);
    CardEquipment weapon;
    weapon.set_curstar(4);
    weapon.set_cardlevel(level);
    weapon.set_cardexp(exp);
    EXPECT_EQ(TeamLogic::getWpsDataForView(weapon)->expPercent, percent);
  }
}
