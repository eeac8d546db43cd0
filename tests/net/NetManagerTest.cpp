// The network core against the sample server, over real sockets. The clock is turned by hand.
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <time.h>

#include <atomic>
#include <chrono>
#include <list>
#include <thread>

#include "app/GlobalTime.h"
#include "net/Frame.h"
#include "net/NetManager.h"
#include "net/NetServerNotice.h"
#include "net/Request.h"
#include "protos/commands.h"
#include "protos/User.pb.h"
#include "server/Server.h"

using namespace engine;
using testing::ElementsAre;
using testing::UnorderedElementsAre;
using Strings = std::vector<std::string>;

namespace {

// Runs the real network core against a server in the same process, while all time-outs follow a
// clock that only the tests turn. A test orders a fault from the server, sends a `Packet`, and
// turns the loop in `until` till something has happened. Two logs tell the outcome: `answers`,
// written by the packets, and `events`, written by the fixture as the core's delegate. Most tests
// begin with `logIn()`, since the core refuses `echo` without a session. The two commands share a
// number, but only the second is marked as one that may get lost without harm.
constexpr UserCommand echo{0x7777}, harmlessEcho{0x7777, cmd::harmless};  // of these tests alone
// Registers itself for `echo` as the program starts. The name comes back in the answer, and one
// special name also sets off a push while the answer is being made.
const server::Answer info(echo, [](server::Player& player, const UserRequest& asked, UserResponse& answer) {
  answer.set_name(asked.name());
  if (asked.name() == "with a push") player.push(push::notice, asked);
});

// Counted up and down by `Packet`, so `TearDown` sees whether the core has deleted all it was
// given.
int packets = 0;  // alive

// Notes its reply as "name:state:payload".
class Packet : public NetBase {
 public:
  Packet(int command, std::string name, Strings& log, std::function<void()> then = {})
      : name_(std::move(name)), log_(log), then_(std::move(then)) {
    ++packets;
    UserRequest request;
    request.set_name(name_);
    setCommand(command);
    setData(request.SerializeAsString());
  }
  ~Packet() override { --packets; }
  // With state 1 the payload is a serialized response and is left out of the log; in other states
  // it is words worth comparing. The note is written before `then_` runs, so what the callback
  // sends or clears comes after it.
  void onRecv(int state, const std::string& payload) override {
    log_.push_back(name_ + ":" + std::to_string(state) + (state == 1 ? "" : ":" + payload));
    if (then_) then_();
  }

 private:
  std::string name_;
  Strings& log_;
  std::function<void()> then_;
};

// The listeners here bind to port 0, which lets the system choose a free one, and this finds out
// which. The port is stored in network byte order.
int portOf(const Socket& listener) {
  sockaddr_in address{};
  socklen_t size = sizeof address;
  getsockname(listener.socketFd, reinterpret_cast<sockaddr*>(&address), &size);
  return ntohs(address.sin_port);
}

// Plays the application for the core: it notes what would be shown and does the silent login when
// asked. The server is a member and outlives `TearDown`, so the core is gone before its peer.
class NetManagerTest : public testing::Test, public NetManagerDelegate {
 protected:
  void SetUp() override {
    // The clock is switched before the core starts, so no time-out ever begins on real time. The
    // delegate is set before the start as well, so no event can go missing.
    clock::setMode(clock::Mode::manual);
    server.recordRequests();
    net().setDelegate(this);
    net().start();
    net().login("127.0.0.1", server.port());
  }
  void TearDown() override {
    // The singletons go first, for they still own packets; only then can the count be zero.
    // `GlobalTime` goes too, so the next test doesn't inherit the server's time.
    NetServerNotice::deleteInstance();
    NetManager::deleteInstance();
    GlobalTime::deleteInstance();
    EXPECT_EQ(packets, 0);
    EXPECT_FALSE(clock::busy());
    clock::setMode(clock::Mode::real);
  }

