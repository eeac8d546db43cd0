// The guild's controller: every screen reports here, every request leaves from here (ArmyRequest.h), and replies go
// into ArmyLogic before a screen is opened or refreshed. A reply opens a screen only while the one that asked is there.
//
//   main city ─┬─ join list ── a guild's members ── application                 without a guild
//              └─ guild city ─┬─ hall ── member picker
//                             ├─ internal affairs, war map, army shop, chat
//                             └─ all guilds ── a guild's members
#pragma once

#include "app/Singleton.h"
#include "army/ArmyDelegates.h"
#include "army/ArmyRequest.h"
#include "bridge/BridgeDelegates.h"
#include "ui/OpenScreen.h"
#include "ui/RemarkQueue.h"

class ArmyDialog;
class ArmyDirectoryView;
class ArmyFightView;
class ArmyInteriorView;
class ArmyInternalView;
class ArmyJoinListView;
class ArmyJoinMsgView;
class ArmyLogic;
class ArmyView;
class JytView;
class JytZqSelectView;
class ServerNoticeResponse;
enum class Inspiration;
struct ArmyFightModel;

class ArmyCtr : public engine::Object,
                public Singleton<ArmyCtr>,
                // city, directory and hall
                public ProtocolArmyInteriorView,
                public ProtocolArmyDirectory,
                public ProtocalJytView,
                // affairs, shop and war
                public ProtocalArmyInternalView,
                public ProtocalArmyView,
                public ProrocalInputInfoNotify {
  // --- The way in, and the guild's city (ArmyCtr.cpp)
 public:
  void gotoArmyView();
  void EnterOneInterior(ArmyBuilding building) override;
  void LookWorldArmyListView() override;
  void ExitInteriorView() override;

  void showJytInput(ArmyInput field, const std::string& text) override;
  void notifyInputRst(int field, const std::string& text) override;
  void memberTeamClick(int64_t player, const std::string& name) override;

 private:
  static ArmyLogic* armyLogic();
  void armyGroupInfoRequest();
  void armyGroupInfoResponse(const ArmyGroupResponse& reply);
  OpenScreen<ArmyInteriorView> armyInteriorView;

  // --- Searching, joining and founding (ArmyCtrJoin.cpp)
 public:
  void searchArmyClick(const std::string& name) override;
  void refreshArmyClick() override;
  void moreBtnClikCallback() override;
  void lookArmyClick(const ArmyGroup& guild) override;
  void realJoinArmyClick(int64_t guild) override;
  void realJoin(int64_t guild, const std::string& message) override;
  void selectBadgeClick() override;
  void BadgeSelectClick(int index) override;
  void ClearNameAndSelectedBadge() override;
  void createArmyClick(const std::string& name) override;
  void BadgeSelectConfirmClick() override;
  void exitArmyJoinListView() override;

 private:
  void initArmyJoinListView(const ArmyGroupResponse& reply);
  void enterWroldArmyListResponse(const ArmyGroupResponse& reply);
  void searchArmyRequest(const std::string& name, bool isSearch);
  void listAllBadgeResponse(const ArmyGroupResponse& reply);
  OpenScreen<ArmyDirectoryView> directory;  // the join list or that of all guilds
  OpenScreen<ArmyJoinListView> armyJoinListView;
  OpenScreen<ArmyJoinMsgView> armyJoinMsgView;
  OpenScreen<ArmyDialog> foundingDialog;  // the badges, or the price

  // --- The hall (ArmyCtrHall.cpp)
 public:
  void toShowJytTabByIdx(int index) override;
  void toShowZwTabByIdx(int index) override;
  void toSaveText(ArmyInput which, const std::string& text) override;
  void toShowShenpiMsg(const std::string& message) override;
  void toDecide(const ApplyMemberInfo& applicant, PostOperation decision) override;
  void toOpetateList(int operation, int post) override;
  void toChangePost(int operation, int post, int64_t member) override;
  void exitJytZqSelectView() override;
  void toInputFee(int post) override;
  void toPayFee() override;
  void toQuit() override;
  void toDismiss() override;

 private:
  using Store = std::function<void(const ArmyGroupResponse&)>;
  void hallRequest(ArmyGroupCommand command, const ArmyGroupRequest& message, Store store,
                   std::function<void()> refused = {});
  void enterJuYiTingRequest();
  void updataJytView();
  void shenpiMembsRequest();
  void zwInfoRequest();
  void payArmyFeeRequest();
  void leaveRequest(ArmyGroupCommand command, const ArmyGroupRequest& message);
  void leaveArmy();
  OpenScreen<JytView> jytView;
  OpenScreen<JytZqSelectView> jytSelectView;
  int feePost = 0;  // whose pay is being typed

  // --- Internal affairs, donations and upgrades (ArmyCtrAffairs.cpp)
 public:
  void doInternalClick(const ArmyGroupInternal& affair) override;
  void donateClick() override;
  void upgradeArmyClick() override;
  void autoDoInternalRequest();  // all affairs at once; no button offers it

 private:
  void enterInternalRequest();
  void donateRequest(const ArmyGroupDonate& donation);
  void upgradeArmyRequest();
  void internalInfoChangeRefresh(const ArmyGroupResponse& reply);
  void showAffairsDialog(ArmyDialog* dialog);
  OpenScreen<ArmyInternalView> armyInternalView;
  OpenScreen<ArmyDialog> affairsDialog;

  // --- The army shop (ArmyCtrShop.cpp). It needs no guild.
 public:
  void gotoArmyShopView();
  void gotoShowArmyShopDetail(const ShopItemInfo& offer) override;
  void gotoBuyArmy(const ShopItemInfo& offer) override;

 private:
  void showArmyShop();
  void buyArmyFinish(const ShopResponse& reply);
  OpenScreen<ArmyView> armyView;

  // --- The guild war (ArmyCtrWar.cpp). A war's id is that of its city.
 public:
  void enterJunTuanZhanRequest();  // opens the map, or renews the one that is open
  void signUpArmyFightRequest(int64_t cityId);
  void selectResultArmyFightRequest(int64_t warId);
  void inspireArmyFightRequest(int64_t warId, Inspiration kind);
  void spointFightArmyFightRequest(int64_t warId, int64_t strongholdId);
  void saveEditArmyFightRequest(const ArmyFightModel& war);
  void disCityArmyFightRequest(int64_t warId);
  void selectUnFightArmyFightRequest();  // the members anew; no button offers it

 private:
  ArmyDone toWarMap(std::function<void(ArmyFightView&, const ArmyGroupResponse&)> take);
  OpenScreen<ArmyFightView> armyFightView;

  // --- What the server tells unasked (ArmyCtrPush.cpp). These two listen from then on.
 public:
  void startArmyFightRequest();
  void commonServerNoticeRequest();

 private:
  void startArmyFightResponse();
  void commonServerNoticeResponse(const ServerNoticeResponse& notice);
  void showSoon(std::function<void()> show);
  RemarkQueue notices;
  OpenScreen<ArmyDialog> warAlert;
  bool isWarAlertDue = false;
};
