#include "data/PlayerLogic.h"

#include "data/EventHub.h"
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
  bool raisesVip = false;
};

void PlayerLogic::modifyPlayerInfo(const SimplePlayerValue& changes) {
  Player::getInstance()->setSmpPlayerInfo(changes);
  if (waiting) waiting->replied.MergeFrom(changes);
}

void PlayerLogic::modifyPlayerInfo(const PlayerValue& everything) {
  Player::getInstance()->setPlayerInfo(everything);
  if (waiting) *waiting = {.raisesVip = waiting->raisesVip};
}

bool PlayerLogic::bookPush(const ServerNoticeResponse& push) {
  if (!push.has_playervalue() && !push.has_simpleplayervalue()) return false;
  const bool isFirst = !waiting;
  if (isFirst) waiting = std::make_shared<Waiting>();
  const int vipLevel = waiting->everything ? waiting->everything->viplv() : Player::getInstance()->getVipLevel();
  const bool raisesVip = push.has_playervalue() && push.playervalue().viplv() > vipLevel;
  waiting->raisesVip |= raisesVip;
  if (push.has_playervalue()) {
    waiting->everything = push.playervalue();
    waiting->changes.Clear();
  }
  waiting->changes.MergeFrom(push.simpleplayervalue());
  if (isFirst) NetManager::getInstance()->afterReply({this, &PlayerLogic::bookWaiting});
  return raisesVip;
}

void PlayerLogic::bookWaiting() {
  const auto due = std::exchange(waiting, nullptr);
  if (due->everything) modifyPlayerInfo(*due->everything);
  due->changes.MergeFrom(due->replied);
  modifyPlayerInfo(due->changes);
  if (due->raisesVip) EventHub::getInstance()->pushEvent("PLAYER_VIP_CHANGE");
}

void PlayerLogic::requesetPlayerInfo() { request(cmd::playerInfo, {}, this, &PlayerLogic::responsePlayerInfo, noTip); }

void PlayerLogic::refreshNumbers() {
  setDelegate(nullptr);
  requesetPlayerInfo();
}

void PlayerLogic::responsePlayerInfo(const UserResponse& reply) {
  if (!reply.has_playervalue()) return;
  Player* player = Player::getInstance();
  modifyPlayerInfo(reply.playervalue());
  Player now = *player;
  Player before = oldPlayer ? *oldPlayer : now;
  oldPlayer.reset();
  if (before.getLevel() < now.getLevel()) {
    EventHub::getInstance()->pushEvent("PLAYER_LEVEL_UP", this);
    levelGained();
  }
  if (delegate) delegate->playerValueUpdate(&before, &now);
}

void PlayerLogic::saveOldPlayer() { oldPlayer.emplace(*Player::getInstance()); }

void PlayerLogic::requesetWarInfo() {
  WarRequest message;
  message.set_userid(Player::getInstance()->getIdentity());
  const auto arrived = [this](const WarResponse& reply) {
    if (reply.has_warinfo()) responseWarInfo(reply.warinfo());
  };
  request(cmd::warStanding, message, this, arrived, noTip);
}

void PlayerLogic::responseWarInfo(const WarInfo& info) {
  PlayerWarInfo* standing = PlayerWarInfo::getInstance();
  PlayerWarInfo before = *standing;
  standing->setPlayerWarInfo(info);
  PlayerWarInfo now = *standing;
  if (delegate) delegate->warInfoUpdate(&before, &now);
}

void PlayerLogic::requesetExtendArmy() {
  ItemRequest message;
  message.set_itemid(ReadShopConfig::getInstance()->getCARD_EXTENDS_PROP_ID());
  message.set_amount(1);
  request(cmd::extendBarracks, message, this, &PlayerLogic::responseExtendArmy);
}

// The reply brings no numbers: price and slots are the item's.
void PlayerLogic::responseExtendArmy() {
  const ReadShopConfig* items = ReadShopConfig::getInstance();
  if (const ItemConfig* item = items->getItemConfigById(items->getCARD_EXTENDS_PROP_ID())) {
    Player* player = Player::getInstance();
    player->addCardMax(item->getAffectValue());
    if (item->getCoinValue() > 0) player->addGold(-item->getCoinValue());
  }
  if (delegate) delegate->extendArmySuccess();
}

void PlayerLogic::requesetSubmitBug(const std::string& report) {
  MsgRequest message;
  message.set_bugdesc(report);
  const auto told = [this](int accepted) {
    if (delegate) delegate->submitBugResult(accepted);
  };
  request(
      cmd::reportBug, message, this, [told] { told(1); },
      onRefusal([told](int state, const std::string& why) { state < 0 ? told(0) : tellRefusal(why); }));
}
