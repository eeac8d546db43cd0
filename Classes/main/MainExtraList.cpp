/*
 * Fills a scrolling strip with ten picture buttons and passes taps and scroll positions on to a
 * weakly held owner. The entry number is all the owner gets, so it must keep the same order. The
 * messages button can blink: a timer flips isLit_ and showLit() swaps the picture.
 */
#include "main/MainExtraList.h"

#include "guide/GuideQuests.h"
#include "ui/Layout.h"
#include "ui/OwnCCMenu.h"

namespace {

constexpr const char* pictures[] = {
    "SH_ZJ_button_14.png",   // compendium
    "SH_ZJ_button_12.png",   // tasks
    "SH_ZJ_button_15b.png",  // dancers
    "SH_ZJ_button_15c.png",  // war souls
    "SH_ZJ_button_15d.png",  // equipment exchange
    "SH_ZJ_button_13.png",   // bag
    "SH_ZJ_button_11.png",   // messages
    "SH_ZJ_button_15a.png",  // notice board
    "SH_ZJ_button_15.png",   // VIP
    "SH_ZJ_button_16.png",   // settings
};
constexpr int messages = 6;
constexpr const char* messagesLit = "SH_ZJ_button_11a.png";
constexpr float step = 70, blinkTime = 0.5f;
// Six steps of 70 make 420, so six of the ten buttons show at a time.
constexpr Size window{6 * step, 110};  // no part of a button shows

}  // namespace

MainExtraList::MainExtraList(Weak<ProtocolMainExtraList> owner) : owner_(std::move(owner)) {
  SetListBoxClip({0, 0}, {window.width, window.height});
  SetListBoxInf(horizontal, std::size(pictures), step);
}

void MainExtraList::ShowItems(int entry, Layer* item) {
  auto* button = make<MenuItemSprite>(makePicture(pictures[entry]));
  button->onTap({this, [this, entry] {
                   if (owner_) owner_->extraClikCallback(entry);
                 }});
  button->setAnchorPoint(0, 0);
  addMenuChild(OwnCCMenu::menuWithItems({button}), entry);
  if (entry != messages) return;
  messagesButton_ = button;
  // A button built while blinking is under way starts with the picture that isLit_ calls for.
  showLit(isLit_);
}

void MainExtraList::ChangePosInfoCallBack(int position) {
  if (owner_) owner_->ChangePosInfoCallBack(position);
}

// ---- Something new

void MainExtraList::setMessagesBlink(bool blinks) {
  // Stopping first keeps a second call from adding another timer; the button then starts out dark.
  unschedule(&MainExtraList::blink);
  showLit(false);
  if (blinks) schedule(&MainExtraList::blink, blinkTime);
}

// During a quest the button goes dark, but the timer runs on, so blinking resumes afterwards.
void MainExtraList::blink(float) { showLit(!isLit_ && !guide::currentQuest()); }

void MainExtraList::showLit(bool lit) {
  isLit_ = lit;
  if (messagesButton_) messagesButton_->setNormal(makePicture(lit ? messagesLit : pictures[messages]));
}
