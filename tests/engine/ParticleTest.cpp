/*
 * Writes particle descriptions as property lists, loads them, lets time pass and checks the
 * outcome by the number of particles or by the colours on screen. Each test states only the
 * entries that differ from a common red stream placed at (200, 200). The pictures are read as five
 * by five cells around that point. A last test reads a description from the game's package
 * instead.
 */
#include "engine/PictureTest.h"
#include "engine/Plist.h"

using namespace engine;

namespace {

class ParticleTest : public PictureTest {
 protected:
  using Values = std::map<std::string, std::string>;

  // A steady red stream; `changes` replace or add entries.
  ParticleSystem* system(const Values& changes = {}) {
    // Ten particles that live one second give a rate of ten a second; with "maxParticles" at 1 the
    // first is born after a full second.
    Values values{{"maxParticles", "10"},      {"particleLifespan", "1"},       {"duration", "-1"},
                  {"startParticleSize", "10"}, {"finishParticleSize", "-1"},    {"startColorRed", "1"},
                  {"startColorAlpha", "1"},    {"finishColorRed", "1"},         {"finishColorAlpha", "1"},
                  {"blendFuncSource", "770"},  {"blendFuncDestination", "771"}, {"textureFileName", "dot.png"}};
    for (const auto& [key, value] : changes) values[key] = value;
    std::string xml = "<plist version=\"1.0\"><dict>";
    // Every value is written as a <real>, even the name of the texture, so words can be tried
    // where numbers belong.
    for (const auto& [key, value] : values) xml += "<key>" + key + "</key><real>" + value + "</real>";
    file("dot.png", picture("w").encodePng());
    // Counts on through all tests, so each description gets a file name of its own.
    static int number = 0;
    auto* made = ParticleSystem::fromFile(file(std::to_string(number++) + ".plist", xml + "</dict></plist>"));
    // A refused description gives null, which goes back to the test with nothing added to the
    // scene.
    if (made) {
      made->setPosition(200, 200);
      scene->addChild(made);
    }
    return made;
  }
  // By default a square from 150 to 250 both ways, so that a cell is 20 points wide.
  std::string around(float size = 100) { return shown({200 - size / 2, 200 - size / 2, size, size}, 5, 5); }
};

TEST_F(ParticleTest, EmitsAtItsRateAndFinishesByItself) {
  ParticleSystem* fire = system({{"duration", "0.5"}});
  ASSERT_TRUE(fire);
  fire->setAutoRemove(true);
  // The system removes itself, after which only the weak reference may be asked.
  const Weak<ParticleSystem> watched = fire;
  pass(0.35f);
  EXPECT_NEAR(fire->particleCount(), 3, 1);
  EXPECT_TRUE(fire->isActive());
  pass(0.3f);
  EXPECT_FALSE(fire->isActive());
  // Emission ended at 0.5 s, after about five births, and all of those are still alive at 0.65 s.
  EXPECT_NEAR(fire->particleCount(), 5, 1);
  ASSERT_TRUE(watched);
  // The last particle is born by 0.5 s and dead by 1.5 s; at 1.65 s the system has gone.
  pass(1);
  EXPECT_FALSE(watched);
}

TEST_F(ParticleTest, StopsAndStartsAgain) {
  ParticleSystem* fire = system();
  pass(3);
  EXPECT_EQ(fire->particleCount(), 10);
  fire->stopSystem();
  // A little more than one lifespan, so those already flying have died out.
  pass(1.1f);
  EXPECT_EQ(fire->particleCount(), 0);
  fire->resetSystem();
  pass(0.5f);
  EXPECT_NEAR(fire->particleCount(), 5, 1);
}

TEST_F(ParticleTest, FliesOrCircles) {
  // The first particle comes after a second and is 0.9 s old.
  system({{"maxParticles", "1"}, {"speed", "40"}});
  pass(1.9f);
  EXPECT_EQ(around(), "...../...../....r/...../.....");
  scene->removeAllChildren();
  // Falls by half of 100 times 0.9 squared, about 40 points: the lowest row.
  system({{"maxParticles", "1"}, {"gravityy", "-100"}});
  pass(1.9f);
  EXPECT_EQ(around(), "...../...../...../...../..r..");
  scene->removeAllChildren();
  system({{"maxParticles", "1"},
          {"emitterType", "1"},
          {"maxRadius", "40"},
          {"minRadius", "40"},
          {"rotatePerSecond", "100"}});  // from the left, against the clock
  // Turns by 100 times 0.9 = 90 degrees, from the left of the circle to its lowest point.
  pass(1.9f);
  EXPECT_EQ(around(), "...../...../...../...../..r..");
}

TEST_F(ParticleTest, ChangesColourSizeAndRotation) {
  system({{"maxParticles", "1"}, {"finishColorRed", "0"}, {"finishColorGreen", "1"}, {"finishParticleSize", "100"}});
  // The particle is 0.05 s old, nearly all red and about 15 points wide. At 0.95 s it is nearly
  // all green and about 96 wide, enough to cover the centres of all the cells.
  pass(1.05f);
  EXPECT_EQ(around(), "...../...../..r../...../.....");
  pass(0.9f);
  EXPECT_EQ(around(), "ggggg/ggggg/ggggg/ggggg/ggggg");
}

TEST_F(ParticleTest, FreeParticlesStayWhereTheyWereBorn) {
  for (const auto positions : {ParticleSystem::Positions::free, ParticleSystem::Positions::grouped}) {
    ParticleSystem* fire = system({{"maxParticles", "1"}});
    fire->setPositions(positions);
    pass(1.1f);
    // Moves the emitter by one cell after the birth. A free particle stays behind, a grouped one
    // goes along.
    fire->setPosition(220, 200);
    EXPECT_EQ(around(), positions == ParticleSystem::Positions::free ? "...../...../..r../...../....."
                                                                     : "...../...../...r./...../.....");
    fire->removeFromParent();
  }
}

TEST_F(ParticleTest, LightAddsUp) {
  put(make<ColorLayer>(Color4{0, 255, 0, 255}, Size{480, 800}), {0, 0}, 1);
  system({{"blendFuncDestination", "1"}, {"maxParticles", "1"}});
  // The red is added to the green ground instead of covering it, which gives yellow.
  pass(1.1f);
  EXPECT_EQ(around(), "ggggg/ggggg/ggygg/ggggg/ggggg");
}

TEST_F(ParticleTest, HostileDescriptionsAreHarmless) {
  EXPECT_EQ(ParticleSystem::fromFile("nowhere.plist"), nullptr);
  EXPECT_EQ(ParticleSystem::fromFile(file("broken.plist", "<plist><dict>")), nullptr);
  EXPECT_EQ(system({{"textureFileName", "../../../etc/passwd"}}), nullptr);
  // Each value goes into all the keys below at once. The system must still load, run and draw,
  // with its number of particles kept within bounds.
  for (const std::string wild : {"1e38", "-1e38", "nan", "inf", "0", "text"}) {
    Values values;
    for (const char* key : {"maxParticles", "particleLifespan", "particleLifespanVariance", "speed",
                            "startParticleSize", "finishParticleSize", "rotationStart", "gravityx",
                            "radialAcceleration", "startColorRed", "sourcePositionVariancex"})
      values[key] = wild;
    ParticleSystem* fire = system(values);
    ASSERT_TRUE(fire);
    pass(0.1f);
    // The letters do not matter; the call makes the system draw.
    around();
    EXPECT_LE(fire->particleCount(), 5000);
    fire->removeFromParent();
  }
}

TEST(ParticleFiles, ThePackageNamesVariancesAsTheyAreRead) {
  // Needs GAME_PACKAGE to name the folder of the package.
  const auto xml = files::read(std::string(std::getenv("GAME_PACKAGE")) + "/MainLayer/view/fire_L_02.plist");
  EXPECT_GT(Plist::parse(xml.value_or(""))["tangentialAccelerationVariance"].number(), 0);
}

}  // namespace
