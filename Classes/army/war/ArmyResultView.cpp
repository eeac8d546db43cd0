/*
 * Shows one card in two stages: a card back spins while the light, the card's tile and the buttons
 * wait hidden, and the end of the spin makes them visible. The card is a variant, and std::get_if
 * decides which tile and which page suit it. An empty variant ends in a hero tile without data and
 * opens no page.
 */
#include "army/war/ArmyResultView.h"

#include "team/CardShowView.h"
#include "team/HeroCardView.h"
#include "team/WpCardView.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

template <class Page, class Card>
void showPage(const Card* card) {
  Page* page = card ? Page::create() : nullptr;
  // gotoClick tries both kinds, and the one that the variant doesn't hold arrives as null and ends
  // here. The page gets its data before its flag and its interface.
  if (!page || !page->initData(card)) return;
  page->setTeamFlag(Page::viewing);
  page->initUi();
  place(g_gameMidBg, page, {0, 0});
}

}  // namespace

ArmyResultView::ArmyResultView(Card card) : card_(std::move(card)) {
  constexpr Vec2 cardSpot{240, 510};
  constexpr float turnTime = 0.75f;
  addBackdrop(this, 255);
  hideNotices(this);

  Node* revealed = place(this, make<Node>(), {0, 0});
  revealed->setVisible(false);
  place(revealed, makePicture("SH_UI_light_01.png"), cardSpot)->run(act::repeatForever(act::rotateBy(1, -90)));
  place(revealed, makeTile(), cardSpot, {0.5f, 0.5f});
  place(revealed, Buttons::create(ButtonKind::green, Caption::viewDetails, {this, &ArmyResultView::gotoClick}),
        {42, 214}, {0, 0});
  place(revealed, Buttons::create(ButtonKind::red, Caption::proceed, {this, [this] { removeFromParent(); }}),
        {300, 214}, {0, 0});

  // Turning and growing run side by side for 0.75 seconds; only when both are done does the back
  // hide and the rest appear.
  place(this, makePicture("Shop/S_UI_obj_06b.png"), cardSpot)
      ->run(act::sequence(act::spawn(act::turnCard(turnTime, 0, -540), act::scaleTo(turnTime, 1.5f)), act::hide(),
                          act::call({this, [revealed] { revealed->setVisible(true); }})));
}

Node* ArmyResultView::makeTile() const {
  constexpr Vec2 centred{-45, 0};  // the line of attributes is wider than the card
  if (const auto* equipment = std::get_if<CardEquipment>(&card_)) {
    auto* tile = WpsShowView::create();
    tile->setAttrbgoffset(centred);
    tile->setInfo(equipment);
    return tile;
  }
  auto* tile = HeroShowView::create();
  tile->setAttrbgoffset(centred);
  if (const auto* general = std::get_if<CardGeneral>(&card_)) tile->setInfo(general);
  return tile;
}

void ArmyResultView::gotoClick() {
  showPage<HeroCardView>(std::get_if<CardGeneral>(&card_));
  showPage<WpCardView>(std::get_if<CardEquipment>(&card_));
  // The page hangs in g_gameMidBg and not in this layer, so it stays when the layer goes.
  removeFromParent();
}
