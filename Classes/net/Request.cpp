/*
 * Carries a request from send() to its one end. The packet goes to the network core, or is deleted
 * at once when the same payment is under way or an earlier outcome is in doubt. A reply settles it
 * in onRecv(); if it is destroyed without one, the destructor reports the loss. The doubts outlive
 * the packets and hold back later requests until the state asked for has arrived.
 */
#include "net/Request.h"

#include <map>

#include "net/NetManager.h"

std::function<int(NetBase*)> sendNetPacket = [](NetBase* packet) {
  return NetManager::getInstance()->sendNetPacket(packet);
};

std::function<void(const std::string&)> tellRefusal = [](const std::string&) {};
std::function<void()> askForNumbers = [] {};

static std::map<int, int> doubts;  // command, and the one whose reply ends the doubt

RequestBase::RequestBase(int command, int traits, std::string message) : traits(traits) {
  setCommand(command);
  setData(std::move(message));
}

int RequestBase::send() {
  const bool costs = traits & cmd::costs, isSecondTap = costs && isPaying(getCommand());
  // Clearing the question keeps the destructor from noting a doubt about a request that was never
  // sent.
  if (isSecondTap)
    question = {};
  else if (costs)
    paying = stillPaying(getCommand());
  const bool isInDoubt = question.state && doubts.contains(getCommand());
  if (!isSecondTap && !isInDoubt) return sendNetPacket(this);
  const bool tells = isInDoubt && showsTip;
  delete this;
  if (tells) tellRefusal(noReasonGiven);
  return 0;
}

RequestBase::~RequestBase() {
  if (answered) return;
  // Gives up this packet's hold on the payment first, so that a handler may send the command
  // again.
  paying = nullptr;
  failed();
  lost();
  if (!isAnsweredByCore()) askForState();
}

void RequestBase::take(const void*, Manner manner) {
  if (manner == Manner::withoutTip) showsTip = false;
  if (manner == Manner::withoutSpinner) setMsgType(quiet);
}

bool RequestBase::leavesDoubt() const {
  return !answered && !isAnsweredByCore() && !question.state && !(traits & cmd::harmless);
}

void RequestBase::onRecv(int state, const std::string& payload) {
  constexpr int withMessage = 1, withoutMessage = 2;
  paying = nullptr;
  const bool isDone = state == withMessage || (state == withoutMessage && traits & cmd::alsoState2);
  if (isDone && !deliver(state == withMessage ? payload : "")) {
    engine::log("damaged reply to request 0x%x", getCommand());
    // answered is still false here, so the destructor will run failed and lost.
    if (leavesDoubt()) return;  // it ends as lost
    answered = true;
    refuse(0, {});
    return askForState();
  }
  answered = true;
  if (!isDone) return refuse(state, payload);
  // A lost raiseLantern (0x10009) that names lantern (0x10006) is released by any successful
  // lantern reply; loadData releases all doubts.
  std::erase_if(doubts,
                [this](const auto& doubt) { return doubt.second == getCommand() || getCommand() == cmd::loadData; });
}

// The tip comes last: it lies above a screen that a handler opens.
void RequestBase::refuse(int state, const std::string& text) {
  const std::string why = text.empty() ? noReasonGiven : text;
  const bool tells = showsTip && !refused && !isAnsweredByCore();
  failed();
  refused(state, why);
  if (tells) tellRefusal(why);
}

void RequestBase::askForState() {
  if (!question.state) return;
  doubts[getCommand()] = question.state;
  askForNumbers();
  question.ask();
}
