/*
 * Turns the text of picture lists and caption tables into recipes, and draws a recipe step by
 * step. addList and addCaptions store what they read with its references still open. recipes()
 * resolves these and measures pictures without a size, so the lists and captions that a reference
 * needs must be added before it runs. Steps stay plain text throughout: readStep parses them anew
 * wherever a step's details are needed, and draw() finally looks up each verb in one table and
 * calls its function.
 */
#include "recipe.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <sstream>
#include <stdexcept>

#include "text.h"

bool Step::has(const std::string& word) const { return std::find(words.begin(), words.end(), word) != words.end(); }

std::string Step::word(size_t i, const std::string& otherwise) const { return i < words.size() ? words[i] : otherwise; }

std::string Step::text(const std::string& option, const std::string& otherwise) const {
  const auto found = options.find(option);
  return found == options.end() ? otherwise : found->second;
}

// A range such as `100>0` is blended by the step's phase: at phase 0.25 it gives 75. The first
// stod stops at the '>' by itself, so plain numbers and ranges share that line. Text that does not
// begin with a number throws.
double Step::number(const std::string& option, double otherwise) const {
  const auto found = options.find(option);
  if (found == options.end()) return otherwise;
  const double first = std::stod(found->second);
  const size_t arrow = found->second.find('>');
  return arrow == std::string::npos ? first : std::lerp(first, std::stod(found->second.substr(arrow + 1)), phase);
}

// A missing option gives an empty list, so callers test the size before they index.
std::vector<double> Step::numbers(const std::string& option) const {
  std::vector<double> all;
  std::istringstream in(text(option));
  for (std::string part; std::getline(in, part, ',');) all.push_back(std::stod(part));
  return all;
}

namespace {

// Splits at `mark` outside quotes.
std::vector<std::string> split(const std::string& text, char mark) {
  // Begins with one empty part, so the result is never empty; neighbouring marks give empty parts
  // that callers must expect. The quotes stay in the text, because steps split at ';' are split
  // again at spaces.
  std::vector<std::string> parts(1);
  bool quoted = false;
  for (char c : text) {
    if (c == '"') quoted = !quoted;
    if (c == mark && !quoted)
      parts.emplace_back();
    else
      parts.back() += c;
  }
  return parts;
}

std::string trimmed(const std::string& text) {
  const size_t first = text.find_first_not_of(" \t\r"), last = text.find_last_not_of(" \t\r");
  return first == std::string::npos ? "" : text.substr(first, last - first + 1);
}

std::string unquoted(std::string text) {
  text.erase(std::remove(text.begin(), text.end(), '"'), text.end());
  return text;
}

Step readStep(const std::string& text, const Recipe& recipe) {
  Step step;
  step.picture = recipe.name;
  step.phase = recipe.phase;
  step.frame = recipe.frame;
  for (const std::string& part : split(text, ' ')) {
    if (part.empty()) continue;
    // A part that opens with a quote is a word even if it holds '='. Otherwise the first '=' ends
    // the option's name, and later ones belong to its value.
    const size_t equal = part[0] == '"' ? std::string::npos : part.find('=');
    if (step.verb.empty())
      step.verb = part;
    else if (equal == std::string::npos)
      step.words.push_back(unquoted(part));
    else
      step.options[part.substr(0, equal)] = unquoted(part.substr(equal + 1));
  }
  // Replaces the phase of the sequence for this step alone. Ranges are worked out only when
  // number() is called, so it does not matter where in the step the option stands.
  if (step.options.count("phase")) step.phase = std::stod(step.options["phase"]) / 100;
  return step;
}

// The steps of a picture as a part of a larger one, its lower left corner at `corner`.
std::string moved(const Recipe& part, const std::vector<double>& corner) {
  std::string all;
  for (const std::string& text : split(part.steps, ';')) {
    const Step step = readStep(trimmed(text), part);
    const auto pad = step.numbers("pad");
    const double inX = pad.empty() ? 0 : pad[0], inY = pad.empty() ? 0 : pad.back();
    auto box = step.numbers("box");
    // Without a full box the step fills the part less its padding. A part of 200x100 with pad=10
    // at corner 50,40 becomes box=60,50,180,80.
    if (box.size() != 4) box = {inX, inY, part.width - 2 * inX, part.height - 2 * inY};
    std::ostringstream place;
    place << " box=" << corner[0] + box[0] << ',' << corner[1] + box[1] << ',' << box[2] << ',' << box[3];
    // The new box goes last because readStep lets a later option replace an earlier one of the
    // same name. A pad left in the text does no harm, since boxOf looks for the box first.
    all += (all.empty() ? "" : "; ") + trimmed(text) + place.str();
  }
  return all;
}

// "fire_{01-08}.png" gives eight names, "shine_{a-e}.png" five, any other name itself.
std::vector<std::string> namesOf(const std::string& name) {
  const size_t open = name.find('{'), dash = name.find('-', open), close = name.find('}', open);
  if (open == std::string::npos || dash == std::string::npos || close == std::string::npos) return {name};
  const std::string from = name.substr(open + 1, dash - open - 1);
  std::vector<std::string> names;
  if (std::isalpha(static_cast<unsigned char>(from[0]))) {
    for (char c = from[0]; c <= name[dash + 1]; ++c) names.push_back(name.substr(0, open) + c + name.substr(close + 1));
    return names;
  }
  // The first number sets the count of digits: {01-03} gives 01, 02, 03, and {8-10} gives 8, 9,
  // 10.
  for (int i = std::stoi(from), last = std::stoi(name.substr(dash + 1, close - dash - 1)); i <= last; ++i) {
    char number[16];
    std::snprintf(number, sizeof number, "%0*d", int(from.size()), i);
    names.push_back(name.substr(0, open) + number + name.substr(close + 1));
  }
  return names;
}

}  // namespace

