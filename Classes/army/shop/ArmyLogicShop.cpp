// The army shop's purchase, and the guild's recruiting offers.
#include "army/ArmyLogic.h"
#include "data/PlayerLogic.h"
#include "net/Request.h"
#include "protos/User.pb.h"
#include "shop/ShopLogic.h"
#include "ui/NetSprite.h"

namespace {

// Keeps the records with an id above 4, in their order: of the ids 3, 4, 5 and 9 only 5 and 9
// remain. It works on a copy, so the reply itself is not changed.
template <class Record>
std::vector<Record> guildsShareOf(const google::protobuf::RepeatedPtrField<Record>& records) {
  constexpr int lastOfTheMarket = 4;
  std::vector<Record> share = listOf(records);
  std::erase_if(share, [](const Record& record) { return record.id() <= lastOfTheMarket; });
  return share;
}

}  // namespace

// The order in the reply matters: purchase log and goods are entered before `finished` runs, so
// the caller finds them up to date, and the bag is asked for only afterwards. A refused purchase
// skips these steps but still updates the player and still reaches `finished`, which has to check
// the error code.
void ArmyLogic::requestBuyArmy(int id, engine::Callback<const ShopResponse&> finished) {
  ShopRequest message;
  message.set_type(id);
  message.set_shoptype(armyTab);
  message.set_marketid(id);
  request(
      cmd::buyGuildShopItem, message, this,
      [finished](const ShopResponse& reply) {
        ShopLogic* shop = ShopLogic::getInstance();
        const bool isBought = reply.errocode() == 0;
        if (isBought) {
          shop->setNeedUpdateBag(1);
          shop->updataBuyLog(reply);
          shop->updatePlayerInfoByDropBoxInfo(reply.dropboxinfo(), true);
        }
        PlayerLogic::getInstance()->modifyPlayerInfo(reply);
        finished(reply);
        if (isBought) shop->requestBagListIfNeedEmpty();
      },
      orAsk(cmd::shopPurchases, [] { ShopLogic::getInstance()->requestBuyLog(armyTab); }));
}

// A record without a picture of its own gets a stock one.
engine::Sprite* ArmyLogic::genArmyPic(const std::string& file) {
  return NetSprite::create(file.empty() ? "JT_UI_ling03_jin.png" : file, "props");
}

void ArmyLogic::setArmyDataFormLoadData(const LoadDataResponse& load) {
  armyInfoList = guildsShareOf(load.enlistconflist());
  armyEnList = guildsShareOf(load.uelist());
}

// Replaces both lists whole, just as setArmyDataFormLoadData does.
void ArmyLogic::requestArmyList() {
  request(cmd::recruitList, {}, this, [this](const ShopResponse& reply) {
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    armyInfoList = guildsShareOf(reply.enlistconflist());
    armyEnList = guildsShareOf(reply.uelist());
  });
}
