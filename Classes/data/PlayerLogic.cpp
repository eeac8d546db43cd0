/*
 * Sends the player's requests and brings the server's numbers into the one Player. Those from
 * replies are applied at once, those from pushes gather in waiting until bookWaiting() is called.
 * Meanwhile modifyPlayerInfo() also notes there what replies say, so that it can be laid over the
 * push's totals. Where an answer brings numbers, the caller's callback runs after they are
 * applied.
 */
#include "data/PlayerLogic.h"

#include "data/PlayerWarInfo.h"
#include "data/tables/ReadShopConfig.h"
#include "net/NetManager.h"
#include "net/Request.h"
#include "protos/Item.pb.h"
#include "protos/Msg.pb.h"
#include "protos/ProtocolPacket.pb.h"
#include "protos/User.pb.h"
#include "protos/War.pb.h"

struct PlayerLogic::Waiting {
  std::optional<PlayerValue> everything;
  SimplePlayerValue changes;  // later than that
  SimplePlayerValue replied;  // what the reply itself has said, later still
};

void PlayerLogic::modifyPlayerInfo(const SimplePlayerValue& changes) {
  Player::getInstance()->setSmpPlayerInfo(changes);
  if (waiting) waiting->replied.MergeFrom(changes);
}

void PlayerLogic::modifyPlayerInfo(const PlayerValue& everything) {
  Player::getInstance()->setPlayerInfo(everything);
  // A full snapshot outdates all that has gathered. Only the contents are cleared, as
  // bookWaiting() still reads through the pointer.
  if (waiting) *waiting = {};
}

bool PlayerLogic::bookPush(const ServerNoticeResponse& push) {
  if (!push.has_playervalue() && !push.has_simpleplayervalue()) return false;
  const bool isFirst = !waiting;
  if (isFirst) waiting = std::make_shared<Waiting>();
  // Compares with the snapshot still waiting, if there is one: with the player at 2 and a waiting
  // 3, another push with 3 raises nothing.
  const int vipLevel = waiting->everything ? waiting->everything->viplv() : Player::getInstance()->getVipLevel();
  const bool raisesVip = push.has_playervalue() && push.playervalue().viplv() > vipLevel;
  if (push.has_playervalue()) {
    waiting->everything = push.playervalue();
    // Earlier partial changes are outdated by the snapshot; those in the same push are merged
    // afterwards and win over it.
    waiting->changes.Clear();
  }
  waiting->changes.MergeFrom(push.simpleplayervalue());
  if (isFirst) NetManager::getInstance()->afterReply({this, &PlayerLogic::bookWaiting});
  return raisesVip;
}

void PlayerLogic::bookWaiting(bool isAnswered) {
  // Detached first, or modifyPlayerInfo() would clear the very object being read here. A push that
  // arrives during the events starts a new gathering.
  const auto due = std::exchange(waiting, nullptr);
  // Judged before the merge below, so that a reply's own numbers alone cause no refresh.
  const bool hasNews = due->everything || due->changes.ByteSizeLong() > 0;
  if (due->everything) modifyPlayerInfo(*due->everything);
  // Fields set in the reply win: coin 500 from a push and 450 from the reply give 450.
  due->changes.MergeFrom(due->replied);
  modifyPlayerInfo(due->changes);
  if (hasNews && isAnswered) refreshNumbers();
}

void PlayerLogic::refreshNumbers(Refreshed then) {
  const auto arrived = [this, then](const UserResponse& reply) {
    // A real copy, since the reply overwrites the singleton in place.
    const Player before = *Player::getInstance();
    responsePlayerInfo(reply);
    then(before, *Player::getInstance());
  };
  request(cmd::playerInfo, {}, this, arrived, noTip);
}

void PlayerLogic::responsePlayerInfo(const UserResponse& reply) {
  if (reply.has_playervalue()) modifyPlayerInfo(reply.playervalue());
}

void PlayerLogic::requesetWarInfo(engine::Callback<> then) {
  WarRequest message;
  message.set_userid(Player::getInstance()->getIdentity());
  const auto arrived = [then](const WarResponse& reply) {
    // Without war numbers, then is not called.
    if (!reply.has_warinfo()) return;
    PlayerWarInfo::getInstance()->setPlayerWarInfo(reply.warinfo());
    then();
  };
  request(cmd::warStanding, message, this, arrived, noTip);
}

void PlayerLogic::requesetExtendArmy(engine::Callback<> then) {
  ItemRequest message;
  message.set_itemid(ReadShopConfig::getInstance()->getCARD_EXTENDS_PROP_ID());
  message.set_amount(1);
  const auto bought = [this, then] {
    responseExtendArmy();
    then();
  };
  request(cmd::extendBarracks, message, this, bought);
}

// The reply brings no numbers: price and slots are the item's.
void PlayerLogic::responseExtendArmy() {
  const ReadShopConfig* items = ReadShopConfig::getInstance();
  const ItemConfig* item = items->getItemConfigById(items->getCARD_EXTENDS_PROP_ID());
  if (!item) return;
  Player* player = Player::getInstance();
  player->addCardMax(item->getAffectValue());
  if (item->getCoinValue() > 0) player->addGold(-item->getCoinValue());
}

void PlayerLogic::requesetSubmitBug(const std::string& report, engine::Callback<bool> then) {
  MsgRequest message;
  message.set_bugdesc(report);
  // A negative state calls then(false); any other refusal goes to tellRefusal() and leaves then
  // uncalled.
  request(
      cmd::reportBug, message, this, [then] { then(true); },
      onRefusal([then](int state, const std::string& why) { state < 0 ? then(false) : tellRefusal(why); }));
}
