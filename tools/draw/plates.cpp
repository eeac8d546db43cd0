/*
 * Draws the surfaces and frames of an interface: buttons, plates, windows, bars, medals, ribbons
 * and borders. `lacquer`, `paper` and `silk` fill a path with a ground, while `rim` and `corners`
 * lay raised metal on top; the verbs combine them from the back to the front, usually shadow,
 * ground, gloss and then rim, as later layers cover earlier ones. Some verbs, such as `turn`,
 * `dim` and `greyed`, change what the canvas already holds, so they depend on the steps drawn
 * before them. plateVerbs lists the verbs by name.
 */
#include "plates.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "emblem.h"
#include "recipe.h"
#include "text.h"

const Tone& starTone(int stars) {
  static const char* const names[] = {"bronze", "silver", "silver", "green", "sky", "purple",
                                      "orange", "blue",   "red",    "gold",  "gold"};
  // Star counts outside 0 to 10 take the nearest end, so 12 is gold like 10.
  return tone(names[std::clamp(stars, 0, 10)]);
}

// The ground darkens from top to bottom, with a pale glow from the middle of the upper edge.
// Everything after the gradient is clipped to `path`, so glow and scrolls may overshoot the box.
void lacquer(Canvas& canvas, const Path& path, const Box& box, const Tone& colour, bool clouds) {
  canvas.gradient(path, box, {colour.at(0.42), colour.at(0.3), colour.at(0.2), colour.at(0.13)});
  canvas.clipped(path, [&] {
    canvas.radial(box.cx(), box.y, std::max(box.w, box.h) * 0.75,
                  {colour.at(0.62).withAlpha(0.5), colour.at(0.4).withAlpha(0)});
    // Leaves only the drawing inside the clip, not the function that called it.
    if (!clouds || box.side() < 60) return;
    // Cloud scrolls, barely brighter than the ground, in a half-drop repeat.
    const double step = std::clamp(box.side() / 4, 44., 90.);
    int column = 0;
    // Starts before the left and upper edges, so that the shifted odd columns leave no gap there.
    for (double x = box.x - step / 2; x < box.right(); x += step, ++column)
      for (double y = box.y - step + (column % 2) * step / 2; y < box.bottom(); y += step)
        canvas.fill(emblemPath("cloud", {x, y, step * 0.82, step * 0.82}), colour.at(0.7).withAlpha(0.07));
  });
}

// Lays brown stains over a flat colour: blotches of noise plus a darker border. `age` scales both,
// and 0 leaves the paper new. The noise counts from the corner of the box, so sheets of one size
// have the same stains.
void paper(Canvas& canvas, const Path& path, const Box& box, const Rgb& colour, double age) {
  canvas.fill(path, colour);
  canvas.clipped(path, [&] {
    Canvas stains(std::max(1, int(std::ceil(box.w))), std::max(1, int(std::ceil(box.h))));
    stains.eachPixel([&](int x, int y, uint8_t* p) {
      const double edge = std::min({x + 1., y + 1., box.w - x, box.h - y});
      const double bend = 1.3 * noise(x / 70., y / 70., 5);  // hides the grid of the noise
      // The border part is 0.22 at the very edge and has dropped to about 0.08 after 9 pixels.
      double dark = 0.06 * (1 + noise(x / 52. + bend, y / 40. - bend, 7, 4)) + 0.22 * std::exp(-edge / 9);
      dark = std::clamp(dark * age, 0., 1.);
      // The brown is multiplied by `dark` in all four bytes, which is the premultiplied form that
      // Cairo expects.
      p[2] = uint8_t(110 * dark), p[1] = uint8_t(62 * dark), p[0] = uint8_t(20 * dark), p[3] = uint8_t(255 * dark);
    });
    canvas.add(stains, std::floor(box.x), std::floor(box.y));
  });
}

void silk(Canvas& canvas, const Path& path, const Box& box, const Tone& colour) {
  canvas.gradient(path, box, {colour.at(0.66), colour.at(0.5), colour.at(0.36)});
  canvas.clipped(path, [&] {
    const double step = std::max(12., box.side() / 5);
    int line = 0;
    // Rows are half a step apart while the circles are a full step wide, and odd rows are shifted
    // by half a step; that makes the rings interlock.
    for (double y = box.y - step / 2; y < box.bottom() + step; y += step / 2, ++line)  // linked coins
      for (double x = box.x - step / 2 + (line % 2) * step / 2; x < box.right() + step; x += step)
        canvas.stroke(ellipse({x - step / 2, y - step / 2, step, step}), step / 16, colour.at(0.85).withAlpha(0.16));
    // Bright in the middle, clear further out and dark at the end, which gives the cloth a slight
    // bulge.
    canvas.radial(box.cx(), box.y + box.h * 0.4, std::max(box.w, box.h) * 0.8,
                  {colour.at(0.9).withAlpha(0.35), colour.at(0.5).withAlpha(0), colour.at(0.1).withAlpha(0.5)});
  });
}

