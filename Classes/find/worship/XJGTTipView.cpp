/*
 * Shows the general with his three attributes above the explanation and two buttons. Only the
 * green one reports to the delegate, with the card's id; the retiring itself is left to that
 * delegate.
 */
#include "find/worship/XJGTTipView.h"

#include "team/CardShowView.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/CCLabelSTF.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

namespace {

constexpr const char* FIND_XJGT_INTRO =
    "4星或以上的将领和可以“卸甲所得”，可能得到日月卡，星斗卡，乾坤卡，元宝，俸禄和银币。";

Node* makeAttributes(const HeroDataForView& hero) {
  // The values come in tenths and are cut, not rounded: 879 shows as 87.
  const auto value = [](int tenths) { return MultiLableData{.text = std::to_string(tenths / 10), .color = 0xffffff}; };
  constexpr int gap = 40;
  return CommonSprite::genMultiLabel(
      {{0, "武力"}, value(hero.force), {gap, "智力"}, value(hero.intelligence), {gap, "统帅"}, value(hero.politics)},
      {2, 2});
}

}  // namespace

XJGTTipView::XJGTTipView(const CardGeneral& general, Weak<ProtocalXJGTTipView> delegate) {
  Node* ground = makeGround({400, 562});
  // Without view data the tile and the attributes are left out, but the question and its buttons
  // still work, as they need only the card's id.
  if (const Ref<HeroDataForView> hero = TeamLogic::getHeroDataForView(general)) {
    auto* tile = HeroShowView::create();
    tile->setAttrbgHide(true);
    tile->setInfo(hero.get());
    place(ground, tile, {200, 288}, {0.5f, 0});
    place(ground, makeAttributes(*hero), {200, 258}, {0.5f, 0});
  }

  Sprite* board = place(ground, makePicture("SH_UI_aban_04d.png"), {200, 74}, {0.5f, 0});
  place(board, CCLabelSTF::labelWithString(FIND_XJGT_INTRO, {350, 5}, {0, 0}, "Arial", 24, false, true), {200, 87},
        {0.5f, 0.5f})
      ->setColor(yellow);

  // The id is copied because `general` is a reference that may no longer be valid when the button
  // is tapped.
  const auto confirm = [this, delegate, cardId = general.cardid()] {
    if (delegate) delegate->xjgtSure(cardId);
    removeFromParent();
  };
  place(ground, Buttons::create(ButtonKind::green, Caption::boxOk, {this, confirm}), {90, 0}, {0.5f, 0});
  place(ground, Buttons::create(ButtonKind::red, Caption::boxClose, {this, [this] { removeFromParent(); }}), {310, 0},
        {0.5f, 0});

  stayOpen();
  setType(3);
  setAnchorPos({0.5f, 0});
  setPos({240, 90});
  setMidLayer(ground);
  initUI();
  hideBottomBar(this);
}
