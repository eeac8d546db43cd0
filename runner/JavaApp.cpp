// The game as a device runs it: its library is loaded by the Java part, which also brings frames and input.
#include <dlfcn.h>

#include <filesystem>
#include <optional>

#include "engine/engine.h"
#include "runner/App.h"
#include "runner/Hosts.h"
#include "runner/InputDialog.h"
#include "runner/Jvm.h"
#include "runner/Script.h"
#include "server/Launcher.h"

namespace fs = std::filesystem;
using namespace engine;

namespace {

// Class names with slashes, as JNI's `FindClass` wants them.
constexpr const char* application = "com/kelm/rondel/taldrune";
constexpr const char* renderer = "com/kelm/rondel/GameRenderer";
constexpr const char* view = "com/kelm/rondel/GameView";
constexpr const char* channel = "com/taldrune/channel/Channel";
constexpr const char* inputBox = "com/taldrune/channel/InputBox";

// Forwards input and frames to static Java methods and shows Java's input box as an `InputDialog`.
// It also brings the sample server and adds the script commands that need either of them.
class JavaApp : public App {
 public:
  // Compares only when a script plays against the sample server and the comparison's library lies
  // beside the program.
  explicit JavaApp(const Options& options)
      : hosts_(options.hosts.empty() ? server::hostsOf(server_) : readHosts(options.hosts)),
        compares_(!options.play.empty() && options.hosts.empty() && fs::exists(here_ / "libsame_as_server.so")) {
    // These commands hold `this`, so none may run once the app is gone.
    script::commands()["answer"] = [this](const script::Arguments& words) { answer(words.at(0)); };
    script::commands()["account"] = [this](const script::Arguments& words) {
      java_.call("com/taldrune/pay/tqPay", "switchAccount", "(Ljava/lang/String;)V", java_.text(words.at(0)));
    };
    script::commands()["server"] = [this](const script::Arguments& words) {
      std::string line;
      for (const auto& word : words) line += (line.empty() ? "" : " ") + word;
      bool isUnderstood = false;
      const auto tell = [&] { isUnderstood = server_.command(line); };
      // The change is made inside `excuse`, so that what it makes differ isn't held against the
      // game. `excuse` has to run it before returning, since `isUnderstood` is read right after.
      comparison_ ? comparison_->excuse(tell) : tell();
      if (!isUnderstood) throw std::runtime_error("the server doesn't understand");
    };
    script::commands()["open"] = [](const script::Arguments& words) {
      Scene* scene = words.at(0) == "showcase"  ? makeShowcase()
                     : words.at(0) == "picture" ? makePictureScene(words.at(1))
                                                : nullptr;
      // The last word names what is lacking: the picture's file, or the unknown word itself. Too
      // few words make `at` throw earlier.
      if (!scene) throw std::runtime_error("there is no " + words.back());
      Director::get().runScene(scene);
    };
  }

  void start(Size surface) override {
    // The hosts go into the settings before the launch, so the client finds them from its start.
    // The comparison comes last because it needs the game's library loaded; a restart keeps the
    // one it has.
    useHosts(hosts_);
    java_.call(application, "launch", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V",
               java_.text(here_ / "libgame.so"), java_.text(files::packagePath()), java_.text(files::writablePath()));
    java_.call(renderer, "onSurfaceCreated", "(II)V", static_cast<jint>(surface.width),
               static_cast<jint>(surface.height));
    if (compares_ && !comparison_) loadComparison();
  }
  void frame() override {
    if (java_.ask(channel, "isBusy"))
      busy_.emplace();
    else
      busy_.reset();
    // Before drawing, so that a box Java has opened shows in this very frame.
    showInputBox();
    java_.call(renderer, "onDrawFrame", "()V");
  }
  void stop() override { java_.call(application, "exit", "()V"); }
  bool recordCommands() override {
    server_.recordRequests();
    return true;
  }
  std::set<int> commandsSent() const override {
    std::set<int> commands;
    for (const ProtocolPacket& request : server_.requests()) commands.insert(request.command());
    return commands;
  }

