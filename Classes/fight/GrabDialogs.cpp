/*
 * Builds the windows that close a fight, lost or won, one constructor for each occasion. The
 * campaign and the raids put their content into a CommonTipBox, the war contest lays its buttons
 * on a panel of its own. Clicks are mostly passed on to the Delegate, which decides what happens
 * to the dialog, while the ways to the market and to the team screen are taken here. However a
 * dialog leaves the scene, onExit reports it to the Delegate, so an owner has one place to clean
 * up.
 */
#include "fight/GrabDialogs.h"

#include "contest/ReadPatternConfig.h"
#include "data/hub/CCDataCenter.h"
#include "fight/FightTexts.h"
#include "guide/GuideQuests.h"
#include "team/TeamLogic.h"
#include "ui/PlayerNumbers.h"
#include "ui/ui.h"

using fightTexts::write;

namespace {

// The table is created before it is asked, so a dialog can be the first to need it. An unknown id
// gives null, which both callers check.
const ChipConfig* chipOf(const Loot& loot) {
  auto* table = ReadPatternConfig::getInstance();
  table->createPatternConfig();
  return table->getChipConfigById(loot.chipId);
}

std::string nameOf(const Loot& loot) {
  // The silver text carries its own full stop because it ends the sentence of a lost raid. Where
  // the sentence goes on, the caller writes the word without it.
  if (!loot.chipId) return "银币。";
  const ChipConfig* chip = chipOf(loot);
  return chip ? chip->getChipName() : "";
}

// The frame of most of them: a message box that stays.
CommonTipBox* makeBox(int type, Layer* content, Size size) {
  // The box isn't finished here: callers may still set title, delegate and position, and then hand
  // it to show. Neither time nor a touch closes it, so the content or an exit button has to offer
  // a way out.
  content->setContentSize(size);
  auto* box = make<CommonTipBox>();
  box->setNotAutoCloseed(true);
  box->setNotCloseByTouch(true);
  box->setType(type);
  box->setMidLayer(Ref<Node>(content));
  return box;
}

void show(Node* dialog, CommonTipBox* box) {
  // initUI comes after all the setters, so that the box is built with them. A setting added to a
  // dialog belongs before its call of show.
  box->initUI();
  dialog->addChild(box);
}

// The war contest's own panel, with what it has brought.
Sprite* addWarPanel(Node* dialog, const char* picture, float y, const std::string& title, float resultY,
                    const WarResult& result) {
  addShade(dialog);
  // With the anchor at the middle of the lower edge, y is where the panel's bottom lies. The
  // result box is anchored likewise, but resultY counts from the bottom of the panel, whose two
  // pictures leave room for it at different heights.
  Sprite* panel = place(dialog, makePicture(picture), {VarnelScreenWidth / 2.f, y}, {0.5f, 0});
  const Size size = panel->getContentSize();
  Sprite* plate = place(panel, makePicture("SH_UI_aban_04a.png"), {size.width / 2, size.height - 31}, {0.5f, 0});
  const Size inner = plate->getContentSize();
  write(plate, title, 24, {inner.width / 2, inner.height / 2}, {0.5f, 0.5f}, yellow);

  Sprite* box = place(panel, makePicture("SH_UI_aban_04d.png"), {size.width / 2, resultY}, {0.5f, 0});
  write(box, "结果", 20, {192, 128});
  write(box, "勇名" + withSign(result.merit), 20, {96, 78}, {0, 0.5f});
  place(box, CommonSprite::genCoinSpByType(result.coinType), {240, 78});
  write(box, withSign(result.coins), 20, {264, 78}, {0, 0.5f});
  return panel;
}

void addTeamLabel(Node* parent, Vec2 position) {
  // The label starts empty and gets its text only in the callback, which asks TeamLogic anew each
  // time. So the number follows when the line-up is changed while the dialog is open.
  Label* label = write(parent, "", 16, position);
  keepCurrent(label, {"TEAM_VALUE_CHANGE"}, [label] {
    label->setString("当前阵容为第" + std::to_string(TeamLogic::getInstance()->getCurTeam()) + "阵容");
  });
}

}  // namespace

// ---- Lost

