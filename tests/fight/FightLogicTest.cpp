// The battle model: which battle is shown, and the line-up that goes to the server and back.
#include <gmock/gmock.h>

#include <set>

#include "fight/FightLogic.h"
#include "protos/pattern.pb.h"
#include "support/Fights.h"
#include "support/Models.h"

using testing::ElementsAre;

namespace {

// The fixture is itself the delegate of the model, so each answer that is passed on leaves a word
// in heard.
class FightLogicTest : public Models, public engine::Object, public ProtocolFightLogicCtr {
 protected:
  void SetUp() override {
    Models::SetUp();
    logic->setDelegateCtr(this);
  }
  void TearDown() override {
    // The next fixture asks getInstance() anew, so it begins with a model that knows no battle and
    // no line-up.
    FightLogic::deleteInstance();
    Models::TearDown();
  }
  void receiveTeamInfoResponse() override { heard.push_back("received"); }
  void saveTeamInfoResponse() override { heard.push_back("saved"); }

  static void stand(TeamResponse& reply, int cardId, int line, int place) {
    Team* team = reply.add_teams();
    team->mutable_general()->set_cardid(cardId);
    team->set_x(line);
    team->set_y(place);
  }
  // The generals from the first place to the last; 0 for nobody.
  std::vector<int> generals() const {
    std::vector<int> ids;
    for (int i = 0; i < gridSize; ++i) ids.push_back(logic->getGeneral(i) ? logic->getGeneral(i)->cardid() : 0);
    return ids;
  }
  FightLogic* logic = FightLogic::getInstance();
};

TEST_F(FightLogicTest, KeepsTheBattleOfAFeature) {
  EXPECT_FALSE(logic->getFightInfo());
  PatternResponse plunder;
  plunder.set_rettype(2);
  *plunder.mutable_fight() = makeFight(1);
  logic->InitData(plunder);
  EXPECT_EQ(logic->getRetType(), 2);
  const Fight race = makeFight(1);
  // The race changes the outcome to 3 in the model's own copy, leaves the caller's fight at 1 and
  // resets the type that the plunder had set.
  logic->InitDataByRace(race);
  EXPECT_EQ(logic->getFightInfo()->iswin(), 3);  // without a banner
  EXPECT_EQ(race.iswin(), 1);
  EXPECT_EQ(logic->getRetType(), 0);
}

TEST_F(FightLogicTest, LineUpGoesToTheServerAsItStands) {
  // The request goes out even without a line-up, with no teams in it.
  logic->saveTeamInfoRequest();  // before any came
  EXPECT_EQ(requests.take(cmd::saveLineup).teams_size(), 0);
  requests.answer(0, "");  // refused: nobody is told
  EXPECT_THAT(heard, ElementsAre());

  TeamResponse reply;
  stand(reply, 11, 1, 1);
  stand(reply, 12, 2, 2);
  stand(reply, 13, 3, 9);  // off the grid
  stand(reply, 0, 2, 3);   // an empty position has a place, too
  reply.mutable_dancerinfo()->set_level(3);
  logic->teamRequest();
  requests.take(cmd::team);
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("received"));
  EXPECT_THAT(generals(), ElementsAre(11, 0, 0, 0, 12, 0));
  ASSERT_TRUE(logic->getDancerInfo());

  // General 11 goes from 0 to 4 and then on to 5, while 12 takes over 0.
  logic->swapGenerals(0, 4);
  logic->swapGenerals(4, 5);  // to an empty place
  EXPECT_THAT(generals(), ElementsAre(12, 0, 0, 0, 0, 11));
  logic->saveTeamInfoRequest();
  std::vector<std::array<int, 3>> sent;
  const TeamRequest saved = requests.take(cmd::saveLineup);
  for (const Team& team : saved.teams()) sent.push_back({team.general().cardid(), team.x(), team.y()});
  // Teams are sent in the order they came, with only their places changed. The empty position had
  // 2,3 and gets 2,2 in exchange for it; 13 is never shown, but goes back as it came.
  EXPECT_THAT(sent, ElementsAre(std::array{11, 2, 3}, std::array{12, 1, 1}, std::array{13, 3, 9}, std::array{0, 2, 2}));
  requests.answer(TeamResponse());
  EXPECT_THAT(news(), ElementsAre("saved"));

  logic->teamRequest();
  // A reply without teams replaces the old line-up, dancers included, instead of leaving it as it
  // was.
  requests.answer(TeamResponse());
  EXPECT_THAT(generals(), ElementsAre(0, 0, 0, 0, 0, 0));
  EXPECT_FALSE(logic->getDancerInfo());
}

TEST_F(FightLogicTest, NobodySharesAPlace) {
  TeamResponse reply;
  stand(reply, 0, 1, 2);
  // Both want the first place: 11 comes first and keeps it, and 12 moves to index 2, the first one
  // free. General 13 gets the place that the empty position claimed.
  for (const int cardId : {11, 12}) stand(reply, cardId, 1, 1);
  stand(reply, 13, 1, 2);
  logic->teamRequest();
  requests.answer(reply);
  EXPECT_THAT(generals(), ElementsAre(11, 13, 12, 0, 0, 0));
  logic->saveTeamInfoRequest();
  const TeamRequest saved = requests.take(cmd::saveLineup);
  std::set<std::pair<int, int>> places;
  for (const Team& team : saved.teams()) places.emplace(team.x(), team.y());
  // The empty position counts as well, so it must have been moved out of the way of 13.
  EXPECT_EQ(places.size(), 4u);
}

// The answer may come after the screen that asked, or after a logout.
TEST_F(FightLogicTest, LateAnswersMeetNobody) {
  struct Screen : engine::Object, ProtocolFightLogicCtr {};
  auto* screen = new Screen;
  logic->setDelegateCtr(screen);
  logic->teamRequest();
  logic->teamRequest();
  // Two answers are still out when the screen is given up. The first comes while the model lives,
  // the second after its deletion; there is nothing to expect but that both pass quietly.
  screen->release();
  requests.answer(TeamResponse());
  FightLogic::deleteInstance();
  requests.answer(TeamResponse());
}

}  // namespace
