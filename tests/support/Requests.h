// Takes the requests of a test instead of the network, which answers them itself:
//
//   Requests requests;
//   team->changeTeamRequest(2);
//   EXPECT_EQ(requests.take(cmd::changeTeam).teamno(), 3);
//   requests.answer(TeamResponse());
#pragma once

#include <gtest/gtest.h>

#include <deque>
#include <memory>

#include "net/Request.h"
#include "protos/User.pb.h"

class Requests {
 public:
  Requests() {
    sendNetPacket = [this](NetBase* packet) {
      waiting.emplace_back(packet);
      return 1;
    };
  }
  ~Requests() {
    std::exchange(waiting, {});  // what their owners ask for in place of them goes nowhere
    RequestPacket<LoadDataResponse>(cmd::loadData, 0, "").onRecv(1, "");  // a new login ends all doubts
    sendNetPacket = network;
  }
  Requests(const Requests&) = delete;

  // The oldest unanswered request, which must be of this command; its message.
  template <class Command>
  typename Command::Request take(const Command& command) {
    typename Command::Request message;
    if (waiting.empty()) {
      ADD_FAILURE() << "no request";
      return message;
    }
    EXPECT_EQ(waiting.front()->getCommand(), command);
    EXPECT_TRUE(parseMessage(waiting.front()->getSendBuf(), message));
    return message;
  }
  void answer(const google::protobuf::MessageLite& reply) { answer(1, reply.SerializePartialAsString()); }
  void answer(int state, const std::string& payload) {
    ASSERT_FALSE(waiting.empty());
    const std::unique_ptr<NetBase> packet = std::move(waiting.front());
    waiting.pop_front();
    packet->onRecv(state, payload);
  }
  void lose() {  // no answer will come; its owner may ask something else at once
    ASSERT_FALSE(waiting.empty());
    const std::unique_ptr<NetBase> packet = std::move(waiting.front());
    waiting.pop_front();
  }
  size_t count() const { return waiting.size(); }
  bool isNext(int command) const { return !waiting.empty() && waiting.front()->getCommand() == command; }

 private:
  const std::function<int(NetBase*)> network = sendNetPacket;
  std::deque<std::unique_ptr<NetBase>> waiting;
};
