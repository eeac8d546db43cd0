/*
 * Keeps the player's numbers: full and partial server messages overwrite them, local rewards and
 * costs are summed in 64 bits and bounded, and update() adds the energy and courage that time
 * gives back. Published numbers change through setters that end in publish(), which speaks only
 * for the singleton. War figures go through getWarInfo(), a shared object for the live player and
 * a separate one for a copy. The recoveries depend on order: an interval has to be set before
 * start() judges a stamp by it.
 */
#include "data/Player.h"

#include "app/GlobalTime.h"
#include "app/TextTools.h"
#include "data/EventHub.h"
#include "data/Numbers.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadPlayerConfig.h"
#include "protos/PlayerValue.pb.h"
#include "protos/SimplePlayerValue.pb.h"

Player::Player() {
  onEnter();  // no scene ever holds the player, yet he needs his timers
  scheduleUpdate();
}

// The live player's kept is null, so copying him clones the current war numbers. A copy of a copy
// shares the clone already made, since the live numbers may have moved on.
Player::War::War(const War& other)
    : kept(other.kept ? other.kept : std::make_shared<PlayerWarInfo>(*PlayerWarInfo::getInstance())) {}

PlayerWarInfo* Player::getWarInfo() const { return war.kept ? war.kept.get() : PlayerWarInfo::getInstance(); }

// The setters of a copy end here too; without the comparison, changing a copy would send its
// numbers to the subscribers.
void Player::publish(const char* event, int value) {
  if (this == peekInstance()) EventHub::getInstance()->pushEvent(event, value);
}

// ---- From the server

void Player::setPlayerInfo(const PlayerValue& value) {
  // These four are written without an event. Their old values are kept here and compared once
  // everything is in place: Level going from 9 to 10 publishes PLAYER_LEVEL_UP with 10, an
  // unchanged Level nothing.
  const struct {
    const char* event;
    int Player::*number;
    int before;
  } shown[] = {{"PLAYER_LEVEL_UP", &Player::Level, Level},
               {"PLAYER_VIP_CHANGE", &Player::VipLevel, VipLevel},
               {"PLAYER_CARD_COUNT", &Player::CardCount, CardCount},
               {"PLAYER_CARD_MAX_COUNT", &Player::ExtPackageCount, ExtPackageCount}};
  setCoinCount(value.coin());
  setGoldCount(value.gold());
  // Goes before setEnergyMax() and energyRecovery.start(): the level's row writes the table's
  // EnergyMax and the energy interval. Later, it would overwrite the server's maximum, and the
  // stamp would be judged by the old interval.
  setLevel(value.level());
  setForce(value.force());
  setRankServer(clampToInt(value.rankserver()));
  setRankWorld(clampToInt(value.rankworld()));
  setEnergyMax(value.energymax());  // may differ from the level's
  setEnergyCur(value.energy());
  setCourageMax(value.couragemax());
  setCourageCur(value.courage());
  // The server counts experience from level 1 on.
  const auto withinLevel = [&](int total) { return std::max(0, clampToInt(int64_t{total} - ExpPreLevel)); };
  // Set first, as withinLevel reads it when called: a level begun at 1000 with expmax 1500 and exp
  // 1200 gives ExpMax 500 and Exp 200.
  ExpPreLevel = value.expmaxprelevel();
  setExpMax(withinLevel(value.expmax()));
  setExp(withinLevel(value.exp()));
  setCurTeam(value.curteam());
  SelectGeneral = value.selectgeneral();
  TeamNum = value.teamnum();
  setSalaryValue(value.salaryvalue());
  setWarInfo(value.warinfo());
  CardCount = value.allcardcount();
  Nickname = oneLine(value.nickname());
  Image = value.image();
  DoLoginAward = value.doneloginaward();
  ExtPackageCount = value.extpackagecount();
  ExtPackageLimit = value.extpackagelimit();
  MyQuestId = value.newplayerstep();
  MyQuestFinished = value.newplayerdonelist();
  VipLevel = value.viplv();
  ChargeFee = value.totalfee();
  setRefineCount(value.refinevalue());
  setKnowledgeCount(value.knowledgevalue());
  DoSign = value.signstatus();
  DoActivity = value.activitystatus();
  setArmyFeeValue(value.armyfeevalue());
  DoubleExp = value.doublescore();
  DoubleCourageValue = value.doublecourage();
  ReputionValue = value.reputionvalue();
  ArmyLv = value.armylv();
  TmpVipActiveTime = value.tmpvipactivetime();
  TmpVipEndTime = value.tmpvipendtime();
  TmpVipLevel = value.tmpviplv();
  TmpVipStataus = value.tmpvipstatus();
  SafeMail = value.email();
  // setLevel() can only raise this flag; the server's comparison can also clear it.
  IsFullLevel = value.maxlevel() == value.level();
  energyRecovery.start(value.nextenergytime());
  courageRecovery.interval = value.revertinterval();
  courageRecovery.start(value.nextcouragetime());
  for (const auto& [event, number, before] : shown)
    if (this->*number != before) publish(event, this->*number);
  publish("PLAYER_INFO_UPDATA", 0);
}

