// Puts the network core's dialogs in front of the player. The core says what it wants to be seen; the next frame shows
// it on top of the current screen, one at a time.
#pragma once

#include <string>

#include "app/Singleton.h"
#include "engine/engine.h"

class NetworkFacade : public engine::Node, public Singleton<NetworkFacade> {
 public:
  // Codes 4 to 7 belong to requests that nothing sends.
  enum Code { none = 0, spinner = 1, retry = 2, reconnected = 3, tryAgain = 4, retryAgain = 5, panel = 6, error = 7 };
  static constexpr int cancel = 100;            // cancel + code takes back that code only
  static constexpr int loggedInElsewhere = -3;  // an error state

  NetworkFacade();
  ~NetworkFacade() override;

  void display(int code);                              // the spinner gives way to every other dialog
  void ShowError(int state, const std::string& text);  // stays until its button
  void showTip(const std::string& text);               // the server's words; its button closes it
  void ShowOffline(bool offline);
  void ResetNetworkNotice();  // all away
  void update(float dt) override;

 private:
  struct Notice {
    int code = none, error = 0;
    bool operator==(const Notice&) const = default;
  };
  engine::Layer* build(const Notice& notice) const;

  Notice wanted, shown;
  std::string description;  // of the error
  engine::Ref<engine::Layer> dialog, offlineOverlay;
};
