// The team screen with all that opens from it: pages, picker, panel, switcher. What they send, and that nothing is left
// of a screen that goes in its own button or before its reply.
#include <gmock/gmock.h>

#include "support/Lineup.h"
#include "team/ChangeTeamView.h"
#include "team/HeroCardView.h"
#include "team/TeamCtr.h"
#include "team/TeamItemView.h"
#include "team/TeamView.h"
#include "team/WpCardView.h"
#include "ui/Layout.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Plays the team screen as a user would: taps go to captions or points, the request that results
// is taken and checked, and the reply is given by hand. Until a reply is given, the test stands
// between request and answer, and many cases use that moment to close a screen or start something
// else. Choices usually run through the picker: it asks for a list, the test answers with generals
// or weapons, settle waits for the panel to fly in, and 确定 sends the change. agree then answers
// with an empty record, so what the screen shows afterwards comes from the request itself.
class TeamScreensTest : public Lineup {
 protected:
  void open(int position = 0, const AllTeam& teams = ownTeams()) {
    TeamCtr::getInstance()->initTeamView(position);
    // Only the first opening asks for all teams, because the model keeps them afterwards. On a
    // later call the teams argument has no effect.
    if (!std::exchange(wasOpen, true)) answerAllTeams(teams);
    step(2);
  }
  void tapHead(int position) { tap(64 + 88 * position, 672); }
  static CardResponse generals(std::initializer_list<int> typeIds) {
    CardResponse page;
    // The right side of an assignment is evaluated before the left, so the size doesn't yet
    // include the new entry and the ids run 100, 101 and so on.
    for (const int typeId : typeIds) *page.add_generallist() = makeGeneral(100 + page.generallist_size(), typeId);
    return page;
  }
  static CardResponse weapons(std::initializer_list<int> typeIds) {
    CardResponse page;
    for (const int typeId : typeIds)
      *page.add_equipmentlist() = makeEquipment(200 + page.equipmentlist_size(), typeId, 2);
    return page;
  }
  // Whatever is chosen, the team's record comes back unchanged.
  void agree() { requests.answer(TeamResponse()); }
  void settle() { pass(0.6f); }  // until what flies in has arrived
  bool wasOpen = false;
};

TEST_F(TeamScreensTest, HeadsLeadToPositions) {
  open();
  EXPECT_TRUE(find("刘备"));
  tapHead(1);
  EXPECT_TRUE(find("关羽"));
  tapHead(3);
  EXPECT_TRUE(find("8级开启"));
  tap("关闭");
  // A locked position only names its level; nothing is sent for it.
  EXPECT_EQ(requests.count(), 0);
  tapHead(2);  // free: offers generals for it
  EXPECT_EQ(requests.take(cmd::listTeamGenerals).teamno(), 1);
  requests.answer(CardResponse());
  EXPECT_TRUE(find("现在没有武将可用"));
  tap("确定");
}

TEST_F(TeamScreensTest, LockedPositionShowsTheFirst) {
  open(4);
  EXPECT_TRUE(find("15级开启"));
  tap("关闭");
  // Position 4 can't be shown, so the screen falls back on the first one instead of staying empty.
  EXPECT_TRUE(find("刘备"));
}

TEST_F(TeamScreensTest, GeneralIsPlacedWhereHeWasWanted) {
  open(2);
  requests.take(cmd::listTeamGenerals);
  requests.answer(generals({1005, 1006}));
  settle();
  EXPECT_FALSE(find("切换阵型"));
  tap("黄忠");
  tap("确定");
  const TeamRequest asked = requests.take(cmd::placeGeneral);
  EXPECT_EQ(asked.cardindex(), 3);
  EXPECT_EQ(asked.cardid(), 101);
  // The picker closes as soon as the choice is sent. The general himself appears only after the
  // reply below.
  EXPECT_TRUE(find("切换阵型"));
  agree();
  EXPECT_TRUE(find("LV.5"));
  EXPECT_TRUE(find("黄忠"));

  // After a cancelled choice for another position, equipment goes to the one that is shown.
  TeamCtr::getInstance()->gotoSelectHero(4);
  requests.answer(generals({1005}));
  settle();
  tap("关闭");
  tap("装备");
  settle();
  tap(390, 450);
  // The condition is the kind of equipment, 2 for the weapon in slot 0.
  EXPECT_EQ(requests.take(cmd::listTeamEquipment).etcondition(), "2");
  requests.answer(weapons({203}));
  settle();
  tap("确定");
  // Had the cancelled choice for position 4 been remembered, this would be 5. The screen shows
  // position 2, which is 3 for the server.
  EXPECT_EQ(requests.take(cmd::equip).cardindex(), 3);
  agree();
  EXPECT_TRUE(find("丈八蛇矛"));
}

