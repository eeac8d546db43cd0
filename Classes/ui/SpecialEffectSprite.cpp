/*
 * Draws both pictures in order into an off-screen texture and wraps it in a new sprite. With type
 * 1 the second shows only where the first has left something.
 */
#include "ui/SpecialEffectSprite.h"

Sprite* SpecialEffectSprite::create(Size size, Sprite* first, Sprite* second, int firstBlend, int secondBlend) {
  if (size.width <= 0 || size.height <= 0) size = {400, 400};
  auto* canvas = make<RenderTexture>(static_cast<int>(size.width), static_cast<int>(size.height));
  first->setBlend(firstBlend == 1 ? Blend::atop : Blend::normal);
  second->setBlend(secondBlend == 1 ? Blend::atop : Blend::normal);
  canvas->begin();
  canvas->visit(first);
  canvas->visit(second);
  canvas->end();
  return make<Sprite>(canvas->getSprite()->getTexture());
}
