/*
 * Finds the glyph for a letter, size and outline width, drawing it with FreeType into shared
 * texture pages when it is first asked for. Font::glyph() looks in the font's own cache, has
 * rasterise() draw what is missing where reserve() finds room, and lets the oldest page go when
 * there are too many. The pages, both fonts and the FreeType library are shared by the whole
 * program without a lock, so calls from several threads must not overlap.
 */
#include "engine/Glyphs.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <fcntl.h>
#include <unistd.h>

#include <deque>

#include "engine/Driver.h"
#include "engine/Files.h"
#include "engine/Log.h"

namespace engine {
namespace {

FT_Library library() {
  static const FT_Library instance = [] {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made)) log("text: FreeType does not start");
    return made;
  }();
  return instance;
}

// The packaged font, or, reported, one of the machine's so that a broken package can still be read.
std::pair<std::string, int> fontFile(bool bold) {
  const std::string name = bold ? "Font/bold" : "Font/regular";
  for (const char* ending : {".ttf", ".otf", ".ttc"})
    if (files::exists(name + ending)) return {files::fullPath(name + ending), 0};
  reportMissing(name + ".*");
  constexpr int simplifiedChinese = 2;
  return {std::string("/usr/share/fonts/opentype/noto/NotoSansCJK-") + (bold ? "Bold.ttc" : "Regular.ttc"),
          simplifiedChinese};
}

// Reads the few outlines that are needed; mapped, as FreeType would have it, the whole large file becomes resident.
FT_Face openFace(const std::string& path, int index) {
  const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return nullptr;
  auto* stream = new FT_StreamRec{.size = static_cast<unsigned long>(lseek(file, 0, SEEK_END)), .descriptor = {file}};
  // A failed pread gives -1, which as an unsigned count would look like a huge success; as 0 it is
  // a short read. FreeType also calls this with a count of 0 just to seek, and there 0 means
  // success.
  stream->read = [](FT_Stream from, unsigned long at, unsigned char* bytes, unsigned long count) -> unsigned long {
    return std::max<ssize_t>(0, pread(from->descriptor.value, bytes, count, at));
  };
  const FT_Open_Args arguments{.flags = FT_OPEN_STREAM, .stream = stream};
  FT_Face face = nullptr;
  if (!FT_Open_Face(library(), &arguments, index, &face)) return face;  // with its stream, for good
  close(file);
  delete stream;
  return nullptr;
}

// Pages are filled shelf by shelf. The newest takes the glyphs; the atlas forgets the oldest when there are too many.
constexpr int pageSide = 512;
constexpr size_t maxPages = 24;

struct Atlas {
  std::deque<Ref<Texture>> pages;
  int x = 0, y = 0, shelf = 0;
};

Atlas& atlas() {
  static auto* instance = new Atlas;  // never destroyed: the graphics memory goes first
  return *instance;
}

Font*& fontSlot(bool bold) {
  static Font* fonts[2];
  return fonts[bold];
}

// Finds room for a picture.
Rect reserve(int width, int height) {
  // Needs a width and height of at most pageSide, which rasterise() checks. At x = 500 a picture
  // 20 wide would end at 520, beyond 512, so it starts a new shelf below the tallest picture of
  // the old one. The place is on the newest page.
  Atlas& a = atlas();
  if (a.x + width > pageSide) a.x = 0, a.y += a.shelf, a.shelf = 0;
  if (a.pages.empty() || a.y + height > pageSide) {
    a.pages.push_back(make<Texture>(pageSide, pageSide));
    a.x = a.y = a.shelf = 0;
  }
  const Rect place(a.x, a.y, width, height);
  a.x += width;
  a.shelf = std::max(a.shelf, height);
  return place;
}

}  // namespace

Font& Font::named(const std::string& name) {
  const bool bold = name.find("Bold") != std::string::npos;
  if (!fontSlot(bold)) fontSlot(bold) = new Font(bold);
  return *fontSlot(bold);
}

Font::Font(bool bold) {
  const auto [path, index] = fontFile(bold);
  if (library()) face_ = openFace(path, index);
  if (!face_) log("text: no font, %s cannot be read", path.c_str());
}

