#include "engine/Label.h"

#include "engine/Driver.h"
#include "engine/Glyphs.h"
#include "engine/Renderer.h"
#include "engine/Utf8.h"

namespace engine {
namespace {

// A line's box in font sizes above and below the baseline. Chinese glyphs, which reach from −0.08 to 0.84, stand in its
// middle.
constexpr float ascent = 0.98f, descent = 0.22f, lineHeight = ascent + descent;

bool isBlank(char32_t code) {  // takes no room and shows nothing
  return code == utf8::damaged || (code < 0x20 && code != '\t') || code == 0x7F || (code >= 0x200B && code <= 0x200F) ||
         (code >= 0xFE00 && code <= 0xFE0F) || code == 0xFEFF;
}

bool breaksAnywhere(char32_t code) { return code >= 0x2E80; }  // Chinese text has no spaces

bool mayBeginLine(char32_t code) {
  return std::u32string_view(U"。，、；：？！）》〉」』】％”’…,.;:?!)%").find(code) == std::u32string_view::npos;
}

struct Letter {
  char32_t code;
  float advance;
};

std::vector<Letter> letters(const std::string& text, Font& font, float size) {
  std::vector<Letter> result;
  const size_t end = std::min(text.size(), Label::mostBytes);
  result.reserve(end);
  bool complained = false;
  for (size_t at = 0; at < end;) {
    char32_t code = utf8::next(text, at);
    if (code == '\n') {
      result.push_back({code, 0});
    } else if (!isBlank(code)) {
      if (code == '\t') code = ' ';
      if (!font.has(code)) {
        if (!std::exchange(complained, true)) reportMissing("glyph of a text: " + text.substr(0, 100));
        code = '?';  // players type what no font of ours has
      }
      result.push_back({code, font.advance(code) * size});
    }
  }
  return result;
}

struct Line {
  size_t begin = 0, end = 0;
  float width = 0;
};

// Cuts at line feeds and, with a width, wherever a line would grow beyond it: after the last space or Chinese character
// that no punctuation follows, or inside a word that is longer than the line.
std::vector<Line> breakLines(const std::vector<Letter>& letters, float width) {
  std::vector<Line> lines(1);
  size_t cut = 0;      // where the line may end, if it must
  float cutWidth = 0;  // its width up to there
  const auto begin = [&](size_t at) {
    lines.push_back({at, at, 0});
    cut = at, cutWidth = 0;
  };
  for (size_t i = 0; i < letters.size(); ++i) {
    const auto [code, advance] = letters[i];
    if (code == '\n') {
      begin(i + 1);
      continue;
    }
    if (breaksAnywhere(code) && mayBeginLine(code)) cut = i, cutWidth = lines.back().width;
    if (width > 0 && code != ' ' && lines.back().width + advance > width + 0.01f && i > lines.back().begin) {
      Line& full = lines.back();
      const size_t next = cut > full.begin ? cut : i;
      if (next < i) full.width = cutWidth;
      full.end = next;
      begin(next);
      for (size_t j = next; j < i; ++j) lines.back().width += letters[j].advance;
    }
    lines.back().width += advance;
    lines.back().end = i + 1;
    const bool mayEnd = i + 1 == letters.size() || mayBeginLine(letters[i + 1].code);
    if ((code == ' ' || breaksAnywhere(code)) && mayEnd) cut = i + 1, cutWidth = lines.back().width;
  }
  return lines;
}

float share(Align align) { return align == Align::left ? 0 : align == Align::center ? 0.5f : 1; }

}  // namespace

// Where each glyph stands, and the quads that they became when they were drawn last. Glyphs are rasterised for the size
// that they have in the window, so that a scaled layer shows them sharp. While a scale is changing, the old ones do.
struct Label::Layout {
  struct Place {
    char32_t code;
    Vec2 pen;
  };
  struct Run {
    Ref<Texture> page;
    bool outline;
    size_t begin, end;
  };
  std::vector<Place> places;
  float scale = 0, lastScale = 0;  // the label's in the window when the quads were made; when it was drawn last
  std::vector<Run> runs;
  std::vector<Renderer::Quad> quads, shown;  // in the label's space; in the window

  bool isDue(float now) {
    const bool steady = now == std::exchange(lastScale, now);
    return scale == 0 || (steady && now != scale) || now > scale * 1.5f || now < scale / 1.5f;
  }

  void rasterise(Font& font, float fontSize, float outline, float now) {
    scale = now;
    runs.clear();
    quads.clear();
    const float texels = std::min(now, Font::largest / fontSize);  // to a point
    if (outline > 0) add(font, fontSize, outline, texels);
    add(font, fontSize, 0, texels);
  }

