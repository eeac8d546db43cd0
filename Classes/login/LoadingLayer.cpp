/*
 * Builds a screen that two timers keep moving: one puts the next tip into tip_, the other turns
 * the progress of the current package into the visible width of bar_. The progress is only read
 * from NetManager, which gives the command, its total and what has been received. Nothing here
 * ends the loading; the layer stands until it is removed from outside.
 */
#include "login/LoadingLayer.h"

#include "login/ReadLoadingTipConfig.h"
#include "net/NetManager.h"
#include "protos/commands.h"
#include "ui/AnimationLayer.h"
#include "ui/CCLabelSTF.h"
#include "ui/CCLayerScroll.h"
#include "ui/Layout.h"

namespace {

constexpr Picture pictures[] = {{"loading/LO_lodgo_bg.png", {240, 0}, {0.5f, 0}},
                                {"loading/LO_lodgo_01.png", {120, 446}, {0.5f, 0.5f}, 0.5f}};
constexpr float leastBar = 10;  // points; the rest are parts of the whole
constexpr float mostForTables = 0.9f, duringData = 0.95f;

constexpr const char* builtInTips[] = {
    "小窍门：每周一次的“走马荐诸葛”副本，会掉落举荐书。",
    "小提示：快速开始没有注册的玩家，请不要用其它工具清除游戏数据，否则会丢失账号。",
    "小窍门：连续多日登陆游戏，会得到不错的奖励。",
    "小窍门：争霸的排名是每隔一小时刷新一次的喔！",
    "小提示：请不要与他人共享你的账号。",
    "小提示：争霸和抢夺碎片都会消耗勇气。",
    "小窍门：提高武力可以同时提高将领的斗攻击和斗防御。",
    "小窍门：提高智力可以同时提高将领的计攻击和计防御。",
    "小窍门：提高统率可以提高将领战斗时的兵力值。",
    "小窍门：整编部队可以提高部队的战斗力。",
    "小窍门：尽量给将领配上装备，可以大大提升其战斗力。",
    "小窍门：军阶越高，每天得到的俸禄越多",
    "小窍门：铜雀锁二桥的副本会得到较多的特训。",
    "小窍门：有些稀有的三星、四星将领是需要通过特殊途径获得的。",
    "小窍门：玩家的等级越高，战斗中的三围加成越多。",
    "小窍门：天克地，地克人，人克天。万物皆轮回。",
};

// Each loading screen goes on where the last one stopped.
std::string nextTip() {
  // Static, so the count outlives the layer. Without a table the 17th tip is the first of the 16
  // built-in ones again.
  static unsigned shown = 0;
  auto* table = ReadLoadingTipConfig::getInstance();
  table->createLoadingTipConfig();
  const unsigned index = shown++;
  if (const int count = table->getTipCount(); count > 0) return table->getLoadingTipByIdx(index % count);
  return builtInTips[index % std::size(builtInTips)];
}

}  // namespace

LoadingLayer::LoadingLayer() {
  addBackdrop(this, 255);
  placeAll(this, pictures);

  Sprite* caption = place(this, makePicture("loading/LO_txt_01.png"), {240, 294}, {0.6f, 1});
  const Size words = caption->getContentSize();
  const std::vector<std::string> dots = {"loading/LO_txt_02a.png", "loading/LO_txt_02b.png", "loading/LO_txt_02c.png",
                                         "loading/LO_txt_02d.png"};
  place(caption, AnimationLayer::create(dots, 0.15f, {0, 0}, {0, 0.5f}), {words.width + 10, words.height / 2});

  tip_ = place(this, CCLabelSTF::labelWithString("", {390, 4}, {0, 0}, "Arial", 24), {240, 190}, {0.5f, 1});
  tip_->setColor({255, 0, 0});
  // The label was created empty; this fills it without waiting for the timer.
  showTipChange();
  schedule(&LoadingLayer::showTipChange, 2);

  const Sprite* frame = place(this, makePicture("loading/LO_obj_01.png"), {240, 220}, {0.5f, 0});
  bar_ = place(this, make<CCSpriteClip>("loading/LO_obj_02.png"), {240, frame->getContentSize().height / 2 + 221});
  // Hides the bar until showProcess has something to show.
  bar_->SetClip({0, 0}, {0, 0});
  schedule(&LoadingLayer::showProcess, 0.1f);
}

void LoadingLayer::showTipChange(float) { tip_->setString(nextTip()); }

// While any other command is current the clip stays as it was, so the bar doesn't fall back
// between the tables and the data.
void LoadingLayer::showProcess(float) {
  const auto [command, total, received] = NetManager::getInstance()->getCurPkgProcess();
  const Size size = bar_->getContentSize();
  float width;
  // With a bar 400 wide, 50 of 100 received give 200; 1 of 100 would give 4 and is raised to 10;
  // all 100 stop at 360, which leaves room for the 380 of the data stage. A total of 0 counts as
  // no progress and avoids the division.
  if (command == cmd::loadTables)
    width = std::max(leastBar, size.width * std::min(mostForTables, total > 0 ? float(received) / total : 0));
  else if (command == cmd::loadData)
    width = size.width * duringData;
  else
    return;
  bar_->SetClip({0, 0}, {width, size.height});
}
