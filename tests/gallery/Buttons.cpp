// The standard buttons: every kind, every caption, and how one behaves.
#include "Gallery.h"
#include "ui/ButtonTable.h"

namespace {

// Each entry of the list becomes its name as text, and the rest of its arguments is swallowed. The
// names are later looked up by the index of buttonKinds, so both must keep the same order.
const char* const kindNames[] = {
#define KIND(name, ...) #name,
#include "ui/ButtonKinds.inc"
};

const char* const captionNames[] = {
#define CAPTION(name, ...) #name,
#include "ui/Captions.inc"
};

// A picture in its place of a row, made smaller where it is larger than that.
void show(Node* page, const char* picture, Vec2 position, Size room, bool mirrored = false) {
  // A kind or caption may come without a picture; its place then stays empty.
  if (!*picture) return;
  Sprite* sprite = place(page, makePicture(picture), position, {0, 0.5f});
  // The 1 keeps small pictures at their own size. One of 84 by 28 in a room of 42 by 28 gets
  // min(1, 0.5, 1), so 0.5.
  sprite->setScale(
      std::min({1.f, room.width / sprite->getContentSize().width, room.height / sprite->getContentSize().height}));
  sprite->setFlipX(mirrored);
}

const Page kinds("button kinds", [](Layer* page) {
  constexpr int rows = 18;
  for (int i = 0; i < static_cast<int>(std::size(buttonKinds)); ++i) {
    const ButtonPictures& kind = buttonKinds[i];
    // Whole-number division picks the column and the remainder the row: i = 20 is column 1, row 2,
    // at 164, 700.
    const Vec2 corner{4 + i / rows * 160.f, 788 - i % rows * 44.f};
    note(page, kindNames[i], corner);
    show(page, kind.normal, corner - Vec2{0, 22}, {42, 28}, kind.mirrored);
    // The offset is subtracted, so -50 moves the picture to the right while 22 moves it down.
    show(page, kind.pressed, corner - Vec2{-50, 22}, {42, 28}, kind.mirrored);
    show(page, kind.disabled, corner - Vec2{-100, 22}, {42, 28});
  }
});

// A page holds 81 captions, so page 1 begins with index 81. The second condition ends the last
// page where the table ends; three pages have room for 243.
void showCaptions(Layer* page, int number) {
  constexpr int rows = 27, count = 3 * rows;
  for (int i = 0; i < count && number * count + i < static_cast<int>(std::size(buttonCaptions)); ++i) {
    const Vec2 corner{4 + i / rows * 160.f, 784 - i % rows * 29.f};
    // The picture begins 92 to the right of the corner, so a name wider than 86 would run into it.
    fitWidth(note(page, captionNames[number * count + i], corner), 86);
    show(page, buttonCaptions[number * count + i].picture, corner + Vec2{92, 0}, {62, 27});
  }
}
const Page captions1("button captions 1", [](Layer* page) { showCaptions(page, 0); });
const Page captions2("button captions 2", [](Layer* page) { showCaptions(page, 1); });
const Page captions3("button captions 3", [](Layer* page) { showCaptions(page, 2); });

const Page behaviour("buttons", [](Layer* page) {
  // The handler keeps its own copy of the words, since it is called long after this function has
  // returned.
  const auto tell = [](const std::string& words) { return Buttons::Handler([words] { say(words); }); };
  note(page, "normal, disabled, selected", {20, 760});
  place(page, Buttons::create(ButtonKind::green, Caption::ok, tell("confirmed")), {90, 710});
  // If this word is ever heard, a disabled button has taken a tap.
  place(page, Buttons::create(ButtonKind::green, Caption::cancel, tell("never")), {240, 710})->setDisabled();
  place(page, Buttons::create(ButtonKind::green, Caption::back, tell("back")), {390, 710})->setSelected(true);

  note(page, "placed by its corners, at 20 and 460", {20, 660});
  place(page, Buttons::create(ButtonKind::blue, Caption::treasureOk, tell("left")), {20, 600}, {0, 0});
  place(page, Buttons::create(ButtonKind::crimson, Caption::treasureCancel, tell("right")), {460, 600}, {1, 0});

  note(page, "pictures of its own; mirrored pair", {20, 570});
  place(page, Buttons::create("MainLayer/SH_UI_obj_17.png", "", tell("mark")), {60, 530});
  place(page, Buttons::create(ButtonKind::arrowLeft, Caption::none, tell("previous")), {200, 530});
  place(page, Buttons::create(ButtonKind::arrowRight, Caption::none, tell("next")), {300, 530});

  note(page, "over each other: the one that came last is asked first", {20, 480});
  place(page, Buttons::create(ButtonKind::smallGreen, Caption::view, tell("lower")), {200, 430});
  place(page, Buttons::create(ButtonKind::red, Caption::proceed, tell("upper")), {240, 415});
});

}  // namespace
