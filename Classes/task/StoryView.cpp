/*
 * Tells a story one line a tap, with the speaker's picture and his words changing sides. The
 * position is the index in a TaskStory that lies outside the view: a tap raises it, and
 * showStory() draws the line it points at. The subclasses decide when the story is over and whom
 * end() tells.
 */
#include "task/StoryView.h"

#include "guide/GuideQuests.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

constexpr float row = 312, textTop = 161;
constexpr float panelWidth = 412, panelHeight = 181;
constexpr float speakerScale = 0.78f;  // leaves the words their room

}  // namespace

StoryTeller::StoryTeller(TaskStory& story) : story(story) {
  setTouchPriority(Menu::defaultPriority);
  hideNotices(this);
  place(this, NetSprite::create("BG_01.png"), {0, 0}, {0, 0});
  txtBg = place(this, MBasicLayer::create(FrameStyle::window, panelWidth, panelHeight), {0, row}, {0, 0});
  storyText = place(txtBg, CCLabelSTF::labelWithString("", {228, 5}, {0, 0}, "Arial", 18), {0, textTop}, {0, 1});
  storyText->setColor({59, 27, 9});
  place(this, makeText("轻触屏幕翻页", 18, {242, 219, 192}), {240, row - 40})
      ->run(act::repeatForever(act::sequence(act::fadeTo(0.8f, 110), act::fadeTo(0.8f, 255))));
  showStory();
}

void StoryTeller::onExit() {
  BaseLayer::onExit();
  // The story outlives the view, so the next telling has to start from its first line.
  story.index = 0;
}

void StoryTeller::showStory() {
  if (const PlotConfig* line = story.line()) {
    if (head) head->removeFromParent();
    head = place(this, CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(line->getBodyImg(), "generals"),
                 {0, row});
    if (head) head->setScale(speakerScale);
    storyText->setString(line->getName() + ":\n" + line->getWord());
  }
  // Comes after the new picture and words, because the place on the right depends on the text's
  // width. onLeft starts as false, so the first line stands on the left.
  turnRound(!onLeft);
}

void StoryTeller::turnRound(bool isLeft) {
  onLeft = isLeft;
  constexpr float inset = 20;
  txtBg->setPosition(isLeft ? 14 : 467 - panelWidth, row);
  // On the right, a text 228 wide starts at 412 - 228 - 20 = 164.
  storyText->setPosition(isLeft ? inset : panelWidth - storyText->getContentSize().width - inset, textTop);
  if (!head) return;
  // Anchored at its outer edge, a picture of whatever width stays flush with the side of the
  // screen.
  head->setAnchorPoint(isLeft ? 1 : 0, 0);
  head->setPosition(isLeft ? VarnelScreenWidth : 0, row);
}

void StoryTeller::nextStory() {
  ++story.index;
  showStory();
}

// It may stay on the stage after its end, hidden by its owner.
void StoryTeller::touchEnded(const Touch&) {
  if (!isOver()) return nextStory();
  // Touches go off before end(), or a further tap on the hidden view would end the story again.
  setTouchEnabled(false);
  end();
  removeAllChildren();
}

// --- Before a case

void StoryView::nextStory() {
  StoryTeller::nextStory();
  if (story.index == 1) guide::cue(guide::firstFights, 6, "JINRUTIANXIA:4");
  if (story.index == 2) guide::cue(guide::firstFights, 7, "JINRUTIANXIA:5");
}

void StoryView::end() {
  if (Delegate) Delegate->endStory();
  guide::cue(guide::firstFights, 8, "JINRUTIANXIA:6");
}

// --- After it

void AfStoryView::end() {
  if (Delegate) Delegate->endAfStory();
}
