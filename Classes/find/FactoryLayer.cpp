/*
 * Builds a hidden banner with a product list inside it; the layer itself tells the list its cells'
 * count and size.
 */
#include "find/FactoryLayer.h"

#include "ui/Layout.h"

FactoryLayer::FactoryLayer() {
  Sprite* banner = place(this, makePicture("find/X_UI_ban_01.png"), {240, 690});
  banner->setVisible(false);
  productList = place(banner, make<ShopList>(), {46, 5});
  productList->SetListBoxClip({0, 0}, {388, 100});
  productList->setDelegate(this);
  productList->UpdataInf();
}
