/*
 * Checks how text is broken into lines, coloured in runs and shortened as an amount on an icon.
 * Labels are judged by their child nodes, one for each line, which are put together into a single
 * string so that a whole layout can be compared at once. Sizes are checked apart from that, since
 * they follow from the number of lines.
 */
#include "ui/Widgets.h"

class TextTest : public Widgets {
 protected:
  // The lines of a label, each with its indent where it has one.
  static std::string lines(CCLabelSTF* label) {
    std::string all;
    for (Node* line : label->getChildren()) {
      if (line != label->getChildren().front()) all += "|";
      if (line->getPosition().x > 0) all += std::to_string(static_cast<int>(line->getPosition().x)) + ">";
      all += line->describe();
    }
    return all;
  }
};

TEST_F(TextTest, BreaksLines) {
  const struct {
    const char* text;
    float width;
    const char* lines;
    int autoTab = 0, firstLineTab = 0, vertical = 0;
  } cases[] = {
      {"", 100, ""},
      {"滚滚长江东逝水", 60, "滚滚长|江东逝|水"},
      {"滚滚长", 60, "滚滚长"},
      {"甲\r\n乙\n\r丙\\n丁", 100, "甲|乙||丙|丁"},
      {"甲\n", 100, "甲|"},
      {"甲乙", 10, "|甲|乙"},
      {"甲\n乙丙丁", 80, "甲|40>乙丙|丁", 1},
      {"甲乙丙\n丁", 80, "40>甲乙|丙|丁", 0, 1},
      {"XY\nZ", 100, "X|Y||Z", 0, 0, 1},
      {"\xff\xe6", 100, "\xff\xe6"},
  };
  // At size 20 a Chinese character takes 20, so a width of 60 holds three and seven become 3, 3
  // and 1. An indent of 1 is two characters, 40, which leaves room for two in a width of 80. A
  // width of 10 can't hold even one: the first line stays empty and each character gets its own.
  for (const auto& c : cases) {
    SCOPED_TRACE(c.text);
    auto* label =
        CCLabelSTF::labelWithString(c.text, {c.width, 4}, {0, 0}, "Arial", 20, c.autoTab, c.firstLineTab, c.vertical);
    EXPECT_EQ(lines(label), c.lines);
    // The height of 4 that was asked for gives way to 24 for each line.
    EXPECT_EQ(label->getContentSize(), (Size{c.width, label->getChildrenCount() * 24.f}));
  }
}

TEST_F(TextTest, OfAVeryLongTextTheBeginningIsShown) {
  auto* label = CCLabelSTF::labelWithString(std::string(900'000, '\n'), {100, 4}, {0, 0}, "Arial", 20);
  // Text of n line breaks has n + 1 lines, hence the one above the limit in bytes.
  EXPECT_LE(label->getChildrenCount(), static_cast<int>(Label::mostBytes) + 1);
  EXPECT_GT(label->getChildrenCount(), 10'000);
}

TEST_F(TextTest, ANewTextKeepsTheColourButNotTheOpacity) {
  auto* label = CCLabelSTF::labelWithString("甲", {100, 0}, {0, 0}, "Arial", 20);
  label->setColor({255, 0, 0});
  label->setOpacity(100);
  EXPECT_EQ(label->getChildren()[0]->getOpacity(), 100);
  label->setString("乙");
  EXPECT_EQ(label->getChildren()[0]->getColor(), (Color{255, 0, 0}));
  EXPECT_EQ(label->getChildren()[0]->getOpacity(), 255);
}

TEST_F(TextTest, RunsOfSeveralColours) {
  const Node* text = CommonSprite::genMultiLabel({{0, "甲乙丙", 20, 0xff0000}, {1}, {20, "丁", 20, 0x00ff00}}, {2, 5});
  // The entry without text parts the runs into two rows. The lower row is the first child,
  // although its text came last.
  ASSERT_EQ(text->getChildrenCount(), 2);
  const Node *low = text->getChildren()[0], *high = text->getChildren()[1];
  EXPECT_EQ(high->getChildren()[0]->describe(), "甲乙丙");
  EXPECT_EQ(low->getChildren()[0]->getPosition().x, 20);
  EXPECT_EQ(low->getChildren()[0]->getColor(), (Color{0, 255, 0}));
  EXPECT_EQ(high->getPosition().y, low->getContentSize().height + 5);
  EXPECT_EQ(high->getPosition().x, low->getPosition().x);
}

TEST_F(TextTest, Amounts) {
  const struct {
    int amount, exact;
    const char* shown;
  } cases[] = {{99999, 0, "99999"}, {100000, 0, "10w"}, {123456, 0, "12w"}, {100000, 1, "100000"}, {-5, 0, "0"}};
  Sprite* icon = CommonSprite::genGoldSprite(1);
  for (const auto& [amount, exact, shown] : cases) {
    CommonSprite::addCornValueSprite(icon, amount, exact);
    // The same icon is used for each case, so a single child shows that the new number has
    // replaced the old one.
    ASSERT_EQ(icon->getChildrenCount(), 1);
    EXPECT_EQ(icon->getChildren()[0]->describe(), shown);
  }
  int width = 0, height = 0;
  EXPECT_TRUE(CommonSprite::getCornValueSpriteSize(icon, width, height));
  // The number reaches beyond the icon, and the measured size includes it.
  EXPECT_GT(width, icon->getContentSize().width);
  EXPECT_FALSE(CommonSprite::getCornValueSpriteSize(nullptr, width, height));
}
