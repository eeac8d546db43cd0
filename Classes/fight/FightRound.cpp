/*
 * Turns one Round into timed actions and effects, counted in steps from the start of the round.
 * The constructor picks the look and the side; AddComposeFrame() then lays out the attacker's way,
 * cut-in and attack, his retreat, and one strike() per target. The targets run side by side from
 * attackStart, so the length is the latest end and not a sum. advance() has to come first, since
 * it sets stand and walker, and screenEnd and flight must be known before strike() reads them.
 */
#include "fight/FightRound.h"

#include <numbers>

#include "app/MusicManager.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "fight/FightFrames.h"
#include "fight/FightSpeed.h"
#include "ui/Layout.h"

using fightSpeed::numberSteps, fightSpeed::steps;

namespace {

enum { evaded = 1, critical = 2 };                 // Member.CurSatus
enum { steady, stepForward, toTarget, toCenter };  // how the attacker goes
constexpr int dies = -1, secondFont = 2;
constexpr int figures = actionVectorLayer::low, numbers = actionVectorLayer::up;
constexpr int attackerZ = 2, targetZ = 0;

// An action rather than a direct call, so the picture changes when playback gets there and not
// during the layout. The unit is held by reference and must outlive the action.
Action* setVisible(FightUnit& unit, bool visible) {
  return act::call([&unit, visible] { unit.setPictureVisible(visible); });
}

// Long ways are leaps.
Action* go(Vec2 to, float count, float finalScale) {
  Action* move = act::easeSineIn(act::moveTo(steps(count), to));
  if (count <= 2) return move;
  // A way of 4 steps shrinks to 0.8 during the first 2 and reaches finalScale during the last 2,
  // while the move spans all 4.
  return act::spawn(move,
                    act::sequence(act::scaleTo(steps(count / 2), 0.8f), act::scaleTo(steps(count / 2), finalScale)));
}

// A struck figure jerks about its place and flashes red, neighbours to opposite sides.
Action* tremble(int times, float ahead, float side) {
  constexpr Color red{255, 0, 0}, pale{252, 171, 171}, pink{252, 87, 87};
  // The six jerks add up to zero, so 6 or 12 of them end where they began; 7 end 10 points ahead,
  // which is why react() moves a survivor home afterwards.
  const std::pair<Vec2, Color> jerks[] = {{{0, 10 * ahead}, red}, {{-10 * side, 0}, pale},  {{10 * side, 0}, pink},
                                          {{10 * side, 0}, red},  {{0, -10 * ahead}, pale}, {{-10 * side, 0}, pink}};
  std::vector<Action*> actions;
  for (int i = 0; i < times; ++i) {
    const auto& [by, color] = jerks[i % std::size(jerks)];
    actions.push_back(act::spawn(act::moveBy(steps(1), by), act::tintTo(steps(1), color)));
  }
  return act::sequence(actions);
}

Action* shake() {
  return act::sequence(act::moveBy(steps(1), {-4, 0}), act::moveBy(steps(1), {8, 0}), act::moveBy(steps(1), {-4, 0}));
}

}  // namespace

// look is declared before attack and blow, which are initialised from it; keep that order in the
// class. The round is kept by reference and must outlive this object.
FightRound::FightRound(FightTimeline& timeline, FightField& field, const Round& round)
    : timeline(timeline),
      field(field),
      round(round),
      look(lookOf(round.attacker())),
      attack(effects::attack(look.attackEffect)),
      blow(effects::strike(look.targetEffect)),
      attacker(field.find(round.attacker())) {
  // The side lives in the shared timeline and holds until the next FightRound is constructed, so
  // lay out one round before constructing another.
  timeline.side = round.attacker().isattacker() == 1 ? 1 : -1;
}

FightRound::Look FightRound::lookOf(const Member& attacker) {
  const auto* skills = ReadSkillConfig::getInstance();
  // Skill id 0 and an id without a config both fall through to the plain attack below.
  if (const SkillAConfig* skill = attacker.skillid() ? skills->getSkillAConfigById(attacker.skillid()) : nullptr)
    return {skill->getAttackEffect(), skill->getTargetEffect(),  skill->getThrowType(),    skill->getBuffType(),
            skill->getAttackerMove(), skill->getDefancerColor(), skill->getFaceEffectId(), skill->getSkillNameImg()};
  const int weapon = attacker.showtype();
  // The values follow the order of Look: {4, 9, 5, 0, stepForward, 1} is attack effect 4, target
  // effect 9, throw type 5, no buff, a step forward and defancerColor 1. That last one makes
  // targets tremble in react(); the looks for types 2 and 3 leave it at 0.
  switch (attacker.gtype()) {
    case 3:  // heals
      return {8, 6, 0, 0, stepForward};
    case 2:  // magic, near or far
      return weapon ? Look{4, 102, 2, 0, stepForward} : Look{101, 101, 0, 0, stepForward};
    default:  // a sword, knives or arrows
      return weapon == 0   ? Look{1, 1, 0, 0, toTarget, 1}
             : weapon == 5 ? Look{4, 9, 5, 0, stepForward, 1}
                           : Look{4, 7, 1, 0, stepForward, 1};
  }
}

