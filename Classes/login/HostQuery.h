// Asks hosts for a page until one gives a good answer. First come the three that the last good answer named, then the
// three of the package; after these six the player decides whether to try again. Nobody can touch the screen
// meanwhile.
//
//   HostQuery query{this, "httpSeversList", "SERVER_LIST_BASE_URL", {[this](auto& page) { return read(page); }, …}};
//   query.start("channel=" + http::encode(channel));
#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

class HostQuery : public engine::Object {
 public:
  struct Events {
    std::function<bool(const std::string& page)> read;  // false: this is not what was asked for
    std::function<void()> failed;                       // no host had it
  };
  // The names of the addresses in the settings and in Hosts.h; 1 to 3 stand at their ends.
  HostQuery(engine::Node* screen, std::string stored, const std::string& builtIn, Events events);

  void start(std::string parameters);  // again: from the first host
  void onlyAsk(const std::string& url) { urls_.fill(url); }
  void remember(std::vector<std::string> urls);  // of an answer; fewer than three good ones change nothing

 private:
  void ask();
  void answered(const engine::http::Response& response);

  engine::Node* const screen_;  // owns the query
  const std::string stored_;
  const Events events_;
  std::array<std::string, 6> urls_;
  size_t attempt_ = 0;
  std::string parameters_;
  engine::Weak<engine::Node> waitLayer_;
};

// What a tester has written on the device to be led to other servers; always "" in a release build.
std::string testServers();
