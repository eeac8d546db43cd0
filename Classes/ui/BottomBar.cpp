/*
 * Hangs a node on the screen that carries its wish and follows it on and off the stage. Each
 * entry, exit or change ends in apply, which reads the last of the shared list and tells the bar.
 */
#include "ui/BottomBar.h"

#include "app/SceneBars.h"

using namespace engine;

namespace {

class Wish;
std::vector<Weak<Wish>> wishes;  // those on the stage, in the order of their coming

class Wish : public Node {
 public:
  void set(bool shown) {
    wantsBar = shown;
    apply();
  }
  void onEnter() override {
    Node::onEnter();
    wishes.push_back(this);
    apply();
  }
  void onExit() override {
    Node::onExit();
    std::erase(wishes, this);
    apply();
  }

 private:
  static void apply() {
    // Weak entries turn null when their node is gone, and back() below must not meet one.
    std::erase_if(wishes, [](const Wish* wish) { return !wish; });
    g_sceneBars.showBottom(wishes.empty() || wishes.back()->wantsBar);
  }
  bool wantsBar = true;
};

void wish(Node* screen, bool shown) {
  if (!screen) return;
  for (Node* child : screen->getChildren())
    if (auto* earlier = dynamic_cast<Wish*>(child)) return earlier->set(shown);
  auto* first = make<Wish>();
  first->set(shown);
  screen->addChild(first);
}

}  // namespace

void hideBottomBar(Node* screen) { wish(screen, false); }
void showBottomBar(Node* screen) { wish(screen, true); }
