/*
 * Plays the strengthening of a general on a timeline: bursts over the heap of cards, then one
 * spark per card flying to him, then a glow around him. Each phase begins when the one before it
 * ends, by the shared constants below. The caller gets the running timeline back, and learns of
 * the arrival through the callback on the first spark.
 */
#include "card/StrengthenAnimation.h"

#include <cstdlib>

#include "ui/ActionVectorLayer.h"
#include "ui/Layout.h"

namespace {

struct Burst {
  const char* file;
  Vec2 position;
  Vec2 scale{1, 1};
};
// The glow begins at 2 + 1.2 = 3.2, just when the sparks land, so a change of flight moves it too.
constexpr float burstsBegin = 1, sparksBegin = 2, flight = 1.2f, glowBegins = sparksBegin + flight, glowEnds = 6.2f;
constexpr Burst bursts[] = {
    {"zhuanyuan", {240, 208}}, {"heng", {240, 208}, {2, 2}}, {"liekai2", {240, 208}}, {"H1", {240, 318}},
    {"H2", {240, 92}},         {"H11", {240, 318}},          {"H22", {240, 92}}};
constexpr Burst glows[] = {
    {"quan", {139, 496}}, {"5", {143, 494}, {1.5f, 1}}, {"16", {131, 495}}, {"17", {140, 490}}, {"lz2", {135, 496}}};
constexpr Vec2 heap{240, 208}, general{136, 502};
constexpr int manyCards = 10;

Node* makeParticles(const Burst& burst) {
  Node* particles = ParticleSystem::fromFile(std::string("Card/") + burst.file + ".plist");
  // An effect that can't be loaded becomes an empty node, so the timeline always has something to
  // hold.
  if (!particles) particles = make<Node>();
  particles->setPosition(burst.position);
  particles->setScale(burst.scale.x, burst.scale.y);
  return particles;
}

Vec2 anywhere() { return {static_cast<float>(std::rand() % 480), static_cast<float>(std::rand() % 800)}; }

}  // namespace

actionVectorLayer* initStrengthenAnimation(Layer* screen, int cards, Callback<> arrived) {
  auto* timeline = place(screen, actionVectorLayer::InitActionVectorLayer(), {0, 0});
  auto* shade = make<ColorLayer>(Color4{0, 0, 0, 64}, Size{460, 238});
  shade->setPosition(10, 82);
  timeline->SetFrames(shade, 1, nullptr, burstsBegin, sparksBegin);
  Node* last = nullptr;
  for (const Burst& burst : bursts) {
    last = makeParticles(burst);
    timeline->SetFrames(last, 1, nullptr, burstsBegin, sparksBegin);
  }
  for (int card = 0; card < cards; ++card) {
    Node* spark = makeParticles({"cai", heap});
    Action* way = act::bezierTo(flight, anywhere(), anywhere(), general);
    // All sparks start together and fly equally long, so the first can speak for all and the
    // callback runs once.
    Action* flying =
        card == 0 ? act::sequence({way, act::hide(), act::call(arrived)}) : act::sequence({way, act::hide()});
    timeline->SetFrames(spark, 1, last, sparksBegin, glowBegins, flying);
    // Changed only after the final spark, so that every spark is given the last burst and the
    // glows the last spark.
    if (card == cards - 1) last = spark;
  }
  for (const Burst& glow : glows) {
    Node* particles = makeParticles(glow);
    // Only the first glow grows, and only from 11 cards on.
    if (&glow == glows && cards > manyCards) particles->setScale(1.5f);
    timeline->SetFrames(particles, 1, cards > 0 ? last : nullptr, glowBegins, glowEnds);
  }
  timeline->Play();
  return timeline;
}
