/*
 * Draws six figures of a guild as two rows of three texts on a framed panel. Both constructors
 * call addFrames first, because show fills the lines_ node that it makes. The own guild's panel
 * then follows the guild events, while another guild's is drawn once from the record passed in.
 */
#include "army/ArmyCommonView.h"

#include "app/NumberTexts.h"
#include "army/ArmyLogic.h"
#include "army/ArmyScreen.h"
#include "ui/MBasicLayer.h"
#include "ui/PlayerNumbers.h"

ArmyCommonView::ArmyCommonView() {
  addFrames();
  keepCurrent(this, {guildEvent::level, guildEvent::people, guildEvent::buildValue, guildEvent::fund}, [this] {
    if (const auto& guild = ArmyLogic::getInstance()->myArmyGroup) show(*guild);
  });
}

ArmyCommonView::ArmyCommonView(const ArmyGroup& guild) {
  addFrames();
  show(guild);
}

void ArmyCommonView::addFrames() {
  setContentSize({458, 92});
  auto* outer = place(this, MBasicLayer::create(FrameStyle::cream, 458, 92), {0, 0}, {0, 0});
  auto* inner = place(outer, MBasicLayer::create(FrameStyle::gold, 446, 80), {6, 6}, {0, 0});
  lines_ = place(inner, make<Node>(), {0, 0});
}

void ArmyCommonView::show(const ArmyGroup& guild) {
  using std::to_string;
  const ArmyGroupProperty& figures = guild.armygroupproperty();
  // The width is the room up to the next column: 27 + 150 = 177 stays short of 181, and 181 + 156
  // = 337 short of 341.
  const struct {
    Vec2 position;
    float width;
    std::string text;
  } lines[] = {
      {{27, 41}, 150, "军团等级：" + to_string(figures.levelvalue())},
      {{181, 41}, 156, "人数：" + fraction(figures.currentnums(), figures.totalnums())},
      {{341, 41}, 94, "攻城令：" + to_string(figures.attackvalue())},
      {{27, 14}, 150, "建设度：" + to_string(figures.armybuildvalue())},
      {{181, 14}, 156, "军费：" + shortAmount(figures.armyfundvalue())},
      {{341, 14}, 94, "领地：" + (guild.manor().empty() ? "无" : shownName(guild.manor()))},
  };
  // Only the texts go, the frames stay; without this each event would draw over the old figures.
  lines_->removeAllChildren();
  for (const auto& line : lines)
    fitWidth(place(lines_, makeText(line.text, 18, armyBrown, armyFont), line.position, {0, 0}), line.width);
}
