// The army shop: the market's army tab on a screen of its own. It takes the place of the city, and is left by the
// bottom bar.
#include "army/ArmyCtr.h"
#include "army/ArmyInteriorView.h"
#include "army/ArmyLogic.h"
#include "army/ArmyScreen.h"
#include "army/shop/ArmyView.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "task/DropCtr.h"
#include "ui/BottomBar.h"

// It opens when the offers have come, or what the player has bought of them.
void ArmyCtr::gotoArmyShopView() {
  ShopLogic* shop = ShopLogic::getInstance();
  shop->setDelegate(this);
  isShopAskedFor = true;
  if (shop->requestShopListIfEmpty()) return;
  constexpr int ofTheGuild = 3;
  shop->requestBuyLog(ofTheGuild);
}

void ArmyCtr::shopListUpdate() {
  const bool opens = std::exchange(isShopAskedFor, false);
  if (armyView) {
    armyView->updateView();
  } else if (opens) {
    const bool isOneOfTheGuildsBuildings = armyInteriorView;  // and these have a way back
    removeCurrentScreen();
    armyView = place(g_gameMidBg, make<ArmyView>(this), {0, 0});
    if (!isOneOfTheGuildsBuildings) return;
    auto* back = Buttons::create(ButtonKind::red, Caption::back, {this, &ArmyCtr::armyGroupInfoRequest});
    place(armyView.get(), back, {4, 618}, {0, 0})->setScale(0.8f);
  }
}

void ArmyCtr::gotoShowArmyShopDetail(int index) {
  const ShopItemInfo* offer = ShopLogic::getInstance()->getShopItemByIdx(armyTab, index);
  if (offer && ShopLogic::genGiftCountByStr(offer->baseinfo().showaward()) > 0)
    ShopCtr::getInstance()->gotoShopInfo(armyTab, index);
}

void ArmyCtr::gotoBuyArmy(int index) {
  const ShopItemInfo* offer = ShopLogic::getInstance()->getShopItemByIdx(armyTab, index);
  if (offer && ShopCtr::getInstance()->mayBuy(*offer))
    armyLogic()->requestBuyArmy(offer->baseinfo().id(), {this, &ArmyCtr::buyArmyFinish});
}

void ArmyCtr::buyArmyFinish(const ShopResponse& reply) {
  if (reply.errocode() != 0) return showArmyTip(reply.errorstring().empty() ? noReasonGiven : reply.errorstring(), 3);
  if (armyView) armyView->updateView();
  if (!reply.has_dropboxinfo()) return;
  auto* drop = DropCtr::getInstance();
  drop->setDropInfo(reply.dropboxinfo());
  drop->gotoShowDropInfo();
  hideBottomBar(drop->getView());
}
