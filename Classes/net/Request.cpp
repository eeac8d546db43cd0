#include "net/Request.h"

#include "engine/Log.h"

namespace {

class RequestPacket : public NetBase {
 public:
  RequestPacket(std::function<bool(const std::string&)> reply, OnRefusal refused)
      : reply(std::move(reply)), refused(std::move(refused)) {}

  void onRecv(int state, const std::string& payload) override {
    if (state != 1) return refused(state, payload);
    if (reply(payload)) return;
    engine::log("damaged reply to request 0x%x", getCommand());
    refused(0, "");
  }

 private:
  const std::function<bool(const std::string&)> reply;
  const OnRefusal refused;
};

}  // namespace

std::function<bool(NetBase*)> sendNetPacket = [](NetBase* packet) {
  delete packet;
  return false;
};

bool request_detail::send(int command, const google::protobuf::MessageLite& message, bool quiet,
                          std::function<bool(const std::string&)> reply, OnRefusal refused) {
  auto* packet = new RequestPacket(std::move(reply), std::move(refused));
  packet->setCommand(command);
  packet->setMsgType(quiet ? NetBase::quiet : NetBase::normal);
  packet->setData(message.SerializePartialAsString());
  return sendNetPacket(packet);
}