  static NetManager& net() { return *NetManager::getInstance(); }
  // The core owns the packet from here on, and deletes it after its reply or when it is dropped.
  void send(int command, const std::string& name, std::function<void()> then = {}) {
    net().sendNetPacket(new Packet(command, name, answers, std::move(then)));
  }
  // Frames, each that many seconds of the clock long, until it is so.
  template <class Condition>
  bool until(Condition condition, double frame = 0) {
    // The limit is real time, so a condition that never comes true fails the test instead of
    // hanging it. With a frame of 0 the clock stands still and no time-out can expire, however
    // slow the machine is. A frame of 0.01 with a sleep of 200 microseconds runs at most 50 times
    // as fast as real time.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!condition() && std::chrono::steady_clock::now() < end) {
      clock::advance(frame);
      net().update();
      std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    // Asked once more, since the last round may have brought it about.
    return condition();
  }
  bool answered(size_t count) {
    return until([&] { return answers.size() >= count; });
  }
  // One jump of the clock and a single update. What the sockets bring afterwards needs `until`.
  void pass(double seconds) {
    clock::advance(seconds + 1e-6);  // sums are rounded, and time-outs count whole seconds
    net().update();
  }
  void logIn() {
    const size_t before = server.requests().size();
    UserRequest message;
    message.set_openid("player");
    requestQuietly(cmd::login, message, &asker,
                   [&](const UserResponse& answer) { net().setSessionId(answer.sessionid()); });
    // The server notes a request before its answer is on the way, so the count alone isn't enough;
    // nothing may be under way any more, and then the session id is set.
    ASSERT_TRUE(until([&] { return server.requests().size() > before && !clock::busy(); }));
  }
  bool asked(size_t count) {  // the server has got so many requests
    return until([&] { return server.requests().size() >= count; });
  }

  void display(int dialog) override {
    if (dialog != spinner && dialog != cancelSpinner) events.push_back("dialog " + std::to_string(dialog));
    // The spinner is a state, not an event: other dialogs leave it as it was, and it stays out of
    // the log.
    spins = dialog == spinner || (spins && dialog != cancelSpinner);
  }
  void ShowError(int state, const std::string& text) override {
    events.push_back("error " + std::to_string(state) + " " + text);
  }
  void ResetNetworkNotice() override { events.push_back("no dialogs"); }
  void sessionGoesOn() override {
    events.push_back("goes on");
    // Lets a test send from inside this callback, which is where the game would ask again.
    followUp();
  }
  void showTip(const std::string& text) override { events.push_back("tip " + text); }
  void tbTimeOutAutoLogin() override {
    events.push_back("log in again");
    UserRequest message;
    message.set_openid("player");
    const auto done = [&](const UserResponse& answer) {
      // The session is set before the core is told of success, because requests may go out again
      // from then on.
      net().setSessionId(answer.sessionid());
      net().tbTimeOutAutoConnectSuccess();
    };
    request(cmd::login, message, &asker, done, onRefusal([&] { net().tbTimeOutAutoConnectFail(); }));
  }
  void exitGame(bool loginAgain) override { events.push_back(loginAgain ? "exit, log in" : "exit"); }

