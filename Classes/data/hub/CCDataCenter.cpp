/*
 * Sets up the hub's listeners, loads the data for a session and opens or releases the main city.
 * Loading runs from tables to models to periodic requests, so later steps find the earlier ones
 * done. The city is held weakly, while the chat strip is owned here and moves from one city to the
 * next.
 */
#include "data/hub/CCDataCenter.h"

#include "app/Session.h"
#include "army/ArmyCtr.h"
#include "army/ArmyLogic.h"
#include "data/PlayerLogic.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "guide/GuideQuests.h"
#include "guide/NewGuideCtr.h"
#include "guide/ReadNewGuideConfig.h"
#include "guide/ReadQuestConfig.h"
#include "guide/TaskGuideCtr.h"
#include "main/MainLayer.h"
#include "message/NoticeLogic.h"
#include "net/Push.h"
#include "protos/ProtocolPacket.pb.h"
#include "shop/ShopLogic.h"
#include "team/TeamLogic.h"
#include "ui/Layout.h"
#include "ui/TitleBars.h"

CCDataCenter::CCDataCenter() {
  addObserver(this, &CCDataCenter::notifyTmpVipClose, "TMP_VIP_END");
  addObserver(this, &CCDataCenter::notifyTmpVipStart, "TMP_VIP_START");
  listenForPush(push::charged, {this, &CCDataCenter::charged});
  // The guide receives just the event's name; the payload is dropped.
  EventHub::getInstance()->observerOfAll = {this, [](const std::string& name, Object*) { guide::event(name.c_str()); }};
  PlayerDetailBar::tapped = {this, [this] { initUserDetailView(); }};
}

CCDataCenter::~CCDataCenter() {
  // Dropping the reference alone would leave the strip in the city's tree, with a button that
  // calls this hub.
  if (tipChatMsgView) tipChatMsgView->removeFromParent();
}

void CCDataCenter::initializeAllData(const LoadDataResponse& load) {
  ReadPlayerConfig::getInstance()->createPlayerConfig();
  ReadCardConfig::getInstance()->createCardConfig();
  ReadSkillConfig::getInstance()->createSkillConfig();
  ReadStrenglenConfig::getInstance()->createStrenglenConfig();
  ReadShopConfig::getInstance()->createShopConfig();
  ReadQuestConfig::getInstance()->createQuestConfig();
  ReadNewGuideConfig::getInstance()->createNewGuideConfig();

  Player* player = Player::getInstance();
  PlayerLogic::getInstance()->modifyPlayerInfo(load.playervalue());
  // War record and teams are optional in the reply; when one is absent, its model is left as it
  // was.
  if (load.has_warinfo()) player->setWarInfo(load.warinfo());
  if (load.has_teams()) TeamLogic::getInstance()->setAllTeam(load.teams());
  ShopLogic::getInstance()->setBagList(load);
  ShopLogic::getInstance()->setZxDataFormLoadData(load);
  ArmyLogic::getInstance()->setArmyDataFormLoadData(load);
  NoticeLogic::getInstance()->setNoticeSeconds(load.getnoticeinterval());

  // Requests start after the reply has been stored, so their answers meet filled models.
  ArmyCtr::getInstance()->startArmyFightRequest();
  ArmyCtr::getInstance()->commonServerNoticeRequest();
  TaskGuideCtr::getInstance()->taskPushRequest();
  player->startCheckTmpVip();
}

void CCDataCenter::initPlayerStates(const UserResponse& login) {
  Player* player = Player::getInstance();
  player->setName(login.name());
  player->setIdentity(login.id());
  setAwardInfo(login.loginawardinfo());
}

void CCDataCenter::initCurrentMainLayer() {
  // Makes repeated calls harmless: a city that is already open is kept.
  if (CurMainLayer) return;
  auto* city = make<MainLayer>();
  city->setDelegate(this);
  CurMainLayer = place(g_gameMidBg, city, {0, 0});
  updateMessageSign(NoticeLogic::getInstance()->isMessageBlink());
  // A strip left from an earlier city has no parent now. It needs CurMainLayer to be set, because
  // placeChatTip() attaches it there, and it hides after 5 seconds.
  if (tipChatMsgView && !tipChatMsgView->getParent()) {
    placeChatTip();
    hideChatTip(5);
  }

  if (NewGuideCtr::isTutorialDue()) NewGuideCtr::getInstance()->initNewGuideLayer(NewGuideCtr::resume);
  if (g_pUserResponse) TaskGuideCtr::getInstance()->initTaskGuideByUserResponse(*g_pUserResponse);
}

void CCDataCenter::mainLayerDismiss(Object*) {
  // Once this is null, initCurrentMainLayer() can build a new city.
  CurMainLayer = nullptr;
  if (tipChatMsgView) tipChatMsgView->removeFromParent();  // for the next one
}
