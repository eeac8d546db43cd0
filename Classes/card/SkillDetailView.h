// A skill of the compendium: its picture and what it does.
//
//   place(g_gameMidBg, make<SkillDetailView>(SkillDetailView::active, skillId), {0, 0});
#pragma once

#include "app/SceneGlobals.h"

class SkillDetailView : public Layer {
 public:
  enum Kind { active, passive };
  SkillDetailView(Kind kind, int skillId);
};
