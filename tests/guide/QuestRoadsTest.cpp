// Follows the guide quests through the game's screens, with the sample server behind them: a player who hears out every
// dialogue and taps where the arrow points.
#include <deque>
#include <map>

#include "app/flow/StateManager.h"
#include "data/hub/CCDataCenter.h"
#include "guide/GuideQuests.h"
#include "guide/QuestCtr.h"
#include "guide/ReadQuestConfig.h"
#include "net/Request.h"
#include "protos/Mission.pb.h"
#include "server/Answers.h"
#include "server/Cards.h"
#include "server/Rewards.h"
#include "support/GameStage.h"

namespace {

constexpr const char* arrow = "MainLayer/Z_UI_jian_01.png";

class QuestRoads : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    stateManager::getInstance()->loadFightAnimiUI();
    // The queue owns every packet the game sends from here on, and a packet gets no answer before
    // the next wait(). The function holds this fixture, so TearDown() has to put the former one
    // back.
    sendNetPacket = [this](NetBase* packet) {
      waiting.emplace_back(packet);
      return 1;
    };
    player.isNew = true;
    UserRequest name;
    name.set_nickname("常山");
    name.set_generalid(1005);
    ask(cmd::chooseNickname, name);
  }
  void TearDown() override {
    // Packets still unanswered are destroyed without a call of onRecv().
    waiting.clear();
    sendNetPacket = network;
    GameStage::TearDown();
  }

  // ---- The server

  template <class Command>
  typename Command::Response ask(const Command& command, const typename Command::Request& message = {}) {
    // Goes past the game's network straight to the server's code, for the same player, so its
    // effects show in what the game loads later. A Refusal is not caught here as it is in
    // answer(): a test that asks for too much ends there.
    typename Command::Response reply;
    parseMessage(server::answerFor(player, command, message.SerializePartialAsString()), reply);
    return reply;
  }

  // Time goes by, and the server answers.
  void wait(float seconds) {
    // Time passes in whole ticks, so even wait(0.05f) lasts a tenth of a second.
    for (constexpr float tick = 0.1f; seconds > 0; seconds -= tick) {
      pass(tick);
      // The queue is emptied before the first answer is given, because an answer can make the game
      // send again, and adding to the deque during the loop would spoil its iterators. Such a
      // packet is answered at the next tick.
      for (const auto& packet : std::exchange(waiting, {})) answer(*packet);
    }
  }
  void answer(NetBase& packet) {
    // Cleared before the packet hears of it, so that a repeat of the same command is served.
    if (packet.getCommand() == refusedOnce) {
      refusedOnce = 0;
      return packet.onRecv(0, "不行");
    }
    // A refusal that the test did not order is a failure, and its packet then gets no answer at
    // all.
    try {
      packet.onRecv(1, server::answerFor(player, packet.getCommand(), packet.getSendBuf()));
    } catch (const server::Refusal& refusal) {
      ADD_FAILURE() << "refused: " << refusal.text;
    }
  }

  // He has walked so many steps of the first city, and won their fights.
  void walk(int steps) {
    MissionRequest place;
    place.set_packageid(1);
    place.set_caseid(1);
    // These changes go into the server's own record. The game learns of them when enter() loads
    // the data, so walk() has to come first.
    server::Belongings& belongings = server::belongingsOf(player);
    belongings.generals.front().set_cardlevel(20);
    server::showInTeams(belongings, belongings.generals.front());
    belongings.value.set_energy(1000);
    while (steps--) {
      // One request for each step, and one more where the answer calls for a fight. A fight that
      // brings a drop box ends the case, and the remaining steps are taken in the next one.
      if (!ask(cmd::caseStep, place).missionresult().needfight()) continue;
      if (ask(cmd::caseFight, place).missionresult().has_dropboxinfo()) place.set_caseid(place.caseid() + 1);
    }
  }

  // In the city, with the quests before that one behind him.
  void enter(int quest, int level, int lacksExperience = 0) {
    PlayerValue& value = server::belongingsOf(player).value;
    value.set_newplayerstep(1000);
    server::setLevel(value, level);
    // Reads expmax after the level is set. With lacksExperience 1 he stands one point short of it,
    // so the next gain in a test is enough.
    if (lacksExperience) value.set_exp(value.expmax() - lacksExperience);
    CCDataCenter::getInstance()->initializeAllData(ask(cmd::loadData));
    CCDataCenter::getInstance()->initCurrentMainLayer();
    std::string finished;
    // For quest 4 this gives "1|2|3|"; for quest 1 it stays empty, and nothing is finished.
    for (int id = 1; id < quest; ++id) finished += std::to_string(id) + '|';
    QuestCtr::getInstance()->initWithDataLoaded(finished);
    wait(1);
  }

  // ---- The player

  // A tap on what shows this; or on a point, "240 330"; or a drag, "400 330 80 330".
  void press(const std::string& what) {
    Vec2 from, to;
    // The count of numbers read tells the kinds apart: "240 330" gives 2 and is a tap, "400 330 80
    // 330" gives 4 and is a drag, "天下" gives none and is looked for on the screen.
    const int numbers = std::sscanf(what.c_str(), "%f %f %f %f", &from.x, &from.y, &to.x, &to.y);
    if (numbers < 2) await([&] { return find(what); });
    numbers == 4 ? drag(from, to) : numbers == 2 ? tap(from.x, from.y) : tap(what);
    wait(1);
  }
  // Stops at the first failure, so the log is not filled with its consequences.
  void pressAll(const std::vector<std::string>& all) {
    for (const std::string& what : all)
      if (!HasFailure()) press(what);
  }
  bool await(const std::function<bool()>& condition) {
    // At most 600 waits of a tenth, a minute of the game's time, in which the server answers too.
    // The condition is tried before the first wait, so what is already there costs no time.
    for (int tenths = 0; tenths < 600 && !condition(); ++tenths) wait(0.1f);
    return condition();
  }

  // What he does by himself at the steps that have no arrow.
  static std::vector<std::string> ownWay(int quest, int step) {
    const std::map<std::pair<int, int>, std::vector<std::string>> ways = {
        {{1, 6}, {"240 400"}},
        {{1, 7}, {"240 400"}},
        {{1, 8}, {"240 400"}},
        {{2, 0}, {"主城", "招贤"}},
        {{3, 1}, {"400 330 80 330", "240 330"}},
        {{4, 6}, {"返回", "天下"}},
        {{6, 2}, {"主城", "240 330", "装备", "390 450"}},
        {{10, 3}, {"返回", "天下"}},
        {{14, 12}, {"主城", "240 330", "装备", "390 147"}}};
    const auto way = ways.find({quest, step});
    // Returned by value, since the table goes with the call. A step without an entry gives no
    // presses, and takeStep() then just waits for the quest to move on.
    return way == ways.end() ? std::vector<std::string>() : way->second;
  }

  void tapTheHole() {
    ASSERT_TRUE(await([&] { return find(arrow); }));
    wait(1.5f);
    // The arrow tells that the step is ready, but the tap goes to the centre of the hole in the
    // step's row.
    const Vec2 middle = QuestCtr::getInstance()->getCurrentQuest()->getStepRow()->getRectHole().center();
    tap(middle.x, middle.y);
  }
  void takeStep() {
    const GuideQuest& quest = *QuestCtr::getInstance()->getCurrentQuest();
    // Copies, because the tap can move the quest on or end it, and the last line compares with
    // where it stood before.
    const int id = quest.getId(), step = quest.getCurrent();
    const QuestConfig& row = *quest.getStepRow();
    const Rect hole = row.getRectHole();
    SCOPED_TRACE(testing::Message() << "quest " << id << ", step " << step);
    if (row.isDialogue()) {
      wait(4);
      ASSERT_TRUE(find("MainLayer/zhu_newshou_02.png"));
      tap(240, 400);
    } else if (hole.width == VarnelScreenWidth) {
      // A hole as wide as the screen singles nothing out, so the presses come from ownWay(). A
      // hole of width 0 takes neither branch: such a step has to pass by itself.
      pressAll(ownWay(id, step));
    } else if (hole.width > 0) {
      tapTheHole();
    }
    ASSERT_TRUE(await([&] { return !guide::at(id, step); }));
  }
  // Stops before that step is taken, or when no quest is left. The check for failures is needed
  // because an ASSERT leaves takeStep() alone; without it a stuck step would be tried for ever.
  void followTo(int quest, int step) {
    while (guide::currentQuest() && !guide::at(quest, step) && !HasFailure()) takeStep();
  }
  void follow(std::initializer_list<int> quests) {
    // Quest ids start at 1, so this place is never met and he goes on until no quest is current.
    followTo(0, 0);
    ASSERT_FALSE(HasFailure()) << "he is stuck at " << shot("stuck");
    for (const int quest : quests) EXPECT_TRUE(guide::isFinished(quest)) << quest;
    EXPECT_FALSE(QuestCtr::getInstance()->getGuideQuestLayer());
  }

  server::Player player;
  int refusedOnce = 0;  // a command

 private:
  // Set when the fixture is built, before SetUp() replaces the function, so it holds the real one.
  const std::function<int(NetBase*)> network = sendNetPacket;
  std::deque<std::unique_ptr<NetBase>> waiting;
};

