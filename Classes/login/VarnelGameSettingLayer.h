// Another front to the settings: a panel that slides in from the side, and the boxes that its entries would open. No
// screen makes them yet.
#pragma once

#include "ui/SlideLeftLayer.h"

class VarnelGameSettingLayer;

struct protocolVarnelGameSettingLayer {
  virtual ~protocolVarnelGameSettingLayer() = default;
  virtual void serviceInfoWanted(VarnelGameSettingLayer* panel) {}
  virtual void exitWanted(VarnelGameSettingLayer* panel) {}
  virtual void gameTeamWanted(VarnelGameSettingLayer* panel) {}
};

class VarnelGameSettingLayer : public SlideLeftLayer {
 public:
  VarnelGameSettingLayer(bool music, bool reminders, Weak<protocolVarnelGameSettingLayer> delegate);
  void initTheCategory() override;

 private:
  using Tell = void (protocolVarnelGameSettingLayer::*)(VarnelGameSettingLayer*);
  Label* addEntry(const std::string& words, std::function<void()> tapped);
  void tell(Tell operation);
  void setMusicOpenCallback();
  void setMessagePushOpenCallback();
  bool music_, reminders_;
  const Weak<protocolVarnelGameSettingLayer> delegate_;
  Label *musicLabel_, *remindersLabel_;
};

// Asks whether the player wants to leave; a tap beside it closes it.
class ExitGameLayer : public NoticeLayer {
 public:
  ExitGameLayer();
};

class ServiceInfoLayer : public NoticeLayer {
 public:
  ServiceInfoLayer();
};

// Contents that are wider than the screen, dragged to and fro.
class TeamLayer : public CommonTouchLayer {
 public:
  explicit TeamLayer(Node* content);
  bool touchBegan(const Touch&) override { return true; }
  void touchMoved(const Touch& touch) override;

 private:
  Node* const content_;
};
