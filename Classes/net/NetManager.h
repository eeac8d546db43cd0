// The one connection to the game server. Features hand over a packet and get its onRecv later:
//
//   NetManager::getInstance()->sendNetPacket(packet);      // or request() of net/Request.h
//
// One request is under way at a time; the others wait in order until its reply has been dispatched. All of this runs on
// the main thread, once a frame; only the connection itself (NetLink) has a thread of its own.
//
// A request without an answer for 25 s, or 4 s when its connection is lost, ends in a silent reconnect and login, which
// the player sees only as a wait. What was asked meanwhile is then dropped without onRecv. During the login, and where
// it leaves open what the server has done, it ends in the retry dialog: nothing is sent until its button has led back
// to the login. A connection that was lost while nothing was under way is made anew for the next request, and the
// session goes on.
#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <string>

#include "engine/Callback.h"
#include "engine/Clock.h"
#include "engine/Director.h"
#include "net/NetBase.h"
#include "net/NetLink.h"
#include "protos/ProtocolPacket.pb.h"

// What the core wants of the rest of the client; the application sets its own at launch.
class NetManagerDelegate {
 public:
  enum Dialog { none = 0, spinner = 1, retry = 2, reconnected = 3, cancelSpinner = 101 };

  virtual ~NetManagerDelegate() = default;
  virtual void display(int dialog) {}
  // A server error ends the use of the connection until a dialog's button resets it; -3: logged in elsewhere.
  virtual void ShowError(int state, const std::string& text) {}
  virtual void ResetNetworkNotice() {}              // all network dialogs away
  virtual void showTip(const std::string& text) {}  // the server's text for the player
  virtual void tbTimeOutAutoLogin() {}              // logs in again with the channel's identity
  virtual void sessionGoesOn() {}                   // on a new connection; pushes may have been lost with the old one
  virtual void exitGame(bool loginAgain) {}         // back to the login screens
};

// Progress of the current exchange, for the loading screen.
struct CMD_PROCESS {
  int cmd = 0;
  int totalLen = 0, recvLen = 0;  // bytes of the reply's frame
};

class NetManager : public engine::Director::FrameCallback {
 public:
  static NetManager* getInstance();
  static void deleteInstance();                    // at exit; waits for the network thread
  void setDelegate(NetManagerDelegate* delegate);  // null: none
  void start();                                    // the network thread and the dispatch after each frame

  void login(const std::string& host, int port);  // a dotted address; connects and keeps trying
  bool hasServer() const { return d_port != 0; }
  void setSessionId(const std::string& id) { d_sessionId = id; }  // from the login's reply
  int sendNetPacket(NetBase* packet);  // 1 when it leaves at once, 0 when it waits or was answered here
  CMD_PROCESS getCurPkgProcess() const;
  // As soon as the reply to the request under way has been dispatched, or is given up; at once when there is none.
  void afterReply(engine::Callback<bool> call);  // true: there was a reply

  // Drops every packet, answered, waiting and under way, and gives up a silent reconnect. A logout starts with it,
  // since packets point at what it deletes.
  void clearRecvQueen();
  void NetworkReset();           // drops waiting packets and the one under way, and connects anew
  void NetworkResetIpAndPort();  // forgets the server
  void disconnect();

  // Buttons of the network dialogs: back to the login screens, with and without logging in again.
  void NetworkErrorHandle();
  void NetworLoginHandle();

  // For the login after a silent reconnect: it succeeded, or was refused.
  void tbTimeOutAutoConnectSuccess();
  void tbTimeOutAutoConnectFail();

  // Set by the retry dialog's button; the next login request says so and takes it back.
  void setRestarted() { d_restarted = true; }
  bool takeRestarted() { return std::exchange(d_restarted, false); }

  void update();
  void frameDone() override { update(); }

 private:
  enum ConnState { idle = 0, connecting = 1, connected = 2, failed = 3 };
  enum WaitState { nothing = 0, reply = 1, timedOut = 2 };
  struct Answer {
    NetBase* packet;  // null: the frame is a push that came after an answer
    ProtocolPacket frame;
  };
  struct Reconnect {  // the silent one
    enum Result { trying, done, givenUp } result = trying;
    int failures = 0;
    bool reloginSent = false;
  };

  NetManager() { setDelegate(nullptr); }
  ~NetManager() override;

  int launch(NetBase* packet);
  void answerHere(NetBase* packet, const char* text);
  void handleEvents();
  void handleFrame(ProtocolPacket& frame);
  void NetworkError(const ProtocolPacket& frame);
  void recvNetPacket();
  void dispatch(const Answer& answer);
  void replyIsOver(bool isAnswered);
  void CheckTimeOutTB();
  void offerRetry();
  void noteConnect(bool success);
  void continueReconnect();
  void RetryBackTB();
  void reconnect();
  void connectAnew();
  void dropLost();
  void dropLostForGood();
  void backToLogin(bool loginAgain);

  NetManagerDelegate* d_delegate;
  NetLink d_link;
  Thread d_thread;
  bool d_started = false;

  std::string d_host, d_sessionId;
  int d_port = 0;
  ConnState d_connState = connecting;
  bool d_isResuming = false;     // a connection was lost, and nothing shows yet that the session goes on
  bool d_isFollowingUp = false;  // inside sessionGoesOn()

  NetBase* d_packetTB = nullptr;  // the request under way
  WaitState d_waitState = nothing;
  std::deque<NetBase*> d_waitList;
  std::deque<Answer> d_recvQueue;  // answers to be dispatched
  std::vector<engine::Callback<bool>> d_afterReply;
  bool d_arePushesOlder = false;  // than the request under way: what is delivered now came before it
  std::deque<NetBase*> d_lost;    // given up; their owners hear of it when they are dropped
  bool d_isClosed = false;        // what is sent meanwhile is lost too
  int d_nextMsgId = 1000;
  int d_lostMsgId = 0;  // of the last request that had left when the connection was lost
  int d_progressCommand = 0;
  std::optional<Reconnect> d_reconnect;
  double d_reconnectTime = -100;  // when the last one began
  bool d_restarted = false;
  std::optional<engine::clock::Busy> d_busy;  // keeps a fast clock at real speed while a reply is awaited
};
