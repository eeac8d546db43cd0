/*
 * Builds a two-button question with the price in it, and passes a yes to the delegate before
 * closing.
 */
#include "team/TipOpenTeamView.h"

#include "data/Records.h"
#include "ui/CommonTipBox.h"

TipOpenTeamView::TipOpenTeamView(int coinType, int amount) {
  auto* box = make<CommonTipBox>();
  // Every type other than coinGold is worded as silver.
  const char* coin = coinType == coinGold ? "元宝" : "银币";
  box->setTip("您要花费" + std::to_string(amount) + coin + "\n开启此阵吗？");
  box->setLeftBtn(ButtonKind::green, Caption::ok, {this, &TipOpenTeamView::open});
  box->setRightBtn(ButtonKind::green, Caption::back, {this, &TipOpenTeamView::removeFromParent});
  box->initUI();
  addChild(box);
}

void TipOpenTeamView::open() {
  if (Delegate) Delegate->openTeam();
  removeFromParent();
}
