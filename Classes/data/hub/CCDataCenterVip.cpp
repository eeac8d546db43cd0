// A VIP level for some hours free of charge, and what a payment brings.
#include "app/GlobalTime.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "message/MessageCtr.h"
#include "net/NetManager.h"
#include "net/Request.h"
#include "protos/ProtocolPacket.pb.h"
#include "shop/FirstChargeView.h"
#include "shop/ShopCtr.h"
#include "shop/VipViews.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {

constexpr int startsNow = 2, runs = 3;  // Player::getTmpVipStataus

void applyPlayer(const UserResponse& reply) { PlayerLogic::getInstance()->responsePlayerInfo(reply); }

}  // namespace

// ---- The free VIP level

void CCDataCenter::notifyTmpVipStart() { gotoTmpVipView(); }
void CCDataCenter::notifyTmpVipClose() { gotoTmpVipView(); }
void CCDataCenter::gotoTmpVipView() { freeVip.offer(); }

Node* CCDataCenter::makeFreeVip() {
  const Player* player = Player::getInstance();
  const int status = player->getTmpVipStataus();
  const bool isOver = status == runs && GlobalTime::getInstance()->getNowTime() > player->getTmpVipEndTime();
  if (status != startsNow && !isOver) return nullptr;
  auto* box = make<FreeVipView>(isOver ? FreeVipView::ended : FreeVipView::offer, player->getTmpVipLevel(),
                                player->getTmpVipActiveTime());
  box->setDelegate(this);
  return box;
}

void CCDataCenter::closeFreeVip() {
  Player::getInstance()->tmpVipAnswered();
  freeVip.close();
}

void CCDataCenter::getFreeVip() {
  closeFreeVip();
  request(cmd::temporaryVipOn, {}, this, applyPlayer);
}

void CCDataCenter::closeFreeVipView() {
  closeFreeVip();
  request(cmd::temporaryVipOff, {}, this, applyPlayer, noTip);
}

void CCDataCenter::gotoPayView() {
  closeFreeVipView();
  gotoRequsetCharge();
}

void CCDataCenter::gotoRequsetCharge() { ShopCtr::getInstance()->gotoChargeRmb(); }

// ---- A payment has arrived: his new numbers at once, then the server's remark and one box after the other

void CCDataCenter::charged(const ServerNoticeResponse& notice) {
  // The player's data, which are still to come, would undo it. They may also be the later ones, so the server is asked
  // then. Payments wait a frame at a time: so they keep their order.
  if (!g_gameMidBg)
    return postToMain(
        [this, notice] {
          charged(notice);
          if (g_gameMidBg) PlayerLogic::getInstance()->refreshNumbers();
        },
        0, this);
  float delay = 0.3f;
  const auto next = [&](std::function<void()> call, float pause) {
    postToMain(std::move(call), delay, this);
    delay += pause;
  };
  const bool isHigher = PlayerLogic::getInstance()->bookPush(notice);
  if (notice.has_playervalue()) delay += 0.2f;
  if (notice.has_remindtext()) {
    payments.add(delay, [text = notice.remindtext()] {
      constexpr int aboveTheTutorial = -351;
      auto* box = CommonTipBox::createCommonTipBox({}, text, ButtonKind::red, Caption::ok);
      box->setBtnsPriority(aboveTheTutorial);
      return box;
    });
    delay += 0.2f;  // the boxes wait for it once it is there
  }
  if (isHigher) next([this] { initUpVipView(); }, 1);
  if (notice.gotowhere()) next([this] { initTipFirstChargeGiftsView(); }, 0.2f);
}

// In place of a lower level's. While a reply is awaited the new level isn't booked yet, and the gifts come after it.
void CCDataCenter::initUpVipView() {
  vipLevel.close();
  NetManager::getInstance()->afterReply({this, [this] { vipLevel.offer(); }});
}

Node* CCDataCenter::makeVipLevel() {
  auto* box = make<TipVipView>(Player::getInstance()->getVipLevel());
  box->setDelegate(this);
  return box;
}

void CCDataCenter::gotoBuyVipView() {
  constexpr int vipTab = 2;
  vipLevel.close();
  ShopCtr::getInstance()->gotoShopViewByIdx(vipTab);
}

void CCDataCenter::gotoVipView() {
  vipLevel.close();
  goToVip();
}

void CCDataCenter::initTipFirstChargeGiftsView() {
  NetManager::getInstance()->afterReply({this, [this] { firstGifts.offer(); }});
}

Node* CCDataCenter::makeFirstGifts() {
  auto* box = make<TipFirstGiftView>();
  box->setDelegate(this);
  return box;
}

void CCDataCenter::gotoGetFirstGiftsView() {
  constexpr int received = 1;
  firstGifts.close();
  selectBottomButton(-1);
  removeCurrentScreen();
  MessageCtr::getInstance()->goMessageViewByIdx(received);
}
