// Bars: the bottom one, the player's, gauges.
#include "data/EventHub.h"
#include "data/PlayerWarInfo.h"
#include "Gallery.h"
#include "Player.h"
#include "team/BtmButtons.h"
#include "ui/ExpLine.h"
#include "ui/NumberInfoBar.h"
#include "ui/ScheduleLine.h"
#include "ui/TitleBars.h"

namespace {

// A Node, so that it can be placed on the page and live there beside the bar that reports to it.
struct Listener : Node, BtmButtonsAction {
  void btmAction(int index, Object*) override { say("screen " + std::to_string(index)); }
};

const Page bottomBar("bottom bar", [](Layer* page) {
  samplePlayer();
  place(page, make<BtmButtons>(-1), {240, 200}, {0.5f, 0});
  auto* listener = place(page, make<Listener>(), {0, 0});
  place(page, make<BtmButtons>(0), {240, 30}, {0.5f, 0})->setBtmAction(listener);
});

const Page gauges("gauges", [](Layer* page) {
  note(page, "experience: none, some, all, too much, no maximum, big numbers", {20, 780});
  // A maximum of 0 must not be divided by, and the last pair is close to the largest 32-bit int,
  // so that multiplying it before dividing would overflow.
  constexpr int values[][2] = {{0, 100}, {30, 100}, {100, 100}, {500, 100}, {5, 0}, {1999999999, 2000000000}};
  float y = 745;
  // Each pair gets one line with three gauges. Six lines of 30 bring y from 745 down to 565, where
  // the next note starts.
  for (const auto& [cur, max] : values) {
    place(page, ExpLine::create(cur, max), {20, y}, {0, 0});
    place(page, NumberInfoBar::create(cur, max, "MainLayer/SH_UI_tiao_01a.png", "MainLayer/SH_UI_tiao_01.png"),
          {230, y});
    place(page, NumberInfoBar::create(cur, max, "MainLayer/SH_UI_tiao_02b.png", "MainLayer/SH_UI_tiao_02.png"),
          {390, y});
    y -= 30;
  }
  note(page, "what a feed would add", {20, y});
  place(page, ExpLine::create(30, 100), {230, y}, {0, 0.5f})->updateVirtualSp(0.8f);
  note(page, "two levels gained in 3 s", {20, y -= 60});
  // From level 5 at 30 % to level 7 at 45 %: the line fills up twice and then stops at 45 %. The
  // start agrees with the 30 of 100 it was made with, so it doesn't jump.
  place(page, ExpLine::create(30, 100), {230, y}, {0, 0.5f})->setPercent(ExpLine::levelUp(5, 0.3f, 7, 0.45f), 3);
  note(page, "grows to 90 %", {20, y -= 60});
  place(page, NumberInfoBar::create(10, 100, "MainLayer/SH_UI_tiao_01a.png", "MainLayer/SH_UI_tiao_01.png"),
        {230, y - 9})
      ->setPercent(90);

  note(page, "life: 112 long, 40 long, 12 long, empty, too long to show", {20, y -= 60});
  for (const auto& [length, life] : {std::pair(112, 1.f), {112, 0.4f}, {40, 0.6f}, {12, 1.f}, {112, 0.f}, {147, 1.f}}) {
    auto* line = place(page, make<ScheduleLine>(), {230, y -= 20});
    // The right end is the left one's picture mirrored, and needs a sprite of its own because both
    // are shown at once.
    Sprite* right = makePicture("fight/SH_UI_obj_21.png");
    right->setFlipX(true);
    line->initWithSprites(makePicture("fight/SH_UI_obj_21.png"), makePicture("fight/SH_UI_obj_21a.png"), right, 1);
    line->SetScheduleLen(length);
    line->SetPercent(life, {0, 255, 0, 255});
  }
});

const Page titleBars("title bars", [](Layer* page) {
  Player* player = samplePlayer();
  place(page, PlayerInfoBar::create(), {0, 665}, {0, 0});
  place(page, PlayerInfoBar::create(2), {0, 530}, {0, 0});
  // WarTitleBar::create() is given no values, so the shared PlayerWarInfo has to be filled before
  // the bar is made.
  auto* war = PlayerWarInfo::getInstance();
  war->setGradeName("偏将军");
  war->setNextCourageValue(5000);
  war->setWarOrderNo(3001);
  war->setRemainWarTime(8);
  war->addCourageValue(1234);
  place(page, WarTitleBar::create(), {0, 400}, {0, 0});
  place(page, ShopTitleBar::create(), {0, 330}, {0, 0});
  // Sets the widest values a bar may have to show, 2147483647 being the largest 32-bit int. The
  // event comes last, so that whoever hears it finds the new values.
  const auto change = [player] {
    player->setNickname("一个名字非常非常长的大将军王");
    player->setCoinCount(2147483647);
    player->setGoldCount(2147483647);
    player->setEnergyCur(999);
    player->setVipLevel(12);
    EventHub::getInstance()->pushEvent("PLAYER_VIP_CHANGE");
  };
  place(page, Buttons::create(ButtonKind::green, Caption::ok, {page, change}), {240, 200});
});

}  // namespace
