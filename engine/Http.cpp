/*
 * Downloads over http and https with libcurl, either queued by send() or blocking in fetch(); both
 * run through transfer(). send() keeps the callback in a map that belongs to the main thread and
 * puts a plain Order into the shared Line. A detached worker takes the orders one by one and posts
 * the responses back, where finish() finds the callback by its id. shutdown() closes the Line and
 * forgets both; the worker holds its own share of the Line and so can end by itself later.
 */
#include "engine/Http.h"

#include <curl/curl.h>

#include <atomic>
#include <cstdio>
#include <cstring>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/Clock.h"
#include "engine/Director.h"
#include "engine/Files.h"

namespace engine::http {
namespace {

constexpr long fileSilence = 60;  // seconds without a byte that end the transfer of a file
constexpr long maxRedirects = 5;

using Progress = std::function<bool(size_t, size_t)>;

struct CurlDelete {
  void operator()(CURL* curl) const { curl_easy_cleanup(curl); }
  void operator()(CURLU* url) const { curl_url_cleanup(url); }
  void operator()(std::FILE* file) const { std::fclose(file); }
};

void initCurl() {  // counted by libcurl, so the program may have done it too
  static const CURLcode once = curl_global_init(CURL_GLOBAL_ALL);
  (void)once;
}

template <class Keep>
std::string escape(const std::string& text, Keep keep) {
  std::string out;
  for (const unsigned char c : text) {
    char code[4];
    if (keep(c))
      out += static_cast<char>(c);
    else
      std::snprintf(code, sizeof code, "%%%02X", c), out += code;
  }
  return out;
}

// Addresses from servers may hold blanks or Chinese names.
std::string escapeUrl(const std::string& url) {
  return escape(url, [](unsigned char c) { return c > 0x20 && c < 0x7f; });
}

// --- One transfer

struct Sink {
  std::string body;
  std::unique_ptr<std::FILE, CurlDelete> file;
  size_t left;  // of what it may hold
  bool full = false;
  const Progress& progress;
  std::string fault;  // of the file
};

std::string whyNotWritten() { return std::string("can't write the file: ") + std::strerror(errno); }

// Returning less than count makes libcurl end the transfer. A chunk that would pass the limit is
// refused whole; transfer() tells the reason from full and fault.
size_t take(char* bytes, size_t, size_t count, void* data) {
  Sink& sink = *static_cast<Sink*>(data);
  if ((sink.full = count > sink.left)) return 0;
  sink.left -= count;
  if (sink.file) {
    const size_t written = std::fwrite(bytes, 1, count, sink.file.get());
    if (written < count) sink.fault = whyNotWritten();
    return written;
  }
  sink.body.append(bytes, count);
  return count;
}

// Anything but 0 aborts. libcurl also calls this while no data comes, so a shutdown ends even a
// silent transfer.
int report(void* data, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  const Sink& sink = *static_cast<Sink*>(data);
  return sink.progress && !sink.progress(now, total);
}

Response transfer(const std::string& url, size_t maxBytes, const std::string& file, const Progress& progress,
                  long connectTimeout, long maxSilence, long maxSeconds = 0) {
  Response response;
  if (!isWebUrl(url)) {
    response.error = "not a web address";
    return response;
  }
  // A file grows under this name and takes its own only when complete, so a failed transfer leaves
  // an earlier file as it was.
  const std::string partial = file + ".part";
  Sink sink{{}, nullptr, maxBytes, false, progress, {}};
  if (!file.empty()) {
    sink.file.reset(std::fopen(partial.c_str(), "wb"));
    if (!sink.file) {
      response.error = whyNotWritten();
      return response;
    }
  }

  const std::unique_ptr<CURL, CurlDelete> curl(curl_easy_init());
  // libcurl reads variadic arguments by the option's type, so numbers must come as long. It copies
  // the address, whose temporary string is gone after the call.
  const auto set = [&](CURLoption option, auto value) { curl_easy_setopt(curl.get(), option, value); };
  set(CURLOPT_URL, escapeUrl(url).c_str());
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(CURLOPT_FOLLOWLOCATION, 1L);
  set(CURLOPT_MAXREDIRS, maxRedirects);
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_CONNECTTIMEOUT, connectTimeout);
  set(CURLOPT_TIMEOUT, maxSeconds);  // 0: as long as it takes
  set(CURLOPT_LOW_SPEED_LIMIT, 1L);
  set(CURLOPT_LOW_SPEED_TIME, maxSilence);
  set(CURLOPT_WRITEFUNCTION, take);
  set(CURLOPT_WRITEDATA, &sink);
  set(CURLOPT_NOPROGRESS, 0L);
  set(CURLOPT_XFERINFOFUNCTION, report);
  set(CURLOPT_XFERINFODATA, &sink);
  const CURLcode result = curl_easy_perform(curl.get());
  long status = 0;
  curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);

