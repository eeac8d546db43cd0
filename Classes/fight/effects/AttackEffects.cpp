/*
 * Supplies what attacks, thrown stones and projectiles look and sound like, as films with a length
 * in steps. The looks of attacks are kept in a table that is built on the first call and handed
 * out by reference, while stones and projectile put together a new effect each time. Nothing is
 * played here: FightTimeline::effect takes such an effect and queues it.
 */
#include <map>

#include "app/MusicManager.h"
#include "fight/effects/Effects.h"

namespace {

// The cavalry strikes nine times: an impact somewhere on the field, then a pillar of dust over it.
std::vector<Film> charge() {
  // Each row is one strike: its x, then first step and height of the impact, then the same for the
  // pillar. The last pillar begins at step 9 and has five pictures, so it ends at step 14, the
  // length given to the attack that uses this. Moving a strike to a later step means checking that
  // length too.
  constexpr struct {
    float x, impact, impactY, pillar, pillarY;
  } strikes[] = {{-134, 0, 48, 2, 141}, {5, 0, 48, 2, 141},   {92, 1, 18, 3, 97},
                 {155, 2, 24, 4, 115},  {-51, 3, -15, 5, 72}, {-134, 5, 48, 7, 141},
                 {5, 6, 48, 8, 133},    {92, 7, 18, 9, 80},   {155, 8, 48, 9, 114}};
  // This film lies above the strikes by its z of 1.
  std::vector<Film> films{Film("TX_4 1-3 3").at(0, 28).opacity(153).z(1)};
  for (const auto& [x, impact, impactY, pillar, pillarY] : strikes) {
    films.push_back(Film("TX_63 1-5").after(impact).onScreen().at(x, 0).ahead(0, impactY).turned(flipY));
    films.push_back(Film("TX_35 4-6 6 6")
                        .after(pillar)
                        .onScreen()
                        .at(x, 0)
                        .ahead(0, pillarY)
                        .anchor(0.5f, 0)
                        .twin(flipY)
                        .opacity(153, 76));
  }
  return films;
}

// The left list is taken by value, so the shared lists that are extended below stay as they are.
// Its films come first, the added ones behind them.
std::vector<Film> operator+(std::vector<Film> films, const std::vector<Film>& more) {
  films.insert(films.end(), more.begin(), more.end());
  return films;
}

}  // namespace

