/*
 * Draws small sprites into render textures and reads the result back as letters, straight from the
 * pixels or through the window. What is drawn between begin() and end() goes into the picture,
 * with its own origin and clips. The tests cover placement, nesting, blending and saving to files.
 */
#include "engine/PictureTest.h"

using namespace engine;

namespace {

class RenderTextureTest : public PictureTest {
 protected:
  // A sprite at its own place and scale, outside of any tree.
  Sprite* piece(const std::string& letters, Vec2 corner = {}, Blend blend = Blend::normal) {
    auto* sprite = make<Sprite>(texture(letters));
    sprite->setAnchorPoint(0, 0);
    sprite->setPosition(corner);
    sprite->setBlend(blend);
    return sprite;
  }
  // Reads the picture's own bytes, so unlike the window it can tell opaque black "k" from nothing
  // ".". A colour part counts as soon as it is not zero.
  static std::string lettersOf(const Image& image) {
    std::string letters;
    for (size_t i = 0; i < image.pixels.size(); i += 4) {
      // `i` counts bytes, so `i / 4` is the pixel; a break goes before each pixel that starts a
      // row, except the first.
      if (i > 0 && i / 4 % image.width == 0) letters += '/';
      const uint8_t* p = &image.pixels[i];
      letters += p[3] == 0              ? '.'
                 : p[0] && p[1] && p[2] ? 'w'
                 : p[0] && p[1]         ? 'y'
                 : p[0]                 ? 'r'
                 : p[1]                 ? 'g'
                 : p[2]                 ? 'b'
                                        : 'k';
    }
    return letters;
  }
};

TEST_F(RenderTextureTest, IsTransparentAtFirstAndUpright) {
  auto* picture = make<RenderTexture>(4, 3);
  EXPECT_EQ(lettersOf(picture->pixels()), "..../..../....");
  picture->begin();
  // The lower left corner goes to (1, 0), so the piece fills the two lower rows and leaves the top
  // row and both sides empty.
  picture->visit(piece("rg/by", {1, 0}));
  picture->end();
  EXPECT_EQ(lettersOf(picture->pixels()), "..../.rg./.by.");

  Texture* texture = picture->getSprite()->getTexture();
  texture->setSmooth(false);
  Sprite* sprite = put(make<Sprite>(texture));
  // The picture belongs to nobody and goes with the frame, while the sprite in the scene keeps the
  // texture.
  step(2);  // the texture outlives its maker
  EXPECT_EQ(shown(sprite), "..../.rg./.by.");

  auto* shifted = make<RenderTexture>(2, 2);
  // The picture now shows x from 2 to 4 and y from 1 to 3. Of the piece only its green pixel falls
  // inside, at the lower left.
  shifted->setOrigin({2, 1});
  shifted->begin({0, 0, 255, 255});
  shifted->visit(piece("rg/by", {1, 0}));
  shifted->end();
  EXPECT_EQ(lettersOf(shifted->pixels()), "bb/gb");
}

TEST_F(RenderTextureTest, NestsWithClipsOfItsOwn) {
  Renderer& renderer = Director::get().renderer();
  auto *outer = make<RenderTexture>(4, 1), *inner = make<RenderTexture>(4, 1);
  renderer.pushClip({0, 0, 1, 1});  // of the window: not of the pictures
  outer->begin();
  renderer.pushClip({0, 0, 3, 1});
  outer->visit(piece("rrrr"));
  // Starts without the outer picture's clip, so all four pixels turn green before the inner clip
  // lets one blue through.
  inner->begin();
  inner->visit(piece("gggg"));
  renderer.pushClip({1, 0, 1, 1});
  inner->visit(piece("bbbb"));
  renderer.popClip();
  inner->end();
  // The outer clip holds again: of the two yellow pixels, the one at 2 is drawn and the one at 3
  // is cut off.
  outer->visit(piece("yy", {2, 0}));
  renderer.popClip();
  outer->end();
  // end() has brought back the window's clip, which was set before begin().
  ASSERT_TRUE(renderer.clip());
  EXPECT_EQ(*renderer.clip(), Rect(0, 0, 1, 1));
  renderer.popClip();
  EXPECT_EQ(lettersOf(inner->pixels()), "gbgg");
  EXPECT_EQ(lettersOf(outer->pixels()), "rry.");
}

TEST_F(RenderTextureTest, BlendsByWhatIsThere) {
  const struct {
    Blend blend;
    std::string ground, drawn, shown;
  } cases[] = {{Blend::normal, "yr..", "bb.b", "bb.b"},
               {Blend::atop, "yr..", "b..b", "br.."},
               {Blend::inside, "yr..", "b..b", "b..."},
               {Blend::additive, "yr..", "b..b", "wr.."}};  // light alone has no outline
  // Atop draws only where there is ground and leaves the rest of it. Inside also needs ground, but
  // wipes it where nothing is drawn: the red goes. Additive turns yellow and blue into white.
  for (const auto& c : cases) {
    auto* picture = make<RenderTexture>(4, 1);
    picture->begin();
    picture->visit(piece(c.ground));
    picture->visit(piece(c.drawn, {}, c.blend));
    picture->end();
    EXPECT_EQ(lettersOf(picture->pixels()), c.shown) << int(c.blend);
  }
}

TEST_F(RenderTextureTest, SavesWholeFiles) {
  auto* picture = make<RenderTexture>(16, 16);
  picture->begin({255, 0, 0, 255});
  picture->end();
  // A bare name lands in the writable folder; the whole path below also needs its folders made.
  EXPECT_TRUE(picture->savePng("bare.png"));
  EXPECT_TRUE(picture->saveJpeg(files::writablePath() + "new/folder/a.jpg"));
  const Image png = Image::decode(files::read(files::writablePath() + "bare.png").value_or(""));
  const Image jpeg = Image::decode(files::read(files::writablePath() + "new/folder/a.jpg").value_or(""));
  // Stops here if decoding failed, before the pixels are indexed.
  ASSERT_EQ(png.width, 16);
  ASSERT_EQ(jpeg.width, 16);
  EXPECT_EQ(png.pixels, picture->pixels().pixels);
  // JPEG loses a little, so its red is only compared roughly, while the PNG must match byte for
  // byte.
  EXPECT_GT(jpeg.pixels[0], 240);
  EXPECT_LT(jpeg.pixels[1], 15);
  EXPECT_FALSE(picture->saveJpeg("/proc/no/such.jpg"));
}

}  // namespace
