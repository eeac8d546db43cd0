/*
 * Adds the player's channel and sub-channel to an account request and sorts the answer into
 * success or a reason in words.
 */
#include "login/AccountRequest.h"

#include "bridge/JavaBridge.h"

namespace {
constexpr int alsoReply = 5;  // a state whose text may be a reply
}

void requestAccount(const UserCommand& command, UserRequest message, engine::Callback<const UserResponse&> done,
                    engine::Callback<const std::string&> refused) {
  message.set_channelid(tqPayGetChanelId());
  message.set_subchannelid(tqPayGetSubChanelId());
  const auto read = [done, refused](const UserResponse& reply) {
    reply.optag() == 0 ? done(reply) : refused(reply.errmsg().empty() ? noReasonGiven : reply.errmsg());
  };
  // With state 5 the payload counts as a reply if it parses and has an optag or an id; otherwise
  // it is itself the reason.
  const auto readOther = [read, refused](int state, const std::string& payload) {
    UserResponse reply;
    const bool isReply = state == alsoReply && parseMessage(payload, reply) && (reply.has_optag() || reply.has_id());
    isReply ? read(reply) : refused(payload);
  };
  request(command, message, done.owner(), read, onRefusal(readOther));
}