grabFailDialogLayer::grabFailDialogLayer() {
  auto* content = make<Layer>();
  place(content, Buttons::create(ButtonKind::red, Caption::fightAgain, {this, &grabFailDialogLayer::grabAgainCallback}),
        {327, 0}, {0.5f, 0});
  place(content, Buttons::create(ButtonKind::red, Caption::replay, {this, &grabFailDialogLayer::playFightCallback}),
        {73, 0}, {0.5f, 0});
  // One row for each piece of advice: the lower edge of its box, its button, its text and the
  // member function that the button calls. Further advice needs only a row, and room within the
  // content's height of 590.
  const struct {
    float y;
    ButtonKind button;
    Caption caption;
    const char* advice;
    void (grabFailDialogLayer::*follow)();
  } advices[] = {
      {66, ButtonKind::red, Caption::recruit, "到集市招募更强的将领可大幅提高战斗力。",
       &grabFailDialogLayer::zxCallback},
      {240, ButtonKind::green, Caption::tipStrengthen, "不断强化将领可大幅提高战斗力。",
       &grabFailDialogLayer::qhCallback},
      {416, ButtonKind::green, Caption::changeEquipment, "穿戴装备和强化装备能大幅提升将领战斗力。",
       &grabFailDialogLayer::tmCallback},
  };
  for (const auto& [y, button, caption, advice, follow] : advices) {
    Sprite* box = place(content, makePicture("SH_UI_aban_04d.png"), {200, y}, {0.5f, 0});
    place(box, Buttons::create(button, caption, {this, follow}), {316, 86});
    place(box, CCLabelSTF::labelWithString(advice, {224, 2}, {0, 0}, "Arial", 20), {24, 86}, {0, 0.5f})
        ->setColor(yellow);
  }
  CommonTipBox* box = makeBox(3, content, {400, 590});
  box->setTitle("你失败了");
  box->setHasExitBtn(true);
  // The box reports its exit button to this dialog, where commonTipBoxExitHandler treats it like a
  // click on a close button.
  box->setDelegate(this);
  box->setAnchorPos({0.5f, 0});
  box->setPos({VarnelScreenWidth / 2.f, 80});
  show(this, box);
}

grabFailDialogLayer::grabFailDialogLayer(const WarResult& result) {
  // There is no CommonTipBox around this panel and so no exit button: closing needs the button
  // that is placed below.
  Sprite* panel = addWarPanel(this, "SH_UI_aban_04f.png", 80, "你失败了", 368, result);
  place(panel, Buttons::create(ButtonKind::green, Caption::fightAgain, {this, &grabFailDialogLayer::grabAgainCallback}),
        {108, 186});
  place(panel,
        Buttons::create(ButtonKind::red, Caption::changeFormation, {this, &grabFailDialogLayer::changeTeamCallback}),
        {350, 186});
  place(panel, Buttons::create(ButtonKind::red, Caption::replay, {this, &grabFailDialogLayer::playFightCallback}),
        {108, 86});
  place(panel, Buttons::create(ButtonKind::red, Caption::boxClose, {this, &grabFailDialogLayer::closeClikCallback}),
        {350, 86});
  place(panel, Buttons::create(ButtonKind::green, Caption::myLineup, {this, &grabFailDialogLayer::myTeamCallback}),
        {panel->getContentSize().width / 2, 268});
  addTeamLabel(panel, {350, 142});
}

grabFailDialogLayer::grabFailDialogLayer(Reason reason, const std::string& opponent, const Loot& loot) {
  addBackdrop(this, 170);  // the list beneath has a button to close it too
  auto* content = make<Layer>();
  // With untold neither branch applies, and the window shows only its buttons and the current
  // line-up.
  if (reason == lost) {
    write(content, "我军不幸战败，未能抢得", 16, {200, 280}, {0.5f, 0});
    write(content, nameOf(loot), 16, {200, 260}, {0.5f, 0});
  } else if (reason == escaped) {
    write(content, "我军虽胜，但" + opponent, 16, {200, 280}, {0.5f, 0});
    // The sentence goes on in the next line, so silver is written here without the full stop that
    // nameOf would add.
    write(content, "带着" + (loot.chipId ? nameOf(loot) : "银币"), 16, {200, 260}, {0.5f, 0});
    write(content, "逃离战场！", 16, {200, 240}, {0.5f, 0});
  }
  place(content, Buttons::create(ButtonKind::green, Caption::myLineup, {this, &grabFailDialogLayer::myTeamCallback}),
        {200, 160});
  place(content,
        Buttons::create(ButtonKind::green, Caption::plunderAgain, {this, &grabFailDialogLayer::grabAgainCallback}),
        {90, 105});
  place(content,
        Buttons::create(ButtonKind::red, Caption::changeFormation, {this, &grabFailDialogLayer::changeTeamCallback}),
        {310, 105});
  place(content, Buttons::create(ButtonKind::red, Caption::replay, {this, &grabFailDialogLayer::playFightCallback}),
        {90, 30});
  place(content, Buttons::create(ButtonKind::red, Caption::boxClose, {this, &grabFailDialogLayer::closeClikCallback}),
        {310, 30});
  addTeamLabel(content, {310, 68});
  show(this, makeBox(2, content, {400, 296}));
}