TEST_F(TeamScreensTest, ATeamReplyDoesNotChangeWhatThePickerIsFor) {
  open();
  tapHead(2);
  requests.answer(generals({1005}));
  settle();
  TeamLogic::getInstance()->curTeamResponse({});  // the screen below still shows the first position
  tap("确定");
  EXPECT_EQ(requests.take(cmd::placeGeneral).cardindex(), 3);
}

TEST_F(TeamScreensTest, AHeadWorksAfterASwitchToATeamWithoutALeader) {
  AllTeam teams = ownTeams();
  teams.set_teamcount(2);
  // The only general of the second team stands at its second place, so its first is empty.
  Team& second = addPosition(teams, 2);
  second.set_teamno(2);
  *second.mutable_general() = makeGeneral(3, 1005, 5, 17);
  open(1, teams);
  TeamCtr::getInstance()->selectTeam(1);
  agree();
  // The screen had position 1 open, but after the switch it shows the first, where nobody stands
  // and so no level appears.
  EXPECT_FALSE(find("LV."));
  tapHead(1);
  EXPECT_TRUE(find("LV.17"));
}

TEST_F(TeamScreensTest, PanelAndPageShowWhatTheTeamAdds) {
  AllTeam teams = ownTeams();
  Team& leader = *teams.mutable_teams(0);
  leader.set_force(7770);
  leader.set_us1(1);
  leader.set_possessedgcid(1005);
  open(0, teams);
  EXPECT_TRUE(find("append/ZHUN_ui_hun_01.png"));
  // The page shows the same number as the panel. It is hidden here so that the search after the
  // panel has opened can't be satisfied by the page.
  find("777")->setVisible(false);
  tap("缘分");
  settle();
  EXPECT_TRUE(find("777"));
  EXPECT_FALSE(find("张飞")) << "the members of an active bond need no name";
  EXPECT_TRUE(find("SH_ZUI_Zm_01.png") && find("诸葛亮"));

  removeCurrentScreen();
  // The card has only its own values. The force and the sign of the war soul must come from the
  // place in the current team where a card with this id stands.
  const CardGeneral card = makeGeneral(1, 1001);  // as the collection has him
  auto* page = HeroCardView::create();
  page->initData(&card);
  page->initUi();
  place(g_gameMidBg, page, {0, 0});
  EXPECT_TRUE(find("777") && find("append/ZHUN_ui_hun_01.png"));
}

TEST_F(TeamScreensTest, ANewGeneralTellsOfTheBondsHeLights) {
  open(2);
  requests.take(cmd::listTeamGenerals);
  requests.answer(generals({1003}));
  settle();
  tap("确定");
  requests.take(cmd::placeGeneral);
  TeamResponse reply;
  // The new general is at place 3. The bonds he lights for others are 1 + 2 = 3, and the 1 of his
  // own place is reported separately.
  for (const auto& [position, lit] : {std::pair(1, 1), {2, 2}, {3, 1}}) {
    Team& entry = *reply.add_teams();
    entry.set_teamno(1);
    entry.set_cardindex(position);
    entry.set_unlockskillamount(lit);
    *entry.mutable_general() = makeGeneral(position, 1000 + position);
  }
  requests.answer(reply);
  settle();
  EXPECT_TRUE(find("点亮了3个义") && find("被点亮1个义"));
}

TEST_F(TeamScreensTest, RefusalLeavesEverything) {
  open();
  tap("更换武将");
  requests.answer(generals({1005}));
  settle();
  tap("确定");
  requests.take(cmd::replaceGeneral);
  requests.answer(0, "不行");
  EXPECT_TRUE(find("刘备"));
  // The picker is gone by now, so a name found here could only be on the page, put there too
  // early.
  EXPECT_FALSE(find("赵云"));
}

