#include "data/PlayerLogic.h"

#include "data/EventHub.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadShopConfig.h"
#include "net/Request.h"
#include "protos/Item.pb.h"
#include "protos/Msg.pb.h"
#include "protos/User.pb.h"
#include "protos/War.pb.h"

void PlayerLogic::modifyPlayerInfo(const SimplePlayerValue& changes) {
  Player::getInstance()->setSmpPlayerInfo(changes);
}

void PlayerLogic::requesetPlayerInfo() {
  const auto arrived = [this](const UserResponse& reply) {
    if (reply.has_playervalue()) responsePlayerInfo(reply.playervalue());
  };
  request(cmd::playerInfo, {}, this, arrived, noTip);
}

void PlayerLogic::refreshNumbers() {
  setDelegate(nullptr);
  requesetPlayerInfo();
}

void PlayerLogic::responsePlayerInfo(const PlayerValue& value) {
  Player* player = Player::getInstance();
  player->setPlayerInfo(value);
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
