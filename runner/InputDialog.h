// What a device shows of the Java part's input box: a dialog of its own over the game, with one line to type in.
#pragma once

#include "engine/engine.h"

class InputDialog : public engine::ColorLayer {
 public:
  // Neither handler removes it; that is up to whoever has opened it.
  InputDialog(const std::string& question, const std::string& text, engine::Callback<const std::string&> answered,
              engine::Callback<> cancelled);

  void onEnter() override;
  void onExit() override;
  bool touchBegan(const engine::Touch&) override { return true; }

 private:
  class Line;
  void addButton(const std::string& words, float x, engine::Callback<> tapped);

  engine::Node* panel_;
  Line* line_;
};
