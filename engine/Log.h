// One line of text for the developer. Never log passwords, check codes, open ids or whole messages.
#pragma once

#include <string>

namespace engine {

void log(const char* format, ...) __attribute__((format(printf, 1, 2)));

// Writes "name\tin" now and "name\tout" when the scope ends. Costs nothing unless GAME_TRACE is set.
class LogScope {
 public:
  explicit LogScope(const char* name);
  ~LogScope();
  LogScope(const LogScope&) = delete;

 private:
  const char* name_;
};

// The last lines, newest last; tests and play scripts read them.
std::string recentLog();

}  // namespace engine
