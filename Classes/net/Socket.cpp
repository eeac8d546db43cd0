/*
 * Wraps the POSIX socket calls and adds a connect that waits no longer than its time-out. start()
 * makes a non-blocking socket on first use and begins the connect; is_connected() then polls for
 * the outcome and, after a failure, tries again on the same descriptor. After ClientClose() the
 * next start() makes a fresh one.
 */
#include "net/Socket.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>

namespace {
constexpr size_t chunkSize = 10240;
constexpr int backlog = 5;
}  // namespace

bool Socket::create() {
  close();
  socketFd = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  const int on = 1;
  return is_valid() && setsockopt(socketFd, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on) == 0;
}

int Socket::connect(const std::string& host, int port) {
  address = {};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<uint16_t>(port));
  if (!is_valid() || inet_pton(AF_INET, host.c_str(), &address.sin_addr) != 1) return 0;
  // Called again during a non-blocking connect, this gives EALREADY while it is under way and
  // EISCONN once it is done.
  if (::connect(socketFd, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 || errno == EISCONN)
    return 1;
  return errno == EINPROGRESS || errno == EALREADY ? 2 : 0;
}

int Socket::send(const std::string& data) {
  // MSG_NOSIGNAL makes a closed connection a -1 instead of a SIGPIPE that ends the process. Fewer
  // bytes than given may be accepted.
  return static_cast<int>(::send(socketFd, data.data(), data.size(), MSG_NOSIGNAL));
}

int Socket::recv(std::string& out) {
  out.resize(chunkSize);
  const int got = static_cast<int>(::recv(socketFd, out.data(), out.size(), 0));
  out.resize(got > 0 ? got : 0);
  return got;
}

int Socket::set_non_blocking(bool on) {
  const int flags = fcntl(socketFd, F_GETFL);
  return flags < 0 ? flags : fcntl(socketFd, F_SETFL, on ? flags | O_NONBLOCK : flags & ~O_NONBLOCK);
}

void Socket::close() {
  if (is_valid()) ::close(socketFd);
  socketFd = -1;
  address = {};
}

bool Socket::bind(int port) {
  address = {};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<uint16_t>(port));
  // The IP address left at zero means every local interface.
  return ::bind(socketFd, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0;
}

bool Socket::listen() { return ::listen(socketFd, backlog) == 0; }

bool Socket::accept(Socket& other) {
  other.close();
  other.socketFd = ::accept(socketFd, nullptr, nullptr);
  return other.is_valid();
}

int Socket::wait(short events, int milliseconds) const {
  pollfd socket{socketFd, events, 0};
  const int ready = poll(&socket, 1, milliseconds);
  return ready < 0 && errno == EINTR ? 0 : ready;  // a signal says nothing about the socket
}

bool ClientSocket::createSocket() {
  created = create() && set_non_blocking(true) >= 0;
  return created;
}

int ClientSocket::start(const std::string& host, int port) {
  return created || createSocket() ? connect(host, port) : 0;
}

bool ClientSocket::is_connected() {
  const int ready = wait(POLLOUT, connectTimeout);
  ++sockConnectNum;
  if (ready <= 0) return false;
  // poll also reports a failed connect as ready, so SO_ERROR decides.
  int error = 0;
  socklen_t size = sizeof error;
  if (getsockopt(socketFd, SOL_SOCKET, SO_ERROR, &error, &size) == 0 && error == 0) return true;
  if (::connect(socketFd, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 || errno == EISCONN)
    return true;
  // A new attempt has just begun, so this poll is taken back: a count of 3 went to 4 and is 3
  // again.
  if (errno == EINPROGRESS) --sockConnectNum;
  return false;
}

void ClientSocket::ClientClose() {
  if (created) close();
  created = false;
}
