/*
 * Builds a dancer's head, costume and hearts from her message, with local pictures to stand in for
 * the downloaded ones.
 */
#include "fight/DancerMood.h"

#include "app/Split.h"
#include "ui/Layout.h"

Sprite* makeDancerHead(const DancerInfo& dancer) {
  constexpr const char* placeholder = "wuji/WJ_UI_ban_05z.png";
  if (dancer.headimg().empty()) return makePicture(placeholder);
  return NetSprite::create(NetSpriteDownInfo{dancer.headimg(), "wuji", "", placeholder});
}

Sprite* makeCostume(const DancerInfo& dancer, int number) {
  const std::vector<std::string> costumes = split(dancer.clothes(), '|');
  if (number < 1 || number > std::ssize(costumes)) return nullptr;
  return NetSprite::create(NetSpriteDownInfo{costumes[number - 1], "wuji", "", "wuji/WJ_ren_00.png"});
}

void addMood(Node* parent, const DancerInfo& dancer, Vec2 firstHeart) {
  constexpr int mostHearts = 7;  // have room
  constexpr const char *empty = "wuji/WJ_UI_obj_04.png", *full = "wuji/WJ_UI_obj_04a.png";
  const auto heart = [&](const char* picture, int index) {
    return place(parent, makePicture(picture), firstHeart + Vec2{40.f * index, 0});
  };
  // One point is taken off first, then two make a heart: dancermoodnums 6 leaves 5, which gives
  // two full hearts and a half one at index 2. The clamp holds the result to 0 to 14, so at most
  // seven hearts.
  const int mood = std::clamp(dancer.dancermoodnums(), 1, 2 * mostHearts + 1) - 1;
  for (int i = 0; i < std::min((std::max(dancer.feelingmaxlimit(), 1) - 1) / 2, mostHearts); ++i) heart(empty, i);
  for (int i = 0; i < mood / 2; ++i) heart(full, i);
  if (mood % 2 == 0) return;
  Sprite* half = heart(full, mood / 2);
  const Size size = half->getContentSize();
  // Keeps the left half of the picture; the anchor then puts its right edge on the heart's
  // position.
  half->setTextureRect({0, 0, size.width / 2, size.height});
  half->setAnchorPoint(1, 0.5f);
}
