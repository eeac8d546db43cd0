// He pays only the price that he sees. What costs him money is marked with the command: `costs` in protos/commands.h.
// Of such a request() (net/Request.h) one is under way at a time; another ends as lost.
//
// Where the outcome is a show, the button waits for its end. The handler of the reply says how long that is, and that
// of the button looks, before it says a word about the price:
//
//   keepPaying(sky, cmd::raiseLantern, 2.5f);
//   if (isPaying(cmd::raiseLantern)) return;
//
// A lost or damaged reply leaves open whether he has paid. So the player's numbers are asked for, and with `orAsk` the
// state of the feature: the command that brings it, and who sends that. Until it has come, for whomever, the next tap
// asks again in place of paying; its request ends as lost.
//
//   request(cmd::raiseLantern, {}, this, &FindCtr::raised, orAsk(cmd::lantern, &FindCtr::requestGetSkyLanternInfo));
#pragma once

#include <functional>
#include <memory>

#include "engine/Actions.h"
#include "engine/Node.h"
#include "protos/commands.h"

bool isPaying(int command);

using Paying = std::shared_ptr<const void>;
Paying stillPaying(int command);  // as long as a copy of it lives

inline void keepPaying(engine::Node* show, int command, float seconds) {  // or until the show is gone
  show->run(engine::act::sequence(engine::act::delay(seconds), engine::act::call([paying = stillPaying(command)] {})));
}

template <class Ask>
struct OrAsk {
  int state = 0;
  Ask ask;
};
template <class Ask>
OrAsk<Ask> orAsk(int state, Ask ask) {
  return {state, ask};
}

// For requests, and where a second one brings what he has paid for: if that fails, the payment is in doubt, too.
namespace payment {

void ask(int command, const OrAsk<engine::Callback<>>& question);
bool isInDoubt(int command);
void settle(int state);  // its reply has come

extern std::function<void()> askForNumbers;  // set by whoever builds the game's scene

}  // namespace payment
