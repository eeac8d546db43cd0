// What the war map's panels and dialogs are drawn with.
#pragma once

#include "army/ArmyList.h"
#include "army/ArmyScreen.h"
#include "army/war/ArmyFightModel.h"
#include "ui/MBasicLayer.h"

constexpr Color warBrown{88, 57, 36}, warRed{242, 0, 49}, warPurple{170, 0, 213}, warYellow{255, 242, 4};

struct InspirationLook {
  const char *attribute, *counter, *button, *pressed;
};
const InspirationLook& lookOf(Inspiration kind);

// A line of text that is made smaller where it would be wider than `width`.
struct WarText {
  std::string text;
  float size;
  Color color;
  Vec2 position, anchor{0.5f, 0.5f};
  float width = 430;
};
Label* write(Node* parent, const WarText& line);
void write(Node* parent, const std::vector<WarText>& lines);

// The same, followed by the time that is left until `end`.
Label* writeCountdown(Node* parent, const WarText& line, int64_t end);

void addOrnateTitle(Node* parent, const std::string& picture, float y);

// The ground of a row or of a panel's head, in the parent's lower left corner.
MBasicLayer* addWarGround(Node* parent, int height, bool isLit = false);
