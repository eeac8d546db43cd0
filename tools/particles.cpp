// Particle systems as plists, from the kinds and the list in resources/particles/, with the soft pictures they use.
#include <cairo.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <memory>
#include <set>
#include <sstream>
#include <stdexcept>

#include "job.h"

namespace {

// --- The pictures: alpha of a white sprite at (x, y), each from -1 to 1.

double bell(double x) { return std::exp(-x * x); }

// Sums may exceed 1, which drawPicture cuts off. `rim` falls from 1 in the centre to 0 at radius 1
// and stays 0 in the corners, so what is multiplied by it leaves no square edge.
double pictureAt(const std::string& name, double x, double y) {
  const double r = std::hypot(x, y), rim = std::clamp(1 - r, 0., 1.);
  // A smooth step, flat at both ends: rim 0.5 gives 0.25 * 2 = 0.5, rim 1 gives 1.
  if (name == "glow") return rim * rim * (3 - 2 * rim);
  if (name == "spark") return bell(r * 5.5) + 0.42 * rim * rim;
  // Brightest at radius 0.82, with a faint fill inside that grows towards the line. The fill ends
  // there at 0.3, but the bell is 1 at that radius and the sum is cut to 1, so the step does not
  // show.
  if (name == "ring") return bell((r - 0.82) * 16) + (r < 0.82 ? 0.3 * std::pow(r / 0.82, 6) : 0);
  if (name == "streak")
    return bell(y * 26) * std::pow(1 - std::abs(x), 1.5) + 0.25 * bell(y * 7) * std::pow(1 - std::abs(x), 3);
  if (name == "star") {
    // A thin beam along one axis, fading towards its tips; swapping x and y gives the second beam
    // of the cross.
    const auto ray = [](double along, double across) { return std::pow(1 - std::abs(along), 2) * bell(across * 22); };
    return ray(x, y) + ray(y, x) + 0.6 * bell(r * 6);
  }
  if (name == "smoke") {
    double sum = 0;
    // Centre x, centre y and size of five overlapping puffs. Their sum is cut to 1 before the
    // fade, which begins where 2.2 * rim drops below 1, at a radius of about 0.55.
    constexpr double puffs[][3] = {{0, 0, .55}, {-.3, .2, .4}, {.32, .16, .38}, {.1, -.34, .4}, {-.28, -.26, .34}};
    for (const auto& [px, py, size] : puffs) sum += 0.5 * bell(std::hypot(x - px, y - py) / size * 1.4);
    return std::min(1., sum) * std::min(1., 2.2 * rim);
  }
  if (name == "petal") {  // a notched drop
    // Half the height of the petal at x. It is 0 at both ends, and the last factor, 0.4 at x = -1
    // and 1.1 at x = 1, puts the broad side on the right.
    const double width = 0.62 * std::sqrt(std::max(0., 1 - x * x)) * (0.75 + 0.35 * x);
    // How far the right end is cut back: 0.3 on the middle line, so the petal stops at x = 0.7
    // there, and nothing from |y| = 0.27 outwards.
    const double notch = 0.3 - 1.1 * std::abs(y);
    // The factor 14 spreads an edge over 1/14 of a unit, a little over two pixels of the 64, which
    // smooths it.
    return std::clamp((width - std::abs(y)) * 14, 0., 1.) * std::clamp((1 - notch - x) * 14, 0., 1.) *
           (0.72 + 0.28 * std::abs(y) / 0.6);
  }
  throw std::runtime_error("no such picture: " + name);
}

void drawPicture(const std::string& name, const std::string& path) {
  constexpr int size = 64;
  const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
      cairo_image_surface_create(CAIRO_FORMAT_ARGB32, size, size), cairo_surface_destroy);
  unsigned char* bytes = cairo_image_surface_get_data(surface.get());
  const int stride = cairo_image_surface_get_stride(surface.get());
  for (int row = 0; row < size; ++row)
    for (int column = 0; column < size; ++column) {
      // Samples lie in the middle of the pixels, from -0.984 to 0.984, and y points up while rows
      // run down.
      const double x = (column + 0.5) * 2 / size - 1, y = 1 - (row + 0.5) * 2 / size;
      const double alpha = std::clamp(pictureAt(name, x, y), 0., 1.);
      // Cairo's ARGB32 holds colours multiplied by alpha, so in white all four bytes equal the
      // alpha and their order in memory does not matter. Alpha 0.5 gives 128.
      std::fill_n(bytes + row * stride + column * 4, 4, static_cast<unsigned char>(std::lround(alpha * 255)));
    }
  // Cairo has to be told that the bytes were changed behind its back before it uses the surface
  // again.
  cairo_surface_mark_dirty(surface.get());
  if (cairo_surface_write_to_png(surface.get(), path.c_str()) != CAIRO_STATUS_SUCCESS)
    throw std::runtime_error("cannot write " + path);
}

// --- The systems

using Settings = std::map<std::string, std::string>;

// Written "value~variance" in the lists; without the wave the variance is 0.
struct Varied {
  double value = 0, variance = 0;
};

