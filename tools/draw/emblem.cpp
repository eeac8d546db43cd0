/*
 * Keeps a table of emblems, each a list of shapes with material, line width and path, and draws
 * them into boxes. loadEmblems fills the table and has readPath turn the text of each shape into a
 * replayable path; drawEmblem and emblemPath then look a name up through `find`, which throws for
 * an unknown one, so loading has to come first. Paths stay in their square of 100 until `scaled`
 * fits them to a box. The verbs at the end translate the options of a step into these calls,
 * except `write`, which sets text.
 */
#include "emblem.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>

#include "recipe.h"
#include "relief.h"
#include "text.h"

namespace {

struct Shape {
  std::string material;
  // In units of the 100 square like the path, so it is multiplied by the same scale when drawn.
  double line;  // 0: filled
  Path path;
};
struct Emblem {
  std::vector<Shape> shapes;
};
std::map<std::string, Emblem> emblems;

const Emblem& find(const std::string& name) {
  const auto found = emblems.find(name);
  if (found == emblems.end()) throw std::runtime_error("no emblem " + name);
  return found->second;
}

// Fits the square of 100 into the middle of the box without stretching: a box of 200 by 80 gets an
// emblem 80 wide that begins 40 left of the centre.
Path scaled(const Path& path, const Box& box) {
  const double side = box.side();
  return moved(path, box.cx() - side / 2, box.cy() - side / 2, side / 100);
}

// More than seven characters means that alpha follows: `#ff000080` splits into ff0000 and 128 /
// 255, about half.
Rgb flatColour(const std::string& text) {
  const uint32_t value = uint32_t(std::stoul(text.substr(1), nullptr, 16));
  return text.size() > 7 ? Rgb(value >> 8, (value & 255) / 255.) : Rgb(value);
}

}  // namespace

// Sorts the words into moves, a letter with the numbers after it, and returns a path that owns
// them and replays them at each call. A word that begins with a letter counts by that letter
// alone, so numbers must stand apart from it. A number before the first letter throws here, but an
// unknown letter or a shape with too few numbers throws only when the path is run.
Path readPath(const std::string& text) {
  struct Move {
    char letter;
    std::vector<double> n;
  };
  std::vector<Move> moves;
  std::istringstream in(text);
  bool mirror = false;
  for (std::string word; in >> word;) {
    if (word == "mirror") {
      mirror = true;
    } else if (std::isalpha(static_cast<unsigned char>(word[0]))) {
      moves.push_back({word[0], {}});
    } else {
      if (moves.empty()) throw std::runtime_error("bad path " + text);
      moves.back().n.push_back(std::stod(word));
    }
  }
  auto run = [moves](cairo_t* cr) {
    for (const auto& [letter, n] : moves) {
      // Repeats a command for each full group of numbers, as `L` with four numbers draws two
      // lines. Leftover numbers are ignored.
      auto every = [&](size_t count, auto&& call) {
        for (size_t i = 0; i + count <= n.size(); i += count) call(&n[i]);
      };
      switch (letter) {
        case 'M':
          every(2, [&](const double* p) { cairo_move_to(cr, p[0], p[1]); });
          break;
        case 'L':
          every(2, [&](const double* p) { cairo_line_to(cr, p[0], p[1]); });
          break;
        case 'l':
          every(2, [&](const double* p) { cairo_rel_line_to(cr, p[0], p[1]); });
          break;
        case 'C':
          every(6, [&](const double* p) { cairo_curve_to(cr, p[0], p[1], p[2], p[3], p[4], p[5]); });
          break;
        case 'c':
          every(6, [&](const double* p) { cairo_rel_curve_to(cr, p[0], p[1], p[2], p[3], p[4], p[5]); });
          break;
        case 'Q':
        case 'q':
          // Cairo has cubic curves only, so both control points go two thirds of the way from an
          // end to the quadratic one: from 0 to 30 with control 15 gives 10 and 20. Relative
          // numbers count from the point before the curve.
          every(4, [&](const double* p) {
            double x, y;
            cairo_get_current_point(cr, &x, &y);
            const double ox = letter == 'q' ? x : 0, oy = letter == 'q' ? y : 0;
            const double mx = p[0] + ox, my = p[1] + oy, ex = p[2] + ox, ey = p[3] + oy;
            cairo_curve_to(cr, x + (mx - x) * 2 / 3, y + (my - y) * 2 / 3, ex + (mx - ex) * 2 / 3,
                           ey + (my - ey) * 2 / 3, ex, ey);
          });
          break;
        case 'O':
          if (n.size() < 3) throw std::runtime_error("bad ellipse");
          // With three numbers `n.back()` is RX again, which makes a circle: `O 50 50 20` fills
          // the square from 30 to 70.
          ellipse({n[0] - n[2], n[1] - n.back(), n[2] * 2, n.back() * 2})(cr);
          break;
        case 'R':
          if (n.size() < 4) throw std::runtime_error("bad rectangle");
          rounded({n[0], n[1], n[2], n[3]}, n.size() > 4 ? n[4] : 0)(cr);
          break;
        case 'S':
          if (n.size() < 5) throw std::runtime_error("bad star");
          starPath(n[0], n[1], n[2], int(n[3]), n[4])(cr);
          break;
        case 'Z':
        case 'z':
          cairo_close_path(cr);
          break;
        default:
          throw std::runtime_error(std::string("bad path letter ") + letter);
      }
    }
  };
  if (!mirror) return run;
  // Runs the path again with x turned into 100 - x, so 30 lands on 70. The new sub-path keeps the
  // second half from being joined to the end of the first. Restoring the matrix doesn't move
  // points already placed.
  return [run](cairo_t* cr) {
    run(cr);
    cairo_save(cr);
    cairo_translate(cr, 100, 0);
    cairo_scale(cr, -1, 1);
    cairo_new_sub_path(cr);
    run(cr);
    cairo_restore(cr);
  };
}

