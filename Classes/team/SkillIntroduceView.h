// The three skills of a general in a column beside his card. A tap on one explains it in a bubble; the next touch
// closes that.
//
//   place(ground, make<SkillStrip>(hero, this), {380, 375}, {0, 0});   // the bubble opens over `this`
#pragma once

#include "app/Property.h"
#include "team/ViewData.h"
#include "ui/BaseLayer.h"
#include "ui/MultiButtons.h"

class SkillIntroduceView;

struct ProtocalSkillIntroduceView {
  virtual ~ProtocalSkillIntroduceView() = default;
  virtual void skillIntroduceViewWillBeClosed(SkillIntroduceView* bubble) {}  // by a touch
};

class SkillIntroduceView : public CommonTouchLayer {
 public:
  // `point` is the middle of the bubble's right edge, where the skill's icon stands.
  static SkillIntroduceView* create(Vec2 point, const SkillForView& skill, bool isOpen, Sprite* icon);
  SkillIntroduceView(Vec2 point, const SkillForView& skill, bool isOpen, Sprite* icon);
  PROPERTY(Weak<ProtocalSkillIntroduceView>, Delegate)

  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch&) override {}
};

Sprite* makeSkillIcon(const SkillForView& skill);  // a question mark when he has none

class SkillStrip : public Node, public MultiButtonsDelegate, public ProtocalSkillIntroduceView {
 public:
  SkillStrip(HeroDataForView* hero, Node* page);

  Sprite* getMultiButtonsSprites(int index, MultiButtons*) override;
  void multiButtonsAction(int index, MultiButtons*) override;
  void skillIntroduceViewWillBeClosed(SkillIntroduceView*) override;

 private:
  struct Entry {
    const SkillForView* skill;
    int state;  // -1 he has none, 0 locked, 1 open
  };
  Entry entryAt(int index) const;
  Ref<HeroDataForView> hero_;
  Weak<Node> page_;
  MultiButtons* buttons_;
};
