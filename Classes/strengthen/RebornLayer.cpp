/*
 * Shows the outcome of an improvement as a picture with a title and rows of numbers before and
 * after. The three public constructors share a private one that lays the ground; each then adds
 * its own parts, and each row moves rowY down for the next. Rows that count up are also
 * remembered, so that LevelUpStepAction can make them swell later. A finished touch or the shop
 * window's button closes the layer, and its exit tells the delegate.
 */
#include "strengthen/RebornLayer.h"

#include "data/Numbers.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "guide/GuideQuests.h"
#include "protos/Card.pb.h"
#include "strengthen/EquipmentBonus.h"
#include "strengthen/StrengthenPage.h"
#include "team/TeamLogic.h"
#include "ui/CCLabelNumbTo.h"
#include "ui/Notices.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr Color green{141, 253, 7};
constexpr Vec2 middle{0.5f, 0.5f}, left{0, 0.5f}, right{1, 0.5f};
constexpr float titleEnd = 180, beforeX = 225, arrowX = 285, afterX = 340, rowPitch = 36;

// A tint of 0 seconds changes the colour at once, so each colour stands for 0.2 seconds and the
// blinking repeats every 0.4.
void blink(Label* label, Color first, Color second) {
  constexpr float seconds = 0.2f;
  label->run(act::repeatForever(
      act::sequence(act::tintTo(0, first), act::delay(seconds), act::tintTo(0, second), act::delay(seconds))));
}

}  // namespace

// --- What has been improved

RebornLayer::RebornLayer() {
  hideNotices(this);
  holdPopUps(this);
  ground = place(this, NetSprite::create("Pattern/BAO_bg.png"), {0, 0}, {0, 0});
}

RebornLayer::RebornLayer(Mode mode, const CardGeneral& before, const CardGeneral& after, int critPercent)
    : RebornLayer() {
  const bool hasNewStar = after.curstar() > before.curstar();
  auto* tile = HeroShowView::create();
  tile->setTrans_bg(true);
  tile->setAttrbgoffset({-45, -15});
  // With a new star the tile shows the improved card from the start, otherwise the old one.
  tile->setInfo(hasNewStar ? &after : &before);
  addCard(tile, mode == levelling ? "强化成功" : hasNewStar ? "升星成功" : "进阶成功");
  const Ref<HeroDataForView> old = TeamLogic::getHeroDataForView(before), now = TeamLogic::getHeroDataForView(after);
  tile->setLevelUp(*old, *now);
  // Must be set before the first counting row, which takes its duration from here.
  countingTime = tile->calLevelUpAnimiDt();
  tile->playWZTAnimi();

  // Subtracted in 64 bits and then clamped, so a large difference can't overflow an int.
  if (mode == levelling) addGain(clampToInt(int64_t{after.cardexp()} - before.cardexp()), critPercent);
  addCountingRow("等级", before.cardlevel(), after.cardlevel());
  if (mode == levelling) {
    addCountingRow("武力", old->force / 10, now->force / 10);
    addCountingRow("智力", old->intelligence / 10, now->intelligence / 10);
    addCountingRow("统帅", old->politics / 10, now->politics / 10);
    return;
  }
  // Placed at the height of the star row, so this must come before addRow moves rowY on.
  for (const float x : {beforeX, afterX})
    place(ground, makePicture("SH_UI_obj_19.png"), {x + 12, rowY}, left)->setScale(0.66f);
  addRow("星级", before.curstar(), after.curstar());
  addRow("品级", before.curclass(), after.curclass());
}

RebornLayer::RebornLayer(const CardEquipment& before, const CardEquipment& after) : RebornLayer() {
  const bool hasNewStar = after.curstar() > before.curstar();
  auto* tile = WpsShowView::create();
  tile->setTrans_bg(true);
  tile->setAttrbgoffset({-45, -15});
  tile->setInfo(&after);
  addCard(tile, hasNewStar ? "升星成功" : "强化成功");

  // Equipment has no stage here, so its level limit is looked up with stage 0.
  const auto capOf = [](const CardEquipment& card) {
    return ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(card.curstar(), 0);
  };
  // A new star is shown by the raised level limit, a plain strengthening by the level itself.
  if (hasNewStar)
    addRow("等级上限：", capOf(before), capOf(after));
  else
    addRow("等级", before.cardlevel(), after.cardlevel());
  const EquipmentBonus bonus = bonusOf(after);
  if (!bonus.value.empty()) addRow(hasNewStar ? bonus.title() : bonus.name, bonusOf(before).value, bonus.value);
}

