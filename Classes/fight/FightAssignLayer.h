// The screen before a fight: the player arranges his generals and sees what it is about. The feature that fights opens
// it when FightLogic has the line-up:
//
//   auto* screen = make<FightAssignLayer>();                    // with his dancer: campaign, arena, guild war …
//   auto* screen = make<FightAssignLayer>(enemy);               // the war contest: what can be won and lost
//   auto* screen = make<FightAssignLayer>(chipPlayer, chipId);  // a raid on a player's chip; id 0: on his silver
//   screen->setDelegate(this);
//   place(g_gameMidBg, screen, {0, 0});
#pragma once

#include "app/Property.h"
#include "fight/FightDelegates.h"
#include "protos/pattern.pb.h"
#include "protos/War.pb.h"
#include "ui/BaseLayer.h"
#include "ui/Buttons.h"

class FightAssignLayer : public CommonTouchLayer {
 public:
  FightAssignLayer();
  explicit FightAssignLayer(const Enemy& enemy);
  FightAssignLayer(const ChipPlayer& opponent, int chipId, int coinNum = 0);  // the silver that a defeat brings
  PROPERTY(Weak<ProtocolFightAssignLayer>, Delegate)
  const ChipPlayer& getChipPlayer() const { return ChipPlayer_; }

  void onExit() override;
  bool touchBegan(const Touch& touch) override;

 private:
  void build();  // what all have
  Sprite* addOpponents(const std::string& name);
  Sprite* addStakes(bool canLose);
  void addDancer();
  void wuJiDisplaySwitch();
  void LineupHelpClick();
  void fightClikCallback(Buttons* button);
  void closeFightAssignLayer();

  Sprite* panel = nullptr;
  Sprite *SpriteOpen = nullptr, *SpriteClose = nullptr;  // of the dancers' switch
  ChipPlayer ChipPlayer_;
};