TEST_F(TeamScreensTest, PicksOutOfSeveralPages) {
  open();
  tap("更换武将");
  CardResponse page = generals({1005, 1006, 1007, 1008, 1009});
  // This flag is what gives the list its button for the next page. The second reply doesn't set
  // it, and the button has to disappear.
  page.set_hasmore(true);
  requests.answer(page);
  settle();
  tap("CardStrenglen/SH_UI_22.png");
  EXPECT_EQ(requests.take(cmd::listTeamGenerals).page(), 2);
  requests.answer(generals({3005, 1}));  // the last is one that no table knows
  step();
  EXPECT_FALSE(find("CardStrenglen/SH_UI_22.png"));
  tap("甘宁");
  EXPECT_TRUE(find("Lv.5"));

  // While the list is sorted anew there is nobody to choose.
  tap("星级降序");
  tap("等级升序");
  requests.take(cmd::listTeamGenerals);
  EXPECT_FALSE(find("甘宁"));
  // The chosen 甘宁 is no longer in the list, and this tap must not send him after all. The tap
  // after the new list has arrived is the one that counts.
  tap("确定");
  requests.answer(generals({3006}));
  settle();
  tap("确定");
  EXPECT_EQ(requests.take(cmd::replaceGeneral).cardid(), 100);
}

TEST_F(TeamScreensTest, LateRepliesFindNobody) {
  open();
  tap("更换武将");
  // The screen goes while the list is on its way, so the reply must not open a picker for it.
  g_gameMidBg->removeAllChildren();
  requests.answer(generals({1005}));
  EXPECT_FALSE(find("选择武将"));

  open();
  TeamCtr::getInstance()->gotoShowWps(nullptr, 0, 0);
  // The first tap brings up the question, the second agrees to it. The page is then closed before
  // the answer comes.
  tap("激活");
  tap("激活");
  tap("返回");
  CardResponse activated;
  *activated.mutable_equipment() = makeEquipment(50, 207, 2);
  requests.take(cmd::activateAttribute);
  requests.answer(activated);
  EXPECT_FALSE(find("恭喜您，属性激活成功"));
  // Nobody is left to be told of the success, but the card has changed all the same, so the team
  // must be marked for a fresh request.
  EXPECT_EQ(TeamLogic::getInstance()->getNeedUpdateCurTeam(), 1);
}

TEST_F(TeamScreensTest, EquipmentIsTakenOffInItsOwnRow) {
  open();
  tap("装备");
  settle();
  tap("卸下");
  const TeamRequest asked = requests.take(cmd::unequip);
  EXPECT_EQ(asked.cardid(), 50);
  EXPECT_EQ(asked.equipmenttype(), 2);
  agree();
  EXPECT_FALSE(find("卸下"));

  // And from its page, which goes with it.
  TeamLogic::getInstance()->useWpsRequest(0, 0, makeEquipment(51, 204, 2));
  agree();
  TeamCtr::getInstance()->gotoShowWps(nullptr, 0, 0);
  tap("卸下");
  agree();
  EXPECT_FALSE(find("装备详情"));
}

TEST_F(TeamScreensTest, PagesOpenOnlyForCards) {
  open();
  auto* team = TeamCtr::getInstance();
  // In turn an empty position, an empty deputy slot and an empty equipment slot. The team screen
  // has to stay as it is.
  team->gotoShowHeroCard(nullptr, 3);
  team->gotoShowFuJiang(nullptr, 0, 0);
  team->gotoShowWps(nullptr, 0, 3);
  EXPECT_TRUE(find("切换阵型"));
  // The card is a temporary that ends with this statement, while the page stays open longer and
  // must not go back to it.
  team->initWpCardView(makeEquipment(60, 203, 2));
  EXPECT_TRUE(find("装备详情"));
  tap("返回");
  team->gotoShowHeroCard(nullptr, 1);
  EXPECT_TRUE(find("武将详情"));
  tap("强化");
  EXPECT_FALSE(find("武将详情"));
  EXPECT_TRUE(find("切换阵型"));  // until there is somebody to feed him
  EXPECT_EQ(requests.take(cmd::listSpareGenerals).cardid(), 2);
}

