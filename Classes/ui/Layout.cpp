#include "ui/Layout.h"

#include "ui/NetSprite.h"

Sprite* makePicture(const std::string& name) {
  return name.find('/') == std::string::npos ? NetSprite::createWithSpriteFrameName(name) : NetSprite::create(name);
}

Label* makeText(const std::string& text, float size, Color color, const std::string& font) {
  auto* label = make<Label>(text, font, size);
  label->setColor(color);
  return label;
}

void placePicture(Node* parent, const Picture& picture) {
  Sprite* sprite = place(parent, makePicture(picture.name), picture.position, picture.anchor, picture.z, picture.tag);
  if (!sprite) return;
  sprite->setScale(picture.scale);
  sprite->setFlipX(picture.flipX);
}
