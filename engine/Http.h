// Asynchronous GET requests, done one after the other on a thread of their own. Only http and https, also after
// redirects.
#pragma once

#include <string>

#include "engine/Callback.h"

namespace engine::http {

struct Response {
  bool ok = false;  // a 2xx answer with its whole body
  int status = 0;
  std::string body;
  std::string error;
  std::string userData1, userData2;  // from the request
};

struct Request {
  std::string url;
  std::string userData1, userData2;
  Callback<const Response&> done;  // on the main thread; its owner lives until then
  size_t maxBytes = 16u << 20;
  int maxSeconds = 90;  // for the whole transfer: all later requests wait for it
};

void send(Request request);
void setConnectTimeout(int seconds);  // for all requests sent from now on; also how long a host may keep silent
void shutdown();                      // forgets what is waiting; safe inside a completion

std::string encode(const std::string& text);  // percent-encodes a value for a query
bool isWebUrl(const std::string& url);        // http or https with a host

// Blocking; for threads of their own. `progress` gets the bytes so far and in all (0: unknown); false aborts. The body
// goes to `file` when given.
Response fetch(const std::string& url, size_t maxBytes, const std::string& file = {},
               const std::function<bool(size_t, size_t)>& progress = {});

}  // namespace engine::http
