// The dancers show themselves before the battle: one glides in from each side and stands over a panel that tells what
// she does for her generals.
#include "engine/Settings.h"
#include "fight/DancerMood.h"
#include "fight/FightFrames.h"
#include "fight/FightSpeed.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

using fightSpeed::steps;

namespace {

// All in steps. The dancer glides for 5, stands until 18 and is gone at 20; the panel comes at 4,
// has its text stressed at 7 and fades from 20 to 22, which is the whole length.
constexpr float length = 22, panelStart = 4, pulse = 7, dancerEnd = 18, panelEnd = 20;
constexpr float lift = 60;  // of the lower dancer, whose panel leaves the speed button and its hint free
constexpr Color pink{255, 0, 132}, orange{255, 137, 0};

void showDancer(FightTimeline& timeline, Sprite* dancer, Vec2 from, float x) {
  dancer->setScale(0.8f);
  dancer->setPosition(from);
  // callWith takes no time of its own, so the fade it starts runs alongside the 2 steps of
  // shrinking.
  timeline.animate(
      dancer, 0,
      act::sequence(act::easeOut(act::moveTo(steps(5), {x, from.y}), 2.5f), act::delay(steps(dancerEnd - 5)),
                    act::callWith([](Node* dancer) { fadeAll(dancer, steps(2), 0); }), act::scaleTo(steps(2), 0.5f),
                    act::hide()),
      actionVectorLayer::low);
}

void showPanel(FightTimeline& timeline, const DancerInfo& dancer, float y) {
  const auto text = [](const std::string& words, Color color) { return makeText(words, 18, color, bold); };
  Sprite* panel = makePicture("wuji/WJ_UI_ban_03.png");
  panel->setPosition(VarnelScreenWidth / 2.f, y);
  place(panel, text("心情：", {249, 226, 9}), {118, 10}, {0, 0});
  addMood(panel, dancer, {185, 18});
  // Title and value meet at x 259, one anchored by its right edge and the other by its left, so
  // neither text's width matters.
  Label* title = place(panel, text("属性效果：", {232, 220, 150}), {259, 45}, {1, 0.5f});
  Label* effect = place(panel, text(dancer.nowattributevalue(), pink), {259, 45}, {0, 0.5f});
  Sprite* level = place(panel, makePicture("SH_UI_TXT_01a.png"), {202, 58}, {0, 0});
  auto* number = make<BitmapLabel>(std::to_string(dancer.level()), "Font/smallLevelFont.fnt");
  place(panel, number, {204 + level->getContentSize().width, 58 + level->getContentSize().height / 2},
        digitsAnchor(number, 0, 11));

  // What she does leaps forward, then its value glows.
  const auto emphasise = [title, effect] {
    for (Label* words : {title, effect}) {
      words->setScale(1.4f);
      words->run(act::scaleTo(steps(4), 1));
    }
    // Six rounds of 2 steps run from step 7 to 19, so the value is pink again before the panel
    // fades at 20.
    effect->run(act::repeat(act::sequence(act::tintTo(steps(1), orange), act::tintTo(steps(1), pink)), 6));
  };
  // Invisible from the outset, so that the first action can fade it in: 3 steps from step 4, done
  // at 7 when emphasise is called.
  fadeAll(panel, 0, 0);
  timeline.animate(
      panel, panelStart,
      act::sequence(act::callWith([](Node* panel) { fadeAll(panel, steps(3), 255); }),
                    act::delay(steps(pulse - panelStart)), act::call(emphasise), act::delay(steps(panelEnd - pulse)),
                    act::callWith([](Node* panel) { fadeAll(panel, steps(2), 0); }), act::delay(steps(2)), act::hide()),
      actionVectorLayer::low);
}

void showPetals(FightTimeline& timeline, float y) {
  ParticleSystem* petals = ParticleSystem::fromFile("fight/wj_lz_1_01.plist");
  if (!petals) return;
  petals->setPosition(VarnelScreenWidth / 2.f, y);
  // Starting at 1 and lasting 21 steps, the petals end with the panel at 22.
  timeline.show(petals, 1, length - 1);
}

}  // namespace

float AddDancerFrame(FightTimeline& timeline, const Fight& fight) {
  // With the player's switch off, the show takes no time and nothing is added to the timeline.
  if (!settings::getBool(dancerShowSetting, true)) return 0;
  const float width = VarnelScreenWidth, height = VarnelScreenHeight;
  const struct {
    bool isThere;
    const DancerInfo& dancer;
    // Where the figure starts, 57 beyond the edge: the attacker's dancer comes in low from the
    // right, the defender's high from the left.
    Vec2 from;
    float panelY, petalsY;
  } sides[] = {{fight.has_attackerdancer(), fight.attackerdancer(), {width + 57, 188 + lift}, 48 + lift, 157 + lift},
               {fight.has_defenderdancer(), fight.defenderdancer(), {-57, height - 188}, 486, 628}};
  bool isAnyThere = false, isAnySeen = false;
  for (const auto& side : sides) {
    Sprite* figure = makeCostume(side.dancer, side.dancer.clothesno());
    isAnyThere = isAnyThere || side.isThere;
    // makeCostume gives null for a costume number out of range, such as 0; that side then gets
    // neither figure nor panel.
    if (!figure) continue;
    showDancer(timeline, figure, side.from, width / 2);
    showPanel(timeline, side.dancer, side.panelY);
    isAnySeen = true;
  }
  // A second loop, because the petals of either side depend on whether any figure at all was made,
  // which is known only after the first.
  for (const auto& side : sides)
    if (side.isThere && isAnySeen) showPetals(timeline, side.petalsY);
  return isAnyThere ? length : 0;
}