  Object asker;
  server::Server server;
  Strings answers, events;
  std::function<void()> followUp = [] {};
  bool spins = false;
};

TEST_F(NetManagerTest, RequestsGoInOrderOneAtATime) {
  // No session yet: the core answers this itself with state 0, and the server never hears of it.
  send(echo, "early");
  logIn();
  EXPECT_THAT(answers, ElementsAre("early:0:not login"));
  const size_t before = server.requests().size();
  server.command("always slow 1");
  for (const char* name : {"a", "b", "c"}) {
    send(echo, name, [&, name] {
      // Sent while the reply to "a" is being handled, it still goes behind "b" and "c", which were
      // waiting already.
      if (*name == 'a') send(echo, "after a");
    });
  }
  EXPECT_TRUE(spins);
  for (size_t i = 0; i < 4; ++i) {
    ASSERT_TRUE(asked(before + i + 1));
    // "early" is in the list too, hence one more than the replies of this loop.
    EXPECT_EQ(answers.size(), i + 1);
    pass(0.5);
    // Real time, in which a request sent too soon would reach the server and be counted.
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
    EXPECT_EQ(server.requests().size(), before + i + 1);  // no other before its reply
    pass(1);
    ASSERT_TRUE(answered(i + 2));
  }
  EXPECT_THAT(answers, ElementsAre("early:0:not login", "a:1", "b:1", "c:1", "after a:1"));
  EXPECT_FALSE(spins);
  const auto requests = server.requests();
  // The login has number 1000 and the others follow without a gap. "early" used none, as it never
  // left.
  for (size_t i = 0; i < requests.size(); ++i) EXPECT_EQ(requests[i].msgid(), 1000 + static_cast<int>(i));
}

TEST_F(NetManagerTest, FramesOnTheWire) {
  std::string got;
  // A bare port instead of the sample server, so the test sees the bytes sent and decides where
  // the reply is cut.
  server::Port peer([&](int connection, std::string& bytes) {
    got = bytes;
    // A frame of length 0, a reply to nobody, and the two halves of the real one with its rest.
    peer.send(connection,
              std::string("\0\0\0\0", 4) + std::string("\0\0\0\2\x20\1", 6) + std::string("\0\0\0\5\x20\xe8", 6),
              {.delay = 15});
    peer.send(connection, std::string("\7\x28\1", 3), {.delay = 30});  // so late, and still no time-out
  });
  net().login("127.0.0.1", peer.number());
  auto* packet = new Packet(cmd::findPassword, "find", answers);
  // Even empty data is written, as the last two bytes below show.
  packet->setData("");
  net().sendNetPacket(packet);
  ASSERT_TRUE(until([&] { return !answers.empty(); }, 0.01));
  // Four bytes of length, highest first, then 9 bytes of message. The number is `\xe8\7`: 0x68 + 7
  // * 128 = 1000, the first one given out.
  EXPECT_EQ(got, std::string("\0\0\0\x09\x08\x25\x12\0\x20\xe8\7\x3a\0", 13));  // command, session, number, data
  EXPECT_EQ(answers[0], "find:1");
  const auto progress = net().getCurPkgProcess();
  EXPECT_EQ(progress.cmd, cmd::findPassword);
  // Four bytes of length and five of message in the reply. The second half arrives inside its
  // number, so the core has to wait for the rest before it reads anything.
  EXPECT_EQ(progress.totalLen, 9);
  EXPECT_EQ(progress.recvLen, 9);
}

TEST_F(NetManagerTest, ByteByByteAndWithAPushInBetween) {
  logIn();
  struct Push : Packet {
    using Packet::Packet;
  };
  auto* first = new Packet(push::notice, "push 1", answers);
  auto* registry = NetServerNotice::getInstance();
  registry->AddServerNotice(first);
  // The same packet added twice is still told once. Two packets for one command are both told, and
  // one for another command isn't. The registry owns them, or the count at the end would be wrong.
  registry->AddServerNotice(first);
  registry->AddServerNotice(new Packet(push::notice, "push 2", answers));
  registry->AddServerNotice(new Packet(push::charged, "other", answers));
  server.command("always cut");
  server.command("slow 1");
  send(echo, "a");
  ASSERT_TRUE(asked(2));
  // Comes while "a" is still waiting. It must not be taken for the reply, nor end the wait for it.
  server.command("push 0x9990 通知");
  ASSERT_TRUE(answered(2));
  pass(2);
  ASSERT_TRUE(answered(3));
  EXPECT_THAT(answers, ElementsAre("push 1:1", "push 2:1", "a:1"));
}

TEST_F(NetManagerTest, ThePushOfAnAnswerFollowsItsReplyOnce) {
  logIn();
  NetServerNotice::getInstance()->AddServerNotice(new Packet(push::notice, "push", answers));
  server.command("slow 1");
  send(echo, "with a push");
  ASSERT_TRUE(asked(2));
  // The push was made before the answer, yet the reply is heard first.
  pass(1.1);
  ASSERT_TRUE(answered(1));
  pass(1);
  ASSERT_TRUE(answered(2));
  send(echo, "plain");
  ASSERT_TRUE(answered(3));
  pass(1);
  // Two more requests, to see that the push isn't told again with later replies.
  send(echo, "last");
  ASSERT_TRUE(answered(4));
  EXPECT_THAT(answers, ElementsAre("with a push:1", "push:1", "plain:1", "last:1"));
}

TEST(SampleServerTest, ACommandHasOneAnswerAndAWordOneMeaning) {
  // Both names are taken already, and a second registration throws instead of replacing the first.
  EXPECT_THROW(server::Answer(cmd::login, [](server::Player&, const UserRequest&, UserResponse&) {}), std::logic_error);
  EXPECT_THROW(server::Word("ok", [](server::Server&, std::istream&) {}), std::logic_error);
}

TEST_F(NetManagerTest, StatesOfReplies) {
  logIn();
  struct Case {
    const char* fault;
    std::string expected;
  };
  for (const Case& it : {Case{"refuse 0x7777 不行", "a:0:不行"}, Case{"error 2 忙", "a:2:忙"}}) {
    server.command(it.fault);
    send(echo, "a");
    // A fault holds for one request, so each case orders its own.
    ASSERT_TRUE(answered(1));
    EXPECT_EQ(std::exchange(answers, {}), Strings{it.expected});
  }
  // Of an account, state 5 may bring a response in place of words.
  for (const auto& [command, expected] : {std::pair<int, std::string>{cmd::findPassword, "a:1"}, {echo, "a:5:忙"}}) {
    server.command("error 5 忙");
    server.command("damaged");  // any bytes
    send(command, "a");
    ASSERT_TRUE(answered(1));
    EXPECT_EQ(std::exchange(answers, {}), Strings{expected});
  }
  server.command("tip 请稍等");
  send(echo, "a");
  ASSERT_TRUE(until([&] { return !events.empty(); }));
  EXPECT_THAT(events, ElementsAre("tip 请稍等"));
  // A tip takes the place of the reply: the packet is dropped without being called.
  EXPECT_TRUE(answers.empty());

  // A broken response counts as refused. The server's clock is set before anybody hears of a reply.
  server.command("damaged");
  int refusals = 0;
  // Far from the server's time, so that the callback finds the right one only if the clock was set
  // before it ran.
  GlobalTime::getInstance()->checkTime(5);
  // The marked command is used, because an unmarked one with a broken response loads the game
  // anew.
  request(
      harmlessEcho, {}, &asker, [&] { ADD_FAILURE(); }, onRefusal([&](int state, const std::string&) {
        EXPECT_EQ(state, 0);
        EXPECT_NEAR(GlobalTime::getInstance()->getNowTime(), server::now(), 2);
        ++refusals;
      }));
  EXPECT_TRUE(until([&] { return refusals == 1; }));
}

TEST_F(NetManagerTest, SilentReconnectAndLogin) {
  logIn();
  for (const char* fault : {"silent", "half"}) {
    SCOPED_TRACE(fault);
    events.clear();
    const size_t before = server.requests().size();
    server.command(fault);
    send(echo, "lost");
    // Waits behind the lost request. Both are thrown away without a reply, which is why the packet
    // count is zero below.
    send(echo, "dropped");
    ASSERT_TRUE(asked(before + 1));
    // Nothing may happen at 25.5 seconds; one second more and the connection is given up. The
    // player sees no question, only a login in silence.
    pass(25.5);
    EXPECT_TRUE(events.empty());
    pass(1);
    ASSERT_TRUE(until([&] { return !events.empty(); }, 0.01));  // a request that left late has its full time
    ASSERT_TRUE(until([&] { return events.size() == 3; }));
    EXPECT_THAT(events, ElementsAre("no dialogs", "log in again", "dialog 3"));
    EXPECT_EQ(packets, 0);
    send(echo, "next");
    ASSERT_TRUE(answered(1));
    // The first reply noted after the fault belongs to a new request, so neither lost one was sent
    // again.
    EXPECT_EQ(std::exchange(answers, {}), Strings{"next:1"});
  }
}

TEST_F(NetManagerTest, AConnectionThatTheServerHasClosedIsMadeAnewForTheNextRequest) {
  logIn();
  const double start = clock::now();
  for (size_t i = 1; i <= 3; ++i) {
    server.command("close");
    send(echo, "next");
    ASSERT_TRUE(until([&] { return answers.size() == i; }, 0.01));
  }
  // A closed connection is noticed as such; waiting for the time-out would take more than 25
  // seconds each time. The session holds, so no login is needed.
  EXPECT_LT(clock::now() - start, 5);
  EXPECT_EQ(std::exchange(events, {}), Strings(3, "goes on"));

  // For this server the session has ended with its connection.
  server.command("close");
  server.command("error -1 请重新登录");
  // The loss is told last, after the login, when a follow-up could be sent again.
  request(echo, {}, &asker, nullptr, onLoss([&] { events.push_back("lost"); }));
  ASSERT_TRUE(until([&] { return events.size() >= 4; }, 0.01));
  EXPECT_THAT(std::exchange(events, {}), ElementsAre("no dialogs", "log in again", "dialog 3", "lost"));

  server.command("close");
  server.command("error -3 异地登录");
  send(echo, "a");
  ASSERT_TRUE(until([&] { return !events.empty(); }, 0.01));
  // State -3 is shown and ends there, without the silent login that -1 leads to.
  EXPECT_THAT(events, ElementsAre("error -3 异地登录"));
}

// This server closes after each reply.
TEST_F(NetManagerTest, EachLossIsFollowedUpOnceHoweverSoonTheNextComes) {
  logIn();
  // The follow-up meets a closing connection too, so a second loss comes while the first is barely
  // dealt with.
  followUp = [&] {
    server.command("close");
    send(echo, "numbers");
  };
  for (size_t i = 1; i <= 2; ++i) {
    server.command("close");
    send(echo, "asked");
    ASSERT_TRUE(until([&] { return answers.size() >= 2 * i; }, 0.01));
    // Two more seconds, in which a follow-up sent once too often would show. The end is fixed when
    // the lambda is made, not at each call.
    until([end = clock::now() + 2] { return clock::now() > end; }, 0.01);
  }
  EXPECT_THAT(answers, ElementsAre("asked:1", "numbers:1", "asked:1", "numbers:1"));
}

// This server answers nothing but logins.
TEST_F(NetManagerTest, ALossIsNoticedSoonButTheSilentLoginsKeepTheirDistance) {
  logIn();
  const double start = clock::now();
  // This fault is noticed at once, so the first login comes at about 0. The next ones are held
  // back until some 26 seconds after the one before, though their requests fail just as soon.
  for (const int seconds : {0, 26, 52}) {
    server.command("huge");
    send(echo, "lost");
    ASSERT_TRUE(until([&] { return events.size() == 3; }, 0.01));
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("no dialogs", "log in again", "dialog 3"));
    EXPECT_NEAR(clock::now() - start, seconds, 12);
  }
}