// Shared by listFiles() and cutIn(), so that the files listed ahead belong to the same cut-ins
// that are shown.
const GeneralConfig* FightRound::faceOf(const Member& attacker, const Look& look) {
  if (attacker.isnpc() || look.faceEffectId <= 0) return nullptr;
  const GeneralConfig* general = ReadCardConfig::getInstance()->getGeneralConfigById(attacker.gcid());
  return general && general->getHasGsFace() && !general->getGsFaceImg().empty() ? general : nullptr;
}

void FightRound::listFiles(const Round& round, std::vector<std::string>& files) {
  const Look look = lookOf(round.attacker());
  if (const GeneralConfig* general = faceOf(round.attacker(), look))
    listBigEffectFiles(general->getGsFaceImg(), look.skillNameImg, files);
  // The attack is reduced to its FightEffect part, as only the films matter here. Names without a
  // slash are frames of a sheet and are left out.
  for (const FightEffect& effect :
       {FightEffect(effects::attack(look.attackEffect)), effects::screen(look.targetEffect)})
    for (const Film& film : effect.films)
      for (const std::string& name : film.names())
        if (name.find('/') != std::string::npos) files.push_back(name);
}

float FightRound::AddComposeFrame() {
  // An attacker who isn't on the field makes the whole round empty: no target is struck and no
  // life is noted.
  if (!attacker) return 0;
  stand = attacker->getHome();
  way = advance();
  // With a way of 4 steps and a cut-in of 10 the attack starts at step 14.
  const float start = attackStart = way + cutIn(way);
  screenEnd = start + timeline.effect(effects::screen(look.targetEffect), start, {}, 4);

  // All that he does starts from where he has walked to, not from his empty place.
  const float attackEnd = start + timeline.effect(attack, start, stand);
  if (attack.hurlsStones) flight = timeline.effect(effects::stones(stand.x), start);
  if (attack.cryTrack) MusicManager::getInstance()->play(attack.cryTrack, 1);
  // Happens during this call, as the cry does, not at a step of the timeline. reappear() makes him
  // visible again.
  if (attack.vanishes) attacker->setPictureVisible(false);
  const float numberEnd = start + (look.attackEffect ? number(*attacker, round.attacker(), stand, start) : 0);

  retreat(std::max(attackEnd, screenEnd) + 1);
  // The way counts once more for the walk back: an attack that ends at step 10 after a way of 4 is
  // over at 15.
  float end = std::max({attackEnd + 1 + way, numberEnd + 1 + way, screenEnd + way});
  for (int i = 0; i < std::min(round.defenderlist_size(), gridSize); ++i)
    end = std::max(end, strike(round.defenderlist(i), i));
  return end + 3;
}

// ---- The attacker

float FightRound::advance() {
  if (look.attackerMove <= steady || attack.vanishes) return 0;
  walker = attacker->makeDouble();
  if (!walker) return 0;
  // Only the first target decides where he goes. If it isn't on the field, toTarget becomes a step
  // forward.
  const FightUnit* first = round.defenderlist_size() ? field.find(round.defenderlist(0)) : nullptr;
  float count = 4;
  if (look.attackerMove == toCenter) {
    stand = {VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f};
  } else if (look.attackerMove == toTarget && first) {
    // Stops 70 points short of the target: with side 1 and a target at y 600 he stands at 530,
    // with side -1 at 670.
    stand = first->getHome() - Vec2{0, 70.f * timeline.side};
  } else {
    stand.y += 12.f * timeline.side;
    count = 2;
  }
  timeline.animate(walker, 0, act::sequence(setVisible(*attacker, false), go(stand, count, 0.7f)), figures, attackerZ);
  return count;
}

void FightRound::retreat(float start) {
  if (walker)
    timeline.animate(walker, start,
                     act::sequence(go(attacker->getHome(), way, 0.6f), setVisible(*attacker, true), act::hide()));
}

