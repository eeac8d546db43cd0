// The pictures that belong to a card.
#pragma once

#include "app/Singleton.h"
#include "ui/NetSprite.h"

class CardsUpdateLoad : public Singleton<CardsUpdateLoad> {
 public:
  // A picture that a table names; `directory` is "generals", "equipments", "skills", "props" or "chips".
  engine::Sprite* getSpriteFromWriteablePath(const std::string& file, const std::string& directory) const;
  engine::Sprite* getSpriteOfHeadByStar(int star, int kind) const;  // the frame of a head; kind 1 general, 2 equipment
  engine::Sprite* getFlagSp(int country) const;                     // the code of GeneralConfig::getCardCountry
  engine::Sprite* getOccupation(int occupation) const;              // null for an unknown one
};
