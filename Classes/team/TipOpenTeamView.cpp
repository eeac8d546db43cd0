#include "team/TipOpenTeamView.h"

#include "data/Records.h"
#include "ui/CommonTipBox.h"

TipOpenTeamView::TipOpenTeamView(int coinType, int amount) {
  auto* box = make<CommonTipBox>();
  const char* coin = coinType == coinGold ? "元宝" : "银币";
  box->setTip("您要花费" + std::to_string(amount) + coin + "\n开启此阵吗？");
  box->setLeftBtn(ButtonKind::green, Caption::ok, {this, [this] { answer(&ProtocalTipOpenTeamView::openTeam); }});
  box->setRightBtn(ButtonKind::green, Caption::back,
                   {this, [this] { answer(&ProtocalTipOpenTeamView::closeTipOpenTeamView); }});
  box->initUI();
  addChild(box);
}

void TipOpenTeamView::answer(void (ProtocalTipOpenTeamView::*report)()) {
  if (Delegate) (Delegate.get()->*report)();
  removeFromParent();
}

void TipOpenTeamView::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->tipOpenTeamViewDismiss();
}
