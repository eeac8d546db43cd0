/*
 * Two dialogs about the first payment, both built around the same row of gifts. The offer is a tip
 * box itself and leads on to the payment request. The congratulation instead holds a tip box as a
 * child and passes both claiming and closing to its Delegate.
 */
#include "shop/FirstChargeView.h"

#include "data/hub/CCDataCenter.h"
#include "shop/Charging.h"
#include "ui/ui.h"

namespace {

// The anchor decides which way the row of 124 grows from y: the offer hangs it from 160 down to
// 36, the congratulation stands it on 20, up to 144.
void addGifts(Sprite* ground, float y, float anchorY) {
  place(ground, make<ChargeGiftsBox>(white), {ground->getContentSize().width / 2, y}, {0.5f, anchorY});
}

}  // namespace

// --- The offer

FirstChargeView::FirstChargeView() {
  Node* content = makeGround({400, 562});
  const auto addPack = [&](const char* picture, float y, const char* title, float titleY, const char* text) {
    Sprite* ground = place(content, makePicture(picture), {200, y}, {0.5f, 0});
    place(ground, makeText(title, 18, yellow, bold), {16, titleY}, {0, 0});
    fitWidth(place(ground, makeText(text, 16, white, bold), {16, titleY - 40}, {0, 0}), 372);
    return ground;
  };
  addPack("SH_UI_aban_04d.png", 388, "首充大礼包一", 106, "1.首次充值100%元宝返利，充越多送越多。");
  addGifts(addPack("SH_UI_aban_04e.png", 96, "首充大礼包二", 230, "1.充值5元即可在“情报—领奖”处领取以下充值大礼！"),
           160, 1);

  // The view may be gone once it is removed, so nothing after that touches it; the data centre is
  // reached through its singleton.
  const auto charge = [this] {
    removeFromParent();
    CCDataCenter::getInstance()->gotoRequsetCharge();
  };
  place(content, Buttons::create(ButtonKind::green, Caption::charge, {this, charge}), {82, -20}, {0.5f, 0});
  place(content, Buttons::create(ButtonKind::red, Caption::back, {this, [this] { removeFromParent(); }}), {318, -20},
        {0.5f, 0});

  setTitle("首充大礼");
  setType(3);
  setMidLayer(content);
  stayOpen();
  initUI();
}

// --- The congratulation

TipFirstGiftView::TipFirstGiftView() {
  constexpr int aboveTheTutorial = -351;
  Node* content = makeGround({400, 286});
  addGifts(place(content, makePicture("SH_UI_aban_04d.png"), {200, 75}, {0.5f, 0}), 20, 0);
  place(content, makeText("恭喜您获得首充大礼", 20, yellow, bold), {200, 260});
  // Claiming removes nothing here; what happens to the view is left to Delegate.
  const auto collect = [this] {
    if (Delegate) Delegate->gotoGetFirstGiftsView();
  };
  place(content, Buttons::create(ButtonKind::red, Caption::claim, {this, collect}, aboveTheTutorial), {200, 0},
        {0.5f, 0});

  auto* box = make<CommonTipBox>();
  box->setTitle("首充奖励");
  box->setType(2);
  box->setMidLayer(content);
  box->setOpenAnimi(true);
  box->setHasExitBtn(true);
  // Brings the box's exit to commonTipBoxExitHandler, which tells Delegate.
  box->setDelegate(this);
  box->stayOpen();
  box->initUI();
  // The box's own buttons get the same priority as the claim button.
  box->setBtnsPriority(aboveTheTutorial);
  addChild(box);
}
