// The pace of all battles. Whatever happens in one is measured in steps, so that everything keeps in step when the
// player plays it faster. His speed button has three positions, the faster ones for higher VIP levels.
#pragma once

#include <string>

extern float g_fightSpeedNum;  // in effect: the factor of a step's 0.08 s

namespace fightSpeed {

float steps(float count);        // in seconds
float numberSteps(float count);  // in steps: numbers and their marks stay longer at the lower speeds

void restore();         // for a new battle: the speed of the last one, if the player's VIP level still allows it
void chooseNext();      // counts from the next call of takeChoice() on
void takeChoice();      // between two rounds; keeps it for the next battle
std::string picture();  // of the button

}  // namespace fightSpeed
