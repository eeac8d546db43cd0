/*
 * Plays a short show of lights around a logo, then reveals a panel with the rewards, the old and
 * new limits and, if something was opened, a frame for it. The constructor builds all of it
 * hidden; playLights queues timed steps that show, move and hide the sprites, and one of the last
 * calls showPanel. The value opened_ decides the panel's height, the frame's content, the buttons
 * and where the look button leads. Taps count only once the last step has set canClose_.
 */
#include "main/LvUpView.h"

#include "app/NumberTexts.h"
#include "contest/war/WarCtr.h"
#include "data/hub/CCDataCenter.h"
#include "data/Numbers.h"
#include "data/Player.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadPlayerConfig.h"
#include "find/FindCtr.h"
#include "guide/GuideQuests.h"
#include "task/TaskCtr.h"
#include "team/TeamLogic.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr Color cream{255, 255, 196}, green{0, 255, 0};
constexpr float middle = 240;

// What a level opens. A guide quest may be waiting for the player to go there.
constexpr int recasting = 13, lineupPosition = 100;
// A quest of 0 means that no guide quest leads there. open is a plain function pointer, so its
// lambda cannot capture anything; it reaches its target through singletons.
struct Feature {
  int code;
  const char* icon;
  int quest;
  void (*open)();
};
const Feature features[] = {
    {5, "MainLayer/Z_UI_WEN_01g.png", guide::treasure, [] { CCDataCenter::getInstance()->goToPattern(); }},
    {6, "MainLayer/Z_UI_WEN_01o.png", guide::war, [] { WarCtr::getInstance()->gotoWarView(); }},
    {7, "find/X_UI_icon_06.png", 0, [] { FindCtr::getInstance()->initFindLogic(3, FindCtr::hubEntry); }},
    {8, "MainLayer/Z_UI_WEN_01m.png", 0, [] { TaskCtr::getInstance()->gotoCopyListView(); }},
    {9, "MainLayer/Z_UI_WEN_01q.png", 0, [] { CCDataCenter::getInstance()->goToRank(); }},
};
// Null for 0, for recasting and for lineup positions. The callers take null as the sign to try
// those cases.
const Feature* featureOf(int code) {
  for (const Feature& feature : features)
    if (feature.code == code) return &feature;
  return nullptr;
}

// True while one of these three quests stands at 0 or 1.
bool isQuestWaiting() {
  for (const int quest : {guide::companion, guide::war, guide::treasure})
    if (guide::at(quest, 0) || guide::at(quest, 1)) return true;
  return false;
}

// One line of the comparison. The function is applied to the player before and after, so both
// numbers come from the same rule.
struct Limit {
  float y;
  const char* name;
  int (*of)(const Player&);
};
// Lines stand 30 apart, from 143 down to 23. The barracks line adds two counts in 64 bits and
// clamps the sum, as it might not fit into an int.
constexpr Limit limits[] = {
    {143, "战力系数", [](const Player& player) { return player.getZdl(); }},
    {113, "勇气上限", [](const Player& player) { return player.getCourageMax(); }},
    {83, "上阵将领",
     [](const Player& player) { return TeamLogic::getInstance()->getUpHeroByLevel(player.getLevel()); }},
    {53, "扩充军营",
     [](const Player& player) { return clampToInt(int64_t{player.getCardMax()} + player.getExtPackageCount()); }},
    {23, "争霸次数", [](const Player& player) { return player.getWarInfo()->getMaxWarTimes(); }},
};

constexpr int sixDigits = 100000;  // from there on an amount is shortened

// The great window, as high as what it holds: its upper part on its lower edge.
Node* makeWindow(float height) {
  constexpr float edge = 50;
  auto* window = make<Node>();
  // A negative `from` counts from the picture's bottom. At a height of 437 the lowest 50 rows go
  // to y 0 and the top 387 rows above them. The size is read before setTextureRect, which changes
  // it. The picture must have at least height - 50 rows.
  const auto add = [&](float from, float length, float y) {
    Sprite* part = makePicture("SH_UI_aban_04f.png");
    const Size size = part->getContentSize();
    part->setTextureRect({0, from < 0 ? size.height + from : from, size.width, length});
    place(window, part, {0, y}, {0, 0});
    window->setContentSize({size.width, height});
  };
  add(-edge, edge, 0);
  add(0, height - edge, edge);
  return window;
}

