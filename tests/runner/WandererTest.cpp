/*
 * Sets a Wanderer loose on small scenes built from buttons and layers, and judges it by what its
 * touches bring about. One test counts how many buttons a limited number of touches finds. The
 * other covers the main layer with one that takes the touches, then offers a button that clears it
 * away.
 */
#include "runner/Wanderer.h"
#include "support/Stage.h"

using namespace engine;

namespace {

void addButton(Node* parent, const std::string& words, float y, std::function<void()> tapped) {
  auto* item = make<MenuItemLabel>(make<Label>(words, "", 20), [tapped] { tapped(); });
  item->setPosition(0, y);
  parent->addChild(make<Menu>(std::initializer_list<MenuItem*>{item}));
}

struct MainLayer : Layer {};

// Shows nothing, and takes every touch.
struct Glass : Layer {
  Glass() {
    setTouchPriority(Menu::defaultPriority);
    setTouchEnabled(true);
  }
  bool touchBegan(const Touch&) override { return true; }
};

class WandererTest : public Stage {
 protected:
  Node* add(Node* node) {
    scene->addChild(node);
    step();
    return node;
  }
};

TEST_F(WandererTest, TriesEveryButtonSoon) {
  std::set<char> tapped;
  for (char name = 'a'; name < 'u'; ++name)
    addButton(scene, std::string(4, name), 35.f * (name - 'k'), [&tapped, name] { tapped.insert(name); });
  step();
  Wanderer wanderer(*driver, 1);
  // With 20 buttons, at most eight touches may be wasted.
  for (int touch = 0; touch < 28; ++touch) wanderer.touch();
  EXPECT_EQ(tapped.size(), 20u);
}

TEST_F(WandererTest, NoticesACityThatIsSeenButOutOfReach) {
  addButton(add(make<MainLayer>()), "图鉴", 0, [] {});
  Node* glass = add(make<Glass>());
  Wanderer wanderer(*driver, 1);
  EXPECT_THROW(wanderer.returnToCity(), std::runtime_error);

  // The button is a child of the glass and goes with it, so it must not be found afterwards.
  addButton(glass, "再会", 100, [glass] { glass->removeFromParent(); });
  step();
  EXPECT_NO_THROW(wanderer.returnToCity());
  EXPECT_FALSE(find("再会"));
}

}  // namespace
