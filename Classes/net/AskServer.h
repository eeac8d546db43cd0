// Asks the game server; the usual packet in one statement. The response, parsed, reaches its handler while the handler's
// owner lives.
//
//   askServer(cmd::sellGenerals, request, {this, &CardCtr::sellResponse});
//   askServer(cmd::findPassword, request, {this, &Form::sent}, {this, [this](int state, const std::string& text) {
//     showTip(text);
//   }});
#pragma once

#include "engine/Callback.h"
#include "net/NetManager.h"
#include "protos/parse.h"

template <class Response>
class ResponsePacket : public NetBase {
 public:
  engine::Callback<const Response&> done;
  engine::Callback<int, const std::string&> refused;  // with the server's state and text; 0 for a damaged response

  void onRecv(int state, const std::string& payload) override {
    Response response;
    if (state != 1) refused(state, payload);
    else if (parseMessage(payload, response)) done(response);
    else refused(0, {});
  }
};

template <class Command>
void askServer(const Command& command, const typename Command::Request& request,
               engine::Callback<const typename Command::Response&> done = {},
               engine::Callback<int, const std::string&> refused = {}, NetBase::MsgType type = NetBase::normal) {
  auto* packet = new ResponsePacket<typename Command::Response>;
  packet->setCommand(command);
  packet->setData(request.SerializePartialAsString());
  packet->setMsgType(type);
  packet->done = std::move(done);
  packet->refused = std::move(refused);
  NetManager::getInstance()->sendNetPacket(packet);
}
