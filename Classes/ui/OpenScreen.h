// A controller's hold on a screen that it has opened: null from the moment when the screen leaves its parent, although
// the object lives on until the end of the frame.
//
//   OpenScreen<TeamView> teamView;
//   teamView = place(g_gameMidBg, make<TeamView>(), {0, 0});
//   if (teamView) teamView->updataTeamView();
//   teamView.close();
#pragma once

#include "engine/Object.h"

template <class Screen>
class OpenScreen {
 public:
  OpenScreen& operator=(Screen* screen) {
    screen_ = screen;
    return *this;
  }
  Screen* get() const { return screen_ && screen_->getParent() ? screen_.get() : nullptr; }
  operator Screen*() const { return get(); }
  Screen* operator->() const { return get(); }
  void close() const {
    if (Screen* screen = get()) screen->removeFromParent();
  }

 private:
  engine::Weak<Screen> screen_;
};
