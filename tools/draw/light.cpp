/*
 * Collects brightness for each pixel of a box in a plane and gives it colour at the very end.
 * Callers add fields, strokes and fills, whose sums may pass 1, then call bloom if they want a
 * glow, and finally paint. Bloom spreads what is there at that moment, so its place in the order
 * matters.
 */
#include "light.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "relief.h"

namespace {

constexpr int kSteps = 150;  // of brightness: more can't be seen, and would swell the files

std::vector<Rgb> paletteOf(const std::string& name) {
  static const std::map<std::string, std::vector<Rgb>> all = {
      {"fire", {Rgb(0x8a1400, 0), Rgb(0xd23a04, 0.75), Rgb(0xff9016, 0.95), Rgb(0xffdc58), Rgb(0xfffdea)}},
      {"ghostfire", {Rgb(0x0a2a60, 0), Rgb(0x1c62b8, 0.7), Rgb(0x3fb6e8, 0.92), Rgb(0xa8f4f0), Rgb(0xfafffa)}},
      {"white", {Rgb(0xa8c8ff, 0), Rgb(0xc8dcff, 0.4), Rgb(0xe4eeff, 0.75), Rgb(0xffffff, 0.95), Rgb(0xffffff)}},
      {"steel", {Rgb(0x3c5a80, 0), Rgb(0x7f9cc0, 0.55), Rgb(0xc4d8ee, 0.85), Rgb(0xf6fbff), Rgb(0xffffff)}},
      {"thunder", {Rgb(0x3a1c9c, 0), Rgb(0x6a48e0, 0.6), Rgb(0xa894ff, 0.9), Rgb(0xe6e0ff), Rgb(0xffffff)}},
      {"water", {Rgb(0x0c4a9c, 0), Rgb(0x1767c0, 0.8), Rgb(0x2f9be0, 0.92), Rgb(0x92dcf8), Rgb(0xffffff)}},
      {"blood", {Rgb(0x4a0006, 0), Rgb(0x8c0410, 0.75), Rgb(0xd81820, 0.95), Rgb(0xff6a50), Rgb(0xffeadc)}},
      {"heal", {Rgb(0x0c6a2c, 0), Rgb(0x22a84a, 0.55), Rgb(0x74e470, 0.88), Rgb(0xd4ffb0), Rgb(0xffffff)}},
      {"shadow", {Rgb(0x0c0614, 0), Rgb(0x140a20, 0.75), Rgb(0x2c1646, 0.92), Rgb(0x5c3088), Rgb(0xb088e0)}},
  };
  if (const auto found = all.find(name); found != all.end()) return found->second;
  // Other names are taken as materials: the tone from fairly dark to its brightest, transparent at
  // the faint end like the palettes above.
  const Tone& t = tone(name);
  return {t.at(0.35).withAlpha(0), t.at(0.5).withAlpha(0.5), t.at(0.68).withAlpha(0.85), t.at(0.85), t.at(1)};
}

}  // namespace

// 1 at the centre, about 0.37 at `width` and 0.02 at twice that; the sign of the distance doesn't
// matter.
double falloff(double distance, double width) { return std::exp(-distance * distance / (width * width)); }

// `from` may be greater than `to`, and the curve then falls; equal limits would divide by zero.
// rise(0, 10, 2.5) is 0.0625 * 2.5, about 0.16.
double rise(double from, double to, double x) {
  const double t = std::clamp((x - from) / (to - from), 0., 1.);
  return t * t * (3 - 2 * t);
}

Light::Light(const Box& box)
    : box_(box),
      unit_(box.side() / 100),
      heat_(std::max(1, int(std::ceil(box.w))), std::max(1, int(std::ceil(box.h)))) {}

void Light::add(const Bright& bright) {
  for (int y = 0; y < heat_.h; ++y)
    for (int x = 0; x < heat_.w; ++x) {
      const double here = bright((x + 0.5 - box_.w / 2) / unit_, (y + 0.5 - box_.h / 2) / unit_);
      // Values below zero are dropped, so a field may dip under 0 without darkening what others
      // have added.
      if (here > 0) heat_.at(x, y) += float(here);
    }
}

// Draws on a mask of its own and reads back only the alpha, so a shape that overlaps itself
// doesn't count twice, while separate calls add up.
void Light::draw(double brightness, const std::function<void(Canvas&)>& shape) {
  Canvas mask(heat_.w, heat_.h);
  cairo_translate(mask.cr, box_.w / 2, box_.h / 2);
  cairo_scale(mask.cr, unit_, unit_);
  shape(mask);
  mask.eachPixel([&](int x, int y, uint8_t* p) { heat_.at(x, y) += float(p[3] / 255. * brightness); });
}

void Light::stroke(const Path& path, double line, double brightness) {
  draw(brightness, [&](Canvas& mask) { mask.stroke(path, line, Rgb(0xffffff)); });
}

void Light::fill(const Path& path, double brightness) {
  draw(brightness, [&](Canvas& mask) { mask.fill(path, Rgb(0xffffff)); });
}

void Light::bloom(double radius, double share) {
  // Blurs a copy, because the sharp light has to stay under its own glow.
  Plane soft = heat_;
  soft.blur(radius * unit_);
  for (size_t i = 0; i < heat_.v.size(); ++i) heat_.v[i] += soft.v[i] * float(share);
}

void Light::paint(Canvas& canvas, const std::string& palette, bool open) {
  const std::vector<Rgb> stops = paletteOf(palette);
  // In pixels: 9 at most, and 9 percent of the shorter side in pictures smaller than 100.
  const double border = std::min(9., box_.side() * 0.09);
  Canvas layer(heat_.w, heat_.h);
  layer.eachPixel([&](int x, int y, uint8_t* p) {
    double light = heat_.at(x, y);
    if (!open) {
      const double edge = std::min({x + 0.5, y + 0.5, heat_.w - x - 0.5, heat_.h - y - 0.5});
      if (edge < border) light *= rise(0, border, edge);
    }
    if (light <= 0) return;
    // With five stops a light of 0.6 gives place 2.4: the third stop mixed with 0.4 of the fourth.
    // Full light gives 4, and the limit on `i` below then keeps `i + 1` inside the list.
    const double place = std::round(std::min(light, 1.) * kSteps) / kSteps * (stops.size() - 1);
    const size_t i = std::min(size_t(place), stops.size() - 2);
    const Rgb c = mix(stops[i], stops[i + 1], place - i);
    p[0] = uint8_t(c.b * c.a * 255), p[1] = uint8_t(c.g * c.a * 255), p[2] = uint8_t(c.r * c.a * 255),
    p[3] = uint8_t(c.a * 255);
  });
  canvas.add(layer, int(box_.x), int(box_.y));
}
