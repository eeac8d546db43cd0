// The player's level, his details and his barracks.
#include "app/MusicManager.h"
#include "data/hub/CCDataCenter.h"
#include "data/Numbers.h"
#include "data/PlayerLogic.h"
#include "data/tables/ReadShopConfig.h"
#include "main/LvUpView.h"
#include "main/UserDetailInfoView.h"
#include "shop/ShopCtr.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

// ---- The level

// What the new level brings, as LvUpView names it.
static int openedBy(const Player& before, const Player& now) {
  // Offset that sets team positions apart from feature numbers: opening the fifth position returns
  // 105.
  constexpr int position = 100;
  // A new feature takes precedence, so a position opened by the same level isn't reported.
  if (const int feature = now.getPlayerNewOpenFunc()) return feature;
  const auto* teams = TeamLogic::getInstance();
  const int positions = teams->getUpHeroByLevel(now.getLevel());
  // Compares both levels, so a rise that opens no position gives 0.
  return positions > teams->getUpHeroByLevel(before.getLevel()) ? position + positions : 0;
}

void CCDataCenter::playerValueUpdate(const Player& before, const Player& now) {
  // Refreshes that leave the level equal or lower end here, so this can be called after any of
  // them.
  if (before.getLevel() >= now.getLevel()) return;
  const int opened = openedBy(before, now);
  auto* levelUp = make<LvUpView>(opened, before, now);
  levelUp->setDelegate(this);
  // The bar is hidden only when the level has opened something.
  if (opened) hideBottomBar(levelUp);
  place(g_gameMidBg, levelUp, {0, 0});
  MusicManager::getInstance()->play(soundPlayerUp, 1);
}

void CCDataCenter::initUserDetailView() {
  place(g_gameMidBg, make<UserDetailInfoView>(), {0, 0});
  // The view opens at once with the numbers at hand; fresh ones are asked for afterwards.
  PlayerLogic::getInstance()->refreshNumbers();
}

// ---- The barracks

static const ItemConfig* extension() {
  const ReadShopConfig* items = ReadShopConfig::getInstance();
  // May be null when the table lacks the item, so both callers check before they read price or
  // size.
  return items->getItemConfigById(items->getCARD_EXTENDS_PROP_ID());
}

static std::string capacity() {
  const Player* player = Player::getInstance();
  // Base room plus the extension, added in 64 bits so that the sum can't overflow before it is
  // clamped.
  return std::to_string(clampToInt(int64_t{player->getCardMax()} + player->getExtPackageCount()));
}

void CCDataCenter::initTipArmyFull() {
  askPlayer("军营已满", {Caption::goStrengthen, {this, &CCDataCenter::goToCard}},
            {Caption::extend, {this, &CCDataCenter::initConfirmBuyArmy}}, {.title = "军营已满"});
}

void CCDataCenter::initConfirmBuyArmy() {
  const ItemConfig* item = extension();
  // Without the item there is no price to offer, so no dialog opens.
  if (!item) return;
  askPlayer("当前军营容量: " + std::to_string(Player::getInstance()->getCardCount()) + "/" + capacity() +
                "\n需要要花费" + std::to_string(item->getCoinValue()) + "元宝，扩展" +
                std::to_string(item->getAffectValue()) + "个容量",
            {Caption::upgrade, {this, &CCDataCenter::buyArmy}}, {Caption::later}, {.title = "军营升级"});
}

void CCDataCenter::buyArmy() {
  const Player* player = Player::getInstance();
  // The limit is checked before the price, so a player who can't extend further isn't sent to
  // charge.
  if (player->getCardIsFullLimit()) return initTipArmyBuyLimit();
  const ItemConfig* item = extension();
  // A price of 0 or less stops the purchase without a message.
  if (!item || item->getCoinValue() <= 0) return;
  // At a price of 20, 19 gold leads to the charge tip and 20 goes on to the request.
  if (player->getGoldCount() < item->getCoinValue()) return ShopCtr::getInstance()->initTipChargeView();
  PlayerLogic::getInstance()->requesetExtendArmy({this, &CCDataCenter::extendArmySuccess});
}

void CCDataCenter::initTipArmyBuyLimit() { CommonTipBox::showCommonTipBox("军营已经扩充到当前等级的最大值"); }

void CCDataCenter::extendArmySuccess() {
  // Both this dialog and the box below read the player anew, so his capacity must be updated
  // before this callback runs.
  initConfirmBuyArmy();  // with the new numbers, for the next one
  g_gameMidBg->addChild(
      CommonTipBox::createCommonTipBox("升级成功", "军营容量增加为" + capacity(), ButtonKind::red, Caption::boxOk));
}
