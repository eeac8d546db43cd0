// The connection to the game server, kept by the network thread. It connects and keeps trying, writes the frame that it
// is given, cuts what comes into frames (net/Frame.h) and reports; what they mean is NetManager's business. When much
// lies unread there, it leaves the rest to the peer. A connection that is lost is made anew for the next frame.
#pragma once

#include <atomic>
#include <string>
#include <vector>

#include "net/Frame.h"
#include "net/Socket.h"
#include "net/Thread.h"

class NetLink : public Runable {
 public:
  NetLink();
  ~NetLink() override;

  // For the main thread. An order wakes the network thread, which otherwise sleeps until the socket has something.
  void connect(const std::string& host, int port);  // drops the old connection and reports nothing more of it
  void disconnect();
  void hold();  // leaves the connection open, but neither reads nor writes
  // The next frame, in place of one that has not left yet. No frame longer than its reply may come. A loss tells the
  // number of the last frame that had left: its reply can't come any more.
  void send(int number, const std::string& body, size_t longestReply = frame::longest);
  bool takeBack();  // false when it has left
  void stop();      // ends run()

  struct Event {
    enum Kind { connected, connectFailed, gaveUp, lost, received } kind;
    std::string body;
    int number = 0;
  };
  std::vector<Event> takeEvents();
  double lastTransfer() const { return lastTransfer_; }  // when a frame, or a part of it, last went or came
  struct Progress {
    int received = 0, total = 0;  // bytes of the frame that is coming, its length included
  };
  Progress progress() const;
  void resetProgress();

  int run(void*) override;

 private:
  struct Order {
    bool wanted = false, held = false;
    std::string host;
    int port = 0;
    int number = 0;  // grows with each connection that is asked for or dropped
    bool operator==(const Order&) const = default;
  };
  void give(const Order& order);
  void wake();

  // The network thread's
  bool takeOrder();  // false: the end
  bool rests();
  bool hasNews();
  bool sleep(short events, double until);
  void connectStep();
  void writeStep();
  bool canRead();
  void readStep();
  bool cutFrames();  // false when one is too long to be true
  void closeSocket();
  void lose(const char* why);
  void giveUp();
  void report(Event event);

  mutable std::mutex lock_;  // of what both threads use
  Order order_;
  std::string outgoing_;
  int number_ = 0;  // its own, or that of the last one
  size_t longestReply_ = frame::longest;
  std::vector<Event> events_;
  size_t unread_ = 0;  // roughly the bytes in them
  Progress progress_;
  bool stopped_ = false;
  std::atomic<double> lastTransfer_ = 0;
  const int wakeUp_;

  ClientSocket socket_;
  Order current_;
  bool connected_ = false;
  bool rests_ = false;
  bool peerOpen_ = true;    // until it closes or the connection breaks
  double connectTime_ = 0;  // of the last connection
  double lastActive_ = 0;   // or when the attempts to connect began
  int leftNumber_ = 0;      // of the frame that was last in writeBuf_
  std::string writeBuf_, recvBuf_;
};
