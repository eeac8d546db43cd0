// The newbie dialog: one of three pictures over the dimmed screen, until the player touches anywhere.
#pragma once

#include "guide/GuideDelegates.h"
#include "ui/BaseLayer.h"

class XiaoBaiLayer : public BaseLayer {
 public:
  explicit XiaoBaiLayer(int dialogType);  // 1, 2, or any other
  void setDelegate(Weak<ProtocolXiaoBaiLayer> delegate) { delegate_ = std::move(delegate); }

  void touchEnded(const Touch&) override;
  void onExit() override;

 private:
  Weak<ProtocolXiaoBaiLayer> delegate_;
};