void RecipeBook::addList(const std::string& text, const std::string& sheet) {
  std::istringstream in(text);
  for (std::string line; std::getline(in, line);) {
    std::istringstream words(line);
    std::string name, size, steps;
    if (!(words >> name) || name[0] == '#') continue;
    words >> size;
    std::getline(words, steps);
    Recipe recipe;
    // A size of `-` leaves the width at 0, which tells recipes() to measure the words.
    if (size != "-" && std::sscanf(size.c_str(), "%dx%d", &recipe.width, &recipe.height) != 2)
      throw std::runtime_error("no size: " + line);
    recipe.steps = trimmed(steps);
    const std::vector<std::string> names = namesOf(name);
    for (size_t i = 0; i < names.size(); ++i) {
      recipe.name = names[i];
      recipe.frame = int(i);
      // The last frame reaches exactly 1: five names get 0, 0.25, 0.5, 0.75 and 1. A single name
      // stays at 0, which also avoids dividing by zero.
      recipe.phase = names.size() > 1 ? double(i) / (names.size() - 1) : 0;
      if (!sheets_[sheet].emplace(recipe.name, recipe).second)
        throw std::runtime_error(recipe.name + " is listed twice");
    }
  }
}

void RecipeBook::addCaptions(const std::string& csv) {
  std::istringstream in(csv);
  for (std::string line; std::getline(in, line);) {
    if (line.empty() || line[0] == '#') continue;
    const std::vector<std::string> cells = split(line, ',');
    if (cells.size() < 2) throw std::runtime_error("caption without words: " + line);
    // A later line for the same picture replaces the earlier one. Words that contain a comma need
    // quotes, which are removed here.
    captions_[cells[0]] = {trimmed(unquoted(cells[1])), cells.size() > 2 ? trimmed(cells[2]) : ""};
  }
}

std::string RecipeBook::resolve(const std::string& name, const std::string& steps, int depth) const {
  // Stops circular references; a chain of `like` may be eight links long.
  if (depth > 8) throw std::runtime_error(name + " refers to itself");
  std::string all;
  for (const std::string& part : split(steps, ';')) {
    std::string text = trimmed(part);
    if (text.starts_with("like ")) {
      const Step like = readStep(text, {});
      const std::string other = like.word(0);
      const Recipe* found = nullptr;
      // Looks through all sheets; if several hold the name, the last in the map's order counts.
      for (const auto& [sheet, recipes] : sheets_)
        if (const auto at = recipes.find(other); at != recipes.end()) found = &at->second;
      if (!found) throw std::runtime_error(name + " is like the unknown " + other);
      Recipe model = *found;
      // Resolved under the other picture's name, so a `caption` in its steps writes that picture's
      // words.
      model.steps = resolve(other, found->steps, depth + 1);
      const auto corner = like.numbers("corner");
      text = corner.size() == 2 ? moved(model, corner) : model.steps;
    } else if (text == "caption" || text.starts_with("caption ")) {
      const auto found = captions_.find(name);
      if (found == captions_.end()) throw std::runtime_error(name + " has no caption");
      const std::string style = found->second.style;
      // Whatever followed `caption` is kept after the table's style, so a style= option given in
      // the list wins.
      text = "write \"" + found->second.words + "\"" + (style.empty() ? "" : " style=" + style) + text.substr(7);
    }
    all += (all.empty() ? "" : "; ") + text;
  }
  return all;
}

