// What the runner starts: the program as a device sees it. It gets input as a device gives it and draws when asked.
#pragma once

#include <memory>
#include <set>
#include <string>

#include "engine/Layer.h"
#include "engine/Window.h"
#include "runner/Comparison.h"

struct Options {
  std::string package;  // what the program reads
  std::string data;     // where it writes; a folder of its own that is gone afterwards when empty
  std::string play;     // the play script
  std::string shots;    // where the script's pictures go
  std::string hosts;    // a list of web hosts, in place of the sample server's
  engine::Size size{480, 800};
};

class App : public engine::InputSink {
 public:
  virtual void start(engine::Size view) = 0;  // up to the first scene; again after stop(), as after a restart
  virtual void frame() = 0;
  virtual void stop() = 0;
  virtual bool recordCommands() { return false; }  // from now on; false when no sample server gets any
  virtual std::set<int> commandsSent() const { return {}; }
  virtual Comparison* comparison() { return nullptr; }  // with the sample server, where a script plays with one
};

std::unique_ptr<App> makeApp(const Options& options);
engine::Scene* makeShowcase();                             // shows what the engine can do
engine::Scene* makePictureScene(const std::string& file);  // shows a picture of the game's; null when it has none
