// What pushes say of the player, between requests and their replies: the sample server over a real connection, and a
// clock turned by hand.
#include <chrono>
#include <thread>

#include "net/NetManager.h"
#include "net/NetServerNotice.h"
#include "net/Push.h"
#include "protos/User.pb.h"
#include "server/Server.h"
#include "support/Models.h"

namespace {

// Checks how gold sent by a push is booked while a reply is still awaited. Requests go over a real
// local connection to the sample server; a push passes through bookPush(), which holds its numbers
// back while a request sent before it is open, so that a cost in a reply's handler is subtracted
// from the old sum. SetUp() logs in and waits until nothing is open. until() waits in real time,
// but the server's delays and the timeout pass with engine::clock::advance().
constexpr UserCommand buy{0x7776}, buyWithTotals{0x7775};  // of these tests alone: something for 100 gold
// It shares its number with buy, so the server answers both alike.
constexpr UserCommand look{0x7776, cmd::harmless};
const server::Answer bought(buy, [](server::Player&, const UserRequest&, UserResponse&) {});
const server::Answer boughtWithTotals(buyWithTotals, [](server::Player&, const UserRequest&, UserResponse& answer) {
  answer.mutable_simpleplayervalue()->set_gold(900);
});

class PushedNumbersTest : public Models {
 protected:
  void SetUp() override {
    Models::SetUp();
    server.recordRequests();
    // Counting here tells push() how many requests the server must have seen.
    sendNetPacket = [this](NetBase* packet) {
      ++sent;
      return NetManager::getInstance()->sendNetPacket(packet);
    };
    listenForPush(push::charged, {&owner, [this](const ServerNoticeResponse& notice) {
                                    raised.push_back(PlayerLogic::getInstance()->bookPush(notice));
                                  }});
    EventHub::getInstance()->addObserver(
        &owner, [this] { heard.push_back("VIP " + std::to_string(player().getVipLevel())); }, "PLAYER_VIP_CHANGE");
    player().setGoldCount(1000);
    net().start();
    net().login("127.0.0.1", server.port());
    UserRequest login;
    login.set_openid("player");
    request(cmd::login, login, &owner, [](const UserResponse& answer) { net().setSessionId(answer.sessionid()); });
    ASSERT_TRUE(until([] { return !engine::clock::busy(); }));
  }
  void TearDown() override {
    NetServerNotice::deleteInstance();
    NetManager::deleteInstance();
    Models::TearDown();
  }

  static NetManager& net() { return *NetManager::getInstance(); }
  // Runs the client's network until the condition holds, for at most 20 real seconds, so a failure
  // ends instead of hanging.
  template <class Condition>
  static bool until(Condition condition) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!condition() && std::chrono::steady_clock::now() < end) {
      net().update();
      std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    return condition();
  }
  // After what was asked has reached the server, whose delays count from then.
  void push(const ServerNoticeResponse& notice) {
    ASSERT_TRUE(until([&] { return server.requests().size() == sent; }));
    const size_t before = raised.size();
    server.push(push::charged, notice);
    ASSERT_TRUE(until([&] { return raised.size() > before; }));
  }
  // Silver of 0 is left unset, so such a push says nothing of silver and an earlier value stays.
  static ServerNoticeResponse pushed(int gold, int silver = 0) {
    ServerNoticeResponse notice;
    notice.mutable_simpleplayervalue()->set_gold(gold);
    if (silver > 0) notice.mutable_simpleplayervalue()->set_coin(silver);
    return notice;
  }

