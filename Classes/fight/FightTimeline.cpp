/*
 * Translates films and effects, given in steps, into sprites and actions that actionVectorLayer
 * plays in seconds. effect() sends its films through film() and project(), which set up a sprite,
 * mirror it for the side that strikes and let a Projection move it frame by frame. show() and
 * animate() convert the steps with the speed in effect at the time of the call, so a later change
 * of speed leaves what is already laid out alone.
 */
#include "fight/FightTimeline.h"

#include "app/MusicManager.h"
#include "fight/FightSpeed.h"
#include "ui/Layout.h"

using fightSpeed::steps;

namespace {

constexpr float oldSheetScale = 1.5f;

Vec2 flipped(Vec2 offset, int flip) {
  return {flip & flipX ? -offset.x : offset.x, flip & flipY ? -offset.y : offset.y};
}

// Sprites are sorted by the sheet their texture comes from; a texture that isn't listed goes to
// the upper level.
int levelOf(const Sprite* picture) {
  static constexpr std::pair<const char*, int> sheets[] = {{"fight/fightAnim.png", actionVectorLayer::mid},
                                                           {"fight/fightAnim2.png", actionVectorLayer::mid2},
                                                           {"fight/fightAnimNew.png", actionVectorLayer::mid3}};
  const std::string texture = picture->getTexture() ? picture->getTexture()->name() : "";
  for (const auto& [sheet, level] : sheets)
    if (texture == sheet) return level;
  return actionVectorLayer::up;
}

// A value that glides through a list, one entry a step; the last one holds.
template <class T>
T valueAt(const std::vector<T>& list, float time) {
  // For {0, 10, 20} the time 1.25 gives 12.5, and from 2 on it stays 20. The list must not be
  // empty, since size() - 1 would wrap around.
  const auto entry = [&](size_t step) { return list[std::min(step, list.size() - 1)]; };
  const size_t step = static_cast<size_t>(time);
  return entry(step) + (entry(step + 1) - entry(step)) * (time - step);
}

// A frame of a sheet, or a whole file.
SpriteFrame* frameOf(const std::string& name) {
  if (name.find('/') == std::string::npos) return textures::frame(name);
  Texture* texture = textures::load(name);
  if (!texture) return nullptr;
  auto* frame = make<SpriteFrame>();
  frame->name = name;
  frame->texture = texture;
  frame->rect = {{0, 0}, texture->size()};
  frame->fullSize = texture->size();
  return frame;
}

}  // namespace

// Shows a film on a sprite.
class Projection final : public IntervalAction {
 public:
  Projection(const Film& film, int flip, Vec2 home)
      : IntervalAction(steps(film.names().size())), film_(film), flip_(flip), home_(home) {
    for (const std::string& name : film.names()) frames_.emplace_back(frameOf(name));
    auto& scale = film_.scales;
    if (scale.empty()) scale = {film.pictures.starts_with("TX_") ? oldSheetScale : 1};
    auto& opacity = film_.opacities;
    // Has to be found out before the filling below changes the list.
    const bool fades = !opacity.empty() && opacity.back() < 255;
    // Given opacities belong to the last frames: {200, 100} for five frames becomes 255, 255, 255,
    // 200, 100. The entry added after them is what the last frame glides towards.
    if (opacity.size() < frames_.size()) opacity.insert(opacity.begin(), frames_.size() - opacity.size(), 255);
    opacity.push_back(fades ? 0 : 255);
  }
  void show(Sprite* sprite, float time) const {
    // At the end of the action time equals the number of frames, one past the last index.
    SpriteFrame* frame = frames_[std::min(static_cast<size_t>(time), frames_.size() - 1)];
    if (frame && frame != sprite->getFrame()) sprite->setFrame(frame);
    sprite->setScale(valueAt(film_.scales, time));
    sprite->setOpacity(static_cast<int>(valueAt(film_.opacities, time)));
    const Vec2 path = film_.way.empty() ? Vec2() : valueAt(film_.way, time);
    sprite->setPosition(home_ + flipped(film_.speed * time + path, flip_));
    sprite->setRotation(film_.rotation + film_.rotationSpeed * time);
  }
  void update(float progress) override { show(static_cast<Sprite*>(target_), progress * frames_.size()); }
  Action* copy() const override { return make<Projection>(film_, flip_, home_); }

