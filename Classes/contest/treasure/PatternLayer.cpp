/*
 * Draws the treasure screen from PatternLogic, with a cell for each treasure and the truce above
 * the list. Presses go through report to a weakly held delegate, so a button does nothing once
 * that has gone. The list gets its cells through getCellCount and addCell, while the scheduled
 * update moves the clocks and has the cells drawn again only when a treasure has finished. A cell
 * that is composing leaves its label in countdownLabels, where update finds it.
 */
#include "contest/treasure/PatternLayer.h"

#include "app/NumberTexts.h"
#include "contest/treasure/PatternLogic.h"
#include "contest/treasure/TreasureQuest.h"
#include "contest/treasure/TreasureResult.h"
#include "contest/treasure/TreasureWidgets.h"
#include "data/Records.h"
#include "ui/CommonSprite.h"
#include "ui/Notices.h"
#include "ui/TitleBars.h"

namespace {

constexpr Color missingPart{90, 90, 90};

PatternLogic& model() { return *PatternLogic::getInstance(); }

// Three to a row, going right and then down: position 0 is at (142, 147) and position 4 at (233,
// 48). The division by 3 has to stay a whole-number one.
Vec2 chipSpot(int position) { return {142.f + position % 3 * 91, 147.f - position / 3 * 99}; }

Sprite* makeCountBadge(const char* picture, int count) {
  Sprite* badge = makePicture(picture);
  const Size size = badge->getContentSize();
  auto* number = make<BitmapLabel>(std::to_string(count), "Font/coinNum.fnt");
  fitWidth(place(badge, number, {size.width / 2, size.height / 2}, digitsAnchor(number, 0.5f, 9)), size.width);
  return badge;
}

// Null for a general, who has none.
Sprite* makeChipBadge(const ChipConfig& chip) {
  if (chip.getChipType() == rewardGeneral) return nullptr;
  if (isCard(chip)) return makePicture("Pattern/BAO_BAN_04b.png");
  // At step 0 of the guide the quest chip is shown as 0 even if the player has some. Only the
  // badge changes, not the model, and makeComposeButton holds back the quest treasure at the same
  // step.
  const bool isWithheld = chip.getChipId() == questChip && guide::at(guide::treasure, 0);
  return makeCountBadge("Pattern/BAO_BAN_04a.png", isWithheld ? 0 : model().getChipCount(chip));
}

}  // namespace

PatternLayer::PatternLayer(Weak<ProtocolPatternLayer> owner) : delegate(std::move(owner)) {
  showNotices(this);
  place(this, makeTitledPanel("Pattern/BAO_txt_07.png", 130), {5, 598}, {0, 1});
  place(this, Buttons::create(ButtonKind::red, Caption::back, report(&ProtocolPatternLayer::closePatternLayer)),
        {68, 630});

  avoidWarTimeLabel = place(this, makeBoldText("", 20), {240, 630}, {0, 0.5f});
  place(avoidWarTimeLabel, makePicture("Pattern/BAO_txt_17.png"), {-6, 14}, {1, 0.5f});
  const auto truce = report(&ProtocolPatternLayer::toAvoidWar);
  // This button and the next share one spot and one handler; showTruce decides which is seen.
  avoidWarButton = place(this, Buttons::create(ButtonKind::green, Caption::truce, truce), {412, 630});
  avoidWarActiveButton = place(this, Buttons::create(ButtonKind::orange, Caption::inTruce, truce), {412, 630});
  // Needs the label and both buttons, so it comes after them, and keeps the two buttons from
  // showing on top of each other at first.
  showTruce();

  patternList = place(this, make<ShopList>(), {26, 90});
  patternList->SetListBoxClip({0, 0}, {450, 456});
  patternList->setDelegate(this);
  patternList->UpdataInf();
  if (guide::currentQuest() == guide::treasure) lockList();

  place(this, PlayerInfoBar::create(), {0, 665}, {0, 0});
  scheduleUpdate();
}

void PatternLayer::refreshPatternList() { patternList->UpdataMoreInf(); }

// --- The clocks

void PatternLayer::update(float) {
  // finishWhatIsDue changes the statuses and tells whether there was any change, so the cells are
  // redrawn once for a finish and not on each call.
  if (model().finishWhatIsDue()) refreshPatternList();
  // Entries are not erased when a cell goes or its treasure stops composing, so the weak label may
  // be empty and the treasure may be missing; both are tested before the text is set.
  for (const auto& [id, label] : countdownLabels)
    if (const Treasure* treasure = model().getPatternById(id); treasure && label)
      label->setString(clockText(treasure->secondsLeft()));
  showTruce();
}

