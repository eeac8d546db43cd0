/*
 * Writes an interpolated number into the target label at each step of a timed action, through a
 * text format that copy carries along.
 */
#include "ui/CCLabelNumbTo.h"

#include "app/TextTools.h"
#include "engine/Label.h"

CCLabelNumbTo* CCLabelNumbTo::create(float duration, int from, int to) {
  return engine::make<CCLabelNumbTo>(duration, from, to);
}

CCLabelNumbTo* CCLabelNumbTo::setLableNumbFormat(const std::string& text) {
  format = text;
  return this;
}

void CCLabelNumbTo::update(float progress) {
  auto* label = dynamic_cast<engine::Label*>(target());
  if (!label) return;
  std::string text = format;
  // From 17 to 20 at half way gives 18.5, cut to 18. The difference is taken in double, so distant
  // ends don't overflow.
  StringReplace(text, "%d", std::to_string(static_cast<int>(from + (static_cast<double>(to) - from) * progress)));
  label->setString(text);
}

engine::Action* CCLabelNumbTo::copy() const { return create(duration(), from, to)->setLableNumbFormat(format); }
