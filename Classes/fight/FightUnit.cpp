/*
 * Puts the members of a fight on their places and keeps their life bars up to date.
 * FightField::build gives each place its point, then lets appear make the figure, bar and name
 * plate there. While a battle plays, lifeHasChanged takes the noted life and glides the bar from
 * share to it. In the end recover does the same with a note that is left over, and shows the
 * figure again unless the unit is dead.
 */
#include "fight/FightUnit.h"

#include "data/tables/ReadCardConfig.h"
#include "fight/FightSpeed.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/Layout.h"

namespace {

constexpr float figureScale = 0.6f;
constexpr int barLength = 112, unknownLife = 99999;
constexpr Color4 lifeColor{0, 255, 0, 255};

Sprite* makeFigure(const std::string& body) {
  Sprite* figure = CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(body, "generals");
  if (!figure) return nullptr;
  figure->setScale(figureScale);
  // The shadow is a child of the figure and inherits its 0.6, so 1 / 0.6 brings it back to full
  // size.
  if (Sprite* shadow = place(figure, makePicture("ZD_shadow_01.png"), {133, 20}, -1)) shadow->setScale(1 / figureScale);
  return figure;
}

ScheduleLine* makeBar() {
  const auto cap = [] { return NetSprite::create("fight/SH_UI_obj_21.png"); };
  Sprite* right = cap();
  right->setFlipX(true);
  auto* bar = make<ScheduleLine>();
  bar->initWithSprites(cap(), NetSprite::create("fight/SH_UI_obj_21a.png"), right, 1);
  bar->SetScheduleLen(barLength);
  bar->SetPercent(1, lifeColor);
  return bar;
}

class Drain final : public IntervalAction {
 public:
  Drain(float seconds, float from, float to) : IntervalAction(seconds), from_(from), to_(to) {}
  void update(float progress) override {
    // The cast isn't checked: this action may only run on a ScheduleLine. Gliding from 1 to 0.9,
    // the bar shows 0.95 at half time.
    auto* bar = static_cast<ScheduleLine*>(target_);
    bar->SetPercent(from_ + (to_ - from_) * progress, lifeColor);
    if (progress == 1 && to_ <= 0) bar->setVisible(false);
  }
  Action* copy() const override { return make<Drain>(duration(), from_, to_); }

 private:
  float from_, to_;
};

}  // namespace

void FightUnit::appear(const Member& member, bool isLower, Node* field) {
  const auto* cards = ReadCardConfig::getInstance();
  const GeneralConfig* general = cards->getGeneralConfigById(member.gcid());
  const NpcConfig* npc = member.isnpc() ? cards->getNpcConfigById(member.gcid()) : nullptr;
  fullLife = member.life() > 0 ? member.life() : unknownLife;
  // An npc on the lower side gets the picture of the general with the same id. An upper npc
  // missing from its table gets no picture, but still a bar and a plate.
  if (npc && !isLower)
    body = npc->getCardBodyImg();
  else if (general && (isLower || !member.isnpc()))
    body = general->getCardBodyImg();
  if (!body.empty()) picture = place(field, makeFigure(body), home);

  bar = place(field, makeBar(), home - Vec2{56, 81});  // over the hem of his robe
  bar->setVisible(false);
  plate = place(field, makePicture("ZD_ui_BAN_01.png"), home - Vec2{0, 88}, {0.5f, 0});
  const std::string name = npc ? npc->getCardName() : general && !member.isnpc() ? general->getCardName() : "";
  const Size size = plate->getContentSize();
  place(plate, makeText(name, 12, {255, 255, 255}, "Thonburi"), {size.width / 2, size.height / 2});
}

Sprite* FightUnit::makeDouble() const {
  Sprite* figure = picture ? makeFigure(body) : nullptr;
  if (figure) figure->setPosition(home);
  return figure;
}

void FightUnit::showPlate(bool visible) {
  if (plate) plate->setVisible(visible);
}

void FightUnit::showLife(bool visible) {
  if (bar) bar->setVisible(visible);
}

void FightUnit::lifeHasChanged() {
  // Taking the note also clears it, so a second call, as from recover, changes nothing. Once share
  // is 0 later notes are dropped and the bar stays hidden.
  const std::optional<int> life = std::exchange(notedLife, {});
  if (!bar || !life || share <= 0) return;
  // Without the cast 92000 of 100000 would divide to 0 instead of 0.92. The divisor is above 0,
  // since appear replaces a missing life by unknownLife.
  const float left = std::clamp(static_cast<float>(*life) / fullLife, 0.f, 1.f);
  bar->stopAllActions();
  bar->run(make<Drain>(fightSpeed::steps(4), share, left));
  share = left;
}

void FightUnit::setPictureVisible(bool visible) {
  if (picture) picture->setVisible(visible);
}

void FightUnit::recover() {
  lifeHasChanged();
  setPictureVisible(!isDead);
}

// The lower side's front line is its upper one, so that both face each other.
void FightField::build(const Fight& fight, Node* parent) {
  for (int i = 0; i < gridSize; ++i) {
    // Place 4 is column 1 in row 1: x 248, with y 113 for the lower side and 700 for the upper.
    const float x = 108 + 140.f * (i % 3), away = 154.f * (i / 3);
    lower[i].standAt(i, {x, 267 - away});
    upper[i].standAt(i, {x, 546 + away});
  }
  bool isLower = true;  // the first one of the other side begins that side
  for (const Member& member : fight.memberlist()) {
    isLower = isLower && member.isattacker();
    const int index = gridIndexOf(member);
    if (index < 0) continue;
    FightUnit& unit = (isLower ? lower : upper)[index];
    // The first member on a place keeps it; a later one with the same index is passed over.
    if (!unit.isPresent()) unit.appear(member, isLower, parent);
  }
}

FightUnit* FightField::find(const Member& member) {
  const int index = gridIndexOf(member);
  return index < 0 ? nullptr : &(member.isattacker() == 1 ? lower : upper)[index];
}
