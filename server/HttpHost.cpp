/*
 * Turns the bytes that Port hands over into answers from the registered pages, and spoils answers
 * on command. receive cuts complete requests out of a connection's buffer; answer parses the
 * target, picks the fault and the page, builds the HTTP text and gives it to port_ with a manner
 * of sending. lock_ guards the pages, the fault and the record, since serve, command and
 * recordRequests may run while the host's thread answers.
 */
#include "server/HttpHost.h"

#include <set>
#include <sstream>

namespace server {
namespace {

std::string decode(const std::string& text) {
  std::string out;
  for (size_t i = 0; i < text.size(); ++i) {
    // Without two hex digits behind it a percent sign stays as it is: "%41" becomes "A", but
    // "100%" is unchanged.
    if (text[i] == '%' && i + 2 < text.size() && isxdigit(text[i + 1]) && isxdigit(text[i + 2])) {
      out += static_cast<char>(std::stoi(text.substr(i + 1, 2), nullptr, 16));
      i += 2;
    } else {
      out += text[i];
    }
  }
  return out;
}

WebRequest parse(const std::string& target) {
  const size_t mark = std::min(target.find('?'), target.size());
  WebRequest request{decode(target.substr(0, mark)), {}};
  std::istringstream query(target.substr(std::min(mark + 1, target.size())));
  // Splitting comes before decoding, so an escaped & stays in its value: "a=1%262" gives a the
  // value "1&2". A pair without = gets an empty value; of equal keys the last wins.
  for (std::string pair; std::getline(query, pair, '&');) {
    const size_t equals = std::min(pair.find('='), pair.size());
    request.query[decode(pair.substr(0, equals))] = decode(pair.substr(std::min(equals + 1, pair.size())));
  }
  return request;
}

bool isStatus(const std::string& word) {
  return word.size() == 3 && word.find_first_not_of("0123456789") == std::string::npos;
}

}  // namespace

std::string HttpHost::url(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(port_.number()) + path;
}

void HttpHost::serve(const std::string& prefix, Page page) {
  std::lock_guard guard(lock_);
  pages_[prefix] = std::move(page);
}

bool HttpHost::command(const std::string& text) {
  std::istringstream words(text);
  std::string kind;
  words >> kind;
  const bool always = kind == "always";
  if (always) words >> kind;
  static const std::set<std::string> kinds = {"ok", "slow", "drip", "cut", "close", "redirect"};
  if (!kinds.contains(kind) && !isStatus(kind)) return false;
  std::string rest;
  std::getline(words, rest);
  double seconds;
  // Checked here because answer later passes this word to std::stod, which throws on anything but
  // a number.
  if ((kind == "slow" || kind == "drip") && !(std::istringstream(rest) >> seconds)) return false;
  std::lock_guard guard(lock_);
  fault_ = kind == "ok" ? "" : kind + rest;
  always_ = always;
  return true;
}

void HttpHost::recordRequests() {
  std::lock_guard guard(lock_);
  requests_.emplace();
}

std::vector<std::string> HttpHost::requests() const {
  std::lock_guard guard(lock_);
  return requests_.value_or(std::vector<std::string>());
}

void HttpHost::receive(int connection, std::string& bytes) {
  // An unfinished request stays in bytes for the next call; several finished ones are answered in
  // turn.
  for (size_t end; (end = bytes.find("\r\n\r\n")) != std::string::npos; bytes.erase(0, end + 4)) {
    std::istringstream line(bytes);
    std::string method, target;
    line >> method >> target;
    answer(connection, target);
  }
}

void HttpHost::answer(int connection, const std::string& target) {
  const WebRequest request = parse(target);
  // The page is copied under the lock but called after it, so a page may itself call serve or
  // command without a deadlock.
  Page page;
  std::string kind, value;
  {
    std::lock_guard guard(lock_);
    if (requests_) requests_->push_back(target);
    std::istringstream(fault_) >> kind >> value;
    if (!always_) fault_.clear();
    for (const auto& [prefix, candidate] : pages_) {  // longer prefixes come first
      if (!page && request.path.starts_with(prefix)) page = candidate;
    }
  }

  WebReply reply;
  if (kind == "redirect")
    reply = {"", 302, value};
  else if (isStatus(kind))
    reply = {"<html>error</html>", std::stoi(kind)};
  else if (page)
    reply = page(request);
  else
    reply.status = 404;

  std::string bytes = "HTTP/1.1 " + std::to_string(reply.status) +
                      " -\r\nContent-Length: " + std::to_string(reply.body.size()) + "\r\nConnection: close\r\n";
  if (!reply.location.empty()) bytes += "Location: " + reply.location + "\r\n";
  bytes += "\r\n" + reply.body;

  if (kind == "drip") {
    // One drop per 1000 bytes, 1 to 20: 3500 bytes with "drip 6" go in 3 drops with delays of 0, 2
    // and 4 s, and the last one closes.
    const int drops = std::clamp(static_cast<int>(bytes.size() / 1000), 1, 20);
    for (int i = 0; i < drops; ++i) {
      const size_t begin = bytes.size() * i / drops, end = bytes.size() * (i + 1) / drops;
      port_.send(connection, bytes.substr(begin, end - begin),
                 {.delay = std::stod(value) * i / drops, .close = i + 1 == drops});
    }
    return;
  }
  Port::Manner manner;
  manner.close = true;
  if (kind == "slow") manner.delay = std::stod(value);
  // The headers still promise the full length: of a 101-byte body 51 bytes are held back.
  if (kind == "cut") manner.only = bytes.size() - (reply.body.size() + 1) / 2;
  if (kind == "close") manner.only = 0;
  port_.send(connection, std::move(bytes), manner);
}

}  // namespace server
