// Requests that concern the player as a whole, and the way in for the numbers that other replies and pushes carry.
#pragma once

#include <memory>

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
  // replies subtract: while a request awaits its reply they wait for that, and yield to the totals that it brings. As
  // they may be older than what it has changed, the server is then asked for all numbers.
  // True when they raise the VIP level.
  bool bookPush(const ServerNoticeResponse& push);

  // Ask the server. What is shown of the player follows by its events; `then` is for what else the answer leads to.
  using Refreshed = engine::Callback<const Player&, const Player&>;  // as he was before, and is now
  void refreshNumbers(Refreshed then = {});
  void requesetWarInfo(engine::Callback<> then);
  void requesetExtendArmy(engine::Callback<> then);  // one extension of the barracks, for gold
  void requesetSubmitBug(const std::string& report, engine::Callback<bool> then);  // whether it was accepted

  void responsePlayerInfo(const UserResponse& reply);  // without numbers it changes nothing

 private:
  void responseExtendArmy();
  void bookWaiting(bool isAnswered);

  struct Waiting;
  std::shared_ptr<Waiting> waiting;  // what pushes have brought since the request under way was sent
};