  engine::Object owner;
  server::Server server;
  std::vector<bool> raised;
  size_t sent = 0;
};
// The handler takes 100 from 1000, not from a pushed sum. Afterwards the last push sets 1200 if
// the reply held no total; a reply with 900 wins. Silver is 7 both times, since no reply speaks of
// it.
TEST_F(PushedNumbersTest, AReplySubtractsFromWhatItsRequestKnew) {
  struct Case {
    const char* situation;
    bool repliesWithTotals;
    int gold, silver;
  };
  for (const auto& [situation, repliesWithTotals, gold, silver] :
       {Case{"the reply brings nothing", false, 1200, 7}, {"the reply brings a later total", true, 900, 7}}) {
    SCOPED_TRACE(situation);
    player().setGoldCount(1000);
    player().setCoinCount(0);
    bool answered = false;
    const auto pay = [&](const UserResponse& reply) {
      player().addGold(-100);
      PlayerLogic::getInstance()->modifyPlayerInfo(reply);
      answered = true;
    };
    server.command("slow 1");
    request(repliesWithTotals ? buyWithTotals : buy, {}, &owner, pay);
    push(pushed(1100, 7));
    push(pushed(1200));
    EXPECT_EQ(player().getGoldCount(), 1000);
    // Passes the second by which the server delays the reply.
    engine::clock::advance(1.1);
    ASSERT_TRUE(until([&] { return answered; }));
    EXPECT_EQ(player().getGoldCount(), gold);
    EXPECT_EQ(player().getCoinCount(), silver);
    // The pushes may have been older than what the reply told of: the server is asked.
    ASSERT_TRUE(until([] { return !engine::clock::busy(); }));
    EXPECT_EQ(server.requests().back().command(), cmd::playerInfo);
    push(pushed(1300));
    EXPECT_EQ(player().getGoldCount(), 1300);  // nothing is awaited any more
  }
}

// Both are read in one frame, as after a stay in the channel. What the reply's handler asks is later than both.
TEST_F(PushedNumbersTest, APushThatFollowsAReplyIsNewer) {
  server.command("silent 0x7776");
  request(buyWithTotals, {}, &owner, [this](const UserResponse& reply) {
    player().addGold(-100);
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    request(buy, {}, &owner);
  });
  while (server.requests().size() < 2) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  // The loop above doesn't call net().update(), so the reply stays unread; after 50 milliseconds
  // both should be there for one update. buy stays unanswered, yet it is sent later than the push
  // and mustn't hold it back.
  server.push(push::charged, pushed(1200));
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  ASSERT_TRUE(until([&] { return !raised.empty(); }));
  EXPECT_EQ(player().getGoldCount(), 1200);
}

// The tip ends the request without calling its handler, and that too must release the held push.
TEST_F(PushedNumbersTest, ATipInPlaceOfAReplyHoldsNothingBack) {
  server.command("slow 1");
  server.command("tip 请稍等");
  request(buy, {}, &owner, [] { ADD_FAILURE(); });
  push(pushed(1200));
  EXPECT_EQ(player().getGoldCount(), 1000);
  engine::clock::advance(1.1);
  ASSERT_TRUE(until([] { return !engine::clock::busy(); }));
  EXPECT_EQ(player().getGoldCount(), 1200);
}

// After 20 seconds the request still counts as open; at 27 it has been given up and the push is
// booked. The two sent are the login and look.
TEST_F(PushedNumbersTest, ALostReplyHoldsNothingBack) {
  server.command("silent");
  request(look, {}, &owner, [] { ADD_FAILURE(); });
  push(pushed(1200));
  engine::clock::advance(20);
  net().update();
  EXPECT_EQ(player().getGoldCount(), 1000);
  engine::clock::advance(7);
  net().update();
  EXPECT_EQ(player().getGoldCount(), 1200);
  EXPECT_EQ(sent, 2u) << "without a connection nothing is asked: the silent login does it";
}

// Only the first payment raises the level, as 4 is already known, though held back, at the second.
// The event waits for the reply. Of the held sums the last counts: 1200, neither 1300 nor 900.
TEST_F(PushedNumbersTest, AVipLevelRisesOnceAndIsToldWhenBooked) {
  ServerNoticeResponse payment;
  payment.mutable_playervalue()->set_viplv(4);
  payment.mutable_playervalue()->set_gold(1300);
  server.command("slow 1");
  request(buy, {}, &owner, [] { player().addGold(-100); });
  push(payment);
  push(payment);
  push(pushed(1200));
  EXPECT_EQ(raised, std::vector({true, false, false}));
  EXPECT_TRUE(news().empty());
  engine::clock::advance(1.1);
  ASSERT_TRUE(until([&] { return !heard.empty(); }));
  EXPECT_EQ(news(), std::vector<std::string>{"VIP 4"});
  EXPECT_EQ(player().getGoldCount(), 1200);
}

}  // namespace
