// Who stands on the battlefield: two sides of six places.
#pragma once

#include <array>
#include <optional>

#include "fight/FightGrid.h"
#include "protos/Fight.pb.h"
#include "ui/ScheduleLine.h"

// A place with its general. His picture never moves: a double of it does what a round asks of him, while the picture is
// hidden.
class FightUnit {
 public:
  void standAt(int gridIndex, Vec2 point) { index = gridIndex, home = point; }
  // In full health. The lower side consists of generals, also where it fights as somebody else.
  void appear(const Member& member, bool isLower, Node* field);

  bool isPresent() const { return plate; }
  int getIndex() const { return index; }
  Vec2 getHome() const { return home; }
  Sprite* getPicture() const { return picture; }  // null when there is none
  Sprite* makeDouble() const;                     // at home; null when there is none
  void setPictureVisible(bool visible);
  void showPlate(bool visible);
  void showLife(bool visible);

  // What a round does to him is noted when it is laid out, and shown when its time has come.
  void noteLife(int life) { notedLife = life; }
  void noteDead(bool dies) { isDead = dies; }
  void lifeHasChanged();  // the bar glides to what was noted, and goes for good when it is empty
  void recover();         // after a round, whatever a long frame has cut off: the bar is right, the living are seen

 private:
  int index = 0;
  Vec2 home;
  std::string body;
  int fullLife = 0;
  float share = 1;  // of it, that is left
  std::optional<int> notedLife;
  bool isDead = false;
  Sprite *picture = nullptr, *plate = nullptr;
  ScheduleLine* bar = nullptr;
};

class FightField {
 public:
  void build(const Fight& fight, Node* parent);
  FightUnit* find(const Member& member);  // his place; null off the grid
  template <class Do>
  void forEach(Do act) {
    for (auto* side : {&lower, &upper})
      for (FightUnit& unit : *side) act(unit);
  }
  std::array<FightUnit, gridSize> upper, lower;
};