TEST_F(NetManagerTest, ALostRequestIsFollowedUpAfterTheLoginButNotAfterALogout) {
  const auto askAndFollowUp = [&] {
    server.command("silent");
    const size_t before = server.requests().size();
    // Sending from here works only because the loss is told after the new login.
    request(harmlessEcho, {}, &asker, nullptr, onLoss([&] {
              events.push_back("lost");
              send(echo, "instead");
            }));
    return asked(before + 1);
  };
  logIn();
  ASSERT_TRUE(askAndFollowUp());
  pass(27);
  ASSERT_TRUE(until([&] { return !events.empty(); }, 0.01));
  ASSERT_TRUE(answered(1));
  EXPECT_THAT(events, ElementsAre("no dialogs", "log in again", "dialog 3", "lost"));

  ASSERT_TRUE(askAndFollowUp());
  // The request under way is forgotten together with its loss handler, so a second "instead" never
  // appears.
  net().clearRecvQueen();
  send(echo, "next");
  ASSERT_TRUE(answered(2));
  EXPECT_THAT(answers, ElementsAre("instead:1", "next:1"));
}

// `echo` is marked by nobody, so the server may have changed something.
TEST_F(NetManagerTest, WithoutAMarkALostOrDamagedReplyLoadsTheGameAnew) {
  for (const char* fault : {"silent", "damaged"}) {
    SCOPED_TRACE(fault);
    logIn();
    events.clear();
    const size_t before = server.requests().size();
    server.command(fault);
    request(echo, {}, &asker, nullptr, onLoss([&] {
              events.push_back("lost");
              send(echo, "instead");
            }));
    ASSERT_TRUE(asked(before + 1));
    // Silence is noticed only after the time-out, a damaged reply as soon as it arrives.
    pass(*fault == 's' ? 26 : 0);
    ASSERT_TRUE(until([&] { return !events.empty(); }));
    // Nobody knows whether the server has carried the request out, so the dialog comes up instead
    // of a silent login.
    EXPECT_EQ(events[0], "dialog 2");
    send(echo, "meanwhile");
    // Behind the dialog the core stays idle: "meanwhile" isn't sent, and no further time-out is
    // reported.
    for (int i = 0; i < 3; ++i) pass(26);
    net().NetworkErrorHandle();
    // The loss may be told on either side of the reset, so the order is left open.
    EXPECT_THAT(events, UnorderedElementsAre("dialog 2", "lost", "no dialogs", "exit, log in"));
    logIn();
    // Only the faulty request and the new login reached the server.
    EXPECT_EQ(server.requests().size(), before + 2);
    EXPECT_TRUE(answers.empty());
  }
}

