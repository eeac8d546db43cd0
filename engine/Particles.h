// A particle system from a plist: gravity and radius kinds. A finished one removes itself when asked to.
#pragma once

#include <memory>
#include <vector>

#include "engine/Sprite.h"

namespace engine {

class ParticleSystem : public Node {
 public:
  static ParticleSystem* fromFile(const std::string& plist);  // null when it can't be read; descriptions are cached
  ~ParticleSystem() override;

  void stopSystem();   // no new particles; those alive go on
  void resetSystem();  // from the beginning
  bool isActive() const { return active_; }
  int particleCount() const;
  void setAutoRemove(bool remove) { autoRemove_ = remove; }
  void setBlend(Blend blend) { blend_ = blend; }
  // free: particles stay where they were born when the system moves; grouped: they move along.
  enum class Positions { free, grouped };
  void setPositions(Positions positions) { positions_ = positions; }

  void onEnter() override;
  void update(float dt) override;
  void draw(Renderer& renderer) override;

 private:
  struct Description;
  struct Particle;
  explicit ParticleSystem(std::shared_ptr<const Description> description);
  void emit();
  std::shared_ptr<const Description> description_;
  std::vector<Particle> particles_;
  float elapsed_ = 0, emission_ = 0;
  bool active_ = true, autoRemove_ = false;
  Positions positions_ = Positions::free;
  Blend blend_;
};

}  // namespace engine
