/*
 * Switches between two views by the day's isbattle: the start button with the record, or the layer
 * of the running wave. Both exist from the constructor on; resetDataAndFresh() hides one and fills
 * the other.
 */
#include "find/invasion/XNRQLayer.h"

#include "find/invasion/BuyExtraLayer.h"
#include "find/invasion/InvasionTexts.h"
#include "find/invasion/XNRQEnemyLayer.h"

constexpr Color cream{255, 255, 204};

XNRQLayer::XNRQLayer(Weak<ProtocolXNRQLayer> delegate) : delegate(delegate) {
  place(this, makePicture("find/X_UI_BG_03.png"), {240, 538}, {0.5f, 1});
  startButton =
      place(this, Buttons::create(ButtonKind::red, Caption::march, {this, &XNRQLayer::bbClick}), {40, 168}, {0, 1});
  texts = place(this, make<Node>(), {0, 0});
  enemyLayer = place(this, make<XNRQEnemyLayer>(delegate), {0, -8});
}

void XNRQLayer::resetDataAndFresh() {
  const XNRQ_STRUCT& day = FindLogic::getInstance()->getXnInfo();
  const bool isRunning = day.isbattle() > 0;
  startButton->setVisible(!isRunning);
  // Tested against the full limit, purchasable campaigns included, so the button still works when
  // only those are left.
  startButton->setEnabled(day.curbattletimes() < day.maxbattletimes());
  enemyLayer->setVisible(isRunning);
  texts->removeAllChildren();
  if (isRunning) return enemyLayer->updateView();
  addRecordLine(texts, day, cream, {20, 190}, 253, 290);
  place(texts, makeAttemptsLine(day, cream), {20, 87}, {0, 0.5f});
}

void XNRQLayer::bbClick() {
  const XNRQ_STRUCT& day = FindLogic::getInstance()->getXnInfo();
  // The limit includes what can still be bought, so that is taken off: with 5 in all and 2 for
  // sale, the first 3 start at once and the fourth press opens the offer. The difference is taken
  // in 64 bits so that it can't overflow.
  if (day.curbattletimes() < int64_t{day.maxbattletimes()} - day.canbuynum()) {
    if (delegate) delegate->xnrqClikCallback();
  } else if (!buyExtraLayer) {
    const Callback<> buy{this, &XNRQLayer::GoBuyExtraLayer};
    buyExtraLayer = place(g_gameMidBg, make<BuyExtraLayer>(day, buy), {0, 0});
  }
}

void XNRQLayer::GoBuyExtraLayer() {
  // BuyExtraLayer leaves closing to its owner, so it is done here, before the request is sent.
  buyExtraLayer.close();
  if (delegate) delegate->BuyExtraRequest();
}
