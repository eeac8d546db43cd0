// Typed texts.
#include "Gallery.h"

namespace {

// A form as login and account dialogs are: its own touch handler opens the keyboard.
class Form : public BaseLayer {
 public:
  // panel_ is made by its member initialiser before this body runs, so add can already put boxes
  // on it. The x of 218 there is half the panel's width of 436.
  Form() {
    place(this, panel_, {240, 330}, {0.5f, 0.5f});
    add("请输入名字", 340);
    add("数字或字母", 250)->setIsLimitAscii(true);
    auto* password = add("请输入密码", 160);
    password->setIsPsw(true);
    // Raises the limit of 7 that add gives to each field.
    password->setLimitNum(20);
  }
  bool touchBegan(const Touch& touch) override {
    // The first box under the finger opens and ends the search, without closing the others from
    // here. A touch beside all boxes closes each of them. Both ways return true, so the form
    // claims the touch.
    for (InputSprite* box : boxes_)
      if (box->contains(touch.position)) {
        box->openIme();
        return true;
      }
    for (InputSprite* box : boxes_) box->closeIme();
    return true;
  }

 private:
  DTCursorTextField* add(const char* placeholder, float y) {
    auto* field = DTCursorTextField::textFieldWithPlaceHolder(placeholder, "Thonburi", 20);
    field->setLimitNum(7);
    field->setNotifyBg(this);
    field->setBgNode(panel_);
    boxes_.push_back(place(panel_, InputSprite::create(field), {218, y}));
    return field;
  }
  MBasicLayer* panel_ = MBasicLayer::create(FrameStyle::window, 436, 434);
  std::vector<InputSprite*> boxes_;
};
const Page form("form", [](Layer* page) { place(page, make<Form>(), {0, 0}); });

class Chat : public BaseLayer, public ChatInputDelegate {
 public:
  Chat() {
    auto* bar = place(this, makePicture("chat/ZJ_UI_ban_01.png"), {0, 0}, {0, 0});
    auto* field = ChatInputTTF::textFieldWithPlaceHolder(" 输入文字，不超过40个字", "Arial", 24);
    field->setColor({59, 59, 100});
    // The same 40 characters that the placeholder promises.
    field->setLimitNum(40);
    field->setBgNode(bar);
    field->setNotifyBg(this);
    field->setNotifyDelegate(this);
    box_ = place(bar, InputSprite::create(field, "chat/ZJ_UI_ban_02.png"), {4, 4}, {0, 0});
  }
  // State 1 means that the bar rises; any other value is told as its return.
  void notifyChange(int state) override { say(state == 1 ? "the bar goes up" : "the bar comes back"); }
  // box_ is set at the end of the constructor, so it is there before a touch can arrive.
  bool touchBegan(const Touch& touch) override {
    if (box_->contains(touch.position))
      box_->openIme();
    else
      box_->closeIme();
    return true;
  }

 private:
  InputSprite* box_;
};
const Page chat("chat bar", [](Layer* page) { place(page, make<Chat>(), {0, 0}); });

// The button writes the content from code, without the keyboard. It keeps a plain pointer to the
// input line, which works because both are put on the same page.
const Page line("input line", [](Layer* page) {
  Sprite* typed = CommonInputSprite::create(makePicture("Login/ZHIOS_ui_ban05.png"), makeText("", 18),
                                            makeText("输入军团名称", 18, {160, 160, 160}));
  place(page, typed, {240, 500});
  place(page,
        Buttons::create(ButtonKind::green, Caption::ok,
                        {page, [typed] { CommonInputSprite::setInputContent(typed, "桃园军"); }}),
        {240, 400});
});

}  // namespace
