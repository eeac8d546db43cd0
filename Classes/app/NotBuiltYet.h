// Called where a feature is missing: tells the player, and leads back to the main city when he would face an empty
// screen. `git grep notBuiltYet` lists what is left to do.
#pragma once

void notBuiltYet(const char* operation);
