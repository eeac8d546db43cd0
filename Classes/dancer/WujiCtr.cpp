/*
 * Turns the player's wishes about dancers into requests and their replies into changes of
 * WujiLogic and the open screen. initWujiLogic opens the list screen once its reply is there; the
 * other requests share ask, which is given the command, the dancer where one is needed, and the
 * method of the page that shows the result.
 */
#include "dancer/WujiCtr.h"

#include "dancer/WujiLayer.h"
#include "dancer/WujiListLayer.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "net/Request.h"
#include "shop/ShopLogic.h"
#include "ui/Layout.h"

static void apply(const DancerSystemResponse& reply) {
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  WujiLogic::getInstance()->initDaceInfo(reply);
}

// --- Opening and closing

void WujiCtr::initWujiLogic() { request(cmd::dancers, {}, this, &WujiCtr::wujiallInfoResponse); }

void WujiCtr::wujiallInfoResponse(const DancerSystemResponse& reply) {
  // The old screen goes before the reply is applied. If its removal leads to WujiListLayerDismiss,
  // that deletes the old data and not the new.
  removeCurrentScreen();
  apply(reply);
  listLayer = place(g_gameMidBg, make<WujiListLayer>(this), {0, 0});
  selectBottomButton(-1);
}

void WujiCtr::closeWujiLayer() { CCDataCenter::getInstance()->goToMainLayer(); }

void WujiCtr::WujiListLayerDismiss() {
  // Peeking avoids creating a WujiLogic just to empty it.
  if (WujiLogic* logic = WujiLogic::peekInstance()) logic->deleteDaceInfo();
}

// --- What the player does

void WujiCtr::ask(DancerSystemCommand command, std::optional<int64_t> dancerId, void (WujiLayer::*result)()) {
  DancerSystemRequest message;
  // Giving diamonds and refreshing name no dancer, and the field then stays unset.
  if (dancerId) message.set_dancerid(*dancerId);
  const auto done = [this, result](const DancerSystemResponse& reply) {
    apply(reply);
    // The player may have closed the screen while the request was under way; the data and the
    // event below are still brought up to date.
    if (listLayer) listLayer->showResult(result);
    EventHub::getInstance()->pushEvent("WUJI_INFO_UPDATA");
  };
  request(command, message, this, done, command == cmd::refreshDancers ? noTip : asUsual);  // nobody has tapped for it
}

void WujiCtr::wujiYQRequest(int64_t dancerId) { ask(cmd::inviteDancer, dancerId, &WujiLayer::wujiYQResult); }
void WujiCtr::wujiZXWYRRequest(int64_t dancerId) { ask(cmd::startPractice, dancerId, &WujiLayer::wujiZXWYResult); }
void WujiCtr::wujiSZRequest() { ask(cmd::giveDiamonds, {}, &WujiLayer::wujiSZResult); }
void WujiCtr::wujiWCWYRRequest(int64_t dancerId) { ask(cmd::finishPractice, dancerId, &WujiLayer::wujiWCWYResult); }
void WujiCtr::wujiCMRequest(int64_t dancerId) { ask(cmd::raiseMood, dancerId, &WujiLayer::wujiCMResult); }
void WujiCtr::wujireXinRequest() { ask(cmd::refreshDancers, {}, &WujiLayer::wujireXinResult); }

void WujiCtr::wujiSHRequest(int64_t dancerId) {
  // Set when asking, not on the reply, so the bag is marked even if the request fails.
  ShopLogic::getInstance()->setNeedUpdateBag(1);  // the server takes the flowers out of it
  ask(cmd::giveFlowers, dancerId, &WujiLayer::wujiSHResult);
}
