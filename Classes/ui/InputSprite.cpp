/*
 * Shows typed text in two ways. InputSprite puts a live text field into a clipping window on a
 * picture and shifts the field when its text no longer fits, so that the end stays in view.
 * CommonInputSprite keeps no state of its own: it adds two tagged labels to a background and later
 * finds them again by those tags, showing the placeholder only while the content is empty.
 */
#include "ui/InputSprite.h"

#include "ui/CCLayerScroll.h"
#include "ui/Layout.h"

// --- The box

namespace {

constexpr float frame = 10, edge = 2;  // between the box and the window for its text
constexpr float margin = 4;            // of the text in that

class Window : public CCLayerClip {
 public:
  explicit Window(Size size) {
    init();
    setContentSize(size);
    SetClip({0, 0}, {size.width, size.height});
    scrolls_ = {.x = true};
  }
};

}  // namespace

InputSprite* InputSprite::create(DTCursorTextField* field, const std::string& picture, Vec2 textOffset) {
  return field ? make<InputSprite>(field, picture, textOffset) : nullptr;
}

InputSprite::InputSprite(DTCursorTextField* field, const std::string& picture, Vec2 textOffset)
    : Sprite(textures::load(picture)), field_(field), textOffset_(textOffset) {
  const Size window{getContentSize().width - 2 * frame, getContentSize().height - 2 * edge};
  field->setVsSize({window.width - 2 * margin, window.height});
  field->setChangeNotify(this);
  place(place(this, make<Window>(window), {frame, edge}, {0, 0}), field, {0, 0}, {0, 0.5f});
  resetPos(field);
}

void InputSprite::resetPos(DTCursorTextField* field) {
  const Size window = field->getVsSize();
  const float width = field->getContentSize().width;
  // Before the offset is added, a text 150 wide in a window of 200 starts at the margin, 4; one
  // 250 wide starts at 200 - 250 = -50, which puts its end at the right edge.
  const bool fits = field->getTyped().empty() || width + margin < window.width;
  field->setPosition(textOffset_.x + (fits ? margin : window.width - width), textOffset_.y + window.height / 2);
}

// --- The line

namespace {

constexpr int contentTag = 1000, placeholderTag = 2000;

Label* contentOf(const Node* line) { return line ? dynamic_cast<Label*>(line->getChildByTag(contentTag)) : nullptr; }

}  // namespace

Sprite* CommonInputSprite::create(Sprite* background, Label* content, Label* placeholder) {
  if (!background || !content || !placeholder) return nullptr;
  const Vec2 left{10, background->getContentSize().height / 2};
  place(background, content, left, {0, 0.5f}, 0, contentTag);
  place(background, placeholder, left, {0, 0.5f}, 0, placeholderTag);
  // Sets the text it already has, to get the fitting and the placeholder's visibility done.
  setInputContent(background, content->getString());
  return background;
}

std::string CommonInputSprite::getInputContent(const Node* line) {
  const Label* content = contentOf(line);
  return content ? content->getString() : "";
}

void CommonInputSprite::setInputContent(Node* line, const std::string& text) {
  Label* content = contentOf(line);
  if (!content) return;
  content->setString(text);
  // Keeps the same gap on the right as on the left: 200 wide with the text at 10 leaves 180.
  fitWidth(content, line->getContentSize().width - 2 * content->getPosition().x);
  if (Node* placeholder = line->getChildByTag(placeholderTag)) placeholder->setVisible(text.empty());
}
