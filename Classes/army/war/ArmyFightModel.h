// What the war map knows of the guild war: plain records, filled from the server's replies.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

class ArmyGroupRequest;
class ArmyGroupResponse;

// A guild that has signed up for a city.
struct ArmyFight_QueueCityInfo {
  int64_t armyId = 0;
  std::string armyName;
  int armyLevel = 0, memberNums = 0;
  bool isAttacking = false, isOwn = false;
};

struct ArmyFight_CityInfo {
  int64_t cityId = 0;
  std::string cityName, iconPath, titlePicPath, ownerName;
  int cityLevel = 0;
  int fightLevelMin = 0, fightLevelMax = 0;  // of the guilds that may fight for it
  int economy = 0, strongholdNums = 0;
  std::optional<int64_t> warStartsAt;  // server time; none: no war is announced
  std::vector<ArmyFight_QueueCityInfo> queueList;
};

enum class SeatState { closed, open, captured, free, manned };  // open and captured for attackers, the last two at home

struct ArmyFight_StrongPointSeatInfo {
  int64_t seatId = 0;
  SeatState seatState = SeatState::closed;
  int64_t defendId = 0;  // its occupant
  std::string nickName, headImage;
  int headStar = 0, userLevel = 0;
};

// What raises one attribute of all members.
enum class Inspiration { force, brains, commander };
constexpr Inspiration inspirations[] = {Inspiration::force, Inspiration::brains, Inspiration::commander};

struct ArmyFight_InspireInfo {
  int count = 0, total = 0;  // used and allowed
  int advance = 0;           // percent
  int free = 0, cost = 0;
};

// The war for one city, as the player's guild sees it.
struct ArmyFight_StrongPointInfo {
  static constexpr int seatCount = 12;
  using Seats = std::array<ArmyFight_StrongPointSeatInfo, seatCount>;
  struct Income {
    int minutes = 0, amount = 0;
  };

  int64_t warId = 0;  // the city's id
  std::string manorName, titlePicPath, fightPicPath;
  int requireStrongholdNums = 0, capturedStrongholdNums = 0;
  std::array<ArmyFight_InspireInfo, std::size(inspirations)> inspired;
  Income armyPay, personalPay;
  std::optional<int64_t> warEndsAt, ownedUntil;  // server time
  Seats seats;

  const ArmyFight_InspireInfo& inspiration(Inspiration kind) const { return inspired[static_cast<int>(kind)]; }
};

struct ArmyFight_MemberInfo {
  int64_t memberId = 0;
  int memberLevel = 0, reputation = 0;
  std::string postName, memberName, headImage;
  int headStar = 0;
};

struct ArmyFightModel {
  std::vector<ArmyFight_CityInfo> cities;
  int attackCostNum = 0;  // the price of a siege token
  bool isSignedUp = false;
  ArmyFight_StrongPointInfo strongPoint;
  std::vector<ArmyFight_MemberInfo> members;

  // Before the war
  void setCityData(const ArmyGroupResponse& reply);
  const ArmyFight_CityInfo* findCity(int64_t id) const;
  bool canSignUp(const ArmyFight_CityInfo& city, int guildLevel) const;  // the guild; who may say so is another matter

  // At war. A reply that doesn't describe the war changes nothing.
  void setFightData(const ArmyGroupResponse& reply);
  void setDefentData(const ArmyGroupResponse& reply);
  void setMembers(const ArmyGroupResponse& reply);

  // A defence is arranged on `seats` until the server has it, or the player drops it.
  void beginEdit() { savedSeats = strongPoint.seats; }
  void dispatch(const ArmyFight_MemberInfo& member, int seat);
  void dropEdit();
  void endEdit() { savedSeats.reset(); }
  std::vector<ArmyFight_MemberInfo> getUnFightMemberlist() const;  // those who man no seat
  void writeDefence(ArmyGroupRequest& message) const;

 private:
  std::optional<ArmyFight_StrongPointInfo::Seats> savedSeats;  // the server's, while the player edits
};
