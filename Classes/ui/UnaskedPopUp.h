// Pop-ups that come unasked, from a push or a timer, and whose buttons lead to another screen or to a reward. They wait
// their turn, so that they take nothing from a player who is busy. One is a member of its controller and goes with it:
//
//   UnaskedPopUp vipBox{[this] { return makeVipBox(); }};  // called when its turn comes; null: it is no longer due
//   vipBox.offer();                                        // it comes once, however often it is offered
//   vipBox.close();                                        // he has answered or closed it
//
// One is up at a time, above all screens; of those that wait, the one that was made first comes first. None is up while
// a screen is on the stage, shown or hidden, of which it or its controller has said:
//
//   holdPopUps(this);
//
// One that is up then steps back and is made anew afterwards, like one that is swept away: only close() ends it.
#pragma once

#include <functional>

#include "engine/Node.h"
#include "ui/OpenScreen.h"

class UnaskedPopUp : public engine::Node {
 public:
  explicit UnaskedPopUp(std::function<engine::Node*()> make);
  ~UnaskedPopUp() override;
  void offer();
  void close();
  bool isUp() const { return popUp_; }

  void update(float) override;

 private:
  const std::function<engine::Node*()> make_;
  OpenScreen<engine::Node> popUp_;
  bool isOffered_ = false;
};

void holdPopUps(engine::Node* screen);
