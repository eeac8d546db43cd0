/*
 * Builds the screen on which a player sets his line-up and sees the stakes, and hands his decision
 * to Delegate. Each constructor calls build first, because it creates the panel that the add
 * methods fill, and then adds either the dancer's box or the opponents and stakes. The two main
 * buttons only pass the call on: the screen neither starts the fight nor closes itself, and onExit
 * reports its end. The dancers' switch works through a stored setting, which AddDancerFrame reads
 * when it builds the show before a battle.
 */
#include "fight/FightAssignLayer.h"

#include "app/NumberTexts.h"
#include "contest/ReadPatternConfig.h"
#include "data/Player.h"
#include "data/PlayerWarInfo.h"
#include "data/Records.h"
#include "engine/Settings.h"
#include "fight/DancerMood.h"
#include "fight/FightLineupHelpLayer.h"
#include "fight/FightLineupLayer.h"
#include "fight/FightLogic.h"
#include "fight/FightTexts.h"
#include "ui/ui.h"

using fightTexts::write;

namespace {

constexpr Color green{0, 255, 0}, pale{255, 170, 150};
constexpr float own = 118, enemys = 362;  // columns of the two names
// In the layer's coordinates, not the panel's. The same rectangle places the switch's two pictures
// and is tested in touchBegan, so they move together.
const Rect displaySwitch{268, 558, 64, 42};
constexpr float headSize = 76;

void addLevel(Node* header, int level, float x) {
  Sprite* badge = place(header, makePicture("SH_UI_TXT_01a.png"), {x, 16}, {0, 0.5f});
  place(badge, make<BitmapLabel>(std::to_string(level), "Font/smallLevelFont.fnt"),
        {badge->getContentSize().width, -10}, {0, 0});
}

// A row of what is won or lost: merit and money.
void addStake(Node* box, int merit, int rewardType, int coins, float y) {
  // The sign stands apart from the number: a merit of -5 reads 勇名 - 5, and 0 reads 勇名 + 0.
  write(box, std::string("勇名 ") + (merit < 0 ? "- " : "+ ") + std::to_string(std::abs(merit)), 18, {112, y},
        {0, 0.5f});
  place(box, CommonSprite::genCoinSpByType(convertCommonTypeToCoinType(rewardType)), {216, y}, {0, 0.5f});
  write(box, withSign(coins), 18, {250, y}, {0, 0.5f});
}

}  // namespace

FightAssignLayer::FightAssignLayer() {
  build();
  addDancer();
  write(panel, "拖动将领头像以调整阵型。", 16, {42, 400}, {0, 0});
  write(panel, "当前排有部队时，后排部队受到的伤害减少25%。", 16, {42, 378}, {0, 0});
  place(panel,
        Buttons::create("war/ZB_UI_ban_03.png", "war/ZB_UI_ban_03a.png", {this, &FightAssignLayer::LineupHelpClick}),
        {406, 428});
}

FightAssignLayer::FightAssignLayer(const Enemy& enemy) {
  build();
  Sprite* header = addOpponents(enemy.nickname());
  const PlayerWarInfo* standing = Player::getInstance()->getWarInfo();
  write(header, standing->getGradeName(), 16, {own, 18});
  write(header, enemy.gradename(), 16, {enemys, 18});
  write(panel, rankText(standing->getWarOrderNo()), 14, {own, 556}, {0.5f, 0});
  write(panel, rankText(enemy.orderno()), 14, {enemys, 556}, {0.5f, 0});
  Sprite* stakes = addStakes(true);
  // The heights belong to the titles that addStakes puts at 148 and 60: the row for a win goes
  // under the first, the row for a defeat under the second.
  addStake(stakes, enemy.succaddym(), enemy.succaddcointype(), enemy.succaddcoinvalue(), 108);
  addStake(stakes, enemy.failaddym(), enemy.failaddcointype(), enemy.failaddcoinvalue(), 28);
}

