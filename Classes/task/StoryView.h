// Tell the stories before and after a campaign case, a line a tap. The lines are those of TaskLogic's two stories.
#pragma once

#include "app/Property.h"
#include "task/TaskLogic.h"
#include "ui/BaseLayer.h"

class CCLabelSTF;

class StoryTeller : public BaseLayer {
 protected:
  explicit StoryTeller(TaskStory& story);
  virtual bool isOver() const = 0;  // the next tap ends it
  virtual void end() = 0;
  virtual void nextStory();
  void onExit() override;
  void touchEnded(const Touch&) override;
  TaskStory& story;

 private:
  void showStory();
  void turnRound(bool isLeft);
  bool onLeft = false;  // the text's side; it changes with every line
  Node* txtBg;
  CCLabelSTF* storyText;
  Weak<Sprite> head;
};

class StoryView : public StoryTeller {
 public:
  StoryView() : StoryTeller(TaskLogic::getInstance()->getCurStory()) {}
  PROPERTY(Weak<ProtocalStoryView>, Delegate)

 private:
  bool isOver() const override { return story.isAtEnd(); }
  void end() override;
  void nextStory() override;
};

class AfStoryView : public StoryTeller {
 public:
  AfStoryView() : StoryTeller(TaskLogic::getInstance()->getCurEndStory()) {}
  PROPERTY(Weak<ProtocalAfStoryView>, Delegate)

 private:
  bool isOver() const override { return !story.line(); }  // a tap later
  void end() override;
};
