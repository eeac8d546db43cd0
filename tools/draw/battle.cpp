// What flies, burns and bursts over a battlefield. `phase` runs from 0 to 1 through the frames of an animation, and
// what is random stays the same from frame to frame. Colours are palettes of light.h or materials; places are percent
// of the shorter side from the middle, y downwards; angles are degrees, counterclockwise from the right.
#include <algorithm>
#include <cmath>

#include "emblem.h"
#include "light.h"
#include "recipe.h"
#include "relief.h"
#include "text.h"

namespace {

struct Point {
  double x, y;
};
Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
Point operator*(Point a, double f) { return {a.x * f, a.y * f}; }
Point towards(double degrees, double length) {
  const double angle = degrees / 360 * kTurn;
  return {std::cos(angle) * length, -std::sin(angle) * length};
}
Point pointOf(const Step& step, const std::string& option, Point otherwise) {
  const auto n = step.numbers(option);
  return n.size() == 2 ? Point{n[0], n[1]} : otherwise;
}

// One seed for all frames of a run: the name without its last number.
Dice diceOf(const Step& step, uint32_t extra = 0) {
  const size_t end = step.picture.find_last_of('_');
  return Dice(step.picture.substr(0, end) + step.verb + char('a' + extra % 26));
}

Path line(const std::vector<Point>& points) {
  return [points](cairo_t* cr) {
    for (const Point& p : points) cairo_line_to(cr, p.x, p.y);
  };
}

// A spike from a broad foot to a sharp tip.
Path spike(Point foot, Point tip, double width) {
  const double dx = tip.x - foot.x, dy = tip.y - foot.y, length = std::max(0.01, std::hypot(dx, dy));
  const Point side{-dy / length * width / 2, dx / length * width / 2};
  return polygon({{foot.x + side.x, foot.y + side.y}, {tip.x, tip.y}, {foot.x - side.x, foot.y - side.y}});
}

// The stroke of a blade: `slash steel from=200 to=-20 radius=40 wide=16`, squeezed by flat= (percent), turned by tilt=.
void slash(Canvas& canvas, const Box& box, const Step& step) {
  const double from = step.number("from", 210), to = step.number("to", -30), radius = step.number("radius", 44),
               wide = step.number("wide", 18), flat = step.number("flat", 100) / 100,
               tilt = step.number("tilt", 0) / 360 * kTurn;
  const Point middle = pointOf(step, "at", {0, 0});
  const double t = step.phase, head = rise(-0.25, 0.55, t), tail = rise(0.3, 1.15, t);
  const double span = std::fabs(to - from) * (head - tail) / 360 * kTurn, way = to > from ? 1 : -1;
  const double first = (from + (to - from) * tail) / 360 * kTurn, fade = 1 - 0.45 * rise(0.6, 1, t);
  Light light(box);
  light.add([&](double x, double y) {
    x -= middle.x, y -= middle.y;
    const double px = x * std::cos(tilt) - y * std::sin(tilt), py = (x * std::sin(tilt) + y * std::cos(tilt)) / flat;
    double along = std::fmod((std::atan2(-py, px) - first) * way, kTurn);
    if (along < 0) along += kTurn;
    if (along > span) return 0.;
    const double u = along / span, blade = wide * std::pow(u, 0.8) * (1 - std::pow(u, 9)) + 0.01;
    const double deep = radius - std::hypot(px, py);  // from the sharp outer edge inwards
    if (deep < -1.2 || deep > blade * 2) return 0.;
    return rise(-1.2, 0.4, deep) * std::exp(-std::max(0., deep) / blade * 1.7) * (0.55 + 0.9 * u) * fade;
  });
  light.bloom(3.5, 0.7);
  light.paint(canvas, step.word(0, "steel"));
}

// A blow lands: spikes shoot out of a flash. `burst gold count=11 size=46`
void burst(Canvas& canvas, const Box& box, const Step& step) {
  const double t = step.phase, size = step.number("size", 46);
  const int count = int(step.number("count", 11));
  Dice dice = diceOf(step);
  Light light(box);
  const Point middle = pointOf(step, "at", {0, 0});
  const double grow = rise(-1, 0.5, t), hollow = rise(0.25, 1.2, t), fade = 1 - 0.5 * rise(0.5, 1, t);
  for (int i = 0; i < count; ++i) {
    const double angle = 360. * (i + dice(-0.3, 0.3)) / count, length = size * dice(0.6, 1);
    const Point tip = middle + towards(angle, length * grow), foot = middle + towards(angle, length * hollow * 0.9);
    light.fill(spike(foot, tip, size * dice(0.1, 0.2) * (1.1 - 0.7 * t)), 0.85 * fade);
  }
  light.add([&](double x, double y) {
    const double r = std::hypot(x - middle.x, y - middle.y);
    return 1.2 * falloff(r, size * (0.3 - 0.2 * t)) * (1 - rise(0.35, 0.9, t)) +
           0.3 * falloff(r, size * 0.45) * (1 - t);
  });
  light.bloom(3, 0.6);
  light.paint(canvas, step.word(0, "gold"), step.has("open"));
}

// Sparks or drops fly from a point and fall: `sparks fire count=16 speed=60 fall=40 angle=90 spread=180`.
void sparks(Canvas& canvas, const Box& box, const Step& step) {
  const double speed = step.number("speed", 60), fall = step.number("fall", 40), angle = step.number("angle", 90),
               spread = step.number("spread", 180), thick = step.number("thick", 1.8);
  const Point from = pointOf(step, "at", {0, 0});
  Dice dice = diceOf(step);
  Light light(box);
  for (int i = 0, count = int(step.number("count", 16)); i < count; ++i) {
    const Point way = towards(angle - spread + 2 * spread * (i + dice()) / count, speed * dice(0.35, 1));
    const double late = dice(0, 0.35), ahead = dice(0.05, 0.35), t = (0.12 + step.phase * 0.88 - late) / (1 - late),
                 last = std::max(0., t - 0.14);
    if (t <= 0) continue;
    auto place = [&](double when) {
      return from + way * (ahead + (1 - ahead) * (1 - std::pow(1 - when, 1.6))) + Point{0, fall * when * when};
    };
    light.stroke(line({place(last), place((last + t) / 2), place(t)}), thick * (1.15 - 0.7 * t), 1 - rise(0.7, 1.1, t));
  }
  light.bloom(2, 0.9);
  light.paint(canvas, step.word(0, "fire"));
}

std::vector<Point> jagged(Point from, Point to, double rough, Dice& dice) {
  std::vector<Point> points{from, to};
  for (int round = 0; round < 5; ++round, rough /= 1.9) {
    std::vector<Point> finer{points[0]};
    for (size_t i = 1; i < points.size(); ++i) {
      const Point middle = (points[i - 1] + points[i]) * 0.5;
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
  const double t = step.phase, reach = rise(-0.35, 0.12, t), thick = step.number("thick", 5),
               power = (1 - rise(0.6, 1.1, t)) * (step.frame % 2 ? 0.8 : 1);
  Dice dice = diceOf(step, uint32_t(step.frame / 2));
  const double length = std::hypot(to.x - from.x, to.y - from.y);
  std::vector<Point> trunk = jagged(from, to, length * 0.11, dice);
  trunk.resize(std::max<size_t>(2, size_t(trunk.size() * reach)));
  for (int i = 0, forks = int(step.number("forks", 3)); i < forks; ++i) {
    const size_t root = size_t(trunk.size() * dice(0.15, 0.8));
    const double angle = std::atan2(to.y - from.y, to.x - from.x) + (i % 2 ? 1 : -1) * dice(0.4, 0.9);
    const Point tip = trunk[root] + Point{std::cos(angle), std::sin(angle)} * (length * dice(0.2, 0.34));
    light.stroke(line(jagged(trunk[root], tip, length * 0.05, dice)), thick * 0.34, power * 0.7);
  }
  light.stroke(line(trunk), thick, power * 0.55);
  light.stroke(line(trunk), thick * 0.45, power);
  light.bloom(4.5, 1.3);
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
  Dice dice = diceOf(step);
  std::vector<Puff> all;
  for (int i = 0, count = int(step.number("count", 10)); i < count; ++i) {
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
    const double wobble = 0.24 * noise(x / 9 + 40, y / 9 - t * 3, 5, 3);
    double thick = 0, light = 0;
    for (const Puff& puff : all) {
      const double d = std::hypot(x - puff.x, y - puff.y) / puff.r + wobble;
      if (d >= 1) continue;
      const double here = std::min(1., (1 - d) * 2.4) * puff.thick;
      const double up = (puff.y - y) / puff.r * 0.75 + (puff.x - x) / puff.r * 0.3;  // faces the light above, left
      light = light * (1 - here) + std::clamp(0.5 + 0.42 * up, 0., 1.) * here;
      thick += (1 - thick) * here;
    }
    if (thick <= 0.004) return;
    const double edge = std::min({px + 0.5, py + 0.5, box.w - px - 0.5, box.h - py - 0.5});
    const double a = thick * strength * rise(0, 6, edge);
    const Rgb c = colour.at(std::clamp(light / thick, 0., 1.));
    p[0] = uint8_t(c.b * a * 255), p[1] = uint8_t(c.g * a * 255), p[2] = uint8_t(c.r * a * 255),
    p[3] = uint8_t(a * 255);
  });
  canvas.add(layer, int(box.x), int(box.y));
}

// A fire that flares up and burns out: `blaze fire wide=40 foot=46`.
void blaze(Canvas& canvas, const Box& box, const Step& step) {
  Light light(box);
  const double t = step.phase, wide = step.number("wide", 36), foot = step.number("foot", light.foot() * 0.86),
               high = (foot + light.foot()) * step.number("high", 92) / 100;
  const double grow = step.has("steady") ? 1 : rise(-0.3, 0.3, t), out = step.has("steady") ? 0 : rise(0.62, 1.12, t);
  const int seed = int(diceOf(step).next() % 900);
  light.add([&](double x, double y) {
    const double up = (foot - y) / high;  // 0 at the foot, 1 at the tips
    if (up < -0.12) return 0.;
    const double flow = t * 2.6;
    const double sway = 7 * noise(up * 1.6 - flow * 0.7, flow * 0.4, seed, 2) * std::max(0., up) * 2;
    const double tongues = noise((x + sway) / 13, up * 2.2 + flow * 2.1, seed + 3, 4);
    const double body = 1 - std::pow(std::fabs(x + sway) / (wide * (1.08 - 0.55 * std::clamp(up, 0., 1.))), 2.2);
    const double top = grow * (1 - 0.35 * out) * (1.02 - 0.3 * std::fabs(x) / wide);
    const double height = 1 - std::max(0., up) / std::max(0.05, top);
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
    const double tongue = 1 - std::fabs(noise((x + bend) / 15, (y + bend) / 15 + t * 2.2, seed + 5, 4)) * 2.6;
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
    const double column = std::clamp(body * 2.4, 0., 1.) * std::clamp((up - h) * 7 + streaks, 0., 1.);
    const double foam =
        falloff((y - foot + 2) / 5, 1) * rise(1, 0.2, std::fabs(x) / (wide * (1.2 + 1.3 * t))) * streaks;
    return column * (0.3 + 0.62 * streaks) * (1 - thin) + foam * 1.3 * (1 - rise(0.8, 1.1, t));
  });
  light.paint(canvas, step.word(0, "water"));
}

// A ring that widens on the ground, or stands when flat=100: `ripple gold from=10 to=46 flat=36 line=5`.
void ripple(Canvas& canvas, const Box& box, const Step& step) {
  const double t = step.phase, radius = std::lerp(step.number("from", 10), step.number("to", 45), std::sqrt(t)),
               flat = step.number("flat", 36) / 100, thick = step.number("line", 5) * (1.2 - 0.6 * t),
               fade = step.has("steady") ? 1 : 1 - rise(0.55, 1.15, t);
  const Point middle = pointOf(step, "at", {0, 0});
  Light light(box);
  light.add([&](double x, double y) {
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
    const double x = middle.x + spread * (2 * std::fmod(i * 0.618 + 0.1, 1.) - 1), start = foot - dice(0, lift * 0.7),
                 late = dice(0, 0.5);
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

// A streak of light behind a head that is `nose` times as long as wide.
void addComet(Light& light, Point head, double way, double length, double wide, double nose = 1.6) {
  const Point dir = towards(way, 1);
  light.add([=](double x, double y) {
    const double dx = x - head.x, dy = y - head.y, behind = -(dx * dir.x + dy * dir.y),
                 across = dx * dir.y - dy * dir.x;
    const double place = behind < 0 ? -behind / (wide * nose) : behind / length;
    if (place >= 1) return 0.;
    return falloff(across, wide * 0.5 * std::pow(1 - place, 0.7) + 0.3) * (1 - place) * 1.3;
  });
}

// Streaks that shoot past: `comets steel from=-60,40 to=40,-40 length=70 wide=10 count=3 gap=12`.
void comets(Canvas& canvas, const Box& box, const Step& step) {
  const Point from = pointOf(step, "from", {0, 40}), to = pointOf(step, "to", {0, -40});
  const double way = std::atan2(from.y - to.y, to.x - from.x) / kTurn * 360, gap = step.number("gap", 12),
               length = step.number("length", 60), wide = step.number("wide", 10);
  const int count = int(step.number("count", 1));
  Light light(box);
  Dice dice = diceOf(step);
  for (int i = 0; i < count; ++i) {
    const double late = count > 1 ? dice(-0.14, 0.14) : 0, t = step.phase + late;
    const Point at = from * (1 - t) + to * t + towards(way + 90, (i - (count - 1) / 2.) * gap);
    addComet(light, at, way, length * (count > 1 ? dice(0.7, 1) : 1), wide * (count > 1 ? dice(0.6, 1) : 1));
  }
  light.bloom(3, 0.5);
  light.paint(canvas, step.word(0, "steel"), step.has("open"));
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
    double off = std::fabs(std::remainder(std::atan2(-dy, dx) / kTurn * 360 - angle, 360)) / spread;
    if (off >= 1) return 0.;
    double sum = 0;
    for (int i = 0; i < count; ++i) {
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
  const double head = rise(-0.35, 0.75, t), tail = rise(0.35, 1.2, t) * 0.98;
  auto place = [&](double s) {
    const double angle = (s * turns + begin) * kTurn, r = wide * (1 - taper * s);
    return Point{std::cos(angle) * r, foot - high * s + std::sin(angle) * r * 0.32};
  };
  constexpr int kPieces = 90;
  for (int i = 0; i < kPieces; ++i) {
    const double u = double(i) / kPieces, s = tail + (head - tail) * u,
                 next = tail + (head - tail) * (u + 1.5 / kPieces);
    const double near = 0.62 + 0.38 * std::sin((s * turns + begin) * kTurn);  // the side towards us is brighter
    const double broad = thick * (0.2 + 0.8 * std::sin(std::min(1., u * 1.1 + 0.05) * kTurn / 2.4));
    light.stroke(line({place(s), place(next)}), broad, 0.09 * near);
    light.stroke(line({place(s), place(next)}), broad * 0.4, 0.13 * near);
  }
  if (const std::string beast = step.text("head"); !beast.empty()) {
    const Point at = place(head), before = place(head - 0.03);
    const double size = step.number("size", 34), turn = std::atan2(at.y - before.y, at.x - before.x);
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
      const double u = i / 8., angle = 180 + (34 - 128 * u * open) + (row ? 6 : 0);
      const double length = span * (row ? 0.56 : 0.92) * (0.62 + 0.38 * std::sin((0.25 + u * 0.6) * kTurn / 2));
      const Point tip = root + towards(angle, length), bend = root + towards(angle - 16, length * 0.62),
                  back = root + towards(angle + 7, length * 0.5);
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

// Many emblems fly across the picture, again and again: `volley dart count=14 size=30 way=-80 trail=fire`. With N
// frames, rounds=(N-1)/N joins the last one to the first.
void volley(Canvas& canvas, const Box& box, const Step& step) {
  const double way = step.number("way", -80), size = step.number("size", 30), unit = box.side() / 100;
  const int count = int(step.number("count", 14));
  Light light(box);
  const Point dir = towards(way, 1);
  const double journey = light.foot() * 2 + size * 2;
  Dice dice = diceOf(step);
  std::vector<std::pair<Point, double>> all;
  for (int i = 0; i < count; ++i) {
    const double big = dice(0.75, 1.1), start = dice();
    const double s = std::fmod(start + step.phase * step.number("rounds", 1), 1.);
    const double x = -light.right() + light.right() * 2 * (i + dice(0.1, 0.9)) / count;
    const Point at = Point{x, 0} + dir * (journey * (s - 0.5) / std::fabs(dir.y));
    all.push_back({at, big});
    if (step.options.count("trail")) addComet(light, at + dir * (size * -0.3), way, size * 1.8, size * 0.13);
  }
  if (step.options.count("trail")) light.paint(canvas, step.text("trail"), true);
  for (const auto& [at, big] : all) {
    const double side = size * unit * big;
    cairo_save(canvas.cr);
    cairo_translate(canvas.cr, box.cx() + at.x * unit, box.cy() + at.y * unit);
    cairo_rotate(canvas.cr, (90 - way + step.number("turn", 0) * step.phase) / 360 * kTurn);
    drawEmblem(canvas, {-side / 2, -side / 2, side, side}, step.word(0), step.text("tint"));
    cairo_restore(canvas.cr);
  }
}

// Pieces that are thrown up, turn and fall: `scatter rock count=7 size=16 speed=46 fall=60`.
void scatter(Canvas& canvas, const Box& box, const Step& step) {
  const double speed = step.number("speed", 46), fall = step.number("fall", 60), spread = step.number("spread", 75),
               size = step.number("size", 16), unit = box.side() / 100, t = 0.1 + 0.9 * step.phase;
  const Point from = pointOf(step, "at", {0, 0});
  const int count = int(step.number("count", 7));
  Dice dice = diceOf(step);
  Canvas layer(canvas.width, canvas.height);
  for (int i = 0; i < count; ++i) {
    const Point way = towards(90 - spread + 2 * spread * (i + dice()) / count, speed * dice(0.5, 1));
    const Point at = from + way * (2 * t) + Point{0, fall * t * t * 2};
    const double side = size * dice(0.5, 1) * unit, turn = dice(-1, 1) * t * kTurn;
    cairo_save(layer.cr);
    cairo_translate(layer.cr, box.cx() + at.x * unit, box.cy() + at.y * unit);
    cairo_rotate(layer.cr, turn);
    drawEmblem(layer, {-side / 2, -side / 2, side, side}, step.word(0), step.text("tint"));
    cairo_restore(layer.cr);
  }
  canvas.add(layer, 0, 0, 1 - rise(0.65, 1.1, step.phase));
}

// An emblem's outline made of light, a spirit of the thing: `spectre dragonhead jade size=60>90 from=0,-30 to=0,10`.
void spectre(Canvas& canvas, const Box& box, const Step& step) {
  const double size = step.number("size", 80), turn = step.number("turn", 0) / 360 * kTurn;
  const Point from = pointOf(step, "from", {0, 0}), to = pointOf(step, "to", from),
              at = from * (1 - step.phase) + to * step.phase;
  const Path shape = emblemPath(step.word(0), {-size / 2, -size / 2, size, size});
  const Path placed = moved(shape, at.x, at.y, 1, turn);
  Light light(box);
  light.fill(placed, 0.42);
  light.stroke(placed, size * 0.022, 0.4);
  light.bloom(size * 0.05, 0.8);
  light.paint(canvas, step.word(1, "ghostfire"));
}

// A small bird whose wings beat once through the frames.
void bird(Canvas& canvas, const Box& box, const Step& step) {
  const double beat = std::cos(step.phase * kTurn), lift = box.h * 0.3 * beat, half = box.w * 0.46;
  const double x = box.cx(), y = box.cy() + box.h * 0.08 * beat;
  const Path wings = [=](cairo_t* cr) {
    cairo_move_to(cr, x - half, y - lift);
    cairo_curve_to(cr, x - half * 0.6, y - lift * 1.5, x - half * 0.2, y - lift * 0.5, x, y + 1);
    cairo_curve_to(cr, x + half * 0.2, y - lift * 0.5, x + half * 0.6, y - lift * 1.5, x + half, y - lift);
  };
  canvas.stroke(wings, 3.4, Rgb(0xffffff, 0.9));
  canvas.stroke(wings, 2, Rgb(0x2a2420));
  canvas.fill(ellipse({x - 2, y - 1.5, 4, 5}), Rgb(0x2a2420));
}

// An emblem on its way: `fly boulder from=0,-40 to=0,20 turn=120 size=40>60`, with a `trail` of light
// behind it.
void fly(Canvas& canvas, const Box& box, const Step& step) {
  const double t = step.phase, unit = box.side() / 100;
  const Point from = pointOf(step, "from", {0, 0}), to = pointOf(step, "to", from), at = from * (1 - t) + to * t;
  const double size = step.number("size", 60);
  if (const std::string trail = step.text("trail"); !trail.empty()) {
    Light light(box);
    const bool still = from.x == to.x && from.y == to.y;
    const double way = still ? 90 : std::atan2(from.y - to.y, to.x - from.x) / kTurn * 360;
    addComet(light, at, step.number("way", way), step.number("tail", 60), size * step.number("wide", 90) / 100, 0.7);
    light.paint(canvas, trail);
  }
  const double side = size * unit, degrees = step.number("start", 0) + step.number("turn", 0) * t;
  cairo_save(canvas.cr);
  cairo_translate(canvas.cr, box.cx() + at.x * unit, box.cy() + at.y * unit);
  cairo_rotate(canvas.cr, degrees / 360 * kTurn);
  drawEmblem(canvas, {-side / 2, -side / 2, side, side}, step.word(0), step.text("tint"), step.text("cloth"));
  cairo_restore(canvas.cr);
}

}  // namespace

Verbs battleVerbs() {
  return {{"slash", slash},    {"burst", burst},     {"sparks", sparks}, {"bolt", bolt},       {"puffs", puffs},
          {"blaze", blaze},    {"geyser", geyser},   {"ripple", ripple}, {"pillar", pillar},   {"motes", motes},
          {"comets", comets},  {"waves", waves},     {"swirl", swirl},   {"octagon", octagon}, {"wing", wing},
          {"volley", volley},  {"inferno", inferno}, {"fly", fly},       {"bird", bird},       {"scatter", scatter},
          {"spectre", spectre}};
}
