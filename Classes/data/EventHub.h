// Models announce changes here by name, without knowing who listens.
//
//   EventHub::getInstance()->addObserver(this, &Bar::changeCoin, "PLAYER_COIN_COUNT");
//   EventHub::getInstance()->pushEvent("PLAYER_COIN_COUNT", 500);  // changeCoin gets a DCInteger
//
// Subscribers are called at once, in order of subscription. They may subscribe, unsubscribe and publish meanwhile: who
// joins is still called, who leaves is not. A subscriber that is gone is forgotten; he need not unsubscribe. The hub
// goes with the session.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "app/Singleton.h"
#include "engine/Callback.h"

// Payloads. They live to the end of the frame.
struct DCInteger : engine::Object {
  explicit DCInteger(int value) : value(value) {}
  int value;
};

class EventHub : public Singleton<EventHub> {
 public:
  // The handler is a method or a function, with or without the payload (engine::Object*).
  template <class Target, class Handler>
  void addObserver(Target* target, Handler handler, const std::string& name) {
    std::vector<Observer>& list = observers[name];
    forgetGone(list);
    list.push_back({target, handler});
  }
  void removeObserver(const engine::Object* target);  // from every name

  engine::Callback<const std::string&, engine::Object*> observerOfAll;  // hears each event after its subscribers

  void pushEvent(const std::string& name, engine::Object* info = nullptr);
  void pushEvent(const std::string& name, int value) { pushEvent(name, engine::make<DCInteger>(value)); }

 private:
  using Observer = engine::Callback<engine::Object*>;
  void forgetGone(std::vector<Observer>& list);
  std::map<std::string, std::vector<Observer>> observers;
  int walking = 0;  // publications under way
};
