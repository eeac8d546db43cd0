/*
 * Adds a panel to the common payment page, with the first payment's gifts and, under them, the
 * intro text from the charge tables.
 */
#include "shop/ChargeView.h"

#include "data/tables/ReadChargeConfig.h"
#include "ui/ui.h"

ChargeView::ChargeView() : ChargePage("Shop/JSN_UI_alogo_01c.png") {
  constexpr Color brown{60, 25, 0};
  Sprite* panel = place(this, makePicture("Shop/JSN_UI_abg_02.png"), {240, 36}, {0.5f, 0});
  place(panel, make<ChargeGiftsBox>(brown), {240, 572}, {0.5f, 1});
  // By now the gifts box has run createChargeConfig, before the intro is read here.
  auto* rules = place(panel, make<TextView>(Size{318, 268}), {44, 74});
  rules->setText(ReadChargeConfig::getInstance()->getChargeIntro(), 2, "Arial", 18, yellow);
}
