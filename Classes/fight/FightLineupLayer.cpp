/*
 * Shows the generals that FightLogic holds as tiles on a board of six places and lets the player
 * drag them. A touch picks up a tile, moves it and ends in drop(), which swaps two places both in
 * FightLogic and among the tiles, then lets the tiles glide home. The two must stay in step, as
 * the tiles are read from FightLogic only once, in the constructor. Nothing is sent to the server
 * from here.
 */
#include "fight/FightLineupLayer.h"

#include "data/tables/ReadCardConfig.h"
#include "engine/Settings.h"
#include "guide/GuideQuests.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/Layout.h"

namespace {

constexpr Size board{372, 282};
constexpr const char* fingerSetting = "ISSHOWFINGER";

// The middle of a place, with y growing upwards, so that the front line is on top: index 4 is
// column 1 of the back line, at 186, 84.
Vec2 pointOf(int index) { return {68 + 118.f * (index % 3), 216 - 132.f * (index / 3)}; }

// The way back from a point, with the board cut into fields of 124 by 141: 186, 84 gives column 1
// plus 3, which is 4. The right and upper edges are excluded, as x = 372 would give a fourth
// column.
int indexAt(Vec2 point) {
  if (point.x < 0 || point.x >= board.width || point.y < 0 || point.y >= board.height) return -1;
  return static_cast<int>(point.x / (board.width / 3)) + (point.y < board.height / 2 ? 3 : 0);
}

}  // namespace

FightLineupLayer::FightLineupLayer() {
  ReadCardConfig::getInstance()->createCardConfig();
  setContentSize(board);
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  placeInMiddle(this, makePicture("SH_UI_aban_04e.png"));
  for (int i = 0; i < gridSize; ++i) place(this, makePicture("SH_UI_05b.png"), pointOf(i));
  for (int i = 0; i < gridSize; ++i)
    if (const CardGeneral* general = FightLogic::getInstance()->getGeneral(i))
      tiles[i] = place(this, makeTile(*general), pointOf(i), 1);
  if (settings::getBool(fingerSetting) && guide::currentQuest() != guide::firstFights) addFinger();
}

Sprite* FightLineupLayer::makeTile(const CardGeneral& general) {
  const auto* art = CardsUpdateLoad::getInstance();
  Sprite* tile = art->getSpriteOfHeadByStar(general.curstar(), 1);
  const Size size = tile->getContentSize();
  const auto* config = ReadCardConfig::getInstance()->getGeneralConfigById(general.cardtypeid());
  if (config)
    place(tile, art->getSpriteFromWriteablePath(config->getCardHeadImg(), "generals"),
          {size.width / 2, size.height / 2});
  Sprite* plate = place(tile, makePicture("SH_UI_05c.png"), {1, -30}, {0, 0});
  Sprite* level = place(plate, makePicture("SH_UI_TXT_01a.png"), {4, 3}, {0, 0});
  place(level, make<BitmapLabel>(std::to_string(general.cardlevel()), "Font/smallLevelFont.fnt"),
        {level->getContentSize().width, -8}, {0, 0});
  return tile;
}

void FightLineupLayer::addFinger() {
  // From the front middle to the back left place, each end shifted by the same 10 points from its
  // place's middle.
  constexpr Vec2 from{176, 226}, to{58, 94};
  finger = place(this, makePicture("MainLayer/Z_UI_jian_02.png"), from, {0, 1}, 3);
  finger->run(act::repeatForever(act::sequence(act::delay(0.3f), act::moveTo(0.6f, to), act::delay(0.3f), act::hide(),
                                               act::place(from), act::delay(0.5f), act::show())));
}

bool FightLineupLayer::touchBegan(const Touch& touch) {
  const int index = indexAt(touch.in(*this));
  if (index < 0) return false;
  // A second touch doesn't take over while a tile is held. An empty place starts no drag, but the
  // touch is still accepted.
  if (dragged < 0 && tiles[index]) {
    dragged = index;
    tiles[index]->stopAllActions();
    tiles[index]->setZOrder(2);
  }
  return true;
}

void FightLineupLayer::touchMoved(const Touch& touch) {
  if (dragged >= 0) tiles[dragged]->setPosition(touch.in(*this));
}

void FightLineupLayer::touchEnded(const Touch& touch) {
  const int index = indexAt(touch.in(*this));
  // Let go outside the board, the tile returns to where it began.
  drop(index < 0 ? dragged : index);
}

void FightLineupLayer::touchCancelled(const Touch&) { drop(dragged); }

// Who stood there comes in his place.
void FightLineupLayer::drop(int index) {
  // Reset first, so that the drag is over whichever way this ends; a touch that held nothing stops
  // here.
  const int from = std::exchange(dragged, -1);
  if (from < 0) return;
  if (index != from) {
    FightLogic::getInstance()->swapGenerals(from, index);
    std::swap(tiles[from], tiles[index]);
    if (finger) finger->removeFromParent(), finger = nullptr;
    settings::setBool(fingerSetting, false);
  }
  // When the tile goes back to its own place both indices are the same; the second pass just stops
  // the first glide and starts it anew.
  for (int i : {from, index}) {
    if (!tiles[i]) continue;
    tiles[i]->setZOrder(1);
    tiles[i]->stopAllActions();
    tiles[i]->run(act::easeOut(act::moveTo(0.15f, pointOf(i)), 2));
  }
}
