/*
 * Draws the war map's texts, titles and grounds as nodes on a parent that the caller gives. The
 * list form of write and writeCountdown both go through the single-line write, so font, anchor and
 * width limit are settled there.
 */
#include "army/war/ArmyFightLook.h"

#include "app/NumberTexts.h"
#include "army/ArmyClock.h"

const InspirationLook& lookOf(Inspiration kind) {
  static constexpr InspirationLook looks[] = {
      {"武力", "SH_zz_txt_03a.png", "Army/JTZ_ui_ban_04.png", "Army/JTZ_ui_ban_04a.png"},
      {"智力", "SH_zz_txt_03b.png", "Army/JTZ_ui_ban_05.png", "Army/JTZ_ui_ban_05a.png"},
      {"统率", "SH_zz_txt_03c.png", "Army/JTZ_ui_ban_06.png", "Army/JTZ_ui_ban_06a.png"}};
  // The rows stand in the order of Inspiration: brains is 1 and gets the second row. A new kind
  // needs its row at the same place.
  return looks[static_cast<int>(kind)];
}

Label* write(Node* parent, const WarText& line) {
  Label* label = place(parent, makeText(line.text, line.size, line.color, armyFont), line.position, line.anchor);
  fitWidth(label, line.width);
  return label;
}

void write(Node* parent, const std::vector<WarText>& lines) {
  for (const WarText& line : lines) write(parent, line);
}

Label* writeCountdown(Node* parent, const WarText& line, int64_t end) {
  Label* label = write(parent, line);
  // The line is captured by value, for the caller's record may be gone when the clock ticks. Each
  // new text is fitted again, as its length can change.
  countDown(label, end, [label, line](int64_t left) {
    label->setString(line.text + clockText(left));
    fitWidth(label, line.width);
  });
  return label;
}

void addOrnateTitle(Node* parent, const std::string& picture, float y) {
  const float middle = parent->getContentSize().width / 2;
  place(parent, makePicture(picture.empty() ? "Army/JTZ_ui_TXTA_03.png" : picture), {middle, y});
  place(parent, makePicture("SH_UI_11c.png"), {middle - 100, y});
  place(parent, makePicture("SH_UI_11c.png"), {middle + 100, y})->setFlipX(true);
}

MBasicLayer* addWarGround(Node* parent, int height, bool isLit) {
  const FrameStyle style = isLit ? FrameStyle::gold : FrameStyle::copper;
  return place(parent, MBasicLayer::create(style, 445, height), {0, 0}, {0, 0});
}
