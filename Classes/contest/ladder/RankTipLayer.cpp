/*
 * Shows the end of a battle in a small window over a backdrop. The wording goes by whether it was
 * won and whether the opponent stood higher. While shown it claims every touch, but one in the
 * first half second doesn't close it.
 */
#include "contest/ladder/RankTipLayer.h"

#include "ui/Layout.h"
#include "ui/MBasicLayer.h"
#include "ui/UnaskedPopUp.h"

namespace {

// In cocos2d the lower number gets the touch first.
constexpr int abovePopUps = -999;

// The place is named only after a win upward; with 7 it ends in "第7名". The other three cases
// ignore `rank`.
std::string verdict(bool isWon, bool isUpward, int rank) {
  if (isWon) return isUpward ? "您的排名升至第" + std::to_string(rank) + "名" : "这不是切菜嘛！";
  return isUpward ? "强化自己的队伍再来试试." : "晕倒，被菜切了！";
}

}  // namespace

RankTipLayer::RankTipLayer(bool isWon, bool isUpward, int rank) {
  setTouchPriority(abovePopUps);
  holdPopUps(this);
  addBackdrop(this, 128);
  auto* panel = place(this, MBasicLayer::create(FrameStyle::window, 410, 170), {240, 400}, {0.5f, 0.5f});
  place(panel, makePicture("SH_UI_11c.png"), {115, 120});
  place(panel, makePicture("SH_UI_11c.png"), {295, 120})->setFlipX(true);
  place(panel, makePicture(isWon ? "rank/PM_UI_txt_08.png" : "rank/PM_UI_txt_09.png"), {205, 120});
  place(panel, makeText(verdict(isWon, isUpward, rank), 20, {88, 57, 36}, bold), {205, 70});
}

bool RankTipLayer::touchBegan(const Touch&) {
  if (!isShown()) return false;
  if (engine::clock::now() - opened > 0.5) removeFromParent();
  return true;
}
