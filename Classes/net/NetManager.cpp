/*
 * Sends requests to the game server one at a time and hands out the replies once per frame. A
 * packet waits in d_waitList, is under way as d_packetTB, then lies in d_recvQueue with its answer
 * until dispatch() calls its handler; one that is given up goes to d_lost instead. update() drives
 * this from the main thread with the events of d_link, which has a thread of its own. A missing
 * reply leads to a silent reconnect with a new login, or to the retry dialog.
 */
#include "net/NetManager.h"

#include <cmath>
#include <iostream>

#include "app/GlobalTime.h"
#include "engine/Log.h"
#include "net/NetServerNotice.h"
#include "protos/commands.h"
#include "protos/parse.h"

using namespace engine;

namespace {

NetManager* instance = nullptr;
NetManagerDelegate noDelegate;

constexpr int loggedInElsewhere = -3;  // a server error
constexpr int lossTimeOut = 3;         // seconds: the server may still be acting, or the network changing
constexpr int reconnectFailures = 2;   // more than these, and
constexpr int reconnectPatience = 15;  // more than so many seconds end a silent reconnect

// A byte that announces another which never comes, so parsing fails and a handler made by
// askServer() is refused with state 0.
constexpr char unreadable[] = "\xff";  // as any response

// Rounded down: after 25.9 seconds it gives 25, so a limit of 25 is exceeded from 26 on.
int secondsSince(double time) { return static_cast<int>(std::floor(clock::now() - time)); }

bool isAllowedBeforeLogin(int command) {
  return command == 0 || command == cmd::signUp || command == cmd::login || command == cmd::findPassword;
}

// When one of these gets no reply, the player is asked, since a silent reconnect would itself need
// a login. They also receive state 3 themselves.
bool belongsToLogin(int command) {
  return isAllowedBeforeLogin(command) || command == cmd::loadData || command == cmd::loadTables;
}

// The requests about an account may have their response with state 5, too.
bool hasResponse(int command, const ProtocolPacket& frame) {
  // State 5 without data counts as a refusal, and the handler gets the text.
  const bool isOfAccount = command == cmd::signUp || command == cmd::bindMail || command == cmd::findPassword ||
                           command == cmd::changePassword;
  return frame.state() == 1 || (frame.state() == 5 && isOfAccount && !frame.data().empty());
}

void deliverPushes(const ProtocolPacket& frame) {
  for (const auto& notice : frame.serverntoice()) {
    if (auto* registry = NetServerNotice::peekInstance()) registry->onRecvNotice(notice);
  }
}

// Null comes from queued pushes, which have no packet.
void drop(NetBase* packet) {
  if (packet && packet->getMsgType() != NetBase::kept) delete packet;
}

}  // namespace

NetManager* NetManager::getInstance() {
  if (!instance) instance = new NetManager;
  return instance;
}

void NetManager::deleteInstance() { delete std::exchange(instance, nullptr); }

// Null selects the default delegate, so the calls through d_delegate need no check.
void NetManager::setDelegate(NetManagerDelegate* delegate) { d_delegate = delegate ? delegate : &noDelegate; }

void NetManager::start() {
  if (std::exchange(d_started, true)) return;
  d_thread.start(&d_link, nullptr);
  Director::get().addFrameCallback(this);
}

NetManager::~NetManager() {
  if (d_started) Director::get().removeFrameCallback(this);
  // The thread runs d_link, so it has to end before the members are destroyed.
  d_link.stop();
  d_thread.join();
  clearRecvQueen();
  dropLostForGood();
}

// --- Sending

void NetManager::login(const std::string& host, int port) {
  d_host = host;
  d_port = port;
  d_connState = connecting;
  d_link.connect(host, port);
}

// Returns 1 if the request was handed to the link at once, 0 if it waits, is answered here or is
// not sent. A packet already under way is ignored; while the session is being closed, a new one
// goes straight to the lost.
int NetManager::sendNetPacket(NetBase* packet) {
  if (packet == d_packetTB) return 0;
  packet->d_isFollowUp = d_isFollowingUp;
  if (d_isClosed) {
    d_lost.push_back(packet);
    return 0;
  }
  // Nothing may overtake those that wait, and nothing leaves while the retry dialog is up.
  if (!d_packetTB && d_waitList.empty() && d_waitState != timedOut) return launch(packet);
  d_waitList.push_back(packet);
  if (packet->getMsgType() == NetBase::normal) d_delegate->display(NetManagerDelegate::spinner);
  return 0;
}

