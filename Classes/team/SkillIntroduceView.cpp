/*
 * Draws a general's three skills as a column of buttons and explains a tapped one in a bubble on
 * the page. The strip is both the source of the button pictures and the listener for taps, and
 * entryAt() gives both the same skill and state. When a touch closes the bubble, it reports back
 * to the strip, which then clears the selection.
 */
#include "team/SkillIntroduceView.h"

#include "ui/CardsUpdateLoad.h"
#include "ui/Layout.h"
#include "ui/TextView.h"

namespace {

constexpr int skills = 3;
// Frames of 92 at steps of 94 leave 2 between them; three make a strip 92 + 2 * 94 = 280 high.
constexpr float pitch = 94, frameSide = 92;
constexpr float attributesTop = 383;  // of the card beside the strip; no bubble covers them
constexpr Color locked{200, 200, 200};

}  // namespace

Sprite* makeSkillIcon(const SkillForView& skill) {
  if (skill.img.empty()) return makePicture("Team/B_UI_ban_01.png");
  return CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(skill.img, "skills");
}

// --- The bubble

SkillIntroduceView* SkillIntroduceView::create(Vec2 point, const SkillForView& skill, bool isOpen, Sprite* icon) {
  return make<SkillIntroduceView>(point, skill, isOpen, icon);
}

SkillIntroduceView::SkillIntroduceView(Vec2 point, const SkillForView& skill, bool isOpen, Sprite* icon) {
  Sprite* bubble = makePicture("Team/WLXQ_ui_ban_02a.png");
  const Size size = bubble->getContentSize();
  // Only the bubble is lifted, not the icon. With a height of 120 and point.y = 400, its middle
  // goes to 383 + 60 = 443, so its lower edge rests on 383.
  place(this, bubble, {point.x, std::max(point.y, attributesTop + size.height / 2)}, {1, 0.5f});
  place(bubble, makeText(skill.name, 16, yellow, bold), {16, size.height - 12}, {0, 1});
  if (!isOpen) place(bubble, makeText("达到六星60级后开启", 14, {255, 156, 0}, bold), {16, 8}, {0, 0});
  // A locked skill gives up the lowest lines to the unlock hint. The text box ends at the same
  // height either way: 10 + 66 or 28 + 48, both 76.
  auto* text = make<TextView>(Size{size.width - 110, isOpen ? 66.f : 48.f});
  text->setText(skill.intro, 0, bold, 14, {255, 255, 255});
  place(bubble, text, {16, isOpen ? 10.f : 28.f}, {0, 0});
  place(this, icon, point - Vec2{11, 0}, {1, 0.5f});
}

void SkillIntroduceView::touchEnded(const Touch&) {
  // The listener is told while the bubble is still in place; removal is the last step.
  if (Delegate) Delegate->skillIntroduceViewWillBeClosed(this);
  removeFromParent();
}

// --- The strip

SkillStrip::SkillStrip(HeroDataForView* hero, Node* page) : hero_(hero), page_(page) {
  setContentSize({frameSide, frameSide + (skills - 1) * pitch});
  for (int i = 0; i < skills; ++i) place(this, makePicture("Team/WLXQ_ui_ban_02.png"), {0, i * pitch}, {0, 0});
  // This icon is made only to be measured. It already goes through entryAt(), so hero_ has to be
  // set by then.
  const float icon = getMultiButtonsSprites(0, nullptr)->getContentSize().height;
  // The gap fills the icon up to the pitch, so buttons and frames keep step: an icon 80 high gets
  // a gap of 14 and, below, a margin of 6.
  buttons_ = MultiButtons::createMultiButtons(skills, 1, 0, 1, {0, pitch - icon}, this);
  buttons_->reload();
  const float margin = (frameSide - icon) / 2;
  place(this, buttons_, {margin, margin}, {0, 0});
}

// The first skill counts as open in any case, the passive one exists only with an id above 0, and
// the last brings its own state from the hero's data.
SkillStrip::Entry SkillStrip::entryAt(int index) const {
  switch (index) {
    case 0:
      return {&hero_->skill1, 1};
    case 1:
      return {&hero_->passiveSkill, hero_->passiveSkill.id > 0 ? 1 : -1};
    default:
      return {&hero_->skill2, hero_->skill2State};
  }
}

Sprite* SkillStrip::getMultiButtonsSprites(int index, MultiButtons*) {
  const auto [skill, state] = entryAt(index);
  Sprite* icon = makeSkillIcon(*skill);
  // Only the last place is left empty when he has no such skill; a missing passive skill keeps its
  // icon. The sprite is still returned, just invisible.
  if (index == 2 && state < 0) icon->setVisible(false);
  if (state == 0) {
    icon->setColor(locked);
    const Size size = icon->getContentSize();
    place(icon, makePicture("Team/B_UI_ban_02.png"), {size.width / 2, size.height / 2});
  }
  return icon;
}

void SkillStrip::multiButtonsAction(int index, MultiButtons* buttons) {
  const auto [skill, state] = entryAt(index);
  // Nothing to explain, so the selection is cleared at once. The handler does not use its
  // argument, hence null will do.
  if (state < 0 || !page_) return skillIntroduceViewWillBeClosed(nullptr);
  const Rect icon = buttons->getItemRect(index);
  // The bubble's constructor takes the 11 off again for its icon, so the copy covers the tapped
  // one: a right edge at 100 gives a point at 111 and an icon back at 100.
  const Vec2 point = page_->toLocal(buttons->toWorld({icon.right(), icon.center().y})) + Vec2{11, 0};
  auto* bubble = SkillIntroduceView::create(point, *skill, state > 0, getMultiButtonsSprites(index, buttons));
  bubble->setDelegate(this);
  page_->addChild(bubble, 10);
}

void SkillStrip::skillIntroduceViewWillBeClosed(SkillIntroduceView*) { buttons_->setSelecedIdx(-1); }
