// Lets the player choose one of his own cards for a screen:
//
//   pickCard({.entry = PickerEntry::retiring,
//             .cardClass = rewardGeneral,
//             .screen = hub.get(),
//             .chosen = {this, [this](const PickedCard& card) { retire(*card.general); }}});
//
// The picker (CardListContainer) covers the screen and opens when the first page has come, if the screen is still
// there. Who needs more than one choice, or a picker that stays, asks CardListLogic himself.
#pragma once

#include "card/CardListLogic.h"
#include "card/PickedCard.h"
#include "ui/OpenScreen.h"

class CardListContainer;

struct CardPicking {
  // Which cards are offered; see CardListLogic
  int entry = 0, cardClass = 0, position = -1;
  int cardId = -1;  // the card that they are for
  CardListLogic::Material material = {};
  std::vector<int> without = {};  // generals to leave out

  engine::Weak<engine::Node> screen = {};               // for which he chooses
  engine::Callback<> tellEmpty = {};                    // none: he is told in general words that he has no such card
  std::function<bool(const PickedCard&)> accepts = {};  // false: he has been told why, and chooses another
  engine::Callback<const PickedCard&> chosen = {};      // the picker is gone by then
};
void pickCard(CardPicking picking);

class CardPicker : public engine::Object,
                   public Singleton<CardPicker>,
                   public ProtocolCardListCtr,
                   public ProtocolCardListContainer {
 public:
  void receiveCardListResponse(const CardResponse&, int page) override;
  void confirmCardList() override;
  void closeCardList() override;
  void cardListDismiss(engine::Object*) override;

 private:
  friend void pickCard(CardPicking picking);
  CardPicking picking;  // the one that runs
  OpenScreen<CardListContainer> picker;
};