 private:
  Film film_;
  int flip_;
  Vec2 home_;
  std::vector<Ref<SpriteFrame>> frames_;  // null: missing, what stands in for it stays
};

void FightTimeline::show(Node* node, float start, float length, int level, int z) {
  SetFrames(node, z, nullptr, steps(start), steps(start + length), nullptr, level);
}

void FightTimeline::animate(Node* node, float start, Action* action, int level, int z) {
  SetFrames(node, z, nullptr, steps(start), 0, action, level);
}

// The empty node only carries the action, as the timeline plays actions on nodes.
void FightTimeline::call(float at, Callback<> call) { animate(make<Node>(), at, act::call(std::move(call))); }

void FightTimeline::sound(float at, int track) {
  call(at, [track] { MusicManager::getInstance()->play(track, 1); });
}

void FightTimeline::film(const Film& film, float start, Vec2 point, int z) {
  project(film, start, point, z, 0);
  if (film.twins & flipX) project(film, start, point, z, flipX);
  if (film.twins & flipY) project(film, start, point, z, flipY);
  // A film with both twins shows four pictures: plain, mirrored in x, in y, and in both.
  if (film.twins == (flipX | flipY)) project(film, start, point, z, film.twins);
}

void FightTimeline::project(const Film& film, float start, Vec2 point, int z, int twin) {
  const std::vector<std::string> names = film.names();
  Sprite* sprite = names.empty() ? nullptr : makePicture(names[0]);
  if (!sprite) return;
  // Combined by exclusive or, so two mirrorings along the same axis cancel out: a film flipped in
  // x and turned in x looks plain again.
  const int turn = side < 0 ? film.turns : 0, flip = film.flips ^ turn ^ twin;
  const Vec2 middle{0.5f, 0.5f};
  // The anchor is mirrored about the middle of the picture: (0.5, 0) becomes (0.5, 1) when flipped
  // in y.
  sprite->setAnchorPoint(flipped(film.anchorPoint - middle, turn ^ twin) + middle);
  if (turn && film.anchorWhenTurned) sprite->setAnchorPoint(*film.anchorWhenTurned);
  sprite->setFlipX(flip & flipX);
  sprite->setFlipY(flip & flipY);
  if (film.isOnScreen) point = {VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f};
  // The twin isn't passed on: twins move along the same path and differ in anchor and flip only.
  // The lead changes direction with the side, the offset doesn't.
  auto* projection = make<Projection>(film, turn, point + film.offset + film.lead * side);
  // Gives the sprite its first scale, opacity and place before the action has run.
  projection->show(sprite, 0);
  animate(sprite, start + film.start, act::sequence(projection, act::hide()),
          film.level < 0 ? levelOf(sprite) : film.level, z + film.zOrder);
}

float FightTimeline::effect(const FightEffect& effect, float start, Vec2 point, int z) {
  for (const Film& film : effect.films) this->film(film, start, point, z);
  if (effect.sound) sound(start + 1, effect.sound);
  if (effect.voice) call(start + 1, [file = effect.voice] { MusicManager::getInstance()->playEffect(file, 1); });
  // The length is the effect's own figure, not measured from its films; a film may run on beyond
  // it.
  return effect.steps;
}

void FightTimeline::start() {
  Play();
  framesToRest = 2;
}

void FightTimeline::update(float dt) {
  // After start() the first frame is dropped and the second advances by 0, so a long dt caused by
  // the layout doesn't skip the beginning.
  if (framesToRest == 0) return actionVectorLayer::update(dt);
  if (--framesToRest == 0) actionVectorLayer::update(0);
}

void fadeAll(Node* tree, float seconds, int opacity) {
  if (seconds > 0)
    tree->run(act::fadeTo(seconds, opacity));
  else
    tree->setOpacity(opacity);
  // Each node gets its own fade, so the children vanish along with the figure.
  for (Node* child : tree->getChildren()) fadeAll(child, seconds, opacity);
}
