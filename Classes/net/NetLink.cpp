#include "net/NetLink.h"

#include <sys/eventfd.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>

#include "engine/Clock.h"
#include "engine/Log.h"

using namespace engine;

namespace {

constexpr double connectPoll = 10;    // seconds that one poll of a connect may take
constexpr int maxConnectPolls = 10;   // then a new socket
constexpr double connectPause = 0.5;  // between two attempts
constexpr double connectPatience = 450;
constexpr size_t maxUnread = 1 << 20;
constexpr size_t eventSize = 1 << 10;  // also an empty frame is work

}  // namespace

// --- The main thread's side

NetLink::NetLink() : wakeUp_(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {}
NetLink::~NetLink() { close(wakeUp_); }

void NetLink::wake() {
  const uint64_t one = 1;
  if (write(wakeUp_, &one, sizeof one) < 0) return;  // it is awake already
}

void NetLink::give(const Order& order) {
  {
    std::lock_guard guard(lock_);
    const int number = order_.number + 1;
    order_ = order;
    order_.number = number;
    events_.clear();
    unread_ = 0;
  }
  wake();
}

void NetLink::connect(const std::string& host, int port) { give({true, false, host, port}); }

void NetLink::disconnect() {
  give({});
  takeBack();
}

void NetLink::hold() {
  std::lock_guard guard(lock_);
  order_.held = true;
  wake();
}

void NetLink::send(int number, const std::string& body, size_t longestReply) {
  {
    std::lock_guard guard(lock_);
    number_ = number;
    longestReply_ = longestReply;
    outgoing_ = frame::withLength(body);
  }
  wake();
}

bool NetLink::takeBack() {
  std::lock_guard guard(lock_);
  longestReply_ = frame::longest;
  return !std::exchange(outgoing_, {}).empty();
}

void NetLink::stop() {
  {
    std::lock_guard guard(lock_);
    stopped_ = true;
  }
  wake();
}

std::vector<NetLink::Event> NetLink::takeEvents() {
  std::lock_guard guard(lock_);
  if (std::exchange(unread_, 0) >= maxUnread) wake();
  return std::exchange(events_, {});
}

NetLink::Progress NetLink::progress() const {
  std::lock_guard guard(lock_);
  return progress_;
}

void NetLink::resetProgress() {
  std::lock_guard guard(lock_);
  progress_ = {};
}

// --- The network thread

int NetLink::run(void*) {
  while (takeOrder()) {
    if (!current_.wanted || current_.held || rests()) {
      sleep(0, INFINITY);
    } else if (!connected_) {
      connectStep();
    } else {
      writeStep();
      readStep();
      if (connected_) sleep((canRead() ? POLLIN : 0) | (writeBuf_.empty() || !peerOpen_ ? 0 : POLLOUT), INFINITY);
    }
  }
  closeSocket();
  return 0;
}

bool NetLink::takeOrder() {
  std::lock_guard guard(lock_);
  if (current_.number != order_.number) {
    closeSocket();
    lastActive_ = clock::now();
  }
  current_ = order_;
  return !stopped_;
}

// After a loss nobody needs a connection until the next frame is to leave.
bool NetLink::rests() {
  std::lock_guard guard(lock_);
  if (rests_ && !outgoing_.empty()) {
    rests_ = false;
    lastActive_ = clock::now();
  }
  return rests_;
}

bool NetLink::hasNews() {
  std::lock_guard guard(lock_);
  const bool canWrite =
      (connected_ || rests_) && peerOpen_ && !current_.held && writeBuf_.empty() && !outgoing_.empty();
  return stopped_ || order_ != current_ || canWrite;
}

// Until the socket is ready for one of the events or the clock reaches `until`, or without that until something may
// have changed. False when there is news instead.
bool NetLink::sleep(short events, double until) {
  for (;;) {
    if (hasNews()) return false;
    const double left = until - clock::now();
    if (left <= 0) return true;
    int time = -1;
    // A clock that is turned by hand wakes nobody.
    if (until != INFINITY) time = clock::mode() == clock::Mode::real ? static_cast<int>(std::ceil(left * 1000)) : 2;
    pollfd waits[] = {{wakeUp_, POLLIN, 0}, {events ? socket_.socketFd : -1, events, 0}};
    poll(waits, 2, time);
    uint64_t ignored;
    if (waits[0].revents && read(wakeUp_, &ignored, sizeof ignored) < 0) continue;
    if (waits[1].revents || until == INFINITY) return true;
  }
}

void NetLink::connectStep() {
  socket_.setConnOTTime(0, 0);  // the waiting is done here, where it can be broken off
  const int started = socket_.start(current_.host, current_.port);
  if (started == 2 && !sleep(POLLOUT, clock::now() + connectPoll)) return;
  if (started == 1 || (started == 2 && socket_.is_connected())) {
    socket_.setSockConnectNum(0);
    connected_ = true;
    lastActive_ = connectTime_ = clock::now();
    log("net: connected to %s:%d", current_.host.c_str(), current_.port);
    report({Event::connected, {}});
    return;
  }
  if (socket_.getSockConnectNum() > maxConnectPolls) closeSocket();
  if (clock::now() - lastActive_ > connectPatience) return giveUp();
  report({Event::connectFailed, {}});
  sleep(0, clock::now() + connectPause);
}

void NetLink::giveUp() {
  report({Event::gaveUp, {}});
  std::lock_guard guard(lock_);
  if (order_.number == current_.number) order_.wanted = false;
}

// To a peer that has closed nothing is written: a new connection takes the frame.
void NetLink::writeStep() {
  while ((peerOpen_ = !socket_.is_closed_by_peer())) {
    if (writeBuf_.empty()) {
      std::lock_guard guard(lock_);
      if (order_ == current_) writeBuf_.swap(outgoing_);  // else it is for the next connection
      if (!writeBuf_.empty()) leftNumber_ = number_;
    }
    if (writeBuf_.empty()) return;
    const int ready = socket_.is_writeable();
    if (ready == 0) return;
    const double now = clock::now();  // before the server can have it
    const int sent = ready < 0 ? -1 : socket_.send(writeBuf_);
    if (sent < 0) return lose("can't write");
    lastTransfer_ = lastActive_ = now;
    writeBuf_.erase(0, sent);
  }
}

bool NetLink::canRead() {
  std::lock_guard guard(lock_);
  return connected_ && unread_ < maxUnread;
}

void NetLink::readStep() {
  std::string chunk;
  int ready = 0;
  while (canRead() && !hasNews() && (ready = socket_.is_readable_fast()) > 0) {
    if (socket_.recv(chunk) <= 0) return lose("its peer has closed it");
    recvBuf_ += chunk;
    if (!cutFrames()) return lose("a frame is too long");
  }
  if (ready < 0) lose("can't read");
}

bool NetLink::cutFrames() {
  size_t start = 0;
  for (size_t left; (left = recvBuf_.size() - start) >= frame::prefix;) {
    const size_t length = frame::lengthOf(recvBuf_.data() + start);
    {
      std::lock_guard guard(lock_);
      if (length > longestReply_) return false;
      progress_ = {static_cast<int>(left), static_cast<int>(length + frame::prefix)};
    }
    lastTransfer_ = lastActive_ = clock::now();  // bytes that begin no frame are no sign of life
    if (left < length + frame::prefix) break;
    report({Event::received, recvBuf_.substr(start + frame::prefix, length)});
    start += length + frame::prefix;
  }
  recvBuf_.erase(0, start);
  return true;
}

void NetLink::closeSocket() {
  socket_.ClientClose();
  socket_.setSockConnectNum(0);
  connected_ = rests_ = false;
  peerOpen_ = true;
  writeBuf_.clear();
  recvBuf_.clear();
}

void NetLink::lose(const char* why) {
  log("net: lost the connection, %s", why);
  closeSocket();
  report({Event::lost, {}, leftNumber_});
  sleep(0, connectTime_ + connectPause);
  rests_ = true;
}

void NetLink::report(Event event) {
  std::lock_guard guard(lock_);
  if (order_.number != current_.number) return;
  unread_ += event.body.size() + eventSize;
  events_.push_back(std::move(event));
}
