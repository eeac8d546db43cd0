// What a device shows of the Java part's input box: a dialog of its own over the game, with one line to type in.
#pragma once

#include "engine/engine.h"

class InputDialog : public engine::ColorLayer {
 public:
  struct Question {
    std::string words, text;  // what is asked, and what the line holds at first
    int mostCharacters = 0;   // 0: any length
  };
  // One of the handlers is called, once. Neither removes the dialog; that is up to whoever has opened it.
  InputDialog(const Question& question, engine::Callback<const std::string&> answered, engine::Callback<> cancelled);
  bool isDone() const { return isDone_; }
  void cancel();

  void onEnter() override;
  void onExit() override;
  bool touchBegan(const engine::Touch&) override;

 private:
  class Line;
  void addButton(const std::string& words, float x, engine::Callback<> tapped);
  void answer();

  engine::Callback<const std::string&> answered_;
  engine::Callback<> cancelled_;
  bool isDone_ = false;
  engine::Node* panel_;
  Line* line_;
};
