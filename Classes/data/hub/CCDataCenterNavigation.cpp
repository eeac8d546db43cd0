// Where the buttons of the main city and of the bottom bar lead.
#include "activity/ActivityCtr.h"
#include "app/flow/StateManager.h"
#include "army/ArmyCtr.h"
#include "card/CardCtr.h"
#include "contest/arena/MatchCtr.h"
#include "contest/treasure/PatternCtr.h"
#include "contest/war/WarCtr.h"
#include "dancer/WujiCtr.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/tables/ReadHandBookConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "find/FindCtr.h"
#include "guide/GuideQuests.h"
#include "guide/TaskGuideCtr.h"
#include "login/GameSettingController.h"
#include "main/TaskRewardLayer.h"
#include "message/ChatCtr.h"
#include "message/MessageCtr.h"
#include "shop/ShopCtr.h"
#include "strengthen/AppendCtr.h"
#include "strengthen/StrengthenCtr.h"
#include "task/TaskCtr.h"
#include "team/BtmButtons.h"
#include "team/TeamCtr.h"
#include "team/TeamLogic.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {

// The bottom bar's buttons
enum { noButton = -1, cityButton, campaignButton, copiesButton, cardsButton, shopButton };

// recordUserAction1Request sets this to false once the report has gone through. Until then
// btmAction sends the campaign button's taps through that request.
constexpr const char* actionIsDue = "ISRECORDUSERACTION1";  // the campaign button reports itself first

// The feature's controller, with its button marked on the bottom bar.
template <class Controller>
Controller* leaveFor(int button = noButton) {
  // The mark changes before the caller uses the returned controller. With the default of -1 no
  // button stays marked.
  selectBottomButton(button);
  return Controller::getInstance();
}

}  // namespace

// ---- The main city

// It opens with or without a team: asking again by itself could go on for ever.
void CCDataCenter::goToMainLayer() {
  // With a valid team the city opens at once. Otherwise showMainLayer runs as the callback of the
  // team request, and the team isn't tested a second time.
  auto* teams = TeamLogic::getInstance();
  teams->isTeamValid() ? showMainLayer() : teams->allTeamRequest({this, &CCDataCenter::showMainLayer});
}

// The flag has to be set before goToMainLayer, which may call showMainLayer at once or only after
// the team request. It waits in the member until then.
void CCDataCenter::goToFirstMainLayer() {
  IsFirstCity = true;
  goToMainLayer();
}

void CCDataCenter::showMainLayer() {
  selectBottomButton(cityButton);
  removeCurrentScreen();
  initCurrentMainLayer();
  // Reading the flag also clears it, so the notice bar and the login award start only on the way
  // in through goToFirstMainLayer. Later visits to the city end here.
  if (!std::exchange(IsFirstCity, false)) return;
  initNoticeBar();
  initLoginAwardView();
}

// ---- The bottom bar

void CCDataCenter::btmAction(int index, Object*) {
  // The indices run from 0 for the city to 4 for the shop. Another index matches no case and does
  // nothing.
  switch (index) {
    case cityButton:
      goToMainLayer();
      guide::cue(guide::recruiting, 4, "WUJIANGZHAOXIAN:4");
      break;
    case campaignButton:
      // The request opens the campaign itself, whether the report succeeds or fails, so this path
      // must not go on to goToMission as well.
      if (settings::getBool(actionIsDue)) return recordUserAction1Request();
      // At these steps of the guide its hole is taken away before the campaign opens.
      if (guide::atAny({{guide::firstFights, 1},
                        {guide::feeding, 6},
                        {guide::war, 6},
                        {guide::treasure, 14},
                        {guide::horse, 2},
                        {guide::feedingAgain, 3},
                        {guide::bond, 6}}))
        guide::removeHole();
      goToMission();
      break;
    case copiesButton:
      goToCopy();
      // Both cues name a quest and a step and come after goToCopy, also when that left the player
      // where he was.
      guide::cue(guide::weapon, 0, "GENGHUANWUQI:1");
      guide::cue(guide::treasure, 10, "JINRUHECHENG:11");
      break;
    case cardsButton:
      goToCard();
      break;
    case shopButton:
      goToShop();
      break;
  }
}

