/*
 * Gives the treasure screens their shared pieces: a box, pictures, a titled panel, buttons and
 * price lines. The functions that take a parent attach what they make; the others hand it back for
 * the caller to place.
 */
#include "contest/treasure/TreasureWidgets.h"

#include "contest/ReadPatternConfig.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/CommonSprite.h"

// Callers put their things into content, which exists before the constructor body runs and is
// handed to the box as its middle layer. The settings come before initUI, which builds the box
// from them.
TreasureBox::TreasureBox(Kind kind, float height, const std::string& titlePicture, const std::string& title)
    : content(makeGround({400, height})) {
  setType(kind);
  stayOpen();
  setNotUseList(true);
  setTitleSpName(titlePicture);
  setTitle(title);
  // Anchored at its bottom edge, so a taller box grows upwards from 76 and never down over the
  // bar.
  if (kind == large) {
    setPos({240, 76});
    setAnchorPos({0.5f, 0});
  }
  setMidLayer(content);
  initUI();
}

Label* makeBoldText(const std::string& text, float size, Color color) { return makeText(text, size, color, bold); }

Sprite* makeChipPicture(const ChipConfig& chip) {
  return CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(chip.getChipHeadImg(), chip.getPictureFolder());
}

Sprite* makeEntryPlate() { return makePicture("SH_UI_aban_04d.png"); }

Sprite* makeTitledPanel(const char* title, int gap) {
  Sprite* panel = makePicture("Shop/JSN_UI_abg_00.png");
  const Size size = panel->getContentSize();
  CommonSprite::addCloudTitle(panel, gap, 18);
  place(panel, makePicture(title), {size.width / 2, size.height - 16}, {0.5f, 1});
  return panel;
}

MenuItem* makeOrangeItem(const char* caption, Callback<MenuItem*> pressed) {
  auto* item = make<MenuItemSprite>(makePicture("Pattern/BAO_BAN_03.png"), makePicture("Pattern/BAO_BAN_03A.png"),
                                    makePicture("Pattern/BAO_BAN_03B.png"), std::move(pressed));
  placeInMiddle(item, makePicture(caption), 1);
  return item;
}

// The menu sits at the plate's origin, so the item's position can be read in the plate's own
// coordinates.
void addEntryButton(Node* plate, const char* caption, Callback<MenuItem*> pressed) {
  auto* menu = place(plate, OwnCCMenu::menuWithItems({}), {0, 0});
  place(menu, makeOrangeItem(caption, std::move(pressed)), {326, 40});
}

Label* addPriceLine(Node* ground, const std::string& text, int coinType, Vec2 left) {
  Label* line = place(ground, makeBoldText(text, 16), left, {0, 0.5f});
  const Size size = line->getContentSize();
  place(line, CommonSprite::genCoinSpByType(coinType), {size.width + 6, size.height / 2}, {0, 0.5f})->setScale(0.8f);
  return line;
}
