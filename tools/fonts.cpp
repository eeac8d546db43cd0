// Fonts: the packaged faces with their licences, and the bitmap fonts of resources/fonts/bitmap.txt.
#include <hb-ot.h>
#include <hb-subset.h>
#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <memory>
#include <sstream>
#include <stdexcept>

#include "job.h"

namespace {

// Makes a library's release function part of the smart pointer's type, so that Owned frees its
// object on each way out, exceptions included.
template <auto release>
struct Release {
  template <typename T>
  void operator()(T* object) const {
    release(object);
  }
};
template <typename T, auto release>
using Owned = std::unique_ptr<T, Release<release>>;

const std::string notoFolder = "/usr/share/fonts/opentype/noto/";
const std::string brushFile = "/usr/share/fonts/truetype/arphic/ukai.ttc";

// Takes one face out of a collection, with the characters that Chinese texts need and without what only typesetters
// use: a third of the size.
void takeFace(const std::string& collection, const std::string& name, const std::string& path) {
  const Owned<hb_blob_t, hb_blob_destroy> blob(hb_blob_create_from_file_or_fail(collection.c_str()));
  if (!blob) throw std::runtime_error("cannot read " + collection);
  Owned<hb_face_t, hb_face_destroy> face;
  // Opens the faces one by one until the full name matches. The others are released at once, and
  // an empty face after the loop means that none did.
  for (unsigned i = 0; !face && i < hb_face_count(blob.get()); ++i) {
    face.reset(hb_face_create(blob.get(), i));
    char found[64];
    unsigned size = sizeof found;
    hb_ot_name_get_utf8(face.get(), HB_OT_NAME_ID_FULL_NAME, HB_LANGUAGE_INVALID, &size, found);
    if (name != found) face.reset();
  }
  if (!face) throw std::runtime_error(collection + " has no face " + name);

  const Owned<hb_subset_input_t, hb_subset_input_destroy> input(hb_subset_input_create_or_fail());
  // This set and the one of dropped tables belong to input: adding to them changes the input, and
  // they must not be freed here.
  hb_set_t* characters = hb_subset_input_unicode_set(input.get());
  constexpr struct {
    unsigned first, last;
  } ranges[] = {{0x20, 0x52f}, {0x2000, 0x27bf}, {0x3000, 0x33ff}, {0x4e00, 0x9fff}, {0xff00, 0xffef}};
  for (const auto& range : ranges) hb_set_add_range(characters, range.first, range.last);
  hb_set_t* dropped = hb_subset_input_set(input.get(), HB_SUBSET_SETS_DROP_TABLE_TAG);
  for (const char* tag : {"GSUB", "GPOS", "GDEF", "BASE", "VORG", "vhea", "vmtx"})
    hb_set_add(dropped, hb_tag_from_string(tag, 4));
  const Owned<hb_face_t, hb_face_destroy> smaller(hb_subset_or_fail(face.get(), input.get()));
  if (!smaller) throw std::runtime_error("cannot take " + name + " out of " + collection);

  const Owned<hb_blob_t, hb_blob_destroy> result(hb_face_reference_blob(smaller.get()));
  unsigned size;
  // The bytes belong to result and are good only while it lives.
  const char* bytes = hb_blob_get_data(result.get(), &size);
  std::ofstream out(path, std::ios::binary);
  out.write(bytes, size);
  // The stream buffers, so a failed write may show up only at the flush.
  if (!out.flush()) throw std::runtime_error("cannot write " + path);
}

void copyFile(const std::string& from, const std::string& to) {
  std::filesystem::copy_file(from, to, std::filesystem::copy_options::overwrite_existing);
}

// --- Bitmap fonts

struct Glyph {
  char32_t id;
  std::string text;
  int x = 0, y = 0, width = 0, height = 0;  // on the page
  int left = 0, top = 0, advance = 0;       // from the pen and the top of the line
  double inkX = 0, baseline = 0;            // where the text's origin lies in the glyph's rectangle
};

// One line of bitmap.txt. The glyphs' places and pageHeight stay 0 until arrange fills them in.
struct Bitmap {
  std::string name, face;
  double size = 0, line = 0, centre = 0, edgeWidth = 0;
  unsigned topColour = 0, bottomColour = 0, edgeColour = 0;
  std::vector<Glyph> glyphs;
  int pageWidth = 256, pageHeight = 0;
};

Bitmap readBitmap(const std::string& line) {
  Bitmap font;
  std::istringstream in(line);
  // Takes the one character between the two colours, where the hexadecimal reading stops.
  char arrow;
  in >> font.name >> font.face >> font.size >> font.line >> font.centre >> std::hex >> font.topColour >> arrow >>
      font.bottomColour >> font.edgeColour >> std::dec >> font.edgeWidth;
  for (std::string word; in >> word;) {
    const size_t equals = word.find('=');
    // The word's first byte is the id. `a=10` draws 10 for the letter a, while a word without = in
    // second place, such as = itself, is drawn as it stands.
    font.glyphs.push_back({static_cast<char32_t>(word[0]), equals == 1 ? word.substr(2) : word});
  }
  // A field that cannot be read leaves the stream failed, so the loop above finds no glyphs: this
  // one test covers bad fields as well as a missing list.
  if (font.glyphs.empty()) throw std::runtime_error("cannot read: " + line);
  return font;
}

using Layout = Owned<PangoLayout, g_object_unref>;

// Used for measuring and for drawing alike, so the two agree. A face other than brush or digits
// gets the sans one.
Layout layOut(cairo_t* cairo, const Bitmap& font, const std::string& text) {
  const char* face = font.face == "brush"    ? "AR PL UKai CN"
                     : font.face == "digits" ? "Noto Serif CJK SC Black"
                                             : "Noto Sans CJK SC Black";
  Layout layout(pango_cairo_create_layout(cairo));
  const Owned<PangoFontDescription, pango_font_description_free> description(pango_font_description_from_string(face));
  pango_font_description_set_absolute_size(description.get(), font.size * PANGO_SCALE);
  pango_layout_set_font_description(layout.get(), description.get());
  pango_layout_set_text(layout.get(), text.c_str(), -1);
  return layout;
}

// Measures the glyphs and places them on the page, row by row.
void arrange(Bitmap& font) {
  const Owned<cairo_surface_t, cairo_surface_destroy> surface(cairo_image_surface_create(CAIRO_FORMAT_A8, 1, 1));
  const Owned<cairo_t, cairo_destroy> cairo(cairo_create(surface.get()));
  // Half the edge lies outside the glyph, and one more pixel is left around it: an edge of 3 gives
  // 2 + 1 = 3.
  const int margin = static_cast<int>(std::ceil(font.edgeWidth / 2)) + 1;
  double middle = 0;  // of the first glyph, above the baseline
  int x = 1, y = 1, row = 0;
  for (Glyph& glyph : font.glyphs) {
    const Layout layout = layOut(cairo.get(), font, glyph.text);
    PangoRectangle ink, logical;
    pango_layout_get_pixel_extents(layout.get(), &ink, &logical);
    const int baseline = pango_layout_get_baseline(layout.get()) / PANGO_SCALE;
    // The first glyph sets the height for the whole font, so the order of the list matters.
    if (&glyph == &font.glyphs.front()) middle = baseline - ink.y - ink.height / 2.0;
    glyph.width = ink.width + 2 * margin;
    glyph.height = ink.height + 2 * margin;
    glyph.left = ink.x - margin;
    // Puts the first glyph's middle at font.centre and the others on the same baseline. With
    // centre 20 and a first glyph 18 high that stands on the baseline, middle is 9 and the
    // baseline 29; less 18 and a margin of 3, top is 8.
    glyph.top = static_cast<int>(std::lround(font.centre + middle)) - (baseline - ink.y) - margin;
    glyph.advance = logical.width + static_cast<int>(std::lround(font.edgeWidth / 3));
    glyph.inkX = margin - ink.x;
    glyph.baseline = margin + baseline - ink.y;
    // Starts a new row when the glyph and a free column would pass the page: at 256 a glyph 20
    // wide still fits at x = 235, but not at 236. The new row begins below the tallest glyph of
    // the last.
    if (x + glyph.width + 1 > font.pageWidth) x = 1, y += row + 1, row = 0;
    glyph.x = x;
    glyph.y = y;
    x += glyph.width + 1;
    row = std::max(row, glyph.height);
  }
  font.pageHeight = y + row + 1;
}

// Works on its own copy, as arrange changes it. drawPage arranges the same data in the same way,
// so either file can be made without the other and the rectangles still match.
void writeMetrics(Bitmap font, const std::string& path) {
  arrange(font);
  std::ofstream out(path);
  out << "info face=\"" << font.name << "\" size=" << font.size << " bold=0 italic=0 charset=\"\" unicode=1"
      << " stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing=1,1\n"
      << "common lineHeight=" << font.line << " base=" << font.line << " scaleW=" << font.pageWidth
      << " scaleH=" << font.pageHeight << " pages=1 packed=0\n"
      << "page id=0 file=\"" << font.name << ".png\"\n"
      << "chars count=" << font.glyphs.size() << '\n';
  for (const Glyph& glyph : font.glyphs)
    out << "char id=" << static_cast<unsigned>(glyph.id) << " x=" << glyph.x << " y=" << glyph.y
        << " width=" << glyph.width << " height=" << glyph.height << " xoffset=" << glyph.left
        << " yoffset=" << glyph.top << " xadvance=" << glyph.advance << " page=0 chnl=15\n";
  if (!out.flush()) throw std::runtime_error("cannot write " + path);
}

void setColour(cairo_t* cairo, unsigned rgb) {
  cairo_set_source_rgb(cairo, (rgb >> 16) / 255., (rgb >> 8 & 255) / 255., (rgb & 255) / 255.);
}

void drawPage(Bitmap font, const std::string& path) {
  arrange(font);
  const Owned<cairo_surface_t, cairo_surface_destroy> surface(
      cairo_image_surface_create(CAIRO_FORMAT_ARGB32, font.pageWidth, font.pageHeight));
  const Owned<cairo_t, cairo_destroy> owned(cairo_create(surface.get()));
  cairo_t* cairo = owned.get();
  cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
  for (const Glyph& glyph : font.glyphs) {
    const Layout layout = layOut(cairo, font, glyph.text);
    cairo_save(cairo);
    // Moves the origin to the glyph's pen position on the baseline, from which the gradient below
    // is measured too.
    cairo_translate(cairo, glyph.x + glyph.inkX, glyph.y + glyph.baseline);
    // Pango lays the path from the layout's top left, so it starts one baseline higher.
    cairo_move_to(cairo, 0, -pango_layout_get_baseline(layout.get()) / static_cast<double>(PANGO_SCALE));
    pango_cairo_layout_path(cairo, layout.get());
    setColour(cairo, font.edgeColour);
    cairo_set_line_width(cairo, font.edgeWidth);
    // The edge goes first and the path is kept, so that the fill then covers the inner half of the
    // edge.
    cairo_stroke_preserve(cairo);

    // Measured from the baseline and not from each glyph's own box, so the colours run alike in
    // high and low glyphs: at size 40 from 31.2 above it to 2 below.
    const Owned<cairo_pattern_t, cairo_pattern_destroy> shade(
        cairo_pattern_create_linear(0, -0.78 * font.size, 0, 0.05 * font.size));
    for (const auto& [offset, rgb] : {std::pair{0., font.topColour}, {1., font.bottomColour}})
      cairo_pattern_add_color_stop_rgb(shade.get(), offset, (rgb >> 16) / 255., (rgb >> 8 & 255) / 255.,
                                       (rgb & 255) / 255.);
    cairo_set_source(cairo, shade.get());
    if (font.face == "brush") {  // its strokes are thin
      // At size 44 a stroke of 2, which adds one pixel on each side.
      cairo_set_line_width(cairo, font.size / 22);
      cairo_stroke_preserve(cairo);
    }
    cairo_fill(cairo);
    cairo_restore(cairo);
  }
  if (cairo_surface_write_to_png(surface.get(), path.c_str()) != CAIRO_STATUS_SUCCESS)
    throw std::runtime_error("cannot write " + path);
}

}  // namespace

