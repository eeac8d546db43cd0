// A scene of the engine's own, which scripts open: pictures, an animation, texts, a list, particles, a pop-up.
#include "engine/engine.h"
#include "runner/App.h"

using namespace engine;

namespace {

// The layout below counts in these units; the scene scales them to the window.
constexpr Size design{480, 800};
constexpr Color gold{240, 205, 120};

// A plate with a bright rim; stands in for pictures.
Texture* plate(int width, int height, Color color) {
  // Fills the pixels row by row as red, green, blue and alpha; the order of the loops and of the
  // pushes is the layout of the image.
  Image image{width, height, {}};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      // Distance to the nearest edge; 0 and 1 are the rim, which is thus two pixels wide.
      const int rim = std::min({x, y, width - 1 - x, height - 1 - y});
      const Color c = rim < 2 ? gold : color;
      // Darkens from row to row, rim included: at a height of 46 the factor falls from 255 in row
      // 0 to 167 in row 45.
      const int shade = 255 - 90 * y / height;
      for (uint8_t part : {c.r, c.g, c.b}) image.pixels.push_back(static_cast<uint8_t>(part * shade / 255));
      image.pixels.push_back(255);
    }
  return make<Texture>(std::move(image));
}

// The position counts in the parent's coordinates; callers pass half a plate's size to centre the
// words on it.
Label* text(Node* parent, const std::string& words, float size, Vec2 position, Color color = gold) {
  auto* label = make<Label>(words, "Thonburi-Bold", size);
  label->setPosition(position);
  label->setColor(color);
  parent->addChild(label);
  return label;
}

MenuItem* button(const std::string& caption, Callback<MenuItem*> tapped) {
  // Called twice, for the normal look and a darker one, since each needs a sprite and a label of
  // its own.
  const auto face = [&](Color color) {
    auto* sprite = make<Sprite>(plate(140, 46, color));
    text(sprite, caption, 22, {70, 23});
    return sprite;
  };
  return make<MenuItemSprite>(face({150, 40, 30}), face({90, 25, 20}), nullptr, std::move(tapped));
}

void addMenu(Node* parent, MenuItem* item, Vec2 position, int priority = Menu::defaultPriority) {
  auto* menu = make<Menu>(std::initializer_list<MenuItem*>{item});
  menu->setTouchPriority(priority);
  // With the menu at the parent's origin, the item's position can be given in the parent's
  // coordinates.
  menu->setPosition(0, 0);
  item->setPosition(position);
  parent->addChild(menu);
}

// Rows under a clip; they follow the finger.
class Rows : public Layer {
 public:
  Rows(Size size, const std::vector<std::string>& names) {
    init();
    setContentSize(size);
    setTouchEnabled(true);
    addChild(rows_);
    float y = size.height;
    for (const auto& name : names) {
      // Four less than the row height, which leaves a gap between the plates.
      auto* row = make<Sprite>(plate(static_cast<int>(size.width), rowHeight - 4, {70, 45, 35}));
      // Anchored at the upper left corner, so y is the row's upper edge and the list grows
      // downwards from the top of the layer.
      row->setAnchorPoint(0, 1);
      row->setPosition(0, y);
      text(row, name, 20, {size.width / 2, rowHeight / 2.f - 2}, {255, 255, 255});
      rows_->addChild(row);
      y -= rowHeight;
    }
    // What sticks out below is how far the list may move: ten rows of 44 in a height of 200 end at
    // -240, so 240. Four rows end at 24, which gives 0, and the list stays put.
    hidden_ = std::max(0.f, -y);
  }
  // Only touches that begin inside the list are taken; the point is converted to the layer's own
  // coordinates first.
  bool touchBegan(const Touch& touch) override { return Rect({0, 0}, getContentSize()).contains(touch.in(*this)); }
  void touchMoved(const Touch& touch) override {
    // Both points are converted to the layer's coordinates, so the rows keep up with the finger
    // even when the scene is scaled. 0 shows the first row, hidden_ the last.
    const float y = rows_->getPosition().y + touch.in(*this).y - touch.previousIn(*this).y;
    rows_->setPosition(0, std::clamp(y, 0.f, hidden_));
  }
  void visit(Renderer& renderer) override {
    // Limits the drawing of the children to the list's box; the pop has to follow, or whatever is
    // drawn later would be clipped as well.
    renderer.pushClip(worldBox(), {.y = true});
    Layer::visit(renderer);
    renderer.popClip();
  }

 private:
  static constexpr int rowHeight = 44;
  Ref<Node> rows_ = make<Node>();
  float hidden_ = 0;
};

// Takes every touch; its button removes it.
class PopUp : public Layer {
 public:
  PopUp() {
    init();
    setContentSize(design);
    setTouchEnabled(true);
    setTouchPriority(Menu::defaultPriority);
    // Dims the scene behind with black at 150 of 255, over the whole design area.
    addChild(make<ColorLayer>(Color4{0, 0, 0, 150}, design));
    auto* box = make<Sprite>(plate(360, 200, {60, 20, 16}));
    box->setPosition(design.width / 2, design.height / 2);
    addChild(box);
    text(box, "桃园结义，匡扶汉室。\n愿与将军共图大业！", 22, {180, 130}, {255, 255, 255});
    // Removing the layer takes the box and this button along.
    addMenu(box, button("确定", {this, [this] { removeFromParent(); }}), {180, 45});
  }
  bool touchBegan(const Touch&) override { return true; }
};

