/*
 * Plays a script of commands against a running app and tells whether it passed. play() builds a
 * Player, whose constructor fits the driver to the window and fills the shared command table;
 * run() then reads the file line by line, splits each line into words and calls the handler that
 * the first word names. Handlers act through the driver, whose step function runs the program's
 * frame and then serves the comparison and the meter. A step fails by throwing: run() catches it,
 * prints the place and the last log lines, and still writes the sheet of pictures.
 */
#include "runner/Script.h"

#include <cstdio>
#include <filesystem>
#include <set>
#include <stdexcept>

#include "engine/Driver.h"
#include "engine/engine.h"
#include "runner/Meter.h"
#include "runner/Wanderer.h"

namespace fs = std::filesystem;
using namespace engine;

namespace script {
namespace {

constexpr double patience = 10;  // seconds of the clock that a step waits for what it wants to see
constexpr int loggedLines = 30;

// std::stof stops at the first character it can't use, so the length used is compared: "12x" uses
// 2 of 3 characters and is refused. For a word such as "abc" std::stof throws by itself.
float number(const std::string& word) {
  size_t used = 0;
  const float value = std::stof(word, &used);
  if (used != word.size()) throw std::runtime_error(word + " is no number");
  return value;
}

// Goes back one line feed more than count, since the first one found is usually the one that ends
// the text. A text with fewer lines comes back whole.
std::string lastLines(const std::string& text, int count) {
  size_t begin = text.size();
  while (count-- >= 0 && begin != std::string::npos && begin > 0) begin = text.rfind('\n', begin - 1);
  return begin == std::string::npos ? text : text.substr(begin);
}

std::string listed(const std::vector<std::string>& entries) {
  std::string list;
  for (const auto& entry : entries) list += "\n  " + entry;
  return list;
}

class Player {
 public:
  Player(const Options& options, App& app, std::function<void()> step) : options_(options), app_(app) {
    // The meter comes last, so a frame's figure includes the comparison's share. It gets frames
    // only while the window isn't drawn, which the "measure" command brings about.
    driver_.step = [this, step = std::move(step)] {
      step();
      if (auto* comparison = app_.comparison()) comparison->follow();
      if (!Director::get().renderer().isWindowDrawn()) meter_.endFrame(place_);
    };
    driver_.readCaptions("captions.csv");
    const Size view = Director::get().winSize();
    // Fits a design of 480 by 800 into the window and centres it: a view of 600 by 800 gives scale
    // 1 and margins of 60 left and right.
    const float scale = std::min(view.width / 480, view.height / 800);
    driver_.setDesign(scale, {(view.width - 480 * scale) / 2, (view.height - 800 * scale) / 2});
    fill();
  }

  bool run() {
    bool passed = true;
    try {
      playFile(options_.play);
      // One more look at the end of the script, then frames go on for as long as the comparison
      // has something to follow.
      compare();
      while (app_.comparison() && app_.comparison()->follow()) driver_.step();
    } catch (const std::exception& failure) {
      passed = false;
      std::fprintf(stderr, "\n%s: %s\n", place_.c_str(), failure.what());
      if (const std::string log = lastLines(recentLog(), loggedLines); !log.empty())
        std::fprintf(stderr, "\nThe last log lines:\n%s", log.c_str());
      try {
        // A picture of the failure also lands on the sheet. Whatever goes wrong here is dropped,
        // as the first failure has been printed already.
        save("failure.png");
      } catch (const std::exception&) {  // the step may have failed because nothing is drawn any more
      }
    }
    saveSheet();
    return passed;
  }

 private:
  void compare() {
    if (auto* comparison = app_.comparison()) comparison->look(place_);
  }

  void playFile(const fs::path& path) {
    const auto text = files::read(fs::absolute(path));
    if (!text) throw std::runtime_error("cannot read " + path.string());
    // Includes are resolved against file_, so the outer script's path has to come back once the
    // inner one is done.
    const fs::path outer = std::exchange(file_, path);
    size_t line = 1;
    for (size_t begin = 0, end; begin < text->size(); begin = end + 1, ++line) {
      // The last line may lack its line feed; it then ends with the text.
      end = std::min(text->find('\n', begin), text->size());
      place_ = path.string() + ":" + std::to_string(line);
      const Arguments words = split(text->substr(begin, end - begin));
      if (!words.empty()) perform(words);
    }
    file_ = outer;
  }

  void perform(const Arguments& words) {
    const auto command = commands().find(words[0]);
    if (command == commands().end()) throw std::runtime_error("there is no command " + words[0]);
    // Starts the clock anew, so that reading and splitting the line isn't charged to the step's
    // first frame.
    meter_.beginFrame();
    try {
      command->second({words.begin() + 1, words.end()});
    } catch (const std::out_of_range&) {
      throw std::runtime_error(words[0] + " needs more than that");
    }
    checkMissing();
  }

