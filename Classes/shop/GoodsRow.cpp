/*
 * Builds the pieces that rows of goods share: the ground with name and description, the
 * three-state button and the framed prop picture. addOffer puts them together for an offer and
 * adds price, limits and badge. Its menu is returned without being added to the cell, so the
 * caller has to do that. Nothing is kept between calls; a row built earlier doesn't follow later
 * changes of the offer.
 */
#include "shop/GoodsRow.h"

#include "shop/ShopLogic.h"

namespace {

constexpr Color darkRed{72, 0, 0};

// A limit of 0 means there is none. The daily limit counts only together with cannotbuy(): 3 of 3
// bought today still leaves the button active while that flag is unset, but 5 of 5 in total greys
// it at once.
bool isSoldOut(const ShopItemInfo& offer) {
  const ShopBaseInfo& info = offer.baseinfo();
  const ShopBuyInfo& bought = offer.buyinfo();
  const bool today = info.timesperday() > 0 && bought.todaybuytimes() >= info.timesperday() && bought.cannotbuy();
  return today || (info.timeslimit() > 0 && bought.totalbuytimes() >= info.timeslimit());
}

// One badge at most: a reduced price goes before new, and new before hot. Null when none applies,
// which is why addOffer tests the result before scaling it.
Sprite* makeBadge(const ShopBaseInfo& info) {
  if (info.initpricetype() > 0) return CommonSprite::genShopCutSprite();
  if (info.isnew()) return CommonSprite::genShopNewSprite();
  return info.ishot() ? CommonSprite::genShopHotSprite() : nullptr;
}

}  // namespace

Sprite* addGoodsGround(Layer* cell, const std::string& name, const std::string& description) {
  constexpr Color yellow{255, 255, 0}, brown{56, 19, 0};
  constexpr float widest = 170;
  Sprite* ground = place(cell, makePicture("Team/ZR_ui_ban_05.png"), {22, -6}, {0, 0});
  place(ground, makePicture("Shop/JSN_UI_ban_04.png"), {116, 104}, {0, 0});
  fitWidth(place(ground, makeText(name, 16, yellow), {124, 107}, {0, 0}), widest);
  auto* text = CCLabelSTF::labelWithString(description, {176, 2}, {0, 0}, "Arial", 14);
  text->setColor(brown);
  place(ground, text, {120, 91}, {0, 1});
  return ground;
}

MenuItemSprite* makeGoodsButton(const GoodsButton& look, const char* caption, Callback<MenuItem*> pressed) {
  // Has to be read before pressed is moved into the button, as a moved-from callback no longer
  // tells whether there was a handler.
  const bool isEnabled{pressed};
  auto* button = make<MenuItemSprite>(makePicture(look.normal), makePicture(look.pressed), makePicture(look.disabled),
                                      std::move(pressed));
  placeInMiddle(button, makePicture(caption), 1);
  button->setEnabled(isEnabled);
  return button;
}

Menu* addOffer(Layer* cell, const ShopItemInfo& offer, Callback<MenuItem*> look, Callback<MenuItem*> buy) {
  const ShopBaseInfo& info = offer.baseinfo();
  Sprite* ground = addGoodsGround(cell, info.name(), info.description());
  const ShopPrice price = ShopLogic::getShopPriceByCfg(offer);
  place(ground, CommonSprite::genPriceSprite(price.type, price.value, 0, 0.9f), {25, 34}, {0, 0.5f});
  // Draws nothing for a limit of 0; a daily limit of 3 gives "每日限购3次" at height 32.
  const auto addLimit = [&](const char* words, int times, float y) {
    if (times > 0) place(ground, makeText(words + std::to_string(times) + "次", 16, darkRed), {360, y});
  };
  addLimit("每日限购", info.timesperday(), 32);
  addLimit("限购", info.timeslimit(), 50);
  if (Sprite* badge = place(cell, makeBadge(info), {22, 142}, {0, 1}, 1)) badge->setScale(0.66f);

  auto* menu = OwnCCMenu::menuWithItems({});
  place(menu, make<MenuItemSprite>(ShopLogic::genShopPic(info.imgtype(), info.imgname()), nullptr, nullptr, look),
        goodsPictureSpot);
  // The null handler is what greys the button of a sold-out offer; the picture keeps its own, so
  // the details can still be opened.
  place(menu, makeGoodsButton(tradeButton, "MainLayer/ZHU_UI_txt_a07a.png", isSoldOut(offer) ? nullptr : buy),
        goodsButtonSpot);
  return menu;
}

Sprite* makePropTile(const std::string& picture, int count) {
  Sprite* tile = makePicture("SH_UI_23.png");
  const Size size = tile->getContentSize();
  placeInMiddle(tile, ShopLogic::genPropsPic(picture));
  place(tile, CommonSprite::genShopNumbSprite(count), {size.width, size.height}, {0.7f, 0.7f});
  return tile;
}