// Eight frames of a sheet: a light that goes round.
class Beacon : public Sprite {
 public:
  Beacon() {
    constexpr int side = 64, count = 8;
    // One texture of 512 by 64 holds all frames side by side: x / side is the frame and x % side
    // the column within it.
    Image image{side * count, side, std::vector<uint8_t>(size_t{4} * side * side * count)};
    for (int x = 0; x < image.width; ++x)
      for (int y = 0; y < side; ++y) {
        const float dx = x % side - side / 2.f, dy = y - side / 2.f, radius = std::hypot(dx, dy);
        // The angle between this pixel and the frame's beam, which moves on by an eighth of a
        // circle each time; in frame 2 it stands at 1.57. std::remainder brings the difference
        // into -3.14 to 3.14, else the beam would break where atan2 jumps.
        const float turn = std::remainder(std::atan2(dy, dx) - 6.2832f * (x / side) / count, 6.2832f);
        // The first factor is a disc with a soft edge, full up to radius 29 and nothing from 30
        // on. The second is full within 0.4 of the beam and falls to 0.15 at 2.1, so the far side
        // still glows faintly.
        const float light = std::clamp(30 - radius, 0.f, 1.f) * std::clamp(1.2f - std::abs(turn) / 2, 0.15f, 1.f);
        uint8_t* pixel = &image.pixels[size_t{4} * (y * image.width + x)];
        // Red equals alpha, and the other parts are scaled by the same light: the colour 255, 170,
        // 60 is stored already multiplied by its alpha.
        pixel[0] = pixel[3] = static_cast<uint8_t>(255 * light);
        pixel[1] = static_cast<uint8_t>(170 * light);
        pixel[2] = static_cast<uint8_t>(60 * light);
      }
    const Ref<Texture> sheet = make<Texture>(std::move(image));
    for (int i = 0; i < count; ++i) {
      auto* frame = make<SpriteFrame>();
      frame->texture = sheet;
      frame->rect = {static_cast<float>(i * side), 0, side, side};
      frame->fullSize = {side, side};
      frames_.push_back(frame);
    }
    setFrame(frames_[0]);
    // Eight frames at 0.1 s each make one turn in 0.8 s.
    schedule(&Beacon::next, 0.1f);
  }

 private:
  // Counts up first, as frame 0 is set in the constructor; the remainder leads from frame 7 back
  // to 0.
  void next(float) { setFrame(frames_[++shown_ % frames_.size()]); }
  std::vector<Ref<SpriteFrame>> frames_;
  size_t shown_ = 0;
};

// Builds the whole scene in its constructor, inside one node that carries the scale and offset, so
// that everything below it can use the fixed design coordinates. The parts then run by themselves
// through actions, schedules and touch callbacks.
class Showcase : public Scene {
 public:
  Showcase() {
    const Size window = getContentSize();
    const float scale = std::min(window.width / design.width, window.height / design.height);
    auto* game = make<Node>();
    game->setScale(scale);
    // Centres the scaled design: a window of 960 by 1700 gives scale 2 and a margin of 50 below
    // and above.
    game->setPosition((window.width - design.width * scale) / 2, (window.height - design.height * scale) / 2);
    addChild(game);

    game->addChild(make<ColorLayer>(Color4{34, 18, 16, 255}, design));
    text(game, "群雄逐鹿", 44, {240, 745});
    text(game, "Sprites, text and touch · 精灵、文字与触摸", 15, {240, 705}, {200, 190, 180});

    const std::pair<const char*, Color> banners[] = {
        {"魏", {50, 70, 140}}, {"蜀", {40, 110, 60}}, {"吴", {150, 45, 35}}};
    float x = 110;
    for (const auto& [name, color] : banners) {
      auto* banner = make<Sprite>(plate(90, 120, color));
      text(banner, name, 56, {45, 60});
      banner->setPosition(x, 610);
      // The two turns cancel out, so the banner sways for ever without drifting.
      banner->run(act::repeatForever(act::sequence(act::rotateBy(1, 6), act::rotateBy(1, -6))));
      game->addChild(banner);
      x += 130;
    }

    auto* beacon = make<Beacon>();
    beacon->setPosition(70, 470);
    game->addChild(beacon);
    // The scene does without the fire when its file can't be loaded.
    if (auto* fire = ParticleSystem::fromFile("MainLayer/view/fire_L_01.plist")) {
      fire->setPosition(410, 450);
      game->addChild(fire);
    }

    auto* rows = make<Rows>(Size{240, 200}, std::vector<std::string>{"诸葛亮", "关羽", "张飞", "赵云", "马超", "黄忠",
                                                                     "姜维", "魏延", "庞统", "法正"});
    rows->setPosition(120, 320);
    game->addChild(rows);

    auto* name = make<TextField>("请输入名字", "", 22);
    name->setPosition(330, 240);
    game->addChild(name);
    addMenu(game, button("起名", {name, [name] { name->attachKeyboard(); }}), {150, 240});
    // A new pop-up for each tap; order 10 puts it above the other children, which are added
    // without one.
    addMenu(game, button("出征", {game, [game] { game->addChild(make<PopUp>(), 10); }}), {240, 130});
  }
};

}  // namespace

engine::Scene* makeShowcase() { return make<Showcase>(); }

// Shows one picture unscaled in the middle of a scene. Returns null when it can't be loaded, which
// the caller has to check.
engine::Scene* makePictureScene(const std::string& file) {
  Sprite* picture = Sprite::fromFile(file);
  if (!picture) return nullptr;
  auto* scene = make<Scene>();
  picture->setPosition(scene->getContentSize().width / 2, scene->getContentSize().height / 2);
  scene->addChild(picture);
  return scene;
}
