// Treasures, composed from chips. The player chooses the cards that one needs, composes it in time or at once for gold,
// and collects it; he plunders the chips that he lacks from other players, and keeps his own safe with truce cards.
//
// This answers every button of these screens and sends their requests; what is known stands in PatternLogic.
#pragma once

#include "app/Singleton.h"
#include "contest/treasure/BuyUnFightLayer.h"
#include "contest/treasure/ChipDialogs.h"
#include "contest/treasure/PatternLayer.h"
#include "fight/Raid.h"
#include "ui/OpenScreen.h"

class PatternConfig;

class PatternCtr : public Object,
                   public Singleton<PatternCtr>,
                   public ProtocolPatternLayer,
                   public BuyUnFightDialogLayer,
                   public ProtocolChipPlayerList {
 public:
  enum Entry { fromTheCards, fromTheCity };  // where the way back leads
  void initPatternLogic(Entry entryType);    // opens the screen when the treasures have come

 private:
  // The screen
  void patternResponse(const PatternResponse& reply);
  void fetchAnew();  // beneath whatever the player does
  void closePatternLayer() override;
  void resultClikCallback(int treasureId) override;
  void chipsClikCallback(int treasureId, int position) override;
  void refreshPatternList();

  // Composing
  void composeClikCallback(int treasureId) override;
  void toSelect(const Treasure& treasure);
  void toQuick(int treasureId);
  void composeRequest(int treasureId, bool isQuick);
  void composeResponse(const PatternConfig& row, bool isStart, const PatternResponse& reply);

  // The truce
  void toAvoidWar() override;
  void BuyUnfightToolsRequest(int cardId, int count) override;
  void UseUnfightToolsRequest(int cardId) override;
  void CancelUnfightToolsRequest() override;
  void truceCardsChanged(const char* tip);

  // Plundering a chip (PatternCtrGrab.cpp)
  void initChipDialogLayer(const ChipConfig& chip);
  void grabClikCallback(int chipId);
  void chipPlayerListRequest(int chipId);
  void receiveChipPlayerListResponse();
  void refreshClickCallBack() override;
  void chipPlayerListDismiss() override;
  void listGrabClikCallback(const ChipPlayer& holder) override;
  void raidSettled(int chipId, const PatternResponse& reply);
  void grabSucccessDialogLayerDismiss();

  Entry entryType = fromTheCity;
  Ref<Raid> raid;

  OpenScreen<PatternLayer> patternLayer;
  OpenScreen<BuyUnFightLayer> buyUnFightLayer;
  OpenScreen<ChipDialogLayer> chipDialogLayer;
  OpenScreen<ChipPlayerList> chipPlayerList;
};
