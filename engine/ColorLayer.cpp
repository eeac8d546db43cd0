/*
 * Draws one rectangle of a single colour, without a texture; the alpha given at the start becomes
 * the node's opacity, and draw() reads colour, opacity and size anew each time.
 */
#include "engine/Layer.h"
#include "engine/Renderer.h"

namespace engine {

ColorLayer::ColorLayer(Color4 color, Size size) { reset(color, size); }

ColorLayer::ColorLayer(Color4 color) {
  Layer::init();
  reset(color, getContentSize());
}

void ColorLayer::reset(Color4 color, Size size) {
  setColor({color.r, color.g, color.b});
  setOpacity(color.a);
  setContentSize(size);
}

void ColorLayer::draw(Renderer& renderer) {
  const Size size = getContentSize();
  if (size.width <= 0 || size.height <= 0 || getOpacity() == 0) return;
  const Color color = getColor();
  renderer.quad(worldTransform(), {{0, 0}, size}, nullptr, {},
                {color.r, color.g, color.b, static_cast<uint8_t>(getOpacity())});
}

}  // namespace engine
