/*
 * Turns the quest's current row into what lies on the screen: a typed dialogue, or an arrow, a
 * finger and a light at the hole. refreshGuideQuestLayer() rebuilds this from the row, whether the
 * quest, the step or the hole has changed. touchBegan() goes by the same row and two flags: true
 * takes the touch, false leaves it to the game. The layer doesn't advance the quest itself, it
 * only sends events.
 */
#include "guide/GuideQuestLayer.h"

#include "app/TextTools.h"
#include "engine/Utf8.h"
#include "fight/FightLogic.h"
#include "guide/GuideQuest.h"
#include "guide/GuideQuests.h"
#include "guide/Pointing.h"
#include "guide/ReadQuestConfig.h"
#include "team/TeamCtr.h"
#include "ui/AnimationLayer.h"
#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"

namespace {

constexpr int touchPriority = -300;
constexpr float patience = 4;  // seconds; the animations between two steps are shorter

bool isAdviserSpeaking() { return guide::at(guide::bond, 0) || guide::at(guide::bond, 2); }

// Four frames, a pause, and again.
Node* makeHighlight(Vec2 middle) {
  // Four frames of 0.1 seconds fill the 0.4 in which the light shows; with 0.1 hidden before and
  // after, a round takes 0.6.
  auto* light = AnimationLayer::create(AnimationLayer::numbered("MainLayer/Z_UI_jian_HL%02d.png", 1, 4), 0.1f, middle);
  light->run(act::repeatForever(act::sequence(act::hide(), act::call([light] { light->Stop(); }), act::delay(0.1f),
                                              act::show(), act::call([light] { light->Play(); }), act::delay(0.4f),
                                              act::hide(), act::delay(0.1f))));
  return light;
}

}  // namespace

Vec2 QuestArrow::towards(int side) {
  constexpr Vec2 ways[] = {{1, 0}, {-1, 0}, {0, -1}, {0, 1}};
  // An unknown side from the table gives a zero vector, so the arrow then sits on the target's
  // centre and doesn't bob.
  return side >= right && side <= above ? ways[side] : Vec2{};
}

QuestArrow::QuestArrow(int side, Vec2 position) {
  addChild(makePicture("MainLayer/Z_UI_jian_01.png"));
  setRotation(side == right ? -90 : side == left ? 90 : side == above ? 180 : 0);
  bob(this, position, towards(side) * 20);
}

GuideQuestLayer::GuideQuestLayer() {
  setContentSize(Size(VarnelScreenWidth, VarnelScreenHeight));
  setTouchPriority(touchPriority);
  setTouchEnabled(true);
}

void GuideQuestLayer::setGuideQuest(GuideQuest* quest) {
  quest_ = quest;
  refreshGuideQuestLayer();
}

void GuideQuestLayer::setIsDrawHole(bool draw) {
  // An unchanged value redraws nothing, so a running text or wait isn't restarted. After letGo()
  // even the same value must redraw, to bring the target back.
  if (std::exchange(isDrawHole_, draw) != draw || hasLetGo_) refreshGuideQuestLayer();
}

const QuestConfig* GuideQuestLayer::step() const { return quest_ ? quest_->getStepRow() : nullptr; }

void GuideQuestLayer::refreshGuideQuestLayer() {
  // The typing and the wait belong to the old step. They stop before the children go, since
  // flushLabel() writes to a label among them.
  unscheduleAll();
  stopAllActions();
  removeAllChildren();
  hasLetGo_ = false;
  const QuestConfig* row = step();
  if (!row) return;
  if (row->isDialogue()) addChild(make<ColorLayer>(Color4{0, 0, 0, 160}, getContentSize()));
  if (!isDrawHole_) return waitForNextStep();
  row->isDialogue() ? initGirlAndText(row->getNotifText()) : parseArrowForceQuest(*row);
}

// ---- A dialogue

