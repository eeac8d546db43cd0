/*
 * Plays the turning of a card and then shows the general from the last draw. It takes no data:
 * ShopLogic must hold the reply before the view is made. Control passes from the animation to
 * reveal(), and from its two buttons to look() or proceed(), both of which remove the view.
 */
#include "shop/ZXResultView.h"

#include "guide/GuideQuests.h"
#include "shop/ShopLogic.h"
#include "team/CardShowView.h"
#include "ui/BottomBar.h"
#include "ui/Notices.h"
#include "ui/ui.h"

static constexpr Vec2 cardSpot{240, 510};

ZXResultView::ZXResultView() {
  constexpr float turn = 0.75f;
  addBackdrop(this, 255);
  hideNotices(this);
  hideBottomBar(this);
  // Turning and growing run together for 0.75; only then is the card hidden and reveal() called,
  // so the buttons can't be pressed during the animation.
  place(this, makePicture("Shop/S_UI_obj_06b.png"), cardSpot)
      ->run(act::sequence(act::spawn(act::turnCard(turn, 0, -540), act::scaleTo(turn, 1.5f)), act::hide(),
                          act::call({this, &ZXResultView::reveal})));
}

void ZXResultView::reveal() {
  place(this, makePicture("SH_UI_light_01.png"), cardSpot)->run(act::repeatForever(act::rotateBy(1, -90)));
  auto* hero = HeroShowView::create();
  hero->setAttrbgoffset({-45, -15});
  hero->setInfo(ShopLogic::getInstance()->getZxCardGeneral());
  place(this, hero, cardSpot, {0.5f, 0.5f});
  place(this, Buttons::create(ButtonKind::green, Caption::viewDetails, {this, &ZXResultView::look}), {110, 214},
        {0.5f, 0});
  place(this, Buttons::create(ButtonKind::red, Caption::proceed, {this, &ZXResultView::proceed}), {370, 214},
        {0.5f, 0});
  guide::cue(guide::recruiting, 2, "WUJIANGZHAOXIAN:2", guide::Hole::on);
}

void ZXResultView::look() {
  if (Delegate) Delegate->gotoCardList();
  removeFromParent();
}

void ZXResultView::proceed() {
  // Closes without telling the delegate, unlike look(); only the guide moves on.
  removeFromParent();
  guide::cue(guide::recruiting, 3, "WUJIANGZHAOXIAN:3");
}
