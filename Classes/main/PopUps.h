// What the pop-ups over the main city have in common.
#pragma once

#include "ui/Buttons.h"

// The first reward of a reward string, generals and equipment in the frame of their star; null when there is none.
Sprite* makeRewardPicture(const std::string& rewards);

// For buttons that are no standard ones: one that pales while it is pressed, and a caption.
Buttons* makePalingButton(const std::string& picture, Buttons::Handler pressed, int priority = Menu::defaultPriority);
void addCaption(Buttons* button, const std::string& picture);

// A gleam that crosses a button or a cell again and again, to draw the eye.
//
//   gleam_->flashStart(todaysCell, 3, {this, &SignView::beckonToAward});
class Gleam : public Sprite {
 public:
  void flashStart(Node* thing, int times, Callback<> then = {});  // half a second each time
  void flashStop();                                               // at once, and nothing follows
  bool isflashing() const { return runningActions() > 0; }
};
