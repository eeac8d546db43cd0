/*
 * Shows one skill in a tip box that stays until its button is pressed. skillOf brings the two
 * skill tables into one form of name, picture and text, and the constructor lays these out and
 * hands them to the box. The box is a child of the view, so removing the view takes the box along.
 */
#include "card/SkillDetailView.h"

#include "data/tables/ReadSkillConfig.h"
#include "ui/ui.h"

namespace {

struct Skill {
  std::string name, picture, intro;
};

Skill skillOf(SkillDetailView::Kind kind, int id) {
  const auto* skills = ReadSkillConfig::getInstance();
  if (kind == SkillDetailView::passive) {
    const SkillBConfig* row = skills->getSkillBConfigById(id);
    // An unknown id gives a Skill with empty strings instead of failing.
    return row ? Skill{row->getSkilName(), row->getSkilImg(), row->getSkilIntro()} : Skill();
  }
  const SkillAConfig* row = skills->getSkillAConfigById(id);
  if (!row) return {};
  std::string intro = row->getSkilIntro() + "\n" + row->genASkillIntro();
  // The hint is added only for skills that open at six stars.
  if (row->getIsSixStarSkill()) intro += "\n达到六星60级后开启";
  return {row->getSkilName(), row->getSkilImg(), intro};
}

}  // namespace

SkillDetailView::SkillDetailView(Kind kind, int skillId) {
  const Skill skill = skillOf(kind, skillId);
  auto* content = make<Node>();
  content->setContentSize({400, 200});
  auto* ground = place(content, makePicture("SH_UI_aban_04d.png"), {200, 0}, {0.5f, 0});
  place(ground, CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(skill.picture, "skills"), {194, 94},
        {0.5f, 0});
  auto* text = make<TextView>(Size{354, 84});
  text->setText(skill.intro, 2, bold, 16, {255, 255, 255});
  place(ground, text, {194, 4}, {0.5f, 0});

  auto* box = make<CommonTipBox>();
  // All settings are made before initUI, which builds the box from them.
  box->setType(2);
  box->setNotAutoCloseed(true);
  box->setNotCloseByTouch(true);
  box->setHasBlackBg(false);
  box->setTitle(skill.name);
  box->setMidLayer(content);
  // Removes the whole view, not just the box.
  box->setMidBtn(ButtonKind::crimson, Caption::close, {this, [this] { removeFromParent(); }});
  box->initUI();
  addChild(box);
}
