// The boxes into which players type, and lines that only look like one.
#pragma once

#include "app/Property.h"
#include "ui/DTCursorTextField.h"

// A picture with a text field in it; of a text that is too long the end stays in view. The screen opens the keyboard
// from its own touch handler:
//
//   bool RenameDialog::touchBegan(const Touch& touch) {
//     if (box_->contains(touch.position)) box_->openIme();
//     return true;
//   }
class InputSprite : public Sprite, public ProtocalDTCursorTextField {
 public:
  static InputSprite* create(DTCursorTextField* field, const std::string& picture = "Login/ZHIOS_ui_ban05.png",
                             Vec2 textOffset = {});
  InputSprite(DTCursorTextField* field, const std::string& picture, Vec2 textOffset);
  DTCursorTextField* getInput() const { return field_; }
  void openIme() { field_->openIME(); }
  void closeIme() { field_->closeIME(); }  // leaves the keyboard to another field that has it

  void resetPos(DTCursorTextField* field) override;

 private:
  Ref<DTCursorTextField> field_;
  Vec2 textOffset_;
};

// For texts that are typed in the device's own dialog: the line shows them, or a placeholder.
class CommonInputSprite {
 public:
  static Sprite* create(Sprite* background, Label* content, Label* placeholder);
  static std::string getInputContent(const Node* line);
  static void setInputContent(Node* line, const std::string& text);
};