TEST_F(NetManagerTest, WhatHasNeverLeftIsLostWithoutDoubt) {
  logIn();
  // The request can't leave, so the server can't have done anything. That is why the unmarked
  // command gets the silent login here and not the dialog.
  server.command("down");
  request(echo, {}, &asker, nullptr, onLoss([&] { events.push_back("lost"); }));
  pass(26);
  EXPECT_TRUE(events.empty());
  server.command("up");
  ASSERT_TRUE(until([&] { return events.size() >= 4; }, 0.01));
  EXPECT_THAT(events, ElementsAre("no dialogs", "log in again", "dialog 3", "lost"));
}

TEST_F(NetManagerTest, APollDuringTheReconnectMayMeetAForgottenSession) {
  logIn();
  server.command("silent");
  send(echo, "lost");
  ASSERT_TRUE(asked(2));
  pass(26);
  server.command("error -2 请重新登录");
  send(echo, "poll");
  // It may be answered before the first login leaves, or behind it.
  ASSERT_TRUE(until([&] { return !events.empty() && events.back() == "dialog 3"; }, 0.01));
  events.pop_back();
  EXPECT_THAT(events, testing::Each(testing::AnyOf("no dialogs", "log in again")));
  EXPECT_TRUE(answers.empty());
}

TEST_F(NetManagerTest, ThePasswordIsAskedForWithoutASession) {
  for (size_t i = 1; i <= 2; ++i) {
    send(cmd::findPassword, "a");
    ASSERT_TRUE(until([&] { return answers.size() == i; }, 0.01));
    // The next round needs a new connection and must get it without a login, for there is no
    // session to renew.
    server.command("close");
  }
  server.command("silent");
  send(cmd::findPassword, "a");
  ASSERT_TRUE(until([&] { return server.requests().size() == 3; }, 0.01));
  pass(26);
  ASSERT_TRUE(until([&] { return !events.empty(); }, 0.01));
  // With no session, a silent login would have nothing to restore, so the lost request leads to
  // the dialog.
  EXPECT_THAT(events, ElementsAre("dialog 2"));
}

