// Landscapes and rooms, built from back to front: `sky dusk; sun; ridge at=50; palace at=50,60; ground`.
// Places are percent of the picture from its top left.
#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "emblem.h"
#include "light.h"
#include "plates.h"
#include "recipe.h"
#include "text.h"

namespace {

// The palette of one time of day or mood, shared by the landscape verbs so that their layers
// match. The sky needs at least two colours, because ground and river read its second one as a
// tint; its last colour also serves as the highlight on water, grain and clouds.
struct Daylight {
  std::vector<Rgb> sky;  // top to horizon
  Rgb mist, hills;       // near the horizon, close to the eye
};

// An unknown name throws, which stops the drawing step that asked for it. The reference points
// into a static table and stays valid.
const Daylight& lightOf(const std::string& name) {
  static const std::map<std::string, Daylight> all = {
      {"day", {{0x3f7ea8, 0x7fb4c8, 0xc6dfd6, 0xf2efd6}, 0xdfe8dc, 0x1f4a44}},
      {"dawn", {{0x4a5f80, 0x93a0a8, 0xe8c8a0, 0xfdeac6}, 0xf4dfbe, 0x33424a}},
      {"dusk", {{0x2b1322, 0x7a2723, 0xd9692b, 0xffd58a}, 0xf0b070, 0x2a1218}},
      {"night", {{0x040815, 0x0c1c3c, 0x22406c, 0x6481a4}, 0x4d6c92, 0x050b18}},
      {"storm", {{0x0c0f14, 0x252b33, 0x4b545c, 0x8a8f8c}, 0x767d7c, 0x0d1115}},
      {"fire", {{0x120403, 0x4e0f08, 0xb43a10, 0xffae4a}, 0xd86a24, 0x180706}},
      {"gold", {{0x5a2d0c, 0xa8691e, 0xe6b352, 0xfff0bc}, 0xf3cf86, 0x46240e}},
      {"ink", {{0xcdb98e, 0xdfcda2, 0xeddfb9, 0xf6ecce}, 0xeadcb6, 0x3a332a}},
  };
  const auto found = all.find(name);
  if (found == all.end()) throw std::runtime_error("no light " + name);
  return found->second;
}

struct Spot {
  double x, y;
};
// The x and y passed in are defaults in percent. A single number in `at` replaces only the height:
// `sun at=40` keeps x at 68. The result is in canvas units with the box's corner added.
Spot spotOf(const Box& box, const Step& step, double x, double y) {
  if (const auto at = step.numbers("at"); !at.empty()) at.size() > 1 ? (x = at[0], y = at[1]) : y = at[0];
  return {box.x + box.w * x / 100, box.y + box.h * y / 100};
}

// Replaces the pixel and makes it opaque; the alpha of the colour is ignored.
void setPixel(uint8_t* p, const Rgb& c) {
  p[0] = uint8_t(c.b * 255), p[1] = uint8_t(c.g * 255), p[2] = uint8_t(c.r * 255), p[3] = 255;
}
// Blends over what is there, alpha included, so a half share on an empty pixel leaves half colour
// and half alpha, as cairo's premultiplied format wants. The share must lie between 0 and 1, or
// the bytes no longer fit.
void mixPixel(uint8_t* p, const Rgb& c, double share) {
  const double keep = 1 - share;
  p[0] = uint8_t(p[0] * keep + c.b * 255 * share), p[1] = uint8_t(p[1] * keep + c.g * 255 * share);
  p[2] = uint8_t(p[2] * keep + c.r * 255 * share), p[3] = uint8_t(p[3] * keep + 255 * share);
}

// `sky dusk horizon=60`, with clouds unless `clear`.
void sky(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  const double horizon = box.h * step.number("horizon", 70) / 100;
  const Dice dice(step.picture);
  // The seed comes from the picture's own dice, so the clouds follow from the picture and not from
  // the steps before this one.
  const int seed = int(Dice(step.picture).next() % 1000);
  const bool clouds = !step.has("clear");
  canvas.eachPixel([&](int x, int y, uint8_t* p) {
    // With four colours, a row halfway to the horizon gets place 1.5, midway between the second
    // and third. Rows below the horizon are held at the last colour.
    const double place = std::clamp(y / horizon, 0., 1.) * (light.sky.size() - 1);
    const size_t i = std::min(size_t(place), light.sky.size() - 2);
    Rgb c = mix(light.sky[i], light.sky[i + 1], place - i);
    if (clouds && y < horizon) {
      // Noise is stretched to 120 across against 26 down, which draws clouds out into flat
      // streaks. They thicken towards the horizon: a streak of 0.3 mixes in 0.38 there but only
      // 0.11 at the top row.
      const double streak = noise(x / 120. + seed, y / 26., seed, 4);
      c = mix(c, light.sky.back(), std::clamp(streak * 1.6 - 0.1, 0., 0.55) * (0.3 + 0.7 * y / horizon));
    }
    setPixel(p, c);
  });
}

// `sun at=50,40 size=30`, `moon`: a disc with its glow.
void orb(Canvas& canvas, const Box& box, const Step& step) {
  const bool moon = step.verb == "moon";
  const Spot at = spotOf(box, step, 68, 24);
  // The size is the diameter in percent of the box width, hence 200: size 16 in a box 400 wide
  // gives a radius of 32.
  const double r = box.w * step.number("size", 16) / 200;
  const Rgb core = moon ? Rgb(0xf6f7e8) : Rgb(0xfff3cc), glow = moon ? Rgb(0x9fc0e8) : Rgb(0xffb040);
  canvas.radial(at.x, at.y, r * 5, {glow.withAlpha(0.55), glow.withAlpha(0.16), glow.withAlpha(0)});
  canvas.clipped(ellipse({at.x - r, at.y - r, 2 * r, 2 * r}), [&] {
    // The bright centre sits 0.3 radii above the middle. The lowest point of the disc is then 1.3
    // radii away, so a gradient of 1.4 still covers it.
    canvas.radial(at.x, at.y - r * 0.3, r * 1.4, {core, mix(core, glow, moon ? 0.12 : 0.4)});
  });
}

// A range of hills in washed ink, `ridge dusk at=55 high=14 far=80`: `at` is its foot, `far` how much mist covers it.
void ridge(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  const double foot = box.h * step.number("at", 60) / 100, high = box.h * step.number("high", 16) / 100;
  const double far = step.number("far", 50) / 100, wide = box.w * step.number("wide", 40) / 100;
  // Adding the foot gives ridges at different heights in one picture different outlines.
  const int seed = int(Dice(step.picture).next() % 997) + int(foot);
  // The skyline is worked out once per column, so the pixel pass below only has to look it up.
  std::vector<double> tops(canvas.width);
  for (int x = 0; x < canvas.width; ++x) {
    // Folding the noise at zero gives sharp crests where it changes sign, instead of round hills.
    const double crag = 1 - std::fabs(noise(x / wide, 0.5, seed, 5)) * 1.5;
    // The clamp keeps the crest between 0.04 and 1.3 times `high` above the foot, so a ridge never
    // sinks below its own foot.
    tops[x] = foot - high * std::clamp(crag * 0.75 + 0.35 * noise(x / wide / 2, 3.5, seed + 5, 2) + 0.1, 0.04, 1.3);
  }
  // Distance acts twice: here on the base colour and again on the mist further down. With far=50
  // the hills start 40 percent towards the mist colour.
  const Rgb near = mix(light.hills, light.mist, far * 0.8);
  canvas.eachPixel([&](int x, int y, uint8_t* p) {
    const double depth = y - tops[x];
    if (depth < 0 || y > foot + high) return;
    const double wash = 0.16 * noise(x / 9. + depth / 30, depth / 22., seed + 9, 3);  // strokes down the slope
    const double misty = std::clamp((depth - high * 0.15) / high + wash, 0., 1.);
    // The first factor softens the skyline over one pixel. The second starts to fade 0.2 of `high`
    // below the foot and reaches nothing at a full `high` below it, so the ridge melts into
    // whatever is behind.
    const double share = std::min(1., depth) * std::clamp((foot + high - y) / (high * 0.8), 0., 1.);
    mixPixel(p, mix(near, light.mist, misty * (0.35 + 0.6 * far)), share);
  });
}

// `mist at=60 high=10`: a bank of it.
void mist(Canvas& canvas, const Box& box, const Step& step) {
  const Rgb colour = lightOf(step.word(0, "dusk")).mist;
  const double middle = box.h * step.number("at", 60) / 100, high = box.h * step.number("high", 8) / 100;
  const int seed = int(Dice(step.picture).next() % 991);
  canvas.eachPixel([&](int x, int y, uint8_t* p) {
    const double d = (y - middle) / high;
    // At two heights from the middle the bell curve has dropped to about 0.02, so cutting it off
    // there leaves no visible edge.
    if (std::fabs(d) > 2) return;
    mixPixel(p, colour, std::clamp(std::exp(-d * d) * (0.62 + 0.6 * noise(x / 90., y / 24., seed, 3)), 0., 0.9));
  });
}

// A plain seen towards the horizon: `ground dusk at=60`, `ground dusk water`, `ground dusk paved`, with colour=RRGGBB
// of its own.
void ground(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  const double top = box.h * step.number("at", 62) / 100;
  const bool water = step.has("water");
  // The colour is read as hexadecimal without a leading sign, and text that is no number throws.
  // Without it the ground takes its tint from the hills and the sky's second colour.
  const Rgb near = step.options.count("colour") ? Rgb(uint32_t(std::stoul(step.text("colour"), nullptr, 16)))
                                                : mix(light.hills, light.sky[1], 0.35);
  const int seed = int(Dice(step.picture).next() % 983);
  canvas.eachPixel([&](int x, int y, uint8_t* p) {
    if (y < top) return;
    // Scale runs from 10 at the horizon to 130 at the bottom edge. Dividing the distance from the
    // centre by it makes the grain spread out from a middle line, as it would in perspective.
    const double depth = (y - top) / (box.h - top), scale = 10 + 120 * depth;  // coarser towards the eye
    const double across = (x - box.cx()) / scale;
    double grain =
        water ? noise(across * 1.2, 26 * std::sqrt(depth), seed, 3) : noise(across * 3, 30 * std::sqrt(depth), seed, 4);
    // The square root lets the near colour take over quickly: the mist is gone at a depth of 0.64.
    Rgb c = mix(light.mist, near, std::clamp(std::sqrt(depth) * 1.25, 0., 1.));
    // Positive grain catches the light of the horizon, negative grain darkens; water gets the
    // stronger highlights.
    c = grain > 0 ? mix(c, light.sky.back(), grain * (water ? 0.5 : 0.22))
                  : mix(c, Rgb(0x000000), -grain * (water ? 0.3 : 0.34));
    // The first six pixels fade in, so the horizon is no hard line.
    mixPixel(p, c, std::clamp((y - top) / 6, 0., 1.));
  });
  if (!step.has("paved")) return;
  canvas.clipped(rounded({box.x, top, box.w, box.h - top}, 0), [&] {
    const Rgb seam = mix(near, Rgb(0x000000), 0.6).withAlpha(0.5), edge = mix(near, Rgb(0xffffff), 0.4).withAlpha(0.18);
    // Each seam gets a pale line one width lower, which makes it look cut into the stone.
    auto line = [&](double x1, double y1, double x2, double y2, double width) {
      canvas.stroke([=](cairo_t* cr) { cairo_move_to(cr, x1, y1 + width), cairo_line_to(cr, x2, y2 + width); }, width,
                    edge);
      canvas.stroke([=](cairo_t* cr) { cairo_move_to(cr, x1, y1), cairo_line_to(cr, x2, y2); }, width, seam);
    };
    // Lines start 5 percent of the width apart at the horizon and end 24 percent apart at the
    // bottom. The outer ones leave the box, and the clip cuts them off.
    for (int i = -24; i <= 24; ++i)
      line(box.cx() + i * box.w * 0.05, top, box.cx() + i * box.w * 0.24, box.bottom(), 1.1);
    // Cross seams widen towards the eye, each gap 1.32 times the last: depths 0.012, 0.028, 0.049
    // and so on.
    for (double depth = 0.012, step_ = 0.016; depth < 1; depth += step_, step_ *= 1.32)
      line(box.x, top + (box.h - top) * depth, box.right(), top + (box.h - top) * depth, 0.7 + depth);
  });
}

// Here x and y give the middle of the eaves. The corners rise by `lift`, and the flat top spans
// the middle 0.3 of each half. Everything is captured by value, so the path can be stored and
// drawn several times.
Path roof(double x, double y, double half, double high, double lift) {
  return [=](cairo_t* cr) {  // the eaves sweep up at both ends
    cairo_move_to(cr, x - half, y - lift);
    cairo_curve_to(cr, x - half * 0.7, y + lift * 0.4, x - half * 0.45, y - high * 0.3, x - half * 0.3, y - high);
    cairo_line_to(cr, x + half * 0.3, y - high);
    cairo_curve_to(cr, x + half * 0.45, y - high * 0.3, x + half * 0.7, y + lift * 0.4, x + half, y - lift);
    cairo_curve_to(cr, x + half * 0.7, y + lift * 1.1, x - half * 0.7, y + lift * 1.1, x - half, y - lift);
    cairo_close_path(cr);
  };
}

// A hall with curved roofs: `palace at=50,60 size=50 floors=2 far=40`; `at` is the middle of its foot.
void palace(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  const Spot at = spotOf(box, step, 50, 60);
  const double width = box.w * step.number("size", 50) / 100, far = step.number("far", 0) / 100;
  const int floors = int(step.number("floors", 2));
  // Distance is applied once to each base colour here, so all shades mixed from them later are
  // already hazy.
  auto seen = [&](const Rgb& c) { return mix(c, light.mist, far); };
  const Rgb tiles = seen(tone(step.text("roof", "jade")).at(0.28)), gold = seen(tone("gold").at(0.62)),
            red = seen(tone("red").at(0.36)), lit = seen(Rgb(0xffd98a)), stone = seen(Rgb(0x8f8577)),
            dark = seen(Rgb(0x1c0c08));
  // From here y is the top of what has been built so far. Each part is drawn above it and then
  // moves it up, so the order of the blocks is the order of building.
  double y = at.y, half = width / 2;
  // Two steps, each 3.5 percent of the width high, the second inset by the same amount on both
  // sides. A width of 200 gives steps of 7.
  for (int i = 0; i < 2; ++i) {  // the terrace
    const double step_ = width * 0.035;
    canvas.gradient(rounded({at.x - half + i * step_, y - step_, 2 * (half - i * step_), step_}, 0),
                    {0, y - step_, 1, step_}, {mix(stone, Rgb(0xffffff), 0.3), stone, mix(stone, dark, 0.4)});
    y -= step_;
  }
  half *= 0.84;
  for (int floor = 0; floor < floors; ++floor) {
    const double high = half * (floor ? 0.24 : 0.36), body = half * 0.76;
    const Box wall{at.x - body, y - high, body * 2, high};
    canvas.gradient(rounded(wall, 0), wall, {mix(dark, red, 0.3), red});
    // An odd number of bays puts a window, not a column, in the middle.
    const int bays = floor ? 5 : 7;
    for (int i = 0; i < bays; ++i) {
      const double bay = wall.w / bays, x = wall.x + i * bay;
      const Box pane{x + bay * 0.24, wall.y + high * 0.3, bay * 0.56, high * 0.7};
      canvas.gradient(rounded(pane, 0), pane, {mix(lit, dark, 0.25), lit, mix(lit, red, 0.35)});
      canvas.stroke(rounded(pane, 0), std::max(0.5, width / 400), dark.withAlpha(0.6));
      canvas.gradient(rounded({x - bay * 0.07, wall.y, bay * 0.14, high}, 0), wall,
                      {mix(red, dark, 0.4), mix(red, Rgb(0xffffff), 0.15)});
    }
    // The loop draws a column at the left of each bay only, so the last right edge needs its own.
    canvas.gradient(rounded({wall.right() - wall.w / bays * 0.07, wall.y, wall.w / bays * 0.14, high}, 0), wall,
                    {mix(red, dark, 0.4), red});
    canvas.fill(rounded({wall.x, wall.y, wall.w, high * 0.14}, 0), gold);
    y -= high;
    const double tall = half * (floor + 1 == floors ? 0.42 : 0.25), lift = half * 0.09;
    // The roof reaches 1.08 of the half width against 0.76 for the walls, and it is drawn after
    // them so that the eaves hang over.
    const Path shape = roof(at.x, y + lift * 0.4, half * 1.08, tall, lift);
    canvas.fill(moved(shape, 0, lift * 0.5), dark.withAlpha(0.6));
    canvas.gradient(shape, {0, y - tall, 1, tall}, {mix(tiles, Rgb(0xffffff), 0.16), tiles, mix(tiles, dark, 0.45)});
    canvas.clipped(shape, [&] {  // rows of tiles
      // Rows fan out from the top to the eaves. The outermost end at 1.12 of the half width, past
      // the roof's edge, and the clip trims them.
      for (double i = -14; i <= 14; ++i) {
        const Path row = [=](cairo_t* cr) {
          cairo_move_to(cr, at.x + i * half * 0.024, y - tall), cairo_line_to(cr, at.x + i * half * 0.08, y + lift);
        };
        canvas.stroke(row, std::max(0.6, half / 120), dark.withAlpha(0.3));
      }
    });
    canvas.stroke(shape, std::max(0.8, half / 70), gold.withAlpha(0.85));
    y -= tall;
    canvas.fill(rounded({at.x - half * 0.34, y - half * 0.035, half * 0.68, half * 0.05}, half * 0.02), gold);
    // The next storey is two thirds as wide; its wall and roof heights shrink too, since they are
    // taken from `half`.
    half *= 0.66;
  }
}

// A city wall with battlements and a gate: `wall at=70 high=14`.
void wall(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  const double foot = box.h * step.number("at", 70) / 100, high = box.h * step.number("high", 14) / 100,
               tooth = high * 0.16;
  const Rgb stone = mix(Rgb(0x6e6258), light.mist, step.number("far", 10) / 100);
  const Box body{box.x, foot - high, box.w, high};
  canvas.gradient(rounded(body, 0), body, {mix(stone, Rgb(0xffffff), 0.1), stone, mix(stone, light.hills, 0.6)});
  // Teeth are 1.15 units wide at steps of 1.9, which leaves gaps of 0.75. The extra pixel of
  // height overlaps the wall so that no thin line shows between them.
  for (double x = box.x; x < box.right(); x += tooth * 1.9)
    canvas.fill(rounded({x, body.y - tooth, tooth * 1.15, tooth + 1}, 0), stone);
  const double brick = high / 9;
  for (int row = 0; row < 9; ++row)
    for (double x = box.x - (row % 2) * brick; x < box.right(); x += brick * 2)
      canvas.stroke(rounded({x, body.y + row * brick, brick * 2, brick}, 0), 0.7, light.hills.withAlpha(0.3));
  if (step.has("plain")) return;
  const double gate = high * 0.34;
  const Path arch = [=](cairo_t* cr) {
    cairo_move_to(cr, box.cx() - gate, foot);
    // Cairo raises the end angle by a full turn because it is smaller than the start, so the arc
    // runs over the top. The gate peaks at 0.38 + 0.34 = 0.72 of the wall's height. The side up
    // from the foot is drawn by the arc itself, which joins on to the current point.
    cairo_arc(cr, box.cx(), foot - high * 0.38, gate, kTurn / 2, 0);
    cairo_line_to(cr, box.cx() + gate, foot);
    cairo_close_path(cr);
  };
  canvas.fill(arch, Rgb(0x120806));
  canvas.stroke(arch, high / 22, mix(stone, Rgb(0xffffff), 0.2));
}

// Tents and flags of a camp: `camp at=70 count=7`.
void camp(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  const double foot = box.h * step.number("at", 70) / 100;
  Dice dice(step.picture);
  const int count = int(step.number("count", 7));
  for (int i = 0; i < count; ++i) {
    // Tents run from back to front: later ones are larger, lower and less misty, so they must be
    // painted last. With seven, the size grows from 13 to about 21.6 percent of the box width.
    const double size = box.w * (0.13 + 0.1 * i / count), x = box.x + box.w * dice(0, 1),
                 y = foot + box.h * 0.06 * i / count;
    const Rgb cloth = mix(mix(Rgb(0xcbb48c), light.hills, 0.3), light.mist, 0.4 * (1 - double(i) / count));
    canvas.gradient(polygon({{x, y - size * 0.7}, {x + size / 2, y}, {x - size / 2, y}}),
                    {0, y - size * 0.7, 1, size * 0.7},
                    {mix(cloth, Rgb(0xffffff), 0.2), cloth, mix(cloth, light.hills, 0.5)});
    canvas.fill(polygon({{x, y - size * 0.5}, {x + size * 0.1, y}, {x - size * 0.1, y}}), light.hills);
    canvas.fill(rounded({x - size * 0.01, y - size * 1.15, size * 0.03, size * 0.46}, 0), light.hills);
    canvas.fill(polygon({{x, y - size * 1.15}, {x + size * 0.32, y - size * 1.06}, {x, y - size * 0.93}}),
                mix(tone("red").at(0.45), light.mist, 0.15));
  }
}

// A pine on a rock, from the left or (with `flip`) the right border.
void pine(Canvas& canvas, const Box& box, const Step& step) {
  const Rgb ink = lightOf(step.word(0, "dusk")).hills;
  const Spot at = spotOf(box, step, 0, 40);
  const double size = box.w * step.number("size", 40) / 100;
  const Path trunk = [=](cairo_t* cr) {
    // The trunk starts ten pixels outside the spot, so its cut end is hidden when the spot lies on
    // the left border.
    cairo_move_to(cr, at.x - 10, at.y + size * 0.5);
    cairo_curve_to(cr, at.x + size * 0.2, at.y + size * 0.3, at.x + size * 0.1, at.y, at.x + size * 0.4,
                   at.y - size * 0.1);
    cairo_curve_to(cr, at.x + size * 0.6, at.y - size * 0.2, at.x + size * 0.7, at.y, at.x + size * 0.95,
                   at.y - size * 0.04);
  };
  canvas.stroke(trunk, size * 0.045, ink);
  Dice dice(step.picture);
  for (int i = 0; i < 9; ++i) {
    const double x = at.x + size * (0.05 + 0.1 * i), y = at.y - size * (0.06 + dice(0, 0.22)),
                 w = size * dice(0.2, 0.34);
    for (int needle = 0; needle < 26; ++needle) {
      // Angles cover the upper half turn only. The added half keeps the needles symmetric and none
      // of them quite flat.
      const double a = kTurn / 2 * (needle + 0.5) / 26;
      const Path line = [=](cairo_t* cr) {
        cairo_move_to(cr, x, y), cairo_line_to(cr, x - std::cos(a) * w * 0.6, y - std::sin(a) * w * 0.34);
      };
      canvas.stroke(line, std::max(0.9, size / 130), mix(ink, Rgb(0x2e6a4a), 0.35).withAlpha(0.85));
    }
  }
}

// A river across the ground: `river dusk at=50 high=9`.
void river(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  // `high` is the full width of the river in percent, hence 200 for the half.
  const double middle = box.h * step.number("at", 50) / 100, half = box.h * step.number("high", 9) / 200;
  const int seed = int(Dice(step.picture).next() % 971);
  const Rgb deep = mix(light.hills, light.sky[1], 0.6), bank = mix(light.hills, Rgb(0x8a7450), 0.5);
  canvas.eachPixel([&](int x, int y, uint8_t* p) {
    // The bend depends on x alone, so both banks curve together. The distance d is 1 at the
    // nominal edge of the water.
    const double bend = half * 0.9 * noise(x / 130., 0.5, seed, 2), d = std::fabs(y - middle - bend) / half;
    if (d > 1.25) return;
    // The bank is laid first, out to 1.25, and the water then covers its inner part. The water
    // fades in between 1.04 and about 0.93, which leaves a strip of bank on either side.
    mixPixel(p, bank, std::clamp((1.25 - d) * 5, 0., 1.) * 0.75);
    const double wave = noise(x / 46., y / 3.4, seed + 3, 3);
    const Rgb c = mix(deep, light.sky.back(), std::clamp(0.2 + wave * 0.7 + d * 0.2, 0., 0.8));
    mixPixel(p, c, std::clamp((1.04 - d) * 9, 0., 1.) * 0.94);
  });
}

// Blossoming trees along both borders, `orchard dawn at=30 size=30 tint=pink`: one every `gap` percent downwards.
void orchard(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  const Tone& bloom = tone(step.text("tint", "pink"));
  Dice dice(step.picture);
  const double gap = step.number("gap", 15);
  int row = 0;
  // Running past 100 lets a tree rooted just below the picture still show its crown. The default
  // start and gap give six trees, at 22 to 97 percent. The gap must be above zero for the loop to
  // end.
  for (double at = step.number("at", 22); at < 108; at += gap, ++row) {
    // Trees lower down are nearer and so larger: the factor is about 0.72 at 22 percent and 1.30
    // at 97.
    const double size = box.w * step.number("size", 26) / 100 * (0.55 + at / 130);
    const double x = row % 2 ? box.right() - size * 0.12 : box.x + size * 0.12, y = box.h * at / 100;
    canvas.glow(ellipse({x - size * 0.5, y - size * 0.1, size, size * 0.2}), 5, Rgb(0x000000, 0.4));
    canvas.fill(polygon({{x - size * 0.05, y - size * 0.5},
                         {x + size * 0.05, y - size * 0.5},
                         {x + size * 0.08, y},
                         {x - size * 0.08, y}}),
                mix(light.hills, Rgb(0x4a2c1a), 0.6));
    for (int i = 0; i < 60; ++i) {
      // The square root spreads the blossoms evenly over the crown; without it they would crowd in
      // the middle.
      const double a = dice(0, kTurn), far = std::sqrt(dice()) * size * 0.46, r = size * dice(0.05, 0.12);
      const double px = x + std::cos(a) * far, py = y - size * 0.72 + std::sin(a) * far * 0.75;
      // With y pointing down, a negative sine means the upper half, so blossoms there are lighter.
      const double lit = 0.62 - 0.42 * std::sin(a) * far / size + dice(-0.08, 0.08);
      canvas.fill(ellipse({px - r, py - r, 2 * r, 2 * r}), mix(bloom.at(lit), light.mist, 0.12).withAlpha(0.8));
    }
  }
}

// A grassy hill for a town to stand on, in a picture without a sky: `mound day at=82 size=92`.
void mound(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "day"));
  const Rgb grass(uint32_t(std::stoul(step.text("colour", "7c9a4c"), nullptr, 16)));
  const double half = box.w * step.number("size", 92) / 200, y = box.y + box.h * step.number("at", 82) / 100,
               high = half * 0.32;
  // The given height is the middle of the hilltop's ellipse, not its foot.
  const Path top = ellipse({box.cx() - half, y - high, 2 * half, 2 * high});
  // Shadow, then a darker copy moved down, then the top: what still shows of the copy becomes the
  // hill's thick rim.
  canvas.glow(moved(top, 0, high * 0.3), 4, Rgb(0x000000, 0.5));
  canvas.fill(moved(top, 0, high * 0.22), mix(grass, light.hills, 0.7));
  canvas.gradient(top, {0, y - high, 1, 2 * high},
                  {mix(grass, Rgb(0xffffff), 0.3), grass, mix(grass, light.hills, 0.35)});
  Dice dice(step.picture);
  for (int i = 0; i < 40; ++i) {
    const double a = dice(0, kTurn), r = std::sqrt(dice()), w = half * 0.06;
    const double x = box.cx() + std::cos(a) * r * half * 0.9, at = y + std::sin(a) * r * high * 0.8;
    canvas.fill(ellipse({x - w, at - w * 0.3, 2 * w, w * 0.6}),
                mix(grass, dice() > 0.5 ? 0xffffff : 0x1c3010, 0.3).withAlpha(0.4));
  }
}

