/*
 * Lays out the donations in rows of up to two, with a panel of gains above a price button. The
 * list calls addRow() for a row, which picks its entries from donations_. A tap hands the chosen
 * donation to the caller's callback and then removes the dialog.
 */
#include "army/affairs/DonateListDialog.h"

#include "army/ArmyList.h"
#include "ui/CommonSprite.h"
#include "ui/MBasicLayer.h"

using std::to_string;

namespace {

Node* makeGains(const ArmyGroupDonate& donation) {
  constexpr float middle = 94;
  Node* panel = MBasicLayer::create(FrameStyle::gold, 188, 168);
  const auto addForGuild = [&](const char* what, int gain, float y) {
    fitWidth(place(panel, makeText(what + to_string(gain), 18, armyBrown, armyFont), {middle, y}, {0.5f, 0}), 166);
  };
  const auto addForDonor = [&](const char* what, int gain, float y) {
    Sprite* bar = place(panel, makePicture("Army/NWG_ui_ban_04.png"), {middle, y}, {0.5f, 0});
    fitWidth(placeInMiddle(bar, makeText(what + to_string(gain), 18, armyRed, armyFont)), 156);
  };
  addForGuild("建设度+", donation.armygroupproperty().armybuildvalue(), 130);
  addForGuild("军费+", donation.armygroupproperty().armyfundvalue(), 100);
  addForDonor("个人声望+", donation.personalproperty().personalreputationvalue(), 53);
  addForDonor("个人军饷+", donation.personalproperty().personalpayvalue(), 15);
  return panel;
}

MenuItem* makePriceButton(const ArmyGroupDonate& donation, Callback<MenuItem*> pressed) {
  auto* button =
      make<MenuItemSprite>(makePicture("SH_UI_27.png"), makePicture("SH_UI_27a.png"), nullptr, std::move(pressed));
  const int price = donation.donatevalue();
  // From 10000 the price is shown in whole ten-thousands, rounded down: 9999 stays, 10000 becomes
  // 1w, 25999 becomes 2w.
  auto* amount =
      make<BitmapLabel>(price > 9999 ? to_string(price / 10000) + "w" : to_string(price), "Font/coinNum.fnt");
  Sprite* coin = makePicture(isPaidInGold(donation) ? "SH_UI_obj_02.png" : "SH_UI_obj_01.png");
  const auto [width, height] = button->getContentSize();
  // The amount ends and the coin begins at the seam, so that the pair is centred. With a button
  // 120 wide, an amount of 50 and a coin of 30 it is at 70: the pair spans 20 to 100.
  const Vec2 seam{(width + amount->getContentSize().width - coin->getContentSize().width) / 2, height / 2};
  place(button, amount, seam, digitsAnchor(amount, 1, 9), 1);
  place(button, coin, seam, {0, 0.5f}, 1);
  return button;
}

}  // namespace

DonateListDialog::DonateListDialog(std::vector<ArmyGroupDonate> donations, int limitPerDay,
                                   Callback<const ArmyGroupDonate&> chosen)
    : ArmyDialog(tall, "Army/NWG_ui_txt_06.png"), donations_(std::move(donations)), chosen_(std::move(chosen)) {
  Sprite* panel = getPanel();
  const float middle = panel->getContentSize().width / 2;
  place(panel, makeText("每人每天只可捐献" + to_string(limitPerDay) + "次元宝或银币", 18, dialogRed, armyFont),
        {middle, 615}, {0.5f, 0});
  list_ =
      place(panel, make<ArmyList>(Size{410, 506}, 254, [this](int row, Layer* cell) { addRow(row, cell); }), {28, 100});
  // addRow() uses list_, so show() must follow the assignment. Five donations give (5 + 1) / 2 = 3
  // rows.
  list_->show((donations_.size() + 1) / 2);
  place(panel, Buttons::create(ButtonKind::green, Caption::close, closing()), {middle, 33}, {0.5f, 0});
}

void DonateListDialog::addRow(int row, Layer* cell) {
  auto* menu = OwnCCMenu::menuWithItems({});
  // An odd count leaves the last row with one entry: of 5, row 2 shows index 4 and stops before 5.
  for (int column = 0; column < 2 && 2 * row + column < std::ssize(donations_); ++column) {
    const ArmyGroupDonate& donation = donations_[2 * row + column];
    // The callback runs before the removal, which may destroy the dialog and chosen_ with it. The
    // donation is copied, so the handler doesn't refer into donations_.
    const auto choose = [this, donation] {
      chosen_(donation);
      removeFromParent();
    };
    const float middle = 106 + 200.f * column;
    place(cell, makeGains(donation), {middle, 64}, {0.5f, 0});
    place(menu, makePriceButton(donation, {this, choose}), {middle, 8}, {0.5f, 0});
  }
  list_->addMenuChild(menu, row);
}
