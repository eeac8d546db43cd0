/*
 * Opens an SDL window with an OpenGL ES 2 context and turns SDL's events into calls of an
 * `InputSink`. The constructor sets up SDL through `Impl`, which owns the window and the context
 * and takes them down again. `pump` empties the event queue and is meant to be called again and
 * again, with `swap` showing what has been drawn in between. Mouse and fingers both end in
 * `pixelAt`, so the sink gets one kind of position from either.
 */
#include "engine/Window.h"

#include <SDL2/SDL.h>

#include <cstdlib>
#include <memory>
#include <stdexcept>
#include <string_view>

#include "engine/Texture.h"

namespace engine {
namespace {

// The values are the phase numbers that `InputSink::touch` expects, so their order matters.
enum Phase { began, moved, ended };

// A variable that is set but empty counts as unset.
bool isSet(const char* variable) {
  const char* value = std::getenv(variable);
  return value && *value;
}

[[noreturn]] void fail(const char* what) { throw std::runtime_error(std::string(what) + ": " + SDL_GetError()); }

}  // namespace

struct Window::Impl {
  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;

  Impl(int width, int height, const std::string& title);
  // Also runs when `Window` gives up for lack of a context, so either pointer may still be null.
  // The context goes before the window it was made for.
  ~Impl() {
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }
  Vec2 pixels() const {  // the size of the picture
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }
  // Turns y over, since SDL counts from the top: (0.25, 0.25) in a picture of 480 by 800 becomes
  // (120, 600).
  Vec2 pixelAt(float x, float y) const { return {x * pixels().x, (1 - y) * pixels().y}; }  // 0..1 from the top left
  void mouse(Phase phase, int x, int y, InputSink& sink) const;
  void key(const SDL_Keysym& key, InputSink& sink) const;
};

Window::Impl::Impl(int width, int height, const std::string& title) {
  // Without this SDL would fail to start where there is no display. A driver named in the
  // environment takes precedence. Hints have to be set before the video part starts.
  if (!isSet("SDL_VIDEODRIVER") && !isSet("DISPLAY") && !isSet("WAYLAND_DISPLAY"))
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  SDL_SetHint("SDL_VIDEO_X11_FORCE_EGL", "1");  // GLX often has no ES contexts
  // Otherwise SDL would report a finger as a mouse too, and the sink would get each touch twice.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  // SDL would turn Ctrl-C into an `SDL_QUIT` event; this way the signal keeps its usual effect.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("No display");

  // SDL reads these when it makes the window and the context, so they must come before both.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
  window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                            SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
  // A failure here leaves `context` null, which the constructor of `Window` turns into the
  // exception.
  if (window) context = SDL_GL_CreateContext(window);
}

void Window::Impl::mouse(Phase phase, int x, int y, InputSink& sink) const {
  // Mouse positions are in window units, which can be coarser than pixels: at 120 of 480 units, a
  // picture 960 pixels wide gives x = 240.
  int width = 1, height = 1;
  SDL_GetWindowSize(window, &width, &height);
  sink.touch(phase, 0, pixelAt(static_cast<float>(x) / width, static_cast<float>(y) / height));
}

void Window::Impl::key(const SDL_Keysym& key, InputSink& sink) const {
  switch (key.sym) {
    case SDLK_BACKSPACE:
      return sink.deleteBack();
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      return sink.text("\n");
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
      return sink.back();
    case SDLK_v:
      if (key.mod & KMOD_CTRL) {
        // The text belongs to the caller and must go back through `SDL_free`.
        const std::unique_ptr<char, decltype(&SDL_free)> pasted(SDL_GetClipboardText(), SDL_free);
        if (pasted && *pasted) sink.text(pasted.get());
      }
  }
}

Window::Window(int width, int height, const std::string& title) {
  auto impl = std::make_unique<Impl>(width, height, title);
  if (!impl->context) fail("No OpenGL ES 2 context");
  // Released only after the check: until then the `unique_ptr` cleans up if the constructor
  // throws.
  impl_ = impl.release();
  // Waits for the screen's refresh only where there is a screen. The interval applies to the
  // current context, which `SDL_GL_CreateContext` has just set.
  SDL_GL_SetSwapInterval(isHeadless() ? 0 : 1);
  textures::contextChanged();
}

Window::~Window() { delete impl_; }

bool Window::pump(InputSink& sink) {
  for (SDL_Event event; SDL_PollEvent(&event);) {
    const auto finger = [&](Phase phase) {
      // Moved up by one because the mouse is finger 0. SDL gives finger positions as 0 to 1
      // already.
      sink.touch(phase, static_cast<int>(event.tfinger.fingerId) + 1, impl_->pixelAt(event.tfinger.x, event.tfinger.y));
    };
    const auto& button = event.button;
    switch (event.type) {
      case SDL_QUIT:
        // Events behind this one stay in the queue.
        return false;
      case SDL_MOUSEBUTTONDOWN:
        if (button.button == SDL_BUTTON_LEFT) impl_->mouse(began, button.x, button.y, sink);
        break;
      case SDL_MOUSEMOTION:
        // A mouse also moves with no button down, which a finger can't do, so such motion is
        // dropped.
        if (event.motion.state & SDL_BUTTON_LMASK) impl_->mouse(moved, event.motion.x, event.motion.y, sink);
        break;
      case SDL_MOUSEBUTTONUP:
        if (button.button == SDL_BUTTON_LEFT) impl_->mouse(ended, button.x, button.y, sink);
        break;
      case SDL_FINGERDOWN:
        finger(began);
        break;
      case SDL_FINGERMOTION:
        finger(moved);
        break;
      case SDL_FINGERUP:
        finger(ended);
        break;
      case SDL_TEXTINPUT:
        sink.text(event.text.text);
        break;
      case SDL_KEYDOWN:
        impl_->key(event.key.keysym, sink);
        break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) sink.pause(true);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED) sink.pause(false);
    }
  }
  return true;
}

void Window::swap() { SDL_GL_SwapWindow(impl_->window); }

bool Window::isHeadless() const {
  const char* driver = SDL_GetCurrentVideoDriver();
  return driver && (std::string_view(driver) == "offscreen" || std::string_view(driver) == "dummy");
}

Size Window::size() const { return {impl_->pixels().x, impl_->pixels().y}; }

}  // namespace engine
