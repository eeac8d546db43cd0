// The guide quests, as seen by the features that they react to: which quest and step runs, and the texts they listen
// to. None ever starts in this program, so the answers are those of a player without one.
#pragma once

namespace guide {

inline int currentQuest() { return 0; }
inline bool at(int quest, int step) { return false; }
inline int openLevel(int quest, int step) { return 0; }  // the player level that starts it; 0: no such step
inline void event(const char* name) {}                   // "AddListener(QIANGHUA2:1)"
inline void removeHole() {}                              // the overlay stops showing the way

}  // namespace guide
