/*
 * Turns captions into outlines through Pango and paints them as coloured or metal lettering.
 * lettering finds a style by name, letters lays the text out and hands back its path and size, and
 * both roomFor and write build on that: one measures the picture a caption needs, the other fits
 * the caption into a given box. edge gives both the same margin for outline, weight and shadow, so
 * a box sized by roomFor holds its text at full size.
 */
#include "text.h"

#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <stdexcept>

#include "relief.h"

namespace {

const Rgb kBrown = 0x2a0c05;

// Built at the first call and kept until the program ends, so the references that lettering gives
// out stay valid.
const std::map<std::string, Lettering>& styles() {
  // font, size, colours, material, outline, its colour, shadow, bold, vertical
  static const std::map<std::string, Lettering> all = {
      {"button", {"serif", 25, {0xfffbe6, 0xffe9a8, 0xffc65a}, "", 2.2, 0x3a0f04, 2, 0}},
      {"small", {"serif", 20, {0xfffbe6, 0xffe9a8, 0xffd070}, "", 2, 0x3a0f04, 1.5, 0}},
      {"title", {"brush", 34, {0xfffdf0, 0xffe7a0, 0xf9bf4c}, "", 2.2, 0x4a0a04, 3, 0.05}},
      {"heading", {"brush", 27, {0xfffdf0, 0xffe7a0, 0xf9bf4c}, "", 2, 0x4a0a04, 2.5, 0.05}},
      {"label", {"serif", 20, {0xfff6dc, 0xf0d9a8}, "", 1.4, 0x1c0a06, 1, 0}},
      {"dark", {"serif", 22, {0x6b2f12, 0x451a08}, "", 0, kBrown, 0, 0}},
      {"inked", {"brush", 29, {0xb5281a, 0x8c1408, 0x5e0a04}, "", 1.3, 0xfff6dc, 0, 0.06}},
      {"grey", {"serif", 25, {0xffffff, 0xe2ddd4}, "", 2, 0x2b2826, 1, 0}},
      {"banner", {"brush", 30, {0xfffdf0, 0xffe39a, 0xf7b63e}, "", 2.4, 0x5b0e06, 3, 0.05}},
      {"big", {"brush", 60, {}, "gold", 3, 0x3a0503, 5, 0.05}},
      {"stamp", {"brush", 23, {0xc8281a, 0xa01810}, "", 0, kBrown, 0, 0.07}},
      {"white", {"serif", 20, {0xffffff, 0xe9edf2}, "", 1.6, 0x14181c, 1.5, 0}},
      {"cyan", {"serif", 22, {0xf0feff, 0x86ecff}, "", 2, 0x07303e, 2, 0}},
      {"tab", {"serif", 23, {0xfff6cf, 0xffcf6a}, "", 2, 0x4a1206, 2, 0}},
      {"flag", {"brush", 27, {0xfffbe0, 0xffdf8a}, "", 1.6, 0x1c0a06, 1.5, 0.06}},
      {"vip", {"serif", 27, {0xfffbd8, 0xffd24a, 0xf08a1c}, "", 2, 0x5b0e06, 2, 0}},
      {"below", {"serif", 17, {0xfffbe6, 0xffdc8a}, "", 2.2, 0x2a0c05, 1.5, 0, false, true}},
      {"taboff", {"serif", 23, {0xd9c3a0, 0xa98c64}, "", 2, 0x21100a, 1.5, 0}},
  };
  return all;
}

const char* fontName(const std::string& font) {
  if (font == "brush") return "AR PL UKai CN";
  if (font == "sans") return "Noto Sans CJK SC Bold";
  return "Noto Serif CJK SC Black";
}

}  // namespace

const Lettering& lettering(const std::string& style) {
  const auto found = styles().find(style);
  if (found == styles().end()) throw std::runtime_error("no lettering " + style);
  return found->second;
}

// Scales first, then turns, then shifts, as Cairo applies the last transformation first. The
// result holds its own copy of the given path and may outlive it.
Path moved(const Path& path, double x, double y, double scale, double turn) {
  return [=](cairo_t* cr) {
    cairo_save(cr);
    cairo_translate(cr, x, y);
    cairo_rotate(cr, turn);
    cairo_scale(cr, scale, scale);
    path(cr);
    cairo_restore(cr);
  };
}

