// What a paying button sends, by what has become of its last payment.
#include "net/Payment.h"
#include "net/Request.h"
#include "protos/SkyLantern.pb.h"
#include "protos/User.pb.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

class PaymentTest : public GameStage {
 protected:
  void tap() {
    const auto paid = [this] { show = stillPaying(cmd::raiseLantern); };
    const auto ask = [this] { request(cmd::lantern, {}, &screen); };
    request(cmd::raiseLantern, {}, &screen, paid, orAsk(cmd::lantern, ask), onFailure([this] { ++failures; }));
  }
  // The commands that wait for an answer, which each of them gets.
  std::string sent(int state = 1, const std::string& payload = "") {
    std::string names;
    for (size_t count = server.count(); count > 0; --count) {
      names += server.isNext(cmd::raiseLantern) ? "pay " : server.isNext(cmd::lantern) ? "state " : "numbers ";
      state == lost ? server.lose() : server.answer(state, payload);
    }
    return names;
  }
  static constexpr int lost = -1, refused = 0;

  Object screen;
  Paying show;
  int failures = 0;
  Requests server;
};

TEST_F(PaymentTest, OnePriceIsPaidAtATimeUntilItsShowIsOver) {
  tap();
  tap();
  EXPECT_EQ(sent(), "pay ");
  EXPECT_TRUE(isPaying(cmd::raiseLantern));
  EXPECT_FALSE(isPaying(cmd::collectLantern));
  tap();
  EXPECT_EQ(sent(), "");
  show.reset();
  tap();
  EXPECT_EQ(sent(refused, "风太大了"), "pay ");
  show.reset();
  EXPECT_EQ(failures, 1);
  tap();
  EXPECT_EQ(sent(), "pay ");
}

TEST_F(PaymentTest, InDoubtTheStateIsAskedForBeforeHePaysAgain) {
  for (const auto& [state, payload] : {std::pair{lost, ""}, {1, "\xff\xff"}}) {
    tap();
    EXPECT_EQ(sent(state, payload), "pay ");
    EXPECT_EQ(sent(refused), "numbers state ");
    EXPECT_EQ(sent(), "") << "it is asked once";
    failures = 0;
    tap();
    EXPECT_EQ(failures, 1) << "the tap doesn't pay";
    EXPECT_EQ(sent(lost), "numbers state ");
    tap();
    EXPECT_EQ(sent(), "numbers state ");
    tap();
    EXPECT_EQ(sent(refused), "pay ");
  }
}

TEST_F(PaymentTest, ADoubtEndsWithTheStateWhoeverAskedForIt) {
  payment::ask(cmd::raiseLantern, {cmd::lantern, [] {}});
  EXPECT_EQ(sent(refused), "numbers ");
  request(cmd::playerInfo, {});
  EXPECT_EQ(sent(), "numbers ");
  EXPECT_TRUE(payment::isDoubted(cmd::raiseLantern));
  request(cmd::lantern, {});
  EXPECT_EQ(sent(), "state ");
  tap();
  EXPECT_EQ(sent(), "pay ");
}

TEST_F(PaymentTest, WithoutAStateThePlayersNumbersTell) {
  const auto buy = [] { request(cmd::raiseLantern, {}); };
  buy();
  EXPECT_EQ(sent(lost), "pay ");
  EXPECT_EQ(sent(refused), "numbers ");
  buy();
  EXPECT_EQ(sent(), "numbers ");
  buy();
  EXPECT_EQ(sent(), "pay ");
}

}  // namespace
