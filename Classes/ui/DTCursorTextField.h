// A line of typed text with a blinking cursor. It stands in an InputSprite, which opens the keyboard for it:
//
//   auto* name = DTCursorTextField::textFieldWithPlaceHolder("请输入名字", "Thonburi", 24);
//   name->setLimitNum(7);
//   name->setNotifyBg(this);    // says what is wrong with a refused input
//   name->setBgNode(panel);     // makes room for the keyboard; afterwards the panel returns to where it is now
//   box_ = place(panel, InputSprite::create(name), {206, 168});
//
// getTyped() is what the player has typed.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"

class DTCursorTextField;

struct ProtocalDTCursorTextField {
  virtual ~ProtocalDTCursorTextField() = default;
  virtual void resetPos(DTCursorTextField* field) {}  // the text has changed, and with it its width
};

class DTCursorTextField : public TextField {
 public:
  static DTCursorTextField* textFieldWithPlaceHolder(const std::string& placeholder, const std::string& font,
                                                     float fontSize);
  DTCursorTextField(const std::string& placeholder, const std::string& font, float fontSize);

  // What may be typed. A Chinese character counts as one, others as half; ASCII only: each as one.
  PROPERTY(int, LimitNum, 20)
  PROPERTY(bool, IsLimitAscii)
  void setIsPsw(bool password) { setPassword(password); }
  static float getWordCount(const std::string& text);

  PROPERTY(Weak<Node>, NotifyBg)
  void setBgNode(Node* panel);
  PROPERTY(Weak<ProtocalDTCursorTextField>, ChangeNotify)
  PROPERTY(Size, VsSize)  // of the window through which the text is seen

  void openIME() { attachKeyboard(); }
  void closeIME() { detachKeyboard(); }

  void setString(const std::string& text) override;
  void setColor(Color color) override;
  bool onAttach() override;
  bool onDetach() override;
  bool onInsert(const std::string& text) override;
  void keyboardWillShow(const KeyboardNotice& notice) override;
  void keyboardWillHide(const KeyboardNotice& notice) override;
  void onExit() override;

 protected:
  virtual void bgMoveUpDelay();
  virtual void bgMoveDownDelay();
  void movePanel(float y, float seconds);
  Weak<Node> panel_;
  Vec2 panelHome_;

 private:
  void resetCursorPos();
  bool refuse(const std::string& why);  // says so, and returns false
  Label* cursor_;
};

// That of the chat: the whole bar goes to the top of the screen.
struct ChatInputDelegate {
  virtual ~ChatInputDelegate() = default;
  virtual void notifyChange(int state) {}  // 1 the bar goes up, 3 it comes back
};

class ChatInputTTF : public DTCursorTextField {
 public:
  using DTCursorTextField::DTCursorTextField;
  static ChatInputTTF* textFieldWithPlaceHolder(const std::string& placeholder, const std::string& font,
                                                float fontSize);
  PROPERTY(Weak<ChatInputDelegate>, NotifyDelegate)

 protected:
  void bgMoveUpDelay() override;
  void bgMoveDownDelay() override;
};
