// The screen on which a piece of equipment gains a star, or has its attributes activated and recast. The equipment
// belongs to the owner, who sends the requests, changes it by the replies, and then reports here what came of them.
#pragma once

#include <array>

#include "app/Property.h"
#include "data/Records.h"
#include "protos/Card.pb.h"
#include "strengthen/StrengthenDelegates.h"
#include "strengthen/StrengthenPage.h"

class ForgingConfig;

class ForgingLayer : public StrengthenPage {
 public:
  PROPERTY(Weak<ProtocolForgingLayer>, Delegate)
  bool init(CardEquipment* card, bool star);  // false: there is nothing to show

  void addBag();  // after a forging, before its result: takes the materials from the bag
  void forgingResult(bool success);
  void activationResult();
  void recatingResult();
  void saveRecatResult() { initInfo(); }
  void cancelRecatResult() { initInfo(); }

  void onExit() override;

 private:
  // Both uses
  void initInfo();
  void addEquipment();
  void addNotice(const std::string& text);
  void equipmentDetailClikCallback();
  void showHelpInfo();
  void closeForgingLayer();
  void tell(void (ProtocolForgingLayer::*what)());

  // A star more
  const ForgingConfig* forgingOf(int star) const;
  void initstarUpLayer();
  void addComparison(float y, const std::string& title, const std::string& now, const std::string& next);
  bool showMaterial();  // whether the player has it all
  void addLuck();
  void showLuck();
  void forgingStarAdd();
  void forgingStarDel();
  void showOutOfLuck();
  void forgingEqnment();

  // Its attributes (Recasting.cpp)
  void initstarRecasting();
  void addActivationContent(int line);
  void addLineButton(int line);
  void addRecastButtons();
  void addRescatingCount();
  bool isLocked(int line) const;
  int lockedCount() const;
  std::string getindexNo() const;
  GIFTS_ITEM needResMat() const;
  int missingResMatPrice() const;  // in gold
  void recastingM1(int line);
  void recastingM2(int line);
  void recastingEqnment();
  void sendRecast();
  void startRecatAnimation();

  CardEquipment* equipment = nullptr;
  bool forStar = true;
  int luckItems = 0;
  Label *rateLabel = nullptr, *addedLuckLabel = nullptr;
  std::array<bool, 3> lineLocked{};
};
