// The cases of the current city: a column of cells, each with a button that enters its case. A tap beside the button
// unfolds what the case may bring.
#pragma once

#include "app/Property.h"
#include "task/TaskLogic.h"
#include "ui/BaseLayer.h"

class CCListView;

class TaskListView : public Layer {
 public:
  TaskListView();
  PROPERTY(Weak<ProtocalTaskListView>, Delegate)
  void skipToCase(int no);     // scrolls until it is the second one in view, as far as the column goes
  static void helpBtnClick();  // how the campaign is played; it has no button yet

 private:
  Layer* createListItem(int index);
  void enterTask(int index);
  void goBack();
  CCListView* list = nullptr;
};
