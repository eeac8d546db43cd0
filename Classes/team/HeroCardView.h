// The detail page of a general: his picture, his skills, bonds and biography.
//
//   auto* page = HeroCardView::create();
//   if (page->initData(card)) {                     // false when no table knows him
//     page->setTeamFlag(HeroCardView::viewing);     // which buttons it has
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

class HeroCardView : public CardDetailPage {
 public:
  enum TeamFlag {
    plain = 0,   // no buttons besides the way back
    member = 1,  // strengthen, change
    strengthen = 2,
    choosing = 3,    // select
    viewing = 4,     // close
    previewing = 5,  // close, and one star after the other
    deputy = 6,      // strengthen, take down
    withSoul = 7,    // close, release his war soul
  };

  static HeroCardView* create() { return make<HeroCardView>(); }
  bool initData(const CardGeneral* card);  // with what the current team adds, if he stands there
  bool initData(const CardGeneral* card, const TEAM_STRUCT* team);
  bool initData(int position);  // of the current team; shown as a member
  bool initData(int cardTypeId, int level);
  bool initData(int cardTypeId, int level, int star, int stage);
  PROPERTY(int, TeamFlag)
  PROPERTY(Weak<ProtocalHeroCardView>, Delegate)
  void initUi();  // builds it; again: anew
  const CardGeneral* getHeroCard() const { return card ? &*card : nullptr; }
  void scheduleFlushLabel();  // for a guide quest: his first bond blinks for two seconds

 private:
  struct Action;
  static const Action actions[];
  bool show(HeroDataForView* hero);
  void addTile();
  void addAction(const Action& action);
  Texts makeTexts() const;

  // The buttons
  void returnClikCallback();
  void strongMenuHandler();
  void changeMenuHandler();
  void downMenuHandler();
  void selectMenuHandler();
  void cancelAppendMenuHandler();
  void upGradePreView();

  std::optional<CardGeneral> card;
  Ref<HeroDataForView> heroData;
  int previewCardTypeId = 0, baseStar = 0, nextPreviewStar = 0;  // 0: no preview
  Weak<Node> heroShowView;
};
