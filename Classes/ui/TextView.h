// A box for a text of any length: it hangs from the upper left corner, and scrolls when it is higher than the box.
#pragma once

#include "app/SceneGlobals.h"

class TextView : public Layer {
 public:
  explicit TextView(Size box) : box_(box) {}
  void setText(const std::string& text, int lineSpacing, const std::string& font, int fontSize, Color color);
  void setText(Node* content);  // anything else that may be too high

 private:
  Size box_;
};
