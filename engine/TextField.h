// Typed text. The keyboard writes into one field at a time and tells every live field when it is shown or hidden, so
// that panels can make room.
#pragma once

#include "engine/Label.h"

namespace engine {

struct KeyboardNotice {
  Rect begin, end;  // the keyboard's rectangle before and after, window pixels
  float duration = 0;
};

class TextField : public Label {
 public:
  TextField(std::string placeholder, std::string font, float size);
  TextField(std::string placeholder, std::string font, float size, Size box, Align horizontal, Align vertical);
  TextField(const TextField&) = delete;
  ~TextField() override;

  // Opens and closes the keyboard; false when the hooks below refuse.
  bool attachKeyboard();
  bool detachKeyboard();
  bool isAttached() const;

  void setString(const std::string& text) override;  // the typed text, not what is shown for it
  const std::string& getTyped() const { return typed_; }
  int getCharCount() const;
  void setPassword(bool stars);  // shows one a byte
  void setPlaceholder(const std::string& text);
  void setTextColor(Color color) { setColor(color); }
  void setPlaceholderColor(Color color) { placeholderColor_ = color; }

  // Hooks: return false to refuse. `text` is the piece as typed or pasted. A piece that begins with a line feed and is
  // accepted closes the keyboard and inserts nothing.
  virtual bool onAttach() { return true; }
  virtual bool onDetach() { return true; }
  virtual bool onInsert(const std::string& text) { return true; }
  virtual bool onDeleteBack(const std::string& character) { return true; }
  virtual void keyboardWillShow(const KeyboardNotice& notice) {}
  virtual void keyboardDidShow(const KeyboardNotice& notice) {}
  virtual void keyboardWillHide(const KeyboardNotice& notice) {}
  virtual void keyboardDidHide(const KeyboardNotice& notice) {}

 protected:
  Color shownColor() const override { return typed_.empty() ? placeholderColor_ : getColor(); }

 private:
  void refresh();
  std::string typed_, placeholder_;
  Color placeholderColor_{127, 127, 127};
  bool password_ = false;
};

// What the platform reports.
namespace keyboard {

void insert(const std::string& text);  // UTF-8, any length
void deleteBack();
void shown(float height, float duration);
void hidden(float duration);
// Called when a field attaches (true) or detaches (false); without one the notices come from a keyboard that has no
// height.
void onRequest(Callback<bool> open);

}  // namespace keyboard
}  // namespace engine
