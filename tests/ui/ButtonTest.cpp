/*
 * Checks who gets a touch when buttons, layers and panels lie over each other, and what a press
 * then does. Buttons write their names into pressed, and CatchAll counts the touches that reach
 * it, so a test sees both where a touch went and where it didn't. One test looks at faces and
 * captions without any touch.
 */
#include "ui/Widgets.h"

using ::testing::ElementsAre;

class ButtonTest : public Widgets {
 protected:
  // A button that writes down its name when it is pressed.
  Buttons* add(const char* name, Vec2 position, int priority = -128) {
    return place(screen,
                 Buttons::create(ButtonKind::green, Caption::ok, {screen, [this, name] { pressed.emplace_back(name); }},
                                 priority),
                 position);
  }
  std::vector<std::string> pressed;
};

// Takes every touch, as pop-ups do.
struct CatchAll : Layer {
  CatchAll() {
    init();
    setTouchPriority(-128);
    setTouchEnabled(true);
  }
  // The count is above zero after the increment, so every touch is also taken.
  bool touchBegan(const Touch&) override { return ++touches; }
  int touches = 0;
};

TEST_F(ButtonTest, WorksAboveALayerThatTakesEveryTouch) {
  add("behind", {240, 200});
  auto* popUp = place(screen, make<CatchAll>(), {0, 0});
  place(popUp, Buttons::create(ButtonKind::green, Caption::ok, {popUp, [this] { pressed.emplace_back("in front"); }}),
        {240, 600});
  // A lower number is asked earlier, so -351 comes before the pop-up's -128 even though the pop-up
  // covers the screen.
  add("always", {240, 400}, -351);
  step();
  tap(240, 600);
  tap(240, 200);
  tap(240, 400);
  EXPECT_THAT(pressed, ElementsAre("in front", "always"));
  // Only the tap at 200 got to the pop-up; its own button and the one with -351 took the others.
  EXPECT_EQ(popUp->touches, 1);
}

TEST_F(ButtonTest, LetsTouchesThroughWhenItCannotBePressed) {
  auto* ground = place(screen, make<CatchAll>(), {0, 0});
  auto* disabled = add("disabled", {100, 600});
  disabled->setDisabled();
  auto* hidden = place(screen, make<Layer>(), {0, 0});
  place(hidden, Buttons::create(ButtonKind::green, Caption::ok, {screen, [this] { pressed.emplace_back("hidden"); }}),
        {240, 600});
  // The parent is hidden, not the button itself, which must still let the touch pass.
  hidden->setVisible(false);
  step();
  tap(100, 600);
  tap(240, 600);
  EXPECT_EQ(ground->touches, 2);
  disabled->setEnabled();
  tap(100, 600);
  EXPECT_THAT(pressed, ElementsAre("disabled"));
}

TEST_F(ButtonTest, MayRemoveItsScreenWhenPressed) {
  // The handler replaces the scene, and with it the screen and the button being pressed. After a
  // step nothing may hold them any more.
  place(screen,
        Buttons::create(ButtonKind::green, Caption::ok, {screen, [] { Director::get().runScene(make<Scene>()); }}),
        {240, 400});
  const Weak<Layer> left = screen;
  step();
  tap(240, 400);
  step();
  EXPECT_FALSE(left);
}

TEST_F(ButtonTest, HandsItselfToItsHandler) {
  struct Row : Node {
    void buy(Node* sender) { bought = sender->getId(); }
    int bought = 0;
  };
  auto* row = place(screen, make<Row>(), {0, 0});
  // The handler gets the pressed button, so one method can serve many buttons and tell them apart
  // by the id, 7 here.
  place(row, Buttons::create(ButtonKind::green, Caption::ok, {row, &Row::buy}), {240, 400})->setId(7);
  step();
  tap(240, 400);
  EXPECT_EQ(row->bought, 7);
}

// Captions stand on the faces that a kind has; two captions differ on the disabled one.
TEST_F(ButtonTest, FacesAndCaptions) {
  // An empty name stands for a face or caption that the button doesn't have.
  const struct {
    ButtonKind kind;
    Caption caption;
    const char *normal, *pressed, *disabled, *words, *disabledWords;
  } cases[] = {
      {ButtonKind::smallGreen, Caption::ok, "SH_UI_03.png", "SH_UI_03a.png", "SH_UI_03b.png",
       "MainLayer/ZHU_UI_txt_b02.png", "MainLayer/ZHU_UI_txt_b02.png"},
      {ButtonKind::smallGreen, Caption::signClaim, "SH_UI_03.png", "SH_UI_03a.png", "SH_UI_03b.png",
       "loginaward/DL_ui_txt_01.png", "loginaward/DL_ui_txt_02.png"},
      {ButtonKind::recruitPlain, Caption::ok, "Shop/NZX_ui_but_01a.png", "", "", "MainLayer/ZHU_UI_txt_b02.png", ""},
      {ButtonKind::arrowRight, Caption::none, "SH_UI_24.png", "SH_UI_24a.png", "", "", ""},
  };
  // The caption is the first child of its face.
  const auto words = [](Node* face) {
    return face && face->getChildrenCount() ? face->getChildren()[0]->describe() : std::string();
  };
  const auto name = [](Node* face) { return face ? face->describe() : std::string(); };
  for (const auto& expected : cases) {
    SCOPED_TRACE(testing::Message() << expected.normal << " " << expected.words);
    const MenuItemSprite* item = Buttons::create(expected.kind, expected.caption, {})->getItem();
    EXPECT_EQ(name(item->getNormal()), expected.normal);
    EXPECT_EQ(name(item->getPressed()), expected.pressed);
    EXPECT_EQ(name(item->getDisabled()), expected.disabled);
    EXPECT_EQ(words(item->getNormal()), expected.words);
    EXPECT_EQ(words(item->getDisabled()), expected.disabledWords);
  }
  // The names can't show that the arrow's picture is mirrored.
  EXPECT_TRUE(dynamic_cast<Sprite*>(Buttons::create(ButtonKind::arrowRight, Caption::none, {})->getItem()->getNormal())
                  ->isFlipX());
}

// Panels are name plates and grounds of rows: what lies behind them hears touches.
TEST_F(ButtonTest, PanelsTakeNoTouches) {
  auto* ground = place(screen, make<CatchAll>(), {0, 0});
  auto* panel = make<MBasicLayer>(FrameStyle::window);
  panel->setHasExitBtn(true);
  panel->SetSize(300, 200);
  place(screen, panel, {240, 400}, {0.5f, 0.5f});
  step();
  tap(240, 400);
  EXPECT_EQ(ground->touches, 1);
  const Weak<Node> left = panel;
  // The exit mark does take its touch, and the panel is freed, not just hidden.
  tap("SH_UI_obj_17.png");
  EXPECT_FALSE(left);
}