RebornLayer::RebornLayer(int propId) : RebornLayer() {
  Sprite* light = place(ground, makePicture("SH_UI_light_01.png"), {240, 516});
  light->setScale(1.5f);
  light->run(act::repeatForever(act::rotateBy(1, -90)));
  auto* window = ShopShowView::create();
  window->setInfo(propId, 1);
  window->setDelegate(this);
  // The layer itself takes the touches, so a tap on the window closes it like a tap elsewhere.
  window->setTouchEnabled(false);
  addChild(window);
}

// --- Its parts

void RebornLayer::addCard(CardShowView* tile, const char* title) {
  placeInMiddle(place(ground, makePicture("SH_UI_aban_04a.png"), {240, 712}), makeText(title, 24, yellow, bold));
  placeInMiddle(place(ground, makePicture("Pattern/BAO_bg_01.png"), {240, 516}), tile);
}

void RebornLayer::addGain(int exp, int critPercent) {
  constexpr float x = 330;
  // Both texts of a line meet at x, the label ending there and the value beginning. Without a
  // critical hit the upper line is left out.
  if (critPercent >= 1) {
    blink(addText(ground, "强化暴击获得额外经验值：", {x, 292}, right, {253, 212, 20}, 22), {255, 204, 21},
          {255, 238, 102});
    blink(addText(ground, std::to_string(critPercent) + "%", {x, 292}, left, {253, 7, 36}, 22), {252, 0, 34},
          {240, 149, 0});
  }
  addText(ground, "本次强化获得经验值：", {x, 256}, right, white);
  addText(ground, std::to_string(exp), {x, 256}, left, green);
}

Label* RebornLayer::addRow(const std::string& title, const std::string& before, const std::string& after) {
  // Takes the current height and steps down for the next row: 220, 184, 148, 112.
  const float y = std::exchange(rowY, rowY - rowPitch);
  addText(ground, title, {titleEnd, y}, right, white);
  addText(ground, before, {beforeX, y}, middle, white);
  place(ground, makePicture("Pattern/BAO_txt_09.png"), {arrowX, y});
  return addText(ground, after, {afterX, y}, middle, green);
}

// Only a gain is green: a stage begins anew with a star, and a level may stay.
Label* RebornLayer::addRow(const std::string& title, int before, int after) {
  Label* label = addRow(title, std::to_string(before), std::to_string(after));
  if (after <= before) label->setColor(white);
  return label;
}

void RebornLayer::addCountingRow(const std::string& title, int before, int after) {
  // The label is made with the final number, which stays when there is no time to count; otherwise
  // it runs from `before` to `after`.
  counting.push_back(addRow(title, before, after));
  if (countingTime > 0) counting.back()->run(CCLabelNumbTo::create(countingTime, before, after));
}

void RebornLayer::LevelUpStepAction() {
  for (size_t i = 0; i < counting.size(); ++i) {
    // The level swells at once and most; the attributes follow after 0.2, 0.3 and 0.4 seconds.
    const float wait = i == 0 ? 0 : 0.1f * static_cast<float>(i + 1);
    counting[i]->run(act::sequence(act::delay(wait), act::scaleTo(0.1f, i == 0 ? 4 : 3), act::scaleTo(0.2f, 1)));
  }
}

// --- Its end

void RebornLayer::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->rebornLayerDismiss();
}

void RebornLayer::CloseRebornLayer() {
  // Removal may free the layer, so nothing after it may touch a member. The guide's cue needs
  // none.
  removeFromParent();
  guide::cueFirst({{guide::feeding, 4, "QIANGHUAJIANGLING:4"}, {guide::feedingAgain, 2, "QIANGHUA2:3"}});
}
