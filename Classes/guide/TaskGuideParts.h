// What the journal, a task's card and the pop-ups all show of a task.
#pragma once

#include "app/SceneGlobals.h"
#include "ui/Layout.h"

class Task;

constexpr const char* taskFont = bold;

Node* makeTaskPanel(int width, int height, float alpha = 1);
std::string taskTypeName(const Task& task);          // "（主线）"
void addTaskHeading(Node* panel, const Task& task);  // "（主线）桃园结义【可接】", on a panel of 298 × 68
Node* makeTaskDescription(const std::string& text, Size room);  // in lines
Node* makeTaskGoal(const Task& task, float width);              // "任务目标：…"
Node* createTaskRewardRow(const Task& task);                    // the first two of its box; null when it has none
void boxDetailClick(const Task& task);  // tells what its box holds, if the table says; no button asks for it
