/*
 * Draws pictures of a few coloured pixels through sprites and colour layers and compares the
 * screen with strings of letters, a slash between the rows. Each test puts nodes on the stage,
 * changes them and reads the result again. Cut, trimmed and swapped pictures are checked by their
 * content size too, since that can be wrong while the pixels are right. Blended colours are
 * compared pixel by pixel with a small tolerance.
 */
#include "engine/PictureTest.h"

using namespace engine;

namespace {

class SpriteTest : public PictureTest {
 protected:
  // A sheet with one frame: "rg/by/ww" without its empty margins, standing or on its side.
  SpriteFrame* frame(bool rotated) {
    auto* frame = make<SpriteFrame>();
    // On its side the picture is turned clockwise: its top row "rg" becomes the right column, r
    // above g. The rectangle keeps the upright size 2 × 3 even then, though the picture covers 3 ×
    // 2 on the sheet.
    frame->texture = rotated ? texture("kkkkk/kkwbr/kkwyg/kkkkk") : texture("kkkk/krgk/kbyk/kwwk/kkkk");
    frame->rect = rotated ? Rect(2, 1, 2, 3) : Rect(1, 1, 2, 3);
    frame->rotated = rotated;
    frame->fullSize = {4, 6};  // one empty column left and right, one empty row above, two below
    // Positive is upwards: the picture's middle is 2 + 1.5 = 3.5 above the bottom, that of the
    // full size 3.
    frame->offset = {0, 0.5f};
    return frame;
  }
};

TEST_F(SpriteTest, RectanglesLargerThanThePictureRepeatOrClamp) {
  using enum Texture::Wrap;
  // In the fourth case columns -1 to 3 of "ybr" repeat as r, y, b, r, y, and row 2, below the
  // picture, clamps to row 1.
  const struct {
    Texture::Wrap x, y;
    Rect part;
    std::string shown;
  } cases[] = {
      {clamp, clamp, {0, 0, 3, 2}, "rgb/ybr"},
      {clamp, clamp, {1, 0, 4, 3}, "gbbb/brrr/brrr"},
      {repeat, repeat, {0, 0, 7, 3}, "rgbrgbr/ybrybry/rgbrgbr"},
      {repeat, clamp, {-1, 1, 5, 2}, "rybry/rybry"},
      {clamp, repeat, {2, -1, 2, 4}, "rr/bb/rr/bb"},
  };
  for (const auto& c : cases) {
    Texture* odd = texture("rgb/ybr");  // not a power of two wide
    odd->setWrap(c.x, c.y);
    Sprite* sprite = put(make<Sprite>(odd, c.part));
    EXPECT_EQ(shown(sprite), c.shown);
    sprite->removeFromParent();
  }
}

TEST_F(SpriteTest, TrimmedAndRotatedFramesLookAlike) {
  for (const bool rotated : {false, true}) {
    Sprite* sprite = put(make<Sprite>(frame(rotated)));
    EXPECT_EQ(sprite->getContentSize(), Size(4, 6));
    EXPECT_EQ(shown(sprite), "..../.rg./.by./.ww./..../....") << rotated;
    sprite->setFlipX(true);
    EXPECT_EQ(shown(sprite), "..../.gr./.yb./.ww./..../....") << rotated;
    // Mirrors the full size with its margins, not just the trimmed picture: the two empty rows are
    // above now.
    sprite->setFlipY(true);
    EXPECT_EQ(shown(sprite), "..../..../.ww./.yb./.gr./....") << rotated;
    sprite->setFlipX(false);
    sprite->setFlipY(false);

    // Counts from the frame's own corner, and shows nothing of its neighbours.
    sprite->setTextureRect({0, 0, 2, 6});
    EXPECT_EQ(sprite->getContentSize(), Size(2, 6));
    EXPECT_EQ(shown(sprite), "../.r/.b/.w/../..") << rotated;
    sprite->setTextureRect({2, 2, 4, 2});
    EXPECT_EQ(shown(sprite), "y.../w...") << rotated;
    sprite->removeFromParent();
  }
}

TEST_F(SpriteTest, AnotherTextureKeepsSizeAndRectangle) {
  Sprite* sprite = put(make<Sprite>(texture("rg/by"), Rect(1, 0, 1, 2)));
  sprite->setTexture(texture("rgbw/wbgr"));
  EXPECT_EQ(sprite->getContentSize(), Size(1, 2));
  EXPECT_EQ(shown(sprite), "g/b");
  sprite->setTexture(nullptr);
  EXPECT_EQ(sprite->getContentSize(), Size(1, 2));
  EXPECT_EQ(shown(sprite), "./.");
}

TEST_F(SpriteTest, FlipsMoveNeitherThePictureNorItsChildren) {
  Sprite* sprite = put(make<Sprite>(texture("rg../bb..")));
  auto* child = make<Sprite>(texture("w"));
  child->setAnchorPoint(0, 0);
  child->setPosition(2, 0);
  sprite->addChild(child);
  EXPECT_EQ(shown(sprite), "rg../bbw.");
  sprite->setFlipX(true);
  // The child stays in column 2 and covers a b that the flip has brought there.
  EXPECT_EQ(shown(sprite), "..gr/..wb");
}

TEST_F(SpriteTest, ColoursAreTintedAndFadedWithPremultipliedAlpha) {
  put(make<ColorLayer>(Color4{0, 0, 200, 255}, Size{10, 10}), {0, 0}, 1);
  Sprite* sprite = put(make<Sprite>(texture("w")), {0, 0});
  sprite->setColor({200, 100, 0});
  sprite->setOpacity(128);
  const auto near = [](Color4 a, Color4 b) {
    return std::abs(a.r - b.r) <= 2 && std::abs(a.g - b.g) <= 2 && std::abs(a.b - b.b) <= 2;
  };
  // Half of the tint, (100, 50, 0), plus half of the blue behind it. Additive blending below keeps
  // the whole 200.
  EXPECT_TRUE(near(pixel(5, 5), {100, 50, 100}));
  sprite->setBlend(Blend::additive);
  EXPECT_TRUE(near(pixel(5, 5), {100, 50, 200}));
  sprite->setOpacity(0);
  EXPECT_TRUE(near(pixel(5, 5), {0, 0, 200}));
}

TEST_F(SpriteTest, ColourLayersWithoutAreaDrawNothing) {
  // The last size has a positive product, 100, so testing width times height would let it through.
  for (const Size size : {Size{0, 10}, Size{10, 0}, Size{-10, 10}, Size{10, -10}, Size{-10, -10}})
    put(make<ColorLayer>(Color4{255, 0, 0, 255}, size), {100, 100}, 1);
  EXPECT_EQ(shown({80, 80, 40, 40}, 4, 4), "..../..../..../....");
  auto* layer = put(make<ColorLayer>(Color4{255, 0, 0, 255}, Size{0, 0}), {100, 100}, 1);
  layer->reset({0, 255, 0, 255}, {10, 10});
  EXPECT_EQ(shown({90, 90, 30, 30}, 3, 3), ".../.g./...");
}

}  // namespace
