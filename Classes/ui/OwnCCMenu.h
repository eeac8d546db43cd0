// A menu with a touch priority and a swallow flag that count from when it enters the scene.
#pragma once

#include "app/SceneGlobals.h"

class OwnCCMenu : public Menu {
 public:
  static OwnCCMenu* menuWithItems(std::initializer_list<MenuItem*> items);  // its origin is that of its parent

  void setOwnPriority(int priority) { setTouchPriority(priority); }
  void setIsSwallowed(bool swallowed) { setTouchSwallows(swallowed); }

 protected:
  using Menu::Menu;
};
