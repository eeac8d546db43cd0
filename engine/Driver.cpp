/*
 * Plays the running scene through made-up touches and typed text, and checks what it shows. While
 * a frame is drawn, the renderer's watcher notes each node with its clip in drawing_; frameDone()
 * then turns that list into seen_, on which the searches and the layout checks rest. A tap looks
 * its node up there, hands the touch to the dispatcher and calls step(), so that the game reacts
 * and seen_ is renewed. Positions and visibility are read when asked for; only the clips and
 * scroll directions date from the drawing.
 */
#include "engine/Driver.h"

#include <cxxabi.h>
#include <GLES2/gl2.h>

#include <map>
#include <set>
#include <sstream>
#include <typeinfo>

#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Menu.h"
#include "engine/TextField.h"
#include "engine/Utf8.h"

namespace engine {
namespace {

constexpr int finger = 0;
constexpr int glance = 30;  // frames, longer than the dispatcher waits for the second half of a double tap

// Never destroyed, so a report made while the program exits still finds it. Being a set, it keeps
// a name once, however often it is asked for.
std::set<std::string>& missing() {
  static auto* names = new std::set<std::string>;
  return *names;
}

// "fight/ZD_btn_01.png" is called that, "ZD_btn_01.png" and "ZD_btn_01".
bool isNamed(const std::string& picture, const std::string& name) {
  // rfind() gives npos without a slash, and npos + 1 wraps to 0. Likewise, without a dot behind
  // the folder the length below wraps to a huge number, and substr() takes the whole rest.
  const size_t folder = picture.rfind('/') + 1;  // 0 without one
  return name == picture || name == picture.substr(folder) ||
         name == picture.substr(folder, picture.rfind('.') - folder);
}

template <class T>
T* ownerOf(const Node* node) {  // the node itself or the nearest around it
  for (; node; node = node->getParent())
    if (auto* found = dynamic_cast<const T*>(node)) return const_cast<T*>(found);
  return nullptr;
}

// A node counts as holding itself.
bool holds(const Node* outer, const Node* inner) {
  for (; inner; inner = inner->getParent())
    if (inner == outer) return true;
  return false;
}

Rect shrunk(const Rect& r, float x, float y) { return {r.x + x, r.y + y, r.width - 2 * x, r.height - 2 * y}; }

std::string quoted(const std::string& text) { return "\"" + text + "\""; }

// An invisible button may cover a whole cell that has others on it.
bool showsSomething(const MenuItem& button) {
  // Looks at the direct children only; a button without children shows nothing.
  return std::ranges::any_of(button.getChildren(), [](const Node* n) { return n->isVisible() && n->getOpacity() > 0; });
}

}  // namespace

std::string className(const Node& node) {
  int status = 0;
  char* readable = abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, &status);
  // On failure the status isn't 0 and there is no readable name, so the raw one serves. The
  // readable one is allocated with malloc and must be copied before it is freed.
  const std::string name = status ? typeid(node).name() : readable;
  std::free(readable);
  return name;
}

void reportMissing(const std::string& what) {
  constexpr size_t most = 100;  // in a player's hands nobody takes them
  // Once 100 different names wait, further ones are dropped until takeMissing() empties the set.
  if (missing().size() < most) missing().insert(what);
}

std::vector<std::string> takeMissing() {
  const auto names = std::exchange(missing(), {});
  return {names.begin(), names.end()};
}

Driver::Driver() : step([] { Director::get().frame(); }) {
  Director& director = Director::get();
  director.addFrameCallback(this);
  // The renderer's clip and scroll directions belong to the node being drawn at this moment, so
  // they are copied now. Without a clip the window is the limit.
  director.renderer().watch([this](Node& node) {
    const Renderer& renderer = Director::get().renderer();
    const Rect window({0, 0}, Director::get().winSize());
    drawing_.push_back({&node, renderer.clip() ? renderer.clip()->intersection(window) : window, renderer.scrolls().x,
                        renderer.scrolls().y});
  });
}

