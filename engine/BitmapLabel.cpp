/*
 * Draws text from glyph pictures on one texture, as a .fnt file describes them. load() shares a
 * font among the labels that use it at the same time. layout() adds up the glyphs' advances for
 * the label's size whenever the text changes, and draw() walks the text the same way with one quad
 * a glyph. Without a font both do nothing.
 */
#include <map>
#include <sstream>

#include "engine/Driver.h"
#include "engine/Files.h"
#include "engine/Label.h"
#include "engine/Renderer.h"
#include "engine/Utf8.h"

namespace engine {

struct BitmapLabel::Font {
  struct Glyph {
    Rect part;  // from the picture's top left
    Vec2 offset;
    float advance = 0;
  };
  Ref<Texture> texture;
  float lineHeight = 0;
  std::map<char32_t, Glyph> glyphs;
};

// Lines of "word name=value …", as font tools write them; of interest are "common", "page" and "char".
std::shared_ptr<const BitmapLabel::Font> BitmapLabel::load(const std::string& fntFile) {
  // Weak, so a font is freed with its last user and read again when needed later.
  static auto* loaded = new std::map<std::string, std::weak_ptr<const Font>>;
  if (auto font = (*loaded)[fntFile].lock()) return font;
  const auto text = files::read(fntFile);
  if (!text) {
    reportMissing(fntFile);
    return nullptr;
  }
  auto font = std::make_shared<Font>();
  std::istringstream lines(*text);
  for (std::string line, word; std::getline(lines, line);) {
    std::istringstream words(line);
    words >> word;
    std::map<std::string, std::string> values;
    for (std::string pair; words >> pair;)
      if (const auto equals = pair.find('='); equals != std::string::npos)
        values[pair.substr(0, equals)] = pair.substr(equals + 1);
    // A value that is missing reads as an empty text and gives 0.
    const auto number = [&](const char* name) { return std::strtof(values[name].c_str(), nullptr); };
    if (word == "common") {
      font->lineHeight = number("lineHeight");
    } else if (word == "page") {
      std::string file = values["file"];
      std::erase(file, '"');
      // "fonts/big.fnt" with the page "big.png" gives "fonts/big.png". Without a slash rfind()
      // gives npos, and npos + 1 is 0, so the folder part is empty.
      if (files::isSafeName(file)) font->texture = textures::load(fntFile.substr(0, fntFile.rfind('/') + 1) + file);
    } else if (word == "char") {
      font->glyphs[static_cast<char32_t>(number("id"))] = {
          {number("x"), number("y"), number("width"), number("height")},
          {number("xoffset"), number("yoffset")},
          number("xadvance")};
    }
  }
  // draw() relies on this: a font it gets has a texture. Nothing is stored, so the next label
  // tries again.
  if (!font->texture) return nullptr;
  (*loaded)[fntFile] = font;
  return font;
}

BitmapLabel::BitmapLabel(std::string text, const std::string& fntFile) : text_(std::move(text)), font_(load(fntFile)) {
  setAnchorPoint(0.5f, 0.5f);
  layout();
}

void BitmapLabel::setString(const std::string& text) {
  text_ = text;
  layout();
}

void BitmapLabel::layout() {
  if (!font_) return;
  float width = 0;
  for (size_t at = 0; at < text_.size();) {
    const auto glyph = font_->glyphs.find(utf8::next(text_, at));
    if (glyph == font_->glyphs.end())
      reportMissing("picture glyph of a text: " + text_);
    else
      width += glyph->second.advance;
  }
  setContentSize({width, font_->lineHeight});
}

void BitmapLabel::draw(Renderer& renderer) {
  if (!font_) return;
  const Size sheet = font_->texture->size();
  const Color4 color{getColor().r, getColor().g, getColor().b, static_cast<uint8_t>(getOpacity())};
  float x = 0;
  for (size_t at = 0; at < text_.size();) {
    const auto found = font_->glyphs.find(utf8::next(text_, at));
    if (found == font_->glyphs.end()) continue;
    const auto& [box, offset, advance] = found->second;
    // The font counts down from the line's top, the quad up from its bottom: line height 40,
    // offset 6 and glyph height 30 put it at 40 - 6 - 30 = 4. Dividing by the sheet turns pixels
    // into shares, 64 of 256 into 0.25.
    renderer.quad(worldTransform(), {x + offset.x, font_->lineHeight - offset.y - box.height, box.width, box.height},
                  font_->texture,
                  {box.x / sheet.width, box.y / sheet.height, box.width / sheet.width, box.height / sheet.height},
                  color);
    x += advance;
  }
}

}  // namespace engine
