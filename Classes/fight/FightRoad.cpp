/*
 * Runs a fight from the line-up to the result, each step started by a delegate callback of the one
 * before. prepare() leads through receiveTeamInfoResponse(), fightClikCallback() and
 * saveTeamInfoResponse() to plan.ask; play() fills FightLogic and starts the battle, and
 * fightLayerDismiss() hands the outcome to last.over. The records plan, last and result carry the
 * callbacks between these steps, each beside the screen they belong to. FightLogic has to hold the
 * fight before startBattle() creates the FightLayer.
 */
#include "fight/FightRoad.h"

#include "app/MusicManager.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightLayer.h"
#include "fight/FightLogic.h"
#include "fight/GrabDialogs.h"
#include "team/ChangeTeamView.h"
#include "team/TeamCtr.h"
#include "ui/BottomBar.h"
#include "ui/Layout.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr int onTop = 1000;        // of all that a screen holds
constexpr int teamSwitcher = 100;  // a child of the dialog after a defeat

bool isOnStage(const Node* screen) { return screen && screen->isRunning(); }

// Fills the design area, wherever the screen itself stands.
template <class Window>
Window* cover(Node* screen, Window* window) {
  return place(screen, window, screen->toLocal(g_gameMidBg->toWorld({0, 0})), onTop);
}

}  // namespace

// --- Before the battle

void FightRoad::prepare(Node* screen, Callback<> ask, Formation wanted) {
  // While a formation screen is open a second call changes nothing, so plan still belongs to the
  // screen that is shown.
  if (!isOnStage(screen) || formation) return;
  plan = {screen, std::move(ask), std::move(wanted)};
  FightLogic::getInstance()->setDelegateCtr(this);
  FightLogic::getInstance()->teamRequest();
}

void FightRoad::receiveTeamInfoResponse() {
  // Asked again here, because the screen may have left between the request and its reply.
  if (!isOnStage(plan.screen) || formation) return;
  formation = cover(plan.screen, plan.formation.make ? plan.formation.make() : make<FightAssignLayer>());
  formation->setDelegate(this);
  if (plan.formation.hidesBar) hideBottomBar(formation);
}

void FightRoad::closeFormation() { formation.close(); }

void FightRoad::fightClikCallback(Object*) {
  FightLogic::getInstance()->setDelegateCtr(this);
  FightLogic::getInstance()->saveTeamInfoRequest();
}

void FightRoad::saveTeamInfoResponse() {
  if (!isOnStage(formation)) return;
  // One that stays open is closed by accept(), when the battle comes.
  if (!plan.formation.staysOpen) closeFormation();
  plan.ask();
}

// --- The battle

bool FightRoad::play(Node* screen, const Fight& fight, Over over, Scenery scenery) {
  if (!accept(screen, fight, std::move(over), scenery)) return false;
  if (scenery.hasBanner)
    FightLogic::getInstance()->InitDataByWar(fight);
  else
    FightLogic::getInstance()->InitDataByRace(fight);
  startBattle();
  return true;
}

bool FightRoad::play(Node* screen, const PatternResponse& raid, Over over) {
  if (!accept(screen, raid.fight(), std::move(over), {})) return false;
  FightLogic::getInstance()->InitData(raid);
  startBattle();
  return true;
}

bool FightRoad::accept(Node* screen, const Fight& fight, Over over, const Scenery& scenery) {
  closeFormation();
  // A protobuf message with nothing set takes no bytes, which is how a reply without a fight
  // shows.
  if (!isOnStage(screen) || fight.ByteSizeLong() == 0) return false;
  last = {screen, std::move(over), scenery, fight.iswin() != 0};
  return true;
}

bool FightRoad::isPlaying() const { return battle; }

void FightRoad::startBattle() {
  if (battle || !isOnStage(last.screen)) return;
  hidden.clear();
  // Collected before the FightLayer is placed, so the battle itself can't get into the list.
  for (Node* screen : g_gameMidBg->getChildren())
    if (!screen->isVisible()) hidden.emplace_back(screen);
  MusicManager::getInstance()->play(last.scenery.music.value_or(rand() % 2 ? musicFight1 : musicFight2), 0);
  battle = place(g_gameMidBg, make<FightLayer>(last.scenery.background), {0, 0});
  battle->setDelegate(this);
}

// Also when the middle layer is emptied, or the player logs out.
void FightRoad::fightLayerDismiss(Object*) {
  if (!isOnStage(last.screen)) return;
  for (Node* screen : hidden)  // the battle has shown them all
    if (screen) screen->setVisible(false);
  // Has to follow the loop above: if the screen or a parent was hidden before the battle, it must
  // end up visible, and a hidden parent would hide it too.
  for (Node* node = last.screen; node; node = node->getParent()) node->setVisible(true);
  last.over(last.isWon);
}

// --- After it

void FightRoad::showDefeat(Node* screen, grabFailDialogLayer* dialog, Callback<> fightAgain, Callback<> closed) {
  // Comes before result is replaced, so a dismissal reported during the closing would still find
  // the old dialog's callbacks.
  closeDialog();
  if (!isOnStage(screen)) return;
  result = {screen, std::move(fightAgain), std::move(closed)};
  defeat = cover(screen, dialog);
  holdPopUps(defeat);
  defeat->setDelegate(this);
}

void FightRoad::showVictory(Node* screen, grabSucccessDialogLayer* dialog, Callback<> closed) {
  closeDialog();
  if (!isOnStage(screen)) return;
  result = {screen, {}, std::move(closed)};
  victory = cover(screen, dialog);
  holdPopUps(victory);
  victory->setDelegate(this);
}

void FightRoad::grabAgainCallback(Object*) {
  closeDialog();
  result.fightAgain();
}

void FightRoad::changeTeamCallback(Object*) {
  if (!defeat || defeat->getChildByTag(teamSwitcher)) return;
  place(defeat.get(), TeamCtr::getInstance()->openChangeTeamView(false), {0, 0}, 0, teamSwitcher);
}

void FightRoad::replay() {
  // FightLogic isn't filled again; the battle runs on what the latest play() left there and in
  // last.
  closeDialog();
  startBattle();
}

void FightRoad::closeDialog() {
  defeat.close();
  victory.close();
}

void FightRoad::dialogDismiss() {
  if (isOnStage(result.screen)) result.closed();
}
