// The detail page of a piece of equipment: its picture, what it is, and its extra attributes.
//
//   auto* page = WpCardView::create();
//   if (page->initData(card)) {                    // false when there is none
//     page->setTeamFlag(WpCardView::viewing);      // which buttons it has
//     page->setShowForging(true);                  // with its attributes
//     page->initUi();
//     page->setDelegate(this);
//     place(g_gameMidBg, page, {0, 0});
//   }
//
// It hides the bottom bar.
#pragma once

#include <optional>

#include "app/Property.h"
#include "protos/Card.pb.h"
#include "team/CardPage.h"
#include "team/TeamDelegates.h"
#include "team/ViewData.h"
#include "ui/ButtonNames.h"

class WpCardView : public CardDetailPage {
 public:
  enum TeamFlag {
    plain = 0,  // no buttons besides the way back
    worn = 1,   // strengthen or forge, recast, take off
    strengthen = 2,
    choosing = 3,  // select
    viewing = 4,   // close
    owned = 5,     // strengthen or forge, recast
  };

  static WpCardView* create() { return make<WpCardView>(); }
  bool initData(const CardEquipment* card);
  bool initData(int position, int slot);  // of the current team; shown as worn
  bool initDataById(int cardTypeId, int level, int star = 0);
  PROPERTY(int, TeamFlag)
  PROPERTY(bool, ShowForging)
  PROPERTY(bool, NotshowAcBtn)  // attributes can't be activated here
  PROPERTY(Weak<ProtocalWpCardView>, Delegate)
  void initUi();  // builds it; again: anew
  const CardEquipment* getWpsCard() const { return card ? &*card : nullptr; }

  // After an attribute has been activated: shows the card as it is now, and congratulates.
  void refreshRecatInfo(const CardEquipment& activated);

 private:
  bool isTreasure() const { return wpsData->cardClass == 5; }
  void addActions();
  void addButton(Vec2 position, ButtonKind kind, Caption caption, void (WpCardView::*pressed)());

  // The buttons
  void returnClikCallback();
  void strongMenuHandler();
  void forgeHandler() { forgingMenuHandler(true); }
  void recastHandler() { forgingMenuHandler(false); }
  void forgingMenuHandler(bool forStar);
  void downMenuHandler();
  void selectMenuHandler();
  void activate();

  std::optional<CardEquipment> card;
  Ref<WpsDataForView> wpsData;
};
