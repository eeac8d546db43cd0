// Awards for logging in and for signing in.
#include "app/GlobalTime.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "main/SignBigAwardView.h"
#include "main/SignView.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "task/DropCtr.h"
#include "ui/BottomBar.h"
#include "ui/Layout.h"

// What a reply grants: the items from its reward string, the money from its player values.
template <class Reply>
static void credit(const std::string& rewards, const Reply& reply) {
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(rewards, true);
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
}

void CCDataCenter::showAward(const std::string& rewards, const std::string& title) {
  showRewardList(rewards, {.title = title});
}

// ---- The daily login award

bool CCDataCenter::getLoginAwardItem(int index, AwardList* item) const {
  // On false, *item is left untouched, so callers must check the result before reading it.
  if (index < 0 || index >= getLoginAwardSize()) return false;
  *item = awardInfo.awardlist(index);
  return true;
}

void CCDataCenter::requesetLoginAward() { request(cmd::loginAward, {}, this, &CCDataCenter::responseLoginAward); }

void CCDataCenter::responseLoginAward(const UserResponse& reply) {
  const std::string& rewards = reply.loginawardinfo().getawardcontent();
  credit(rewards, reply);
  // Just the content is replaced; the award list stays for getLoginAwardItem(). It must be stored
  // before the next call, which reads it from awardInfo.
  awardInfo.set_getawardcontent(rewards);
  initLoginAwardRstView();
}

void CCDataCenter::initLoginAwardRstView() { showAward(awardInfo.getawardcontent()); }

// ---- The calendar

int CCDataCenter::getSignInfoCurMonthId() const {
  tm today = GlobalTime::getInstance()->serverDate();
  // A tm counts years from 1900 and months from 0, so it is converted before it is compared with
  // the calendar's numbers.
  GlobalTime::transformTmToNowTime(&today);
  // Searches from the newest page back. If the second of three months matches, the result is 2;
  // without a match it is the last page, and 0 for an empty calendar.
  for (int page = signInfo.monthsigninfo_size(); page > 0; --page) {
    const SignInfoByMonth& month = signInfo.monthsigninfo(page - 1);
    if (month.year() == today.tm_year && month.month() == today.tm_mon) return page;
  }
  return signInfo.monthsigninfo_size();
}

SignInfoByMonth* CCDataCenter::getSignInfoByMonth(int page) {
  const int last = signInfo.monthsigninfo_size();
  if (last == 0) return nullptr;
  // Pages count from 1, indexes from 0: with three months, page 2 gives index 1, and pages 0 and 4
  // both give index 2. The pointer leads into signInfo, so don't keep it across a reply that
  // replaces signInfo.
  return signInfo.mutable_monthsigninfo((page <= 0 || page > last ? last : page) - 1);
}

void CCDataCenter::signInfoRequest() {
  request(cmd::signCalendar, {}, this, [this](const UserResponse& reply) { signInfoResponse(reply.signmsg()); });
}

void CCDataCenter::signInfoResponse(const SignMsg& info) {
  Player::getInstance()->setDoSign(1);
  signInfo = info;

  // A calendar still open from an earlier request goes first, so that two never lie on top of each
  // other.
  if (Sign) Sign->removeFromParent();
  auto* calendar = make<SignView>();
  calendar->setDelegate(this);
  Sign = place(g_gameMidBg, calendar, {0, 0});
  hideBottomBar(calendar);
  // The delay lets the calendar be seen before the big award covers it.
  calendar->run(act::sequence(act::delay(1.5f), act::call({this, &CCDataCenter::initSignBigAwardView})));
}

void CCDataCenter::initSignBigAwardView() {
  if (signInfo.has_bigawardtip()) place(g_gameMidBg, make<SignBigAwardView>(signInfo.bigawardtip()), {0, 0});
}

void CCDataCenter::signViewDismiss(Object* sender) {
  // A calendar that has been replaced may report late; the comparison keeps it from clearing the
  // pointer to its successor.
  if (Sign == sender) Sign = nullptr;
}

void CCDataCenter::gotoGetSignAward(Object*) {
  constexpr int canBeCollected = 1;
  if (signInfo.candoaward() == canBeCollected) getSignRewardRequest();
}

void CCDataCenter::getSignRewardRequest() { request(cmd::signAward, {}, this, &CCDataCenter::getSignRewardResponse); }

void CCDataCenter::getSignRewardResponse(const UserResponse& reply) {
  // Two fields are at work: awardlist is credited here, getawardlist is what the player is shown
  // below.
  credit(reply.signmsg().awardlist(), reply);
  // Without a sign message the flag is cleared by hand, so gotoGetSignAward() ignores further
  // taps. The state must be settled before the view is told to finish.
  if (reply.has_signmsg())
    modifySignInfo(reply.signmsg());
  else
    signInfo.clear_candoaward();
  if (Sign) Sign->getSignAwardFinish();
  showAward(reply.signmsg().getawardlist());
}

void CCDataCenter::gotoSignAfter(Object*) {
  // The price is checked only when a missed day can be signed, and the request goes out only when
  // the check returns more than 0.
  if (signInfo.cansign() && ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, signInfo.signgold()) > 0)
    AfterSignRequest();
}

void CCDataCenter::AfterSignRequest() { request(cmd::signMissedDay, {}, this, &CCDataCenter::AfterSignResponse); }

void CCDataCenter::AfterSignResponse(const UserResponse& reply) {
  if (reply.has_signmsg()) modifySignInfo(reply.signmsg());
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (Sign) Sign->afterSignFinish();
}

// Takes over all of the change but the calendar, of which it brings one day.
void CCDataCenter::modifySignInfo(const SignMsg& change) {
  // The new state is built apart because signInfo is still read for the calendar and the big award
  // tip. Assigning the change directly would lose both.
  SignMsg next = change;
  next.clear_modifysigninfo();
  *next.mutable_monthsigninfo() = signInfo.monthsigninfo();
  next.clear_bigawardtip();
  if (signInfo.has_bigawardtip()) *next.mutable_bigawardtip() = signInfo.bigawardtip();
  signInfo = std::move(next);

  const SignInfoByMonth& changed = change.modifysigninfo();
  // Without a day there is nothing to merge, but the other fields have been taken over by now.
  if (changed.signinfolist().empty()) return;
  const SignInfo& day = changed.signinfolist(0);
  // A change for day 12 of month 5 sets the status of that day alone; a month or day that isn't in
  // the calendar changes nothing.
  for (SignInfoByMonth& month : *signInfo.mutable_monthsigninfo())
    if (month.year() == changed.year() && month.month() == changed.month())
      for (SignInfo& known : *month.mutable_signinfolist())
        if (known.days() == day.days()) known.set_status(day.status());
}
