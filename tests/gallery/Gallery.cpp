/*
 * Keeps a map from page names to build functions and shows one page at a time. Page objects enter
 * themselves while static objects are set up; later a script's open command, a tap in the contents
 * or the back key calls open, which makes a fresh scene with the game's layers and a foot label,
 * then runs the build function on the middle layer. The app passes frames, touches and typed text
 * on to the director and the keyboard.
 */
#include "Gallery.h"

#include <map>

#include "app/flow/StateManager.h"
#include "net/NetManager.h"
#include "runner/App.h"
#include "runner/Script.h"

namespace {

// A static inside the function exists from its first use, so a Page in another source can register
// whatever the order in which the sources are initialised.
std::map<std::string, Page::Build>& pages() {
  static std::map<std::string, Page::Build> all;
  return all;
}

Weak<Label> foot;

// An unknown name throws before anything is replaced, so the current page stays.
void open(const std::string& name) {
  const auto page = pages().find(name);
  if (page == pages().end()) throw std::runtime_error("there is no page " + name);
  auto* scene = make<Scene>();
  g_gameLayer = addDesignLayer(scene);
  place(g_gameLayer, Sprite::fromFile("BG_01.png"), {240, 400});
  g_gameMidBg = place(g_gameLayer, make<Layer>(), {0, 0});
  foot = place(g_gameLayer, makeText("", 16), {240, 12}, 100);
  Director::get().runScene(scene);
  // Built last, so that the page finds the layers set, its scene handed over and a foot for say to
  // write on.
  page->second(g_gameMidBg);
}

// Without a script: the names of all pages.
const Page contents("contents", [](Layer* page) {
  float y = 760;
  for (const auto& [name, build] : pages()) {
    auto* item = make<MenuItemLabel>(makeText(name, 24), Callback<MenuItem*>{page, [name] { open(name); }});
    place(page, OwnCCMenu::menuWithItems({item}), {240, y -= 34});
  }
});

class GalleryApp : public App {
 public:
  GalleryApp() {
    script::commands()["open"] = [](const script::Arguments& words) { open(words.at(0)); };
  }
  void start(Size view) override {
    Director::get().openView(view);
    files::addSearchPath(files::writablePath() + "Resources/");
    fitScreen(view);
    textures::loadSheet("shareUI.plist");
    open("contents");
  }
  void frame() override { Director::get().frame(); }
  // The game and the network go first, while the director still works; its shutdown comes last.
  void stop() override {
    stateManager::getInstance()->releaseGame();
    NetManager::deleteInstance();
    deleteLastingSingletons();
    g_gameLayer = g_gameMidBg = nullptr;
    Director::get().shutdown();
  }

  void touch(int phase, int id, Vec2 position) override {
    auto& touches = Director::get().touches();
    if (phase == 0)
      touches.began(id, position);
    else if (phase == 1)
      touches.moved(id, position);
    else if (phase == 2)
      touches.ended(id, position);
    else
      touches.cancelled(id);
  }
  void text(const std::string& typed) override { keyboard::insert(typed); }
  void deleteBack() override { keyboard::deleteBack(); }
  void back() override { open("contents"); }
  void pause(bool paused) override { paused ? Director::get().pause() : Director::get().resume(); }
};

}  // namespace

std::unique_ptr<App> makeApp(const Options&) { return std::make_unique<GalleryApp>(); }

// A second page with the same name replaces the first.
Page::Page(const std::string& name, Build build) { pages()[name] = std::move(build); }

Label* note(Node* page, const std::string& words, Vec2 position) {
  return place(page, makeText(words, 13, {230, 220, 190}), position, {0, 0.5f});
}

void say(const std::string& words) {
  if (foot) foot->setString(words);
}
