// How the dancers' screens write.
#pragma once

#include <array>

#include "protos/DancerSystem.pb.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace wuji {

constexpr Color gold{255, 250, 0}, cream{255, 250, 150}, green{0, 255, 0}, red{255, 0, 0};
// Anchors: the given position is the middle of the left edge, or the middle of the lower edge.
constexpr Vec2 byLeft{0, 0.5f}, byFoot{0.5f, 0};
constexpr const char *goldIcon = "SH_UI_obj_02.png", *silverIcon = "SH_UI_obj_01.png";

inline Label* text(const std::string& words, float size, Color color) { return makeText(words, size, color, bold); }

// Puts something to the right of a text, as its child.
template <class T>
T* append(Node* label, T* next, float gap = 0) {
  const Size size = label->getContentSize();
  // For a label of 100 by 20 and a gap of 10, the child's left edge is at (110, 10). The size is
  // read once, so the label's text should be final by then.
  return place(label, next, {size.width + gap, size.height / 2}, byLeft);
}

inline void refuse(const char* why) { CommonTipBox::showCommonTipBox(why); }

struct Attribute {
  const char* name;
  int value, increase;
};
// The order is part of the contract: callers compare two dancers index by index.
inline std::array<Attribute, 3> attributesOf(const DancerInfo& dancer) {
  return {{{"武力:", dancer.force(), dancer.forceinc()},
           {"智力:", dancer.intelligence(), dancer.intelligenceinc()},
           {"统帅:", dancer.commander(), dancer.commanderinc()}}};
}

}  // namespace wuji
