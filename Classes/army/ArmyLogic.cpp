/*
 * Keeps the guild's data in plain members: the init methods copy replies into them, and the
 * setters for the guild's and the player's figures also push an event so that listeners can
 * follow. Changes by a difference go through add() to the same setters and are announced in the
 * same way. Cool-downs are stored as moments on a clock, not as counters, so nothing has to count
 * them down.
 */
#include "army/ArmyLogic.h"

#include <algorithm>
#include <charconv>
#include <climits>

#include "army/ArmyClock.h"
#include "data/EventHub.h"
#include "data/Player.h"

namespace {

void announce(const char* event, int value) { EventHub::getInstance()->pushEvent(event, value); }

}  // namespace

// --- The own guild

void ArmyLogic::initMyArmyGroup(const ArmyGroupResponse& reply) {
  if (reply.has_personalproperty()) personalProperty = reply.personalproperty();
  if (reply.has_iscommander()) IsCommonder = reply.iscommander();
  if (reply.has_isassistantcommander()) IsAsissCommonder = reply.isassistantcommander();
  if (!reply.has_armygroup()) return;
  myArmyGroup = reply.armygroup();
  const ArmyGroupProperty figures = myArmyGroup->armygroupproperty();
  // The assignment above has already stored these figures. The setters are called for their events
  // and to pass the level on to the player.
  setArmyLevel(figures.levelvalue());
  setArmyPeople(figures.currentnums(), figures.totalnums());
  setArmyBuildValue(figures.armybuildvalue());
  setArmyFundValue(figures.armyfundvalue());
}

void ArmyLogic::clearMyArmyGroup() {
  myArmyGroup.reset();
  // setArmyLevel() would return at once now that the guild is gone, so the player's level is
  // cleared directly, without an event.
  Player::getInstance()->setArmyLv(0);
  personalProperty.reset();
  IsCommonder = IsAsissCommonder = false;
  hallTabList = {membersTab, quitTab};
  zwTabIds.clear();
  myMemberList.clear();
  applyMemberList.clear();
  armyZqOptList.clear();
  armyFeeList.clear();
  feeReadyAt = 0;
  internalList.clear();
  armyUpgrade.reset();
  donateList.clear();
}

void ArmyLogic::setArmyLevel(int level) {
  if (!myArmyGroup) return;
  myArmyGroup->mutable_armygroupproperty()->set_levelvalue(level);
  Player::getInstance()->setArmyLv(level);  // the shop's limits ask him
  announce(guildEvent::level, level);
}

void ArmyLogic::setArmyPeople(int current, int total) {
  if (!myArmyGroup) return;
  if (current > 0) myArmyGroup->mutable_armygroupproperty()->set_currentnums(current);
  if (total > 0) myArmyGroup->mutable_armygroupproperty()->set_totalnums(total);
  EventHub::getInstance()->pushEvent(guildEvent::people);
}

void ArmyLogic::setArmyBuildValue(int value) {
  if (!myArmyGroup) return;
  myArmyGroup->mutable_armygroupproperty()->set_armybuildvalue(value);
  announce(guildEvent::buildValue, value);
}

void ArmyLogic::setArmyFundValue(int value) {
  if (!myArmyGroup) return;
  myArmyGroup->mutable_armygroupproperty()->set_armyfundvalue(value);
  announce(guildEvent::fund, value);
}

void ArmyLogic::setPersonalReputationValue(int value) {
  if (personalProperty) personalProperty->set_personalreputationvalue(value);
  announce(guildEvent::reputation, value);
}

void ArmyLogic::setPersonalPayValue(int value) {
  if (personalProperty) personalProperty->set_personalpayvalue(value);
  announce(guildEvent::pay, value);
}

void ArmyLogic::add(int value, int delta, void (ArmyLogic::*set)(int)) {
  // The sum is made in 64 bits so that it can't overflow. 100 - 150 gives -50, and neither value
  // nor event follows; 2147483000 + 1000 is held at INT_MAX, 2147483647.
  const int64_t sum = int64_t{value} + delta;
  if (sum >= 0) (this->*set)(static_cast<int>(std::min<int64_t>(sum, INT_MAX)));
}

