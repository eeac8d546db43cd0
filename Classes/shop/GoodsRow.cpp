#include "shop/GoodsRow.h"

#include "shop/ShopLogic.h"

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
  const bool isEnabled{pressed};
  auto* button = make<MenuItemSprite>(makePicture(look.normal), makePicture(look.pressed), makePicture(look.disabled),
                                      std::move(pressed));
  placeInMiddle(button, makePicture(caption), 1);
  button->setEnabled(isEnabled);
  return button;
}

Sprite* makePropTile(const std::string& picture, int count) {
  Sprite* tile = makePicture("SH_UI_23.png");
  const Size size = tile->getContentSize();
  placeInMiddle(tile, ShopLogic::genPropsPic(picture));
  place(tile, CommonSprite::genShopNumbSprite(count), {size.width, size.height}, {0.7f, 0.7f});
  return tile;
}
