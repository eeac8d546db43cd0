// Dancers: the one whom the player has invited raises the attributes of his whole line-up. She gains levels by dances,
// in which he gives her flowers or diamonds, and a passing bonus by her mood.
//
// Each reply goes into WujiLogic, then to the screen, and "WUJI_INFO_UPDATA" tells the team that its worth has changed.
#pragma once

#include <optional>

#include "app/Singleton.h"
#include "dancer/WujiDelegates.h"
#include "protos/commands.h"
#include "ui/OpenScreen.h"

class WujiLayer;
class WujiListLayer;

class WujiCtr : public engine::Object, public Singleton<WujiCtr>, public ProtocolWujiLayer {
 public:
  void initWujiLogic();  // fetches the dancers and opens their screen

  void wujiYQRequest(int64_t dancerId) override;
  void wujiZXWYRRequest(int64_t dancerId) override;
  void wujiSHRequest(int64_t dancerId) override;
  void wujiSZRequest() override;
  void wujiWCWYRRequest(int64_t dancerId) override;
  void wujiCMRequest(int64_t dancerId) override;
  void wujireXinRequest() override;
  void closeWujiLayer() override;
  void WujiListLayerDismiss() override;

 private:
  void wujiallInfoResponse(const DancerSystemResponse& reply);
  void ask(DancerSystemCommand command, std::optional<int64_t> dancerId, void (WujiLayer::*result)());

  OpenScreen<WujiListLayer> listLayer;
};