// The line runs half its width inside the box, with the radius cut by as much, so that its outer
// edge meets the box and keeps the radius asked for.
void rim(Canvas& canvas, const Box& box, double radius, double width, const std::string& material) {
  const double half = width / 2;
  Relief relief{&tone(material), std::max(0.8, width / 3), 0.8, 1.2, 0.25};
  solidLine(canvas, rounded(box.inset(half), radius - half), width, relief);
}

// The emblem `corner` is drawn for the upper left and flipped into the other three. The path is
// flipped before `solid` shades it, so the relief is worked out anew for each corner rather than
// mirrored.
void corners(Canvas& canvas, const Box& box, double size, const std::string& material) {
  Relief relief{&tone(material), std::max(1., size / 20), std::max(0.8, size / 44), size / 22};
  const Path shape = emblemPath("corner", {0, 0, size, size});
  for (int i = 0; i < 4; ++i) {
    // Bit 0 of `i` chooses right and bit 1 the lower edge: 0 to 3 are upper left, upper right,
    // lower left and lower right.
    const bool right = i & 1, low = i & 2;
    const double x = right ? box.right() : box.x, y = low ? box.bottom() : box.y;
    const Path placed = [=](cairo_t* cr) {
      cairo_save(cr);
      cairo_translate(cr, x, y);
      cairo_scale(cr, right ? -1 : 1, low ? -1 : 1);
      shape(cr);
      cairo_restore(cr);
    };
    solid(canvas, placed, relief);
  }
}

