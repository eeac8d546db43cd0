// Asks the game server something. A request is a command, its message, and what the reply does:
//
//   request(cmd::bag, {}, {this, &ShopLogic::setBagList});
//
//   TeamRequest message;
//   message.set_teamno(2);
//   request(cmd::changeTeam, message, {this, [this](const TeamResponse& reply) { apply(reply); }});
//
// The reply comes later, on the main thread; one request is under way at a time. Nothing is called when the owner is
// gone. Refusals and damaged replies change nothing, unless the request says what to do:
//
//   request(cmd::reportBug, message, {this, &OptionCtr::sent}, {this, [this](int state, const std::string& text) { …
//   }});
#pragma once

#include <functional>
#include <type_traits>

#include "engine/Callback.h"
#include "net/NetBase.h"
#include "protos/commands.h"
#include "protos/parse.h"

template <class Message>
using OnReply = engine::Callback<const Message&>;
// State and the server's text. 0 refused, damaged or without connection, below 0 a server error; for a few commands 2
// is a success without a message.
using OnRefusal = engine::Callback<int, const std::string&>;

// The road to the server. True when the packet goes out at once, false when it waits. Tests put themselves here.
extern std::function<bool(NetBase* packet)> sendNetPacket;

namespace request_detail {
bool send(int command, const google::protobuf::MessageLite& message, bool quiet,
          std::function<bool(const std::string& payload)> reply, OnRefusal refused);

template <class Request, class Response>
bool send(int command, const Request& message, bool quiet, OnReply<Response> done, OnRefusal refused) {
  return send(
      command, message, quiet,
      [done = std::move(done)](const std::string& payload) {
        Response reply;
        if (!parseMessage(payload, reply)) return false;
        done(reply);
        return true;
      },
      std::move(refused));
}
}  // namespace request_detail

template <class Request, class Response>
bool request(Command<Request, Response> command, const std::type_identity_t<Request>& message,
             std::type_identity_t<OnReply<Response>> done = {}, OnRefusal refused = {}) {
  return request_detail::send<Request, Response>(command, message, false, std::move(done), std::move(refused));
}

// The same without the wait spinner, for what the player didn't ask for himself.
template <class Request, class Response>
bool requestQuietly(Command<Request, Response> command, const std::type_identity_t<Request>& message,
                    std::type_identity_t<OnReply<Response>> done = {}, OnRefusal refused = {}) {
  return request_detail::send<Request, Response>(command, message, true, std::move(done), std::move(refused));
}
