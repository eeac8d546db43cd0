/*
 * Turns a flat path into a lit solid. The path is painted white on a scratch canvas, its coverage
 * is blurred into something like a height map, and the slope of that map picks a colour from the
 * material's ramp. Both public functions end in solidShape, where a line width of zero means a
 * filled shape; it lays down shadow, outline and shaded body in that order, each covering part of
 * the one before. Materials live in one table built on first use, and Relief holds only a pointer
 * to its material, which must be set before drawing.
 */
#include "relief.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

namespace {

const std::map<std::string, Tone>& tones() {
  static const std::map<std::string, Tone> all = {
      {"gold", {{0x3a1a05, 0x8a4f12, 0xd9982b, 0xffd671, 0xfffadb}}},
      {"palegold", {{0x5a3a12, 0xa9772e, 0xe8c272, 0xfde9b4, 0xffffff}}},
      {"bronze", {{0x22120a, 0x5c3819, 0xa26a35, 0xdca463, 0xf9e0b2}}},
      {"copper", {{0x2a0f07, 0x74331a, 0xbd6437, 0xeaa274, 0xffe0c4}}},
      {"silver", {{0x1f2831, 0x5a6874, 0xa3b4c0, 0xe2ecf2, 0xffffff}}},
      {"steel", {{0x2a333c, 0x6d7c89, 0xb9c8d3, 0xeef5fa, 0xffffff}}},
      {"iron", {{0x0e1216, 0x2d353d, 0x5c6872, 0x9aa7b1, 0xdde5ea}}},
      {"red", {{0x3a0404, 0x7b110b, 0xbb2418, 0xe8563c, 0xffc0a4}}},
      {"crimson", {{0x240208, 0x55081a, 0x96142e, 0xd2425a, 0xffb0bc}}},
      {"black", {{0x080403, 0x1a0e0b, 0x33201a, 0x5f4032, 0xb08c74}}},
      {"wood", {{0x241006, 0x55290f, 0x8f4f22, 0xc5824a, 0xf0c191}}},
      {"green", {{0x062311, 0x135a2c, 0x2f9a4d, 0x7fd488, 0xe2ffd8}}},
      {"jade", {{0x06281f, 0x13624c, 0x31a583, 0x8be2c0, 0xeafff6}}},
      {"blue", {{0x06142e, 0x123a78, 0x2a6fc0, 0x78b6f0, 0xe0f3ff}}},
      {"sky", {{0x0a2c40, 0x1c6488, 0x43a5cf, 0x9adcf4, 0xf0fdff}}},
      {"purple", {{0x1c0830, 0x4c1c78, 0x8a3fc0, 0xc78df0, 0xf6e4ff}}},
      {"orange", {{0x3a1202, 0x8c3408, 0xdb6a17, 0xffad52, 0xfff0cc}}},
      {"pink", {{0x3c0a20, 0x8c2a54, 0xd66494, 0xffacc8, 0xffeef4}}},
      {"paper", {{0x75552c, 0xbd9a62, 0xe9d3a4, 0xf8ebca, 0xfffcf2}}},
      {"cream", {{0x9c7038, 0xdcb877, 0xfbe6b6, 0xfff6dc, 0xffffff}}},
      {"white", {{0x7a7f88, 0xb9bfc8, 0xe9edf2, 0xffffff, 0xffffff}}},
      {"grey", {{0x1e1c1b, 0x4a4643, 0x7d7874, 0xb3aeaa, 0xeeeae6}}},
      {"skin", {{0x8a4c2c, 0xc48258, 0xe3ac80, 0xfad4b0, 0xfff2e2}}},
      {"cloth", {{0x3a0404, 0x7b110b, 0xbb2418, 0xe8563c, 0xffc0a4}}},
      {"ink", {{0x000000, 0x0c0807, 0x1f1715, 0x3c302b, 0x6d5c52}}},
      {"dust", {{0x5a4630, 0x8f7452, 0xc0a47c, 0xe4cfa8, 0xfff2d8}}},
      {"storm", {{0x120e1e, 0x282040, 0x483c66, 0x786a9c, 0xb8acd8}}},
      {"fire", {{0x5a0c02, 0xc23406, 0xff8a12, 0xffd84a, 0xfffbe0}}},
  };
  return all;
}

}  // namespace

// The ramp needs at least two colours. With five, light 0.6 gives place 2.4, so the third colour
// is mixed 0.4 of the way to the fourth. Capping the index at size minus two lets light 1 land on
// the last colour instead of reading past it.
Rgb Tone::at(double light) const {
  const double place = std::clamp(light, 0., 1.) * (ramp.size() - 1);
  const size_t i = std::min(size_t(place), ramp.size() - 2);
  return mix(ramp[i], ramp[i + 1], place - i);
}

bool isTone(const std::string& name) { return tones().count(name) > 0; }

// The reference points into the static table, so it stays valid and may be kept as a pointer in
// Relief.
const Tone& tone(const std::string& name) {
  const auto found = tones().find(name);
  if (found == tones().end()) throw std::runtime_error("no material " + name);
  return found->second;
}