TEST_F(TeamScreensTest, DeputiesComeAndGo) {
  // High enough for the first deputy slot to be open.
  Player::getInstance()->setLevel(20);
  open();
  tap("副将");
  settle();
  tap(86, 425);
  requests.take(cmd::listTeamGenerals);
  requests.answer(generals({1005}));
  settle();
  tap("确定");
  EXPECT_EQ(requests.take(cmd::placeDeputy).cardindex2(), 1);
  agree();
  EXPECT_TRUE(find("赵云"));
  // The same point now holds a deputy, so the touch opens his page instead of the picker.
  tap(86, 425);
  tap("卸下");
  EXPECT_EQ(requests.take(cmd::removeDeputy).cardid(), 100);
  agree();
  EXPECT_FALSE(find("武将详情"));
  EXPECT_FALSE(find("赵云"));
}

TEST_F(TeamScreensTest, StrengtheningDependsOnTheCap) {
  // The caps are read from the table so that the cases stay exactly on the limit when the data
  // changes.
  const int cap5 = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(5, 0);
  const int cap2 = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(2, 0);
  open();
  const struct {
    int star, level;
    const char* text;
  } cases[] = {{2, cap2, "已强化到最高等级"}, {10, 100000, "金卡不能再进阶"}, {5, cap5, "武将进阶"}};
  // At the cap two stars can go no further, while five stars lead on to the next stage. The
  // general with ten stars is told that he is complete, whatever his level.
  for (const auto& [star, level, text] : cases) {
    const CardGeneral general = makeGeneral(1, 1001, star, level);
    TeamCtr::getInstance()->gotoStrengthenHero(nullptr, &general);
    EXPECT_TRUE(find(text)) << text;
    // Lets the message run out, so that the next search can't find the old one.
    pass(3);
  }
}

// What the screens that work on equipment ask of their owner.
TEST_F(TeamScreensTest, EquipmentIsImprovedByRequests) {
  auto* team = TeamCtr::getInstance();
  Player::getInstance()->setKnowledgeCount(45);
  team->equmentStrengthen();  // without a card
  EXPECT_EQ(requests.count(), 0);
  const CardEquipment sword = makeEquipment(50, 207, 2);
  team->gotoStrengthenWp(&sword);
  team->equmentStrengthen();
  EXPECT_EQ(requests.take(cmd::strengthenEquipment).cardid(), 50);
  CardResponse reply;
  reply.mutable_simpleplayervalue()->set_refinevalue(30);
  requests.answer(reply);
  EXPECT_EQ(Player::getInstance()->getRefineCount(), 30);
  // The reply names only the refining value. A field that isn't set reads as 0 and must not wipe
  // out the 45.
  EXPECT_EQ(Player::getInstance()->getKnowledgeCount(), 45);

  team->forging(3);
  EXPECT_EQ(requests.take(cmd::forgeEquipment).itemamount(), 3);
  requests.answer(reply);
  reply.set_issuccessforupstar(1);
  // Cleared so that the flag checked below can only come from the successful forging, which
  // changes the card in the team.
  TeamLogic::getInstance()->setNeedUpdateCurTeam(0);
  team->forging(0);
  requests.answer(reply);
  EXPECT_EQ(TeamLogic::getInstance()->getNeedUpdateCurTeam(), 1);

  team->forgingRecatingRequest("1|3");
  EXPECT_EQ(requests.take(cmd::recastAttributes).indexno(), "1|3");
  requests.answer(reply);
  // All three are sent before any is answered, so the loop also shows that they wait side by side
  // and keep their order.
  team->forgingActiationRequest();
  team->forgingSaveRecatRequest();
  team->forgingCancelRecatRequest();
  for (const CardCommand command : {cmd::activateAttribute, cmd::keepRecast, cmd::discardRecast}) {
    EXPECT_EQ(requests.take(command).equipmenttype(), 2);
    requests.answer(reply);
  }
}

// --- The pages by themselves

