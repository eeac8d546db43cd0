// He pays only the price that he sees. What costs him money is marked with the command: `costs` in protos/commands.h.
// Of such a request() (net/Request.h) one is under way at a time; another ends as lost.
//
// Where the outcome is a show, the button waits for its end. The handler of the reply says how long that is, and that
// of the button looks, before it says a word about the price:
//
//   keepPaying(sky, cmd::raiseLantern, 2.5f);
//   if (isPaying(cmd::raiseLantern)) return;
#pragma once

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
