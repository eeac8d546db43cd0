/*
 * Keeps packets in registration order and passes a notice to those with its command, allowing for
 * handlers that change the registry.
 */
#include "net/NetServerNotice.h"

#include <algorithm>
#include <utility>

#include "protos/ProtocolPacket.pb.h"

bool NetServerNotice::isRegistered(NetBase* packet) const {
  return std::find(packets_.begin(), packets_.end(), packet) != packets_.end();
}

void NetServerNotice::AddServerNotice(NetBase* packet) {
  if (!isRegistered(packet)) packets_.push_back(packet);
}

void NetServerNotice::RemoveServerNotice(NetBase* packet) { std::erase(packets_, packet); }

void NetServerNotice::RemoveAllServerNotice() {
  for (NetBase* packet : std::exchange(packets_, {})) delete packet;
}

void NetServerNotice::onRecvNotice(const ServerNotice& notice) {
  // The loop runs over a copy, so a handler may add or remove packets; one added meanwhile first
  // hears the next notice.
  for (NetBase* packet : std::vector(packets_)) {
    // What a packet does may have removed others, or the registry with them.
    if (peekInstance() != this) return;
    if (isRegistered(packet) && packet->getCommand() == notice.command()) packet->onRecv(1, notice.data());
  }
}
