/*
 * Lays out the comparison of the two speeds and the closing banners on a timeline that the caller
 * hands in. The functions add sprites with their actions and return the step at which their part
 * is over, so that the caller knows when the next may begin. Starts and lengths given to the
 * timeline are in steps, while actions take seconds, hence steps() around their durations.
 */
#include "fight/FightFrames.h"

#include "fight/FightSpeed.h"
#include "ui/Layout.h"

using fightSpeed::steps;

namespace {

Sprite* picture(const char* name, Vec2 position, float scale = 1) {
  Sprite* sprite = makePicture(name);
  sprite->setPosition(position);
  sprite->setScale(scale);
  return sprite;
}

Sprite* speedPlate(int speed, Vec2 position) {
  Sprite* plate = picture("fight/ZD_ui_txt_03.png", position);
  place(plate, make<BitmapLabel>(std::to_string(speed), "Font/fightFirst.fnt"), {90, -12}, {0, 0});
  return plate;
}

}  // namespace

// ---- Who is faster

float AddFirstFrame(FightTimeline& timeline, const Fight& fight) {
  // The plate's position is read as its goal before it is moved off to the side. It rushes in for
  // 4 steps and waits for 15, so it vanishes at step 19, just when the first sign appears.
  const auto rushIn = [](Sprite* plate, float from) {
    const Vec2 home = plate->getPosition();
    plate->setPosition(from, home.y);
    return act::sequence(act::easeOut(act::moveTo(steps(4), home), 2.5f), act::delay(steps(15)), act::hide());
  };
  Sprite* upper = speedPlate(fight.defenderspeed(), {218, 440});
  Sprite* lower = speedPlate(fight.attackerspeed(), {218, 364});
  timeline.animate(upper, 0, rushIn(upper, -240));
  timeline.animate(lower, 0, rushIn(lower, 720));
  timeline.show(picture("fight/ZD_ui_obj_05.png", {245, 404}, 0.7f), 12, 7);
  timeline.show(picture("fight/ZD_ui_obj_06.png", {245, 404}, 0.7f), 13, 6);

  // The sign shoots out from between the speeds to the side that moves first.
  const bool isUpper = fight.roundlist_size() > 0 && fight.roundlist(0).attacker().isattacker() == 0;
  // The three signs follow each other without a gap: step 19, step 20, then 21 for 17 steps, which
  // makes the 38 returned. Without any round the lower side is taken.
  const auto shoot = [&](const char* name, Vec2 up, Vec2 down, bool flips, float start, float length) {
    Sprite* sign = picture(name, isUpper ? up : down);
    sign->setFlipY(flips && !isUpper);
    timeline.show(sign, start, length);
  };
  shoot("fight/ZD_ui_obj_06a.png", {155, 420}, {155, 373}, true, 19, 1);
  shoot("fight/ZD_ui_obj_06b.png", {93, 460}, {93, 335}, true, 20, 1);
  shoot("fight/ZD_ui_obj_06c.png", {32, 526}, {32, 261}, false, 21, 17);
  return 38;
}

// ---- How it ended

float AddWinFrame(FightTimeline& timeline) {
  constexpr Vec2 middle{240, 585};
  Sprite* light = picture("SH_UI_light_01.png", middle);
  light->setBlend(Blend::additive);
  timeline.animate(light, 2, act::rotateBy(steps(23), 8));
  timeline.animate(picture("fight/ZD_ui_obj_03.png", middle, 0.6f), 0,
                   act::sequence(act::scaleTo(steps(1.5f), 1.15f), act::scaleTo(steps(1), 1)));
  return 25;
}

float AddFailFrame(FightTimeline& timeline) {
  Sprite* banner = picture("fight/ZD_ui_obj_04.png", {240, VarnelScreenHeight + 0.f});
  // The bounces add up to 8, so the banner falls to 565 and comes to rest at 573.
  std::vector<Action*> fall{act::easeIn(act::moveTo(steps(2), {240, 565}), 1.5f)};
  for (float bounce : {26, -23, 13, -8}) fall.push_back(act::moveBy(steps(1), {0, bounce}));
  timeline.animate(banner, 0, act::sequence(fall));

  const std::pair<const char*, Vec2> sparkles[] = {{"fight/ZD_ui_obj_04a.png", {124, 578}},
                                                   {"fight/ZD_ui_obj_04b.png", {230, 588}},
                                                   {"fight/ZD_ui_obj_04a.png", {268, 585}},
                                                   {"fight/ZD_ui_obj_04b.png", {354, 570}}};
  // Both loops advance the start: the sparkles light up at 7 to 10, 12 to 15 and 17 to 20, with
  // one dark step between the passes.
  for (float start = 7; start < 21; ++start)
    for (const auto& [name, position] : sparkles) timeline.show(picture(name, position), start++, 1);
  return 21;
}
