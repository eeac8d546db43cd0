// What comes unasked waits its turn: what the player is doing goes on to its end, and then each pop-up comes once.
#include "app/flow/StateManager.h"
#include "army/war/ArmyFightDialogView.h"
#include "contest/ladder/RankTipLayer.h"
#include "contest/treasure/PatternResultLayer.h"
#include "fight/FightLayer.h"
#include "find/archery/YMSJBoxLayer.h"
#include "find/smithy/SmithyTipLayer.h"
#include "guide/NewGuideCtr.h"
#include "guide/NewGuideOpenFunLayer.h"
#include "main/Hub.h"
#include "main/LvUpView.h"
#include "main/NewGeneralSelect.h"
#include "main/StoryLayer.h"
#include "net/NetServerNotice.h"
#include "protos/Msg.pb.h"
#include "protos/ProtocolPacket.pb.h"
#include "shop/ShopInfoView.h"
#include "strengthen/RebornLayer.h"
#include "task/DropCtr.h"
#include "task/TaskCtr.h"
#include "task/TaskLogic.h"
#include "team/BtmButtons.h"
#include "ui/Layout.h"

namespace {

class PopUpTurnTest : public Hub {
 protected:
  struct PopUp {
    const char* shows;
    float delay;  // after which it may come
    // bring causes the pop-up as the game would; answer takes the player through it to its end.
    std::function<void()> bring, answer;
  };
  struct Occasion {
    // An empty shows means that there is no sign to look for, and isThere() then agrees.
    const char *name, *shows;
    std::function<void()> begin, end;
  };

  void SetUp() override {
    Hub::SetUp();
    load.mutable_playervalue()->set_energy(50);
    load.mutable_playervalue()->set_energymax(100);
    enter();
  }

  // ---- The pop-ups, as the server or a timer brings them
  static void push(int command, const ServerNoticeResponse& news) {
    ServerNotice notice;
    notice.set_command(command);
    // Partial, because the news fill in just the fields a test needs, and the plain call insists
    // on required ones.
    notice.set_data(news.SerializePartialAsString());
    NetServerNotice::getInstance()->onRecvNotice(notice);
  }
  static void pushTask(int status) {
    // Lives across calls and tests, so a pushed task is a new one instead of a repeat of one
    // already answered.
    static int64_t id = 0;
    ServerNoticeResponse news;
    news.mutable_task()->set_taskid(++id);
    news.mutable_task()->set_tasktype(1);
    news.mutable_task()->set_status(status);
    push(push::guideTask, news);
  }
  // One above the player's present level, so it is news again however often it is pushed. The
  // status of the temporary VIP is copied from the player, so that this push does not change it
  // along the way.
  void pushVipLevel() {
    ServerNoticeResponse news;
    *news.mutable_playervalue() = load.playervalue();
    news.mutable_playervalue()->set_viplv(player()->getVipLevel() + 1);
    news.mutable_playervalue()->set_tmpvipstatus(player()->getTmpVipStataus());
    push(push::charged, news);
  }
  template <class Command>
  void settle(const Command& command) {
    // What becomes of the request hangs on outcome: a success without contents, a refusal with
    // words, or no reply at all.
    requests.take(command);
    if (outcome == lost) return requests.lose();
    outcome == done ? requests.answer(1, "") : requests.answer(0, "明天再来");
  }
  enum { done, refused, lost } outcome = done;  // of what he asks for
  // The first three are answered with a request, the last two by closing.
  // AnAnswerThatIsRefusedOrLost cuts the list after three and relies on this order.
  std::vector<PopUp> popUps() {
    const auto close = [this] {
      pass(0.5f);  // it springs open
      tap("MainLayer/SH_UI_obj_17.png");
    };
    return {{"taskGuide/RWN_ui_txt_03a.png", 1.05f, [] { pushTask(2); },
             [this] {
               pass(0.4f);
               tap(380, 320);
               settle(cmd::acceptTask);
             }},
            {"taskGuide/RWN_ui_txt_03c.png", 1.05f, [] { pushTask(5); },
             [this] {
               pass(2);  // it flies in
               tap(240, 320);
               settle(cmd::finishTask);
             }},
            {"VIP特权免费赠送", 0.05f,
             [] {
               player()->setTmpVipStataus(2);
               hub()->pushEvent("TMP_VIP_START");
             },
             [this] {
               tap("领取");
               settle(cmd::temporaryVipOn);
             }},
            {"首充奖励", 0.35f,
             [] {
               ServerNoticeResponse news;
               news.set_gotowhere(1);
               push(push::charged, news);
             },
             close},
            {"恭喜您升到VIP", 0.55f, [this] { pushVipLevel(); }, close}};
  }