Driver::~Driver() {
  // The director and the renderer both hold a pointer to this object, so both must let go of it
  // here.
  Director::get().removeFrameCallback(this);
  Director::get().renderer().watch(nullptr);
}

void Driver::frameDone() {
  // The list of the finished frame becomes seen_; the older one is emptied and its memory serves
  // the next frame.
  seen_.swap(drawing_);
  drawing_.clear();
  if (!wanted_) return;
  const Size size = Director::get().winSize();
  Image& image = *wanted_;
  image.width = static_cast<int>(size.width), image.height = static_cast<int>(size.height);
  const size_t row = size_t{4} * image.width;
  std::vector<uint8_t> upwards(row * image.height);
  glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, upwards.data());
  // Whatever alpha blending left in the window would make the saved picture partly transparent.
  for (size_t at = 3; at < upwards.size(); at += 4) upwards[at] = 255;
  // GL delivers the bottom row first and the image starts at the top: of three rows, 2 is copied
  // first, then 1 and 0.
  for (int y = image.height; y-- > 0;)
    image.pixels.insert(image.pixels.end(), &upwards[y * row], &upwards[y * row] + row);
  wanted_ = nullptr;
}

Image Driver::look() {
  Image image;
  Renderer& renderer = Director::get().renderer();
  const bool drawn = renderer.isWindowDrawn();
  renderer.setWindowDrawn(true);
  wanted_ = &image;
  step();
  // step can be replaced by the caller and need not end in frameDone(). The pointer to the local
  // image must not outlive this call.
  wanted_ = nullptr;
  renderer.setWindowDrawn(drawn);
  return image;
}

bool Driver::shot(const std::string& pngPath) {
  const Image image = look();
  return image && files::write(pngPath, image.encodePng());
}

void Driver::readCaptions(const std::string& csvFile) {
  std::map<std::string, std::string> captions;
  std::istringstream lines(files::read(csvFile).value_or(""));
  for (std::string line; std::getline(lines, line);) {
    const size_t comma = line.find(',');
    if (comma == std::string::npos) continue;
    // For "a.png,Play,x" the commas are at 5 and 10, so 10 - 5 - 1 = 4 characters are taken:
    // "Play". Without a second comma the rest of the line is. A picture listed twice keeps its
    // last words.
    const std::string words = line.substr(comma + 1, line.find(',', comma + 1) - comma - 1);
    captions[line.substr(0, comma)] = words;
  }
  wordsOf = [captions = std::move(captions)](const std::string& picture) {
    const auto found = captions.find(picture);
    return found == captions.end() ? std::string() : found->second;
  };
}

// Empty when the node is gone, has left the scene or is hidden since the frame was drawn.
Rect Driver::visiblePart(const Seen& seen) const {
  const Node* node = seen.node;
  return node && node->isRunning() && node->isShown() ? node->worldBox().intersection(seen.clip) : Rect();
}

std::string Driver::shownBy(const Node& node) const {
  const std::string shown = node.describe();
  // With captions a sprite is searched by its words, and findAll() still compares its file name.
  // Without them the name itself stands in as the text, so a part of it is enough.
  return dynamic_cast<const Sprite*>(&node) && wordsOf && !shown.empty() ? wordsOf(shown) : shown;
}

std::vector<Node*> Driver::findAll(const std::string& what) const {
  std::vector<Node*> exact, containing;
  // Every text contains the empty one, so it would match all that is drawn.
  if (what.empty()) return {};
  // Later drawn nodes lie on top, so going backwards puts the topmost first, within both lists.
  for (auto seen = seen_.rbegin(); seen != seen_.rend(); ++seen) {
    Node* node = seen->node;
    const Rect part = visiblePart(*seen);
    if (part.width < 1 || part.height < 1 || node->getOpacity() == 0) continue;
    const std::string shown = shownBy(*node);
    if (shown == what || (dynamic_cast<Sprite*>(node) && isNamed(node->describe(), what)))
      exact.push_back(node);
    else if (shown.find(what) != std::string::npos)
      containing.push_back(node);
  }
  exact.insert(exact.end(), containing.begin(), containing.end());
  return exact;
}

