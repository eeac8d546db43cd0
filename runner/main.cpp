// Starts the program in a window, or plays a script with it. ./run --help explains the options.
#include <malloc.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <map>
#include <stdexcept>

#include "engine/engine.h"
#include "runner/Script.h"

namespace fs = std::filesystem;
using namespace engine;

namespace {

void readOptions(int argc, char** argv, Options& options) {
  const std::map<std::string, std::string*> texts = {{"--package", &options.package},
                                                     {"--data", &options.data},
                                                     {"--hosts", &options.hosts},
                                                     {"--play", &options.play},
                                                     {"--shots", &options.shots}};
  for (int i = 1; i < argc; i += 2) {
    const std::string name = argv[i];
    const auto text = texts.find(name);
    if (text == texts.end() && name != "--size")
      throw std::runtime_error("there is no option " + name + "; ./run --help explains them");
    if (i + 1 == argc) throw std::runtime_error(name + " needs a value; see ./run --help");
    if (text != texts.end())
      *text->second = argv[i + 1];
    else if (auto& [width, height] = options.size;
             std::sscanf(argv[i + 1], "%fx%f", &width, &height) != 2 || width < 1 || height < 1)
      throw std::runtime_error(std::string(argv[i + 1]) + " is no size like 480x800");
  }
  if (!fs::exists(fs::path(options.package) / "hosts.json"))
    throw std::runtime_error(options.package + " is no package of the game");
}

// Keeps the folder for what a run writes; one of its own goes with it.
class DataFolder {
 public:
  explicit DataFolder(const std::string& chosen) : path_(chosen), temporary_(chosen.empty()) {
    if (temporary_) path_ = mkdtemp((fs::temp_directory_path() / "play.XXXXXX").string().data());
    files::setWritablePath(path_);
    if (!fs::is_directory(path_)) throw std::runtime_error(path_ + " is no folder to save in");
  }
  ~DataFolder() {
    settings::reload();  // waits for what is being written
    std::error_code ignored;
    if (temporary_) fs::remove_all(path_, ignored);
  }

 private:
  std::string path_;
  bool temporary_;
};

// Pictures come and go by the megabyte. Memory that is new from the system costs more than decoding a picture into it,
// so what is freed stays with the process, in one heap for all threads.
void reuseFreedMemory() {
  mallopt(M_ARENA_MAX, 1);
  mallopt(M_MMAP_THRESHOLD, 16 << 20);
  mallopt(M_TRIM_THRESHOLD, 64 << 20);
}

// A frame at a time, each at its hour.
void playByHand(Window& window, App& app) {
  for (double next = clock::now(); window.pump(app); clock::sleepUntil(next)) {
    next = std::max(next + Director::get().frameInterval(), clock::now());
    app.frame();
    window.swap();
  }
}

}  // namespace

int main(int argc, char** argv) try {
  reuseFreedMemory();
  const fs::path here = fs::read_symlink("/proc/self/exe").parent_path();
  Options options;
  options.package = here.parent_path() / "package";
  readOptions(argc, argv, options);
  if (options.shots.empty()) options.shots = here / "shots" / fs::path(options.play).stem();
  files::setPackagePath(fs::absolute(options.package));
  const DataFolder data(options.data);

  if (!options.play.empty()) clock::setMode(clock::Mode::fast);
  Window window(static_cast<int>(options.size.width), static_cast<int>(options.size.height), "Three Kingdoms");
  if (options.play.empty() && window.isHeadless())
    throw std::runtime_error("there is no display to open a window on; scripts need none: ./run --play FILE");
  if (window.isHeadless()) setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens, but sounds are read all the same
  const auto app = makeApp(options);
  app->start(window.size());
  bool passed = true;
  if (!options.play.empty() && window.isHeadless()) Director::get().renderer().setWindowDrawn(false);
  if (options.play.empty())
    playByHand(window, *app);
  else
    passed = script::play(options, *app, [&] {
      if (!window.pump(*app)) throw std::runtime_error("the window was closed");
      app->frame();
      window.swap();
    });
  app->stop();
  return passed ? 0 : 1;
} catch (const std::exception& failure) {  // a wrong option, no display, no Java machine
  std::fprintf(stderr, "play: %s\n", failure.what());
  return 1;
}
