// What a button sends, by what has become of its last request.
#include "data/Player.h"
#include "net/Request.h"
#include "protos/SkyLantern.pb.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

// Each tap sends a command on behalf of sky. If it succeeds, keepPaying holds the command for a
// show of 1 second; if its outcome is in doubt, the function given to orAsk requests the lantern
// state; each failure is counted.
class PaymentTest : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    Player::getInstance();
    g_gameMidBg->addChild(sky = make<Node>());
  }
  void tap(const SkyLanternCommand& command = cmd::raiseLantern) {
    const auto done = [this, command] { keepPaying(sky, command, 1); };
    const auto ask = [this] { request(cmd::lantern, {}, sky); };
    request(command, {}, sky, done, orAsk(cmd::lantern, ask), onFailure([this] { ++failures; }));
  }
  // The requests that wait for an answer, which each of them gets.
  std::string sent(int state = 1, const std::string& payload = "") {
    std::string names;
    // The count is taken once, before the first answer. Requests that an answer sets off therefore
    // wait for the next call, which lets a test tell the act from the questions that follow it.
    for (size_t count = server.count(); count > 0; --count) {
      names += server.isNext(cmd::lantern)      ? "state "
               : server.isNext(cmd::playerInfo) ? "numbers "
               : server.isNext(cmd::bag)        ? "bag "
                                                : "act ";
      // The value of lost is no state of the server: it makes the request go without an answer.
      state == lost ? server.lose() : server.answer(state, payload);
    }
    return names;
  }
  static constexpr int lost = -1, refused = 0;

  Node* sky;
  int failures = 0;
  Requests server;
};

TEST_F(PaymentTest, OnePriceIsPaidAtATimeUntilItsShowIsOver) {
  tap();
  tap();
  EXPECT_EQ(sent(), "act ");
  // Paying is kept per command, so raising a lantern doesn't hold up collecting one.
  EXPECT_FALSE(isPaying(cmd::collectLantern));
  pass(0.9f);
  tap();
  EXPECT_EQ(sent(), "");
  // 0.9 and 0.2 seconds make 1.1, just past the show's 1 second.
  pass(0.2f);
  tap();
  EXPECT_EQ(sent(refused, "风太大了"), "act ") << "the show is over";
  tap();
  EXPECT_EQ(sent(), "act ") << "it was refused";
  sky->removeFromParent();
  // The show's second isn't over yet, so it is the removal of its node that ends the payment.
  step();
  EXPECT_FALSE(isPaying(cmd::raiseLantern)) << "the show is gone";
}

TEST_F(PaymentTest, InDoubtTheStateIsAskedForBeforeHeActsAgain) {
  int tips = 0;
  // The replacement refers to the local tips, so the usual function has to be back before the test
  // returns.
  const auto usual = std::exchange(tellRefusal, [&](const std::string&) { ++tips; });
  for (const auto& command : {cmd::raiseLantern, cmd::collectLantern}) {  // for money, and without
    // A lost answer and an unreadable one leave the same doubt: the server may have acted already.
    for (const auto& [state, payload] : {std::pair{lost, ""}, {1, "\xff\xff"}}) {
      tap(command);
      EXPECT_EQ(sent(state, payload), "act ");
      // Refusing all three questions leaves the doubt in place, and nothing asks again until the
      // next tap.
      EXPECT_EQ(sent(refused), "numbers bag state ");
      EXPECT_EQ(sent(), "") << "it is asked once";
      failures = tips = 0;
      tap(command);
      EXPECT_EQ(failures, 1) << "this tap doesn't act";
      EXPECT_EQ(tips, 1) << "and says so";
      EXPECT_EQ(sent(lost), "numbers bag state ");
      tap(command);
      // This time the questions are answered with state 1, which ends the doubt, so the next tap
      // acts again.
      EXPECT_EQ(sent(), "numbers bag state ");
      tap(command);
      // A refusal starts no show and leaves no doubt, so the next round begins afresh.
      EXPECT_EQ(sent(refused), "act ");
    }
  }
  tellRefusal = usual;
}

TEST_F(PaymentTest, ADoubtEndsWithTheStateWhoeverAskedForIt) {
  const auto mayAct = [this] {
    tap();
    return sent(refused) == "act ";
  };
  tap();
  sent(lost);
  sent(refused);
  request(cmd::playerInfo, {});
  sent();
  // The numbers alone don't settle it: the tap asks for the state instead of acting, and is
  // refused. Only the lantern's answer does, though a plain request fetched it.
  EXPECT_FALSE(mayAct());
  request(cmd::lantern, {});
  sent();
  EXPECT_TRUE(mayAct());
}

}  // namespace