// A heading between two clouds at the top of a frame.
void addHeading(Node* frame, const std::string& text) {
  const Size size = frame->getContentSize();
  const float x = size.width / 2, y = size.height - 10;
  placePicture(frame, {"SH_UI_11c.png", {x - 110, y}, {0.5f, 1}});
  placePicture(frame, {.name = "SH_UI_11c.png", .position = {x + 110, y}, .anchor = {0.5f, 1}, .flipX = true});
  place(frame, makeText(text, 24, yellow), {x, y - 2}, {0.5f, 1});
}

}  // namespace

// playLights comes last because its steps use the panel and the sprites that the calls before it
// create.
LvUpView::LvUpView(int opened, const Player& before, const Player& now) : opened_(opened) {
  holdPopUps(this);
  addBackdrop(this);
  addPanel(before, now);
  addLights();
  playLights();
}

// --- The panel

void LvUpView::addPanel(const Player& before, const Player& now) {
  // Hung by its top edge, so the higher window grows downward: at 437 it ends at y 245, at 611 at
  // y 71.
  panel_ = place(this, makeWindow(opened_ ? 611 : 437), {middle, 682}, {0.5f, 1});
  panel_->setVisible(false);
  const Size size = panel_->getContentSize();
  place(panel_, CommonSprite::genLvSprite(1, before.getLevel()), {108, size.height - 70}, {0, 1});
  placePicture(panel_, {"LevelUp/SJ_UI_01.png", {222, size.height - 68}, {0, 1}});
  place(panel_, CommonSprite::genLvSprite(1, now.getLevel()), {272, size.height - 70}, {0, 1});

  Sprite* frame = place(panel_, makePicture("SH_UI_aban_04e.png"), {size.width / 2, size.height - 105}, {0.5f, 1});
  addHeading(frame, "升级奖励");
  addRewards(frame, now);
  addLimits(frame, before, now);
  if (opened_) addOpened();
}

// The amounts come from the table's row for the new level. If there is no such row, the player's
// present coins, gold and energy stand in their place. Energy is written in full, the other two
// are shortened from sixDigits on.
void LvUpView::addRewards(Node* frame, const Player& now) {
  const auto add = [frame](const char* icon, float x, const std::string& amount) {
    Sprite* sprite = place(frame, makePicture(icon), {x, 190}, {0, 0.5f});
    const Size size = sprite->getContentSize();
    place(sprite, makeText(amount, 20, yellow), {size.width + 2, size.height / 2}, {0, 0.5f});
  };
  const PlayerConfig* level = ReadPlayerConfig::getInstance()->getPlayerConfigByLevel(now.getLevel());
  add("SH_UI_obj_01.png", 44, shortAmount(level ? level->getCoinReward() : now.getCoinCount(), sixDigits));
  add("SH_UI_obj_02.png", 165, shortAmount(level ? level->getGoldReward() : now.getGoldCount(), sixDigits));
  add("SH_UI_obj_03.png", 272, std::to_string(level ? level->getEnertyReward() : now.getEnergyCur()));
}

void LvUpView::addLimits(Node* frame, const Player& before, const Player& now) {
  for (const Limit& limit : limits) {
    const int old = limit.of(before), current = limit.of(now);
    place(frame, makeText(limit.name, 20, cream), {45, limit.y}, {0, 0});
    place(frame, makeText(std::to_string(old), 20, cream), {174, limit.y}, {0, 0});
    placePicture(frame, {"LevelUp/SJ_UI_01.png", {223, limit.y}, {0, 0}});
    // Any difference counts, and the new value then turns green and larger.
    const bool grown = old != current;
    place(frame, makeText(std::to_string(current), grown ? 22 : 20, grown ? green : cream), {292, limit.y}, {0, 0});
  }
}

