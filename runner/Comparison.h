// Whether the game shows what its server has. tests/same_as_server/ knows both and does it; the runner only says when.
#pragma once

#include <functional>
#include <string>

namespace server {
class Server;
}

class Comparison {
 public:
  virtual ~Comparison() = default;
  virtual void look(const std::string& place) = 0;  // notes what differs; `place` is the script's line
  // After each frame: whether something noted still differs. Throws std::runtime_error once it does so for too long.
  virtual bool follow() = 0;
  // What `change` does to the server, nobody tells the game: it may differ until both agree again.
  virtual void excuse(const std::function<void()>& change) = 0;
};

using MakeComparison = Comparison*(server::Server&);  // "makeComparison" in the library
