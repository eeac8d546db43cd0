// The daily worship, and retiring a general.
#include "card/CardCtr.h"
#include "card/CardPicker.h"
#include "data/PlayerLogic.h"
#include "find/FindCtr.h"
#include "find/FindLayer.h"
#include "find/FindLogic.h"
#include "find/worship/XJGTTipView.h"
#include "net/Request.h"
#include "protos/Activity.pb.h"
#include "shop/ShopLogic.h"
#include "ui/Layout.h"

// --- Worship

void FindCtr::requestBBInfo() {
  // The flag is cleared before the hub is refreshed, since BBxyLayer leaves its line empty as long
  // as the data is outdated.
  request(cmd::worship, {}, this, [this](const ActivityResponse& reply) {
    FindLogic::getInstance()->setOutdated(dailyWorship, false);
    FindLogic::getInstance()->setWorship(reply);
    refreshHub(dailyWorship);
  });
}

void FindCtr::bbClikCallback() {
  // The worship is sent only if refreshIfNeed() returns false; otherwise this tap ends there.
  if (!refreshIfNeed(dailyWorship))
    request(cmd::worshipToday, {}, this, &FindCtr::responseBB, orAsk(cmd::worship, &FindCtr::requestBBInfo));
}

void FindCtr::alreadybbClikCallback() {
  if (!refreshIfNeed(dailyWorship)) showTipBox("今日已祭拜");
}

void FindCtr::responseBB(const ActivityResponse& reply) {
  // Data first, screen second: gifts and player values are taken over even if the hub has closed
  // before the reply. What follows the test needs the hub.
  FindLogic::getInstance()->setWorship(reply);
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(reply.awardlist(), true);
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (!hub) return;
  refreshHub(dailyWorship);
  if (reply.awardlist().empty()) return showTipBox("连续祭拜有奖励，再接再厉哦！");
  // The whole list has been passed on above, but only its entry 0 is revealed, and nothing if that
  // can't be read.
  if (GIFTS_ITEM first; ShopLogic::genGiftItemByStr(reply.awardlist(), 0, &first))
    reveal({.id = first.id, .type = first.type, .level = first.level, .count = first.count});
}

// --- Retiring

void FindCtr::xjgtClikCallback() {
  const auto tellEmpty = [] {
    CommonTipBox::showCommonTipBox("没有未上阵的4星及以上的将领.", ButtonKind::green, Caption::ok, {0, 0});
  };
  const auto confirm = [this](const PickedCard& card) {
    // A pick without a general opens nothing. The view comes back through xjgtSure() with the
    // card's id.
    if (card.general) place(g_gameMidBg, make<XJGTTipView>(*card.general, this), {0, 0});
  };
  pickCard({.entry = PickerEntry::retiring,
            .cardClass = rewardGeneral,
            .screen = hub.get(),
            .tellEmpty = tellEmpty,
            .chosen = {this, confirm}});
}

void FindCtr::xjgtSure(int cardId) { CardCtr::getInstance()->xjgtSure(cardId); }