int NetManager::launch(NetBase* packet) {
  if (d_sessionId.empty() && !isAllowedBeforeLogin(packet->getCommand())) {
    answerHere(packet, "not login");
    return 0;
  }
  // A fresh number for each launch lets handleFrame() tell the awaited reply from a late one to an
  // earlier request.
  packet->d_msgId = d_nextMsgId++;
  packet->d_startTime = clock::now();
  d_packetTB = packet;
  d_waitState = reply;
  d_busy.emplace();

  ProtocolPacket frame;
  frame.set_command(packet->getCommand());
  frame.set_sessionid(d_sessionId);
  frame.set_msgid(packet->d_msgId);
  frame.set_data(packet->getSendBuf());
  d_progressCommand = packet->getCommand();
  d_link.resetProgress();
  const bool asksTables = packet->getCommand() == cmd::loadTables;
  d_link.send(packet->d_msgId, frame.SerializeAsString(), asksTables ? frame::longestWithTables : frame::longest);
  if (packet->getMsgType() == NetBase::normal) d_delegate->display(NetManagerDelegate::spinner);
  return 1;
}

// The answer takes the way through the queue, so the handler runs from update() and not inside the
// sender's call.
void NetManager::answerHere(NetBase* packet, const char* text) {
  ProtocolPacket frame;
  frame.set_state(0);
  frame.set_descrip(text);
  packet->d_answeredByCore = true;
  d_recvQueue.push_back({packet, frame});
}

CMD_PROCESS NetManager::getCurPkgProcess() const {
  // Both numbers include the length prefix: a body of 1000 bytes has a total of 1004.
  const auto progress = d_link.progress();
  return {d_progressCommand, progress.total, progress.received};
}

// --- Each frame

void NetManager::update() {
  // Events come before the time-out check, so that a reply that has just arrived still counts.
  handleEvents();
  CheckTimeOutTB();
  if (d_connState == connecting || d_connState == connected) recvNetPacket();
  continueReconnect();
  // Lost packets stay alive during a reconnect and while the dialog is up; their owners can't ask
  // again in between.
  if (!d_reconnect && d_waitState != timedOut) dropLost();
  const bool awaitsReply = d_packetTB && d_waitState == reply && d_connState != failed;
  if (!awaitsReply && !(d_reconnect && !d_reconnect->reloginSent)) d_busy.reset();
}

void NetManager::handleEvents() {
  for (auto& event : d_link.takeEvents()) {
    // A server error in one event makes the rest of the batch void.
    if (d_connState == failed) return;
    switch (event.kind) {
      case NetLink::Event::connected:
        d_connState = connected;
        noteConnect(true);
        break;
      case NetLink::Event::gaveUp:
        d_connState = idle;
        noteConnect(false);
        break;
      case NetLink::Event::connectFailed:
        noteConnect(false);
        break;
      case NetLink::Event::lost:
        d_connState = connecting;
        d_isResuming = true;
        // CheckTimeOutTB() compares this number with that of the request under way: if they match,
        // the reply can't come and the short time-out applies.
        d_lostMsgId = event.number;
        break;
      case NetLink::Event::received: {
        ProtocolPacket frame;
        if (!parseMessage(event.body, frame)) {  // what could be read of it says whose it is
          frame.set_state(1);
          frame.set_data(unreadable);
        }
        handleFrame(frame);
        break;
      }
    }
  }
}

void NetManager::handleFrame(ProtocolPacket& frame) {
  std::cout << "command:" << frame.command() << "\nstate:" << frame.state() << std::endl;
  if (frame.state() < 0 && frame.msgid() != 0) return NetworkError(frame);
  if (frame.command() == push::frame) {
    // With no request under way, a push queues behind answers not yet handled, so it can't
    // overtake a reply that came before it.
    if (d_packetTB || d_recvQueue.empty()) return deliverPushes(frame);
    d_recvQueue.push_back({nullptr, std::move(frame)});
    return;
  }
  // A reply that comes after its time-out is dropped: the retry dialog is up.
  if (!d_packetTB || frame.msgid() != d_packetTB->d_msgId || d_waitState != reply) return;
  d_waitState = nothing;
  const bool isOfSession = !belongsToLogin(d_packetTB->getCommand());
  const bool isFollowUp = d_packetTB->d_isFollowUp;  // a server may close after each reply, also to these
  d_recvQueue.push_back({std::exchange(d_packetTB, nullptr), std::move(frame)});
  d_delegate->display(NetManagerDelegate::cancelSpinner);
  // The first awaited reply after a loss clears the flag. If it belongs to the session, the
  // session has survived, and the delegate may catch up; what it sends meanwhile is marked as
  // follow-up.
  if (!std::exchange(d_isResuming, false) || !isOfSession || isFollowUp) return;
  d_isFollowingUp = true;
  d_delegate->sessionGoesOn();
  d_isFollowingUp = false;
}

