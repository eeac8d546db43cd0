// The campaign's map: a page of cities, and arrows or a swipe to the next page. It shows what TaskLogic says of its
// current page.
#pragma once

#include <array>

#include "app/Property.h"
#include "task/TaskLogic.h"
#include "ui/Buttons.h"

class TaskView : public Layer {
 public:
  TaskView();
  PROPERTY(Weak<ProtocalTaskView>, Delegate)
  void initUi();  // builds it; again: anew

  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  void initCity();
  Menu* makeCity(int slot, const TASK_CITY_ITEM& city);
  void turnPage(bool forward);
  void cityClickHandler(int slot);
  void letGoOfCity(const Touch& touch);
  void measureAnew();
  void moveValidEnd();

  Sprite* bg = nullptr;
  Buttons *bt_left = nullptr, *bt_right = nullptr;
  std::array<Menu*, TaskLogic::citiesOnPage> cities{};
  Weak<Menu> pressed;  // the city under the finger
  Vec2 startPoint, currentPoint;
};
