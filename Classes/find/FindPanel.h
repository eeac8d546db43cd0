// The base of the panel that each game has in the hub, below the titles. A panel names its game and takes its delegate:
//
//   class BBxyLayer : public FindPanel {
//    public:
//     static constexpr DailyId game = dailyWorship;
//     explicit BBxyLayer(Weak<ProtocolBBxyLayer> delegate);
//
// While it is shown, no touch on it reaches what lies beneath.
#pragma once

#include "app/SceneGlobals.h"
#include "find/DailyGames.h"
#include "find/FindDelegates.h"

class FindPanel : public Layer {
 public:
  virtual void resetDataAndFresh() {}  // shows how things stand; the hub calls it whenever it shows the panel

  bool touchBegan(const Touch& touch) override { return isShown() && contains(touch.position); }

 protected:
  explicit FindPanel(float height = 538) {
    setContentSize({480, height});
    setTouchPriority(Menu::defaultPriority);
    setTouchEnabled(true);
  }
};
