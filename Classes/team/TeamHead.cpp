/*
 * Chooses between lock, empty frame and general's head, the lock coming first, and provides the
 * signs that strips and panels lay over such frames.
 */
#include "team/TeamHead.h"

#include "card/CardCell.h"
#include "ui/Layout.h"

Sprite* makeTeamHead(const HeroDataForView* hero, int openLevel, bool isFirstLocked) {
  if (openLevel > 0) {
    Sprite* lock = makePicture("SH_UI_05a.png");
    if (isFirstLocked) addOpenLevel(lock, openLevel);
    return lock;
  }
  if (!hero) return makePicture("SH_UI_05b.png");
  return makeCardHead(hero->star, hero->headImg, "generals");
}

// What is written on a frame would merge with its padlock or bust.
static void veil(Node* frame) { placeInMiddle(frame, makePicture("SH_ZUI_Zm_02.png"))->setScale(0.9f); }

void addPlus(Node* frame) {
  veil(frame);
  placeInMiddle(frame, makePicture("Team/ZR_ui_obj_05.png"));
}

void addOpenLevel(Node* lock, int openLevel, float fontSize) {
  constexpr Color pale{255, 253, 232};
  veil(lock);
  const Vec2 middle = Vec2{lock->getContentSize().width, lock->getContentSize().height} * 0.5f;
  // The two lines meet at the middle: the upper stands on a point 2 above it, the lower hangs from
  // 2 below, leaving a gap of 4.
  place(lock, makeText(std::to_string(openLevel) + "级", fontSize, pale), middle + Vec2{0, 2}, {0.5f, 0});
  place(lock, makeText("开启", fontSize, pale), middle - Vec2{0, 2}, {0.5f, 1});
}
