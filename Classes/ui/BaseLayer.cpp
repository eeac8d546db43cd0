/*
 * Switches touches on in the constructor; the derived layer changes nothing but their priority.
 */
#include "ui/BaseLayer.h"

BaseLayer::BaseLayer() {
  init();
  setTouchEnabled(true);
}

CommonTouchLayer::CommonTouchLayer() { setTouchPriority(Menu::defaultPriority); }
