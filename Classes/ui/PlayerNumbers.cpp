/*
 * Places an icon whose amount is read anew at each event.
 */
#include "ui/PlayerNumbers.h"

#include "ui/CommonSprite.h"
#include "ui/Layout.h"

Sprite* placeAmount(Node* owner, Node* ground, const PlayerAmount& amount, Vec2 position, Vec2 anchor) {
  Sprite* icon = place(ground, makePicture(amount.icon), position, anchor);
  // The subscription is tied to the owner, so the icon must last as long.
  keepCurrent(owner, {amount.event},
              [icon, get = amount.get] { CommonSprite::addCornValueSprite(icon, (Player::getInstance()->*get)()); });
  return icon;
}
