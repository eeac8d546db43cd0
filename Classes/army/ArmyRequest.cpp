#include "army/ArmyRequest.h"

#include "army/ArmyLogic.h"
#include "army/ArmyScreen.h"
#include "net/Request.h"

namespace {

void send(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed, int longerTip,
          std::function<bool()> tells = {}) {
  const bool isQuiet = bool(tells);
  const auto answered = [=](const ArmyGroupResponse& reply) {
    if (reply.operateresultcode() == 0) return done(reply);
    failed(reply.operateresultcode());
    if (!isQuiet || tells()) showArmyError(reply, longerTip);
  };
  request(command, message, ArmyLogic::getInstance(), answered, onFailure([failed] { failed(noArmyReply); }),
          isQuiet ? noSpinner : asUsual, isQuiet ? noTip : asUsual);
}

}  // namespace

ArmyGroupRequest aboutMyArmy() {
  ArmyGroupRequest message;
  message.set_armygroupid(ArmyLogic::getInstance()->getMyArmyId());
  return message;
}

void armyRequest(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed,
                 int longerTip) {
  send(command, message, std::move(done), std::move(failed), longerTip);
}

void armyRequestQuietly(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed,
                        std::function<bool()> tells) {
  send(command, message, std::move(done), std::move(failed), 0, std::move(tells));
}

void showArmyError(const ArmyGroupResponse& reply, int longer) {
  showArmyTip(reply.errorstr().empty() ? noReasonGiven : reply.errorstr(), longer);
}
