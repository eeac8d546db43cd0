// Requests that concern the player as a whole, and the way in for the changes that other replies carry.
#pragma once

#include <optional>

#include "app/Singleton.h"
#include "data/Player.h"
#include "engine/Callback.h"

class PlayerLogic : public engine::Object, public Singleton<PlayerLogic> {
 public:
  void modifyPlayerInfo(const SimplePlayerValue& changes);
  template <class Reply>
  void modifyPlayerInfo(const Reply& reply) {  // applies what it says about the player, if it does
    if (reply.has_simpleplayervalue()) modifyPlayerInfo(reply.simpleplayervalue());
  }

  // Ask the server. The listener, whoever set himself last, is told of the outcome.
  void setDelegate(engine::Weak<ProtocolPlayerLogic> listener) { delegate = listener; }
  void requesetPlayerInfo();
  void refreshNumbers();  // the same, but nobody is told
  void requesetWarInfo();
  void requesetExtendArmy();  // one extension of the barracks, for gold
  void requesetSubmitBug(const std::string& report);

  void responsePlayerInfo(const PlayerValue& value);
  void responseWarInfo(const WarInfo& info);

  // The player as he was before a level-up that the client applied itself. It serves the next refresh, which compares
  // with it, and is null after that.
  void saveOldPlayer();
  Player* getOldPlayer() { return oldPlayer ? &*oldPlayer : nullptr; }

  engine::Callback<> levelGained;  // told when the server says so; a level brings rewards

 private:
  void responseExtendArmy();

  std::optional<Player> oldPlayer;
  engine::Weak<ProtocolPlayerLogic> delegate;
};
