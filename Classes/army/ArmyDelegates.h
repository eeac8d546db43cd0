// What the guild's city, its directory, its hall, affairs and shop tell their controller. Tabs are named by their
// index, guilds and players by their id; a row hands over the record that it shows.
#pragma once

#include <cstdint>
#include <string>

#include "army/ArmyKinds.h"

class ApplyMemberInfo;
class ArmyGroup;
class ArmyGroupInternal;
class ShopItemInfo;

struct ProtocolArmyInteriorView {
  virtual ~ProtocolArmyInteriorView() = default;
  virtual void EnterOneInterior(ArmyBuilding building) = 0;
  virtual void LookWorldArmyListView() = 0;
  virtual void ExitInteriorView() = 0;
};

// What screens of both the directory and the hall ask for.
struct ProtocolArmyScreen {
  virtual ~ProtocolArmyScreen() = default;
  virtual void showJytInput(ArmyInput field, const std::string& text) = 0;  // lets the player type in the device's box
  virtual void memberTeamClick(int64_t player, const std::string& name) = 0;
};

struct ProtocolArmyDirectory : virtual ProtocolArmyScreen {
  // Both lists of guilds
  virtual void searchArmyClick(const std::string& name) = 0;
  virtual void refreshArmyClick() = 0;
  virtual void moreBtnClikCallback() = 0;
  virtual void lookArmyClick(const ArmyGroup& guild) = 0;
  // Applying
  virtual void realJoinArmyClick(int64_t guild) = 0;
  virtual void realJoin(int64_t guild, const std::string& message) = 0;
  // Founding
  virtual void selectBadgeClick() = 0;
  virtual void BadgeSelectClick(int index) = 0;
  virtual void ClearNameAndSelectedBadge() = 0;
  virtual void createArmyClick(const std::string& name) = 0;
  virtual void BadgeSelectConfirmClick() = 0;
  virtual void exitArmyJoinListView() = 0;
};

struct ProtocalJytView : virtual ProtocolArmyScreen {
  virtual void toShowJytTabByIdx(int index) = 0;
  virtual void toShowZwTabByIdx(int index) = 0;
  virtual void toSaveText(ArmyInput which, const std::string& text) = 0;  // the notice or the manifesto
  // Applicants
  virtual void toShowShenpiMsg(const std::string& message) = 0;
  virtual void toDecide(const ApplyMemberInfo& applicant, PostOperation decision) = 0;
  // Posts: the first asks for the candidates, the others come from the picker that shows them
  virtual void toOpetateList(int operation, int post) = 0;
  virtual void toChangePost(int operation, int post, int64_t member) = 0;
  virtual void exitJytZqSelectView() = 0;
  // Pay
  virtual void toInputFee(int post) = 0;
  virtual void toPayFee() = 0;
  // Leaving
  virtual void toQuit() = 0;
  virtual void toDismiss() = 0;
};

struct ProtocalArmyInternalView {
  virtual ~ProtocalArmyInternalView() = default;
  virtual void donateClick() = 0;
  virtual void upgradeArmyClick() = 0;
  virtual void doInternalClick(const ArmyGroupInternal& affair) = 0;
};

struct ProtocalArmyView {
  virtual ~ProtocalArmyView() = default;
  virtual void gotoShowArmyShopDetail(const ShopItemInfo& offer) = 0;
  virtual void gotoBuyArmy(const ShopItemInfo& offer) = 0;
};
