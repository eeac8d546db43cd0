#include "army/CommonServerNoticeView.h"

#include "army/ArmyScreen.h"
#include "data/hub/CCDataCenter.h"
#include "protos/ProtocolPacket.pb.h"
#include "ui/CCLabelSTF.h"

CommonServerNoticeView::CommonServerNoticeView(const ServerNoticeResponse& notice) {
  constexpr int aboveTheMask = -351;
  setTouchPriority(aboveTheMask);
  addBackdrop(this, 128);
  Sprite* panel = place(this, makePicture("SH_UI_aban_04b.png"), {240, 400});
  const float middle = panel->getContentSize().width / 2;

  auto* text = CCLabelSTF::labelWithString("", {360, 2}, {0.5f, 0.5f}, "Arial", 20);
  text->setColor(yellow);
  showFitted(place(panel, text, {middle, 220}, {0.5f, 0.5f}), notice.remindtext(), 250);

  const auto confirm = [this, type = notice.pushtype(), target = notice.gotowhere()] {
    CCDataCenter::getInstance()->commonServerNoticeBtnClick(type, target);
    removeFromParent();
  };
  place(panel, Buttons::create(ButtonKind::amber, Caption::treasureOk, {this, confirm}, aboveTheMask), {middle, 35},
        {0.5f, 0});
}
