/*
 * Shows a text or node directly if it fits the box and otherwise wraps it in a scrolling list.
 * Each call first clears what was there.
 */
#include "ui/TextView.h"

#include "ui/CCLabelSTF.h"
#include "ui/CommonList.h"
#include "ui/Layout.h"

void TextView::setText(const std::string& text, int lineSpacing, const std::string& font, int fontSize, Color color) {
  const Size box{box_.width, static_cast<float>(lineSpacing)};
  auto* label = CCLabelSTF::labelWithString(text, box, {0, 0}, font, fontSize);
  label->setColor(color);
  setText(label);
}

void TextView::setText(Node* content) {
  // Holds the node while removeAllChildren lets go of it, or it could be destroyed before being
  // placed again.
  const Ref<Node> kept = content;  // it may be what the box shows already
  init();
  removeAllChildren();
  setContentSize(box_);
  if (std::trunc(content->getContentSize().height) <= box_.height) {
    place(this, content, {0, box_.height}, {0, 1});
    return;
  }
  place(this, CommonList::scrolling(content, box_), {0, 0}, {0, 0});
}
