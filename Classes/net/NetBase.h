// One exchange with the game server: a command, the request's bytes, and what the reply does. Most features need no
// class of their own for it but say request() (net/Request.h).
//
// A packet that was handed to NetManager::sendNetPacket belongs to the core, which deletes it after its reply.
#pragma once

#include <string>

class NetBase {
 public:
  enum MsgType {
    normal = 0,  // the wait spinner shows while it waits or is under way
    quiet = 1,
    kept = 2,  // the core doesn't delete it
  };

  virtual ~NetBase() = default;

  void setCommand(int command) { d_command = command; }
  int getCommand() const { return d_command; }
  void setData(std::string request) { d_sendBuf = std::move(request); }
  const std::string& getSendBuf() const { return d_sendBuf; }
  void setMsgType(int type) { d_msgType = type; }
  int getMsgType() const { return d_msgType; }

  // On the main thread. State 1 comes with the response's bytes, any other with the server's text. State 3 comes only
  // to the requests of the login, which leads on from it; for all others the core has shown its text.
  virtual void onRecv(int state, const std::string& payload) {}
  // Nobody knows what the server has done, because no reply has come, or a damaged one: the game has to be loaded anew.
  virtual bool leavesDoubt() const { return false; }
  bool isAnsweredByCore() const { return d_answeredByCore; }  // the player has been told what there was to say

 private:
  friend class NetManager;
  std::string d_sendBuf;
  int d_msgType = normal;
  int d_command = 0;
  int d_msgId = 0;
  bool d_answeredByCore = false;
  bool d_isFollowUp = false;  // sent by sessionGoesOn(), which its reply doesn't call again
  int d_timeOut = 25;         // seconds
  double d_startTime = 0;     // when it went out
};
