/*
 * Builds a menu that the caller must add or retain, being autoreleased.
 */
#include "ui/OwnCCMenu.h"

OwnCCMenu* OwnCCMenu::menuWithItems(std::initializer_list<MenuItem*> items) {
  auto* menu = new OwnCCMenu(items);
  menu->autorelease();
  menu->setPosition(0, 0);
  return menu;
}
