/*
 * Types into text fields and checks what they keep, show and refuse, and how their panel moves.
 * The fixture hangs the panel in a form and gives both to each field: notices appear on the form,
 * while the panel is what shifts for the keyboard. Text goes to the field that is attached, so the
 * tests call openIme on a box before they type.
 */
#include "ui/Widgets.h"

namespace {

class InputTest : public Widgets {
 protected:
  void SetUp() override {
    Widgets::SetUp();
    scene->addChild(form);
    place(form.get(), panel.get(), {100, 50});
  }
  InputSprite* add(float y) {
    auto* field = DTCursorTextField::textFieldWithPlaceHolder("here", "Thonburi", 20);
    field->setNotifyBg(form);
    field->setBgNode(panel);
    return place(panel.get(), InputSprite::create(field), {140, y});
  }
  // Types into a new field; what it holds then.
  std::string typed(int limit, bool ascii, const std::vector<std::string>& pieces) {
    InputSprite* box = add(100);
    box->getInput()->setLimitNum(limit);
    box->getInput()->setIsLimitAscii(ascii);
    box->openIme();
    for (const auto& piece : pieces) keyboard::insert(piece);
    const std::string result = box->getInput()->getTyped();
    box->removeFromParent();
    return result;
  }

  Ref<Layer> form = make<Layer>();
  Ref<Node> panel = make<Node>();
};

TEST_F(InputTest, TakesAndDeletesChinese) {
  InputSprite* box = add(100);
  box->openIme();
  type("刘备Ab");
  EXPECT_TRUE(find("刘备Ab"));
  // One deletion takes a whole character, though 备 has three bytes in UTF-8: b, A and 备 go, 刘
  // stays. Of the next two, the second finds the field empty.
  keyboard::deleteBack();
  keyboard::deleteBack();
  keyboard::deleteBack();
  EXPECT_EQ(box->getInput()->getTyped(), "刘");
  keyboard::deleteBack();
  keyboard::deleteBack();
  EXPECT_TRUE(find("here"));
  type("关\n");
  EXPECT_FALSE(box->getInput()->isAttached());
  EXPECT_EQ(box->getInput()->getTyped(), "关");
}

TEST_F(InputTest, LimitsWhatIsTyped) {
  const std::string seven = "刘备关羽张飞赵";
  // Without the ASCII limit a Chinese character counts as one and a Latin letter as half: 7
  // characters fill a limit of 7, and so do 14 letters. A line feed isn't counted.
  EXPECT_EQ(typed(7, false, {seven, "云"}), seven);
  EXPECT_EQ(typed(7, false, {seven, "a"}), seven);
  EXPECT_EQ(typed(7, false, {seven + "\n"}), seven);
  EXPECT_EQ(typed(7, false, {"abcdefghijklmn", "o"}), "abcdefghijklmn");
  EXPECT_EQ(typed(5, true, {"abc", "def", "de"}), "abcde");  // a piece that is too long is refused whole
  EXPECT_EQ(typed(20, true, {"a刘", "b"}), "b");
  EXPECT_EQ(typed(0, false, {"a"}), "");
}

TEST_F(InputTest, SaysOnceWhyItRefuses) {
  InputSprite* box = add(100);
  box->getInput()->setLimitNum(1);
  box->openIme();
  type("刘备羽");
  EXPECT_TRUE(find("超过最大长度1"));
  // The panel and one notice make 2; a second notice would make 3.
  EXPECT_EQ(form->getChildrenCount(), 2);
  box->getInput()->setNotifyBg(nullptr);
  pass(3);
  type("备");
  EXPECT_FALSE(find("超过最大长度1"));
}

TEST_F(InputTest, KeepsTheEndOfALongTextInView) {
  InputSprite* box = add(100);
  DTCursorTextField* field = box->getInput();
  field->setLimitNum(60);
  const float start = field->getPosition().x;
  box->openIme();
  type("短");
  EXPECT_EQ(field->getPosition().x, start);
  type("的文字很长很长很长很长很长很长很长");
  // Once the text is wider than the window, the field slides left until its right edge meets the
  // window's.
  EXPECT_NEAR(field->getPosition().x + field->getContentSize().width, field->getVsSize().width, 0.1f);
  field->setString("");
  EXPECT_EQ(field->getPosition().x, start);
}

TEST_F(InputTest, ThePanelMakesRoomForTheKeyboard) {
  InputSprite *low = add(100), *high = add(250);
  const Vec2 home = panel->getPosition();
  low->openIme();
  pass(0.5f);
  // Two thirds of a height of 800 is about 533. The panel shifts by whatever brings the active
  // field there, and again when another field takes the keyboard over.
  EXPECT_NEAR(low->getInput()->toWorld({0, 0}).y, 800 * 2 / 3.f, 1);
  high->openIme();
  pass(0.5f);
  EXPECT_NEAR(high->getInput()->toWorld({0, 0}).y, 800 * 2 / 3.f, 1);
  low->closeIme();  // hasn't got it any more
  EXPECT_TRUE(high->getInput()->isAttached());
  high->closeIme();
  pass(0.5f);
  EXPECT_EQ(panel->getPosition(), home);
  // 50 for the panel and 600 for the box make 650, above 533, so nothing moves.
  add(600)->openIme();  // is high enough
  pass(0.5f);
  EXPECT_EQ(panel->getPosition(), home);
}

TEST_F(InputTest, MayLeaveWhileItIsTypedInto) {
  InputSprite* box = add(100);
  box->openIme();
  type("刘");
  form->removeFromParent();
  type("备");
  EXPECT_EQ(box->getInput()->getTyped(), "刘");
  // The test gives up its own references while the keyboard is still to hide; neither that nor a
  // movement under way may reach a form that has gone.
  form = nullptr;
  panel = nullptr;
  pass(0.5f);
  keyboard::hidden(0);
  pass(0.5f);
}

TEST_F(InputTest, ALineShowsItsTextOrAPlaceholder) {
  auto* line = CommonInputSprite::create(make<Sprite>(), makeText("", 18), makeText("type here", 18));
  place(form.get(), line, {100, 400});
  EXPECT_TRUE(find("type here"));
  CommonInputSprite::setInputContent(line, "桃园");
  EXPECT_TRUE(find("桃园"));
  EXPECT_FALSE(find("type here"));
  EXPECT_EQ(CommonInputSprite::getInputContent(line), "桃园");
  EXPECT_EQ(CommonInputSprite::getInputContent(nullptr), "");
}

}  // namespace
