// What the client knows of guilds: the player's own with its hall and its affairs, and the directory of the others.
//
// The controller fills it from replies and the screens read it. Lists are plain copies in the server's order, read by
// entryAt(). What screens show all the time is changed by the setters here, which announce it (see guildEvent).
#pragma once

#include <optional>
#include <vector>

#include "app/Singleton.h"
#include "army/ArmyKinds.h"
#include "engine/Callback.h"
#include "protos/ArmyGroup.pb.h"
#include "protos/Shop.pb.h"

class LoadDataResponse;
namespace engine {
class Sprite;
}

namespace guildEvent {
inline constexpr const char *level = "MY_ARMY_LEVEL_CHANGE", *people = "MY_ARMY_PEOPLE_CHANGE",
                            *buildValue = "MY_ARMY_BUILD_VALUE", *fund = "MY_ARMY_FUND_VALUE",
                            *pay = "PERSONAL_PAY_VALUE", *reputation = "PERSONAL_REPUTATION_VALUE";
}

template <class Record>
std::vector<Record> listOf(const google::protobuf::RepeatedPtrField<Record>& records) {
  return {records.begin(), records.end()};
}
template <class List>
auto entryAt(List& list, int index) -> decltype(&list[0]) {  // null outside the list
  return index >= 0 && index < std::ssize(list) ? &list[index] : nullptr;
}

class ArmyLogic : public engine::Object, public Singleton<ArmyLogic> {
 public:
  // --- The own guild. Values of a record that is missing read as 0 or "".
  std::optional<ArmyGroup> myArmyGroup;  // none: the player has no guild
  std::optional<PersonalProperty> personalProperty;
  void initMyArmyGroup(const ArmyGroupResponse& reply);  // guild, standing and commander flags: those that it carries
  void clearMyArmyGroup();                               // with everything that belongs to it

  const ArmyGroup& getMyArmy() const { return myArmyGroup ? *myArmyGroup : ArmyGroup::default_instance(); }
  int64_t getMyArmyId() const { return getMyArmy().id(); }
  const std::string& getMyArmyName() const { return getMyArmy().name(); }
  int getMyArmyLv() const { return getMyArmy().armygroupproperty().levelvalue(); }
  int getArmyFeeTotal() const { return getMyArmy().armygroupproperty().armyfundvalue(); }  // the fund
  int getPersonalReputationValue() const { return personalProperty ? personalProperty->personalreputationvalue() : 0; }
  int getPersonalPayValue() const { return personalProperty ? personalProperty->personalpayvalue() : 0; }
  bool isArmyCommonder() const { return IsCommonder; }
  bool isAssisArmyCommonder() const { return IsAsissCommonder; }

  // Without a guild the first four do nothing; the player's own values are announced in any case.
  void setArmyLevel(int level);
  void setArmyPeople(int current, int total);  // 0 keeps a number
  void setArmyBuildValue(int value);
  void setArmyFundValue(int value);
  void setPersonalReputationValue(int value);
  void setPersonalPayValue(int value);
  // A sum below 0 changes nothing.
  void addArmyBuildValue(int delta);
  void addArmyFundValue(int delta);
  void addPersonalReputationValue(int delta);
  void addPersonalPayValue(int delta);

  // --- The directory: guilds to join, those found by a search, or all of the world
  std::vector<ArmyGroup> joinArmyList;
  bool joinHasMore = false;
  bool IsSearchClick = false;  // the list is the result of a search
  void initJoinArmyVector(const ArmyGroupResponse& reply, bool isSearch);
  void addJoinArmyVector(const ArmyGroupResponse& reply);  // its next page

  // --- Founding
  enum class Obstacle { none, level, gold, silver, badge };
  std::optional<CreateArmyGroupCondition> createCondition;
  std::vector<Badge> badgeList;
  int curBadgeIdx = -1;
  std::string pendingArmyName;
  void initBadgeVector(const ArmyGroupResponse& reply);  // none of them is chosen
  CreateArmyGroupCondition getCreatePrice() const { return createCondition.value_or(CreateArmyGroupCondition()); }
  const Badge* getCurBadge() const { return entryAt(badgeList, curBadgeIdx); }
  Obstacle getCanNotCreateReason() const;  // the first that he meets

  // --- The hall
  std::vector<int> hallTabList{membersTab, quitTab};
  std::vector<int> zwTabIds;  // of the posts page
  std::vector<MemberInfo> myMemberList;
  std::vector<ApplyMemberInfo> applyMemberList;
  std::vector<ArmyGroupOperatePostsInfo> armyZqOptList;  // the posts
  void initJuYiVector(const ArmyGroupResponse& reply);   // both rows of tabs
  void initMyArmyMemberVector(const ArmyGroupResponse& reply);
  void setArmyPbNotice(const ArmyGroupResponse& reply);  // these two: when its guild has that text
  void setArmyXuanyan(const ArmyGroupResponse& reply);
  int getJytTabId(int index) const;  // 0 outside the list
  int getZwTabId(int index) const;
  static const char* getArmyMembZwNameByZwId(int post);  // "" for an unknown one

  // --- Pay: what the holders of each post get out of the fund
  static constexpr int mostPay = 0xffffff;
  std::vector<ArmyGroupAllotPay> armyFeeList;
  void initArmyFeeVector(const ArmyGroupResponse& reply);
  void setArmyFee(int post, const std::string& typed);  // ignores what is no number up to mostPay
  int64_t getArmyFeeWillSend() const;
  void setArmyFeeColdTicks(int64_t seconds);  // until it may be handed out again; runs down with the server's clock
  int getArmyFeeColdTicks() const;

  // --- Internal affairs, donations and upgrades
  std::vector<ArmyGroupInternal> internalList;
  std::optional<ArmyGroupUpgrade> armyUpgrade;  // what the next level needs
  std::vector<ArmyGroupDonate> donateList;
  int donateLimitPerDay = 1;
  bool isLimitForDonate = false;                                // he has used up today's donations
  void initInternalVector(const ArmyGroupResponse& reply);      // affairs and upgrade; the limit when it carries one
  int64_t getReadyTime(const ArmyGroupInternal& affair) const;  // on the server's clock

  ArmyGroupUpgrade oldArmyUpgrade;  // as things were before an upgrade
  int oldArmyLevel = 0, oldTotalNums = 0;
  void saveOldInfo();

  // --- The army shop (ArmyLogicShop.cpp)
  // Its goods are the market's army tab, in ShopLogic. `finished` also gets a reply that carries an error code.
  void requestBuyArmy(int id, engine::Callback<const ShopResponse&> finished);
  static engine::Sprite* genArmyPic(const std::string& file);  // of a prop; a token when there is none

  // The recruiting offers beyond the market's own, and what the player has drawn of them. No screen shows them.
  std::vector<EnlistConf> armyInfoList;
  std::vector<UserEnlist> armyEnList;
  void setArmyDataFormLoadData(const LoadDataResponse& load);
  void requestArmyList();

 private:
  void add(int value, int delta, void (ArmyLogic::*set)(int));

  bool IsCommonder = false, IsAsissCommonder = false;
  int64_t feeReadyAt = 0;
  int64_t internalListAt = 0;  // its cool-downs count from then
};
