/*
 * Runs a loopback TCP server on a single thread around poll. Other threads queue parcels by send,
 * each with the time it is due, and wake the thread by an eventfd; it then writes what is due and
 * hands received bytes to the handler. Connections and listener are shared under one lock, which
 * is released while the thread polls or the handler runs. The thread has to end before the
 * descriptors are closed for good, which the destructor sees to.
 */
#include "server/Port.h"

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <list>
#include <map>
#include <mutex>
#include <stdexcept>
#include <thread>
#include <utility>
#include <vector>

#include "engine/Clock.h"
#include "engine/Log.h"

namespace server {
namespace {

namespace clock = engine::clock;

struct Parcel {
  std::string bytes;
  double due;
  Port::Manner manner;
  // From the first byte on the parcel stays in front, or another one would be mixed into it.
  size_t sent = 0;
};

struct Connection {
  int socket;
  std::string received;
  std::list<Parcel> parcels;

  // The parcel whose turn it is; null when none is due.
  Parcel* next() {
    if (!parcels.empty() && parcels.front().sent) return &parcels.front();  // can't be overtaken any more
    // Takes the first due parcel in the order of sending, not the one due earliest. With A delayed
    // by 3 seconds and B sent after it without delay, B goes first. Moved to the front, it is
    // found again by the next call.
    const auto found = std::find_if(parcels.begin(), parcels.end(), [](auto& p) { return p.due <= clock::now(); });
    if (found == parcels.end()) return nullptr;
    parcels.splice(parcels.begin(), parcels, found);
    return &parcels.front();
  }
  // False when the connection is to be closed.
  bool write() {
    // To be called only when next() has a parcel.
    Parcel& parcel = *next();
    const size_t left = parcel.bytes.size() - parcel.sent, count = parcel.manner.singleBytes ? 1 : left;
    // An empty parcel sends 0 bytes and is finished at once, which still lets it close the
    // connection. MSG_NOSIGNAL makes a vanished peer an error instead of a signal that ends the
    // process.
    const ssize_t sent = ::send(socket, parcel.bytes.data() + parcel.sent, std::min(count, left), MSG_NOSIGNAL);
    // A full socket isn't a failure: the parcel waits for the next round.
    if (sent < 0) return errno == EAGAIN || errno == EINTR;
    parcel.sent += sent;
    if (parcel.sent < parcel.bytes.size()) return true;
    const bool stay = !parcel.manner.close;
    parcels.pop_front();
    return stay;
  }
  // False when the peer has closed it.
  bool read() {
    char bytes[64 << 10];
    const ssize_t got = recv(socket, bytes, sizeof bytes, 0);
    if (got < 0) return errno == EAGAIN || errno == EINTR;
    received.append(bytes, got);
    return got > 0;
  }
};

}  // namespace

struct Port::State {
  Receive receive;
  int listener = -1;
  int wake = eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC);
  int number = 0;
  bool stopped = false;
  std::mutex lock;  // not held while bytes are handled, so that a handler may send
  std::map<int, Connection> connections;
  // Ids go up and are not given out again, so a late send to a closed connection can't reach a
  // newer one.
  int lastConnection = 0;
  std::thread thread;

  void wakeUp() {
    const uint64_t one = 1;
    if (write(wake, &one, sizeof one) < 0) return;  // full: it is awake already
  }

  // While the port's thread polls a socket, closing alone leaves it open.
  static void closeSocket(int socket) {
    shutdown(socket, SHUT_RDWR);
    ::close(socket);
  }

  void close(std::map<int, Connection>::iterator connection) {
    closeSocket(connection->second.socket);
    connections.erase(connection);
  }

  // How long poll may sleep: until the next late parcel. A clock that is turned by hand wakes nobody: look at it again.
  int sleep() {
    double due = INFINITY;
    for (auto& [id, connection] : connections) {
      for (auto& parcel : connection.parcels) due = std::min(due, parcel.due);
    }
    // Nothing is waiting, so poll sleeps until a socket or the eventfd wakes it.
    if (due == INFINITY) return -1;
    const double left = std::max(0.0, due - clock::now());
    // Rounded up to whole milliseconds: 0.4 ms becomes 1, where 0 would make the thread spin until
    // the parcel is due.
    return static_cast<int>(std::ceil(std::min(left, clock::mode() == clock::Mode::real ? 60 : 0.002) * 1000));
  }

