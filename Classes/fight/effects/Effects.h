// The effects of battle skills, by the numbers that the skill table gives them. A number without pictures has an empty
// one.
#pragma once

#include "fight/effects/Film.h"

struct FightEffect {
  FightEffect() = default;
  FightEffect(float steps, std::vector<Film> films, int sound = 0)
      : steps(steps), films(std::move(films)), sound(sound) {}
  FightEffect(float steps, std::vector<Film> films, const char* voice)
      : steps(steps), films(std::move(films)), voice(voice) {}

  float steps = 0;  // its length; single pictures may stay longer
  std::vector<Film> films;
  int sound = 0;                // a track of the music table, a step after the start; 0: none
  const char* voice = nullptr;  // a sound file, at the same time
};

namespace effects {

// What the attacker does.
struct Attack : FightEffect {
  using FightEffect::FightEffect;
  Attack& cry(int track) { return cryTrack = track, *this; }
  Attack& shoot() { return shoots = true, *this; }
  Attack& hurl() { return hurlsStones = true, *this; }
  Attack& vanish() { return vanishes = true, *this; }

  int cryTrack = 0;          // heard when the round begins
  bool shoots = false;       // it is all projectile, whichever the skill names
  bool hurlsStones = false;  // see stones()
  bool vanishes = false;     // he is not seen again before they are struck
};
const Attack& attack(int number);
FightEffect stones(float attackerX);  // they fly from his column, and strike when they are through

// What strikes each target.
struct Strike : FightEffect {
  using FightEffect::FightEffect;
  Strike& hits(float step) { return hit = step, *this; }
  Strike& late(float steps) { return delay = steps, *this; }
  Strike& forAll() { return isForAll = true, *this; }
  Strike& atOnce() { return isImmediate = true, *this; }
  Strike& gently() { return isGentle = true, *this; }
  Strike& reveal() { return reveals = true, *this; }

  float hit = 0;             // steps from its start to the hit
  float delay = 0;           // steps after others
  bool isForAll = false;     // one covers all targets
  bool isImmediate = false;  // no pause between the attack and it
  bool isGentle = false;     // nobody flashes red, whatever the skill says
  bool reveals = false;      // the attacker, who has vanished, is seen again
};
const Strike& strike(int number);
const FightEffect& screen(int strikeNumber);  // what some of them add over the whole screen, with the attack

// What flies from the attacker to a target, in as many steps as it has. Its way is up to the caller.
FightEffect projectile(int throwType);

const FightEffect& specialState(int type);  // put on a target
extern const FightEffect miss, death, reappearance, assaultElsewhere;

}  // namespace effects
