/*
 * Switches the scrolling notices as an improvement screen comes and goes, and supplies the pieces
 * such screens are built from: header, money bar, buttons, star badge, material tile and
 * particles. A screen calls initPage() first, since addReturn() and addHelp() hang their buttons
 * on the page's ground. The free functions keep no state and work on whatever parent they are
 * given.
 */
#include "strengthen/StrengthenPage.h"

#include "ui/Buttons.h"
#include "ui/CurrencyBars.h"

void StrengthenPage::onEnter() {
  CardPage::onEnter();
  setNoticeBarState(this, showsNotices);
}

void StrengthenPage::onExit() {
  CardPage::onExit();
  resetNoticeBarState(this);
}

Node* StrengthenPage::initPage(const char* title) {
  Node* ground = CardPage::initPage(title);
  place(ground, StrengthenInfoBar::create(), {240, 620}, foot);
  return ground;
}

void StrengthenPage::addReturn(Callback<> pressed) {
  place(getGround(), Buttons::create(ButtonKind::red, Caption::back, pressed), {65, 724});
}
void StrengthenPage::addHelp(Callback<> pressed) {
  place(getGround(), Buttons::create(ButtonKind::help, Caption::none, pressed), {449, 724});
}

Label* addText(Node* parent, const std::string& text, Vec2 position, Vec2 anchor, Color color, float size) {
  return place(parent, makeText(text, size, color, bold), position, anchor);
}

Node* makeStarBadge(int stars) {
  auto* badge = makePicture("SH_UI_obj_11p.png");
  const Size size = badge->getContentSize();
  // The number sits 6 points below the picture's middle: on a badge 40 high it lands at y 14.
  place(badge, make<BitmapLabel>(std::to_string(stars), "Font/smallLevelFont.fnt"),
        {size.width / 2, size.height / 2 - 6});
  return badge;
}

void addMaterial(Node* parent, Vec2 position, Sprite* picture, const std::string& name, const std::string& amounts,
                 bool isMissing, float width) {
  constexpr Color straw{255, 239, 66}, red{255, 120, 100};
  auto* tile = place(parent, makePicture("SH_UI_23.png"), position);
  tile->setScale(0.72f);
  if (picture) placeInMiddle(tile, picture);
  // Name and amounts hang on the parent, not on the tile, so the tile's scale of 0.72 doesn't
  // shrink them too.
  fitWidth(addText(parent, name, {position.x, position.y - 51}, {0.5f, 0.5f}, straw, 16), width);
  fitWidth(addText(parent, amounts, {position.x, position.y - 74}, {0.5f, 0.5f}, isMissing ? red : straw, 16), width);
}

void playParticles(Node* parent, const std::string& file, Vec2 position, int z) {
  if (ParticleSystem* particles = place(parent, ParticleSystem::fromFile(file), position, z))
    particles->setAutoRemove(true);
}
