// Makes a share of the replies go wrong, in the same order for the same seed.
//   mischief 7 20           from seed 7, 20 in 100 are refused, late, lost or absurd; "mischief 0 0" ends it
//   mischief 7 20 absurd    only that kind of fault
#pragma once

#include <random>
#include <string>

namespace server {

struct Mischief {
  std::mt19937 random;
  unsigned percent = 0;
  std::string onlyKind;
  bool hasMisled = false;  // an absurd reply has gone out since a player last loaded everything

  std::string nextFault();  // as Server::command takes it, such as "slow 2"; mostly empty
};

// The message, still well formed, but with fields missing, added or repeated, and numbers and texts that nobody
// expects.
std::string madeAbsurd(const std::string& message, unsigned seed);

// The message with one field set, in every entry of a list. The place is made of the schema's numbers, such as 2.3; the
// value is a number, or a text that is repeated up to 64 KB.
std::string withField(const std::string& message, const std::string& place, const std::string& value);

}  // namespace server
