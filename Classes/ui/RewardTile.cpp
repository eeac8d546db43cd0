/*
 * Builds rewards by nesting pictures: the item's own goes into its star frame or a plain one, a
 * count is hung on that tile, and a slot sets a finished tile on a card above its name.
 */
#include "ui/RewardTile.h"

#include "ui/CommonSprite.h"
#include "ui/Layout.h"

Sprite* makeRewardTile(const GIFTS_ITEM_INFO& item) {
  Sprite* tile = item.starFrame;
  if (!tile) tile = makePicture(item.type == rewardGeneral ? "SH_UI_05.png" : "SH_UI_23.png");
  placeInMiddle(tile, item.picture);
  return tile;
}

Sprite* makeCountedRewardTile(const GIFTS_ITEM_INFO& item) {
  Sprite* tile = makeRewardTile(item);
  const Size size = tile->getContentSize();
  place(tile, CommonSprite::genShopNumbSprite(item.count), {size.width, size.height}, {0.7f, 0.7f});
  return tile;
}

Sprite* makeRewardIcon(const GIFTS_ITEM_INFO& item) { return item.starFrame ? makeRewardTile(item) : item.picture; }

Sprite* makeRewardSlot(Sprite* tile, const std::string& name) {
  constexpr Color brown{135, 81, 48};
  Sprite* slot = makePicture("find/X_UI_BG_06_ban06.png");
  const float middle = slot->getContentSize().width / 2;
  // The tile may be null, as from makeRewardIcon, so it is scaled only if there is one.
  if (place(slot, tile, {middle, 83}, {0.5f, 0.5f})) tile->setScale(0.9f);
  fitWidth(place(slot, makeText(name, 16, brown), {middle, 24}), 86);
  return slot;
}
