// One guide quest while it runs: it waits for the event of each of its steps in turn.
#pragma once

#include <string>
#include <vector>

#include "engine/Object.h"

class QuestConfig;

class GuideQuest : public engine::Object {
 public:
  explicit GuideQuest(int id);

  int getId() const { return id; }
  int getCurrent() const { return Current; }  // the step, from 0
  const QuestConfig* getStepRow() const;      // null once it is finished
  bool getIsFinished() const { return !getStepRow(); }

  bool onRecvEvent(const std::string& name);  // true: the step has waited for this, and the next one begins

 private:
  void pushStepToNextOne();
  const int id;
  const std::vector<QuestConfig*> stepRows;
  int Current = 0;
};
