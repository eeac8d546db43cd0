// A packet: one exchange with the game server. Features make theirs with net/Request.h.
#pragma once

#include <string>

#include "app/Property.h"

class NetBase {
 public:
  virtual ~NetBase() = default;

  // The reply, on the main thread. State 1 comes with the answering message, any other with the server's text. State 3
  // never gets here: its text is shown to the player. For a push: the network thread, state 1.
  virtual void onRecv(int state, const std::string& payload) {}

  PROPERTY(int, Command)
  PROPERTY(int, MsgType)  // 0 shows the wait spinner, 1 doesn't, 2: the packet isn't deleted after its reply
  void setData(std::string message) { d_sendBuf = std::move(message); }
  const std::string& getSendBuf() const { return d_sendBuf; }

 private:
  std::string d_sendBuf;
};