std::vector<Recipe> RecipeBook::recipes(const std::string& sheet) const {
  std::vector<Recipe> all;
  auto add = [&](Recipe recipe) {
    recipe.steps = resolve(recipe.name, recipe.steps);
    // If several steps write, the last one sets the size.
    if (!recipe.width)
      for (const std::string& part : split(recipe.steps, ';')) {
        const Step step = readStep(trimmed(part), recipe);
        if (step.verb != "write") continue;
        std::tie(recipe.width, recipe.height) = roomFor(step.word(0), lettering(step.text("style", "button")));
      }
    if (!recipe.width) throw std::runtime_error(recipe.name + " has no size");
    all.push_back(std::move(recipe));
  };
  if (const auto found = sheets_.find(sheet); found != sheets_.end())
    for (const auto& [name, recipe] : found->second) add(recipe);
  if (!sheet.empty()) return all;
  // A caption whose picture is in no sheet at all becomes a picture of its own, with width 0 so
  // that it is measured by its words.
  for (const auto& [name, caption] : captions_) {
    bool listed = false;
    for (const auto& [other, recipes] : sheets_) listed |= recipes.count(name) > 0;
    if (!listed) add({name, 0, 0, "caption"});
  }
  return all;
}

namespace {

const Verbs& verbs() {
  // Built once, at the first call. insert keeps an existing entry, so of two equal verbs the one
  // from the earlier table stays.
  static const Verbs all = [] {
    Verbs sum;
    for (const auto& some : {plateVerbs(), emblemVerbs(), sceneVerbs(), effectVerbs(), battleVerbs(), elementVerbs(),
                             spellVerbs(), cardVerbs()})
      sum.insert(some.begin(), some.end());
    return sum;
  }();
  return all;
}

Box boxOf(const Canvas& canvas, const Step& step) {
  // Lists count from the lower edge, the canvas from the upper: on a height of 100,
  // box=10,20,30,40 has its top at 40.
  if (const auto n = step.numbers("box"); n.size() == 4) return {n[0], canvas.height - n[1] - n[3], n[2], n[3]};
  if (const auto n = step.numbers("pad"); !n.empty()) return canvas.box().inset(n[0], n.back());
  return canvas.box();
}

}  // namespace

void draw(Canvas& canvas, const Recipe& recipe) {
  for (const std::string& part : split(recipe.steps, ';')) {
    const Step step = readStep(trimmed(part), recipe);
    // A semicolon at the end of a list leaves an empty step.
    if (step.verb.empty()) continue;
    const auto verb = verbs().find(step.verb);
    if (verb == verbs().end()) throw std::runtime_error("no step " + step.verb);
    const double opacity = step.number("opacity", 100) / 100;
    const bool flip = step.has("flip");
    if (opacity == 1 && !flip) {
      verb->second(canvas, boxOf(canvas, step), step);
      continue;
    }
    // The step is drawn whole on a layer of its own, so that opacity and flip apply once to the
    // finished result and not to each stroke.
    Canvas layer(canvas.width, canvas.height);
    verb->second(layer, boxOf(canvas, step), step);
    cairo_save(canvas.cr);
    // Shift and mirror together take x to width - x, so 30 on a width of 200 lands at 170: the
    // step's place is mirrored along with its shape.
    if (flip) cairo_translate(canvas.cr, canvas.width, 0), cairo_scale(canvas.cr, -1, 1);
    canvas.add(layer, 0, 0, opacity);
    cairo_restore(canvas.cr);
  }
}
