// The full screens on which cards are improved: a header with the player's money below it, and the way out. Scrolling
// notices are out of sight meanwhile, unless the screen wants them.
//
//   Node* ground = initPage("forging/ZBQH_UI_logo_01.png");   // empties the screen
//   addReturn({this, &EqumentStrengthenLayer::close});
//   addHelp({this, &EqumentStrengthenLayer::showHelp});
#pragma once

#include "team/CardPage.h"

class StrengthenPage : public CardPage {
 public:
  explicit StrengthenPage(bool showsNotices = false) : showsNotices(showsNotices) {}
  void onEnter() override;
  void onExit() override;

 protected:
  static constexpr Color straw{255, 239, 66}, brown{81, 43, 17}, red{242, 4, 43}, green{0, 255, 54};
  static constexpr Vec2 middle{0.5f, 0.5f}, left{0, 0.5f}, foot{0.5f, 0};  // anchors

  Node* initPage(const char* title);
  void addReturn(Callback<> pressed);
  void addHelp(Callback<> pressed);

 private:
  const bool showsNotices;
};

Label* addText(Node* parent, const std::string& text, Vec2 position, Vec2 anchor, Color color, float size = 20);

// A star with the number on it.
Node* makeStarBadge(int stars);

// One thing that is consumed: its picture, below that its name and the amounts, red when there is too little.
void addMaterial(Node* parent, Vec2 position, Sprite* picture, const std::string& name, const std::string& amounts,
                 bool isMissing, float width = 124);

// Plays once.
void playParticles(Node* parent, const std::string& file, Vec2 position, int z = 0);
