/*
 * Measures labels without drawing them where the size is enough, and otherwise looks at the screen
 * for the pixels that text has lit. The sizes rest on two ratios seen throughout: a Chinese
 * character is as wide as the font size, and a line is 1.2 times as high. Glyphs that no font has
 * are collected on the side and fetched with takeMissing, so a test that provokes some also
 * fetches them. The last test does the same for fonts made of pictures, with files that it writes
 * itself.
 */
#include "engine/Glyphs.h"
#include "engine/Utf8.h"
#include "support/Stage.h"

using namespace engine;

namespace {

class TextTest : public Stage {
 protected:
  Label* show(Label* label, Vec2 position = {240, 400}) {
    label->setPosition(position);
    scene->addChild(label);
    return label;
  }
  // The columns and rows of the screen that hold anything but black.
  Rect ink() {
    const Image image = driver->look();
    // Starts inside out, so that the first lit pixel sets all four edges. A black screen gives a
    // negative width and height.
    int left = image.width, right = -1, top = image.height, bottom = -1;
    // Reads the first of a pixel's four bytes, red, which is enough for white text. The threshold
    // leaves out the faint rims of smoothed glyphs.
    for (int y = 0; y < image.height; ++y)
      for (int x = 0; x < image.width; ++x)
        if (image.pixels[size_t{4} * (y * image.width + x)] > 60)
          left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), bottom = std::max(bottom, y);
    // Image rows count from the top, the scene from the bottom: of 800 rows, a lowest lit row 419
    // gives y = 380. The + 1 is there because both edges are lit themselves.
    return Rect(left, image.height - 1 - bottom, right - left + 1, bottom - top + 1);
  }
};

TEST_F(TextTest, EveryFontNameHasChineseGlyphsAndWidthsThatAddUp) {
  for (const char* font : {"Arial", "Thonburi", "Thonburi-Bold", "Marker Felt", ""})
    for (const char* next : {"i", "W", "1", " ", "。", "“", "赵", "\xC3\xA9"}) {
      SCOPED_TRACE(std::string(font) + "/" + next);
      const float base = Label("中国", font, 24).getContentSize().width;
      EXPECT_FLOAT_EQ(base, 48);
      const float longer = Label(std::string("中国") + next, font, 24).getContentSize().width;
      EXPECT_NEAR(longer - base, Label::textWidth(next, font, 24), 1e-3);
      EXPECT_GT(longer, base);
    }
  EXPECT_EQ(takeMissing(), std::vector<std::string>());
  // Widths keep their fraction; rounding each glyph would make the sums above drift.
  EXPECT_NE(Label::textWidth("i", "Arial", 17), std::floor(Label::textWidth("i", "Arial", 17)));
}

TEST_F(TextTest, TheSizeFollowsEachChangeAtOnce) {
  Label label("赵云", "", 20);
  EXPECT_EQ(label.getContentSize(), (Size{40, 24}));
  label.setString("常山\n赵子龙");
  // Two lines of 24, as wide as the longer one: three characters of 20.
  EXPECT_EQ(label.getContentSize(), (Size{60, 48}));
  label.setFontSize(10);
  EXPECT_EQ(label.getContentSize(), (Size{30, 24}));
  label.setString("");
  // Even at width 0 the height of one line stays.
  EXPECT_EQ(label.getContentSize(), (Size{0, 12}));
}

TEST_F(TextTest, DamagedTextShowsWhatIsWhole) {
  for (const char* text :
       {"\xFF赵", "赵\xE4\xB8", "\x80赵\xC0\xAF", "赵\xED\xA0\x80", "\xF8\x88赵\r\x01", "赵\xF4\x90\x80\x80"}) {
    Label label(text, "", 20);
    // Every text holds one whole character of 20; neither broken bytes nor control characters add
    // to the width.
    EXPECT_EQ(label.getContentSize().width, 20) << utf8::count(text);
    // The start found must lie inside the text even if its end is damaged, as it serves as an
    // index.
    EXPECT_LT(utf8::lastStart(text), std::strlen(text));
  }
}

TEST_F(TextTest, BoxesBreakLinesAndAlignThem) {
  // Between Chinese characters but not before punctuation, at spaces, inside a word only when it fills a line by
  // itself.
  const auto lines = [](const char* text, float width) {
    // A line at size 10 is 12 high, and a box height of 0 lets the label grow with its lines, so
    // the height tells their number.
    return std::lround(Label(text, "", 10, {width, 0}).getContentSize().height / 12);
  };
  EXPECT_EQ(lines("一二三四", 40), 1);
  EXPECT_EQ(lines("一二三四五", 40), 2);
  // The full stop may not begin a line and takes the character before it along: 3, 4 and 1
  // characters. Without that rule two lines of 4 would do.
  EXPECT_EQ(lines("一二三四。五六七", 40), 3);
  EXPECT_EQ(lines("ab cdefgh", Label::textWidth("cdefgh", "", 10)), 2);
  // Eight letters at three a line: 3, 3 and 2.
  EXPECT_EQ(lines("WWWWWWWW", Label::textWidth("WWW", "", 10)), 3);
  // A line takes at least one character even when the box is narrower; otherwise breaking would
  // never get on.
  EXPECT_EQ(lines("一", 1), 1);

  // The box spans x 140 to 340 and y 300 to 500 around the label's position. A glyph of 40 at the
  // left and top thus begins near x = 140 and y = 500 - 40 = 460.
  const struct {
    Align horizontal, vertical;
    Vec2 corner;  // where the ink begins, roughly
  } cases[] = {{Align::left, Align::top, {140, 460}},
               {Align::center, Align::center, {220, 380}},
               {Align::right, Align::bottom, {300, 300}}};
  for (const auto& [horizontal, vertical, corner] : cases) {
    auto* label = show(make<Label>("国", "", 40, Size{200, 200}, horizontal, vertical));
    EXPECT_EQ(label->getContentSize(), (Size{200, 200}));
    const Rect found = ink();
    EXPECT_NEAR(found.x, corner.x, 6);
    EXPECT_NEAR(found.y, corner.y, 10);
    label->removeFromParent();
  }
}

