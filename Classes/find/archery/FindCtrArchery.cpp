// Archery: a paid shot at a board of prizes, and the choice from a rare box that it has hit.
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "find/archery/YMSJLayer.h"
#include "find/FindCtr.h"
#include "find/FindLayer.h"
#include "find/FindLogic.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"

// True means that the reply was a refusal, which has been told to the player here, and that the
// handler must stop. On success the player's numbers are booked first, if the reply brings them.
bool FindCtr::processYmsjOperateRst(const ArcheryResponse& reply) {
  enum { success = 0, gameClosed = 100 };
  if (reply.operateresultcode() == success) {
    if (reply.has_simpleplayvalue()) PlayerLogic::getInstance()->modifyPlayerInfo(reply.simpleplayvalue());
    return false;
  }
  // A closed game leads out of explore only while the hub is there. The tip follows in either
  // case.
  if (reply.operateresultcode() == gameClosed && hub) CCDataCenter::getInstance()->goToMainLayer();
  showTimedTip(reply.errorstr().empty() ? noReasonGiven : reply.errorstr(), 3);
  return true;
}

// Shared by the shot and the choice from a box, whose replies both carry new counts and an award.
static void takePrize(const ArcheryResponse& reply) {
  FindLogic::getInstance()->updataYmsjInfo(reply);
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(reply.awardlist(), true);
  ShopLogic::getInstance()->setNeedUpdateBag(1);
}

void FindCtr::requestYmsjInfo() { request(cmd::archery, {}, this, &FindCtr::responseYmsjInfo); }

void FindCtr::responseYmsjInfo(const ArcheryResponse& reply) {
  if (processYmsjOperateRst(reply)) return;
  // Stored before the refresh, because the panel draws from FindLogic and not from the reply.
  FindLogic::getInstance()->setYmsjInfo(reply);
  FindLogic::getInstance()->setOutdated(dailyArchery, false);
  refreshHub(dailyArchery);
  if (YMSJLayer* range = panel<YMSJLayer>(); range && range->isVisible()) range->showLastDropView();
}

void FindCtr::ymsjDoArrowClick(int kind) {
  // For a kind outside 1 to 3 getArchery() would give an empty entry without a price, so it is
  // turned away first.
  if (kind < goldArrow || kind > copperArrow || refreshIfNeed(dailyArchery)) return;
  const Archery& arrows = FindLogic::getInstance()->getArchery(kind);
  const int coin = convertCommonTypeToCoinType(arrows.cointype());
  if (ShopCtr::getInstance()->commonBuyCheckEnough(coin, arrows.coinvalue()) <= 0) return;
  ArcheryRequest message;
  message.set_archeryid(kind);
  // The kind travels with the request, since dropsindex in the reply counts within the board of
  // that kind.
  const auto shot = [this, kind](const ArcheryResponse& reply) { responseDoArrow(reply, kind); };
  request(cmd::shootArrow, message, this, shot, orAsk(cmd::archery, &FindCtr::requestYmsjInfo));
}

void FindCtr::responseDoArrow(const ArcheryResponse& reply, int kind) {
  if (processYmsjOperateRst(reply)) return;
  // Booked before the arrow flies, so the prize counts even if the panel is gone by now.
  takePrize(reply);
  if (YMSJLayer* range = panel<YMSJLayer>()) range->showDoArrowAnimi(kind, reply.dropsindex());
}

// The kind is 0 when the box was left over from an earlier visit; see
// YMSJLayer::showLastDropView().
void FindCtr::ymsjBoxSelectCallback(int kind, int bcid) {
  ArcheryRequest message;
  message.set_archeryid(kind);
  message.set_selectrareboxid(bcid);
  FindLogic::getInstance()->setOutdated(dailyArchery, true);  // until it has come through, the box may still wait
  request(cmd::chooseArcheryPrize, message, this, &FindCtr::responseSelectArrow,
          orAsk(cmd::archery, &FindCtr::requestYmsjInfo));
}

void FindCtr::responseSelectArrow(const ArcheryResponse& reply) {
  if (processYmsjOperateRst(reply)) return;
  // A refused choice has returned above, so the game then stays marked as outdated.
  FindLogic::getInstance()->setOutdated(dailyArchery, false);
  takePrize(reply);
  // Without the hub the prize is still his, and only the showing of it is left out.
  if (!hub) return;
  refreshHub(dailyArchery);
  YMSJLayer::showAward(reply.awardlist());
}
