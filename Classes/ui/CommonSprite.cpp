/*
 * Builds small pictures, many of them composite: a coin, plate or disc is the parent, and numbers,
 * texts and further pictures hang on it. The caller gets one node to place, but its content size
 * is that of the parent picture alone, except for the price node and the coloured texts, which set
 * their own. Numbers that can change later are found again by a tag, so the setters need no other
 * state. Negative amounts and levels are shown as 0.
 */
#include "ui/CommonSprite.h"

#include <cmath>

#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"

namespace {

constexpr int amountTag = 3838, speedTag = 3940, largeLevelTag = 3941, smallLevelTag = 3942;
constexpr const char *coinFont = "Font/coinNum.fnt", *smallLevelFont = "Font/smallLevelFont.fnt",
                     *levelFont = "Font/levelFont.fnt";
constexpr const char* shopDisc = "Shop/S_UI_ban_01.png";
// The index is the type of money; 0 is not one, so genCoinSpByType must refuse it.
constexpr const char* coinIcons[] = {nullptr, "SH_UI_obj_02.png", "SH_UI_obj_01.png", "SH_UI_obj_04a.png",
                                     "SH_UI_obj_04d.png"};

// The middle of a picture, in whole points.
Vec2 middleOf(const Node* node) {
  const Size size = node->getContentSize();
  return {std::trunc(size.width / 2), std::trunc(size.height / 2)};
}

BitmapLabel* makeNumber(int number, const char* font) {
  return make<BitmapLabel>(std::to_string(std::max(number, 0)), font);
}

Sprite* withNumber(const char* picture, int number) {
  Sprite* sprite = makePicture(picture);
  BitmapLabel* label = makeNumber(number, smallLevelFont);
  place(sprite, label, middleOf(sprite), digitsAnchor(label, 0.5f, 11));
  return sprite;
}

Sprite* onShopDisc(const char* picture) {
  Sprite* sprite = makePicture(shopDisc);
  place(sprite, makePicture(picture), middleOf(sprite));
  return sprite;
}

Sprite* withAmount(const char* icon, int amount, int exact, int onLeft) {
  Sprite* sprite = makePicture(icon);
  CommonSprite::addCornValueSprite(sprite, amount, exact, onLeft);
  return sprite;
}

}  // namespace

Vec2 digitsAnchor(const Node* number, float x, float line) {
  const float height = number->getContentSize().height;
  return {x, height > 0 ? (height - line) / height : 0.5f};
}

// --- Amounts

Sprite* CommonSprite::genGoldSprite(int amount, int exact, int onLeft) {
  return withAmount("SH_UI_obj_02.png", amount, exact, onLeft);
}
Sprite* CommonSprite::genCoinSprite(int amount, int exact, int onLeft) {
  return withAmount("SH_UI_obj_01.png", amount, exact, onLeft);
}
Sprite* CommonSprite::genSalarySprite(int amount, int exact, int onLeft) {
  return withAmount("SH_UI_obj_04a.png", amount, exact, onLeft);
}
Sprite* CommonSprite::genArmyFeeSprite(int amount, int exact, int onLeft) {
  return withAmount("SH_UI_obj_04d.png", amount, exact, onLeft);
}
Sprite* CommonSprite::genJingLianSprite(int amount, int exact, int onLeft) {
  return withAmount("SH_UI_obj_04b.png", amount, exact, onLeft);
}
Sprite* CommonSprite::genXueShiSprite(int amount, int exact, int onLeft) {
  return withAmount("SH_UI_obj_04c.png", amount, exact, onLeft);
}

