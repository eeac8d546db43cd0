/*
 * Builds the part of the screen that its subclasses share: backdrop, currency bar, the card count
 * with its limit, and the plus and help buttons. Everything but the notices hangs on ground, so a
 * subclass can add its own nodes to the same backdrop. The count label is tied to two named player
 * values through keepCurrent, and capacityText works out its text anew from Player on each call.
 */
#include "card/CardScreen.h"

#include "data/hub/CCDataCenter.h"
#include "data/Numbers.h"
#include "ui/CurrencyBars.h"
#include "ui/HelpBox.h"
#include "ui/Notices.h"
#include "ui/PlayerNumbers.h"
#include "ui/ui.h"

static std::string capacityText() {
  const Player* player = Player::getInstance();
  // Added in 64 bits and then clamped, because the sum of the limit and the extension could exceed
  // an int. With a limit of 100 and an extension of 20, the part after the count is 120.
  return fraction(player->getCardCount(), clampToInt(int64_t{player->getCardMax()} + player->getExtPackageCount()));
}

CardScreen::CardScreen() {
  init();
  hideNotices(this);
  ground = place(this, NetSprite::create("forging/ZB_BG01.png"), {0, 0}, {0, 0});
  static constexpr Picture pictures[] = {{"Card/NJY_BG_01.png", {240, 619}, {0.5f, 0}},
                                         {"ActivitySystem/HDN_UI_obj01.png", {240, 104}, {0.5f, 0}}};
  placeAll(ground, pictures);
  place(ground, StrengthenInfoBar::create(), {240, 800}, {0.5f, 1});

  auto* plate = place(ground, makePicture("Card/JY_UI_ban_02.png"), {0, 612}, {0, 0});
  // Created empty; the text comes from the callback below.
  auto* capacity = place(plate, makeText("", 22, yellow, "Thonburi"), {98, 22}, {0, 0.5f});
  keepCurrent(this, {"PLAYER_CARD_COUNT", "PLAYER_CARD_MAX_COUNT"},
              [capacity] { capacity->setString(capacityText()); });
  place(ground, Buttons::create(ButtonKind::plus, Caption::none, {this, &CardScreen::kuoRongClikCallback}), {196, 616},
        {0, 0});
  place(ground, Buttons::create(ButtonKind::help, Caption::none, {this, &CardScreen::helpClikCallback}), {432, 708},
        {0, 0});
}

void CardScreen::kuoRongClikCallback() { CCDataCenter::getInstance()->initConfirmBuyArmy(); }

void CardScreen::helpClikCallback() { showHelpBox("Card/NJY_ui_txt_05.png", "YINGFANG_TXT"); }
