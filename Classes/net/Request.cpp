#include "net/Request.h"

#include "net/NetManager.h"

std::function<int(NetBase*)> sendNetPacket = [](NetBase* packet) {
  return NetManager::getInstance()->sendNetPacket(packet);
};
