#pragma once

#include <google/protobuf/message_lite.h>

#include <climits>
#include <string_view>

// Reads a message that came from outside; every reply, request and push goes through here. False when the bytes are
// damaged: what stood before the damage is then in the message. A missing required field is no failure, and fields that
// the message doesn't declare are dropped, in nested messages too.
inline bool parseMessage(std::string_view bytes, google::protobuf::MessageLite& message) {
  return bytes.size() <= INT_MAX && message.ParsePartialFromArray(bytes.data(), static_cast<int>(bytes.size()));
}
