// Weapons at work: blows, arrows and stones in flight, what bursts and scatters.
#include <algorithm>
#include <cmath>

#include "light.h"
#include "motion.h"

namespace {

// The stroke of a blade: `slash steel from=200 to=-20 radius=40 wide=16`, squeezed by flat= (percent), turned by tilt=.
void slash(Canvas& canvas, const Box& box, const Step& step) {
  const double from = step.number("from", 210), to = step.number("to", -30), radius = step.number("radius", 44),
               wide = step.number("wide", 18), flat = step.number("flat", 100) / 100,
               tilt = step.number("tilt", 0) / 360 * kTurn;
  const Point middle = pointOf(step, "at", {0, 0});
  // The head sets off before phase 0 and arrives at 0.55, the tail follows from 0.3 and hasn't
  // quite arrived at 1. The lit arc thus grows, travels and shrinks, and something of it is left
  // in the last frame.
  const double t = step.phase, head = rise(-0.25, 0.55, t), tail = rise(0.3, 1.15, t);
  // `span` is the arc between tail and head in radians, `way` the direction of the stroke. By
  // default it runs from 210 to -30, so 240 degrees with `way` -1.
  const double span = std::fabs(to - from) * (head - tail) / 360 * kTurn, way = to > from ? 1 : -1;
  const double first = (from + (to - from) * tail) / 360 * kTurn, fade = 1 - 0.45 * rise(0.6, 1, t);
  Light light(box);
  light.add([&](double x, double y) {
    x -= middle.x, y -= middle.y;
    // Takes the pixel back to an upright circle, where the rest is simple. With flat=50 a pixel 22
    // below the middle is treated as if it were 44 below, which lies on the default radius.
    const double px = x * std::cos(tilt) - y * std::sin(tilt), py = (x * std::sin(tilt) + y * std::cos(tilt)) / flat;
    // y grows downwards and angles count upwards, hence -py. fmod keeps the sign of its first
    // argument, so a negative angle gets a full turn added before it is compared with `span`.
    double along = std::fmod((std::atan2(-py, px) - first) * way, kTurn);
    if (along < 0) along += kTurn;
    if (along > span) return 0.;
    // `u` runs from 0 at the tail to 1 at the head. The first power widens the blade towards the
    // head, the second closes it into a point: of wide=18 there are about 10.3 at u=0.5 and 6.4 at
    // u=0.95. The 0.01 keeps the division below from meeting zero at both ends.
    const double u = along / span, blade = wide * std::pow(u, 0.8) * (1 - std::pow(u, 9)) + 0.01;
    const double deep = radius - std::hypot(px, py);  // from the sharp outer edge inwards
    // At twice the blade's width the light has sunk to exp(-3.4), about 3 percent, so the cut
    // isn't seen.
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
    // Each spike has its own slice and strays by up to 0.3 of it, so neighbours stay at least 0.4
    // of a slice apart. With 11 spikes that is about 13 of 33 degrees.
    const double angle = 360. * (i + dice(-0.3, 0.3)) / count, length = size * dice(0.6, 1);
    // The foot starts later than the tip and covers at most 0.9 of the length, so the spike comes
    // away from the middle but never shrinks to nothing.
    const Point tip = middle + towards(angle, length * grow), foot = middle + towards(angle, length * hollow * 0.9);
    light.fill(spike(foot, tip, size * dice(0.1, 0.2) * (1.1 - 0.7 * t)), 0.85 * fade);
  }
  light.add([&](double x, double y) {
    const double r = std::hypot(x - middle.x, y - middle.y);
    // A bright core shrinks from 0.3 to 0.1 of the size, 13.8 to 4.6 at size 46, inside a wide,
    // faint glow that is gone at the end.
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
    // Sparks start at different times, but the division lets each of them reach t=1 in the last
    // frame: with late=0.3, phase 0.5 gives (0.56 - 0.3) / 0.7 = 0.37. The 0.12 puts some in the
    // air from the first frame on.
    const double late = dice(0, 0.35), ahead = dice(0.05, 0.35), t = (0.12 + step.phase * 0.88 - late) / (1 - late),
                 last = std::max(0., t - 0.14);
    // This stands after the draws, so a spark that hasn't started has used up its share and the
    // ones after it get the same numbers either way.
    if (t <= 0) continue;
    auto place = [&](double when) {
      // Speed is lost along the way while the fall grows with the square of time. `ahead` lets the
      // spark appear a little away from the point, so they don't all sit in one spot.
      return from + way * (ahead + (1 - ahead) * (1 - std::pow(1 - when, 1.6))) + Point{0, fall * when * when};
    };
    // Three places on the path make the streak follow its curve; a line from end to end would cut
    // across it.
    light.stroke(line({place(last), place((last + t) / 2), place(t)}), thick * (1.15 - 0.7 * t), 1 - rise(0.7, 1.1, t));
  }
  light.bloom(2, 0.9);
  light.paint(canvas, step.word(0, "fire"));
}

// A streak of light behind a head that is `nose` times as long as wide.
void addComet(Light& light, Point head, double way, double length, double wide, double nose = 1.6) {
  const Point dir = towards(way, 1);
  light.add([=](double x, double y) {
    const double dx = x - head.x, dy = y - head.y, behind = -(dx * dir.x + dy * dir.y),
                 across = dx * dir.y - dy * dir.x;
    // 0 at the head and 1 where the light ends, on a different scale each way: with length 60,
    // wide 10 and the default nose it reaches 60 back and 16 ahead.
    const double place = behind < 0 ? -behind / (wide * nose) : behind / length;
    if (place >= 1) return 0.;
    // The 0.3 keeps the width above zero towards the ends, where the power goes to nothing.
    return falloff(across, wide * 0.5 * std::pow(1 - place, 0.7) + 0.3) * (1 - place) * 1.3;
  });
}

// Streaks that shoot past: `comets steel from=-60,40 to=40,-40 length=70 wide=10 count=3 gap=12`.
void comets(Canvas& canvas, const Box& box, const Step& step) {
  const Point from = pointOf(step, "from", {0, 40}), to = pointOf(step, "to", {0, -40});
  // The y difference is turned round because the picture's y grows downwards: from 0,40 to 0,-40
  // gives 90, straight up.
  const double way = std::atan2(from.y - to.y, to.x - from.x) / kTurn * 360, gap = step.number("gap", 12),
               length = step.number("length", 60), wide = step.number("wide", 10);
  const int count = int(step.number("count", 1));
  Light light(box);
  Dice dice = diceOf(step);
  for (int i = 0; i < count; ++i) {
    // Several streaks are shifted by up to 0.14 of the way, so some start before `from` or pass
    // beyond `to`. A single one keeps exactly to its path.
    const double late = count > 1 ? dice(-0.14, 0.14) : 0, t = step.phase + late;
    // They fly side by side around the middle line: three with a gap of 12 stand at -12, 0 and 12.
    const Point at = from * (1 - t) + to * t + towards(way + 90, (i - (count - 1) / 2.) * gap);
    addComet(light, at, way, length * (count > 1 ? dice(0.7, 1) : 1), wide * (count > 1 ? dice(0.6, 1) : 1));
  }
  light.bloom(3, 0.5);
  light.paint(canvas, step.word(0, "steel"), step.has("open"));
}

// Many emblems fly across the picture, again and again: `volley dart count=14 size=30 way=-80 trail=fire`. With N
// frames, rounds=(N-1)/N joins the last one to the first.
void volley(Canvas& canvas, const Box& box, const Step& step) {
  const double way = step.number("way", -80), size = step.number("size", 30);
  const int count = int(step.number("count", 14));
  Light light(box);
  const Point dir = towards(way, 1);
  // The extra size at both ends takes an emblem out of the picture before it jumps back to the
  // start.
  const double journey = light.foot() * 2 + size * 2;
  Dice dice = diceOf(step);
  std::vector<std::pair<Point, double>> all;
  for (int i = 0; i < count; ++i) {
    const double big = dice(0.75, 1.1), start = dice();
    // With 8 frames the phase moves by 1/7, and rounds=7/8 turns that into 1/8 of the journey. The
    // step from the last frame to the first is then as large as any other.
    const double s = std::fmod(start + step.phase * step.number("rounds", 1), 1.);
    const double x = -light.right() + light.right() * 2 * (i + dice(0.1, 0.9)) / count;
    // Dividing by the upright part of the direction makes a slanted flight cover the full height
    // too.
    const Point at = Point{x, 0} + dir * (journey * (s - 0.5) / std::fabs(dir.y));
    all.push_back({at, big});
    if (step.options.count("trail")) addComet(light, at + dir * (size * -0.3), way, size * 1.8, size * 0.13);
  }
  // All trails are painted before the first emblem, so no trail lies over a neighbour; that is why
  // the places are collected first.
  if (step.options.count("trail")) light.paint(canvas, step.text("trail"), true);
  // 90 - way is 0 for an emblem that flies straight up and 170 for the default of -80.
  for (const auto& [at, big] : all)
    drawTurned(canvas, box, step, at, size * big, 90 - way + step.number("turn", 0) * step.phase);
}

// Pieces that are thrown up, turn and fall: `scatter rock count=7 size=16 speed=46 fall=60`.
void scatter(Canvas& canvas, const Box& box, const Step& step) {
  const double speed = step.number("speed", 46), fall = step.number("fall", 60), spread = step.number("spread", 75),
               size = step.number("size", 16), t = 0.1 + 0.9 * step.phase;
  const Point from = pointOf(step, "at", {0, 0});
  const int count = int(step.number("count", 7));
  Dice dice = diceOf(step);
  Canvas layer(canvas.width, canvas.height);
  for (int i = 0; i < count; ++i) {
    const Point way = towards(90 - spread + 2 * spread * (i + dice()) / count, speed * dice(0.5, 1));
    // The throw grows with t and the fall with its square. A piece thrown straight up at 46 moves
    // by -92t + 120t², so it is highest, about 18 up, at t=0.38 and back at its starting height at
    // 0.77.
    const Point at = from + way * (2 * t) + Point{0, fall * t * t * 2};
    drawTurned(layer, box, step, at, size * dice(0.5, 1), dice(-360, 360) * t);
  }
  // The pieces share a layer of their own, so the fade applies to the finished picture and
  // overlapping pieces don't shine through one another.
  canvas.add(layer, 0, 0, 1 - rise(0.65, 1.1, step.phase));
}

// A small bird whose wings beat once through the frames.
void bird(Canvas& canvas, const Box& box, const Step& step) {
  // The cosine is 1 at both phase 0 and phase 1, with the wings up, so the beat closes. The body
  // sinks while the wings are up and rises while they are down.
  const double beat = std::cos(step.phase * kTurn), lift = box.h * 0.3 * beat, half = box.w * 0.46;
  const double x = box.cx(), y = box.cy() + box.h * 0.08 * beat;
  const Path wings = [=](cairo_t* cr) {
    cairo_move_to(cr, x - half, y - lift);
    cairo_curve_to(cr, x - half * 0.6, y - lift * 1.5, x - half * 0.2, y - lift * 0.5, x, y + 1);
    cairo_curve_to(cr, x + half * 0.2, y - lift * 0.5, x + half * 0.6, y - lift * 1.5, x + half, y - lift);
  };
  // The wider pale stroke goes first and leaves a rim of 0.7 on each side of the dark one, which
  // sets the bird off from a dark ground.
  canvas.stroke(wings, 3.4, Rgb(0xffffff, 0.9));
  canvas.stroke(wings, 2, Rgb(0x2a2420));
  canvas.fill(ellipse({x - 2, y - 1.5, 4, 5}), Rgb(0x2a2420));
}

// An emblem on its way: `fly boulder from=0,-40 to=0,20 turn=120 size=40>60`, with a `trail` of light
// behind it; it arrives by= percent of the way through.
void fly(Canvas& canvas, const Box& box, const Step& step) {
  // With by=50 the emblem arrives at phase 0.5 and stays there for the remaining frames.
  const double t = std::min(1., step.phase / (step.number("by", 100) / 100));
  const Point from = pointOf(step, "from", {0, 0}), to = pointOf(step, "to", from), at = from * (1 - t) + to * t;
  const double size = step.number("size", 60);
  if (const std::string trail = step.text("trail"); !trail.empty()) {
    Light light(box);
    const bool still = from.x == to.x && from.y == to.y;
    // An emblem that stands still has no direction, and atan2 of two zeros would turn the trail
    // sideways; 90 lets it hang straight down. An explicit way= overrides both.
    const double way = still ? 90 : std::atan2(from.y - to.y, to.x - from.x) / kTurn * 360;
    // wide= is a percentage of the emblem, so 90 of size 60 gives a trail 54 wide that shrinks
    // along with it.
    addComet(light, at, step.number("way", way), step.number("tail", 60), size * step.number("wide", 90) / 100, 0.7);
    light.paint(canvas, trail);
  }
  const double degrees = step.number("start", 0) + step.number("turn", 0) * t;
  drawTurned(canvas, box, step, at, size, degrees);
}

}  // namespace

Verbs battleVerbs() {
  // The functions above can't be reached from outside except through this table, so a new one
  // needs its word here and the same three parameters.
  return {{"slash", slash},   {"burst", burst},     {"sparks", sparks}, {"comets", comets},
          {"volley", volley}, {"scatter", scatter}, {"bird", bird},     {"fly", fly}};
}