  // False when the port is taken.
  bool listen(bool on) {
    if (listener >= 0) closeSocket(std::exchange(listener, -1));
    if (!on) return true;
    listener = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    const int reuse = 1;
    // Lets the same port be bound again while old connections to it are still fading out.
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &reuse, sizeof reuse);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(number));  // 0: any that is free
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* where = reinterpret_cast<sockaddr*>(&address);
    if (bind(listener, where, size) != 0 || ::listen(listener, 64) != 0 || getsockname(listener, where, &size) != 0)
      return false;
    // Keeps the port that the system chose for 0, so that closing and opening again leads to the
    // same number.
    number = ntohs(address.sin_port);
    return true;
  }

  void accept() {
    const int socket = accept4(listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    // Also reached when the listener was closed while the thread slept in poll.
    if (socket < 0) return;
    const int on = 1;
    // Otherwise the system might gather single bytes into larger packets.
    setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    connections.emplace(++lastConnection, Connection{socket, {}, {}});
  }

  // False when the connection is to be closed.
  bool serve(int id, short happened, std::unique_lock<std::mutex>& guard) {
    Connection& connection = connections.at(id);
    if (happened & (POLLIN | POLLHUP | POLLERR)) {
      if (!connection.read()) return false;
      // The handler gets the bytes in a variable of this call, because closeAll may erase the
      // connection while the lock is open. So the id is looked up again before `connection` is
      // touched, and what the handler left goes back to wait for more.
      std::string bytes = std::move(connection.received);
      guard.unlock();
      receive(id, bytes);
      guard.lock();
      if (!connections.contains(id)) return true;  // it is closed already
      connection.received = std::move(bytes);
    }
    return !(happened & POLLOUT) || !connection.next() || connection.write();
  }

  void run() {
    std::unique_lock guard(lock);
    while (!stopped) {
      // The first two places are fixed and connections start at 2. poll skips a negative
      // descriptor, so a closed listener can keep its place.
      std::vector<pollfd> waits = {{wake, POLLIN, 0}, {listener, POLLIN, 0}};
      std::vector<int> ids;
      for (auto& [id, connection] : connections) {
        waits.push_back({connection.socket, static_cast<short>(connection.next() ? POLLIN | POLLOUT : POLLIN), 0});
        ids.push_back(id);
      }
      const int time = sleep();
      guard.unlock();
      poll(waits.data(), waits.size(), time);
      guard.lock();

      uint64_t ignored;
      if (waits[0].revents && read(wake, &ignored, sizeof ignored) < 0) continue;
      for (size_t i = 0; i < ids.size(); ++i) {
        const short happened = waits[i + 2].revents;
        // The list of ids dates from before the sleep, and a connection may have been closed since
        // then.
        if (happened && connections.contains(ids[i]) && !serve(ids[i], happened, guard))
          close(connections.find(ids[i]));
      }
      if (waits[1].revents) accept();
    }
  }
};

// Listens before the thread starts, so number() is right as soon as the port exists.
Port::Port(Receive receive) : state_(new State{std::move(receive)}) {
  if (!state_->listen(true)) throw std::runtime_error("no free loopback port");
  state_->thread = std::thread([this] { state_->run(); });
}

// May be called twice; the second call returns at once. A handler must not call it, since the
// thread would then wait for itself.
void Port::stop() {
  {
    std::lock_guard guard(state_->lock);
    if (std::exchange(state_->stopped, true)) return;
  }
  state_->wakeUp();
  // Outside the lock, because the thread needs it to see `stopped` and leave its loop.
  state_->thread.join();
}

// The eventfd is closed last, as closeAll still writes to it.
Port::~Port() {
  stop();
  closeAll();
  state_->listen(false);
  close(state_->wake);
}

int Port::number() const { return state_->number; }

void Port::send(int id, std::string bytes, const Manner& manner) {
  std::lock_guard guard(state_->lock);
  const auto found = state_->connections.find(id);
  if (found == state_->connections.end()) return;
  Parcel parcel{std::move(bytes), clock::now() + manner.delay, manner};
  // A limit of 10 on 500 bytes sends 10 and closes. If the bytes just fit, the connection stays
  // open unless the manner says otherwise.
  if (parcel.bytes.size() > manner.only) {
    parcel.bytes.resize(manner.only);
    parcel.manner.close = true;
  }
  found->second.parcels.push_back(std::move(parcel));
  state_->wakeUp();
}

// Parcels still waiting are dropped with their connections.
void Port::closeAll() {
  std::lock_guard guard(state_->lock);
  while (!state_->connections.empty()) state_->close(state_->connections.begin());
  state_->wakeUp();
}

// Concerns the listener alone: connections that exist go on.
void Port::setOpen(bool open) {
  std::lock_guard guard(state_->lock);
  if (!state_->listen(open)) engine::log("server: port %d is taken", state_->number);
  state_->wakeUp();
}

}  // namespace server
