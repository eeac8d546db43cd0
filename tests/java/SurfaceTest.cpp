// The program's life as a device runs it: surface, frames, input, pause, end.
#include "app/flow/GameApp.h"
#include "app/flow/StateManager.h"
#include "app/SceneGlobals.h"
#include "java/Java.h"

namespace {

constexpr const char* renderer = "com/kelm/rondel/GameRenderer";
constexpr const char* view = "com/kelm/rondel/GameView";

class SurfaceTest : public JavaTest {
 protected:
  // Comes in as the device does, through the Java renderer, and lets the first fade end so that it
  // cannot disturb a test's own scene.
  void SetUp() override {
    JavaTest::SetUp();
    surface();
    pass(1);  // the fade to the login screen
  }
  void surface() { java.call(renderer, "onSurfaceCreated", "(II)V", 480, 800); }
  void frame() { java.call(renderer, "onDrawFrame", "()V"); }
  // In place of the login screens, which are busy with themselves.
  Scene* emptyScene() {
    auto* scene = make<Scene>();
    Director::get().runScene(scene);
    return scene;
  }
};

TEST_F(SurfaceTest, StartsOnce) {
  EXPECT_EQ(VarnelScreenWidth, 480);
  EXPECT_EQ(stateManager::getInstance()->getCurrentState(), atLogin);
  Scene* login = Director::get().runningScene();
  ASSERT_TRUE(login);
  // A device may create the surface again at any time; the running scene has to survive that.
  surface();
  frame();
  EXPECT_EQ(Director::get().runningScene(), login);
}

TEST_F(SurfaceTest, InputArrivesWithTheNextFrame) {
  struct Pad : Layer {
    bool touchBegan(const Touch& touch) override { return note('b', touch); }
    void touchMoved(const Touch& touch) override { note('m', touch); }
    void touchEnded(const Touch& touch) override { note('e', touch); }
    void touchCancelled(const Touch& touch) override { note('c', touch); }
    // Writes the kind of event and the whole part of x, so a touch that begins at 10 gives "b10 ".
    // The true returned from touchBegan() claims the touch, and the later events follow from that.
    bool note(char what, const Touch& touch) {
      touches += what + std::to_string(static_cast<int>(touch.position.x)) + " ";
      return true;
    }
    std::string touches;
  };
  auto* pad = make<Pad>();
  pad->setTouchEnabled(true);
  Scene* scene = emptyScene();
  scene->addChild(pad);
  // Two touches one after the other: begin, move, end, and then begin, cancel. The x values run
  // from 10 to 14, so the text shows the order as well as the kinds.
  const int phases[] = {0, 1, 2, 0, 3};
  for (int i = 0; i < 5; ++i) java.call(view, "onTouch", "(IIFF)V", phases[i], 0, 10.0 + i, 20.0);
  // Input comes from the view's side and is held back until a frame, so nothing has reached the
  // layer yet.
  EXPECT_EQ(pad->touches, "");
  frame();
  EXPECT_EQ(pad->touches, "b10 m11 e12 b13 c13 ");

  struct Field : TextField {
    Field() : TextField("", "", 20) {}
    void keyboardWillShow(const KeyboardNotice&) override { isOpen = true; }
    void keyboardWillHide(const KeyboardNotice&) override { isOpen = false; }
    bool isOpen = false;
  };
  auto* field = make<Field>();
  scene->addChild(field);
  field->attachKeyboard();
  // The keyboard's opening is also told with a frame, not by the call itself.
  frame();
  EXPECT_TRUE(field->isOpen);
  for (const char* text : {"曹", "𠮷", "x"}) java.call(view, "onText", "(Ljava/lang/String;)V", java.text(text));
  // A null text adds nothing. The deletion after it takes away the x and leaves the character of 4
  // bytes whole.
  java.call(view, "onText", "(Ljava/lang/String;)V", nullptr);
  java.call(view, "onDeleteBack", "()V");
  frame();
  EXPECT_EQ(field->getTyped(), "曹𠮷");
  field->detachKeyboard();
  frame();
  EXPECT_FALSE(field->isOpen);
}

TEST_F(SurfaceTest, RestsInTheBackground) {
  audio::playMusic("Music/back.mp3", true);
  // The pause has to work within the call, because a program in the background draws nothing more.
  // The return, below, may wait for its first frame.
  java.call(renderer, "onPause", "()V");  // no frame follows
  EXPECT_TRUE(Director::get().isPaused());
  EXPECT_FALSE(audio::isMusicPlaying());
  java.call(renderer, "onResume", "()V");
  frame();
  EXPECT_FALSE(Director::get().isPaused());
  EXPECT_TRUE(audio::isMusicPlaying());
}

// The device may kill a program that rests, and nobody has asked for these to be written.
TEST_F(SurfaceTest, SettingsAreOnTheDiskAfterAPauseAndAtTheEnd) {
  const auto isKept = [](const char* name) {
    // A file that does not exist yet counts as one without the name.
    return files::read(files::writablePath() + "settings.json").value_or("").find(name) != std::string::npos;
  };
  settings::setBool("dancers", false);
  java.call(renderer, "onPause", "()V");  // no frame follows
  EXPECT_TRUE(isKept("dancers"));
  java.call(renderer, "onResume", "()V");
  frame();
  // Another name than before the pause, so that finding it proves the saving at the end and not
  // the earlier one.
  settings::setInt("speed", 2);
  java.call("com/kelm/rondel/taldrune", "exit", "()V");
  EXPECT_TRUE(isKept("speed"));
}

TEST_F(SurfaceTest, SavesPartsOfTheWindow) {
  auto* red = make<ColorLayer>(Color4{255, 0, 0, 255}, Size{100, 100});
  red->setPosition(200, 300);
  emptyScene()->addChild(red);
  frame();
  java.call("com/kelm/rondel/taldrune", "saveScreen", "(Ljava/lang/String;)V", java.text("all.jpg"));
  // The picture is taken from a drawn frame, so the file is there only after this one.
  frame();
  const auto load = [](const char* name) {
    const auto bytes = files::read(files::writablePath() + name);
    // A missing file is decoded as empty bytes, and the checks of the size then fail.
    return Image::decode(bytes ? *bytes : "");
  };
  const Image all = load("all.jpg");
  EXPECT_EQ(Size(all.width, all.height), Size(480, 800));

  struct Case {
    int x, y, width, height;
    Size size;
    bool isRed;
  };
  // The first part lies exactly on the red square. The second starts left of the window and keeps
  // its size of 100 by 50. The third is higher than the window, and its 900 are cut to 800. The
  // last two begin outside the square.
  for (const auto& [x, y, width, height, size, isRed] : {Case{200, 300, 100, 100, {100, 100}, true},
                                                         {-5, 300, 100, 50, {100, 50}, false},
                                                         {200, 900, 100, 900, {100, 800}, false}}) {
    ASSERT_TRUE(screenShot("part.jpg", x, y, width, height));
    const Image part = load("part.jpg");
    EXPECT_EQ(Size(part.width, part.height), size);
    // The first byte is the red share of the first pixel. JPEG does not keep colours exactly, so
    // it is compared with a bound and not with 255.
    EXPECT_EQ(part.pixels.at(0) > 200, isRed);
  }
}

}  // namespace
