// Switches for music and sound effects and, where the channel has them, for the reminders that the device shows while
// the game is closed. Each change counts at once.
#pragma once

#include <functional>
#include <vector>

#include "login/SettingDelegates.h"
#include "ui/CommonTipBox.h"

class MusicSettingView : public CommonTipBox {
 public:
  explicit MusicSettingView(Weak<protocolMusicSettingView> sound);

 private:
  struct Look {
    const char *back, *mark;
  };
  static const Look checkBox, choice;
  Node* makeSoundPanel();
  Node* makeReminderPanel();
  void addSwitch(Node* panel, const Look& look, Vec2 middle, std::function<bool()> isOn, std::function<void()> turn);
  void store(const char* key, int value);  // of a reminder
  void updateView();

  const Weak<protocolMusicSettingView> sound_;
  struct Mark {
    Sprite* sprite;
    std::function<bool()> isOn;
  };
  std::vector<Mark> marks_;
};