void NetManager::NetworkError(const ProtocolPacket& frame) {
  log("net: server error %d: %s", frame.state(), frame.descrip().c_str());
  const bool isOfSession = d_packetTB && !belongsToLogin(d_packetTB->getCommand());
  if (d_isResuming && isOfSession && frame.state() != loggedInElsewhere) {  // the session has ended with its connection
    d_packetTB->d_answeredByCore = true;
    return reconnect();
  }
  // In this state events are ignored and no time-out is checked until a new connection is asked
  // for or the old one dropped.
  d_connState = failed;
  d_link.hold();
  if (d_packetTB) answerHere(std::exchange(d_packetTB, nullptr), "System Error!!");
  d_delegate->ShowError(frame.state(), frame.descrip());
}

// What is answered during the pass waits for the next.
void NetManager::recvNetPacket() {
  // The count is taken beforehand, and the second test covers a handler that empties the queue.
  for (size_t count = d_recvQueue.size(); count > 0 && !d_recvQueue.empty(); --count) {
    const Answer answer = std::move(d_recvQueue.front());
    d_recvQueue.pop_front();
    dispatch(answer);
  }
  if (d_packetTB || d_waitList.empty() || d_waitState == timedOut) return;
  NetBase* next = d_waitList.front();
  d_waitList.pop_front();
  launch(next);
}

void NetManager::dispatch(const Answer& answer) {
  const auto& [packet, frame] = answer;
  if (!packet) {
    // These pushes came before any request that is now under way, so afterReply() must not make
    // them wait for its reply.
    d_arePushesOlder = true;
    deliverPushes(frame);
    d_arePushesOlder = false;
    return;
  }
  // Read before the handling, because the branch for state 3 sets the same mark.
  const bool wasAwaited = !packet->isAnsweredByCore();
  if (frame.has_systemtime()) GlobalTime::getInstance()->checkTime(frame.systemtime());
  if (hasResponse(packet->getCommand(), frame))
    packet->onRecv(1, frame.data());
  else if (frame.state() == 3 && !belongsToLogin(packet->getCommand())) {
    packet->d_answeredByCore = true;
    d_delegate->showTip(frame.descrip());
  } else
    packet->onRecv(frame.state(), frame.descrip());
  // Asked after onRecv(), which may be what finds the response damaged.
  if (packet->leavesDoubt()) offerRetry();
  drop(packet);
  if (wasAwaited) replyIsOver(true);
}

// The call gets true once a reply has been handled, and false if the request is given up or there
// is nothing to wait for.
void NetManager::afterReply(Callback<bool> call) {
  if (!d_packetTB || d_arePushesOlder) return call(false);
  d_afterReply.push_back(std::move(call));
}

void NetManager::replyIsOver(bool isAnswered) {
  // The list is emptied first, so a call that registers again waits for the next reply.
  for (const auto& call : std::exchange(d_afterReply, {})) call(isAnswered);
}

// --- Time-out and recovery

void NetManager::CheckTimeOutTB() {
  if (!d_packetTB || d_waitState != reply || d_connState == failed) return;
  const bool isLost = d_packetTB->d_msgId == d_lostMsgId;
  // Each part of a frame that goes or comes starts the time anew, so a long download isn't cut
  // off.
  const double lastSign = std::max(d_packetTB->d_startTime, d_link.lastTransfer());
  if (secondsSince(lastSign) <= (isLost ? lossTimeOut : d_packetTB->d_timeOut)) return;
  // A frame that could still be taken back never reached the server, so it leaves no doubt about
  // what was done.
  const bool hasLeft = !d_link.takeBack();
  const bool asksPlayer = belongsToLogin(d_packetTB->getCommand()) || (hasLeft && d_packetTB->leavesDoubt());
  // A server that answers nothing but logins must not be stormed by them.
  if (!asksPlayer && secondsSince(d_reconnectTime) <= d_packetTB->d_timeOut) return;
  log("net: no reply to 0x%x", d_packetTB->getCommand());
  if (d_reconnect && d_reconnect->result == Reconnect::trying) return RetryBackTB();  // it goes on
  asksPlayer ? offerRetry() : reconnect();
}

