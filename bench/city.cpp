// The main city's frame, which players see most: what one core spends on it has to stay under 4 ms.
//
// cityFrame is everything up to the last GL call, into a window so small that filling its pixels in software doesn't
// count; cityUpdate leaves the GL calls out.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "app/flow/GameScene.h"
#include "app/flow/StateManager.h"
#include "app/GlobalTime.h"
#include "app/SceneGlobals.h"
#include "data/hub/CCDataCenter.h"
#include "engine/Window.h"
#include "net/NetManager.h"
#include "server/Belongings.h"

static void cityFrames(benchmark::State& state, bool drawn) {
  Window window(48, 80, "city");
  files::setPackagePath(std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "package");
  files::setWritablePath(std::filesystem::temp_directory_path() / "bench-city");
  Director& director = Director::get();
  director.openView(window.size());
  director.renderer().setWindowDrawn(drawn);
  fitScreen(window.size());
  GlobalTime::getInstance()->checkTime(1700000000);
  buildGameScene();

  server::Player player;
  const server::Belongings& belongings = server::belongingsOf(player);
  LoadDataResponse load;
  *load.mutable_playervalue() = belongings.value;
  *load.mutable_teams() = belongings.teams;
  CCDataCenter::getInstance()->initializeAllData(load);
  CCDataCenter::getInstance()->initCurrentMainLayer();
  director.runScene(g_gameScene);
  for (int i = 0; i < 300; ++i) director.frame(1 / 60.f);  // until all particles fly

  for (auto _ : state) {
    director.frame(1 / 60.f);
    state.PauseTiming();
    window.swap();
    state.ResumeTiming();
  }
  state.counters["draw calls"] = director.renderer().drawCalls();
  state.counters["quads"] = director.renderer().quadCount();

  stateManager::getInstance()->releaseGame();
  NetManager::deleteInstance();
  deleteLastingSingletons();
  director.shutdown();
}

static void cityFrame(benchmark::State& state) { cityFrames(state, true); }
static void cityUpdate(benchmark::State& state) { cityFrames(state, false); }

BENCHMARK(cityFrame)->Unit(benchmark::kMillisecond);
BENCHMARK(cityUpdate)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
