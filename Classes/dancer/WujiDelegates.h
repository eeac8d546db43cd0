// What the dancers' screens ask of their controller.
#pragma once

#include <cstdint>

struct ProtocolWujiLayer {
  virtual ~ProtocolWujiLayer() = default;
  virtual void wujiYQRequest(int64_t dancerId) {}     // invites her
  virtual void wujiZXWYRRequest(int64_t dancerId) {}  // starts a dance
  virtual void wujiSHRequest(int64_t dancerId) {}     // gives flowers
  virtual void wujiSZRequest() {}                     // gives diamonds
  virtual void wujiWCWYRRequest(int64_t dancerId) {}  // ends the dance
  virtual void wujiCMRequest(int64_t dancerId) {}     // pays for her mood
  virtual void wujireXinRequest() {}                  // her mood has run out
  virtual void closeWujiLayer() {}
  virtual void WujiListLayerDismiss() {}
};