TEST_F(QuestRoads, FirstFightRecruitLineUpAndFeeding) {
  enter(1, 1);
  follow({1, 2, 3, 4});
}

// After each refusal the player can go on by himself, and the quest takes him up again.
TEST_F(QuestRoads, NoRefusalStrandsThePlayer) {
  // The step whose tap sends the command, the command to refuse, and the presses with which he
  // then does the same thing unguided.
  const struct {
    int quest, step, command;
    std::vector<std::string> again;
  } refusals[] = {{1, 1, cmd::listCases, {"天下"}},
                  {1, 10, cmd::caseStepQuest1, {"前进"}},
                  {1, 11, cmd::caseFightQuest1, {"前进", "出战"}},
                  {2, 2, cmd::recruit, {"120 360"}},
                  {3, 3, cmd::placeGeneral, {"150 672", "确定"}},
                  {4, 1, cmd::listSpareGenerals, {"强化"}},
                  {4, 3, cmd::feedGeneral, {"240 37"}}};
  enter(1, 1);
  // All rows share one game and followTo() goes only forward, so they have to stand in the order
  // of the quests.
  for (const auto& [quest, step, command, again] : refusals) {
    SCOPED_TRACE(command);
    followTo(quest, step);
    // Set after the walk to the step, or an earlier packet with the same command would use up the
    // refusal.
    refusedOnce = command;
    tapTheHole();
    // It is 0 again once the packet was refused, which proves that the tap really sent this
    // command.
    ASSERT_TRUE(await([&] { return !refusedOnce; }));
    wait(5);
    EXPECT_FALSE(find(arrow));
    pressAll(again);
    ASSERT_TRUE(await([&] { return !guide::at(quest, step); }));
  }
  follow({1, 2, 3, 4});
}

