/*
 * Holds the pictures, sounds and timing of what befalls the targets as constant lists of films. A
 * caller asks by the number of a strike or a state and gets a reference to a shared constant,
 * which is an empty effect when the number has nothing to show. A strike may have a part at the
 * targets, a part over the whole screen, or both, so strike() and screen() take the same number.
 * The constants at the end are used directly, without a number.
 */
#include <map>

#include "app/MusicManager.h"
#include "fight/effects/Effects.h"
#include "ui/ActionVectorLayer.h"

// clang-format off
const effects::Strike& effects::strike(int number) {
  // Built at the first call and kept, so references to its entries stay valid. A film ends at its
  // start plus its number of pictures: in 3, TX_14 starts at 2 and has 4 + 4 of them, which gives
  // the length of 10. Scales are counted from a film's first step, opacities back from its last:
  // in 17, the 5 steps of TX_45 have scales 1.5, 2, 1.5, 1.5, 1.5 and opacities 255, 255, 255,
  // 153, 76.
  static const std::map<int, Strike> all{
      // a blow
      {1, Strike(3, {Film("tx_pg 4-6").after(2)}, soundHit).atOnce()},
      // fire
      {2, Strike(10, {Film("TX_11 1-10")}, soundBeFire).hits(4)},
      // thunder
      {3, Strike(10, {Film("TX_15 1-7").at(0, 122), Film("TX_14 1-4 1-4").after(2)}).hits(3)},
      // water
      {4, Strike(8, {Film("dz_22_lszz 2-9").at(18, 75)}, soundBeWater)},
      // a falling rock
      {5, Strike(10, {Film("TX_25 1-6").at(0, 112).scale(1.25), Film("TX_26 1-8").after(2)})},
      // healing
      {6, Strike(10, {Film("TX_8 1-10")}).gently()},
      // arrows
      {7, Strike(6, {Film("TX_19 1-6")}, soundBeShoot)},
      // an ambush
      {8, Strike(5, {Film("TX_17 1-5").at(11, 9)}, soundBeQixi).hits(2).reveal()},
      // a knife, which spins on
      {9, Strike(5, {Film("TX_5 1-5"), Film("TX_60 4*4").spin(45).opacity(128)})},
      // an explosion of smoke
      {10, Strike(7, {Film("TX_66 1-3 3*4").at(0, -38).scale(1.5, 1.5, 1.5, 1.1, 1.2, 1.3, 1.4).opacity(153, 76),
                      Film("TX_65 1-5 5").at(0, 33).opacity(128)})},
      // a shout
      {11, Strike(5, {Film("TX_5 1-5")}).hits(1)},
      // a spear like a dragon
      {14, Strike(5, {Film("TX_35 4-6 6 6").anchor(0.5f, 0).twin(flipY).opacity(204, 128)}, soundBeQiangLong)},
      // strengthening
      {15, Strike(10, {Film("TX_32 1-10").at(0, 120).scale(1.2), Film("TX_33 1-10").at(0, 32)}, soundBeAbilityUp).gently()},
      // a sweep along the front line
      {16, Strike(11, {Film("TX_41 1-11").onScreen().at(0, -7.5f).ahead(0, 139.5f).turned(flipX),
                       Film("TX_43 1").onScreen().at(0, 1.5f).ahead(0, 139.5f).turned(flipX).turnedAnchor(1, 0.5f),
                       Film("TX_43 2*2").after(1).onScreen().at(0, 0.5f).ahead(0, 139.5f).turned(flipX)
                           .path({{-30, 0}, {-285, 0}})}, soundBeHengSao).forAll()},
      // an assault
      {17, Strike(10, {Film("TX_45 1*5").scale(1.5, 2, 1.5).opacity(153, 76),
                       Film("TX_44 1*8").turned(flipX).scale(1.5, 2, 1.5).opacity(128),
                       Film("TX_46 1-8 8").after(1).at(0, 84).ahead(-71, 0).turned(flipX)}, soundBeQiangXi)},
      // the green dragon's blade
      {18, Strike(12, {Film("TX_58 1 1 2 3*3").at(0, 53).path({{}, {0, 47}, {}}).opacity(153, 76),
                       Film("TX_59 1-6").after(4).at(0, 20),
                       Film("TX_59 1*4").after(8).at(0, 20).opacity(153, 76)}, soundBeQingLongPo)},
      // stones from catapults
      {21, Strike(7, {Film("TX_69 1-7")})},
      // a dragon of fire
      {23, Strike(9, {Film("dz_5_qlx 16-24")}, soundBeFire).late(9)},
      // the array of eight gates
      {24, Strike(14, {Film("dz_20_bzzf 8-21").at(0, 90)}, soundBeAbilityUp).late(9)},
      // magic, from near and from afar
      {101, Strike(8, {Film("tx_mfpg 6-13")})},
      {102, Strike(7, {Film("TX_48 1-7")})},
  };
  // Its length is 0 and it has no films. Number 22 gets it too, as that strike appears only over
  // the whole screen.
  static const Strike none;
  const auto found = all.find(number);
  return found == all.end() ? none : found->second;
}

