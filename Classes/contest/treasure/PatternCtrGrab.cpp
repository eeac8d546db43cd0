// From a chip of a treasure to those who hold it, and to the raid on one of them.
#include "contest/treasure/ChipPlayerListLogic.h"
#include "contest/treasure/PatternCtr.h"
#include "contest/treasure/PatternLogic.h"
#include "contest/treasure/TreasureQuest.h"
#include "data/Player.h"
#include "shop/ShopCtr.h"

// --- The chip

void PatternCtr::initChipDialogLayer(const ChipConfig& chip) {
  // The box hangs on the treasure screen, so it needs one, and a second press does not stack
  // another.
  if (chipDialogLayer || !patternLayer) return;
  const Callback<> grab{this, [this, id = chip.getChipId()] { grabClikCallback(id); }};
  chipDialogLayer = place(patternLayer.get(), make<ChipDialogLayer>(chip, grab), {0, 0});
  if (chip.getChipId() == questChip) guide::cue(guide::treasure, 1, "JINRUHECHENG:3");
}

void PatternCtr::grabClikCallback(int chipId) {
  // Without courage the player is sent to get more, except at step 2 of the guide, which goes on
  // regardless.
  if (Player::getInstance()->getCourageCur() <= 0 && !guide::at(guide::treasure, 2))
    return ShopCtr::getInstance()->gotoAddCourage();
  chipPlayerListRequest(chipId);
}

// --- Its holders

void PatternCtr::chipPlayerListRequest(int chipId) {
  ChipPlayerListLogic::getInstance()->chipPlayerListRequest(chipId, {this, &PatternCtr::receiveChipPlayerListResponse});
}

void PatternCtr::refreshClickCallBack() { chipPlayerListRequest(ChipPlayerListLogic::getInstance()->getChipId()); }

void PatternCtr::receiveChipPlayerListResponse() {
  // Serves the first request and a refresh alike. An open list is only filled again; otherwise the
  // chip's box closes and the treasure screen is hidden, not removed, until chipPlayerListDismiss
  // shows it again.
  if (chipPlayerList) {
    chipPlayerList->refreshChipPlayerList();
  } else if (patternLayer) {
    chipDialogLayer.close();
    patternLayer->setVisible(false);
    chipPlayerList = place(g_gameMidBg, make<ChipPlayerList>(this), {0, 0});
  }
  guide::cue(guide::treasure, 2, "JINRUHECHENG:4");
}

void PatternCtr::chipPlayerListDismiss() {
  if (patternLayer) patternLayer->setVisible(true);
}

// --- The raid

void PatternCtr::listGrabClikCallback(const ChipPlayer& holder) {
  const auto* holders = ChipPlayerListLogic::getInstance();
  // The front is where ChipPlayerListLogic puts the made-up holder, so choosing someone further
  // down starts a real raid even at step 3. The call to front needs a list that is not empty.
  const bool isPractice =
      guide::at(guide::treasure, 3) && holder.userid() == holders->getChipPlayers().front().userid();
  // Settled now and copied into the handler, because a later list would change what getChipId
  // returns.
  const int chipId = isPractice ? questChip : holders->getChipId();
  raid = make<Raid>(
      RaidPlan{.screen = patternLayer.get(),
               .list = chipPlayerList.get(),
               .opponent = holder,
               .chipId = chipId,
               .settled = {this, [this, chipId](const PatternResponse& reply) { raidSettled(chipId, reply); }},
               .victoryClosed = {this, &PatternCtr::grabSucccessDialogLayerDismiss}});
  if (!isPractice) return raid->start();
  chipPlayerList.close();
  raid->showVictory();
  guide::cue(guide::treasure, 3, "JINRUHECHENG:5");
}

void PatternCtr::raidSettled(int chipId, const PatternResponse& reply) {
  chipPlayerList.close();
  // Without a fight nothing is gained and the lists are fetched again. A lost fight changes
  // nothing here, and a won one adds the chip locally without another request.
  if (!reply.has_fight()) return fetchAnew();  // he is told that it has failed
  if (reply.rettype() != Raid::won) return;
  PatternLogic::getInstance()->addChip(chipId);
  refreshPatternList();
}

void PatternCtr::grabSucccessDialogLayerDismiss() {
  if (!guide::cue(guide::treasure, 4, "JINRUHECHENG:6") || !patternLayer) return;
  patternLayer->refreshPatternList();
  patternLayer->lockList();
}
