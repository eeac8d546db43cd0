/*
 * Copies the server's war record into the singleton, fills gaps from the grade table, and later
 * moves courage and remaining fights by differences, ending each update with an event for
 * listeners.
 */
#include "data/PlayerWarInfo.h"

#include "data/EventHub.h"
#include "data/Numbers.h"
#include "data/tables/ReadGradeConfig.h"
#include "protos/War.pb.h"

void PlayerWarInfo::setPlayerWarInfo(const WarInfo& info) {
  constexpr int unranked = 3002;
  CourageValue = info.couragevalue();
  Grade = info.grade() == 0 ? 1 : info.grade();
  RemainWarTime = info.remainwartime();
  MaxWarTimes = info.maxwartimes();
  GradeName = info.gradename();
  // An order number of 0 is stored as 3002, so WarOrderNo doesn't hold 0 after a reply.
  WarOrderNo = info.warorderno() == 0 ? unranked : info.warorderno();
  GoldAmount = info.goldamount();
  SilverAmount = info.silveramount();
  CopperAmount = info.copperamount();
  GetGradeReward = info.doneaward();

  ReadGradeConfig* grades = ReadGradeConfig::getInstance();
  grades->createGradeConfig();
  if (const GradeConfig* row = grades->getGradeConfigByGrade(Grade)) {
    PinName = row->getPinName();
    // The server's grade name stays unless it sent grade 0; then the name comes from the row of
    // grade 1.
    if (info.grade() == 0) GradeName = row->getGradeName();
  }
  if (const GradeConfig* next = grades->getNextGradeConfigByGrade(Grade)) NextCourageValue = next->getNeedCourage();
  EventHub::getInstance()->pushEvent("PLAYER_WAR_INFO", 0);
}

void PlayerWarInfo::addCourageValue(int n) {
  CourageValue = clampToInt(std::max<int64_t>(0, int64_t{CourageValue} + n));
  EventHub::getInstance()->pushEvent("PLAYER_COURAGE_VALUE", CourageValue);
}

void PlayerWarInfo::addRemainWarTime(int n) {
  // Summed in 64 bits, then capped, then floored: with a maximum of 10, 9 + 3 gives 10 and 2 - 5
  // gives 0.
  RemainWarTime = static_cast<int>(std::max<int64_t>(0, std::min<int64_t>(MaxWarTimes, int64_t{RemainWarTime} + n)));
  EventHub::getInstance()->pushEvent("PLAYER_REMAIN_WAR_TIMES", RemainWarTime);
}
