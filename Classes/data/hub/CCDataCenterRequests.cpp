// What the hub asks of the server for a new player's road, and for the ranking.
#include "bridge/JavaBridge.h"
#include "contest/ladder/RankLayer.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "guide/GuideQuests.h"
#include "main/NewGeneralSelect.h"
#include "main/StoryLayer.h"
#include "net/Request.h"
#include "protos/Card.pb.h"
#include "protos/Rank.pb.h"
#include "team/TeamCtr.h"
#include "ui/BottomBar.h"
#include "ui/Layout.h"

// ---- The ranking

void CCDataCenter::rankRequest() { request(cmd::ladder, {}, this, &CCDataCenter::rankRespone); }

// The old screen stays until the ranking has arrived, since it is removed only here. The mark goes
// last, with -1 for no button.
void CCDataCenter::rankRespone(const RankResponse& reply) {
  removeCurrentScreen();
  place(g_gameMidBg, make<RankLayer>(reply), {0, 0});
  selectBottomButton(-1);
}

// ---- A new player

void CCDataCenter::generalSelectRequest(int generalId) {
  CardRequest message;
  message.set_cardid(generalId);
  // The story moves on only when the reply comes. It may have closed by then, which sets the
  // pointer to null.
  request(cmd::chooseGeneral, message, this, [this] {
    if (Story) Story->SwitchToNextStep();
  });
  // The choice is remembered right after the request is made, not in its reply.
  SelectCardTypeId = generalId;
}

void CCDataCenter::setNickNameRequest(const std::string& nickname, int generalId) {
  UserRequest message;
  message.set_nickname(nickname);
  message.set_generalid(generalId);
  // The name is captured by value, because the reference may no longer be valid when the reply
  // comes.
  request(cmd::chooseNickname, message, this,
          [this, nickname](const UserResponse& reply) { setNickNameResponse(reply.result(), nickname); });
}

// Result 1 stores the name whether or not the selection view is still there. Results 2 and 3 only
// let the player type again, each with its own reason, so without the view they have no effect.
// Other results change nothing.
void CCDataCenter::setNickNameResponse(int result, const std::string& nickname) {
  enum { accepted = 1, taken, forbidden };
  if (result == accepted) {
    Player::getInstance()->setNickname(nickname);
    PlayerLogic::getInstance()->refreshNumbers();  // he has a card now
  }
  if (!GeneralSelectView) return;
  if (result == accepted) GeneralSelectView->setNameSuccess();
  if (result == taken) GeneralSelectView->showReInputName(true, NewGeneralSelect::nameTaken);
  if (result == forbidden) GeneralSelectView->showReInputName(true, NewGeneralSelect::nameForbidden);
}

void CCDataCenter::relativeGeneralRequest() {
  request(cmd::relatedGeneral, {}, this, [] {
    selectBottomButton(-1);  // he leaves the campaign, whose button must lead back
    // The team view is opened before the view for sending a card, and the cue follows when both
    // have been started.
    TeamCtr::getInstance()->initTeamView(0);
    TeamCtr::getInstance()->initSendHeroCardView();
    guide::cue(guide::companion, 0, "GUANLIANJISONG:1", guide::Hole::on);
  });
}

// ---- How far he gets

void CCDataCenter::recordUserAction1Request() {
  constexpr int campaignButton = 1;
  UserRequest message;
  message.set_actiontype(campaignButton);
  // A report that fails doesn't keep him from the campaign; the next tap reports again.
  request(
      cmd::reportAction, message, this,
      [this] {
        // btmAction reads the first flag, so from now on the campaign button opens the campaign
        // directly. The flags change only on success; after a failure the first one still asks for
        // a report. Both are set before the flush, so that they are written together.
        settings::setBool("ISRECORDUSERACTION1", false);
        settings::setBool("ISRECORDUSERACTION2", true);
        settings::flush();
        if (guide::atAny({{guide::firstFights, 1}, {guide::feeding, 6}})) guide::removeHole();
        goToMission();
      },
      onFailure([this] { goToMission(); }), noTip);
}

// The height comes before the width, both cut to whole numbers: a window 960 wide and 640 high is
// sent as "640*960". A negative record type is sent as 0, and empty extra values are left out of
// the message.
void CCDataCenter::recordUserGameStepRequest(int recordType, const std::string& otherValues) {
  const Size frame = Director::get().winSize();
  UserRequest message;
  message.set_osversion(tqGetOsVer());
  message.set_screensize(std::to_string(static_cast<int>(frame.height)) + "*" +
                         std::to_string(static_cast<int>(frame.width)));
  message.set_recordtype(std::max(0, recordType));
  if (!otherValues.empty()) message.set_othervalues(otherValues);
  requestQuietly(cmd::reportPlayStep, message);
}