Varied readVaried(const std::string& text) {
  // std::stod stops at the wave by itself, so "30~5" gives 30 and 5. Text that does not start with
  // a number throws, which ends the run before any job starts.
  const size_t wave = text.find('~');
  return {std::stod(text), wave == std::string::npos ? 0 : std::stod(text.substr(wave + 1))};
}

// "birth>end", the end being the same when it is not given.
std::pair<std::string, std::string> birthAndEnd(const std::string& text) {
  // "1>0" gives "1" and "0". Without an arrow both parts are the whole text; colours are split
  // here as well as numbers.
  const size_t arrow = text.find('>');
  return {text.substr(0, arrow), text.substr(arrow == std::string::npos ? 0 : arrow + 1)};
}

// Later words replace earlier ones, which lets a line of systems.txt override the settings copied
// from its kind. An unknown key throws, so a misspelt one is not passed over in silence.
void readSettings(std::istream& in, Settings& settings) {
  static const std::set<std::string> known = {"picture", "light", "count",  "time",  "life",  "size",
                                              "alpha",   "spin",  "area",   "angle", "speed", "gravity",
                                              "pull",    "swirl", "radius", "turn"};
  for (std::string word; in >> word;) {
    const size_t equals = word.find('=');
    if (!known.count(word.substr(0, equals))) throw std::runtime_error("not a setting: " + word);
    settings[word.substr(0, equals)] = word.substr(equals + 1);
  }
}

// Collects the keys of one system. The map sorts them, so the text does not depend on the order of
// the calls, and adding a key twice keeps the last value.
class Plist {
 public:
  void add(const std::string& key, const Varied& varied) {
    values_[key] = number(varied.value);
    values_[key + "Variance"] = number(varied.variance);
  }
  // Whole numbers such as 770 arrive here too and are written as reals.
  void add(const std::string& key, double value) { values_[key] = number(value); }
  void add(const std::string& key, const std::string& text) { values_[key] = "<string>" + text + "</string>"; }
  void addColour(const std::string& key, const std::string& rgb, double alpha) {
    // Takes red, green and blue from six hexadecimal digits: "ff8000" gives 1, 128 / 255 and 0. A
    // name that is missing from the palette ends up here and throws if it does not begin like a
    // hexadecimal number.
    const unsigned long value = std::stoul(rgb, nullptr, 16);
    add(key + "Red", (value >> 16 & 255) / 255.);
    add(key + "Green", (value >> 8 & 255) / 255.);
    add(key + "Blue", (value & 255) / 255.);
    add(key + "Alpha", alpha);
  }
  std::string text() const {
    std::string text = R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
)";
    for (const auto& [key, value] : values_) text += "\t<key>" + key + "</key>\n\t" + value + '\n';
    return text + "</dict>\n</plist>\n";
  }

 private:
  static std::string number(double value) {
    std::ostringstream out;
    out << "<real>" << value << "</real>";
    return out.str();
  }
  std::map<std::string, std::string> values_;
};

// Gives the whole plist, which is also the recipe of its job. Lengths, speeds and accelerations
// are multiplied by `scale`; times, angles, counts and colours are not.
std::string describe(Settings settings, const std::string& colours, double scale) {
  const auto text = [&](const char* key, const char* otherwise = "0") {
    const auto found = settings.find(key);
    return found == settings.end() ? std::string(otherwise) : found->second;
  };
  const auto varied = [&](const char* key, double factor = 1) {
    const Varied read = readVaried(text(key));
    return Varied{read.value * factor, read.variance * factor};
  };
  // "40,10" at scale 2 gives 80 and 20. A single number without a comma serves for both.
  const auto pair = [&](const char* key) {
    const std::string both = text(key, "0,0");
    return std::pair{std::stod(both) * scale, std::stod(both.substr(both.find(',') + 1)) * scale};
  };
  const auto change = [&](const char* key, double factor = 1) {
    const auto [birth, end] = birthAndEnd(text(key));
    const Varied from = readVaried(birth), to = readVaried(end);
    return std::pair{Varied{from.value * factor, from.variance * factor},
                     Varied{to.value * factor, to.variance * factor}};
  };

  Plist plist;
  const Varied life = varied("life");
  const double time = std::stod(text("time", "-1"));
  // Players emit maxParticles in the time of one life, so a short emission needs more of them.
  const double count = std::stod(text("count")) * (time > 0 && time < life.value ? life.value / time : 1);
  // With count 10, life 1 and time 0.3 the count becomes 33.3 and is rounded up to 34. The default
  // time of -1 leaves it as it is.
  plist.add("maxParticles", std::ceil(count));
  plist.add("duration", time);
  plist.add("particleLifespan", life);
  plist.add("textureFileName", text("picture") + ".png");
  // OpenGL blend factors: the picture is weighted by its alpha, and then either added to what lies
  // behind (1) or laid over it (771).
  plist.add("blendFuncSource", 770);
  plist.add("blendFuncDestination", text("light") == "1" ? 1 : 771);

  // The mere presence of `radius` selects type 1, even with the value 0. The keys of both types
  // are written in either case, with 0 for what is not set.
  plist.add("emitterType", settings.count("radius") ? 1 : 0);
  plist.add("angle", varied("angle"));
  plist.add("speed", varied("speed", scale));
  const auto [gravityX, gravityY] = pair("gravity");
  plist.add("gravityx", gravityX);
  plist.add("gravityy", gravityY);
  plist.add("radialAcceleration", varied("pull", scale));
  plist.add("tangentialAcceleration", varied("swirl", scale));
  // The birth value is the maximum: "120>0" gives maxRadius 120 and minRadius 0, a plain "120"
  // gives 120 for both.
  const auto [outer, inner] = change("radius", scale);
  plist.add("maxRadius", outer);
  plist.add("minRadius", inner);
  plist.add("rotatePerSecond", varied("turn"));
  const auto [areaX, areaY] = pair("area");
  plist.add("sourcePositionx", 0);
  plist.add("sourcePositiony", 0);
  plist.add("sourcePositionVariancex", areaX);
  plist.add("sourcePositionVariancey", areaY);

  const auto [startSize, endSize] = change("size", scale);
  plist.add("startParticleSize", startSize);
  plist.add("finishParticleSize", endSize);
  const auto [startSpin, endSpin] = change("spin");
  plist.add("rotationStart", startSpin);
  plist.add("rotationEnd", endSpin);
  const auto [startAlpha, endAlpha] = change("alpha");
  const auto [startColour, endColour] = birthAndEnd(colours);
  // Only the values of alpha are written; a variance given with it has no effect.
  plist.addColour("startColor", startColour, startAlpha.value);
  plist.addColour("finishColor", endColour, endAlpha.value);
  return plist.text();
}

