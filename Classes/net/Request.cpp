#include "net/Request.h"

#include "net/NetManager.h"

std::function<int(NetBase*)> sendNetPacket = [](NetBase* packet) {
  return NetManager::getInstance()->sendNetPacket(packet);
};

std::function<void(const std::string&)> tellRefusal = [](const std::string&) {};

RequestBase::RequestBase(int command, int traits, std::string message) : traits(traits) {
  setCommand(command);
  setData(std::move(message));
}

int RequestBase::send() {
  if (!(traits & cmd::costs)) return sendNetPacket(this);
  const bool isFirst = !isPaying(getCommand());
  if (isFirst) paying = stillPaying(getCommand());
  if (isFirst && !payment::isInDoubt(getCommand())) return sendNetPacket(this);
  const bool tells = isFirst && showsTip && !question.ask;  // no screen shows that this tap hasn't paid
  delete this;
  if (tells) tellRefusal(noReasonGiven);
  return 0;
}

RequestBase::~RequestBase() {
  if (answered) return;
  const bool mayHavePaid = std::exchange(paying, nullptr) && !isAnsweredByCore();
  failed();
  lost();
  if (mayHavePaid) payment::ask(getCommand(), question);
}

void RequestBase::take(const void*, Manner manner) {
  if (manner == Manner::withoutTip) showsTip = false;
  if (manner == Manner::withoutSpinner) setMsgType(quiet);
}

void RequestBase::onRecv(int state, const std::string& payload) {
  constexpr int withMessage = 1, withoutMessage = 2;
  answered = true;
  const bool hasPaid = std::exchange(paying, nullptr) != nullptr;
  if (state != withMessage && !(state == withoutMessage && traits & cmd::alsoState2)) return refuse(state, payload);
  if (deliver(state == withMessage ? payload : "")) return payment::settle(getCommand());
  engine::log("damaged reply to request 0x%x", getCommand());
  refuse(0, {});
  if (hasPaid) payment::ask(getCommand(), question);
}

// The tip comes last: it lies above a screen that a handler opens.
void RequestBase::refuse(int state, const std::string& text) {
  const std::string why = text.empty() ? noReasonGiven : text;
  const bool tells = showsTip && !refused && !isAnsweredByCore();
  failed();
  refused(state, why);
  if (tells) tellRefusal(why);
}
