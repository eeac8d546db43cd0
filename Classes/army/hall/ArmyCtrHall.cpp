/*
 * Handles what the player does in the guild's hall: members, posts, applicants, texts, pay and
 * leaving. hallRequest() carries the requests: a good reply is stored in ArmyLogic, then the open
 * page is redrawn; an error either takes the player out of the guild or runs the action's own
 * follow-up. Answering an applicant or changing a post loads the list again even after a refusal,
 * so that the page follows the server.
 */
#include "army/ArmyCtr.h"
#include "army/ArmyInteriorView.h"
#include "army/ArmyLogic.h"
#include "army/hall/JytView.h"
#include "army/hall/JytZqSelectView.h"
#include "army/join/ArmyJoinDialogs.h"
#include "data/PlayerLogic.h"
#include "ui/CommonTipBox.h"

namespace {

constexpr int backToMainCity = 100;  // a result code
constexpr int errorTime = 3;         // seconds that the hall's errors stay longer

ArmyGroupRequest aboutMyArmyByName() {
  ArmyGroupRequest message = aboutMyArmy();
  message.set_armygroupname(ArmyLogic::getInstance()->getMyArmyName());
  return message;
}

void showJytConfirmView(const std::string& title, const std::string& question, CommonTipBox::Handler confirmed) {
  askPlayer(question, {Caption::ok, std::move(confirmed)}, {Caption::cancel},
            {.titlePicture = title, .yes = ButtonKind::orange, .popsOpen = true});
}

}  // namespace

// What a good reply brings is stored, then the page is drawn anew. `refused` follows a result code that leaves the
// player in the hall.
void ArmyCtr::hallRequest(ArmyGroupCommand command, const ArmyGroupRequest& message, Store store,
                          std::function<void()> refused) {
  const auto done = [this, store](const ArmyGroupResponse& reply) {
    store(reply);
    updataJytView();
  };
  // Code 100 takes the player out of the guild whatever he asked for. noArmyReply doesn't run
  // `refused`, which may itself send a request.
  const auto failed = [this, refused](int code) {
    if (code == backToMainCity)
      leaveArmy();
    else if (code != noArmyReply && refused)
      refused();
  };
  armyRequest(command, message, {this, done}, {this, failed}, errorTime);
}

void ArmyCtr::updataJytView() {
  if (jytView) jytView->updataView();
}

// --- Its tabs

void ArmyCtr::enterJuYiTingRequest() {
  // The view is opened inside the store step, after both lists are set, so the redraw that follows
  // already finds it. If the interior screen is no longer in front, nothing is stored or opened.
  hallRequest(cmd::guildHall, aboutMyArmy(), [this](const ArmyGroupResponse& reply) {
    if (!isInFront(armyInteriorView)) return;
    armyLogic()->initJuYiVector(reply);
    armyLogic()->initMyArmyMemberVector(reply);
    jytView = openOver(armyInteriorView, make<JytView>(this));
  });
}

void ArmyCtr::toShowJytTabByIdx(int index) {
  const int tab = armyLogic()->getJytTabId(index);
  // The posts tab has tabs of its own: the one selected there is loaded, or the first if there is
  // no view. Tabs other than posts and members send nothing.
  if (tab == postsTab) return toShowZwTabByIdx(jytView ? jytView->getZwViewTabIdx() : 0);
  if (tab != membersTab) return;
  ArmyGroupRequest message = aboutMyArmy();
  message.set_ju_yi_hall_tabs_id(membersTab);
  hallRequest(cmd::guildMembers, message, [](const auto& reply) { armyLogic()->initMyArmyMemberVector(reply); });
}

void ArmyCtr::toShowZwTabByIdx(int index) {
  switch (armyLogic()->getZwTabId(index)) {
    case approvalsTab:
      return shenpiMembsRequest();
    case appointmentsTab:
      return zwInfoRequest();
    case feesTab:
      return hallRequest(cmd::guildFees, aboutMyArmy(),
                         [](const auto& reply) { armyLogic()->initArmyFeeVector(reply); });
  }
}

// --- Notice and manifesto

void ArmyCtr::toSaveText(ArmyInput which, const std::string& text) {
  ArmyGroupRequest message = aboutMyArmy();
  if (which == ArmyInput::notice) {
    message.set_armygroupnotice(text);
    hallRequest(cmd::saveGuildNotice, message, [this](const ArmyGroupResponse& reply) {
      armyLogic()->setArmyPbNotice(reply);
      // The interior screen has the notice too; the hall's own page is redrawn by hallRequest().
      if (armyInteriorView) armyInteriorView->updataNotice();
    });
  } else {
    message.set_armygroupmanifesto(text);
    hallRequest(cmd::saveGuildManifesto, message, [](const auto& reply) { armyLogic()->setArmyXuanyan(reply); });
  }
}

// --- Applicants

void ArmyCtr::shenpiMembsRequest() {
  // Also reached from toDecide() after a reply, when the hall may have been closed; then there is
  // no page to load the list for.
  if (!jytView) return;
  hallRequest(cmd::guildApplications, aboutMyArmy(),
              [](const ArmyGroupResponse& reply) { armyLogic()->applyMemberList = listOf(reply.applymemberinfos()); });
}

void ArmyCtr::toShowShenpiMsg(const std::string& message) { g_gameMidBg->addChild(make<ArmyJoinMsgView>(message)); }

