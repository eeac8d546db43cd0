// What the screens of war souls show beside the team: the offers by which the player obtains souls, and the chips for
// sale. It sends nothing.
#pragma once

#include <optional>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "data/Records.h"
#include "engine/Object.h"
#include "protos/Possessed.pb.h"

class AppendLogic : public engine::Object, public Singleton<AppendLogic> {
 public:
  PROPERTY(int, TabIndex)       // 0 attach, 1 obtain, 2 chips
  PROPERTY(int, SrcGeneralIdx)  // the chosen position of the team

  struct Good {
    GIFTS_ITEM item;                     // of a card: the star and level that it must have
    std::optional<CardGeneral> general;  // the one chosen to be consumed
    bool isCard() const { return item.type >= rewardGeneral && item.type <= rewardTreasure; }
  };
  struct Offer {
    int id = 0;
    bool isOpen = false;
    std::vector<Good> consumed;
    GIFTS_ITEM award;
    bool isEvolution() const { return award.star == 0 && award.level == 0 && award.type == rewardGeneral; }
    int evolutionStar() const;                     // that its general must have; 0 for an exchange
    std::vector<int> chosenIds(int except) const;  // of the generals chosen for its other goods
  };
  std::vector<Offer> offers;
  Offer* findOffer(int id);  // null when it is no longer there
  void initGoods(const PossessedResponse& reply);
  bool isCanBuy(const Offer& offer) const;              // the player has what it consumes, and has chosen the generals
  void marketBuySuccess(Offer& offer, bool staysOpen);  // takes that from him, and gives him the award

  std::vector<Possessed> chips;
};
