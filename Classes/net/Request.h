// Asks the game server something. A request is a command, its message, and what the reply does:
//
//   request(cmd::bag, {}, {this, &BagView::show});  // void show(const ItemResponse& reply)
//
//   TeamRequest message;
//   message.set_teamno(2);
//   request(cmd::changeTeam, message, {this, [this](const TeamResponse& reply) { apply(reply); }});
//
// The reply comes later, on the main thread, while its owner lives. A refusal or a damaged reply changes nothing,
// unless the request says what to do then:
//
//   request(cmd::findPassword, message, {this, &Form::sent}, {this, &Form::refused});
#pragma once

#include <functional>

#include "engine/Callback.h"
#include "engine/Log.h"
#include "net/NetBase.h"
#include "protos/commands.h"
#include "protos/parse.h"

// The server's state and text. State 0: refused, damaged, or not logged in; below 0: a server error. For a few commands
// 2 is a success without a message.
using OnRefusal = engine::Callback<int, const std::string&>;

template <class Response>
class RequestPacket : public NetBase {
 public:
  RequestPacket(engine::Callback<const Response&> done, OnRefusal refused)
      : done_(std::move(done)), refused_(std::move(refused)) {}

  void onRecv(int state, const std::string& payload) override {
    if (state != 1) return refused_(state, payload);
    Response reply;
    if (parseMessage(payload, reply)) return done_(reply);
    engine::log("damaged reply to request 0x%x", getCommand());
    refused_(0, {});
  }

 private:
  const engine::Callback<const Response&> done_;
  const OnRefusal refused_;
};

// The way to the server: NetManager::sendNetPacket, except where a test answers itself.
extern std::function<int(NetBase* packet)> sendNetPacket;

template <class Command>
void request(const Command& command, const typename Command::Request& message,
             engine::Callback<const typename Command::Response&> done = {}, OnRefusal refused = {},
             NetBase::MsgType type = NetBase::normal) {
  auto* packet = new RequestPacket<typename Command::Response>(std::move(done), std::move(refused));
  packet->setCommand(command);
  packet->setMsgType(type);
  packet->setData(message.SerializePartialAsString());
  sendNetPacket(packet);
}