// Counts what the last frame drew and still lives, even if it is covered, transparent or cut away.
int Driver::shownCount() const {
  return static_cast<int>(
      std::ranges::count_if(seen_, [](const Seen& seen) { return seen.node && !seen.node->describe().empty(); }));
}

std::vector<Driver::Shown> Driver::shown() const {
  std::vector<Shown> all;
  for (const Seen& seen : seen_)
    if (const Rect part = visiblePart(seen); part.width >= 1 && part.height >= 1) all.push_back({seen.node, part});
  return all;
}

Node* Driver::find(const std::string& what) const {
  const auto found = findAll(what);
  return found.empty() ? nullptr : found.front();
}

void Driver::touch(void (TouchDispatcher::*report)(int, Vec2), Vec2 pixel) {
  (Director::get().touches().*report)(finger, pixel);
}

// Why a touch on the node went astray, if it did. It may have gone to the button that the node is part of, to what
// holds the node, or to what the node lies on.
std::string Driver::obstacle(const Node* node) const {
  // Asked after the touch has begun, while the finger is still down. An empty answer means that
  // nothing is in the way.
  const TouchHandler* taker = Director::get().touches().claimant(finger);
  if (!taker) return "nothing takes a touch there";
  const auto* handler = dynamic_cast<const Node*>(taker);
  const std::string name = handler ? className(*handler) : "something else";
  // For a part of a button it isn't enough that its menu takes the touch: the menu must have
  // chosen this very button, not a neighbour.
  if (const auto* item = ownerOf<MenuItem>(node)) {
    const auto* menu = ownerOf<Menu>(item);
    if (menu && menu->activeItem() == item) return {};
    return (item->isEnabled() ? "its button doesn't react, " : "its button is disabled, ") + name + " takes the touch";
  }
  // A taker that is no node has no place in the scene to compare with, so it passes.
  if (!handler || holds(handler, node) || holds(node, handler)) return {};
  if (dynamic_cast<const Menu*>(handler) && holds(handler->getParent(), node)) return {};  // a transparent button
  // In drawing order: a taker met before the node lies beneath it and gets the touch rightly. One
  // met later, or not drawn at all, is in the way.
  for (const Seen& seen : seen_) {
    if (seen.node == handler) return {};
    if (seen.node == node) break;
  }
  return name + " takes the touch";
}

bool Driver::tap(const std::string& what, std::string* error) {
  const auto fail = [&](const std::string& reason) {
    if (error) *error = quoted(what) + ": " + reason;
    return false;
  };
  // Held by a reference, since the game may remove the node during a step.
  Ref<Node> node;
  Vec2 pixel;
  // Who taps what he sees has looked at it first: it is no double tap.
  for (int frame = 0; frame < glance; ++frame) {
    // Looked up anew in each round, as the node may move or vanish while nothing claims the touch
    // yet.
    node = find(what);
    if (!node) return fail("nothing on the screen shows it");
    const auto seen = std::find_if(seen_.begin(), seen_.end(), [&](const Seen& s) { return s.node == node.get(); });
    pixel = visiblePart(*seen).center();
    touch(&TouchDispatcher::began, pixel);
    if (Director::get().touches().claimant(finger)) break;
    step();
  }
  if (const std::string reason = obstacle(node); !reason.empty()) {
    // Cancelled rather than ended, so that the wrong taker isn't pressed; the step lets it settle
    // before the caller goes on.
    Director::get().touches().cancelled(finger);
    step();
    return fail(reason);
  }
  // The touch stays down for one frame, then a second frame shows what its end has brought about.
  step();
  touch(&TouchDispatcher::ended, pixel);
  step();
  return true;
}

// With 0 seconds there are no moves, just a press and a release with a frame after each.
void Driver::tap(Vec2 point) { drag(point, point, 0); }