  // ---- What they wait for
  static void showBoxes() {
    DropBoxInfo boxes;
    boxes.add_boxlist()->set_isfree(true);
    showDrop(boxes);
  }
  static void showOneReward() {
    DropBoxInfo reward;
    reward.set_awardlist("6-1001-3");
    showDrop(reward);
  }
  static MissionResponse at(int step) {
    MissionResponse reply;
    reply.mutable_lastmission()->set_packageid(1);
    reply.mutable_lastmission()->set_caseid(2);
    reply.mutable_lastmission()->set_step(step);
    return reply;
  }
  void takeStep() {  // the second case of the first city: he walks, and his request is under way
    auto* campaign = TaskCtr::getInstance();
    campaign->gotoTaskView();
    requests.answer(at(2));
    campaign->gotoTaskListView(0);
    requests.answer(at(2));
    campaign->gotoDoTaskView(1);
    requests.answer(1, "");  // the refresh of his numbers
    step();
    TaskCtr::getInstance()->doTaskStart();
    pass(2.1f);
    // Looked at but not taken: the test or the end of the occasion answers, refuses or loses this
    // request.
    EXPECT_TRUE(requests.isNext(cmd::caseStep));
  }
  void loseABattleAndSeeItAgain() {
    takeStep();
    MissionResponse reply = at(3);
    reply.mutable_fight()->set_iswin(0);
    requests.answer(reply);
    // Two frames for the battle to come up, then it is skipped; half a second later its result
    // stands there. Used for the battle and for its replay.
    const auto seeItsEnd = [this] {
      step(2);
      TaskCtr::getInstance()->skipFightLayer();
      pass(0.5f);
    };
    seeItsEnd();
    tap("重播");
    seeItsEnd();
  }
  // The last step comes from the case's own table entry. Status 1 with nothing met ends the case,
  // and the tap closes its result.
  void endCase() {
    const int last = TaskLogic::getInstance()->getTaskCaseConfig(1, 2)->getSegNumb();
    MissionResponse reply = at(last);
    Mission* mission = reply.add_usermissions();
    mission->set_caseid(2);
    mission->set_step(last);
    mission->set_status(1);
    reply.mutable_missionresult()->set_eventtype(nothingMet);
    requests.answer(reply);
    step(3);
    tap("继续");
  }
  std::vector<Occasion> occasions() {
    // Takes a function instead of a node, so that a fresh node is made whenever the occasion
    // begins.
    const auto put = [](auto make) { return [make] { place(g_gameMidBg, make(), {0, 0}); }; };
    // Removes what was put up last, so it fits only while nothing else has been added to
    // g_gameMidBg since.
    const auto leave = [] { g_gameMidBg->getChildren().back()->removeFromParent(); };
    const auto buy = [this] {
      tap("打开");
      settle(cmd::buyDropBox);
    };
    return {
        {"a battle", "1/30", put([] { return make<FightLayer>(); }), leave},
        {"the story", "", put([] { return make<StoryLayer>(0); }), leave},
        {"the naming", "generalSelect/XJN_ui_BGD_01.png", put([] { return make<NewGeneralSelect>(); }), leave},
        {"the tutorial", "newguide/xsyd_10.png",
         [] { NewGuideCtr::getInstance()->initNewGuideLayer(NewGuideCtr::replay); },
         [] { NewGuideCtr::getInstance()->closeNewGuideLayer(); }},
        {"boxes", "打开", showBoxes, buy},
        {"boxes, and the first request is lost", "打开", showBoxes,
         [this, buy] {
           // After the lost request the client asks for the player's numbers and bag. The boxes
           // stay, and the second attempt ends them.
           tap("打开");
           requests.lose();
           settle(cmd::playerInfo);  // has he paid?
           settle(cmd::bag);
           buy();
         }},
        {"a choice of prizes", "", put([] { return make<YMSJBoxLayer>(ArcheryDrop(), Callback<int>()); }), leave},
        {"a list of rewards", "获得奖励", [] { hub()->showAward("8-0-500|6-1001-3"); }, [this] { tap("确定"); }},
        {"a reward", "继续", showOneReward, [this] { tap("继续"); }},
        {"a reward's page", "", put([] { return ShopInfoView::createForReward({.id = 1001, .type = rewardProp}); }),
         leave},
        {"a treasure", "继续",
         put([] { return make<PatternResultLayer>(TreasureResult{}, PatternResultLayer::Stamp::composed); }), leave},
        {"a promotion", "星级",
         put([] { return make<RebornLayer>(RebornLayer::promotion, CardGeneral(), CardGeneral()); }), leave},
        {"a new level", "", put([] { return make<LvUpView>(0, *player(), *player()); }), leave},
        {"what the level opens", "去看看", put([] { return make<NewGuideOpenFunLayer>(nullptr, "已开启"); }), leave},
        {"the end of a battle on the ladder", "这不是切菜嘛！", put([] { return make<RankTipLayer>(true, false, 7); }),
         leave},
        {"the end of a battle for a seat", "战 胜！", put([] { return ArmyFightDialogView::battleOver(true, 5, 200); }),
         leave},
        {"a duel at the smithy", "学徒", put([] { return make<SmithyTipLayer>(SmithyTipLayer::Bout{.tier = 1}); }),
         leave},
        {"a step to the end of the case", "前进", [this] { takeStep(); }, [this] { endCase(); }},
        {"a step that is refused", "前进", [this] { takeStep(); },
         [this] {
           requests.answer(0, "");
           pass(3);  // he reads why
         }},
        {"a step without a reply", "前进", [this] { takeStep(); },
         [this] {
           requests.lose();
           settle(cmd::playerInfo);  // what has it brought?
           settle(cmd::bag);
         }},
        {"a lost battle, seen again", "你失败了", [this] { loseABattleAndSeeItAgain(); },
         [this] { tap("MainLayer/SH_UI_obj_17.png"); }},
    };
  }
  bool isThere(const std::string& what) { return what.empty() || find(what); }
  // Pop-ups are told from the other children of g_gameLayer by their z-order, 20001.
  static int popUpsUp() {
    return static_cast<int>(std::ranges::count_if(g_gameLayer->getChildren(),
                                                  [](const Node* child) { return child->getZOrder() == 20001; }));
  }
  // Requests still open are lost, so that no late reply reaches the next round. The count is taken
  // anew after each, since losing one can lead to another.
  void backToTheCity() {
    hub()->btmAction(0, nullptr);
    while (requests.count() > 0) requests.lose();
    step(2);
  }
};

// Five pop-ups, 21 occasions, up before or not, left by its own end or by the bar: 5 * (21 * 4 -
// 2) = 410 rounds, as the tutorial lacks the two with the bar. In a round the pop-up is hidden or
// held back, then appears once, is answered and stays away.
TEST_F(PopUpTurnTest, EachComesOnceAfterWhatTheyWaitFor) {
  for (const PopUp& popUp : popUps())
    for (const Occasion& occasion : occasions())
      for (const bool isUpBefore : {false, true})
        for (const bool leavesByTheBar : {false, true}) {
          if (leavesByTheBar && occasion.name == std::string("the tutorial")) continue;  // which hides it
          SCOPED_TRACE(testing::Message() << popUp.shows << ", " << occasion.name << (isUpBefore ? ", up before" : "")
                                          << (leavesByTheBar ? ", left by the bar" : ""));
          const auto bring = [&] {
            popUp.bring();
            pass(popUp.delay);
          };
          if (isUpBefore) {
            bring();
            EXPECT_EQ(popUpsUp(), 1);
          }
          occasion.begin();
          // If it was up before, two frames must be enough to hide it. Otherwise it is brought
          // during the occasion, and its whole delay passes without it showing.
          isUpBefore ? step(2) : bring();
          EXPECT_EQ(popUpsUp(), 0);
          EXPECT_TRUE(isThere(occasion.shows));

          leavesByTheBar ? backToTheCity() : occasion.end();
          step(3);
          EXPECT_EQ(popUpsUp(), 1);
          popUp.answer();
          step(3);
          EXPECT_EQ(popUpsUp(), 0);
          backToTheCity();
          EXPECT_EQ(popUpsUp(), 0);
          // The rounds share one game, so what a failure leaves behind could make the following
          // ones fail too.
          if (HasFailure()) return;
        }
}

TEST_F(PopUpTurnTest, TheBarLeavesNoFreeBoxBehind) {
  for (const bool isFree : {true, false}) {
    DropBoxInfo boxes;
    boxes.add_boxlist()->set_isfree(isFree);
    showDrop(boxes);
    step(2);
    // The bar is hidden while a free box waits, so he can't walk away from it; a box that isn't
    // free leaves the bar in place.
    EXPECT_EQ(g_btmButton->isVisible(), !isFree);
    tap("打开");
    requests.take(cmd::buyDropBox);
    requests.answer(0, "");  // it can't be had: he isn't locked in
    step(2);
    EXPECT_TRUE(g_btmButton->isVisible());
    backToTheCity();
  }
}

// He can read why, also when the next one waits already. None comes again by itself: he could never close it.
TEST_F(PopUpTurnTest, AnAnswerThatIsRefusedOrLost) {
  player()->startCheckTmpVip();
  auto all = popUps();
  all.resize(3);  // which ask the server
  for (const PopUp& popUp : all)
    for (const auto failure : {refused, lost}) {
      SCOPED_TRACE(testing::Message() << popUp.shows << (failure == lost ? ", lost" : ", refused"));
      popUp.bring();
      pass(popUp.delay);
      // The next one in the queue, behind the one that is about to fail.
      pushVipLevel();
      outcome = failure;
      popUp.answer();
      pass(1.5f);
      EXPECT_EQ(static_cast<bool>(find("明天再来")), failure == refused);
      // A count of 1 or 0 against true or false. After a refusal its words have the screen to
      // themselves for the moment; after a lost reply there is nothing to read, and the next one
      // is up already.
      EXPECT_EQ(popUpsUp(), failure == lost);
      pass(2);
      EXPECT_FALSE(find("明天再来"));
      EXPECT_TRUE(find("恭喜您升到VIP"));
      tap("MainLayer/SH_UI_obj_17.png");
      pass(10);
      EXPECT_EQ(popUpsUp(), 0);
    }
}

TEST_F(PopUpTurnTest, OneAfterTheOther) {
  showBoxes();
  const auto all = popUps();
  for (const PopUp& popUp : all) popUp.bring();
  // More than the longest delay, 1.05 seconds, so all five are waiting when the boxes end.
  pass(2);
  tap("打开");
  settle(cmd::buyDropBox);
  const auto shown = [&] { return std::ranges::count_if(all, [&](const PopUp& popUp) { return find(popUp.shows); }); };
  for (size_t answered = 0; answered < all.size(); ++answered) {
    pass(2);
    // One at a time, whichever it is: the order is left open. The check must stop the test,
    // because with none shown find_if would return the end, which is then dereferenced.
    ASSERT_EQ(shown(), 1);
    std::ranges::find_if(all, [&](const PopUp& popUp) { return find(popUp.shows); })->answer();
  }
  pass(2);
  EXPECT_EQ(shown(), 0);
}

TEST_F(PopUpTurnTest, TheNextWaitsForTheRewardOfTheLast) {
  pushTask(5);
  pushTask(5);
  pass(2);
  // Two tasks are due. The second waits not only for the first pop-up but also for the list of
  // rewards that its answer opens.
  for (const int count : {3, 4}) {
    pass(2);
    tap(240, 320);
    requests.take(cmd::finishTask);
    TaskResponse reply;
    reply.mutable_dropboxinfo()->set_awardlist("8-0-500|6-1001-" + std::to_string(count));
    requests.answer(reply);
    pass(0.5f);
    EXPECT_FALSE(find("taskGuide/RWN_ui_txt_03c.png"));
    EXPECT_TRUE(find("宝箱内容"));
    tap("确定");
    pass(0.5f);
  }
  EXPECT_FALSE(find("taskGuide/RWN_ui_txt_03c.png"));
}

TEST_F(PopUpTurnTest, ItsConditionHoldsWhenItComes) {
  showBoxes();
  player()->setTmpVipStataus(2);
  hub()->pushEvent("TMP_VIP_START");
  pass(0.1f);
  // The offer is still waiting when its reason goes. The condition must be looked at when its turn
  // comes, not just when it was brought.
  player()->setTmpVipStataus(1);
  removeCurrentScreen();
  pass(0.1f);
  EXPECT_FALSE(find("VIP特权免费赠送"));
}

TEST_F(PopUpTurnTest, WhatIsSweptAwayComesAgainAndALogoutDropsIt) {
  pushVipLevel();
  pass(2);
  // A copy of the list, since removing a child changes the original during the loop. The pop-up
  // goes without having been answered, so it has to come again.
  for (Node* child : std::vector(g_gameLayer->getChildren()))
    if (child->getZOrder() > 20000) child->removeFromParent();
  step(2);
  EXPECT_TRUE(find("恭喜您升到VIP"));
  // Behind the boxes it waits again, out of sight. The logout has to drop what waits as well, or
  // it could still turn up in the half second that follows.
  showBoxes();
  step(2);
  stateManager::getInstance()->releaseGame();
  pass(0.5f);
  EXPECT_EQ(g_gameLayer->getChildrenCount(), 0);
}

}  // namespace