// clang-format off
const effects::Attack& effects::attack(int number) {
  // Parts that two attacks have in common: the one for a single target uses such a list alone, the
  // one for many adds films to it. They have to be declared before the table, whose entries copy
  // them while it is being built.
  static const std::vector<Film>
      bolt{Film("TX_13 1-4 1-4").at(0, 92),
           Film("TX_12 1*2").at(-18, 28).opacity(255, 128),
           Film("TX_12 2*2").after(1).at(18, 43).opacity(255, 128)},
      treatment{Film("TX_7 1-14").at(6, 20)},
      rock{Film("TX_27 1-6 6").at(0, -26).opacity(128)};

  // The first number of an entry is its length in steps, and it has to suit the films: the
  // fourteen pictures of TX_7 go with 14. In a film's text 1*9 is picture 1 nine times, 1-4 the
  // pictures 1 to 4. Lists of opacities follow the pictures, so TX_29 1*10 has ten of them. Attack
  // 7 shows six films, the three of bolt and three more. The numbers have gaps, such as the one
  // between 23 and 101.
  static const std::map<int, Attack> all{
      // a blow
      {1, Attack(3, {Film("tx_pg 1-3").ahead(-24, -70).turned(flipX | flipY)})},
      // fire
      {2, Attack(4, {Film("TX_10 1-4").turned(flipY)}).cry(soundFire)},
      // a shout, which bursts over the targets
      {3, Attack(5, {Film("TX_4 1-3 3").at(0, 28).opacity(153),
                     Film("TX_6 1*4").after(1).onScreen().ahead(0, 96).anchor(1, 0).turned(flipY).twin(flipX)
                         .scale(1.5, 1.45, 1.53, 1.62).opacity(204, 128, 76)}).cry(soundShout)},
      // arrows, knives: only the projectile is seen
      {4, Attack(4, {}).shoot()},
      // an ambush
      {5, Attack(2, {Film("TX_16 1-2").ahead(0, 20)}).vanish().cry(soundQixi)},
      // thunder, of one bolt and of many
      {6, Attack(8, bolt).cry(soundThunder)},
      {7, Attack(8, bolt + std::vector{Film("TX_12 1").after(3).at(-2, 118),
                                       Film("TX_12 2").after(3).at(2, 118),
                                       Film("TX_12 2").after(4).at(-2, 138)}).cry(soundManyThunders)},
      // healing one, healing many
      {8, Attack(14, treatment).cry(soundTreat)},
      {9, Attack(14, treatment + std::vector{Film("TX_9 1-9").at(-53, 27).z(1),
                                             Film("TX_9 1-9").at(53, 27).flipped(flipX).z(1)}).cry(soundTreatAll)},
      // water
      {10, Attack(10, {Film("TX_22 1-4 1-4"), Film("TX_23 1-5 1-5")}).cry(soundWater)},
      // a rock, rocks
      {11, Attack(7, rock).cry(soundStone)},
      {12, Attack(7, rock + std::vector{Film("TX_27 1-6").after(1).at(0, -26)}).cry(soundManyStones)},
      // the whole army attacks
      {13, Attack(10, {Film("TX_30 1-5 1-5").at(0, -20).opacity(170, 85),
                       Film("TX_31 1*9").at(0, 50).scale(0.2, 0.2, 1.1, 1.03, 1).opacity(153).z(1),
                       Film("TX_28 2*9").onScreen().ahead(0, 205).scale(1).spin(-2.5f)
                           .opacity(102, 255, 255, 255, 255, 255, 153, 102, 102),
                       Film("TX_29 1*10").onScreen().ahead(0, 205)
                           .opacity(76, 76, 153, 204, 255, 255, 255, 255, 204, 153),
                       Film("TX_28 1*9").onScreen().ahead(0, 205).spin(5)
                           .opacity(102, 255, 255, 255, 255, 255, 153, 102, 102)}).cry(soundQmdj)},
      // a spear like a dragon: a flash with its echoes, then a wave
      {14, Attack(4, {Film("TX_35 1").anchor(1, 0).twin(flipX | flipY),
                      Film("TX_35 1").after(1).anchor(1, 0).twin(flipX | flipY).opacity(51),
                      Film("TX_35 1").after(1).anchor(1, 0).twin(flipX | flipY).scale(0.5),
                      Film("TX_35 2 3 3").after(1).ahead(0, -26).anchor(0.5f, 0).turned(flipY).opacity(204)}).cry(soundQiangLong)},
      // strengthening
      {15, Attack(9, {Film("TX_34 1*9").at(0, -27).drift(0, 10).scale(2).opacity(153, 76)}).cry(soundAbilityUp)},
      // a sweep
      {16, Attack(5, {Film("TX_42 1-5").ahead(14, 50).turned(flipX | flipY)}).cry(soundHengSao)},
      // an assault
      {17, Attack(3, {Film("TX_1 1-3").turned(flipY).scale(2)}).cry(soundQiangXi)},
      // the green dragon's blade
      {18, Attack(12, {Film("TX_57 1-12").at(-56, 6), Film("TX_57 1-12").at(56, 6).flipped(flipX)}).cry(soundQingLongPo)},
      // self-injury
      {19, Attack(9, {Film("TX_62 1-9")})},
      // cavalry
      {20, Attack(14, charge())},
      // catapults
      {21, Attack(5, {Film("TX_68 1-5")}).hurl()},
      // the array of eight gates
      {22, Attack(22, {Film("dz_20_bzzf 7*17").after(7).onScreen().ahead(0, -205)
                           .opacity(76, 136, 195, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 191, 128, 64),
                       Film("dz_20_bzzf 2*2 3-5 6*3").path({{0, -3}, {0, -3}, {}, {}, {}, {}, {0, 3}})
                           .opacity(127, 255, 255, 255, 255, 255, 178, 76)})},
      // a dragon of fire in three columns
      {23, Attack(16, {Film("fight/dz_4_qln 13*3").scale(0.75, 1, 1.25).opacity(204),
                       Film("dz_4_qln 2-12").after(5).onScreen().at(-132, 41.5f).ahead(0, 144.5f),
                       Film("dz_4_qln 2-12").after(5).onScreen().at(148, 41.5f).ahead(0, 144.5f),
                       Film("dz_4_qln 2-12").after(1).onScreen().at(8, 41.5f).ahead(0, 144.5f)})},
      // magic
      {101, Attack(6, {Film("tx_mfpg 1-4"),
                       Film("tx_mfpg 4").after(4).at(0, 5).opacity(128),
                       Film("tx_mfpg 5").after(5)}).cry(soundMagicAttack)},
  };
  // A number without an entry, such as 0 or 50, gets this empty attack, so the caller always has
  // something to refer to. Both it and the table are static and last as long as the program, which
  // is what allows returning a reference.
  static const Attack none;
  const auto found = all.find(number);
  return found == all.end() ? none : found->second;
}
// clang-format on

