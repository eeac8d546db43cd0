#pragma once

#include <optional>

#include "protos/Card.pb.h"

// A copy of one of the player's own cards, or nothing.
struct PickedCard {
  std::optional<CardGeneral> general;
  std::optional<CardEquipment> equipment;

  explicit operator bool() const { return general || equipment; }
  int id() const { return general ? general->cardid() : equipment ? equipment->cardid() : 0; }
  int level() const { return general ? general->cardlevel() : equipment ? equipment->cardlevel() : 1; }
  int star() const { return general ? general->curstar() : equipment ? equipment->curstar() : 1; }
  bool isSameAs(const PickedCard& other) const {  // generals and equipment are numbered apart
    return (general && other.general && general->cardid() == other.general->cardid()) ||
           (equipment && other.equipment && equipment->cardid() == other.equipment->cardid());
  }
};