Words letters(const std::string& text, const Lettering& style) {
  std::string lines = text;
  if (style.vertical) {  // one character a line
    lines.clear();
    for (size_t i = 0; i < text.size(); ++i) {
      // In UTF-8 the bytes after a character's first have 10 as their top bits, so a break goes
      // before each other byte except at the start of the text: six bytes that hold two characters
      // get one break, before the fourth.
      if (i && (text[i] & 0xc0) != 0x80) lines += '\n';
      lines += text[i];
    }
  }
  Canvas scratch(1, 1);
  const std::unique_ptr<PangoLayout, decltype(&g_object_unref)> layout(pango_cairo_create_layout(scratch.cr),
                                                                       g_object_unref);
  const std::unique_ptr<PangoFontDescription, decltype(&pango_font_description_free)> font(
      pango_font_description_from_string(fontName(style.font)), pango_font_description_free);
  pango_font_description_set_absolute_size(font.get(), style.size * PANGO_SCALE);
  pango_layout_set_font_description(layout.get(), font.get());
  pango_layout_set_alignment(layout.get(), PANGO_ALIGN_CENTER);
  pango_layout_set_line_spacing(layout.get(), style.font == "brush" ? 1.05f : 0.78f);
  pango_layout_set_text(layout.get(), lines.c_str(), int(lines.size()));
  PangoRectangle ink;
  pango_layout_get_pixel_extents(layout.get(), &ink, nullptr);
  Canvas page(std::max(1, ink.x + ink.width), std::max(1, ink.y + ink.height));  // glyphs far outside are dropped
  pango_cairo_layout_path(page.cr, layout.get());
  // The outline must outlive page, which ends with this function; copies of the lambda share it
  // and the last one frees it.
  const std::shared_ptr<cairo_path_t> outline(cairo_copy_path(page.cr), cairo_path_destroy);
  auto path = [outline](cairo_t* cr) { cairo_append_path(cr, outline.get()); };
  return {moved(path, -ink.x, -ink.y), double(ink.width), double(ink.height)};
}

namespace {
// Room on one side beyond the bare glyphs. For title it is 2.2 + 34 × 0.05 / 2 + 3 × 0.8 = 5.45,
// which roomFor rounds up to 6 a side.
double edge(const Lettering& style) { return style.outline + style.size * style.bold / 2 + style.shadow * 0.8; }
}  // namespace

std::pair<int, int> roomFor(const std::string& text, const Lettering& style) {
  const Words words = letters(text, style);
  const double margin = std::ceil(edge(style)) * 2;
  // Captions of one style share a height, so that they sit alike on their buttons.
  const double tall = style.vertical ? words.h : std::max(words.h, style.size);
  return {int(std::ceil(words.w + margin)), int(std::ceil(tall + margin))};
}

void write(Canvas& canvas, const Box& box, const std::string& text, const Lettering& style) {
  if (text.empty()) return;
  Lettering fitted = style;
  Words words = letters(text, fitted);
  // Below 1 the text must shrink. A title 100 wide in a box of 80 gets (80 - 10.9) / 100 = 0.691,
  // if the height allows as much, and its size falls from 34 to about 23.5.
  const double share = std::min((box.w - 2 * edge(style)) / words.w, (box.h - 2 * edge(style)) / words.h);
  if (share < 1) {
    if (share <= 0) throw std::runtime_error("no room for " + text);
    fitted.size *= share;
    // The outline shrinks with the letters but not below one pixel, unless the style's own is
    // thinner.
    fitted.outline = std::max(std::min(style.outline, 1.), style.outline * share);
    words = letters(text, fitted);
  }
  const double x = box.cx() - words.w / 2,
               y = style.low ? box.bottom() - edge(fitted) - words.h : box.cy() - words.h / 2;
  const double weight = fitted.size * fitted.bold;
  const Path path = moved(words.path, x, y);
  if (fitted.shadow > 0)
    canvas.glow(path, fitted.shadow, Rgb(0x000000, 0.55), fitted.shadow * 0.3, fitted.shadow * 0.6);
  // A stroke straddles its path, so only half its width lies outside: hence the doubled outline,
  // and weight makes up for what the bolder face covers.
  if (fitted.outline > 0) canvas.stroke(path, fitted.outline * 2 + weight, fitted.outlineColour);
  if (!fitted.material.empty()) {
    Relief relief{&tone(fitted.material), std::max(1., fitted.size / 20), 0, 0, 0.5};
    relief.grow = weight / 2;
    solid(canvas, path, relief);
    return;
  }
  const Box ink{x, y, words.w, words.h};
  if (weight > 0) {
    // Bold letters are a fill and a stroke that need one run of colours over both. They are drawn
    // white on a canvas of their own, where CAIRO_OPERATOR_IN keeps the gradient only where they
    // are; on the caller's canvas it would wipe what lies around.
    Canvas thick(canvas.width, canvas.height);
    thick.fill(path, Rgb(0xffffff));
    thick.stroke(path, weight, Rgb(0xffffff));
    thick.blend(CAIRO_OPERATOR_IN, [&] { thick.gradient(rounded(thick.box(), 0), ink, fitted.colours); });
    canvas.add(thick);
    return;
  }
  canvas.gradient(path, ink, fitted.colours);
}
