#include "army/ArmyRequest.h"

#include "army/ArmyLogic.h"
#include "net/Request.h"
#include "ui/CommonTipBox.h"

namespace {

void showError(const std::string& text) { CommonTipBox::showCommonTipBox(text.empty() ? "网络不给力,请重试" : text); }

void send(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed,
          NetBase::MsgType type) {
  const bool tells = type == NetBase::normal;
  const auto answered = [=](const ArmyGroupResponse& reply) {
    if (reply.operateresultcode() == 0) return done(reply);
    failed(reply.operateresultcode());
    if (tells) showArmyError(reply);
  };
  const auto refused = [=](int state, const std::string& why) {
    failed(noArmyReply);
    if (tells && state == 0) showError(why);
  };
  auto* packet = makeRequest(command, message, ArmyLogic::getInstance(), answered, refused, type);
  packet->lost = {ArmyLogic::getInstance(), [failed] { failed(noArmyReply); }};
  sendNetPacket(packet);
}

}  // namespace

ArmyGroupRequest aboutMyArmy() {
  ArmyGroupRequest message;
  message.set_armygroupid(ArmyLogic::getInstance()->getMyArmyId());
  return message;
}

void armyRequest(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed) {
  send(command, message, std::move(done), std::move(failed), NetBase::normal);
}

void armyRequestQuietly(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed) {
  send(command, message, std::move(done), std::move(failed), NetBase::quiet);
}

void showArmyError(const ArmyGroupResponse& reply) { showError(reply.errorstr()); }
