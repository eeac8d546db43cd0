#include "army/ArmyRequest.h"

#include "army/ArmyLogic.h"
#include "army/ArmyScreen.h"
#include "net/Request.h"

namespace {

auto byResult(const ArmyDone& done, const ArmyFailed& failed, bool isQuiet = false, int longerTip = 0) {
  return [=](const ArmyGroupResponse& reply) {
    if (reply.operateresultcode() == 0) return done(reply);
    failed(reply.operateresultcode());
    if (!isQuiet) showArmyError(reply, longerTip);
  };
}

void send(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed, bool isQuiet,
          int longerTip = 0) {
  request(command, message, ArmyLogic::getInstance(), byResult(done, failed, isQuiet, longerTip),
          onFailure([failed] { failed(noArmyReply); }), isQuiet ? noSpinner : asUsual, isQuiet ? noTip : asUsual);
}

}  // namespace

ArmyGroupRequest aboutMyArmy() {
  ArmyGroupRequest message;
  message.set_armygroupid(ArmyLogic::getInstance()->getMyArmyId());
  return message;
}

void armyRequest(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed,
                 int longerTip) {
  send(command, message, std::move(done), std::move(failed), false, longerTip);
}

void armyRequest(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done,
                 const OrAsk<engine::Callback<>>& question) {
  request(command, message, ArmyLogic::getInstance(), byResult(done, {}), question);
}

void armyRequestQuietly(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed) {
  send(command, message, std::move(done), std::move(failed), true);
}

void showArmyError(const ArmyGroupResponse& reply, int longer) {
  showArmyTip(reply.errorstr().empty() ? noReasonGiven : reply.errorstr(), longer);
}
