/*
 * Builds the panel for one award and closes it on a touch. The constructor places everything and
 * starts a timer of half a second, after which touchEnded may remove the view.
 */
#include "main/SignBigAwardView.h"

#include "protos/User.pb.h"
#include "team/BaseCardShowView.h"
#include "ui/ui.h"

SignBigAwardView::SignBigAwardView(const SignBigAwardTip& award) {
  auto* panel = place(this, CommonPtLayer::create(444, 430, "loginaward/pt.png"), {240, 400}, {0.5f, 0.5f});
  place(panel, make<BitmapLabel>(dayCount(award.days()), "Font/sign_font.fnt"), {222, 405}, {0.5f, 1});
  if (auto* tile = place(panel, BaseCardShowView::createByBaseInfo(award.awardlist(), 2), {225, 132}, {0.5f, 0}))
    tile->setScale(0.62f);
  CommonSprite::addCloudTitle(place(panel, makePicture("loginaward/DL_ui_txt_08a.png"), {222, 94}, {0.5f, 0}), 190, 5);
  place(panel, makeText(award.awarddest(), 20, {213, 16, 18}), {222, 69}, {0.5f, 0});
  place(panel, makeText("加油噢~很快就拿到了。", 16, {58, 35, 0}), {222, 34}, {0.5f, 0});
  run(act::sequence(act::delay(0.5f), act::call({this, [this] { mayClose_ = true; }})));
}

// In the glyphs of the font: A and BCDEF are the words around the number, 0 is ten, 1 to 9 are themselves.
std::string SignBigAwardView::dayCount(int days) {
  // 10 days give "A0BCDEF", 15 give "A05BCDEF" and 21 give "A201BCDEF": the digit before the ten
  // appears from 20 on, and a zero unit adds nothing.
  const int tens = days / 10, units = days % 10;
  std::string text = "A";
  if (tens > 1) text += std::to_string(tens);
  if (tens > 0) text += "0";
  if (units > 0) text += std::to_string(units);
  return text + "BCDEF";
}

void SignBigAwardView::touchEnded(const Touch&) {
  // The exchange also arms the view, so an early touch is swallowed and the next one closes it.
  if (std::exchange(mayClose_, true)) removeFromParent();
}
