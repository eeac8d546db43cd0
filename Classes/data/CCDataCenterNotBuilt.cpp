// What the hub still lacks.
#include "app/NotBuiltYet.h"
#include "data/CCDataCenter.h"

// Defaulted here and not in the class body, so the code that builds and destroys the members
// belongs to this file, and their types must be complete here.
CCDataCenter::CCDataCenter() = default;
CCDataCenter::~CCDataCenter() = default;

// The bodies below share one form: each hands its own qualified name to notBuiltYet, and those
// with a result then return an empty value. Arguments have no names because nothing reads them.
// When a member gets its body in another file, its entry here has to go, as two definitions of one
// member don't link.
void CCDataCenter::initializeAllData(const LoadDataResponse&) { notBuiltYet("CCDataCenter::initializeAllData"); }
void CCDataCenter::initPlayerStates(const UserResponse&) { notBuiltYet("CCDataCenter::initPlayerStates"); }
void CCDataCenter::initCurrentMainLayer() { notBuiltYet("CCDataCenter::initCurrentMainLayer"); }
// The pointer is neither followed, kept nor released, so ownership stays where it was before the
// call, and null makes no difference to this body. The same holds for the other Object* arguments
// below.
void CCDataCenter::mainLayerDismiss(Object*) { notBuiltYet("CCDataCenter::mainLayerDismiss"); }
void CCDataCenter::goToMainLayer() { notBuiltYet("CCDataCenter::goToMainLayer"); }
// The id is not compared with anything: 0, 7 and -1 all take the same way. It isn't passed on
// either, so it can be seen only at the call.
void CCDataCenter::gotoById(int) { notBuiltYet("CCDataCenter::gotoById"); }
void CCDataCenter::goToActivitySystem() { notBuiltYet("CCDataCenter::goToActivitySystem"); }
void CCDataCenter::goToMission() { notBuiltYet("CCDataCenter::goToMission"); }
void CCDataCenter::goToFind() { notBuiltYet("CCDataCenter::goToFind"); }
void CCDataCenter::goToWar() { notBuiltYet("CCDataCenter::goToWar"); }
void CCDataCenter::goToCard() { notBuiltYet("CCDataCenter::goToCard"); }
void CCDataCenter::goToPattern() { notBuiltYet("CCDataCenter::goToPattern"); }
void CCDataCenter::goToUnions() { notBuiltYet("CCDataCenter::goToUnions"); }
void CCDataCenter::goToCardStrengthen() { notBuiltYet("CCDataCenter::goToCardStrengthen"); }
void CCDataCenter::goToZx() { notBuiltYet("CCDataCenter::goToZx"); }
void CCDataCenter::goToShop() { notBuiltYet("CCDataCenter::goToShop"); }
void CCDataCenter::goToArmyShop() { notBuiltYet("CCDataCenter::goToArmyShop"); }
void CCDataCenter::goToPromotion() { notBuiltYet("CCDataCenter::goToPromotion"); }
void CCDataCenter::goToChat() { notBuiltYet("CCDataCenter::goToChat"); }
void CCDataCenter::goToTeam() { notBuiltYet("CCDataCenter::goToTeam"); }
// Neither number is checked or passed on. As they have no names here, their order has to be learnt
// from the callers or the class.
void CCDataCenter::goToTeamByIdx(int, int) { notBuiltYet("CCDataCenter::goToTeamByIdx"); }
void CCDataCenter::goToMessage() { notBuiltYet("CCDataCenter::goToMessage"); }
void CCDataCenter::goToCopy() { notBuiltYet("CCDataCenter::goToCopy"); }
void CCDataCenter::goToOption() { notBuiltYet("CCDataCenter::goToOption"); }
void CCDataCenter::goToTaskReward() { notBuiltYet("CCDataCenter::goToTaskReward"); }
void CCDataCenter::goToRank() { notBuiltYet("CCDataCenter::goToRank"); }
void CCDataCenter::goToRace() { notBuiltYet("CCDataCenter::goToRace"); }
void CCDataCenter::goToStore() { notBuiltYet("CCDataCenter::goToStore"); }
void CCDataCenter::goToNotice() { notBuiltYet("CCDataCenter::goToNotice"); }
void CCDataCenter::goToBlackMarket() { notBuiltYet("CCDataCenter::goToBlackMarket"); }
void CCDataCenter::goToVip() { notBuiltYet("CCDataCenter::goToVip"); }
void CCDataCenter::goToFirstCharge() { notBuiltYet("CCDataCenter::goToFirstCharge"); }
void CCDataCenter::goToWuji() { notBuiltYet("CCDataCenter::goToWuji"); }
void CCDataCenter::goToSign() { notBuiltYet("CCDataCenter::goToSign"); }
void CCDataCenter::goToAppend() { notBuiltYet("CCDataCenter::goToAppend"); }
void CCDataCenter::goToEquipmentExchange() { notBuiltYet("CCDataCenter::goToEquipmentExchange"); }
void CCDataCenter::btmAction(int, Object*) { notBuiltYet("CCDataCenter::btmAction"); }
void CCDataCenter::btmDismiss(Object*) { notBuiltYet("CCDataCenter::btmDismiss"); }
void CCDataCenter::curTeamUpdate(int) { notBuiltYet("CCDataCenter::curTeamUpdate"); }
// For a bool the empty braces mean false, so a caller that gets an answer goes on as after a plain
// no.
bool CCDataCenter::isInNewQuest() const {
  notBuiltYet("CCDataCenter::isInNewQuest");
  return {};
}
void CCDataCenter::commonServerNoticeBtnClick(int, int) { notBuiltYet("CCDataCenter::commonServerNoticeBtnClick"); }
void CCDataCenter::initStoryLayer(int) { notBuiltYet("CCDataCenter::initStoryLayer"); }
void CCDataCenter::CloseStoryLayer() { notBuiltYet("CCDataCenter::CloseStoryLayer"); }
void CCDataCenter::createStoryFightLayer() { notBuiltYet("CCDataCenter::createStoryFightLayer"); }
void CCDataCenter::playStoryCg(const std::string&) { notBuiltYet("CCDataCenter::playStoryCg"); }
void CCDataCenter::playVideoOver() { notBuiltYet("CCDataCenter::playVideoOver"); }
void CCDataCenter::fightLayerDismiss(Object*) { notBuiltYet("CCDataCenter::fightLayerDismiss"); }
void CCDataCenter::initSetNickNameLayer() { notBuiltYet("CCDataCenter::initSetNickNameLayer"); }
void CCDataCenter::setNickNameLayerDismiss() { notBuiltYet("CCDataCenter::setNickNameLayerDismiss"); }
void CCDataCenter::initNoticeBar() { notBuiltYet("CCDataCenter::initNoticeBar"); }
void CCDataCenter::noticeBarDismiss(Object*) { notBuiltYet("CCDataCenter::noticeBarDismiss"); }
void CCDataCenter::initLoginAwardView() { notBuiltYet("CCDataCenter::initLoginAwardView"); }
void CCDataCenter::initLoginAwardViewIfBlockByQuest() { notBuiltYet("CCDataCenter::initLoginAwardViewIfBlockByQuest"); }
void CCDataCenter::loginAwardViewDismiss(Object*) { notBuiltYet("CCDataCenter::loginAwardViewDismiss"); }
void CCDataCenter::gotoGetLoginAward(Object*) { notBuiltYet("CCDataCenter::gotoGetLoginAward"); }
void CCDataCenter::initPublicNoticeView() { notBuiltYet("CCDataCenter::initPublicNoticeView"); }
void CCDataCenter::gotoLookFromPbNotice(int) { notBuiltYet("CCDataCenter::gotoLookFromPbNotice"); }
void CCDataCenter::closePbNoticeView() { notBuiltYet("CCDataCenter::closePbNoticeView"); }
void CCDataCenter::pbNoticeViewDismiss() { notBuiltYet("CCDataCenter::pbNoticeViewDismiss"); }
// Neither player is read, so the two may be the same or null here. Pointers that are only passed
// need no more than a declaration of their type.
void CCDataCenter::playerValueUpdate(Player*, Player*) { notBuiltYet("CCDataCenter::playerValueUpdate"); }
void CCDataCenter::lvUpViewDismiss() { notBuiltYet("CCDataCenter::lvUpViewDismiss"); }
void CCDataCenter::initUserDetailView() { notBuiltYet("CCDataCenter::initUserDetailView"); }
void CCDataCenter::initTipArmyFull() { notBuiltYet("CCDataCenter::initTipArmyFull"); }
void CCDataCenter::initConfirmBuyArmy() { notBuiltYet("CCDataCenter::initConfirmBuyArmy"); }
void CCDataCenter::initTipArmyBuyLimit() { notBuiltYet("CCDataCenter::initTipArmyBuyLimit"); }
void CCDataCenter::extendArmySuccess() { notBuiltYet("CCDataCenter::extendArmySuccess"); }
void CCDataCenter::commonTipBoxLeftHandler(Object*) { notBuiltYet("CCDataCenter::commonTipBoxLeftHandler"); }
void CCDataCenter::commonTipBoxRightHandler(Object*) { notBuiltYet("CCDataCenter::commonTipBoxRightHandler"); }
void CCDataCenter::commonTipBoxMidHandler(Object*) { notBuiltYet("CCDataCenter::commonTipBoxMidHandler"); }
void CCDataCenter::updateChatOrSysMsgPos(int, int) { notBuiltYet("CCDataCenter::updateChatOrSysMsgPos"); }
void CCDataCenter::initTipChatMsgView(const std::string&) { notBuiltYet("CCDataCenter::initTipChatMsgView"); }
void CCDataCenter::tipMsgClick() { notBuiltYet("CCDataCenter::tipMsgClick"); }
void CCDataCenter::updateMessageSign(bool) { notBuiltYet("CCDataCenter::updateMessageSign"); }
// The answer is false and the list behind the pointer stays as the caller has left it. So the
// result has to be looked at first, and nothing taken from the list when it is false.
bool CCDataCenter::getLoginAwardItem(int, AwardList*) const {
  notBuiltYet("CCDataCenter::getLoginAwardItem");
  return {};
}
// The text repeats the member's spelling letter for letter, so one search finds both. It is a
// plain literal that the compiler doesn't compare with the name: whoever renames a member must
// change its text by hand.
void CCDataCenter::requesetLoginAward() { notBuiltYet("CCDataCenter::requesetLoginAward"); }
void CCDataCenter::responseLoginAward(const UserResponse&) { notBuiltYet("CCDataCenter::responseLoginAward"); }
void CCDataCenter::initLoginAwardRstView() { notBuiltYet("CCDataCenter::initLoginAwardRstView"); }
void CCDataCenter::giftsInfoViewDismiss(Object*) { notBuiltYet("CCDataCenter::giftsInfoViewDismiss"); }
// For an int the empty braces mean 0. That is the empty value and not a month that was looked up.
int CCDataCenter::getSignInfoCurMonthId() const {
  notBuiltYet("CCDataCenter::getSignInfoCurMonthId");
  return {};
}
// The result is a null pointer, whatever the number, so a caller must test it before following it.
SignInfoByMonth* CCDataCenter::getSignInfoByMonth(int) {
  notBuiltYet("CCDataCenter::getSignInfoByMonth");
  return {};
}
// Nothing ties a request to its response: no flag is set and no message kept. Each can be called
// alone, in either order and repeatedly, with the same effect.
void CCDataCenter::signInfoRequest() { notBuiltYet("CCDataCenter::signInfoRequest"); }
void CCDataCenter::signInfoResponse(const SignMsg&) { notBuiltYet("CCDataCenter::signInfoResponse"); }
void CCDataCenter::getSignRewardRequest() { notBuiltYet("CCDataCenter::getSignRewardRequest"); }
void CCDataCenter::getSignRewardResponse(const UserResponse&) { notBuiltYet("CCDataCenter::getSignRewardResponse"); }
void CCDataCenter::AfterSignRequest() { notBuiltYet("CCDataCenter::AfterSignRequest"); }
// The same message type also goes to initPlayerStates, responseLoginAward and
// getSignRewardResponse. The compiler therefore won't notice when a reply is handed to the wrong
// one of them.
void CCDataCenter::AfterSignResponse(const UserResponse&) { notBuiltYet("CCDataCenter::AfterSignResponse"); }
void CCDataCenter::initSignBigAwardView() { notBuiltYet("CCDataCenter::initSignBigAwardView"); }
void CCDataCenter::closeSignView(Object*) { notBuiltYet("CCDataCenter::closeSignView"); }
void CCDataCenter::signViewDismiss(Object*) { notBuiltYet("CCDataCenter::signViewDismiss"); }
void CCDataCenter::gotoGetSignAward(Object*) { notBuiltYet("CCDataCenter::gotoGetSignAward"); }
void CCDataCenter::gotoSignAfter(Object*) { notBuiltYet("CCDataCenter::gotoSignAfter"); }
void CCDataCenter::notifyTmpVipStart() { notBuiltYet("CCDataCenter::notifyTmpVipStart"); }
void CCDataCenter::notifyTmpVipClose() { notBuiltYet("CCDataCenter::notifyTmpVipClose"); }
void CCDataCenter::gotoTmpVipView() { notBuiltYet("CCDataCenter::gotoTmpVipView"); }
void CCDataCenter::getFreeVip() { notBuiltYet("CCDataCenter::getFreeVip"); }
void CCDataCenter::closeFreeVipView() { notBuiltYet("CCDataCenter::closeFreeVipView"); }
void CCDataCenter::FreeVipViewDismiss() { notBuiltYet("CCDataCenter::FreeVipViewDismiss"); }
void CCDataCenter::gotoPayView() { notBuiltYet("CCDataCenter::gotoPayView"); }
void CCDataCenter::gotoRequsetCharge() { notBuiltYet("CCDataCenter::gotoRequsetCharge"); }
void CCDataCenter::initUpVipView() { notBuiltYet("CCDataCenter::initUpVipView"); }
void CCDataCenter::initTipFirstChargeGiftsView() { notBuiltYet("CCDataCenter::initTipFirstChargeGiftsView"); }
void CCDataCenter::gotoBuyVipView() { notBuiltYet("CCDataCenter::gotoBuyVipView"); }
// Not the same member as goToVip above. Both spellings, goto and goTo, occur in this class, and
// C++ tells them apart by case.
void CCDataCenter::gotoVipView() { notBuiltYet("CCDataCenter::gotoVipView"); }
void CCDataCenter::TipVipViewDismiss() { notBuiltYet("CCDataCenter::TipVipViewDismiss"); }
void CCDataCenter::gotoGetFirstGiftsView() { notBuiltYet("CCDataCenter::gotoGetFirstGiftsView"); }
void CCDataCenter::TipFirstGiftViewDismiss() { notBuiltYet("CCDataCenter::TipFirstGiftViewDismiss"); }
void CCDataCenter::rankRequest() { notBuiltYet("CCDataCenter::rankRequest"); }
void CCDataCenter::generalSelectRequest(int) { notBuiltYet("CCDataCenter::generalSelectRequest"); }
void CCDataCenter::setNickNameRequest(const std::string&, int) { notBuiltYet("CCDataCenter::setNickNameRequest"); }
void CCDataCenter::relativeGeneralRequest() { notBuiltYet("CCDataCenter::relativeGeneralRequest"); }
void CCDataCenter::recordUserAction1Request() { notBuiltYet("CCDataCenter::recordUserAction1Request"); }
// The number comes first and the text second, the other way round from setNickNameRequest.
void CCDataCenter::recordUserGameStepRequest(int, const std::string&) {
  notBuiltYet("CCDataCenter::recordUserGameStepRequest");
}
void CCDataCenter::TaskRewardLayerDismiss() { notBuiltYet("CCDataCenter::TaskRewardLayerDismiss"); }
void CCDataCenter::showLoginAward() { notBuiltYet("CCDataCenter::showLoginAward"); }
void CCDataCenter::showPublicNotices() { notBuiltYet("CCDataCenter::showPublicNotices"); }
// The message is const, so the change that the name speaks of can't be one to the caller's
// message.
void CCDataCenter::modifySignInfo(const SignMsg&) { notBuiltYet("CCDataCenter::modifySignInfo"); }
// The pointer isn't kept and nothing is called through it, so a caller can't count on hearing back
// by that way.
void CCDataCenter::showAward(const std::string&, ProtocalDropCtr*) { notBuiltYet("CCDataCenter::showAward"); }
