/*
 * Fills a panel with four sprites cut from one or two corner textures, the upper left as drawn and
 * the others flipped towards their own corners.
 */
#include "ui/CommonPtLayer.h"

CommonPtLayer* CommonPtLayer::create(int width, int height, const std::string& corner, float alpha) {
  return create(width, height, corner, corner, alpha);
}

CommonPtLayer* CommonPtLayer::create(int width, int height, const std::string& upperCorner,
                                     const std::string& lowerCorner, float alpha) {
  auto* panel = make<CommonPtLayer>();
  panel->setContentSize(Size(width, height));
  panel->setAnchorIgnored(false);
  Texture *upper = textures::load(upperCorner), *lower = textures::load(lowerCorner);
  // Without both textures the panel keeps its size but stays empty.
  if (!upper || !lower) return panel;

  // With a corner 32 wide, a panel of 440 by 120 gets wide 408 and high 88; a panel smaller than
  // the corner gets 0, not a negative size.
  const float corner = upper->size().width, wide = std::max(0.f, width - corner), high = std::max(0.f, height - corner);
  // What a quarter shows beyond the picture is its last row and column.
  const auto addQuarter = [&](Texture* texture, Size size, bool right, bool bottom) {
    // Must be clamped, since the rectangles may reach past the texture.
    texture->setWrap(Texture::Wrap::clamp, Texture::Wrap::clamp);
    auto* quarter = make<Sprite>(texture, Rect({0, 0}, size));
    quarter->setFlipX(right);
    quarter->setFlipY(bottom);
    quarter->setAnchorPoint(right ? 1 : 0, bottom ? 0 : 1);
    quarter->setPosition(right ? width : 0, bottom ? 0 : height);
    if (alpha > 0 && alpha < 1) quarter->setOpacity(static_cast<int>(alpha * 255));
    panel->addChild(quarter);
  };
  addQuarter(upper, {wide, high}, false, false);
  addQuarter(lower, {wide, corner}, false, true);
  addQuarter(upper, {corner, high}, true, false);
  addQuarter(lower, {corner, corner}, true, true);
  return panel;
}