void CommonSprite::addCornValueSprite(Sprite* icon, int amount, int exact, int onLeft) {
  if (!icon) return;
  amount = std::max(amount, 0);
  // 123456 becomes 12w, the rest being cut off and not rounded; 99999 is still written out.
  const bool isShort = !exact && amount > 99999;
  // Without this a second call would stack a new number on the old one.
  icon->removeChildByTag(amountTag);
  auto* label = make<BitmapLabel>(isShort ? std::to_string(amount / 10000) + "w" : std::to_string(amount), coinFont);
  const float x = onLeft ? -2 - label->getContentSize().width : icon->getContentSize().width + 2;
  place(icon, label, {std::trunc(x), middleOf(icon).y}, digitsAnchor(label, 0, 9), 0, amountTag);
}

bool CommonSprite::getCornValueSpriteSize(Sprite* icon, int& width, int& height) {
  if (!icon) return false;
  Size size = icon->getContentSize();
  if (const Node* label = icon->getChildByTag(amountTag)) {
    // Icon 30.5 and number 40.7 wide: 30 + 40.7 is cut to 70, and the gap of 2 that
    // addCornValueSprite leaves makes 72.
    size.width = std::trunc(std::trunc(size.width) + label->getContentSize().width) + 2;
    size.height = std::max(size.height, label->getContentSize().height);
  }
  width = static_cast<int>(size.width);
  height = static_cast<int>(size.height);
  return true;
}

// --- Prices

Sprite* CommonSprite::genCoinSpByType(int type) {
  return type >= 1 && type <= 4 ? makePicture(coinIcons[type]) : nullptr;
}

Node* CommonSprite::genPriceSprite(int type, int price, int strike, float iconScale) {
  Sprite* icon = genCoinSpByType(type);
  if (!icon) return nullptr;
  const Size size = icon->getContentSize();
  auto* node = make<Node>();
  // The places below use the unscaled size, so iconScale shrinks or enlarges the icon without
  // moving the price.
  place(node, icon, {0, size.height / 2}, {0, 0.5f})->setScale(iconScale);
  Label* label = makeText(std::to_string(price), 14, {56, 19, 0});
  place(node, label, {size.width + 4, size.height / 2}, {0, 0.5f}, 0, amountTag);
  node->setContentSize({size.width + 4 + label->getContentSize().width, size.height});
  if (strike) {
    const float width = node->getContentSize().width;
    if (Sprite* line = place(node, makePicture("Shop/JSN_UI_obj_03.png"), middleOf(node)))
      line->setScaleX((width + 8) / 64);
  }
  return node;
}

Sprite* CommonSprite::genTwoPriceSprite(int oldType, int oldPrice, int type, int price, int maxWidth) {
  Sprite* const icon = genCoinSpByType(oldType ? oldType : type);
  // The sprite made here only proves that type is valid; the one that is shown is made below.
  if (!icon || !genCoinSpByType(type)) return nullptr;
  // Each part stands to the right of the one before, on its half height.
  Node* last = icon;
  float width = icon->getContentSize().width;
  const auto append = [&](Node* part, float gap) {
    // A part becomes the child of the one before, so its position is relative to that part, while
    // width adds up the whole row.
    const Size size = last->getContentSize();
    place(last, part, {size.width + gap, size.height / 2}, {0, 0.5f});
    width += gap + part->getContentSize().width;
    last = part;
  };
  const auto appendPrice = [&](int value, float gap) {
    append(makeText(std::to_string(value), 16, {135, 81, 48}), gap);
  };
  if (oldType) {
    appendPrice(oldPrice, 4);
    // With one type of money both prices share the coin and only the old number is struck. With
    // two, the line starts at the old coin and runs across its price too.
    Node* struck = oldType == type ? last : icon;
    // The 8 lets the line, which begins at -4, stand out by 4 at both ends.
    const float length = (struck == icon ? width : last->getContentSize().width) + 8;
    if (Sprite* line =
            place(struck, makePicture("Shop/S_UI_obj_01.png"), {-4, struck->getContentSize().height / 2}, {0, 0.5f}))
      line->setScale(length / std::max(line->getContentSize().width, 1.f), 1.5f);
    if (oldType != type) append(genCoinSpByType(type), 4);
  }
  appendPrice(price, oldType == type ? 8 : 4);
  // Scaling the icon scales its descendants too: a row 200 wide with maxWidth 100 is drawn at 0.5.
  if (width > maxWidth) icon->setScale(maxWidth / width);
  return icon;
}