TEST_F(TeamScreensTest, PageHasTheButtonsOfItsKind) {
  // Each kind of page with the captions it must have; of the captions tried below, all others must
  // be missing. 99 is no known kind and gives a page with none of them, which 返回 still closes.
  const std::pair<int, std::vector<const char*>> kinds[] = {{HeroCardView::plain, {}},
                                                            {HeroCardView::member, {"强化", "更换"}},
                                                            {HeroCardView::strengthen, {"强化"}},
                                                            {HeroCardView::choosing, {"选择"}},
                                                            {HeroCardView::viewing, {"关闭"}},
                                                            {HeroCardView::previewing, {"关闭", "升星预览"}},
                                                            {HeroCardView::deputy, {"强化", "卸下"}},
                                                            {HeroCardView::withSoul, {"关闭", "解除附身"}},
                                                            {99, {}}};
  const CardGeneral general = makeGeneral(1, 1001);
  for (const auto& [flag, captions] : kinds) {
    SCOPED_TRACE(flag);
    auto* page = HeroCardView::create();
    ASSERT_TRUE(page->initData(&general));
    // The kind has to be set before initUi, which puts the buttons in place.
    page->setTeamFlag(flag);
    page->initUi();
    place(g_gameMidBg, page, {0, 0});
    for (const char* caption : {"强化", "更换", "选择", "关闭", "升星预览", "卸下", "解除附身"})
      EXPECT_EQ(find(caption) != nullptr, std::ranges::find(captions, std::string(caption)) != captions.end())
          << caption;
    tap("返回");
    EXPECT_FALSE(find("武将详情"));
  }
}

TEST_F(TeamScreensTest, PreviewGoesThroughTheStars) {
  auto* page = HeroCardView::create();
  ASSERT_TRUE(page->initData(1001, 1));
  page->setTeamFlag(HeroCardView::previewing);
  page->initUi();
  place(g_gameMidBg, page, {0, 0});
  // Each tap goes one star up from the general's own 5. After 8 it begins again at 5, which the
  // fourth and fifth taps show.
  for (const char* star : {"6", "7", "8", "5", "6"}) {
    tap("升星预览");
    EXPECT_TRUE(find(star)) << star;
  }
}

TEST_F(TeamScreensTest, SkillIsExplainedUntilTheNextTouch) {
  auto* page = HeroCardView::create();
  const CardGeneral general = makeGeneral(1, 1001);
  page->initData(&general);
  page->initUi();
  place(g_gameMidBg, page, {0, 0});
  tap(426, 421);  // his second active skill is locked
  EXPECT_TRUE(find("达到六星60级后开启"));
  // This point belongs to the first skill, but while an explanation is open a touch only closes
  // it. The skill is explained by the next touch, once half a second has passed.
  tap(426, 609);
  EXPECT_FALSE(find("达到六星60级后开启"));
  EXPECT_FALSE(find("仁德"));
  pass(0.5f);
  tap(426, 609);
  EXPECT_TRUE(find("仁德"));
}

TEST_F(TeamScreensTest, AttributesAreActivatedOneByOne) {
  // The number of attributes already present decides which one is offered. The last two rows lie
  // on either side of what the player can pay: 100 is enough, 101 is too much.
  const struct {
    int attributes, price;
    const char* question;
  } cases[] = {{0, 0, "免费激活第一条属性"},
               {1, 50, "花费:50元宝激活第二条属性"},
               {2, 100, "花费:100元宝激活第三条属性"},
               {2, 101, "您的元宝不足，无法激活。"}};
  for (const auto& [attributes, price, question] : cases) {
    CardEquipment card = makeEquipment(50, 207, 2);
    card.set_openneedgold(price);
    for (int i = 0; i < attributes; ++i) card.add_euipmentattributelist()->set_attributename("武力");
    auto* page = WpCardView::create();
    page->initData(&card);
    page->setShowForging(true);
    page->initUi();
    place(g_gameMidBg, page, {0, 0});
    tap("激活");
    EXPECT_TRUE(find(question)) << question;
    page->removeFromParent();
  }
  // Two cards that get no such button even with forging switched on.
  for (const CardEquipment& card : {makeEquipment(1, 207, 2, 2), makeEquipment(1, 404, 4)}) {
    auto* page = WpCardView::create();
    page->initData(&card);
    page->setShowForging(true);
    page->initUi();
    place(g_gameMidBg, page, {0, 0});
    EXPECT_FALSE(find("激活"));
    page->removeFromParent();
  }
}

// --- Other teams

