// Packets that wait for pushes. Each is called for every push of its command, in the order of registration, on the main
// thread. The registry owns them.
#pragma once

#include <memory>
#include <vector>

#include "app/Singleton.h"
#include "net/NetBase.h"

class ServerNotice;

class NetServerNotice : public Singleton<NetServerNotice> {
 public:
  ~NetServerNotice() { RemoveAllServerNotice(); }
  void AddServerNotice(NetBase* packet);     // once, however often it is said
  void RemoveServerNotice(NetBase* packet);  // gives it back
  void RemoveAllServerNotice();
  void onRecvNotice(const ServerNotice& notice);

 private:
  bool isRegistered(NetBase* packet) const;
  std::vector<NetBase*> packets_;
};