// Three stones in high arcs; the higher they are, the larger they look.
FightEffect effects::stones(float attackerX) {
  using Ways = std::vector<std::vector<Vec2>>;
  // Three ways of four points each, one point for each of the four pictures of a stone. An
  // attacker on the right uses the same ways mirrored, so a change here moves his stones as well.
  static const Ways fromLeft{{{-146, -120}, {-146, -1}, {-145, 166}, {-139, 289}},
                             {{-95, -140}, {-65, -11}, {-22, 148}, {0, 298}},
                             {{-39, -98}, {20, 23}, {81, 137}, {146, 295}}};
  static const Ways fromMiddle{{{-86, -120}, {-110, -1}, {-132, 166}, {-139, 289}},
                               {{0, -140}, {0, -11}, {0, 148}, {0, 298}},
                               {{80, -98}, {107, 23}, {132, 137}, {146, 295}}};
  // On the battlefield the columns stand at x 108, 248 and 388, which gives left, middle and
  // right. If they are moved, these limits have to keep lying between them.
  const bool isLeft = attackerX<120, isRight = attackerX> 360;
  FightEffect effect(4, {});
  // Each way is copied, because mirroring changes its points and the static lists must stay intact
  // for the next call. On the right {-39, -98} becomes {39, -98}.
  for (std::vector<Vec2> way : isLeft || isRight ? fromLeft : fromMiddle) {
    if (isRight)
      for (Vec2& point : way) point.x = -point.x;
    // The four scales belong to the four points of the way.
    effect.films.push_back(Film("TX_67 1*4").onScreen().path(way).turned(flipY).scale(1.5, 1.8, 1.2, 1.5));
  }
  return effect;
}

FightEffect effects::projectile(int throwType) {
  // Each film here has four pictures, as many as the effect has steps; 1-3 2 runs 1, 2, 3, 2.
  // Types 1 and 3 look the same and differ only in their sound. An unknown type still gets a
  // length and the sound of a shot, but no film.
  switch (throwType) {
    case 1:
      return {4, {Film("TX_18 1-4").scale(1)}, soundArrowHit};
    case 2:
      return {4, {Film("TX_49 1-4")}, soundShootFly};
    case 3:
      return {4, {Film("TX_18 1-4").scale(1)}, soundShootFly};
    case 4:
      return {4, {Film("TX_56 1-4")}, soundShootFly};
    case 5:
      return {4, {Film("TX_60 1-3 2")}, soundShootFly};
    case 6:
      return {4, {Film("TX_64 1*4")}, soundShootFly};
    default:
      return {4, {}, soundShootFly};
  }
}
