// The reset between two sessions. tests/singletons compares its lists with the classes that there are.
#include <span>

#include "app/flow/GameScene.h"
#include "app/flow/StateManager.h"
#include "app/MusicManager.h"
#include "app/SceneGlobals.h"
#include "app/Session.h"
#include "login/LoginController.h"
#include "net/NetManager.h"
#include "protos/ProtocolPacket.pb.h"
#include "protos/User.pb.h"

// What belongs to a session, in the order in which it goes. LoginController follows last.
// clang-format off
#define SESSION_SINGLETONS(X)                                                                                        \
  X(ArmyLogic) X(ArmyCtr) X(ReadCardConfig) X(CardListLogic) X(CardLogic) X(ReadHandBookConfig) X(CardCtr)           \
  X(Strengthen) X(ReadStrenglenConfig) X(StrengthenCtr) X(ReadGradeConfig) X(Player) X(ReadPlayerConfig)             \
  X(PlayerLogic) X(PlayerWarInfo) X(FightLogic) X(ReadSkillConfig) X(FightCtr) X(ChipPlayerListLogic)                \
  X(ReadPatternConfig) X(PatternLogic) X(PatternCtr) X(ReadShopConfig) X(ShopLogic) X(ShopCtr) X(ReadTaskConfig)     \
  X(TaskLogic) X(TaskCtr) X(DropCtr) X(TeamLogic) X(TeamCtr) X(ReadFJConfig) X(AlarmNotice) X(CardsUpdateLoad)       \
  X(WarLogic) X(WarCtr) X(CCDataCenter) X(EventHub) X(GameSettingController) X(ReadNetSpriteConfig) \
  X(LogSys) X(MusicManager) X(NetServerNotice) X(NetworkFacade) X(GlobalTime) X(GameStateNodeFactory)  \
  X(NoticeLogic) X(ReadLoginAwardConfig) X(ReadLoadingTipConfig) X(ReadQuestConfig) X(QuestCtr) X(ReadFindConfig)    \
  X(FindLogic) X(FindCtr) X(MessageLogic) X(MessageCtr) X(ChatLogic) X(ChatCtr) X(ReadSTRConfig) X(MatchLogic)       \
  X(MatchCtr) X(ReadTaskRewardConfig) X(ReadChargeConfig) X(WujiLogic) X(WujiCtr) X(ReadNewGuideConfig)              \
  X(NewGuideCtr) X(TaskGuideCtr) X(TaskGuideLogic) X(FightRoad) X(LineupViewer) X(CardPicker)

// What lives as long as the process.
#define LASTING_SINGLETONS(X)                                                                      \
  X(ActivityCtr) X(AppendCtr) X(AppendLogic) X(SelectServersCtr)                                   \
  X(playVideoManager) X(stateManager)
// clang-format on

#define DECLARE(T) class T;
SESSION_SINGLETONS(DECLARE)
LASTING_SINGLETONS(DECLARE)

namespace {

struct Entry {
  const char* name;
  void (*destroy)();
  bool (*exists)();
};

#define ENTRY(T) {#T, &Singleton<T>::deleteInstance, [] { return Singleton<T>::peekInstance() != nullptr; }},
constexpr Entry sessionSingletons[] = {SESSION_SINGLETONS(ENTRY)}, lastingSingletons[] = {LASTING_SINGLETONS(ENTRY)};

void deleteAll(std::span<const Entry> singletons) {
  for (const Entry& entry : singletons) entry.destroy();
  for (const Entry& entry : singletons) {
    if (!entry.exists()) continue;
    log("reset: a destructor has made a new %s", entry.name);
    entry.destroy();
  }
}

}  // namespace

void stateManager::releaseGame() {
  const LogScope scope("stateManager::releaseGame");
  NetManager::getInstance()->clearRecvQueen();  // packets point at what goes now
  http::shutdown();                             // the next login would wait for pictures that nobody wants any more
  unschedule(&stateManager::initializeGame);
  loaderStep = 0;

  // First the screens, which still use their controllers while they leave.
  auto* login = LoginController::peekInstance();
  if (Layer* screens = login ? login->getLoginAdapterLayer() : nullptr) screens->removeAllChildren();
  releaseGameScene();

  deleteAll(sessionSingletons);
  LoginController::deleteInstance();
  g_pLoadDataResponse.reset();
  g_pUserResponse.reset();
  g_serverNoticeResponse.reset();
  MusicManager::releaseMusicManager();
  releaseNoticeBarStateStack();
}

void deleteLastingSingletons() { deleteAll(lastingSingletons); }