TEST_F(TeamScreensTest, SwitcherOpensTeamsInOrder) {
  // A node as well as a delegate, so the scene holds it like any screen.
  struct Listener : Node, ProtocalChangeTeamView {
    void selectTeam(int team) override { heard.push_back("select " + std::to_string(team)); }
    void gotoTipOpenTeam(int team) override { heard.push_back("open " + std::to_string(team)); }
    void closeChangeTeamView() override { heard.push_back("close"); }
    void changeTeamViewDismiss() override { heard.push_back("gone"); }
    std::vector<std::string> heard;
  };
  auto* listener = place(g_gameMidBg, make<Listener>(), {0, 0});
  auto* switcher = ChangeTeamView::create();
  switcher->setDelegate(listener);
  switcher->setInfo({true, true, false, false});
  // A second call must replace the rows, not add another set on top of the first.
  switcher->setInfo({true, true, false, false});
  place(g_gameMidBg, switcher, {0, 0});
  tap("第一阵");
  tap("第三阵");
  std::string error;
  // Only the first closed team can be opened, so the fourth can't be touched while the third is
  // closed. Calling the driver directly returns the failure to the test as a value.
  EXPECT_FALSE(driver->tap("第四阵", &error));
  switcher->setType(false);
  switcher->setInfo({true, true, false, false});
  EXPECT_FALSE(find("第三阵"));
  // A touch beside the rows closes the switcher, and the listener hears of the wish before it
  // hears that the switcher has gone.
  tap(240, 700);
  EXPECT_THAT(listener->heard, ElementsAre("select 0", "open 2", "close", "gone"));
}

TEST_F(TeamScreensTest, TeamIsBoughtAndTaken) {
  open();
  tap("切换阵型");
  EXPECT_TRUE(find("达到12级开启"));
  Player::getInstance()->setLevel(12);
  Player::getInstance()->addTeamNumb();
  Player::getInstance()->addTeamNumb();
  Player::getInstance()->setGoldCount(600);
  // The message about the level has to vanish before the button is tried again.
  pass(3);
  tap("切换阵型");
  tap("第三阵");
  EXPECT_TRUE(find("您要花费500元宝"));
  // Backing out of the question leaves the team for sale, so the next tap asks again.
  tap("返回");
  tap("第三阵");
  tap("确定");
  requests.take(cmd::openTeam);
  agree();
  // The same row now switches instead of offering the team, which shows that the purchase was
  // noted without a new list of teams.
  tap("第三阵");
  EXPECT_EQ(requests.take(cmd::changeTeam).teamno(), 3);
  EXPECT_FALSE(find("当前阵容为"));
}

TEST_F(TeamScreensTest, ATeamBoughtElsewhereIsHisAtOnce) {
  Player::getInstance()->setLevel(12);
  Player::getInstance()->addTeamNumb();
  Player::getInstance()->setGoldCount(2000);
  TeamCtr::getInstance()->initChangeTeamView(false);  // as on the ladder: the team screen hasn't been open
  tap("第二阵");
  tap("确定");
  requests.take(cmd::openTeam);
  agree();
  // If the purchase weren't recorded, this tap would bring up the question about the price again
  // and no switch would be sent.
  tap("第二阵");
  EXPECT_EQ(requests.take(cmd::changeTeam).teamno(), 2);
}

TEST_F(TeamScreensTest, StripOfHeadsOpensTheTeam) {
  TeamCtr::getInstance()->initCurTeamHeroView();
  answerAllTeams();
  // Of the locked positions only the next one names its level.
  EXPECT_TRUE(find("8级"));
  EXPECT_FALSE(find("15级"));
  tap(150, 400);  // goes with the screen that it opens
  EXPECT_TRUE(find("关羽"));
  EXPECT_TRUE(find("切换阵型"));
}

TEST_F(TeamScreensTest, PanelClosesByItsOwnSwipe) {
  open();
  tap("缘分");
  settle();
  EXPECT_TRUE(find("+12%"));
  // Swiping 240 to the left shuts the panel from inside its own touch handling.
  drag({300, 200}, {60, 200});
  settle();
  EXPECT_FALSE(find("+12%"));
  tap("技能");
  settle();
  EXPECT_TRUE(find("仁德"));
  tapHead(1);  // the open panel follows
  EXPECT_TRUE(find("关羽"));
  EXPECT_FALSE(find("仁德"));
  // A tap on 武将技能 shuts the open panel just as the swipe did.
  tap("武将技能");
  settle();
  EXPECT_FALSE(find("武将技能"));
}

}  // namespace