const FightEffect& effects::screen(int strikeNumber) {
  // Three runs of 2 to 7 and one of 2 to 3 make 18 + 2 = 20 pictures, one for each step of the
  // army. The dragon's 14 steps show pictures 2 to 15; strike 23 carries the numbering on at the
  // target with 16 to 24, and is delayed by 9 steps.
  static const FightEffect army(20, {Film("fight/dz_1_qjdj 2-7 2-7 2-7 2-3").onScreen().ahead(0, -125).anchor(0.5f, 0)
                                    .turned(flipY)}, "VoiceQuanJunDaJi.mp3"),
      dragon(14, {Film("fight/dz_5_qlx 2-15").onScreen().ahead(0, 400).anchor(0.5f, 1).turned(flipY)
                      .on(actionVectorLayer::low)}),
      none;
  return strikeNumber == 22 ? army : strikeNumber == 23 ? dragon : none;
}

const FightEffect& effects::specialState(int type) {
  // Declared before the two effects, since each takes a copy of it into its list when it is built.
  static const Film ring = Film("TX_33 1-10").at(0, 32);
  // In both effects TX_50 starts at 2, stays for 7 steps and has 7 opacities, one for each step:
  // it brightens from 128, holds at 255 and is gone at step 9. The TX_38 film of the second has 3
  // + 4 + 3 pictures, which fill its 10 steps.
  static const FightEffect toTheLast(10, {Film("TX_37 1*10").at(0, 79),
                                     Film("TX_37 1*2").at(0, 86).drift(0, -4).scale(2, 1.5).opacity(128, 192),
                                     ring,
                                     Film("TX_50 1*7").after(2).at(0, -15).opacity(128, 255, 255, 255, 255, 255, 128),
                                     Film("TX_36 1-4")}),
      unyielding(10, {Film("TX_38 1*3 2-5 6*3").at(0, 42).anchor(1, 0.5f).twin(flipX).scale(0.6, 0.8, 1.5)
                          .opacity(153, 76),
                      ring,
                      Film("TX_50 2*7").after(2).at(0, -15).opacity(128, 255, 255, 255, 255, 255, 128)}),
      none;
  return type == 201 ? toTheLast : type == 202 ? unyielding : none;
}

// The one picture stays for 5 steps and climbs 4 a step, so these begin at heights 52, 56, 60, 64
// and 68; the last two fade. This and the constants below are built at program start, in no fixed
// order relative to the globals of other source files, so the constructor of such a global must
// not rely on them.
const FightEffect effects::miss(5, {Film("TX_20 1*5").at(-2, 52).drift(0, 4).opacity(204, 102)});
// Two pictures alternate along 8 offsets, one for each step, so a change of the length needs both
// lists changed. The scale of 1 keeps them from being enlarged by half, as TX_ pictures are by
// default.
const FightEffect effects::death(8, {Film("TX_21 1 2 1 2 1 2 1 2")
                                    .path({{7, 15}, {-5, 21}, {-10, 25}, {-14, 27}, {-11, 29}, {-2, 33}, {13, 37},
                                           {33, 40}})
                                    .scale(1).opacity(153, 51)});
const FightEffect effects::reappearance(2, {Film("TX_16 2 1").ahead(0, 20)});
// Strike 17 without its sound, and starting at scale 1 instead of 1.5. TX_46 has a fixed offset of
// -71 here and is not mirrored, so it looks the same whichever side attacks.
const FightEffect effects::assaultElsewhere(10, {Film("TX_45 1*5").scale(1, 2, 1.5).opacity(153, 76),
                                                 Film("TX_44 1*8").scale(1, 2, 1.5).opacity(128),
                                                 Film("TX_46 1-8 8").after(1).at(-71, 84).scale(1)});
// clang-format on
