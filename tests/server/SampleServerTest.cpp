// The sample server keeps what the client shows and counts: who plays on sees the same after the next login.
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <optional>
#include <thread>

#include "engine/Files.h"
#include "protos/Activity.pb.h"
#include "protos/ActivityGift.pb.h"
#include "protos/DancerSystem.pb.h"
#include "protos/Drink.pb.h"
#include "protos/Item.pb.h"
#include "protos/Mission.pb.h"
#include "protos/Msg.pb.h"
#include "protos/pattern.pb.h"
#include "protos/Race.pb.h"
#include "protos/Shop.pb.h"
#include "protos/User.pb.h"
#include "server/Answers.h"
#include "server/Cards.h"
#include "server/Rewards.h"

namespace {

class SampleServerTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { engine::files::setPackagePath(std::getenv("GAME_PACKAGE")); }

  // Calls the server's code directly, with no socket between, so a Refusal reaches the test as an
  // exception. The command's own type names its request and reply.
  template <class Command>
  typename Command::Response ask(const Command& command, const typename Command::Request& message = {}) {
    typename Command::Response reply;
    parseMessage(server::answerFor(player, command, message.SerializePartialAsString()), reply);
    return reply;
  }
  int owned(int prop) const {
    const auto item = std::ranges::find(own.bag, prop, &Item::icid);
    return item == own.bag.end() ? 0 : item->amount();
  }

  server::Player player;
  // A reference to what the server itself keeps for this player, so tests can both prepare and
  // check it. It has to stand after player, since members are initialised in this order.
  server::Belongings& own = server::belongingsOf(player);
};

constexpr int largePill = 1002;

TEST_F(SampleServerTest, RewardsThatItNamesArrive) {
  const int pills = owned(largePill), gold = own.value.gold(), silver = own.value.coin();
  ask(cmd::signAward);  // three of them
  EXPECT_EQ(owned(largePill), pills + 3);

  ActivityRequest achievement;
  achievement.set_acid(2);  // "8-0-10000|9-0-20"
  ask(cmd::collectAchievement, achievement);
  EXPECT_EQ(own.value.coin(), silver + 10000);
  EXPECT_EQ(own.value.gold(), gold + 20);

  ActivityGiftRequest gift;
  gift.set_activitygiftcode("TAOYUAN");
  const int letters = ask(cmd::receivedMessages).msgs_size();
  ask(cmd::giftCode, gift);
  EXPECT_EQ(ask(cmd::receivedMessages).msgs_size(), letters + 1);

  // A reward reads kind, id, amount: here one piece of prop 1033. The value passed last is a
  // temporary that ends with this line, as only own matters here.
  server::grant(own, "6-1033-1", *std::make_unique<SimplePlayerValue>());
  ItemRequest present;
  present.set_itemid(1033);
  EXPECT_GT(ask(cmd::useItem, present).simpleplayervalue().coin(), silver + 10000);

  PatternRequest chip;
  chip.set_chipid(1031);  // he has none
  ask(cmd::winBackChip, chip);
  EXPECT_EQ(own.chips[1031], 1);
}

TEST_F(SampleServerTest, AWalkThroughAFinishedCaseTakesNothingBack) {
  MissionRequest place;  // the last that he has finished
  place.set_packageid(2);
  place.set_caseid(1);
  EXPECT_EQ(ask(cmd::listCases, place).lastmission().step(), 5);
  // Playing a step of a finished case must leave the progress at 5, both in this reply and in the
  // next listing.
  EXPECT_EQ(ask(cmd::caseStep, place).lastmission().step(), 5);
  EXPECT_EQ(ask(cmd::listCases, place).lastmission().step(), 5);
}

TEST_F(SampleServerTest, HelpOnTheWayMayRaiseTheLevel) {
  constexpr int stepBrings = 32, helpBrings = 20;
  // Leaves 52 to the next level. The step's 32 would fall short by 20, which is exactly what the
  // help brings; only together do they reach it.
  own.value.set_exp(own.value.expmax() - stepBrings - helpBrings);
  MissionRequest place;
  place.set_packageid(1);
  place.set_caseid(1);
  const int level = own.value.level();
  EXPECT_TRUE(ask(cmd::caseStep, place).missionresult().upclass());
  EXPECT_EQ(own.value.level(), level + 1);
}

TEST_F(SampleServerTest, ARefusedSweepCostsNothing) {
  MissionRequest place;
  place.set_packageid(1);
  place.set_caseid(1);
  const int gold = own.value.gold();
  // Too little energy for a sweep. The refusal comes as an error code in the reply, not as an
  // exception.
  own.value.set_energy(3);
  EXPECT_NE(ask(cmd::sweepCase, place).errorcode(), 0);
  EXPECT_EQ(own.value.gold(), gold);
}