void ArmyLogic::addArmyBuildValue(int delta) {
  add(getMyArmy().armygroupproperty().armybuildvalue(), delta, &ArmyLogic::setArmyBuildValue);
}

void ArmyLogic::addArmyFundValue(int delta) { add(getArmyFeeTotal(), delta, &ArmyLogic::setArmyFundValue); }

void ArmyLogic::addPersonalReputationValue(int delta) {
  // Without the record the value reads as 0, and the setter would announce the bare difference as
  // if it were the total.
  if (personalProperty) add(getPersonalReputationValue(), delta, &ArmyLogic::setPersonalReputationValue);
}

void ArmyLogic::addPersonalPayValue(int delta) {
  if (personalProperty) add(getPersonalPayValue(), delta, &ArmyLogic::setPersonalPayValue);
}

// --- The directory, and founding

void ArmyLogic::initJoinArmyVector(const ArmyGroupResponse& reply, bool isSearch) {
  IsSearchClick = isSearch;
  joinArmyList.clear();
  addJoinArmyVector(reply);
}

void ArmyLogic::addJoinArmyVector(const ArmyGroupResponse& reply) {
  joinArmyList.insert(joinArmyList.end(), reply.armygroups().begin(), reply.armygroups().end());
  // Each page replaces the flag, so it tells whether more follows after the latest one.
  joinHasMore = reply.hasmore();
}

void ArmyLogic::initBadgeVector(const ArmyGroupResponse& reply) {
  badgeList = listOf(reply.badges());
  // An old index would pick an unrelated badge from the new list.
  curBadgeIdx = -1;
}

ArmyLogic::Obstacle ArmyLogic::getCanNotCreateReason() const {
  const Player* player = Player::getInstance();
  // Until the conditions are known, a missing badge is the one obstacle that can be reported.
  // Having exactly the required amount is enough.
  if (createCondition) {
    if (player->getLevel() < createCondition->level()) return Obstacle::level;
    if (player->getGoldCount() < createCondition->ingot()) return Obstacle::gold;
    if (player->getCoinCount() < createCondition->silver()) return Obstacle::silver;
  }
  return getCurBadge() ? Obstacle::none : Obstacle::badge;
}

// --- The hall

void ArmyLogic::initJuYiVector(const ArmyGroupResponse& reply) {
  hallTabList.clear();
  for (const JuYiHallTab& tab : reply.juyihalltabs()) hallTabList.push_back(static_cast<int>(tab.id()));
  // The hall's tabs are replaced even by an empty row, but the posts page keeps its tabs when the
  // reply brings none.
  if (reply.zwtabids_size() > 0) zwTabIds.assign(reply.zwtabids().begin(), reply.zwtabids().end());
}

void ArmyLogic::initMyArmyMemberVector(const ArmyGroupResponse& reply) {
  myMemberList = listOf(reply.memberinfos());
  const auto player = std::ranges::find(myMemberList, Player::getInstance()->getIdentity(), &MemberInfo::id);
  if (player != myMemberList.end() && player->has_posttype()) {  // it may be another one since he came
    IsCommonder = player->posttype() == guildCommander;
    IsAsissCommonder = player->posttype() == deputyCommander;
  }
  // The members are counted from the list itself; the 0 keeps the known total.
  setArmyPeople(reply.memberinfos_size(), 0);
}

void ArmyLogic::setArmyPbNotice(const ArmyGroupResponse& reply) {
  if (myArmyGroup && reply.armygroup().has_notice()) myArmyGroup->set_notice(reply.armygroup().notice());
}

void ArmyLogic::setArmyXuanyan(const ArmyGroupResponse& reply) {
  if (myArmyGroup && reply.armygroup().has_manifesto()) myArmyGroup->set_manifesto(reply.armygroup().manifesto());
}

