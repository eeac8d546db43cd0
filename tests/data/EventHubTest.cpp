// Publishing, with subscribers that come, go and publish while they are called.
#include <gmock/gmock.h>

#include "data/EventHub.h"

using testing::ElementsAre;

namespace {

// Checks the order in which the hub calls subscribers, and that the list may change during a call.
// Each Listener writes its name and the published number to a log shared by all, and may then run
// an action of its own. published() empties the log first, so it returns one round only.
struct Listener : engine::Object {
  Listener(std::string name, std::vector<std::string>& log) : name(std::move(name)), log(log) {}
  void hear(engine::Object* info) {
    const auto* number = dynamic_cast<DCInteger*>(info);
    log.push_back(name + (number ? std::to_string(number->value) : ""));
    if (then) then();
  }
  void listen(const std::string& event) { EventHub::getInstance()->addObserver(this, &Listener::hear, event); }

  std::string name;
  std::vector<std::string>& log;
  std::function<void()> then;
};

class EventHubTest : public testing::Test {
 protected:
  // Removes the hub with its subscriptions before the listeners go.
  void TearDown() override { EventHub::deleteInstance(); }
  // What was heard since the last call.
  std::vector<std::string> published(const std::string& event, int value = 1) {
    log.clear();
    hub().pushEvent(event, value);
    return log;
  }
  static EventHub& hub() { return *EventHub::getInstance(); }

  std::vector<std::string> log;
  Listener a{"a", log}, b{"b", log}, c{"c", log};
};

}  // namespace

// Two subscriptions mean two calls, and removal ends them for each event. c never subscribed,
// which removeObserver() must bear.
TEST_F(EventHubTest, CallsSubscribersInOrderUntilTheyLeave) {
  EXPECT_THAT(published("coin"), ElementsAre());
  a.listen("coin");
  b.listen("coin");
  a.listen("coin");
  a.listen("gold");
  EXPECT_THAT(published("coin", 500), ElementsAre("a500", "b500", "a500"));
  EXPECT_THAT(published("gold"), ElementsAre("a1"));
  hub().removeObserver(&a);
  hub().removeObserver(&c);
  EXPECT_THAT(published("coin"), ElementsAre("b1"));
  EXPECT_THAT(published("gold"), ElementsAre());
  log.clear();
  hub().pushEvent("coin");
  EXPECT_THAT(log, ElementsAre("b"));
}

// Removed by a, b misses both rounds. c hears the nested gold with 2 first, then coin with 1,
// having joined while that round ran.
TEST_F(EventHubTest, SubscribersMayJoinLeaveAndPublishMeanwhile) {
  a.then = [&] {
    a.then = nullptr;
    hub().removeObserver(&b);
    for (int i = 0; i < 100; ++i) c.listen("coin" + std::to_string(i % 2));  // makes the hub's lists grow
    c.listen("coin");
    hub().pushEvent("gold", 2);
  };
  a.listen("coin");
  b.listen("coin");
  b.listen("gold");
  c.listen("gold");
  EXPECT_THAT(published("coin"), ElementsAre("a1", "c2", "c1"));
  EXPECT_THAT(published("coin"), ElementsAre("a1", "c1"));
}

// A listener may destroy itself in its own call. The handler's copy of held must be gone after the
// next subscription, leaving a count of 1.
TEST_F(EventHubTest, ForgetsWhoIsGone) {
  auto* last = new Listener("last", log);
  last->then = [&] { last->release(); };
  last->listen("coin");
  EXPECT_THAT(published("coin"), ElementsAre("last1"));
  EXPECT_THAT(published("coin"), ElementsAre());

  const auto held = std::make_shared<int>();  // by a handler
  hub().addObserver(
      std::make_unique<Listener>("gone", log).get(), [held] {}, "coin");
  a.listen("coin");
  EXPECT_EQ(held.use_count(), 1);
}
