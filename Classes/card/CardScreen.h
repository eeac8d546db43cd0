// What the collection and its batch sale have in common: above the player's cards stand his money and the room in his
// barracks, which he can extend.
#pragma once

#include "app/SceneGlobals.h"

class CardScreen : public Layer {
 protected:
  CardScreen();
  Node* ground;

 private:
  void kuoRongClikCallback();
  void helpClikCallback();
};