void PatternLayer::showTruce() {
  // Read once, so that the buttons and the clock agree with each other.
  const int64_t left = model().getTruceLeft();
  avoidWarButton->setVisible(left == 0);
  avoidWarActiveButton->setVisible(left > 0);
  avoidWarTimeLabel->setVisible(left > 0);
  avoidWarTimeLabel->setString(clockText(left));
}

// --- The cells

int PatternLayer::getCellCount(ShopList*) { return static_cast<int>(model().getPatterns().size()); }

void PatternLayer::addCell(int index, Layer* cell, ShopList*) {
  const Treasure& treasure = model().getPatterns().at(index);
  auto* panel = place(cell, MBasicLayer::create(FrameStyle::paper, 428, 246), {0, 0}, {0, 0});
  auto* namePlate = place(panel, MBasicLayer::create(FrameStyle::brick, 130, 28), {7, 72}, {0, 0});
  fitWidth(placeInMiddle(namePlate, makeBoldText(resultOf(*treasure.row).name, 16)), 122);
  if (treasure.status == Treasure::composing) {
    // A cell that is built again overwrites its treasure's entry, so update writes to the newest
    // label.
    countdownLabels[treasure.id()] =
        place(panel, makeBoldText(clockText(treasure.secondsLeft()), 16, {235, 3, 52}), {230, 16}, {1, 0});
    place(panel, makeBoldText("后收取", 16, {83, 44, 13}), {240, 16}, {0, 0});
  }

  auto* menu = OwnCCMenu::menuWithItems({});
  place(menu, makeComposeButton(treasure), {16, 12}, {0, 0});
  place(menu, makeResultButton(treasure), {11, 104}, {0, 0});
  // Goes through all positions, not just those in use: with a chip count of 4, positions 0 to 3
  // become buttons and the rest bare pictures.
  for (int position = 0; position < Treasure::positions; ++position) {
    if (position < treasure.chipCount())
      place(menu, makeChipButton(treasure, position), chipSpot(position), {0, 0});
    else
      place(panel, makePicture("Pattern/BAO_BAN_02a.png"), chipSpot(position), {0, 0});
  }
  patternList->addMenuChild(menu, index);
}

MenuItem* PatternLayer::makeComposeButton(const Treasure& treasure) {
  // Idle and unavailable share the last caption; the button of an unavailable one is disabled
  // below.
  const char* caption = treasure.status == Treasure::finished    ? "Pattern/BAO_txt_06a.png"
                        : treasure.status == Treasure::composing ? "Pattern/BAO_txt_06c.png"
                                                                 : "Pattern/BAO_txt_06.png";
  MenuItem* button = makeOrangeItem(caption, report(&ProtocolPatternLayer::composeClikCallback, treasure.id()));
  const bool isWithheld = treasure.id() == questTreasure && guide::at(guide::treasure, 0);
  // An idle treasure needs all its parts and must not be held back by the guide. Composing and
  // finished ones stay enabled, since a press then offers the quick way or collects.
  button->setEnabled(treasure.status == Treasure::idle ? model().isCurPatternReady(treasure) && !isWithheld
                                                       : treasure.status != Treasure::unavailable);
  return button;
}

MenuItem* PatternLayer::makeResultButton(const Treasure& treasure) {
  auto* button = make<MenuItemSprite>(makePicture("Pattern/BAO_BAN_01.png"), nullptr, nullptr,
                                      report(&ProtocolPatternLayer::resultClikCallback, treasure.id()));
  Sprite* picture = placeInMiddle(button, resultOf(*treasure.row).makeThumbnail());
  // Without a thumbnail the button has no count or mark, but it can still be pressed.
  if (!picture) return button;
  if (treasure.status == Treasure::unavailable) {
    picture->setColor({50, 50, 50});
    placeInMiddle(button, makePicture("Pattern/BAO_BAN_06.png"))->setScale(0.55f);
  }
  const Size size = button->getContentSize();
  place(button, makeCountBadge("Pattern/BAO_BAN_04.png", model().getResultCount(*treasure.row)),
        {size.width - 2, size.height - 2}, {1, 1});
  return button;
}

// Null where the table has no chip.
MenuItem* PatternLayer::makeChipButton(const Treasure& treasure, int position) {
  const ChipConfig* chip = treasure.chipAt(position);
  if (!chip) return nullptr;
  auto* button = make<MenuItemSprite>(makePicture("Pattern/BAO_BAN_02.png"), nullptr, nullptr,
                                      report(&ProtocolPatternLayer::chipsClikCallback, treasure.id(), position));
  Sprite* picture = placeInMiddle(button, makeChipPicture(*chip));
  if (!picture) return button;
  // A prop is not darkened, as hasPart answers true for it whatever the count.
  if (!model().hasPart(treasure, position)) picture->setColor(missingPart);
  place(button, makeChipBadge(*chip), {59, 59}, {0, 0});
  return button;
}
