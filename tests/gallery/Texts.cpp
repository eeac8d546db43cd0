// Wrapping labels, text views, texts in several colours.
#include "Gallery.h"

namespace {

const std::string text =
    "滚滚长江东逝水，浪花淘尽英雄。是非成败转头空，青山依旧在，几度夕阳红。\n白发渔樵江渚上，惯看秋月春风。Level 35, "
    "1200 gold.";

// Shows a label over a pale ground that reveals how much room it takes. The ground is placed first
// to lie behind, with a makeshift height of 10, as the real one is known only once the label has
// wrapped. The label hangs from its top left corner, so the ground must start one height lower: at
// y 770 and a height of 100, it reaches from 670 to 770.
CCLabelSTF* wrapped(Node* page, Vec2 position, float width, Vec2 alignment, int autoTab = 0, int vertical = 0) {
  auto* ground = place(page, make<ColorLayer>(Color4{255, 255, 255, 30}, Size{width, 10}), position);
  auto* label = CCLabelSTF::labelWithString(text, {width, 4}, alignment, "Arial", 18, autoTab, autoTab, vertical);
  place(page, label, position, {0, 1});
  const float height = label->getContentSize().height;
  ground->setContentSize({width, height});
  ground->setPosition(position.x, position.y - height);
  return label;
}

const Page labels("texts", [](Layer* page) {
  note(page, "left, paragraphs indented", {20, 785});
  wrapped(page, {20, 770}, 200, {0, 0}, 1);
  note(page, "centred", {250, 785});
  wrapped(page, {250, 770}, 200, {0.5f, 0});
  note(page, "right, in red", {20, 520});
  wrapped(page, {20, 505}, 300, {1, 0})->setColor({255, 90, 70});
  note(page, "a column", {400, 520});
  // Made directly and not by wrapped(), so it has no ground. The last argument, 1, makes it a
  // column.
  place(page, CCLabelSTF::labelWithString("桃园结义", {20, 2}, {0, 0}, "Arial", 20, 0, 0, 1), {410, 505}, {0, 1});

  note(page, "several colours in one text", {20, 300});
  // Each run brings its own text, size and colour. The entry {1} gives only the first field and
  // leaves the rest at their defaults.
  const std::vector<MultiLableData> runs{{0, "确定花费", 20, 0xffffff}, {0, "200元宝", 22, 0xffd040},
                                         {0, "升级", 20, 0xffffff},     {1},
                                         {20, "诸葛亮", 24, 0xff6040},  {0, "吗？", 20, 0xffffff}};
  place(page, CommonSprite::genMultiLabel(runs, {2, 6}), {240, 240}, {0.5f, 0.5f});
});

const Page views("text views", [](Layer* page) {
  note(page, "fits", {20, 770});
  // The ground has the size and place of the text view, so that text leaving the view would show.
  place(page, make<ColorLayer>(Color4{255, 255, 255, 30}, Size{440, 200}), {20, 550});
  place(page, make<TextView>(Size{440, 200}), {20, 550}, {0, 0})->setText(text, 4, "Arial", 20, {255, 240, 200});
  note(page, "scrolls", {20, 510});
  place(page, make<ColorLayer>(Color4{255, 255, 255, 30}, Size{300, 150}), {20, 340});
  // The text twice over in a smaller view, so that it can't fit. The short last line shows whether
  // scrolling reaches the very end.
  place(page, make<TextView>(Size{300, 150}), {20, 340}, {0, 0})
      ->setText(text + "\n" + text + "\n末行", 4, "Arial", 20, {255, 240, 200});
});

}  // namespace