float FightRound::cutIn(float start) {
  const GeneralConfig* general = faceOf(round.attacker(), look);
  if (!general) return 0;
  const std::string voice = general->getVoiceName();
  // Starts during the layout, while the pictures wait for their step.
  if (!voice.empty()) MusicManager::getInstance()->playEffect(voice, 1);
  return AddBigEffectFrame(timeline, start, general->getGsFaceImg(), look.skillNameImg,
                           voice.empty() ? 0 : general->getVoiceTimes() / 1000.f);
}

// ---- The targets

float FightRound::strike(const Member& defender, int index) {
  FightUnit* unit = field.find(defender);
  if (!unit) return 0;
  const Vec2 home = unit->getHome();
  // Who stays or only steps forward waits one step before the blow, unless it is immediate. The
  // pause is taken off again in end, so it doesn't lengthen the round.
  const float pause = look.attackerMove > stepForward || blow.isImmediate ? 0 : 1;
  float begin = attackStart + pause;
  if (look.throwType || attack.shoots) begin += shoot(home, begin);
  begin += attack.hurlsStones ? flight : blow.delay;
  const float end = begin + 1 - pause;
  if (defender.cursatus() == evaded) return end + evade(*unit, begin);

  // A blow that covers everyone is drawn once, at the first target that doesn't evade; the flag
  // stays untouched for other blows.
  const bool isCovered = blow.isForAll && std::exchange(hasStruck, true);
  const float effect = isCovered ? 0 : timeline.effect(blow, begin, home, 1);
  const float hit = begin + blow.hit;
  const bool lives = defender.isdead() != dies;
  float reaction = react(*unit, lives, hit);
  if (blow.reveals) {
    reappear(hit + 3);
    if (lives) reaction += 2;
  }

  // One after the other: what it costs him, what he is under from now on.
  float marks = hit + number(*unit, defender, home + Vec2{0, index % 3 == 1 ? 18.f : 0}, hit);
  if (defender.buffstatus() && look.buffType && lives) marks += buff(defender.buffstatus(), home, marks);
  marks += timeline.effect(effects::specialState(defender.cursstype()), marks, home, 1);
  // marks is a step of the round while the other two are lengths counted from begin, hence the
  // subtraction.
  return end + std::max({effect, blow.hit + reaction, marks - begin});
}

float FightRound::shoot(Vec2 to, float start) {
  const Vec2 distance = to - stand;
  // With x first the angle is measured clockwise from straight up: a target above gives 0, one to
  // the right 90.
  const float degrees = std::atan2(distance.x, distance.y) * 180 / std::numbers::pi_v<float>;
  FightEffect shot = effects::projectile(look.throwType);
  for (Film& film : shot.films) {
    // Its point arrives, not its middle.
    const Size size = makePicture(film.names()[0])->getContentSize();
    // A picture of 60 by 80 has half a diagonal of 50; over a distance of 500 its middle covers
    // 0.9 of the way. The lower bound of 1 avoids a division by zero.
    const float part = 1 - std::hypot(size.width, size.height) / 2 / std::max(distance.length(), 1.f);
    film.angle(degrees).drift(distance.x * part / shot.steps, distance.y * part / shot.steps);
  }
  return timeline.effect(shot, start, stand);
}

float FightRound::evade(FightUnit& unit, float start) {
  // The ambusher has to show himself even when his blow misses, or he would stay hidden.
  if (blow.reveals) reappear(start + 2);
  Sprite* figure = unit.makeDouble();
  if (!figure) return 0;
  timeline.animate(
      figure, start,
      act::sequence(setVisible(unit, false), act::easeSineOut(act::moveBy(steps(2), {15, 15})), act::delay(steps(2)),
                    act::moveBy(steps(2), {-15, -15}), setVisible(unit, true), act::hide()),
      figures, targetZ);
  timeline.effect(effects::miss, start, unit.getHome(), 1);
  return 6;
}

