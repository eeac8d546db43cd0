/*
 * Pushes hand-made SDL events through a window and compares what reaches an InputSink, written
 * down as words. Each event goes through receive(), which queues it, pumps once into fresh Notes
 * and keeps the pump's answer in open, so an expectation sees only what arrived since the pump
 * before. The fixture opens a window of its own beside the one that is already current, and gives
 * the GL context back when it ends.
 */
#include <gmock/gmock.h>
#include <SDL2/SDL.h>

#include "engine/Texture.h"
#include "engine/Window.h"

using namespace engine;

namespace {

// Notes what arrives, a word each.
struct Notes : InputSink {
  void touch(int phase, int id, Vec2 at) override {
    add("touch" + std::to_string(phase) + ":" + std::to_string(id) + "@" + std::to_string(int(at.x)) + "," +
        std::to_string(int(at.y)));
  }
  void text(const std::string& typed) override { add(typed == "\n" ? "enter" : typed); }
  void deleteBack() override { add("delete"); }
  void back() override { add("back"); }
  void pause(bool paused) override { add(paused ? "pause" : "resume"); }
  void add(const std::string& note) { all += (all.empty() ? "" : " ") + note; }
  std::string all;
};

class WindowTest : public testing::Test {
 protected:
  // The window goes first, then the former context becomes current again, and only then do the
  // textures hear of the change.
  ~WindowTest() override {  // other tests go on in theirs
    window.reset();
    SDL_GL_MakeCurrent(otherWindow_, otherContext_);
    textures::contextChanged();
  }
  std::string receive(const SDL_Event& event) {
    SDL_Event copy = event;
    SDL_PushEvent(&copy);
    Notes notes;
    open = window->pump(notes);
    return notes.all;
  }
  static SDL_Event key(SDL_Keycode code) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = code;
    return event;
  }

 private:
  // Members are initialised in the order they are declared, so these two must stand before window:
  // they are read while the former window is still current.
  SDL_Window* otherWindow_ = SDL_GL_GetCurrentWindow();
  SDL_GLContext otherContext_ = SDL_GL_GetCurrentContext();

 protected:
  std::unique_ptr<Window> window = std::make_unique<Window>(200, 100, "test");
  bool open = true;
};

TEST_F(WindowTest, HandsInputOn) {
  Notes ignored;
  // Whatever was queued while the window opened goes to a sink nobody reads, or it would turn up
  // in the first expectation.
  window->pump(ignored);
  EXPECT_EQ(window->size(), Size(200, 100));
  EXPECT_TRUE(window->isHeadless());

  SDL_Event event{};
  event.type = SDL_MOUSEBUTTONDOWN;
  event.button.button = SDL_BUTTON_LEFT;
  event.button.x = 20, event.button.y = 10;
  EXPECT_EQ(receive(event), "touch0:0@20,90");  // from the lower left corner
  event.button.button = SDL_BUTTON_RIGHT;
  EXPECT_EQ(receive(event), "");
  event = {};
  event.type = SDL_MOUSEMOTION;
  event.motion.x = 30;
  EXPECT_EQ(receive(event), "");  // without a button
  event.motion.state = SDL_BUTTON_LMASK;
  EXPECT_EQ(receive(event), "touch1:0@30,100");
  event = {};
  event.type = SDL_FINGERUP;
  event.tfinger.fingerId = 2;
  // SDL gives fingers as fractions of the window: 0.5 * 200 = 100, and 100 - 0.25 * 100 = 75 from
  // below. Finger 2 arrives as 3, since 0 is the mouse.
  event.tfinger.x = 0.5f, event.tfinger.y = 0.25f;
  EXPECT_EQ(receive(event), "touch2:3@100,75");

  event = {};
  event.type = SDL_TEXTINPUT;
  std::strcpy(event.text.text, "关羽");
  EXPECT_EQ(receive(event), "关羽");
  EXPECT_EQ(receive(key(SDLK_BACKSPACE)), "delete");
  EXPECT_EQ(receive(key(SDLK_RETURN)), "enter");
  EXPECT_EQ(receive(key(SDLK_ESCAPE)), "back");
  EXPECT_EQ(receive(key(SDLK_a)), "");

  event = {};
  event.type = SDL_WINDOWEVENT;
  event.window.event = SDL_WINDOWEVENT_MINIMIZED;
  EXPECT_EQ(receive(event), "pause");
  event.window.event = SDL_WINDOWEVENT_RESTORED;
  EXPECT_EQ(receive(event), "resume");
  EXPECT_TRUE(open);
  event = {};
  event.type = SDL_QUIT;
  receive(event);
  EXPECT_FALSE(open);
}

}  // namespace
