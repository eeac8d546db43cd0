// The launcher's second screen: asks for the list of game servers and lets the player choose one: of the recommended,
// of all, or the one that he played on last. Then it logs him in there and hides.
#pragma once

#include "app/SceneGlobals.h"
#include "login/HostQuery.h"
#include "login/SelectServersJson.h"

class SelectServersLayer : public Layer {
 public:
  using Server = SelectServersJsonServListInfo;

  SelectServersLayer();
  void onEnter() override;
  bool touchBegan(const Touch&) override { return isVisible(); }

  void loginGame(const Server& server);  // a closed one stays closed

  // Where a server listens: a dotted address, or a name that nobody knows. To look a name up may take many seconds.
  struct Address {
    std::string host;
    int port;
    bool operator==(const Address&) const = default;
  };
  static Address addressOf(const Server& server);

 private:
  enum Tab { marked, all };
  void addTabs();
  void addRetry();
  void offerRetry(bool hasFailed);
  Sprite* addFading(Node* parent, const char* picture, Vec2 position);
  void getSeversList();
  bool showServers(const std::string& page);
  void addLastServer(const Server& server);
  void tableClick(Tab tab);
  void reFlushLayer();
  void PlayCarToonOver();
  void loginAt(const Address& address, const Server& server);

  HostQuery query_;
  std::vector<Server> allServers_, markedServers_;
  Tab tab_ = marked;
  Sprite* tabs_[2];                            // the bar with one of them selected
  std::vector<Sprite*> fadeSprites_;           // come into view with the first list
  Node *retry_, *failure_, *lastServerTitle_;  // the failure's words are part of the retry
  Weak<Node> serverList_, lastServerMenu_;
};
