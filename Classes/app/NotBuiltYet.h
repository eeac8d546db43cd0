// Called where a feature is missing: tells the player, and leads back to the main city when he would face an empty
// screen. `git grep -iE 'not ?built ?yet'` lists what is left to do, also what he would not notice.
#pragma once

void notBuiltYet(const char* operation);
