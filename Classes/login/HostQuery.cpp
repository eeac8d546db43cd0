/*
 * Runs a chain of requests, one at a time: ask sends to the next address and returns, and answered
 * ends the chain when the read event accepts the page, or else calls ask again. attempt_ counts
 * the addresses used since start; at 6 the failed event is called instead. What remember stores is
 * read by the constructor of a later query with the same names.
 */
#include "login/HostQuery.h"

#include <fstream>

#include "app/flow/NetworkDialogs.h"
#include "app/Hosts.h"

using namespace engine;

namespace {

constexpr int connectTimeout = 15;  // seconds
constexpr size_t storedHosts = 3;
constexpr int waitLayerZ = 10;

std::string firstLine(const std::string& text) { return text.substr(0, text.find_first_of("\r\n\t")); }

}  // namespace

HostQuery::HostQuery(Node* screen, std::string stored, const std::string& builtIn, Events events)
    : screen_(screen), stored_(std::move(stored)), events_(std::move(events)) {
  for (size_t i = 0; i < storedHosts; ++i) {
    const std::string number = std::to_string(i + 1);
    const std::string known = hostAddress(builtIn + number), last = settings::getText(stored_ + number);
    // For i = 1 the names end in 2: the remembered address goes to urls_[1], the package's to
    // urls_[4]. With nothing remembered the package's stands in both.
    urls_[i] = last.empty() ? known : last;
    urls_[i + storedHosts] = known;
  }
}

void HostQuery::start(std::string parameters) {
  parameters_ = std::move(parameters);
  attempt_ = 0;
  ask();
}

void HostQuery::ask() {
  if (attempt_ == urls_.size()) return events_.failed();
  const std::string url = firstLine(urls_[attempt_++]) + "?" + parameters_;
  http::setConnectTimeout(connectTimeout);
  // The query may be gone before the answer comes, so the callback holds it weakly.
  http::send({.url = url, .done = [query = Weak<HostQuery>(this)](const http::Response& response) {
                if (query) query->answered(response);
              }});
  auto* waitLayer = make<LoadingClass>();
  waitLayer_ = waitLayer;
  screen_->addChild(waitLayer, waitLayerZ);
}

void HostQuery::answered(const http::Response& response) {
  if (waitLayer_) waitLayer_->removeFromParent();
  if (!screen_->isRunning()) return;  // the player has left it
  if (!response.ok) log("no answer from host %zu: %s", attempt_, response.error.c_str());
  if (!response.ok || !events_.read(response.body)) ask();
}

void HostQuery::remember(std::vector<std::string> urls) {
  // Bad addresses go before the count, so four with two bad ones leave two and nothing is stored.
  std::erase_if(urls, [](const std::string& url) { return !http::isWebUrl(firstLine(url)); });
  if (urls.size() < storedHosts) return;
  for (size_t i = 0; i < storedHosts; ++i) settings::setText(stored_ + std::to_string(i + 1), urls[i]);
  settings::flush();
}

std::string testServers() {
  std::string word;
#ifndef NDEBUG
  std::ifstream(settings::getText("TEST_SERVERS_FILE", "/sdcard/ip.txt")) >> word;
#endif
  return word;
}
