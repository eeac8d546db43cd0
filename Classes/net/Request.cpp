#include "net/Request.h"

#include "net/NetManager.h"

std::function<int(NetBase*)> sendNetPacket = [](NetBase* packet) {
  return NetManager::getInstance()->sendNetPacket(packet);
};

std::function<void(const std::string&)> tellRefusal = [](const std::string&) {};

RequestBase::RequestBase(int command, bool takesState2, std::string message) : takesState2(takesState2) {
  setCommand(command);
  setData(std::move(message));
}

RequestBase::~RequestBase() {
  if (answered) return;
  failed();
  lost();
}

void RequestBase::take(const void*, Manner manner) {
  if (manner == Manner::withoutTip) showsTip = false;
  if (manner == Manner::withoutSpinner) setMsgType(quiet);
}

void RequestBase::onRecv(int state, const std::string& payload) {
  constexpr int withMessage = 1, withoutMessage = 2;
  answered = true;
  if (state != withMessage && !(state == withoutMessage && takesState2)) return refuse(state, payload);
  if (deliver(state == withMessage ? payload : "")) return;
  engine::log("damaged reply to request 0x%x", getCommand());
  refuse(0, {});
}

// The tip comes last: it lies above a screen that a handler opens.
void RequestBase::refuse(int state, const std::string& text) {
  const std::string why = text.empty() ? noReasonGiven : text;
  const bool tells = showsTip && !refused && !isAnsweredByCore();
  failed();
  refused(state, why);
  if (tells) tellRefusal(why);
}
