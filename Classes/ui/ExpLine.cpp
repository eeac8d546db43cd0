#include "ui/ExpLine.h"

#include <numeric>

#include "ui/AnimationLayer.h"
#include "ui/Layout.h"

namespace {

constexpr float rim = 2;  // of the background, left and right of the fill
constexpr float textMargin = 4;
constexpr Color outline{24, 12, 4};  // the fill is as light as the figures

float fractionOf(int cur, int max) { return max > 0 ? static_cast<float>(static_cast<double>(cur) / max) : 1; }

}  // namespace

ExpLine* ExpLine::create(int cur, int max, Sprite* background, Sprite* fill, Sprite* preview, Color textColor) {
  return make<ExpLine>(cur, max, background ? background : makePicture("Card/SH_UI_tiao_01.png"),
                       fill ? fill : makePicture("Card/SH_UI_tiao_01a.png"),
                       preview ? preview : makePicture("Card/SH_UI_tiao_01b.png"), textColor);
}

ExpLine::ExpLine(int cur, int max, Sprite* background, Sprite* fill, Sprite* preview, Color textColor)
    : fill_(fill), preview_(preview), label_(makeText(fraction(cur, max), 16, textColor)) {
  const Size size = background->getContentSize();
  setContentSize(size);
  place(this, background, {0, 0}, {0, 0});
  place(this, preview_, {rim, size.height / 2}, {0, 0.5f}, 1);
  place(this, fill_, {rim, size.height / 2}, {0, 0.5f}, 2);
  place(this, label_, {size.width / 2, size.height / 2}, 3);
  label_->setOutline(outline, 1.5f);
  fitWidth(label_, size.width - textMargin);
  updateVirtualSp(0);
  setPercent(cur, max);
}

// --- Numbers and lengths

float ExpLine::fullWidth() const { return std::max(0.f, getContentSize().width - 2 * rim); }

static void cut(Sprite* picture, float width) {
  picture->setTextureRect({0, 0, std::trunc(width), picture->getContentSize().height});
}

void ExpLine::setNumb(int cur, int max) {
  label_->setString(fraction(std::max(cur, 0), std::max(max, 0)));
  fitWidth(label_, getContentSize().width - textMargin);
}

void ExpLine::setPercent(int cur, int max) { setPercent(fractionOf(cur, max)); }

void ExpLine::setPercent(float fraction) {
  stopAnimation();
  fillTo(fraction);
}

void ExpLine::updateVirtualSp(float fraction) { cut(preview_, std::clamp(fraction, 0.f, 1.f) * fullWidth()); }

void ExpLine::fillTo(float fraction) {
  per_ = std::clamp(fraction, 0.f, 1.f);
  cut(fill_, per_ * fullWidth());
  if (fill_->getContentSize().width >= preview_->getContentSize().width) updateVirtualSp(0);
  if (flash_) flash_->setPosition(per_ * fullWidth(), getContentSize().height / 2);
}

// --- Levels going by

std::vector<EXP_ANI_DATA> ExpLine::levelUp(int fromLevel, float fromFraction, int toLevel, float toFraction) {
  constexpr int64_t mostLevels = 100;  // more would go by too fast to be seen
  const int64_t levels = std::min(int64_t{toLevel} - fromLevel, mostLevels);
  std::vector<EXP_ANI_DATA> passes;
  for (int level = 0; level <= levels; ++level)
    passes.push_back({level == 0 ? fromFraction : 0, level == levels ? toFraction : 1});
  return passes;
}

void ExpLine::setPercent(std::vector<EXP_ANI_DATA> passes, float seconds) {
  stopAnimation();
  const float way = std::accumulate(passes.begin(), passes.end(), 0.f,
                                    [](float sum, const EXP_ANI_DATA& pass) { return sum + pass.end - pass.start; });
  if (passes.empty() || way < 0) return;
  if (way == 0 || seconds <= 0) return fillTo(passes.back().end);

  speed_ = way / seconds;
  passes_ = std::move(passes);
  flash_ = place(this, AnimationLayer::create(AnimationLayer::numbered("q_ani_%02d.png", 19, 23), 0.1f), {0, 0}, 4);
  fillTo(passes_[0].start);
  scheduleUpdate();
}

void ExpLine::update(float dt) {
  way_ += dt * speed_;
  while (way_ >= passes_[pass_].end - passes_[pass_].start) {
    const EXP_ANI_DATA& done = passes_[pass_];
    way_ -= done.end - done.start;
    if (++pass_ < passes_.size()) continue;
    fillTo(done.end);
    return stopAnimation();
  }
  fillTo(passes_[pass_].start + way_);
}

void ExpLine::stopAnimation() {
  unscheduleUpdate();
  passes_.clear();
  pass_ = 0;
  way_ = 0;
  if (flash_) flash_->removeFromParent();
}