void NetManager::reconnect() {
  d_reconnect = Reconnect{};
  d_reconnectTime = clock::now();
  // This clears d_isResuming through disconnect(), so the flag has to be set afterwards.
  connectAnew();
  d_isResuming = true;  // a poll may leave before the login
}

// The dialog's button connects anew.
void NetManager::offerRetry() {
  // Until RetryBackTB() ends this state, new requests queue up and late replies are dropped.
  d_waitState = timedOut;
  d_link.hold();
  d_delegate->display(NetManagerDelegate::retry);
}

void NetManager::noteConnect(bool success) {
  if (!d_reconnect) return;
  auto& [result, failures, reloginSent] = *d_reconnect;
  // Failures count 1, 2, 3; the next event gives up if at least 16 seconds have passed, and
  // otherwise a failure starts again from 0.
  const bool tooLong = failures > reconnectFailures && secondsSince(d_reconnectTime) > reconnectPatience;
  if (tooLong)
    result = Reconnect::givenUp;
  else if (success)
    result = Reconnect::done;
  else
    failures = failures > reconnectFailures ? 0 : failures + 1;
}

void NetManager::continueReconnect() {
  if (!d_reconnect) return;
  if (d_reconnect->result == Reconnect::givenUp) return tbTimeOutAutoConnectFail();
  // The mark is set along with the test, so the login is sent once per reconnect.
  if (d_reconnect->result != Reconnect::done || std::exchange(d_reconnect->reloginSent, true)) return;
  d_delegate->ResetNetworkNotice();
  d_delegate->tbTimeOutAutoLogin();
}

void NetManager::tbTimeOutAutoConnectSuccess() {
  d_reconnect.reset();
  d_delegate->display(NetManagerDelegate::reconnected);
}

void NetManager::tbTimeOutAutoConnectFail() {
  d_reconnect.reset();
  offerRetry();
}

// Gives up the request under way and those that wait.
void NetManager::RetryBackTB() {
  // Otherwise the frame could still leave after its packet was given up. The callbacks come last,
  // when a new request can be launched again.
  d_link.takeBack();
  if (d_packetTB) d_lost.push_back(std::exchange(d_packetTB, nullptr));
  for (NetBase* packet : std::exchange(d_waitList, {})) d_lost.push_back(packet);
  d_waitState = nothing;
  replyIsOver(false);
}

void NetManager::dropLost() {
  // A packet lost while these are deleted lands in the fresh list.
  for (NetBase* packet : std::exchange(d_lost, {})) drop(packet);
}

// When the session ends, what an owner asks in place of his lost request must not reach the next one.
void NetManager::dropLostForGood() {
  // The former value is restored, so a nested call doesn't reopen sending too early.
  const bool wasClosed = std::exchange(d_isClosed, true);
  dropLost();
  d_isClosed = wasClosed;
}

void NetManager::clearRecvQueen() {
  d_reconnect.reset();
  RetryBackTB();
  for (const Answer& answer : std::exchange(d_recvQueue, {})) d_lost.push_back(answer.packet);
  dropLostForGood();
}

// Unlike reconnect(), this deletes the lost packets at once and lets their owners send nothing in
// the meantime. Answers already received stay queued.
void NetManager::NetworkReset() {
  connectAnew();
  dropLostForGood();
}

void NetManager::connectAnew() {
  RetryBackTB();
  disconnect();
  d_connState = connecting;
  if (d_port != 0) d_link.connect(d_host, d_port);
}

void NetManager::NetworkResetIpAndPort() {
  d_host.clear();
  d_port = 0;
  disconnect();
}

void NetManager::disconnect() {
  d_link.disconnect();
  d_connState = idle;
  d_isResuming = false;
}

void NetManager::NetworkErrorHandle() { backToLogin(true); }
void NetManager::NetworLoginHandle() { backToLogin(false); }

void NetManager::backToLogin(bool loginAgain) {
  // Ended first, or continueReconnect() could still log in after the game has been left.
  d_reconnect.reset();
  NetworkReset();
  d_delegate->ResetNetworkNotice();
  d_delegate->exitGame(loginAgain);
}
