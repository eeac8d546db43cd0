// A table of 100,000 generals, beside reading the same file and walking over its bytes once.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "data/tables/ReadCardConfig.h"
#include "engine/Files.h"

static void makeTable() {
  const std::string folder = std::filesystem::temp_directory_path() / "bench-tables/";
  engine::files::setPackagePath(folder);
  engine::files::setWritablePath(folder + "writable");
  std::string text = "100000\n";
  // The 36 column numbers, 21001 to 21036, each ended by a comma but the last, which ends the
  // line.
  for (int column = 21001; column <= 21036; ++column) text += std::to_string(column) + (column < 21036 ? "," : "\n");
  for (int row = 0; row < 100'000; ++row) {
    // Thirteen cells; the loop below adds columns 14 to 36, 23 more, which makes the 36 of the
    // heading. The commas in the Chinese text are full-width ones and part no cells.
    text += std::to_string(row) + ",张飞,0,0,1,0,4,h1003.png,f1003.png,蜀国,0,0,豹头环眼，声若巨雷，一声断喝能止千军。";
    for (int column = 14; column <= 36; ++column) text += "," + std::to_string(column * 37);
    text += '\n';
  }
  engine::files::write(folder + "ConfigFile/21.csv", text);
}

static void loadTable(benchmark::State& state) {
  makeTable();
  for (auto _ : state) {
    // A new table each round, so that every load starts from nothing.
    ConfigTable<GeneralConfig> generals;
    generals.load();
    benchmark::DoNotOptimize(generals.find(99'999));
  }
}
BENCHMARK(loadTable)->Unit(benchmark::kMillisecond);

static void readBytes(benchmark::State& state) {
  makeTable();
  for (auto _ : state) {
    const std::string text = *engine::files::read("ConfigFile/21.csv");
    size_t cells = 0;
    // Each row counts 36: 35 commas and the line's end.
    for (const char c : text) cells += c == ',' || c == '\n';
    benchmark::DoNotOptimize(cells);
  }
  // One file's size for each round gives the bytes per second.
  state.SetBytesProcessed(state.iterations() * engine::files::read("ConfigFile/21.csv")->size());
}
BENCHMARK(readBytes)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
