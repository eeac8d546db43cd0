// What a paying button sends, by what has become of its last payment.
#include "data/Player.h"
#include "net/Payment.h"
#include "net/Request.h"
#include "protos/SkyLantern.pb.h"
#include "protos/User.pb.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

class PaymentTest : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    Player::getInstance();
    g_gameMidBg->addChild(sky = make<Node>());
  }
  void tap() {
    const auto paid = [this] { keepPaying(sky, cmd::raiseLantern, 1); };
    const auto ask = [this] { request(cmd::lantern, {}, sky); };
    request(cmd::raiseLantern, {}, sky, paid, orAsk(cmd::lantern, ask), onFailure([this] { ++failures; }));
  }
  // The requests that wait for an answer, which each of them gets.
  std::string sent(int state = 1, const std::string& payload = "") {
    std::string names;
    for (size_t count = server.count(); count > 0; --count) {
      names += server.isNext(cmd::raiseLantern) ? "pay " : server.isNext(cmd::lantern) ? "state " : "numbers ";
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
  EXPECT_EQ(sent(), "pay ");
  EXPECT_FALSE(isPaying(cmd::collectLantern));
  pass(0.9f);
  tap();
  EXPECT_EQ(sent(), "");
  pass(0.2f);
  tap();
  EXPECT_EQ(sent(refused, "风太大了"), "pay ") << "the show is over";
  tap();
  EXPECT_EQ(sent(), "pay ") << "it was refused";
  sky->removeFromParent();
  step();
  EXPECT_FALSE(isPaying(cmd::raiseLantern)) << "the show is gone";
}

TEST_F(PaymentTest, InDoubtTheStateIsAskedForBeforeHePaysAgain) {
  for (const auto& [state, payload] : {std::pair{lost, ""}, {1, "\xff\xff"}}) {
    tap();
    EXPECT_EQ(sent(state, payload), "pay ");
    EXPECT_EQ(sent(refused), "numbers state ");
    EXPECT_EQ(sent(), "") << "it is asked once";
    failures = 0;
    tap();
    EXPECT_EQ(failures, 1) << "this tap doesn't pay";
    EXPECT_EQ(sent(lost), "numbers state ");
    tap();
    EXPECT_EQ(sent(), "numbers state ");
    tap();
    EXPECT_EQ(sent(refused), "pay ");
  }
}

TEST_F(PaymentTest, ADoubtEndsWithTheStateWhoeverAskedForIt) {
  tap();
  sent(lost);
  sent(refused);
  request(cmd::playerInfo, {});
  sent();
  EXPECT_TRUE(payment::isInDoubt(cmd::raiseLantern));
  request(cmd::lantern, {});
  sent();
  EXPECT_FALSE(payment::isInDoubt(cmd::raiseLantern));
}

TEST_F(PaymentTest, WithoutAStateThePlayersNumbersTell) {
  const auto buy = [] { request(cmd::raiseLantern, {}); };
  buy();
  EXPECT_EQ(sent(lost), "pay ");
  EXPECT_EQ(sent(refused), "numbers ");
  int tips = 0;
  tellRefusal = [&](const std::string&) { ++tips; };
  buy();
  EXPECT_EQ(tips, 1) << "nothing else shows that this tap hasn't paid";
  EXPECT_EQ(sent(), "numbers ");
  buy();
  EXPECT_EQ(sent(), "pay ");
  EXPECT_EQ(tips, 1);
}

}  // namespace
