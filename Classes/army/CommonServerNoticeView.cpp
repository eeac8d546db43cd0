/*
 * Builds the notice panel over a backdrop; its button reports the notice's type and target to
 * CCDataCenter and then removes the layer.
 */
#include "army/CommonServerNoticeView.h"

#include "app/TextTools.h"
#include "data/hub/CCDataCenter.h"
#include "protos/ProtocolPacket.pb.h"
#include "ui/Buttons.h"
#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"

CommonServerNoticeView::CommonServerNoticeView(const ServerNoticeResponse& notice) {
  constexpr int aboveTheMask = -351;
  setTouchPriority(aboveTheMask);
  addBackdrop(this, 128);
  Sprite* panel = place(this, makePicture("SH_UI_aban_04b.png"), {240, 400});
  const float middle = panel->getContentSize().width / 2;

  constexpr float room = 250;  // above the button; a long text is made smaller
  auto* text = CCLabelSTF::labelWithString(beginningOf(notice.remindtext(), 1200), {360, 2}, {0.5f, 0.5f}, "Arial", 20);
  text->setColor(yellow);
  // A text 500 high is scaled by 250 / 500 = 0.5; one of 250 or less gets 250 / 250 = 1, so short
  // texts aren't enlarged.
  text->setScale(room / std::max(room, text->getContentSize().height));
  place(panel, text, {middle, 220}, {0.5f, 0.5f});

  // Both values are copied: the tap comes after the constructor has returned, and `notice` is a
  // mere reference.
  const auto confirm = [this, type = notice.pushtype(), target = notice.gotowhere()] {
    CCDataCenter::getInstance()->commonServerNoticeBtnClick(type, target);
    removeFromParent();
  };
  place(panel, Buttons::create(ButtonKind::amber, Caption::treasureOk, {this, confirm}, aboveTheMask), {middle, 35},
        {0.5f, 0});
}
