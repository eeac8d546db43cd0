/*
 * Walks a name's subscribers by index; entries that leave are only emptied, and erasing them waits
 * until no walk is under way.
 */
#include "data/EventHub.h"

void EventHub::removeObserver(const engine::Object* target) {
  for (auto& [name, list] : observers)
    for (Observer& observer : list)
      if (observer.owner() == target) observer = nullptr;
}

// Not while somebody walks through a list.
void EventHub::forgetGone(std::vector<Observer>& list) {
  if (walking == 0) std::erase_if(list, [](const Observer& observer) { return !observer; });
}

void EventHub::pushEvent(const std::string& name, engine::Object* info) {
  if (const auto found = observers.find(name); found != observers.end()) {
    const engine::KeepAlive keep(info);
    std::vector<Observer>& list = found->second;
    ++walking;
    // By index, with the size read anew: a handler may append to this list and so move its
    // storage.
    for (size_t i = 0; i < list.size(); ++i) list[i](info);
    --walking;
    forgetGone(list);
  }
  observerOfAll(name, info);
}
