#include "strengthen/RebornLayer.h"

#include "guide/GuideQuests.h"
#include "protos/Card.pb.h"
#include "strengthen/StrengthenPage.h"
#include "team/CardShowView.h"
#include "team/TeamLogic.h"
#include "ui/Notices.h"
#include "ui/ui.h"

RebornLayer::RebornLayer(const CardGeneral& before, const CardGeneral& after) {
  hideNotices(this);
  constexpr Color green{141, 253, 7};
  constexpr Vec2 middle{0.5f, 0.5f};
  auto* ground = place(this, NetSprite::create("Pattern/BAO_bg.png"), {0, 0}, {0, 0});
  auto* frame = place(ground, makePicture("Pattern/BAO_bg_01.png"), {240, 516});

  auto* tile = HeroShowView::create();
  tile->setTrans_bg(true);
  tile->setAttrbgoffset({-45, -15});
  tile->setInfo(after.curstar() > before.curstar() ? &after : &before);
  placeInMiddle(frame, tile);
  const Ref<HeroDataForView> old = TeamLogic::getHeroDataForView(before), now = TeamLogic::getHeroDataForView(after);
  tile->setLevelUp(*old, *now);
  tile->calLevelUpAnimiDt();
  tile->playWZTAnimi();

  const struct {
    const char* title;
    int before, after;
  } rows[] = {{"等级", before.cardlevel(), after.cardlevel()},
              {"星级", before.curstar(), after.curstar()},
              {"品级", before.curclass(), after.curclass()}};
  float y = 220;
  for (const auto& row : rows) {
    addText(ground, row.title, {140, y}, middle, white);
    addText(ground, std::to_string(row.before), {220, y}, middle, white);
    place(ground, makePicture("Pattern/BAO_txt_09.png"), {275, y});
    addText(ground, std::to_string(row.after), {340, y}, middle, green);
    y -= 36;
  }
}

void RebornLayer::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->rebornLayerDismiss();
}

void RebornLayer::touchEnded(const Touch&) {
  removeFromParent();
  guide::cueFirst({{4, 4, "QIANGHUAJIANGLING:4"}, {10, 2, "QIANGHUA2:3"}});
}
