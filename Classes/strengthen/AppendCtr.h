// War souls attached to generals of the team: the screen with its three tabs, and what the player asks for there.
#pragma once

#include "app/Singleton.h"
#include "strengthen/AppendDelegates.h"
#include "strengthen/AppendLogic.h"
#include "task/DropDelegate.h"
#include "team/TeamDelegates.h"
#include "ui/OpenScreen.h"

class AppendBgView;
class AppendChipView;
class AppendGetView;
class AppendView;
class HeroCardView;
class PossessedResponse;
class TeamResponse;

// One instance is the delegate for the frame, its tabs and the pages opened from them. What must
// last between visits is kept in AppendLogic, not here; the members hold just the open views.
class AppendCtr : public engine::Object,
                  public Singleton<AppendCtr>,
                  public ProtocolAppendBgView,
                  public ProtocalAppendView,
                  public ProtocalAppendGetView,
                  public ProtocalAppendChipView,
                  public ProtocalHeroCardView,
                  public ProtocalTaskResultView {
 public:
  // If the player's level is too low, this only tells which one is needed; if the screen is
  // already open, it does nothing.
  void initAppendBgView();

  void tabButtonAction(int tab) override;
  void appendBgViewDismiss() override;

  // Attaching
  void srcGeneralClick(int position) override;
  void appendGeneralClick(int position) override;
  void appendGeneralDetailClick(int position) override;
  void gotoCancelAppend(Object*) override;

  // Obtaining
  void selectAppendGeneralClick(int offer, int good) override;
  void detailClikCallback(int offer) override;
  void changeAppendBtnClick(int offer) override;
  void gotoCardList(Object*, const TASK_RESULT_SHOW_INFO& reward) override;

  void appendChipBuyClick(int chip) override;

 private:
  // Shows the view of the current tab and hides the others; to be called whenever the tab changes
  // or a view is added.
  void showTab();
  void teamChanged(const TeamResponse& reply, bool hasNewSoul);
  void showOffers(const PossessedResponse& reply);
  void obtained(AppendLogic::Offer& offer, const PossessedResponse& reply);
  void showChips(const PossessedResponse& reply);
  // Serves both a bought chip and an offer whose award is a box.
  void showBought(const PossessedResponse& reply);

  OpenScreen<AppendBgView> appendBgView;
  OpenScreen<AppendView> appendView;
  // Empty until the first reply with offers, unlike appendView, which waits for no request.
  OpenScreen<AppendGetView> appendGetView;
  OpenScreen<AppendChipView> appendChipView;
  OpenScreen<HeroCardView> heroCardView;
};
