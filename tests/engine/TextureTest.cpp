/*
 * Checks the way of a picture from file bytes to decoded pixels, to a shared texture and to the
 * sprite that shows it. The first tests feed the decoder with its own output, whole, cut and
 * patched. The later ones write files, load them by name and ask with find, which does not load,
 * whether a texture is still kept. They rely on a step, one frame, between taking a sprite off the
 * stage and looking for what has left. Frames of sheets and pictures after a lost graphics context
 * are compared on the screen.
 */
#include <png.h>
#include <sanitizer/allocator_interface.h>

#include <ctime>

#include "engine/PictureTest.h"

using namespace engine;
using testing::HasSubstr;

namespace {

class TextureTest : public PictureTest {
 protected:
  // Goes on one character after each hit, so overlapping ones count: "aa" is in "aaa" twice.
  static int countIn(const std::string& text, const std::string& part) {
    int count = 0;
    for (size_t at = text.find(part); at != std::string::npos; at = text.find(part, at + 1)) ++count;
    return count;
  }
};

TEST_F(TextureTest, DecodesWhatItEncodes) {
  Image image = picture("rgb/yw.");
  // PNG stores colours not multiplied by alpha. So 64 is written as 64 × 255 / 128, about 128, and
  // must come back as 128 × 128 / 255, about 64.
  image.pixels[0] = 64, image.pixels[3] = 128;  // half transparent, premultiplied
  const Image png = Image::decode(image.encodePng());
  EXPECT_EQ(png.width, 3);
  EXPECT_EQ(png.height, 2);
  EXPECT_EQ(png.pixels, image.pixels);

  Image wide{64, 32, std::vector<uint8_t>(64 * 32 * 4, 200)};
  const Image jpeg = Image::decode(wide.encodeJpeg());
  EXPECT_EQ(jpeg.width, 64);
  EXPECT_EQ(jpeg.height, 32);
  // JPEG is lossy, hence the tolerance, and has no alpha, hence 255 below although 200 went in.
  EXPECT_NEAR(jpeg.pixels[0], 200, 2);
  EXPECT_EQ(jpeg.pixels[3], 255);
}

TEST_F(TextureTest, DamagedPicturesAreEmpty) {
  Image noise{100, 80, {}};
  // A generator with a fixed start gives the same noise in every run; the unsigned product may
  // wrap. Noise hardly compresses, so even a cut at 0.9 loses picture data. The shift skips the
  // low bits, which repeat after a few steps.
  for (unsigned i = 0, value = 1; i < 100 * 80 * 4; ++i, value = value * 1103515245 + 12345)
    noise.pixels.push_back(i % 4 == 3 ? 255 : static_cast<uint8_t>(value >> 16));
  const std::string png = noise.encodePng(), jpeg = noise.encodeJpeg();
  for (const std::string& whole : {png, jpeg}) {
    ASSERT_TRUE(Image::decode(whole));
    // 0.0 is the empty input, the smallest parts end within the headers, and the large ones leave
    // a good beginning. None may give half a picture.
    for (const double part : {0.0, 0.001, 0.01, 0.1, 0.5, 0.9}) {
      const Image cut = Image::decode(whole.substr(0, static_cast<size_t>(whole.size() * part)));
      EXPECT_FALSE(cut) << part;
      EXPECT_TRUE(cut.pixels.empty());
    }
  }

  // Takes the bytes by value, so every patch starts from the intact file. The position must not
  // lie beyond the end, or replace throws.
  const auto patched = [](std::string bytes, size_t at, const std::string& patch) {
    return bytes.replace(at, patch.size(), patch);
  };
  // The width follows 8 bytes of signature and 4 each of chunk length and type.
  EXPECT_FALSE(Image::decode(patched(png, 16, "\x7F\xFF\xFF\xFF")));  // width; its checksum is wrong now, too
  const size_t frame = jpeg.find("\xFF\xC0");
  ASSERT_NE(frame, std::string::npos);
  // Behind the marker come two bytes of length and one of precision, then height and width with
  // two each. Both become 65,535 here.
  EXPECT_FALSE(Image::decode(patched(jpeg, frame + 5, "\xFF\xFF\xFF\xFF")));
  EXPECT_FALSE(Image::decode("GIF89a"));
  // Starts behind the opening marker, and the loop below behind the signature, so that the format
  // is still recognised and the damage reaches the decoder proper.
  for (size_t at = 2; at < jpeg.size(); at += 97) Image::decode(patched(jpeg, at, "\xFF\xDA"));  // must only survive
  for (size_t at = 8; at < png.size(); at += 97) Image::decode(patched(png, at, "\xFF\xFF"));
}

TEST_F(TextureTest, TextsInAPictureAreNotUnpacked) {
  // Seven million equal letters pack into a few thousand bytes; a hundred such chunks would unpack
  // to 700 MB.
  std::string bytes, words(7'000'000, 'x'), key = "Comment";
  png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
  png_infop info = png_create_info_struct(png);
  // The library hands over its output piece by piece; the pointer given with the function comes
  // back as the string to append to.
  const auto append = [](png_structp png, png_bytep data, size_t size) {
    static_cast<std::string*>(png_get_io_ptr(png))->append(data, data + size);
  };
  png_set_write_fn(png, &bytes, append, nullptr);
  png_set_IHDR(png, info, 1, 1, 8, PNG_COLOR_TYPE_RGB, 0, 0, 0);
  png_text text{PNG_TEXT_COMPRESSION_zTXt, key.data(), words.data()};
  png_set_text(png, info, &text, 1);
  // Writes the header and the text but no pixels; the text chunk is all that is needed from here.
  png_write_info(png, info);
  png_destroy_write_struct(&png, &info);

  // 8 bytes of signature and a header chunk of 25: length 4, type 4, data 13, checksum 4.
  constexpr size_t header = 33;
  std::string swollen = picture("r").encodePng();
  for (int i = 0; i < 100; ++i) swollen.insert(header, bytes.substr(header));
  // Processor time, not time of day, so waiting for other programs does not count. The limit is a
  // quarter of a second.
  const std::clock_t start = std::clock();
  EXPECT_EQ(Image::decode(swollen).pixels, picture("r").pixels);
  EXPECT_LT(std::clock() - start, CLOCKS_PER_SEC / 4);
}

TEST_F(TextureTest, MissingFilesGiveNullAndOneLogLine) {
  const std::string broken = file("broken.png", "\x89PNG nonsense");
  for (const std::string& name : {std::string("nowhere/at-all.png"), broken}) {
    for (int i = 0; i < 3; ++i) {
      EXPECT_EQ(textures::load(name), nullptr);
      EXPECT_EQ(Sprite::fromFile(name), nullptr);
    }
    // Six attempts, three for the texture and three for a sprite, leave a single line.
    EXPECT_EQ(countIn(recentLog(), name), 1) << name;
  }
  EXPECT_EQ(Sprite::fromFrame("no such frame"), nullptr);
  EXPECT_FALSE(textures::loadSheet("nowhere.plist"));
  EXPECT_FALSE(textures::loadSheet(file("broken.plist", "<plist><dict><key>frames</key>")));

  // It may arrive later.
  files::write(broken, picture("r").encodePng());
  EXPECT_NE(textures::load(broken), nullptr);
}

TEST_F(TextureTest, AFileIsLoadedOnceAndLeavesWithItsLastSprite) {
  const std::string path = file("a.png", picture("rg").encodePng());
  Texture* texture = textures::load(path);
  ASSERT_TRUE(texture);
  EXPECT_EQ(textures::load(path), texture);
  Sprite* sprite = put(Sprite::fromFile(path));
  EXPECT_EQ(sprite->describe(), path);
  step();
  textures::removeUnused();
  // The sprite on the stage keeps the texture through the clean-up. After its removal the same
  // call finds nothing, though the file is still there.
  EXPECT_EQ(textures::find(path), texture);
  sprite->removeFromParent();
  step();
  textures::removeUnused();
  EXPECT_EQ(textures::find(path), nullptr);
}

TEST_F(TextureTest, BeyondTheBudgetThePicturesUnusedLongestLeave) {
  // 500 × 500 pixels of 4 bytes are a megabyte in memory, but the blank picture is a small file.
  const std::string megabyte = Image{500, 500, std::vector<uint8_t>(1'000'000)}.encodePng();
  // Keeps no reference, so the picture counts as unused from then on.
  const auto visit = [&](const std::string& name) {  // a screen that is left at once
    textures::load(file(name, megabyte));
    step();
  };
  const auto isKept = [](const std::string& name) { return textures::find(files::writablePath() + name) != nullptr; };
  Sprite* background = put(Sprite::fromFile(file("background.png", megabyte)));
  for (int i = 0; i < 40; ++i) {
    visit("favourite.png");
    visit(std::to_string(i) + ".png");
  }
  background->removeFromParent();
  step();
  visit("last.png");
  // The background was loaded first but stood on the stage until just before the last visit, and
  // the favourite was visited in each round. With 33 to 39 and the last one, at least 10 pictures
  // must fit.
  for (const char* name : {"background.png", "favourite.png", "39.png", "33.png"}) EXPECT_TRUE(isKept(name)) << name;
  // If 20 is gone, at most 21 to 39 and those three are left, 22 in all.
  for (const char* name : {"0.png", "20.png"}) EXPECT_FALSE(isKept(name)) << name;
}

#if __has_feature(address_sanitizer)
TEST_F(TextureTest, APictureOfThePackageTakesMemoryWhenItIsDrawnAndOnlyOnce) {
  put(Sprite::fromFile("task/B_UI_BG_01.png"));  // from here on the memory that pictures pass through is there
  step();
  const auto before = static_cast<double>(__sanitizer_get_current_allocated_bytes());
  const Texture* city = put(Sprite::fromFile("Army/NCJ_BG.png"))->getTexture();
  // Growth of the heap, measured in whole copies of the picture at 4 bytes a pixel. As `before` is
  // a double, a heap that has shrunk gives a negative number instead of a huge one.
  const auto copies = [&] {
    return (__sanitizer_get_current_allocated_bytes() - before) / (4 * city->width() * city->height());
  };
  // Not drawn yet: the pixels must not be in memory, or this would be about 1.
  EXPECT_LT(copies(), 0.5);
  step();
  EXPECT_LT(copies(), 1.5);  // a software driver's graphics memory is on the heap
}
#endif

TEST_F(TextureTest, AFileReadAheadIsTakenOnceAndReadAgainWhenItWasMissing) {
  const std::string path = file("ahead.png", picture("rg").encodePng()), late = file("late.png", "nothing yet");
  for (int i = 0; i < 2; ++i) {
    textures::readAhead(path);
    textures::readAhead(late);
  }
  Texture* texture = textures::load(path);
  ASSERT_TRUE(texture);
  EXPECT_EQ(texture->width(), 2);
  EXPECT_EQ(textures::load(late), nullptr);

  textures::readAhead(late);
  // Written after reading ahead was asked for, so what was read may be the old nonsense; load has
  // to notice and read the file again.
  files::write(late, picture("rgb").encodePng());
  ASSERT_TRUE(textures::load(late));
  EXPECT_EQ(textures::load(late)->width(), 3);
}

TEST_F(TextureTest, SheetsGiveFramesByName) {
  file("ui/sheet.png", picture("rrg/bbw").encodePng());
  // The sheet is "rrg/bbw". Standing takes "rr": offset (1, -0.5) moves its middle from (2, 1) to
  // (3, 0.5), the right half of the bottom row. Lying keeps the upright size 2 × 1 but covers g
  // above w. Wild has numbers that fit no picture, and the sheet must load all the same. The
  // picture's name leads two folders up, yet it is to be found beside the list.
  const std::string plist = file("ui/sheet.plist", R"(<?xml version="1.0"?><plist version="1.0"><dict>
    <key>frames</key><dict>
      <key>standing.png</key><dict>
        <key>frame</key><string>{{0,0},{2,1}}</string><key>offset</key><string>{1,-0.5}</string>
        <key>rotated</key><false/><key>sourceSize</key><string>{4,2}</string></dict>
      <key>lying.png</key><dict>
        <key>frame</key><string>{{2,0},{2,1}}</string><key>offset</key><string>{0,0}</string>
        <key>rotated</key><true/><key>sourceSize</key><string>{2,1}</string></dict>
      <key>wild.png</key><dict>
        <key>frame</key><string>{{-9e30,nan},{1e38,inf}}</string><key>sourceSize</key><string>x</string></dict>
    </dict>
    <key>metadata</key><dict><key>textureFileName</key><string>../../sheet.png</string></dict>
  </dict></plist>)");
  ASSERT_TRUE(textures::loadSheet(plist));
  // Loading again succeeds too and is not counted: the one unloadSheet below is enough to make the
  // frames go.
  ASSERT_TRUE(textures::loadSheet(plist));
  Sprite* standing = put(Sprite::fromFrame("standing.png"));
  standing->getTexture()->setSmooth(false);
  EXPECT_EQ(standing->describe(), "standing.png");
  EXPECT_EQ(shown(standing), "..../..rr");
  Sprite* lying = put(Sprite::fromFrame("lying.png"), {200, 100});
  EXPECT_EQ(shown(lying), "gw");
  put(Sprite::fromFrame("wild.png"), {300, 300});
  // Draws the stage with the wild frame on it; just getting through matters, so the result is not
  // compared.
  shown(standing);

  textures::unloadSheet(plist);
  EXPECT_EQ(textures::frame("lying.png"), nullptr);
  EXPECT_EQ(shown(lying), "gw");  // what shows a frame keeps it
}

TEST_F(TextureTest, PicturesReturnAfterTheContextWasLost) {
  Sprite* fromFile = put(Sprite::fromFile(file("a.png", picture("rg").encodePng())));
  fromFile->getTexture()->setSmooth(false);
  Texture* atlas = make<Texture>(2, 1);
  atlas->setSmooth(false);
  Sprite* fromMemory = put(make<Sprite>(atlas), {200, 100});
  EXPECT_EQ(shown(fromMemory), "..");
  // Changes a texture that has no file behind it and has been drawn before.
  atlas->update(1, 0, 1, 1, picture("b").pixels.data());
  EXPECT_EQ(shown(fromFile) + shown(fromMemory), "rg.b");

  textures::contextChanged();
  // One texture can be read from its file again; the other must bring back its pixels with the
  // update made since it was created.
  EXPECT_EQ(shown(fromFile) + shown(fromMemory), "rg.b");
  atlas->update(5, 0, 1, 1, picture("w").pixels.data());  // outside: nothing
  atlas->update(0, 0, 1, 1, picture("w").pixels.data());
  // The b from before the loss is still there beside the new w, so updates after the loss add to
  // the restored pixels.
  EXPECT_EQ(shown(fromMemory), "wb");
}

}  // namespace