// A road over a map, through points from the lower left: `road through=344,206,137,280`.
void road(Canvas& canvas, const Box& box, const Step& step) {
  // Pairs of x and y in canvas units, not percent, with y counted upwards from the bottom of the
  // box. At least one pair is needed, because the first point is always read.
  const auto n = step.numbers("through");
  const Path way = [=](cairo_t* cr) {  // smooth through all points
    // Indices outside the list repeat the first or last point, so the end pieces have neighbours
    // to take a direction from.
    auto x = [&](int i) { return n[size_t(std::clamp(i, 0, int(n.size() / 2) - 1)) * 2]; };
    auto y = [&](int i) { return box.bottom() - n[size_t(std::clamp(i, 0, int(n.size() / 2) - 1)) * 2 + 1]; };
    cairo_move_to(cr, x(0), y(0));
    // Each control point lies a sixth of the distance between the two neighbouring points away,
    // which makes pieces meet without a kink. For 344,206,137,280 the first one has x = 344 - 207
    // / 6 = 309.5.
    for (int i = 0; i + 1 < int(n.size() / 2); ++i)
      cairo_curve_to(cr, x(i) + (x(i + 1) - x(i - 1)) / 6, y(i) + (y(i + 1) - y(i - 1)) / 6,
                     x(i + 1) - (x(i + 2) - x(i)) / 6, y(i + 1) - (y(i + 2) - y(i)) / 6, x(i + 1), y(i + 1));
  };
  canvas.stroke(way, 13, Rgb(0x6a4420, 0.55));
  canvas.stroke(way, 9, Rgb(0xe9cf94, 0.9));
  const double dashes[] = {9, 11};
  // Dashes belong to the cairo context, not to one stroke, so they are cleared again below;
  // otherwise later lines would come out dashed.
  cairo_set_dash(canvas.cr, dashes, 2, 0);
  canvas.stroke(way, 2.4, Rgb(0x9c3a1c, 0.8));
  cairo_set_dash(canvas.cr, nullptr, 0, 0);
}