  void add(Font& font, float fontSize, float outline, float texels) {
    for (const auto& [code, pen] : places) {
      const Font::Glyph& glyph = font.glyph(code, fontSize * texels, outline * texels);
      if (!glyph.page) continue;
      if (runs.empty() || runs.back().page != glyph.page || runs.back().outline != (outline > 0))
        runs.push_back({glyph.page, outline > 0, quads.size(), quads.size()});
      ++runs.back().end;
      // On whole pixels, as far as the label itself stands on one.
      const float left = (std::round(pen.x * texels) + glyph.left) / texels;
      const float top = (std::round(pen.y * texels) + glyph.top) / texels;
      const float right = left + glyph.part.width / texels, bottom = top - glyph.part.height / texels;
      const Size page = glyph.page->size();
      const float u0 = glyph.part.x / page.width, u1 = glyph.part.right() / page.width;
      const float v0 = glyph.part.y / page.height, v1 = glyph.part.top() / page.height;
      quads.push_back({{{left, bottom, u0, v1, {}},
                        {right, bottom, u1, v1, {}},
                        {left, top, u0, v0, {}},
                        {right, top, u1, v0, {}}}});
    }
  }
};

Label::Label(std::string text, std::string font, float size) : Label(std::move(text), std::move(font), size, {}) {}

Label::Label(std::string text, std::string font, float size, Size box, Align horizontal, Align vertical)
    : text_(std::move(text)),
      font_(std::move(font)),
      fontSize_(std::max(size, 1.f)),
      box_(box),
      horizontal_(horizontal),
      vertical_(vertical) {
  setAnchorPoint(0.5f, 0.5f);
  layout();
}

void Label::setString(const std::string& text) {
  if (text == text_) return;
  text_ = text;
  layout();
}

void Label::setFontSize(float size) {
  fontSize_ = std::max(size, 1.f);
  layout();
}

void Label::setOutline(Color color, float width) {
  outline_ = color;
  outlineWidth_ = width;
  layout_->scale = 0;
}

float Label::textWidth(const std::string& text, const std::string& font, float size) {
  float widest = 0, width = 0;
  for (const auto& [code, advance] : letters(text, Font::named(font), size)) {
    width = code == '\n' ? 0 : width + advance;
    widest = std::max(widest, width);
  }
  return widest;
}

void Label::layout() {
  const auto letters = engine::letters(text_, Font::named(font_), fontSize_);
  const auto lines = breakLines(letters, box_.width);
  Size size = box_;
  if (size.width <= 0)
    for (const Line& line : lines) size.width = std::max(size.width, line.width);
  const float step = lineHeight * fontSize_, height = step * lines.size();
  if (size.height <= 0) size.height = height;

  layout_ = std::make_shared<Layout>();
  float y = size.height - (size.height - height) * share(vertical_) - ascent * fontSize_;
  for (const Line& line : lines) {
    float x = (size.width - line.width) * share(horizontal_);
    for (size_t i = line.begin; i < line.end; x += letters[i++].advance)
      if (letters[i].code != ' ') layout_->places.push_back({letters[i].code, {x, y}});
    y -= step;
  }
  setContentSize(size);
}

void Label::draw(Renderer& renderer) {
  Transform place = worldTransform();
  const float scale = std::hypot(place.c, place.d);
  if (layout_->places.empty() || scale == 0 || getOpacity() == 0) return;
  if (layout_->isDue(scale)) layout_->rasterise(Font::named(font_), fontSize_, outlineWidth_, scale);
  if (place.b == 0 && place.c == 0 && place.a == layout_->scale && place.d == layout_->scale) {
    place.tx = std::round(place.tx);
    place.ty = std::round(place.ty);
  }

  const auto tinted = [this](Color color) {
    const int opacity = getOpacity();
    const auto part = [opacity](uint8_t value) { return static_cast<uint8_t>(value * opacity / 255); };
    return Color4{part(color.r), part(color.g), part(color.b), static_cast<uint8_t>(opacity)};
  };
  const Color4 inside = tinted(shownColor()), outside = tinted(outline_);
  auto& shown = layout_->shown = layout_->quads;
  for (const auto& run : layout_->runs) {
    for (size_t i = run.begin; i < run.end; ++i)
      for (auto& vertex : shown[i]) {
        const Vec2 point = place * Vec2{vertex.x, vertex.y};
        vertex.x = point.x, vertex.y = point.y;
        vertex.color = run.outline ? outside : inside;
      }
    renderer.quads(run.page, &shown[run.begin], static_cast<int>(run.end - run.begin));
  }
}

}  // namespace engine
