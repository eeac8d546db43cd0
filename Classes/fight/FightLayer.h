// The battle scene: plays the battle that FightLogic holds and goes. The screens beneath it and the bars are hidden.
//
//   FightLogic::getInstance()->InitDataByTask(reply.fight());
//   auto* battle = make<FightLayer>(config->getFightBg());
//   battle->setDelegate(this);  // skipFightLayer(): remove it; fightLayerDismiss(): show the result
//   place(g_gameMidBg, battle, {0, 0});
//
// It runs through phases, each of which is laid out on the timeline as a whole, is played, and ends by starting the
// next one: the generals enter, the dancers show themselves, the faster side is told, the rounds, the banner.
#pragma once

#include <memory>

#include "app/Property.h"
#include "fight/FightDelegates.h"
#include "fight/FightTimeline.h"
#include "fight/FightUnit.h"
#include "ui/BaseLayer.h"

class FightLayer : public CommonTouchLayer {
 public:
  explicit FightLayer(int background = 1);  // number of its picture; 0 counts as 1
  PROPERTY(Weak<ProtocolFightLayer>, Delegate)

  // What an assault does to its target, on a timeline of somebody else's: without a battle, silent, partly smaller.
  static void AddBeQiangXiFrameByLayer(FightTimeline& timeline, float startSeconds, Vec2 point);

  void update(float dt) override;
  void onEnter() override;
  void onExit() override;

 private:
  void addBackground(int number);
  void addButtons();
  void readAhead(float dt);
  void speedAccClick();
  void offerSkip();
  void skipFightLayer();

  // The phases
  using Phase = void (FightLayer::*)();
  void start(Phase phase);               // clears the timeline, lets the phase lay itself out, plays it
  void then(float length, Phase phase);  // starts the next one after so many steps
  void SwitchToEntranFrame();
  void enterField();
  void SetAnimation();
  void SwitchToFirstFrame();
  void SwitchToPlayRound();
  void AddFightFrame();
  void SwitchToNextRound();
  void CloseFightLayer() { removeFromParent(); }

  std::shared_ptr<const Fight> fight;
  FightField members;
  int round = 0, roundNumber = 1;
  Layer* field = nullptr;  // everything but the background
  FightTimeline* timeline = nullptr;
  Label* strRound = nullptr;
  MenuItemSprite *speedButton = nullptr, *skipButton = nullptr;
  float watched = 0;                // seconds
  std::vector<std::string> unread;  // pictures that are still to be read
};
