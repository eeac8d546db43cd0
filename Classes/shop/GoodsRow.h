// What the rows of market, bag and prop dialogs are made of.
//
//   Sprite* ground = addGoodsGround(cell, "小还丹", "服用后恢复20点体力。");
//   auto* menu = OwnCCMenu::menuWithItems({});
//   place(menu, makeGoodsButton(plainButton, "MainLayer/ZHU_UI_txt_a03.png", {this, …}), goodsButtonSpot);
//   list->addMenuChild(menu, index);
#pragma once

#include "ui/ui.h"

class ShopItemInfo;

// A row of market or bag, with name and description; the picture and the button have their places in it.
constexpr Size goodsRow{480, 142};
constexpr Vec2 goodsPictureSpot{85, 85}, goodsButtonSpot{382, 82};
Sprite* addGoodsGround(Layer* cell, const std::string& name, const std::string& description);

// Its pictures. Without a handler the button is grey and does nothing.
struct GoodsButton {
  const char *normal, *pressed, *disabled;
};
constexpr GoodsButton tradeButton{"SH_UI_29.png", "SH_UI_29a.png", "SH_UI_27b.png"};
constexpr GoodsButton plainButton{"SH_UI_27.png", "SH_UI_27a.png", "SH_UI_27b.png"};
constexpr GoodsButton paperButton{"SH_UI_21b.png", "SH_UI_21c.png", "SH_UI_21d.png"};
MenuItemSprite* makeGoodsButton(const GoodsButton& look, const char* caption, Callback<MenuItem*> pressed);

// The whole row of an offer, with price, limits and badge. Returns the menu of its picture and its button.
Menu* addOffer(Layer* cell, const ShopItemInfo& offer, Callback<MenuItem*> look, Callback<MenuItem*> buy);

Sprite* makePropTile(const std::string& picture, int count);  // in its frame, with the number owned
