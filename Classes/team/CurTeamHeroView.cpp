/*
 * Acts as the delegate of a row of five buttons: it supplies the head for a position when the row
 * asks for one, and passes the tapped position on to the team screen.
 */
#include "team/CurTeamHeroView.h"

#include "team/TeamCtr.h"
#include "team/TeamHead.h"
#include "team/TeamLogic.h"
#include "ui/Layout.h"
#include "ui/PlayerNumbers.h"

static constexpr int positions = 5;

CurTeamHeroView::CurTeamHeroView() {
  HeadView = place(this, MultiButtons::createMultiButtons(positions, 0, 0, 0, {8, 0}, this), {0, 0}, {0, 0});
  TeamLogic::getInstance()->updateTeamIfNeed();
  keepCurrent(this, {"TEAM_VALUE_CHANGE"}, [this] { resetHeadsInfo(); });
}

void CurTeamHeroView::resetHeadsInfo() {
  HeadView->reload();
  // The row may come out at another size after a reload, and whoever places this layer by an
  // anchor depends on the size being right.
  setContentSize(HeadView->getContentSize());
}

Sprite* CurTeamHeroView::getMultiButtonsSprites(int position, MultiButtons*) {
  TeamLogic* logic = TeamLogic::getInstance();
  return makeTeamHead(logic->genHeroDataForViewInCurTeam(position), logic->getTeamHeroIsLock(position),
                      position == logic->getUpHeroByLevel(Player::getInstance()->getLevel()));
}

void CurTeamHeroView::multiButtonsAction(int position, MultiButtons*) {
  if (!IsCanTouch) return;
  selectBottomButton(-1);
  TeamCtr::getInstance()->initTeamView(position);
}