void Player::setSmpPlayerInfo(const SimplePlayerValue& value) {
  // The has_ checks tell an absent field from a 0, so what the message leaves out keeps its value.
  if (value.has_coin()) setCoinCount(value.coin());
  if (value.has_gold()) setGoldCount(value.gold());
  if (value.has_exp()) setExp(clampToInt(int64_t{value.exp()} - ExpPreLevel));
  if (value.has_courage()) setCourageCur(value.courage());
  if (value.has_energy()) setEnergyCur(value.energy());
  if (value.has_nextenergytime()) energyRecovery.start(value.nextenergytime());
  if (value.has_nextcouragetime()) courageRecovery.start(value.nextcouragetime());
  if (value.has_salary()) setSalaryValue(value.salary());
  if (value.has_knowledgevalue()) setKnowledgeCount(value.knowledgevalue());
  if (value.has_refinevalue()) setRefineCount(value.refinevalue());
  if (value.has_armyfeevalue()) setArmyFeeValue(value.armyfeevalue());
  if (value.has_reputionvalue()) ReputionValue = value.reputionvalue();
  if (value.has_armylv()) ArmyLv = value.armylv();
  publish("PLAYER_INFO_UPDATA", 0);
}

void Player::setWarInfo(const WarInfo& info) { getWarInfo()->setPlayerWarInfo(info); }

// ---- Rewards and costs

void Player::spend(int have, int n, void (Player::*set)(int)) {
  // The argument have must be the current value of the number that set writes. From 100, a cost of
  // -100 books 0 and -101 books nothing; a gain beyond int stops at INT_MAX instead of wrapping.
  const int64_t sum = int64_t{have} + n;
  if (sum >= 0) (this->*set)(clampToInt(sum));
}

void Player::addCoin(int n) { spend(CoinCount, n, &Player::setCoinCount); }
void Player::addGold(int n) { spend(GoldCount, n, &Player::setGoldCount); }
void Player::addForce(int n) { spend(Force, n, &Player::setForce); }
void Player::addSalary(int n) { spend(SalaryValue, n, &Player::setSalaryValue); }

// Cuts the sum to 0..maximum: 95 + 10 with a maximum of 100 gives 100, and 5 - 8 gives 0. The
// lower bound is applied last, so a negative maximum gives 0 too.
static int sumWithin(int have, int n, int maximum = INT_MAX) {
  return static_cast<int>(std::max<int64_t>(0, std::min<int64_t>(int64_t{have} + n, maximum)));
}

void Player::addRefine(int n) { setRefineCount(sumWithin(RefineCount, n)); }
void Player::addKnowledge(int n) { setKnowledgeCount(sumWithin(KnowledgeCount, n)); }

void Player::addCurrentEnergy(int n) { setEnergyCur(sumWithin(EnergyCur, n, EnergyMax)); }
void Player::addCurrentCourage(int n) { setCourageCur(sumWithin(CourageCur, n, CourageMax)); }

void Player::addCurrentExp(int n) {
  if (IsFullLevel) return;
  // A gain that would reach ExpMax is dropped whole, not cut: at 90 of 100, 9 more gives 99, while
  // 10 more leaves 90.
  if (int64_t{Exp} + n < ExpMax) setExp(clampToInt(int64_t{Exp} + n));
}

void Player::addCardCount(int n) {
  CardCount = sumWithin(CardCount, n);
  publish("PLAYER_CARD_COUNT", CardCount);
}

void Player::addCardMax(int slots) {
  if (slots <= 0) return;
  ExtPackageCount = sumWithin(ExtPackageCount, slots);
  publish("PLAYER_CARD_MAX_COUNT", ExtPackageCount);
}

void Player::addCourageValue(int n) { getWarInfo()->addCourageValue(n); }
void Player::addRemainWarTime(int n) { getWarInfo()->addRemainWarTime(n); }

// ---- The level

void Player::setLevel(int level) {
  const ReadPlayerConfig* table = ReadPlayerConfig::getInstance();
  const PlayerConfig* row = table->getPlayerConfigByLevel(level);
  if (!row) return;
  Level = level;
  CardMax = row->getCardMax();
  Zdl = row->getZdl();
  energyRecovery.interval = row->getIntervalSecond();
  setEnergyMax(row->getEnergyMax());
  if (level >= table->getMaxLevel()) IsFullLevel = true;
}