// Starts the table afresh, so references that `find` returned before are dead afterwards. A shape
// line ahead of the first `emblem` line throws.
void loadEmblems(const std::string& list) {
  emblems.clear();
  std::istringstream in(list);
  Emblem* emblem = nullptr;
  for (std::string line; std::getline(in, line);) {
    std::istringstream words(line);
    std::string first;
    // A comment needs its `#` as a separate word, because `#ffd070` at the start of a line is a
    // flat colour.
    if (!(words >> first) || first == "#") continue;
    if (first == "emblem") {
      words >> first;
      // The pointer stays good while more emblems are added, since std::map doesn't move its
      // elements. A name that comes twice collects the shapes of both.
      emblem = &emblems[first];
      continue;
    }
    if (!emblem) throw std::runtime_error("emblem list: " + line);
    // `gold/4` becomes material gold with a line of 4; without a slash the line is 0, which means
    // filled.
    const size_t slash = first.find('/');
    std::string path;
    std::getline(words, path);
    emblem->shapes.push_back(
        {first.substr(0, slash), slash == std::string::npos ? 0 : std::stod(first.substr(slash + 1)), readPath(path)});
  }
}

void drawEmblem(Canvas& canvas, const Box& box, const std::string& name, const std::string& tint,
                const std::string& cloth) {
  const double size = box.side() / 100;
  for (const Shape& shape : find(name).shapes) {
    const Path path = scaled(shape.path, box);
    if (shape.material[0] == '#') {
      const Rgb colour = flatColour(shape.material);
      if (shape.line > 0)
        canvas.stroke(path, shape.line * size, colour);
      else
        canvas.fill(path, colour);
      continue;
    }
    // `cloth` wins for clothes, then `tint`, and if the one chosen is empty the shape keeps its
    // own material. Flat colours have left the loop by now and are not dyed.
    const std::string& dye = shape.material == "cloth" && !cloth.empty() ? cloth : tint;
    // The lower limits keep some relief on tiny icons; the first takes hold in boxes under 20
    // pixels.
    Relief relief{&tone(dye.empty() ? shape.material : dye), std::max(0.8, 4 * size), std::max(0.7, 1.6 * size)};
    relief.shadow = std::max(1., 3 * size);
    if (shape.line > 0)
      solidLine(canvas, path, shape.line * size, relief);
    else
      solid(canvas, path, relief);
  }
}

// Lines are left out, as a plain outline can't carry their width. The result holds its own list of
// paths, already fitted to the box.
Path emblemPath(const std::string& name, const Box& box) {
  std::vector<Path> paths;
  for (const Shape& shape : find(name).shapes)
    if (shape.line == 0) paths.push_back(scaled(shape.path, box));
  return [paths](cairo_t* cr) {
    for (const Path& path : paths) path(cr);
  };
}

namespace {

// Where `at=X,Y` (percent, from the top left) and `size=` (percent of the shorter side) put a square.
Box placeOf(const Box& box, const Step& step) {
  const double side = box.side() * step.number("size", 100) / 100;
  const auto at = step.numbers("at");
  const double x = at.size() == 2 ? at[0] : 50, y = at.size() == 2 ? at[1] : 50;
  return {box.x + box.w * x / 100 - side / 2, box.y + box.h * y / 100 - side / 2, side, side};
}

// `icon sword`, `icon cloud tint=silver size=80 at=50,40`, `icon horse cloth=red`, several in a row: `icon starsign
// count=3`.
void icon(Canvas& canvas, const Box& box, const Step& step) {
  const Box place = placeOf(box, step);
  const int count = int(step.number("count", 1));
  const double pitch = place.w * step.number("pitch", 90) / 100;
  // Centres the row on `place`: three emblems stand at -1, 0 and 1 pitch, two at -0.5 and 0.5.
  for (int i = 0; i < count; ++i)
    drawEmblem(canvas, {place.x + (i - (count - 1) / 2.) * pitch, place.y, place.w, place.h}, step.word(0),
               step.text("tint"), step.text("cloth"));
}

// The outline of an emblem as a glow: `halo sword blur=4 colour=ffd070`.
void halo(Canvas& canvas, const Box& box, const Step& step) {
  const Rgb colour(uint32_t(std::stoul(step.text("colour", "ffd070"), nullptr, 16)));
  // Two passes of the same glow add up to a stronger one.
  for (int i = 0; i < 2; ++i) canvas.glow(emblemPath(step.word(0), placeOf(box, step)), step.number("blur", 5), colour);
}

// `write "确定" style=title size=30`, in the middle of the box or of `at=X,Y` (percent).
void writeWords(Canvas& canvas, const Box& box, const Step& step) {
  Lettering style = lettering(step.text("style", "button"));
  style.size = step.number("size", style.size);
  style.vertical = step.has("down") || style.vertical;
  Box place = box;
  // Moves the whole box rather than shrinking it: 50,50 changes nothing, and 75,50 shifts a box of
  // 200 by 50 to the right.
  if (const auto at = step.numbers("at"); at.size() == 2)
    place.x += box.w * (at[0] - 50) / 100, place.y += box.h * (at[1] - 50) / 100;
  write(canvas, place, step.word(0), style);
}

}  // namespace

Verbs emblemVerbs() { return {{"icon", icon}, {"halo", halo}, {"write", writeWords}}; }
