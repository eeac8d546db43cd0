// The timeline of a battle: what a phase or a round shows is queued here and then played. All times are steps, see
// FightSpeed.h.
#pragma once

#include "fight/effects/Effects.h"
#include "ui/ActionVectorLayer.h"

class FightTimeline : public actionVectorLayer {
 public:
  int side = 1;  // which one attacks: 1 the lower, -1 the upper; effects turn with it

  void show(Node* node, float start, float length, int level = up, int z = 1);
  void animate(Node* node, float start, Action* action, int level = up,
               int z = 1);  // the action hides it, or nothing does
  void call(float at, Callback<> call);
  void sound(float at, int track);  // of the music table
  void film(const Film& film, float start, Vec2 point = {}, int z = 0);
  float effect(const FightEffect& effect, float start, Vec2 point = {}, int z = 0);  // returns its length

  // What was queued may have taken its time to make. That counts for the next frame, and isn't to be cut off the show.
  void start();  // plays it
  void update(float dt) override;

 private:
  void project(const Film& film, float start, Vec2 point, int z, int twin);
  int framesToRest = 0;
};

// Opacity doesn't pass to children: fades a node with everything on it, at once when it takes no time.
void fadeAll(Node* tree, float seconds, int opacity);
