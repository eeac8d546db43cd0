/*
 * Shows a panel with one button for each team and passes the choice to the Delegate. An open team
 * leads to selectTeam(), a closed one to gotoTipOpenTeam(). A touch beside the panel closes the
 * view, and onExit() reports its end however it leaves the screen.
 */
#include "team/ChangeTeamView.h"

#include "team/TeamLogic.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

namespace {

constexpr Caption captions[] = {Caption::firstTeam, Caption::secondTeam, Caption::thirdTeam, Caption::fourthTeam};
constexpr float gap = 18;

}  // namespace

void ChangeTeamView::setInfo(const std::array<bool, teams>& open) {
  removeAllChildren();
  addShade(this);
  panel = place(this, makePicture("SH_UI_aban_04b.png"), {VarnelScreenWidth / 2.f, 270}, {0.5f, 0});
  const Size size = panel->getContentSize();
  auto* plate = place(panel, makePicture("SH_UI_aban_04a.png"), {size.width / 2, size.height - 30}, {0.5f, 0});
  const Size plateSize = plate->getContentSize();
  place(plate, makeText("切换阵型", 24, yellow), {plateSize.width / 2, plateSize.height / 2});

  // getCurTeam() counts from 1, while the buttons, and the numbers given to the Delegate, count
  // from 0.
  const int current = TeamLogic::getInstance()->getCurTeam() - 1;
  for (int team = 0; team < teams; ++team) {
    auto* button = Buttons::create(open[team] ? ButtonKind::red : ButtonKind::locked, captions[team],
                                   {this, [this, team, isOpen = open[team]] { changeClick(team, isOpen); }});
    const Size buttonSize = button->getContentSize();
    // Centres the column on the panel, first team on top: with four teams the offsets are 1.5,
    // 0.5, -0.5 and -1.5 steps.
    const Vec2 position{size.width / 2, size.height / 2 + ((teams - 1) / 2.f - team) * (buttonSize.height + gap)};
    place(panel, button, position);
    if (team >= 2) {  // they are opened one after the other
      // A team reacts only when the one before it is open. While closed it is shown only if Type
      // is set.
      if (!open[team - 1]) button->setDisabled();
      button->setVisible(Type || open[team]);
    }
    if (team == current)
      place(panel, makeText("当前阵容为", 20), position - Vec2{buttonSize.width / 2 + 4, 0}, {1, 0.5f});
  }
}

void ChangeTeamView::changeClick(int team, bool isOpen) {
  if (!Delegate) return;
  if (isOpen)
    Delegate->selectTeam(team);
  else
    Delegate->gotoTipOpenTeam(team);
}

bool ChangeTeamView::touchBegan(const Touch& touch) {
  if (!isShown()) return false;
  // Touches on the panel are taken too, so they do not reach what lies behind.
  if (!panel || panel->contains(touch.position)) return true;
  if (Delegate) Delegate->closeChangeTeamView();
  removeFromParent();
  return true;
}

void ChangeTeamView::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->changeTeamViewDismiss();
}
