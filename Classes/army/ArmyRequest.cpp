/*
 * Sends guild commands and sorts how they end: result code 0 goes to the done handler, other codes
 * to the failed handler and then, as a rule, to a tip. When the request itself fails, the failed
 * handler gets noArmyReply. The quiet form differs in how it sends and in asking `tells` before it
 * shows a tip.
 */
#include "army/ArmyRequest.h"

#include "army/ArmyLogic.h"
#include "army/ArmyScreen.h"
#include "net/Request.h"

namespace {

auto byResult(const ArmyDone& done, const ArmyFailed& failed, std::function<bool()> tells = {}, int longerTip = 0) {
  // Everything is captured by copy, because the reply comes after this call has returned. `failed`
  // runs before `tells`, so `tells` can judge by what it has changed; an empty `tells` means that
  // the tip is shown.
  return [=](const ArmyGroupResponse& reply) {
    if (reply.operateresultcode() == 0) return done(reply);
    failed(reply.operateresultcode());
    if (!tells || tells()) showArmyError(reply, longerTip);
  };
}

}  // namespace

ArmyGroupRequest aboutMyArmy() {
  ArmyGroupRequest message;
  message.set_armygroupid(ArmyLogic::getInstance()->getMyArmyId());
  return message;
}

void armyRequest(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed,
                 int longerTip) {
  request(command, message, ArmyLogic::getInstance(), byResult(done, failed, {}, longerTip),
          onFailure([failed] { failed(noArmyReply); }));
}

void armyRequestQuietly(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed,
                        std::function<bool()> tells) {
  requestQuietly(command, message, ArmyLogic::getInstance(), byResult(done, failed, std::move(tells)),
                 onFailure([failed] { failed(noArmyReply); }));
}

void showArmyError(const ArmyGroupResponse& reply, int longer) {
  showArmyTip(reply.errorstr().empty() ? noReasonGiven : reply.errorstr(), longer);
}