  // After each step, not only in pictures that are saved, so that the step which asked for it is named.
  void checkMissing() const {
    // What is missing is fetched even when it is allowed; only the failure depends on the flag.
    if (const auto missing = takeMissing(); !missing.empty() && !missingAllowed_)
      throw std::runtime_error("the game asked for what the package lacks" + listed(missing));
  }

  void fill() {
    auto& table = commands();
    table["tap"] = [this](const Arguments& words) {
      // Two words are a point and are tapped at once, without a wait; a single word is looked for
      // on the screen.
      if (words.size() == 2) return driver_.tap(Vec2{number(words[0]), number(words[1])});
      // The result isn't needed: if patience runs out, the tap below fails and says why.
      waitFor([&] { return driver_.find(words.at(0)) && !Director::get().isFading(); });
      std::string error;
      if (driver_.tap(words.at(0), &error)) return;
      // The wait spinner takes every touch until the reply has come.
      waitFor([] { return !clock::busy(); });
      driver_.step();
      if (!driver_.tap(words.at(0), &error)) throw std::runtime_error(error);
    };
    table["drag"] = [this](const Arguments& words) {
      driver_.drag({number(words.at(0)), number(words.at(1))}, {number(words.at(2)), number(words.at(3))},
                   number(words.at(4)));
    };
    table["wander"] = [this](const Arguments& words) {
      constexpr int bareScreen = 12;  // pictures and texts: the background, the bottom bar
      // The third argument, the number of things that still counts as an empty screen, may be left
      // out.
      wander(std::stoul(words.at(0)), std::stoi(words.at(1)), words.size() > 2 ? std::stoi(words[2]) : bareScreen);
    };
    table["type"] = [this](const Arguments& words) { driver_.type(words.at(0)); };
    table["wait"] = [this](const Arguments& words) {
      const double end = clock::now() + number(words.at(0));
      while (clock::now() < end) driver_.step();
    };
    table["expect"] = [this](const Arguments& words) {
      if (!waitFor([&] { return driver_.find(words.at(0)); })) throw std::runtime_error("it doesn't appear");
    };
    table["absent"] = [this](const Arguments& words) {
      if (!waitFor([&] { return !driver_.find(words.at(0)); })) throw std::runtime_error("it is still there");
    };
    table["shot"] = [this](const Arguments& words) {
      if (!save(words.at(0))) throw std::runtime_error("the picture cannot be saved");
      compare();
      // The picture is saved and compared before this word is looked at. "allow" skips the check
      // for faults.
      if (words.size() > 1 && words[1] != "allow") throw std::runtime_error("what is " + words[1] + "?");
      if (words.size() > 1) return;
      if (const auto faults = driver_.faults(); !faults.empty())
        throw std::runtime_error("the picture shows faults" + listed(faults));
    };
    table["missing"] = [this](const Arguments& words) {
      if (words.at(0) != "allowed") throw std::runtime_error("what is " + words[0] + "?");
      missingAllowed_ = true;
    };
    table["background"] = [this](const Arguments& words) {
      // The clock jumps while the app is paused, so it meets the lost time on its return, in the
      // one frame that follows.
      app_.pause(true);
      clock::advance(number(words.at(0)));
      app_.pause(false);
      driver_.step();
    };
    table["measure"] = [this](const Arguments&) {
      Director::get().renderer().setWindowDrawn(false);
      meter_.start();
    };
    table["report"] = [this](const Arguments& words) { meter_.report(words.at(0)); };
    table["restart"] = [this](const Arguments&) { restart(); };
    table["fresh"] = [this](const Arguments&) {
      // The files are removed between stop and start, while the app isn't running.
      restart([] {
        for (const auto& entry : fs::directory_iterator(files::writablePath())) fs::remove_all(entry);
      });
    };
    table["include"] = [this](const Arguments& words) { playFile(file_.parent_path() / words.at(0)); };
  }

  void wander(unsigned seed, int touches, int emptyScreen) {
    constexpr int outing = 150;                                          // touches between two returns to the city
    const bool hasCity = app_.recordCommands() && Wanderer::isInGame();  // not in the gallery, nor before the login
    Wanderer wanderer(driver_, seed);
    for (int touch = 1; touch <= touches; ++touch) {
      wanderer.touch();
      wanderer.expectMoreThan(emptyScreen);
      // Goes back after every 150th touch and after the last: with 400 touches that is after 150,
      // 300 and 400.
      if (hasCity && (touch % outing == 0 || touch == touches)) {
        wanderer.returnToCity();
        compare();
      }
      checkMissing();
    }
    const std::set<int> sent = app_.commandsSent();
    std::printf("wander %u: %d touches, %zu different commands:", seed, wanderer.touches(), sent.size());
    for (const int command : sent) std::printf(" 0x%x", command);
    std::printf("\n");
  }