namespace {

// Shades the coverage in `mask` (drawn white at left, top) and lays it on the canvas.
void shade(Canvas& canvas, Canvas& mask, double left, double top, const Relief& relief) {
  const int w = mask.width, h = mask.height;
  Plane cover(w, h);
  // Only alpha is kept, and it is copied out before the last pass overwrites these same pixels.
  mask.eachPixel([&](int x, int y, uint8_t* p) { cover.at(x, y) = p[3] / 255.f; });
  // The wide blur gives the broad bevel, the fine one a crisper edge on top of it.
  Plane wide = cover, fine = cover;
  wide.blur(relief.depth * 1.6);
  fine.blur(relief.depth * 0.7);
  // Rows more than half covered bound the gradient. If there are none, the height below still
  // becomes 1, so nothing divides by zero.
  int first = h, last = 0;
  for (int y = 0; y < h; ++y)
    for (int x = 0; x < w; ++x)
      if (cover.at(x, y) > 0.5f) first = std::min(first, y), last = y;
  const double tall = std::max(1, last - first);

  // The ramp as a table, for speed.
  std::vector<Rgb> colours(256);
  for (int i = 0; i < 256; ++i) colours[i] = relief.material->at(i / 255.);
  const double steep = relief.depth * 1.5;
  // Positive where coverage grows to the right or downwards, so upper and left edges brighten; the
  // larger vertical weight puts the light mostly above.
  auto slope = [&](const Plane& p, int x, int y) {
    const int l = std::max(0, x - 1), r = std::min(w - 1, x + 1), u = std::max(0, y - 1), d = std::min(h - 1, y + 1);
    return (p.at(r, y) - p.at(l, y)) * 0.45 + (p.at(x, d) - p.at(x, u)) * 0.85;
  };
  mask.eachPixel([&](int x, int y, uint8_t* p) {
    const double a = cover.at(x, y);
    if (a <= 0) return;
    const double rise = slope(wide, x, y) * steep + slope(fine, x, y) * steep * 0.45;
    // A flat spot has no rise: with gradient 0.16 it gets 0.60 in the first row and 0.44 in the
    // last.
    const double light = 0.52 + rise * 0.75 + relief.gradient * (0.5 - (y - first) / tall);
    const Rgb& c = colours[int(std::clamp(light, 0., 1.) * 255)];
    // Cairo keeps colours multiplied by alpha, so each channel is scaled by the coverage too.
    p[0] = uint8_t(c.b * a * 255), p[1] = uint8_t(c.g * a * 255), p[2] = uint8_t(c.r * a * 255),
    p[3] = uint8_t(a * 255);
  });
  canvas.add(mask, left, top);
}

void solidShape(Canvas& canvas, const Path& path, double line, const Relief& relief) {
  double x1, y1, x2, y2;
  cairo_new_path(canvas.cr);
  path(canvas.cr);
  cairo_path_extents(canvas.cr, &x1, &y1, &x2, &y2);
  cairo_new_path(canvas.cr);
  // Room for the blurred shadow and the outline around the bare path; the default Relief on a
  // filled shape gives 1.2 + 5 + 4 = 10.2.
  const double margin = line / 2 + relief.grow + relief.outline + relief.shadow * 2 + 4;
  const int left = int(std::floor(x1 - margin)), top = int(std::floor(y1 - margin));
  const int w = int(std::ceil(x2 + margin)) - left, h = int(std::ceil(y2 + margin)) - top;
  // Shapes over 3000 pixels on a side are skipped whole, shadow and outline included.
  if (w <= 0 || h <= 0 || w > 3000 || h > 3000) return;

  auto cover = [&](Canvas& on, double extra, const Rgb& colour) {
    // A stroke is centred on the edge, so half of it falls outside: an outline of 1.2 needs a
    // stroke of 2.4.
    const double wider = line + (extra + relief.grow) * 2;
    if (line <= 0) on.fill(path, colour);
    if (wider > 0) on.stroke(path, wider, colour);
  };
  if (relief.shadow > 0) {
    Canvas dark(w, h);
    cairo_translate(dark.cr, -left, -top);
    cover(dark, relief.outline, Rgb(0x000000));
    Plane soft(w, h);
    dark.eachPixel([&](int x, int y, uint8_t* p) { soft.at(x, y) = p[3] / 255.f; });
    soft.blur(relief.shadow);
    dark.eachPixel(
        [&](int x, int y, uint8_t* p) { p[0] = p[1] = p[2] = 0, p[3] = uint8_t(std::min(1.f, soft.at(x, y)) * 150); });
    // The shadow falls down and slightly right, away from the light.
    canvas.add(dark, left + relief.shadow * 0.2, top + relief.shadow * 0.7);
  }
  // Painted before the body, which hides its inner part and leaves a rim.
  if (relief.outline > 0) cover(canvas, relief.outline, relief.outlineColour);
  Canvas mask(w, h);
  cairo_translate(mask.cr, -left, -top);
  cover(mask, 0, Rgb(0xffffff));
  shade(canvas, mask, left, top, relief);
}

}  // namespace

void solid(Canvas& canvas, const Path& path, const Relief& relief) { solidShape(canvas, path, 0, relief); }

void solidLine(Canvas& canvas, const Path& path, double width, const Relief& relief) {
  solidShape(canvas, path, width, relief);
}
