// Asks the game server something. A request is a command, its message, who asks, and what the reply does:
//
//   request(cmd::bag, {}, this, &BagView::show);  // void show(const ItemResponse& reply)
//
//   TeamRequest message;
//   message.set_teamno(2);
//   request(cmd::changeTeam, message, this, [this](const TeamResponse& reply) { apply(reply); });
//
// It ends later, on the main thread, in exactly one of three ways, of which its owner hears only while he lives:
// - done: the reply; an empty one for state 2 of a command that is declared with `alsoState2`.
// - refused: any other state, or a damaged reply. A tip shows the server's words, so nobody has to.
// - lost: no reply came, or one that the network core has shown itself, or a damaged one after which the game is loaded
//   anew.
//
// What else is to happen follows `done`, in any order:
//
//   request(cmd::shootArrow, message, this, &Range::hit, onFailure(&Range::lowerBow));
//   request(cmd::reportAction, message, this, &Hub::reported, onFailure(&Hub::goOn), noTip);
//
// What the server may have done is never guessed. When the reply of a command that changes something is lost or
// damaged, the player is asked to try again, which loads the game anew. What needs no such care is marked `harmless` in
// protos/commands.h. Where he often is, he stays on his screen: the request names the command that brings the state of
// things, and who sends it and shows the answer:
//
//   request(cmd::raiseLantern, {}, this, &FindCtr::raised, orAsk(cmd::lantern, &FindCtr::requestGetSkyLanternInfo));
//
// His numbers and his bag are asked for, too. Until that state has come, for whomever, the same request asks again in
// place of acting, ends as lost, and says so in a tip.
#pragma once

#include <functional>

#include "engine/Callback.h"
#include "engine/Log.h"
#include "net/NetBase.h"
#include "net/Payment.h"
#include "protos/commands.h"
#include "protos/parse.h"

// The way to the server: NetManager::sendNetPacket, except where a test answers itself.
extern std::function<int(NetBase* packet)> sendNetPacket;

// The ways to the player and to his numbers, set by whoever builds the game's scene.
extern std::function<void(const std::string& why)> tellRefusal;
extern std::function<void()> askForNumbers;
inline constexpr char noReasonGiven[] = "网络不给力,请重试";

template <class Ask>
struct OrAsk {
  int state = 0;
  Ask ask;
};

// What every request does, whatever its messages.
class RequestBase : public NetBase {
 public:
  enum class Manner { usual, withoutTip, withoutSpinner };
  template <auto slot, class Handler>
  struct Option {
    Handler handler;
  };

  RequestBase(int command, int traits, std::string message);
  ~RequestBase() override;
  void onRecv(int state, const std::string& payload) override;
  bool leavesDoubt() const override;
  int send();  // may delete it at once

  void take(const void* owner, Manner manner);
  template <class Owner, auto slot, class Handler>
  void take(Owner* owner, const Option<slot, Handler>& option) {
    this->*slot = {owner, option.handler};
  }
  template <class Owner, class Ask>
  void take(Owner* owner, const OrAsk<Ask>& option) {
    question = {option.state, {owner, option.ask}};
  }

  engine::Callback<> failed, lost;
  engine::Callback<int, const std::string&> refused;

 private:
  virtual bool deliver(const std::string& reply) = 0;  // false when it is damaged
  void refuse(int state, const std::string& text);
  void askForState();
  const int traits;
  bool showsTip = true, answered = false;
  Paying paying;
  OrAsk<engine::Callback<>> question;
};

// void(): undoes something when it is refused or lost. The tip still comes, after it.
template <class Handler>
RequestBase::Option<&RequestBase::failed, Handler> onFailure(Handler handler) {
  return {handler};
}

// void(int state, const std::string& why), in place of the tip. A damaged reply has state 0; `why` is never empty.
template <class Handler>
RequestBase::Option<&RequestBase::refused, Handler> onRefusal(Handler handler) {
  return {handler};
}

// void(). After a time-out it comes when the player is logged in again, so it may ask something else.
template <class Handler>
RequestBase::Option<&RequestBase::lost, Handler> onLoss(Handler handler) {
  return {handler};
}

// See above. Without `ask` the command is sent anyway.
template <class Ask = engine::Callback<>>
OrAsk<Ask> orAsk(int state, Ask ask = {}) {
  return {state, ask};
}

inline constexpr auto noTip = RequestBase::Manner::withoutTip;  // for reports and automatic follow-ups
inline constexpr auto noSpinner = RequestBase::Manner::withoutSpinner;
inline constexpr auto asUsual = RequestBase::Manner::usual;  // isWalking ? noSpinner : asUsual

template <class Response>
class RequestPacket : public RequestBase {
 public:
  using RequestBase::RequestBase;
  engine::Callback<const Response&> done;

 private:
  bool deliver(const std::string& bytes) override {
    Response reply;
    if (!parseMessage(bytes, reply)) return false;
    done(reply);
    return true;
  }
};

// 1 when it leaves at once, else 0.
template <class Command, class Owner = engine::Object, class Done = std::nullptr_t, class... Options>
int request(const Command& command, const typename Command::Request& message, Owner* owner = nullptr, Done done = {},
            Options... options) {
  auto* packet =
      new RequestPacket<typename Command::Response>(command, command.traits, message.SerializePartialAsString());
  if constexpr (!std::is_null_pointer_v<Done>) packet->done = {owner, done};
  (packet->take(owner, options), ...);
  return packet->send();
}

// The same without spinner and tip, for what the player didn't ask for himself.
template <class Command, class Owner = engine::Object, class Done = std::nullptr_t, class... Options>
int requestQuietly(const Command& command, const typename Command::Request& message, Owner* owner = nullptr,
                   Done done = {}, Options... options) {
  return request(command, message, owner, done, noSpinner, noTip, options...);
}
