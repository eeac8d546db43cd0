/*
 * Builds a shaded modal layer with a question, a line to type in and two buttons. Typed or pasted
 * text reaches `Line::onInsert`, which filters it and sets the whole line anew. The return key and
 * the right button lead to `answer`, the left one to `cancel`; `isDone_` lets only the first of
 * these through. The line takes the keyboard when the dialog enters and gives it back when it
 * leaves.
 */
#include "runner/InputDialog.h"

#include "engine/Modal.h"
#include "engine/Utf8.h"

using namespace engine;

namespace {

// These measures are for a window of 480 by 800; the constructor scales the panel to the real one.
constexpr Size panelSize{420, 220}, lineSize{380, 76}, buttonSize{150, 44};
const Rect textRoom{6, 5, lineSize.width - 12, 65};  // three lines
constexpr float margin = 20, lineY = 84, textSize = 18;
constexpr Color4 shade{0, 0, 0, 150}, panelColor{238, 238, 238, 255}, paper{255, 255, 255, 255},
    buttonColor{60, 90, 140, 255};
constexpr Color ink{30, 30, 30};

// Returns the child in its own type, so that a call can go on with it or keep it.
template <class Child>
Child* add(Node* parent, Child* child, Vec2 position) {
  child->setPosition(position);
  parent->addChild(child);
  return child;
}

Vec2 middleOf(Size size) { return {size.width / 2, size.height / 2}; }

}  // namespace

// The return key answers. What is pasted may have line ends and be too long. Of many lines the last stay in view.
class InputDialog::Line : public TextField {
 public:
  Line(size_t mostCharacters, Callback<> entered)
      : TextField("请输入…", "", textSize, {textRoom.width, 0}, Align::left, Align::top),
        mostCharacters_(mostCharacters),
        entered_(std::move(entered)) {
    setTextColor(ink);
    // Anchored at its top left, the text grows downwards from the position that `setString` gives
    // it.
    setAnchorPoint(0, 1);
  }
  void setString(const std::string& text) override {
    TextField::setString(text);
    // With room from y = 5 to 70, a text 40 high hangs from 70. One 100 high has its top at 105
    // and its bottom at 5, so its first lines stick out above and are clipped.
    setPosition(textRoom.x, std::max(textRoom.top(), textRoom.y + getContentSize().height));
  }
  void visit(Renderer& renderer) override {
    // The room is measured in the parent's space, because the line itself moves up as the text
    // grows.
    renderer.pushClip(getParent()->worldTransform().bounds(textRoom), {.y = true});
    TextField::visit(renderer);
    renderer.popClip();
  }
  bool onInsert(const std::string& text) override {
    // The return key arrives as a lone line end. Line ends within a longer text are dropped below.
    if (text == "\n") return entered_(), false;
    std::string typed = getTyped();
    for (size_t at = 0; at < text.size();) {
      const size_t begin = at;
      const char32_t character = utf8::next(text, at);
      // The limit counts characters, not bytes. With a limit of 3 and "ab" typed, pasting "c", a
      // line end and "d" adds only the "c".
      const bool fits = mostCharacters_ == 0 || utf8::count(typed) < mostCharacters_;
      if (fits && character != '\n' && character != '\r') typed.append(text, begin, at - begin);
    }
    setString(typed);
    return false;
  }

 private:
  const size_t mostCharacters_;  // 0: any length
  Callback<> entered_;
};

InputDialog::InputDialog(const Question& question, Callback<const std::string&> answered, Callback<> cancelled)
    : ColorLayer(shade), answered_(std::move(answered)), cancelled_(std::move(cancelled)) {
  setTouchEnabled(true);
  makeModal(this);

  const Size window = getContentSize();
  panel_ = add(this, make<ColorLayer>(panelColor, panelSize), middleOf(window) - middleOf(panelSize));
  // The smaller ratio keeps the panel within the window: 960 by 800 gives min(2, 1) = 1.
  panel_->setScale(std::min(window.width / 480, window.height / 800));
  add(panel_, make<Label>(question.words, "", 22), {panelSize.width / 2, 190})->setColor(ink);
  Node* ground = add(panel_, make<ColorLayer>(paper, lineSize), {margin, lineY});
  line_ = add(ground, make<Line>(question.mostCharacters, Callback<>{this, &InputDialog::answer}), {});
  line_->setString(question.text);
  addButton("取消输入", margin, {this, &InputDialog::cancel});
  // 420 - 20 - 150 puts its left edge at 250, as far from the panel's side as the other button.
  addButton("完成输入", panelSize.width - margin - buttonSize.width, {this, &InputDialog::answer});
}

void InputDialog::addButton(const std::string& words, float x, Callback<> tapped) {
  auto* face = make<ColorLayer>(buttonColor, buttonSize);
  add(face, make<Label>(words, "", 20), middleOf(buttonSize));
  Node* menu = add(panel_, make<Menu>(), {x, margin});
  add(menu, make<MenuItemSprite>(face, nullptr, nullptr, [tapped] { tapped(); }), middleOf(buttonSize));
}

void InputDialog::answer() {
  // The flag is set before the handler runs, so a second return key or tap, even from within the
  // handler, does nothing.
  if (!std::exchange(isDone_, true)) answered_(line_->getTyped());
}

void InputDialog::cancel() {
  if (!std::exchange(isDone_, true)) cancelled_();
}

bool InputDialog::touchBegan(const Touch&) {
  line_->attachKeyboard();  // should it be gone
  return true;
}

void InputDialog::onEnter() {
  ColorLayer::onEnter();
  line_->attachKeyboard();
}

void InputDialog::onExit() {
  // Done before the base class takes the layer off the stage, in the reverse order of `onEnter`.
  line_->detachKeyboard();
  ColorLayer::onExit();
}
