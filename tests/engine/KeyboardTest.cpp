/*
 * Types into text fields through the keyboard calls and checks the text, the hooks and the notices
 * about the keyboard's height. At most one field is attached at a time and receives the typing,
 * while notices go to every live field. Field writes down what it hears, and its switches let it
 * refuse.
 */
#include "support/Stage.h"

using namespace engine;

namespace {

struct Field : TextField {
  using TextField::TextField;
  bool onAttach() override { return attaches; }
  bool onDetach() override { return detaches; }
  bool onInsert(const std::string& text) override {
    heard += "+" + text;
    return accepts;
  }
  bool onDeleteBack(const std::string& character) override {
    heard += "-" + character;
    return accepts;
  }
  void keyboardWillShow(const KeyboardNotice& notice) override {
    heard += "up" + std::to_string(std::lround(notice.end.height));
    // Frees another field in the middle of a notice, while the fields are still being told one
    // after the other.
    if (rival) rival->release();
    rival = nullptr;
  }
  void keyboardWillHide(const KeyboardNotice& notice) override {
    heard += "down" + std::to_string(std::lround(notice.begin.height));
  }
  bool attaches = true, detaches = true, accepts = true;
  std::string heard;
  Field* rival = nullptr;
};

class KeyboardTest : public Stage {
 protected:
  void TearDown() override {
    field.detachKeyboard();
    // Drops the callback, since a test may have set one that refers to its own local variables.
    keyboard::onRequest({});
    Stage::TearDown();
  }
  Field field{"请输入", "", 20};
};

TEST_F(KeyboardTest, TypesAndDeletesWholeCharacters) {
  EXPECT_EQ(field.getString(), "请输入");
  type("lost");  // nobody is attached
  ASSERT_TRUE(field.attachKeyboard());
  keyboard::insert("赵 yun");
  keyboard::insert("云");
  EXPECT_EQ(field.getTyped(), "赵 yun云");
  // Characters, not bytes: two Chinese ones, a space and three letters.
  EXPECT_EQ(field.getCharCount(), 6);
  EXPECT_EQ(field.getContentSize().width, Label::textWidth("赵 yun云", "", 20));
  keyboard::deleteBack();
  EXPECT_EQ(field.getTyped(), "赵 yun");
  field.setPassword(true);
  // One star per byte: 3 for the Chinese character, 1 for the space, 3 for the letters.
  EXPECT_EQ(field.getString(), "*******");
  EXPECT_EQ(field.getTyped(), "赵 yun");
  field.setString("");
  EXPECT_EQ(field.getString(), "请输入");
  field.heard.clear();
  keyboard::deleteBack();
  // With nothing left to delete, the hook isn't asked at all.
  EXPECT_EQ(field.heard, "");
}

TEST_F(KeyboardTest, HooksRefuse) {
  field.attaches = false;
  EXPECT_FALSE(field.attachKeyboard());
  field.attaches = true;
  field.attachKeyboard();
  keyboard::insert("马超");
  field.accepts = false;
  keyboard::insert("黄忠\n");
  keyboard::deleteBack();
  // The hook gets the text with its line feed, and refusing it also keeps the keyboard open.
  EXPECT_EQ(field.heard, "+马超+黄忠\n-超");
  EXPECT_EQ(field.getTyped(), "马超");
  EXPECT_TRUE(field.isAttached());

  Field other("", "", 20);
  field.detaches = false;
  // The attached field won't let go, so the other can't take its place.
  EXPECT_FALSE(other.attachKeyboard());
  EXPECT_TRUE(field.isAttached());
  field.detaches = true;
  EXPECT_TRUE(other.attachKeyboard());
  EXPECT_FALSE(field.isAttached());
}

TEST_F(KeyboardTest, ALineFeedClosesTheKeyboard) {
  field.attachKeyboard();
  keyboard::insert("\nrest");
  // The line feed ends the input; what follows it is dropped.
  EXPECT_EQ(field.getTyped(), "");
  EXPECT_FALSE(field.isAttached());
  field.attachKeyboard();
  keyboard::insert("one\ntwo");
  EXPECT_EQ(field.getTyped(), "one");
  EXPECT_FALSE(field.isAttached());
}

TEST_F(KeyboardTest, EveryLiveFieldIsToldAlsoWhenOneLeavesMeanwhile) {
  Field second("", "", 20);
  field.rival = new Field("", "", 20);
  field.attachKeyboard();
  EXPECT_EQ(field.heard, "");  // the keyboard takes its time
  step();
  // No platform has reported a height, so it is 0.
  EXPECT_EQ(field.heard, "up0");
  EXPECT_EQ(second.heard, "up0");
  field.detachKeyboard();
  step();
  EXPECT_EQ(second.heard, "up0down0");
}

TEST_F(KeyboardTest, ThePlatformIsAskedAndReportsTheHeight) {
  std::string asked;
  keyboard::onRequest([&](bool open) { asked += open ? "open " : "close "; });
  auto* passing = new Field("", "", 20);
  passing->attachKeyboard();
  field.attachKeyboard();
  passing->attachKeyboard();
  passing->release();
  // Each change of field closes the keyboard for the old one and opens it for the new; freeing the
  // attached field closes it for good.
  EXPECT_EQ(asked, "open close open close open close ");
  keyboard::insert("nobody");
  keyboard::shown(300, 0.2f);
  keyboard::hidden(0.2f);
  step();
  // The field is no longer attached but hears both notices, and the second still carries the
  // height of 300 it starts from.
  EXPECT_EQ(field.heard, "up300down300");
}

}  // namespace
