// He pays only the price that he sees. What costs him gold, silver or a card is said with the command: `costs` in
// protos/commands.h. Of such a request (net/Request.h) one is under way at a time, another ends as lost.
//
// Where the outcome is a show, the button waits for its end. The show keeps what stillPaying() gives; however it ends,
// that goes with it:
//
//   if (isPaying(cmd::raiseLantern)) return;                                           // in the button's handler
//   sky->run(act::sequence(act::delay(2.5f), act::call([paying = stillPaying(cmd::raiseLantern)] {})));  // the reply's
//
// A lost or damaged reply leaves open whether he has paid. So the player's numbers are asked for, and with `orAsk` the
// state of the feature: the command that brings it, and who sends that. Until it has come, for whomever, the next tap
// asks again in place of paying; its request ends as lost.
//
//   request(cmd::raiseLantern, {}, this, &FindCtr::raised, orAsk(cmd::lantern, &FindCtr::requestGetSkyLanternInfo));
#pragma once

#include <functional>
#include <memory>

#include "engine/Callback.h"
#include "protos/commands.h"

using Paying = std::shared_ptr<const void>;  // counts as long as a copy lives
Paying stillPaying(int command);
bool isPaying(int command);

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
