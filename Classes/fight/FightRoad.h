// The road to a fight, for every feature that fights: line-up, formation screen, save, the feature's own request,
// music, battle, result. The feature says on which screen it stands, what to ask the server, and what follows.
//
//   void RankLayer::challenge(int rank) {
//     FightRoad::getInstance()->prepare(this, {this, [this, rank] { fightRequest(rank); }});
//   }
//   void RankLayer::fightResponse(const RankResponse& reply) {
//     if (!FightRoad::getInstance()->play(this, reply.fight(), {this, &RankLayer::showResult})) selectRequest();
//   }
//
// What the road opens stands on that screen and goes with it. Once the screen has left, nothing more is opened and
// nobody is called. The road looks after the bottom bar.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "app/Singleton.h"
#include "engine/Callback.h"
#include "engine/Node.h"
#include "fight/FightDelegates.h"
#include "ui/OpenScreen.h"

class Fight;
class FightAssignLayer;
class FightLayer;
class grabFailDialogLayer;
class grabSucccessDialogLayer;
class PatternResponse;

// The formation screen of a fight.
struct Formation {
  std::function<FightAssignLayer*()> make;  // when the line-up has come; none: the one with the player's dancer
  bool hidesBar = false;
  bool staysOpen = false;  // until the battle comes; otherwise it goes when the line-up is saved
};

// How a battle is shown.
struct Scenery {
  int background = 1;
  std::optional<int> music;  // none: one of the two battle tracks, by chance
  bool hasBanner = true;     // of victory or defeat, at its end
};

class FightRoad : public engine::Object,
                  public Singleton<FightRoad>,
                  public ProtocolFightLogicCtr,
                  public ProtocolFightAssignLayer,
                  public ProtocolFightLayer,
                  public ProtocolgrabFailDialogLayer,
                  public ProtocolgrabSucccessDialogLayer {
 public:
  using Over = engine::Callback<bool>;  // whether the player has won

  // Lets the player arrange his generals. When he has, and they are saved, `ask` sends the feature's request.
  void prepare(engine::Node* screen, engine::Callback<> ask, Formation formation = {});
  void closeFormation();

  // Shows a battle, a recorded one too: it needs no prepare(). When it is played or skipped, `screen` is visible again,
  // other screens are as they were, and `over` is called. False, without a battle, when the reply held none or the
  // screen has left. The formation screen goes in any case.
  bool play(engine::Node* screen, const Fight& fight, Over over, Scenery scenery = {});
  bool play(engine::Node* screen, const PatternResponse& raid, Over over);  // see FightLogic::getRetType
  bool isPlaying() const;

  // The dialogs of GrabDialogs.h, with their buttons at work: closing, changing the team, and seeing the last battle
  // once more, after which its `over` is called again. `closed`: the dialog has gone from a screen that stays.
  void showDefeat(engine::Node* screen, grabFailDialogLayer* dialog, engine::Callback<> fightAgain,
                  engine::Callback<> closed = {});
  void showVictory(engine::Node* screen, grabSucccessDialogLayer* dialog, engine::Callback<> closed = {});

 private:
  // Before the battle
  void receiveTeamInfoResponse() override;
  void closeFightAssignLayer() override { closeFormation(); }
  void fightClikCallback(Object*) override;
  void saveTeamInfoResponse() override;

  // The battle
  bool accept(engine::Node* screen, const Fight& fight, Over over, const Scenery& scenery);  // as the last one
  void startBattle();
  void fightLayerDismiss(Object*) override;

  // After it
  void grabAgainCallback(Object*) override;
  void changeTeamCallback(Object*) override;
  void playFightCallback(Object*) override { replay(); }
  void grabSucccessRePlayFight(Object*) override { replay(); }
  void closeClikCallback() override { closeDialog(); }
  void grabFailDialogLayerDismiss(Object*) override { dialogDismiss(); }
  void grabSucccessDialogLayerDismiss(Object*) override { dialogDismiss(); }
  void replay();
  void closeDialog();
  void dialogDismiss();

  struct {
    engine::Weak<engine::Node> screen;
    engine::Callback<> ask;
    Formation formation;
  } plan;
  struct {
    engine::Weak<engine::Node> screen;
    Over over;
    Scenery scenery;
    bool isWon = false;
  } last;  // battle
  struct {
    engine::Weak<engine::Node> screen;
    engine::Callback<> fightAgain, closed;
  } result;

  OpenScreen<FightAssignLayer> formation;
  OpenScreen<FightLayer> battle;
  OpenScreen<grabFailDialogLayer> defeat;
  OpenScreen<grabSucccessDialogLayer> victory;
  std::vector<engine::Weak<engine::Node>> hidden;  // screens that were so before the battle
};