// Makes the right border meet the left one, for pictures that repeat from side to side.
void loop(Canvas& canvas, const Box& box, const Step& step) {
  // The seam must not be wider than the canvas, since writing starts that many pixels before the
  // right border. Steps drawn after this one are not matched at the borders.
  const int seam = int(box.w * step.number("seam", 30) / 100);
  for (int y = 0; y < canvas.height; ++y) {
    uint8_t* line = canvas.row(y);
    for (int i = 0; i < seam; ++i) {  // towards the border, more and more the mirrored beginning
      const double share = rise(0, 1, double(i) / seam);
      // The last column is blended with column 0 and the first of the seam with column seam - 1,
      // so copies laid side by side meet in nearly equal pixels.
      uint8_t* to = line + (canvas.width - seam + i) * 4;
      const uint8_t* from = line + (seam - 1 - i) * 4;
      for (int c = 0; c < 4; ++c) to[c] = uint8_t(to[c] * (1 - share) + from[c] * share);
    }
  }
  // The bytes were changed behind cairo's back, so it has to be told before it draws on this
  // surface again.
  cairo_surface_mark_dirty(cairo_get_target(canvas.cr));
}

// The inside of a palace: pillars, lanterns, a carpet. `hall red`.
void hall(Canvas& canvas, const Box& box, const Step& step) {
  const double floor = box.h * step.number("at", 66) / 100;
  lacquer(canvas, rounded({box.x, box.y, box.w, floor}, 0), {box.x, box.y, box.w, floor},
          tone(step.word(0, "crimson")));
  canvas.radial(box.cx(), floor * 0.55, box.w * 0.7, {Rgb(0xffc46a, 0.55), Rgb(0xd0601c, 0.18), Rgb(0x000000, 0)});
  const Box ground{box.x, floor, box.w, box.h - floor};
  canvas.gradient(rounded(ground, 0), ground, {Rgb(0x5a3418), Rgb(0x2c150a), Rgb(0x140804)});
  for (int i = -9; i <= 9; ++i) {  // boards towards the throne
    const Path seam = [=](cairo_t* cr) {
      cairo_move_to(cr, box.cx() + i * box.w * 0.055, floor),
          cairo_line_to(cr, box.cx() + i * box.w * 0.2, box.bottom());
    };
    canvas.stroke(seam, 1.2, Rgb(0x000000, 0.35));
  }
  const Path carpet = polygon({{box.cx() - box.w * 0.12, floor},
                               {box.cx() + box.w * 0.12, floor},
                               {box.cx() + box.w * 0.38, box.bottom()},
                               {box.cx() - box.w * 0.38, box.bottom()}});
  canvas.gradient(carpet, ground, {tone("red").at(0.44), tone("red").at(0.3), tone("red").at(0.18)});
  canvas.stroke(carpet, 4, tone("gold").at(0.55));
  // The farthest pair comes first, so nearer pillars cover it. Row 2 is 5.6 percent of the width
  // wide and stands 24 percent from the middle; row 0 is 10 percent wide at 46.
  for (int row = 2; row >= 0; --row)
    for (int side = -1; side <= 1; side += 2) {
      const double w = box.w * (0.1 - row * 0.022), x = box.cx() + side * box.w * (0.46 - row * 0.11),
                   foot = floor + box.h * (0.1 - row * 0.045);
      const Box pillar{x - w / 2, box.y, w, foot};
      canvas.clipped(rounded(pillar, 0), [&] {
        const Tone& red = tone("red");
        // Strips follow a sine from dark edges to a bright middle, which makes the pillar look
        // round. They overlap by a pixel to hide the joints, and the clip trims the last one.
        for (int i = 0; i < 24; ++i)
          canvas.fill(rounded({pillar.x + w * i / 24, pillar.y, w / 24 + 1, foot}, 0),
                      red.at((0.08 + 0.42 * std::sin(kTurn / 2 * (i + 0.5) / 24)) * (1 - row * 0.14)));
      });
      canvas.fill(rounded({pillar.x - w * 0.12, foot - w * 0.3, w * 1.24, w * 0.4}, w * 0.1),
                  tone("gold").at(0.5 - row * 0.08));
      canvas.fill(rounded({pillar.x, box.h * 0.1, w, w * 0.2}, 0), tone("gold").at(0.5 - row * 0.08));
      const double lamp = w * 1.15;
      // Subtracting the side moves the lantern from its pillar towards the middle of the hall.
      const Box lantern{x - side * w * 1.25 - lamp / 2, box.h * (0.13 + row * 0.03), lamp, lamp};
      canvas.radial(lantern.cx(), lantern.cy(), lamp * 1.7, {Rgb(0xffa040, 0.5), Rgb(0xff7020, 0)});
      drawEmblem(canvas, lantern, "lantern");
    }
}