TEST_F(TextTest, AScaledLayerShowsTextAsSharpAsTextOfThatSize) {
  const auto picture = [&](float scale) {
    auto* layer = make<Node>();
    layer->setScale(scale);
    // Size and position are divided by what the layer multiplies: at 2.5 a font of 24 at (24, 120)
    // lands as 60 at (60, 300).
    auto* label = make<Label>("赤壁 Ag", "", 60 / scale);
    label->setAnchorPoint(0, 0);
    label->setPosition(60 / scale, 300 / scale);
    layer->addChild(label);
    scene->addChild(layer);
    const Image image = driver->look();
    layer->removeFromParent();
    return image.pixels;
  };
  const auto plain = picture(1);
  // Opaque alpha alone can account for 480 × 800 bytes of 255. The 1000 beyond that prove that
  // text was drawn, as two empty pictures would be equal as well.
  EXPECT_GT(std::count(plain.begin(), plain.end(), 255), 480 * 800 + 1000);
  EXPECT_EQ(picture(2.5f), plain);
}

TEST_F(TextTest, ManyTextsAreOneBatch) {
  show(make<Label>("桃园", "", 20), {100, 100});
  step();
  // Counted with one text on the stage already, so the 20 more, in two fonts, must fit into the
  // same calls.
  const int calls = Director::get().renderer().drawCalls();
  for (int i = 0; i < 20; ++i) show(make<Label>("结义" + std::to_string(i), i % 2 ? "Arial" : "Thonburi-Bold", 20));
  step();
  EXPECT_EQ(Director::get().renderer().drawCalls(), calls);
}

TEST_F(TextTest, TextsOutliveTheirPlaceInAFullAtlas) {
  auto* label = show(make<Label>("永", "", 80));
  const Rect before = ink();
  // Hidden, the label is not drawn while the 300 glyphs, enough for 75 pages, crowd its own out.
  label->setVisible(false);
  for (char32_t code = 0x4E00; code < 0x4E00 + 300; ++code)
    Font::named("").glyph(code, 250);  // 300 glyphs of a quarter of a page
  label->setVisible(true);
  EXPECT_EQ(ink(), before);
  label->setString("永 ");  // needs its glyph anew
  label->setString("永");
  EXPECT_EQ(ink(), before);
}

TEST_F(TextTest, MissingGlyphsAreReported) {
  Label label("a\xEE\x84\xA3", "", 20);  // of the private area
  EXPECT_EQ(takeMissing().size(), 1u);
  // A question mark stands in for the missing glyph and takes its own width.
  EXPECT_EQ(label.getContentSize().width, Label::textWidth("a?", "", 20));
}

// A server may send a name of any length, and one without a single glyph.
TEST_F(TextTest, OfAVeryLongTextTheBeginningIsShown) {
  for (const std::string character : {"赵", "\n", "\xEE\x84\xA3"}) {
    std::string text;
    while (text.size() < 900'000) text += character;
    // The limit counts bytes and may cut a character in two; the damaged rest must not change the
    // size.
    const Label shown(text, "", 20), all(text.substr(0, Label::mostBytes), "", 20);
    EXPECT_EQ(shown.getContentSize(), all.getContentSize());
    // Uncut, 900,000 bytes are 300,000 characters of three bytes, 6,000,000 wide at size 20, or as
    // many lines of 24 as there are line breaks.
    EXPECT_LT(shown.getContentSize().width, 250'000);
    EXPECT_LT(shown.getContentSize().height, 900'000);
  }
  const auto missing = takeMissing();
  ASSERT_EQ(missing.size(), 1u);  // once a text, not with all of it
  EXPECT_LT(missing[0].size(), 200u);
}

TEST_F(TextTest, PictureGlyphsStandSideBySide) {
  const std::string folder = files::writablePath();
  Image sheet{20, 10, {}};
  for (int i = 0; i < 200; ++i)
    for (int part : {255, i % 20 < 10 ? 255 : 0, 0, 255}) sheet.pixels.push_back(part);
  files::write(folder + "number.png", sheet.encodePng());
  files::write(folder + "number.fnt",
               "info face=\"x y\" size=10\ncommon lineHeight=12 base=10 pages=1\npage id=0 file=\"number.png\"\n"
               "char id=49 x=0 y=0 width=10 height=10 xoffset=0 yoffset=2 xadvance=11 page=0\n"
               "char id=50 x=10 y=0 width=10 height=10 xoffset=0 yoffset=2 xadvance=11 page=0\n");
  auto* label = make<BitmapLabel>("12", folder + "number.fnt");
  EXPECT_EQ(label->getContentSize(), (Size{22, 12}));
  label->setAnchorPoint(0, 0);
  scene->addChild(label);
  EXPECT_EQ(pixel(5, 5), (Color4{255, 255, 0, 255}));
  // The second glyph begins at the first one's advance, 11, and covers x 11 to 20.
  EXPECT_EQ(pixel(16, 5), (Color4{255, 0, 0, 255}));
  label->setString("1?");
  // Unlike in a Label, a character that the font lacks takes no room here; it is reported all the
  // same.
  EXPECT_EQ(label->getContentSize().width, 11);
  EXPECT_EQ(takeMissing().size(), 1u);

  BitmapLabel none("12", "nowhere.fnt");
  EXPECT_EQ(none.getContentSize(), Size());
}

}  // namespace
