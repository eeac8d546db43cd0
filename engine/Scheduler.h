// The timers and actions of all nodes. Private to the engine; nodes offer what others need of it.
#pragma once

#include <functional>
#include <vector>

#include "engine/Actions.h"
#include "engine/Node.h"

namespace engine {

// What one node has running. Belongs to the node; the scheduler looks at it while there is something to do. Its clock
// stands still while the node is off the stage. What was added in a frame starts in the next one.
struct Work {
  struct Timer {
    TimerKey key;
    std::function<void(float)> call;
    float interval;  // 0: each frame
    int left;        // firings after the next one, or Node::forever
    double due;
    unsigned since;
    bool gone = false;
  };
  struct Running {
    Ref<Action> action;  // null: gone
    unsigned since;
  };

  explicit Work(Node* node) : node(node) {}
  Timer* find(const TimerKey& key);
  void stop(size_t index);  // of an action
  void stopActions();
  void drop(Timer& timer);
  void dropTimers();
  void stepActions(float dt);
  void stepTimers(float dt);

  Node* node;  // null once it is destroyed
  double time = 0;
  std::vector<Running> actions;
  std::vector<Timer> timers;
  unsigned updateSince = 0;
  bool update = false;
  bool listed = false;  // the scheduler holds it

 private:
  void fire(size_t index, float dt);
};

class Scheduler {
 public:
  static Scheduler& get();
  void beginFrame() { ++frame_; }
  unsigned frame() const { return frame_; }
  void stepActions(float dt);
  void stepTimers(float dt);

  void enlist(Work& work);  // it has something to do
  void forget(Work* work);  // its node is gone
  void tidyLater() { untidy_ = true; }
  const Action* stepping = nullptr;  // must not be started again meanwhile
  void clear();

 private:
  void tidy();  // strikes out what has nothing left to do
  std::vector<Work*> works_;
  unsigned frame_ = 1;
  bool untidy_ = false;
};

}  // namespace engine