// A painted map on old paper: hills, rivers and roads. `chart`.
void chart(Canvas& canvas, const Box& box, const Step& step) {
  paper(canvas, rounded(box, 0), box, Rgb(uint32_t(std::stoul(step.text("colour", "dcc391"), nullptr, 16))), 1.3);
  Dice dice(step.picture);
  const Rgb ink(0x5a3a1c), river(0x5f8c94);
  for (int i = 0; i < 2; ++i) {
    const double y = box.h * dice(0.2, 0.8), bend = box.h * dice(-0.3, 0.3);
    const Path flow = [=](cairo_t* cr) {
      // Both ends lie ten pixels outside the box, so the rivers seem to run on past the map.
      cairo_move_to(cr, box.x - 10, y);
      cairo_curve_to(cr, box.w * 0.35, y + bend, box.w * 0.6, y - bend, box.right() + 10, y + bend * 0.6);
    };
    canvas.stroke(flow, box.w / 34, river.withAlpha(0.45));
    canvas.stroke(flow, box.w / 70, Rgb(0xcfe0d4, 0.5));
  }
  for (int i = 0; i < 46; ++i) {
    const double x = box.w * dice(), y = box.h * dice(), s = box.w * dice(0.035, 0.085);
    // The path is left open: filling closes it along the base, while the pen stroke draws only the
    // slope and leaves the foot without a line.
    const Path hill = [=](cairo_t* cr) {
      cairo_move_to(cr, x - s, y);
      cairo_curve_to(cr, x - s * 0.5, y - s * 0.2, x - s * 0.2, y - s, x, y - s);
      cairo_curve_to(cr, x + s * 0.25, y - s, x + s * 0.5, y - s * 0.2, x + s, y);
    };
    canvas.gradient(hill, {x - s, y - s, 2 * s, s}, {Rgb(0x6f7a4c, 0.5), Rgb(0xb9a877, 0.05)});
    canvas.stroke(hill, 1.3, ink.withAlpha(0.55));
  }
}