  response.status = static_cast<int>(status);
  // The sink's own reasons go first, since libcurl would report them only as a failed write.
  if (sink.full)
    response.error = "too large";
  else if (!sink.fault.empty())
    response.error = sink.fault;
  else if (result != CURLE_OK)
    response.error = curl_easy_strerror(result);
  else if (status < 200 || status > 299)
    response.error = "status " + std::to_string(status);
  if (sink.file) {
    // Closing writes out what is still buffered and may fail on a full disk, so it must succeed
    // before the renaming. release() keeps the pointer from closing the file again.
    const bool isWritten = std::fclose(sink.file.release()) == 0;
    if (response.error.empty() && !(isWritten && std::rename(partial.c_str(), file.c_str()) == 0))
      response.error = whyNotWritten();
    if (!response.error.empty()) files::remove(partial);
  }
  response.ok = response.error.empty();
  if (response.ok) response.body = std::move(sink.body);
  return response;
}

// --- The line of requests

std::atomic<int> connectTimeout = 30;

// What the worker knows. Callbacks and their owners never leave the main thread.
struct Order {
  int id;
  std::string url;
  size_t maxBytes;
  long connectTimeout, maxSeconds;
};

// The lock guards orders and working. closed is atomic because the worker also reads it during a
// transfer, without the lock.
struct Line {
  std::mutex lock;
  std::deque<Order> orders;
  bool working = false;
  std::atomic<bool> closed = false;
};

struct Waiting {
  // The owner is taken from the member, as the parameter has been moved from by then; request must
  // therefore stay declared before owner.
  explicit Waiting(Request request) : request(std::move(request)), owner(this->request.done.owner()) {}
  Request request;
  KeepAlive owner;
  clock::Busy busy;
};

// Kept to the end of the program, whatever the order in which it is torn down.
auto& line = *new std::shared_ptr<Line>;
auto& waiting = *new std::map<int, std::unique_ptr<Waiting>>;

void finish(int id, Response& response) {
  const auto found = waiting.extract(id);  // its completion may shut everything down
  if (!found) return;
  const Request& request = found.mapped()->request;
  response.userData1 = request.userData1;
  response.userData2 = request.userData2;
  request.done(response);
}

// Runs until nothing is left to do; the next request starts a new thread.
void work(const std::shared_ptr<Line>& line) {
  for (;;) {
    Order order;
    {
      std::lock_guard guard(line->lock);
      // Cleared under the lock that send() holds while it adds an order: either the worker still
      // sees that order, or send() sees that no worker is left and starts one.
      line->working = !line->closed && !line->orders.empty();
      if (!line->working) return;
      order = std::move(line->orders.front());
      line->orders.pop_front();
    }
    const auto goOn = [&](size_t, size_t) { return !line->closed; };
    // A host may keep silent for as long as it may take to accept the connection.
    const long patience = order.connectTimeout;
    auto response = transfer(order.url, order.maxBytes, {}, goOn, patience, patience, order.maxSeconds);
    if (!line->closed) postToMain([id = order.id, response = std::move(response)]() mutable { finish(id, response); });
  }
}

}  // namespace

void send(Request request) {
  initCurl();
  if (!line) line = std::make_shared<Line>();
  // Ids go on counting after a shutdown, so a late response to a forgotten request can't reach a
  // new one.
  static int lastId = 0;
  const int id = ++lastId;
  Order order{id, request.url, request.maxBytes, connectTimeout, request.maxSeconds};
  waiting[id] = std::make_unique<Waiting>(std::move(request));
  std::lock_guard guard(line->lock);
  line->orders.push_back(std::move(order));
  if (!std::exchange(line->working, true)) std::thread(work, line).detach();
}

void setConnectTimeout(int seconds) { connectTimeout = seconds; }

void shutdown() {
  if (line) line->closed = true;
  // The next send() makes a new Line with a worker of its own and needn't wait for the old one.
  line.reset();
  // The map is already empty when the old entries are destroyed, so a send() from an owner's
  // destructor adds to the new one.
  std::exchange(waiting, {});  // owners may go with it, and ask for more
}

// Works on bytes, so a UTF-8 ü becomes %C3%BC, and a slash %2F.
std::string encode(const std::string& text) {
  return escape(text, [](unsigned char c) {
    return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') ||
           std::string_view("-._~").find(c) != std::string_view::npos;
  });
}

bool isWebUrl(const std::string& url) {
  const std::unique_ptr<CURLU, CurlDelete> parts(curl_url());
  char* scheme = nullptr;
  if (curl_url_set(parts.get(), CURLUPART_URL, escapeUrl(url).c_str(), 0) != CURLUE_OK ||
      curl_url_get(parts.get(), CURLUPART_SCHEME, &scheme, 0) != CURLUE_OK)
    return false;
  const std::string name = scheme;
  curl_free(scheme);
  return name == "http" || name == "https";
}

Response fetch(const std::string& url, size_t maxBytes, const std::string& file, const Progress& progress) {
  initCurl();
  // No limit for the whole transfer is passed, so a large file may take hours as long as bytes
  // keep coming.
  return transfer(url, maxBytes, file, progress, connectTimeout, fileSilence);
}

}  // namespace engine::http
