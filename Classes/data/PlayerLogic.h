// Requests that concern the player as a whole, and the way in for the numbers that other replies and pushes carry.
#pragma once

#include <memory>
#include <optional>

#include "app/Singleton.h"
#include "data/Player.h"
#include "engine/Callback.h"

class ServerNoticeResponse;
class UserResponse;

class PlayerLogic : public engine::Object, public Singleton<PlayerLogic> {
 public:
  void modifyPlayerInfo(const SimplePlayerValue& changes);
  void modifyPlayerInfo(const PlayerValue& everything);
  template <class Reply>
  void modifyPlayerInfo(const Reply& reply) {  // applies what it says about the player, if it does
    if (reply.has_simpleplayervalue()) modifyPlayerInfo(reply.simpleplayervalue());
  }

  // Books the numbers of a push, in the order of arrival, whatever is shown of it and when. They are totals, and many
  // replies subtract: while a request awaits its reply they wait for that, and yield to the totals that it brings.
  // True when they raise the VIP level.
  bool bookPush(const ServerNoticeResponse& push);

  // Ask the server. The listener, whoever set himself last, is told of the outcome.
  void setDelegate(engine::Weak<ProtocolPlayerLogic> listener) { delegate = listener; }
  void requesetPlayerInfo();
  void refreshNumbers();  // the same, but nobody is told
  void requesetWarInfo();
  void requesetExtendArmy();  // one extension of the barracks, for gold
  void requesetSubmitBug(const std::string& report);

  void responsePlayerInfo(const UserResponse& reply);  // without numbers it changes nothing
  void responseWarInfo(const WarInfo& info);

  // The player as he was before a level-up that the client applied itself. It serves the next refresh, which compares
  // with it, and is null after that.
  void saveOldPlayer();
  Player* getOldPlayer() { return oldPlayer ? &*oldPlayer : nullptr; }

  engine::Callback<> levelGained;  // told when the server says so; a level brings rewards

 private:
  void responseExtendArmy();
  void bookWaiting();

  struct Waiting;
  std::shared_ptr<Waiting> waiting;  // what pushes have brought since the request under way was sent
  std::optional<Player> oldPlayer;
  engine::Weak<ProtocolPlayerLogic> delegate;
};