TEST_F(QuestRoads, TheFirstCaseBringsEquipmentToPutOn) {
  // Four steps are taken on the server alone; the next one and its fight are played on the screen,
  // and the quests start from there.
  walk(4);
  enter(5, 3);
  pressAll({"天下", "344 206", "挑战", "前进", "出战"});
  follow({5, 6, 7, 8});
}

TEST_F(QuestRoads, ADefeatLeadsToFeeding) {
  walk(25);
  enter(9, 6);
  pressAll({"天下", "344 206", "挑战", "前进", "出战"});
  follow({9, 10});
}

TEST_F(QuestRoads, TheNewPositionIsForTheCompanion) {
  walk(2);
  enter(11, 7, 1);
  pressAll({"天下", "344 206", "挑战", "前进", "继续"});
  // The quest may start a while after the last press, and follow() would take the lack of a
  // current quest for the end of the road.
  await([] { return guide::currentQuest(); });
  follow({11, 12});
}

TEST_F(QuestRoads, TheFirstWar) {
  walk(2);
  enter(13, 12);
  pressAll({"竞技", "争霸"});
  wait(10);  // the salary's box closes by itself
  follow({13});
}

TEST_F(QuestRoads, TheFirstTreasure) {
  walk(2);
  enter(14, 12);
  pressAll({"竞技", "夺宝"});
  // Step 8 is done by hand: takeStep() would tap the hole and then wait for a change that needs
  // the press below.
  followTo(14, 8);
  tapTheHole();
  press("继续");  // of the result, which has no arrow
  follow({14});
}

}  // namespace
