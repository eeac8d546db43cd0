// One IPv4 TCP socket. Failures are return values; nothing blocks unless it says so.
#pragma once

#include <netinet/in.h>
#include <poll.h>

#include <string>

class Socket {
 public:
  Socket() = default;
  Socket(const Socket&) = delete;
  virtual ~Socket() { close(); }

  bool is_valid() const { return socketFd != -1; }
  bool create();                                   // sends without delay
  int connect(const std::string& host, int port);  // a dotted address; 1 connected, 2 in progress, 0 failed
  int send(const std::string& data);               // bytes accepted, or -1
  int recv(std::string& out);                      // at most 10240 bytes; 0 when the peer has closed, -1 on failure
  int set_non_blocking(bool on);
  void close();

  // Polls that the current connect has taken.
  int getSockConnectNum() const { return sockConnectNum; }
  void setSockConnectNum(int count) { sockConnectNum = count; }

  // The server's side.
  bool bind(int port);
  bool listen();
  bool accept(Socket& other);

  int socketFd = -1;

 protected:
  int wait(short events, int milliseconds) const;  // -1 error, 0 not ready, 1 ready

  int sockConnectNum = 0;
  sockaddr_in address{};
};

// Connects without blocking: start() until it gives 1, or start() and then is_connected().
class ClientSocket : public Socket {
 public:
  ClientSocket() = default;
  ClientSocket(const std::string& host, int port) { start(host, port); }

  int start(const std::string& host, int port);  // makes the socket when there is none; results as connect()
  bool is_connected();  // waits at most the connect time-out; a poll that finds it still under way isn't counted
  void ClientClose();

  int is_readable() const { return wait(POLLIN, readTimeout); }  // waits at most the read time-out
  int is_readable_fast() const { return wait(POLLIN, 0); }
  int is_writeable() const { return wait(POLLOUT, 0); }
  bool is_closed_by_peer() const { return wait(POLLRDHUP, 0) != 0; }  // also when there is still something to read
  void setOTTime(int seconds, int microseconds) { readTimeout = seconds * 1000 + microseconds / 1000; }
  void setConnOTTime(int seconds, int microseconds) { connectTimeout = seconds * 1000 + microseconds / 1000; }

  bool createSocket();
  bool startConnect(const std::string& host, int port) { return connect(host, port) != 0; }
  ClientSocket& operator<<(const std::string& data) { return send(data), *this; }
  ClientSocket& operator>>(std::string& data) { return recv(data), *this; }

 private:
  bool created = false;
  int readTimeout = 0, connectTimeout = 0;  // milliseconds
};
