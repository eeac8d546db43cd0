// What the screens of the activities have in common.
#pragma once

#include "activity/ActivityDelegates.h"
#include "app/GlobalTime.h"
#include "app/Property.h"
#include "ui/BaseLayer.h"
#include "ui/Layout.h"

// The screen of one activity. The list and the bottom bar are hidden while it is open.
class ActivityScreen : public CommonTouchLayer {
 public:
  ActivityScreen();
  PROPERTY(Weak<ProtocolActivityLayer>, Delegate)
  void cover(Node* list);
  void onExit() override;

 protected:
  void goToMainLayer() { removeFromParent(); }  // back to the list

 private:
  Weak<Node> covered;
};

// "离活动结束: 01:02:05". It counts by itself, and is empty for its first second.
class ActivityCountdown : public Label {
 public:
  ActivityCountdown(const std::string& font, float size);
  void setSecondsLeft(int64_t seconds) { end = timeAfter(seconds); }

 private:
  void tick(float);
  int64_t end = 0;
};

constexpr const char* activityFont = bold;
constexpr Color activityBrown{88, 57, 36};

void addActivityGround(Node* screen);  // with its header

// Lines broken to the width of their room, made smaller where they are too many; `alignment` as of CCLabelSTF.
Node* makeActivityText(const std::string& text, Size room, float size, Color color, float alignment = 0);
// One line, made smaller where it doesn't fit.
Label* makeActivityLine(const std::string& text, float width, float size, Color color);

// A picture that the server names, from its host if need be. Without a name: the placeholder.
Sprite* makeActivityPicture(const std::string& name, const std::string& host, const std::string& placeholder);
