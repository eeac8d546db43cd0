/*
 * Turns a callback into a packet in the push registry, which parses each notice's data before the
 * callback sees it.
 */
#include "net/Push.h"

#include "engine/Log.h"
#include "net/NetServerNotice.h"
#include "protos/parse.h"
#include "protos/ProtocolPacket.pb.h"

namespace {

class PushPacket : public NetBase {
 public:
  explicit PushPacket(engine::Callback<const ServerNoticeResponse&> arrived) : arrived_(std::move(arrived)) {}
  void onRecv(int, const std::string& payload) override {
    ServerNoticeResponse notice;
    if (parseMessage(payload, notice)) return arrived_(notice);
    engine::log("damaged push 0x%x", getCommand());
  }

 private:
  engine::Callback<const ServerNoticeResponse&> arrived_;
};

}  // namespace

void listenForPush(int command, engine::Callback<const ServerNoticeResponse&> arrived) {
  auto* packet = new PushPacket(std::move(arrived));
  packet->setMsgType(NetBase::quiet);
  packet->setCommand(command);
  // Each call adds a packet of its own, so listening twice means being called twice; the registry
  // deletes them.
  NetServerNotice::getInstance()->AddServerNotice(packet);
}
