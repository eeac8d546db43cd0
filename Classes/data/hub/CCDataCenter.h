// The hub of the game's flow. The main city, the bottom bar and the pop-ups of the start of play report here, and the
// hub opens the feature that the player asked for: goToMainLayer(), goToCard(), gotoById(9) …
#pragma once

#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "bridge/BridgeDelegates.h"
#include "data/EventHub.h"
#include "fight/FightDelegates.h"
#include "main/MainDelegates.h"
#include "message/MessageDelegates.h"
#include "protos/User.pb.h"
#include "shop/ShopDelegates.h"
#include "team/TeamDelegates.h"
#include "ui/RemarkQueue.h"
#include "ui/UnaskedPopUp.h"

class FightLayer;
class LoginAwardView;
class MainLayer;
class NewGeneralSelect;
class PbNoticeView;
class Player;
class RankLayer;
class RankResponse;
class ServerNoticeResponse;
class SignView;
class StoryLayer;

class CCDataCenter : public engine::Object,
                     public Singleton<CCDataCenter>,
                     public ProtocolMainLayer,
                     public ProtocolGeneralSelect,
                     public BtmButtonsAction,
                     public ProtocalLvUpView,
                     public ProtocalPbNoticeView,
                     public ProtocolStoryLayer,
                     public ProtocolSetNameLayer,
                     public ProtocolNoticeBar,
                     public ProtocalLoginAwardView,
                     public ProtocolFightLayer,
                     public ProtocalSignView,
                     public ProtocalFreeVipView,
                     public ProtocalTipVipView,
                     public ProtocalTipFirstGiftView,
                     public ProtocolplayVideoManager {
 public:
  CCDataCenter();
  ~CCDataCenter() override;

  // Events: those of EventHub, which models and screens use without the rest of this class.
  template <class Target, class Handler>
  void addObserver(Target* target, Handler handler, const std::string& name) {
    EventHub::getInstance()->addObserver(target, handler, name);
  }
  void removeObserver(const Object* target) { EventHub::getInstance()->removeObserver(target); }
  void pushEvent(const std::string& name, Object* info = nullptr) { EventHub::getInstance()->pushEvent(name, info); }
  void pushEvent(const std::string& name, int value) { EventHub::getInstance()->pushEvent(name, value); }

  // Start of play (CCDataCenter.cpp)
  void initializeAllData(const LoadDataResponse& load);        // tables, player, teams, bag, guild
  void initPlayerStates(const UserResponse& login);            // the account's data; after initializeAllData
  void initCurrentMainLayer();                                 // the main city, when it isn't there
  MainLayer* getCurMainLayer() const { return CurMainLayer; }  // null while another screen is open
  void mainLayerDismiss(Object* sender) override;

  // Navigation (CCDataCenterNavigation.cpp)
  void goToMainLayer();
  void goToFirstMainLayer();   // of a new player: notice bar and daily award follow when it is there
  void gotoById(int feature);  // 1..12, as notices and activities name them
  void goToActivitySystem() override;
  void goToMission() override;
  void goToFind() override;
  void goToWar() override;
  void goToCard() override;
  void goToPattern() override;
  void goToUnions() override;
  void goToCardStrengthen() override;
  void goToZx() override;
  void goToShop() override;
  void goToArmyShop() override;
  void goToPromotion() override;
  void goToChat() override;
  void goToTeam() override;
  void goToTeamByIdx(int position, int generalId);
  void goToMessage() override;
  void goToCopy() override;
  void goToOption() override;
  void goToTaskReward() override;
  void initTaskRewardLayer();  // achievements; no button leads there
  void goToRank() override;
  void goToRace() override;
  void goToStore() override;
  void goToNotice() override;
  void goToBlackMarket() override;
  void goToVip() override;
  void goToFirstCharge() override;
  void goToWuji() override;
  void goToSign() override;
  void goToAppend() override;
  void goToEquipmentExchange() override;
  void btmAction(int index, Object* sender) override;
  void btmDismiss(Object* sender) override;
  bool isInNewQuest() const;  // a guide quest leads the player
  void commonServerNoticeBtnClick(int button, int value);

  // The first screens and pop-ups of a session (CCDataCenterStart.cpp)
  void initStoryLayer(int step);  // -1: from the beginning, 3: at the naming step
  void CloseStoryLayer() override;
  void createStoryFightLayer() override;
  void playStoryCg(const std::string& video) override;
  void playVideoOver() override;
  void fightLayerDismiss(Object* scene) override;
  void initSetNickNameLayer();
  void setNickNameLayerDismiss() override;
  void initNoticeBar();
  void noticeBarDismiss(Object* sender) override;
  void initLoginAwardView();
  void initLoginAwardViewIfBlockByQuest();
  void loginAwardViewDismiss(Object* sender) override;
  void gotoGetLoginAward(Object* sender) override;
  void initPublicNoticeView();
  void initPublicNoticeViewFromSetting() { initPublicNoticeView(); }
  void gotoLookFromPbNotice(int feature) override;
  void pbNoticeViewDismiss() override;

  // Level-up, player detail, barracks (CCDataCenterDialogs.cpp)
  void playerValueUpdate(const Player& before, const Player& now);  // a refresh has brought a new level
  void initUserDetailView();
  void initTipArmyFull();     // the barracks are full: the cards, or more room
  void initConfirmBuyArmy();  // offers more room
  void initTipArmyBuyLimit();
  void extendArmySuccess();

  // Chat strip and message sign of the main city (CCDataCenterChatTip.cpp)
  void updateChatOrSysMsgPos(int showSystem, int showChat);  // the newest of what the chat logic holds
  void initTipChatMsgView(const std::string& text);
  void tipMsgClick();
  void updateMessageSign(bool blink);

  // What the player has received (CCDataCenterAwards.cpp)
  void showAward(const std::string& rewards, const std::string& title = "获得奖励");

  // Daily login award (CCDataCenterAwards.cpp)
  const LoginAwardInfo& getAwardInfo() const { return awardInfo; }
  void setAwardInfo(const LoginAwardInfo& info) { awardInfo = info; }
  int getLoginAwardSize() const { return awardInfo.awardlist_size(); }
  bool getLoginAwardItem(int index, AwardList* item) const;
  void requesetLoginAward();
  void responseLoginAward(const UserResponse& reply);
  void initLoginAwardRstView();

  // Monthly sign-in (CCDataCenterAwards.cpp)
  SignMsg* getSignInfo() { return &signInfo; }
  int getSignInfoCurMonthId() const;              // page of the current month, from 1; 0: no month
  SignInfoByMonth* getSignInfoByMonth(int page);  // out of range: the last; null: no month
  void signInfoRequest();
  void signInfoResponse(const SignMsg& info);
  void getSignRewardRequest();
  void getSignRewardResponse(const UserResponse& reply);
  void AfterSignRequest();
  void AfterSignResponse(const UserResponse& reply);
  void initSignBigAwardView();
  void signViewDismiss(Object* sender) override;
  void gotoGetSignAward(Object* sender) override;
  void gotoSignAfter(Object* sender) override;

  // Temporary VIP and charge results (CCDataCenterVip.cpp)
  void notifyTmpVipStart();
  void notifyTmpVipClose();
  void gotoTmpVipView();
  void getFreeVip() override;
  void closeFreeVipView() override;
  void gotoPayView() override;
  void gotoRequsetCharge();
  void initUpVipView();
  void initTipFirstChargeGiftsView();
  void gotoBuyVipView() override;
  void gotoVipView() override;
  void closeTipVipView() override { vipLevel.close(); }
  void gotoGetFirstGiftsView() override;
  void closeTipFirstGiftView() override { firstGifts.close(); }

  // Requests of the new player's road, ranking (CCDataCenterRequests.cpp)
  void rankRequest();
  void generalSelectRequest(int generalId) override;
  void setNickNameRequest(const std::string& nickname, int generalId) override;
  void relativeGeneralRequest() override;
  void recordUserAction1Request();
  void recordUserGameStepRequest(int recordType, const std::string& otherValues);
  int getSelectCardTypeId() const { return SelectCardTypeId; }

 private:
  bool isOpen(const char* feature, const char* name = "") const;  // else tells the player his level's limit
  void showMainLayer();
  void initLoginAwardViewEx();
  void initPublicNoticeViewIfEmptySkip();
  void buyArmy();
  void placeChatTip();  // on the main city
  void hideChatTip(float delay);
  void modifySignInfo(const SignMsg& change);
  Node* makeFreeVip();
  Node* makeVipLevel();
  Node* makeFirstGifts();
  void closeFreeVip();
  void charged(const ServerNoticeResponse& notice);
  void rankRespone(const RankResponse& reply);
  void setNickNameResponse(int result, const std::string& nickname);

  // What is open
  Weak<MainLayer> CurMainLayer;
  Weak<PbNoticeView> PublicNoticeView;
  Weak<NewGeneralSelect> GeneralSelectView;
  Weak<FightLayer> StoryFight;
  Weak<StoryLayer> Story;
  Weak<LoginAwardView> LoginAward;
  Weak<SignView> Sign;
  Ref<Layer> tipChatMsgView;  // outlives the main city

  UnaskedPopUp vipLevel{[this] { return makeVipLevel(); }};
  UnaskedPopUp firstGifts{[this] { return makeFirstGifts(); }};
  UnaskedPopUp freeVip{[this] { return makeFreeVip(); }};
  RemarkQueue payments;  // that have arrived

  int SelectCardTypeId = -1;       // the starting general last asked for
  bool IsBlockLoginAward = false;  // the tutorial has held the daily award back
  bool IsFirstCity = false;        // a new player waits for it
  LoginAwardInfo awardInfo;
  SignMsg signInfo;
};