  // Frames until the condition holds; false when patience ends first.
  bool waitFor(const std::function<bool()>& condition) {
    // The condition is tested before the first frame, so one that already holds costs none.
    for (const double end = clock::now() + patience; !condition(); driver_.step())
      if (clock::now() > end) return false;
    return true;
  }

  // The window size is read before the app stops and handed to the new start; meanwhile runs in
  // between, once the settings have been reloaded.
  void restart(const std::function<void()>& meanwhile = [] {}) {
    const Size view = Director::get().winSize();
    app_.stop();
    settings::reload();
    meanwhile();
    app_.start(view);
    driver_.step();
  }

  bool save(const std::string& name) {
    // The name comes from the script and is checked before it is joined to the folder for
    // pictures.
    if (!files::isSafeName(name)) throw std::runtime_error(name + " is no name for a picture");
    const std::string path = fs::absolute(fs::path(options_.shots) / name);
    if (!driver_.shot(path)) return false;
    pictures_.push_back(path);
    return true;
  }

  // All pictures of the run side by side, each with its name.
  void saveSheet() const {
    if (pictures_.empty()) return;
    constexpr int captionHeight = 24, gap = 8, widest = 4000;
    const Size view = Director::get().winSize();
    const int count = static_cast<int>(pictures_.size()), columns = std::min(count, 6),
              rows = (count + columns - 1) / columns;
    // Rows are rounded up: 8 pictures make 6 columns and 2 rows. With a view of 480 by 800 the
    // scale is then 240 / 480 = 0.5, as 4000 / (2 * 832) is larger; from 10 rows on the second
    // bound is the smaller one.
    const float scale = std::min(240 / view.width, widest / (rows * (view.height + captionHeight + gap)));
    const Size cell{view.width * scale + gap, view.height * scale + captionHeight + gap};
    const Ref<RenderTexture> sheet = make<RenderTexture>(cell.width * columns + gap, cell.height * rows + gap);
    sheet->begin({32, 32, 32, 255});
    for (int i = 0; i < count; ++i) {
      // y grows upwards, so the first picture gets the highest row: with 2 rows, pictures 0 to 5
      // use row 1 and the next ones row 0.
      const Vec2 corner{gap + cell.width * (i % columns), gap + cell.height * (rows - 1 - i / columns)};
      const auto bytes = files::read(pictures_[i]);
      auto* picture = make<Sprite>(make<Texture>(Image::decode(bytes ? *bytes : "")));
      picture->setAnchorPoint(0, 0);
      picture->setPosition(corner);
      picture->setScale(scale);
      sheet->visit(picture);
      auto* name = make<Label>(fs::path(pictures_[i]).filename(), "", 14);
      name->setPosition(corner.x + cell.width / 2, corner.y + view.height * scale + captionHeight / 2);
      sheet->visit(name);
    }
    sheet->end();
    const std::string path = fs::absolute(fs::path(options_.shots) / "sheet.png");
    sheet->savePng(path);
    std::printf("%d pictures: %s\n", count, path.c_str());
  }

  // Held by reference, as is the app, so both must outlive the player.
  const Options& options_;
  App& app_;
  Driver driver_;
  Meter meter_;
  fs::path file_;
  // Path and line of the current step, as "a.txt:12"; failures, comparisons and slow frames are
  // labelled with it.
  std::string place_;
  // Once set it holds for the rest of the run, in included scripts too.
  bool missingAllowed_ = false;
  std::vector<std::string> pictures_;
};

}  // namespace

// Made at the first call, so others can add commands before a script plays. One that bears the
// name of a built-in command is replaced when the player fills the table.
std::map<std::string, Handler>& commands() {
  static std::map<std::string, Handler> table;
  return table;
}

Arguments split(const std::string& line) {
  Arguments words;
  // A "#" begins a comment only where a word would begin: a#b is one word, and inside quotes it is
  // plain text. An empty line gives no words.
  for (size_t at = 0; (at = line.find_first_not_of(" \t\r", at)) != std::string::npos && line[at] != '#';) {
    if (line[at] != '"') {
      const size_t end = std::min(line.find_first_of(" \t\r", at), line.size());
      words.push_back(line.substr(at, end - at));
      at = end;
      continue;
    }
    std::string text;
    for (++at; at < line.size() && line[at] != '"'; ++at) {
      // A backslash takes the next character as it is, except that n becomes a line feed; so \"
      // puts a quote into the text.
      if (line[at] == '\\' && at + 1 < line.size())
        text += line[++at] == 'n' ? '\n' : line[at];
      else
        text += line[at];
    }
    // Either the line ended before the closing quote, or this steps past it.
    if (at++ >= line.size()) throw std::runtime_error("a quote is open");
    words.push_back(text);
  }
  return words;
}

bool play(const Options& options, App& app, std::function<void()> step) {
  return Player(options, app, std::move(step)).run();
}

}  // namespace script
