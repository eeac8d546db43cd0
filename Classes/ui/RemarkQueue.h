// What the server says unasked and the player only has to read: one remark at a time above the game, in the order of
// arrival. Only a few wait, however many come; the others are dropped. A controller has one as a member:
//
//   RemarkQueue notices;
//   notices.add(1, [text] { return makeBox(text); });  // a second from now, or later
#pragma once

#include <deque>
#include <functional>

#include "engine/Node.h"
#include "ui/OpenScreen.h"

class RemarkQueue : public engine::Node {
 public:
  RemarkQueue() { onEnter(); }  // for its timer; it never stands in a scene
  void add(float delay, std::function<engine::Node*()> make);
  void addLast(float delay, std::function<engine::Node*()> make);  // it ends the session: never dropped, none follows

  void update(float) override;

 private:
  struct Remark {
    double due;
    std::function<engine::Node*()> make;
  };
  std::deque<Remark> waiting_;
  bool isClosed_ = false;
  OpenScreen<engine::Node> shown_;
};