// Returns the steps from the hit until he stands again, or has fallen.
float FightRound::react(FightUnit& unit, bool lives, float hit) {
  // Noted before the early returns, so the unit's state is right even when no figure can be
  // animated.
  unit.noteDead(!lives);
  if (&unit == attacker && walker) return 0;  // helps himself, but isn't at his place
  Sprite* figure = unit.makeDouble();
  if (!figure) return 0;
  const Vec2 home = unit.getHome();
  const float away = timeline.side;
  const bool isGentle = look.defancerColor < 1 || blow.isGentle;
  // While something covers the whole screen he isn't let go.
  const float held = isGentle ? 1 : std::max(6.f, screenEnd - hit);
  const float rest = isGentle ? 0 : blow.hit;  // between the last jerk and the shake
  Action* jolt = isGentle ? act::moveBy(steps(1), {0, 6 * away})
                          : tremble(static_cast<int>(std::lround(held)), away, unit.getIndex() % 2 ? -1 : 1);
  Action* end = lives ? act::sequence(act::spawn(shake(), act::tintTo(steps(1), white)), act::moveTo(steps(2), home),
                                      setVisible(unit, true))
                      : act::spawn(shake(), act::callWith([](Node* figure) { fadeAll(figure, steps(3), 0); }));
  timeline.animate(figure, hit, act::sequence(setVisible(unit, false), jolt, act::delay(steps(rest)), end, act::hide()),
                   figures, targetZ);
  // The 5 are the three steps of the shake and the two of the way home.
  if (lives) return held + 5;
  timeline.effect(effects::death, hit + held + rest + (isGentle ? 0 : 1), home, 1);
  return held + effects::death.steps;
}

// After an ambush the attacker is seen again.
void FightRound::reappear(float start) {
  // Each target of a revealing blow may call this, but he comes back once, at the time given
  // first.
  if (std::exchange(isBack, true)) return;
  timeline.effect(effects::reappearance, start, attacker->getHome(), 1);
  timeline.animate(make<Node>(), start + effects::reappearance.steps, setVisible(*attacker, true));
}

// ---- Numbers and marks

float FightRound::number(FightUnit& unit, const Member& member, Vec2 place, float start) {
  if (member.damage() == 0) return 0;
  // The new life is noted at once, but the unit is told to show the change only when the number
  // has been read.
  unit.noteLife(member.life());
  // A positive damage heals. A loss is negative and keeps its minus sign in the label.
  const std::string font = member.damage() > 0 ? "Treat" : member.damagetype() == secondFont ? "Damage2" : "Damage";
  auto* label = make<BitmapLabel>(std::to_string(member.damage()), "Font/fight" + font + ".fnt");
  const bool isCritical = member.cursatus() == critical;
  const std::array<float, 3> scales = isCritical ? std::array{2.6f, 2.45f, 2.3f} : std::array{1.2f, 1.1f, 1.0f};
  const float half = isCritical ? label->getContentSize().width * scales[0] / 2 : 0;  // stays on the screen
  // A critical label 100 wide reaches 130 to either side at scale 2.6, so x stays at least 130
  // from both edges. The inner max keeps the bounds in order for a label wider than the screen.
  label->setPosition(std::clamp(place.x, half, std::max(half, VarnelScreenWidth - half)), place.y);

  const float step = steps(numberSteps(1));
  timeline.animate(
      label, start,
      act::sequence(act::scaleTo(step, scales[0]), act::scaleTo(step, scales[1]), act::scaleTo(step, scales[2]),
                    act::delay(4 * step), act::call([&unit] { unit.lifeHasChanged(); }), act::hide()),
      numbers, 2);
  // Three steps of scaling and four of standing still, as laid out above.
  return numberSteps(7);
}

float FightRound::buff(int status, Vec2 place, float start) {
  constexpr struct {
    int type, picture, up, down;
  } marks[] = {{1, 20, 16, 17}, {2, 21, 16, 17}, {3, 22, 12, 13}, {4, 23, 12, 13},  {5, 26, 10, 11},
               {6, 28, 14, 15}, {7, 27, 10, 11}, {8, 29, 14, 15}, {15, 24, 18, 19}, {16, 25, 18, 19}};
  const auto mark = std::ranges::find(marks, look.buffType, [](const auto& mark) { return mark.type; });
  const float length = numberSteps(3), step = steps(numberSteps(1));
  // An unknown type shows nothing but takes the same time.
  if (mark == std::end(marks)) return length;
  const auto picture = [](int number) { return makePicture("TX_20_" + std::to_string(number) + ".png"); };
  Sprite* sign = picture(mark->picture);
  sign->setScale(1.5f);
  sign->setOpacity(153);
  sign->setPosition(place);
  ::place(sign, picture(status == 1 ? mark->up : mark->down), {-8, 0});  // close by, or it reads as his neighbour's
  timeline.animate(
      sign, start,
      act::sequence(act::spawn(act::moveBy(step, {0, 52}), act::fadeTo(step, 204)),
                    act::spawn(act::moveBy(step, {0, -24}), act::fadeTo(step, 255)), act::delay(step), act::hide()),
      actionVectorLayer::mid);
  return length;
}
