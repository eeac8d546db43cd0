#include "runner/Wanderer.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/engine.h"
#include "engine/Modal.h"

using namespace engine;

namespace {

constexpr int finger = 0;
constexpr int second = 60;           // frames
constexpr int fewAtLogin = 4;        // things on the screen
constexpr int longestWayBack = 600;  // touches; after a logout it may lead through a new player's story and tutorial

// The runner knows the game's classes by name only.
constexpr std::string_view city = "MainLayer", gameScene = "VarnelGameSence";
constexpr std::string_view waysOut[] = {"主城", "返回", "关闭", "取消", "取消输入", "跳过", "退出", "离开"};
constexpr const char* answers[] = {
    "无名",   "子龙来也", "1",
    "abc123", "a@b.cn",   "",
    " ",      "%s%n",     "天下大势分久必合合久必分周末七国分争并入于秦及秦灭之后楚汉分争又并入于汉"};

bool isWayOut(const std::string& words) { return std::ranges::count(waysOut, words) > 0; }

// The classes of the game that hold the node, from the outside in.
std::string pathOf(const Node* node) {
  if (!node) return {};
  static std::map<const std::type_info*, std::string> steps;
  const auto [step, isNew] = steps.try_emplace(&typeid(*node));
  if (isNew && !className(*node).starts_with("engine::")) step->second = className(*node) + "/";
  return pathOf(node->getParent()) += step->second;
}

// The nearest layer, the node itself or one around it, that is asked about touches.
const Layer* listenerOf(const Node* node) {
  for (; node; node = node->getParent())
    if (auto* layer = dynamic_cast<const Layer*>(node); layer && layer->isTouchEnabled()) return layer;
  return nullptr;
}

bool isInButton(const Node* node) {
  return node && (dynamic_cast<const MenuItem*>(node) || isInButton(node->getParent()));
}

std::string wordsOn(const Node& node, const Driver& driver) {
  std::string words = driver.shownBy(node);
  for (const Node* child : node.getChildren())
    if (words.empty() && child->isVisible()) words = wordsOn(*child, driver);
  return words;
}

std::string withoutDigits(std::string text) {
  std::erase_if(text, [](char c) { return c >= '0' && c <= '9'; });
  return text;
}

TouchDispatcher& screen() { return Director::get().touches(); }

}  // namespace

// --- Looking

Wanderer::Targets Wanderer::look() const {
  constexpr int toldApart = 8;  // of things that look alike, such as the rows of a list
  constexpr size_t oneCharacter = 3;
  constexpr float smallest = 24, largest = 260;
  Targets targets;
  std::map<std::string, int> alike;
  for (const auto& [node, box] : driver_.shown()) {
    const auto add = [&](Target::Kind kind, const std::string& looks, const std::string& words = {}) {
      const std::string path = pathOf(node), name = path + withoutDigits(looks);
      targets.push_back({kind, node, box, words, path, name + " " + std::to_string(alike[name]++ % toldApart)});
    };
    if (const auto* item = dynamic_cast<MenuItem*>(node)) {
      if (!item->isEnabled() || isBeneathModal(*item)) continue;
      const std::string words = wordsOn(*item, driver_);
      add(Target::button, "button " + (words.size() > oneCharacter ? words : ""), words);  // heads are all alike
      continue;
    }
    // Lists, tabs and bars find out by themselves which of their pictures is meant.
    const Layer* listener = listenerOf(node);
    if (!listener || dynamic_cast<const Menu*>(listener) || isInButton(node) || isBeneathModal(*listener)) continue;
    if (listener == node) {
      add(Target::layer, "anywhere");
      add(Target::swipe, "swipe");
    } else if (dynamic_cast<Sprite*>(node) && std::min(box.width, box.height) >= smallest && box.height <= largest) {
      add(Target::picture, node->describe(), driver_.shownBy(*node));
    }
  }
  // A layer that has no size may take touches all the same.
  const Rect window({0, 0}, Director::get().winSize());
  const std::string top = targets.empty() ? "" : targets.back().path;
  targets.push_back({Target::layer, nullptr, window, "", top, top + "window"});
  targets.push_back({Target::swipe, nullptr, window, "", top, top + "window swipe"});
  return targets;
}

bool Wanderer::isInGame() {
  const Scene* scene = Director::get().runningScene();
  return scene && className(*scene) == gameScene;
}

// It is there when one of its buttons feels the finger.
bool Wanderer::isInCity() {
  for (const Target& target : look()) {
    const auto* item = dynamic_cast<MenuItem*>(target.node.get());
    if (!item || target.path.find(city) == std::string::npos) continue;
    const Vec2 point = target.box.center();
    screen().began(finger, point);
    const bool isFelt = target.node && item->isSelected();
    screen().cancelled(finger);
    return isFelt;
  }
  return false;
}

// --- Choosing

double Wanderer::promiseOf(const Target& target) const {
  if (const auto tried = promise_.find(target.name); tried != promise_.end()) return tried->second;
  return isWayOut(target.words) ? 0.5 : target.kind == Target::button ? 1 : 0.65;
}

