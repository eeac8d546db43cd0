/*
 * Scrolls notices through a clipped window on two layers, one right behind the other. Each timer
 * step moves both to the left; once the leading one has left entirely, both are refilled one
 * notice further on. If NoticeLogic has no answer yet, the constructor starts its polling, and
 * noticeInfoUpdate starts the scrolling when notices arrive.
 */
#include "message/NoticeBar.h"

#include "message/NoticeLogic.h"
#include "message/NoticeMarkup.h"
#include "ui/ui.h"

namespace {

constexpr Size window{464, 22};
// Two units every 0.1 seconds make 20 a second, and the five blink colours come round every half
// second.
constexpr float stepTime = 0.1f, stepLength = 2, firstStep = 2, gap = 40;
constexpr Color dark{154, 126, 92}, light{255, 241, 194};
constexpr Color blinkColors[] = {yellow, dark, dark, light, light};

}  // namespace

NoticeBar::NoticeBar() {
  Sprite* background = makePicture("SH_UI_aban_01.png");
  const float height = background->getContentSize().height;
  setContentSize(Size(VarnelScreenWidth, height));
  place(this, background, {VarnelScreenWidth / 2.f, 0}, {0.5f, 0});
  auto* clip = place(this, make<CCLayerClip>(), {8, (height - window.height) / 2});
  clip->SetClip({0, 0}, {window.width, window.height});
  clip->SetScrolls({.x = true});
  leading_.layer = place(clip, make<Layer>(), {0, 0});
  following_.layer = place(clip, make<Layer>(), {0, 0});

  auto* logic = NoticeLogic::getInstance();
  if (logic->hasAnswer())
    start();
  else
    logic->requestNoticeBySchedule();
}

void NoticeBar::noticeInfoUpdate(int kind) {
  constexpr int startedAfresh = 1;
  // The list has begun anew, so the old startIdx_ means nothing. Appended notices need no restart,
  // as the count is read again at each change of notice.
  if (kind == startedAfresh) start();  // what was added takes its turn
}

void NoticeBar::start() {
  startIdx_ = 0;
  prepareNoticeData();
  schedule(&NoticeBar::moveNoticeStep, stepTime, forever, firstStep);
}

void NoticeBar::prepareNoticeData() {
  const int count = NoticeLogic::getInstance()->getNoticeCount();
  // Leading goes first because its width is where the following line begins. A single notice
  // follows itself.
  fill(leading_, startIdx_, 0);
  fill(following_, startIdx_ + 1 < count ? startIdx_ + 1 : 0, leading_.width);
}

void NoticeBar::fill(Line& line, int notice, float x) {
  line.layer->removeAllChildren();
  line.layer->setPosition(x, 0);
  line.width = 0;
  // These pointers go together with the labels removed above; a kept one would be coloured after
  // its label is gone.
  line.blinking.clear();
  const Msg* message = NoticeLogic::getInstance()->getNoticeInfo(notice);
  if (!message) return;
  for (const NoticeRun& run : parseNotice(message->content())) {
    Label* label = makeText(run.text, run.size, run.color);
    place(line.layer, label, {line.width, window.height / 2}, {0, 0.5f});
    line.width = std::trunc(line.width + label->getContentSize().width);
    if (message->has_showtype() && run.color == yellow) line.blinking.push_back(label);
  }
  // A text 101 wide gives 141 with the gap, 70.5 steps, and is rounded up to 71 steps or 142.
  line.width = stepLength * std::ceil((line.width + gap) / stepLength);  // a whole number of steps: nothing jumps
}

void NoticeBar::moveNoticeStep(float) {
  blinkPhase_ = (blinkPhase_ + 1) % std::size(blinkColors);
  // At this moment the following line stands at 0, just where the refilled leading line shows the
  // same notice.
  if (leading_.layer->getPosition().x <= -leading_.width) {
    startIdx_ = startIdx_ + 1 < NoticeLogic::getInstance()->getNoticeCount() ? startIdx_ + 1 : 0;
    return prepareNoticeData();
  }
  move(leading_, blinkColors[blinkPhase_]);
  move(following_, blinkColors[blinkPhase_]);
}

void NoticeBar::move(Line& line, Color blink) {
  line.layer->setPosition(line.layer->getPosition().x - stepLength, 0);
  for (Label* label : line.blinking) label->setColor(blink);
}

void NoticeBar::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->noticeBarDismiss(this);
}
