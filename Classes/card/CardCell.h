// Cards as lists and grids show them.
#pragma once

#include <string>

#include "app/SceneGlobals.h"
#include "protos/Card.pb.h"

// A head in the frame of its stars. `folder` is "generals" or "equipments".
Sprite* makeCardHead(int star, const std::string& picture, const std::string& folder);

// The same for a card of the player's, with name, level and a mark when it is in use. Without a row in the tables it is
// an empty frame with the type's number, and can't be tapped.
MenuItemSprite* makeCardCell(const CardGeneral& card, Callback<MenuItem*> tapped);
MenuItemSprite* makeCardCell(const CardEquipment& card, Callback<MenuItem*> tapped);
