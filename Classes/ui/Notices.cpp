#include "ui/Notices.h"

namespace {

// Holds the notice bar's state as long as it is on the stage.
class Notices : public Node {
 public:
  explicit Notices(bool visible) : visible_(visible) {}
  void onEnter() override {
    Node::onEnter();
    setNoticeBarState(this, visible_);
  }
  void onExit() override {
    Node::onExit();
    resetNoticeBarState(this);
  }

 private:
  const bool visible_;
};

}  // namespace

void hideNotices(Layer* screen) { screen->addChild(make<Notices>(false)); }
void showNotices(Layer* screen) { screen->addChild(make<Notices>(true)); }