std::vector<std::string> wordsOf(std::string list) {  // "a,b,c"
  std::vector<std::string> words;
  std::istringstream in(list);
  for (std::string word; std::getline(in, word, ',');) words.push_back(word);
  return words;
}

}  // namespace

Jobs particleJobs(const std::string& resources) {
  const std::string folder = resources + "/particles/";
  std::map<std::string, Settings> kinds;
  for (const auto& line : linesOf(folder + "kinds.txt")) {
    std::istringstream in(line);
    std::string name;
    in >> name;
    // A second line with the same name adds to the first, replacing the settings that it repeats.
    readSettings(in, kinds[name]);
  }

  Jobs jobs;
  std::set<std::string> pictures;  // players look for a picture beside the plist
  std::map<std::string, std::string> palette;
  for (const auto& line : linesOf(folder + "systems.txt")) {
    std::istringstream in(line);
    std::string file, kind, colour;
    in >> file >> kind >> colour;
    // "colour red,crimson ff2020" gives one colour two names. The list is read once from top to
    // bottom, so a colour must stand above the systems that use it.
    if (file == "colour") {
      for (const auto& name : wordsOf(kind)) palette[name] = colour;
      continue;
    }
    if (!kinds.count(kind)) throw std::runtime_error(file + ": no such kind of particle system: " + kind);
    // A copy, so that the settings of this line do not leak into other systems of the same kind.
    Settings settings = kinds[kind];
    double scale = 1;
    // No setting starts with a digit, so a digit here means the optional scale. It has to be
    // written 0.5, not .5, which would be taken for a setting.
    if (std::isdigit((in >> std::ws).peek())) in >> scale;
    in.clear();
    readSettings(in, settings);

    const size_t open = file.find('{'), close = file.find('}');
    const bool several = open != std::string::npos && close != std::string::npos;
    // "fx/win_{red,blue}" becomes fx/win_red and fx/win_blue. A name without braces goes round
    // once with an empty word.
    for (const auto& word : several ? wordsOf(file.substr(open + 1, close - open - 1)) : std::vector<std::string>{""}) {
      const std::string name = several ? file.substr(0, open) + word + file.substr(close + 1) : file;
      // The colour "{}" stands for the word in the braces, so each file of the group gets a colour
      // of its own. What the palette does not know is passed on as digits.
      const std::string& wanted = colour == "{}" ? word : colour;
      const auto named = palette.find(wanted);
      const std::string text = describe(settings, named == palette.end() ? wanted : named->second, scale);
      jobs.push_back({name + ".plist", text, [text](const std::string& path) { writeText(path, text); }});
      // The picture goes into the folder of the plist: "fx/win_red" with glow needs "fx/glow". The
      // set merges systems that share one, as a second job for the same output would stop the run.
      pictures.insert(name.substr(0, name.rfind('/') + 1) + settings["picture"]);
    }
  }
  // The pictures depend on nothing but the code above, so this source is their recipe, and any
  // edit to it draws them all again. Plists are remade only when their text changes.
  const std::string code = readText(resources + "/../tools/particles.cpp");
  for (const auto& picture : pictures)
    jobs.push_back({picture + ".png", code, [name = picture.substr(picture.rfind('/') + 1)](const std::string& path) {
                      drawPicture(name, path);
                    }});
  return jobs;
}
