// The guide quests, as seen by the features that they lead through. A quest is a chain of steps, counted from 0; each
// waits for an event, while an overlay lets touches through only at the step's target, its hole. A feature takes part
// with one line at each moment that a quest knows:
//
//   guide::cue(guide::war, 1, "JINRUZHENGBA:3", guide::Hole::on);   // what the step waits for is done
//   if (guide::at(guide::war, 1)) guide::removeHole();              // no touches until the reply has come
//   if (!guide::isFinished(guide::war)) guide::start(guide::war);   // the feature's own quest begins
//   if (guide::reportsFirst(guide::feeding, 3, again)) return;      // the server hears of the step, then again()
//
// The game doesn't switch them on (see QuestCtr): no quest runs, all count as finished, and these calls do nothing.
#pragma once

#include <initializer_list>
#include <utility>

#include "engine/Callback.h"

namespace guide {

// By their ids in the table
enum Quest {
  firstFights = 1,
  recruiting,
  lineUp,
  feeding,
  firstEquipment,
  weapon,
  armour,
  horse,
  defeat,  // brings a general to feed on
  feedingAgain,
  companion,  // of the main general, who comes with a level
  bond,
  war,
  treasure
};

// Where the player stands
int currentQuest();  // 0: none runs
bool at(int quest, int step);
bool atAny(std::initializer_list<std::pair<int, int>> questsAndSteps);
bool isFinished(int quest);
int openLevel(int quest, int row);  // the player level that a row of the table, from 1, asks for; 0: no such row

void start(int quest);  // in place of the one that runs, if the player has the level and the quests before it

// At that step the quest is told "AddListener(" + word + ")", after the hole has been switched. False at any other.
enum class Hole { asItIs, on, off };
bool cue(int quest, int step, const char* word, Hole hole = Hole::asItIs);
struct Cue {
  int quest, step;
  const char* word;
};
void cueFirst(std::initializer_list<Cue> cues, Hole hole = Hole::asItIs);  // one at most, as each brings another step
void event(const char* name);                                              // any event by its whole name, at any step

// The overlay, if there is one, is drawn anew: with its target, or without, and then it takes every touch for a while.
void showHole();
void removeHole();
void letGo();  // no target and every touch free, until the step is done: for a way that the table doesn't know

// True at that step until the server has heard of it: then the report has gone out, and `again` follows its reply.
bool reportsFirst(int quest, int step, engine::Callback<> again);

}  // namespace guide