int ArmyLogic::getJytTabId(int index) const { return entryAt(hallTabList, index) ? hallTabList[index] : 0; }
int ArmyLogic::getZwTabId(int index) const { return entryAt(zwTabIds, index) ? zwTabIds[index] : 0; }

const char* ArmyLogic::getArmyMembZwNameByZwId(int post) {
  // The post is the index, so the order must match GuildPost: 5 is the deputy and 6 the commander.
  static constexpr const char* names[] = {"普通成员", "伍长", "百夫长", "千夫长", "万夫长", "副军团长", "军团长"};
  return entryAt(names, post) ? names[post] : "";
}

// --- Pay

void ArmyLogic::initArmyFeeVector(const ArmyGroupResponse& reply) {
  armyFeeList = listOf(reply.armygroupallotpay());
  setArmyFeeColdTicks(reply.freezetime());
}

void ArmyLogic::setArmyFee(int post, const std::string& typed) {
  unsigned pay = 0;
  const char* end = typed.data() + typed.size();
  const auto [stop, error] = std::from_chars(typed.data(), end, pay);
  // The whole text must be a number: "", "12a", "-5" and "+5" leave the pay as it was, as does one
  // too large for unsigned. mostPay is 16777215, so the cast to int below can't overflow.
  if (error != std::errc() || stop != end || pay > mostPay) return;
  const auto fee = std::ranges::find(armyFeeList, post, &ArmyGroupAllotPay::posttype);
  if (fee != armyFeeList.end()) fee->set_armypay(static_cast<int>(pay));
}

int64_t ArmyLogic::getArmyFeeWillSend() const {
  // About 2^61. One product of two ints stays below 2^62, so adding it to a capped sum still fits
  // into 64 bits, and the cap is far above a fund held in an int. Negative counts or pays add
  // nothing; 3 holders at 200 and 10 at 50 make 1100.
  constexpr int64_t beyondAnyFund = INT64_MAX / 4;
  int64_t sum = 0;
  for (const ArmyGroupAllotPay& fee : armyFeeList)
    sum = std::min(sum + int64_t{std::max(fee.nums(), 0)} * std::max(fee.armypay(), 0), beyondAnyFund);
  return sum;
}

void ArmyLogic::setArmyFeeColdTicks(int64_t seconds) { feeReadyAt = seconds > 0 ? timeAfter(seconds) : 0; }

int ArmyLogic::getArmyFeeColdTicks() const {
  return static_cast<int>(std::min<int64_t>(secondsUntil(feeReadyAt), INT_MAX));
}

// --- Internal affairs

void ArmyLogic::initInternalVector(const ArmyGroupResponse& reply) {
  internalList = listOf(reply.armygroupinternals());
  // The affairs' freeze times are durations, so the moment of arrival is kept for getReadyTime()
  // to count from.
  internalListAt = timeAfter(0);
  if (reply.has_isbelimitfordonate()) isLimitForDonate = reply.isbelimitfordonate();
  if (reply.has_donatelimitperday()) donateLimitPerDay = reply.donatelimitperday();
  // A reply without an upgrade leaves none, whereas the donation limits above keep their last
  // values.
  armyUpgrade.reset();
  if (reply.has_armygroupupgrade()) armyUpgrade = reply.armygroupupgrade();
}

int64_t ArmyLogic::getReadyTime(const ArmyGroupInternal& affair) const {
  // A list that came at 1000 with a freeze time of 60 gives 1060; 0 means that there is no
  // cool-down. The cap keeps a huge duration from overflowing the sum.
  return affair.freezetime() > 0 ? internalListAt + std::min<int64_t>(affair.freezetime(), INT_MAX) : 0;
}

void ArmyLogic::saveOldInfo() {
  // This has to run before the new level and upgrade are stored, or the old figures are lost. If
  // either record is missing, the previous snapshot stays.
  if (!myArmyGroup || !armyUpgrade) return;
  oldArmyUpgrade = *armyUpgrade;
  oldArmyLevel = getMyArmyLv();
  oldTotalNums = myArmyGroup->armygroupproperty().totalnums();
}
