// How a fight against another player or in the campaign has ended, in a window with what the player may do next:
//
//   auto* dialog = make<grabFailDialogLayer>();             // the campaign, explore
//   auto* dialog = make<grabFailDialogLayer>(result);       // the war contest
//   auto* dialog = make<grabFailDialogLayer>(grabFailDialogLayer::lost, opponent, loot);  // a raid
//   dialog->setDelegate(this);
//   g_gameMidBg->addChild(dialog);
#pragma once

#include "app/Property.h"
#include "fight/FightDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/CommonTipBox.h"

// What a raid was for: a chip, or silver when its id is 0.
struct Loot {
  int chipId = 0;
  int silver = 0;  // won
};
// What the war contest has brought.
struct WarResult {
  int merit = 0, coinType = 0, coins = 0;  // the type as in CommonSprite::genCoinSpByType
};

class grabFailDialogLayer : public CommonTouchLayer, public ProtocalCommonTipBox {
 public:
  enum Reason { untold = 0, lost = 1, escaped = 2 };  // escaped: won, but the opponent has got away with the chip
  grabFailDialogLayer();
  explicit grabFailDialogLayer(const WarResult& result);
  grabFailDialogLayer(Reason reason, const std::string& opponent, const Loot& loot);
  PROPERTY(Weak<ProtocolgrabFailDialogLayer>, Delegate)

  void onExit() override;
  void commonTipBoxExitHandler(Object*) override { closeClikCallback(); }

 private:
  void grabAgainCallback(Buttons* button);
  void changeTeamCallback(Buttons* button);
  void playFightCallback(Buttons* button);
  void closeClikCallback();
  void myTeamCallback();
  void zxCallback();
  void qhCallback();
  void tmCallback();
};

class grabSucccessDialogLayer : public CommonTouchLayer {
 public:
  explicit grabSucccessDialogLayer(const WarResult& result);
  grabSucccessDialogLayer(const std::string& opponent, const Loot& loot);
  PROPERTY(Weak<ProtocolgrabSucccessDialogLayer>, Delegate)

  void onExit() override;

 private:
  void confirmClikCallback() { removeFromParent(); }
  void replayClikCallback();
};
