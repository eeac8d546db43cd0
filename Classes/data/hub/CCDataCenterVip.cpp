// A VIP level for some hours free of charge, and what a payment brings.
#include "app/GlobalTime.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "message/MessageCtr.h"
#include "net/Request.h"
#include "protos/ProtocolPacket.pb.h"
#include "shop/FirstChargeView.h"
#include "shop/ShopCtr.h"
#include "shop/VipViews.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {

constexpr int startsNow = 2, runs = 3;  // Player::getTmpVipStataus
constexpr int aboveTheGame = 20001;     // z-order on the game layer

template <class Box>
void close(Weak<Box>& box) {
  if (box) box->removeFromParent();
  box = nullptr;
}

// The boxes of a payment are of one width and would cut each other in half: the lower ones all but vanish.
void cover(Node* box, const Node* lower) {
  const Size screen(VarnelScreenWidth, VarnelScreenHeight);
  if (lower && lower->isRunning()) place(box, make<ColorLayer>(Color4{0, 0, 0, 225}, screen), {0, 0}, -1);
}

void applyPlayer(const UserResponse& reply) {
  if (!reply.has_playervalue()) return;
  PlayerLogic::getInstance()->modifyPlayerInfo(reply.playervalue());
  EventHub::getInstance()->pushEvent("PLAYER_VIP_CHANGE");
}

}  // namespace

// ---- The free VIP level

void CCDataCenter::notifyTmpVipStart() { gotoTmpVipView(); }

void CCDataCenter::gotoTmpVipView() {
  if (Player::getInstance()->getTmpVipStataus() == startsNow) showFreeVip(FreeVipView::offer);
}

void CCDataCenter::notifyTmpVipClose() {
  const Player* player = Player::getInstance();
  if (player->getTmpVipStataus() == runs && GlobalTime::getInstance()->getNowTime() > player->getTmpVipEndTime())
    showFreeVip(FreeVipView::ended);
}

void CCDataCenter::showFreeVip(int kind) {
  const Player* player = Player::getInstance();
  close(TmpVipView);
  TmpVipView = place(
      g_gameMidBg,
      make<FreeVipView>(static_cast<FreeVipView::Kind>(kind), player->getTmpVipLevel(), player->getTmpVipActiveTime()),
      {0, 0});
  TmpVipView->setDelegate(this);
}

void CCDataCenter::getFreeVip() {
  close(TmpVipView);
  request(cmd::temporaryVipOn, {}, this, applyPlayer);
}

void CCDataCenter::closeFreeVipView() {
  close(TmpVipView);
  request(cmd::temporaryVipOff, {}, this, applyPlayer, noTip);
}

void CCDataCenter::gotoPayView() {
  closeFreeVipView();
  gotoRequsetCharge();
}

void CCDataCenter::gotoRequsetCharge() { ShopCtr::getInstance()->gotoChargeRmb(); }

// ---- A payment has arrived: his new numbers at once, then one box after the other

void CCDataCenter::charged(const ServerNoticeResponse& notice) {
  float delay = 0.3f;
  const auto next = [&](std::function<void()> call, float pause) {
    postToMain(std::move(call), delay, this);
    delay += pause;
  };
  const bool isHigher = PlayerLogic::getInstance()->bookPush(notice);
  if (notice.has_playervalue()) delay += 0.2f;
  if (isHigher) next([this] { initUpVipView(); }, 1);
  if (notice.gotowhere()) next([this] { initTipFirstChargeGiftsView(); }, 0.2f);
  if (notice.has_remindtext()) {
    payments.add(delay, [this, text = notice.remindtext()] {
      constexpr int aboveTheTutorial = -351;
      auto* box = make<CommonTipBox>();
      box->setTip(text);
      box->setOpenAnimi(true);
      box->setMidBtn(ButtonKind::red, Caption::ok);
      box->initUI();
      box->setBtnsPriority(aboveTheTutorial);
      cover(box, FirstGiftView ? static_cast<Node*>(FirstGiftView.get()) : UpVipView.get());
      return box;
    });
  }
}

void CCDataCenter::initUpVipView() {
  close(UpVipView);
  UpVipView = place(g_gameLayer, make<TipVipView>(Player::getInstance()->getVipLevel()), {0, 0}, aboveTheGame);
  UpVipView->setDelegate(this);
}

void CCDataCenter::gotoBuyVipView() {
  constexpr int vipTab = 2;
  close(UpVipView);
  ShopCtr::getInstance()->gotoShopViewByIdx(vipTab);
}

void CCDataCenter::gotoVipView() {
  close(UpVipView);
  goToVip();
}

void CCDataCenter::initTipFirstChargeGiftsView() {
  close(FirstGiftView);
  FirstGiftView = place(g_gameLayer, make<TipFirstGiftView>(), {0, 0}, aboveTheGame);
  FirstGiftView->setDelegate(this);
  cover(FirstGiftView.get(), UpVipView.get());
}

void CCDataCenter::gotoGetFirstGiftsView() {
  constexpr int received = 1;
  close(FirstGiftView);
  selectBottomButton(-1);
  removeCurrentScreen();
  MessageCtr::getInstance()->goMessageViewByIdx(received);
}
