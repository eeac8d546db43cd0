// Lists and clipped layers.
#include "Gallery.h"

namespace {

constexpr const char* names[] = {"诸葛亮", "关羽", "张飞", "赵云", "马超", "黄忠", "姜维", "魏延", "庞统", "法正"};

// A list for both directions. The base class asks for each item through ShowItems and reports taps
// and the position through the other overrides, which write them to the foot and to the state
// label.
class Rows : public ListBoxClass {
 public:
  Rows(int direction, int count, Size window, Label* state) : direction_(direction), state_(state) {
    SetListBoxClip({0, 0}, {window.width, window.height});
    // The last number is an item's length along the list: 100 for a row, 130 for a column. The
    // grounds in ShowItems are 94 and 124 long and begin at 3, which leaves 3 free at both ends.
    SetListBoxInf(direction, count, direction == vertical ? 100 : 130);
  }
  void ShowItems(int i, Layer* item) override {
    const bool isRow = direction_ == vertical;
    auto* ground =
        place(item, MBasicLayer::create(FrameStyle::paper, isRow ? 440 : 124, isRow ? 94 : 150), {3, 3}, {0, 0});
    // The names repeat after ten: i = 12 shows "13 张飞".
    place(ground, makeText(std::to_string(i + 1) + " " + names[i % 10], 22, {90, 40, 20}), {16, isRow ? 47.f : 110.f},
          {0, 0.5f});
    auto* button =
        Buttons::create(ButtonKind::green, Caption::enlist, {this, [i] { say("button " + std::to_string(i + 1)); }});
    button->setPosition(isRow ? 370 : 65, isRow ? 50 : 40);
    if (!isRow) button->setScale(0.8f);
    // The button is handed to the list with its item's index instead of being placed on the item.
    addMenuChild(button, i);
  }
  void ItemsClickBack(int i, Layer*) override { say("item " + std::to_string(i + 1)); }
  void ChangePosInfoCallBack(int position) override {
    state_->setString(position == atStart ? "start" : position == atEnd ? "end" : "between");
  }

 private:
  int direction_;
  Label* state_;  // shows where the list is
};

// Both lists are longer than their windows: 30 × 100 = 3000 against 500, and 10 × 130 = 1300
// against 446. The state labels are placed on the page, so they stay put while the lists move.
const Page lists("lists", [](Layer* page) {
  place(page, make<Rows>(ListBoxClass::vertical, 30, Size{446, 500}, note(page, "", {20, 785})), {17, 270});
  place(page, make<Rows>(ListBoxClass::horizontal, 10, Size{446, 160}, note(page, "", {20, 235})), {17, 60});
});
// Two rows take 200 of the 500, so there is nothing to scroll to.
const Page shortList("short list", [](Layer* page) {
  place(page, make<Rows>(ListBoxClass::vertical, 2, Size{446, 500}, note(page, "", {20, 785})), {17, 270});
});

// A clip in a clip: the inner one must neither show outside the outer one nor end it.
const Page clips("clips", [](Layer* page) {
  auto* outer = place(page, make<CCLayerClip>(), {90, 350});
  outer->SetClip({0, 0}, {300, 300});
  place(outer, make<ColorLayer>(Color4{60, 90, 140, 255}, Size{600, 600}), {-100, -100});
  // The inner clip spans 150 to 450 across the outer layer, which ends at 300, so only its left
  // half may show. If it ended the outer clip, the red bar added afterwards would run past the
  // outer edges.
  auto* inner = place(outer, make<CCLayerClip>(), {150, 100});
  inner->SetClip({0, 0}, {300, 100});
  place(inner, make<ColorLayer>(Color4{200, 160, 60, 255}, Size{600, 600}), {-100, -100});
  place(outer, make<ColorLayer>(Color4{160, 50, 40, 255}, Size{600, 40}), {-100, 230});  // drawn after the inner one

  note(page, "a bar that fills", {60, 250});
  auto* bar = place(page, make<CCSpriteClip>("MainLayer/SH_UI_obj_17.png"), {240, 200});
  // Half the picture's width, as for a bar that is half full.
  bar->SetClip({0, 0}, {bar->getContentSize().width / 2, bar->getContentSize().height});
});

const Page scroll("scroll layer", [](Layer* page) {
  place(page, make<ColorLayer>(Color4{255, 255, 255, 30}, Size{300, 300}), {90, 300});
  auto* view = place(page, make<CCLayerScroll>(), {90, 300});
  view->initWithParam({300, 300}, 1);
  // Five to a row, 110 apart: i = 7 lands in column 2 of row 1, at (280, 170). The last one is at
  // (500, 500), so a content of 560 leaves the same margin of 60 on both sides.
  for (int i = 0; i < 25; ++i)
    place(view->getContainer(), makeText(names[i % 10] + std::to_string(i + 1), 20),
          {60.f + i % 5 * 110, 60.f + i / 5 * 110});
  view->setContentSize(560, 560);
});

const Page chat("chat", [](Layer* page) {
  place(page, make<ColorLayer>(Color4{255, 255, 255, 30}, Size{432, 400}), {24, 300});
  auto* view = place(page, make<CCLayerScrollForChat>(), {24, 300});
  view->initWithParam({432, 400}, 1);
  view->getContainer();
  view->setContentSize(432, 0);
  // The counter is shared, so copies of this callback go on with the same numbering.
  const auto add = [view, count = std::make_shared<int>(0)] {
    constexpr int height = 40;
    // Older messages move up before the new one is placed at the bottom; afterwards it would be
    // moved as well. After three taps they stand at 80, 40 and 0.
    for (Node* message : view->getContainer()->getChildren())
      message->setPosition(message->getPosition() + Vec2{0, height});
    auto* label = makeText("第" + std::to_string(++*count) + "条消息", 20);
    label->setContentSize({label->getContentSize().width, height});
    place(view->getContainer(), label, {10, 0}, {0, 0});
    // The content grows by one message from its height of 0: 40, 80, 120.
    view->setContentSize_NoSkip(432, static_cast<int>(view->getContainer()->getContentSize().height) + height);
    view->moveAdd({0, height});
  };
  place(page, Buttons::create(ButtonKind::green, Caption::proceed, {view, add}), {240, 200});
});

}  // namespace