void ArmyCtr::toDecide(const ApplyMemberInfo& applicant, PostOperation decision) {
  ArmyGroupRequest message = aboutMyArmyByName();
  message.set_memberid(applicant.id());
  message.set_postoperatetype(decision);
  // The name is copied now, as `applicant` may be gone when the reply comes.
  const auto decided = [this, decision, name = shownName(applicant.name())](const ArmyGroupResponse& reply) {
    armyLogic()->initMyArmyGroup(reply);
    armyLogic()->applyMemberList = listOf(reply.applymemberinfos());
    shenpiMembsRequest();
    // Who taps 拒绝 twice meets the tip, not the next applicant.
    showArmyTip(name + (decision == approveApplicant ? "成功加入军团" : "的申请已拒绝"));
  };
  // A refused answer reloads the list as well: the applicant may no longer be waiting.
  hallRequest(cmd::answerApplication, message, decided, [this] { shenpiMembsRequest(); });
}

// --- Posts

void ArmyCtr::zwInfoRequest() {
  if (!jytView) return;
  hallRequest(cmd::guildPosts, aboutMyArmy(), [](const ArmyGroupResponse& reply) {
    armyLogic()->armyZqOptList = listOf(reply.armygroupoperatepostsinfo());
  });
}

void ArmyCtr::toOpetateList(int operation, int post) {
  ArmyGroupRequest message = aboutMyArmy();
  message.set_postoperatetype(operation);
  message.set_posttype(post);
  hallRequest(cmd::postCandidates, message, [=, this](const ArmyGroupResponse& reply) {
    // An older selection is closed before a new one takes its place. If the hall has gone
    // meanwhile, none is opened.
    jytSelectView.close();
    if (!jytView) return;
    jytSelectView = openOver(jytView, make<JytZqSelectView>(this, operation, post, listOf(reply.memberinfos())));
  });
}

// Whether an officer may appoint is left to the server.
void ArmyCtr::toChangePost(int operation, int post, int64_t member) {
  if (operation != appoint && !armyLogic()->isArmyCommonder()) return;
  ArmyGroupRequest message = aboutMyArmyByName();
  message.set_memberid(member);
  message.set_postoperatetype(operation);
  // `post` counts for an appointment alone: handing over sends guildCommander, and other
  // operations send plainMember, whatever was passed.
  message.set_posttype(operation == appoint ? post : operation == handOver ? guildCommander : plainMember);
  const auto changed = [this, operation](const ArmyGroupResponse& reply) {
    armyLogic()->initMyArmyGroup(reply);
    // After handing over, the player leaves the guild's interior; otherwise he returns to the
    // posts, loaded anew.
    operation == handOver ? ExitInteriorView() : exitJytZqSelectView();
  };
  hallRequest(cmd::changePost, message, changed, [this] { exitJytZqSelectView(); });
}

void ArmyCtr::exitJytZqSelectView() {
  jytSelectView.close();
  zwInfoRequest();
}

// --- Pay

void ArmyCtr::toInputFee(int post) {
  // Kept here because showJytInput() isn't told which post the sum is for.
  feePost = post;
  showJytInput(ArmyInput::fee, "");
}

void ArmyCtr::toPayFee() {
  const int64_t sum = armyLogic()->getArmyFeeWillSend();
  // The whole fund may be spent: of 1000, a sum of 1000 goes on to the question, 1001 doesn't. A
  // sum of 0 ends silently.
  if (sum > armyLogic()->getArmyFeeTotal()) return showArmyTip("军费不够发了", 2);
  if (sum == 0) return;
  showJytConfirmView("Army/JYT_ui_txtf_01.png", "您确定要分发" + std::to_string(sum) + "军费给所有成员吗?",
                     {this, &ArmyCtr::payArmyFeeRequest});
}

void ArmyCtr::payArmyFeeRequest() {
  ArmyGroupRequest message = aboutMyArmy();
  // The rows are read when the player confirms, not when he is asked.
  for (const ArmyGroupAllotPay& row : armyLogic()->armyFeeList) {
    ArmyGroupAllotPay& fee = *message.add_armygroupallotpay();  // all three, also those that are 0
    fee.set_posttype(row.posttype());
    fee.set_armypay(row.armypay());
    fee.set_nums(row.nums());
  }
  hallRequest(cmd::payGuildFees, message, [](const ArmyGroupResponse& reply) {
    // Absent parts are skipped, so their defaults don't reset the waiting time or the player's
    // values.
    if (reply.has_freezetime()) armyLogic()->setArmyFeeColdTicks(reply.freezetime());
    armyLogic()->initMyArmyGroup(reply);
    if (reply.has_simpleplayvalue()) PlayerLogic::getInstance()->modifyPlayerInfo(reply.simpleplayvalue());
  });
}

// --- Leaving

void ArmyCtr::toQuit() {
  showJytConfirmView("Army/JYT_ui_txtf_03.png", "您确定要退出军团吗?",
                     {this, [this] { leaveRequest(cmd::leaveGuild, aboutMyArmy()); }});
}

void ArmyCtr::toDismiss() {
  showJytConfirmView("Army/JYT_ui_txtf_02.png", "您确定要解散军团吗?",
                     {this, [this] { leaveRequest(cmd::dismissGuild, aboutMyArmyByName()); }});
}

// Both ways out end in leaveArmy(), just as code 100 does in hallRequest().
void ArmyCtr::leaveRequest(ArmyGroupCommand command, const ArmyGroupRequest& message) {
  hallRequest(command, message, [this](const ArmyGroupResponse&) { leaveArmy(); });
}

void ArmyCtr::leaveArmy() {
  // The screens go first, while the guild's data they draw from is still there.
  ExitInteriorView();
  armyLogic()->clearMyArmyGroup();
}