TEST_F(NetManagerTest, ADamagedFrameIsNoSureRefusal) {
  server::Port peer([&](int connection, std::string& bytes) {
    bytes.clear();
    // The number can be read, 1000, but the byte after it breaks off. The server may have done
    // what was asked, so the refusal handler must not run.
    peer.send(connection, std::string("\0\0\0\4\x20\xe8\7\xff", 8));  // only whose reply it is can be read
  });
  net().login("127.0.0.1", peer.number());
  net().setSessionId("session");
  request(echo, {}, &asker, nullptr, onRefusal([&] { ADD_FAILURE(); }));
  ASSERT_TRUE(until([&] { return !events.empty(); }));
  EXPECT_THAT(events, ElementsAre("dialog 2"));
}

TEST_F(NetManagerTest, WhatTheCoreAnswersItselfIsNoTip) {
  // Catches what would be told to the player; the usual function is put back at the end, since it
  // is shared by all tests.
  const auto usual = std::exchange(tellRefusal, [&](const std::string& why) { events.push_back(why); });
  request(echo, {}, &asker, nullptr, onFailure([&] { events.push_back("failed"); }));  // not logged in
  // Its rounds also deliver the answer to the request above, which the core gave itself.
  logIn();
  EXPECT_THAT(events, ElementsAre("failed"));
  tellRefusal = usual;
}

TEST_F(NetManagerTest, ReconnectGivesUpWhenTheServerIsGone) {
  logIn();
  server.command("down");
  send(echo, "lost");
  pass(26);
  const double start = clock::now();
  ASSERT_TRUE(until([&] { return !events.empty(); }, 0.01));
  EXPECT_THAT(events, ElementsAre("dialog 2"));
  // After the time-out the core keeps trying to connect for 15 to 25 seconds before it asks the
  // player.
  EXPECT_GE(clock::now() - start, 15);
  EXPECT_LT(clock::now() - start, 25);

  // The dialog's button leads to the login; the server is back.
  server.command("up");
  net().NetworkErrorHandle();
  EXPECT_THAT(events, ElementsAre("dialog 2", "no dialogs", "exit, log in"));
  // Lets the reset finish before the login is sent.
  until([] { return !clock::busy(); }, 0.1);
  send(cmd::login, "again");
  ASSERT_TRUE(until([&] { return !answers.empty(); }, 0.01));
}

TEST_F(NetManagerTest, LoginWithoutAnswerEndsInTheRetryDialog) {
  server.command("slow 30");
  send(cmd::login, "first");
  send(cmd::login, "waiting");
  ASSERT_TRUE(asked(1));
  pass(26);
  // A lost login isn't followed by a silent one, which would only meet the same silence.
  EXPECT_THAT(events, ElementsAre("dialog 2"));
  pass(10);  // the late reply is dropped
  std::this_thread::sleep_for(std::chrono::milliseconds(5));
  net().update();
  // Both logins are still held while the dialog is up, and its button deletes them below.
  EXPECT_EQ(packets, 2);

  net().NetworkErrorHandle();
  EXPECT_EQ(packets, 0);
  send(cmd::login, "new");
  ASSERT_TRUE(answered(1));
  EXPECT_EQ(answers.size(), 1u);
  // Only the name is compared; how this login ends doesn't matter here.
  EXPECT_EQ(answers[0].substr(0, 4), "new:");
}

