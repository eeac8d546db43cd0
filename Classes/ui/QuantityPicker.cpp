/*
 * Builds the four step buttons from a table and sends each tap through setQuantity, which clamps,
 * stores and redraws the number. The caller's callback runs after that, so it already reads the
 * new quantity.
 */
#include "ui/QuantityPicker.h"

#include "ui/Buttons.h"
#include "ui/Layout.h"

namespace {

constexpr struct {
  const char* picture;
  int by;
  Vec2 position;
} steps[] = {{"Pattern/X_UI_txt_28c.png", -1, {-84, 23}},
             {"Pattern/X_UI_txt_28d.png", 1, {84, 23}},
             {"Pattern/X_UI_txt_28a.png", -10, {-84, -23}},
             {"Pattern/X_UI_txt_28b.png", 10, {84, -23}}};

}  // namespace

QuantityPicker::QuantityPicker(Callback<> changed) {
  place(this, makePicture("Card/QHS_ui_ban_06.png"), {0, 0});
  number = place(this, makeText("", 16, yellow, bold), {0, 0});
  setQuantity(1);
  for (const auto& [picture, by, position] : steps) {
    const auto step = [this, by, changed] {
      setQuantity(quantity + by);
      changed();
    };
    place(this, Buttons::create(picture, "", {this, step}), position);
  }
}

void QuantityPicker::setQuantity(int wanted) {
  // A step below zero is cut, not refused: 4 with the -10 button becomes 0.
  quantity = std::max(wanted, 0);
  number->setString(std::to_string(quantity));
}
