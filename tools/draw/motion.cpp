/*
 * Turns the options of a step into places, random seeds and paths for the animated verbs.
 */
#include "motion.h"

#include <algorithm>
#include <cmath>

#include "emblem.h"

Point towards(double degrees, double length) {
  const double angle = degrees / 360 * kTurn;
  // Minus, because y runs downwards: 90 degrees at length 10 gives (0, -10).
  return {std::cos(angle) * length, -std::sin(angle) * length};
}

Point pointOf(const Step& step, const std::string& option, Point otherwise) {
  const auto n = step.numbers(option);
  return n.size() == 2 ? Point{n[0], n[1]} : otherwise;
}

Dice diceOf(const Step& step, uint32_t extra) {
  // Drops what follows the last underscore, so `burst_03` and `burst_04` roll the same dice.
  // `extra` picks one of 26 further streams, and 26 is the same as 0.
  const size_t end = step.picture.find_last_of('_');
  return Dice(step.picture.substr(0, end) + step.verb + char('a' + extra % 26));
}

Path line(const std::vector<Point>& points) {
  return [points](cairo_t* cr) {
    // Without a current point Cairo takes the first cairo_line_to as a move.
    for (const Point& p : points) cairo_line_to(cr, p.x, p.y);
  };
}

Path spike(Point foot, Point tip, double width) {
  const double dx = tip.x - foot.x, dy = tip.y - foot.y, length = std::max(0.01, std::hypot(dx, dy));
  const Point side{-dy / length * width / 2, dx / length * width / 2};
  return polygon({{foot.x + side.x, foot.y + side.y}, {tip.x, tip.y}, {foot.x - side.x, foot.y - side.y}});
}

void drawTurned(Canvas& canvas, const Box& box, const Step& step, Point at, double size, double degrees) {
  const double unit = box.side() / 100, side = size * unit;
  // Moves the origin to the emblem's middle before turning, so the box below is centred on 0,0 and
  // the emblem spins in place.
  cairo_save(canvas.cr);
  cairo_translate(canvas.cr, box.cx() + at.x * unit, box.cy() + at.y * unit);
  cairo_rotate(canvas.cr, degrees / 360 * kTurn);
  drawEmblem(canvas, {-side / 2, -side / 2, side, side}, step.word(0), step.text("tint"), step.text("cloth"));
  cairo_restore(canvas.cr);
}
