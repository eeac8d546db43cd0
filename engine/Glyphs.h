// The packaged fonts and an atlas of the glyphs in use, for Label.
#pragma once

#include <string>
#include <unordered_map>

#include "engine/Texture.h"

struct FT_FaceRec_;

namespace engine {

class Font {
 public:
  // "Font/bold.*" for names with "Bold" in them, "Font/regular.*" for all others.
  static Font& named(const std::string& name);

  float advance(char32_t code) { return letter(code).advance; }  // in parts of the font size
  bool has(char32_t code) { return letter(code).index != 0; }

  // A glyph as a part of an atlas page. A page that the atlas gave up lives as long as somebody holds it.
  struct Glyph {
    Ref<Texture> page;
    Rect part;                // in texels from the top left; empty for blanks
    float left = 0, top = 0;  // from the pen to the part's top left corner, y up
  };
  // At `pixels` a font size; with an outline, only that. Both are rounded to quarters.
  const Glyph& glyph(char32_t code, float pixels, float outline = 0);
  static constexpr float largest = 256;  // beyond it glyphs are drawn enlarged

 private:
  struct Letter {
    unsigned index = 0;
    float advance = 1;
  };
  explicit Font(bool bold);
  const Letter& letter(char32_t code);
  Glyph rasterise(unsigned index, float pixels, float outline) const;
  FT_FaceRec_* face_ = nullptr;
  std::unordered_map<char32_t, Letter> letters_;
  std::unordered_map<uint64_t, Glyph> glyphs_;
};

}  // namespace engine