// Without a face the entry keeps its defaults, index 0 and advance 1, so has() says no and text
// still gets a width.
const Font::Letter& Font::letter(char32_t code) {
  auto [place, fresh] = letters_.try_emplace(code);
  Letter& letter = place->second;
  if (fresh && face_) {
    letter.index = FT_Get_Char_Index(face_, code);
    FT_Fixed advance = 0;
    if (!FT_Get_Advance(face_, letter.index, FT_LOAD_NO_SCALE, &advance) && face_->units_per_EM)
      letter.advance = static_cast<float>(advance) / face_->units_per_EM;
  }
  return letter;
}

const Font::Glyph& Font::glyph(char32_t code, float pixels, float outline) {
  const auto quarters = [](float length) { return static_cast<uint64_t>(std::lround(length * 4)); };
  const uint64_t size = std::clamp<uint64_t>(quarters(pixels), 4, quarters(largest));
  const uint64_t edge = std::min<uint64_t>(quarters(outline), 255);
  // Size is at most 1024 and edge at most 255, so neither reaches into its neighbour's bits. 13.3
  // pixels become 53 quarters, drawn and stored as 13.25.
  const uint64_t key = uint64_t{code} << 24 | edge << 16 | size;
  const auto found = glyphs_.find(key);
  if (found != glyphs_.end()) return found->second;

  Glyph made = rasterise(letter(code).index, size / 4.f, edge / 4.f);
  // The new glyph, if it has a page, lies on the last one, so dropping the first can't hit it.
  // Both fonts must forget that page, or their entries would keep its texture alive. A reference
  // returned by an earlier call may end here.
  if (atlas().pages.size() > maxPages) {
    const Ref<Texture> oldest = atlas().pages.front();
    atlas().pages.pop_front();
    for (bool bold : {false, true})
      if (Font* font = fontSlot(bold))
        std::erase_if(font->glyphs_, [&](const auto& entry) { return entry.second.page == oldest; });
  }
  return glyphs_[key] = std::move(made);
}

Font::Glyph Font::rasterise(unsigned index, float pixels, float outline) const {
  Glyph result;
  FT_Glyph shape = nullptr;
  // At 72 dots per inch a point is a pixel, and FreeType counts in 64ths. A failure gives a glyph
  // without a page, which glyph() caches like a blank.
  if (!face_ || FT_Set_Char_Size(face_, 0, std::lround(pixels * 64), 72, 72) ||
      FT_Load_Glyph(face_, index, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) || FT_Get_Glyph(face_->glyph, &shape))
    return result;
  FT_Stroker stroker = nullptr;
  if (outline > 0 && !FT_Stroker_New(library(), &stroker)) {
    FT_Stroker_Set(stroker, std::lround(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // The outer border takes the shape's place and is rendered filled, so this is the whole letter
    // grown by the outline, to lie beneath the letter itself.
    FT_Glyph_StrokeBorder(&shape, stroker, false, true);
    FT_Stroker_Done(stroker);
  }
  if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
    const auto* picture = reinterpret_cast<FT_BitmapGlyph>(shape);
    const FT_Bitmap& bits = picture->bitmap;
    const int inkWidth = bits.width, inkHeight = bits.rows;
    const int width = inkWidth + 2, height = inkHeight + 2;  // a clear rim, so that edges stay smooth when turned
    if (inkWidth > 0 && inkHeight > 0 && width <= pageSide && height <= pageSide) {
      std::vector<uint8_t> texels(size_t{4} * width * height);
      for (int y = 0; y < inkHeight; ++y)
        for (int x = 0; x < inkWidth; ++x)  // white, premultiplied
          std::fill_n(&texels[size_t{4} * ((y + 1) * width + x + 1)], 4, bits.buffer[y * bits.pitch + x]);
      result.part = reserve(width, height);
      result.page = atlas().pages.back();
      result.page->update(result.part.x, result.part.y, width, height, texels.data());
      // Moves the corner out by the rim, so that the ink stays where FreeType put it.
      result.left = picture->left - 1;
      result.top = picture->top + 1;
    }
  }
  FT_Done_Glyph(shape);
  return result;
}

}  // namespace engine