// --- Levels, stars, titles

Sprite* CommonSprite::genLvSprite(int kind, int level) {
  Sprite* sprite = makePicture(kind ? "SH_UI_TXT_01a.png" : "SH_UI_obj_00.png");
  const Vec2 middle = middleOf(sprite);
  if (kind)
    place(sprite, makeNumber(level, levelFont), {std::trunc(sprite->getContentSize().width + 15), middle.y - 2},
          {0, 0.5f}, 0, largeLevelTag);
  else
    place(sprite, makeNumber(level, smallLevelFont), {middle.x, middle.y - 2}, {0.5f, 0.5f}, 0, smallLevelTag);
  return sprite;
}

void CommonSprite::setLvSprite(Sprite* badge, int level) {
  if (!badge) return;
  // The badge does not say its kind, so both tags are tried and the first number found is set.
  for (const int tag : {largeLevelTag, smallLevelTag})
    if (auto* number = dynamic_cast<BitmapLabel*>(badge->getChildByTag(tag)))
      return number->setString(std::to_string(std::max(level, 0)));
}

Sprite* CommonSprite::genTitleIdxSprite(int number) { return withNumber("SH_UI_obj_16a.png", number); }
Sprite* CommonSprite::genTitleIdxSpriteForLoginAward(int number) {
  return withNumber("loginaward/DL_ui_txt_02.png", number);
}

Sprite* CommonSprite::genArmySpeedSprite(int speed) {
  Sprite* plate = makePicture("fight/ZD_ui_txt_03.png");
  BitmapLabel* label = makeNumber(speed, "Font/fightFirst.fnt");
  place(plate, label, {std::trunc(plate->getContentSize().width + 4), middleOf(plate).y}, digitsAnchor(label, 0, 9), 0,
        speedTag);
  return plate;
}

void CommonSprite::setSpeedSprite(Sprite* plate, int speed) {
  if (auto* number = dynamic_cast<BitmapLabel*>(plate ? plate->getChildByTag(speedTag) : nullptr))
    number->setString(std::to_string(std::max(speed, 0)));
}

Sprite* CommonSprite::genStarsByCount(int count, Vec2 gap) {
  constexpr const char* star = "SH_UI_obj_19.png";
  Sprite* first = makePicture(star);
  const Size size = first->getContentSize();
  // A star 20 by 20 with gap {3, 0} gives step {23, 0}, the third star at 46. When both gaps are
  // positive, or neither is, both steps stay and the stars run diagonally.
  Vec2 step{std::trunc(size.width + gap.x), std::trunc(size.height + gap.y)};
  if (gap.y > 0 && gap.x <= 0)
    step.x = 0;
  else if (gap.x > 0 && gap.y <= 0)
    step.y = 0;
  for (int i = 1; i < count; ++i) place(first, makePicture(star), step * i, {0, 0});
  return first;
}

bool CommonSprite::addCloudTitle(Node* title, int gap, int down) {
  if (!title) return false;
  const Vec2 middle = middleOf(title);
  const float y = std::trunc(title->getContentSize().height) - down;
  // The anchors put the inner edges at the given x: gap 40 around middle 50 leaves 30 to 70 free.
  placePicture(title, {"SH_UI_11c.png", {middle.x - gap / 2, y}, {1, 1}});
  placePicture(title, {.name = "SH_UI_11c.png", .position = {middle.x + gap / 2, y}, .anchor = {0, 1}, .flipX = true});
  return true;
}

// --- Texts in several colours