const Wanderer::Target& Wanderer::choose(const Targets& targets, const std::function<double(const Target&)>& weight) {
  std::vector<double> weights;
  for (const Target& target : targets) weights.push_back(weight(target));
  return targets[std::discrete_distribution<size_t>(weights.begin(), weights.end())(random_)];
}

Vec2 Wanderer::anyPoint(const Rect& box) {
  return {box.x + box.width * any(1000) / 1000, box.y + box.height * any(1000) / 1000};
}

void Wanderer::touch() {
  constexpr double fading = 0.75, idle = 0.2, keenness = 5, whim = 0.001;
  const Targets before = look();
  const Target& target = choose(before, [&](const Target& t) { return std::pow(promiseOf(t), keenness) + whim; });
  const bool isTaken = press(target);
  const Targets after = look();
  const bool hasChanged = !std::ranges::equal(before, after, {}, &Target::name, &Target::name);
  double best = 0;
  for (const Target& next : after) best = std::max(best, promiseOf(next));
  // A button that was covered has not had its turn; one that has changed nothing may do so later.
  const double kept = target.kind != Target::button ? idle : isTaken ? 0.5 : 0.8;
  promise_[target.name] = isTaken && hasChanged ? fading * best : kept * promiseOf(target);
  // Where one picture is mere ornament, the others mostly are.
  for (const Target& other : before)
    if (!hasChanged && target.kind == Target::picture && other.kind == Target::picture && other.path == target.path)
      promise_[other.name] = fading * promiseOf(other);
}

void Wanderer::expectMoreThan(int things) {
  const Rect window({0, 0}, Director::get().winSize());
  const auto isEmpty = [&] {
    return driver_.shownCount() <= (isInGame() ? things : std::min(things, fewAtLogin)) &&
           std::ranges::count(look(), Target::button, &Target::kind) == 0;
  };
  for (int tries = 0; isEmpty(); tries += !clock::busy()) {
    if (tries == 20) throw std::runtime_error("the screen stays empty");
    pass(second / 2);
    if (isEmpty()) press({.kind = Target::layer, .box = {window.center(), {}}, .name = "a story that waits"});
  }
}

void Wanderer::returnToCity() {
  std::map<std::string, int> tries;
  for (int way = 0; !isInCity(); ++way) {
    if (way == longestWayBack) throw std::runtime_error("no way leads back to the city");
    const Targets targets = look();
    const Target& target = choose(targets, [&](const Target& t) {
      const double hope = isWayOut(t.words) ? 300 : t.words == "确定" ? 30 : t.kind == Target::button ? 4 : 1;
      return hope / std::pow(1 + tries[t.name], 2);
    });
    ++tries[target.name];
    press(target);
    pass(second / 4);
  }
  log("wander: in the city");
}

// --- Acting

bool Wanderer::press(const Target& target) {
  const bool isAimed = target.kind == Target::button || target.kind == Target::picture;
  const Vec2 from = isAimed && any(4) ? target.box.center() : anyPoint(target.box);
  const Vec2 to = target.kind == Target::swipe ? anyPoint(target.box) : from;
  log("wander: touch %d at %.0f %.0f, %s", ++touches_, from.x, from.y, target.name.c_str());

  screen().began(finger, from);
  const auto* item = dynamic_cast<MenuItem*>(target.node.get());
  const bool isTaken = item ? item->isSelected() : screen().claimant(finger) != nullptr;
  pass(1);
  constexpr int swipeFrames = 8;
  for (int frame = 1; from != to && frame <= swipeFrames; ++frame) {
    screen().moved(finger, from + (to - from) * (static_cast<float>(frame) / swipeFrames));
    pass(1);
  }
  screen().ended(finger, to);
  pass(2);
  if (isTaken) settle();
  typeIfAsked();
  return isTaken;
}

void Wanderer::typeIfAsked() {
  const bool isAsked = std::ranges::any_of(driver_.shown(), [](const Driver::Shown& shown) {
    const auto* field = dynamic_cast<TextField*>(shown.node);
    return field && field->isAttached();
  });
  if (!isAsked || any(5) == 0) return;
  driver_.type(answers[any(std::size(answers))] + std::string(any(4) ? "\n" : ""));
  settle();
}

// Mostly waits for the reply and for what it opens, but not always.
void Wanderer::settle() {
  if (any(8) == 0) return;
  while (clock::busy() || Director::get().isFading()) pass(1);
  pass(4 + any(second / 2));
}

// The clock keeps to real time while a reply is awaited. One that takes more than a second is lost: the wait is cut
// short.
void Wanderer::pass(int frames) {
  while (frames-- > 0) {
    framesWaited_ = clock::busy() ? framesWaited_ + 1 : 0;
    if (framesWaited_ > second) clock::advance(0.25);
    if (framesWaited_ > 30 * second) throw std::runtime_error("the wait for a reply never ends");
    driver_.step();
  }
}
