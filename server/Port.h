// A TCP port on the loopback, served by one thread of its own. Knows bytes and how to deliver them badly: late, in
// single bytes, or not to the end. Game and web server stand on it.
#pragma once

#include <functional>
#include <memory>
#include <string>

namespace server {

class Port {
 public:
  // Gets a connection's number and all its bytes that were not taken yet, and removes those it understands. Runs on the
  // port's thread.
  using Receive = std::function<void(int connection, std::string& bytes)>;

  explicit Port(Receive receive);  // listens on a free port at once
  ~Port();
  int number() const;
  void stop();  // its thread ends; the destructor does it, too

  struct Manner {
    double delay = 0;  // seconds of the clock; what is sent meanwhile overtakes it
    bool singleBytes = false;
    size_t only = std::string::npos;  // sends no more than that and closes
    bool close = false;               // closes when all is sent
  };
  // These may be called from any thread; a connection that is gone is ignored.
  void send(int connection, std::string bytes, const Manner& manner);
  void send(int connection, std::string bytes) { send(connection, std::move(bytes), {}); }
  void closeAll();
  void setOpen(bool open);  // closed, it refuses new connections

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace server