namespace {

// makeRun turns one run into a label, so plain and wrapped texts share this layout.
template <class MakeRun>
Node* makeLines(const std::vector<MultiLableData>& runs, Vec2 spacing, MakeRun makeRun) {
  std::vector<Node*> lines{make<Node>()};
  float x = 0, widest = 0;
  for (const MultiLableData& run : runs) {
    if (run.kind == 1) {
      lines.push_back(make<Node>());
      x = 0;
      continue;
    }
    Node* label = makeRun(run);
    label->setColor(rgb(run.color));
    // A kind of 10 moves the text on by 10; 0 and negative kinds add nothing.
    x += std::max(run.kind, 0);
    place(lines.back(), label, {x, 0}, {0, 0});
    // spacing.x follows the last run of a line too, so it counts in the width.
    x = std::trunc(std::trunc(x + label->getContentSize().width) + spacing.x);
    lines.back()->setContentSize(
        {x, std::max(lines.back()->getContentSize().height, std::trunc(label->getContentSize().height))});
    widest = std::max(widest, x);
  }
  auto* node = make<Node>();
  float y = 0;
  // Lines are stacked from the bottom, as y grows upwards, so the last one comes first, at 0.
  for (auto line = lines.rbegin(); line != lines.rend(); ++line) {
    if (line != lines.rbegin()) y += spacing.y;
    place(node, *line, {widest / 2, y}, {0.5f, 0});
    y = std::trunc(y + (*line)->getContentSize().height);
  }
  node->setContentSize({widest, y});
  return node;
}

}  // namespace

Node* CommonSprite::genMultiLabel(const std::vector<MultiLableData>& runs, Vec2 spacing) {
  return makeLines(runs, spacing,
                   [](const MultiLableData& run) { return make<Label>(run.text, "Arial", run.fontSize); });
}

Node* CommonSprite::genMultiSTFLabel(const std::vector<MultiLableData>& runs, Vec2 spacing, int width) {
  const Size box(width, 2);
  return makeLines(runs, spacing, [&](const MultiLableData& run) {
    return CCLabelSTF::labelWithString(run.text, box, {0, 0}, "Arial", run.fontSize);
  });
}

// --- Badges of the market

// For a long number the disc is drawn out to the left, over the tile at whose corner it sits.
Sprite* CommonSprite::genShopNumbSprite(int number) {
  constexpr float roomInDisc = 26, longestNumber = 66;
  Sprite* sprite = makePicture(shopDisc);
  auto* label = make<BitmapLabel>(std::to_string(number), coinFont);
  fitWidth(label, longestNumber);
  const Vec2 middle = middleOf(sprite);
  // boundingBox includes the scale, which the content size does not. A number 50.2 wide needs 24.2
  // more than the disc holds, rounded up to 25.
  const float extra = std::max(0.f, std::ceil(label->boundingBox().width - roomInDisc));
  if (extra > 0) {
    // A slice shows only some columns of the disc: the left half moved out by extra, then one
    // middle column stretched to fill the space between.
    const auto addSlice = [&](float from, float width, float x) {
      Sprite* slice = place(sprite, makePicture(shopDisc), {x, 0}, {0, 0});
      slice->setTextureRect({from, 0, width, 2 * middle.y});
      return slice;
    };
    addSlice(0, middle.x, -extra);
    addSlice(middle.x, 1, middle.x - extra)->setScale(extra, 1);
  }
  // Centres the number on the widened disc, whose middle lies half of extra further left.
  place(sprite, label, middle - Vec2{extra / 2, 0}, digitsAnchor(label, 0.5f, 9));
  return sprite;
}
Sprite* CommonSprite::genShopNewSprite() { return makePicture("Shop/JSN_UI_obj_01a.png"); }
Sprite* CommonSprite::genShopHotSprite() { return makePicture("Shop/JSN_UI_obj_01b.png"); }
Sprite* CommonSprite::genShopCutSprite() { return makePicture("Shop/JSN_UI_obj_01c.png"); }
Sprite* CommonSprite::genShopTimeSprite() { return onShopDisc("Shop/S_UI_ban_01c.png"); }
Sprite* CommonSprite::genShopAddSprite() { return onShopDisc("find/HS_ui_txt_04.png"); }