// A host that answers no connection, as behind a firewall: its line is full.
class Hole {
 public:
  // Nobody accepts, so ten visitors take up the room for waiting connections. Whoever comes next
  // gets no answer at all, neither yes nor no.
  Hole() {
    EXPECT_TRUE(listener_.create() && listener_.bind(0) && listener_.listen());
    for (auto& visitor : visitors_) visitor.start("127.0.0.1", port());
  }
  int port() const { return portOf(listener_); }

 private:
  Socket listener_;
  ClientSocket visitors_[10];
};

TEST_F(NetManagerTest, ReconnectGivesUpOnAServerThatKeepsSilentWhilePollsGoOn) {
  logIn();
  Hole hole;
  net().login("127.0.0.1", hole.port());
  send(echo, "lost");
  const double start = clock::now();
  // A poll every 15 seconds must not start the wait afresh, or the player would never be told. The
  // loop sends at most eleven.
  for (int polls = 1; events.empty() && polls < 12; ++polls) {
    until([&] { return !events.empty() || clock::now() > start + 15 * polls; }, 0.05);
    send(echo, "poll");
  }
  EXPECT_THAT(events, ElementsAre("dialog 2"));
  EXPECT_LT(clock::now() - start, 80);
}

// A service of another kind, which speaks first, or closes at once when it has nothing to say.
class Greeter {
 public:
  explicit Greeter(std::string greeting) : greeting_(std::move(greeting)) {
    EXPECT_TRUE(listener_.create() && listener_.bind(0) && listener_.listen());
    thread_ = std::thread([this] {
      // The list keeps each connection open as long as the service lives; with an empty greeting
      // it is removed, and thereby closed, at once.
      while (listener_.accept(connections_.emplace_back())) {
        connections_.back().send(greeting_);
        if (greeting_.empty()) connections_.pop_back();
        ++greeted;
      }
    });
  }
  ~Greeter() {
    // Wakes the thread out of `accept`, which then fails and ends the loop. Without it, `join`
    // would wait for ever.
    shutdown(listener_.socketFd, SHUT_RDWR);
    thread_.join();
  }
  int port() const { return portOf(listener_); }
  std::atomic<int> greeted = 0;

 private:
  const std::string greeting_;
  Socket listener_;
  std::list<Socket> connections_;
  std::thread thread_;
};

TEST_F(NetManagerTest, AnotherServiceIsNotStormedAndEndsInTheRetryDialog) {
  for (const char* greeting : {"220 mail.example ready\r\n", ""}) {
    SCOPED_TRACE(greeting);
    Greeter service(greeting);
    // Clears what the round before has left, so the second service starts without its dialog.
    net().NetworkReset();
    net().login("127.0.0.1", service.port());
    send(cmd::login, "lost");
    const double start = clock::now();
    EXPECT_TRUE(until([&] { return !events.empty() || clock::now() > start + 100; }, 0.01));
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("dialog 2"));
    const int greeted = service.greeted;
    // At most two connections a second, however quickly each of them fails.
    EXPECT_LE(greeted, 2 * (clock::now() - start) + 1);
    until([end = clock::now() + 5] { return clock::now() > end; }, 0.01);
    EXPECT_LE(service.greeted, greeted + 1);  // nobody goes on behind the dialog
  }
}

