// A small web server on a free loopback port: server list, updates and pictures for play runs, and faults for tests.
//
//   HttpHost host;
//   host.serve("/list", [](const WebRequest& request) { return WebReply{"{}"}; });
//   host.command("slow 5");   // the next answer comes 5 s late
#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "server/Port.h"

namespace server {

struct WebRequest {
  std::string path;                          // decoded, without the query
  std::map<std::string, std::string> query;  // decoded
};

struct WebReply {
  std::string body;
  int status = 200;
  std::string location;  // with a 3xx status
};

class HttpHost {
 public:
  using Page = std::function<WebReply(const WebRequest&)>;  // runs on the host's thread

  std::string url(const std::string& path = "/") const;
  void stop() { port_.stop(); }

  // The longest prefix that matches answers; what nobody serves is a 404.
  void serve(const std::string& prefix, Page page);

  // What happens to the next request: "404" or another status, "slow SECONDS", "drip SECONDS" (what is long comes bit
  // by bit), "cut" (half the body), "close" (no answer), "redirect URL". After "always" it stays so until "ok". False
  // when it doesn't understand.
  bool command(const std::string& text);

  void recordRequests();                      // from now on, for a test
  std::vector<std::string> requests() const;  // their targets as they came

 private:
  void receive(int connection, std::string& bytes);
  void answer(int connection, const std::string& target);

  mutable std::mutex lock_;
  std::map<std::string, Page, std::greater<>> pages_;
  std::string fault_;
  bool always_ = false;
  std::optional<std::vector<std::string>> requests_;  // while somebody wants them
  // Last: its thread uses the rest.
  Port port_{[this](int connection, std::string& bytes) { receive(connection, bytes); }};
};

}  // namespace server
