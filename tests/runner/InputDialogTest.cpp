// The box in which a player types by hand.
#include "runner/InputDialog.h"
#include "support/Stage.h"

using namespace engine;

namespace {

class InputDialogTest : public Stage {
 protected:
  void open(int mostCharacters) {
    scene->removeAllChildren();
    heard.clear();
    scene->addChild(make<InputDialog>(
        InputDialog::Question{"请输入", "旧", mostCharacters},
        [this](const std::string& text) { heard += "[" + text + "]"; }, [this] { heard += "cancelled"; }));
    step();
  }
  std::string heard;
};

TEST_F(InputDialogTest, TakesWhatIsPasted) {
  open(0);
  keyboard::insert("甲\r\n乙\n");
  keyboard::insert("丙");  // the keyboard is still there
  keyboard::insert("\n");
  EXPECT_EQ(heard, "[旧甲乙丙]");

  open(3);
  keyboard::insert("甲乙丙丁");
  keyboard::deleteBack();
  keyboard::insert("戊");
  keyboard::insert("己");
  tap("完成输入");
  EXPECT_EQ(heard, "[旧甲戊]");
}

TEST_F(InputDialogTest, SpeaksOnce) {
  open(0);
  keyboard::insert("\n");
  keyboard::insert("\n");
  tap("取消输入");
  EXPECT_EQ(heard, "[旧]");
  open(0);
  tap("取消输入");
  keyboard::insert("\n");
  EXPECT_EQ(heard, "cancelled");
}

}  // namespace
