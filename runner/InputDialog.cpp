#include "runner/InputDialog.h"

#include "engine/Modal.h"

using namespace engine;

namespace {

constexpr Size panelSize{420, 220}, lineSize{380, 76}, buttonSize{150, 44};
constexpr float margin = 20, lineY = 84, textSize = 18;
constexpr Color4 shade{0, 0, 0, 150}, panelColor{238, 238, 238, 255}, paper{255, 255, 255, 255},
    buttonColor{60, 90, 140, 255};
constexpr Color ink{30, 30, 30};

template <class Child>
Child* add(Node* parent, Child* child, Vec2 position) {
  child->setPosition(position);
  parent->addChild(child);
  return child;
}

Vec2 middleOf(Size size) { return {size.width / 2, size.height / 2}; }

}  // namespace

// The return key answers.
class InputDialog::Line : public TextField {
 public:
  explicit Line(Callback<const std::string&> answered)
      : TextField("请输入…", "", textSize, {lineSize.width - 12, lineSize.height - 8}, Align::left, Align::top),
        answered_(std::move(answered)) {
    setTextColor(ink);
  }
  void answer() { answered_(getTyped()); }
  bool onInsert(const std::string& text) override {
    if (text == "\n") answer();
    return !text.starts_with('\n');
  }

 private:
  Callback<const std::string&> answered_;
};

InputDialog::InputDialog(const std::string& question, const std::string& text, Callback<const std::string&> answered,
                         Callback<> cancelled)
    : ColorLayer(shade) {
  setTouchEnabled(true);
  makeModal(this);

  const Size window = getContentSize();
  panel_ = add(this, make<ColorLayer>(panelColor, panelSize), middleOf(window) - middleOf(panelSize));
  panel_->setScale(std::min(window.width / 480, window.height / 800));
  add(panel_, make<Label>(question, "", 22), {panelSize.width / 2, 190})->setColor(ink);
  Node* ground = add(panel_, make<ColorLayer>(paper, lineSize), {margin, lineY});
  line_ = add(ground, make<Line>(std::move(answered)), middleOf(lineSize));
  line_->setString(text);
  addButton("取消输入", margin, std::move(cancelled));
  addButton("完成输入", panelSize.width - margin - buttonSize.width, {this, [this] { line_->answer(); }});
}

void InputDialog::addButton(const std::string& words, float x, Callback<> tapped) {
  auto* face = make<ColorLayer>(buttonColor, buttonSize);
  add(face, make<Label>(words, "", 20), middleOf(buttonSize));
  Node* menu = add(panel_, make<Menu>(), {x, margin});
  add(menu, make<MenuItemSprite>(face, nullptr, nullptr, [tapped] { tapped(); }), middleOf(buttonSize));
}

void InputDialog::onEnter() {
  ColorLayer::onEnter();
  line_->attachKeyboard();
}

void InputDialog::onExit() {
  line_->detachKeyboard();
  ColorLayer::onExit();
}
