/*
 * Simulates and draws particles from settings that are read once per plist path. fromFile builds a
 * Description, which the systems of that path share unchanged, and hands out an autoreleased
 * system. Each update ages and moves the living particles, drops the expired ones and then lets
 * emit add new ones, whose random start and end values become rates per second. draw only reads
 * that state and gives the renderer one quad per particle.
 */
#include "engine/Particles.h"

#include <array>
#include <numbers>
#include <random>
#include <unordered_map>

#include "engine/Driver.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Plist.h"
#include "engine/Renderer.h"

namespace engine {
namespace {

constexpr float degree = std::numbers::pi_v<float> / 180;
constexpr int mostParticles = 5000;

// Between −1 and 1. A sequence of its own, so that pictures of a run can be compared.
float spread() {
  // Seeded by default, so each run gets the same numbers. All systems draw from this one sequence:
  // adding, dropping or reordering pick calls changes the particles that follow.
  static std::minstd_rand numbers;
  return std::uniform_real_distribution<float>(-1, 1)(numbers);
}

struct Varied {
  float value = 0, variance = 0;
  // A value of 10 with variance 2 gives 8 to 12. The result may be negative, so callers clamp
  // where that would not do.
  float pick() const { return value + variance * spread(); }
};

using Tint = std::array<float, 4>;  // red, green, blue, alpha 0..1

}  // namespace

struct ParticleSystem::Description {
  Description(const Plist& plist, Texture* texture);

  int most;        // at one time
  float duration;  // of emission; negative: for ever
  bool radial;     // circles about the source instead of flying
  Varied life, startSize, endSize, startRotation, endRotation, angle;
  bool keepsSize;
  std::array<Varied, 4> startColor, endColor;
  Vec2 source, sourceVariance;
  // Flying
  Vec2 gravity;
  Varied speed, pull, swirl;  // pull: away from the source; swirl: across that
  // Circling
  Varied startRadius, endRadius, turn;
  Blend blend;
  Ref<Texture> texture;
};

ParticleSystem::Description::Description(const Plist& plist, Texture* texture) : texture(texture) {
  const auto number = [&](const char* key) { return plist[key].number(); };
  const auto varied = [&](const std::string& key) {
    return Varied{plist[key].number(), plist[key + "Variance"].number()};
  };
  const auto color = [&](const std::string& key) {
    return std::array{varied(key + "Red"), varied(key + "Green"), varied(key + "Blue"), varied(key + "Alpha")};
  };
  // Clamped before the cast, since a float beyond the range of int has no defined conversion.
  most = static_cast<int>(std::clamp(number("maxParticles"), 0.f, float{mostParticles}));
  duration = number("duration");
  radial = number("emitterType") == 1;
  life = {number("particleLifespan"), number("particleLifespanVariance")};
  startSize = varied("startParticleSize"), endSize = varied("finishParticleSize");
  // Judged before variance is applied: a finish size of −1 keeps the start size for life, while 0
  // makes particles shrink.
  keepsSize = endSize.value < 0;
  startRotation = varied("rotationStart"), endRotation = varied("rotationEnd");
  angle = varied("angle");
  startColor = color("startColor"), endColor = color("finishColor");
  source = {number("sourcePositionx"), number("sourcePositiony")};
  sourceVariance = {number("sourcePositionVariancex"), number("sourcePositionVariancey")};
  gravity = {number("gravityx"), number("gravityy")};
  speed = varied("speed"), pull = varied("radialAcceleration"), swirl = varied("tangentialAcceleration");
  // Circling particles begin at maxRadius and end at minRadius, whichever of the two is larger.
  startRadius = varied("maxRadius"), endRadius = varied("minRadius"), turn = varied("rotatePerSecond");
  constexpr int one = 1;
  blend = number("blendFuncDestination") == one ? Blend::additive : Blend::normal;
}

struct ParticleSystem::Particle {
  float left;            // seconds to live
  Vec2 birth;            // where the source was then, in window pixels
  Vec2 at;               // from the source
  float size, growth;    // and what it gains a second
  float rotation, spin;  // degrees clockwise
  Tint color, fade;
  Vec2 velocity;  // flying
  float pull, swirl;
  float angle, turn;  // circling; radians
  float radius, widening;