// ChipPlayer_ is a copy, so getChipPlayer doesn't depend on the caller's message living on.
FightAssignLayer::FightAssignLayer(const ChipPlayer& opponent, int chipId, int coinNum) : ChipPlayer_(opponent) {
  build();
  Sprite* header = addOpponents(opponent.playername());
  addLevel(header, Player::getInstance()->getLevel(), 88);
  addLevel(header, opponent.level(), 330);
  write(panel, "小贴士：抢夺等级越高的玩家，成功率越高。", 16, {panel->getContentSize().width / 2, 560});
  auto* chips = ReadPatternConfig::getInstance();
  chips->createPatternConfig();
  const ChipConfig* chip = chips->getChipConfigById(chipId);
  // With coinNum 0 the title for a defeat and the coin row are both left out.
  Sprite* stakes = addStakes(coinNum != 0);
  // If the table has no such chip, the line is just 概率获得, without a name.
  write(stakes, !chipId ? "可以抢到对手部分银币。" : "概率获得" + (chip ? chip->getChipName() : ""), 18, {192, 112});
  if (coinNum == 0) return;
  Sprite* coin = place(stakes, makePicture("SH_UI_obj_01.png"), {158, 28}, {0, 0.5f});
  write(coin, std::to_string(coinNum), 18, {39, 5}, {0, 0});
}

void FightAssignLayer::build() {
  addShade(this);
  panel = place(this, makePicture("SH_UI_aban_04f.png"), {VarnelScreenWidth / 2.f, 86}, {0.5f, 0});
  place(panel, make<FightLineupLayer>(), {47, 92}, {0, 0});
  place(panel, Buttons::create(ButtonKind::green, Caption::sendOut, {this, &FightAssignLayer::fightClikCallback}),
        {370, 58});
  place(panel, Buttons::create(ButtonKind::red, Caption::back, {this, &FightAssignLayer::closeFightAssignLayer}),
        {106, 58});
}

// Returns the header so that the constructors can add grades or levels below the names.
Sprite* FightAssignLayer::addOpponents(const std::string& name) {
  Sprite* header =
      place(panel, makePicture("generalSelect/XJ_ui_fban_05.png"), {panel->getContentSize().width / 2, 572}, {0.5f, 0});
  const Size size = header->getContentSize();
  place(header, makePicture("SH_UI_TXT_03.png"), {size.width / 2, size.height / 2});
  write(header, Player::getInstance()->getNickname(), 20, {own, 42});
  write(header, name, 20, {enemys, 42});
  return header;
}

Sprite* FightAssignLayer::addStakes(bool canLose) {
  Sprite* box = place(panel, makePicture("SH_UI_aban_04d.png"), {panel->getContentSize().width / 2, 374}, {0.5f, 0});
  const float middle = box->getContentSize().width / 2;
  // The two ornaments are anchored by their inner edges, 58 from the middle on either side, which
  // leaves 116 between them for the title.
  const auto addTitle = [=](const char* title, float y) {
    const Picture row[] = {{"SH_UI_11c.png", {middle - 58, y}, {1, 0.5f}},
                           {"SH_UI_11c.png", {middle + 58, y}, {0, 0.5f}, 1, true},
                           {title, {middle, y}}};
    placeAll(box, row);
  };
  addTitle("fight/ZD_ui_obj_01.png", 148);
  if (canLose) addTitle("fight/ZD_ui_obj_02.png", 60);
  return box;
}

