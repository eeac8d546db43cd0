/*
 * Places background, header and title; both paths must be set before initUi, which reads them once
 * while it builds.
 */
#include "ui/CommonBaseLayer.h"

#include "ui/Layout.h"
#include "ui/NetSprite.h"

void CommonBaseLayer::initUi() {
  background_ = place(this, NetSprite::create(BgPath), {0, 0}, {0, 0});
  static constexpr Picture header[] = {{"Team/ZR_BG_02.png", {0, 800}, {0, 1}},
                                       {"Team/ZR_BG_03.png", {240, 766}, {0.5f, 1}}};
  placeAll(this, header);
  place(this, NetSprite::create(TitlePath), {240, 746});
}
