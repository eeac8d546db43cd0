// The cost of a frame with 10,000 moving sprites, beside SDL's own renderer drawing the same. The sprites come in 32
// runs of one texture each and are so small that filling them doesn't drown the rest. The aim is 0.8 of SDL's time or
// less.
#include <benchmark/benchmark.h>
#include <GLES2/gl2.h>
#include <SDL2/SDL.h>

#include <memory>
#include <stdexcept>
#include <vector>

#include "engine/engine.h"
#include "engine/Window.h"

using namespace engine;

namespace {

constexpr int sprites = 10000, runs = 32, side = 2;
constexpr int width = 480, height = 800;

// Where sprite i is in frame n; every one has a place of its own.
Vec2 placeOf(int i, int n) {
  const float x = static_cast<float>((i * 37 + n) % (width - side));
  const float y = static_cast<float>((i * 101 + n * 3) % (height - side));
  return {x + 0.25f, y + 0.5f};
}

Image picture(int run) {
  Image image{side, side, std::vector<uint8_t>(side * side * 4, 255)};
  for (size_t i = 0; i < image.pixels.size(); i += 4) image.pixels[i] = static_cast<uint8_t>(run * 8);
  return image;
}

void engineFrame(benchmark::State& state, bool moving) {
  Window window(width, height, "engine");
  Director& director = Director::get();
  director.openView(window.size());
  auto* scene = make<Scene>();
  std::vector<Sprite*> all;
  for (int i = 0; i < sprites; ++i) {
    static std::vector<Ref<Texture>> textures;
    const int run = i * runs / sprites;
    if (run == static_cast<int>(textures.size())) textures.push_back(make<Texture>(picture(run)));
    all.push_back(make<Sprite>(textures[run].get()));
    all.back()->setAnchorPoint(0, 0);
    all.back()->setPosition(placeOf(i, 0));
    scene->addChild(all.back());
  }
  director.runScene(scene);
  int frame = 0;
  for (auto _ : state) {
    ++frame;
    if (moving)
      for (int i = 0; i < sprites; ++i) all[i]->setPosition(placeOf(i, frame));
    director.frame(1 / 60.f);
    window.swap();
    glFinish();  // a headless swap waits for nothing, and frames that nobody saw might never be drawn
  }
  state.counters["draw calls"] = director.renderer().drawCalls();
}

void movingSprites(benchmark::State& state) { engineFrame(state, true); }
void standingSprites(benchmark::State& state) { engineFrame(state, false); }

void movingSpritesSdl(benchmark::State& state) {
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");  // naming the driver would switch it off
  SDL_InitSubSystem(SDL_INIT_VIDEO);
  const std::unique_ptr<SDL_Window, decltype(&SDL_DestroyWindow)> window(
      SDL_CreateWindow("SDL", 0, 0, width, height, SDL_WINDOW_OPENGL), SDL_DestroyWindow);
  const std::unique_ptr<SDL_Renderer, decltype(&SDL_DestroyRenderer)> renderer(
      SDL_CreateRenderer(window.get(), -1, SDL_RENDERER_ACCELERATED), SDL_DestroyRenderer);
  SDL_RendererInfo info{};
  if (!renderer || SDL_GetRendererInfo(renderer.get(), &info) || std::string_view(info.name) != "opengles2") {
    state.SkipWithError("no opengles2 renderer");
    return;
  }
  std::vector<SDL_Texture*> textures;
  for (int run = 0; run < runs; ++run) {
    textures.push_back(
        SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_ABGR8888, SDL_TEXTUREACCESS_STATIC, side, side));
    SDL_UpdateTexture(textures.back(), nullptr, picture(run).pixels.data(), side * 4);
    SDL_SetTextureBlendMode(textures.back(), SDL_BLENDMODE_BLEND);
  }
  int frame = 0;
  for (auto _ : state) {
    ++frame;
    SDL_RenderClear(renderer.get());
    for (int i = 0; i < sprites; ++i) {
      const Vec2 place = placeOf(i, frame);
      const SDL_FRect rect{place.x, place.y, side, side};
      SDL_RenderCopyF(renderer.get(), textures[i * runs / sprites], nullptr, &rect);
    }
    SDL_RenderPresent(renderer.get());
    glFinish();
  }
}

BENCHMARK(movingSprites)->UseRealTime()->Unit(benchmark::kMicrosecond);
BENCHMARK(movingSpritesSdl)->UseRealTime()->Unit(benchmark::kMicrosecond);
BENCHMARK(standingSprites)->UseRealTime()->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
