/*
 * Makes the pictures, labels and dark layers from which screens are put together. Pictures go
 * through place, which passes null on, and placePicture then stops, so a missing picture just
 * leaves a gap. The two ways of darkening share darkenBehind and differ in alpha and timing.
 */
#include "ui/Layout.h"

#include "engine/Modal.h"

Sprite* makePicture(const std::string& name) {
  return name.find('/') == std::string::npos ? NetSprite::createWithSpriteFrameName(name) : NetSprite::create(name);
}

Node* makeGround(Size size) {
  auto* ground = make<Node>();
  ground->setContentSize(size);
  return ground;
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

void fitWidth(Node* text, float width) {
  // Only ever shrinks: 200 in a place of 100 gives 0.5, 50 gives 1. The lower bound of 1 keeps an
  // empty text from dividing by zero.
  text->setScale(std::min(1.f, width / std::max(1.f, text->getContentSize().width)));
}

std::string fraction(int value, int whole) { return std::to_string(value) + "/" + std::to_string(whole); }
std::string withSign(int value) { return (value < 0 ? "" : "+") + std::to_string(value); }

// What lies in the dark can't be touched.
static Node* darkenBehind(Node* popUp, Color4 color) {
  // A pop-up that is no Layer is darkened but not made modal.
  if (auto* layer = dynamic_cast<Layer*>(popUp)) makeModal(layer);
  return place(popUp, make<ColorLayer>(color, Size(VarnelScreenWidth, VarnelScreenHeight)), {0, 0});
}

void addBackdrop(Node* popUp, int alpha) { darkenBehind(popUp, {0, 0, 0, static_cast<uint8_t>(alpha)}); }

void addShade(Node* popUp) { darkenBehind(popUp, {0, 0, 0, 0})->run(act::fadeTo(0.16f, 64)); }

void springOpen(Node* panel) {
  panel->setScale(0.1f);
  panel->run(act::sequence(act::scaleTo(0.16f, 1.2f), act::scaleTo(0.1f, 1)));
}
