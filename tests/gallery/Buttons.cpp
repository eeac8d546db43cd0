// The standard buttons: every kind, every caption, and how one behaves.
#include "Gallery.h"
#include "ui/ButtonTable.h"

namespace {

constexpr int rows = 18;

const Page kinds("button kinds", [](Layer* page) {
  for (int kind = 0; kind < static_cast<int>(buttonKinds.size()); ++kind) {
    const Vec2 corner{kind / rows * 160.f, 780 - kind % rows * 43.f};
    note(page, std::to_string(kind), corner + Vec2{4, 0});
    float x = corner.x + 28;
    for (const char* picture : {buttonKinds[kind].normal, buttonKinds[kind].pressed, buttonKinds[kind].disabled}) {
      Sprite* face = *picture ? makePicture(picture) : nullptr;
      if (!place(page, face, {x, corner.y}, {0, 0.5f})) continue;
      face->setScale(std::min({1.f, 42 / face->getContentSize().width, 40 / face->getContentSize().height}));
      face->setFlipX(buttonKinds[kind].mirrored);
      x += 44;
    }
  }
});

void showCaptions(Layer* page, int first) {
  constexpr int count = 120, columns = 5, rows = count / columns;
  for (int i = 0; i < count && first + i < static_cast<int>(buttonCaptions.size()); ++i) {
    const Vec2 corner{i / rows * 96.f, 782 - i % rows * 32.f};
    note(page, std::to_string(first + i), corner + Vec2{3, 0});
    const char* picture = buttonCaptions[first + i].picture;
    Sprite* words = *picture ? makePicture(picture) : nullptr;
    if (!place(page, words, {corner.x + 28, corner.y}, {0, 0.5f})) continue;
    words->setScale(std::min({1.f, 66 / words->getContentSize().width, 30 / words->getContentSize().height}));
  }
}
const Page captions1("button captions 1", [](Layer* page) { showCaptions(page, 0); });
const Page captions2("button captions 2", [](Layer* page) { showCaptions(page, 120); });

const Page behaviour("buttons", [](Layer* page) {
  const auto tell = [](const std::string& words) { return Buttons::Handler([words] { say(words); }); };
  note(page, "normal, disabled, selected", {20, 760});
  place(page, Buttons::create(ButtonKind::green, Caption::ok, tell("confirmed")), {90, 710});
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