// Darker borders draw the eye to the middle: `vignette 60`.
void vignette(Canvas& canvas, const Box& box, const Step& step) {
  // The word is a percentage and has to start with a number, or the conversion throws.
  const double strength = std::stod(step.word(0, "55")) / 100;
  // With ATOP the dark colour lands only where something is already painted, so clear parts of the
  // picture stay clear.
  canvas.blend(CAIRO_OPERATOR_ATOP, [&] {
    // A corner is half a diagonal from the centre, about 0.89 of this radius, so even there the
    // full strength is not quite reached. The two clear stops keep the middle untouched.
    canvas.radial(box.cx(), box.cy(), std::hypot(box.w, box.h) * 0.56,
                  {Rgb(0x000000, 0), Rgb(0x000000, 0), Rgb(0x0a0402, strength * 0.4), Rgb(0x0a0402, strength)});
  });
}

// Drifting clouds on a clear ground that repeat from side to side: `clouds dusk`.
void clouds(Canvas& canvas, const Box& box, const Step& step) {
  const Daylight& light = lightOf(step.word(0, "dusk"));
  const int seed = int(Dice(step.picture).next() % 977);
  auto around = [&](double x, double y) {  // noise that meets itself at the right border
    // Two noise fields one picture width apart are faded into each other. At x = 0 only the first
    // counts, at x = width only the second, and both then read noise at 0, so the borders meet.
    const double share = x / canvas.width, a = noise(x / 60, y, seed, 4),
                 b = noise((x - canvas.width) / 60, y, seed, 4);
    return a * (1 - share) + b * share;
  };
  canvas.eachPixel([&](int x, int y, uint8_t* p) {
    const double up = double(y) / canvas.height, edge = around(x, 0.3) * 0.3 + 0.34;
    // The first factor builds the cloud up below its wavy top edge, around a third of the way
    // down; the second thins it out over the lowest 45 percent.
    const double body =
        std::clamp((up - edge) * 4 + around(x, y / 16.) * 0.9, 0., 1.) * std::clamp((1 - up) * 2.2, 0., 1.);
    const Rgb c = mix(light.sky.back(), light.mist, std::clamp(up * 1.2 - 0.2 * around(x, y / 20. + 7), 0., 1.));
    const double a = body * step.number("thick", 85) / 100 * 255;
    // Pixels are replaced, not blended, so anything painted earlier is lost and this belongs first
    // in a picture. Colours are multiplied by alpha as cairo expects, and `thick` must stay within
    // 0 to 100 for the bytes to fit.
    p[0] = uint8_t(c.b * a), p[1] = uint8_t(c.g * a), p[2] = uint8_t(c.r * a), p[3] = uint8_t(a);
  });
}

