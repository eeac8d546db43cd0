/*
 * Turns the engine by hand for one test: setup opens the view with an empty scene, and step then
 * draws frames of one fixed length. Finding and tapping by name draw a frame first, so they meet
 * the test's latest changes; touches by coordinates go straight to the driver.
 */
#include "support/Stage.h"

#include <cstdlib>

#include "engine/Window.h"

using namespace engine;

void Stage::SetUp() {
  // One window serves the whole program; view, scene and driver are new for each test.
  static Window window(480, 800, "test");
  clock::setMode(clock::Mode::manual);
  if (const char* package = std::getenv("GAME_PACKAGE")) files::setPackagePath(package);
  files::setWritablePath(folder_.path);
  settings::reload();
  Director& director = Director::get();
  director.openView(window.size());
  director.renderer().setWindowDrawn(false);  // pictures ask for it
  director.runScene(scene = make<Scene>());
  driver = std::make_unique<Driver>();
  driver->step = [this] { step(); };
  driver->readCaptions("captions.csv");
  step();
  takeMissing();
}

void Stage::TearDown() {
  driver.reset();
  Director::get().shutdown();
  settings::reload();  // waits for what is being written to the folder
}

void Stage::step(int frames) {
  while (frames-- > 0) Director::get().frame(static_cast<float>(Director::get().frameInterval()));
}

// Rounds up, so at least that time passes: at 60 frames a second, 0.02 s takes 2 frames.
void Stage::pass(float seconds) { step(static_cast<int>(std::ceil(seconds / Director::get().frameInterval()))); }

Node* Stage::find(const std::string& what) {
  step();
  return driver->find(what);
}

void Stage::tap(const std::string& what) {
  step();
  std::string error;
  EXPECT_TRUE(driver->tap(what, &error)) << error;
}

void Stage::tap(float x, float y) { driver->tap(Vec2{x, y}); }
void Stage::drag(Vec2 from, Vec2 to, float seconds) { driver->drag(from, to, seconds); }
void Stage::type(const std::string& text) { driver->type(text); }

std::string Stage::shot(const std::string& name) {
  const std::string path = std::filesystem::current_path() / (name + ".png");
  EXPECT_TRUE(driver->shot(path));
  return path;
}

Color4 Stage::pixel(float x, float y) {
  const Image image = driver->look();
  // Rows count from the bottom: in an image 800 high, y = 0 reads row 799. A pixel takes four
  // values.
  const size_t at = size_t{4} * ((image.height - 1 - static_cast<int>(y)) * image.width + static_cast<int>(x));
  return {image.pixels.at(at), image.pixels.at(at + 1), image.pixels.at(at + 2), image.pixels.at(at + 3)};
}
