#include "guide/GuideQuests.h"

namespace guide {

int currentQuest() { return 0; }
bool at(int, int) { return false; }
bool isFinished(int) { return true; }
int openLevel(int, int) { return 0; }
void start(int) {}
bool cue(int, int, const char*, Hole) { return false; }
void event(const char*) {}
void showHole() {}
void removeHole() {}
bool reportsFirst(int, int, engine::Callback<>) { return false; }

}  // namespace guide