Jobs fontJobs(const std::string& resources) {
  // The text of this code is part of each job's recipe, so an edit here changes the recipes of all
  // the fonts.
  const std::string code = readText(resources + "/../tools/fonts.cpp");
  Jobs jobs;
  auto add = [&](const std::string& name, const std::string& recipe, std::function<void(const std::string&)> make) {
    jobs.push_back({"Font/" + name, code + recipe, std::move(make)});
  };
  add("regular.otf", "", [](const std::string& path) {
    takeFace(notoFolder + "NotoSansCJK-Medium.ttc", "Noto Sans CJK SC Medium", path);
  });
  add("bold.otf", "",
      [](const std::string& path) { takeFace(notoFolder + "NotoSansCJK-Bold.ttc", "Noto Sans CJK SC Bold", path); });
  add("brush.ttf", "", [](const std::string& path) { copyFile(brushFile, path); });
  add("LICENSE-regular-bold.txt", "",
      [](const std::string& path) { copyFile("/usr/share/doc/fonts-noto-cjk/copyright", path); });
  add("LICENSE-brush.txt", "",
      [](const std::string& path) { copyFile("/usr/share/doc/fonts-arphic-ukai/copyright", path); });

  for (const auto& line : linesOf(resources + "/fonts/bitmap.txt")) {
    // A bad line throws here, before its two jobs exist. Their lambdas copy font, which ends with
    // this turn of the loop.
    const Bitmap font = readBitmap(line);
    add(font.name + ".fnt", line, [font](const std::string& path) { writeMetrics(font, path); });
    add(font.name + ".png", line, [font](const std::string& path) { drawPage(font, path); });
  }
  return jobs;
}
