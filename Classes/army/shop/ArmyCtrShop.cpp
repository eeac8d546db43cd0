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
  const Callback<> show{this, &ArmyCtr::showArmyShop};
  ShopLogic* shop = ShopLogic::getInstance();
  if (!shop->requestShopListIfEmpty(show)) shop->requestBuyLog(armyTab, show);
}

void ArmyCtr::showArmyShop() {
  if (armyView) return;
  const bool isOneOfTheGuildsBuildings = armyInteriorView;  // and these have a way back
  removeCurrentScreen();
  armyView = place(g_gameMidBg, make<ArmyView>(this), {0, 0});
  if (!isOneOfTheGuildsBuildings) return;
  auto* back = Buttons::create(ButtonKind::red, Caption::back, {this, &ArmyCtr::armyGroupInfoRequest});
  place(armyView.get(), back, {4, 618}, {0, 0})->setScale(0.8f);
}

void ArmyCtr::gotoShowArmyShopDetail(const ShopItemInfo& offer) {
  if (ShopLogic::genGiftCountByStr(offer.baseinfo().showaward()) > 0) ShopCtr::getInstance()->gotoShopInfo(offer);
}

void ArmyCtr::gotoBuyArmy(const ShopItemInfo& offer) {
  if (ShopCtr::getInstance()->mayBuy(offer))
    armyLogic()->requestBuyArmy(offer.baseinfo().id(), {this, &ArmyCtr::buyArmyFinish});
}

void ArmyCtr::buyArmyFinish(const ShopResponse& reply) {
  if (reply.errocode() != 0) return showArmyTip(reply.errorstring().empty() ? noReasonGiven : reply.errorstring(), 3);
  if (!reply.has_dropboxinfo()) return;
  auto* drop = DropCtr::getInstance();
  drop->setDropInfo(reply.dropboxinfo());
  drop->gotoShowDropInfo();
  hideBottomBar(drop->getView());
}
