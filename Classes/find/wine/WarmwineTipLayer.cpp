/*
 * Shows how many cups the player owns and how many the drink costs, and turns both buttons into
 * one call of `drink`: the needed number for yes, 0 for no.
 */
#include "find/wine/WarmwineTipLayer.h"

#include "ui/BottomBar.h"
#include "ui/Layout.h"

WarmwineTipLayer::WarmwineTipLayer(int ownedCups, int neededCups, Callback<int> drink) {
  Node* ground = makeGround({400, 280});
  Sprite* board = place(ground, makePicture("SH_UI_aban_04d.png"), {200, 280}, {0.5f, 1});
  place(board, makePicture("props/D_jiutan_01.png"), {200, 114});
  place(board, makeText("使用后领取体力值翻倍", 18, white, bold), {200, 45});
  place(ground, makeText("拥有数量：" + std::to_string(ownedCups), 18, white, bold), {28, 68}, {0, 0});
  place(ground, makeText("消耗数量：" + std::to_string(neededCups), 18, white, bold), {268, 68}, {0, 0});

  // With 2 cups needed and 1 owned, yes only brings the tip and the box stays open. An answer of 0
  // skips that test, so declining works without cups.
  const auto answer = [=, this](int cups) -> Buttons::Handler {
    return {this, [=, this] {
              if (cups > 0 && cups > ownedCups) return void(showCommonTipBox("道具不足"));
              drink(cups);
              removeFromParent();
            }};
  };
  place(ground, Buttons::create(ButtonKind::orange, Caption::none, answer(neededCups)), {68, 30})
      ->addCaption("find/X_UI_txt_21.png");
  place(ground, Buttons::create(ButtonKind::red, Caption::none, answer(0)), {332, 30})
      ->addCaption("find/X_UI_txt_21a.png");

  stayOpen();
  setTitle("盏");
  setMidLayer(ground);
  initUI();
  hideBottomBar(this);  // he has to answer
}