void Player::levelUp() {
  if (IsFullLevel) return;
  setLevel(Level + 1);
  EventHub* hub = EventHub::getInstance();
  hub->pushEvent("PLAYER_LEVEL_UP", this);
  const ReadPlayerConfig* table = ReadPlayerConfig::getInstance();
  if (const PlayerConfig* row = table->getPlayerConfigByLevel(Level)) {
    setCourageMax(row->getCourageMax());
    ExpPreLevel = row->getExp();
    getWarInfo()->setMaxWarTimes(row->getWarTimeMax());
    // ExpMax is the gap between two totals: rows with 1000 and 1500 give 500. The last level has
    // no next row and keeps the ExpMax it had.
    if (const PlayerConfig* next = table->getPlayerConfigByLevel(Level + 1))
      setExpMax(clampToInt(int64_t{next->getExp()} - row->getExp()));
  }
  for (const char* event : {"PLAYER_COIN_COUNT", "PLAYER_SALARY_COUNT", "PLAYER_GOLD_COUNT", "PLAYER_LEVEL_UP",
                            "PLAYER_EXP_CHANGE", "PLAYER_ENERGY_CURR", "PLAYER_COURAGE_CURR"})
    hub->pushEvent(event, 0);
}

int Player::getPlayerNewOpenFunc() const {
  static constexpr struct {
    const char* feature;
    int id;
  } openings[] = {{"PATTERN", 5}, {"WAR", 6}, {"COPY", 8}, {"XNRQ", 7}, {"RANKING", 9}, {"RECAT", 13}};
  // The first match wins: if WAR and COPY opened at the same level, 6 would be returned and 8
  // never.
  for (const auto& opening : openings)
    if (ReadPlayerConfig::getInstance()->getOpenLevelByKey(opening.feature) == Level) return opening.id;
  return 0;
}

// ---- Time

void Player::Recovery::start(int64_t serverStamp) {
  // With an interval of 300 and the clock at 10000, a stamp of 9701 is kept; 9700, a full interval
  // old, becomes 0, as does one ahead of the clock.
  const int64_t now = GlobalTime::getInstance()->getNowTime();
  // A stamp that is no running interval's says nothing: the next frame begins one.
  since = serverStamp > 0 && serverStamp <= now && now - serverStamp < interval ? serverStamp : 0;
}

int Player::Recovery::duePoints(bool full) {
  const int64_t now = GlobalTime::getInstance()->getNowTime();
  // Time spent full earns nothing: the interval is dropped, and a new one begins only once
  // something is missing.
  if (full || interval <= 0)
    since = 0;
  else if (since == 0)
    since = now;
  // Also catches an interval begun just now and a clock that went back, which could otherwise
  // yield negative points.
  if (since == 0 || now <= since) return 0;
  const int64_t points = (now - since) / interval;  // many after a pause
  // Moves on by whole intervals, not to now, so the remainder still counts: since 1000, now 1750
  // and interval 300 give 2 points and since 1600, with 150 seconds already run.
  since += points * interval;
  return clampToInt(points);
}

int Player::Recovery::secondsLeft() const {
  if (since == 0) return interval;
  // Past the due time, before update() has booked the point, this reads 0; if the clock went back,
  // it stays at a full interval.
  return static_cast<int>(std::clamp<int64_t>(since + interval - GlobalTime::getInstance()->getNowTime(), 0, interval));
}

void Player::update(float) {
  // Asked on each update even when full, because this call also stops and restarts the interval.
  // Points beyond the free room are cut by addCurrentEnergy().
  if (const int points = energyRecovery.duePoints(EnergyCur >= EnergyMax)) addCurrentEnergy(points);
  if (const int points = courageRecovery.duePoints(CourageCur >= CourageMax)) addCurrentCourage(points);
}

void Player::startCheckTmpVip() { schedule(&Player::updateForTmpVip, 5, forever, 10); }

// Kept outside the player, so the answers outlast him should the singleton be created anew.
static bool startAnswered = false, endAnswered = false;

void Player::updateForTmpVip(float) {
  if (TmpVipStataus == 2 && !startAnswered) publish("TMP_VIP_START", 0);
  if (TmpVipStataus == 3 && !endAnswered && GlobalTime::getInstance()->getNowTime() > TmpVipEndTime)
    publish("TMP_VIP_END", 0);
}

// The status at the moment of the answer decides which event falls silent: 2 the start, any other
// the end.
void Player::tmpVipAnswered() { (TmpVipStataus == 2 ? startAnswered : endAnswered) = true; }
