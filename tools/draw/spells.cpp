// Healing, strength, charms and spirits: rings, columns and ribbons of light.
#include <algorithm>
#include <cmath>

#include "emblem.h"
#include "light.h"
#include "motion.h"
#include "text.h"

namespace {

// A ring that widens on the ground, or stands when flat=100: `ripple gold from=10 to=46 flat=36 line=5`.
void ripple(Canvas& canvas, const Box& box, const Step& step) {
  // The square root makes the ring fast at first: with the default 10 to 45 it stands at 27.5
  // after a quarter of the phase. Meanwhile the line thins from 1.2 to 0.6 of its given width.
  const double t = step.phase, radius = std::lerp(step.number("from", 10), step.number("to", 45), std::sqrt(t)),
               flat = step.number("flat", 36) / 100, thick = step.number("line", 5) * (1.2 - 0.6 * t),
               fade = step.has("steady") ? 1 : 1 - rise(0.55, 1.15, t);
  const Point middle = pointOf(step, "at", {0, 0});
  Light light(box);
  light.add([&](double x, double y) {
    // Distances up and down are divided by flat, which squeezes the circle: at flat=36 a radius of
    // 45 reaches 45 sideways but 16.2 upwards. The light gets a narrower falloff outside the ring
    // than inside, and the disc within adds a faint 0.16.
    const double r = std::hypot(x - middle.x, (y - middle.y) / flat), d = r - radius;
    const double ring = d > 0 ? falloff(d, thick * 0.5) : falloff(d, thick * 1.4) * 0.85;
    return (ring + 0.16 * (d < 0)) * fade;
  });
  light.bloom(2.5, 0.4);
  light.paint(canvas, step.word(0, "gold"));
}

// A column of light over a ring on the ground: `pillar heal wide=28 foot=40`.
void pillar(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  const double t = step.phase, wide = step.number("wide", 26), foot = step.number("foot", light.foot() * 0.76),
               power = rise(-0.4, 0.25, t) * (1 - rise(0.68, 1.12, t));
  const int seed = int(diceOf(step).next() % 900);
  light.add([&](double x, double y) {
    // up is 0 at the foot and 1 at y = -light.foot(); across is 1 at the column's side. The ring
    // is measured with y divided by 0.3, so it lies flat around the foot, a little wider than the
    // column.
    const double up = (foot - y) / (foot + light.foot()), across = std::fabs(x) / wide;
    const double ring = falloff(std::hypot(x, (y - foot) / 0.3) - wide * 1.15, wide * 0.16);
    if (up < -0.02) return ring * power;
    const double streaks = 0.55 + 0.6 * noise(x / 4, up * 1.4 + t * 2.4, seed, 3);
    const double wall = falloff(across - 0.82, 0.2) * 0.5 + (across < 1 ? 0.36 : 0);
    return (wall * streaks * (1.1 - up) * rise(-0.02, 0.05, up) + ring) * power * 1.15;
  });
  light.bloom(2, 0.4);
  light.paint(canvas, step.word(0, "gold"));
}

// Small stars, or crosses, that rise and twinkle: `motes heal count=12 cross`.
void motes(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  const double lift = step.number("rise", 50), spread = step.number("spread", 40), size = step.number("size", 9),
               foot = step.number("foot", light.foot() * 0.6);
  const Point middle = pointOf(step, "at", {0, 0});
  Dice dice = diceOf(step);
  for (int i = 0, count = int(step.number("count", 12)); i < count; ++i) {
    // Steps of 0.618, taken modulo 1, scatter the motes without bunching: at the default spread
    // the first two stand 32 to the left and about 17 to the right of the middle.
    const double x = middle.x + spread * (2 * std::fmod(i * 0.618 + 0.1, 1.) - 1), start = foot - dice(0, lift * 0.7),
                 late = dice(0, 0.5);
    // However late a mote starts, it reaches 1.08 at phase 1. One with late = 0.5 is at -0.72 at
    // phase 0 and is left out until t passes 0.
    const double t = (step.phase * 0.9 + 0.1 - late) / (1 - late) + 0.08;
    if (t <= 0) continue;
    const double y = middle.y + start - lift * t, glow = std::sin(std::min(1., t) * kTurn / 2);
    const double r = size * dice(0.5, 1) * (0.5 + 0.5 * glow);
    if (step.has("cross")) {
      light.fill(polygon({{x - r * .3, y - r}, {x + r * .3, y - r}, {x + r * .3, y + r}, {x - r * .3, y + r}}), glow);
      light.fill(polygon({{x - r, y - r * .3}, {x + r, y - r * .3}, {x + r, y + r * .3}, {x - r, y + r * .3}}), glow);
    } else {
      light.fill(starPath(x, y, r * 1.3, 4, 0.16), glow * 1.1);
    }
  }
  light.bloom(1.8, 0.9);
  light.paint(canvas, step.word(0, "heal"));
}

// Arcs of sound that roll away from a point: `waves gold angle=90 spread=50 count=3 to=80`.
void waves(Canvas& canvas, const Box& box, const Step& step) {
  const Point from = pointOf(step, "at", {0, 0});
  const double angle = step.number("angle", 90), spread = step.number("spread", 50), reach = step.number("to", 80),
               t = step.phase, thick = step.number("line", 7);
  const int count = int(step.number("count", 3));
  Light light(box);
  light.add([&](double x, double y) {
    const double dx = x - from.x, dy = y - from.y, r = std::hypot(dx, dy);
    // y grows downwards, hence -dy, which makes 90 point up. std::remainder brings the difference
    // into -180 to 180, so that 170 and -170 are 20 apart, not 340. off is 1 at the edge of the
    // spread.
    double off = std::fabs(std::remainder(std::atan2(-dy, dx) / kTurn * 360 - angle, 360)) / spread;
    if (off >= 1) return 0.;
    double sum = 0;
    for (int i = 0; i < count; ++i) {
      // Three arcs start at 1/6, 1/2 and 5/6 of the reach, and over the phase each moves on by a
      // third.
      const double place = (i + 0.5 + t) / count, radius = reach * place, d = r - radius;
      sum += (d > 0 ? falloff(d, thick * 0.35) : falloff(d, thick * 1.3)) * (1.15 - place) * rise(0, 0.25, place);
    }
    return sum * rise(1, 0.6, off);
  });
  light.bloom(2.5, 0.4);
  light.paint(canvas, step.word(0, "gold"), step.has("open"));
}

// A ribbon of light that winds upwards: `swirl heal turns=1.6 wide=34 foot=40 line=7`, with a head: `swirl jade
// head=dragonhead`. It grows from the ground, and its end follows.
void swirl(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  const double t = step.phase, wide = step.number("wide", 32), foot = step.number("foot", light.foot() * 0.76),
               high = (foot + light.foot()) * step.number("high", 84) / 100, turns = step.number("turns", 1.6),
               thick = step.number("line", 7), begin = step.number("start", 0) / 360,
               taper = step.number("taper", 55) / 100;
  // Both run along the ribbon, 0 at the ground and 1 at the top. The tail's ramp starts and ends
  // later than the head's, so the ribbon first grows and is then drawn up after its head.
  const double head = rise(-0.35, 0.75, t), tail = rise(0.35, 1.2, t) * 0.98;
  // The radius shrinks as s grows, by default from 32 to 14.4, and the sine shifts y by 0.32 of
  // it, as a circle looks when seen from above.
  auto place = [&](double s) {
    const double angle = (s * turns + begin) * kTurn, r = wide * (1 - taper * s);
    return Point{std::cos(angle) * r, foot - high * s + std::sin(angle) * r * 0.32};
  };
  constexpr int kPieces = 90;
  for (int i = 0; i < kPieces; ++i) {
    // Each piece runs half a piece into the one after it, which covers the joints.
    const double u = double(i) / kPieces, s = tail + (head - tail) * u,
                 next = tail + (head - tail) * (u + 1.5 / kPieces);
    const double near = 0.62 + 0.38 * std::sin((s * turns + begin) * kTurn);  // the side towards us is brighter
    // Thin at the tail, about 0.3 of the line, full in the middle and 0.6 at the head, where the
    // sine's angle is held at 150 degrees.
    const double broad = thick * (0.2 + 0.8 * std::sin(std::min(1., u * 1.1 + 0.05) * kTurn / 2.4));
    light.stroke(line({place(s), place(next)}), broad, 0.09 * near);
    light.stroke(line({place(s), place(next)}), broad * 0.4, 0.13 * near);
  }
  if (const std::string beast = step.text("head"); !beast.empty()) {
    const Point at = place(head), before = place(head - 0.03);
    const double size = step.number("size", 34), turn = std::atan2(at.y - before.y, at.x - before.x);
    // Turning the shape to face left would leave it upside down, so it is mirrored top to bottom
    // before the turn. The scaling needs no save of its own, as moved wraps the path in one.
    const bool left = at.x < before.x;  // keeps the horns above
    const Path shape = emblemPath(beast, {-size / 2, -size / 2, size, size});
    const Path upright = [=](cairo_t* cr) { cairo_scale(cr, 1, left ? -1 : 1), shape(cr); };
    light.fill(moved(upright, at.x, at.y, 1, turn), 0.36);
    light.stroke(moved(upright, at.x, at.y, 1, turn), size * 0.03, 0.4);
  }
  light.bloom(2.4, 0.5);
  light.paint(canvas, step.word(0, "heal"));
}

// The eight trigrams around yin and yang, as light: `octagon gold flat=40 turn=45 size=90`.
void octagon(Canvas& canvas, const Box& box, const Step& step) {
  const double size = step.number("size", 92) / 2, flat = step.number("flat", 100) / 100,
               turn = (step.number("start", 0) + step.number("turn", 0) * step.phase) / 360 * kTurn;
  const Point at = pointOf(step, "at", {0, 0});
  Light light(box);
  // Cairo applies the last transformation first: the shape is turned, then flattened, then moved,
  // so the figure spins within a plane that stays put. Restoring before the stroke leaves the
  // line's width unsqueezed, for the path itself survives cairo_restore.
  auto laid = [&](const Path& path) -> Path {
    return [=](cairo_t* cr) {
      cairo_save(cr);
      cairo_translate(cr, at.x, at.y);
      cairo_scale(cr, 1, flat);
      cairo_rotate(cr, turn);
      path(cr);
      cairo_restore(cr);
    };
  };
  // The half step puts the corners at 22.5 degrees and on, so the signs, at multiples of 45, face
  // the sides. Index 8 falls on index 0 and closes the ring.
  auto corner = [](double r, double i) {
    return Point{r * std::cos((i + 0.5) * kTurn / 8), r * std::sin((i + 0.5) * kTurn / 8)};
  };
  for (double r : {size * 0.97, size * 0.6}) {
    std::vector<Point> ring;
    for (int i = 0; i <= 8; ++i) ring.push_back(corner(r, i));
    light.stroke(laid(line(ring)), size * 0.035, 0.8);
  }
  static const int signs[] = {7, 3, 5, 1, 0, 4, 2, 6};  // whole and broken lines, as the old order has them
  for (int i = 0; i < 8; ++i)
    for (int bar = 0; bar < 3; ++bar) {
      // Bit 0 is the innermost bar: 3 has the inner two whole and the outer one broken. The radii,
      // 0.66 to 0.86 of size, keep the bars between the two rings.
      const double r = size * (0.66 + 0.1 * bar), half = size * 0.17;
      const double angle = i * kTurn / 8, c = std::cos(angle), s = std::sin(angle);
      auto piece = [&](double a, double b) {
        light.stroke(laid(line({{c * r - s * a, s * r + c * a}, {c * r - s * b, s * r + c * b}})), size * 0.05, 0.9);
      };
      if (signs[i] >> bar & 1)
        piece(-half, half);
      else
        piece(-half, -half * 0.25), piece(half * 0.25, half);
    }
  if (!step.has("hollow")) {
    light.stroke(laid(ellipse({-size * 0.42, -size * 0.42, size * 0.84, size * 0.84})), size * 0.04, 0.8);
    light.fill(laid([=](cairo_t* cr) {
                 const double r = size * 0.36;
                 // One half of the sign: down the right side, back to the centre around the lower
                 // left, then up to the start around the upper right. The last arc runs the other
                 // way, which cuts its bulge out of the half.
                 cairo_new_sub_path(cr);
                 cairo_arc(cr, 0, 0, r, -kTurn / 4, kTurn / 4);
                 cairo_arc(cr, 0, r / 2, r / 2, kTurn / 4, -kTurn / 4);
                 cairo_arc_negative(cr, 0, -r / 2, r / 2, kTurn / 4, -kTurn / 4);
                 cairo_close_path(cr);
               }),
               0.7);
  }
  light.bloom(1.6, 0.4);
  light.paint(canvas, step.word(0, "gold"));
}

// The left wing of light, whose root is the middle of the right border; it unfolds: `wing gold`.
void wing(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  const double t = step.phase, open = 0.35 + 0.65 * rise(-0.2, 0.7, t), span = light.right() * 2;
  const Point root{light.right() - 1, light.foot() * 0.35};
  for (int row = 0; row < 2; ++row)
    for (int i = 0; i < 9; ++i) {
      // Nine feathers fan from 214 degrees to 86 when open = 1, but only to 169.2 when it is 0.35.
      // The second row is shorter and shifted by 6 degrees.
      const double u = i / 8., angle = 180 + (34 - 128 * u * open) + (row ? 6 : 0);
      const double length = span * (row ? 0.56 : 0.92) * (0.62 + 0.38 * std::sin((0.25 + u * 0.6) * kTurn / 2));
      const Point tip = root + towards(angle, length), bend = root + towards(angle - 16, length * 0.62),
                  back = root + towards(angle + 7, length * 0.5);
      // The tip is the end of one curve, the start of the other and the control point beside it in
      // both, which gives the feather a sharp point.
      light.fill(
          [=](cairo_t* cr) {
            cairo_move_to(cr, root.x, root.y);
            cairo_curve_to(cr, bend.x, bend.y, tip.x, tip.y, tip.x, tip.y);
            cairo_curve_to(cr, tip.x, tip.y, back.x, back.y, root.x, root.y);
            cairo_close_path(cr);
          },
          row ? 0.3 : 0.36);
    }
  light.bloom(2.4, 0.6);
  light.paint(canvas, step.word(0, "gold"));
}

// An emblem's outline made of light, a spirit of the thing: `spectre dragonhead jade size=60>90 from=0,-30 to=0,10`.
void spectre(Canvas& canvas, const Box& box, const Step& step) {
  const double size = step.number("size", 80), turn = step.number("turn", 0) / 360 * kTurn;
  const Point from = pointOf(step, "from", {0, 0}), to = pointOf(step, "to", from),
              at = from * (1 - step.phase) + to * step.phase;
  // Centred on the origin, so that moved turns it about its own middle.
  const Path shape = emblemPath(step.word(0), {-size / 2, -size / 2, size, size});
  const Path placed = moved(shape, at.x, at.y, 1, turn);
  Light light(box);
  light.fill(placed, 0.42);
  light.stroke(placed, size * 0.022, 0.4);
  light.bloom(size * 0.05, 0.8);
  light.paint(canvas, step.word(1, "ghostfire"));
}

}  // namespace

Verbs spellVerbs() {
  return {{"ripple", ripple}, {"pillar", pillar},   {"motes", motes}, {"waves", waves},
          {"swirl", swirl},   {"octagon", octagon}, {"wing", wing},   {"spectre", spectre}};
}