void Driver::drag(Vec2 from, Vec2 to, float seconds) {
  // From design points to pixels: 100 at a scale of 2 with a margin of 10 is pixel 210.
  const auto pixel = [this](Vec2 point) { return point * scale_ + margin_; };
  touch(&TouchDispatcher::began, pixel(from));
  step();
  // Half a second at 1/60 makes 30 moves, and the last lands exactly on `to`. At 0 the loop, and
  // with it the division by steps, is skipped.
  const int steps = static_cast<int>(std::lround(seconds / Director::get().frameInterval()));
  for (int i = 1; i <= steps; ++i) {
    touch(&TouchDispatcher::moved, pixel(from + (to - from) * (static_cast<float>(i) / steps)));
    step();
  }
  touch(&TouchDispatcher::ended, pixel(to));
  step();
}

void Driver::type(const std::string& text) {
  for (size_t at = 0; at < text.size();) {
    const size_t begin = at;
    // Moves `at` behind a whole character, so the bytes of one character are inserted together, as
    // from a keyboard.
    utf8::next(text, at);
    keyboard::insert(text.substr(begin, at - begin));
  }
  step();
}

std::vector<std::string> Driver::faults() const {
  std::vector<std::string> found;
  // This empties the list, so a missing name is reported by one call and not again by the next.
  for (const auto& name : takeMissing()) found.push_back("missing: " + name);

  std::vector<std::pair<const MenuItem*, Rect>> buttons;
  for (const Seen& seen : seen_) {
    const Node* node = seen.node;
    const Rect part = visiblePart(seen);
    if (part.width < 1 || part.height < 1) continue;
    if (const auto* item = dynamic_cast<const MenuItem*>(node); item && showsSomething(*item))
      buttons.emplace_back(item, part);

    const bool isText = dynamic_cast<const Label*>(node) || dynamic_cast<const BitmapLabel*>(node);
    if (!isText || node->getOpacity() == 0 || node->describe().empty()) continue;
    // The edge of a text's box is mostly bare, so a cut there does no harm. A box 40 high may lose
    // 6 above and below, and 1 at either side.
    const Rect box = node->worldBox(), ink = shrunk(box, 1, box.height * 0.15f);
    const bool scrollsX = seen.scrollsX || dynamic_cast<const TextField*>(node);
    const bool cutX = ink.x < seen.clip.x || ink.right() > seen.clip.right();
    const bool cutY = ink.y < seen.clip.y || ink.top() > seen.clip.top();
    if ((cutX && !scrollsX) || (cutY && !seen.scrollsY)) found.push_back("cut text: " + quoted(node->describe()));
  }

  // Buttons of one layer. Those of a pop-up rightly lie over others.
  const auto layerOf = [](const MenuItem* item) {
    // The menu's parent stands for the layer, so buttons of two menus in one layer are compared
    // too.
    const auto* menu = ownerOf<Menu>(item);
    return menu ? menu->getParent() : item->getParent();
  };
  for (size_t i = 0; i < buttons.size(); ++i)
    for (size_t j = 0; j < i; ++j) {
      const auto& [upper, upperBox] = buttons[i];
      const auto& [lower, lowerBox] = buttons[j];
      const Rect common = upperBox.intersection(lowerBox);
      // A small overlap is let pass. Buttons of 100 x 50 and 60 x 50 may share up to 300 of the
      // smaller one's 3000: a strip 5 wide passes, one 7 wide is reported.
      const float smaller = std::min(upperBox.width * upperBox.height, lowerBox.width * lowerBox.height);
      if (layerOf(upper) == layerOf(lower) && common.width * common.height > smaller * 0.1f) {
        const auto place = [this](const Rect& box) {
          // The reverse of drag()'s conversion, so the reported point can be given to tap().
          const Vec2 point = (box.center() - margin_) * (1 / scale_);
          return std::to_string(std::lround(point.x)) + " " + std::to_string(std::lround(point.y));
        };
        found.push_back("overlapping buttons at " + place(lowerBox) + " and " + place(upperBox));
      }
    }
  return found;
}

}  // namespace engine
