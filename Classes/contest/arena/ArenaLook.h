// What the arena's three screens have in common.
#pragma once

#include "ui/BaseLayer.h"
#include "ui/Layout.h"

namespace arena {

constexpr Color brown{82, 37, 10}, red{227, 0, 46};

Label* write(Node* parent, const std::string& text, Color color, Vec2 position, Vec2 anchor, float size = 16);
Label* writeFitted(Node* parent, const std::string& text, float width, Color color, Vec2 position, Vec2 anchor,
                   float size = 16);  // a name or text from outside
void addTitle(Node* screen);
void addHeading(Node* panel, const std::string& picture, float leftX, float rightX, float y);  // between two ornaments

// A screen that stands in for the arena's own until its button leads back.
class Page : public CommonTouchLayer {
 public:
  void onExit() override;

 protected:
  explicit Page(Node* arenaScreen);

 private:
  Weak<Node> arenaScreen;
};

}  // namespace arena