// A feature from the table gets its icon and one button in the middle. Recasting gets a text and
// no button. Above lineupPosition the rest is the position: 103 announces position 3, with the
// look button 100 to the right of the middle and the other one 100 to the left.
void LvUpView::addOpened() {
  const Size panel = panel_->getContentSize();
  Sprite* frame = place(panel_, makePicture("SH_UI_aban_04d.png"), {panel.width / 2, panel.height - 385}, {0.5f, 1});
  addHeading(frame, "本级新开启");
  const float x = frame->getContentSize().width / 2;
  const auto addLook = [&](float at) {
    place(frame, Buttons::create(ButtonKind::green, Caption::goAndSee, {this, &LvUpView::lookBtnClick}), {at, 8},
          {0.5f, 0});
  };
  if (const Feature* feature = featureOf(opened_)) {
    placePicture(frame, {feature->icon, {x, 95}, {0.5f, 0.5f}, 0.78f});
    addLook(x);
  } else if (opened_ == recasting) {
    place(frame, makeText("装备重铸", 24, cream), {x, frame->getContentSize().height / 2});
  } else if (opened_ > lineupPosition) {
    const std::string position = std::to_string(opened_ - lineupPosition);
    place(frame, makeText("新开启第" + position + "阵位", 24, cream), {x, 100});
    addLook(x + 100);
    place(frame, Buttons::create(ButtonKind::red, Caption::gotIt, {this, &LvUpView::knowBtnClick}), {x - 100, 8},
          {0.5f, 0});
  }
}

// --- The lights

void LvUpView::addLights() {
  // Beams and streaks at 0 lie under the logo at 1; burst, flash and rays at 2 lie over it.
  const auto add = [this](const std::string& name, int z = 0) {
    Sprite* light = place(this, makePicture("LevelUp/" + name), {0, 0}, z);
    light->setVisible(false);
    return light;
  };
  leftBeam_ = add("SJ_UI_light_01.png");
  rightBeam_ = add("SJ_UI_light_01.png");
  rightBeam_->setFlipX(true);
  logo_ = add("SJ_logo_01.png", 1);
  largeLogo_ = add("SJ_logo_01_big.png", 1);
  burst_ = add("SJ_UI_light_03.png", 2);
  flash_ = add("SJ_UI_light_02.png", 2);
  rays_ = add("SJ_UI_light_04.png", 2);
  for (int i = 0; i < 3; ++i) {
    // Picks the letter by index, giving 05a, 05b and 05c.
    const std::string name = std::string("SJ_UI_light_05") + "abc"[i] + ".png";
    streaks_[i] = add(name);
    // A streak has two halves. The sprite itself is the mirrored left one, anchored at its lower
    // right corner; its child is the unmirrored right one, starting at that edge. Placing the
    // sprite at the middle of the screen therefore centres the whole.
    streaks_[i]->setFlipX(true);
    streaks_[i]->setAnchorPoint(1, 0);
    placePicture(streaks_[i], {("LevelUp/" + name).c_str(), {streaks_[i]->getContentSize().width, 0}, {0, 0}});
  }
}

void LvUpView::playLights() {
  const auto show = [](Node* node, float y) {
    node->setPosition(middle, y);
    node->setVisible(true);
  };
  const auto hide = [](std::initializer_list<Node*> nodes) {
    for (Node* node : nodes) node->setVisible(false);
  };
  // The right beam mirrors the left one about the middle: x 116 puts it at 364, and at 240 they
  // meet.
  const auto moveBeams = [this](float x) {
    for (Node* beam : {leftBeam_, rightBeam_}) beam->setVisible(true);
    leftBeam_->setPosition(x, 496);
    rightBeam_->setPosition(2 * middle - x, 496);
  };

  // The child half has its opacity set separately, so that both halves fade alike.
  const auto fade = [](Node* light, int opacity) {
    light->setOpacity(opacity);
    for (Node* half : light->getChildren()) half->setOpacity(opacity);
  };

  std::vector<Action*> steps;
  // The change comes first and the delay after it, so `seconds` is how long the new picture
  // stands.
  const auto step = [&](float seconds, std::function<void()> change) {
    steps.push_back(act::call({this, change}));
    steps.push_back(act::delay(seconds));
  };
  // The steps run after playLights has returned, so they capture the helper lambdas by value. The
  // panel appears after 1.3 seconds, and canClose_ is decided 0.1 seconds later.
  step(0.1f, [=] { moveBeams(-60); });
  step(0.1f, [=] { moveBeams(116); });
  step(0.1f, [=, this] { moveBeams(154), show(largeLogo_, 503); });
  step(0.2f, [=, this] { moveBeams(middle), hide({largeLogo_}), show(logo_, 503); });
  step(0.1f, [=, this] { hide({leftBeam_, rightBeam_}), show(streaks_[0], 420); });
  step(0.1f, [=, this] { hide({streaks_[0]}), show(streaks_[1], 420), show(burst_, 520); });
  step(0.1f, [=, this] { hide({streaks_[1], burst_}), show(streaks_[2], 420), show(flash_, 520); });
  step(0.1f, [=, this] { hide({flash_}), show(rays_, 520), fade(streaks_[2], 128); });
  step(0.1f, [=, this] { fade(streaks_[2], 64), fade(rays_, 128); });
  step(0.1f, [=, this] { hide({streaks_[2], rays_}); });
  step(0.1f, [=, this] { show(logo_, 543); });
  step(0.1f, [=, this] { show(logo_, 593); });
  step(0.1f, [=, this] { show(logo_, 686), showPanel(); });
  const bool hasButton = featureOf(opened_) || opened_ > lineupPosition;  // which a guide quest may want to be pressed
  // If there is a button and a guide quest is waiting, a tap elsewhere must not close the view, or
  // the player would miss the way the quest points to. The quest is looked up when this step runs,
  // not when the view is made.
  step(0, [=, this] { canClose_ = !hasButton || !isQuestWaiting(); });
  run(act::sequence(steps));
}

