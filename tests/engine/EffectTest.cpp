/*
 * Draws card turns and ripples and checks them by the colours of a few pixels. A card is red on
 * its left and blue on its right, so a row of six samples written as letters tells its width, its
 * direction and whether it is there at all.
 */
#include "support/Stage.h"

using namespace engine;

namespace {

class EffectTest : public Stage {
 protected:
  // 100 × 200, its left half red, its right half blue.
  Node* card(Vec2 middle) {
    auto* node = make<Node>();
    node->setContentSize({100, 200});
    node->setAnchorPoint(0.5, 0.5);
    node->setPosition(middle);
    node->addChild(make<ColorLayer>(Color4{255, 0, 0}, Size{50, 200}));
    auto* right = make<ColorLayer>(Color4{0, 0, 255}, Size{50, 200});
    right->setPosition(50, 0);
    node->addChild(right);
    scene->addChild(node);
    return node;
  }
  // The colours along a row, at -60, -40, -20, 20, 40 and 60 from the middle.
  std::string row(Vec2 middle, float up = 0) {
    const Image screen = driver->look();
    // The image counts rows from the top, the stage from the bottom.
    const int y = screen.height - 1 - static_cast<int>(middle.y + up);
    std::string colors;
    for (const int x : {-60, -40, -20, 20, 40, 60}) {
      const uint8_t* color = &screen.pixels.at(4 * (y * screen.width + static_cast<int>(middle.x) + x));
      colors += color[0] > 128 ? 'r' : color[2] > 128 ? 'b' : '.';
    }
    return colors;
  }
};

TEST_F(EffectTest, ACardTurnsAboutItsUprightAxisAndShowsItsBack) {
  const Vec2 middle{240, 400}, beside{100, 400};
  Node* node = card(middle);
  card(beside);
  const struct {
    float degrees;
    std::string row, above;  // the nearer edge is higher than the card, the farther one lower
  } cases[] = {
      {0, ".rrbb.", "......"},   {45, "..rb..", "......"},   {90, "......", "......"},
      {180, ".bbrr.", "......"}, {-540, ".bbrr.", "......"}, {360, ".rrbb.", "......"},
  };
  for (const auto& expected : cases) {
    node->run(act::turnCard(0, 0, expected.degrees));
    step();
    EXPECT_EQ(row(middle), expected.row) << expected.degrees;
    EXPECT_EQ(row(middle, 104), expected.above) << expected.degrees;
    EXPECT_EQ(row(beside), ".rrbb.");
  }
  node->run(act::turnCard(0, 0, 30));
  step();
  // At 30 degrees the right side comes nearer and rises above the card's half height of 100; the
  // left side sinks, so that at 97 it is already missing at -40.
  EXPECT_EQ(row(middle, 102), "....b.");
  EXPECT_EQ(row(middle, 97), "..rbb.");
}

TEST_F(EffectTest, ARippleWavesTheNodeWhereItStandsInTheWindow) {
  const Vec2 middle{240, 274};
  scene->setScale(0.5);
  Node* node = card(middle);
  node->run(act::ripple(4000, {240, 400}, 1000, 4000, 14, 12, 10));
  int waved = 0;
  for (int i = 0; i < 10; ++i) {
    step(6);
    EXPECT_EQ(row(middle), ".rrbb.");
    // Just below the card colour shows only while a wave pushes the edge down. It has to appear in
    // some of the ten looks but not in all, or the edge would be standing still.
    waved += row(middle, -101) != "......";
  }
  EXPECT_GT(waved, 0);
  EXPECT_LT(waved, 10);
}

}  // namespace