void GuideQuestLayer::initGirlAndText(std::string text) {
  const char* speaker = isAdviserSpeaking() ? "MainLayer/zhu_newshou_01a.png" : "MainLayer/zhu_newshou_01.png";
  Sprite* head = place(this, makePicture(speaker), {0, 120}, {0, 0});
  auto* goOn = place(head, AnimationLayer::InitAnimationLayer(), {0, 0});
  // The same mark at two heights, 5 points apart, makes two frames, so it seems to hop.
  for (const float y : {15.f, 10.f}) {
    Sprite* mark = makePicture("MainLayer/zhu_newshou_02.png");
    mark->setAnchorPoint(1, 0);
    mark->setPosition(head->getContentSize().width - 20, y);
    goOn->SetFrames(mark, 0.3f);
  }
  goOn->Play();

  // Only these texts carry the placeholders. `text` is a copy, so the table keeps them for the
  // next time.
  if (guide::at(guide::companion, 1) || isAdviserSpeaking()) {
    const auto [general, companion] = TeamCtr::getInstance()->getRelativeGeneralName();
    StringReplace(text, "AA", general);
    StringReplace(text, "BB", companion);
  }
  notifLabel_ = place(head, CCLabelSTF::labelWithString("", {260, 8}, {0, 0}, "Arial", 20), {195, 125}, {0, 1});
  notifLabel_->setColor({81, 43, 17});
  notifText_ = std::move(text);
  typed_ = 0;
  textDone_ = false;
  schedule(&GuideQuestLayer::flushLabel, 0.1f);
}

// A character a tick; the tick after the last one completes the text.
void GuideQuestLayer::flushLabel(float) {
  textDone_ = typed_ >= notifText_.size();
  if (textDone_)
    unscheduleAll();
  else
    utf8::next(notifText_, typed_);
  // typed_ counts bytes but moves by whole characters, so the cut never falls inside one.
  notifLabel_->setString(notifText_.substr(0, typed_));
}

// The first tap hurries the text, the next goes on.
void GuideQuestLayer::dialogueTapped() {
  if (!textDone_) {
    // The jump leaves the label to the next tick, which writes the full text and sets textDone_.
    textDone_ = typed_ >= notifText_.size();
    typed_ = notifText_.size();
    return;
  }
  // The step is tested before the event below, because the event may move the quest on and at()
  // would then answer for the next step.
  if (guide::at(guide::bond, 0)) {
    setIsDrawHole(false);  // while the bond blinks on the general's page
    TeamCtr::getInstance()->scheduleFlushLabel();
  }
  if (guide::at(guide::bond, 3)) TeamCtr::getInstance()->closeQuestHeroCardView();
  guide::event("AddListener(NEXT)");
}

// ---- A target

void GuideQuestLayer::parseArrowForceQuest(const QuestConfig& step) {
  const Rect hole = step.getRectHole();
  // A target as large as the screen needs no pointing.
  if (hole.size() == getContentSize()) return;
  if (hole.size() == Size()) return waitForNextStep();  // nobody knows where it is: he finds it himself
  const int side = step.getTypeArrow();
  const Vec2 outwards = QuestArrow::towards(side);
  Vec2 arrow = hole.center();
  if (step.getAnchor() == 1) arrow.x = VarnelScreenWidth - hole.x;
  // With the arrow on the right and the hole's centre at x 100, the arrow stands at 154 and the
  // finger at 294.
  arrow = arrow + outwards * 54;
  addChild(make<QuestArrow>(side, arrow));

  Sprite* finger = makePicture("MainLayer/Z_UI_jian_01a.png");
  addChild(finger);
  bob(finger, arrow + Vec2{outwards.x * 140, outwards.y * 85}, outwards * 20);
  addChild(makeHighlight(hole.center()));
}

bool GuideQuestLayer::touchBegan(const Touch& touch) {
  const QuestConfig* row = step();
  if (!row || hasLetGo_) return false;
  if (!isDrawHole_) return true;
  if (row->isDialogue()) {
    dialogueTapped();
    return true;
  }
  if (!row->getRectHole().contains(touch.in(*this))) return true;
  // Only the first tap into the hole starts the countdown; more taps neither add a second one nor
  // prolong it. The next step's refresh stops it.
  if (!runningActions()) waitForNextStep();
  return false;
}

// ---- When the next step doesn't come

void GuideQuestLayer::waitForNextStep() {
  run(act::sequence(act::delay(patience), act::call({this, &GuideQuestLayer::letGo})));
}

void GuideQuestLayer::letGo() {
  // A fight may outlast the wait, so the countdown starts again until the fight layer has gone.
  if (FightLogic::getInstance()->getIsHaveFightLayer()) return waitForNextStep();
  // Comes first because it may redraw the step, which would clear hasLetGo_ and put the target
  // back. A dialogue stays as it is drawn, since it needs its own tap to go on.
  setIsDrawHole(true);
  if (!step() || step()->isDialogue()) return;
  removeAllChildren();
  hasLetGo_ = true;
}
