// The settings menu: a column of entries, as far as the channel has them, with help and sound in the lower corners.
#pragma once

#include "login/SettingDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/Buttons.h"

class OtherView : public CommonTouchLayer {
 public:
  explicit OtherView(Weak<protocolOtherView> delegate);
  void onEnter() override;
  void onExit() override;

 private:
  using Handler = void (protocolOtherView::*)();
  Buttons* makeButton(ButtonKind kind, Caption caption, Handler handler);
  void addColumn();
  const Weak<protocolOtherView> delegate_;
};