// The event goes out after the panel has become visible, so listeners find it on screen.
void LvUpView::showPanel() {
  panel_->setVisible(true);
  circleLogo();
  EventHub::getInstance()->pushEvent("PLAYER_LEVEL_UP_SHOW", this);
}

// A light runs round the edge of the logo, a step every tenth of a second.
void LvUpView::circleLogo() {
  // Fractions of the logo's size, with y pointing up: along the bottom to the left, up, along the
  // top to the right, and down. Eight places make a round of 0.8 seconds.
  static constexpr Vec2 places[] = {{0.65f, 0}, {0.35f, 0}, {0, 0.3f}, {0, 0.7f},
                                    {0.35f, 1}, {0.65f, 1}, {1, 0.7f}, {1, 0.3f}};
  Sprite* across = place(logo_, makePicture("LevelUp/SJ_UI_light_06.png"), {0, 0});
  Sprite* upright = place(logo_, makePicture("LevelUp/SJ_UI_light_06a.png"), {0, 0});
  const Size size = logo_->getContentSize();
  std::vector<Action*> actions;
  for (const Vec2 spot : places) {
    const auto shine = [=] {
      // Exact comparison works because the edges are written as literal 0 and 1. One of the two
      // sprites is visible at a time, the upright one on the left and right edges.
      const bool isSide = spot.x == 0 || spot.x == 1;
      across->setVisible(!isSide);
      upright->setVisible(isSide);
      (isSide ? upright : across)->setPosition(spot.x * size.width, spot.y * size.height);
    };
    actions.push_back(act::call({logo_, shine}));
    actions.push_back(act::delay(0.1f));
  }
  logo_->run(act::repeatForever(act::sequence(actions)));
}

// --- The ways out

void LvUpView::touchEnded(const Touch&) {
  // Ignored until the lights are over, so a tap cannot cut them short.
  if (canClose_) knowBtnClick();
}

// The delegate hears closeLvUpView first and lvUpViewDismiss from onExit when the view is removed.
void LvUpView::knowBtnClick() {
  if (Delegate) Delegate->closeLvUpView();
  removeFromParent();
}

// The view leaves before the next screen opens. keep holds it alive meanwhile, as opened_ is still
// read after the removal. Without a feature, a companion quest at 0 goes before the lineup.
// Otherwise the position becomes an index from 0: 103 opens index 2. closeLvUpView is not sent on
// this way out.
void LvUpView::lookBtnClick() {
  const KeepAlive keep(this);
  removeFromParent();
  if (const Feature* feature = featureOf(opened_)) {
    if (feature->quest && guide::currentQuest() == feature->quest) guide::removeHole();
    feature->open();
  } else if (guide::at(guide::companion, 0)) {
    guide::removeHole();
    CCDataCenter::getInstance()->relativeGeneralRequest();
  } else {
    CCDataCenter::getInstance()->goToTeamByIdx(opened_ - lineupPosition - 1, 0);
  }
}

// Runs for both buttons and for a removal from outside.
void LvUpView::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->lvUpViewDismiss();
}