// A plain wall for lists to lie on: dark lacquer with a golden medallion. `backdrop black`.
void backdrop(Canvas& canvas, const Box& box, const Step& step) {
  lacquer(canvas, rounded(box, 0), box, tone(step.word(0, "black")));
  const double size = box.w * 0.9;
  const Box medal{box.cx() - size / 2, box.y + box.h * 0.4 - size / 2, size, size};
  const Rgb line = tone("gold").at(0.5).withAlpha(0.1);
  for (double share : {1., 0.94, 0.62, 0.58})
    canvas.stroke(ellipse(medal.centred(size * share, size * share)), 2, line);
  // Twelve clouds, 30 degrees apart, reach from about 0.305 to 0.475 of the size from the centre
  // and so fill the band between the rings at 0.31 and 0.47.
  for (int i = 0; i < 12; ++i) {
    const double a = kTurn * i / 12, r = size * 0.39, s = size * 0.17;
    canvas.fill(emblemPath("cloud", {medal.cx() + std::cos(a) * r - s / 2, medal.cy() + std::sin(a) * r - s / 2, s, s}),
                line);
  }
  // The inset leaves the sign 46 percent of the medallion's width, within the innermost ring at
  // 58.
  canvas.fill(emblemPath(step.text("sign", "lotus"), medal.inset(size * 0.27)), line);
}

}  // namespace

// Binds the words of a picture's description to the painters above. Both sun and moon lead to orb,
// which compares the verb with "moon", so renaming that key here alone would turn the moon into a
// sun.
Verbs sceneVerbs() {
  return {{"sky", sky},       {"sun", orb},         {"moon", orb},          {"ridge", ridge},   {"mist", mist},
          {"ground", ground}, {"palace", palace},   {"wall", wall},         {"camp", camp},     {"pine", pine},
          {"hall", hall},     {"chart", chart},     {"vignette", vignette}, {"clouds", clouds}, {"backdrop", backdrop},
          {"river", river},   {"orchard", orchard}, {"mound", mound},       {"road", road},     {"loop", loop}};
}
