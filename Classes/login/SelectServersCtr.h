// The launcher: what comes between the channel's login and that to a game server. It brings the resources up to date
// and lets the player choose a server; then the network core knows the server, and LoginController::tryLogin() goes on.
#pragma once

#include <string>

#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "login/PackageInstaller.h"

class CheckUpdateRes;
class SelectServersLayer;

class SelectServersCtr : public Node, public Singleton<SelectServersCtr> {
 public:
  // Holds the launcher's screens. The caller adds it to the login scene and puts it at the margins. Each call looks for
  // updates, unless that is under way.
  Layer* getLayer();
  void start();  // the same on a scene of its own
  void close();  // takes its screens away

  void gotoUpdateRes();
  void gotoSelectSer();  // shows the servers; again: as the player left them
  bool hasServerList() const;

  // Packages that the player didn't wait for. The next update ends this one.
  void setUpdateInBackground(PackageInstaller* installer) { updateInBackground_ = installer; }

  // The forum's address, from the server list; "" before there was one. It outlives a logout.
  const std::string& getForumUrl() const { return forumUrl_; }
  void setForumUrl(const std::string& url) { forumUrl_ = url; }

 private:
  Weak<Layer> mainLayer_;
  Weak<CheckUpdateRes> checkUpdateResLayer_;
  Weak<SelectServersLayer> selectServersLayer_;
  Ref<PackageInstaller> updateInBackground_;
  std::string forumUrl_;
};