// goToCopy tests this pointer before it uses the bar, so it must be null once the bar is gone.
void CCDataCenter::btmDismiss(Object*) { g_btmButton = nullptr; }

// ---- Features

bool CCDataCenter::isOpen(const char* feature, const char* name) const {
  // A player whose level equals the required one gets in. If level 15 is required and he has 14,
  // the tip joins the name, "15" and the closing words, and the caller gets false. The name is
  // therefore the beginning of a sentence, not just a label.
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByKey(feature);
  if (Player::getInstance()->getLevel() >= level) return true;
  CommonTipBox::showCommonTipBox(name + std::to_string(level) + "级开启");
  return false;
}

void CCDataCenter::goToMission() { leaveFor<TaskCtr>()->gotoTaskView(); }
void CCDataCenter::goToFind() { leaveFor<FindCtr>()->initFindLogic(0, FindCtr::hubEntry); }
void CCDataCenter::goToBlackMarket() { leaveFor<FindCtr>()->initFindLogic(0, FindCtr::marketEntry); }
// This goes to the controller without leaveFor, so the mark on the bar isn't changed here. The
// same holds for goToRace and goToAppend.
void CCDataCenter::goToShop() { ShopCtr::getInstance()->gotoShopView(); }
void CCDataCenter::goToStore() { leaveFor<ShopCtr>()->gotoBagView(); }
void CCDataCenter::goToVip() { leaveFor<ShopCtr>()->gotoVipView(); }
void CCDataCenter::goToFirstCharge() { leaveFor<ShopCtr>()->gotoFirstChargeView(); }
void CCDataCenter::goToTeam() { goToTeamByIdx(0, 0); }
// The position is handed on to the team view; goToTeam uses 0.
void CCDataCenter::goToTeamByIdx(int position, int) { leaveFor<TeamCtr>()->initTeamView(position); }
void CCDataCenter::goToUnions() { leaveFor<ArmyCtr>()->gotoArmyView(); }
void CCDataCenter::goToArmyShop() { leaveFor<ArmyCtr>()->gotoArmyShopView(); }
void CCDataCenter::goToTaskReward() { leaveFor<TaskGuideCtr>()->initTaskGuideLogic(); }
void CCDataCenter::goToWuji() { leaveFor<WujiCtr>()->initWujiLogic(); }
void CCDataCenter::goToOption() { leaveFor<GameSettingController>()->initOtherView(); }
void CCDataCenter::goToNotice() { initPublicNoticeView(); }
void CCDataCenter::goToRace() { MatchCtr::getInstance()->initMatchLogic(); }
void CCDataCenter::goToAppend() { AppendCtr::getInstance()->initAppendBgView(); }

void CCDataCenter::goToRank() {
  // Below the required level only the tip appears and nothing is asked. Otherwise the screen
  // changes later, in rankRespone.
  if (isOpen("RANKING", "达到")) rankRequest();
}

void CCDataCenter::goToPattern() {
  // The level is tested before leaveFor, so a refusal leaves the marked button as it was.
  if (isOpen("PATTERN", "达到")) leaveFor<PatternCtr>()->initPatternLogic(PatternCtr::fromTheCity);
}

void CCDataCenter::goToEquipmentExchange() {
  if (isOpen("TRANS_WPS_EXP", "装备传承功能")) CardCtr::getInstance()->EnterEquipmengExchangeRequest();
}

void CCDataCenter::goToCard() {
  // The handbook table is created before the card controller starts. This is the one call of
  // leaveFor that names a button, so the cards button ends up marked.
  ReadHandBookConfig::getInstance()->createHandBookConfig();
  leaveFor<CardCtr>(cardsButton)->initCardLogic(0);
}

