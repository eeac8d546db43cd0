/*
 * Lays out a bar of five buttons, moves the ring that marks one of them, and turns a finished tap
 * into a call to the listener. touchBegan() moves the ring at once and keeps the earlier index in
 * lastSelectIdx; touchEnded() then either reports the button or puts the ring back through
 * markLast(). Apart from that, the campaign button pulses for players of low level, until a quest
 * is current or stopBtmTaskAction() is called.
 */
#include "team/BtmButtons.h"

#include "app/MusicManager.h"
#include "data/Player.h"
#include "guide/GuideQuests.h"
#include "ui/Layout.h"

namespace {

constexpr const char* pictures[] = {"SH_ZJ_button_01.png", "SH_ZJ_button_02.png", "SH_ZJ_button_02a.png",
                                    "SH_ZJ_button_03.png", "SH_ZJ_button_04.png"};
constexpr float middle = 240, pitch = 93, height = 38;
constexpr int campaign = 1;
constexpr int newPlayerLevel = 5;  // up to it the campaign button beckons
constexpr int priority = -140;     // before everything on the screens

// Index 2 stands at the middle: index 0 gets x = 240 - 2 * 93 = 54, index 4 gets 426.
Vec2 spot(int index) { return {middle + (index - 2) * pitch, height}; }
bool isButton(int index) { return index >= 0 && index < static_cast<int>(std::size(pictures)); }

}  // namespace

BtmButtons::BtmButtons(int selected) {
  init();
  auto* ground = place(this, makePicture("SH_UI_aban_03.png"), {0, 0}, {0, 0});
  setContentSize(ground->getContentSize());
  setAnchorIgnored(false);
  ring = place(this, makePicture("SH_ZJ_button_07.png"), spot(0));
  for (int i = 0; isButton(i); ++i) buttons[i] = place(this, makePicture(pictures[i]), spot(i));

  // Comes after the ring is made, because mark() shows, hides and moves it.
  setSelectIdx(selected);
  setTouchPriority(priority);
  setTouchEnabled(true);
  if (selected != campaign) beckonIfNew();
}

void BtmButtons::setSelectIdx(int index) {
  // Both indices change, so a later markLast() stays on this button and does not return to an
  // older one.
  lastSelectIdx = index;
  mark(index);
}

void BtmButtons::mark(int index) {
  selectIdx = index;
  ring->setVisible(isButton(index));
  if (isButton(index)) ring->setPosition(spot(index));
}

void BtmButtons::onEnter() {
  Layer::onEnter();
  // Stopped before it is started again, so that a second entry does not add a second rotation to
  // the first.
  ring->stopAllActions();
  ring->run(act::repeatForever(act::rotateBy(5, 360)));
}

void BtmButtons::onExit() {
  Layer::onExit();
  ring->stopAllActions();
  if (btmAction) btmAction->btmDismiss(this);
}

// --- The way to the campaign

void BtmButtons::beckonIfNew() {
  if (Player::getInstance()->getLevel() > newPlayerLevel || guide::currentQuest()) return;
  isTaskFound = false;
  // Called at the end of each pulse, about once a second, so a quest that becomes current later
  // still ends the beckoning.
  const auto yieldToQuest = [this] {
    if (guide::currentQuest()) stopBtmTaskAction();
  };
  buttons[campaign]->run(act::repeatForever(
      act::sequence(act::scaleTo(0.5f, 1.2f), act::scaleTo(0.5f, 1), act::call({this, yieldToQuest}))));
}

void BtmButtons::stopBtmTaskAction() {
  isTaskFound = true;
  buttons[campaign]->stopAllActions();
  buttons[campaign]->setScale(1);
}

// --- Touches

int BtmButtons::buttonAt(const Touch& touch) const {
  const Vec2 point = touch.in(*this);
  for (int i = 0; isButton(i); ++i) {
    const Size size = buttons[i]->getContentSize();  // not as large as it is while it beckons
    if (Rect(spot(i) - Vec2{size.width / 2, size.height / 2}, size).contains(point)) return i;
  }
  return -1;
}

bool BtmButtons::touchBegan(const Touch& touch) {
  if (!isShown()) return false;
  const int pressed = buttonAt(touch);
  if (pressed < 0) return false;
  lastSelectIdx = selectIdx;
  mark(pressed);
  MusicManager::getInstance()->play(soundNavigation, 1);
  return true;
}

void BtmButtons::touchEnded(const Touch& touch) {
  const int released = buttonAt(touch);
  // A finger lifted beside the pressed button, or over another one, cancels the tap.
  if (released < 0 || released != selectIdx) return markLast();
  if (released == lastSelectIdx || !btmAction) return;

  stopBtmTaskAction();
  // Cleared after the call above, which sets it, so that afterwards it is true only if the
  // listener's work led to another stopBtmTaskAction().
  isTaskFound = false;
  btmAction->btmAction(released, this);  // opens another screen
  if (!isTaskFound) beckonIfNew();
}

void BtmButtons::touchCancelled(const Touch&) { markLast(); }