void FightAssignLayer::addDancer() {
  const float middle = panel->getContentSize().width / 2;
  const DancerInfo* dancer = FightLogic::getInstance()->getDancerInfo();
  // Without a dancer one picture takes the place of the box, and neither attributes nor switch
  // pictures are built.
  if (!dancer) {
    place(panel, makePicture("task/B_ZUI_DTXT_02.png"), {middle, 460}, {0.5f, 0});
    return;
  }
  Sprite* box = place(panel, makePicture("task/B_ZUI_DTXT_03.png"), {middle, 460}, {0.5f, 0});
  Sprite* head = place(box, makeDancerHead(*dancer), {16, 106}, {0, 0});
  // Fits the height to 76: a picture 152 high is scaled by 0.5. The lower limit of 1 keeps a
  // picture without height from causing a division by zero.
  head->setScale(headSize / std::max(1.f, head->getContentSize().height));
  write(box, dancer->dancername(), 12, {16 + headSize / 2, 108}, {0.5f, 0});
  write(box, "LV." + std::to_string(dancer->level()), 18, {158, 124}, {0, 0}, yellow);

  const struct {
    const char* name;
    int value, increase;
  } attributes[] = {{"武力:", dancer->force(), dancer->forceinc()},
                    {"智力:", dancer->intelligence(), dancer->intelligenceinc()},
                    {"统帅:", dancer->commander(), dancer->commanderinc()}};
  float y = 147;
  for (const auto& [name, value, increase] : attributes) {
    Label* line = write(box, name + std::to_string(value), 14, {258, y}, {0, 0}, yellow);
    // A child of the line itself, so it starts where that text ends, whatever its width; an
    // increase of 0 isn't shown.
    if (increase) write(line, "+" + std::to_string(increase), 14, {line->getContentSize().width, 0}, {0, 0}, green);
    y -= 18;
  }
  write(box, "属性效果：", 16, {108, 82}, {1, 0});
  write(box, dancer->nowattributevalue(), 16, {108, 82}, {0, 0}, yellow);
  write(box, "心情：", 16, {168, 56}, {0, 0}, yellow);
  addMood(box, *dancer, {230, 66});

  write(box, "舞姬战前动画", 16, {234, 27}, {1, 0.5f}, pale);
  const Vec2 corner{displaySwitch.x, displaySwitch.y};
  // The default of true has to match the one in wuJiDisplaySwitch and AddDancerFrame, or a player
  // who never touched the switch would see a state that the battle doesn't follow.
  const bool isOn = settings::getBool(dancerShowSetting, true);
  SpriteOpen = place(this, makePicture("task/B_ZUI_DTXT_04a.png"), corner, {0, 0});
  SpriteClose = place(this, makePicture("task/B_ZUI_DTXT_04b.png"), corner, {0, 0});
  SpriteOpen->setVisible(isOn);
  SpriteClose->setVisible(!isOn);
}

bool FightAssignLayer::touchBegan(const Touch& touch) {
  if (displaySwitch.contains(touch.in(*this))) wuJiDisplaySwitch();
  return true;
}

void FightAssignLayer::wuJiDisplaySwitch() {
  const bool isOn = !settings::getBool(dancerShowSetting, true);
  // Saved at once, so the choice holds for later battles even if the player goes back now.
  settings::setBool(dancerShowSetting, isOn);
  if (!SpriteOpen) return;
  SpriteOpen->setVisible(isOn);
  SpriteClose->setVisible(!isOn);
}

void FightAssignLayer::LineupHelpClick() {
  auto* box = make<CommonTipBox>();
  box->setTitleSpName("fight/B_UI_WEN_13.png");
  box->setTip(FightLineupHelpLayer::rules() + "\n\n" + FightLineupHelpLayer::advice);
  box->setTipAnchorPos({0, 0});
  box->setType(2);
  box->setMidBtn(ButtonKind::green, Caption::ok);
  box->initUI();
  // The box is added to g_gameMidBg and not to this screen, so it isn't bound to the screen's
  // life.
  g_gameMidBg->addChild(box);
}

void FightAssignLayer::fightClikCallback(Buttons* button) {
  // Delegate is held weakly and may be unset; the button then does nothing.
  if (Delegate) Delegate->fightClikCallback(button);
}

void FightAssignLayer::closeFightAssignLayer() {
  if (Delegate) Delegate->closeFightAssignLayer();
}

void FightAssignLayer::onExit() {
  CommonTouchLayer::onExit();
  // Runs however the screen is removed, by a button or not. The base class finishes first, so
  // telling the delegate is the last step.
  if (Delegate) Delegate->fightAssignLayerDismiss(this);
}
