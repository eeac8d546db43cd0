// Warm wine gives energy once in each of four windows of the day. The server says which window is the current one and
// how it stands; until it has, the clock decides and nothing can be received.
#pragma once

#include <array>

#include "app/Property.h"
#include "find/FindPanel.h"

class CCLabelSTF;
class WarmwineConfig;

class WarmwineLayer : public FindPanel {
 public:
  static constexpr DailyId game = dailyWine;
  explicit WarmwineLayer(Weak<ProtocolWarmwineLayer> delegate);

  // From the server; shown by the next refresh
  enum Status { notYet = 0, missed = 1, received = 2, open = 3 };
  PROPERTY(int, ToolNum)    // cups that the player owns
  PROPERTY(int, CurConfId)  // the current window, 1 to 4; 0: none
  PROPERTY(int, CurStatus)
  void resetDataAndFresh() override;

  void getSuccess(int energy);  // he has received it

 private:
  static constexpr int windowCount = 4;
  const WarmwineConfig* getWindow() const;  // null when the table lacks it
  int statusOf(int window) const;
  std::string hintText() const;
  void receive();

  Weak<ProtocolWarmwineLayer> delegate;
  Label* hint;
  std::array<CCLabelSTF*, windowCount> windows;
  MenuItem* receiveButton;
};
