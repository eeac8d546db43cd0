/*
 * Formats a message into a fixed buffer, flattens it to one line, then prints it to stderr and
 * keeps it among the last 200 for recentLog(). One mutex covers both steps, so threads can't mix
 * up their order.
 */
#include "engine/Log.h"

#include <cstdarg>
#include <cstdio>
#include <cstdlib>
#include <deque>
#include <mutex>

namespace engine {
namespace {

constexpr size_t keptLines = 200;
std::mutex lock;

std::deque<std::string>& lines() {
  // Never deleted, so that destructors that run at exit can still log.
  static auto* kept = new std::deque<std::string>;
  return *kept;
}

bool tracing() {
  static const bool on = std::getenv("GAME_TRACE");
  return on;
}

}  // namespace

void log(const char* format, ...) {
  char text[2048];
  va_list arguments;
  va_start(arguments, format);
  std::vsnprintf(text, sizeof text, format, arguments);
  va_end(arguments);
  // Words of a server may be in it. They stay on one line and don't steer a terminal.
  for (char& c : text) {
    // Bytes of UTF-8 beyond ASCII pass unchanged; where char is signed they are negative, hence
    // the test for c >= 0.
    if (c == 0) break;
    if ((c >= 0 && c < ' ' && c != '\t') || c == 0x7f) c = ' ';
  }

  std::lock_guard guard(lock);
  std::fprintf(stderr, "%s\n", text);
  lines().emplace_back(text);
  if (lines().size() > keptLines) lines().pop_front();
}

LogScope::LogScope(const char* name) : name_(tracing() ? name : nullptr) {
  if (name_) log("%s\tin", name_);
}

LogScope::~LogScope() {
  if (name_) log("%s\tout", name_);
}

std::string recentLog() {
  std::lock_guard guard(lock);
  std::string text;
  for (const auto& line : lines()) text += line + '\n';
  return text;
}

}  // namespace engine
