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
  // Both callbacks append here, so a second call would show as extra text.
  std::string heard;
};

TEST_F(InputDialogTest, TakesWhatIsPasted) {
  open(0);
  // Breaks inside a longer paste, even at its end, are dropped; a lone break finishes.
  keyboard::insert("甲\r\n乙\n");
  keyboard::insert("丙");  // the keyboard is still there
  keyboard::insert("\n");
  EXPECT_EQ(heard, "[旧甲乙丙]");

  open(3);
  // The limit counts characters, not bytes: 旧甲乙 is full, deleting leaves 旧甲, 戊 fills it again and
  // 己 is dropped.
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
  // The dialog has answered; neither a further break nor the cancel button may be heard.
  keyboard::insert("\n");
  tap("取消输入");
  EXPECT_EQ(heard, "[旧]");
  open(0);
  tap("取消输入");
  keyboard::insert("\n");
  EXPECT_EQ(heard, "cancelled");
}

TEST_F(InputDialogTest, OfALongTextTheEndShowsOnItsPaper) {
  constexpr int top = 350, bottom = 426;  // the paper's rows
  const auto rows = [this](int first, int end) {
    const Image image = driver->look();
    const auto row = [&](int y) { return image.pixels.begin() + ptrdiff_t{4} * image.width * y; };
    // Copies the rows, since the image ends with this call.
    return std::vector(row(first), row(end));
  };
  open(0);
  const auto above = rows(0, top), below = rows(bottom, 800);
  keyboard::insert(std::string(1000, 'a'));
  EXPECT_TRUE(rows(0, top) == above);
  EXPECT_TRUE(rows(bottom, 800) == below);
  const auto paper = rows(top, bottom);
  // If the start of the text were shown, a letter added at the end would change nothing on the
  // paper.
  keyboard::insert("b");
  EXPECT_FALSE(rows(top, bottom) == paper);
}

}  // namespace
