// Light about buttons, cards and windows; `phase` runs from 0 to 1 through the frames of an animation.
#include <algorithm>
#include <cmath>

#include "emblem.h"
#include "light.h"
#include "recipe.h"
#include "relief.h"

namespace {

// `bright(x, y)`: x and y from -1 to 1 across the box, 0 in the middle; the result from 0 to 1.
template <class Bright>
void field(Canvas& canvas, const Box& box, const std::string& colours, Bright bright) {
  Light light(box);
  light.add([&](double x, double y) { return bright(x / light.right(), y / light.foot()); });
  light.paint(canvas, colours, true);
}

// Keeps an effect from touching the border of its picture.
double inside(double x, double y) { return std::clamp((1 - std::max(std::fabs(x), std::fabs(y))) * 8, 0., 1.); }

// Rays that turn about the middle: `rays gold`.
void rays(Canvas& canvas, const Box& box, const Step& step) {
  const int count = int(step.number("count", 16));
  field(canvas, box, step.word(0, "gold"), [&](double x, double y) {
    const double r = std::hypot(x, y), angle = std::atan2(y, x);
    const double beam =
        std::pow(0.5 + 0.5 * std::cos(angle * count), 2.5) * (0.75 + 0.25 * std::cos(angle * count / 2));
    return std::max(0., 1 - r) * (0.25 + 0.85 * beam) * 0.8 + falloff(r, 0.22) * 0.7;
  });
}

// A ring of light with moving sparks, under a chosen thing: `aura gold`.
void aura(Canvas& canvas, const Box& box, const Step& step) {
  field(canvas, box, step.word(0, "gold"), [&](double x, double y) {
    const double r = std::hypot(x, y), angle = std::atan2(y, x);
    const double swirl = 0.5 + 0.5 * std::cos(angle * 3 + r * 4 + step.phase * kTurn);
    return (falloff(r - 0.78, 0.07) * (0.45 + 0.65 * swirl) + falloff(r - 0.7, 0.2) * 0.3 * swirl) * inside(x, y);
  });
}

// A horizontal streak of light: `streak gold`.
void streak(Canvas& canvas, const Box& box, const Step& step) {
  field(canvas, box, step.word(0, "gold"), [&](double x, double y) {
    const double taper = std::max(0., 1 - x * x);
    return (falloff(y, 0.1 * taper + 0.02) * 1.1 + falloff(y, 0.45 * taper + 0.02) * 0.4) * taper;
  });
}

// The shadow under a figure.
void shade(Canvas& canvas, const Box& box, const Step&) {
  canvas.glow(ellipse(box.inset(box.w * 0.12, box.h * 0.25)), box.h * 0.14, Rgb(0x000000, 0.6));
}

// A soft spot of light: `glow gold`.
void glow(Canvas& canvas, const Box& box, const Step& step) {
  const double strength = step.number("strength", 90) / 100;
  field(canvas, box, step.word(0, "gold"),
        [&](double x, double y) { return strength * falloff(std::hypot(x, y), 0.45) * inside(x, y); });
}

// A gleam that crosses a button frame by frame: `shine`; a medal, without the frame: `shine gold round`.
void shine(Canvas& canvas, const Box& box, const Step& step) {
  field(canvas, box, step.word(0, "palegold"), [&](double x, double y) {
    const double edge = std::pow(std::pow(x, 8) + std::pow(y, 8), 0.125) * 1.02;  // with round corners
    const double frame = falloff(edge - 0.92, 0.07), place = std::fabs(x - (step.phase * 2.2 - 1.1) - y * 0.3);
    if (step.has("round")) return falloff(place, 0.2) * 0.8 * std::clamp((1 - std::hypot(x, y)) * 6, 0., 1.);
    return frame * (0.35 + 0.65 * falloff(place, 0.6)) + falloff(place, 0.14) * 0.55 * inside(x, y);
  });
}

// A short flash where a value changed.
void flash(Canvas& canvas, const Box& box, const Step& step) {
  const double t = step.phase, size = 0.25 + 0.6 * t;
  field(canvas, box, step.word(0, "gold"), [&](double x, double y) {
    const double r = std::hypot(x, y), angle = std::atan2(y, x);
    const double spikes = std::pow(std::fabs(std::cos(angle * 2)), 12) * std::max(0., 1 - r / (size * 1.15));
    return (falloff(r, size * 0.35) * 1.1 + spikes + falloff(r - size, 0.08) * 0.5) * (1 - t * 0.6) * inside(x, y);
  });
}

// Licking flames, rising from the lower edge: `flame`, `flame blue`.
void flame(Canvas& canvas, const Box& box, const Step& step) {
  const double t = step.phase * 3, wide = step.number("wide", 62) / 100;
  field(canvas, box, step.word(0, "fire"), [&](double x, double y) {
    const double up = (1 - y) / 2;  // 0 at the foot, 1 at the top
    const double sway = 0.32 * up * noise(up * 2.2 - t * 1.7, t, 3, 2);
    const double body = wide * (1 - up * 0.85) * (0.9 + 0.5 * noise(x * 2.2 + 9, up * 3.2 - t * 2.4, 11, 3));
    const double edge = 1 - std::fabs(x + sway) / std::max(0.05, body);
    return edge * 1.3 * (1.05 - up) * std::clamp(up * 12, 0., 1.);
  });
}

// The waiting wheel: twelve strokes that fade around.
void wheel(Canvas& canvas, const Box& box, const Step&) {
  const double r = box.side() / 2 - 2;
  canvas.fill(ellipse(box.inset(2)), Rgb(0x120806, 0.55));
  for (int i = 0; i < 12; ++i) {
    const double angle = kTurn * i / 12, c = std::cos(angle), s = std::sin(angle);
    const Path stroke = [=](cairo_t* cr) {
      cairo_move_to(cr, box.cx() + c * r * 0.45, box.cy() + s * r * 0.45);
      cairo_line_to(cr, box.cx() + c * r * 0.8, box.cy() + s * r * 0.8);
    };
    canvas.stroke(stroke, r * 0.15, tone("gold").at(0.35 + 0.6 * i / 11).withAlpha(0.2 + 0.8 * i / 11));
  }
}

}  // namespace

Verbs effectVerbs() {
  return {{"rays", rays},   {"streak", streak}, {"shade", shade}, {"aura", aura},  {"glow", glow},
          {"shine", shine}, {"flash", flash},   {"flame", flame}, {"wheel", wheel}};
}
