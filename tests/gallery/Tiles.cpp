// Picture cards of generals, equipment and rewards, and windows of props.
#include "Gallery.h"
#include "Player.h"
#include "team/BaseCardShowView.h"
#include "team/CardShowView.h"
#include "team/OrderLayers.h"
#include "team/ShopShowView.h"
#include "team/TeamLogic.h"
#include "ui/CommonDialogView.h"
#include "ui/CommonMultBuyView.h"
#include "ui/CurrencyBars.h"
#include "ui/HeroBlood.h"

namespace {

// One listener for all pages of tiles and windows. It is a Node so that the page can hold it, and
// takes on every delegate role the views ask for.
struct Listener : Node,
                  CardShowViewDelegate,
                  ProtocalShopShowView,
                  ProtocalCommonMultBuyView,
                  ProtocolOrderLittleLayer,
                  ProtocolOrderLayer {
  void CardsShowViewAction(Object*) override { say("card tapped"); }
  void midBtnClick(Object*) override { say("window closed"); }
  void exchangeBtnClick(commonMultBuyView* view) override { say("exchange " + std::to_string(view->getExchangeNum())); }
  // Reads the order back from where the dialog stored it. The arguments 0, 1, 1 have to be those
  // with which the sorting page opens OrderLittleLayer, or another entry would be read.
  void littleReorderClikCallback() override { say("order " + std::to_string(CardOrder::load(0, 1, 1).order)); }
  // Likewise tied to the 2, 7, 4 of OrderMethodLayer on the sorting page.
  void reorderClikCallback() override { say("stars " + CardOrder::join(CardOrder::load(2, 7, 4).stars)); }
};

const Page heroes("hero tiles", [](Layer* page) {
  loadTables();
  auto* listener = place(page, make<Listener>(), {0, 0});
  auto* tile = HeroShowView::create();
  // Built from plain numbers, while the reward tile below is filled from a data object.
  tile->setInfo(1002, 25, 6, 2);
  tile->setDelegete(listener);
  place(page, tile, {15, 500}, {0, 0});

  // As the reward screen shows it; the general has a war soul and levels up.
  auto* reward = HeroShowView::create();
  // The look of the tile is chosen before setInfo() fills it.
  reward->setTrans_bg(true);
  reward->setDropParticle(true);
  reward->setAttrbgoffset({-45, -15});
  // Two states of the same general, level 5 and level 40. The war soul is put into the later one
  // before setInfo() takes it, and setLevelUp() then gets both.
  auto* before = TeamLogic::getHeroDataForView(1005, 5, 5, 0);
  auto* after = TeamLogic::getHeroDataForView(1005, 40, 5, 0);
  after->possessedGcid = 1008;
  reward->setInfo(after);
  reward->setLevelUp(*before, *after);
  reward->playWZTAnimi();
  place(page, reward, {240, 230}, {0.5f, 0.5f});
});

// Weapon and horse use the same tile class and differ in the type id alone, 204 and 401.
const Page equipment("equipment tiles", [](Layer* page) {
  loadTables();
  auto* weapon = WpsShowView::create();
  weapon->setInfo(204, 10);
  place(page, weapon, {15, 500}, {0, 0});
  auto* horse = WpsShowView::create();
  horse->setInfo(401, 10);
  place(page, horse, {60, 120}, {0, 0});
});

const Page rewards("reward tiles", [](Layer* page) {
  loadTables();
  place(page, MBasicLayer::create(FrameStyle::window, 470, 780), {5, 10}, {0, 0});
  constexpr const char* texts[] = {"1-1005-1-5", "2-204-1-10", "4-401-1-10", "6-1001-3", "7-1011-1",
                                   "8-0-3000",   "9-0-0",      "50-0-1",     "14-0-1",   ""};
  // Three tiles to a row, with whole-number division giving the row. For i = 4 that is column 1
  // and row 1, so x = 10 + 155 = 165 and y = 590 - 195 = 395. A text that yields no tile is
  // skipped but still uses up its place.
  for (int i = 0; i < static_cast<int>(std::size(texts)); ++i)
    if (auto* tile = BaseCardShowView::createByBaseInfo(texts[i], 2))
      place(page, tile, {10 + i % 3 * 155.f, 590 - i / 3 * 195.f}, {0, 0})->setScale(0.5f);
});

const Page props("windows of props", [](Layer* page) {
  loadTables();
  auto* listener = place(page, make<Listener>(), {0, 0});
  // Shared by the three buttons, whose create() calls run inside their callbacks, so each tap
  // makes a new window. It copies the listener's pointer, because it runs long after this function
  // has returned.
  const auto open = [=](ShopShowView* view, int id, int count, int type, int price) {
    view->setInfo(id, count, type, price);
    view->setDelegate(listener);
    page->addChild(view);
  };
  place(page,
        Buttons::create(ButtonKind::green, Caption::ok,
                        {page, [=] { open(ShopShowView::create(), 1001, 3, rewardGold, 50); }}),
        {100, 60});
  place(page,
        Buttons::create(ButtonKind::green, Caption::close, {page, [=] { open(PieShowView::create(), 1011, 1, 0, 0); }}),
        {240, 60});
  place(page,
        Buttons::create(ButtonKind::green, Caption::boxOk,
                        {page, [=] { open(CoinShowView::create(), rewardSilver, 500, 0, 0); }}),
        {380, 60});
});

const Page amountDialog("amount dialog", [](Layer* page) {
  loadTables();
  auto* view = place(page, make<commonMultBuyView>(1001, 12, rewardGold, 50), {0, 0});
  view->setDelegate(place(page, make<Listener>(), {0, 0}));
});
// Id 99 with a count of 0 stands for an item that the tables don't know. The dialog has to come up
// all the same.
const Page unknownItem("amount dialog without an item", [](Layer* page) {
  loadTables();
  place(page, make<commonMultBuyView>(99, 0, rewardGold, 50), {0, 0});
});

const Page dialog("message dialog", [](Layer* page) {
  // Both types at once, at heights 590 and 230 so that they don't cover each other. Type 1 has a
  // long text and two buttons, type 2 a short text and just the left button. initUI() comes last,
  // after everything it is to show has been set.
  for (const int type : {1, 2}) {
    auto* view = make<commonDialogView>();
    view->setType(type);
    view->setTitle("提示");
    view->setTip(type == 1 ? "营房已满，无法再容纳新的武将。请先扩建营房，或者在武将界面出售、强化多余的武将。"
                           : "购买成功");
    view->setPos({240, type == 1 ? 590.f : 230.f});
    view->setLeftBtn(ButtonKind::crimson, Caption::exchange);
    if (type == 1) view->setRightBtn(ButtonKind::crimson, Caption::boxCancel);
    view->initUI();
    page->addChild(view);
  }
});

const Page sorting("sort dialogs", [](Layer* page) {
  auto* listener = place(page, make<Listener>(), {0, 0});
  // The numbers are repeated in the listener's callbacks, which load the stored order with them.
  // Change them in both places.
  const auto openLittle = [=] {
    auto* chooser = place(page, make<OrderLittleLayer>(0, 1, 1), {263, 371}, {0, 0});
    chooser->setDelegate(listener);
  };
  const auto openLarge = [=] {
    auto* dialog = place(page, make<OrderMethodLayer>(2, 7, 4), {0, 60});
    dialog->setDelegate(listener);
  };
  place(page, Buttons::create(ButtonKind::green, Caption::ok, {page, openLittle}), {120, 700});
  place(page, Buttons::create(ButtonKind::green, Caption::close, {page, openLarge}), {360, 770});
});

const Page strips("currency strips", [](Layer* page) {
  loadTables();
  Player* player = samplePlayer();
  place(page, StrengthenInfoBar::create(), {0, 740}, {0, 0});
  place(page, CoinGoldInfoBar::create(), {40, 680}, {0, 0});
  place(page, BuyerInfoBar::create(), {88, 580}, {0, 0});
  // The largest 32-bit int, the longest amount of coins the strips may have to fit in. The tap
  // comes after the strips are built, so it also shows whether they follow a change.
  place(page, Buttons::create(ButtonKind::green, Caption::ok, {page, [=] { player->setCoinCount(2147483647); }}),
        {240, 100});
  note(page, "guild bars: 0, 35, 100, 300 of 100; no maximum; moving", {20, 550});
  float y = 520;
  // The type also picks the value, so each type shows one case, in a wide and a narrow bar. The
  // last value, 300 of 100, is more than full.
  for (int type = 0; type < 4; ++type) {
    constexpr int values[] = {0, 35, 100, 300};
    place(page, HeroBlood::createWithNumb(type, 278, values[type], 100), {20, y}, {0, 0});
    place(page, HeroBlood::createWithNumb(type, 80, values[type], 100), {330, y}, {0, 0});
    y -= 30;
  }
  // A maximum of 0 must not lead to a division by it. After four rows y is 520 - 4 * 30 = 400, and
  // the moving bar goes to 370.
  place(page, HeroBlood::createWithNumb(0, 278, 5, 0), {20, y}, {0, 0});
  // Goes from 50% to 90%. The numbers are big on purpose: 50000000 * 100 is 5000000000, which no
  // longer fits in 32 bits.
  auto* moving = place(page, HeroBlood::createWithNumb(1, 278, 50000000, 100000000), {20, y - 30}, {0, 0});
  moving->setPercent(90000000, 100000000, 0.3f);
});

}  // namespace
