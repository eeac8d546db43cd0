/*
 * Shows the cards of CardLogic's current tab as rows of a list box and sorts generals for display.
 * UpdataInf sets the number of rows, and ShowItems fills one row with either a card panel or the
 * button for more cards. A tap first marks its card as the current one in CardLogic and then
 * passes the wish to the delegate. sortGenerals stands apart from the list and works on the vector
 * that it is given.
 */
#include "card/CardSubList.h"

#include <algorithm>

#include "card/CardCell.h"
#include "card/CardLogic.h"
#include "data/tables/ReadCardConfig.h"
#include "ui/Layout.h"
#include "ui/OwnCCMenu.h"

static constexpr float rowHeight = 130;

CardSubList::CardSubList() { SetListBoxClip({0, 0}, {480, 582}); }

void CardSubList::UpdataInf(bool stay) {
  // Read before the list is set up again, so that the old scroll position is still at hand for
  // SetItemsBegin.
  const Vec2 position = GetmLayerPosition();
  // HasMore counts as one extra row: 20 cards with more to come make 21 rows, and index 20 is the
  // button.
  const int rows =
      CardLogic::getInstance()->withTab([](auto& tab) { return static_cast<int>(tab.cards.size()) + tab.HasMore; });
  SetListBoxInf(vertical, rows, rowHeight);
  if (stay) SetItemsBegin(position);
}

void CardSubList::ShowItems(int index, Layer* cell) {
  auto* cards = CardLogic::getInstance();
  const auto tell = [this](CardWish wish) {
    // The delegate is held weakly, so a tap after its end does nothing.
    if (Delegate) (Delegate.get()->*wish)();
  };
  cards->withTab([&](auto& tab) {
    if (index >= std::ssize(tab.cards)) {
      MenuItem* more =
          makeMoreButton(!tab.cards.empty(), {this, [tell] { tell(&ProtocolCardLayer::moreBtnClikCallback); }});
      more->setPosition(240, rowHeight / 2);
      return addMenuChild(OwnCCMenu::menuWithItems({more}), index);
    }
    place(cell, makePicture("Card/NJY_ui_ban_01.png"), {0, rowHeight}, {0, 1});
    const Callback<CardWish> tapped{this, [cards, index, tell](CardWish wish) {
                                      // The choice must be stored before the delegate is told,
                                      // since the wish itself doesn't say which card it is about.
                                      cards->withTab([index](auto& tab) { tab.CurIdx = index; });
                                      tell(wish);
                                    }};
    auto* panel = place(cell, make<CardPanel>(tab.cards[index], cards->getCardTabIndex(), tapped), {0, 0});
    Menu* buttons = panel->getMenu();
    // Detached without cleanup, because the same menu goes on living as the menu of this row in
    // the list.
    buttons->removeFromParent(false);
    addMenuChild(buttons, index);
  });
}

void sortGenerals(std::vector<CardGeneral>& generals, int order) {
  const auto byRow = [](const int& (GeneralConfig::*value)() const) {
    return [value](const CardGeneral& card) {
      const auto* row = ReadCardConfig::getInstance()->getGeneralConfigById(card.cardtypeid());
      // A general without a table row counts as 0: first when rising, last when falling.
      return row ? (row->*value)() : 0;
    };
  };
  const auto rising = [&](auto key) { std::ranges::stable_sort(generals, std::ranges::less(), key); };
  const auto falling = [&](auto key) { std::ranges::stable_sort(generals, std::ranges::greater(), key); };
  switch (order) {
    case 1:
      // The star is that of the table row, not the card's own curstar; the level below is the
      // card's own.
      return rising(byRow(&GeneralConfig::getCardStar));
    case 2:
      return falling(byRow(&GeneralConfig::getCardStar));
    case 3:
      return rising(&CardGeneral::cardlevel);
    case 4:
      return falling(&CardGeneral::cardlevel);
    case 5:
      return falling(byRow(&GeneralConfig::getCardAbilityForce));
    case 6:
      return falling(byRow(&GeneralConfig::getCardAbilityIntelligence));
    case 7:
      return falling(byRow(&GeneralConfig::getCardAbilityPolitics));
  }
}
