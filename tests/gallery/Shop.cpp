// Dialogs of the shop that only open when something has run out or is offered.
#include "data/tables/ReadShopConfig.h"
#include "Gallery.h"
#include "Player.h"
#include "shop/ShopLogic.h"
#include "shop/UsePropsView.h"
#include "shop/VipViews.h"

namespace {

const Callback<int> use{[](int id) { say("uses " + std::to_string(id)); }};

// Puts three of each prop into the bag. The player and the tables are prepared first, so that the
// props are added to a known player with their tables at hand.
void fillBag() {
  samplePlayer();
  loadTables();
  for (const int id : {1001, 1013}) ShopLogic::getInstance()->addToBag(id, 3);
}

const Page stamina("stamina", [](Layer* page) {
  fillBag();
  const Shortage shortage{"体力不足", "您的体力不足了,赶紧使用体力丹补充体力吧！", true};
  place(page, make<UsePropsView>(shortage, ReadShopConfig::getInstance()->EnergyProps, use), {0, 0});
});
// Needs no filled bag: this dialog gets just its texts and a callback. The flags that the stamina
// pages pass as true are left out here and keep their defaults.
const Page courage("courage for gold", [](Layer* page) {
  const Shortage shortage{"勇气不足", "您目前没有一个勇气符\n赶紧使用20元宝，补充10点勇气吧！"};
  place(page, make<UseGoldPropsView>(shortage, Callback<>{[] { say("buys"); }}), {0, 0});
});
// Same dialog class as for courage, with both flags given, so the two pages show what the flags
// change.
const Page staminaForGold("stamina for gold", [](Layer* page) {
  const Shortage shortage{"体力不足", "您目前没有一个体力丹\n赶紧使用20元宝，补充50点体力", true, true};
  place(page, make<UseGoldPropsView>(shortage, Callback<>{[] { say("buys"); }}), {0, 0});
});
const Page experience("experience props", [](Layer* page) {
  fillBag();
  place(page, make<UsePropsExpView>(use), {0, 0});
});
const Page kinds("kinds of equipment", [](Layer* page) { place(page, make<SelectWpsView>(use), {0, 0}); });
// The offer and the ended page pass the same 3 and 24; just the first argument tells them apart.
const Page offer("free VIP", [](Layer* page) { place(page, make<FreeVipView>(FreeVipView::offer, 3, 24), {0, 0}); });
const Page ended("free VIP ended", [](Layer* page) {
  place(page, make<FreeVipView>(FreeVipView::ended, 3, 24), {0, 0});
});

}  // namespace
