// Gives players what they have earned. `changes` is the part of a reply that tells the client of its new numbers.
#pragma once

#include "server/Belongings.h"

namespace server {

void grant(Belongings& belongings, const std::string& rewards, SimplePlayerValue& changes);  // a reward string
bool pay(Belongings& belongings, int gold, SimplePlayerValue& changes);                      // false: he hasn't got it

// What improvements consume, listed like rewards; he is refused when he lacks any of it.
void payAll(Belongings& belongings, const std::string& materials);
void payItems(Belongings& belongings, int id, int amount);
void payChips(Belongings& belongings, int id, int amount);

void setLevel(PlayerValue& value, int level);  // and what belongs to it; the experience is where the level begins
bool gainExperience(Belongings& belongings, int amount, SimplePlayerValue& changes);  // true: the level has risen

// Energy and courage come back by the clock. Each interval of the client's count begins at the same second as ours.
void recover(PlayerValue& value);
void tellStrength(PlayerValue& value, SimplePlayerValue& changes);  // after a cost or a gain of them

}  // namespace server
