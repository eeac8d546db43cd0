// Asks the game server something. A request is a command, its message, who asks, and what the reply does:
//
//   request(cmd::bag, {}, this, &BagView::show);  // void show(const ItemResponse& reply)
//
//   TeamRequest message;
//   message.set_teamno(2);
//   request(cmd::changeTeam, message, this, [this](const TeamResponse& reply) { apply(reply); });
//
// The reply comes later, on the main thread, and only while its owner lives. A refusal or a damaged reply changes
// nothing, unless the request says what to do then:
//
//   // void refused(int state, const std::string& why)
//   request(cmd::findPassword, message, this, &Form::sent, &Form::refused);
//
// State 0: refused, damaged, or not logged in, and the server's text or ""; below 0: a server error. For a few commands
// 2 is a success without a message.
#pragma once

#include <functional>

#include "engine/Callback.h"
#include "engine/Log.h"
#include "net/NetBase.h"
#include "protos/commands.h"
#include "protos/parse.h"

// The way to the server: NetManager::sendNetPacket, except where a test answers itself.
extern std::function<int(NetBase* packet)> sendNetPacket;

template <class Response>
class RequestPacket : public NetBase {
 public:
  engine::Callback<const Response&> done;
  engine::Callback<int, const std::string&> refused;
  engine::Callback<> lost;  // it went without a reply, or with one that the core itself has shown

  ~RequestPacket() override {
    if (!answered) lost();
  }
  void onRecv(int state, const std::string& payload) override {
    answered = true;
    if (state != 1) return refused(state, payload);
    Response reply;
    if (parseMessage(payload, reply)) return done(reply);
    engine::log("damaged reply to request 0x%x", getCommand());
    refused(0, {});
  }

 private:
  bool answered = false;
};

// The packet of a request, for those who want more of it than request() does; send it with sendNetPacket().
template <class Command, class Owner = engine::Object, class Done = std::nullptr_t, class Refused = std::nullptr_t>
auto* makeRequest(const Command& command, const typename Command::Request& message, Owner* owner = nullptr,
                  Done done = {}, Refused refused = {}, NetBase::MsgType type = NetBase::normal) {
  auto* packet = new RequestPacket<typename Command::Response>;
  packet->setCommand(command);
  packet->setMsgType(type);
  packet->setData(message.SerializePartialAsString());
  if constexpr (!std::is_null_pointer_v<Done>) packet->done = {owner, done};
  if constexpr (!std::is_null_pointer_v<Refused>) packet->refused = {owner, refused};
  return packet;
}

// 1 when it leaves at once, else 0.
template <class Command, class Owner = engine::Object, class Done = std::nullptr_t, class Refused = std::nullptr_t>
int request(const Command& command, const typename Command::Request& message, Owner* owner = nullptr, Done done = {},
            Refused refused = {}, NetBase::MsgType type = NetBase::normal) {
  return sendNetPacket(makeRequest(command, message, owner, done, refused, type));
}

// The same without the wait spinner, for what the player didn't ask for himself.
template <class Command, class Owner = engine::Object, class Done = std::nullptr_t, class Refused = std::nullptr_t>
int requestQuietly(const Command& command, const typename Command::Request& message, Owner* owner = nullptr,
                   Done done = {}, Refused refused = {}) {
  return request(command, message, owner, done, refused, NetBase::quiet);
}
