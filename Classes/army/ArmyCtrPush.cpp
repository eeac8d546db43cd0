// What the server tells unasked: the start of the guild war, and notices to all players.
#include "army/ArmyCtr.h"
#include "army/CommonServerNoticeView.h"
#include "army/war/ArmyFightDialogView.h"
#include "army/war/ArmyFightView.h"
#include "data/PlayerLogic.h"
#include "net/Push.h"
#include "protos/ProtocolPacket.pb.h"

// A second from now, or later: pushes also come while the game is still loading.
void ArmyCtr::showSoon(std::function<void()> show) {
  postToMain([this, show] { g_gameMidBg && g_gameMidBg->isRunning() ? show() : showSoon(show); }, 1, this);
}

void ArmyCtr::startArmyFightRequest() { listenForPush(push::guildWarStarts, {this, &ArmyCtr::startArmyFightResponse}); }

void ArmyCtr::commonServerNoticeRequest() { listenForPush(push::notice, {this, &ArmyCtr::commonServerNoticeResponse}); }

void ArmyCtr::startArmyFightResponse() {
  if (std::exchange(isWarAlertDue, true)) return;
  showSoon([this] {
    isWarAlertDue = false;
    if (armyFightView) return armyFightView->reload();
    // Not on the screen's layer, which the next screen empties.
    if (!warAlert) warAlert = place(g_gameLayer, ArmyFightDialogView::warStarts(), {0, 0});
  });
}

void ArmyCtr::commonServerNoticeResponse(const ServerNoticeResponse& notice) {
  constexpr int logsInAnew = 1;
  PlayerLogic::getInstance()->bookPush(notice);
  const auto makeBox = [notice] { return make<CommonServerNoticeView>(notice); };
  notice.pushtype() == logsInAnew ? notices.addLast(1, makeBox) : notices.add(1, makeBox);
}