TEST_F(SampleServerTest, ADancerStrengthensTheTeam) {
  const Team before = ask(cmd::team).teams(0);
  DancerSystemRequest first;
  first.set_dancerid(1);
  const DancerInfo dancer = ask(cmd::inviteDancer, first).dancerinfos(0);
  const Team after = ask(cmd::loadData).teams().teams(0);  // in tenths of what the client shows
  // With a dancer of force 0 the sum below would prove nothing.
  EXPECT_GT(dancer.force(), 0);
  EXPECT_EQ(after.force(), before.force() + 10 * dancer.force());
  EXPECT_EQ(after.intelligence(), before.intelligence() + 10 * dancer.intelligence());
  EXPECT_EQ(after.command(), before.command() + 10 * dancer.commander());
}

TEST_F(SampleServerTest, CardsThatAreUsedUpAreCountedOff) {
  // Taken before the equipment is added, so after composing the count has to be back at this.
  const int cards = own.value.allcardcount();
  PatternRequest treasure;
  treasure.set_cccid(105);
  treasure.set_ueids(std::to_string(server::addEquipment(own, 201, 1).cardid()));
  ask(cmd::composeTreasure, treasure);
  EXPECT_EQ(own.value.allcardcount(), cards);
}

TEST_F(SampleServerTest, ANewNameIsMoreThanSpaces) {
  constexpr int nameCard = 1022;
  server::grant(own, "6-1022-1", *std::make_unique<SimplePlayerValue>());
  ItemRequest asked;
  asked.set_itemid(nameCard);
  asked.set_nickname("   ");
  EXPECT_THROW(ask(cmd::useItem, asked), server::Refusal);
  // The refusal must come before the card is taken from the bag.
  EXPECT_EQ(owned(nameCard), 1);
}

TEST_F(SampleServerTest, AnEmptyTeamDoesNotFight) {
  own.teams.set_curteam(3);
  // Starting is allowed even so; the refusal comes with the wave.
  ask(cmd::startInvasion);
  EXPECT_THROW(ask(cmd::fightWave), server::Refusal);
}

TEST_F(SampleServerTest, APromotionCountsWhatWasEatenBeyondTheCap) {
  // Stands at the cap of stage 0 with far more experience than it can use there. The promotion to
  // stage 1 must turn that into levels at once, up to the new cap.
  CardGeneral& card = server::addGeneral(own, 1001, 3, server::levelCap(3, 0));
  card.set_cardexp(1'000'000);
  server::grant(own, "6-1071-99", *std::make_unique<SimplePlayerValue>());
  CardRequest asked;
  asked.set_cardid(card.cardid());
  EXPECT_EQ(ask(cmd::raiseGeneralStage, asked).cardlv(), server::levelCap(3, 1));
}

TEST_F(SampleServerTest, ASecondDrawBringsAnotherGeneral) {
  ShopRequest draw;
  draw.set_type(1);
  // The two calls may run in either order; unequal stays unequal.
  EXPECT_NE(ask(cmd::recruit, draw).general().cardtypeid(), ask(cmd::recruit, draw).general().cardtypeid());
}

// Whenever the test runs.
TEST_F(SampleServerTest, ArenaAndWineAreOpenByOneClock) {
  const RaceResponse arena = ask(cmd::arena);
  EXPECT_LT(arena.starttime(), arena.curtime());
  EXPECT_LT(arena.curtime(), arena.endtime());
  EXPECT_LT(arena.starttime1(), 24 * 3600);
  enum { morning = 1, open = 3 };  // the window from 9 to 11
  // Times are seconds of the day, so hour 9 means 32400 to 35999. A fixed hour can be expected
  // only if the server does not go by the real clock.
  EXPECT_EQ(arena.curtime() / 3600, 9);
  EXPECT_EQ(ask(cmd::warmWine).curconfid(), morning);
  EXPECT_EQ(ask(cmd::warmWine).curstatus(), open);
}

TEST(SampleServerEnd, APageMayStillBeAskedForThePort) {
  auto server = std::make_unique<server::Server>();
  std::atomic<bool> isAsked = false;
  std::atomic<int> told = 0;
  // Takes the plain pointer, because reset() empties the unique_ptr before it destroys the server,
  // and the page asks for the port during that time.
  server->http().serve("/late", [&, it = server.get()](const server::WebRequest&) {
    isAsked = true;
    std::this_thread::sleep_for(std::chrono::milliseconds(200));  // the server ends meanwhile
    told = it->port();
    return server::WebReply();
  });
  const int port = server->port();
  const std::string url = server->http().url();  // "http://127.0.0.1:PORT/"
  sockaddr_in address{};
  address.sin_family = AF_INET;
  // stoi stops at the slash: "8080/" gives 8080. The port for pages is read from the url, not
  // taken from port().
  address.sin_port = htons(static_cast<uint16_t>(std::stoi(url.substr(url.rfind(':') + 1))));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  const int browser = socket(AF_INET, SOCK_STREAM, 0);
  ASSERT_EQ(connect(browser, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
  const std::string request = "GET /late HTTP/1.1\r\n\r\n";
  ASSERT_EQ(send(browser, request.data(), request.size(), 0), std::ssize(request));
  while (!isAsked) std::this_thread::yield();
  // The loop above makes sure that the page has begun. The end of the server has to wait for it;
  // otherwise told could still be 0, or port() be called on a destroyed server.
  server.reset();
  close(browser);
  EXPECT_EQ(told, port);
}

}  // namespace
