/*
 * Holds the shared parts of the payment screens: a button that starts a payment, a page that
 * carries it, and a row of gifts built from the charge tables. The gifts come as one string that
 * ShopLogic takes apart by index, and each one becomes a tile with a caption under it.
 */
#include "shop/Charging.h"

#include "data/hub/CCDataCenter.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadChargeConfig.h"
#include "engine/Modal.h"
#include "shop/ShopLogic.h"
#include "ui/BottomBar.h"
#include "ui/RewardTile.h"
#include "ui/ui.h"

// Calls createChargeConfig before handing the tables out, so that the functions here needn't rely
// on another screen having done so.
static ReadChargeConfig* tables() {
  auto* config = ReadChargeConfig::getInstance();
  config->createChargeConfig();
  return config;
}

void addChargeButton(Layer* screen, Vec2 position, Callback<> pressed) {
  const Rect shine{0, 10, 84, 74};  // as it is made for the buttons of the main city
  // Without a handler of its own, the button goes straight to the payment request.
  const auto charge = [pressed] { pressed ? pressed() : CCDataCenter::getInstance()->gotoRequsetCharge(); };
  auto* button =
      place(screen, Buttons::create(ButtonKind::activityCharge, Caption::none, {screen, charge}), position, 1);
  const Size size = button->getContentSize();
  // Stretches the shine to the button's real size. A button of 168 by 148 gives a scale of 2 both
  // ways, and the shine's lower edge, 10 in its own measure, is then moved down by 20.
  const Vec2 scale{size.width / shine.width, size.height / shine.height};
  place(button, CommonSprite::genChargeAniniLayer(), {0, -shine.y * scale.y}, {0, 0}, 1)->setScale(scale.x, scale.y);
}

ChargePage::ChargePage(const char* title) {
  makeModal(this);
  setBgPath("BG_01.png");
  setTitlePath(title);
  initUi();
  place(this, Buttons::create(ButtonKind::red, Caption::back, {this, [this] { removeFromParent(); }}), {64, 736}, 1);
  addChargeButton(this, {414, 736});
  hideBottomBar(this);
}

std::string vipPrivileges(int level) {
  const VipConfig* vip = tables()->getVipConfigByLevel(level);
  return vip ? vip->getIntro() : "";
}

// "五星武器" and the name below it
static std::string captionOf(const GIFTS_ITEM_INFO& gift) {
  constexpr const char* numbers[] = {"三", "四", "五", "六"};
  constexpr const char* kinds[] = {"星武器\n", "星防具\n", "星坐骑\n"};
  if (gift.type == rewardGeneral) return "稀有将领\n" + gift.name;
  // The subtraction below needs the types from weapon to horse to be consecutive, in the order of
  // the kinds.
  if (gift.type < rewardWeapon || gift.type > rewardHorse) return gift.name;
  const EquipmentConfig* equipment = ReadCardConfig::getInstance()->getEquipmentConfigById(gift.id);
  const int star = equipment ? equipment->getCardStar() : 0;
  // Only three to six stars have a numeral; an unknown card counts as 0 and keeps its plain name.
  // Five stars give index 2, "五".
  if (star < 3 || star > 6) return gift.name;
  return numbers[star - 3] + std::string(kinds[gift.type - rewardWeapon]) + gift.name;
}

ChargeGiftsBox::ChargeGiftsBox(Color captions) {
  constexpr int most = 4;
  constexpr float pitch = 98;
  setContentSize({480, 124});
  const std::string gifts = tables()->getFirstChargeGifts();
  float x = 93;
  GIFTS_ITEM_INFO gift;
  for (int i = 0; i < most && ShopLogic::genGiftsItemInfo(gifts, i, &gift); ++i) {
    // A gift without a picture uses up one of the four turns but leaves no gap: if the second has
    // none, the third takes its place at 191.
    if (!gift.picture) continue;
    place(this, makeRewardTile(gift), {x, 36}, {0.5f, 0})->setScale(0.9f);
    auto* caption = CCLabelSTF::labelWithString(captionOf(gift), {86, 2}, {0.5f, 0}, "Arial", 14);
    caption->setColor(captions);
    place(this, caption, {x, 33}, {0.5f, 1});
    x += pitch;
  }
}