  void move(float dt, const Description& description);
};

void ParticleSystem::Particle::move(float dt, const Description& description) {
  if (description.radial) {
    angle += turn * dt;
    radius += widening * dt;
    // The angle points from the particle to the source: angle 0 and radius 10 give (−10, 0).
    at = Vec2{std::cos(angle), std::sin(angle)} * -radius;
  } else {
    const float distance = at.length();
    // Exactly on the source there is no direction; zero keeps the division out, and gravity alone
    // acts.
    const Vec2 outwards = distance > 0 ? at * (1 / distance) : Vec2();
    // Outwards turned by a quarter: (1, 0) becomes (0, 1).
    const Vec2 across{-outwards.y, outwards.x};
    velocity = velocity + (outwards * pull + across * swirl + description.gravity) * dt;
    at = at + velocity * dt;
  }
  size = std::max(0.f, size + growth * dt);
  rotation += spin * dt;
  for (size_t i = 0; i < color.size(); ++i) color[i] += fade[i] * dt;
}

ParticleSystem* ParticleSystem::fromFile(const std::string& plist) {
  static auto* known = new std::unordered_map<std::string, std::shared_ptr<const Description>>;
  // A failure below leaves this entry null, so the next call for the same path tries again.
  auto& description = (*known)[plist];
  if (!description) {
    const auto xml = files::read(plist);
    const Plist values = Plist::parse(xml.value_or(""));
    if (values.entries.empty()) {
      reportMissing(plist);
      log("%s: %s", plist.c_str(), xml ? "damaged particle system" : "no such particle system");
      return nullptr;
    }
    const std::string& picture = values["textureFileName"].text;
    // The picture is looked up beside its plist: "fx/fire.plist" and "spark.png" give
    // "fx/spark.png". Without a slash, rfind's npos plus 1 wraps to 0 and the folder is empty.
    Texture* texture =
        files::isSafeName(picture) ? textures::load(plist.substr(0, plist.rfind('/') + 1) + picture) : nullptr;
    if (!texture) return nullptr;
    description = std::make_shared<Description>(values, texture);
  }
  auto* system = new ParticleSystem(description);
  system->autorelease();
  return system;
}

// The blend is read through the member, as the parameter has been moved from by then. This relies
// on description_ being declared before blend_.
ParticleSystem::ParticleSystem(std::shared_ptr<const Description> description)
    : description_(std::move(description)), blend_(description_->blend) {
  particles_.reserve(description_->most);
  setPosition(description_->source);
}

// Defined here because destroying the vector needs the complete Particle type.
ParticleSystem::~ParticleSystem() = default;

int ParticleSystem::particleCount() const { return static_cast<int>(particles_.size()); }

void ParticleSystem::stopSystem() { active_ = false; }

void ParticleSystem::resetSystem() {
  particles_.clear();
  elapsed_ = emission_ = 0;
  active_ = true;
}

void ParticleSystem::onEnter() {
  Node::onEnter();
  scheduleUpdate();
}

void ParticleSystem::emit() {
  const Description& d = *description_;
  Particle p{};
  // The lower bound keeps the division below finite when variance takes a life to zero or less.
  p.left = std::max(0.01f, d.life.pick());
  const float perSecond = 1 / p.left;
  p.birth = toWorld({});
  p.at = {d.sourceVariance.x * spread(), d.sourceVariance.y * spread()};
  p.size = std::max(0.f, d.startSize.pick());
  // From size 10 to 30 in a life of 2 seconds is a growth of 10 a second.
  if (!d.keepsSize) p.growth = (std::max(0.f, d.endSize.pick()) - p.size) * perSecond;
  p.rotation = d.startRotation.pick();
  p.spin = (d.endRotation.pick() - p.rotation) * perSecond;
  for (size_t i = 0; i < p.color.size(); ++i) {
    p.color[i] = std::clamp(d.startColor[i].pick(), 0.f, 1.f);
    // Both ends are clamped before the rate is taken, so the fade reaches its end colour just as
    // the life runs out.
    p.fade[i] = (std::clamp(d.endColor[i].pick(), 0.f, 1.f) - p.color[i]) * perSecond;
  }
  p.angle = d.angle.pick() * degree;
  p.velocity = Vec2{std::cos(p.angle), std::sin(p.angle)} * d.speed.pick();
  p.pull = d.pull.pick(), p.swirl = d.swirl.pick();
  p.turn = d.turn.pick() * degree;
  p.radius = d.startRadius.pick();
  p.widening = (d.endRadius.pick() - p.radius) * perSecond;
  particles_.push_back(p);
}

void ParticleSystem::update(float dt) {
  const Description& d = *description_;
  for (Particle& particle : particles_) {
    particle.left -= dt;
    particle.move(dt, d);
  }
  std::erase_if(particles_, [](const Particle& particle) { return particle.left <= 0; });

  if (active_) {
    // Births owed, fractions included: at most 100 particles living 2 seconds make 50 a second, or
    // 5 for a dt of 0.1. Without a positive life the full number is owed in each update.
    emission_ += d.life.value > 0 ? dt * d.most / d.life.value : d.most;
    for (; emission_ >= 1 && particleCount() < d.most; --emission_) emit();
    // A full system can't pay what it owes; the cap keeps that from piling up and bursting out
    // once there is room.
    emission_ = std::min(emission_, 1.f);
    elapsed_ += dt;
    // Checked after emitting, so even a duration of 0 gets one update's share of particles.
    if (d.duration >= 0 && elapsed_ >= d.duration) stopSystem();
  }
  // Kept last, because the parent may hold the last reference to this system.
  if (!active_ && particles_.empty() && autoRemove_) removeFromParent();
}

void ParticleSystem::draw(Renderer& renderer) {
  const Transform& world = worldTransform();
  const auto byte = [](float part) { return static_cast<uint8_t>(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); };
  const float opacity = getOpacity() / 255.f;
  for (const Particle& p : particles_) {
    Transform place = world;
    // Only the origin is replaced; the system's present rotation and scale still apply to
    // particles born earlier.
    if (positions_ == Positions::free) place.tx = p.birth.x, place.ty = p.birth.y;
    const float c = std::cos(p.rotation * degree), s = std::sin(p.rotation * degree);
    renderer.quad(place * Transform{c, -s, s, c, p.at.x, p.at.y}, {-p.size / 2, -p.size / 2, p.size, p.size},
                  description_->texture, {0, 0, 1, 1},
                  {byte(p.color[0]), byte(p.color[1]), byte(p.color[2]), byte(p.color[3] * opacity)}, blend_);
  }
}

}  // namespace engine
