/*
 * Keeps the list and the bottom bar out of sight while an activity is open, and makes the texts
 * and pictures that its screens share. cover and onExit belong together: the list comes back when
 * the screen leaves the stage, whichever way it was removed.
 */
#include "activity/ActivityScreen.h"

#include <cmath>

#include "app/NumberTexts.h"
#include "app/TextTools.h"
#include "ui/BottomBar.h"
#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"

ActivityScreen::ActivityScreen() { hideBottomBar(this); }

void ActivityScreen::cover(Node* list) {
  covered = list;
  list->setVisible(false);
}

void ActivityScreen::onExit() {
  CommonTouchLayer::onExit();
  if (covered) covered->setVisible(true);
}

ActivityCountdown::ActivityCountdown(const std::string& font, float size) : Label("", font, size) {
  schedule(&ActivityCountdown::tick, 1);
}

// Reckons from the fixed end each time instead of counting down, so a late tick loses no seconds.
void ActivityCountdown::tick(float) { setString("离活动结束: " + clockText(secondsUntil(end))); }

void addActivityGround(Node* screen) {
  static constexpr Picture pictures[] = {{"forging/ZB_BG01.png", {0, 0}, {0, 0}},
                                         {"ActivitySystem/HDN_BG_01.png", {0, 800}, {0, 1}}};
  placeAll(screen, pictures);
}

Node* makeActivityText(const std::string& text, Size room, float size, Color color, float alignment) {
  const auto broken = [&](float scale) {
    return CCLabelSTF::labelWithString(text, {room.width / scale, 5}, {alignment, 0}, activityFont, size);
  };
  auto* label = broken(1);
  if (label->getContentSize().height > room.height) {
    // Example: a text 180 high in a room of 300 by 80 gives a scale of 2/3. Broken anew at 450 it
    // takes about 120, and scaled by 2/3 it fits 80.
    const float scale = std::sqrt(room.height / label->getContentSize().height);  // smaller lines hold more
    label = broken(scale);
    // Lines don't break evenly, so the new text can still be too tall; the smaller of the two
    // scales keeps it inside.
    label->setScale(std::min(scale, room.height / label->getContentSize().height));
  }
  label->setColor(color);
  return label;
}

Label* makeActivityLine(const std::string& text, float width, float size, Color color) {
  Label* line = makeText(oneLine(text), size, color, activityFont);
  fitWidth(line, width);
  return line;
}

Sprite* makeActivityPicture(const std::string& name, const std::string& host, const std::string& placeholder) {
  if (name.empty()) return makePicture(placeholder);
  return NetSprite::create(NetSpriteDownInfo{name, "ActivitySystem", host, placeholder});
}
