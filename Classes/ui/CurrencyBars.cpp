#include "ui/CurrencyBars.h"

#include "ui/CommonSprite.h"
#include "ui/Layout.h"
#include "ui/MBasicLayer.h"
#include "ui/PlayerNumbers.h"

StrengthenInfoBar::StrengthenInfoBar() {
  setAnchorIgnored(false);
  auto* ground = place(this, makePicture("Card/QHS_ui_ban_01.png"), {0, 0}, {0, 0});
  setContentSize(ground->getContentSize());
  float x = 30;
  for (const PlayerAmount& amount : {playerRefining, playerKnowledge, playerSilver}) {
    Sprite* icon = placeAmount(this, ground, amount, {x, getContentSize().height / 2}, {0, 0.5f});
    // To the last coin at first; short like everywhere else once it changes.
    CommonSprite::addCornValueSprite(icon, (Player::getInstance()->*amount.get)(), 1);
    x += 140;
  }
}

CoinGoldInfoBar::CoinGoldInfoBar() {
  auto* ground = place(this, makePicture("find/HS_ui_nban_02.png"), {0, 0}, {0, 0});
  setContentSize(ground->getContentSize());
  const float middle = getContentSize().height / 2;
  placeAmount(this, ground, playerSilver, {30, middle}, {0, 0.5f});
  placeAmount(this, ground, playerGold, {212, middle}, {0, 0.5f});
}

BuyerInfoBar::BuyerInfoBar() {
  constexpr float width = 304, height = 78, nameWidth = 130;
  auto* panel = place(this, MBasicLayer::create(FrameStyle::parchment, width, height), {0, 0}, {0, 0});
  setContentSize({width, height});
  Label* name = place(panel, makeText("", 24, {59, 59, 100}), {18, 40}, {0, 0});
  keepCurrent(this, {"PLAYER_NAME_CHANGE"}, [name] {
    name->setString(Player::getInstance()->getNickname());
    fitWidth(name, nameWidth);
  });
  Sprite* level = place(panel, CommonSprite::genLvSprite(1, 0), {18, 8}, {0, 0});
  keepCurrent(this, {"PLAYER_LEVEL_UP"},
              [level] { CommonSprite::setLvSprite(level, Player::getInstance()->getLevel()); });
  placeAmount(this, panel, playerGold, {172, 8}, {0, 0});
  placeAmount(this, panel, playerSilver, {172, 36}, {0, 0});
}
