/*
 * Fills a tip box with today's counts, the price and two buttons, all from the `day` given to the
 * constructor. Nothing here follows later changes of it.
 */
#include "find/invasion/BuyExtraLayer.h"

#include "find/invasion/InvasionTexts.h"
#include "shop/ShopCtr.h"

BuyExtraLayer::BuyExtraLayer(const XNRQ_STRUCT& day, Callback<> buy) {
  const int price = day.canbuycost();
  const std::string counts =
      "今日已出征" + std::to_string(day.curbattletimes()) + "次，还剩余" + std::to_string(day.canbuynum()) + "次可购买";
  Node* ground = makeGround({400, 130});
  place(ground, makeInvasionText("VIP用户权限，可购买出征次数", yellow, 22), {200, 106}, {0.5f, 0});
  place(ground, makeInvasionText(counts, white, 16), {200, 70}, {0.5f, 0});
  Label* cost = place(ground, makeInvasionText("花费：" + std::to_string(price), yellow, 16), {200, 38}, {1, 0});
  const Size size = cost->getContentSize();
  place(cost, makePicture("SH_UI_obj_02.png"), {size.width + 40, size.height / 2}, {0, 0.5f});

  // Copies the price, so the check is made against the sum that the box shows. A failed check
  // leaves the box open; after a passed one, closing it is up to `buy`.
  const auto pay = [price, buy] {
    if (ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, price) > 0) buy();
  };
  const auto cancel = [this] { removeFromParent(); };
  place(ground, Buttons::create(ButtonKind::crimson, Caption::exploreBuy, pay), {80, 0});
  place(ground, Buttons::create(ButtonKind::crimson, Caption::cancel, {this, cancel}), {320, 0});

  stayOpen();
  setType(1);
  setOpenAnimi(true);
  setTitleSpName("find/X_UI_txt_25.png");
  setMidLayer(ground);
  initUI();
}