  Comparison* comparison() override { return comparison_.get(); }

  void touch(int phase, int id, Vec2 position) override {
    java_.call(view, "onTouch", "(IIFF)V", phase, id, position.x, position.y);
  }
  void text(const std::string& typed) override {
    java_.call(view, "onText", "(Ljava/lang/String;)V", java_.text(typed));
  }
  void deleteBack() override { java_.call(view, "onDeleteBack", "()V"); }
  // Goes through the dialog when there is one, which marks it as done; a tap on its buttons can
  // then no longer answer too.
  void back() override { dialog_ ? dialog_->cancel() : cancel(); }
  void pause(bool paused) override { java_.call(renderer, paused ? "onPause" : "onResume", "()V"); }

 private:
  // Java has loaded the game for itself alone. Unless all may see it, the comparison gets singletons of its own, which
  // nobody fills.
  void loadComparison() {
    // `RTLD_NOLOAD` loads nothing; it only makes the library already there visible to all. It must
    // come before the next line, where `RTLD_NOW` binds the symbols at once.
    dlopen((here_ / "libgame.so").c_str(), RTLD_NOLOAD | RTLD_NOW | RTLD_GLOBAL);
    void* library = dlopen((here_ / "libsame_as_server.so").c_str(), RTLD_NOW);
    auto* make = library ? reinterpret_cast<MakeComparison*>(dlsym(library, "makeComparison")) : nullptr;
    if (!make) throw std::runtime_error(dlerror());
    comparison_.reset(make(server_));
  }

  // Brings the dialog in line with Java's box, once a frame. A box still open after a change of
  // scene loses its old dialog, which no longer runs, and gets a new one in the running scene
  // within the same call.
  void showInputBox() {
    const bool isOpen = java_.ask(inputBox, "isOpen");
    // The dialog never removes itself, so one that is answered or cancelled stays until here.
    if (dialog_ && (!isOpen || dialog_->isDone() || !dialog_->isRunning()))
      std::exchange(dialog_, nullptr)->removeFromParent();
    Scene* scene = Director::get().runningScene();
    // With no scene running, the box waits for a later frame.
    if (!isOpen || dialog_ || !scene) return;
    const InputDialog::Question question{java_.askText(inputBox, "question"), java_.askText(inputBox, "text"),
                                         java_.askNumber(inputBox, "mostCharacters")};
    dialog_ = make<InputDialog>(
        question, [this](const std::string& typed) { answer(typed); }, [this] { cancel(); });
    // The highest order puts it above the scene's other children.
    scene->addChild(dialog_, std::numeric_limits<int>::max());
  }
  // Serves the dialog and the script's "answer" alike. After the latter the dialog goes once Java
  // reports the box as closed.
  void answer(const std::string& typed) { java_.call(inputBox, "answer", "(Ljava/lang/String;)V", java_.text(typed)); }
  void cancel() { java_.call(inputBox, "cancel", "()V"); }

  // Members are made in this order, and the constructor counts on it: `hosts_` asks `server_`, and
  // `compares_` looks into `here_`. `comparison_` stands behind `server_`, so it is destroyed
  // first and never outlives the server it was given.
  const fs::path here_ = fs::read_symlink("/proc/self/exe").parent_path();
  Jvm& java_ = Jvm::start(here_ / "java");
  server::Server server_;
  Hosts hosts_;
  const bool compares_;  // the optimised build has no comparison
  std::unique_ptr<Comparison> comparison_;
  // Weak because the scene holds the dialog and may go away with it.
  Weak<InputDialog> dialog_;
  std::optional<clock::Busy> busy_;  // the channel will report something
};

}  // namespace

std::unique_ptr<App> makeApp(const Options& options) { return std::make_unique<JavaApp>(options); }
