// Fire, water, lightning, smoke.
#include <algorithm>
#include <cmath>

#include "light.h"
#include "motion.h"
#include "relief.h"

namespace {

// Displaces midpoints: each of the five rounds puts a shifted middle between neighbours, so 2
// points become 3, 5, 9, 17 and at last 33, with both ends kept. `rough` is the largest sideways
// shift of the first round and shrinks by 1.9 after each, so that later kinks are finer.
std::vector<Point> jagged(Point from, Point to, double rough, Dice& dice) {
  std::vector<Point> points{from, to};
  for (int round = 0; round < 5; ++round, rough /= 1.9) {
    std::vector<Point> finer{points[0]};
    for (size_t i = 1; i < points.size(); ++i) {
      const Point middle = (points[i - 1] + points[i]) * 0.5;
      // The vector (-dy, dx) / length is the unit normal, so a middle moves sideways and not along
      // the line. The floor of 0.01 avoids a division by zero when two neighbours coincide.
      const double dx = points[i].x - points[i - 1].x, dy = points[i].y - points[i - 1].y,
                   length = std::max(0.01, std::hypot(dx, dy)), shift = dice(-rough, rough);
      finer.push_back(middle + Point{-dy / length, dx / length} * shift);
      finer.push_back(points[i]);
    }
    points = std::move(finer);
  }
  return points;
}

// Lightning between two points, `bolt thunder from=0,-90 to=0,80 forks=3`: it strikes, flickers and dies.
void bolt(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  const Point from = pointOf(step, "from", {0, -light.foot()}), to = pointOf(step, "to", {0, light.foot() * 0.9});
  // The rise begins before phase 0, so the first frame isn't empty: there `reach` is already about
  // 0.84, and it comes to 1 at phase 0.12. Odd frames are dimmed to 0.8 for the flicker.
  const double t = step.phase, reach = rise(-0.35, 0.12, t), thick = step.number("thick", 5),
               power = (1 - rise(0.6, 1.1, t)) * (step.frame % 2 ? 0.8 : 1);
  // Frames 0 and 1 share one shape, frames 2 and 3 get the next, so the bolt jumps every second
  // frame.
  Dice dice = diceOf(step, uint32_t(step.frame / 2));
  const double length = std::hypot(to.x - from.x, to.y - from.y);
  std::vector<Point> trunk = jagged(from, to, length * 0.11, dice);
  // Cuts the trunk to the part that has struck: 33 points at a reach of 0.84 leave 27. Two points
  // are the least that still make a line.
  trunk.resize(std::max<size_t>(2, size_t(trunk.size() * reach)));
  for (int i = 0, forks = int(step.number("forks", 3)); i < forks; ++i) {
    // The root comes from the trunk after the cut, so that no fork hangs in the air ahead of the
    // strike.
    const size_t root = size_t(trunk.size() * dice(0.15, 0.8));
    const double angle = std::atan2(to.y - from.y, to.x - from.x) + (i % 2 ? 1 : -1) * dice(0.4, 0.9);
    const Point tip = trunk[root] + Point{std::cos(angle), std::sin(angle)} * (length * dice(0.2, 0.34));
    light.stroke(line(jagged(trunk[root], tip, length * 0.05, dice)), thick * 0.34, power * 0.7);
  }
  // Brightness adds up: a wide dim stroke and then a narrow one give 1.55 times `power` in the
  // core, and paint caps it at the hot end of the palette.
  light.stroke(line(trunk), thick, power * 0.55);
  light.stroke(line(trunk), thick * 0.45, power);
  light.bloom(4.5, 1.3);
  // The flash where the bolt lands waits until the trunk has arrived. Dividing x by 2.4 makes it
  // wider than high.
  if (reach >= 1 && !step.has("open"))
    light.add([&](double x, double y) { return power * falloff(std::hypot((x - to.x) / 2.4, y - to.y), 12); });
  light.paint(canvas, step.word(0, "thunder"));
}

// Billows of smoke, dust or cloud, lit from above: `puffs smoke count=10 size=22 rise=30 spread=30`.
void puffs(Canvas& canvas, const Box& box, const Step& step) {
  struct Puff {
    double x, y, r, thick;
  };
  const double t = step.phase, size = step.number("size", 20), lift = step.number("rise", 20),
               spread = step.number("spread", 30), flat = step.number("flat", 60) / 100;
  const Point from = pointOf(step, "at", {0, 0});
  const bool still = step.has("still");  // a cloud that stays, instead of one that spreads and thins out
  // The seed is the same for the frames of a run, so a puff keeps its angle, size and speed while
  // `t` moves it. The number and order of draws in the loop must therefore not depend on `t`.
  Dice dice = diceOf(step);
  std::vector<Puff> all;
  for (int i = 0, count = int(step.number("count", 10)); i < count; ++i) {
    // Area grows with the square of the radius; without the root the puffs would crowd the middle.
    const double angle = dice(0, 360), far = std::sqrt(dice());
    const double out = still ? 1 : 0.35 + 0.65 * std::sqrt(t), r = size * dice(0.6, 1) * (still ? 1 : 0.6 + 0.55 * t);
    const Point off = towards(angle, spread * far * out);
    all.push_back({from.x + off.x, from.y + off.y * flat - lift * t * dice(0.5, 1), r,
                   still ? 1 : (1 - rise(0.35, 1.15, t + dice(-0.1, 0.1)))});
  }
  const Tone& colour = tone(step.word(0, "grey"));
  const double strength = step.number("strength", 100) / 100, unit = box.side() / 100;
  Canvas layer(int(std::ceil(box.w)), int(std::ceil(box.h)));
  layer.eachPixel([&](int px, int py, uint8_t* p) {
    const double x = (px + 0.5 - box.w / 2) / unit, y = (py + 0.5 - box.h / 2) / unit;
    // Noise added to the distance frays the round outlines, and the `t` in it keeps them stirring.
    const double wobble = 0.24 * noise(x / 9 + 40, y / 9 - t * 3, 5, 3);
    double thick = 0, light = 0;
    for (const Puff& puff : all) {
      const double d = std::hypot(x - puff.x, y - puff.y) / puff.r + wobble;
      if (d >= 1) continue;
      // Solid up to a distance of about 0.58, then soft towards the rim at 1. The wobble can push
      // `d` below 0, which the cap takes care of.
      const double here = std::min(1., (1 - d) * 2.4) * puff.thick;
      const double up = (puff.y - y) / puff.r * 0.75 + (puff.x - x) / puff.r * 0.3;  // faces the light above, left
      // Lays this puff over the earlier ones. `light` is weighted by cover just as `thick` is, so
      // their quotient below is the shade: one puff of cover 0.5 and shade 0.8 gives 0.4 / 0.5.
      light = light * (1 - here) + std::clamp(0.5 + 0.42 * up, 0., 1.) * here;
      thick += (1 - thick) * here;
    }
    // Also keeps the division by `thick` below away from zero.
    if (thick <= 0.004) return;
    // The distance to the border in pixels; smoke fades over the last 6, so that the box doesn't
    // cut it off in a straight line.
    const double edge = std::min({px + 0.5, py + 0.5, box.w - px - 0.5, box.h - py - 0.5});
    const double a = thick * strength * rise(0, 6, edge);
    const Rgb c = colour.at(std::clamp(light / thick, 0., 1.));
    // Cairo wants colour already multiplied by alpha; the bytes run blue, green, red, alpha.
    p[0] = uint8_t(c.b * a * 255), p[1] = uint8_t(c.g * a * 255), p[2] = uint8_t(c.r * a * 255),
    p[3] = uint8_t(a * 255);
  });
  canvas.add(layer, int(box.x), int(box.y));
}

// A fire that flares up and burns out: `blaze fire wide=40 foot=46`.
void blaze(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  // `high` is measured from the foot to the upper border: in a square picture the foot is at 43,
  // so the flames are (43 + 50) * 0.92, about 86, high.
  const double t = step.phase, wide = step.number("wide", 36), foot = step.number("foot", light.foot() * 0.86),
               high = (foot + light.foot()) * step.number("high", 92) / 100;
  const double grow = step.has("steady") ? 1 : rise(-0.3, 0.3, t), out = step.has("steady") ? 0 : rise(0.62, 1.12, t);
  // One noise seed for the run; a new one per frame would make the flames jump instead of flow.
  const int seed = int(diceOf(step).next() % 900);
  light.add([&](double x, double y) {
    const double up = (foot - y) / high;  // 0 at the foot, 1 at the tips
    if (up < -0.12) return 0.;
    const double flow = t * 2.6;
    // The sway is zero at the foot and grows upwards, so the fire stays rooted.
    const double sway = 7 * noise(up * 1.6 - flow * 0.7, flow * 0.4, seed, 2) * std::max(0., up) * 2;
    const double tongues = noise((x + sway) / 13, up * 2.2 + flow * 2.1, seed + 3, 4);
    // 1 on the axis and 0 at the flame's half width, which narrows from 1.08 of `wide` at the foot
    // to 0.53 at the tips.
    const double body = 1 - std::pow(std::fabs(x + sway) / (wide * (1.08 - 0.55 * std::clamp(up, 0., 1.))), 2.2);
    const double top = grow * (1 - 0.35 * out) * (1.02 - 0.3 * std::fabs(x) / wide);
    // The floor of 0.05 keeps the division sound when `top` nears or passes zero, as it does far
    // out to the sides.
    const double height = 1 - std::max(0., up) / std::max(0.05, top);
    // Burning out subtracts heat evenly, so the faint edges go first and the core last.
    const double heat = std::min(body, height * 1.5) + tongues * (0.55 + 0.35 * up) - out * 0.75;
    return std::clamp(heat, 0., 1.1) * rise(-0.12, 0.04, up);
  });
  light.paint(canvas, step.word(0, "fire"));
}

// Burning ground, seen from above: `inferno fire`. It catches, burns and dies down.
void inferno(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  const double t = step.phase, burn = rise(-0.3, 0.35, t) * (1 - rise(0.62, 1.12, t));
  const int seed = int(diceOf(step).next() % 900);
  light.add([&](double x, double y) {
    const double far = std::hypot(x / light.right(), y / light.foot());
    const double bend = 9 * noise(x / 24, y / 24 + t, seed, 2);
    // Bright veins run where the noise crosses zero; they are down to 0 once it strays by about
    // 0.38.
    const double tongue = 1 - std::fabs(noise((x + bend) / 15, (y + bend) / 15 + t * 2.2, seed + 5, 4)) * 2.6;
    // With its limits swapped `rise` falls: full up to 0.6 of the way to the border, nothing from
    // 1.15 on. Results below zero are dropped by Light::add.
    return (tongue * 0.75 + 0.25 * noise(x / 40, y / 40 - t, seed + 9, 2)) * burn * rise(1.15, 0.6, far);
  });
  light.bloom(2, 0.35);
  light.paint(canvas, step.word(0, "fire"));
}

// A column of water that shoots up and falls back: `geyser water wide=20 foot=44`.
void geyser(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  const double t = step.phase, wide = step.number("wide", 20), foot = step.number("foot", light.foot() * 0.84),
               high = (foot + light.foot()) * step.number("high", 92) / 100;
  // The water climbs until phase 0.35, then sinks towards 0.15 of its height while `thin` makes it
  // more transparent.
  const double up = rise(-0.35, 0.35, t) * (1 - 0.85 * rise(0.55, 1.15, t)), thin = rise(0.5, 1.1, t);
  const int seed = int(diceOf(step).next() % 900);
  Dice dice = diceOf(step, 1);
  for (int i = 0; i < 16; ++i) {  // sheets that bend away from the column
    const double side = dice(-1, 1), reach = wide * (1 + 1.1 * t) * side, tall = high * up * dice(0.4, 0.95);
    const Path sheet = [=](cairo_t* cr) {
      cairo_move_to(cr, side * wide * 0.5, foot);
      cairo_curve_to(cr, side * wide * 0.7, foot - tall * 0.7, reach * 1.1, foot - tall, reach * 1.5,
                     foot - tall * 0.72);
      cairo_curve_to(cr, reach, foot - tall * 0.8, side * wide * 0.95, foot - tall * 0.5, side * wide * 0.8, foot);
      cairo_close_path(cr);
    };
    light.fill(sheet, 0.34 * (1 - thin * 0.7));
  }
  light.add([&](double x, double y) {
    const double h = (foot - y) / high;
    if (h < -0.1) return 0.;
    const double streaks = 0.5 + 0.5 * noise(x / 3.2, h * 2 + t * 5, seed, 3);
    const double body =
        1 - std::fabs(x) / (wide * (0.8 + 0.25 * std::max(0., h)) + 4 * noise(h * 5 + t * 6, 1, seed, 2));
    // The top is ragged: the column ends where h is `up` + `streaks` / 7, so a streak of 0.7
    // stands 0.1 higher than `up`.
    const double column = std::clamp(body * 2.4, 0., 1.) * std::clamp((up - h) * 7 + streaks, 0., 1.);
    // Foam hugs the foot and spreads sideways, from 1.2 times `wide` at phase 0 to 2.5 times at
    // phase 1.
    const double foam =
        falloff((y - foot + 2) / 5, 1) * rise(1, 0.2, std::fabs(x) / (wide * (1.2 + 1.3 * t))) * streaks;
    return column * (0.3 + 0.62 * streaks) * (1 - thin) + foam * 1.3 * (1 - rise(0.8, 1.1, t));
  });
  light.paint(canvas, step.word(0, "water"));
}

}  // namespace

Verbs elementVerbs() {
  return {{"bolt", bolt}, {"puffs", puffs}, {"blaze", blaze}, {"inferno", inferno}, {"geyser", geyser}};
}