namespace {

// A raised lacquer button: `button red`, `button jade down`, `button off`.
void button(Canvas& canvas, const Box& box, const Step& step) {
  const bool off = step.has("off"), down = step.has("down");
  const Tone& colour = tone(off ? "grey" : step.word(0, "red"));
  // More than half the height would make the round ends overlap.
  const double radius = std::min(step.number("round", 9), box.h / 2);
  const Box body = box.inset(2).inset(0, 1);
  canvas.glow(rounded(body, radius), 1.6, Rgb(0x000000, 0.7), 0, 1);
  canvas.gradient(rounded(body, radius), body, {colour.at(0.12), colour.at(0.05)});
  rim(canvas, body, radius, 3.4, off ? "iron" : "gold");
  const Box face = body.inset(4.2);
  const Path shape = rounded(face, radius - 3);
  // Pressed, the colours run from dark to light instead, as if the upper edge threw its shadow on
  // the face.
  if (down)
    canvas.gradient(shape, face, {colour.at(0.16), colour.at(0.3), colour.at(0.42)});
  else
    canvas.gradient(shape, face, {colour.at(0.72), colour.at(0.54), colour.at(0.4), colour.at(0.26)});
  canvas.clipped(shape, [&] {
    // Scrolls at both ends, and the gloss of polished lacquer.
    const double size = face.h * 0.9;
    const Rgb pale = colour.at(0.95).withAlpha(down ? 0.1 : 0.2);
    // Both scrolls hang over the ends of the face by 0.28 of their size, and the clip trims them.
    canvas.fill(emblemPath("cloud", {face.x - size * 0.28, face.y + face.h * 0.16, size, size}), pale);
    canvas.fill(emblemPath("cloud", {face.right() - size * 0.72, face.y + face.h * 0.16, size, size}), pale);
    if (!down) {
      const Box gloss{face.x, face.y, face.w, face.h * 0.46};
      canvas.gradient(rounded(gloss, radius - 4), gloss, {Rgb(0xffffff, 0.42), Rgb(0xffffff, 0.07)});
    }
  });
  canvas.stroke(rounded(face.inset(0.5), radius - 3.5), 1, colour.at(down ? 0.05 : 0.9).withAlpha(0.55));
}

// A flat strip or tablet: `plate black`, `plate red rim=gold round=6`, `plate paper`.
void plate(Canvas& canvas, const Box& box, const Step& step) {
  const std::string material = step.word(0, "black"), edge = step.text("rim", "gold");
  // Unless `line` is given, the rim follows the height: 40 pixels give 2.5, within 1.6 and 3.
  const double radius = step.number("round", 6), width = step.number("line", std::clamp(box.h / 16, 1.6, 3.));
  const Box body = box.inset(1);
  const Path shape = rounded(body, radius);
  const double solidness = step.number("fill", 100) / 100;
  // The ground is finished on a canvas of its own and then laid down once with `fill` as its
  // strength. Its layers thus fade as one, and the rim drawn afterwards stays solid.
  Canvas ground(canvas.width, canvas.height);
  // Paper comes first in this choice, so `silk` and `plain` have no effect on it.
  if (material == "paper" || material == "cream")
    paper(ground, shape, body, tone(material).at(0.55));
  else if (step.has("silk"))
    silk(ground, shape, body, tone(material));
  else
    lacquer(ground, shape, body, tone(material), !step.has("plain"));
  canvas.add(ground, 0, 0, solidness);
  if (edge != "none") rim(canvas, body, radius, width, edge);
  if (step.has("double"))
    canvas.stroke(rounded(body.inset(width + 2.5), radius - width - 1), 1,
                  tone(edge == "none" ? "gold" : edge).at(0.7).withAlpha(0.7));
}

// A large lacquer window: gold, a vermilion band, gold, and dark lacquer with ornaments in the corners.
void window(Canvas& canvas, const Box& box, const Step& step) {
  const Box body = box.inset(3);
  const double band = step.number("band", 9), radius = 10;
  canvas.glow(rounded(body, radius), 2, Rgb(0x000000, 0.8));
  canvas.gradient(rounded(body, radius), body, {tone("red").at(0.45), tone("red").at(0.28), tone("red").at(0.2)});
  // With the default band of 9 the lacquer begins 11 inside the body, which is 14 inside the box.
  const Box inner = body.inset(band + 2);
  canvas.glow(rounded(inner, 5), 2, Rgb(0x000000, 0.7));
  lacquer(canvas, rounded(inner, 5), inner, tone(step.word(0, "black")));
  rim(canvas, body, radius, 3.2);
  // Grown by 1, so that this line covers the seam between band and lacquer.
  rim(canvas, inner.inset(-1), 6, 2.2);
  canvas.stroke(rounded(inner.inset(4.5), 3), 1, tone("gold").at(0.6).withAlpha(0.55));
  if (!step.has("plain")) corners(canvas, body.inset(1), std::clamp(box.side() / 5, 26., 52.));
}

// A sheet of old paper with a thin double border: `scroll`, `scroll colour=e8d2a0`.
void scroll(Canvas& canvas, const Box& box, const Step& step) {
  const Box body = box.inset(2);
  const Rgb colour = uint32_t(std::stoul(step.text("colour", "ecd8ac"), nullptr, 16));
  const double radius = step.number("round", 5);
  canvas.glow(rounded(body, radius), 1.5, Rgb(0x000000, 0.6));
  paper(canvas, rounded(body, radius), body, colour);
  rim(canvas, body, radius, 2.6, step.text("rim", "bronze"));
  canvas.stroke(rounded(body.inset(5.5), radius - 2), 1, Rgb(0x7a3a18, 0.55));
  if (step.has("corners"))
    corners(canvas, body.inset(0.5), std::clamp(box.side() / 4, 18., 40.), step.text("rim", "bronze"));
}

// A hollow in the surface, for things to lie in.
void slot(Canvas& canvas, const Box& box, const Step& step) {
  const double radius = step.number("round", 7);
  const Box body = box.inset(1);
  const Tone& colour = tone(step.word(0, "black"));
  // Paper needs a much lighter hollow than the dark materials. The lower end is 0.16 brighter,
  // which makes the surface seem sunken.
  const double light = step.word(0, "black") == "paper" ? 0.5 : 0.04;
  canvas.gradient(rounded(body, radius), body, {colour.at(light), colour.at(light + 0.16)});
  canvas.clipped(rounded(body, radius), [&] {
    // Five strokes, each a pixel thinner and a little lower than the last, build up a soft shadow
    // under the upper edge. The outline is made longer than the body so that its lower side falls
    // outside the clip and leaves the bottom unshaded.
    for (int i = 0; i < 5; ++i)
      canvas.stroke(rounded({body.x - 2, body.y - 2 + i * 0.4, body.w + 4, body.h + 8}, radius), 7 - i,
                    Rgb(0x000000, 0.14));
  });
  if (step.text("rim", "bronze") != "none")
    rim(canvas, body, radius, step.number("line", 2), step.text("rim", "bronze"));
}

// The frame of a card by its stars: `star 5`, thicker `star 5 heavy`, without the ground `star 5 open`.
void star(Canvas& canvas, const Box& box, const Step& step) {
  const int stars = std::stoi(step.word(0, "1"));
  const Tone& colour = starTone(stars);
  const Box body = box.inset(1.5);
  const double radius = 8, line = 4;
  canvas.glow(rounded(body, radius), 1.2, Rgb(0x000000, 0.8));
  // `open` skips the ground alone; shadow, frame and the thin inner line are still drawn.
  if (!step.has("open")) {
    const Tone& ground = stars < 3 ? tone("wood") : colour;  // on silver, silver things would vanish
    canvas.gradient(rounded(body, radius), body, {ground.at(0.34), ground.at(0.16), ground.at(0.28)});
    canvas.clipped(rounded(body, radius), [&] {
      canvas.radial(body.cx(), body.cy(), body.side() * 0.62,
                    {ground.at(0.75).withAlpha(stars < 3 ? 0.25 : 0.75), ground.at(0.4).withAlpha(0)});
    });
  }
  Relief relief{&colour, 1.8, 1, 1};
  // Pulled in by half the line, so that the frame's outer edge lies on the body.
  solidLine(canvas, rounded(body.inset(line / 2), radius - line / 2), line, relief);
  canvas.stroke(rounded(body.inset(line + 1), radius - line), 1, tone("gold").at(0.75).withAlpha(0.85));
  if (step.has("heavy")) corners(canvas, body, box.side() * 0.3, "gold");
}

// The trough of a progress bar, and what fills it: `trough`, `fill green`.
void trough(Canvas& canvas, const Box& box, const Step& step) {
  const Box body = box.inset(0.5);
  canvas.gradient(rounded(body, body.h / 2), body, {Rgb(0x050302), Rgb(0x2c1b14)});
  rim(canvas, body, body.h / 2, std::clamp(body.h / 9, 1.2, 3.), step.text("rim", "gold"));
}
void fill(Canvas& canvas, const Box& box, const Step& step) {
  const Tone& colour = tone(step.word(0, "green"));
  // Leaves the trough's rim visible: a bar 24 high gets a gap of 4, and low bars at least 2.
  const double gap = step.number("gap", std::max(2., box.h / 6));
  // With `square` the bar reaches both sides of the box with straight ends, while the gap above
  // and below stays.
  const Box body = box.inset(step.has("square") ? 0 : gap, gap);
  const Path shape = rounded(body, step.has("square") ? 0 : body.h / 2);
  canvas.gradient(shape, body, {colour.at(0.86), colour.at(0.62), colour.at(0.44), colour.at(0.3)});
  const Box gloss{body.x, body.y, body.w, body.h * 0.4};
  canvas.clipped(shape, [&] { canvas.gradient(rounded(gloss, 0), gloss, {Rgb(0xffffff, 0.5), Rgb(0xffffff, 0.08)}); });
}

// A round medal: `disc red`, `disc black rim=silver`, pressed `disc red down`.
void disc(Canvas& canvas, const Box& box, const Step& step) {
  const double size = box.side() - 4, line = std::clamp(size / 14, 2., 6.);
  const Box body = box.centred(size, size);
  const Tone& colour = tone(step.word(0, "red"));
  canvas.glow(ellipse(body), 1.6, Rgb(0x000000, 0.8), 0, 0.8);
  canvas.fill(ellipse(body), colour.at(0.1));
  canvas.clipped(ellipse(body.inset(line)), [&] {
    // The bright spot lies above the middle at rest and below it when pressed; the gloss further
    // down is left out then too.
    const double up = step.has("down") ? 0.62 : 0.3;
    canvas.radial(body.cx(), body.y + body.h * up, size * 0.72, {colour.at(0.68), colour.at(0.42), colour.at(0.14)});
  });
  if (!step.has("down")) {
    const Box gloss{body.x + size * 0.2, body.y + line * 1.3, size * 0.6, size * 0.34};
    canvas.gradient(ellipse(gloss), gloss, {Rgb(0xffffff, 0.4), Rgb(0xffffff, 0.02)});
  }
  if (step.text("rim", "gold") == "none") return;
  solidLine(canvas, ellipse(body.inset(line / 2)), line, {&tone(step.text("rim", "gold")), line / 3, 0.8, 1.2, 0.3});
}

// A ribbon with forked ends, for headings and marks: `ribbon red`.
void ribbon(Canvas& canvas, const Box& box, const Step& step) {
  const Tone& colour = tone(step.word(0, "red"));
  // The tails hang lower than the body: in a box 40 high the body runs from 4 to about 35 and the
  // tails from about 8 to 39.
  const double h = box.h * 0.78, tail = std::min(box.w * 0.14, h), drop = box.h * 0.21;
  // The tails go first, because the body has to cover their inner ends: they reach 1.4 tail widths
  // inwards and the body begins after 0.75. `in` mirrors the shape for the right side.
  for (int side = 0; side < 2; ++side) {
    const double x = side ? box.right() - 1 : box.x + 1, in = side ? -1 : 1;
    const double top = box.y + drop, low = box.y + drop + h - 1;
    solid(canvas,
          polygon({{x, top},
                   {x + in * tail * 1.4, top},
                   {x + in * tail * 1.4, low},
                   {x, low},
                   {x + in * tail * 0.45, (top + low) / 2}}),
          {&colour, 1.5, 1, 1, 0.1});
  }
  const Box body{box.x + tail * 0.75, box.y + box.h * 0.1, box.w - tail * 1.5, h};
  canvas.glow(rounded(body, 2), 2, Rgb(0x000000, 0.6), 0, 1);
  lacquer(canvas, rounded(body, 2), body, colour, false);
  canvas.gradient(rounded({body.x, body.y, body.w, body.h * 0.45}, 2), body,
                  {Rgb(0xffffff, 0.25), Rgb(0xffffff, 0.02)});
  rim(canvas, body, 3, 2);
}

// A small flag that hangs from the corner of a tile: `tag red`.
void tag(Canvas& canvas, const Box& box, const Step& step) {
  const Box b = box.inset(2);
  // The lower edge is notched: its middle point lies 18 percent of the height above the two
  // corners.
  const Path shape = polygon(
      {{b.x, b.y}, {b.right(), b.y}, {b.right(), b.bottom()}, {b.cx(), b.bottom() - b.h * 0.18}, {b.x, b.bottom()}});
  canvas.glow(shape, 1.5, Rgb(0x000000, 0.7), 0, 1);
  silk(canvas, shape, b, tone(step.word(0, "red")));
  solidLine(canvas, shape, 2, {&tone(step.text("rim", "gold")), 0.8, 0.7, 0});
}

// One piece of the moulding around a framed panel. The frame is the same all around: its colours depend only on the
// distance from the outer edge, and turn about a rounded corner, so that any corner meets any edge.
//   moulding corner|side|top  fill=RRGGBB  line=MATERIAL  band=MATERIAL  round=N  [low]  [fret|scroll|knot]
// `low` is the lower left corner; otherwise it is the upper left one.
void moulding(Canvas& canvas, const Box& box, const Step& step) {
  const std::string part = step.word(0);
  // `c` is the depth of the moulding, across a side piece and down the others. The three parts fit
  // together only if they have the same `c` and the same options. The radius stays below `c`, so
  // the curve ends inside the corner piece.
  const double c = part == "side" ? box.w : box.h, radius = std::min(step.number("round", c * 0.5), c - 1);
  const Rgb ground = uint32_t(std::stoul(step.text("fill", "ecd8ac"), nullptr, 16));
  const Tone &line = tone(step.text("line", "gold")), &band = tone(step.text("band", "red"));
  const double outer = std::clamp(c * 0.11, 1.6, 3.2), inner = std::clamp(c * 0.08, 1.2, 2.2),
               width = c * step.number("width", 36) / 100;
  // From the outside in: outline, line, band, thin line, shadow on the ground.
  auto colourAt = [&](double d) -> Rgb {
    auto bead = [](const Tone& t, double place) {
      // Half a sine wave across the line, 0.3 at its edges and 0.92 in the middle, makes a flat
      // stripe look like a round bar.
      return t.at(0.3 + 0.62 * std::sin(std::clamp(place, 0., 1.) * kTurn / 2));
    };
    if (d < 0) return Rgb(0x000000, 0);
    if (d < 1) return Rgb(0x1c0a06, d);
    if (d < 1 + outer) return bead(line, (d - 1) / outer);
    if (d < 1 + outer + width) return band.at(0.5 - 0.3 * (d - 1 - outer) / width);
    if (d < 1 + outer + width + inner) return bead(line, (d - 1 - outer - width) / inner);
    const double deep = d - 1 - outer - width - inner, room = std::max(1., c - 1 - outer - width - inner);
    // The shadow of the thin line fades into the ground over 5 pixels, or over what is left of the
    // piece if that is less.
    return mix(mix(ground, Rgb(0x3a1a08), 0.45), ground, std::min(1., deep / std::min(room, 5.)));
  };
  // Writes the pixels outright instead of blending, so this verb replaces what earlier steps put
  // on the canvas.
  canvas.eachPixel([&](int px, int py, uint8_t* p) {
    Rgb sum(0, 0, 0, 0);
    for (int i = 0; i < 9; ++i) {  // nine samples a pixel keep the rounded lines smooth
      const double x = px + (i % 3 + 0.5) / 3 - box.x, down = py + (i / 3 + 0.5) / 3 - box.y;
      // Flipping y lets the lower left corner use the same sums as the upper left one.
      const double y = step.has("low") ? box.h - down : down;
      double d = part == "side" ? x : y;
      if (part == "corner") {
        d = std::min(x, y);
        // Inside the corner square the distance counts from the arc. At x = radius it comes to
        // just y, so curve and straight edge join without a step. With a radius of 10 the point
        // 2,2 gives about -1.3 and stays empty.
        if (x < radius && y < radius) d = radius - std::hypot(radius - x, radius - y);
      }
      const Rgb colour = colourAt(d);
      // Colours are weighted by alpha before averaging, so transparent samples don't darken the
      // edge, and the result is already premultiplied.
      sum.r += colour.r * colour.a, sum.g += colour.g * colour.a, sum.b += colour.b * colour.a, sum.a += colour.a;
    }
    p[0] = uint8_t(sum.b / 9 * 255 + 0.5), p[1] = uint8_t(sum.g / 9 * 255 + 0.5);
    p[2] = uint8_t(sum.r / 9 * 255 + 0.5), p[3] = uint8_t(sum.a / 9 * 255 + 0.5);
  });
  if (const std::string ornament = step.text("ornament"); part == "corner" && !ornament.empty()) {
    const Path shape = emblemPath(ornament, {1, 1, c - 2, c - 2});
    solid(canvas, shape, {&line, std::max(0.8, c / 24), 0.8, 0.8});
  }
}

// A thin gold line along an edge: `rule top`, `rule bottom thick`.
void rule(Canvas& canvas, const Box& box, const Step& step) {
  const double line = step.has("thick") ? 4 : 2.4,
               y = step.has("bottom") ? box.bottom() - line / 2 - 1 : box.y + line / 2 + 1;
  // Runs 9 pixels past both sides, which keeps the shaded ends of the line out of the box.
  const Path path = [=](cairo_t* cr) { cairo_move_to(cr, box.x - 9, y), cairo_line_to(cr, box.right() + 9, y); };
  solidLine(canvas, path, line, {&tone(step.text("tint", "gold")), line / 3, 0.8, 1.6});
}

// The head of a page in a row of tabs: `tab red`, `tab off`.
void tab(Canvas& canvas, const Box& box, const Step& step) {
  const bool off = step.has("off");
  const Tone& colour = tone(off ? "wood" : step.word(0, "red"));
  const double r = 12;
  // The body goes on below the box, so the lower rim and round corners lie beyond it and the tab
  // seems to grow out of its page. A tab that is off starts 3 pixels lower.
  const Box body{box.x + 1.5, box.y + (off ? 5 : 2), box.w - 3, box.h + 20};
  // The colours run over the height of the box, not of the longer body, or their dark end would be
  // lost below.
  lacquer(canvas, rounded(body, r), {body.x, body.y, body.w, box.h}, colour, false);
  if (off) canvas.fill(rounded(body, r), Rgb(0x000000, 0.3));
  const Box gloss{body.x + 4, body.y + 4, body.w - 8, box.h * 0.36};
  canvas.gradient(rounded(gloss, r - 4), gloss, {Rgb(0xffffff, off ? 0.12 : 0.32), Rgb(0xffffff, 0.02)});
  rim(canvas, body, r, 2.6, off ? "bronze" : "gold");
}

// Brackets around a chosen tile: `bracket gold`.
void bracket(Canvas& canvas, const Box& box, const Step& step) {
  const Tone& colour = tone(step.word(0, "gold"));
  const Box b = box.inset(4);
  canvas.stroke(rounded(b.inset(1), 9), 5, colour.at(0.85).withAlpha(0.35));
  solidLine(canvas, rounded(b.inset(1), 9), 2.4, {&colour, 0.9, 0.8, 1.5});
  corners(canvas, b.inset(-3), box.side() * 0.3, step.word(0, "gold"));
}

// The left end of a life bar.
void cap(Canvas& canvas, const Box& box, const Step& step) { trough(canvas, {box.x, box.y, box.w * 4, box.h}, step); }

// The ground of a navigation button: a medal with an emblem, `badge gift`, shining when `lit`.
void badge(Canvas& canvas, const Box& box, const Step& step) {
  const double size = std::min(box.w, box.h) * 0.9;
  // The medal sits at the upper edge, not in the middle, which leaves the rest of the box free
  // below it.
  const Box medal{box.cx() - size / 2, box.y, size, size};
  if (step.has("lit")) canvas.glow(ellipse(medal.inset(3)), 4, Rgb(0xffe08a, 1));
  // `disc` gets a step made up here with just its colour, so options such as `down` or `rim` on
  // the badge don't reach it.
  disc(canvas, medal, Step{"disc", {step.text("ground", step.has("lit") ? "red" : "black")}, {}});
  drawEmblem(canvas, medal.inset(size * 0.17), step.word(0));
}

// The rough border of a seal; the words go on top.
void stamp(Canvas& canvas, const Box& box, const Step& step) {
  const Rgb ink = tone(step.word(0, "red")).at(0.55);
  const Box b = box.inset(3);
  canvas.fill(rounded(b, 5), Rgb(0xfff0d8, 0.82));
  canvas.stroke(rounded(b.inset(1.5), 5), 2.6, ink);
  canvas.stroke(rounded(b.inset(5), 3), 1, ink);
}

// The border of a picture that keeps its middle: `frame gold`.
void frame(Canvas& canvas, const Box& box, const Step& step) {
  const std::string material = step.word(0, "gold");
  // The red line spans 1.5 to 6.5 pixels from the edge and fills the gap between the metal lines,
  // which cover 0.5 to 3.5 and 6 to 7.8; they have to come after it.
  canvas.stroke(rounded(box.inset(4), 7), 5, tone("red").at(0.3));
  rim(canvas, box.inset(0.5), 8, 3, material);
  rim(canvas, box.inset(6), 4, 1.8, material);
  if (box.side() > 120) corners(canvas, box.inset(1), std::clamp(box.side() / 6, 24., 46.), material);
}

// The tail of a speech bubble, pointing left: `tail fff6e0`.
void tail(Canvas& canvas, const Box& box, const Step& step) {
  const Rgb colour(uint32_t(std::stoul(step.word(0), nullptr, 16)));
  const Path shape = polygon({{box.right(), box.y + 3}, {box.x + 2, box.cy() - 2}, {box.right(), box.bottom() - 5}});
  // The fill below covers the inner half of this stroke, so 1.5 pixels of outline remain.
  canvas.stroke(shape, 3, tone("bronze").at(0.4));
  canvas.fill(shape, colour);
  // Paints over the outline at the right end, so that the tail opens into the bubble without a
  // line between them.
  canvas.fill(rounded({box.right() - 4, box.y + 4, 4, box.h - 10}, 0), colour);
}

// Mirrors what is there, left to right or upside down: `turn`, `turn over`.
void turn(Canvas& canvas, const Box&, const Step& step) {
  // Works from a copy, since the canvas is both source and target.
  Canvas before(canvas.width, canvas.height);
  before.add(canvas);
  const bool over = step.has("over");
  // The source operator replaces pixels, transparent ones too; otherwise the old picture would
  // show through the mirrored one.
  canvas.blend(CAIRO_OPERATOR_SOURCE, [&] {
    cairo_save(canvas.cr);
    cairo_translate(canvas.cr, over ? 0 : canvas.width, over ? canvas.height : 0);
    cairo_scale(canvas.cr, over ? 1 : -1, over ? -1 : 1);
    canvas.add(before);
    cairo_restore(canvas.cr);
  });
}

// Darkens or greys what is there: `dim 30`, `press`.
void dim(Canvas& canvas, const Box& box, const Step& step) {
  const double share = std::stod(step.word(0, "30")) / 100;
  // Atop keeps the alpha of what is there, so empty pixels stay empty and only the picture
  // darkens.
  canvas.blend(CAIRO_OPERATOR_ATOP, [&] { canvas.fill(rounded(box, 0), Rgb(0x000000, share)); });
}
void brighten(Canvas& canvas, const Box& box, const Step& step) {
  const double share = std::stod(step.word(0, "30")) / 100;
  canvas.blend(CAIRO_OPERATOR_ATOP, [&] { canvas.fill(rounded(box, 0), Rgb(0xfff2c0, share)); });
}
// The weights for blue, green and red add up to 255, so the sum is a plain average, then cut to 85
// percent. As a result no colour exceeds the untouched alpha, which premultiplied pixels require.
void greyed(Canvas& canvas, const Box&, const Step&) {
  canvas.eachPixel(
      [](int, int, uint8_t* p) { p[0] = p[1] = p[2] = uint8_t((p[0] * 28 + p[1] * 150 + p[2] * 77) / 255 * 0.85); });
}

// Rushing lines from side to side, which repeat from top to bottom: `rush crimson`.
void rush(Canvas& canvas, const Box& box, const Step& step) {
  const Tone& colour = tone(step.word(0, "crimson"));
  canvas.fill(rounded(box, 0), colour.at(0.2));
  Dice dice(step.picture);
  for (int i = 0; i < 90; ++i) {
    const double y = box.h * dice(), thick = dice(0.6, 3.4), x = box.w * dice(-0.5, 0.8),
                 length = box.w * dice(0.3, 0.9);
    const Rgb shine = colour.at(dice(0.3, 0.95)).withAlpha(dice(0.25, 0.8));
    // Draws the line three times, one height apart, so that what leaves at the bottom comes in at
    // the top and the tile repeats without a seam.
    for (double again : {0., box.h, -box.h})
      canvas.fill(polygon({{x, y + again}, {x + length, y + again - thick / 2}, {x + length, y + again + thick / 2}}),
                  shine);
  }
}

// A stroke of a broad brush, ragged at both ends: `stroke black`.
void stroke(Canvas& canvas, const Box& box, const Step& step) {
  const Tone& colour = tone(step.word(0, "black"));
  // Seeded with the whole picture name, unlike diceOf, so pictures that differ only in their last
  // number get different strokes.
  const int seed = int(Dice(step.picture).next() % 900);
  const double rough = step.number("rough", 10) / 100;
  Canvas layer(int(box.w), int(box.h));
  layer.eachPixel([&](int x, int y, uint8_t* p) {
    // `up` runs from -1 at the top to 1 at the bottom. The noise is stretched far along x and
    // hardly along y, which draws it out into streaks like bristles.
    const double up = 2 * (y + 0.5) / box.h - 1, hair = noise(x / 90., y / 1.6, seed, 3);
    // `up > 0` serves as a coordinate of 0 or 1, so the upper and lower edge are ragged in
    // different ways.
    const double edge = 1 - std::fabs(up) - rough * (0.5 + 0.5 * noise(x / 40., up > 0, seed + 5, 3));
    const double ends = std::min(x + 0.5, box.w - x - 0.5) / box.h - rough * 2 * (1 + hair);
    // `open` ignores the ragged ends, and the stroke runs straight through both sides.
    const double cover = step.has("open") ? edge : std::min(edge, ends);
    const double a = std::clamp(cover * 18 + hair * 0.4, 0., 1.);
    const Rgb c = colour.at(std::clamp(0.3 + hair * 0.16 - up * 0.06, 0., 1.));
    p[0] = uint8_t(c.b * a * 255), p[1] = uint8_t(c.g * a * 255), p[2] = uint8_t(c.r * a * 255),
    p[3] = uint8_t(a * 255);
  });
  canvas.add(layer, int(box.x), int(box.y));
}

// Darkness with round openings, `spotlight through=X,Y,WIDTH,HEIGHT`, which counts from the lower left.
void spotlight(Canvas& canvas, const Box& box, const Step& step) {
  const auto holes = step.numbers("through");
  const double dark = step.number("dark", 66) / 100;
  canvas.eachPixel([&](int x, int y, uint8_t* p) {
    double open = 0;
    // Takes the numbers in fours; an incomplete group at the end is ignored.
    for (size_t i = 0; i + 3 < holes.size(); i += 4) {
      const double dx = (x + 0.5 - holes[i]) / holes[i + 2] * 2,
                   dy = (box.bottom() - y - 0.5 - holes[i + 1]) / holes[i + 3] * 2;
      // The distance is 1 on the edge of the ellipse: fully open up to 0.92, closed from 1.12. The
      // larger value wins where openings overlap, so they merge.
      open = std::max(open, std::clamp((1.12 - std::hypot(dx, dy)) * 5, 0., 1.));
    }
    // Sets alpha alone and leaves the colour bytes, so the darkness is black where the canvas was
    // empty.
    p[3] = uint8_t(255 * dark * (1 - open));
  });
}

// Heavy cloth in folds: `curtain red`.
void curtain(Canvas& canvas, const Box& box, const Step& step) {
  const Tone& colour = tone(step.word(0, "red"));
  const double folds = step.number("folds", 7), sway = box.w * 0.03;
  // Strips are 1.6 wide but 1 apart; the overlap hides the seams between them.
  for (double x = 0; x < box.w; ++x) {
    const double fold = std::sin(x / box.w * folds * kTurn), light = 0.34 + 0.2 * fold + 0.05 * std::sin(x / 3.1);
    // The hem swings with the folds: dark ones, where `fold` is -1, hang lowest at 8 above the
    // bottom, and bright ones end two `sway` higher.
    const double low = box.bottom() - 8 - sway * (1 + fold);
    const Box strip{box.x + x, box.y, 1.6, low - box.y};
    canvas.gradient(rounded(strip, 0), strip,
                    {colour.at(light * 0.8), colour.at(light + 0.08), colour.at(light * 0.7)});
    canvas.fill(rounded({box.x + x, low - 9, 1.6, 9}, 0), tone("gold").at(0.35 + 0.25 * fold + 0.2));
  }
}

// One colour, for masks and placeholders: `colour 000000 50`.
void colour(Canvas& canvas, const Box& box, const Step& step) {
  canvas.fill(rounded(box, step.number("round", 0)),
              Rgb(uint32_t(std::stoul(step.word(0, "000000"), nullptr, 16)), std::stod(step.word(1, "100")) / 100));
}

}  // namespace

Verbs plateVerbs() {
  return {{"button", button},     {"plate", plate},   {"window", window},     {"scroll", scroll},
          {"slot", slot},         {"star", star},     {"trough", trough},     {"fill", fill},
          {"disc", disc},         {"ribbon", ribbon}, {"tag", tag},           {"dim", dim},
          {"moulding", moulding}, {"colour", colour}, {"brighten", brighten}, {"greyed", greyed},
          {"rule", rule},         {"tab", tab},       {"bracket", bracket},   {"cap", cap},
          {"badge", badge},       {"stamp", stamp},   {"frame", frame},       {"tail", tail},
          {"turn", turn},         {"rush", rush},     {"stroke", stroke},     {"spotlight", spotlight},
          {"curtain", curtain}};
}
