// Leads the player through the login screens and into the game.
#pragma once

#include <string>

#include "app/Singleton.h"
#include "engine/engine.h"

class LoginController : public engine::Node, public Singleton<LoginController> {
 public:
  // The login state begins: builds the login scene and shows it. isExit: after a logout.
  void setIsExit(bool isExit) { isExit_ = isExit; }
  bool init();
  // Holds the login screens and the network dialogs, in design points; null once the login scene has gone.
  engine::Layer* getLoginAdapterLayer() const { return adapterLayer_; }

  void tryLogin();            // the player has chosen a server
  void tbTimeOutAutoLogin();  // after a silent reconnect

  // The loader of the game reports here.
  void changeLoadingState(const std::string& text);
  void finishIntialize();

 private:
  bool isExit_ = false;
  engine::Weak<engine::Layer> adapterLayer_;
};