TEST_F(NetManagerTest, OnlyTheTablesMayBeLong) {
  constexpr size_t megabyte = 1 << 20;
  const struct {
    int command;
    size_t length;
    bool isTaken;
  } cases[] = {{cmd::loadData, 4 * megabyte, true},
               {cmd::loadData, 4 * megabyte + 1, false},
               {cmd::loadTables, 4 * megabyte + 1, true},
               {cmd::loadTables, 64 * megabyte + 1, false}};
  for (const auto& [command, length, isTaken] : cases) {
    SCOPED_TRACE(std::to_string(command) + " with " + std::to_string(length));
    server::Port peer([&, length = length](int connection, std::string& bytes) {
      ProtocolPacket packet;
      EXPECT_TRUE(parseMessage(std::string_view(bytes).substr(frame::prefix), packet));
      bytes.clear();
      // The four bytes are 0x04000001, which is 64 megabytes and one. The core must give up on
      // reading this length, without waiting for data to follow.
      if (length > 64 * megabyte) return peer.send(connection, std::string("\4\0\0\1", 4));  // its claim is enough
      packet.set_state(1);
      packet.set_data(std::string(length, 'x'));
      // With data of `length` the packet is too long by its other fields, say 12 bytes. Twice the
      // length less that size leaves `length` - 12 for the data, and the whole comes out exact,
      // which the limits need.
      packet.mutable_data()->resize(2 * length - packet.ByteSizeLong());
      EXPECT_EQ(packet.ByteSizeLong(), length);
      peer.send(connection, frame::withLength(packet.SerializeAsString()));
    });
    net().NetworkReset();
    net().login("127.0.0.1", peer.number());
    net().setSessionId("session");
    send(command, "a");
    // Small frames, so that megabytes on a slow machine don't run into a time-out.
    ASSERT_TRUE(until([&] { return !answers.empty() || !events.empty(); }, 0.001));
    EXPECT_EQ(std::exchange(answers, {}), isTaken ? Strings{"a:1"} : Strings{});
    EXPECT_EQ(std::exchange(events, {}), isTaken ? Strings{} : Strings{"dialog 2"});
  }
}

TEST_F(NetManagerTest, LoggedInElsewhereStaysUntilItsButton) {
  logIn();
  server.command("error -3 异地登录");
  send(echo, "a");
  ASSERT_TRUE(until([&] { return !events.empty(); }));
  EXPECT_THAT(events, ElementsAre("error -3 异地登录"));
  send(echo, "poll");
  // Long past every time-out. The poll is neither sent nor answered.
  pass(100);
  pass(100);
  EXPECT_EQ(events.size(), 1u);  // no silent login that would throw the other device out
  EXPECT_TRUE(answers.empty());
  EXPECT_EQ(server.requests().size(), 2u);

  net().clearRecvQueen();  // the reset of the game
  net().NetworLoginHandle();
  // The player is led out without the hint to log in again, unlike after a lost connection.
  EXPECT_EQ(events.back(), "exit");
  logIn();
  send(echo, "b");
  ASSERT_TRUE(answered(1));
  EXPECT_THAT(answers, ElementsAre("b:1"));
}

TEST_F(NetManagerTest, LogoutInsideAReplyWithARequestUnderWay) {
  logIn();
  send(echo, "a", [&] {
    // Clears the queue while the packet of this very callback is being handled, and twice, with a
    // new request in between. Only what is sent after the last call goes out.
    net().clearRecvQueen();
    send(echo, "forgotten");
    net().clearRecvQueen();
    send(cmd::login, "login");
  });
  send(echo, "waiting");
  auto* kept = new Packet(echo, "kept", answers);
  // A packet of this type stays with its sender: the core drops it from the queue but doesn't
  // delete it, so the test has to.
  kept->setMsgType(NetBase::kept);
  net().sendNetPacket(kept);
  ASSERT_TRUE(answered(2));
  EXPECT_EQ(answers[0], "a:1");
  EXPECT_EQ(answers[1].substr(0, 6), "login:");
  EXPECT_EQ(packets, 1);
  delete kept;
}

double processorTime() {
  // Time the processor has spent on all threads of the process, not time gone by.
  timespec time;
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
  return time.tv_sec + time.tv_nsec * 1e-9;
}

TEST_F(NetManagerTest, SleepsWhenThereIsNothingToDo) {
  logIn();
  // Other threads of the program may be busy now and then; one that spins is busy all the time.
  const auto expectSleep = [](const char* situation) {
    double least = 1;
    // Takes the least of up to 20 measurements and stops early at a very small one. A thread that
    // spins would use about 40 milliseconds in each, ten times the limit below.
    for (int i = 0; i < 20 && least > 0.001; ++i) {
      const double start = processorTime();
      std::this_thread::sleep_for(std::chrono::milliseconds(40));
      least = std::min(least, processorTime() - start);
    }
    EXPECT_LT(least, 0.004) << situation;
  };
  expectSleep("connected");
  // A closed socket is always ready to be read, so a thread that merely waits for it would spin.
  // The situations after it, with no server to reach and with no address at all, must be waited
  // out asleep as well.
  server.command("close");
  expectSleep("closed by the server");
  server.command("down");
  net().NetworkReset();
  expectSleep("server unreachable");
  net().NetworkResetIpAndPort();
  expectSleep("no server");
}

}  // namespace
