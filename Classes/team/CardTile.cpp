/*
 * Draws the parts that several kinds of tiles share and animates their numbers. For a level-up,
 * setLevelUp() stores both states, calLevelUpAnimiDt() works out the duration, and playWZTAnimi()
 * then uses both, so they have to be called in this order. playPropertyAnimi() needs none of this,
 * only the bonus label.
 */
#include "team/CardTile.h"

#include "ui/CCLabelNumbTo.h"
#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"

Node* CardTile::makeColumn(const std::string& text, float size) {
  return CCLabelSTF::labelWithString(text, {size, 2}, {0, 0}, bold, size, 0, 0, 1);
}

void CardTile::addStar(int star, Vec2 position) {
  auto* badge = place(bgSprite, makePicture("SH_UI_obj_11p.png"), position);
  const Vec2 middle = badge->getTextureRect().center();
  place(badge, make<BitmapLabel>(std::to_string(star), "Font/smallLevelFont.fnt"), middle - Vec2{0, 6}, {0.5f, 0.5f});
}

void CardTile::addExpLine(const HeroDataForView& hero, Vec2 position) {
  expLine = place(bgSprite, ExpLine::create(hero.expNow, hero.expNeed), position);
}

// --- Level-up

CardTile::State::State(const HeroDataForView& hero)
    : level(hero.level), percent(hero.expPercent), attributes{hero.force, hero.intelligence, hero.politics} {}

void CardTile::setLevelUp(const HeroDataForView& before, const HeroDataForView& after) {
  cur = State(before);
  dst = State(after);
}

float CardTile::calLevelUpAnimiDt() {
  const int width = expLine ? static_cast<int>(expLine->getContentSize().width) : 0;
  if (width <= 0) return 0;
  // Rounds down to whole units of the bar's width: 33% of 150 counts as 49 / 150.
  const auto pass = [width](int percent) { return static_cast<float>(width * percent / 100) / width; };
  // Subtracted in 64 bits, so that extreme levels cannot overflow.
  const int64_t levels = int64_t{dst.level} - cur.level;
  if (levels < 0)
    levelUpAnimiDt = 0;
  else
    levelUpAnimiDt = pass(dst.percent) + (levels > 0 ? 1 - pass(cur.percent) + (levels - 1) : 0);
  return levelUpAnimiDt;
}

void CardTile::playWZTAnimi() {
  // Two seconds serve when no duration above 0 has been worked out.
  const float seconds = levelUpAnimiDt > 0 ? levelUpAnimiDt : 2;
  for (size_t i = 0; i < attributes.size(); ++i)
    if (attributes[i])
      attributes[i]->run(CCLabelNumbTo::create(seconds, cur.attributes[i] / 10, dst.attributes[i] / 10));
}

bool CardTile::isInTenths(int addType, int increceType) {
  constexpr int speed = 9;
  return increceType == 1 && addType != speed;
}

void CardTile::playPropertyAnimi(const WpsDataForView& before, const WpsDataForView& after) {
  if (!bonus) return;
  // The same division as in genEquipmentAddValueStr(), so the count ends on the number that the
  // tile itself would show.
  const int unit = isInTenths(after.addType, after.increceType) ? 10 : 1;
  auto* count = CCLabelNumbTo::create(2, before.addValue / unit, after.addValue / unit);
  bonus->run(count->setLableNumbFormat(after.increceType == 2 ? "+%d%" : "%d"));
}
