// Cards as lists and grids show them.
#pragma once

#include <string>

#include "app/SceneGlobals.h"
#include "protos/Card.pb.h"

class ItemConfig;

// A head in the frame of its stars. `folder` is "generals" or "equipments".
Sprite* makeCardHead(int star, const std::string& picture, const std::string& folder);

// That of a card of the player's, marked when it is in use. Null when the tables don't know it.
Sprite* makeCardHead(const CardGeneral& card);
Sprite* makeCardHead(const CardEquipment& card);

// The same as a button, with name and level. Of a card that the tables don't know it is an empty frame with the type's
// number, and can't be tapped.
MenuItemSprite* makeCardCell(const CardGeneral& card, Callback<MenuItem*> tapped);
MenuItemSprite* makeCardCell(const CardEquipment& card, Callback<MenuItem*> tapped);

// The last row of a list: fetches the next page, or the first one again when that has failed.
MenuItemSprite* makeMoreButton(bool hasCards, Callback<MenuItem*> tapped);

MenuItemSprite* makePropCell(const ItemConfig& prop, Callback<MenuItem*> tapped);
