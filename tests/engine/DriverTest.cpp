/*
 * Checks the driver that plays the game from outside: it finds nodes by the words or pictures
 * shown, taps them and names faults in the layout. The fixture builds labels and buttons on a
 * stage, and each button adds its caption to `tapped`, so that a tap can be traced to its
 * receiver. The helpers step a frame before asking the driver, so that it judges what has been
 * drawn.
 */
#include <gmock/gmock.h>

#include "support/Stage.h"

using namespace engine;

namespace {

// Clips its children to its size.
struct Window : Node {
  // Handed on with the clip: an axis marked here scrolls, so text cut along it is no fault.
  Renderer::Scrolls scrolls;
  void visit(Renderer& renderer) override {
    renderer.pushClip(worldBox(), scrolls);
    Node::visit(renderer);
    renderer.popClip();
  }
};

struct Curtain : Layer {  // takes every touch
  Curtain() {
    init();
    setTouchEnabled(true);
    // The same priority as a menu's, so priority alone doesn't decide between the curtain and a
    // button.
    setTouchPriority(Menu::defaultPriority);
  }
  bool touchBegan(const Touch&) override { return true; }
};

class DriverTest : public Stage {
 protected:
  Label* text(Node* parent, const std::string& words, Vec2 position) {
    auto* label = make<Label>(words, "", 20);
    label->setPosition(position);
    parent->addChild(label);
    return label;
  }
  MenuItem* button(Node* parent, const std::string& words, Vec2 position) {
    auto* item = make<MenuItemLabel>(make<Label>(words, "", 20), [this, words] { tapped += words; });
    auto* menu = make<Menu>(std::initializer_list<MenuItem*>{item});
    // With the menu at the origin, the item's position is also its position in the parent.
    menu->setPosition(0, 0);
    item->setPosition(position);
    parent->addChild(menu);
    return item;
  }
  std::string failedTap(const std::string& what) {
    step();
    std::string error;
    EXPECT_FALSE(driver->tap(what, &error));
    return error;
  }
  std::vector<std::string> faults() {
    step();
    return driver->faults();
  }
  std::string tapped;
};

TEST_F(DriverTest, FindsWhatAPlayerSees) {
  auto* box = make<Window>();
  box->setContentSize({100, 100});
  box->setPosition(100, 100);
  scene->addChild(box);
  // Looks the node up by its own description and then removes it, so that the next case starts
  // without it.
  const auto gone = [&](Node* node) {
    const bool found = find(node->describe()) == node;
    node->removeFromParent();
    return !found;
  };
  EXPECT_FALSE(gone(text(scene, "plain", {100, 100})));
  EXPECT_FALSE(gone(text(box, "inside", {50, 50})));
  // The box is 100 high and clips its children, so a child at height 150 is never seen.
  EXPECT_TRUE(gone(text(box, "cut away", {50, 150})));
  EXPECT_TRUE(gone(text(scene, "outside", {-100, 100})));
  auto* clear = text(scene, "clear", {100, 100});
  clear->setOpacity(0);
  EXPECT_TRUE(gone(clear));
  auto* hidden = text(box, "hidden", {50, 50});
  box->setVisible(false);
  // The node itself is visible; its hidden parent is what takes it off the screen.
  EXPECT_TRUE(gone(hidden));

  // The topmost, yet a whole match before a part of a longer text.
  text(scene, "确定", {100, 300});
  auto* upper = text(scene, "确定", {100, 500});
  text(scene, "确定退出？", {100, 600});
  // The longer text contains the words too and was added last, yet a whole match wins.
  EXPECT_EQ(find("确定"), upper);
  EXPECT_EQ(driver->findAll("确定").size(), 3u);
  // With no whole match, a part of a text is enough.
  EXPECT_EQ(find("退出")->describe(), "确定退出？");
}

TEST_F(DriverTest, FindsPicturesByNameAndWords) {
  files::write(files::writablePath() + "captions.csv", "button/LG_ok.png,登录,gold\nother.png,\n");
  driver->readCaptions(files::writablePath() + "captions.csv");
  auto* sprite = make<Sprite>(make<Texture>(Image{1, 1, {9, 9, 9, 255}}, "button/LG_ok.png"));
  sprite->setPosition(100, 100);
  scene->addChild(sprite);
  // The path, the bare file name, the name without its ending and the caption from the table all
  // lead to the sprite.
  for (const char* name : {"button/LG_ok.png", "LG_ok.png", "LG_ok", "登录"}) EXPECT_EQ(find(name), sprite) << name;
  // Unlike words in a text, a part of a picture's name doesn't match, nor does the table's third
  // column.
  for (const char* name : {"LG", "ok.png", "gold", ""}) EXPECT_EQ(find(name), nullptr) << name;
}

TEST_F(DriverTest, TapsReachWhatIsShown) {
  button(scene, "攻击", {100, 100});
  tap("攻击");
  EXPECT_EQ(tapped, "攻击");
  tap(100, 100);
  EXPECT_EQ(tapped, "攻击攻击");

  // A caption that lies beside its button's tree, on top of it.
  text(scene, "攻", {90, 100});
  // The label found is no part of the button, but the touch at its place reaches the button below,
  // and that counts as success.
  tap("攻");
  EXPECT_EQ(tapped, "攻击攻击攻击");
}

TEST_F(DriverTest, TapsThatGoAstrayFailWithTheReason) {
  auto* item = button(scene, "攻击", {100, 100});
  text(scene, "plain", {300, 300});
  EXPECT_THAT(failedTap("防守"), testing::HasSubstr("nothing on the screen"));
  EXPECT_THAT(failedTap("plain"), testing::HasSubstr("nothing takes a touch"));
  item->setEnabled(false);
  EXPECT_THAT(failedTap("攻击"), testing::HasSubstr("nothing takes a touch"));
  item->setEnabled(true);
  auto* curtain = make<Curtain>();
  scene->addChild(curtain);
  EXPECT_THAT(failedTap("攻击"), testing::HasSubstr("Curtain takes the touch"));
  // Before the curtain came, nothing took a touch here; now the reason names the node that does.
  EXPECT_THAT(failedTap("plain"), testing::HasSubstr("Curtain takes the touch"));
  // Lies at the same point as the covered button, but inside the curtain and so above it.
  button(curtain, "关闭", {100, 100});
  tap("关闭");
  EXPECT_EQ(tapped, "关闭");
}

TEST_F(DriverTest, PointsAreDesignPoints) {
  driver->setDesign(2, {10, 20});
  button(scene, "x", {210, 220});
  step();
  // Scaled by 2 and moved by (10, 20), the point (100, 100) lands on (210, 220), where the button
  // is.
  driver->tap(Vec2{100, 100});
  EXPECT_EQ(tapped, "x");
}

TEST_F(DriverTest, NamesTheFaultsOfAPicture) {
  EXPECT_EQ(faults(), std::vector<std::string>());
  auto* box = make<Window>();
  box->setContentSize({100, 100});
  box->setPosition(100, 100);
  scene->addChild(box);
  // Seven wide characters at size 20 need about 140, more than the box's 100. "row" sits on the
  // box's lower edge and "edge" on the screen's left one.
  auto* wide = text(box, "一二三四五六七", {50, 50});
  auto* row = text(box, "row", {50, 0});
  text(scene, "edge", {0, 400});
  EXPECT_THAT(faults(),
              testing::ElementsAre("cut text: \"一二三四五六七\"", "cut text: \"row\"", "cut text: \"edge\""));
  box->scrolls.y = true;
  // Scrolling up and down excuses "row", but not the text that is too wide.
  EXPECT_THAT(faults(), testing::ElementsAre("cut text: \"一二三四五六七\"", "cut text: \"edge\""));
  for (Node* node : {wide, row}) node->removeFromParent();
  scene->removeAllChildren();

  button(scene, "one", {200, 200});
  button(scene, "two", {210, 205});
  button(scene, "three", {200, 300});
  auto* curtain = make<Curtain>();
  button(curtain, "four", {200, 300});
  scene->addChild(curtain);
  // "three" and "four" share a place without a fault, since the curtain between them keeps touches
  // from the lower one.
  EXPECT_THAT(faults(), testing::ElementsAre("overlapping buttons at 200 200 and 210 205"));

  scene->removeAllChildren();
  reportMissing("hero.png");
  EXPECT_THAT(faults(), testing::ElementsAre("missing: hero.png"));
  // A missing file is named once; asking again finds the list empty.
  EXPECT_EQ(faults(), std::vector<std::string>());
}

}  // namespace
