// The screen on which one piece of equipment hands its star and level on to another. Shows both, and what they will be,
// as CardLogic has them.
#pragma once

#include <array>

#include "app/Property.h"
#include "strengthen/StrengthenDelegates.h"
#include "ui/BaseLayer.h"

class AnimationLayer;
class actionVectorLayer;

class EquipmentExchangStarLayer : public CommonTouchLayer {
 public:
  PROPERTY(Weak<ProtocolEquipmentExchangStarLayer>, Delegate)
  bool init() override;
  void updateEquipmentInfo();    // other equipment has been chosen
  void playExchangeAnimation();  // it is done

  void onExit() override;

 private:
  struct Slot;  // the two that the player fills, and what becomes of them
  static const std::array<Slot, 4> slots;
  void addRules();
  void addSlots();
  void addPrice();
  void fill(size_t slot);
  void stopMoving();
  void bringHome();
  void playFirstSelectAnimation();
  void showSelectCards();
  void showWaterFrames(bool visible);
  actionVectorLayer* newTimeline();
  void tell(void (ProtocolEquipmentExchangStarLayer::*what)());

  Node* equipmentBg = nullptr;
  std::array<MenuItemSprite*, 4> items{};
  std::array<AnimationLayer*, 2> water{};
  Weak<actionVectorLayer> exchangeAnimView;
  bool isApart = false;  // both are chosen and stand above what they will be
};