void CCDataCenter::goToPromotion() {
  // The same table is needed as in goToCard, but here the mark is cleared.
  ReadHandBookConfig::getInstance()->createHandBookConfig();
  leaveFor<CardCtr>()->mainHandBookRequest();
}

void CCDataCenter::goToCardStrengthen() {
  ReadStrenglenConfig::getInstance()->createStrenglenConfig();
  // The table is created first, then the old screen goes, and only then does the controller start
  // its own view.
  removeCurrentScreen();
  leaveFor<StrengthenCtr>()->initStrengthenLogicNull();
}

void CCDataCenter::goToZx() {
  leaveFor<ShopCtr>()->gotoZxView();
  guide::cue(guide::recruiting, 0, "WUJIANGZHAOXIAN:1");
}

void CCDataCenter::goToSign() {
  // The mark goes at once, without waiting for the reply to the sign request.
  selectBottomButton(noButton);
  signInfoRequest();
}

void CCDataCenter::goToMessage() {
  removeCurrentScreen();
  leaveFor<MessageCtr>()->goMessageViewByIdx(0);
}

void CCDataCenter::goToChat() {
  // The hint of new messages is only hidden, not removed, so the pointer stays valid. It may also
  // be null.
  if (tipChatMsgView) tipChatMsgView->setVisible(false);
  leaveFor<ChatCtr>()->initChatView();
}

// What these three open may mark a button; the mark goes.
void CCDataCenter::goToCopy() {
  // A false result means that the list didn't open and the player keeps his screen. The bar then
  // gets its former mark back instead of losing it, provided there is a bar.
  if (TaskCtr::getInstance()->gotoCopyListView()) return selectBottomButton(noButton);
  if (g_btmButton) g_btmButton->markLast();  // he stays where he is
}
void CCDataCenter::goToWar() {
  WarCtr::getInstance()->gotoWarView();
  selectBottomButton(noButton);
}
void CCDataCenter::goToActivitySystem() {
  ActivityCtr::getInstance()->initLogic();
  selectBottomButton(noButton);
}

void CCDataCenter::initTaskRewardLayer() {
  // The old screen goes before the reward layer takes its place in the middle of the game.
  removeCurrentScreen();
  place(g_gameMidBg, make<TaskRewardLayer>(), {0, -20});
  selectBottomButton(noButton);
}

// The number is a position in the table below: 1 leads to the team, 8 to the copies, 12 to the
// black market. The notice board uses the same numbers through gotoLookFromPbNotice, so entries
// must not be moved or left out.
void CCDataCenter::gotoById(int feature) {
  using Hub = CCDataCenter;
  constexpr int game = 7;  // one of the explore hub's
  static constexpr void (Hub::*ways[])() = {nullptr,
                                            &Hub::goToTeam,
                                            &Hub::goToMission,
                                            &Hub::goToMessage,
                                            &Hub::goToFind,
                                            &Hub::goToPattern,
                                            &Hub::goToWar,
                                            nullptr,
                                            &Hub::goToCopy,
                                            &Hub::goToRank,
                                            &Hub::goToRace,
                                            &Hub::goToZx,
                                            &Hub::goToBlackMarket};
  // This must come before the look-up, because slot 7 is null and calling through it would crash.
  // It has no plain entry since it passes a 3 to the controller.
  if (feature == game) return FindCtr::getInstance()->initFindLogic(3, FindCtr::hubEntry);
  // Slot 0 is null too, and the table has 13 entries, so 0, negative numbers and 13 or more are
  // ignored.
  if (feature <= 0 || feature >= static_cast<int>(std::size(ways))) return;
  const auto way = ways[feature];
  (this->*way)();
}

// ---- Asked by others

bool CCDataCenter::isInNewQuest() const { return guide::currentQuest() != 0; }

void CCDataCenter::commonServerNoticeBtnClick(int button, int) {
  // Only button 1 leaves the game; other buttons have no effect here.
  if (button == 1) stateManager::getInstance()->exitGameAutoLogin();
}
