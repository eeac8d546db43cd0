// The words in which a screen is written down: what, where, by which corner.
#pragma once

#include <string>

#include "app/SceneGlobals.h"
#include "ui/NetSprite.h"

// Adds a child where it belongs and returns it. With an anchor, that point of it comes to lie there, also of a layer;
// without one it keeps its own: the middle of pictures, texts, buttons and panels, the lower left corner of other
// layers. A picture that could not be made (null) is left out.
template <class T>
T* place(Node* parent, T* child, Vec2 position, int z = 0, int tag = -1) {
  if (!child) return nullptr;
  child->setPosition(position);
  parent->addChild(child, z, tag);
  return child;
}
template <class T>
T* place(Node* parent, T* child, Vec2 position, Vec2 anchor, int z = 0, int tag = -1) {
  if (!child) return nullptr;
  child->setAnchorPoint(anchor);
  child->setAnchorIgnored(false);
  return place(parent, child, position, z, tag);
}

template <class T>
T* placeInMiddle(Node* parent, T* child, int z = 0) {
  return place(parent, child, Rect({0, 0}, parent->getContentSize()).center(), z);
}

// A name without a folder is a frame of the shared sheet, one with a folder is a file.
Sprite* makePicture(const std::string& name);

// An empty node of a size, to place things on: the contents of a box, for example.
Node* makeGround(Size size);

// The colours of most texts. Every screen has its own browns and reds.
constexpr Color white{255, 255, 255}, yellow{255, 255, 0};

constexpr const char* bold = "Thonburi-Bold";  // the font of names, numbers and headings

// One line of text; the same as a Label, with its colour.
Label* makeText(const std::string& text, float size, Color color = white, const std::string& font = "Arial");

// Makes a text smaller when it is wider than its place.
void fitWidth(Node* text, float width);

std::string fraction(int value, int whole);  // "3/10"
std::string withSign(int value);             // "+3", "-3"

// What pop-ups do: the screen behind them darkens, by and by or at once, and their panel springs open.
// Darkening makes a layer modal (engine/Modal.h).
void addShade(Node* popUp);
void addBackdrop(Node* popUp, int alpha = 16);  // alpha 0 to 255
void springOpen(Node* panel);

// For the pictures that just stand there:
//
//   static constexpr Picture pictures[] = {{"Shop/S_UI_ban_01.png", {240, 700}},
//                                          {"SH_UI_11c.png", {105, 278}, {0, 0}}};
//   placeAll(this, pictures);
struct Picture {
  const char* name;
  Vec2 position;
  Vec2 anchor{0.5f, 0.5f};
  float scale = 1;
  bool flipX = false;
  int z = 0, tag = -1;
};
void placePicture(Node* parent, const Picture& picture);

template <class List>
void placeAll(Node* parent, const List& pictures) {
  for (const Picture& picture : pictures) placePicture(parent, picture);
}

// 0xRRGGBB, as tables and layouts write colours.
constexpr Color rgb(int value) {
  return {static_cast<uint8_t>(value >> 16), static_cast<uint8_t>(value >> 8), static_cast<uint8_t>(value)};
}