void grabFailDialogLayer::grabAgainCallback(Buttons* button) {
  // Nothing is closed here, as that is up to the Delegate. It is held weakly: when none is set or
  // it is gone, the click does nothing. The three callbacks below work the same way.
  if (Delegate) Delegate->grabAgainCallback(button);
}

void grabFailDialogLayer::changeTeamCallback(Buttons* button) {
  if (Delegate) Delegate->changeTeamCallback(button);
}

void grabFailDialogLayer::playFightCallback(Buttons* button) {
  if (Delegate) Delegate->playFightCallback(button);
}

void grabFailDialogLayer::closeClikCallback() {
  if (Delegate) Delegate->closeClikCallback();
}

// Unlike the ways out below, this one doesn't remove the dialog.
void grabFailDialogLayer::myTeamCallback() { CCDataCenter::getInstance()->goToTeamByIdx(0, 0); }

void grabFailDialogLayer::zxCallback() {
  // Removing comes first, so onExit has told the Delegate before the next screen is asked for. The
  // parent may have held the last reference, so what follows must not touch members; the same goes
  // for the two callbacks below.
  removeFromParent();
  CCDataCenter::getInstance()->goToZx();
}

void grabFailDialogLayer::qhCallback() {
  removeFromParent();
  CCDataCenter::getInstance()->goToTeamByIdx(0, 0);
  guide::cue(guide::defeat, 0, "SONGWUJIANG:1");
}

void grabFailDialogLayer::tmCallback() {
  removeFromParent();
  CCDataCenter::getInstance()->goToTeamByIdx(0, 1);
}

void grabFailDialogLayer::onExit() {
  // This runs for every way of leaving the scene, also when a parent is taken away, and not just
  // after a button.
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->grabFailDialogLayerDismiss(this);
}

// ---- Won

grabSucccessDialogLayer::grabSucccessDialogLayer(const WarResult& result) {
  // The panel for a victory has its result box lower, at 138, and offers only the replay and
  // closing.
  Sprite* panel = addWarPanel(this, "SH_UI_aban_04b.png", 218, "你胜利了", 138, result);
  place(panel, Buttons::create(ButtonKind::red, Caption::replay, {this, &grabSucccessDialogLayer::replayClikCallback}),
        {110, 68});
  place(panel,
        Buttons::create(ButtonKind::red, Caption::boxClose, {this, &grabSucccessDialogLayer::confirmClikCallback}),
        {352, 68});
}

grabSucccessDialogLayer::grabSucccessDialogLayer(const std::string& opponent, const Loot& loot) {
  auto* content = make<Layer>();
  Sprite* box = place(content, makePicture("SH_UI_aban_04d.png"), {200, 256}, {0.5f, 1});
  // Silver shows just the amount, so loot.silver must be filled in before the dialog is made. A
  // chip shows its picture and whom it came from; if its id isn't in the table, the box stays
  // empty.
  if (!loot.chipId) {
    write(box, "成功抢到对手" + std::to_string(loot.silver) + "银币。", 20, {192, 86});
  } else if (const ChipConfig* chip = chipOf(loot)) {
    const auto* art = CardsUpdateLoad::getInstance();
    place(box, art->getSpriteFromWriteablePath(chip->getChipHeadImg(), chip->getPictureFolder()), {192, 72}, {0.5f, 0});
    write(box, "成功从" + opponent, 20, {192, 42});
    write(box, "处抢得" + chip->getChipName(), 20, {192, 22});
  }
  place(content,
        Buttons::create(ButtonKind::green, Caption::boxOk, {this, &grabSucccessDialogLayer::confirmClikCallback}),
        {200, 26});
  show(this, makeBox(2, content, {400, 296}));
}

void grabSucccessDialogLayer::replayClikCallback() {
  // The dialog passes itself along and stays open; what becomes of it is for the Delegate to
  // decide.
  if (Delegate) Delegate->grabSucccessRePlayFight(this);
}

void grabSucccessDialogLayer::onExit() {
  CommonTouchLayer::onExit();
  // The confirm button only removes the dialog, so this is how the owner hears of it.
  if (Delegate) Delegate->grabSucccessDialogLayerDismiss(this);
}
